import { drawHuman } from '../human/human';
import { unarmed } from '../human/look';
import { jobs, type Sex } from '../human/people';
import { rest } from '../human/pose';
import { fashionLook } from './designs';

const box = { left: -46, top: -154, size: 92 };

/** Head and shoulders of somebody who wears it, as the picture of an item. */
export function fashionPortrait(fashion: number, sex: Sex): string {
  const look = fashionLook(fashion, jobs[fashion % jobs.length], sex);
  const { clothes } = drawHuman(look, unarmed, rest, { heading: 62, pitch: 2 });
  const { left, top, size } = box;
  return `<svg width="64" height="64" viewBox="${left} ${top} ${size} ${size}">${clothes}</svg>`;
}
