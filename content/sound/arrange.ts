/*
 * Turns a track's texts into one flat list of timed notes. The melody goes to the lead instrument,
 * and each bar of chords becomes strings, bass, harp and drums. Chord tones come without an
 * octave, so every voice lifts them into its own range. Times are in seconds from the start of the
 * track, and the notes are not sorted by time.
 */
import type { InstrumentName } from './instruments';
import { chordOf, type Note, readMelody, stepsInBar } from './score';
import type { Track } from './tracks';

/** Writes out all voices of a track. */
export function arrange(track: Track): { notes: Note[]; seconds: number } {
  // A step is an eighth, half a beat: at 100 beats a minute 60 / 100 / 2 = 0.3 s, and a bar of 8
  // steps lasts 2.4 s.
  const step = 30 / track.beatsPerMinute;
  const bars = track.chords.split(/\s+/);
  const notes = [
    ...readMelody(track.melody).map(
      ({ key, step: at, steps }): Note => ({
        instrument: track.lead,
        key,
        start: at * step,
        length: steps * step * 0.96,
        volume: 0.3,
      }),
    ),
    ...bars.flatMap((names, bar) =>
      accompany(track, names.split('+'), bar * stepsInBar * step, step, bar === bars.length - 1),
    ),
  ];
  // The chords alone set the length, so the melody must have as many bars as they do.
  return { notes, seconds: bars.length * stepsInBar * step };
}

function accompany(track: Track, names: string[], start: number, step: number, isLast: boolean): Note[] {
  // Chords that share a bar divide it evenly: two get 4 steps each.
  const steps = stepsInBar / names.length;
  const chords = names.flatMap((name, i) => {
    const { tones, bass } = chordOf(name);
    const from = start + i * steps * step;
    const strings = tones.map((tone) => play('strings', upFrom(53, tone), from, steps * step, 0.09 * track.strings));
    const low = play('bass', upFrom(36, bass), from, steps * step, 0.3);
    const plucked = isLast ? [0, 2, 3, 4].map((tone, at) => ({ tone, at })) : readPattern(track.harp, steps);
    return [
      ...strings,
      low,
      ...plucked.map(({ tone, at }) => play('harp', toneOf(tones, tone), from + at * step, step, at % 4 ? 0.13 : 0.17)),
    ];
  });
  // The last bar has no drums, and its harp runs up the chord once instead of following the
  // pattern.
  return isLast ? chords : [...chords, ...drumsOf(track, start, step)];
}

/**
 * Each chord starts the pattern anew. With "0 2 3 4 5 4 3 2" and two chords in a bar, both play "0
 * 2 3 4".
 */
function readPattern(pattern: string, steps: number) {
  const signs = pattern.split(' ').slice(0, steps);
  return signs.flatMap((sign, at) => (sign === '.' ? [] : [{ tone: Number(sign), at }]));
}

/**
 * All drums get key 79. `drum`, `tap` and `shaker` ignore the pitch, but `wood` sounds at it.
 */
function drumsOf({ drums = {} }: Track, start: number, step: number): Note[] {
  return Object.entries(drums).flatMap(([drum, pattern]) =>
    pattern
      .split(' ')
      .flatMap((sign, at) =>
        sign === 'x' ? [play(drum as InstrumentName, 79, start + at * step, step, at === 0 ? 0.2 : 0.13)] : [],
      ),
  );
}

/** The chord's tones one after the other, going on an octave higher. */
function toneOf(tones: number[], index: number) {
  // For an A chord, tones 9, 1, 4 become keys 57, 49, 52. Those below the root go up an octave,
  // giving 57, 61, 64, and index 3 starts again at 69.
  const key = upFrom(48, tones[index % tones.length]);
  const lowest = upFrom(48, tones[0]);
  return (key < lowest ? key + 12 : key) + 12 * Math.floor(index / tones.length);
}

/**
 * The first key from `lowest` upwards that has this tone: from 53, tone 0 gives 60. The remainder
 * is taken twice because `%` keeps the minus sign.
 */
const upFrom = (lowest: number, tone: number) => lowest + ((((tone - lowest) % 12) + 12) % 12);

function play(instrument: InstrumentName, key: number, start: number, length: number, volume: number): Note {
  return { instrument, key, start, length, volume };
}
