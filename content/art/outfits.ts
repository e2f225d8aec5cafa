import type { Files } from '../jobs';
import type { LookEntry } from './catalogue';
import { fighter, type Layer, walker } from './characters';
import { type Dye, dyed } from './dyes';
import type { Look, Weapon } from './human/look';
import type { JobName, Sex } from './human/people';
import { staffSetting } from './human/weapon';
import { paperDoll } from './showpieces';

const makers = { map: walker, battle: fighter, home: paperDoll };
/** Where a hero is shown. */
export type Place = keyof typeof makers;

/** What clothes or a weapon are shown with in each place, on a hero of that sex. */
export const placesOf = ({ folder, address }: LookEntry, sex: Sex): [Place, string][] => [
  ['map', `sceneactor/${sex}/${folder}/${folder}.json`],
  ['battle', address.replace('{s}', String(sex))],
  ['home', `res/atlas/sprites/NeiGuan/${sex}/${folder}.atlas`],
];

/** One layer of a hero in one place. */
export const layerOf = (
  address: string,
  place: Place,
  look: Look,
  weapon: Weapon,
  job: JobName,
  layer: Layer,
): Promise<Files> => makers[place](address, look, weapon, job, layer);

interface Second {
  address: string;
  dyes: readonly Dye[];
}

/** The same, and once more in other colours. */
export async function layerInPairs(
  address: string,
  { address: secondAddress, dyes }: Second,
  place: Place,
  look: Look,
  weapon: Weapon,
  job: JobName,
  layer: Layer,
) {
  const files = await layerOf(address, place, look, weapon, job, layer);
  const { skin, hair, eyes, legs, boots, robe, trim, accent } = look;
  const others = layer === 'clothes' ? [skin, hair, eyes, legs, boots, robe, trim, accent] : [skin, staffSetting];
  return { ...files, ...(await dyed(files, address, secondAddress, dyes, others)) };
}
