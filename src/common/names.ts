import { Sex } from '../constants/figures';
import { AttributeType, EquipPos } from '../constants/items';

/** Names and colours that the player reads, by the numbers of messages and tables. */
type Names = { readonly [value: number]: string | undefined };

/** Blanks make every name four characters wide. */
export const attributeNames: Names = {
  [AttributeType.power]: '力    量',
  [AttributeType.armor]: '护    甲',
  [AttributeType.intelligence]: '智    力',
  [AttributeType.constitution]: '体    质',
  [AttributeType.tongshuai]: '统    帅',
  [AttributeType.strength]: '强    度',
  [AttributeType.toughness]: '韧    性',
  [AttributeType.physicalAttack]: '物理攻击',
  [AttributeType.physicalDefense]: '物理防御',
  [AttributeType.magicAttack]: '魔法攻击',
  [AttributeType.magicDefense]: '魔法防御',
  [AttributeType.criticalStrike]: '暴    击',
  [AttributeType.pierceThrough]: '穿    透',
  [AttributeType.block]: '格    挡',
  [AttributeType.hp]: '生    命',
  [AttributeType.troopsNum]: '带 兵 数',
  [AttributeType.fixedForce]: '定    力',
};

/** Looked up by the kind of slot that an item fits, which is 6 for an amulet. */
export const equipPosNames: Names = {
  [EquipPos.weapon]: '武器',
  [EquipPos.helmet]: '头盔',
  [EquipPos.clothes]: '衣服',
  [EquipPos.necklace]: '项链',
  [EquipPos.leftRing]: '戒指',
  [EquipPos.rightRing]: '饰品',
  [EquipPos.leftamulet]: '饰品',
  [EquipPos.rightamulet]: '饰品',
  [EquipPos.petEarrings]: '耳环',
  [EquipPos.petBelt]: '腰带',
  [EquipPos.petHtamulet]: '饰品',
  [EquipPos.petGodArtifact]: '神器',
};

export const sexName = (sex: number) => (sex === Sex.Male ? '男' : '女');

export const jobNames = { 1: '剑士', 2: '射手', 3: '法师' };

export const qualityColors: Names = {
  1: '#ffffff',
  2: '#1bd103',
  3: '#05a1db',
  4: '#ae00ce',
  5: '#f49111',
  6: '#de1616',
};
