import { LayeredRender } from './avatar';

/** A monster or a troop: a shadow and one body. */
export class MonsterRenderCom extends LayeredRender {
  protected readonly shakeIntensity = 5;

  setScale(scale: number) {
    this.root.scale.set(scale);
  }

  /** How high the current frame reaches above the ground. */
  get height() {
    return -this.drawn.y * this.root.scale.y;
  }
}

/** The same on a map, where the clip's name tells which way it goes. */
export class WalkableMonsterRenderCom extends MonsterRenderCom {
  play(clip: string, start = 0, end?: () => void) {
    this.setDir(clip.includes('_zuo') ? -1 : 1);
    super.play(clip, start, end);
  }
}
