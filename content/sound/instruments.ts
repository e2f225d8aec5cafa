/*
 * Computes the sound of single notes, sample by sample, from sine waves and filtered noise. There
 * are four ways to do so: struck, sustained, drum and wind, and the table of instruments fills
 * them with numbers. Several of them carry phase or noise from one sample to the next, so the
 * samples must be computed in order. Noise comes from the generator that the caller passes in,
 * which decides whether a sound can be repeated exactly.
 */
import { clamp, range } from '../art/draw';

/**
 * In samples per second. The mixer and the encoder count with the same number; a sound made at
 * another rate would change its pitch and length.
 */
export const sampleRate = 32000;

/** Plays one note, from the moment it is struck until nothing of it can be heard. */
export type Instrument = (frequency: number, seconds: number, random: () => number) => Float32Array;

/**
 * `ratio` multiplies the note's frequency, and `fade` is how fast the tone dies: after 1 / `fade`
 * seconds about 37 % is left.
 */
type Tone = [ratio: number, strength: number, fade: number];

/** Struck or plucked: whatever the note's length, it rings until it has died away. */
function struck(tones: Tone[], ring: number): Instrument {
  // A struck sound depends on nothing but its frequency, so it is computed once for each. Callers
  // share the same array and must not write to it.
  const played = new Map<number, Float32Array>();
  const strike = (frequency: number) =>
    samples(ring, (time) => {
      const sum = tones.reduce(
        (total, [ratio, strength, fade]) => total + strength * Math.exp(-fade * time) * wave(frequency * ratio * time),
        0,
      );
      // A rise over 4 ms and a fall over the last 0.1 s keep the sound from starting or breaking
      // off with a click.
      return Math.min(1, time / 0.004) * smooth((ring - time) / 0.1) * sum;
    });
  return (frequency) => {
    const sound = played.get(frequency) ?? strike(frequency);
    played.set(frequency, sound);
    return sound;
  };
}

interface Breath {
  /** Strength of each overtone. */
  overtones: number[];
  /**
   * Seconds to swell, and seconds to die away after the note's own length.
   */
  attack: number;
  release: number;
  /**
   * Share of the frequency by which the pitch sways: 0.005 is half a percent up and down.
   */
  vibrato: number;
  noise?: number;
}

/** Blown or bowed: it sounds as long as the note lasts. */
const sustained =
  ({ overtones, attack, release, vibrato, noise = 0 }: Breath): Instrument =>
  (frequency, seconds, random) => {
    const length = seconds + release;
    let phase = 0;
    let hiss = 0;
    return samples(length, (time) => {
      // The sway sets in a quarter of a second after the start, so short notes stay straight.
      const sway = vibrato * clamp((time - 0.25) * 3) * wave(5.2 * time);
      // The phase is added up because the frequency changes; frequency times time would make the
      // pitch swing ever wider as the note goes on.
      phase += (frequency * (1 + sway)) / sampleRate;
      hiss += (random() - 0.5 - hiss) * 0.3;
      const sum = overtones.reduce((total, strength, i) => total + strength * wave(phase * (i + 1)), 0);
      return smooth(time / attack) * smooth((length - time) / release) * (sum + noise * hiss);
    });
  };

/**
 * The pitch drops quickly from `from` to `to`: a drum from 150 to 62 is near 66 after 0.1 s. The
 * length is 5 / `fade`, when under 1 % is left, whatever length the note asks for.
 */
const drum =
  (from: number, to: number, fade: number, skin: number): Instrument =>
  (_, __, random) => {
    let phase = 0;
    let hiss = 0;
    return samples(5 / fade, (time) => {
      phase += (to + (from - to) * Math.exp(-30 * time)) / sampleRate;
      hiss += (random() - 0.5 - hiss) * 0.25;
      const beat = Math.min(1, time / 0.002) * Math.exp(-fade * time) * smooth((5 / fade - time) / 0.02);
      // With both pitches 0, as for the shaker, the wave stays 0 and only the noise is heard.
      return beat * (wave(phase) + skin * hiss * Math.exp(-40 * time));
    });
  };

/** Noise that opens and closes again, like a sleeve in the wind. */
const wind =
  (brightness: number): Instrument =>
  (_, seconds, random) => {
    let low = 0;
    let lower = 0;
    return samples(seconds, (time) => {
      const open = Math.sin((Math.PI * time) / seconds) ** 2;
      low += (random() - 0.5 - low) * brightness * (0.3 + 0.7 * open);
      lower += (low - lower) * 0.04;
      // Taking away the slower average removes the deep rumble and leaves the rush of air.
      return 2 * open * (low - lower);
    });
  };

export const instruments = {
  harp: struck(
    range(6, (i) => [i + 1, 0.62 ** i, 1.5 + i * 1.3]),
    2.6,
  ),
  bass: struck(
    [
      [1, 1, 1.6],
      [2, 0.45, 2.6],
      [3, 0.12, 5],
    ],
    2,
  ),
  bell: struck(
    [
      [1, 1, 3.5],
      [2.76, 0.4, 6],
      [5.4, 0.16, 11],
    ],
    1.4,
  ),
  wood: struck(
    [
      [1, 1, 38],
      [2.4, 0.5, 60],
    ],
    0.2,
  ),
  flute: sustained({ overtones: [1, 0.28, 0.1, 0.03], attack: 0.07, release: 0.16, vibrato: 0.005, noise: 0.12 }),
  fiddle: sustained({
    overtones: [1, 0.6, 0.42, 0.3, 0.14, 0.1, 0.05],
    attack: 0.06,
    release: 0.12,
    vibrato: 0.007,
    noise: 0.05,
  }),
  strings: sustained({ overtones: [1, 0.42, 0.2, 0.08, 0.03], attack: 0.5, release: 0.7, vibrato: 0.003 }),
  drum: drum(150, 62, 7, 1.6),
  tap: drum(320, 190, 22, 1.2),
  shaker: drum(0, 0, 30, 2.4),
  wind: wind(0.5),
  breeze: wind(0.18),
} satisfies Record<string, Instrument>;

export type InstrumentName = keyof typeof instruments;

/**
 * Takes whole turns, not radians: 0.25 gives 1.
 */
const wave = (turns: number) => Math.sin(turns * 2 * Math.PI);
/**
 * Eases in and out between 0 and 1: a quarter of the way gives 0.16, half gives 0.5.
 */
const smooth = (share: number) => clamp(share) ** 2 * (3 - 2 * clamp(share));

function samples(seconds: number, at: (time: number) => number) {
  return Float32Array.from({ length: Math.ceil(seconds * sampleRate) }, (_, i) => at(i / sampleRate));
}
