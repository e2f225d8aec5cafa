/*
 * Plays with seed 5 and expects no faults; the hook closes everything even after a failed check.
 */
import { expect, inject, onTestFinished, test } from 'vitest';
import { Restless } from './restless';

test('a minute of restless taps on a line that breaks meets no fault', async () => {
  const restless = await Restless.open(inject('client'), 5);
  onTestFinished(() => restless.leave());
  await restless.play(60);
  expect(restless.faults).toEqual([]);
});
