import type { Job } from '../jobs';
import { cart } from './cart';
import { clothes, mapBosses, monsters, sexes, troops, weapons } from './catalogue';
import { fighter, walker } from './characters';
import { monster, petAtRest, petInBattle, petOnMap, resting, shapeOfPet } from './creatures';
import { fashionJobs } from './fashion/jobs';
import { armoury, jobs as callings, heroLook } from './human/people';
import { job } from './job';
import { pets } from './pets';
import { newHero, newHeroAddress, paperDoll, skillShows } from './showpieces';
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
          job(onMap, 'characters', walker, look, weapon, entry.job, layer),
          job(inBattle, 'characters', fighter, look, weapon, entry.job, layer),
          job(atHome, 'showpieces', paperDoll, look, weapon, entry.job, layer),
        ];
      }),
    ),
  );
}

function showpieces(): Job[] {
  return [
    ...callings.flatMap((calling) =>
      sexes.map((sex) => job(newHeroAddress(calling, sex), 'showpieces', newHero, calling, sex)),
    ),
    job(
      ['res/atlas/sprites/texie.atlas', ...callings.map((_, i) => `Anim/Texiao/${i + 1}_`)],
      'showpieces',
      skillShows,
    ),
  ];
}

function peopleOfTown(): Job[] {
  return Object.entries<Townsman>(townsfolk).map(([name, man]) =>
    job(`sceneactor/npc/${name}/${name}.json`, 'townsfolk/townsfolk', townsman, man),
  );
}

function othersOnFeet(): Job[] {
  return [
    ...monsters.map(({ art, address }) => {
      const onMap = `sceneactor/guaiwu/${art}/${art}.json`;
      return mapBosses.some((boss) => boss.art === art)
        ? job([address, onMap], 'creatures', monster, art, onMap)
        : job(address, 'creatures', monster, art);
    }),
    ...monsters.map(({ art, atRest }) => job(atRest, 'creatures', resting, art)),
    ...troops.map(({ art, address }) => job(address, 'creatures', monster, art)),
    job('actor/Zhanchang/kuangche.json', 'cart', cart),
    ...pets.flatMap(({ id, address, art, atRest }) => [
      job(`sceneactor/Yingling/${id}/${id}.json`, 'creatures', petOnMap, art),
      job(address.replace('{s}', '1'), 'creatures', petInBattle, art),
      // The hero himself, when he takes on his pet's shape.
      job(address.replace('{s}', '2'), 'creatures', shapeOfPet, art),
      job(atRest, 'creatures', petAtRest, art),
    ]),
  ];
}
