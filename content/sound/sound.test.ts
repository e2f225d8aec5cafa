import { expect, test } from 'vitest';
import { arrange } from './arrange';
import { mix } from './mixer';
import { tracks } from './tracks';

test('the music starts and ends in silence, so that its round closes without a click, and never clips', () => {
  const { notes } = arrange(tracks.town);
  const lastBar = notes.slice(-20).map((note) => ({ ...note, start: 0 }));
  const sound = mix(lastBar, 2, 0.7, 0.75);
  expect([Math.abs(sound[0]), Math.abs(sound[sound.length - 1])]).toEqual([0, 0]);
  expect(Math.max(...sound.map(Math.abs))).toBeCloseTo(0.75);
});

test.each(Object.entries(tracks))('%s has a chord for every bar of its melody', (_, { chords, melody }) => {
  expect(melody.split('|')).toHaveLength(chords.split(/\s+/).length);
});
