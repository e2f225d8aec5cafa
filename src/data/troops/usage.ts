import type { SkillRow } from '../rows';

/** Files may write the column as a number or as a text. */
const usageOf = ({ Usege }: SkillRow) => Number(Usege);

export const isPassive = (row: SkillRow) => usageOf(row) === 2 || usageOf(row) === 3;

/** The second passive kind: it can't be put on a bar, and a companion doesn't list it. */
export const worksUnseen = (row: SkillRow) => usageOf(row) === 3;
