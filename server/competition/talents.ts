import type { Ranking } from '../../src/constants/competition';

/** Nobody of the town is good at everything: from 0 to 1, always the same for him and that ranking. */
export const talentOf = ({ oid }: { oid: string }, ranking: Ranking) => ((Number(oid) * 7 + ranking * 37) % 41) / 40;
