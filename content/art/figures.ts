/*
 * Collects the drawing jobs for everything that moves: heroes, fashions, showpieces, townspeople,
 * monsters and pets. Each job names where the result goes, the module and function that draw it,
 * and the arguments for that function. Clothes and weapons are split by sex and place, and a dyed
 * entry shares the job of its undyed counterpart. Some other jobs also serve several addresses at
 * once, so a picture needed twice is drawn once.
 */
import type { Job } from '../jobs';
import { cart } from './cart';
import { clothes, mapBosses, monsters, type OutfitEntry, sexes, tamed, troops, weapons } from './catalogue';
import { monster, petAtRest, petInBattle, petOnMap, resting, shapeOfPet } from './creatures';
import { fashionJobs } from './fashion/jobs';
import { armoury, jobs as callings, dyes, heroLook, type Sex } from './human/people';
import { job } from './job';
import { layerInPairs, layerOf, placesOf } from './outfits';
import { pets } from './pets';
import { newHero, newHeroAddress, skillShows } from './showpieces';
import { type Townsman, townsfolk } from './townsfolk/looks';
import { townsman } from './townsfolk/townsfolk';

/** Everybody who moves. */
export const figureJobs = () => [...heroes(), ...fashionJobs(), ...showpieces(), ...peopleOfTown(), ...othersOnFeet()];

/** Clothes and weapons for the map and for battle, for both sexes. A weapon fits whoever carries it. */
function heroes(): Job[] {
  // Dyed entries get no jobs of their own here: `layersOf` finds them again and draws them along
  // with the undyed ones.
  const drawn = [...clothes, ...weapons].filter(({ isDyed }) => !isDyed);
  return drawn.flatMap((entry) => sexes.flatMap((sex) => layersOf(entry, sex)));
}

function layersOf(entry: OutfitEntry, sex: Sex): Job[] {
  const { job: calling, index } = entry;
  // `includes` compares by identity, so `entry` must be the very object from the catalogue and not
  // a copy.
  const [layer, others] = weapons.includes(entry) ? (['weapon', weapons] as const) : (['clothes', clothes] as const);
  // Only the layer being drawn follows the entry's index; the other one stays at 0.
  const look = heroLook(calling, sex, layer === 'clothes' ? index : 0);
  const weapon = armoury[calling][layer === 'weapon' ? index : 0];
  const second = others.find((other) => other.isDyed && other.job === calling && other.index === index);
  const given = [look, weapon, calling, layer] as const;
  if (!second) return placesOf(entry, sex).map(([place, to]) => job(to, 'outfits', layerOf, place, ...given));
  // Places are paired by position alone, so `placesOf` has to give both entries the same places in
  // the same order.
  const secondPlaces = placesOf(second, sex);
  return placesOf(entry, sex).map(([place, to], i) => {
    const [, address] = secondPlaces[i];
    // The second address gets the same place in other colours, with the dyes looked up by calling,
    // layer and index.
    const other = { address, dyes: dyes[calling][layer][index] };
    return job([to, address], 'outfits', layerInPairs, other, place, ...given);
  });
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
      // A boss that also stands on the map gets one job with two addresses, and `monster` is told
      // the second of them.
      return mapBosses.some((boss) => boss.art === art)
        ? job([address, onMap], 'creatures', monster, art, onMap)
        : job(address, 'creatures', monster, art);
    }),
    ...monsters.map(({ art, atRest }) => job(atRest, 'creatures', resting, art)),
    ...[...Object.values(tamed), ...troops].map(({ art, address }) => job(address, 'creatures', monster, art)),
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
