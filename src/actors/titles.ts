import { FrameAnimation } from '../engine/animation';

/** The only title that moves. All others are still pictures. */
export const movingTitle = 88001;

export function createMovingTitle(): FrameAnimation {
  const animation = new FrameAnimation();
  animation.interval = 150;
  void animation.load(`actor/chenghao/ch_${movingTitle}-0.atlas`);
  animation.play('', 0, true);
  return animation;
}
