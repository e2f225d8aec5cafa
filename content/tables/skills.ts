import type { SkillEffectRow, SkillRow, StringRow, Table } from '../../src/data/rows';
import { basicShows, effectId, type SkillShow, skillEffects, skillShows } from '../art/effects/catalogue';
import { jobs } from '../art/human/people';
import { rows } from './rows';

/** Each tree from its root to its last skill: name, what it does, cool-down, rage. */
type Skill = [name: string, text: string, coolDown: number, rage?: number];

// biome-ignore format: one skill a line
const trees: Skill[][] = [
  [
    ['疾风斩', '向前挥出迅捷一击，造成{}%物理伤害。', 4], ['旋身剑舞', '旋转长剑，对周围敌人造成{}%物理伤害。', 8], ['破军连击', '连续出剑三次，共造成{}%物理伤害。', 7],
    ['铁壁', '举盾防守，受到的伤害降低{}‰。', 12], ['崩山击', '跃起重击地面，造成{}%范围伤害。', 9], ['地裂', '大地开裂，使敌人短暂眩晕并造成{}%伤害。', 12],
    ['烈焰突刺', '燃烧的剑尖贯穿敌阵，造成{}%伤害。', 6], ['战意高昂', '怒吼一声，攻击提升{}‰。', 15], ['坚甲', '被动：物理防御提升{}‰。', 0],
    ['雷霆落剑', '引雷入剑，造成{}%伤害。', 14, 300], ['震慑怒吼', '使敌人攻击降低{}‰。', 13], ['不屈', '被动：生命上限提升{}‰。', 0],
    ['天翼斩', '剑气化作双翼，造成{}%伤害。', 16, 400], ['火线冲锋', '冲入敌阵，沿途造成{}%伤害。', 11], ['王者之怒', '释放全部怒气，造成{}%毁灭伤害。', 25, 800],
  ],
  [
    ['连珠箭', '连射两箭，造成{}%物理伤害。', 4], ['鹰眼', '瞄准弱点，造成{}%物理伤害。', 7], ['穿云箭', '高高射出一箭，落下时造成{}%伤害。', 8],
    ['火羽箭', '燃烧的箭矢造成{}%伤害。', 6], ['寒霜箭', '冻住敌人的脚步，造成{}%伤害。', 9], ['毒雾', '毒雾弥漫，持续造成{}%伤害。', 12],
    ['贯心一击', '直取要害，造成{}%伤害。', 7], ['轻羽', '被动：闪避提升{}‰。', 0], ['捕兽夹', '困住一名敌人，造成{}%伤害。', 13],
    ['猎鹰突袭', '唤来猎鹰，造成{}%伤害。', 14, 300], ['箭雨', '箭如雨下，造成{}%范围伤害。', 12], ['疾行', '出手速度提升{}‰。', 15],
    ['雷鸣矢', '雷光缠绕的一箭，造成{}%伤害。', 16, 400], ['自然之息', '恢复相当于攻击{}%的生命。', 18], ['流星坠', '召来流星，造成{}%毁灭伤害。', 25, 800],
  ],
  [
    ['火线术', '射出一道火光，造成{}%魔法伤害。', 4], ['炎爆', '火球炸开，造成{}%魔法伤害。', 7], ['雷暴', '雷电从天而降，造成{}%魔法伤害。', 9],
    ['冰锥术', '冰锥刺穿敌人，造成{}%魔法伤害。', 6], ['治愈之光', '恢复相当于魔法攻击{}%的生命。', 12], ['天使祝福', '受到的伤害降低{}‰。', 16],
    ['陨石', '陨石砸落，造成{}%魔法伤害。', 8], ['冰封', '冻住敌人并造成{}%伤害。', 13], ['奥术护盾', '护盾吸收相当于魔法攻击{}%的伤害。', 15],
    ['焚书', '以禁书之火造成{}%伤害。', 14, 300], ['水晶共鸣', '被动：魔法攻击提升{}‰。', 0], ['秘法漩涡', '漩涡卷住敌人，造成{}%伤害。', 12],
    ['星辰回响', '星光环绕，造成{}%伤害。', 16, 400], ['疾风掌', '狂风推开敌人，造成{}%伤害。', 10], ['耀阳', '烈日降临，造成{}%毁灭伤害。', 25, 800],
  ],
];

