import type { Files, Job } from '../jobs';
import { clothes, companions, monsters, npcs, riding, sexes, weapons } from './catalogue';
import { animal, effect, fighter, monster, townsman, walker } from './characters';
import { fill, oval } from './draw';
import { effects } from './effects';
import { heroLook, jobs as heroJobs, townspeople, armoury } from './human/people';
import { unarmed } from './human/look';
import { skillIcon } from './icons';
import { pictures } from './pictures';
import { bust } from './portraits';
import { raster, toPng, toWebp } from './raster';
import { skillIcons } from './skills';

const sources = ['content/art'];
const job = (id: string, make: () => Promise<Files>): Job => ({ id: `art/${id}`, sources, make });

export default function jobs(): Job[] {
  return [...heroes(), ...creatures(), ...effectJobs(), ...stills()];
}

/** Clothes and weapons for the map and for battle, for both sexes. A weapon fits whoever carries it. */
function heroes(): Job[] {
  const layers = [
    { layer: 'clothes' as const, entries: clothes },
    { layer: 'weapon' as const, entries: weapons },
  ];
  return layers.flatMap(({ layer, entries }) =>
    entries.flatMap((entry) =>
      sexes.flatMap((sex) => {
        const { folder, address, index } = entry;
        const look = heroLook(entry.job, sex, layer === 'clothes' ? index : 0);
        const weapon = armoury[entry.job][layer === 'weapon' ? index : 0];
        const onMap = `sceneactor/${sex}/${folder}/${folder}.json`;
        const inBattle = address.replace('{s}', String(sex));
        return [
          job(`walker-${sex}-${folder}`, () => walker(onMap, look, weapon, entry.job, layer)),
          job(`fighter-${sex}-${folder}`, () => fighter(inBattle, look, weapon, entry.job, layer)),
        ];
      }),
    ),
  );
}

function creatures(): Job[] {
  return [
    ...monsters.map(({ art, address }) => job(`monster-${art}`, () => monster(address, art))),
    ...npcs.map(({ art, address }) => job(`npc-${art}`, () => townsman(address, townspeople[art], unarmed))),
    ...riding.map((entry) => job(`mount-${entry.id}`, () => animal(entry.address, entry.animal, 'zq_'))),
    ...companions.map((entry) => job(`companion-${entry.id}`, () => animal(entry.address, entry.animal, ''))),
  ];
}

/** Effect files, each with the atlas that the client asks for beside it. */
const effectFiles: [file: string, atlas: string, effect: string][] = [
  ['Anim/Texiao/shengjitexiao.ani', 'res/atlas/sprites/shengjitexiao.atlas', 'levelUp'],
  ['Anim/Guaji/zaoyu.ani', 'res/atlas/sprites/Guaji/zaoyu.atlas', 'encounter'],
  ['Anim/Guaji/zhandou.ani', 'res/atlas/sprites/Guaji/zhandou.atlas', 'brawl'],
  ['Anim/Guaji/direnlaixi.ani', 'res/atlas/sprites/Guaji/direnlaixi.atlas', 'encounter'],
  ['Anim/Guaji/siwangtexiao.ani', 'res/atlas/sprites/Guaji/siwangtexiao.atlas', 'vanish'],
  ['Anim/Skill/flash.ani', 'res/atlas/sprites/Skill/flash.atlas', 'flash'],
  ['Anim/Skill/guangzhu.ani', 'res/atlas/sprites/Skill/guanzhu.atlas', 'pillar'],
  ['Anim/Dianji.ani', 'res/atlas/sprites/Dianji.atlas', 'tapMark'],
  ['Anim/Baoxiang.ani', 'res/suijibaoxiang/faguang-0.atlas', 'boxGlow'],
];

function effectJobs(): Job[] {
  const inBattle = Object.keys(effects).map((name) => [`Anim/Skill/${name}.ani`, `res/atlas/sprites/Skill/${name}.atlas`, name]);
  const known = new Set(effectFiles.map(([file]) => file));
  return [...effectFiles, ...inBattle.filter(([file]) => !known.has(file))].map(([file, atlas, name]) => {
    const { frames, interval = 60, draw } = effects[name];
    return job(`effect-${file}`, () => effect(file, atlas, frames, interval, draw));
  });
}

function stills(): Job[] {
  const shadow = fill(oval(40, 14, 38, 12), '#1f2f3a', 0.16) + fill(oval(40, 14, 30, 9), '#1f2f3a', 0.2);
  return [
    job('shadow', async () => ({
      'sprites/Public/shadow.png': await toPng(raster(shadow, { width: 80, height: 28 })),
    })),
    ...heroJobs.flatMap((name, at) =>
      sexes.map((sex) =>
        job(`bust-${name}-${sex}`, async () => {
          const picture = raster(bust(heroLook(name, sex, 0)), { width: 360, height: 400 }, 1.5);
          return { [`sprites/Bust/bust_${at + 1}_${sex}.png`]: await toWebp(picture) };
        }),
      ),
    ),
    job('bust-elder', async () => ({
      'sprites/Bust/bust_30000.png': await toWebp(raster(bust(townspeople.elder), { width: 360, height: 400 }, 1.5)),
    })),
    job('skill-icons', async () => {
      const files: Files = {};
      for (const { address, glyph, color, ground } of skillIcons) {
        files[address] = await toPng(raster(skillIcon(glyph, color, ground), { width: 96, height: 96 }));
      }
      return files;
    }),
    ...pictures.map(({ address, width, height, draw }) =>
      job(`picture-${address}`, async () => ({ [address]: await toPng(raster(draw(), { width, height }, 1.5)) })),
    ),
  ];
}
