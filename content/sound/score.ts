import type { InstrumentName } from './instruments';

export interface Note {
  instrument: InstrumentName;
  /** Number of the key on a piano's count, where 69 is the middle a. */
  key: number;
  /** In seconds. */
  start: number;
  length: number;
  volume: number;
}

const letters: Record<string, number> = { c: 0, d: 2, e: 4, f: 5, g: 7, a: 9, b: 11 };

/** "f#5" */
export function keyOf(name: string) {
  const [, letter, sharp, octave] = /^([a-g])(#?)(\d)$/.exec(name) ?? fail(`No note ${name}`);
  return letters[letter] + (sharp ? 1 : 0) + 12 * (Number(octave) + 1);
}

/** "Am", "D/F#" or "G7" as the notes of one octave, and the bass. */
export function chordOf(name: string) {
  const [, root, sharp, minor, seventh, bass] =
    /^([A-G])(#?)(m?)(7?)(?:\/([A-G]#?))?$/.exec(name) ?? fail(`No chord ${name}`);
  const first = letters[root.toLowerCase()] + (sharp ? 1 : 0);
  const tones = [first, first + (minor ? 3 : 4), first + 7, ...(seventh ? [first + 10] : [])];
  const low = bass ? keyOf(`${bass.toLowerCase()}0`) % 12 : first;
  return { tones: tones.map((tone) => tone % 12), bass: low % 12 };
}

export const stepsInBar = 8;

/** A melody by eighths: a note's name strikes it, "-" holds it, "." is silence, "|" ends a bar. */
export function readMelody(text: string): { key: number; step: number; steps: number }[] {
  const notes: { key: number; step: number; steps: number }[] = [];
  text
    .trim()
    .split('|')
    .forEach((bar, number) => {
      const signs = bar.trim().split(/\s+/);
      if (signs.length !== stepsInBar) fail(`Bar ${number + 1} has ${signs.length} steps: ${bar}`);
      signs.forEach((sign, i) => {
        if (sign === '-') notes[notes.length - 1].steps++;
        else if (sign !== '.') notes.push({ key: keyOf(sign), step: number * stepsInBar + i, steps: 1 });
      });
    });
  return notes;
}

function fail(message: string): never {
  throw new Error(message);
}
