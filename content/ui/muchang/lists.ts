/*
 * Names the ranch view and three poses of each animal. The id names the picture, while the place
 * in the table picks the drawing.
 */
import { animal } from '../../art/home';
import { ranchView } from '../../art/pictures/home';
import { animals } from '../../tables/home';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

export const pictures = (): Named[] => [
  ['view', painting(1536, 640, ranchView)],
  ...animals.flatMap(({ id }, kind) =>
    [1, 2, 3].map((pose): Named => [`${id}_${pose}`, painting(124, 104, () => animal(kind, pose), 1.5)]),
  ),
];
