import {
  clamp,
  cos,
  curve,
  darker,
  lerp,
  outlineColor,
  oval,
  type Point,
  type Point3,
  points,
  polygon,
  sin,
  stroke,
} from '../draw';
import { type Ball, flesh, smooth } from '../flesh';
import type { Ink } from '../ink';
import { builds } from './builds';
import { drawFlame } from './extras';
import type { Body, Gait, Quadruped } from './quadruped';

/** How far a hoof is from where it stands: forward and up. The hind ones are at end -1, the right ones at side 1. */
function stepOf(end: number, side: number, { phase, pace, scrapes }: Gait): [forward: number, up: number] {
  if (!pace) {
    if (scrapes && end > 0 && side > 0) return [5 + 9 * cos(phase), 11 * Math.max(0, -sin(phase))];
    return [end < 0 && side > 0 ? -5 : 0, 0];
  }
  // Gathered under the body on the ground, stretched out in the air.
  const round = phase + side * 16;
  const reach = -cos(round);
  return [end * (reach > 0 ? 25 : 15) * reach, Math.max(0, reach) * 8 + Math.max(0, sin(round) * end) * 9];
}

/** Of the upper and the lower bone of the hind and the forelegs. */
const lengths: Record<number, [upper: number, lower: number]> = { [-1]: [23, 16], 1: [20, 15] };

/** The joint between two bones that lead from one place to another: it bends forward in front and back behind. */
function jointBetween([x, right, up]: Point3, [toX, , toUp]: Point3, end: number): Point3 {
  const [upper, lower] = lengths[end];
  const far = clamp(Math.hypot(toX - x, toUp - up), 1, upper + lower - 0.5);
  const straight = (Math.atan2(toX - x, up - toUp) * 180) / Math.PI;
  const share = clamp((upper ** 2 + far ** 2 - lower ** 2) / (2 * upper * far), -1, 1);
  const angle = straight + (end * (Math.acos(share) * 180)) / Math.PI;
  return [x + upper * sin(angle), right, up - upper * cos(angle)];
}

export function drawLeg(ink: Ink, animal: Quadruped, { project, gait, view, wide }: Body, end: number, side: number) {
  const build = builds[animal.build];
  const thick = build.leg * wide;
  const [forward, up] = stepOf(end, side, gait);
  const right = side * 8 * wide;
  const rise = (gait.pace ? 3.5 : 0.7) * (1 - cos(gait.phase)) + end * 2.5 * gait.pace * sin(gait.phase);
  const hip: Point3 = [end < 0 ? build.hips : build.shoulders, right, 40 + rise];
  const hoof: Point3 = [(end < 0 ? -27 : 24) + forward, right, 2.5 + up];
  const ankle: Point3 = [hoof[0] - 2.5 - up * 0.25, right, hoof[2] + 5.5];
  const joint = jointBetween(hip, ankle, end);
  const muscle: Point3 = [lerp(hip[0], joint[0], 0.45) + (end < 0 ? 4.5 : 0), right, lerp(hip[2], joint[2], 0.45)];

  const isFromSide = Math.abs(cos(view.heading)) > 0.3;
  const isNear = (isFromSide ? side * cos(view.heading) : end * sin(view.heading)) > 0;
  const shade = (color: string, share = 0.25) => (isNear ? color : darker(color, share));
  const sizes = [...(end < 0 ? [12.5, 9.5] : [9, 7]), thick * 1.12, thick];
  const line = smooth(
    [hip, muscle, joint, ankle].map((place, i) => [...project(place).slice(0, 2), sizes[i]]),
    5,
  );
  ink
    .at((isNear ? 1 : -1) + end * sin(view.heading) * 0.1)
    .mass(flesh(line), shade(animal.coat), { shade: [-2, -1], rim: 0.3 });
  // Its upper part goes over into the trunk.
  if (isNear)
    ink.detail(
      edgesOf(line.slice(9))
        .map((edge) => stroke(polygon(edge, false)))
        .join(''),
    );
  if (animal.paws) drawPaw(ink, project(hoof), thick * 1.25, shade(animal.belly));
  else drawHoof(ink, project(hoof), project(ankle), thick, shade(darker(animal.mane, 0.1)));
  if (!animal.fire) return;
  const flame = project([hoof[0] - 3, right, hoof[2] + 2]);
  drawFlame(ink, flame, 0.75 + 0.15 * sin(gait.phase * 2 + end * 60), animal.fire, 2 + Math.abs(forward) / 8);
}

/** Both sides of a limb. */
function edgesOf(line: Ball[]) {
  return [-1, 1].map((way) =>
    line.map(([x, y, size], i): Point => {
      const [before, after] = [line[Math.max(0, i - 1)], line[Math.min(line.length - 1, i + 1)]];
      const share = (way * size) / (Math.hypot(after[0] - before[0], after[1] - before[1]) || 1);
      return [x - (after[1] - before[1]) * share, y + (after[0] - before[0]) * share];
    }),
  );
}

function drawHoof(ink: Ink, [x, y]: Point3, [ankle]: Point3, thick: number, color: string) {
  // It tips over behind a leg that is lifted.
  const lean = clamp((x - ankle - 2.5) / 9, -0.6, 0.6);
  const rim = points`-0.85,-1.5 0.85,-1.5 1.5,0.3 1.3,0.7 -1.25,0.7 -1.35,0.3`.map(
    ([right, down]): Point => [
      x + 1 + right * thick - lean * down * 5,
      y + 2.5 + down * 4 + lean * right * thick * 0.8,
    ],
  );
  ink.shape(curve(rim, true, 0.06), color, { shade: [-1, -1], line: 1.4 });
}

/** With its toes. */
function drawPaw(ink: Ink, [x, y]: Point3, size: number, color: string) {
  ink.shape(oval(x + 2.5, y + 0.5, size * 1.3, size * 0.82), color, { shade: [-1, -1.5], line: 1.4 });
  const toes = [0.1, 0.8].map((toe) =>
    polygon(
      [
        [x + 2.5 + toe * size, y + 0.5],
        [x + 2.5 + toe * size, y + 0.5 + size * 0.6],
      ],
      false,
    ),
  );
  ink.detail(toes.map((toe) => stroke(toe, outlineColor, 1.3)).join(''));
}
