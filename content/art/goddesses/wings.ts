/** What the goddesses bear on their backs. Each wing grows out of the shoulders, one to each side. */
import { cos, curve, darker, fill, light, lighter, oval, type Point, range, sin, stroke } from '../draw';

/**
 * The side is 1 or -1 and multiplies x, so one recipe serves both halves.
 */
type Wing = (side: number, color: string) => string;

/**
 * In the figure's own points, with the feet at 0 and y growing downwards, so -54 is up at the
 * shoulders.
 */
const root = { beside: 8, height: -54 };
const line = '#3a2230';

/** Places along a feather, a leaf or a ray that grows at that angle: how far out, and how far beside it. */
const along =
  (side: number, angle: number) =>
  (far: number, aside = 0): Point => [
    side * (root.beside + far * cos(angle) - aside * sin(angle)),
    root.height + far * sin(angle) + aside * cos(angle),
  ];

/**
 * The fill hides the inner half of the stroke, which leaves a rim of 1.7 around the shape.
 */
const outlined = (path: string, color: string) => stroke(path, line, 3.4) + fill(path, color);

/** Three shades of feathers, from the shoulder outwards. */
const feathers: Wing = (side, color) =>
  range(9, (i) => {
    // Runs from -66, steeply up, to 54, downwards, while the length falls from 92 to 44. Reversing
    // the list afterwards puts the long upper feathers on top.
    const at = along(side, -66 + i * 15);
    const long = 92 - i * 6;
    const path = curve([at(0, -5), at(long * 0.6, -9), at(long), at(long * 0.6, 8), at(0, 5)]);
    return (
      outlined(path, i % 2 ? color : lighter(color, 0.6)) + stroke(curve([at(20), at(long * 0.8)], false), color, 2)
    );
  })
    .reverse()
    .join('');

/** A butterfly's, of leaves. */
const leaves: Wing = (side, color) =>
  [
    [34, 60, 19],
    [4, 78, 22],
    [-52, 104, 27],
    [-24, 96, 25],
  ]
    .map(([angle, long, wide]) => {
      const at = along(side, angle);
      // Goes out along the upper edge, where the sideways offset is negative, and returns along
      // the lower one.
      const path = curve([
        at(0, -3),
        at(long * 0.35, -wide * 0.8),
        at(long * 0.7, -wide * 0.6),
        at(long),
        at(long * 0.6, wide * 0.7),
        at(long * 0.3, wide * 0.75),
        at(0, 3),
      ]);
      // Four V shapes with their points towards the root, at 0.24, 0.4, 0.56 and 0.72 of the
      // length. Their arms end 12 further out.
      const veins = range(4, (i) => {
        const far = long * (0.24 + i * 0.16);
        return curve([at(far + 12, -wide * 0.5), at(far), at(far + 12, wide * 0.5)], false, 0);
      });
      return [
        outlined(path, color),
        stroke(curve([at(6), at(long * 0.94)], false) + veins.join(''), lighter(color, 0.65), 2),
      ].join('');
    })
    .join('');

/** Tongues of fire, the inner ones brighter. */
const flames: Wing = (side, color) => {
  const tongue = (angle: number, long: number, wide: number) => {
    const at = along(side, angle);
    return curve([
      at(0, -wide * 0.5),
      at(long * 0.35, -wide),
      at(long * 0.7, -wide * 0.2),
      at(long, -wide * 0.9),
      at(long * 0.8, wide * 0.55),
      at(long * 0.45, wide * 0.8),
      at(0, wide * 0.6),
    ]);
  };
  const angles = [42, 22, 2, -18, -38, -60];
  // The layers share their roots and angles and differ in scale, so each smaller one lies within
  // the flame behind it. Only the largest is outlined, or dark lines would cut through the fire.
  const layer = (share: number, shade: string, outline: boolean) =>
    angles
      .map((angle, i) => tongue(angle, (56 + i * 10) * share, 15 * share))
      .map((path) => (outline ? outlined(path, shade) : fill(path, shade)))
      .join('');
  return layer(1, color, true) + layer(0.74, lighter(color, 0.35), false) + layer(0.48, '#fff0a8', false);
};

/** A fish's fin: skin between rays. */
const fins: Wing = (side, color) => {
  const rays = range(6, (i) => ({ at: along(side, 40 - i * 21), long: 50 + i * 7 }));
  // The outline alternates between ray tips and dips, 11 points for six rays. A dip is the middle
  // between two neighbours at 0.88 of their lengths: between the first two rays, 50 and 57 long,
  // it lies about 46 from the root.
  const edge = rays.flatMap(({ at, long }, i) => {
    const next = rays[i + 1];
    // The last ray has no neighbour to dip towards, so it adds its tip alone.
    if (!next) return [at(long)];
    const [from, to] = [at(long * 0.88), next.at(next.long * 0.88)];
    return [at(long), [(from[0] + to[0]) / 2, (from[1] + to[1]) / 2] as Point];
  });
  const base = along(side, 0);
  // Starts below the root because the rays run from the lowest to the highest; starting above
  // would make the outline cross itself.
  const skin = curve([base(0, 8), ...edge, base(0, -8)], true, 0.1);
  return [
    outlined(skin, color),
    ...rays.map(({ at, long }) => stroke(curve([at(0), at(long * 0.9)], false), lighter(color, 0.7), 2.4)),
    ...rays.map(({ at, long }) => fill(oval(...at(long * 0.66), 3), darker(color, 0.12), 0.7)),
  ].join('');
};

/** No wings, but the moon itself, and a scarf that the night wind carries. */
const crescent: Wing = (side, color) => {
  const scarf = curve(
    [
      [side * 10, -50],
      [side * 44, -66],
      [side * 66, -40],
      [side * 54, -14],
      [side * 78, 2],
      [side * 92, -18],
    ],
    false,
  );
  // The widths 11 and 7.6 leave the same rim of 1.7 that outlined gives.
  const ribbon = stroke(scarf, line, 11) + stroke(scarf, lighter(color, 0.3), 7.6) + stroke(scarf, '#ffffff', 2, 0.8);
  // The moon is drawn with the right side only. Without this return it would be painted twice, the
  // second time over the right scarf.
  if (side < 0) return ribbon;
  // The ends of the arcs are about 122.4 apart, so a radius must be at least 61.2 to span them;
  // the inner 62 barely does.
  const moon = 'M-14 -150A72 72 0 1 0 62 -54A62 62 0 1 1 -14 -150Z';
  return light(0, -84, 108, '#fff4c0', 0.6) + stroke(moon, line, 3.4) + fill(moon, '#ffe9a0') + ribbon;
};

/**
 * The keys are what a goddess may name in bears, checked by the compiler.
 */
export const wings = { feathers, leaves, flames, fins, crescent };
