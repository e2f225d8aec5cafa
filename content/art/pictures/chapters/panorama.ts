/** A land seen from a height: the road begins at the viewer's feet and leads to its great sight far away. */
import { smooth } from '../../../maps/layout';
import { scenery } from '../../../maps/scenery';
import type { Level } from '../../campaign';
import {
  clamp,
  curve,
  darker,
  fill,
  gradient,
  lerp,
  light,
  lighter,
  limb,
  mix,
  newId,
  oval,
  type Point,
  polygon,
  range,
  round,
  stroke,
  transform,
} from '../../draw';

/**
 * The painters here write 960 and 500 into their paths as plain numbers, so changing this alone
 * does not resize them.
 */
export const view = { width: 960, height: 500 };

/**
 * Values must lie from 0 up to but not including 1: `groves` multiplies them by a list's length to
 * pick an index.
 */
export type Random = () => number;

/** Something that stands on the land, in front of whatever is farther up. */
export interface Piece {
  x: number;
  /**
   * The sorting key of `inOrder`. The drawing in `svg` is already moved into place, so changing x
   * or y later alters at most the order, not where it appears.
   */
  y: number;
  svg: string;
}

/** How large things are at a height of the picture, beside their size on the walkable maps. */
export const sizeAt = (y: number) => lerp(0.12, 0.4, clamp((y - 110) / 380));

/**
 * `name` has to be a key of `scenery`. `size` multiplies the size due to distance, which is 0.12
 * down to y 110, 0.26 at 300 and 0.4 from 490 on.
 */
export function stand(name: string, x: number, y: number, size = 1): Piece {
  return { x, y, svg: put(scenery[name].svg, x, y, sizeAt(y) * size) };
}

/**
 * Scales first, then moves, so the drawing's own 0,0 lands on x and y. `flip` touches the width
 * alone: -1 mirrors, and the height stays upright.
 */
export const put = (svg: string, x: number, y: number, size: number, flip = 1) =>
  transform(svg, `translate(${round(x)} ${round(y)}) scale(${(size * flip).toFixed(3)} ${size.toFixed(3)})`);

/**
 * Colours spread over `height` only. Whatever comes next has to start above that line, or a bare
 * strip remains.
 */
export function sky(colors: string[], height = 230) {
  const id = newId();
  return gradient(id, colors) + fill(`M0 0h960v${height}H0z`, `url(#${id})`);
}

/** Soft and lower than wide: haze, glow on the ground, banks of mist. */
export function haze(x: number, y: number, width: number, height: number, color: string, alpha: number) {
  // A round light of radius 100 is stretched to size, hence the division by 200: 560 by 100
  // becomes a scale of 2.8 by 0.5.
  return transform(light(0, 0, 100, color, alpha), `translate(${x} ${y}) scale(${width / 200} ${height / 200})`);
}

/** A rolling crest from edge to edge, lit on top, filled down to the foot of the picture. */
export function down(y: number, rise: number, [crest, ground]: string[], random: Random, steps = 7) {
  const id = newId();
  // Two points beyond the usual `steps` + 1 put one step outside either edge: with 7 steps the
  // crest runs from about x -137 to 1097. A point strays from y by at most half of `rise`.
  const places = range(steps + 3, (i): Point => [((i - 1) * 960) / steps, y + (random() - 0.5) * rise]);
  const line = curve(places, false);
  const stops = [lighter(crest, 0.3), crest, ground].map(
    (color, i) => `<stop offset="${i * 0.5}" stop-color="${color}"/>`,
  );
  // These are picture coordinates, not shares of the shape, so the colours do not stretch with the
  // hidden part down to 520. For y 320 and a rise of 60 they run from 290 to 460.
  const [top, foot] = [round(y - rise / 2), round(y + 60 + y / 4)];
  return [
    `<linearGradient id="${id}" gradientUnits="userSpaceOnUse" x1="0" x2="0" y1="${top}" y2="${foot}">${stops.join('')}</linearGradient>`,
    fill(`${line}V520H-200z`, `url(#${id})`),
    stroke(line, lighter(crest, 0.65), 3, 0.8),
  ].join('');
}

