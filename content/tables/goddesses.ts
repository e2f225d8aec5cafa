// biome-ignore-all format: one thing of a goddess a line
import { attributeNames } from '../../src/common/names';
import { mostGoddessStars } from '../../src/constants/goddesses';
import { AttributeType as Has } from '../../src/constants/items';
import type { GoddessRow, Table } from '../../src/data/rows';
import { goddesses } from '../art/catalogue';
import type { CreatureSkill } from './creatureSkills';
import { textOf } from './deeds';
import { shardOfGoddess } from './goddessGoods';
import { rows } from './rows';

/**
 * Caps only the figures shown by bestOf here; giftsOf itself accepts any number of steps.
 */
export const highestLevelOfGoddess = 80;

/**
 * A goddess's place in the list is her kind, which also picks her picture's id and her shard, so a
 * new one belongs at the end of all three lists.
 */
interface GoddessKind {
  title: string;
  name: string;
  /** So many shards wake her. */
  shards: number;
  /**
   * Words in braces match fields of does, but turns are plain digits in the text: 持续3回合 must be
   * changed together with turns.
   */
  skill: CreatureSkill;
  /** Glyph, colour and ground of its picture. */
  look: [glyph: string, color: string, ground: string];
  /** What she gives to the hero who has woken her, for each level and each star. */
  gifts: [id: Has, num: number][];
}

/** In the order of their pictures. */
export const goddessKinds: GoddessKind[] = [
  {
    title: '「黎明守灯人」', name: '晓音', shards: 20, look: ['sunrise', '#ffe27a', '#c8783a'],
    skill: { name: '晨曦之泪', text: '使全体同伴恢复相当于攻击{heal}的生命。', does: { on: 'friends', heal: [90, 3] }, shows: { strike: 'heal' } },
    gifts: [[Has.hp, 12], [Has.magicDefense, 1.2], [Has.constitution, 0.6], [Has.toughness, 0.4]],
  },
  {
    title: '「月下拨弦客」', name: '素弦', shards: 30, look: ['moon', '#e4ecff', '#3a4a9a'],
    skill: { name: '月华倾落', text: '对所有敌人造成{harm}伤害。', does: { on: 'enemies', harm: [70, 2] }, shows: { strike: 'starfall' } },
    gifts: [[Has.magicAttack, 2], [Has.intelligence, 0.8], [Has.criticalStrike, 0.4], [Has.hp, 5]],
  },
  {
    title: '「万木的耳语」', name: '青萝', shards: 30, look: ['three-leaves', '#b4f08a', '#2f7a4a'],
    skill: { name: '林语之佑', text: '全体同伴受到的伤害降低{amount}，持续3回合。', does: { on: 'friends', leaves: 'guarded', amount: [16, 0.5], turns: 3 }, shows: { strike: 'blessing' } },
    gifts: [[Has.physicalDefense, 1.2], [Has.magicDefense, 1.2], [Has.block, 0.4], [Has.hp, 8]],
  },
  {
    title: '「不熄的公道」', name: '绯焱', shards: 40, look: ['flaming-trident', '#ffb45a', '#a8303a'],
    skill: { name: '绯焰裁决', text: '对所有敌人造成{harm}伤害，此后2回合每回合灼烧{amount}。', does: { on: 'enemies', harm: [55, 1.5], leaves: 'burning', amount: [10, 0.5], turns: 2 }, shows: { strike: 'meteor' } },
    gifts: [[Has.physicalAttack, 2], [Has.power, 0.8], [Has.pierceThrough, 0.4], [Has.hp, 5]],
  },
  {
    title: '「退潮后的歌」', name: '澜汐', shards: 40, look: ['big-wave', '#b4f4ff', '#2a6aa8'],
    skill: { name: '潮生护佑', text: '潮水环绕全体同伴，抵挡相当于攻击{amount}的伤害，持续3回合。', does: { on: 'friends', leaves: 'shielded', amount: [120, 4], turns: 3 }, shows: { strike: 'shield' } },
    gifts: [[Has.physicalAttack, 1], [Has.magicAttack, 1], [Has.physicalDefense, 0.8], [Has.hp, 8]],
  },
];

/**
 * Throws if the catalogue has no goddess at that place.
 */
export const goddessId = (kind: number) => goddesses[kind].id;
/**
 * Gives -1 for an unknown id, which must be checked before it is used as a kind, since goddessId
 * and giftsOf would throw on it.
 */
export const kindOfGoddess = (id: number) => goddesses.findIndex((goddess) => goddess.id === id);

/** What comes of so many levels, or stars. */
export const giftsOf = (kind: number, steps: number) =>
  goddessKinds[kind].gifts.map(([id, num]) => ({ id, n: Math.ceil(num * steps) }));

/** As she is before anybody has woken her: at her very best. */
function bestOf(kind: number) {
  // Levels and stars are added before rounding up. At 1.2 a step, one level and one star give 2.4,
  // so 3; rounded apart they would give 4.
  const gifts = giftsOf(kind, highestLevelOfGoddess + mostGoddessStars);
  // Every gift needs an entry in attributeNames, or this throws while the module loads.
  const lines = gifts.map(({ id, n }) => `${attributeNames[id]!.replaceAll(' ', '')} +${n}`);
  // Puts two gifts on the first line and the rest on the second. The double backslash leaves a
  // backslash and an n in the string, not a line break.
  return `${lines.slice(0, 2).join('　')}\\n${lines.slice(2).join('　')}`;
}

export const goddessRows: Table<GoddessRow> = rows(
  goddessKinds.map(({ title, name, shards, skill }, kind): GoddessRow => {
    const id = goddessId(kind);
    // The skill is described at the most stars and maxvalue at the highest level as well, so
    // neither shows what a newly woken goddess has.
    return {
      id, type: title, name, head: `head_${id}`, body: `body_${id}`, piecesicon: shardOfGoddess(kind), actnum: shards, skillicon: String(id),
      skill: `${skill.name}\\n${textOf(skill.text, skill.does, mostGoddessStars)}`, maxvalue: bestOf(kind),
    };
  }),
);
