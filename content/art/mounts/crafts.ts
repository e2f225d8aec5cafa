/*
 * Draws the two mounts that are not animals, a cloud and a steam cart, and returns each as SVG
 * text. Both place their parts in space as forward, right and up, and a projector made from
 * heading and pitch turns these into screen x, y and a nearness. That nearness, or a value derived
 * from it, mostly serves as depth on a fresh Ink, so parts overlap correctly as the view turns.
 * The gait's phase, in degrees, drives hovering, wheels and steam, while pace decides how strongly
 * they move.
 */
import type { Gait } from '../animals/quadruped';
import {
  cos,
  darker,
  fill,
  lighter,
  limb,
  outlineColor,
  oval,
  polygon,
  projector,
  range,
  sin,
  stroke,
  tuples,
} from '../draw';
import type { View } from '../human/human';
import { Ink } from '../ink';

/** What carries a rider and is no animal. */
export interface Craft {
  craft: 'cloud' | 'wheels';
  color: string;
  trim: string;
}

/**
 * Any kind other than 'cloud' ends up as the cart, so a third kind needs its own branch here.
 */
export const drawCraft = (craft: Craft, gait: Gait, view: View) =>
  craft.craft === 'cloud' ? drawCloudlet(craft, gait, view) : drawCart(craft, gait, view);

/** Soft enough to sink into. It breathes, and leaves stars behind when it flies. */
function drawCloudlet({ color, trim }: Craft, { phase, pace }: Gait, { heading, pitch }: View) {
  const ink = new Ink();
  const project = projector(heading, pitch);
  const hover = 5 + 3 * sin(phase);
  const puffs = tuples`0,0,33,32 42,0,27,23 -42,0,30,24 18,28,24,23 18,-28,24,23 -20,28,24,24 -20,-28,24,24 -70,0,${38 + 3 * sin(phase)},13`;
  for (const [i, [forward, right, up, size]] of puffs.entries()) {
    const [x, y, near] = project([forward, right, up + hover]);
    // Each puff swells by up to 4 percent, 60 degrees after the one before, so the cloud breathes
    // in a wave.
    const swell = size * (1 + 0.04 * sin(phase + i * 60));
    ink.at(near).shape(oval(x, y, swell, swell * 0.88), color, { line: 0, shade: [-3, -6] });
  }
  const [x, y, near] = project([56, 0, 32 + hover]);
  const curl = `M${x - 9} ${y + 4}c-3 -12 14 -16 16 -5c1 8 -10 9 -10 2`;
  ink.at(near + 1).detail(stroke(curl, trim, 3.4));
  // Stars appear at pace 1 exactly; any other pace gives an empty range.
  for (const i of range(pace === 1 ? 3 : 0, (at) => at)) {
    const [sx, sy] = project([-82 - i * 15 - 8 * sin(phase), 10 * sin(phase + i * 120), 30 + hover - i * 5]);
    ink.at(-40).shape(star(sx, sy, 8 - i * 1.6), trim, { line: 1, shade: 0 });
  }
  return ink.svg();
}

/**
 * Ten corners, 36 degrees apart, starting at the top. Odd ones sit at 0.45 of the size and form
 * the notches between five points.
 */
const star = (x: number, y: number, size: number) =>
  polygon(range(10, (i) => [x + (i % 2 ? 0.45 : 1) * size * sin(i * 36), y - (i % 2 ? 0.45 : 1) * size * cos(i * 36)]));

/**
 * Also the height of the wheel's centre, which puts the lowest rim point at 0. Boiler, seat,
 * funnel and lamp are measured from it, so a larger wheel raises them too.
 */
const radius = 35;
const axle = 25;
const halfWidth = 6;

