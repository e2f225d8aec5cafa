// biome-ignore-all format: one look a line
import type { Look, Weapon } from '../human/look';
import type { Pose } from '../human/pose';
import type { Headwear } from './headwear';
import type { Tool } from './tools';

/**
 * Only the look is required. A row is written in layers: shared colours first, then shared
 * measures, then its own values, and what comes later wins. The smith, for one, spreads plain and
 * still gets his own darker skin.
 */
export interface Townsman {
  look: Look;
  /** In his right hand, which is the near one. */
  holds?: Tool;
  /**
   * A key of the headwear table, so removing a hat there makes the rows that use it fail to
   * compile. This is apart from the hat inside the look, and no row sets both: the guard has a
   * helm in his look, the farmer wears straw here.
   */
  wears?: Headwear;
  /**
   * Stands in place of a tool: the swordsman has a weapon and holds nothing, while the others hold
   * something and have none. His pose therefore also gives an angle for the weapon.
   */
  weapon?: Weapon;
  /** How he carries himself, and what his arms do again and again. */
  pose?: Partial<Pose>;
  /**
   * Names only what differs from the pose. The merchant's pose has the right elbow at 46 and this
   * has 64, with his arm left out because it stays at 28. It may also name parts the pose doesn't
   * mention, such as lean, nod or up; rows without it, like the elder, give no second position.
   */
  works?: Partial<Pose>;
}

/**
 * The start of the looks below, directly or through tanned. The rows set no boots or legs of their
 * own, so a change to those two colours here reaches all the townsfolk.
 */
const plain = { skin: '#ffdcba', boots: '#7a4630', legs: '#6b5064' };
/**
 * The skin has to follow the spread; the other way round plain's colour would replace it. Boots
 * and legs stay those of plain.
 */
const tanned = { ...plain, skin: '#eec09a' };
/**
 * These three measures go together. A row that spreads neither this nor short must give all three
 * itself, as the merchant does with -20, 27 and 18.
 */
const long = { hem: -27, flare: 23, sleeve: 24 };
/**
 * Sets the same three keys as long, so a row takes one or the other; with both, the later would
 * replace the earlier entirely. The flare differs by just 1, the sleeve by 9 and the hem by 13.
 */
const short = { hem: -14, flare: 22, sleeve: 15 };

/**
 * Merchant, storyteller, priestess and seer point to this one object, not to copies, so code that
 * reads a pose must not write to it: a change made for one would show in all four. The same holds
 * for planted, which seven rows share. To vary a single townsman, write the pose out in his row.
 */
const raised = { rightArm: 28, rightElbow: 46 };
/** Clear of the face. */
const planted = { rightArm: -6, rightElbow: 14, rightOut: 62 };

