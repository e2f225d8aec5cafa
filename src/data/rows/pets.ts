/** Pets, companions, goddesses and mounts. */
export interface PetTables {
  petJson: PetRow;
  guaiguaiJson: CompanionRow;
  nvShenJson: GoddessRow;
  mountJson: MountRow;
}

export interface PetRow {
  Name: string;
  Quality: number;
  FeatureID: number;
  /** 1 fire, 2 water, 3 lightning, 4 wind, 5 dark, 6 light. */
  ResiAttackProperty: string;
  NeedGrade: number;
  /** Skill ids joined by ",": what it does by itself, and what it can learn. */
  FollowSkills: string;
  Skillstolearn: string;
}

export interface CompanionRow {
  ID: number;
  Name: string;
  Quality: number;
  FeatureID: number;
  /** 1: shown in the image book. */
  TuJian: number;
  scale: number;
  TouchRangeWidth: number;
  TouchRangeHeight: number;
  offsetX: number;
  offsetY: number;
  touxiangzhanshi: string;
  touxiangwupin: string;
  preViewSkillId: string;
}

export interface GoddessRow {
  id: number;
  /** Her title; the game shows it before her name. */
  type: string;
  name: string;
  head: string;
  body: string;
  /** The shard that wakes her. */
  piecesicon: number;
  actnum: number;
  skillicon: string;
  skill: string;
  maxvalue: string;
}

export interface MountRow {
  Name: string;
  Type: number;
  Lv: number;
  scale: number;
  offsetX: number;
  offsetY: number;
  Outscale: number;
  OutsetX: number;
  OutsetY: number;
}