/** A boiler with a seat on it between two great wheels, a lamp ahead and a funnel behind. */
function drawCart({ color, trim }: Craft, { phase, pace }: Gait, { heading, pitch }: View) {
  const ink = new Ink();
  const project = projector(heading, pitch);
  const jolt = pace * Math.abs(sin(phase)) * 2;
  // Adds the jolt for every part of the cart, so they bounce as one. Calling project directly
  // would leave a part behind.
  const at = (forward: number, right: number, up: number) => project([forward, right, up + jolt]);
  // Standing still counts as a pace of 0.1, so the wheels creep: a phase of 90 turns them by 9
  // degrees.
  const turn = -phase * (pace || 0.1);
  const onRim = (right: number, size: number, angle: number) =>
    at(size * cos(angle), right, radius + size * sin(angle));
  const disc = (right: number, size: number) => polygon(range(28, (i) => onRim(right, size, (i * 360) / 28)));

  const facing = cos(heading) >= 0 ? 1 : -1;
  for (const side of [-1, 1]) {
    // The face of the wheel turned to the viewer. At heading 0 that is 31 for the right wheel and
    // -19 for the left.
    const outer = side * axle + halfWidth * facing;
    // The extra 12 keeps one wheel before and one behind the boiler at depth 0, even when the cart
    // is seen head-on and the cosine drops to 0.
    ink.at(side * axle * cos(heading) + (side === facing ? 12 : -12));
    // Four discs from the hidden face to the visible one fill out the thickness of the tyre.
    for (const share of [-1, -0.3, 0.4, 1]) {
      ink.shape(disc(side * axle + share * halfWidth * facing, radius), darker(color, 0.5), { line: 0, shade: 0 });
    }
    ink.shape(disc(outer, radius), trim, { shade: [-1, -2] });
    ink.shape(disc(outer, radius * 0.78), darker(color, 0.4), { line: 1, shade: 0 });
    for (const i of range(6, (spoke) => spoke)) {
      const spoke = polygon([onRim(outer, 0, 0), onRim(outer, radius * 0.78, turn + i * 60)], false);
      ink.detail(stroke(spoke, outlineColor, 6.5) + stroke(spoke, color, 4));
    }
    ink.shape(disc(outer, radius * 0.28), trim, { shade: [-1, -1] });
    // Treads show from before and behind.
    for (const i of range(Math.abs(sin(heading)) > 0.9 ? 9 : 0, (tread) => tread)) {
      const angle = i * 40 + turn;
      const ends = [-halfWidth, halfWidth].map((right) => onRim(side * axle + right, radius, angle));
      // Keeps treads on the part of the rim that faces the viewer. Seen level at heading 90, this
      // comes down to cos(angle) > 0.25, or about 75 degrees either way.
      const isSeen = cos(angle) * sin(heading) * cos(pitch) + sin(angle) * sin(pitch) > 0.25;
      if (isSeen) ink.detail(stroke(polygon(ends, false), lighter(color, 0.25), 3));
    }
  }

  const boiler = [at(-44, 0, radius + 8), at(40, 0, radius + 8)];
  const barrel = boiler.map(([x, y]) => oval(x, y, 19)).join('') + limb(boiler, [38, 38], false);
  const bands = [-38, 34]
    .map((forward) => at(forward, 0, radius + 8))
    .map(([x, y]) => stroke(`M${x} ${y - 20}v40`, trim, 4));
  // The bands are upright strokes on the screen, which fit the barrel from the side, so they are
  // left out when it is seen mostly end-on.
  ink
    .at(0)
    .shape(barrel, '#b8503a', { line: 1, shade: [-2, -4], inside: Math.abs(cos(heading)) > 0.5 ? bands.join('') : '' });

  const seat = [at(-24, 0, radius + 33), at(-14, 0, radius + 28), at(4, 0, radius + 27), at(14, 0, radius + 31)];
  ink.at(0.5).shape(limb(seat, [10, 9, 9, 9]), '#8a5238', { shade: [-1, -2] });
  const [left, stem, right] = [at(30, -15, radius + 40), at(36, 0, radius + 26), at(30, 15, radius + 40)];
  ink.at(Math.max(left[2], right[2]) * 0.5).shape(limb([left, stem, right], [6, 5, 6]), trim, { shade: [-1, -1] });

  const [foot, top] = [at(-50, 0, radius + 14), at(-60, 0, radius + 54)];
  ink.at(top[2] * 0.9).shape(limb([foot, top], [9, 13]), darker(trim, 0.25), { shade: [-1, -1] });
  for (const i of [0, 1, 2]) {
    // Three puffs a third of a cycle apart: at phase 180 their ages are 0.5, 0.83 and 0.17. Each
    // fades to nothing as its age nears 1, which hides the jump back to the funnel.
    const age = (phase / 360 + i / 3) % 1;
    const [x, y] = at(-62 - age * (10 + 34 * pace), 0, radius + 62 + age * 22);
    ink.detail(fill(oval(x, y, 5 + age * 8), '#ffffff', 0.9 * (1 - age)));
  }
  const lamp = at(60, 0, radius + 12);
  ink.at(lamp[2] * 0.9).shape(oval(lamp[0], lamp[1], 11), trim, { shade: [-1, -1] });
  // The glass is skipped when the cart is seen from behind, and it shifts sideways with the
  // heading to point forward.
  if (sin(heading) > -0.4) ink.shape(oval(lamp[0] + 3 * cos(heading), lamp[1], 7.5), '#fff6b8', { line: 1, shade: 0 });
  return ink.svg();
}
