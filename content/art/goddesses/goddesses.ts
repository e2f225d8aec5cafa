/*
 * Draws a goddess as SVG markup in four settings: alone in a glow, in her own world, in that world
 * cropped to a given size, and as a portrait. An id is resolved to an art name, which serves as
 * the key both of the figures table here and of the worlds table, so the two must keep the same
 * keys. One function assembles the figure from wings, human drawing and glyphs around its feet at
 * the origin, and the settings only scale, move and surround it. The portrait also uses the head
 * position returned with the figure.
 */
import { goddesses } from '../catalogue';
import { fill, light, lighter, newId, oval, type Point, range, round, seeded, stroke, transform } from '../draw';
import { drawHuman } from '../human/human';
import { type Look, unarmed } from '../human/look';
import { Face, type Pose, rest } from '../human/pose';
import { Skeleton } from '../human/skeleton';
import { paintGlyph } from '../pictures/glyphs';
import { wings } from './wings';
import { world, worlds } from './worlds';

interface Goddess {
  look: Look;
  /**
   * Holds just the differences, since figure lays it over the resting pose and the offering arm.
   */
  pose: Partial<Pose>;
  /** On her back, with its colour. */
  bears: [wings: keyof typeof wings, color: string];
  /** Floats over her hand. */
  holds: [glyph: string, color: string];
  /** In her hair, at the side. */
  wears: [glyph: string, color: string];
  /** Of the light around her. */
  glow: string;
}

/** Down to the ground. */
const gown = {
  skin: '#ffe6d2',
  legs: '#fff4ea',
  boots: '#fff0dc',
  lashes: true,
  halo: true,
  hem: -39,
  flare: 31,
  sleeve: 25,
} as const;

/**
 * The shared gown is spread first in each look, so what follows can override it, as halo: false
 * does for three of the five.
 */
const figures: Record<string, Goddess> = {
  dawn: {
    look: {
      ...gown,
      hair: '#f2c45a',
      eyes: '#e08a2a',
      style: 'long',
      robe: '#fffaf0',
      trim: '#f4b94a',
      accent: '#ffcf5a',
      hat: 'crown',
    },
    pose: { leftArm: 14, leftElbow: 14, leftOut: 58, face: Face.happy },
    bears: ['feathers', '#fff0cc'],
    holds: ['lantern-flame', '#ffc94a'],
    wears: ['sun', '#ffb43a'],
    glow: '#ffc94a',
  },
  moon: {
    look: {
      ...gown,
      halo: false,
      hair: '#c4ccf4',
      eyes: '#5a6ae8',
      style: 'long',
      robe: '#4a56b4',
      trim: '#e4ecff',
      accent: '#c4d4ff',
      hat: 'band',
    },
    pose: { leftArm: 30, leftElbow: 70, leftOut: 30, nod: 4, look: 8 },
    bears: ['crescent', '#a8b8f4'],
    holds: ['lyre', '#fff0b0'],
    wears: ['moon', '#fff0b0'],
    glow: '#8aa4ff',
  },
  forest: {
    look: {
      ...gown,
      halo: false,
      hair: '#7ab06a',
      eyes: '#3f8f4a',
      style: 'twin',
      robe: '#f6ffe4',
      trim: '#6ab04f',
      accent: '#f0c45a',
      hat: 'band',
    },
    pose: { leftArm: 22, leftElbow: 10, leftOut: 70, nod: -4 },
    bears: ['leaves', '#8fd06a'],
    holds: ['sprout', '#a8f07a'],
    wears: ['flower-twirl', '#ff9ac0'],
    glow: '#8fe06a',
  },
  flame: {
    look: {
      ...gown,
      hair: '#d8423a',
      eyes: '#f0702a',
      style: 'tail',
      robe: '#b0283f',
      trim: '#ffd98a',
      accent: '#ffb43a',
      hat: 'crown',
      grim: true,
      shoulderPads: true,
    },
    pose: { leftArm: 0, leftElbow: 80, leftOut: 44, lean: -2 },
    bears: ['flames', '#f0542e'],
    holds: ['scales', '#ffd98a'],
    wears: ['flame', '#ff9a3c'],
    glow: '#ff7a4a',
  },
  tide: {
    look: {
      ...gown,
      halo: false,
      hair: '#5ac8d0',
      eyes: '#2a94b8',
      style: 'buns',
      robe: '#e8fbff',
      trim: '#3aa8c4',
      accent: '#ffc0cc',
      hat: 'band',
    },
    pose: { leftArm: 20, leftElbow: 24, leftOut: 84, nod: -3 },
    bears: ['fins', '#7ae0e4'],
    holds: ['oyster-pearl', '#ffd4e4'],
    wears: ['sea-star', '#ff9a8a'],
    glow: '#7af0f4',
  },
};