/** Mountains with a sunny and a shady side. */
export function peaks(foot: number, height: number, [lit, shade, cap]: string[], random: Random, count = 7) {
  // One mountain for each strip, with its top kept between 15 and 85 percent of the strip, so tops
  // are spread out yet uneven.
  const tops = range(count, (i) => {
    const x = ((i + 0.15 + random() * 0.7) * 960) / count;
    return { x, high: height * (0.55 + random() * 0.45), wide: (960 / count) * (0.8 + random() * 0.5) };
  });
  // Highest first, so lower mountains stand in front and do not vanish behind them.
  return tops
    .sort((a, b) => b.high - a.high)
    .map(({ x, high, wide }) => peak(x, foot, wide, high, lit, shade, cap))
    .join('');
}

export function peak(x: number, foot: number, wide: number, high: number, lit: string, shade: string, cap?: string) {
  const top = foot - high;
  // The crooked line from top to foot where the sunny side ends; `sunny` closes along it.
  const ridge: Point[] = [
    [x, top],
    [x + wide * 0.08, top + high * 0.25],
    [x - wide * 0.04, top + high * 0.5],
    [x + wide * 0.12, foot],
  ];
  const whole = polygon([
    [x - wide, foot],
    [x - wide * 0.4, top + high * 0.45],
    [x, top],
    [x + wide * 0.45, top + high * 0.5],
    [x + wide, foot],
  ]);
  const sunny = polygon([[x - wide, foot], [x - wide * 0.4, top + high * 0.45], ...ridge]);
  // The outer corners lie on the slopes: 0.3 of the way down, the right side is 0.45 * 0.3 / 0.5 =
  // 0.27 of `wide` from the middle. New slopes in `whole` need new corners here.
  const snow = polygon([
    [x - wide * 0.27, top + high * 0.31],
    [x - wide * 0.15, top + high * 0.27],
    [x - wide * 0.08, top + high * 0.36],
    [x + wide * 0.05, top + high * 0.26],
    [x + wide * 0.14, top + high * 0.35],
    [x + wide * 0.27, top + high * 0.3],
    [x, top],
  ]);
  // Without a `cap` colour the snow is left out. With one, its right part is mixed towards the
  // shade, so the light falls from the same side.
  return (
    fill(whole, shade) +
    fill(sunny, lit) +
    (cap
      ? fill(snow, cap) +
        fill(
          polygon([
            [x, top],
            [x + wide * 0.05, top + high * 0.26],
            [x + wide * 0.14, top + high * 0.35],
            [x + wide * 0.27, top + high * 0.3],
          ]),
          mix(cap, shade, 0.4),
        )
      : '')
  );
}

export interface Road {
  edge: string;
  face: string;
  /** Where it comes from and where it goes on to. */
  from: Point;
  /**
   * Left out, the way ends at the last level.
   */
  to?: Point;
}

/**
 * Road, groves and bridges all take their line from here, so they agree. It passes 34 below a
 * level's own point.
 */
export const wayOf = (levels: Level[], { from, to }: Road) =>
  smooth([from, ...levels.map(({ x, y }): Point => [x, y + 34]), ...(to ? [to] : [])]);

/** Narrower the farther away, with a round place at each level. */
export function road(levels: Level[], look: Road) {
  const way = wayOf(levels, look).filter((_, i) => i % 3 === 0);
  // 7 wide down to y 120, 18.5 at 310 and 30 from 500 on.
  const width = (y: number) => lerp(7, 30, clamp((y - 120) / 380));
  // The edge band is 5 wider and 3 lower than the face, so more of it shows beneath, like a bank.
  const band = (extra: number, lower: number) =>
    limb(
      way.map(([x, y]) => [x, y + lower]),
      way.map(([, y]) => width(y) + extra),
      false,
    );
  const places = levels.map(({ x, y }) => {
    const [across, deep] = [lerp(34, 52, y / 500), lerp(11, 19, y / 500)];
    return (
      fill(oval(x, y + 40, across + 4, deep + 4), look.edge) +
      fill(oval(x, y + 36, across, deep), look.face) +
      stroke(oval(x, y + 36, across - 8, deep - 4), look.edge, 2, 0.6)
    );
  });
  // The second filter index counts only the points kept, so `i % 3` runs 0, 1, 2 and sets pebbles
  // left, middle and right in turn.
  const pebbles = way
    .filter((_, i) => i % 2)
    .map(([x, y], i) =>
      fill(oval(x + ((i % 3) - 1) * width(y) * 0.24, y, width(y) * 0.13, width(y) * 0.07), look.edge, 0.55),
    );
  // Round places come last and cover the band and any pebbles beneath them.
  return fill(band(5, 3), look.edge) + fill(band(0, 0), look.face) + pebbles.join('') + places.join('');
}

