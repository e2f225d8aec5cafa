/*
 * Wraps the art of heroes, troops and monsters in drawings of a fixed size, for stills and for the
 * frames of a standing clip. The figures are drawn only when `svg()` is called.
 */
import { heroLook, type JobName, type Sex } from '../../art/human/people';
import { clipsOf, drawMonster } from '../../art/monsters/monsters';
import { warriors } from '../../art/monsters/warriors';
import { monsterPortrait, portrait } from '../../art/portraits';
import type { Clip, Drawing } from './drawings';

export function head(job: JobName, sex: Sex, density: number): Drawing {
  const svg = () => `<svg width="96" height="96">${portrait(heroLook(job, sex, 0))}</svg>`;
  return { width: 96, height: 96, bleed: 0, density, svg };
}

export function troopHead(art: string): Drawing {
  const svg = () => `<svg width="96" height="96">${monsterPortrait(art)}</svg>`;
  return { width: 96, height: 96, bleed: 0, density: 2, svg };
}

/** Facing right, as it stands. Spread wings reach beyond the control. */
export function monster(art: string): Drawing {
  // The margin goes on all four sides, making 200 by 180 out of 130 by 110. `bleed` has to report
  // the same number, since the size includes it.
  const bleed = 35;
  const [width, height] = [130 + 2 * bleed, 110 + 2 * bleed];
  const figure = () => `<g transform="translate(${width / 2} ${100 + bleed})">${drawMonster(art, 'stand', 0)}</g>`;
  return { width, height, bleed, density: 2, svg: () => `<svg width="${width}" height="${height}">${figure()}</svg>` };
}

/** Feet stand in the middle, a little above the lower edge. */
export const idleClip: Clip = { width: 190, height: 190, bleed: 0, frames: 8, fps: 7 };

export function idleFrames(
  art: string,
  { width, height, bleed, frames } = idleClip,
  zoom = 1,
  looks: 'left' | 'right' = 'right',
): Drawing[] {
  // On horseback he would not fit in.
  const size = warriors[art]?.horse ? 0.84 : zoom;
  // A negative x scale mirrors the figure about its own origin, so it turns left without leaving
  // the middle.
  const place = `translate(${width / 2} ${height - 18}) scale(${looks === 'left' ? -size : size} ${size})`;
  return Array.from({ length: frames }, (_, i) => {
    // Steps evenly through the standing movement and stops short of its end: 16 frames over 8 give
    // 0, 2 and so on up to 14.
    const frame = (i * clipsOf(art).stand.frames) / frames;
    const figure = () => `<g transform="${place}">${drawMonster(art, 'stand', frame)}</g>`;
    const svg = () => `<svg width="${width}" height="${height}">${figure()}</svg>`;
    return { width, height, bleed, density: 1.5, svg };
  });
}
