/*
 * Draws the stars of the table as small looping creatures and offers one job for each, which
 * writes its frames when it is run. A frame number becomes an angle, and the glow, sway, rings and
 * sparks are worked out from it by sine or rotation, so a frame doesn't depend on those before it.
 * The outline is looked up by shape; what lies behind and before it is made separately, so that
 * the body can be painted in between, with the face on top.
 */
import { type Star, type StarShape, starAddress, stars } from '../tables/stars';
import {
  cos,
  curve,
  darker,
  fill,
  light,
  lighter,
  newId,
  oval,
  type Point,
  polygon,
  range,
  round,
  sin,
  stroke,
} from './draw';
import { job } from './job';
import { reel } from './sheets';

/**
 * Coordinates run from -36 to 36, and the glow's greatest radius, 35, just fits. At scale 1.5 this
 * makes 108 pixels a side.
 */
const canvas = { width: 72, height: 72, originX: 36, originY: 36 };
/**
 * Eight steps of 45 degrees: a ninth frame would equal the first, which closes the loop.
 */
const frames = 8;

/** Rounded like a biscuit: the outline of each shape, about the middle. */
const bodies: Record<StarShape, string> = {
  ember: oval(0, 2, 11, 12),
  round: oval(0, 0, 18),
  point: soft(10, 21, 12.5),
  moon: 'M6-20A20 20 0 1 0 19 9A16 16 0 0 1 6-20Z',
  comet: oval(3, 3, 15),
  ringed: oval(0, 0, 15.5),
  crystal: polygon([
    [0, -22],
    [15, -8],
    [13, 12],
    [0, 21],
    [-13, 12],
    [-15, -8],
  ]),
  flower: soft(12, 21, 14),
  twin: `${oval(-7, 3, 13)}${oval(11, -8, 8)}`,
  spiral: soft(16, 20, 16),
};

/** A star of half as many points as corners, its tips and hollows rounded off. */
function soft(corners: number, outer: number, inner: number): string {
  const at = (i: number): Point => {
    // Even corners are tips and odd ones hollows, starting at the top. The number of corners must
    // be even, or the last corner would not match the first when the outline closes.
    const [angle, reach] = [(i * 360) / corners - 90, i % 2 ? inner : outer];
    return [cos(angle) * reach, sin(angle) * reach];
  };
  const middle = (i: number): Point => {
    const [[x, y], [toX, toY]] = [at(i), at(i + 1)];
    return [(x + toX) / 2, (y + toY) / 2];
  };
  const [x, y] = middle(0);
  // Corners serve only as control points between the middles of the sides, so the curve stays
  // inside the tips: for 10, 21 and 12.5 it reaches about 18.3. The last bend ends on the middle
  // where the path began.
  const bends = range(corners, (i) => {
    const [[overX, overY], [toX, toY]] = [at(i + 1), middle(i + 1)];
    return `Q${round(overX)} ${round(overY)} ${round(toX)} ${round(toY)}`;
  });
  return `M${round(x)} ${round(y)}${bends.join('')}Z`;
}

/** What trails behind, circles around or shines out of it. */
function company(shape: StarShape, color: string, turn: number): [behind: string, before: string] {
  const bright = lighter(color, 0.6);
  if (shape === 'comet') {
    const sway = sin(turn) * 3;
    const tail = `M-8 14Q${-24 + sway} ${6 + sway} -30 ${-14 + sway}Q-18 -12 -12 -22Q-2 -18 10 -10Z`;
    return [fill(tail, color, 0.55) + fill(`M-4 10Q-16 2 ${-22 + sway} ${-12 + sway}Q-10 -10 6 -10Z`, bright, 0.7), ''];
  }
  if (shape === 'ringed') {
    // Both halves share their ends; sweep 1 goes over the top, behind the star, and sweep 0 below,
    // in front.
    const ring = (sweep: number) => stroke(`M-26.2 9A27 8 -14 0 ${sweep} 26.2 -4`, bright, 4);
    return [ring(1), ring(0)];
  }
  if (shape === 'spiral') {
    const arm = (start: number) => {
      const along = range(
        9,
        (i): Point => [cos(start + i * 22) * (18 + i * 1.6), sin(start + i * 22) * (18 + i * 1.6)],
      );
      return stroke(curve(along, false), bright, 3, 0.7);
    };
    // A full turn moves the arms by 120 degrees, exactly onto their neighbours, so a third of the
    // speed still loops without a jump.
    return [range(3, (i) => arm(turn / 3 + i * 120)).join(''), ''];
  }
  if (shape === 'crystal') return ['', fill('M0 -22L4 -8L0 21L-13 12L-15 -8Z', '#ffffff', 0.16)];
  if (shape === 'twin') return ['', stroke('M8 -8q1.6 1.6 3.2 0M13 -8q1.6 1.6 3.2 0', '#4a2a3a', 1.4)];
  if (shape === 'ember') {
    return [range(3, (i) => light(sin(turn + i * 120) * 9, -14 - i * 5, 5 - i, bright, 0.8)).join(''), ''];
  }
  return ['', ''];
}

