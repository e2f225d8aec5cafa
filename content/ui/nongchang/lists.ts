/*
 * Names the pictures of the farm: the view, both states of a plot, the signs, three stages of each
 * crop and the wishing tree in two states.
 */
import { crop, plot, sign, wishingTree, withered } from '../../art/home';
import { farmView } from '../../art/pictures/home';
import { crops } from '../../tables/home';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

/**
 * Gives all that stands on a plot the same size and density.
 */
const small = (name: string, paint: () => string): Named => [name, painting(112, 116, paint, 1.5)];

export const pictures = (): Named[] => [
  ['view', painting(1536, 640, farmView)],
  small('gd', () => plot(true)),
  small('gd1', () => plot(false)),
  small('pz', sign),
  small('hua', withered),
  ...crops.flatMap(({ id }, kind) => [1, 2, 3].map((stage) => small(`zhiwu_${id}${stage}`, () => crop(kind, stage)))),
  ['icon1', painting(220, 226, () => wishingTree(false), 1.5)],
  ['icon1.1', painting(220, 226, () => wishingTree(true), 1.5)],
];