interface Grove {
  names: string[];
  /**
   * Groups tried, not trees: a group tries 3 to 6 trees and may end up with none.
   */
  count: number;
  /** Where the land begins. */
  top?: number;
  /** Points of streams and lakes. */
  water?: Point[];
}

/** Trees in groups, off the road and off whatever the player taps and reads. */
export function groves(levels: Level[], look: Road, { names, count, top = 150, water = [] }: Grove, random: Random) {
  const way = [...wayOf(levels, look), ...(water.length ? smooth(water) : [])];
  // A tree passes a level if it is far enough aside, stands above it, or is so low that its top
  // stays clear. At size 0.26 that means over 81.6 aside, or over 132 below. It must also keep 39
  // from the way sideways, but only about 22 up or down, as heights count 1.8 times.
  const isFree = (x: number, y: number, size: number) =>
    levels.every(
      (level) => Math.abs(level.x - x) > 66 + 60 * size || y < level.y - 48 || y - 200 * size > level.y + 80,
    ) && way.every(([wayX, wayY]) => Math.hypot(wayX - x, (wayY - y) * 1.8) > 26 + 50 * size);
  const planted: Piece[] = [];
  for (let i = 0; i < count; i++) {
    // The power 0.8 pushes values towards 1, so more groups fall near the viewer.
    const [x, y] = [random() * 1000 - 20, lerp(top, 510, random() ** 0.8)];
    const name = names[Math.floor(random() * names.length)];
    range(3 + Math.floor(random() * 4), () => {
      const size = sizeAt(y) * (0.8 + random() * 0.4);
      // The spread shrinks with distance: at size 0.26 trees stray up to about 43 sideways and 16
      // up or down from the group's middle.
      const [treeX, treeY] = [x + (random() - 0.5) * 330 * size, y + (random() - 0.5) * 120 * size];
      // Checked against trees of earlier groups too, using the new tree's size.
      const isAlone = planted.every((other) => Math.hypot(other.x - treeX, (other.y - treeY) * 2) > 70 * size);
      // The kind is drawn only after the tests pass, so a refused tree uses fewer random numbers.
      // Moving a level or the water therefore also changes later trees, and whatever draws from
      // the generator afterwards.
      if (treeY > top && isFree(treeX, treeY, size) && isAlone)
        planted.push({
          x: treeX,
          y: treeY,
          svg: put(scenery[random() < 0.8 ? name : names[Math.floor(random() * names.length)]].svg, treeX, treeY, size),
        });
    });
  }
  return planted;
}

/**
 * Smaller y first, so nearer pieces cover farther ones. It sorts a copy, leaving the caller's list
 * alone, and pieces of equal y keep their listed order.
 */
export const inOrder = (pieces: Piece[]) =>
  [...pieces]
    .sort((a, b) => a.y - b.y)
    .map(({ svg }) => svg)
    .join('');

/** A stream from far to near, with a bright middle. */
export function stream(points: Point[], near: number, color: string, glow: string) {
  const way = smooth(points).filter((_, i) => i % 3 === 0);
  const width = (y: number) => lerp(near * 0.18, near, clamp((y - 120) / 380));
  // One shape at three widths: 1.25 for the dark bank, 1 for the water, 0.45 for the glow.
  const band = (share: number) =>
    limb(
      way,
      way.map(([, y]) => width(y) * share),
      false,
    );
  const ripples = way
    .filter((_, i) => i % 2)
    .map(([x, y], i) =>
      stroke(`M${round(x - width(y) * 0.2 + (i % 3) * 4)} ${round(y)}h${round(width(y) * 0.3)}`, '#ffffff', 1.6, 0.6),
    );
  return (
    fill(band(1.25), darker(color, 0.4), 0.7) + fill(band(1), color) + fill(band(0.45), glow, 0.55) + ripples.join('')
  );
}

