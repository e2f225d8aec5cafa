/*
 * Layers a sky of clouds, palace, whale and gardens into one SVG string. Banks of cloud are put
 * between the other layers, so things painted earlier sink into them and later ones rise above.
 * The levels place the floating gardens, the road and a pair of trees at each garden. Only the
 * banks and the petals use the seeded generator, so a different cloud count also changes the banks
 * after it and the petals.
 */
import type { Level } from '../../campaign';
import {
  fill,
  light,
  lighter,
  oval,
  type Point,
  polygon,
  range,
  round,
  seeded,
  stroke,
  transform,
  tuples,
} from '../../draw';
import { cloud } from '../landscape';
import { corners, haze, inOrder, put, type Random, road, shafts, sizeAt, sky, stand } from './panorama';

const path = { edge: '#b08cc4', face: '#fff4e4', from: [-30, 480] as Point };

/** Sunrise above the clouds: gardens that float, and the gate of the sky. */
export function heaven(levels: Level[]) {
  const random = seeded(93);
  // The gardens are centred 36 below their level, the same height as the road's round places, so
  // those lie in the middle of the grass. Changing one offset calls for the other.
  return [
    sky(['#5c6cd0', '#b49ce8', '#ffc8d8', '#fff0cc'], 500),
    light(540, 110, 380, '#fffbe0', 1),
    shafts([540, 110], '#fffbe0', 0.22, -3.14, 3.14, 22),
    rainbow(540, 300, 400),
    palace(540, 132),
    ...bank(150, 0.6, '#fff0f4', random, 16),
    whale(225, 238),
    ...bank(245, 0.8, '#fbe8fc', random, 12),
    ...levels.map(({ x, y }) => floating(x, y + 36, y)),
    haze(480, 480, 1200, 200, '#ffffff', 0.8),
    ...bank(330, 0.9, '#f4e4ff', random, 5),
    road(levels, path),
    inOrder([
      ...levels.flatMap(({ x, y }, i) => [
        stand(i % 2 ? 'peach' : 'apple', x - 78 - y / 30, y + 40, 0.8),
        stand('peach', x + 76 + y / 30, y + 34, 0.75),
      ]),
      stand('lamp', 70, 430, 1),
      stand('lamp', 190, 426, 1),
    ]),
    ...bank(500, 1.5, '#ffffff', random, 9),
    petals(random),
    corners('#5c3c9c', 0.4),
  ].join('');
}

/**
 * One cloud for each strip of the width keeps the bank free of wide gaps: a count of 16 gives
 * strips of 60, with the cloud anywhere within its own.
 */
const bank = (y: number, size: number, color: string, random: Random, count: number) =>
  range(count, (i) => cloud(((i + random()) * 960) / count, y + random() * 26, size * (0.8 + random() * 0.7), color));

/** A piece of land with its roots in the air. */
export function floating(x: number, y: number, depth: number) {
  // `depth` only sets the size; the place comes from x and y. At 200 the land reaches 99 to each
  // side and the grass about 27 up and down.
  const [wide, deep] = [74 + depth / 8, 20 + depth / 28];
  const rock = polygon([
    [x - wide, y],
    [x - wide * 0.72, y + deep * 1.5],
    [x - wide * 0.4, y + deep * 1.9],
    [x - wide * 0.2, y + deep * 3.2],
    [x + wide * 0.06, y + deep * 2.3],
    [x + wide * 0.3, y + deep * 2.8],
    [x + wide * 0.6, y + deep * 1.5],
    [x + wide, y],
  ]);
  // Repeats the first four points of `rock`, so the two share their left edge; change them
  // together.
  const lit = polygon([
    [x - wide, y],
    [x - wide * 0.72, y + deep * 1.5],
    [x - wide * 0.4, y + deep * 1.9],
    [x - wide * 0.2, y + deep * 3.2],
    [x - wide * 0.05, y],
  ]);
  // The grass covers the flat top of the rock, and the darker oval 4 lower shows as its rim.
  return (
    fill(rock, '#8c74b4') +
    fill(lit, '#b49ccc') +
    fill(oval(x, y + 4, wide, deep), '#5ca46c') +
    fill(oval(x, y, wide, deep), '#a4dc84') +
    stroke(oval(x, y, wide - 2, deep - 2), '#e4ffb4', 2.5, 0.8)
  );
}

