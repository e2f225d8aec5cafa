import { Mp3Encoder } from '@breezystack/lamejs';
import { sampleRate } from './instruments';

const kilobits = 56;

export function toMp3(sound: Float32Array): Uint8Array {
  const encoder = new Mp3Encoder(1, sampleRate, kilobits);
  const samples = Int16Array.from(sound, (value) => Math.round(value * 32767));
  // The encoder's blocks hold signed bytes, whatever its types say.
  return Buffer.concat([encoder.encodeBuffer(samples), encoder.flush()].map((block) => Buffer.from(block)));
}
