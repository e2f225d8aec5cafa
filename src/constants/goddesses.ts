/** The `type` of a request about the goddesses. The answer always contains all of them. */
export enum GoddessRequest {
  look = 1,
  /** Takes the number of flowers to use. */
  grow = 2,
  /** Takes the number of shards to use. */
  rise = 3,
  /** Takes the goddess's id, or 0 for none. */
  deploy = 4,
  wake = 5,
}

/** The `type` of a request about the goddesses' trials. */
export enum TrialRequest {
  look = 1,
  challenge = 2,
  sweep = 3,
}

export const mostGoddessStars = 41;
/** After so many stars they start again in the next colour. */
export const starsOfKind = 10;
export const starColors: Record<number, string> = {
  1: '#1bd103',
  2: '#05a1db',
  3: '#ae00ce',
  4: '#ffe933',
  5: '#de1616',
};
