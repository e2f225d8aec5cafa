import { houses, plot } from '../../art/pictures/homeTown';
import { room, roomSize, stillSize, stills } from '../../art/pictures/laboratory';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

export const pictures = (): Named[] => [
  ...stills.map((paint, i): Named => [`shiyan_${i + 1}`, painting(stillSize.width, stillSize.height, paint, 2)]),
  ['room', painting(roomSize.width, roomSize.height, room, 1.5)],
  ['house', painting(plot.width, plot.height, houses[6], 2)],
];
