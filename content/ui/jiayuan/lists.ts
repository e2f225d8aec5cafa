/*
 * Names the view of the yard and one picture for each door, called after its key in doorViews.
 */
import { doorViews } from '../../art/home';
import { yardView } from '../../art/pictures/home';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

export const pictures = (): Named[] => [
  ['view', painting(1536, 640, yardView)],
  ...Object.entries(doorViews).map(([name, paint]): Named => [`door-${name}`, painting(160, 140, paint, 2)]),
];
