import type { Dir } from '../constants/figures';
import { Com } from '../framework/entity';

/** What the battle knows about one fighter. The scene and the fighter's setup fill it in. */
export class FightDataCom extends Com {
  /** Its place in the line-up, by which its health bar and numbers find it. */
  posIndex?: number;
  /** Where it stands on the field, and returns to after each blow. */
  posX?: number;
  posY?: number;
  dir?: Dir;
  name?: string;
  level?: number;
  hp?: number;
  maxHp?: number;
  isDead?: boolean;
  /** Where blows land: x counts from its place, y upwards. */
  bindOffsetX?: number;
  bindOffsetY?: number;
  bubbleOffsetX?: number;
  bubbleOffsetY?: number;
  actorID?: number;
  isBoss = 0;
  /** Pieces of a boss's health bar. */
  HpNumberOfPieces?: number;
  /** Among players: the player's own hero. Among others: any that fights on the hero's side. */
  isSelf?: boolean;
  isSecondRole?: number;
  /** The place of the companion spirit that the player has brought. */
  ylPosition?: number;
  nvShenID?: number;
}

/** The colour of a troop's rank. */
export class SpriteColorCom extends Com {
  colorStr = '';
}

/** A number that rises from a fighter. */
export interface DamageData {
  pos: number;
  x: number;
  y: number;
  type: DamageType;
  crit: boolean;
  num: number;
  nowHP: number;
  maxHP: number;
}

export enum DamageType {
  damage = 1,
  heal = 2,
}
