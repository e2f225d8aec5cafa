import type { Ranking } from '../../src/constants/competition';

/** Makes townspeople better in some rankings than in others: from 0 to 1, and always the same. */
export const talentOf = ({ oid }: { oid: string }, ranking: Ranking) => ((Number(oid) * 7 + ranking * 37) % 41) / 40;