const levels = 5;
/** A skill's id: job, two digits for its place in the tree, then 11 for the first level and on. */
const skillId = (job: number, position: number, level: number) => job * 10000 + position * 100 + 10 + level;

const blank: Omit<SkillRow, 'id' | 'Name' | 'Discription' | 'ICON' | 'Career'> = {
  Type: 1, Usege: '1', SkillMapPosition: 0, Grades: 1, MaxGrade: 1, NextID: 0, PreID: 0, NeedPlayerGrade: 1, CoolDown: 0,
  Cost: 0, AcceptObject: 1, ActionID: 'attack', Show: 0, StartID: 0, ProjectileID: 0, HitID: 0, WholeDelay: 0, Delay1: 0,
  Delay2: 0, Delay3: 0, OffsetX1: 0, OffsetY1: 0, OffsetX2: 0, OffsetY2: 0, CastPosition: 2, Distance: 100, HitType: 1,
  Pointing: 1, HitPoint: 1, HitCount: 1, InjureDelay: 700, InjureInterval: '0', NeedHitEffect: 1, InjureEffect: 0,
  CameraShake: 0, ShakeRange: 0, UnitShake: 0, TalkProbability: 0, Talkcontent: '',
};

const melee = 1;
const ranged = 2;
const beam = 3;

/** Who strikes by hand runs up to the enemy; all others shoot, or strike from where they stand. */
function shown(job: number, { start, flight, strike }: SkillShow) {
  const id = (effect?: SkillShow['start']) => (effect ? effectId(effect) : 0);
  const Type = flight === 'beam' ? beam : flight || job > 1 ? ranged : melee;
  return { Type, StartID: id(start), ProjectileID: id(flight), HitID: id(strike) };
}

function levelsOf(job: number, [name, text, coolDown, rage]: Skill, position: number): SkillRow[] {
  const passive = coolDown === 0;
  return Array.from({ length: levels }, (_, i) => ({
    ...blank,
    id: skillId(job, position, i + 1),
    Name: name,
    Discription: text.replace('{}', String(100 + position * 12 + i * 15)),
    ICON: position,
    Career: job,
    ...shown(job, skillShows[jobs[job - 1]][position - 1]),
    Usege: passive ? '3' : '1',
    SkillMapPosition: position,
    Grades: i + 1,
    MaxGrade: levels,
    NextID: i + 1 < levels ? skillId(job, position, i + 2) : 0,
    PreID: position > 3 && i === 0 ? skillId(job, position - 3, 1) : 0,
    NeedPlayerGrade: Math.max(1, (position - 1) * 3 + i * 5),
    CoolDown: coolDown,
    Cost: rage ? -rage : 0,
    ActionID: rage ? 'skill' : position % 2 ? 'attack' : 'attack2',
  }));
}

const basicAttacks: SkillRow[] = ['挥砍', '射击', '魔弹'].map((Name, i) => ({
  ...blank, id: (i + 1) * 10000, Name, Discription: '普通攻击。', ICON: 1, Career: i + 1,
  ...shown(i + 1, basicShows[jobs[i]]),
}));

export const skills: Table<SkillRow> = rows([
  ...basicAttacks,
  ...trees.flatMap((tree, i) => tree.flatMap((skill, at) => levelsOf(i + 1, skill, at + 1))),
]);

export const effects: Table<SkillEffectRow> = Object.fromEntries(
  skillEffects.map(({ id, path, atlas }) => [id, { Path: path, AtlasPath: atlas, Scale: 1 }]),
);

export const strings: Table<StringRow> = {
  ...Object.fromEntries(trees.map((tree, i) => [i + 1, { dataStr: tree.map((_, at) => skillId(i + 1, at + 1, 1)).join(',') }])),
  10: { dataStr: '敌方单体,敌方全体,我方单体,我方全体,自身' },
};
