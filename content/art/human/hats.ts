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
  tuples,
} from '../draw';
import { flesh, smooth } from '../flesh';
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
  const crest = [skull.at(0, 72, 1.12), skull.at(170, 80, 1.38), skull.at(180, 52, 1.62), skull.at(180, 16, 1.5)];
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
    const feathers = [points`0,0 28,-24`, points`0,2 31,-12`, points`0,5 27,0`];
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
  const quill = [skull.at(-70, 34, 1.12), skull.at(-130, 44, 1.44), skull.at(-165, 38, 1.74), skull.at(-175, 22, 1.96)];
  ink.at(24).shape(limb(quill, [6, 13, 12, 3]), '#fff3d6', { shade: [-1, -3] });
  ink.at(23).shape(skull.above(circlet(skull, 34), 1.2), accent, { shade: [-4, -5] });
  ink.shape(polygon([...circlet(skull, 27, 1.2), ...circlet(skull, 39, 1.16).reverse()]), darker(robe, 0.15), {
    shade: [-1, -2],
  });
};

/** All round: a full ring from above, and thick enough to be seen from the side. */
export function brim(ink: Ink, skull: Skull, color: string, width: number) {
  const rim = (angle: number, lift: number, reach: number) =>
    skull.at(angle, 24 + lift - 8 * (1 - cos(angle)), width * reach);
  ink.at(22.5).shape(polygon(range(24, (i) => rim(i * 15, 0, 0.94))), darker(color, 0.15), { shade: 0 });
  const edge = range(13, (i) => rim(skull.front + lerp(-84, 84, i / 12), 1.5, 1));
  ink.shape(limb(edge, [6, ...Array(11).fill(8.5), 6]), color, { shade: [-1, -2] });
}

/** Pointed, with a brim all round. Its tip has sunk to the side: a name stands above it. */
const wizard: Draw = (ink, { accent, robe, trim }, skull) => {
  brim(ink, skull, robe, 1.46);
  const tip = tuples`0,88,1.02,13 60,78,1.2,15.5 106,52,1.5,11.5 116,25,1.7,6 116,3,1.68,1.5`.map(
    ([angle, height, distance, size]) => [...skull.at(angle, height, distance).slice(0, 2), size],
  );
  ink.at(23).shape(skull.above(circlet(skull, 34), 1.17), robe, { shade: [-4, -5] });
  ink.mass(flesh(smooth(tip)), robe, { shade: [-2, -4], rim: 0.35 });
  ink.shape(polygon([...circlet(skull, 33, 1.13), ...circlet(skull, 44, 1.1).reverse()]), accent, { shade: 0 });
  jewel(ink, skull, (x, y) => oval(x, y, 5, 5.5), trim, 39);
};

/** Tied at the back of the head; its ends fly. */
const ribbon: Draw = (ink, { accent }, skull) => {
  const knot = skull.at(180, 24, 1.1);
  ink.at(knot[2] > -0.3 ? 23.2 : 16);
  for (const aside of [166, 196]) {
    const end = [knot, skull.at(aside, 26, 1.5), skull.at(aside, 8, 1.8), skull.at(aside, 4, 2.1)];
    ink.shape(limb(end, [6, 9, 9, 7], false), accent, { shade: [-1, -2] });
  }
  ink.at(23).shape(polygon([...circlet(skull, 27), ...circlet(skull, 39).reverse()]), accent, { shade: [-1, -2] });
};

/** Drawn over the hair; it has a corner at the back. */
const hood: Draw = (ink, { robe, trim }, skull) => {
  const corner = [skull.at(0, 80, 1), skull.at(180, 62, 1.25), skull.at(180, 34, 1.5)];
  ink.at(22.8).shape(limb(corner, [30, 34, 6]), robe, { shade: [-3, -4] });
  ink.at(23).shape(skull.above(circlet(skull, 24, 1.12, 98), 1.2), robe, { shade: [-4, -5] });
  ink.shape(polygon([...circlet(skull, 21, 1.14, 98), ...circlet(skull, 30, 1.16, 98).reverse()]), trim, {
    shade: [-1, -2],
  });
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
  ribbon,
  hood,
};

/** A ring of light behind the head. */
export function drawHalo(ink: Ink, x: number, y: number, color: string) {
  const rays = range(12, (i) => {
    const at = (angle: number, far: number): Point => [x + far * cos(angle), y + far * cos(angle - 90)];
    return polygon([at(i * 30 - 5, 47), at(i * 30, i % 2 ? 56 : 64), at(i * 30 + 5, 47)]);
  });
  const ring = `${oval(x, y, 49)}${oval(x, y, 42)}`;
  ink
    .at(-60)
    .detail(
      `<path d="${ring}" fill="${color}" fill-rule="evenodd"/>${rays.map((ray) => fill(ray, lighter(color, 0.3))).join('')}`,
    );
}
