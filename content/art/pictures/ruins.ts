/*
 * Paints the battle background for the plunder field from one landscape description. The first
 * import takes no names and serves only through what loading it does, so it must stay although it
 * looks unused.
 */
import '../../maps/ruins';

import { plainField } from '../../tables/plunder';
import { type Landscape, paintLandscape, view } from './landscape';
import type { Still } from './still';

/** Among ruins, in the wind. */
const plain: Landscape = {
  seed: 82,
  sky: ['#6aa4d4', '#d4e4dc', '#fff0c4'],
  hills: ['#d4d8b0', '#c4c48c', '#b0ac70'],
  ground: ['#e0d898', '#b0a464'],
  patch: '#f0e8b8',
  row: ['column', 'windTree', 'ruinWall', 'stump', 'goldenWindTree', 'brokenArch', 'streamers'],
  small: ['plumes', 'pebble', 'plumes', 'rock', 'dryTuft'],
  sun: '#fffbe0',
  blades: '#8a7c3c',
};

export const ruinStills: Still[] = [
  { address: `sprites/BG/${plainField}.jpg`, ...view, draw: () => paintLandscape(plain) },
];
