// biome-ignore-all format: one trait after the other

import type { Quadruped } from '../animals/quadruped';
import type { Moves } from '../human/attacks';
import type { Look, Weapon } from '../human/look';

/**
 * Everything needed to draw one fighter. Nothing in the type ties weapon to moves, so entries must
 * pair them by hand: swords go with zhanshi, spears with lancer, the bow with sheshou and the
 * staff with fashi.
 */
export interface Warrior {
  look: Look;
  weapon: Weapon;
  /** He moves like the heroes of this job, or like a lancer. */
  moves: Moves;
  /**
   * Set for the rider alone; the others leave it out and go on foot.
   */
  horse?: Quadruped;
}

/**
 * Worn unchanged by the skeleton and spread into the bandit and the bone general. Fields named
 * after the spread win and the rest carry over: the bandit replaces the skull style but keeps hem
 * -8, flare 19 and sleeve 13.
 */
const bones: Look = {
  skin: '#f4ead2', hair: '#888888', eyes: '#ff6b3a', style: 'skull', robe: '#6a5a78', trim: '#b9a88c', accent: '#8a5a3a',
  legs: '#efe3c8', boots: '#e6d8b8', hem: -8, flare: 19, sleeve: 13,
};

/**
 * Base for guard, spearman, bowman, rider and magician, not an entry itself. A trait added here
 * shows on all five unless they override it; the band, for instance, survives on the spearman
 * alone, since the others name their own hat.
 */
const soldier: Look = {
  skin: '#ffdcba', hair: '#5a3f38', eyes: '#4a6a8a', style: 'short', robe: '#3f6fa8', trim: '#e9eefc', accent: '#e0b050',
  legs: '#5a5068', boots: '#6d4636', hem: -13, flare: 21, sleeve: 14, hat: 'band',
};

/**
 * The saddle repeats the soldier's robe colour as a separate value, so changing one leaves the
 * other as it was.
 */
const steed: Quadruped = {
  build: 'horse', coat: '#8a6a58', belly: '#c9a88c', mane: '#3f2c30', head: [14.5, 24, 8.5], ears: 'pointed', tail: 'hair', saddle: '#3f6fa8', blaze: '#e8d8c8',
};

/** People among the monsters, and the troops that a player leads. */
export const warriors: Record<string, Warrior> = {
  skeleton: { look: bones, weapon: { kind: 'sword', color: '#c9b8a6', glow: '#b0713f' }, moves: 'zhanshi' },
  bandit: {
    look: {
      ...bones, skin: '#f0bd90', hair: '#3f3540', eyes: '#a8552e', style: 'short', robe: '#7d6a4a', trim: '#3f4a5a',
      accent: '#c2452f', legs: '#4f4a58', boots: '#5a3c30', hat: 'band', grim: true, eyePatch: true,
    },
    weapon: { kind: 'sword', color: '#d9dde4', glow: '#8a6a4a' },
    moves: 'zhanshi',
  },
  boneGeneral: {
    look: { ...bones, robe: '#8f2f3a', trim: '#f0c45a', accent: '#e8a53a', shoulderPads: true, plate: true, cape: true, hat: 'horns', hem: -18, flare: 24 },
    weapon: { kind: 'sword', color: '#ffb08a', glow: '#ff5a3a', size: 1.3 },
    moves: 'zhanshi',
  },
  guard: { look: { ...soldier, hair: '#8a4f34', skin: '#f6c8a0', grim: true, accent: '#c9d2e4', shoulderPads: true, plate: true, shield: true, hat: 'helm' }, weapon: { kind: 'sword', color: '#dfe9f4', glow: '#e0b050' }, moves: 'zhanshi' },
  spearman: { look: { ...soldier, robe: '#b0503f', hair: '#2f2a40', eyes: '#c2783a', style: 'twin', lashes: true }, weapon: { kind: 'spear', color: '#a8693a', glow: '#ff7a5a' }, moves: 'lancer' },
  bowman: { look: { ...soldier, robe: '#4f8f5a', hair: '#ecb84e', eyes: '#3f8f6a', freckles: true, quiver: true, hat: 'feather', accent: '#8a6a3a' }, weapon: { kind: 'bow', color: '#a8693a', glow: '#e0b050' }, moves: 'sheshou' },
  rider: {
    look: { ...soldier, skin: '#b57c54', hair: '#2a2230', eyes: '#e8b03a', robe: '#4a5a94', shoulderPads: true, plate: true, cape: true, style: 'tail', hat: 'helm' },
    weapon: { kind: 'spear', color: '#7a5a4a', glow: '#e0b050' },
    moves: 'lancer',
    horse: steed,
  },
  magician: {
    look: { ...soldier, robe: '#7a5ab0', trim: '#fff0fa', hair: '#e4e0ec', eyes: '#5a7ad8', style: 'short', beard: true, hem: -27, flare: 23, sleeve: 24, hat: 'wizard' },
    weapon: { kind: 'staff', color: '#9a6238', glow: '#c48aff' },
    moves: 'fashi',
  },
};
