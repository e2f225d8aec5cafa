import { type Chapter, chapters, type Landmark } from '../campaign';
import {
  curve,
  darker,
  fill,
  gradient,
  light,
  lighter,
  newId,
  outlineColor,
  oval,
  range,
  seeded,
  stroke,
} from '../draw';
import { paintWords, placed } from '../lettering';
import { battlefields } from './battlefields';
import { paintGlyph } from './glyphs';
import { place } from './landscape';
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

const glyphs: Record<Landmark, string> = {
  camp: 'camping-tent',
  cave: 'cave-entrance',
  tower: 'white-tower',
  fort: 'crowned-skull',
};

/** A medal on the map; the chosen one shines. */
function medal(landmark: Landmark, chosen: boolean) {
  const boss = landmark === 'fort';
  const rim = chosen ? '#ffe27a' : boss ? '#e0603a' : '#c9a05a';
  return [
    chosen ? light(60, 60, 60, '#fff0a0', 0.95) : '',
    fill(oval(60, 62, 43), outlineColor),
    fill(oval(60, 60, 40), rim),
    fill(oval(60, 60, 33), boss ? '#7a2a3a' : '#5a6a94'),
    light(60, 52, 32, boss ? '#ff9a7a' : '#a8c4f0', 0.7),
    paintGlyph(glyphs[landmark], boss ? '#ffd25a' : '#fff0d0', 36, 36, 48),
  ].join('');
}

const words = (address: string, text: string, width: number, size: number, color: string): Still => ({
  address: `res/zhanyi/GKmingziicon/${address}.png`,
  width,
  height: size * 1.6,
  scale: 1.5,
  draw: async () => placed(await paintWords(text, size, color), width / 2, size * 0.8),
});

export const campaignStills: Still[] = [
  ...chapters.flatMap((chapter): Still[] => [
    { address: `res/zhanyi/ditu/${chapter.id}.png`, ...map, soft: true, draw: () => chapterMap(chapter) },
    words(`zhangjie_${chapter.id}`, chapter.name, 260, 46, '#ffc93c'),
    ...chapter.levels.map(({ id, name }) => words(String(id), name, 170, 28, '#ffe9a8')),
  ]),
  ...(Object.keys(glyphs) as Landmark[]).flatMap((landmark) =>
    [false, true].map((chosen) => ({
      address: `res/zhanyi/GKicon/${landmark}${chosen ? '_chosen' : ''}.png`,
      width: 120,
      height: 120,
      soft: true,
      draw: () => medal(landmark, chosen),
    })),
  ),
];
