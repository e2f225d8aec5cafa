/** Colours, smooth curves and limbs as SVG paths. All art of the game is drawn with these. */

export type Point = [number, number];
/** Across, down, towards the viewer. */
export type Point3 = [number, number, number];

export const outlineColor = '#3a2230';

export const sin = (degrees: number) => Math.sin((degrees * Math.PI) / 180);
export const cos = (degrees: number) => Math.cos((degrees * Math.PI) / 180);
/** Shows places (forward, right, up) as (across, down, towards the viewer), from a heading and from a pitch above. */
export const projector =
  (heading: number, pitch: number) =>
  ([forward, right, up]: Point3): Point3 => {
    const near = forward * sin(heading) + right * cos(heading);
    return [forward * cos(heading) - right * sin(heading), near * sin(pitch) - up * cos(pitch), near];
  };

export const lerp = (from: number, to: number, share: number) => from + (to - from) * share;
export const clamp = (value: number, least = 0, most = 1) => Math.min(most, Math.max(least, value));
/** Short numbers keep the paths small. */
export const round = (value: number) => Math.round(value * 10) / 10;
export const range = <T>(count: number, make: (index: number) => T) => Array.from({ length: count }, (_, i) => make(i));

/** Random numbers from 0 to 1 that come out the same for the same seed. */
export function seeded(seed: number) {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
}

export function mix(from: string, to: string, share: number) {
  const [a, b] = [from, to].map((color) => Number.parseInt(color.slice(1), 16));
  const channel = (shift: number) => Math.round(lerp((a >> shift) & 255, (b >> shift) & 255, share)) << shift;
  return `#${(channel(16) | channel(8) | channel(0)).toString(16).padStart(6, '0')}`;
}
export const darker = (color: string, share = 0.28) => mix(color, '#4a1f4e', share);
export const lighter = (color: string, share = 0.35) => mix(color, '#fff6dc', share);

/** Places written as in an SVG attribute: points`0,0 10,${height}`. */
export const points = (texts: TemplateStringsArray, ...values: number[]) => tuples(texts, ...values) as Point[];

/** The same with any count of numbers for each. */
export function tuples(texts: TemplateStringsArray, ...values: number[]) {
  const groups = String.raw({ raw: texts }, ...values).split(' ');
  return groups.map((group) => group.split(',').map(Number));
}

export const moved = (places: Point[], right: number, down: number) =>
  places.map(([x, y]): Point => [x + right, y + down]);

export function polygon(points: readonly (readonly number[])[], closed = true) {
  return `M${points.map(([x, y]) => `${round(x)} ${round(y)}`).join('L')}${closed ? 'Z' : ''}`;
}

/** A smooth line through the points. */
export function curve(points: readonly (readonly number[])[], closed = true, roundness = 0.17) {
  const count = points.length;
  const at = (i: number) => (closed ? points[(i + count) % count] : points[clamp(i, 0, count - 1)]);
  let path = `M${round(points[0][0])} ${round(points[0][1])}`;
  for (let i = 0; i < (closed ? count : count - 1); i++) {
    const [before, from, to, after] = [at(i - 1), at(i), at(i + 1), at(i + 2)];
    const handle = (axis: 0 | 1) => round(from[axis] + (to[axis] - before[axis]) * roundness);
    const arrival = (axis: 0 | 1) => round(to[axis] - (after[axis] - from[axis]) * roundness);
    path += `C${handle(0)} ${handle(1)} ${arrival(0)} ${arrival(1)} ${round(to[0])} ${round(to[1])}`;
  }
  return path + (closed ? 'Z' : '');
}

export function oval(x: number, y: number, radiusX: number, radiusY = radiusX, angle = 0) {
  const left = [x - radiusX * cos(angle), y - radiusX * sin(angle)];
  const right = [x + radiusX * cos(angle), y + radiusX * sin(angle)];
  const arc = ([toX, toY]: number[]) =>
    `A${round(radiusX)} ${round(radiusY)} ${round(angle)} 0 1 ${round(toX)} ${round(toY)}`;
  return `M${round(left[0])} ${round(left[1])}${arc(right)}${arc(left)}Z`;
}

/** A limb: a smooth band along the points, with a width at each of them. */
export function limb(points: readonly (readonly number[])[], widths: readonly number[], rounded = true) {
  const left: Point[] = [];
  const right: Point[] = [];
  points.forEach(([x, y], i) => {
    const before = points[Math.max(0, i - 1)];
    const after = points[Math.min(points.length - 1, i + 1)];
    const dx = after[0] - before[0];
    const dy = after[1] - before[1];
    const half = widths[i] / 2 / (Math.hypot(dx, dy) || 1);
    left.push([x + dy * half, y - dx * half]);
    right.push([x - dy * half, y + dx * half]);
    if (rounded && i === points.length - 1) left.push([x + dx * half * 0.9, y + dy * half * 0.9]);
  });
  return curve([...left, ...right.reverse()]);
}

export function stroke(path: string, color = outlineColor, width = 1.6, alpha = 1) {
  const opacity = Math.round(alpha * 100) / 100;
  return `<path d="${path}" fill="none" stroke="${color}" stroke-width="${round(width)}" stroke-linecap="round" stroke-linejoin="round" stroke-opacity="${opacity}"/>`;
}

export function fill(path: string, color: string, alpha = 1) {
  return `<path d="${path}" fill="${color}" fill-opacity="${Math.round(alpha * 100) / 100}"/>`;
}

let lastId = 0;
/** Ids are short and unique within a run; they never reach the finished picture. */
export const newId = () => `i${lastId++}`;

/** A soft round light. */
export function light(x: number, y: number, radius: number, color: string, alpha = 1) {
  const id = newId();
  const stop = (offset: number, opacity: number) =>
    `<stop offset="${offset}" stop-color="${color}" stop-opacity="${Math.round(opacity * 100) / 100}"/>`;
  const stops = stop(0, alpha) + stop(0.45, alpha * 0.55) + stop(1, 0);
  const circle = `<circle cx="${round(x)}" cy="${round(y)}" r="${round(Math.max(radius, 0))}" fill="url(#${id})"/>`;
  return `<radialGradient id="${id}">${stops}</radialGradient>${circle}`;
}

/** A gradient from top to bottom, to be used as "url(#id)". */
export function gradient(id: string, colors: string[]) {
  const stops = colors.map(
    (color, i) => `<stop offset="${round((i / (colors.length - 1)) * 100)}%" stop-color="${color}"/>`,
  );
  return `<linearGradient id="${id}" x2="0" y2="1">${stops.join('')}</linearGradient>`;
}

export function transform(content: string, how: string) {
  return `<g transform="${how}">${content}</g>`;
}
