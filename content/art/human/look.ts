import type { Point } from '../draw';
import type { Ink } from '../ink';
import type { Skull } from './hats';
import type { Skeleton } from './skeleton';

export type HairStyle = 'knot' | 'tail' | 'short' | 'buns' | 'long' | 'twin' | 'bald' | 'skull';

/** What a person looks like. A new set of clothes is one more of these. */
export interface Look {
  skin: string;
  hair: string;
  eyes: string;
  style: HairStyle;
  /** Colours of the robe, its edges, the sash, the trousers and the boots. */
  robe: string;
  trim: string;
  accent: string;
  legs: string;
  boots: string;
  /** Height of the robe's hem from the hips, and its width. */
  hem: number;
  flare: number;
  sleeve: number;
  hat?: 'band' | 'crown' | 'helm' | 'wings' | 'horns' | 'feather' | 'wizard' | 'ribbon' | 'hood';
  /** A ring of light behind the head. */
  halo?: boolean;
  /** Plates of the accent's colour on chest and shins. */
  plate?: boolean;
  /** Carried on the left arm. */
  shield?: boolean;
  shoulderPads?: boolean;
  cape?: boolean;
  quiver?: boolean;
  beard?: boolean;
  /** Scowls whatever happens. */
  grim?: boolean;
  /** Over the left eye. */
  eyePatch?: boolean;
  lashes?: boolean;
  freckles?: boolean;
  /** Cut in one piece, without an opening and lapels. */
  plain?: boolean;
  /** What is printed or sewn on the robe. */
  print?(robe: Robe): string;
  /** Whatever else is worn, such as ears, a tail or a hat of its own. */
  adorn?(ink: Ink, skull: Skull, bones: Skeleton): void;
}

/** Places on the robe by angle (0 in front) and by height above the hips. */
export interface Robe {
  at(angle: number, height: number): Point;
  shows(angle: number): boolean;
  /** The visible half of the ring at a height. */
  arc(height: number): Point[];
}

export interface Weapon {
  kind: 'sword' | 'spear' | 'bow' | 'staff' | 'none';
  /** 1 without. */
  size?: number;
  color: string;
  glow: string;
  /** Of one that looks like no other: its blade and hilt, its staff's head, or what grows from its bow's wood. */
  forge?(ink: Ink, at: Place): void;
}

/** A place by its distance along the weapon and across it. */
export type Place = (along: number, across: number) => Point;

export const unarmed: Weapon = { kind: 'none', color: '#000000', glow: '#000000' };
