import { seeded } from '../art/draw';
import { instruments, sampleRate } from './instruments';
import type { Note } from './score';

/** Plays all notes together in a room that answers a little. The loudest moment gets the given level. */
export function mix(notes: Note[], seconds: number, room: number, loudest: number): Float32Array {
  const sum = addEcho(add(notes, seconds, false), room);
  return amplify(fadeOut(sum), loudest);
}

/** The same for music that begins again at its end: what still sounds there goes on in the next round. */
export function mixRound(notes: Note[], seconds: number, room: number, loudest: number): Float32Array {
  const round = add(notes, seconds, true);
  const twice = new Float32Array(2 * round.length);
  twice.set(round);
  twice.set(round, round.length);
  return amplify(addEcho(twice, room).slice(round.length), loudest);
}

function add(notes: Note[], seconds: number, isRound: boolean): Float32Array {
  const sum = new Float32Array(Math.ceil(seconds * sampleRate));
  const random = seeded(notes.length);
  for (const { instrument, key, start, length, volume } of notes) {
    const frequency = 440 * 2 ** ((key - 69) / 12);
    const sound = instruments[instrument](frequency, length, random);
    const from = Math.round(start * sampleRate);
    const end = isRound ? sound.length : Math.min(sound.length, sum.length - from);
    for (let i = 0; i < end; i++) sum[(from + i) % sum.length] += volume * sound[i];
  }
  return sum;
}

/** Four echoes of uneven length, each repeating and growing duller, blur into the sound of a hall. */
function addEcho(dry: Float32Array, share: number) {
  const wet = Float32Array.from(dry);
  for (const delay of [0.0297, 0.0371, 0.0411, 0.0437]) {
    const line = new Float32Array(Math.round(delay * sampleRate));
    let dull = 0;
    dry.forEach((value, i) => {
      const echo = line[i % line.length];
      dull += (echo - dull) * 0.55;
      line[i % line.length] = value + dull * 0.8;
      wet[i] += share * 0.25 * echo;
    });
  }
  return wet;
}

function fadeOut(sound: Float32Array) {
  const length = Math.min(sound.length, 0.4 * sampleRate);
  for (let i = 0; i < length; i++) sound[sound.length - 1 - i] *= i / length;
  return sound;
}

function amplify(sound: Float32Array, loudest: number) {
  const now = sound.reduce((most, value) => Math.max(most, Math.abs(value)), 0);
  return sound.map((value) => (value / now) * loudest);
}
