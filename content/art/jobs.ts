import type { Files, Job } from '../jobs';
import { drawCart } from './cart';
import { clothes, companions, mapBosses, monsters, npcs, riding, sexes, troops, weapons } from './catalogue';
import {
  allRound,
  companion,
  companionInBattle,
  effect,
  fighter,
  monster,
  mount,
  reel,
  townsman,
  walker,
} from './characters';
import { range } from './draw';
import { ambushBanner } from './effects/ambush';
import { type EffectName, effects } from './effects/effects';
import { unarmed } from './human/look';
import { armoury, jobs as callings, heroLook, townspeople } from './human/people';
import { drawQuadruped } from './monsters/quadruped';
import { campaignStills } from './pictures/campaign';
import { faceStills } from './pictures/faces';
import { paintings } from './pictures/paintings';
import { campfire, resourcePoint, resourceStills } from './pictures/resources';
import { signs } from './pictures/signs';
import { skillIcons } from './pictures/skills';
import { paintStill, type Still } from './pictures/still';
import { movingTitle, titleStills } from './pictures/titles';
import { busts } from './portraits';
import type { Canvas } from './raster';
import { heroStills, newHero, paperDoll, skillShows } from './showpieces';

const basics = ['draw', 'ink', 'raster', 'atlas', 'characters', 'catalogue', 'jobs'].map(
  (name) => `content/art/${name}.ts`,
);
const people = [...basics, 'content/art/human'];
const figures = [...people, 'content/art/showpieces.ts'];
const creatures = [...people, 'content/art/monsters'];

export default function jobs(): Job[] {
  return [...heroes(), ...showpieces(), ...othersOnFeet(), ...effectJobs(), ...stills()];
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
        const atHome = `res/atlas/sprites/NeiGuan/${sex}/${folder}.atlas`;
        return [
          job(`walker-${sex}-${folder}`, people, () => walker(onMap, look, weapon, entry.job, layer)),
          job(`fighter-${sex}-${folder}`, people, () => fighter(inBattle, look, weapon, entry.job, layer)),
          job(`doll-${sex}-${folder}`, figures, () => paperDoll(atHome, look, weapon, entry.job, layer)),
        ];
      }),
    ),
  );
}

function showpieces(): Job[] {
  return [
    ...callings.flatMap((calling) =>
      sexes.map((sex) => job(`new-hero-${calling}-${sex}`, figures, () => newHero(calling, sex))),
    ),
    job('skill-shows', figures, skillShows),
  ];
}

function othersOnFeet(): Job[] {
  return [
    ...monsters.map(({ art, address }) =>
      job(`monster-${art}`, creatures, async () => {
        const files = await monster(address, art);
        if (mapBosses.some((boss) => boss.art === art)) files[`sceneactor/guaiwu/${art}/${art}.json`] = files[address];
        return files;
      }),
    ),
    ...troops.map(({ art, address }) => job(`troop-${art}`, creatures, () => monster(address, art))),
    job('cart', [...basics, 'content/art/cart.ts'], () =>
      allRound('actor/Zhanchang/kuangche.json', '', (phase, pace, view) => drawCart(phase * pace, view)),
    ),
    job('mount-on-show', creatures, () => mountOnShow()),
    ...npcs.map(({ art, address }) => job(`npc-${art}`, people, () => townsman(address, townspeople[art], unarmed))),
    ...riding.map(({ id, address, animal }) => job(`mount-${id}`, creatures, () => mount(address, animal))),
    ...companions.flatMap(({ id, address, animal, art }) => [
      job(`companion-${id}`, creatures, () => companion(`sceneactor/Yingling/${id}/${id}.json`, animal)),
      job(`companion-fights-${id}`, creatures, () => companionInBattle(address.replace('{s}', '1'), art)),
      // The hero himself, when he takes on his companion's shape.
      job(`companion-grown-${id}`, creatures, () => monster(address.replace('{s}', '2'), art, 1.3)),
    ]),
  ];
}

