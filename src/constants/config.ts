import { mostGoddessStars, starColors } from './goddesses';
import type { Platform } from './platform';
import { settings } from './settings';

/** Values for all rooms. Only the start changes some of them, to fit the screen. */
export const CommonCfg = {
  /** Whether players log in through the publisher. Otherwise the developers' login is used. */
  thirdPlatform: settings.thirdPlatform,
  targetPlatform: undefined as Platform | undefined,

  /** Size of the stage in points. */
  screenWidht: 1136,
  screenHeight: 640,
  halfScreenWidth: 568,
  halfScreenHeight: 320,
  /** True on iPhones with a notch, where controls keep away from the edges. */
  iphoneX: false,

  animtionInterval: 125,
  /** How long a role prepares a skill, and how long it takes to reach its target, in ms. */
  prepareSkillTime: 500,
  skillMoveTime: 150,
  /** The last step of the newcomers' guide. Some pop-ups don't show before it is done. */
  lastGuidID: 300012,

  /** Map tiles loaded on each side of the camera's. */
  mapviewRadiusX: 4,
  mapviewRadiusY: 3,
  mapTileSize: 256,
  gridSizeWidth: 56,
  gridSizeHeight: 40,
  /** In points per second. */
  moveSpeed: 150,
  /** Offset of a rider's name plate. */
  onRiderHudOffsetY: -45,
  /** Cells of the main city where newcomers arrive. */
  bornPosition: [
    { x: 44, y: 47 },
    { x: 56, y: 40 },
    { x: 61, y: 24 },
    { x: 75, y: 61 },
  ],

  /** The table column of each attribute. Lists show the attributes in this order. */
  dicAttributeIDToKey: new Map([
    [1, 'Power'],
    [2, 'Armor'],
    [3, 'Intellect'],
    [4, 'Physique'],
    [5, 'Captain'],
    [6, 'Strength'],
    [7, 'Tenacity'],
    [8, 'Attack'],
    [9, 'Defence'],
    [10, 'MagicAttack'],
    [11, 'MagicDefence'],
    [12, 'ForceHit'],
    [13, 'Penetrate'],
    [14, 'Parry'],
    [15, 'Live'],
    [16, 'Conat'],
    [17, 'StunAttr'],
  ] as const),

  /** The colour of a goddess's name for every ten stars. */
  nvShenColor: starColors,
  nvShenMaxStar: mostGoddessStars,
};

export const GameConfig = {
  /** Shows controls for developers on some screens. */
  debug: false,
};
