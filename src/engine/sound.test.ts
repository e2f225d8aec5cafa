/*
 * Checks that overlapping requests for music start one track only, looped between its first and
 * last audible sample, with WAV files built in memory.
 */
import { expect, test, vi } from 'vitest';
import { giveFiles } from './fixtures';
import { sound } from './sound';

const rate = 48_000;

/** A file of half a second, silent for 0.1 s at both ends. */
function recording(): Uint8Array {
  // 24,000 samples of 2 bytes, which with the header of 44 bytes make 48,044.
  const count = rate / 2;
  const file = new DataView(new ArrayBuffer(44 + 2 * count));
  const write = (at: number, text: string) => [...text].forEach((sign, i) => file.setUint8(at + i, sign.charCodeAt(0)));
  write(0, 'RIFF');
  file.setUint32(4, 36 + 2 * count, true);
  write(8, 'WAVEfmt ');
  for (const [at, value] of [
    [16, 16],
    [24, rate],
    [28, 2 * rate],
    [40, 2 * count],
  ])
    file.setUint32(at, value, true);
  for (const [at, value] of [
    [20, 1],
    [22, 1],
    [32, 2],
    [34, 16],
  ])
    file.setUint16(at, value, true);
  write(36, 'data');
  // Samples 4,800 to 19,199 are loud, so the sound lasts from 0.1 s to 0.4 s.
  for (let i = rate / 10; i < count - rate / 10; i++) file.setInt16(44 + 2 * i, i % 2 ? 9000 : -9000, true);
  return new Uint8Array(file.buffer);
}

test('the track asked for last plays, round after round without the silence at the ends of its file', async () => {
  await giveFiles({ 'first.wav': recording(), 'last.wav': recording() });
  const start = vi.spyOn(AudioBufferSourceNode.prototype, 'start');
  // The second call replaces the first track while that is still loading, and the third returns at
  // once, as its address is already current.
  await Promise.all(['first.wav', 'last.wav', 'last.wav'].map((address) => sound.playMusic(address)));
  await sound.playMusic('last.wav');
  expect(start).toHaveBeenCalledOnce();
  const { loop, loopStart, loopEnd } = start.mock.contexts[0] as AudioBufferSourceNode;
  expect([loop, loopStart.toFixed(2), loopEnd.toFixed(2)]).toEqual([true, '0.10', '0.40']);
  sound.stopMusic();
});
