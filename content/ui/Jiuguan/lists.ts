import { cardPictures, cardSize, guestPictures, guestSize } from '../../art/pictures/tavern';
import { cardSets } from '../../tables/tavern';
import type { Named } from '../build/fromLists';
import { painting, words } from '../build/painted';

export const pictures = (): Named[] => [
  ...cardPictures().map(([name, paint]): Named => [name, painting(cardSize.width, cardSize.height, paint, 1.5)]),
  ...guestPictures().map(([name, paint]): Named => [name, painting(guestSize.width, guestSize.height, paint, 2)]),
  ...cardSets.map(({ name }, i): Named => [`mingzi_${i + 1}`, words(name, 150, 56, 42)]),
];
