/** Facts about the stage that nodes draw by; the stage sets them. */
export const display = {
  width: 1136,
  height: 640,
  /** Pixels a point. */
  resolution: 1,
};
