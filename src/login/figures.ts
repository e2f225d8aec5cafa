import { GameAnimation } from '../actors/animation';
import type { Job, Sex } from '../constants/enums';
import { tween } from '../engine/tween';
import type { Component } from '../ui/component';

/** The hero to be, standing where the holder ends: he shows what he can when he is called, then rests. */
export class FigureStage {
  private readonly figure = new GameAnimation();

  constructor(holder: Component) {
    this.figure.position.set(holder.width / 2, holder.height);
    holder.addChild(this.figure);
    this.figure.events.addListener(GameAnimation.complete, this.rest, this);
  }

  async show(job: Job, sex: Sex) {
    await this.figure.loadAnimAsync(`res/login/hero_${job}_${sex}.json`);
    this.figure.playAnimation('show');
    this.figure.alpha = 0;
    tween(this.figure, { alpha: 1 }, 250, { replace: true });
  }

  private rest() {
    if (this.figure.nowClip === 'show') this.figure.playAnimation('stand', 0, true);
  }
}
