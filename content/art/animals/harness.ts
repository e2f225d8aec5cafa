/*
 * Draws saddle and bridle. The saddle takes its places from the skin of the trunk, a little
 * outside it, and keeps only what the view shows; strap, cloth, flap and seat follow in that
 * order, each over the last. The bridle is placed by the head's own measure and drawn by whoever
 * draws the head, with the pommel given as the far end of the rein.
 */
import { cos, curve, darker, lerp, lighter, limb, outlineColor, oval, type Point3, polygon, stroke } from '../draw';
import type { Ink } from '../ink';
import { skin } from './coat';
import type { OnHead } from './head';
import type { Body } from './quadruped';

const [gold, leather] = ['#ffd98a', '#8a5238'];

/** A cloth with a golden edge, a saddle of leather on it, and the strap that holds both. */
export function drawSaddle(ink: Ink, color: string, body: Body) {
  const { at, view } = body;
  const { on, isSeen, across } = skin(body, 1.06);
  const side = Math.sign(cos(view.heading) || 1);
  const girth = polygon(across(5, 165), false);
  ink.at(1.2).detail(stroke(girth, outlineColor, 6.5) + stroke(girth, darker(color, 0.35), 3.8));

  const [back, front] = [across(-19, 84), across(15, 80)];
  const hems = [-1, 1]
    .filter((way) => isSeen(way * 60))
    .map((way) => curve([on(-19, way * 84), on(-2, way * 88), on(15, way * 80)], false));
  const trim = [polygon(back, false), polygon(front, false), ...hems].map((line) => stroke(line, gold, 5)).join('');
  // Both lines run from right to left, so one is turned round to make an outline that does not
  // cross itself. That changes the array in place, and the trim has been made from it before.
  ink.shape(polygon([...back, ...front.reverse()]), color, { shade: [-2, -4], inside: trim });

  const seat = [at([-14, 0, 63]), at([-8, 0, 59.5]), at([2, 0, 58.5]), at([10, 0, 62.5])];
  // The flap hangs on the visible side only, and is left out within about 17 degrees of a view
  // from straight ahead or behind.
  if (Math.abs(cos(view.heading)) > 0.3) {
    ink.shape(limb([seat[1], on(-1, 47 * side)], [14, 10]), leather, { shade: [-1, -2], line: 1.3 });
  }
  ink.shape(limb(seat, [9, 7, 7, 8]), lighter(leather, 0.1), { shade: [-1, -2], line: 1.3 });
}

/** Straps round nose and cheek with a golden ring, and the rein that leads back to the saddle. */
export function drawBridle(
  ink: Ink,
  color: string,
  on: OnHead,
  tip: number,
  side: number,
  pommel: Point3,
  isFrontal: boolean,
) {
  const strap = (places: Point3[], width = 2.6) =>
    stroke(curve(places, false), outlineColor, width + 2) + stroke(curve(places, false), lighter(color, 0.1), width);
  const bit = on(tip * 0.66, side * 0.72, -0.52);
  if (isFrontal) {
    ink.detail(strap([on(tip * 0.6, -0.72, -0.3), on(tip * 0.66, 0, 0.05), on(tip * 0.6, 0.72, -0.3)]));
    return;
  }
  ink.detail(strap([on(tip * 0.62, 0, 0.16), bit, on(tip * 0.5, side * 0.4, -1)]));
  ink.detail(strap([bit, on(0.1, side * 0.95, -0.3), on(-0.32, side * 0.8, 0.62)]));
  // In the picture y grows downwards, so the larger one is the lower end, and the rein sags 5
  // below it, halfway along.
  const sag: Point3 = [lerp(bit[0], pommel[0], 0.5), Math.max(bit[1], pommel[1]) + 5, 0];
  ink.detail(strap([bit, sag, pommel], 2.2));
  ink.detail(stroke(oval(bit[0], bit[1], 2.8), outlineColor, 3.6) + stroke(oval(bit[0], bit[1], 2.8), '#ffd98a', 1.8));
}
