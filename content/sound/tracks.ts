/*
 * Holds the music as text that can be read and changed by hand. `arrange` reads it: chords set the
 * number of bars, the melody goes to the lead, and harp and drum patterns repeat in every bar but
 * the last. All patterns count in eighths, eight to a bar.
 */
import type { InstrumentName } from './instruments';

/**
 * The chords are split at white space without trimming, so a space at either end would make an
 * empty chord name, which throws.
 */
export interface Track {
  /**
   * A beat is two steps, so a bar has four beats: at 72 it lasts 3.33 s, and the 12 bars of
   * `login` take 40 s.
   */
  beatsPerMinute: number;
  /** One a bar; two that share a bar are joined by "+". */
  chords: string;
  /**
   * Plays the melody. A sustained instrument suits it, since struck ones ignore how long a note is
   * held.
   */
  lead: InstrumentName;
  /**
   * Every bar needs exactly eight signs, or reading it throws. "-" lengthens the note struck last,
   * even across a bar line, so a melody cannot begin with it. "d5 - b4 d5 g5 - - a5" gives lengths
   * 2, 1, 1, 3 and 1. A "|" after the last bar would count as one more, empty bar.
   */
  melody: string;
  /** Which tones of the chord the harp plucks at each step, counted upwards; "." leaves one out. */
  harp: string;
  /** Steps that are struck, for each drum. */
  drums?: Partial<Record<InstrumentName, string>>;
  /** How loud the strings lie under it. */
  strings: number;
}

/**
 * The key becomes the file's name, so renaming a track moves its address. In "Em7+A" each chord
 * gets half the bar and the first four signs of the harp pattern. Harp sign 3 depends on the
 * chord: after the three tones of D it is the root an octave higher, but in Em7 it is the seventh.
 * The final bar should bring the harmony to rest on its own, because there the harp only runs up
 * the chord and the drums are silent. As the music starts over at once, that bar also leads back
 * into the first.
 */
export const tracks: Record<string, Track> = {
  login: {
    beatsPerMinute: 72,
    chords: 'D A/C# Bm F#m G D/F# Em7 A Bm G Em7+A D',
    lead: 'flute',
    melody: `
      f#5 - - e5 d5 - a4 - | e5 - - - - - a4 b4 | d5 - - e5 f#5 - b5 - | a5 - - - - - f#5 a5 |
      b5 - - a5 f#5 - e5 d5 | f#5 - - - a5 - - - | g5 - f#5 e5 d5 - b4 - | e5 - - - - - . . |
      f#5 - - g5 a5 - f#5 - | b5 - - a5 d6 - b5 - | a5 - g5 f#5 e5 - c#5 e5 | d5 - - - - - - -`,
    harp: '0 2 3 4 5 4 3 2',
    strings: 0.5,
  },
  town: {
    beatsPerMinute: 100,
    chords: 'G Em C D G Em Am7 D C D Bm Em C D G G',
    lead: 'flute',
    melody: `
      d5 - b4 d5 g5 - - a5 | b5 - a5 g5 e5 - - - | e5 - g5 - a5 g5 e5 d5 | d5 - - - a4 - b4 - |
      d5 - b4 d5 g5 - - a5 | b5 - d6 b5 a5 - g5 - | a5 - g5 e5 g5 - a5 - | a5 - - - - - . . |
      g5 - e5 g5 c6 - b5 a5 | a5 - f#5 a5 d6 - - - | b5 - a5 b5 d6 - b5 - | g5 - - a5 b5 - - - |
      a5 - g5 e5 g5 - e5 d5 | e5 - d5 b4 a4 - b4 d5 | g5 - - - - - d5 b4 | g4 - - - - - - -`,
    harp: '0 . 3 2 4 . 3 2',
    drums: { wood: '. . x . . . x .', tap: 'x . . . x . . x' },
    strings: 0.3,
  },
  field: {
    beatsPerMinute: 88,
    chords: 'Am F C G Am F G C F G Em Am Dm G C C',
    lead: 'flute',
    melody: `
      a4 - c5 d5 e5 - - d5 | c5 - d5 - a4 - - - | g4 - c5 d5 e5 - g5 - | d5 - - - - - e5 g5 |
      a5 - g5 e5 g5 - e5 - | c5 - d5 e5 a5 - - g5 | g5 - e5 d5 b4 - d5 - | c5 - - - - - . . |
      a5 - - g5 a5 - c6 - | b5 - - a5 g5 - d5 - | g5 - - e5 g5 - b5 - | a5 - - - e5 - - - |
      f5 - e5 d5 f5 - a5 - | g5 - e5 d5 b4 - d5 - | c5 - d5 e5 g4 - c5 - | c5 - - - - - - -`,
    harp: '0 2 4 3 5 3 4 2',
    drums: { drum: 'x . . . . . . .', shaker: '. . x . . . x .' },
    strings: 0.4,
  },
  battle: {
    beatsPerMinute: 132,
    chords: 'Em Em C D Em Em C B G D Em C G D Am B Em C D Em',
    lead: 'fiddle',
    melody: `
      e5 - - b4 e5 - f#5 g5 | f#5 - e5 d5 e5 - - - | g5 - - e5 g5 - a5 g5 | f#5 - d5 - a4 - d5 f#5 |
      e5 - - b4 e5 - f#5 g5 | b5 - a5 g5 e5 - - - | c6 - b5 a5 g5 - e5 g5 | f#5 - - - d#5 - f#5 - |
      b5 - - a5 b5 - d6 - | a5 - - f#5 a5 - - - | g5 - - f#5 g5 - b5 - | e5 - - g5 e5 - - - |
      d5 - g5 - b5 - a5 g5 | a5 - - f#5 d5 - - - | c5 - e5 - a5 - g5 e5 | f#5 - d#5 - b4 - d#5 f#5 |
      e5 - - b4 e5 - g5 - | g5 - - e5 c5 - e5 - | f#5 - a5 - f#5 - d5 - | e5 - - - - - - -`,
    harp: '0 0 3 0 2 0 3 2',
    drums: { drum: 'x . . x . . x .', tap: '. . x . . x . x', shaker: 'x x x x x x x x' },
    strings: 0.4,
  },
  boss: {
    beatsPerMinute: 116,
    chords: 'Dm Dm A#  A Dm Gm A# A F C Gm Dm A# C A A Dm Dm',
    lead: 'fiddle',
    melody: `
      d5 - - - a4 - d5 - | f5 - e5 d5 a4 - - - | a#4 - d5 - f5 - - e5 | e5 - - c#5 a4 - - - |
      d5 - - - a4 - d5 - | g5 - f5 d5 a#4 - d5 - | f5 - - d5 f5 - g5 - | a5 - - - e5 - c#5 - |
      a5 - - g5 f5 - a5 - | g5 - - e5 c5 - e5 - | d5 - - g5 a#5 - a5 g5 | a5 - - - f5 - d5 - |
      f5 - - g5 f5 - d5 - | e5 - - f5 g5 - - - | a5 - - g5 e5 - c#5 - | e5 - - - a4 - c#5 e5 |
      d5 - - - a4 - f4 - | d4 - - - - - - -`,
    harp: '0 . 0 2 . 0 3 2',
    drums: { drum: 'x . . x x . . .', tap: '. . . . . . x x' },
    strings: 0.6,
  },
};
