/*
 * Checks that a track loops without a gap or a click, and that the written tracks agree with
 * themselves.
 */
import { expect, test } from 'vitest';
import { arrange } from './arrange';
import { sampleRate } from './instruments';
import { mixRound } from './mixer';
import { tracks } from './tracks';

test('what sounds at the end of a track goes on at its beginning, and nothing clips', () => {
  const { notes } = arrange(tracks.town);
  // Moved to 0.1 s before the end of a 2 s round, these notes can be loud at its beginning only if
  // they wrap around.
  const lastBar = notes.slice(-20).map((note) => ({ ...note, start: 1.9 }));
  const sound = mixRound(lastBar, 2, 0.7, 0.75);
  const most = (from: number, to: number) => Math.max(...sound.slice(from, to).map(Math.abs));
  expect(most(0, 0.2 * sampleRate)).toBeGreaterThan(0.3);
  // The last sample is followed by the first when the music repeats; a large step between them
  // would click.
  expect(Math.abs(sound[0] - sound[sound.length - 1])).toBeLessThan(0.1);
  expect(most(0, sound.length)).toBeCloseTo(0.75);
});

test.each(Object.entries(tracks))('%s has a chord for every bar of its melody', (_, { chords, melody }) => {
  // The chords decide how long a track lasts, so a melody with more or fewer bars would not fit.
  expect(melody.split('|')).toHaveLength(chords.split(/\s+/).length);
});
