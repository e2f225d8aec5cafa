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
  draw: async () => placed(await paintWords(text, size, color), width / 2, size * 0.8),
});

const medalStill = (name: string | number, draw: () => string): Still => ({
  address: `res/zhanyi/GKicon/${name}.png`,
  width: 120,
  height: 120,
  soft: true,
  draw,
});

export const campaignStills: Still[] = [
  medalStill('chosen', chosenRing),
  ...chapters.flatMap((chapter): Still[] => [
    {
      address: `res/zhanyi/ditu/${chapter.id}.png`,
      ...view,
      scale: 1.25,
      soft: true,
      draw: () => lands[chapter.id](chapter.levels),
    },
    words(`zhangjie_${chapter.id}`, chapter.name, 260, 46, '#ffc93c'),
    ...chapter.levels.map(({ id, name }) => words(String(id), name, 170, 28, '#ffe9a8')),
    ...chapter.levels.map((level, i) =>
      medalStill(level.id, () => medal(level, battlefields[chapter.land], i === chapter.levels.length - 1)),
    ),
  ]),
];
