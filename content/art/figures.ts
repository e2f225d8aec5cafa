import type { Job } from '../jobs';
import { drawCart } from './cart';
import { clothes, companions, mapBosses, monsters, riding, sexes, troops, weapons } from './catalogue';
import { allRound, companion, companionInBattle, fighter, grownCompanion, monster, mount, walker } from './characters';
import { range, transform } from './draw';
import { armoury, jobs as callings, heroLook } from './human/people';
import { basics, job } from './job';
import { canvasAtRest, clipsOf, drawMonster, sizeOf } from './monsters/monsters';
import { drawQuadruped } from './monsters/quadruped';
import { reel } from './sheets';
import { newHero, paperDoll, skillShows } from './showpieces';

const people = [...basics, 'content/art/characters.ts', 'content/art/figures.ts', 'content/art/human'];
const shown = [...people, 'content/art/showpieces.ts'];
const creatures = [...people, 'content/art/monsters'];
/** Their looks stand in the catalogue. */
const listed = [...creatures, 'content/art/catalogue.ts'];

/** Everybody who moves. */
export const figureJobs = () => [...heroes(), ...showpieces(), ...othersOnFeet()];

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
          job(onMap, people, () => walker(onMap, look, weapon, entry.job, layer)),
          job(inBattle, people, () => fighter(inBattle, look, weapon, entry.job, layer)),
          job(atHome, shown, () => paperDoll(atHome, look, weapon, entry.job, layer)),
        ];
      }),
    ),
  );
}

function showpieces(): Job[] {
  return [
    ...callings.flatMap((calling) =>
      sexes.map((sex) => job(`new-hero-${calling}-${sex}`, shown, () => newHero(calling, sex))),
    ),
    job('skill-shows', shown, skillShows),
  ];
}

function othersOnFeet(): Job[] {
  return [
    ...monsters.map(({ art, address }) =>
      job(address, creatures, async () => {
        const files = await monster(address, art);
        if (mapBosses.some((boss) => boss.art === art)) files[`sceneactor/guaiwu/${art}/${art}.json`] = files[address];
        return files;
      }),
    ),
    ...monsters.map(({ art, atRest }) => job(atRest, creatures, () => resting(atRest, art))),
    ...troops.map(({ art, address }) => job(address, creatures, () => monster(address, art))),
    job('cart', [...basics, 'content/art/cart.ts'], () =>
      allRound('actor/Zhanchang/kuangche.json', '', (phase, pace, view) => drawCart(phase * pace, view)),
    ),
    job('mount-on-show', listed, mountOnShow),
    ...riding.map(({ id, address, animal }) => job(`mount-${id}`, listed, () => mount(address, animal))),
    ...companions.flatMap(({ id, address, animal, art }) => [
      job(`companion-${id}`, listed, () => companion(`sceneactor/Yingling/${id}/${id}.json`, animal)),
      job(`companion-fights-${id}`, listed, () => companionInBattle(address.replace('{s}', '1'), art)),
      // The hero himself, when he takes on his companion's shape.
      job(`companion-grown-${id}`, listed, () => grownCompanion(address.replace('{s}', '2'), art)),
    ]),
  ];
}

/** Waits for whoever comes from the left. */
function resting(address: string, art: string) {
  const count = 8;
  const clip = clipsOf(art).stand;
  const size = Math.max(sizeOf(art), 1.5);
  const draw = (i: number) => () =>
    transform(drawMonster(art, 'stand', (i * clip.frames) / count, size), 'scale(-1 1)');
  return reel(address, canvasAtRest(art), range(count, draw), { hold: 2, scale: 1.25 });
}

/** The finest mount, large, on 420 by 340 points. */
function mountOnShow() {
  const { animal: look } = riding[riding.length - 1];
  const draw = (frame: number) => () =>
    `<g transform="scale(2.6)">${drawQuadruped(look, { phase: frame * 45, pace: 0.35 }, { heading: 28, pitch: 10 })}</g>`;
  const canvas = { width: 420, height: 340, originX: 190, originY: 310 };
  return reel('actor/ZuoqiNG/400009/400009.atlas', canvas, range(8, draw), { scale: 1.25 });
}
