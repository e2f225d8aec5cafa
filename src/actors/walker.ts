import { Job, Sex } from '../constants/figures';
import { GameAnimation } from './animation';
import { DressedRender } from './dressed';

/** A player who walks. The idle scene needs no more. */
export class WalkablePlayerRenderCom extends DressedRender {
  /** A bow is held at the side that a man turns to the viewer; every other weapon rests behind the back. */
  protected isWeaponBehind(clip: string) {
    if (!clip.includes('xia')) return false;
    return (this.job === Job.SheShou && this.sex === Sex.Male) || clip.includes('stand');
  }

  /** Turns the figure as the clip's name says. */
  protected face(clip: string) {
    this.setDir(clip.includes('_zuo') ? -1 : 1);
    super.face(clip);
  }
}

const riding = 'zq_';

/** Where the cart trails, on the side that the walker turns his back to. The longer names come first. */
const cartPlaces: [direction: string, x: number, y: number][] = [
  ['_youshang', -90, 90],
  ['_zuoshang', 90, 90],
  ['_shang', 0, 90],
  ['_youxia', -90, -90],
  ['_zuoxia', 90, -90],
  ['_xia', 0, -90],
  ['_zuo', 120, 0],
  ['_you', -120, 0],
];

/** A player on the walkable maps: he may ride, be followed by a companion and pull a mine cart. */
export class MainCityPlayerRenderCom extends WalkablePlayerRenderCom {
  private readonly kuangcheAnim = new GameAnimation();
  private readonly riderAnim = new GameAnimation();
  private readonly ylAnim = new GameAnimation();
  private onRider = false;
  private hasCart = false;
  private hasCompanion = false;
  private clip = '';

  protected layers() {
    return [this.kuangcheAnim, this.riderAnim, this.body, this.weaponAnim, this.ylAnim];
  }

  protected shown() {
    return [
      ...(this.hasCart ? [this.kuangcheAnim] : []),
      ...(this.onRider ? [this.riderAnim, this.body] : super.shown()),
      ...(this.hasCompanion ? [this.ylAnim] : []),
    ];
  }

  protected fading() {
    return [this.riderAnim, this.body, this.weaponAnim];
  }

  setDir(dir: number) {
    if (dir) super.setDir(dir);
  }

  async changeFeature(url: string) {
    await super.changeFeature(url);
    this.body.index = 0;
  }

  async changeRider(url: string) {
    await this.follow(this.riderAnim, url);
  }

  setRider(onRider: boolean) {
    this.onRider = onRider;
    this.arrange();
    this.play(this.clip, 0);
  }

  async changeYLFeature(url: string, show = true) {
    this.hasCompanion = show;
    this.arrange();
    if (show) await this.ylAnim.loadAnimAsync(url);
  }

  async changeKuangcheFeature(url: string, show = true) {
    this.hasCart = show;
    this.arrange();
    if (show) await this.kuangcheAnim.loadAnimAsync(url);
  }

  play(clip: string, start = 0, end?: () => void) {
    this.clip = clip;
    if (!clip || this.destroyed) return;
    this.placeFollowers(clip);
    this.face(clip);
    if (end) this.whenEnded(end);
    if (this.onRider) this.keepPlaying([this.riderAnim, this.body], riding + clip, start);
    else this.keepPlaying([this.body, this.weaponAnim], clip, start);
    for (const follower of [this.ylAnim, this.kuangcheAnim]) follower.playAnimation(clip, start);
  }

  /** A layer that shows the clip already goes on with it. */
  private keepPlaying(layers: GameAnimation[], clip: string, start: number) {
    for (const layer of layers) if (layer.nowClip !== clip) layer.playAnimation(clip, start);
  }

  private placeFollowers(clip: string) {
    const rightOrUp = /_(shang|you)/.test(clip);
    this.ylAnim.position.set(rightOrUp ? -30 : 50, -70);
    const cart = cartPlaces.find(([direction]) => clip.includes(direction));
    if (cart) this.kuangcheAnim.position.set(cart[1], cart[2]);
  }
}
