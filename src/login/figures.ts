import { GameAnimation } from '../actors/animation';
import type { Job, Sex } from '../constants/figures';
import { tween } from '../engine/tween';
import type { Control } from '../ui/control';
import { Glow } from './air';

/** The light in which each calling stands. */
const lights: Record<Job, number> = { 1: 0xffc98a, 2: 0xb4ffb0, 3: 0xd9b8ff };
const shadow = 0x4a2a5a;

/** The hero to be, standing where the holder ends: he shows what he can when he is called, then rests. */
export class FigureStage {
  private readonly light = new Glow(0xffffff, 460, 700).pulse(0.75);
  private readonly figure = new GameAnimation();
  /** Of the hero called last: a quick finger may be ahead of the files. */
  private address = '';

  constructor(holder: Control) {
    const ground = new Glow(shadow, 250, 60);
    for (const node of [this.light, ground, this.figure]) {
      node.position.set(holder.width / 2, holder.height);
      holder.node.addChild(node);
    }
    this.light.y -= 190;
    // Else a raised weapon would leave the screen.
    this.figure.scale.set(0.92);
    this.figure.events.addListener(GameAnimation.complete, this.rest, this);
  }

  async show(job: Job, sex: Sex) {
    this.light.tint = lights[job];
    this.address = `res/login/hero_${job}_${sex}.json`;
    const { address } = this;
    await this.figure.loadAnimAsync(address);
    if (address !== this.address) return;
    this.figure.playAnimation('show');
    this.figure.alpha = 0;
    tween(this.figure, { alpha: 1 }, 250, { replace: true });
  }

  private rest() {
    if (this.figure.nowClip === 'show') this.figure.playAnimation('stand', 0, true);
  }
}