/**
 * Bands step inwards by 9 but are 9.5 wide, so no sky shows between them. For a radius of 400 the
 * second starts 391 left of the middle and ends 782 farther right.
 */
export const rainbow = (x: number, y: number, radius: number) =>
  ['#ff9a9a', '#ffc88a', '#fff09a', '#a8f0a8', '#9ad4ff', '#c8a8ff']
    .map((color, i) =>
      stroke(
        `M${x - radius + i * 9} ${y}a${radius - i * 9} ${radius * 0.68 - i * 9} 0 0 1 ${2 * (radius - i * 9)} 0`,
        color,
        9.5,
        0.4,
      ),
    )
    .join('');

/** Golden roofs, one above the other, on both sides of the gate. */
export function palace(x: number, y: number) {
  // `down` is subtracted from y, so a larger value lifts the roof.
  const roof = (dx: number, down: number, wide: number) => {
    // The three parts add up to twice `wide`: for 30 they are 18, 24 and 18. Minus signs are
    // written before some numbers, so `wide` has to be positive.
    const shape = `M${x + dx - wide} ${y - down}q${wide * 0.5}-4 ${wide * 0.6}-${wide * 0.42}h${wide * 0.8}q${wide * 0.1} ${wide * 0.38} ${wide * 0.6} ${wide * 0.42}z`;
    return (
      fill(`M${x + dx - wide * 0.66} ${y - down + 24}v-26h${wide * 1.32}v26z`, '#fff8ec') +
      fill(`M${x + dx} ${y - down + 24}v-26h${wide * 0.66}v26z`, '#e4ccec') +
      fill(shape, '#f4b85a') +
      stroke(shape, '#a8643c', 1.6) +
      stroke(`M${x + dx - wide} ${y - down}h${2 * wide}`, '#fff0b0', 2.5)
    );
  };
  // Outer wings come before inner ones and the middle storeys follow from low to high. An upper
  // wall begins some 8 or 9 below the ridge of the roof beneath, so painting it later closes the
  // join.
  const wings = tuples`-92,4,26 92,4,26 -52,16,30 52,16,30`.map(([dx, down, wide]) => roof(dx, down, wide));
  return (
    light(x, y - 40, 170, '#fffbe0', 0.9) +
    wings.join('') +
    roof(0, 14, 44) +
    roof(0, 48, 32) +
    roof(0, 76, 20) +
    fill(oval(x, y - 90, 4), '#fff6c0')
  );
}

/** It swims through the clouds as others do through the sea. */
function whale(x: number, y: number) {
  const body = 'M-96-6q26-48 94-42q58 6 88 36q14-22 34-24q-4 16-14 24q16 2 22 16q-24 4-42-4q-40 26-96 24q-66-4-86-30z';
  // Begins at the same point as the body and ends with the same curve, so the pale part follows
  // the outline there.
  const belly = 'M-96-6q20 4 60 4q50 2 96 8q-26 22-70 18q-66-4-86-30z';
  const folds = range(5, (i) => stroke(`M${-74 + i * 17} ${2 + i}q4 10 ${12 - i} ${15 - i}`, '#a48cd8', 2));
  return put(
    [
      fill(body, '#7c8ce0') + fill(belly, '#f4ecff') + folds.join('') + stroke(body, '#3a2a5c', 3.5),
      fill('M-20 6q-4 30-30 34q0-20 10-34z', '#6474cc') + stroke('M-20 6q-4 30-30 34q0-20 10-34z', '#3a2a5c', 3),
      fill(oval(-66, -12, 4.5), '#2a1c44') + fill(oval(-67.5, -13.5, 1.6), '#ffffff'),
      stroke('M-40-50q-4-20-18-22M-40-50q2-22 16-24', '#e4f4ff', 5),
      stroke('M-50-34q30-10 70 0', lighter('#7c8ce0', 0.5), 4, 0.7),
    ].join(''),
    x,
    y,
    sizeAt(y) * 2.1,
  );
}

/**
 * Petals are drawn at 0,0 so that they turn about their own middle. Half a turn is enough, since
 * an oval then looks the same.
 */
const petals = (random: Random) =>
  range(40, () =>
    transform(
      fill(oval(0, 0, 4 + random() * 3, 2.4), random() < 0.5 ? '#ffb4cc' : '#ffffff', 0.9),
      `translate(${round(random() * 960)} ${round(random() * 500)}) rotate(${round(random() * 180)})`,
    ),
  ).join('');
