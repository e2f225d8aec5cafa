import { FrameAnimation } from '../engine/animation';
import type { Node } from '../engine/node';

/** An effect that is on the stage only while it plays. Whatever creates one also has to destroy it. */
export class PassingEffect extends FrameAnimation {
  constructor(address: string, atlas?: string) {
    super();
    this.onComplete(() => this.end(), this);
    void this.load(address, atlas);
  }

  playIn(layer: Node, x: number, y: number) {
    this.position.set(x, y);
    layer.addChild(this);
    this.play('', 0);
  }

  private end() {
    this.stop();
    this.removeFromParent();
  }
}

export const levelUpEffect = () =>
  new PassingEffect('Anim/Texiao/shengjitexiao.ani', 'res/atlas/sprites/shengjitexiao.atlas');
