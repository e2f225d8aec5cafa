import { GameAnimation } from '../actors/animation';
import type { Job, Sex } from '../constants/enums';
import { GameDBCfg } from '../data/tables';
import { Node } from '../engine/node';
import { tween } from '../engine/tween';
import type { Component } from '../ui/component';

const size = 2.6;

/** The hero to be, on a stage of his own: he shows what he can when he is called, then rests. */
export class FigureStage {
  private readonly figure = new Node();
  private readonly clothes = this.figure.addChild(new GameAnimation());
  private readonly weapon = this.figure.addChild(new GameAnimation());

  constructor(holder: Component) {
    this.figure.position.set(holder.width / 2, holder.height);
    this.figure.scale.set(size);
    holder.addChild(this.figure);
    this.clothes.events.addListener(GameAnimation.complete, this.rest, this);
  }

  show(job: Job, sex: Sex) {
    const address = (look: number) => GameDBCfg.Instance.getFeatureCfg(look)!.respath.replace('{s}', String(sex));
    void this.dress(address(job * 1000 + 1), address(job * 1000 + 101));
  }

  /** Both layers start together, or the weapon would trail behind the hand. */
  private async dress(clothes: string, weapon: string) {
    await Promise.all([this.clothes.loadAnimAsync(clothes), this.weapon.loadAnimAsync(weapon)]);
    this.play('show');
    this.figure.alpha = 0;
    tween(this.figure, { alpha: 1 }, 250, { replace: true });
  }

  private rest() {
    if (this.clothes.nowClip === 'show') this.play('stand');
  }

  private play(clip: string) {
    this.clothes.playAnimation(clip);
    this.weapon.playAnimation(clip);
  }

  destroy() {
    this.figure.destroy();
  }
}
