/*
 * Adds paws, a collar, a brush and a face to an animal on four legs. Places in the animal's own
 * space go through project, which gives page x, page y and nearness. Collar and brush use that
 * nearness as the ink's depth, the face works out its own from the heading, and the paw takes a
 * place already projected and keeps the depth in force.
 */
import {
  cos,
  curve,
  fill,
  lerp,
  limb,
  outlineColor,
  oval,
  type Point3,
  polygon,
  range,
  sin,
  stroke,
  tuples,
} from '../draw';
import type { Ink } from '../ink';
import type { Project, Quadruped } from './quadruped';

/** What makes a wolf of an animal on four legs: paws, a thick collar, a long face and a brush. */

export function drawPaw(ink: Ink, [x, y]: Point3, size: number, color: string) {
  ink.shape(oval(x + 1, y, size * 1.15, size * 0.62), color, { shade: [-1, -1] });
  ink.detail(
    [-0.3, 0.35].map((toe) => stroke(`M${x + 1 + toe * size} ${y - 1}v${size * 0.45}`, outlineColor, 1.3)).join(''),
  );
}

/** It stands off in tufts, the longest of them on the chest. */
export function drawCollar(ink: Ink, { girth, fur = '' }: Quadruped, project: Project, root: Point3, top: Point3) {
  const middle: Point3 = [lerp(root[0], top[0], 0.3), 0, lerp(root[2], top[2], 0.2)];
  const [x, y, near] = project(middle);
  const tufts = 11;
  const edge = range(tufts * 2, (i) => {
    const turn = (i * 180) / tufts + 8;
    const hangs = Math.max(0, sin(turn));
    // Odd points are the notches, even ones the tips, which grow below the middle, where sin is
    // positive because y runs down the page: girth 20 gives notches at 13.2 and tips from 16 to
    // about 22.6.
    const reach = girth * (i % 2 ? 0.66 : 0.8 + 0.34 * hangs);
    return [x + reach * 0.92 * cos(turn), y + reach * sin(turn)];
  });
  ink.at(near + 1).shape(curve(edge, true, 0.06), fur, { shade: [-2, -4] });
}

export function drawBrush(ink: Ink, animal: Quadruped, project: Project, start: Point3, wave: number, pace: number) {
  const [back, , up] = start;
  // Wave and pace count more towards the tip, so the brush swings and rises from its root: pace 1
  // lifts the four points by 0, 6, 16 and 26.
  const line = tuples`${back + 6},0,${up - 4} ${back - 12},${wave * 0.4},${up - 10 + pace * 6} ${back - 26},${wave},${up - 18 + pace * 16} ${back - 42},${wave * 1.6},${up - 20 + pace * 26}`;
  const places = line.map((place) => project(place as Point3));
  ink.at(places[1][2]).shape(limb(places, [10, 24, 27, 3]), animal.mane, { shade: [-2, -3] });
  const tip = [places[2], places[3]];
  ink.detail(
    fill(limb([[lerp(tip[0][0], tip[1][0], 0.35), lerp(tip[0][1], tip[1][1], 0.35)], tip[1]], [17, 2]), animal.belly),
  );
}

/** Cheeks in tufts, a bright mask under a dark brow, and a nose that smells everything. */
export function drawFace(ink: Ink, animal: Quadruped, project: Project, top: Point3, heading: number) {
  const towards = sin(heading);
  const depth = top[0] * towards;
  const { head, snout, coat, belly, mane } = animal;
  const at = (forward: number, right: number, up: number) =>
    project([top[0] + forward * head, right * head, top[2] + up * head]);
  for (const side of [-1, 1]) {
    const tuft = [
      at(0.3, side * 0.62, 0.05),
      at(-0.25, side * 1.12, -0.22),
      at(0, side * 0.86, -0.34),
      at(-0.12, side * 0.98, -0.66),
      at(0.35, side * 0.4, -0.62),
    ];
    // The sign of cos(heading) decides which cheek is nearer; at 90 degrees both lie equally deep.
    ink.at(depth + 2.8 + side * cos(heading) * 0.1).shape(polygon(tuft), belly, { shade: [-1, -1] });
  }
  const [x, y] = project(top);
  const tip = project([top[0] + head * 0.86 + snout, 0, top[2] - head * 0.36]);
  const bridge = [at(0.1, 0, 0.95), at(0.5, 0, 0.5), [lerp(x, tip[0], 0.62), lerp(y, tip[1], 0.62) - head * 0.3]];
  // Goes inside both the skull and the snout drawn over it, so that the dark line runs on
  // unbroken.
  const brow = fill(limb(bridge, [head * 0.9, head * 0.7, head * 0.16]), mane);
  ink.at(depth + 3).shape(oval(x, y, head * 0.8, head * 0.74), coat, { line: 0, shade: [-3, -4], inside: brow });
  // Turned well away from the viewer, the head hides snout and nose, so they are left out.
  if (towards < -0.3) return;
  const cheeks = limb([at(0.2, 0, -0.16), tip], [head * 1.06, head * 0.52]);
  ink.shape(cheeks, belly, { line: 0, shade: [-1, -2], inside: brow });
  const nose = project([top[0] + head * 0.98 + snout, 0, top[2] - head * 0.26]);
  ink.detail(fill(oval(nose[0], nose[1], head * 0.19, head * 0.15), outlineColor));
  ink.detail(fill(oval(nose[0] - 1, nose[1] - 1.4, 1.6, 1), '#ffffff', 0.7));
}
