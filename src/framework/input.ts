import { keys } from '../engine/keys';

/** Key codes of the keys that are held down. */
export class Input {
  static readonly keys = new Set<number>();

  static init(): void {
    keys.onDown((keyCode) => Input.keys.add(keyCode));
    keys.onUp((keyCode) => Input.keys.delete(keyCode));
  }

  static getKeyDown(keyCode: number): boolean {
    return Input.keys.has(keyCode);
  }
}
