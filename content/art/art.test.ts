/*
 * Holds the built files under the resources folder against the catalogue, so the art must have
 * been written there before these tests run. The catalogue's lists give addresses, each address
 * leads to a description with its clips, and the description names the atlases whose pictures hold
 * the frames. The tests follow that chain and compare names, sizes and durations. Only the test of
 * repeated drawing runs a drawing job itself.
 */
import { readdirSync, readFileSync } from 'node:fs';
import sharp from 'sharp';
import { expect, test } from 'vitest';
import type { Description } from '../../src/engine/clips';
import { ancientWeapons, clothes, mapBosses, monsters, npcs, riding, troops, weapons } from './catalogue';
import { fashions } from './fashion/catalogue';
import jobs from './jobs';
import { pets } from './pets';

const root = 'out/public/resources/';
/** A name over a walker hangs from 130 points above his feet. */
const nameEdge = 114;
/**
 * The type is only claimed, not checked: a missing file throws, but a missing field comes back as
 * undefined.
 */
const read = <T>(address: string) => JSON.parse(readFileSync(root + address, 'utf8')) as T;

interface AtlasFile {
  image: string;
  frames: { filename: string; x: number; y: number; w: number; h: number }[];
}

const directions = ['shang', 'youshang', 'you', 'youxia', 'xia', 'zuoxia', 'zuo', 'zuoshang'];
const around = (...actions: string[]) => actions.flatMap((action) => directions.map((way) => `${action}_${way}`));
const battle = [
  'stand',
  'hold',
  'run',
  'beaten',
  'die',
  'show',
  'attack',
  'attack1',
  'attack2',
  'attack3',
  'skill',
  'skill2',
];
/**
 * Only the first {s} is filled in. An address without one comes back twice, unchanged.
 */
const forBoth = (address: string) => [1, 2].map((sex) => address.replace('{s}', String(sex)));
const onMap = ({ folder }: { folder: string }) => forBoth(`sceneactor/{s}/${folder}/${folder}.json`);

test.each([
  ['clothes on the map', [...clothes, ...fashions].flatMap(onMap), around('stand', 'run', 'zq_stand', 'zq_run')],
  ['weapons on the map', [...weapons, ...ancientWeapons].flatMap(onMap), around('stand', 'run')],
  [
    'clothes and weapons in battle',
    [...clothes, ...fashions, ...weapons, ...ancientWeapons].flatMap(({ address }) => forBoth(address)),
    battle,
  ],
  [
    'monsters and troops',
    [...monsters, ...troops].map(({ address }) => address),
    [...battle, ...around('stand', 'run')],
  ],
  ['bosses on the map', mapBosses.map(({ art }) => `sceneactor/guaiwu/${art}/${art}.json`), ['stand_youxia']],
  ['townspeople', npcs.map(({ address }) => address), around('stand')],
  ['mounts', riding.map(({ address }) => address), around('zq_stand', 'zq_run')],
  ['pets on the way', pets.map(({ id }) => `sceneactor/Yingling/${id}/${id}.json`), around('stand', 'run')],
  ['pets in battle', pets.flatMap(({ address }) => forBoth(address)), battle],
  ['the mine cart', ['actor/Zhanchang/kuangche.json'], around('stand', 'run')],
])('%s have every clip that the game plays', (_, addresses, clips) => {
  for (const address of addresses) {
    const names = read<Description>(address).clips.map(({ clip }) => clip);
    // Clips beyond the wanted ones are allowed, and their order does not matter.
    expect(names, address).toEqual(expect.arrayContaining(clips));
  }
});

test('every frame of every clip lies within its atlas picture', async () => {
  const files = readdirSync(root, { recursive: true }) as string[];
  const descriptions = files.filter((file) => /^(actor|sceneactor|Anim|res.login).*\.(json|ani)$/.test(file));
  // With an empty or nearly empty folder the loop below would have nothing to check and would
  // pass.
  expect(descriptions.length).toBeGreaterThan(100);
  for (const address of descriptions) {
    const { atlas, clips } = read<Description>(address);
    // Gathered over all atlases of a description, since its clips may be spread over several.
    const frames = new Set<string>();
    for (const file of atlas) {
      const index = read<AtlasFile>(file);
      const { width, height } = await sharp(
        `${root}${file.slice(0, file.lastIndexOf('/') + 1)}${index.image}`,
      ).metadata();
      expect(Math.max(width, height), file).toBeLessThanOrEqual(4096);
      for (const { filename, x, y, w, h } of index.frames) {
        // A frame that sticks out of its picture is left out here, so it turns up below as
        // missing.
        if (x + w <= width && y + h <= height) frames.add(filename);
      }
    }
    // Frames count from 1 in five digits: pre "run_you" with 2 frames wants run_you_00001.png and
    // run_you_00002.png.
    const wanted = clips.flatMap(({ pre, frames: count }) =>
      Array.from({ length: count }, (_, i) => `${pre}_${String(i + 1).padStart(5, '0')}.png`),
    );
    expect(
      wanted.filter((name) => !frames.has(name)),
      address,
    ).toEqual([]);
  }
});

test('a weapon runs in step with the clothes', () => {
  const lengths = (address: string) =>
    Object.fromEntries(read<Description>(address).clips.map(({ clip, frames }) => [clip, frames]));
  clothes.forEach((outfit, i) => {
    // Four files for each look: battle for both sexes, then the map for both.
    const layers = (entry: typeof outfit) => [...forBoth(entry.address), ...onMap(entry)].map(lengths);
    // Both lists are built job by job with six names each, so the same place means the same job.
    // The clothes may have clips that the weapon lacks, but not the other way round.
    expect(layers(outfit)).toMatchObject(layers(weapons[i]));
  });
});

test('blows take the same time with every fighter: the tables that time hits count on it', () => {
  const fighters = [...clothes, ...pets].flatMap(({ address }) => forBoth(address));
  for (const address of [...fighters, ...[...monsters, ...troops].map((entry) => entry.address)]) {
    const { interval, clips } = read<Description>(address);
    // With an interval of 50, for example, 15 frames make 750 and 22 make 1100.
    const times = Object.fromEntries(clips.map(({ clip, frames }) => [clip, frames * interval]));
    expect(times, address).toMatchObject({ attack: 750, attack2: 750, attack3: 750, skill: 1100, skill2: 1100 });
  }
});

test('drawing again gives the same bytes', async () => {
  const job = jobs().find(({ id }) => id === 'art/Anim/Skill/thunder.ani')!;
  expect(await job.make()).toEqual(await job.make());
});

test("nobody's hat reaches up to his name", () => {
  const walkers = [...clothes, ...fashions].flatMap(onMap);
  const heights = walkers.map((address) => {
    const { height } = read<{ height: number }>(address);
    const { frames } = read<{ frames: { filename: string; dy: number }[] }>(address.replace('.json', '.atlas'));
    // Mounted clips begin with "zq_stand" and so do not count.
    const standing = frames.filter(({ filename }) => filename.startsWith('stand'));
    // The smallest dy is the highest drawn edge, measured down from the canvas top; the feet are
    // taken to be at half its height. A canvas 300 high with a dy of 40 gives 110, which passes,
    // while 30 gives 120 and fails.
    return { address, top: height / 2 - Math.min(...standing.map(({ dy }) => dy)) };
  });
  expect(heights.filter(({ top }) => top > nameEdge)).toEqual([]);
});
