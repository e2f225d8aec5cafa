import { mostGoddessStars, starColors } from './goddesses';
import type { Platform } from './platform';
import { settings } from './settings';

/** Numbers that every room reads. Only the start-up writes to them, and only to those that follow from the screen. */
export const CommonCfg = {
  /** The publisher's platform logs the player in; without it there is the developers' login. */
  thirdPlatform: settings.thirdPlatform,
  targetPlatform: undefined as Platform | undefined,

  /** Size of the stage in points. */
  screenWidht: 1136,
  screenHeight: 640,
  halfScreenWidth: 568,
  halfScreenHeight: 320,
  /** An iPhone with a notch: controls at the edges move in. */
  iphoneX: false,

  animtionInterval: 125,
  /** How long a role prepares a skill, and how long it takes to reach its target, in ms. */
  prepareSkillTime: 500,
  skillMoveTime: 150,
  /** Until this last step of the newbie guide is done, some pop-ups stay away. */
  lastGuidID: 300012,

  /** Map tiles loaded on each side of the camera's. */
  mapviewRadiusX: 4,
  mapviewRadiusY: 3,
  mapTileSize: 256,
  gridSizeWidth: 56,
  gridSizeHeight: 40,
  /** Points a second. */
  moveSpeed: 150,
  /** How much higher a rider's name stands. */
  onRiderHudOffsetY: -45,
  /** Cells of the main city where newcomers arrive. */
  bornPosition: [
    { x: 44, y: 47 },
    { x: 56, y: 40 },
    { x: 61, y: 24 },
    { x: 75, y: 61 },
  ],

  /** The column of configuration rows for each attribute, in the order in which attributes are listed. */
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

  /** A goddess's name by the tier of her stars: ten stars a tier. */
  nvShenColor: starColors,
  nvShenMaxStar: mostGoddessStars,
};

export const GameConfig = {
  /** Shows the developers' controls on some screens. */
  debug: false,
};
