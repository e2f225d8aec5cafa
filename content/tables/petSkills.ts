// biome-ignore-all format: one skill a line
import type { CreatureSkill } from './creatureSkills';
import type { Gift } from './deeds';

/** Glyph, colour and ground of its picture. */
export type Look = readonly [glyph: string, color: string, ground: string];

/**
 * The number of a skill decides who has it. pets.ts cuts the sorted keys of each table into
 * threes, so kind 2 gets 810007 to 810009 and 820007 to 820009. Whole-number keys are listed in
 * rising order wherever they are written, so a number put in between would push the skills of
 * later kinds along by one. Keys of shapeSkills after the first 24, from 820101 on, go to every
 * pet. Amounts in a text are placeholders, but turns are written out: changing `turns: 2` means
 * changing 持续2回合 by hand as well.
 */
export interface PetSkill extends CreatureSkill {
  /**
   * Not optional, so a row without a picture does not compile, and a plain CreatureSkill cannot be
   * put in these tables. The three parts are all strings, which means that the compiler will not
   * notice two of them changing places: the glyph comes first, then the colour of the glyph, then
   * the ground behind it. For 810001 that is 'flame' in '#ff9a3c' on '#7a3a4a'. The rest of a row
   * is what any CreatureSkill has, so a PetSkill can be handed to code that knows nothing of
   * pictures.
   */
  look: Look;
}

