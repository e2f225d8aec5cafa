/*
 * Turns a goddess id into SVG markup, either her whole winged figure or her face in a round frame.
 * The id leads through the catalogue to an entry of the figures table, and both exports build the
 * same drawing from it, wings first and the human figure over them. The position of the head comes
 * back beside the drawing: the portrait needs it to centre the face, while the picture ignores it
 * and adds a backdrop of light.
 */
import { goddesses } from './catalogue';
import {
  cos,
  curve,
  fill,
  light,
  lighter,
  newId,
  oval,
  type Point,
  range,
  round,
  seeded,
  sin,
  stroke,
  transform,
} from './draw';
import { drawHuman } from './human/human';
import { type Look, unarmed } from './human/look';
import { Face, type Pose, rest } from './human/pose';

interface Goddess {
  look: Look;
  /** Of the light around her, and of her wings. */
  glow: string;
  wings: string;
}

const gown = {
  skin: '#ffe6d2',
  legs: '#fff4ea',
  boots: '#fff0dc',
  lashes: true,
  halo: true,
  hem: -29,
  flare: 27,
  sleeve: 27,
} as const;

// biome-ignore format: one goddess a line
const figures: Record<string, Goddess> = {
  dawn: { glow: '#ffc94a', wings: '#fff6e0', look: { ...gown, hair: '#f2c45a', eyes: '#e08a2a', style: 'long', robe: '#fffaf0', trim: '#f4b94a', accent: '#ffcf5a', hat: 'wings' } },
  moon: { glow: '#7ab4ff', wings: '#dce8ff', look: { ...gown, hair: '#b8c4ec', eyes: '#4a6ae0', style: 'long', robe: '#4a5ab0', trim: '#e4ecff', accent: '#c4d4ff', hat: 'crown' } },
  forest: { glow: '#8fe06a', wings: '#d4f4b0', look: { ...gown, hair: '#6a9a5a', eyes: '#3f8f4a', style: 'twin', robe: '#f2ffe4', trim: '#6ab04f', accent: '#f0c45a', hat: 'crown' } },
  flame: { glow: '#ff7a4a', wings: '#ffc49a', look: { ...gown, hair: '#d8423a', eyes: '#e0502a', style: 'tail', robe: '#b0283f', trim: '#ffd98a', accent: '#ffb43a', hat: 'wings' } },
};

const blesses: Pose = {
  ...rest,
  rightArm: 24,
  rightElbow: 6,
  rightOut: 62,
  leftArm: 24,
  leftElbow: 6,
  leftOut: 62,
  wind: 8,
  nod: -3,
};

/** Three rows of feathers, from the shoulder outwards. */
function wing(side: number, color: string) {
  // Angles are in degrees and y grows downwards, so the first feather points up at -64 with length
  // 88 and the ninth points down at 56 with length 40. Only x is multiplied by side, which mirrors
  // the wing.
  const feathers = range(9, (i) => {
    const angle = -64 + i * 15;
    const length = 88 - i * 6;
    const at = (far: number, aside: number): Point => [
      side * (10 + far * cos(angle) - aside * sin(angle)),
      -52 + far * sin(angle) + aside * cos(angle),
    ];
    return curve([at(0, -5), at(length * 0.6, -9), at(length, 0), at(length * 0.6, 8), at(0, 5)]);
  });
  // Later markup paints over earlier, so reversing lets the long upper feathers overlap the short
  // lower ones.
  return feathers
    .reverse()
    .map((path, i) => stroke(path, '#3a2230', 3.4) + fill(path, i % 2 ? color : lighter(color, 0.6)))
    .join('');
}

function figure({ look, wings }: Goddess, face: number) {
  const { clothes, head } = drawHuman(look, unarmed, { ...blesses, face }, { heading: 66, pitch: 3 }, 3);
  return { drawing: wing(1, wings) + wing(-1, wings) + clothes, head };
}

function aura(color: string, x: number, y: number, radius: number) {
  // The fixed seed gives the same light on every call. Rays and motes draw from one sequence, so
  // another number of rays would also move the motes.
  const random = seeded(11);
  const rays = range(16, (i) => {
    const [angle, far] = [i * 22.5, radius * (0.8 + random() * 0.4)];
    const at = (turn: number, reach: number) => `${round(x + reach * cos(turn))} ${round(y + reach * sin(turn))}`;
    return fill(`M${at(angle - 2, 20)}L${at(angle, far)}L${at(angle + 2, 20)}Z`, lighter(color, 0.5), 0.5);
  });
  const motes = range(14, () =>
    fill(
      oval(x + (random() - 0.5) * radius * 1.7, y + (random() - 0.5) * radius * 1.9, 2 + random() * 3),
      '#ffffff',
      0.85,
    ),
  );
  return light(x, y, radius, color, 0.85) + rays.join('') + motes.join('');
}

/**
 * An id that the catalogue lacks throws here, because the exclamation mark only quiets the type
 * checker.
 */
const goddess = (id: number) => figures[goddesses.find((entry) => entry.id === id)!.art];

/** Whole, with her wings, on 360 by 400 points: for her own screen, and for the moment when she strikes. */
export function goddessPicture(id: number) {
  const { drawing } = figure(goddess(id), Face.calm);
  // The scale applies before the translation, so the figure's origin lands at 180, 384, near the
  // bottom of the 400 points.
  return aura(goddess(id).glow, 180, 190, 180) + transform(drawing, 'translate(180 384) scale(2.3)');
}

/** Her face in a golden ring, on 96 by 96 points. */
export function goddessPortrait(id: number) {
  const { drawing, head } = figure(goddess(id), Face.calm);
  // Ids are shared by a whole page, so each portrait needs its own for its clip path.
  const clip = newId();
  return [
    `<clipPath id="${clip}"><circle cx="48" cy="48" r="44"/></clipPath>`,
    fill(oval(48, 48, 46), '#6d4436'),
    `<g clip-path="url(#${clip})">${fill(oval(48, 48, 45), lighter(goddess(id).glow, 0.5))}`,
    transform(drawing, `translate(${round(48 - head[0])} ${round(52 - head[1])})`),
    `</g>${stroke(oval(48, 48, 44), '#f0c45a', 3.5)}`,
  ].join('');
}
