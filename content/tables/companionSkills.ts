// biome-ignore-all format: one skill a line
import type { CreatureSkill } from './creatureSkills';

/** A tamed monster learns one with each of its stars. */
export interface CompanionSkill extends CreatureSkill {
  /**
   * Written only when the three lists are joined: 1 for characters, 2 for manners, 3 for wonders.
   * The lists themselves are typed without it, so an entry can't claim a star that differs from
   * its list. It takes no part in the numbering, since ids and pictures follow from the place in
   * the joined array. A companion has one skill of each star, and skillsOfCompanion gives them in
   * that order.
   */
  star: 1 | 2 | 3;
  /** Glyph, colour and ground of its picture. */
  look: [glyph: string, color: string, ground: string];
}

/** With its first star each shows what only it can do, in the order of the image book. */
const characters: Omit<CompanionSkill, 'star'>[] = [
  { name: '果冻炮弹', look: ['slime', '#a4e8ff', '#3a6a9a'], text: '把自己弹出去，落地前会喊一声“让一让”。造成{harm}伤害。', does: { on: 'enemy', harm: [130, 12] }, shows: { strike: 'hit' }, coolDown: 9, says: '让一让——！+咕噜噜！' },
  { name: '黏黏抱抱', look: ['jelly', '#c4f07a', '#3a7a4a'], text: '抱住就不撒手。造成{harm}伤害，使敌人出手变慢{amount}，持续2回合。', does: { on: 'enemy', harm: [90, 9], leaves: 'slow', amount: [18, 1], turns: 2 }, shows: { strike: 'poison' }, coolDown: 9, says: '抱一下嘛！' },
  { name: '花粉过敏', look: ['spotted-mushroom', '#ffa08a', '#7a3a3a'], text: '蘑菇也会过敏。所有敌人此后3回合每回合中毒{amount}。', does: { on: 'enemies', leaves: 'poisoned', amount: [9, 1], turns: 3 }, shows: { strike: 'poison' }, coolDown: 12, says: '阿——嚏！' },
  { name: '蜂蜜快递', look: ['honeycomb', '#ffd04a', '#9a6a2a'], text: '趁热送到，使伤势最重的同伴恢复相当于攻击{heal}的生命。', does: { on: 'weakest friend', heal: [90, 10] }, shows: { strike: 'heal' }, coolDown: 11, says: '您的蜂蜜到了！' },
  { name: '路过的尾巴', look: ['fox-tail', '#ffb05a', '#8a3a3a'], text: '它真的只是路过，尾巴不是。造成{harm}伤害。', does: { on: 'enemy', harm: [145, 13] }, shows: { strike: 'claws' }, coolDown: 9, says: '不是我，是尾巴。' },
  { name: '刹不住车', look: ['boar-tusks', '#fff0d0', '#7a5a3a'], text: '跑起来就停不下来，对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [72, 7] }, shows: { strike: 'quake' }, coolDown: 11, says: '哼哧！停不下来啦！' },
  { name: '小口尝尝', look: ['snake-bite', '#c4f07a', '#3f6a3a'], text: '对什么都好奇。造成{harm}伤害，此后3回合每回合中毒{amount}。', does: { on: 'enemy', harm: [90, 9], leaves: 'poisoned', amount: [13, 1], turns: 3 }, shows: { strike: 'poison' }, coolDown: 10, says: '嘶……有点咸。' },
  { name: '走调的歌', look: ['wolf-howl', '#cfdcf4', '#4a5a8a'], text: '虽然走调，但很有气势。同伴攻击提升{amount}，持续3回合。', does: { on: 'friends', leaves: 'strong', amount: [10, 1], turns: 3 }, shows: { strike: 'might' }, coolDown: 14, says: '嗷呜～呜～嗷？' },
  { name: '起床气', look: ['bat', '#d0a4ff', '#4a3a7a'], text: '白天被吵醒的蝙蝠最可怕。使所有敌人攻击降低{amount}，持续2回合。', does: { on: 'enemies', leaves: 'weak', amount: [10, 1], turns: 2 }, shows: { strike: 'magicBurst' }, coolDown: 13, says: '几点了？！' },
  { name: '手织围巾', look: ['spider-web', '#f0f0ff', '#5a4a6a'], text: '送一条解不开的围巾。造成{harm}伤害，使敌人出手变慢{amount}，持续2回合。', does: { on: 'enemy', harm: [95, 9], leaves: 'slow', amount: [20, 1], turns: 2 }, shows: { flight: 'poisonBolt', strike: 'poison' }, coolDown: 10, says: '别动，量一下尺寸。' },
  { name: '只是问路', look: ['lantern-flame', '#ffe6a0', '#4a5a8a'], text: '它提灯走近，想问个路。造成{harm}伤害，此后2回合每回合灼烧{amount}。', does: { on: 'enemy', harm: [105, 10], leaves: 'burning', amount: [13, 1], turns: 2 }, shows: { flight: 'magicBolt', strike: 'magicBurst' }, coolDown: 9, says: '请问……回家怎么走？' },
  { name: '只劫点心', look: ['cookie', '#ffc48a', '#7a4a3a'], text: '改行以后只对点心下手。造成{harm}伤害。', does: { on: 'enemy', harm: [140, 13] }, shows: { strike: 'slash' }, coolDown: 9, says: '点心留下，人可以走！' },
  { name: '不小心散架', look: ['crossed-bones', '#fff6e0', '#5a4a6a'], text: '骨头飞得到处都是，对所有敌人造成{harm}伤害。回头还要自己捡。', does: { on: 'enemies', harm: [74, 7] }, shows: { start: 'whirlwind', strike: 'slash' }, coolDown: 11, says: '谁看见我的左手了？' },
  { name: '树荫', look: ['oak', '#b4e87a', '#3a6a4a'], text: '都到树荫下来。同伴受到的伤害降低{amount}，持续3回合。', does: { on: 'friends', leaves: 'guarded', amount: [10, 1], turns: 3 }, shows: { strike: 'blessing' }, coolDown: 14, says: '慢慢来……不急……' },
  { name: '坐下歇歇', look: ['rock-golem', '#e0d0c0', '#6a5a5a'], text: '坐之前从不往后看。造成{harm}伤害，使敌人眩晕1回合。', does: { on: 'enemy', harm: [85, 8], leaves: 'stunned', turns: 1 }, shows: { strike: 'quake' }, coolDown: 14, says: '咦，谁在下面？' },
  { name: '王冠掉了', look: ['queen-crown', '#ffd87a', '#8a3f6a'], text: '弯腰去捡，顺便压扁所有敌人，造成{harm}伤害。', does: { on: 'enemies', harm: [84, 8] }, shows: { strike: 'quake' }, coolDown: 11, says: '谁也不许笑！' },
  { name: '九尾棉被', look: ['fluffy-cloud', '#fff0e8', '#8a5a8a'], text: '九条尾巴，人人有份。使全体同伴恢复相当于攻击{heal}的生命。', does: { on: 'friends', heal: [48, 5] }, shows: { strike: 'heal' }, coolDown: 14, says: '盖好，别着凉。' },
  { name: '移动暖炉', look: ['volcano', '#ff9a4a', '#7a3a30'], text: '冬天人人爱它，除了敌人：此后3回合每回合灼烧{amount}。', does: { on: 'enemies', leaves: 'burning', amount: [11, 1], turns: 3 }, shows: { strike: 'meteor' }, coolDown: 13, says: '冷吗？我靠近一点。' },
  { name: '想当年', look: ['sword-clash', '#ffe08a', '#5a4a6a'], text: '故事很长，但听得人热血沸腾。同伴攻击提升{amount}，持续3回合。', does: { on: 'friends', leaves: 'strong', amount: [13, 1], turns: 3 }, shows: { strike: 'might' }, coolDown: 14, says: '想当年，老夫……' },
  { name: '沙堡', look: ['sand-castle', '#ffe0a0', '#9a6a3a'], text: '堆得又快又结实。同伴受到的伤害降低{amount}，持续3回合。', does: { on: 'friends', leaves: 'guarded', amount: [13, 1], turns: 3 }, shows: { strike: 'shield' }, coolDown: 14, says: '别踩！还没干！' },
  { name: '月光催眠', look: ['moon', '#dfe8ff', '#4a4a8a'], text: '月亮出来就该睡了。对所有敌人造成{harm}伤害，使其出手变慢{amount}，持续2回合。', does: { on: 'enemies', harm: [60, 6], leaves: 'slow', amount: [14, 1], turns: 2 }, shows: { strike: 'ice' }, coolDown: 12, says: '晚安。' },
  { name: '一个火嗝', look: ['fire-breath', '#ffa05a', '#8a3030'], text: '吃太饱了。对所有敌人造成{harm}伤害，此后2回合每回合灼烧{amount}。', does: { on: 'enemies', harm: [66, 6], leaves: 'burning', amount: [9, 1], turns: 2 }, shows: { strike: 'burst' }, coolDown: 12, says: '嗝——！失礼了。' },
  { name: '踏云而来', look: ['stag-head', '#fff0c0', '#6a5aaa'], text: '脚步很轻，落下来的星星不轻。对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [96, 9] }, shows: { strike: 'starfall' }, coolDown: 12, says: '抬头。' },
];

/** With the second star they learn to care for others, or to play tricks. */
const manners: Omit<CompanionSkill, 'star'>[] = [
  { name: '分享点心', look: ['sandwich', '#ffe0a0', '#7a5a3a'], text: '掰一半给伤势最重的同伴，恢复相当于攻击{heal}的生命。', does: { on: 'weakest friend', heal: [80, 8] }, shows: { strike: 'heal' }, coolDown: 13 },
  { name: '加油打气', look: ['high-five', '#ffc48a', '#8a4a3a'], text: '跳着喊着，同伴攻击提升{amount}，持续2回合。', does: { on: 'friends', leaves: 'strong', amount: [10, 1], turns: 2 }, shows: { strike: 'might' }, coolDown: 13 },
  { name: '香蕉皮', look: ['banana-peel', '#ffe86a', '#6a6a3a'], text: '谁会在这儿放香蕉皮呢？造成{harm}伤害，使敌人眩晕1回合。', does: { on: 'enemy', harm: [60, 6], leaves: 'stunned', turns: 1 }, shows: { strike: 'hit' }, coolDown: 15 },
  { name: '小短腿疾跑', look: ['running-shoe', '#c4f0ff', '#3a6a8a'], text: '带着大家一起跑，同伴出手加快{amount}，持续2回合。', does: { on: 'friends', leaves: 'swift', amount: [10, 1], turns: 2 }, shows: { strike: 'blessing' }, coolDown: 13 },
  { name: '鬼脸', look: ['tongue', '#ff9ab4', '#6a3a5a'], text: '吐出舌头，使所有敌人攻击降低{amount}，持续2回合。', does: { on: 'enemies', leaves: 'weak', amount: [9, 1], turns: 2 }, shows: { strike: 'magicBurst' }, coolDown: 13 },
  { name: '挤成一团', look: ['dog-house', '#ffd8b0', '#6a4a3a'], text: '挤一挤更安全，同伴受到的伤害降低{amount}，持续2回合。', does: { on: 'friends', leaves: 'guarded', amount: [11, 1], turns: 2 }, shows: { strike: 'shield' }, coolDown: 13 },
];

/** With the third they are heroes themselves. */
const wonders: Omit<CompanionSkill, 'star'>[] = [
  { name: '森林大合唱', look: ['double-quaver', '#e4ffb0', '#3a7a4a'], text: '整座森林都在唱。使全体同伴恢复相当于攻击{heal}的生命。', does: { on: 'friends', heal: [70, 8] }, shows: { strike: 'heal' }, coolDown: 18 },
  { name: '满月狂欢', look: ['moon-claws', '#fff0b0', '#4a3a7a'], text: '跟着月亮一起闹，对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [115, 11] }, shows: { strike: 'starfall' }, coolDown: 15 },
  { name: '地动山摇', look: ['earth-crack', '#ffd0a0', '#6a4a3a'], text: '一起跳，一起落地，对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [112, 11] }, shows: { strike: 'quake' }, coolDown: 15 },
  { name: '篝火晚会', look: ['campfire', '#ffb05a', '#7a3a2a'], text: '火烧得有点旺。对所有敌人造成{harm}伤害，此后2回合每回合灼烧{amount}。', does: { on: 'enemies', harm: [85, 8], leaves: 'burning', amount: [12, 1], turns: 2 }, shows: { strike: 'burst' }, coolDown: 16 },
  { name: '全力一扑', look: ['paw-print', '#ffc0a0', '#8a3f4a'], text: '闭上眼睛扑过去，造成{harm}伤害，必定暴击。', does: { on: 'enemy', harm: [170, 16], always: 'critical' }, shows: { strike: 'crossSlash' }, coolDown: 13 },
  { name: '暴风打滚', look: ['whirlwind', '#d0f0ff', '#3a5a8a'], text: '滚成一阵风，分三次对所有敌人共造成{harm}伤害。', does: { on: 'enemies', harm: [118, 11], blows: 3 }, shows: { start: 'whirlwind', strike: 'ice' }, coolDown: 15 },
];

/**
 * The order is part of the numbering. The 23 characters take places 0 to 22, the manners 23 to 28
 * and the wonders 29 to 34, and skillsOfCompanion counts on this same sequence. A character put in
 * anywhere moves all that follows by one place, so their ids grow by 100 and their pictures by 1.
 * The characters must also stand in the same order as the friends in companions.ts, whose index
 * picks the character: a friend added without a character of its own would get the first manner in
 * its place.
 */
export const companionSkills: CompanionSkill[] = [
  ...characters.map((skill) => ({ ...skill, star: 1 as const })),
  ...manners.map((skill) => ({ ...skill, star: 2 as const })),
  ...wonders.map((skill) => ({ ...skill, star: 3 as const })),
];

/**
 * Each skill has a block of 100 ids, so this can't grow beyond 100 without running into the next
 * skill. With 10 levels the first skill takes 660001 to 660010 and the second begins at 660101.
 * The last skill, at place 34, ends with 663410.
 */
export const companionSkillLevels = 10;
/** The pictures of wild monsters' skills have the numbers before. */
export const companionSkillPicture = (at: number) => 101 + at;
/**
 * Takes the place in companionSkills, counted from 0: place 0 gives 660001, place 23, the first
 * manner, gives 662301. The slime, with manner 3 and wonder 5, has places 0, 26 and 34, and so
 * 660001, 662601 and 663401. It is handed straight to map, which also passes an index, so a second
 * parameter here would silently receive that index. The companions are numbered from 660001 too,
 * for their own rows, features and actors, so a number alone doesn't tell whether a skill or a
 * companion is meant.
 */
const firstLevel = (at: number) => 660_001 + at * 100;
/**
 * Levels count from 1, hence the step back: level 1 is the first id of the block itself, and place
 * 23 at level 10 gives 662301 + 10 - 1 = 662310. Nothing checks the range. Level 0 of place 1
 * would give 660100, which lies in the block of place 0, and level 101 of a skill is the first
 * level of the next one. To get back from an id, subtract 660001: the whole hundreds are the
 * place, and the rest plus 1 is the level.
 */
export const companionSkillId = (at: number, level: number) => firstLevel(at) + level - 1;

/** The first levels of what a kind learns with its three stars. */
export const skillsOfCompanion = (kind: number, manner: number, wonder: number) =>
  [kind, characters.length + manner, characters.length + manners.length + wonder].map(firstLevel);
