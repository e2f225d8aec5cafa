/** Pieces that all effects are put together from. The origin is the middle of whoever is struck or blessed. */
import {
  clamp,
  cos,
  darker,
  fill,
  lerp,
  light,
  lighter,
  newId,
  outlineColor,
  oval,
  type Point,
  points,
  polygon,
  range,
  round,
  seeded,
  sin,
  stroke,
  transform,
} from '../draw';

export interface Effect {
  frames: number;
  /** Milliseconds a frame. */
  interval?: number;
  /** The time runs from 0 to 1. */
  draw(time: number, frame: number): string;
}

/** How far below the middle the feet stand: as far as whoever is struck has his middle above them. */
export const ground = 60;

export const easeOut = (time: number) => 1 - (1 - clamp(time)) ** 3;
/** Rises from 0 to 1 and falls again. */
export const hump = (time: number) => Math.sin(clamp(time) * Math.PI);
/** The part of an effect between two moments, as a time of its own. */
export const during = (time: number, from: number, to: number) => clamp((time - from) / (to - from));

interface Star {
  points?: number;
  inner?: number;
  angle?: number;
}

export function star(
  x: number,
  y: number,
  size: number,
  color: string,
  { points: count = 4, inner = 0.28, angle = 0 }: Star = {},
) {
  if (size <= 0.5) return '';
  const corners = range(count * 2, (i) => {
    const reach = i % 2 ? size * inner : size;
    const turn = angle + (i * 180) / count - 90;
    return [x + reach * cos(turn), y + reach * sin(turn)];
  });
  return fill(polygon(corners), color);
}

/** Torn edges, never twice the same: the heart of every explosion. */
export function blast(radius: number, color: string, seed: number, { count = 11, depth = 0.42, flat = 1 } = {}) {
  if (radius <= 1) return '';
  const random = seeded(seed);
  const corners = range(count * 2, (i): Point => {
    const reach = radius * (i % 2 ? 1 - depth - random() * 0.12 : 1 - random() * 0.28);
    const turn = (i * 180) / count + random() * 9;
    return [reach * cos(turn), reach * sin(turn) * flat];
  });
  return fill(polygon(corners), color);
}

/** A ring on the ground that spreads and grows thinner. */
export function shockwave(time: number, radius: number, color: string, y = ground) {
  const spread = easeOut(time);
  const width = 9 * (1 - time);
  if (time <= 0 || width < 0.6) return '';
  const ring = oval(0, y, radius * spread, radius * spread * 0.3);
  return stroke(ring, color, width) + stroke(ring, '#ffffff', width * 0.4);
}

export const circle = (y: number, size: number, width: number, color: string) =>
  stroke(oval(0, y, size, size * 0.3), color, width);

/** Slivers of light that fly off the middle and are gone. */
export function slivers(seed: number, count: number, time: number, colors: string[], reach = 110, from = 20) {
  if (time <= 0) return '';
  const random = seeded(seed);
  return range(count, (i) => {
    const angle = (i * 360) / count + random() * 24;
    const far = lerp(from, reach * (0.6 + random() * 0.4), easeOut(time));
    const length = (14 + random() * 16) * (1 - time);
    const wide = (2 + random() * 2.6) * (1 - time * 0.6);
    if (length < 1.5) return '';
    const at = (along: number, across: number): Point => [
      (far + along) * cos(angle) - across * sin(angle),
      (far + along) * sin(angle) + across * cos(angle),
    ];
    return fill(polygon([at(-length, 0), at(0, -wide), at(length * 0.7, 0), at(0, wide)]), colors[i % colors.length]);
  }).join('');
}

/** Balls of smoke or dust that swell, drift outwards and shrink away. */
export function smoke(
  seed: number,
  count: number,
  time: number,
  color: string,
  { reach = 70, size = 24, y = 0, flat = 0.7, lift = 20 } = {},
) {
  if (time <= 0) return '';
  const random = seeded(seed);
  const puffs = range(count, (i) => {
    const angle = (i * 360) / count + random() * 30;
    const far = reach * (0.55 + random() * 0.45) * easeOut(time);
    const radius = size * (0.6 + random() * 0.5) * hump(0.25 + time * 0.75);
    return { x: far * cos(angle), y: y + far * sin(angle) * flat - lift * time, radius };
  }).filter(({ radius }) => radius > 1);
  const all = (grow: number, dx: number, dy: number) =>
    puffs.map(({ x, y: top, radius }) => oval(x + dx * radius, top + dy * radius, radius * grow)).join('');
  return (
    fill(all(1.12, 0, 0), darker(color, 0.4)) +
    fill(all(1, 0, 0), color) +
    fill(all(0.62, -0.2, -0.25), lighter(color, 0.55))
  );
}

