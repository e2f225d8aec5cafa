import type { Job } from '../jobs';
import { cart } from './cart';
import { clothes, mapBosses, monsters, sexes, troops, weapons } from './catalogue';
import { fighter, walker } from './characters';
import { monster, petAtRest, petInBattle, petOnMap, resting, shapeOfPet } from './creatures';
import { fashionJobs } from './fashion/jobs';
import { armoury, jobs as callings, heroLook } from './human/people';
import { job } from './job';
import { pets } from './pets';
import { newHero, paperDoll, skillShows } from './showpieces';
import { type Townsman, townsfolk } from './townsfolk/looks';
import { townsman } from './townsfolk/townsfolk';

/** Everybody who moves. */
export const figureJobs = () => [...heroes(), ...fashionJobs(), ...showpieces(), ...peopleOfTown(), ...othersOnFeet()];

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
          job(onMap, 'characters', walker, onMap, look, weapon, entry.job, layer),
          job(inBattle, 'characters', fighter, inBattle, look, weapon, entry.job, layer),
          job(atHome, 'showpieces', paperDoll, atHome, look, weapon, entry.job, layer),
        ];
      }),
    ),
  );
}

function showpieces(): Job[] {
  return [
    ...callings.flatMap((calling) =>
      sexes.map((sex) => job(`new-hero-${calling}-${sex}`, 'showpieces', newHero, calling, sex)),
    ),
    job('skill-shows', 'showpieces', skillShows),
  ];
}

function peopleOfTown(): Job[] {
  return Object.entries<Townsman>(townsfolk).map(([name, man]) => {
    const address = `sceneactor/npc/${name}/${name}.json`;
    return job(address, 'townsfolk/townsfolk', townsman, address, man);
  });
}

function othersOnFeet(): Job[] {
  return [
    ...monsters.map(({ art, address }) => {
      const onMap = mapBosses.some((boss) => boss.art === art) ? `sceneactor/guaiwu/${art}/${art}.json` : undefined;
      return job(address, 'creatures', monster, address, art, onMap);
    }),
    ...monsters.map(({ art, atRest }) => job(atRest, 'creatures', resting, atRest, art)),
    ...troops.map(({ art, address }) => job(address, 'creatures', monster, address, art)),
    job('cart', 'cart', cart, 'actor/Zhanchang/kuangche.json'),
    ...pets.flatMap(({ id, address, art, atRest }) => [
      job(`pet-${id}`, 'creatures', petOnMap, `sceneactor/Yingling/${id}/${id}.json`, art),
      job(`pet-fights-${id}`, 'creatures', petInBattle, address.replace('{s}', '1'), art),
      // The hero himself, when he takes on his pet's shape.
      job(`pet-shape-${id}`, 'creatures', shapeOfPet, address.replace('{s}', '2'), art),
      job(`pet-at-rest-${id}`, 'creatures', petAtRest, atRest, art),
    ]),
  ];
}
