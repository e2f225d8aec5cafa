import { SDKHelper } from '../shell/sdk';

/** In a phone's browser, where a finger is the pointer. A phone's shell fills the screen by itself. */
export function canFillScreen(): boolean {
  return document.fullscreenEnabled && !SDKHelper.Instance.onMobileDevices && matchMedia('(pointer: coarse)').matches;
}

/** Hides the browser's bars and turns the page, which browsers allow only in answer to a tap. */
export function fillScreenAtFirstTap(): void {
  const fill = async () => {
    await document.documentElement.requestFullscreen({ navigationUI: 'hide' });
    await screen.orientation.lock('landscape');
  };
  // Where it's refused, the game is played between the bars.
  window.addEventListener('click', () => void fill().catch(() => {}), { once: true, capture: true });
}
