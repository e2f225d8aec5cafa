// biome-ignore-all format: one skill a line
import type { Deed, Gift } from './deeds';

/** Seconds to cool down; at rage above 0 the skill needs as much. */
export type HeroSkill = [name: string, text: string, coolDown: number, does: Deed | Gift, rage?: number];

/** Each job's tree from its root to its last skill. */
export const trees: HeroSkill[][] = [
  [
    ['疾风斩', '向前挥出迅捷一击，造成{harm}物理伤害。', 8, { on: 'enemy', harm: [150, 15] }],
    ['旋身剑舞', '冲入敌阵旋转长剑，对所有敌人造成{harm}物理伤害。', 14, { on: 'enemies', harm: [80, 8] }],
    ['破军连击', '连续出剑三次，共造成{harm}物理伤害。', 12, { on: 'enemy', harm: [180, 18], blows: 3 }],
    ['铁壁', '举盾防守，受到的伤害降低{amount}，持续3回合。', 24, { on: 'self', leaves: 'guarded', amount: [30, 4], turns: 3 }],
    ['崩山击', '跃起重击地面，对所有敌人造成{harm}物理伤害。', 16, { on: 'enemies', harm: [95, 10] }],
    ['地裂', '大地在敌人脚下裂开，造成{harm}物理伤害，并使其眩晕1回合。', 20, { on: 'enemy', harm: [120, 12], leaves: 'stunned', turns: 1 }],
    ['烈焰突刺', '燃烧的剑尖刺穿敌人，造成{harm}物理伤害，此后3回合每回合灼烧{amount}。', 14, { on: 'enemy', harm: [130, 13], leaves: 'burning', amount: [20, 3], turns: 3 }],
    ['战意高昂', '怒吼一声，攻击提升{amount}，持续3回合。', 28, { on: 'self', leaves: 'strong', amount: [25, 4], turns: 3 }],
    ['坚甲', '被动：防御提升{amount}。', 0, { gift: 'defence', amount: [10, 4] }],
    ['雷霆落剑', '引雷入剑，造成{harm}物理伤害。', 22, { on: 'enemy', harm: [240, 22] }, 300],
    ['震慑怒吼', '使所有敌人的攻击降低{amount}，持续3回合。', 24, { on: 'enemies', leaves: 'weak', amount: [25, 4], turns: 3 }],
    ['不屈', '被动：生命上限提升{amount}。', 0, { gift: 'health', amount: [8, 3] }],
    ['天翼斩', '剑气化作双翼，对所有敌人造成{harm}物理伤害。', 24, { on: 'enemies', harm: [140, 13] }, 400],
    ['火线冲锋', '一路冲杀，对所有敌人造成{harm}物理伤害，此后3回合每回合灼烧{amount}。', 20, { on: 'enemies', harm: [130, 13], leaves: 'burning', amount: [30, 4], turns: 3 }],
    ['王者之怒', '释放全部怒气，对所有敌人造成{harm}毁灭伤害。', 40, { on: 'enemies', harm: [250, 25] }, 800],
  ],
  [
    ['连珠箭', '连射两箭，共造成{harm}物理伤害。', 8, { on: 'enemy', harm: [150, 15], blows: 2 }],
    ['鹰眼', '瞄准弱点，造成{harm}物理伤害，必定暴击。', 14, { on: 'enemy', harm: [120, 12], always: 'critical' }],
    ['穿云箭', '箭矢直入云霄，落下时对所有敌人造成{harm}物理伤害。', 15, { on: 'enemies', harm: [80, 8] }],
    ['火羽箭', '燃烧的箭矢造成{harm}物理伤害，此后3回合每回合灼烧{amount}。', 14, { on: 'enemy', harm: [125, 13], leaves: 'burning', amount: [20, 3], turns: 3 }],
    ['寒霜箭', '造成{harm}物理伤害，并使敌人出手变慢{amount}，持续2回合。', 16, { on: 'enemy', harm: [130, 13], leaves: 'slow', amount: [30, 3], turns: 2 }],
    ['毒雾', '毒雾弥漫，所有敌人受到{harm}伤害，此后3回合每回合中毒{amount}。', 20, { on: 'enemies', harm: [40, 4], leaves: 'poisoned', amount: [22, 3], turns: 3 }],
    ['贯心一击', '直取要害，无视防御，造成{harm}物理伤害。', 16, { on: 'enemy', harm: [150, 15], always: 'piercing' }],
    ['捕兽夹', '夹住一名敌人，造成{harm}物理伤害，使其1回合无法行动。', 20, { on: 'enemy', harm: [110, 11], leaves: 'stunned', turns: 1 }],
    ['轻羽', '被动：攻击提升{amount}。', 0, { gift: 'attack', amount: [6, 2] }],
    ['猎鹰突袭', '唤来猎鹰，造成{harm}物理伤害。', 22, { on: 'enemy', harm: [240, 22] }, 300],
    ['箭雨', '箭如雨下，对所有敌人共造成{harm}物理伤害，使其攻击降低{amount}，持续2回合。', 20, { on: 'enemies', harm: [100, 10], blows: 3, leaves: 'weak', amount: [15, 2], turns: 2 }],
    ['疾行', '疾步绕到敌人侧翼，攻击提升{amount}，持续3回合。', 28, { on: 'self', leaves: 'strong', amount: [25, 4], turns: 3 }],
    ['雷鸣矢', '雷光缠绕的一箭，造成{harm}物理伤害，使敌人眩晕1回合。', 24, { on: 'enemy', harm: [300, 28], leaves: 'stunned', turns: 1 }, 400],
    ['自然之息', '全体同伴恢复相当于攻击{heal}的生命，受到的伤害降低{amount}，持续3回合。', 24, { on: 'friends', heal: [110, 13], leaves: 'guarded', amount: [16, 3], turns: 3 }],
    ['流星坠', '召来流星，对所有敌人造成{harm}毁灭伤害。', 40, { on: 'enemies', harm: [250, 25] }, 800],
  ],
  [
    ['火线术', '射出一道火光，造成{harm}魔法伤害。', 8, { on: 'enemy', harm: [150, 15] }],
    ['炎爆', '火球在敌阵中炸开，对所有敌人造成{harm}魔法伤害。', 14, { on: 'enemies', harm: [80, 8] }],
    ['雷暴', '雷电接连落下，分三次对所有敌人共造成{harm}魔法伤害。', 18, { on: 'enemies', harm: [92, 9], blows: 3 }],
    ['冰锥术', '冰锥刺穿敌人，造成{harm}魔法伤害，使其出手变慢{amount}，持续2回合。', 14, { on: 'enemy', harm: [135, 13], leaves: 'slow', amount: [25, 3], turns: 2 }],
    ['治愈之光', '使伤势最重的同伴恢复相当于魔法攻击{heal}的生命。', 20, { on: 'weakest friend', heal: [180, 20] }],
    ['天使祝福', '全体同伴受到的伤害降低{amount}，持续3回合。', 28, { on: 'friends', leaves: 'guarded', amount: [20, 3], turns: 3 }],
    ['陨石', '陨石砸落，造成{harm}魔法伤害。', 16, { on: 'enemy', harm: [185, 18] }],
    ['冰封', '冻住一名敌人，造成{harm}魔法伤害，使其1回合无法行动。', 20, { on: 'enemy', harm: [115, 11], leaves: 'stunned', turns: 1 }],
    ['奥术护盾', '护盾吸收相当于魔法攻击{amount}的伤害，持续3回合。', 24, { on: 'self', leaves: 'shielded', amount: [200, 25], turns: 3 }],
    ['焚书', '以禁书之火造成{harm}魔法伤害，此后3回合每回合灼烧{amount}。', 22, { on: 'enemy', harm: [230, 22], leaves: 'burning', amount: [30, 4], turns: 3 }, 300],
    ['水晶共鸣', '被动：魔法攻击提升{amount}。', 0, { gift: 'attack', amount: [8, 3] }],
    ['秘法漩涡', '漩涡卷住所有敌人，造成{harm}魔法伤害，使其攻击降低{amount}，持续2回合。', 20, { on: 'enemies', harm: [75, 8], leaves: 'weak', amount: [15, 2], turns: 2 }],
    ['星辰回响', '星光环绕，对所有敌人造成{harm}魔法伤害。', 24, { on: 'enemies', harm: [140, 13] }, 400],
    ['疾风掌', '狂风推开敌人，造成{harm}魔法伤害，使其出手变慢{amount}，持续2回合。', 16, { on: 'enemy', harm: [140, 14], leaves: 'slow', amount: [35, 3], turns: 2 }],
    ['耀阳', '烈日降临，对所有敌人造成{harm}毁灭伤害。', 40, { on: 'enemies', harm: [250, 25] }, 800],
  ],
];

/** What a hero does while the player chooses no skill. */
export const basicBlows: HeroSkill[] = ['挥砍', '射击', '魔弹'].map((name) =>
  [name, '普通攻击，造成{harm}伤害。', 0, { on: 'enemy', harm: [100, 0] }]);
