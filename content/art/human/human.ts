import { cos, newId, type Point, round, sin, transform } from '../draw';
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

  const place = [
    // Whoever lies, lies on the ground, not with half his head in it.
    pose.roll ? `translate(0 ${round(-14 * Math.abs(sin(pose.roll)))})` : '',
    pose.roll ? `rotate(${round(pose.roll)} ${round(pose.forward * cos(heading))} -14)` : '',
    pose.squash ? `scale(${hundredths(1 + pose.squash * 0.7)} ${hundredths(1 - pose.squash)})` : '',
  ].join('');
  const tip = (svg: string) => (place ? transform(svg, place) : svg);
  // Most of those who draw a person want one of the layers.
  return {
    get clothes() {
      return tip(ink.svg(outline));
    },
    get weapon() {
      return weapon.kind === 'none' ? '' : tip(weaponLayer(look, weapon, bones, ink));
    },
    head: [head.x, head.y] as Point,
  };
}

const hundredths = (share: number) => Math.round(share * 100) / 100;

/** The weapon is always drawn on top of the clothes, so what the body hides of it is cut away. */
function weaponLayer(look: Look, weapon: Weapon, bones: Skeleton, body: Ink) {
  const { ink, depth } = drawWeapon(look, weapon, bones);
  const id = newId();
  const area = 'maskUnits="userSpaceOnUse" x="-300" y="-300" width="600" height="600"';
  const all = '<path d="M-300-300h600v600h-600z" fill="#fff"/>';
  return `<mask id="${id}" ${area}>${all}${body.cover(depth)}</mask><g mask="url(#${id})">${ink.svg(4)}</g>`;
}
