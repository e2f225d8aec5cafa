// biome-ignore-all format: one skill a line
import type { SkillShow } from '../art/effects/catalogue';
import type { Deed } from './deeds';

/**
 * The common shape of what monsters, troops, runes and companions do in a fight; companion skills
 * add a star and a look to it. It is plain data: the text tells the player what the deed holds,
 * and the two are kept in step by hand.
 */
export interface CreatureSkill {
  /**
   * Only for showing. monsterMoves refers to skills by their keys, such as claw, and runes stand
   * under their ids, so a new name breaks none of these links.
   */
  name: string;
  /**
   * The words in braces are named after the fields of the deed: harm, heal and amount. A text
   * should use only those that its deed has; a stunning skill, for one, has no amount. Turns,
   * blows, targets and sure critical hits are written out in words instead. Whoever changes the
   * turns of howl from 3 must therefore change 持续3回合 as well, since nothing compares the two.
   */
  text: string;
  /**
   * Harm, heal and amount are pairs. The second number is 0 for all monsters and troops, and above
   * 0 for runes and companion skills, which are the ones listed by their first level. Where a deed
   * has several blows, the text gives the harm as their sum: boneDance deals its 130 over three
   * blows together, not 130 with each.
   */
  does: Deed;
  /**
   * Only the look, apart from what the deed does: the ice strike comes with slowness in moonfire,
   * but also in a companion's skill that slows nobody. Each skill here has a strike. A flight is
   * given just to some that aim at a single enemy, such as arrows and bolts, and a start to the
   * whirling ones that hit all enemies.
   */
  shows: SkillShow;
  /** Seconds; 0 for an ordinary blow. */
  coolDown?: number;
  /** What the attacker may say, joined by "+". */
  says?: string;
}

/**
 * Ordinary blows differ only in name, look and words; each deals harm 100 to one enemy. The
 * coolDown is left out rather than set to 0, so whoever reads it must take undefined for an
 * ordinary blow too. The words may also be missing, as they are for the blows of the troops. Two
 * sayings are joined into one text, as in claw, which can say 嗷呜！ or 看爪！.
 */
const blow = (name: string, shows: SkillShow, says?: string): CreatureSkill => ({
  name, text: '普通攻击，造成{harm}伤害。', does: { on: 'enemy', harm: [100, 0] }, shows, says,
});

