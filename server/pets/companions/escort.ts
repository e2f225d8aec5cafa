import { monsterMoves } from '../../../content/tables/creatureSkills';
import { monsterSkillId } from '../../../content/tables/skills';
import { BattleSlot } from '../../../src/constants/companions';
import { AttributeType } from '../../../src/constants/items';
import { escortBy } from '../../battle/company';
import type { Recruit } from '../../data/fighter';
import { attributesOf, type Companion, companionIn, kindOf, skillIdsOf } from './kept';

/** They stand behind everybody else. The assistant is weaker. */
const places = [
  { slot: BattleSlot.main, place: 5, share: 1 },
  { slot: BattleSlot.assistant, place: 6, share: 0.6 },
];
const speed = 70;

escortBy((player, hero) => ({
  hero,
  followers: places.flatMap(({ slot, place, share }) => {
    const companion = companionIn(player, slot);
    return companion ? [[place, recruitOf(companion, share)] as const] : [];
  }),
}));

function recruitOf(companion: Companion, share: number): Recruit {
  const own = new Map(attributesOf(companion).map(({ id, n }) => [id, n * share]));
  const [blow] = monsterMoves[kindOf(companion).art];
  const skills = [monsterSkillId(blow), ...skillIdsOf(companion)];
  return {
    looks: { id: companion.id, lv: companion.lv, jineng: skills },
    strength: {
      attack: own.get(AttributeType.physicalAttack)!,
      defence: own.get(AttributeType.physicalDefense)!,
      health: Math.round(own.get(AttributeType.hp)!),
      speed,
      luck: 0.05 + own.get(AttributeType.criticalStrike)! / 2000,
    },
    skills,
    isBehind: true,
  };
}
