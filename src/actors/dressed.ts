import { GameAnimation } from './animation';
import { LayeredRender } from './avatar';

/** A player in clothes, with a weapon that is drawn behind them in some clips and in front in others. */
export abstract class DressedRender extends LayeredRender {
  job = 0;
  sex = 0;
  protected readonly weaponAnim = new GameAnimation();
  private weaponIsBehind = false;

  protected abstract isWeaponBehind(clip: string): boolean;

  protected layers() {
    return [this.body, this.weaponAnim];
  }

  protected shown() {
    return this.weaponIsBehind ? [this.weaponAnim, this.body] : [this.body, this.weaponAnim];
  }

  async changeWeapon(url: string) {
    await this.follow(this.weaponAnim, url);
  }

  play(clip: string, start = 0, end?: () => void) {
    if (!clip || this.destroyed) return;
    this.face(clip);
    super.play(clip, start, end);
    this.weaponAnim.playAnimation(clip, start);
  }

  protected face(clip: string) {
    const behind = this.isWeaponBehind(clip);
    if (behind === this.weaponIsBehind) return;
    this.weaponIsBehind = behind;
    this.arrange();
  }

  /** Loads a layer, then sets it to the frame that the clothes show. */
  protected async follow(layer: GameAnimation, url: string) {
    await layer.loadAnimAsync(url);
    layer.index = this.body.index;
  }
}
