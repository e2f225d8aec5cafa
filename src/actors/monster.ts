import { LayeredRender } from './avatar';

/** A monster or a troop: a shadow and one body. */
export class MonsterRenderCom extends LayeredRender {
  protected readonly shakeIntensity = 5;

  /** Keeps its size and turns. */
  setDir(dir: number) {
    if (!this.destroyed) this.body.scaleX = Math.abs(this.body.scaleX) * dir;
  }

  setScale(scale: number) {
    for (const part of [this.shadow, this.body]) part.scale.set(scale);
  }
}

/** The same on a map, where the clip's name tells which way it goes. */
export class WalkableMonsterRenderCom extends MonsterRenderCom {
  play(clip: string, start = 0, end?: () => void) {
    this.setDir(clip.includes('_zuo') ? -1 : 1);
    super.play(clip, start, end);
  }
}
