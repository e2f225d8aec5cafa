/** Size and resolution of the stage, which sets them. */
export const display = {
  width: 1136,
  height: 640,
  /** Pixels per point. */
  resolution: 1,
  /** Everything that must be drawn again when the resolution changes, such as texts. */
  painters: new Set<{ repaint(): void }>(),
};