/** Stones thrown up from the ground. */
export function debris(seed: number, count: number, time: number, color: string) {
  if (time <= 0) return '';
  const random = seeded(seed);
  return range(count, () => {
    const aim = random() * 2 - 1;
    const x = aim * 110 * time;
    const y = ground - (120 + random() * 120) * time + 230 * time * time;
    const size = 5 + random() * 8;
    if (y > ground + 4) return '';
    const shape = polygon(
      points`${x - size},${y} ${x - size * 0.3},${y - size} ${x + size},${y - size * 0.4} ${x + size * 0.5},${y + size * 0.7}`,
    );
    return fill(shape, color) + stroke(shape, outlineColor, 2);
  }).join('');
}

/** Things that rise round a figure, each with a place, a start and a size of its own; the last number is how far it has come. */
export function rising(
  seed: number,
  count: number,
  time: number,
  one: (x: number, y: number, size: number, done: number) => string,
) {
  const random = seeded(seed);
  return range(count, () => {
    const x = random() * 116 - 58;
    const start = random() * 0.5;
    const size = 0.6 + random() * 0.7;
    const done = clamp((time - start) / 0.5);
    return done > 0 && done < 1 ? one(x, ground - done * 160, size * hump(0.15 + done * 0.85), done) : '';
  }).join('');
}

/** A column of light with soft sides, out of the sky down to the feet. */
export function column(width: number, color: string, alpha: number) {
  if (width < 1 || alpha < 0.02) return '';
  const [sides, fade, mask] = [newId(), newId(), newId()];
  const stop = (at: number, share: number) =>
    `<stop offset="${at}" stop-color="${color}" stop-opacity="${round(share * alpha * 100) / 100}"/>`;
  const foot = `M${-width}-148h${2 * width}V${ground}a${width} ${width * 0.28} 0 0 1 ${-2 * width} 0z`;
  return [
    `<linearGradient id="${sides}">${stop(0, 0)}${stop(0.28, 0.75)}${stop(0.5, 1)}${stop(0.72, 0.75)}${stop(1, 0)}</linearGradient>`,
    `<linearGradient id="${fade}" x2="0" y2="1"><stop stop-color="#000"/><stop offset=".45" stop-color="#fff"/></linearGradient>`,
    `<mask id="${mask}" maskUnits="userSpaceOnUse" x="-149" y="-149" width="298" height="298">`,
    `<path d="M-149-149h298v298h-298z" fill="url(#${fade})"/></mask>`,
    `<g mask="url(#${mask})">${fill(foot, `url(#${sides})`)}</g>`,
  ].join('');
}

/** The sickle that a blade leaves in the air, between two angles. */
export function sickle(radius: number, width: number, from: number, to: number, color: string, flat = 0.8) {
  if (width < 1) return '';
  const edge = (inward: number) =>
    range(17, (i): Point => {
      const angle = lerp(from, to, i / 16);
      const reach = radius - inward * width * hump((i / 16) ** 1.5);
      return [reach * cos(angle), reach * sin(angle) * flat];
    });
  return fill(polygon([...edge(0), ...edge(1).reverse()]), color);
}

export const glow = (time: number, radius: number, color: string, alpha = 0.9, y = 0) =>
  time > 0.02 ? light(0, y, radius, color, alpha * time) : '';

/** The first moment of a blow: white light that tears the air crosswise. */
export function impact(size: number, color: string, angle = 20) {
  return [
    light(0, 0, size * 1.15, color, 0.95),
    star(0, 0, size * 1.2, color, { inner: 0.09, angle }),
    star(0, 0, size * 0.8, '#ffffff', { points: 6, inner: 0.24, angle: angle + 30 }),
    fill(oval(0, 0, size * 0.34), '#ffffff'),
  ].join('');
}

/** At the edge where an attacker from the left meets whoever he strikes, and small enough that one sees him flinch. */
export const aside = ({ draw, ...effect }: Effect): Effect => ({
  ...effect,
  draw: (time, frame) => transform(draw(time, frame), 'translate(-46 16) scale(0.5)'),
});

/** A ring of light that opens and grows thin. */
export function ripple(time: number, radius: number, color: string, y = 0) {
  const width = 13 * (1 - time) ** 1.4;
  if (time <= 0 || width < 0.7) return '';
  const ring = oval(0, y, radius * easeOut(0.3 + time * 0.7));
  return stroke(ring, color, width, 0.8) + stroke(ring, '#ffffff', width * 0.35);
}

/** Glowing specks that fly up and sink again. */
export function embers(seed: number, count: number, time: number, color: string, reach = 110) {
  if (time <= 0 || time >= 1) return '';
  const random = seeded(seed);
  return range(count, () => {
    const aim = (random() * 2 - 1) * reach;
    const up = 60 + random() * 90;
    const [x, y] = [aim * easeOut(time), 20 - up * Math.sin(time * 2.4) + 40 * time * time];
    const size = (2 + random() * 3.4) * (1 - time);
    return fill(oval(x, y, size * 2.2), color, 0.35) + fill(oval(x, y, size), '#fff6d0');
  }).join('');
}
