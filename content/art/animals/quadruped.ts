import { clamp, cos, fill, type Point3, projector, sin } from '../draw';
import { type Ball, flesh, smooth } from '../flesh';
import type { View } from '../human/human';
import { Ink } from '../ink';
import { builds } from './builds';
import { drawMarks, type Marks } from './coat';
import { drawKey, drawShell, drawWings } from './extras';
import { drawCollar, drawMane, drawTail } from './hair';
import { drawSaddle } from './harness';
import { drawHead, type HeadLook } from './head';
import { drawLeg } from './legs';

/** An animal on four legs that can be seen from all sides: mounts, and the horses of riders. */
export interface Quadruped extends HeadLook {
  build: keyof typeof builds;
  coat: string;
  belly: string;
  mane: string;
  /** One of hair goes with a mane. */
  tail: 'hair' | 'bush' | 'thin' | 'curl' | 'stub';
  saddle?: string;
  wings?: string;
  marks?: Marks;
  /** Instead of hooves. */
  paws?: boolean;
  /** Thick, in a collar of that colour. */
  fur?: string;
  /** Burns round the hooves and at the tail's end. */
  fire?: string;
  /** A dome on the back, in which the rider sits. */
  shell?: string;
  /** A key that winds up the clockwork. */
  key?: string;
}

export interface Gait {
  /** Degrees through one round of steps. */
  phase: number;
  /** 0 stands, 1 gallops. */
  pace: number;
  /** Whoever stands scrapes the ground. */
  scrapes?: boolean;
}

/** The animal at this moment. */
export interface Body {
  /** Its flesh along spine and neck, by places of the animal at rest: forward, up, and how thick. */
  trunk: Ball[];
  neck: Ball[];
  /** Shows a place by forward, right and up of the animal at rest, as the trunk carries it. */
  at(place: Point3): Point3;
  /** The same for a place that the trunk does not carry. */
  project(place: Point3): Point3;
  gait: Gait;
  view: View;
  /** How much broader it is shown than it is: from before and behind it would be lost under its rider. */
  wide: number;
}

export function drawQuadruped(animal: Quadruped, gait: Gait, view: View) {
  const ink = new Ink();
  const body = bodyOf(animal, gait, view);
  const { trunk, neck, at, wide } = body;
  const shown = (balls: Ball[]) =>
    balls.map(([forward, up, size]) => [...at([forward, 0, up]).slice(0, 2), size * wide]);

  for (const end of [-1, 1]) for (const side of [-1, 1]) drawLeg(ink, animal, body, end, side);
  drawTail(ink, animal, body);
  const belly = shown(trunk).map(([x, y, size]) => [x, y + size * 0.98, size * 0.4]);
  const marks = animal.marks && !animal.shell ? drawMarks(animal.marks, body) : '';
  const inside = fill(flesh(belly), animal.belly, 0.9) + marks;
  ink.at(0).mass(flesh(shown([...trunk, ...neck])), animal.coat, { inside });
  if (animal.shell) drawShell(ink, animal.shell, animal.marks?.color ?? animal.belly, body);
  if (animal.key) drawKey(ink, animal.key, body);
  if (animal.wings) drawWings(ink, animal.wings, body);
  if (animal.fur) drawCollar(ink, animal.fur, body);
  if (animal.saddle) drawSaddle(ink, animal.saddle, body);
  if (animal.tail === 'hair') drawMane(ink, animal.mane, body);
  drawHead(ink, animal, body);
  return ink.svg();
}

/** About which height it rocks. */
const middle = 50;

function bodyOf(animal: Quadruped, gait: Gait, view: View): Body {
  const { phase, pace } = gait;
  const project = projector(view.heading, view.pitch);
  // It rises once in a round, as its rider does.
  const lift = (pace ? 3.5 : 0.7) * (1 - cos(phase));
  const rock = pace * 6 * sin(phase);
  const at = ([forward, right, up]: Point3) =>
    project([
      forward * cos(rock) - (up - middle) * sin(rock),
      right,
      middle + (up - middle) * cos(rock) + forward * sin(rock) + lift,
    ]);
  const build = builds[animal.build];
  const wide = 1 + 0.28 * clamp((Math.abs(sin(view.heading)) - 0.8) / 0.2);
  return { trunk: smooth(build.trunk), neck: smooth(bent(build.neck, gait, view)), at, project, gait, view, wide };
}

/** It stretches forward in a gallop, and nods. Before or behind a rider it reaches out and down, or he would hide it. */
function bent(neck: Ball[], { phase, pace }: Gait, { heading }: View): Ball[] {
  const towards = sin(heading);
  const bow = towards < 0 ? clamp((-towards - 0.8) / 0.2) : clamp((towards - 0.45) / 0.55);
  const turn = -pace * 14 - 2.5 * sin(phase + 60) * (1 + pace) - bow * 44;
  const [[x, y]] = neck;
  return neck.map(([forward, up, size]) => [
    x + (forward - x) * cos(turn) - (up - y) * sin(turn),
    y + (up - y) * cos(turn) + (forward - x) * sin(turn),
    size,
  ]);
}
