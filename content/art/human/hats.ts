import {
  cos,
  darker,
  fill,
  lerp,
  lighter,
  limb,
  moved,
  oval,
  type Point,
  type Point3,
  points,
  polygon,
  range,
} from '../draw';
import type { Ink } from '../ink';
import type { Look } from './look';

/** The ball that a hat sits on. */
export interface Skull {
  /** The angle that faces the viewer. */
  front: number;
  /** A place by angle, height and distance; the last number tells how near it is. */
  at(angle: number, height: number, distance?: number): Point3;
  /** All above a line from one side of the head to the other. */
  above(line: Point3[], distance: number): string;
}

type Draw = (ink: Ink, look: Pick<Look, 'robe' | 'trim' | 'accent'>, skull: Skull) => void;

/** Once round the visible half of the head; it sits lower at the nape. */
export const circlet = ({ front, at }: Skull, height: number, distance = 1.1, reach = 88) =>
  range(13, (i) => {
    const angle = front + lerp(-reach, reach, i / 12);
    return at(angle, height - 14 * (1 - cos(angle)), distance);
  });

const band: Draw = (ink, { accent }, skull) => {
  ink.at(23).shape(polygon([...circlet(skull, 30), ...circlet(skull, 40).reverse()]), accent, { shade: 0 });
};

function jewel(ink: Ink, skull: Skull, shape: (x: number, y: number) => string, color: string, height = 36) {
  const [x, y, near] = skull.at(0, height, 1.12);
  if (near > 0.1) ink.shape(shape(x, y), color, { shade: [-1.5, -2] });
}

const crown: Draw = (ink, look, skull) => {
  band(ink, look, skull);
  for (const angle of [-58, -29, 29, 58]) {
    const [x, y, near] = skull.at(angle, 44, 1.12);
    if (near > 0.15) ink.shape(polygon(moved(points`-4,3 0,-9 4,3`, x, y)), look.accent, { shade: 0 });
  }
  jewel(ink, skull, (x, y) => polygon(moved(points`-6.5,0 0,-13 6.5,0 0,7`, x, y)), '#ff7f6e');
};

/** A dome of metal with a rim, and a plume that blows back. */
const helm: Draw = (ink, { accent, robe }, skull) => {
  const crest = [skull.at(0, 74, 1.15), skull.at(170, 82, 1.42), skull.at(180, 52, 1.62), skull.at(180, 16, 1.5)];
  ink.at(23).shape(limb(crest, [7, 17, 18, 5]), robe, { shade: [-2, -3] });
  ink.shape(skull.above(circlet(skull, 26), 1.14), accent, { shade: [-4, -5] });
  ink.shape(polygon([...circlet(skull, 22, 1.13), ...circlet(skull, 31, 1.13).reverse()]), lighter(accent, 0.45), {
    shade: 0,
  });
  jewel(ink, skull, (x, y) => polygon(moved(points`-4.5,-12 4.5,-12 3,9 0,12 -3,9`, x, y)), lighter(accent, 0.45), 30);
};

/** Golden wings at the temples. */
const wings: Draw = (ink, look, skull) => {
  crown(ink, look, skull);
  for (const side of [-1, 1]) {
    const [x, y, near] = skull.at(side * 88, 24, 1.08);
    if (near < -0.5) continue;
    const back = skull.at(180, 0)[0] - skull.at(0, 0)[0] > 0 ? 1 : -1;
    const feathers = [points`0,0 26,-30`, points`0,2 30,-16`, points`0,5 27,-3`];
    ink.at(near > 0 ? 23.5 : 18);
    for (const feather of feathers)
      ink.shape(
        limb(
          feather.map(([dx, dy]): Point => [x + dx * back, y + dy]),
          [10, 7],
        ),
        lighter(look.trim, 0.35),
        { shade: [-1, -2] },
      );
    ink.shape(oval(x, y + 2, 5.5), look.accent, { shade: [-1, -1.5] });
  }
};