/** The first twelve have the pictures of the monsters that follow a player, in the same order. */
export const monsterSkills = {
  claw: blow('利爪', { strike: 'claws' }, '嗷呜！+看爪！'),
  bite: blow('撕咬', { strike: 'hit' }, '咬你！+吼——'),
  howl: { name: '战嚎', text: '同伴攻击提升{amount}，持续3回合。', does: { on: 'friends', leaves: 'strong', amount: [25, 0], turns: 3 }, shows: { strike: 'might' }, coolDown: 14, says: '嗷呜——！' },
  venom: { name: '毒牙', text: '造成{harm}伤害，此后3回合每回合中毒{amount}。', does: { on: 'enemy', harm: [90, 0], leaves: 'poisoned', amount: [15, 0], turns: 3 }, shows: { strike: 'poison' }, coolDown: 10, says: '嘶嘶……' },
  web: { name: '蛛网', text: '造成{harm}伤害，使敌人出手变慢{amount}，持续2回合。', does: { on: 'enemy', harm: [90, 0], leaves: 'slow', amount: [25, 0], turns: 2 }, shows: { flight: 'poisonBolt', strike: 'poison' }, coolDown: 10, says: '别想跑！' },
  vine: { name: '藤鞭', text: '对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [90, 0] }, shows: { strike: 'quake' }, coolDown: 10, says: '森林……在愤怒……' },
  tusks: { name: '蛮牙冲撞', text: '造成{harm}伤害。', does: { on: 'enemy', harm: [150, 0] }, shows: { strike: 'hit' }, coolDown: 9, says: '哼哧！+闪开闪开！' },
  sting: { name: '蜂刺', text: '造成{harm}伤害，此后2回合每回合中毒{amount}。', does: { on: 'enemy', harm: [90, 0], leaves: 'poisoned', amount: [12, 0], turns: 2 }, shows: { flight: 'arrow', strike: 'hit' }, coolDown: 9, says: '嗡嗡嗡！' },
  sonic: { name: '尖啸', text: '使所有敌人攻击降低{amount}，持续2回合。', does: { on: 'enemies', leaves: 'weak', amount: [15, 0], turns: 2 }, shows: { strike: 'magicBurst' }, coolDown: 12, says: '吱——！' },
  wisp: { name: '鬼火', text: '造成{harm}伤害，此后2回合每回合灼烧{amount}。', does: { on: 'enemy', harm: [110, 0], leaves: 'burning', amount: [15, 0], turns: 2 }, shows: { flight: 'magicBolt', strike: 'magicBurst' }, coolDown: 9, says: '把灯……还给我……' },
  boulder: { name: '落石', text: '造成{harm}伤害，使敌人出手变慢{amount}，持续1回合。', does: { on: 'enemy', harm: [120, 0], leaves: 'slow', amount: [30, 0], turns: 1 }, shows: { strike: 'quake' }, coolDown: 12, says: '隆隆隆……' },
  spores: { name: '孢子', text: '所有敌人此后3回合每回合中毒{amount}。', does: { on: 'enemies', leaves: 'poisoned', amount: [14, 0], turns: 3 }, shows: { strike: 'poison' }, coolDown: 12, says: '阿——嚏！' },
  bounce: blow('弹跳', { strike: 'hit' }, '咕噜！+啵唧！'),
  cut: blow('劈砍', { strike: 'slash' }, '留下买路财！+看刀！'),
  whirl: { name: '旋风斩', text: '对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [80, 0] }, shows: { start: 'whirlwind', strike: 'slash' }, coolDown: 11, says: '都给我倒下！' },
  slam: { name: '王者重压', text: '跃起砸下，对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [120, 0] }, shows: { strike: 'quake' }, coolDown: 12, says: '在本王面前，跪下！' },
  foxfire: { name: '九尾狐火', text: '对所有敌人造成{harm}伤害，此后2回合每回合灼烧{amount}。', does: { on: 'enemies', harm: [90, 0], leaves: 'burning', amount: [15, 0], turns: 2 }, shows: { strike: 'burst' }, coolDown: 12, says: '小家伙，陪我玩玩。' },
  eruption: { name: '熔岩喷发', text: '对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [100, 0] }, shows: { strike: 'meteor' }, coolDown: 14, says: '化为……灰烬……' },
  boneDance: { name: '白骨剑舞', text: '分三次对所有敌人共造成{harm}伤害。', does: { on: 'enemies', harm: [130, 0], blows: 3 }, shows: { start: 'whirlwind', strike: 'crossSlash' }, coolDown: 12, says: '吾剑……渴血……' },
  moonfire: { name: '月影狐火', text: '对所有敌人造成{harm}伤害，使其出手变慢{amount}，持续2回合。', does: { on: 'enemies', harm: [90, 0], leaves: 'slow', amount: [20, 0], turns: 2 }, shows: { strike: 'ice' }, coolDown: 12, says: '月亮可不会放过你。' },
  starfall: { name: '云阙星落', text: '对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [105, 0] }, shows: { strike: 'starfall' }, coolDown: 13, says: '此门之后，非凡人之地。' },
  spark: { name: '火星四溅', text: '造成{harm}伤害，此后2回合每回合灼烧{amount}。', does: { on: 'enemy', harm: [100, 0], leaves: 'burning', amount: [12, 0], turns: 2 }, shows: { strike: 'burst' }, coolDown: 10, says: '噗——烫！+小火慢炖！' },
  splash: { name: '浪头', text: '造成{harm}伤害，使敌人出手变慢{amount}，持续1回合。', does: { on: 'enemy', harm: [115, 0], leaves: 'slow', amount: [15, 0], turns: 1 }, shows: { strike: 'ice' }, coolDown: 10, says: '哗啦！+涨潮咯！' },
} satisfies Record<string, CreatureSkill>;
/**
 * Exactly the keys written above, because satisfies checks the entries without widening them. Were
 * monsterSkills annotated as a Record with string keys instead, this would become string, and a
 * mistyped move in monsterMoves would compile. The monsters' own names there are plain strings and
 * get no such check. In each of those lists the order counts: boneGeneral has cut as its ordinary
 * blow, then boneDance and howl. A new skill belongs behind the first twelve, whose order is tied
 * to their pictures.
 */
export type MonsterSkill = keyof typeof monsterSkills;

/** How each monster fights: its ordinary blow, then what it does from time to time. */
export const monsterMoves: Record<string, MonsterSkill[]> = {
  slime: ['bounce'], greenSlime: ['bounce'], mushroom: ['bounce', 'spores'], bee: ['bite', 'sting'], fox: ['claw'], boar: ['bite', 'tusks'],
  snake: ['bite', 'venom'], wolf: ['claw', 'howl'], bat: ['bite', 'sonic'], spider: ['bite', 'web'], ghost: ['claw', 'wisp'],
  bandit: ['cut', 'whirl'], skeleton: ['cut', 'whirl'], treant: ['bounce', 'vine'], golem: ['bounce', 'boulder'],
  slimeKing: ['bounce', 'slam'], foxSpirit: ['claw', 'foxfire'], mistFox: ['claw', 'foxfire'], lavaGolem: ['bounce', 'eruption'], boneGeneral: ['cut', 'boneDance', 'howl'],
  sandKing: ['bounce', 'boulder', 'slam'], moonFox: ['claw', 'moonfire', 'howl'], fireBeast: ['bite', 'tusks', 'eruption'], skyStag: ['claw', 'starfall', 'howl'],
  fennec: ['claw'], sandSnake: ['bite', 'venom'], scorpion: ['claw', 'sting'], sandGolem: ['bounce', 'boulder'],
  seaSlime: ['bounce', 'splash'], crab: ['claw'], moonBat: ['bite', 'splash'], eel: ['bite', 'venom'],
  lavaSlime: ['bounce', 'spark'], cinderWolf: ['claw', 'spark'], ashBat: ['bite', 'spark'], obsidianGolem: ['bounce', 'boulder'],
};

/** Of the troops in their order, each behind the ordinary blow of its arm. */
export const troopSkills: [blow: CreatureSkill, skill: CreatureSkill][] = [
  [blow('挥击', { strike: 'slash' }), { name: '盾击', text: '造成{harm}伤害，使敌人眩晕1回合。', does: { on: 'enemy', harm: [90, 0], leaves: 'stunned', turns: 1 }, shows: { strike: 'hit' }, coolDown: 22 }],
  [blow('突刺', { strike: 'hit' }), { name: '破甲枪', text: '无视防御，造成{harm}伤害。', does: { on: 'enemy', harm: [130, 0], always: 'piercing' }, shows: { strike: 'crossSlash' }, coolDown: 10 }],
  [blow('射箭', { flight: 'arrow', strike: 'hit' }), { name: '齐射', text: '对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [75, 0] }, shows: { strike: 'arrowRain' }, coolDown: 11 }],
  [blow('马刀', { strike: 'slash' }), { name: '冲锋', text: '造成{harm}伤害。', does: { on: 'enemy', harm: [170, 0] }, shows: { strike: 'crossSlash' }, coolDown: 11 }],
  [blow('法球', { flight: 'magicBolt', strike: 'magicBurst' }), { name: '联合咏唱', text: '对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [85, 0] }, shows: { strike: 'thunder' }, coolDown: 12 }],
];

/** The first level of each rune by its id, with its place among them and the stone that teaches it. */
export const runes: Record<number, { at: number; stone: number; skill: CreatureSkill }> = {
  9101: { at: 7, stone: 6007, skill: { name: '影之符文', text: '暗影笼罩，使所有敌人的攻击降低{amount}，持续3回合。', does: { on: 'enemies', leaves: 'weak', amount: [15, 2], turns: 3 }, shows: { strike: 'magicBurst' }, coolDown: 20 } },
  9201: { at: 1, stone: 6001, skill: { name: '炎之符文', text: '烈焰席卷，对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [70, 8] }, shows: { strike: 'meteor' }, coolDown: 15 } },
  9301: { at: 4, stone: 6002, skill: { name: '霜之符文', text: '寒霜席卷，对所有敌人造成{harm}伤害，使其出手变慢{amount}，持续2回合。', does: { on: 'enemies', harm: [45, 6], leaves: 'slow', amount: [15, 2], turns: 2 }, shows: { strike: 'ice' }, coolDown: 15 } },
  9401: { at: 5, stone: 6005, skill: { name: '岩之符文', text: '山岩庇护，全体同伴受到的伤害降低{amount}，持续3回合。', does: { on: 'friends', leaves: 'guarded', amount: [15, 2], turns: 3 }, shows: { strike: 'shield' }, coolDown: 20 } },
  9501: { at: 6, stone: 6006, skill: { name: '泉之符文', text: '清泉涌出，使全体同伴恢复相当于攻击{heal}的生命。', does: { on: 'friends', heal: [60, 10] }, shows: { strike: 'heal' }, coolDown: 18 } },
  9601: { at: 8, stone: 6008, skill: { name: '毒之符文', text: '毒牙显现，对所有敌人造成{harm}伤害，此后3回合每回合毒伤{amount}。', does: { on: 'enemies', harm: [30, 4], leaves: 'poisoned', amount: [12, 2], turns: 3 }, shows: { strike: 'poison' }, coolDown: 16 } },
  9701: { at: 9, stone: 6009, skill: { name: '勇之符文', text: '狮吼振奋，全体同伴攻击提升{amount}，持续3回合。', does: { on: 'friends', leaves: 'strong', amount: [12, 2], turns: 3 }, shows: { strike: 'might' }, coolDown: 20 } },
  9801: { at: 2, stone: 6003, skill: { name: '雷之符文', text: '天雷贯顶，对一名敌人造成{harm}伤害，使其眩晕1回合。', does: { on: 'enemy', harm: [130, 14], leaves: 'stunned', turns: 1 }, shows: { strike: 'thunder' }, coolDown: 16 } },
  9901: { at: 3, stone: 6004, skill: { name: '岚之符文', text: '疾风相随，全体同伴出手加快{amount}，持续3回合。', does: { on: 'friends', leaves: 'swift', amount: [12, 2], turns: 3 }, shows: { strike: 'blessing' }, coolDown: 20 } },
  9911: { at: 10, stone: 6010, skill: { name: '曦之符文', text: '破晓之光洒落，对所有敌人造成{harm}伤害，必定暴击。', does: { on: 'enemies', harm: [60, 7], always: 'critical' }, shows: { strike: 'starfall' }, coolDown: 22 } },
};
