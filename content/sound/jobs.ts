/*
 * Offers one job for each track and a single one for all effects together. Tracks are arranged and
 * mixed as a round that can repeat without a gap, while effects are mixed once and fade out. Both
 * end as MP3 under the address of their name.
 */
import type { Job } from '../jobs';
import { soundAddress } from './address';
import { arrange } from './arrange';
import { effects, type Stroke } from './effects';
import { mix, mixRound } from './mixer';
import { toMp3 } from './mp3';
import { keyOf, type Note } from './score';
import { tracks } from './tracks';

/** Below full scale, since the encoder adds a little of its own. */
const loudest = 0.75;
/**
 * Naming this file is enough, because the job key follows its imports. So a change to one track
 * gives all sound jobs a new key.
 */
const sources = ['content/sound/jobs.ts'];

export default function jobs(): Job[] {
  return [
    ...Object.keys(tracks).map((name) => ({
      id: `sound/${name}`,
      addresses: [soundAddress(name)],
      sources,
      // Nothing is computed until the job is run; listing the jobs stays quick.
      make: () => ({ [soundAddress(name)]: makeTrack(name) }),
    })),
    { id: 'sound/effects', addresses: Object.keys(effects).map(soundAddress), sources, make: makeEffects },
  ];
}

function makeTrack(name: string) {
  const { notes, seconds } = arrange(tracks[name]);
  return toMp3(mixRound(notes, seconds, 0.7, loudest));
}

function makeEffects() {
  return Object.fromEntries(
    Object.entries<Stroke[]>(effects).map(([name, strokes]) => {
      const notes = strokes.map(
        ([instrument, note, start, length, volume = 1]): Note => ({
          instrument,
          key: keyOf(note),
          start: start / 1000,
          length: length / 1000,
          volume,
        }),
      );
      // What rings on past the last note gets another 0.45 s, in which the mixer fades it out.
      const end = Math.max(...notes.map(({ start, length }) => start + length));
      // The mixer brings any sound to the level it is given, so the effect's highest volume must
      // go into that level: 0.75 * 0.25 = 0.19 for `step`.
      return [
        soundAddress(name),
        toMp3(mix(notes, end + 0.45, 0.25, loudest * Math.max(...notes.map(({ volume }) => volume)))),
      ];
    }),
  );
}
