/*
 * Builds the stills of the campaign from `chapters`: a panorama for each chapter, a medal for each
 * level, and the lettered names of both. An entry holds address, size and a `draw` function, so
 * nothing is painted until that is called.
 */
import { chapters } from '../campaign';
import { paintWords, placed } from '../lettering';
import { battlefields } from './battlefields';
import { lands } from './chapters/chapters';
import { view } from './chapters/panorama';
import { chosenRing, medal } from './medals';
import type { Still } from './still';

const words = (address: string, text: string, width: number, size: number, color: string): Still => ({
  address: `res/zhanyi/GKmingziicon/${address}.png`,
  width,
  height: size * 1.6,
  scale: 1.5,
  // Half the width and half the height: size 46 makes a still 73.6 high, with its middle at 36.8.
  draw: async () => placed(await paintWords(text, size, color), width / 2, size * 0.8),
});

const medalStill = (name: string | number, draw: () => string): Still => ({
  address: `res/zhanyi/GKicon/${name}.png`,
  width: 120,
  height: 120,
  soft: true,
  draw,
});

/**
 * The chapter's `land` picks the battlefield handed to its medals, so it must be a key of
 * `battlefields`. The last argument is true for the chapter's final level alone.
 */
export const campaignStills: Still[] = [
  medalStill('chosen', chosenRing),
  ...chapters.flatMap(({ id, land, levels }): Still[] => [
    { address: `res/zhanyi/ditu/${id}.png`, ...view, scale: 1.25, soft: true, draw: () => lands[id](levels) },
    ...levels.map((level, i) => medalStill(level.id, () => medal(level, battlefields[land], i === levels.length - 1))),
  ]),
];

/** Banners of the chapters, names of their levels. */
export const campaignNames: Still[] = chapters.flatMap(({ id, name, levels }) => [
  words(`zhangjie_${id}`, name, 260, 46, '#ffc93c'),
  ...levels.map((level) => words(String(level.id), level.name, 170, 28, '#ffe9a8')),
]);
