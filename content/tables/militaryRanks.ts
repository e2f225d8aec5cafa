/** In their order; a newcomer has the first. */
export const militaryRanks = [
  ...['见习兵', '列兵', '下士', '中士', '上士', '少尉'],
  ...['中尉', '上尉', '少校', '中校', '上校', '将军'],
];

/** So many points lead to the next one. */
export const pointsForRank = (rank: number) => 60 + 40 * rank;