/** Where a face sits that isn't in the middle. */
const faces: Partial<Record<StarShape, Point>> = { moon: [-7, 3], twin: [-7, 4], comet: [4, 4], ringed: [0, -3] };

/** Asleep, awake or pleased: finer stars look about more. */
function face(quality: number, frame: number, shape: StarShape): string {
  const [x, y] = faces[shape] ?? [0, 3];
  // Frames count from 0: below quality 3 the eyes open in frame 4 alone, otherwise they blink in
  // frame 5 alone.
  const isClosed = quality < 3 ? frame !== 4 : frame === 5;
  const eye = (side: number) =>
    isClosed
      ? stroke(`M${x + side * 5 - 2.4} ${y - 2}q2.4 2.4 4.8 0`, '#4a2a3a', 1.7)
      : fill(oval(x + side * 5, y - 2, 2, 2.7), '#3a2230') + fill(oval(x + side * 5 + 0.7, y - 3, 0.8), '#ffffff');
  const cheeks = [-1, 1].map((side) => fill(oval(x + side * 9, y + 2, 2.4, 1.6), '#ff7a8a', 0.45)).join('');
  return cheeks + eye(-1) + eye(1) + stroke(`M${x - 2} ${y + 3}q2 2 4 0`, '#4a2a3a', 1.6);
}

function draw({ shape, color, quality }: Star, frame: number): string {
  const turn = (frame * 360) / frames;
  const id = newId();
  const path = bodies[shape];
  const [behind, before] = company(shape, color, turn);
  const ground = `<radialGradient id="${id}" cx=".38" cy=".3" r=".8"><stop offset="0" stop-color="${lighter(color, 0.75)}"/><stop offset=".55" stop-color="${color}"/><stop offset="1" stop-color="${darker(color, 0.35)}"/></radialGradient>`;
  const sparks = range(quality, (i) => {
    // Negative sines are cut to 0, so a spark rests small and faint for about half the loop.
    // Quality 3 puts sparks at 40, 160 and 280 degrees.
    const [angle, shine] = [i * (360 / quality) + 40, Math.max(sin(turn + i * 130), 0)];
    const [x, y, size] = [cos(angle) * 29, sin(angle) * 27, 1 + shine * 4];
    return fill(
      `M${round(x)} ${round(y - size)}Q${round(x)} ${round(y)} ${round(x + size)} ${round(y)}Q${round(x)} ${round(y)} ${round(x)} ${round(y + size)}Q${round(x)} ${round(y)} ${round(x - size)} ${round(y)}Q${round(x)} ${round(y)} ${round(x)} ${round(y - size)}Z`,
      '#fffbe8',
      0.35 + shine * 0.65,
    );
  }).join('');
  const body = `${ground}<path d="${path}" fill="url(#${id})" stroke="${darker(color, 0.55)}" stroke-width="2.2" stroke-linejoin="round"/>`;
  const glow = light(0, 0, 33 + sin(turn) * 2, color, 0.35 + quality * 0.06);
  // Glow and sparks stay outside the group, so only the star bobs, by 1.6 points up and down.
  return `${glow}<g transform="translate(0 ${round(sin(turn) * 1.6)})">${behind}${body}${face(quality, frame, shape)}${before}</g>${sparks}`;
}

/** Every kind of star that can be drawn from the sky, alive. */
export const starJobs = () =>
  stars.map((star) =>
    job(starAddress(star.kind), 'stars', (address) =>
      reel(
        address,
        canvas,
        range(frames, (frame) => () => draw(star, frame)),
        { scale: 1.5, soft: true },
      ),
    ),
  );
