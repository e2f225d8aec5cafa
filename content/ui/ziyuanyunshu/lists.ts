/*
 * Names still pictures of the cars, one for each level, the road, and a clip of each car on the
 * move. Both kinds of picture come from drawCar.
 */
import { range, transform } from '../../art/draw';
import { carLevels, carSize, drawCar } from '../../art/transport/cars';
import { paintRoad, roadSize } from '../../art/transport/road';
import type { Named, NamedClip } from '../build/fromLists';
import { painting } from '../build/painted';

const { width, height } = carSize;
const frames = 8;
/** On the road they are smaller than in the yard. */
const far = 0.6;
/**
 * Rounded to whole points; 8 frames at 12 a second make a round of two thirds of a second.
 */
const clip = { width: Math.round(width * far), height: Math.round(height * far), bleed: 0, fps: 12, frames };
const levels = range(carLevels, (i) => i + 1);

export const pictures = (): Named[] => [
  ...levels.map((level): Named => [`kc${level}`, painting(width, height, () => drawCar(level, 0), 2)]),
  ['road', painting(roadSize.width, roadSize.height, paintRoad, 1.5)],
];

export const clips = (): NamedClip[] =>
  levels.map((level) => {
    // The phase goes 0, 0.125 and so on up to 0.875; it stops short of 1.
    const frame = (i: number) => () => transform(drawCar(level, i / frames), `scale(${far})`);
    return [`che${level}`, clip, range(frames, (i) => painting(clip.width, clip.height, frame(i), 1.25))];
  });