const horns: Draw = (ink, look, skull) => {
  for (const side of [-1, 1]) {
    const curl = [
      skull.at(side * 74, 34, 1.05),
      skull.at(side * 84, 36, 1.55),
      skull.at(side * 70, 62, 1.86),
      skull.at(side * 48, 74, 1.98),
    ];
    ink.at(curl[0][2] > 0 ? 24 : 18).shape(limb(curl, [16, 14, 9, 2]), '#e8dcc0', { shade: [-2, -2] });
  }
  helm(ink, look, skull);
};

/** A soft cap with a long feather. */
const feather: Draw = (ink, { accent, robe }, skull) => {
  const quill = [skull.at(-70, 34, 1.12), skull.at(-130, 50, 1.5), skull.at(-165, 48, 1.85), skull.at(-175, 34, 2.1)];
  ink.at(24).shape(limb(quill, [6, 13, 12, 3]), '#fff3d6', { shade: [-1, -3] });
  ink.at(23).shape(skull.above(circlet(skull, 34), 1.2), accent, { shade: [-4, -5] });
  ink.shape(polygon([...circlet(skull, 27, 1.2), ...circlet(skull, 39, 1.16).reverse()]), darker(robe, 0.15), {
    shade: [-1, -2],
  });
};

/** All round: a full ring from above, and thick enough to be seen from the side. */
export function brim(ink: Ink, skull: Skull, color: string, width: number) {
  const ring = range(24, (i) => skull.at(i * 15, 24 - 8 * (1 - cos(i * 15)), width));
  ink.at(22.5).shape(polygon(ring), darker(color, 0.15), { shade: 0 });
  ink.shape(limb(circlet(skull, 29, width, 96), [4, ...Array(11).fill(9), 4]), color, { shade: [-1, -2] });
}

/** Pointed, with a brim all round; its tip hangs back. */
const wizard: Draw = (ink, { accent, robe, trim }, skull) => {
  brim(ink, skull, robe, 1.46);
  const base = circlet(skull, 34, 1.1);
  const [left, right] = [base[0], base[12]];
  const spine = [
    [(left[0] + right[0]) / 2, (left[1] + right[1]) / 2],
    skull.at(0, 88, 1.2),
    skull.at(180, 80, 1.72),
    skull.at(180, 62, 2.1),
    skull.at(180, 46, 2.2),
  ];
  const wide = Math.hypot(left[0] - right[0], left[1] - right[1]);
  ink.at(23).shape(limb(spine, [wide * 0.96, wide * 0.62, 22, 11, 4]), robe, { shade: [-4, -4] });
  ink.shape(polygon([...circlet(skull, 33, 1.13), ...circlet(skull, 44, 1.1).reverse()]), accent, { shade: 0 });
  jewel(ink, skull, (x, y) => oval(x, y, 5, 5.5), trim, 39);
};

const jewelled: Draw = (ink, look, skull) => {
  band(ink, look, skull);
  jewel(ink, skull, (x, y) => oval(x, y, 4.5, 5), lighter(look.trim, 0.2));
};

export const hats: Record<NonNullable<Look['hat']>, Draw> = {
  band: jewelled,
  crown,
  helm,
  wings,
  horns,
  feather,
  wizard,
};

/** A ring of light behind the head. */
export function drawHalo(ink: Ink, x: number, y: number, color: string) {
  const rays = range(12, (i) => {
    const at = (angle: number, far: number): Point => [x + far * cos(angle), y + far * cos(angle - 90)];
    return polygon([at(i * 30 - 5, 50), at(i * 30, i % 2 ? 60 : 70), at(i * 30 + 5, 50)]);
  });
  const ring = `${oval(x, y, 52)}${oval(x, y, 45)}`;
  ink
    .at(-60)
    .detail(
      `<path d="${ring}" fill="${color}" fill-rule="evenodd"/>${rays.map((ray) => fill(ray, lighter(color, 0.3))).join('')}`,
    );
}
