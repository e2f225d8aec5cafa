import type { SkillRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';

/** What the screens of a learned rune are opened with. */
export interface LearnedRune {
  fuwenSkillID: number;
  currentExP: number;
  maxExp: number;
}

/** A rune's levels have consecutive ids, but the next id may also belong to another rune. */
export function nextLevelOf(row: SkillRow): SkillRow | undefined {
  if (row.Grades >= row.MaxGrade) return undefined;
  const next = GameDBCfg.Instance.getSkillCfg(row.id + 1);
  return next?.ICON === row.ICON ? next : undefined;
}
