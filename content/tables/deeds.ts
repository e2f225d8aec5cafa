import type { BuffRow, Table } from '../../src/data/rows';
import { effectId } from '../art/effects/catalogue';
import type { EffectName } from '../art/effects/effects';

/** A percentage at a skill's first level, and how much more with each further one. */
type Growing = [first: number, more: number];

/** What a skill does. Its text is made from the same numbers. */
export interface Deed {
  on: 'enemy' | 'enemies' | 'self' | 'weakest friend' | 'friends';
  /** Percent of the attacker's strength, over all its blows. */
  harm?: Growing;
  heal?: Growing;
  /** What stays on everyone it reaches. */
  leaves?: Mark;
  /** How much of it; some marks know only to be there. */
  amount?: Growing;
  /** Counted in the turns of the fighter who carries it. */
  turns?: number;
  blows?: number;
  always?: 'critical' | 'piercing';
}

/** Of a skill that is only learned: what it adds to, in percent. */
export interface Gift {
  gift: 'attack' | 'defence' | 'health' | 'speed';
  amount: Growing;
}

export const at = ([first, more]: Growing = [0, 0], level = 1) => first + more * (level - 1);

/** Fills "{harm}", "{heal}" and "{amount}" in. */
export function textOf(text: string, numbers: { harm?: Growing; heal?: Growing; amount?: Growing }, level: number) {
  return text.replace(/{(\w+)}/g, (_, name: keyof typeof numbers) => `${at(numbers[name], level)}%`);
}

/** What stays on a fighter, with its number. The panel of buffs shows the skill picture of that number. */
export const marks = {
  guarded: 2, // Takes less.
  strong: 3,
  swift: 4,
  shielded: 5, // Takes none until the shield breaks.
  stunned: 11,
  weak: 12,
  slow: 13,
  burning: 14,
  poisoned: 15,
} as const;
export type Mark = keyof typeof marks;

const helps = 1;
const harms = 2;

const rowsOf: Record<Mark, [kind: number, effect: EffectName, text: string]> = {
  guarded: [helps, 'guarding', '铁壁：受到的伤害降低'],
  strong: [helps, 'courage', '战意：攻击提升'],
  swift: [helps, 'haste', '疾行：出手更快'],
  shielded: [helps, 'ward', '护盾：吸收伤害'],
  stunned: [harms, 'dizzy', '眩晕：无法行动'],
  weak: [harms, 'weakness', '震慑：攻击降低'],
  slow: [harms, 'chill', '寒霜：出手变慢'],
  burning: [harms, 'flames', '灼烧：每回合受到伤害'],
  poisoned: [harms, 'venom', '中毒：每回合受到伤害'],
};

export const fightBuffs: Table<BuffRow> = Object.fromEntries(
  (Object.keys(marks) as Mark[]).map((mark) => {
    const [Type, effect, Discription] = rowsOf[mark];
    return [marks[mark], { Effect: effectId(effect), Type, ICON: String(marks[mark]), Discription }];
  }),
);
