import type { SkillRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';

/** What the screens of a learned rune are opened with. */
export interface LearnedRune {
  fuwenSkillID: number;
  currentExP: number;
  maxExp: number;
}

/** Levels follow each other by their ids, and so do some runes: the next row may be another one. */
export function nextLevelOf(row: SkillRow): SkillRow | undefined {
  if (row.Grades >= row.MaxGrade) return undefined;
  const next = GameDBCfg.Instance.getSkillCfg(row.id + 1);
  return next?.ICON === row.ICON ? next : undefined;
}
