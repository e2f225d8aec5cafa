import { Job, Sex } from '../../constants/figures';
import { Com } from '../../framework/entity';
import { GameAnimation } from '../animation';
import { type AvatarRender, LayeredRender } from '../avatar';
import { DressedRender } from '../dressed';

const casting = ['attack', 'attack1', 'stand'];

/** A hero or a second role in a fight. A hero with a companion can take on its shape. */
export class FightPlayerRenderCom extends DressedRender {
  /** Never shown: it loads the companion's shape ahead, so that the hero can change into it at once. */
  private readonly superAnim = new GameAnimation();
  private clouthURL = '';
  private superURL = '';
  private bianShen = false;

  protected layers() {
    return [...super.layers(), this.superAnim];
  }

  protected isWeaponBehind(clip: string) {
    const isMan = this.sex === Sex.Male;
    if (this.job === Job.SheShou) return isMan && clip === 'show';
    if (this.job === Job.FaShi) return casting.includes(clip) || (isMan && clip === 'show');
    return false;
  }

  changeFeature(url: string) {
    this.clouthURL = url;
    return super.changeFeature(url);
  }

  loadSuperAsync(url: string) {
    this.superURL = url;
    return this.superAnim.loadAnimAsync(url);
  }

  showSuper(show: boolean) {
    if (this.destroyed) return;
    this.weaponAnim.visible = !show;
    if (show === this.bianShen) return;
    this.bianShen = show;
    void this.body.loadAnimAsync(show ? this.superURL : this.clouthURL);
  }
}

/** A companion hovers beside its master and casts no shadow. */
export class YLRenderCom extends LayeredRender {
  protected readonly shakeIntensity = 5;

  onAwake() {
    super.onAwake();
    this.root.position.set(20, -100);
    this.root.src = '';
  }
}

/** A goddess has no figure on the field. */
export class FightNvShenRenderCom extends Com implements AvatarRender {
  setDir() {}

  async changeFeature() {}

  play() {}

  getNowClip() {
    return '';
  }

  onEvent() {}

  offEvent() {}

  offAll() {}

  addColor() {}

  setColor() {}

  setAlpha() {}

  shake() {}
}
