import { lastLeftPlace } from '../../constants/battles';
import { DataBattle } from '../../data/battle';
import type { SkillRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import type { Point } from '../../engine/point';
import { model } from '../../framework/data';
import type { Entity } from '../../framework/entity';
import type { Msg } from '../../net/messages';
import { FightDataCom } from '../records';

export interface Aim {
  /** Where the effects go. */
  at: Point;
  /** Where the first target stands. */
  feet: Point;
}

/** The middle of each side, for skills that strike all who stand there. */
const leftSide = { x: 341, y: 397 };
const rightSide = { x: 795, y: 397 };
/** Places beyond the line-up that also belong to the left. */
const furtherLeftPlaces = [99, 200];

export function findAttakPos(step: Msg.AttackReturn, skill: SkillRow, fighters: ReadonlyMap<number, Entity>): Aim {
  const [first] = step.gongjiweizhi;
  const row = GameDBCfg.Instance.getBattlePosition(first, model(DataBattle).positionType);
  if (strikesSide(skill) || row.X === undefined || row.Y === undefined) {
    const side = middleOfSide(step.paposition, skill);
    return { at: side, feet: side };
  }
  const feet = { x: row.X, y: row.Y };
  const target = skill.HitPoint === 1 && fighters.get(first)?.getCom(FightDataCom);
  if (!target) return { at: feet, feet };
  return { at: { x: feet.x + (target.bindOffsetX ?? 0), y: feet.y - (target.bindOffsetY ?? 0) }, feet };
}

function strikesSide({ AcceptObject, HitType }: SkillRow) {
  return AcceptObject === 3 && HitType === 2;
}

function middleOfSide(attacker: number, { Pointing }: SkillRow) {
  const fromLeft = attacker <= lastLeftPlace || furtherLeftPlaces.includes(attacker);
  return (Pointing === 1) === fromLeft ? leftSide : rightSide;
}

/** A hit that takes more than this share of the target's full health knocks it back so many points. */
const knockbacks: [share: number, points: number][] = [
  [0.2, 40],
  [0.1, 30],
  [0.05, 20],
  [0.02, 10],
];

export function getHitDistance({ damage, maxhp }: Msg.AttackMemberInformation) {
  const share = damage / (maxhp || 0.000001);
  return knockbacks.find(([from]) => share > from)?.[1] ?? 0;
}
