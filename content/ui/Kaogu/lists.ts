import { digSites, siteSize } from '../../art/pictures/digSites';
import { hallSize, relicHall } from '../../art/pictures/relicHall';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

export const pictures = (): Named[] => [
  ['hall', painting(hallSize.width, hallSize.height, relicHall, 1.5)],
  ...digSites().map(([name, paint]): Named => [name, painting(siteSize.width, siteSize.height, paint, 2)]),
];