/** Those who stand about the town and talk. New ones come last: their numbers follow from the order. */
export const townsfolk = {
  elder: { look: { ...plain, ...long, hair: '#e9e6ee', eyes: '#6a5a4a', style: 'knot', robe: '#8a7f6a', trim: '#f4ecd8', accent: '#b0713f', beard: true }, holds: 'cane', pose: planted },
  merchant: { look: { ...plain, hair: '#3f3540', eyes: '#7a4a2a', style: 'knot', robe: '#e0a23a', trim: '#8a3f34', accent: '#4f8f6a', hem: -20, flare: 27, sleeve: 18, beard: true }, holds: 'purse', pose: raised, works: { rightElbow: 64 } },
  healer: { look: { ...plain, ...long, hair: '#3f4a5a', eyes: '#3f8fa8', style: 'long', robe: '#f7f0f4', trim: '#f7a8b4', accent: '#7fc4b0', lashes: true }, holds: 'herbs', pose: { rightArm: 26, rightElbow: 50 } },
  smith: { look: { ...plain, ...short, skin: '#d99a6c', hair: '#6d3b2c', eyes: '#5a3a2a', style: 'short', robe: '#8a5a3f', trim: '#d9b48a', accent: '#5a5f70', hat: 'band' }, holds: 'hammer', pose: { rightArm: 10, rightElbow: 30, rightOut: 40 }, works: { rightArm: 36, rightElbow: 56, lean: 4 } },
  guard: { look: { ...plain, ...short, hair: '#4a3a34', eyes: '#4a6a8a', style: 'tail', robe: '#5a6a94', trim: '#dfe6f4', accent: '#c9d2e4', shoulderPads: true, plate: true, hat: 'helm' }, holds: 'halberd', pose: planted },
  scholar: { look: { ...plain, ...long, hair: '#5a4a6a', eyes: '#6a5ac0', style: 'buns', robe: '#6a8fc0', trim: '#fff6e4', accent: '#e08a4a', lashes: true }, holds: 'map', pose: { rightArm: 40, rightElbow: 60 } },
  farmer: { look: { ...tanned, ...short, hair: '#8a5a34', eyes: '#4a7a4a', style: 'short', robe: '#9ab06a', trim: '#f4e8c0', accent: '#a8693a' }, holds: 'wateringCan', wears: 'straw', pose: { rightArm: 36, rightElbow: 30 }, works: { rightArm: 46, lean: 5 } },
  dancer: { look: { ...plain, hair: '#c25a6a', eyes: '#b04a8a', style: 'twin', robe: '#f08aa8', trim: '#fff4f0', accent: '#ffcf6a', hem: -22, flare: 27, sleeve: 26, lashes: true }, holds: 'fan', pose: { rightArm: 8, rightElbow: 30, rightOut: 60, leftArm: 60, leftOut: 40 }, works: { rightArm: 40, leftArm: 40, turn: 14, up: 2 } },

  clerk: { look: { ...plain, ...long, hair: '#4a4450', eyes: '#5a6a8a', style: 'knot', robe: '#4f7f78', trim: '#f4ecd8', accent: '#c9a04a' }, holds: 'scroll', pose: { rightArm: 4, rightElbow: 40, rightOut: 40 } },
  messenger: { look: { ...plain, hair: '#e08a4a', eyes: '#3f8fa8', style: 'tail', robe: '#f2f0ea', trim: '#d9503f', accent: '#d9503f', hem: -16, flare: 23, sleeve: 17, lashes: true }, holds: 'letter', pose: { rightArm: 50, rightElbow: 60 }, works: { rightArm: 60, up: 1.5 } },
  herald: { look: { ...plain, ...short, hair: '#6a4a34', eyes: '#4a6a8a', style: 'short', robe: '#c2453a', trim: '#ffe9c0', accent: '#f0b53c', cape: true, hat: 'feather' }, holds: 'horn', pose: { rightArm: 44, rightElbow: 66 } },
  referee: { look: { ...plain, ...short, skin: '#e0a878', hair: '#3a3038', eyes: '#8a4a2a', style: 'knot', robe: '#7a3f4a', trim: '#f0c46a', accent: '#d8a03a', shoulderPads: true, beard: true }, holds: 'flag', pose: planted, works: { rightArm: 20 } },
  storyteller: { look: { ...plain, ...long, hair: '#b8b0bc', eyes: '#6a5a4a', style: 'short', robe: '#6f7fae', trim: '#f4ecd8', accent: '#8a5a3a', beard: true }, holds: 'foldingFan', wears: 'cap', pose: raised, works: { rightElbow: 70, nod: -6 } },
  coachman: { look: { ...tanned, ...short, hair: '#5a4030', eyes: '#5a4a2a', style: 'short', robe: '#5a7a9a', trim: '#f0dcb0', accent: '#8a4a3a' }, holds: 'whip', wears: 'straw', pose: planted },
  watcher: { look: { ...plain, ...long, hair: '#dfe6f0', eyes: '#4a78c8', style: 'long', robe: '#3f5f8f', trim: '#d9e6ff', accent: '#f0c04a', beard: true, hat: 'wizard' }, holds: 'lantern', pose: { rightArm: 20, rightElbow: 60, rightOut: 40 } },
  musician: { look: { ...plain, ...long, hair: '#3f3a54', eyes: '#5a8a9a', style: 'long', robe: '#a8d0c4', trim: '#fffaf0', accent: '#7a6ab0' }, holds: 'flute', pose: { rightArm: 52, rightElbow: 88, leftArm: 50, leftElbow: 80 }, works: { lean: 4, nod: -4 } },
  priestess: { look: { ...plain, ...long, hair: '#f0d890', eyes: '#5a9ad0', style: 'long', robe: '#fffaf2', trim: '#f0c86a', accent: '#f0c86a', lashes: true, halo: true, hat: 'crown' }, holds: 'candle', pose: raised },
  guide: { look: { ...tanned, ...short, hair: '#6a4a2a', eyes: '#4a8a4a', style: 'tail', robe: '#5a8a4f', trim: '#e8dca8', accent: '#8a5a34', cape: true, quiver: true, hat: 'feather' }, holds: 'stick', pose: planted },
  traveller: { look: { ...plain, hair: '#8a9ab8', eyes: '#4a7ab0', style: 'short', robe: '#7fa6c8', trim: '#fffdf8', accent: '#e8eef6', hem: -20, flare: 26, sleeve: 22, cape: true }, holds: 'stick', wears: 'fur', pose: planted },
  fisherman: { look: { ...tanned, ...short, hair: '#dcd8d4', eyes: '#4a6a7a', style: 'short', robe: '#7a9aa8', trim: '#e8dcc0', accent: '#a8693a', beard: true }, holds: 'rod', wears: 'straw', pose: { rightArm: 36, rightElbow: 20 }, works: { rightArm: 42 } },
  flowerGirl: { look: { ...plain, hair: '#a8603a', eyes: '#4a9a6a', style: 'buns', robe: '#ffd9a0', trim: '#fffaf0', accent: '#f08aa0', hem: -20, flare: 25, sleeve: 18, lashes: true }, holds: 'flowers', pose: { rightArm: 30, rightElbow: 56 }, works: { nod: -4, up: 1.5 } },
  pedlar: { look: { ...tanned, ...short, hair: '#4a3a34', eyes: '#7a4a2a', style: 'short', robe: '#b8864a', trim: '#f4e0b0', accent: '#4f7f78', beard: true }, holds: 'bundle', wears: 'cap', pose: { rightArm: 40, rightElbow: 60 } },
  shepherd: { look: { ...tanned, ...short, hair: '#c98a4a', eyes: '#5a7a3a', style: 'short', robe: '#f0e6d0', trim: '#b08a5a', accent: '#7a9a5a' }, holds: 'crook', wears: 'straw', pose: planted },
  painter: { look: { ...plain, hair: '#7a4a5a', eyes: '#6a5ac0', style: 'short', robe: '#f4efe6', trim: '#e8735a', accent: '#5a8ac0', hem: -24, flare: 24, sleeve: 20 }, holds: 'brush', wears: 'beret', pose: { rightArm: 44, rightElbow: 36 }, works: { rightArm: 60, rightElbow: 30 } },
  captain: { look: { ...tanned, hair: '#3a3440', eyes: '#3a6a9a', style: 'tail', robe: '#2f4f7f', trim: '#f0c86a', accent: '#c2453a', hem: -20, flare: 24, sleeve: 18, beard: true, shoulderPads: true, eyePatch: true }, holds: 'spyglass', wears: 'tricorne', pose: { rightArm: 46, rightElbow: 70 } },
  swordsman: { look: { ...plain, hair: '#2f2a38', eyes: '#8a3a3a', style: 'tail', robe: '#4a4458', trim: '#c9c0d4', accent: '#a8343a', hem: -18, flare: 22, sleeve: 18, cape: true }, weapon: { kind: 'sword', color: '#dfe9f4', glow: '#c9a04a' }, wears: 'straw', pose: { rightArm: 20, rightElbow: 16, weapon: 20 } },
  seer: { look: { ...plain, ...long, hair: '#d8d0e6', eyes: '#8a5ad0', style: 'buns', robe: '#5a4a8f', trim: '#ffd98a', accent: '#c98ae0', lashes: true }, holds: 'crystal', pose: raised, works: { rightElbow: 56 } },
} satisfies Record<string, Townsman>;

/**
 * The table is checked with satisfies and not annotated as a Record, so its keys keep their exact
 * names and this is a union such as 'elder' | 'merchant'. With the annotation it would be plain
 * string, and a misspelled name would pass.
 */
export type Townsfolk = keyof typeof townsfolk;
/**
 * The cast isn't checked at run time: the name must be a key of the table, and an unknown one such
 * as 'baker' gives undefined. The return type widens the row to Townsman, so that callers can ask
 * for wears or works even where a row leaves them out.
 */
export const townsmanOf = (name: string): Townsman => townsfolk[name as Townsfolk];