/** Planks and rails where the road crosses a stream. */
export function bridges(levels: Level[], look: Road, points: Point[], near: number) {
  const water = smooth(points);
  const wide = (y: number, least: number, most: number) => lerp(least, most, clamp((y - 120) / 380));
  // The reach follows the stream's own width, so `near` must be what `stream` was given. For 60 at
  // y 310 the width is 35.4, and a step counts as over water within about 23 of one of its points.
  const isOver = ([x, y]: Point) =>
    water.some(([waterX, waterY]) => Math.hypot(waterX - x, waterY - y) < wide(y, near * 0.18, near) * 0.66);
  const spans: Point[][] = [];
  // The stretch now being gathered. It is the same array that was put into `spans`, so pushing to
  // it lengthens that span; the first dry step ends it, and a second crossing starts its own.
  let open: Point[] | undefined;
  for (const step of wayOf(levels, look)) {
    if (!isOver(step)) open = undefined;
    else if (open) open.push(step);
    else spans.push((open = [step]));
  }
  return spans
    .filter((span) => span.length > 2)
    .map((span) => {
      // The deck is straight from first to last point, whatever bends the road makes between, and
      // as wide throughout as at its start.
      const [[fromX, fromY], [toX, toY]] = [span[0], span[span.length - 1]];
      const [length, angle, deck] = [
        Math.hypot(toX - fromX, toY - fromY),
        (Math.atan2(toY - fromY, toX - fromX) * 180) / Math.PI,
        wide(fromY, 9, 34),
      ];
      // Planks are 6 wide and start 7 apart, leaving dark gaps: a length of 70 takes 10.
      const planks = range(Math.round(length / 7), (i) =>
        fill(`M${i * 7} ${-deck / 2}h6v${deck}h-6z`, i % 2 ? '#d8a670' : '#c48f5a'),
      ).join('');
      const rails = [-1, 1].map(
        (side) =>
          stroke(`M-4 ${(side * deck) / 2}q${length / 2 + 4}-10 ${length + 8} 0`, '#5a3a34', 6) +
          stroke(`M-4 ${(side * deck) / 2}q${length / 2 + 4}-10 ${length + 8} 0`, '#b5673a', 3),
      );
      return transform(
        fill(`M-3 ${-deck / 2}h${length + 6}v${deck}h${-length - 6}z`, '#5a3a34') + planks + rails.join(''),
        `translate(${fromX} ${fromY}) rotate(${angle})`,
      );
    })
    .join('');
}

/** Shafts of light that fall from a point. */
export function shafts([x, y]: Point, color: string, alpha: number, from = 0, to = Math.PI, count = 9) {
  // Angles run clockwise from the right, since y grows downwards, so the default 0 to pi points
  // down. The angle is taken mid-slice: with 9 beams the first lies at 10 degrees. Three spreads
  // in turn make the beams unequal.
  const beams = range(count, (i) => {
    const angle = lerp(from, to, (i + 0.5) / count);
    const spread = 0.02 + (i % 3) * 0.012;
    const end = (way: number): Point => [
      x + 900 * Math.cos(angle + way * spread),
      y + 900 * Math.sin(angle + way * spread),
    ];
    return polygon([[x, y], end(-1), end(1)]);
  });
  // All beams form one path, so where they overlap the light is not laid on twice.
  return fill(beams.join(''), color, alpha);
}

/** Darkness in the corners leads the eye inwards. */
export function corners(color: string, alpha: number) {
  // Clear out to 0.62 of the radius, then darkening to `alpha`. It covers the full picture, so
  // what should be dimmed has to be painted before it.
  const id = newId();
  const stops = `<stop offset=".62" stop-color="${color}" stop-opacity="0"/><stop offset="1" stop-color="${color}" stop-opacity="${alpha}"/>`;
  return `<radialGradient id="${id}" cx=".5" cy=".45" r=".75">${stops}</radialGradient>${fill('M0 0h960v500H0z', `url(#${id})`)}`;
}
