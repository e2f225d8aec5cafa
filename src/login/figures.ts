import { GameAnimation } from '../actors/animation';
import type { Job, Sex } from '../constants/figures';
import { tween } from '../engine/tween';
import type { Control } from '../ui/control';
import { Glow } from './air';

/** The colour of the light behind each class. */
const lights: Record<Job, number> = { 1: 0xffc98a, 2: 0xb4ffb0, 3: 0xd9b8ff };
const shadow = 0x4a2a5a;

/** Shows a hero at the bottom of the holder. Each new one shows off its skills, then stands still. */
export class FigureStage {
  private readonly light = new Glow(0xffffff, 460, 700).pulse(0.75);
  private readonly figure = new GameAnimation();
  /** The file of the hero chosen last, as the player may choose another one while it loads. */
  private address = '';

  constructor(holder: Control) {
    const ground = new Glow(shadow, 250, 60);
    for (const node of [this.light, ground, this.figure]) {
      node.position.set(holder.width / 2, holder.height);
      holder.node.addChild(node);
    }
    this.light.y -= 190;
    // Or a raised weapon would reach beyond the screen.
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