/** What pets do beside their masters: three for each kind, the ordinary blow first. */
export const spiritSkills: Record<number, PetSkill> = {
  810001: { name: '狐火', text: '造成{harm}伤害。', does: { on: 'enemy', harm: [100, 10] }, shows: { flight: 'fireball', strike: 'burst' }, look: ['flame', '#ff9a3c', '#7a3a4a'] },
  810002: { name: '焰尾横扫', text: '对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [60, 6] }, shows: { strike: 'fireSlash' }, coolDown: 10, look: ['fox-tail', '#ffb05a', '#8a3a3a'] },
  810003: { name: '炽心', text: '使主人攻击提升{amount}，持续2回合。', does: { on: 'friends', leaves: 'strong', amount: [15, 2], turns: 2 }, shows: { strike: 'might' }, coolDown: 16, look: ['heart-shield', '#ff9a8a', '#8a3f4a'] },
  810004: { name: '霜牙', text: '造成{harm}伤害。', does: { on: 'enemy', harm: [100, 10] }, shows: { flight: 'iceShard', strike: 'ice' }, look: ['fangs', '#cfeaff', '#3a5a9a'] },
  810005: { name: '寒啸', text: '使所有敌人攻击降低{amount}，持续2回合。', does: { on: 'enemies', leaves: 'weak', amount: [15, 2], turns: 2 }, shows: { strike: 'ice' }, coolDown: 16, look: ['wolf-howl', '#d9f0ff', '#3a6a9a'] },
  810006: { name: '冰封之息', text: '造成{harm}伤害，使敌人眩晕1回合。', does: { on: 'enemy', harm: [80, 8], leaves: 'stunned', turns: 1 }, shows: { flight: 'iceShard', strike: 'ice' }, coolDown: 14, look: ['ice-bolt', '#8fe0ff', '#3a6a9a'] },
  810007: { name: '鹿角冲撞', text: '造成{harm}伤害。', does: { on: 'enemy', harm: [100, 10] }, shows: { flight: 'magicBolt', strike: 'hit' }, look: ['stag-head', '#ffe0a8', '#5a7a3a'] },
  810008: { name: '落叶旋舞', text: '对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [60, 6] }, shows: { strike: 'whirlwind' }, coolDown: 10, look: ['leaf-swirl', '#c4f07a', '#3a7a4a'] },
  810009: { name: '森之愈', text: '使伤势最重的同伴恢复相当于攻击{heal}的生命。', does: { on: 'weakest friend', heal: [100, 10] }, shows: { strike: 'heal' }, coolDown: 18, look: ['healing', '#b4f59a', '#3a7a5a'] },
  810010: { name: '啵唧弹', text: '吐出一颗水珠，造成{harm}伤害。', does: { on: 'enemy', harm: [100, 10] }, shows: { flight: 'iceShard', strike: 'hit' }, look: ['drop', '#a8ecff', '#3a7a9a'] },
  810011: { name: '水花四溅', text: '对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [55, 6] }, shows: { strike: 'ice' }, coolDown: 10, look: ['splash', '#c8f4ff', '#3a7a9a'] },
  810012: { name: '凉凉的拥抱', text: '使伤势最重的同伴恢复相当于攻击{heal}的生命。', does: { on: 'weakest friend', heal: [90, 9] }, shows: { strike: 'heal' }, coolDown: 16, look: ['heart-bottle', '#ffc4dc', '#3a7a9a'] },
  810013: { name: '蹬腿', text: '造成{harm}伤害。', does: { on: 'enemy', harm: [100, 10] }, shows: { flight: 'magicBolt', strike: 'hit' }, look: ['rabbit', '#fff2e0', '#5a8a5a'] },
  810014: { name: '铃兰风', text: '全体同伴出手加快{amount}，持续2回合。', does: { on: 'friends', leaves: 'swift', amount: [12, 2], turns: 2 }, shows: { strike: 'blessing' }, coolDown: 16, look: ['windy-stripes', '#dcffe4', '#4a8a6a'] },
  810015: { name: '小小旋风', text: '对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [55, 6] }, shows: { strike: 'whirlwind' }, coolDown: 10, look: ['tornado', '#d4fff0', '#3a7a6a'] },
  810016: { name: '静电啄', text: '造成{harm}伤害。', does: { on: 'enemy', harm: [100, 10] }, shows: { flight: 'magicBolt', strike: 'thunder' }, look: ['bird-twitter', '#fff08a', '#5a5a9a'] },
  810017: { name: '连锁闪电', text: '对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [62, 6] }, shows: { strike: 'thunder' }, coolDown: 10, look: ['chain-lightning', '#ffe86a', '#4a4a9a'] },
  810018: { name: '麻麻的羽毛', text: '造成{harm}伤害，使敌人出手变慢{amount}，持续2回合。', does: { on: 'enemy', harm: [90, 9], leaves: 'slow', amount: [25, 2], turns: 2 }, shows: { flight: 'magicBolt', strike: 'thunder' }, coolDown: 12, look: ['feather-wound', '#ffe9a0', '#5a5a9a'] },
  810019: { name: '墨爪', text: '造成{harm}伤害。', does: { on: 'enemy', harm: [100, 10] }, shows: { flight: 'magicBolt', strike: 'claws' }, look: ['moon-claws', '#d8c0ff', '#4a3a7a'] },
  810020: { name: '影袭', text: '从影子里钻出来，造成{harm}伤害，必定暴击。', does: { on: 'enemy', harm: [110, 11], always: 'critical' }, shows: { flight: 'magicBolt', strike: 'crossSlash' }, coolDown: 10, look: ['shadow-follower', '#c8a8ff', '#3a2f6a'] },
  810021: { name: '踩奶', text: '同伴攻击提升{amount}，持续2回合。', does: { on: 'friends', leaves: 'strong', amount: [18, 2], turns: 2 }, shows: { strike: 'might' }, coolDown: 16, look: ['paw', '#ffd0e4', '#5a4a7a'] },
  810022: { name: '晨曦吐息', text: '造成{harm}伤害。', does: { on: 'enemy', harm: [100, 10] }, shows: { flight: 'fireball', strike: 'magicBurst' }, look: ['dragon-breath', '#fff0a8', '#a8702a'] },
  810023: { name: '万丈光芒', text: '对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [66, 7] }, shows: { strike: 'starfall' }, coolDown: 10, look: ['sunbeams', '#ffe78a', '#a86a2a'] },
  810024: { name: '金鳞庇护', text: '全体同伴受到的伤害降低{amount}，持续2回合。', does: { on: 'friends', leaves: 'guarded', amount: [18, 2], turns: 2 }, shows: { strike: 'shield' }, coolDown: 16, look: ['surrounded-shield', '#fff2b8', '#a8702a'] },
};

/** What a hero does in a pet's shape, once the pet has learned it. */
export const shapeSkills: Record<number, PetSkill> = {
  820001: { name: '九尾连焰', text: '九道火焰接连而至，共造成{harm}伤害。', does: { on: 'enemy', harm: [220, 20], blows: 3 }, shows: { flight: 'fireball', strike: 'burst' }, coolDown: 5, look: ['fire-wave', '#ffb05a', '#8a3030'] },
  820002: { name: '燎原', text: '对所有敌人造成{harm}伤害，此后2回合每回合灼烧{amount}。', does: { on: 'enemies', harm: [110, 10], leaves: 'burning', amount: [20, 2], turns: 2 }, shows: { strike: 'burst' }, coolDown: 9, look: ['burning-forest', '#ff9a3c', '#7a3a30'] },
  820003: { name: '狐舞', text: '攻击提升{amount}，持续2回合。', does: { on: 'self', leaves: 'strong', amount: [35, 3], turns: 2 }, shows: { start: 'might' }, coolDown: 14, look: ['fire-tail', '#ffd08a', '#9a4a4a'] },
  820004: { name: '冰牙连噬', text: '接连撕咬，共造成{harm}伤害。', does: { on: 'enemy', harm: [220, 20], blows: 3 }, shows: { strike: 'ice' }, coolDown: 5, look: ['triple-claws', '#cfeaff', '#3a5a9a'] },
  820005: { name: '暴风雪', text: '对所有敌人造成{harm}伤害，使其出手变慢{amount}，持续2回合。', does: { on: 'enemies', harm: [100, 10], leaves: 'slow', amount: [25, 2], turns: 2 }, shows: { strike: 'ice' }, coolDown: 9, look: ['snowflake-2', '#e4f4ff', '#3a6a9a'] },
  820006: { name: '霜甲', text: '受到的伤害降低{amount}，持续2回合。', does: { on: 'self', leaves: 'guarded', amount: [35, 3], turns: 2 }, shows: { start: 'shield' }, coolDown: 14, look: ['ice-shield', '#b0ecff', '#4a5a9a'] },
  820007: { name: '万角奔腾', text: '对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [120, 12] }, shows: { strike: 'quake' }, coolDown: 7, look: ['deer', '#ffe0a8', '#5a7a3a'] },
  820008: { name: '荆棘缠绕', text: '造成{harm}伤害，使敌人1回合无法行动。', does: { on: 'enemy', harm: [150, 15], leaves: 'stunned', turns: 1 }, shows: { strike: 'poison' }, coolDown: 10, look: ['vine-flower', '#c4f07a', '#3a6a4a'] },
  820009: { name: '春回大地', text: '使全体同伴恢复相当于攻击{heal}的生命。', does: { on: 'friends', heal: [120, 12] }, shows: { strike: 'heal' }, coolDown: 14, look: ['tree-growth', '#d4f5a0', '#4a7a3a'] },
  820010: { name: '大水球', text: '一颗比自己还大的水球，造成{harm}伤害。', does: { on: 'enemy', harm: [200, 20] }, shows: { flight: 'iceShard', strike: 'ice' }, coolDown: 5, look: ['bubbles', '#b8f0ff', '#3a7a9a'] },
  820011: { name: '潮起', text: '对所有敌人造成{harm}伤害，使其攻击降低{amount}，持续2回合。', does: { on: 'enemies', harm: [95, 10], leaves: 'weak', amount: [18, 2], turns: 2 }, shows: { strike: 'ice' }, coolDown: 9, look: ['big-wave', '#a8e4ff', '#3a6a9a'] },
  820012: { name: '软绵绵', text: '护盾吸收相当于攻击{amount}的伤害，持续3回合。', does: { on: 'self', leaves: 'shielded', amount: [180, 20], turns: 3 }, shows: { start: 'shield' }, coolDown: 14, look: ['jelly', '#c8f4e8', '#3a7a8a'] },
  820013: { name: '流星飞踢', text: '从云上蹬下来，造成{harm}伤害，必定暴击。', does: { on: 'enemy', harm: [170, 17], always: 'critical' }, shows: { flight: 'magicBolt', strike: 'crossSlash' }, coolDown: 5, look: ['rabbit-head', '#fff4e4', '#4a8a6a'] },
  820014: { name: '岚之舞', text: '分三次对所有敌人共造成{harm}伤害。', does: { on: 'enemies', harm: [115, 11], blows: 3 }, shows: { strike: 'whirlwind' }, coolDown: 9, look: ['wind-hole', '#d8fff0', '#3a7a6a'] },
  820015: { name: '撒腿就跑', text: '出手加快{amount}，持续3回合。', does: { on: 'self', leaves: 'swift', amount: [35, 3], turns: 3 }, shows: { start: 'blessing' }, coolDown: 14, look: ['sprint', '#e8ffd8', '#4a8a5a'] },
  820016: { name: '万雷齐鸣', text: '雷声比闪电先到，造成{harm}伤害，使敌人眩晕1回合。', does: { on: 'enemy', harm: [180, 18], leaves: 'stunned', turns: 1 }, shows: { strike: 'thunder' }, coolDown: 8, look: ['thunderball', '#ffe86a', '#5a4a9a'] },
  820017: { name: '雷云俯冲', text: '对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [130, 13] }, shows: { strike: 'thunder' }, coolDown: 8, look: ['eagle-head', '#fff0a0', '#4a4a9a'] },
  820018: { name: '蓄电', text: '攻击提升{amount}，持续2回合。', does: { on: 'self', leaves: 'strong', amount: [38, 3], turns: 2 }, shows: { start: 'might' }, coolDown: 14, look: ['rolling-energy', '#fff29a', '#5a5a9a'] },
  820019: { name: '子夜猎杀', text: '无视防御，造成{harm}伤害。', does: { on: 'enemy', harm: [190, 19], always: 'piercing' }, shows: { strike: 'claws' }, coolDown: 5, look: ['night-vision', '#c8ff9a', '#3a2f6a'] },
  820020: { name: '吞月', text: '月光一暗，对所有敌人造成{harm}伤害，使其攻击降低{amount}，持续2回合。', does: { on: 'enemies', harm: [120, 12], leaves: 'weak', amount: [22, 2], turns: 2 }, shows: { strike: 'magicBurst' }, coolDown: 9, look: ['evil-moon', '#d8b8ff', '#3a2f6a'] },
  820021: { name: '九条命', text: '恢复相当于攻击{heal}的生命。', does: { on: 'self', heal: [200, 20] }, shows: { start: 'heal' }, coolDown: 14, look: ['cat', '#e8d8ff', '#5a4a8a'] },
  820022: { name: '破晓龙息', text: '造成{harm}伤害，此后2回合每回合灼烧{amount}。', does: { on: 'enemy', harm: [220, 22], leaves: 'burning', amount: [25, 3], turns: 2 }, shows: { flight: 'fireball', strike: 'burst' }, coolDown: 5, look: ['spiked-dragon-head', '#fff0a8', '#a8602a'] },
  820023: { name: '日出之翼', text: '张开双翼，对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [150, 15] }, shows: { strike: 'starfall' }, coolDown: 8, look: ['sunrise', '#ffe07a', '#a8502a'] },
  820024: { name: '圣鳞', text: '全体同伴受到的伤害降低{amount}，持续3回合。', does: { on: 'friends', leaves: 'guarded', amount: [25, 3], turns: 3 }, shows: { strike: 'shield' }, coolDown: 14, look: ['checked-shield', '#fff4c0', '#a8702a'] },
  820101: { name: '猛扑', text: '所有英灵都会的第一招，造成{harm}伤害。', does: { on: 'enemy', harm: [160, 16] }, shows: { strike: 'claws' }, coolDown: 4, look: ['claw-slashes', '#ffe0b8', '#8a5a3a'] },
  820102: { name: '震地', text: '用力一跺，对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [85, 9] }, shows: { strike: 'quake' }, coolDown: 7, look: ['ground-sprout', '#f0d8a8', '#7a5a3a'] },
  820103: { name: '舔舔伤口', text: '恢复相当于攻击{heal}的生命。', does: { on: 'self', heal: [130, 13] }, shows: { start: 'heal' }, coolDown: 12, look: ['healing-shield', '#b8f5a8', '#4a7a5a'] },
};

/**
 * Stands apart from PetSkill, as a trait has nothing to show in a fight and no turns to wait.
 * pets.ts adds all keys of petTraits to the end of Skillstolearn without cutting them by kind, so
 * a new row here is at once open to every pet. Kind 0 can thus learn 820001 to 820003, then 820101
 * to 820103, then 830001 to 830004. bookFor finds a trait in no kind's own three, gets -1 from the
 * search, and so answers with spiritBook itself, the same book as for the common skills.
 */
interface Trait {
  /**
   * Shown as it stands, with no placeholder in it. Nothing finds a trait by its name here; the key
   * of its row in petTraits is what pets.ts hands on.
   */
  name: string;
  /**
   * Says {amount} where the figure belongs, so that the figure is kept only in `does` and cannot
   * drift from the words. The name in the braces has to be that of the field: a trait has just
   * `amount`, while the skills above also use {harm} and {heal}. What is raised, such as 攻击 or 防御,
   * is plain text and has to be kept in step with `gift` by hand.
   */
  text: string;
  /**
   * One gift and its amount, with no target, turns or blows as the skills above have. The amount
   * is a pair like theirs, but the second number is 0 in all four traits, where each pair of a
   * skill has a second number above 0: [6, 0] here against [15, 2] for 810003. This Gift comes
   * from deeds.ts and has nothing to do with the Gift in quests.ts, which is a reward; mind which
   * of the two an import brings in.
   */
  does: Gift;
  /**
   * The same three strings in the same order as for a skill, so a trait can stand in one list with
   * the skills a pet learns and be drawn in the same way.
   */
  look: Look;
}

/** What a pet gives its master only by being there. */
export const petTraits: Record<number, Trait> = {
  830001: { name: '胆大包天', text: '有它在身边，主人攻击提升{amount}。', does: { gift: 'attack', amount: [6, 0] }, look: ['muscle-up', '#ffd0a0', '#9a5a4a'] },
  830002: { name: '皮糙肉厚', text: '有它在身边，主人防御提升{amount}。', does: { gift: 'defence', amount: [8, 0] }, look: ['armor-upgrade', '#d4e0f4', '#4a6a9a'] },
  830003: { name: '暖烘烘', text: '有它在身边，主人生命提升{amount}。', does: { gift: 'health', amount: [7, 0] }, look: ['heart-wings', '#ffb0b8', '#8a3f5a'] },
  830004: { name: '停不下来', text: '有它在身边，主人出手加快{amount}。', does: { gift: 'speed', amount: [5, 0] }, look: ['wingfoot', '#d8ffe0', '#3a7a6a'] },
};
