import { homeTown, houses, plot, scaffolding, shell, site, wonderDoor } from '../../art/pictures/homeTown';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

export const pictures = (): Named[] => [
  ['town', painting(1536, 640, homeTown)],
  ...[...houses, site, shell, scaffolding].map((paint, i): Named => {
    const name = ['site', 'shell', 'scaffolding'][i - houses.length] ?? `house_${i + 1}`;
    return [name, painting(plot.width, plot.height, paint, 2)];
  }),
  ['door', painting(104, 126, wonderDoor, 2)],
];
