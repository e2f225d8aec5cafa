/** Facts about the stage that nodes draw by; the stage sets them. */
export const display = {
  width: 1136,
  height: 640,
  /** Pixels a point. */
  resolution: 1,
  /** Whoever draws at that resolution, to do it again when a phone is turned or a window grows. */
  painters: new Set<{ repaint(): void }>(),
};
