type KeyHandler = (keyCode: number) => void;

/** Keys of the whole page, by their key code. */
export const keys = {
  onDown(fn: KeyHandler): void {
    window.addEventListener('keydown', ({ keyCode }) => fn(keyCode));
  },

  onUp(fn: KeyHandler): void {
    window.addEventListener('keyup', ({ keyCode }) => fn(keyCode));
  },
};
