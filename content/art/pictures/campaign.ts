import { type Chapter, chapters } from '../campaign';
import { curve, darker, fill, gradient, lighter, newId, oval, range, seeded, stroke } from '../draw';
import { paintWords, placed } from '../lettering';
import { battlefields } from './battlefields';
import { place } from './landscape';
import { chosenRing, medal } from './medals';
import type { Still } from './still';

const map = { width: 960, height: 500 };

/** The land of a chapter from above, with the road from level to level. */
function chapterMap({ land, levels }: Chapter) {
  const { ground, patch, row, small, seed } = battlefields[land];
  const random = seeded(seed * 7);
  const id = newId();
  const road = curve([[-20, 440], ...levels.map(({ x, y }) => [x, y]), [940, 90]], false, 0.2);
  const meadows = range(26, () =>
    fill(oval(random() * 960, random() * 500, 50 + random() * 110, 14 + random() * 40), patch, 0.35),
  );
  // A tree reaches upwards from where it stands.
  const isOpen = (x: number, y: number) => levels.every((level) => Math.hypot(level.x - x, level.y + 34 - y) > 88);
  const things = range(120, () => {
    const [x, y, luck] = [random() * 980 - 10, 50 + random() * 450, random()];
    const names = luck < 0.6 ? row : small;
    return { x, y, name: names[Math.floor(random() * names.length)], size: luck < 0.6 ? 0.26 + y / 3600 : 0.5 };
  }).filter(({ x, y }) => isOpen(x, y));
  return [
    gradient(id, ground),
    fill(`M0 0h${map.width}v${map.height}H0z`, `url(#${id})`),
    ...meadows,
    stroke(road, darker(ground[1], 0.35), 30, 0.5),
    stroke(road, lighter(ground[0], 0.55), 22),
    `<path d="${road}" fill="none" stroke="${darker(ground[1], 0.4)}" stroke-width="4" stroke-dasharray="12 12" stroke-linecap="round"/>`,
    ...levels.map(({ x, y }) => fill(oval(x, y + 6, 48, 18), '#1f2f3a', 0.25)),
    ...things.sort((a, b) => a.y - b.y).map(({ name, x, y, size }) => place(name, x, y, size)),
  ].join('');
}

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
    { address: `res/zhanyi/ditu/${chapter.id}.png`, ...map, soft: true, draw: () => chapterMap(chapter) },
    words(`zhangjie_${chapter.id}`, chapter.name, 260, 46, '#ffc93c'),
    ...chapter.levels.map(({ id, name }) => words(String(id), name, 170, 28, '#ffe9a8')),
    ...chapter.levels.map((level, i) =>
      medalStill(level.id, () => medal(level, battlefields[chapter.land], i === chapter.levels.length - 1)),
    ),
  ]),
];
