import type { SkillRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { DataSkill } from '../../data/troops/skills';
import { model } from '../../framework/data';

/** The row of the level to take next: the skill's own until it is learned, none after the highest level. */
export function nextLevelOf(row: SkillRow, isLearned: boolean): SkillRow | undefined {
  if (!isLearned) return row;
  return row.Grades < row.MaxGrade && row.NextID ? GameDBCfg.Instance.getSkillCfg(row.NextID) : undefined;
}

/** The levels of other skills that are required first and not reached yet. */
export function missingFor({ PreID }: SkillRow): SkillRow[] {
  const missing = PreID.split('+')
    .map(Number)
    .filter((id) => id && !model(DataSkill).getIsLearnedSkill(id));
  return missing.flatMap((id) => GameDBCfg.Instance.getSkillCfg(id) ?? []);
}
