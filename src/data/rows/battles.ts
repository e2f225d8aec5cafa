/** Fighters, their places and their skills. */
export interface BattleTables {
  battlePosJson: BattlePositionRow;
  skillJson: SkillRow;
  skillEffectJson: SkillEffectRow;
  buff: BuffRow;
  troopsJson: TroopsRow;
  troopsCharacterJson: TroopTraitRow;
  fuwenExp: RuneExpRow;
}

export interface BattlePositionRow {
  ID: number;
  DIR: number;
  /** From the stage's centre. */
  X: number;
  Y: number;
}

export interface SkillRow {
  id: number;
  Name: string;
  Discription: string;
  ICON: number;
  /** 1 melee, 2 ranged, 3 beam. */
  Type: number;
  Career: number;
  /** 2 and 3 are passive. */
  Usege: string;
  SkillMapPosition: number;
  Grades: number;
  MaxGrade: number;
  NextID: number;
  /** Joined by "+"; 0 for none. */
  PreID: string;
  NeedPlayerGrade: number;
  /** Seconds. */
  CoolDown: number;
  /** Below zero: the rage that it needs. */
  Cost: number;
  AcceptObject: number;
  ActionID: string;
  Show: number;
  StartID: number;
  ProjectileID: number;
  HitID: number;
  WholeDelay: number;
  Delay1: number;
  Delay2: number;
  Delay3: number;
  OffsetX1: number;
  OffsetY1: number;
  OffsetX2: number;
  OffsetY2: number;
  CastPosition: number;
  Distance: number;
  HitType: number;
  Pointing: number;
  HitPoint: number;
  HitCount: number;
  InjureDelay: number;
  InjureInterval: string;
  NeedHitEffect: number;
  InjureEffect: number;
  CameraShake: number;
  ShakeRange: number;
  UnitShake: number;
  TalkProbability: number;
  Talkcontent: string;
  /** The item that teaches it to a pet. */
  study?: number;
  /** Of a tamed monster's skill: the star with which it comes. */
  starLevel?: number;
}

export interface SkillEffectRow {
  Path: string;
  AtlasPath: string;
  Scale: number;
}

export interface BuffRow {
  Effect: number;
  /** 1 helps, 2 harms. */
  Type: number;
  ICON: string;
  Discription: string;
}

export interface TroopsRow {
  ID: number;
  name: string;
  openLevel: number;
  skillID: number;
  /** Attribute ids joined by ",". */
  arrayAttributeId: string;
}

export interface TroopTraitRow {
  Icon: string;
  lv: number;
  Name: string;
  describe: string;
}

export interface RuneExpRow {
  exp: number;
}
