import type { SkillRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { DataSkill } from '../../data/troops/skills';
import { model } from '../../framework/data';

/** The level to take next: the skill itself until it is learned, nothing beyond the highest. */
export function nextLevelOf(row: SkillRow, isLearned: boolean): SkillRow | undefined {
  if (!isLearned) return row;
  return row.Grades < row.MaxGrade && row.NextID ? GameDBCfg.Instance.getSkillCfg(row.NextID) : undefined;
}

/** The levels of other skills that have to be reached first, and are not. */
export function missingFor({ PreID }: SkillRow): SkillRow[] {
  const missing = PreID.split('+')
    .map(Number)
    .filter((id) => id && !model(DataSkill).getIsLearnedSkill(id));
  return missing.flatMap((id) => GameDBCfg.Instance.getSkillCfg(id) ?? []);
}
