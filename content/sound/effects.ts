/*
 * Holds the short sounds as lists of strokes, written by hand in milliseconds. The sound jobs turn
 * each list into notes in seconds, mix them and write one file, named after the key here. The same
 * keys make up the type of all sound names, so a new entry extends both the files and the type.
 */
import type { InstrumentName } from './instruments';

/** What sounds, which note, and from when for how long, in ms. */
export type Stroke = [instrument: InstrumentName, note: string, start: number, length: number, volume?: number];

/**
 * Every effect needs at least one stroke, because its length and its loudness are both a maximum
 * over the strokes. The file ends 450 ms after the last stroke's end: `tap` lasts 80 + 450 = 530
 * ms. The highest volume sets the peak, so `step` with 0.25 stays quieter than `coin`, where a
 * stroke without a volume counts as 1. Notes are a small letter, perhaps "#", and one digit; even
 * drums, which ignore the pitch, need one that can be read. Names must differ from those of the
 * tracks, since both are written to the same folder.
 */
export const effects = {
  tap: [['wood', 'a5', 0, 80, 0.4]],
  open: [
    ['breeze', 'a4', 0, 260, 0.7],
    ['harp', 'd5', 20, 200, 0.5],
    ['harp', 'a5', 90, 300, 0.6],
  ],
  close: [
    ['breeze', 'a4', 0, 220, 0.7],
    ['harp', 'a5', 10, 200, 0.5],
    ['harp', 'd5', 80, 300, 0.5],
  ],
  error: [
    ['bass', 'e3', 0, 150, 0.6],
    ['bass', 'd#3', 130, 250, 0.6],
  ],
  coin: [
    ['bell', 'b5', 0, 80, 0.7],
    ['bell', 'e6', 70, 400],
  ],
  reward: [
    ['bell', 'g5', 0, 100, 0.7],
    ['bell', 'b5', 90, 100, 0.8],
    ['bell', 'd6', 180, 100, 0.9],
    ['bell', 'g6', 270, 600],
    ['harp', 'g4', 270, 600, 0.7],
  ],
  levelUp: [
    ['harp', 'c4', 0, 900, 0.7],
    ['harp', 'g4', 90, 900, 0.7],
    ['harp', 'c5', 180, 900, 0.8],
    ['harp', 'e5', 270, 900, 0.9],
    ['bell', 'g5', 360, 600, 0.8],
    ['bell', 'c6', 480, 900],
    ['strings', 'c5', 200, 900, 0.5],
    ['strings', 'g5', 300, 800, 0.4],
  ],
  win: [
    ['fiddle', 'g4', 0, 160, 0.5],
    ['fiddle', 'c5', 170, 160, 0.5],
    ['fiddle', 'e5', 340, 160, 0.5],
    ['fiddle', 'g5', 510, 900, 0.55],
    ['strings', 'c4', 450, 1000, 0.6],
    ['strings', 'e4', 450, 1000, 0.6],
    ['drum', 'c3', 0, 300],
    ['drum', 'c3', 510, 300],
  ],
  lose: [
    ['fiddle', 'e5', 0, 260, 0.5],
    ['fiddle', 'd5', 280, 260, 0.5],
    ['fiddle', 'a4', 560, 900, 0.5],
    ['strings', 'a3', 500, 900, 0.7],
    ['strings', 'c4', 500, 900, 0.6],
  ],
  /** A hammer on the anvil. */
  forge: [
    ['drum', 'c3', 0, 160, 0.7],
    ['tap', 'c4', 0, 90, 0.8],
    ['bell', 'f#5', 10, 500, 0.6],
    ['bell', 'c7', 15, 350, 0.35],
    ['bell', 'f#6', 260, 450, 0.4],
  ],
  /** It falls twice, the second time harder. */
  hammer: [
    ['drum', 'c3', 175, 140, 0.5],
    ['tap', 'c4', 175, 80, 0.6],
    ['bell', 'f#5', 180, 300, 0.4],
    ['drum', 'c3', 355, 200, 0.8],
    ['tap', 'c4', 355, 90, 0.8],
    ['bell', 'f#5', 360, 600, 0.6],
    ['bell', 'c7', 365, 450, 0.4],
    ['bell', 'f#6', 600, 500, 0.4],
  ],
  hit: [
    ['drum', 'c3', 0, 200],
    ['tap', 'c3', 0, 100, 0.8],
  ],
  slash: [
    ['wind', 'a4', 0, 190],
    ['tap', 'c3', 110, 100, 0.5],
  ],
  skill: [
    ['wind', 'a4', 0, 420, 0.9],
    ['bell', 'e5', 120, 300, 0.5],
    ['bell', 'b5', 200, 500, 0.6],
    ['drum', 'c3', 330, 300],
  ],
  heal: [
    ['breeze', 'a4', 0, 700, 0.5],
    ['bell', 'e6', 80, 400, 0.4],
    ['bell', 'g6', 180, 400, 0.4],
    ['bell', 'b6', 280, 500, 0.4],
  ],
  step: [['tap', 'c3', 0, 60, 0.25]],
} satisfies Record<string, Stroke[]>;

/**
 * `satisfies` checks the strokes without widening the keys to `string`, so this stays a union of
 * the exact names.
 */
export type SoundName = keyof typeof effects;

/**
 * `Object.keys` is typed as plain strings; the cast holds because the object is written out above
 * with just these keys.
 */
export const soundNames = Object.keys(effects) as SoundName[];