/**
 * Both drawHuman and Skeleton get this heading and pitch. Different views would part the held
 * glyph from the drawn hand.
 */
const heading = 66;
const pitch = 3;

/** Her near hand holds something out, palm up. */
const offers = { wind: 8, rightArm: 14, rightElbow: 16, rightOut: 84 };

/** Her feet stand at the origin. */
function figure({ look, pose, bears: [back, color], holds, wears, glow }: Goddess) {
  // Later spreads win. For moon, leftArm becomes 30 from her own pose, while rightArm stays 14
  // from offers.
  const stance = { ...rest, ...offers, ...pose };
  const { clothes, head } = drawHuman(look, unarmed, stance, { heading, pitch }, 3);
  // The drawing does not tell where the hand is, so a skeleton is posed from the same stance and
  // hem, and the second arm's hand is read from it.
  const [, { hand }] = new Skeleton(stance, heading, pitch, look.hem).arms;
  // The light is centred 6 to the left of the hand and 20 above it, and the glyph of size 28 is
  // set back by half its size to sit around that point.
  const [x, y] = [hand[0] - 6, hand[1] - 20];
  const drawing = [
    wings[back](1, color) + wings[back](-1, color),
    clothes,
    paintGlyph(...wears, round(head[0] - 42), round(head[1] - 32), 22),
    light(x, y, 30, glow, 0.9),
    paintGlyph(...holds, round(x - 14), round(y - 14), 28),
  ];
  return { drawing: drawing.join(''), head };
}

function aura(color: string, x: number, y: number, radius: number) {
  const random = seeded(11);
  // Each mote takes three numbers from the seeded sequence in the order x, y, size; changing that
  // order rearranges the motes.
  const motes = range(18, () => {
    const place: Point = [x + (random() - 0.5) * radius * 1.9, y + (random() - 0.5) * radius * 2];
    return fill(oval(...place, 1.5 + random() * 3), '#ffffff', 0.85);
  });
  return light(x, y, radius, color, 0.85) + motes.join('');
}

/**
 * The cast is not checked at run time: an art name without a world or a figure passes here and
 * fails later, where it is used.
 */
const artOf = (id: number) => goddesses.find((entry) => entry.id === id)!.art as keyof typeof worlds;

/** Alone, on 360 by 400 points, for the moment when she strikes. */
export function goddessPicture(id: number) {
  const goddess = figures[artOf(id)];
  return aura(goddess.glow, 180, 200, 180) + transform(figure(goddess).drawing, 'translate(180 388) scale(2.2)');
}

/** The same for a small place: all of her, and what lies beside her. */
export function goddessView(id: number, width: number, height: number) {
  // The width alone sets the scale. The shift then puts world height 434 on the bottom edge: for
  // 165 by 200, size is 0.5 and the shift is 200 - 217 = -17, which cuts 17 points off the top. A
  // height above 434 * size makes the shift positive and leaves an empty strip there.
  const size = width / world.width;
  const foot = 434;
  return transform(goddessAtHome(id), `translate(0 ${round(height - foot * size)}) scale(${size})`);
}

/** At home, as large as her world. */
export function goddessAtHome(id: number) {
  // Painted from back to front; the shadow and the figure share the point 165, 452, so moving one
  // means moving the other.
  const art = artOf(id);
  return [
    worlds[art](),
    aura(figures[art].glow, 165, 270, 190),
    fill(oval(165, 452, 74, 13), '#1c1030', 0.35),
    transform(figure(figures[art]).drawing, 'translate(165 452) scale(2.05)'),
  ].join('');
}

/** Her face in a golden ring, on 96 by 96 points. */
export function goddessPortrait(id: number) {
  const goddess = figures[artOf(id)];
  const { drawing, head } = figure(goddess);
  const clip = newId();
  // The ring comes after the clipped group and covers its edge: a stroke of 3.5 at radius 44
  // reaches from 42.25 to 45.75, just inside the dark disc of 46.
  return [
    `<clipPath id="${clip}"><circle cx="48" cy="48" r="44"/></clipPath>`,
    fill(oval(48, 48, 46), '#6d4436'),
    `<g clip-path="url(#${clip})">${fill(oval(48, 48, 45), lighter(goddess.glow, 0.5))}`,
    transform(drawing, `translate(${round(48 - head[0])} ${round(52 - head[1])})`),
    `</g>${stroke(oval(48, 48, 44), '#f0c45a', 3.5)}`,
  ].join('');
}
