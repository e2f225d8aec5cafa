/*
 * Names the picture of all pets together and two portraits of each pet.
 */
import { pets } from '../../art/pets';
import { petsGathered, petsSize } from '../../art/pictures/gatherings';
import { petPortrait } from '../../art/portraits';
import { colorOf } from '../../tables/pets';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

/** Large in the slots, small elsewhere. */
const faces = { touda: 2, touxiao: 1.5 };

export const pictures = (): Named[] => [
  ['gathered', painting(petsSize.width, petsSize.height, petsGathered, 1.5)],
  ...pets.flatMap(({ id, art }) =>
    Object.entries(faces).map(([name, density]): Named => {
      // Both portraits are the same drawing at 96 by 96 points; only the density differs, 2 for
      // touda and 1.5 for touxiao.
      return [`${name}_${id}`, painting(96, 96, () => petPortrait(art, colorOf(id)), density)];
    }),
  ),
];
