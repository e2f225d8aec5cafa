import { cos, newId, type Point, round, transform } from '../draw';
import { Ink } from '../ink';
import { drawBody } from './clothes';
import { Head } from './head';
import type { Look, Weapon } from './look';
import type { Pose } from './pose';
import { Skeleton } from './skeleton';
import { drawWeapon } from './weapon';

export interface View {
  /** 0 looks right, 90 towards the viewer. */
  heading: number;
  /** How far from above. */
  pitch: number;
}

/** A person as two layers that fit on each other, the clothes and the weapon, with the feet at the origin. */
export function drawHuman(look: Look, weapon: Weapon, pose: Pose, { heading, pitch }: View, outline = 4.5) {
  const bones = new Skeleton(pose, heading + pose.spin, pitch, look.hem);
  const ink = new Ink();
  drawBody(ink, look, bones);
  const head = new Head(ink, look, bones);
  head.draw();

  const tip = (svg: string) =>
    pose.roll ? transform(svg, `rotate(${round(pose.roll)} ${round(pose.forward * cos(heading))} -14)`) : svg;
  return {
    clothes: tip(ink.svg(outline)),
    weapon: weapon.kind === 'none' ? '' : tip(weaponLayer(look, weapon, bones, ink)),
    head: [head.x, head.y] as Point,
  };
}

/** The weapon is always drawn on top of the clothes, so what the body hides of it is cut away. */
function weaponLayer(look: Look, weapon: Weapon, bones: Skeleton, body: Ink) {
  const { ink, depth } = drawWeapon(look, weapon, bones);
  const id = newId();
  const area = 'maskUnits="userSpaceOnUse" x="-300" y="-300" width="600" height="600"';
  const all = '<path d="M-300-300h600v600h-600z" fill="#fff"/>';
  return `<mask id="${id}" ${area}>${all}${body.cover(depth)}</mask><g mask="url(#${id})">${ink.svg(4)}</g>`;
}
