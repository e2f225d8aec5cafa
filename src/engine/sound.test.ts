import { expect, test, vi } from 'vitest';
import { sound } from './sound';

test('music that the browser refuses starts with the first touch; the track that plays goes on when asked for again', () => {
  const refuse = () => Promise.reject(new DOMException('', 'NotAllowedError'));
  const play = vi.spyOn(HTMLMediaElement.prototype, 'play').mockImplementation(refuse);
  const load = vi.spyOn(HTMLMediaElement.prototype, 'src', 'set');
  sound.playMusic('res/sound/town.mp3');
  sound.playMusic('res/sound/town.mp3');
  expect([play.mock.calls.length, load.mock.calls.length]).toEqual([2, 1]);
  window.dispatchEvent(new PointerEvent('pointerup'));
  expect(play).toHaveBeenCalledTimes(3);
  sound.stopMusic();
  window.dispatchEvent(new PointerEvent('pointerup'));
  expect(play).toHaveBeenCalledTimes(3);
  vi.restoreAllMocks();
});