/** The finest mount, large, on 420 by 340 points. */
function mountOnShow() {
  const { animal: look } = riding[riding.length - 1];
  const draw = (frame: number) => () =>
    `<g transform="scale(2.6)">${drawQuadruped(look, { phase: frame * 45, pace: 0.35 }, { heading: 28, pitch: 10 })}</g>`;
  const canvas = { width: 420, height: 340, originX: 190, originY: 310 };
  return reel('actor/ZuoqiNG/400009/400009.atlas', canvas, range(8, draw), { scale: 1.25 });
}

/** Effect files, each with the atlas that the client asks for beside it. */
const effectFiles: [file: string, atlas: string, effect: EffectName][] = [
  ['Anim/Texiao/shengjitexiao.ani', 'res/atlas/sprites/shengjitexiao.atlas', 'levelUp'],
  ['Anim/Guaji/zaoyu.ani', 'res/atlas/sprites/Guaji/zaoyu.atlas', 'encounter'],
  ['Anim/Guaji/zhandou.ani', 'res/atlas/sprites/Guaji/zhandou.atlas', 'brawl'],
  ['Anim/Guaji/siwangtexiao.ani', 'res/atlas/sprites/Guaji/siwangtexiao.atlas', 'vanish'],
  ['Anim/Skill/flash.ani', 'res/atlas/sprites/Skill/flash.atlas', 'flash'],
  ['Anim/Skill/guangzhu.ani', 'res/atlas/sprites/Skill/guanzhu.atlas', 'pillar'],
];

const effectSources = [...basics, 'content/art/effects'];

function effectJobs(): Job[] {
  const inBattle = (Object.keys(effects) as EffectName[]).map((name): (typeof effectFiles)[number] => [
    `Anim/Skill/${name}.ani`,
    `res/atlas/sprites/Skill/${name}.atlas`,
    name,
  ]);
  const known = new Set(effectFiles.map(([file]) => file));
  return [
    ...[...effectFiles, ...inBattle.filter(([file]) => !known.has(file))].map(([file, atlas, name]) =>
      job(`effect-${file}`, effectSources, () => effect(file, atlas, effects[name])),
    ),
    job('ambush', [...effectSources, 'content/art/lettering.ts'], ambushBanner),
    bareEffect('res/atlas/sprites/Dianji.atlas', 'tapMark', { width: 640, height: 480, originX: 320, originY: 240 }),
    bareEffect('res/suijibaoxiang/faguang-0.atlas', 'boxGlow', { width: 112, height: 154, originX: 56, originY: 77 }),
  ];
}

/** The client plays these without a description, from the corner of a canvas that it knows. */
function bareEffect(atlas: string, name: EffectName, canvas: Canvas): Job {
  const { frames, draw } = effects[name];
  return job(`effect-${atlas}`, effectSources, () =>
    reel(
      atlas,
      canvas,
      range(frames, (i) => () => draw((i + 0.5) / frames, i)),
      { scale: 1.25 },
    ),
  );
}

/** Whatever stands still. A painting takes as long as many small pictures. */
function stills(): Job[] {
  const sources = ['content/art', 'content/maps', 'content/tables/world.ts'];
  const paint = (id: string, pictures: Still[]) =>
    job(id, sources, async () => Object.assign({}, ...(await Promise.all(pictures.map(paintStill)))) as Files);
  return [
    ...paintings.map((painting) => paint(`painting-${painting.address}`, [painting])),
    paint('busts', busts),
    paint('heroes', heroStills),
    paint('campaign', campaignStills),
    paint('resources', resourceStills),
    job('campfire', sources, campfire),
    job('resource-point', sources, async () => ({ 'prefab/ResPrefab.json': JSON.stringify(resourcePoint) })),
    paint('signs', signs),
    paint('titles', titleStills),
    job('moving-title', sources, movingTitle),
    paint('faces', faceStills),
    paint('skill-icons', skillIcons),
  ];
}

const job = (id: string, sources: string[], make: () => Promise<Files>): Job => ({ id: `art/${id}`, sources, make });
