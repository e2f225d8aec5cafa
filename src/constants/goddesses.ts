/** The `type` of a request about the goddesses. Each is answered with all of them. */
export enum GoddessRequest {
  look = 1,
  /** With so many flowers. */
  grow = 2,
  /** With so many shards. */
  rise = 3,
  /** 0 for none of them. */
  deploy = 4,
  wake = 5,
}

/** The `type` of a request about their trials. */
export enum TrialRequest {
  look = 1,
  challenge = 2,
  sweep = 3,
}

export const mostGoddessStars = 41;
/** They shine in one colour, then anew in the next. */
export const starsOfKind = 10;
export const starColors: Record<number, string> = {
  1: '#1bd103',
  2: '#05a1db',
  3: '#ae00ce',
  4: '#ffe933',
  5: '#de1616',
};
