/**
 * Rank 3 gives the picture x3.
 */
export const badgeOf = (rank: number) => `ui://Qianrenzhidi/x${rank}`;
/**
 * Job 1 and sex 2 give ren_1_2.png.
 */
export const figureOf = (job: number, sex: number) => `actor/qianrendi/ren_${job}_${sex}.png`;
