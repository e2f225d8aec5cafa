/*
 * Draws a cart full of ore as SVG from whatever side the view asks for. Places are given as
 * forward, right and up, projected to the screen, and put into numbered layers of one Ink, so that
 * walls, heap and wheels cover each other properly whatever the order of the calls. Phase times
 * pace drives both the bounce and the wheels, so a cart at pace 0 stays still.
 */
import { allRound } from './characters';
import { fill, lighter, oval, type Point3, polygon, projector, sin, stroke } from './draw';
import type { View } from './human/human';
import { Ink } from './ink';

const length = 30;
const width = 19;
const height = 26;
const axle = 9;

/** With its ore, as it is pulled along. */
export const cart = (address: string) => allRound(address, '', (phase, pace, view) => drawCart(phase * pace, view));

function drawCart(phase: number, { heading, pitch }: View) {
  const project = projector(heading, pitch);
  // Two bumps in each turn of the wheels, up to 2 points high. The wheels themselves stay on the
  // ground.
  const bounce = Math.abs(sin(phase)) * 2;
  const ink = new Ink();
  for (const side of [-1, 1]) for (const end of [-1, 1]) drawWheel(ink, project, end * length * 0.6, side, phase);

  const corner = (forward: number, right: number, up: number) =>
    project([forward * length, right * width, axle + bounce + up]);
  // The corners go round in order, so neighbours in the list share a wall and foot and rim match
  // by index.
  const box = (flare: number, up: number) =>
    [
      [-1, -1],
      [1, -1],
      [1, 1],
      [-1, 1],
    ].map(([f, r]) => corner(f * flare, r * flare, up));
  const [foot, rim] = [box(0.85, 0), box(1.1, height)];
  const walls = foot.map((from, i) => {
    const next = (i + 1) % 4;
    return [from, foot[next], rim[next], rim[i]];
  });
  // Farthest first. Only the last two walls are drawn, the nearest on layer 2 and in the lighter
  // brown.
  walls.sort((a, b) => nearness(a) - nearness(b));
  walls.slice(2).forEach((wall, i) => {
    ink.at(1 + i).shape(polygon(wall), i ? '#a8703f' : '#94603a', {
      shade: 0,
      inside: stroke(polygon([wall[0], wall[2]], false), '#7a4a30', 3),
    });
  });
  ink.at(0).shape(polygon(rim), '#6d4630', { shade: 0 });
  // The heap stands out above the rim.
  const heap = [
    [-0.5, -0.3, 11, '#7fc4e8'],
    [0.45, -0.3, 12, '#b0a8b8'],
    [0, 0.35, 13, '#8fd4f0'],
    [-0.45, 0.4, 10, '#c0b8c4'],
    [0.5, 0.45, 10, '#7fc4e8'],
  ] as const;
  heap.forEach(([forward, right, size, color], i) => {
    const [x, y] = corner(forward, right, height + 3);
    const facets = polygon([
      [x - size, y + 2],
      [x - size * 0.4, y - size],
      [x + size * 0.6, y - size * 0.8],
      [x + size, y + 2],
      [x, y + size * 0.7],
    ]);
    // Layers 0.5 to 0.7 lie over the rim at 0 and under the walls from 1 on, which hide the foot
    // of the heap.
    ink.at(0.5 + i * 0.05).shape(facets, color, { shade: [-3, -3] });
  });
  return ink.svg();
}

const nearness = (wall: Point3[]) => wall.reduce((sum, [, , near]) => sum + near, 0);

function drawWheel(ink: Ink, project: (place: Point3) => Point3, forward: number, side: number, phase: number) {
  // Angle 0 is the top, and growing angles lead forward from there, so the wheel rolls ahead. At
  // radius 9, the axle's height, the lowest point just touches the ground.
  const at = (angle: number, radius: number) =>
    project([forward + radius * sin(angle), side * width * 1.05, axle + radius * sin(angle + 90)]);
  const circle = Array.from({ length: 14 }, (_, i) => at(i * (360 / 14), axle));
  const hub = project([forward, side * width * 1.05, axle]);
  const spokes = [0, 90].map((turn) =>
    stroke(polygon([at(phase + turn, 7), at(phase + turn + 180, 7)], false), '#e0b070', 2.4),
  );
  // Whether the right side faces the viewer decides which wheels go before the walls, at 4, and
  // which behind everything, at -4.
  ink
    .at(side * (project([0, 1, 0])[2] > 0 ? 4 : -4))
    .shape(polygon(circle), '#6d4630', { shade: 0, inside: spokes.join('') });
  ink.detail(fill(oval(hub[0], hub[1], 2.4), lighter('#e0b070')));
}
