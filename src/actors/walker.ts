import { Job, Sex } from '../constants/figures';
import { GameAnimation } from './animation';
import { DressedRender } from './dressed';

/** A walking player, as the idle scene shows them. */
export class WalkablePlayerRenderCom extends DressedRender {
  /** Only seen from the front: a man's bow always, any other weapon while the player stands. */
  protected isWeaponBehind(clip: string) {
    if (!clip.includes('xia')) return false;
    return (this.job === Job.SheShou && this.sex === Sex.Male) || clip.includes('stand');
  }

  /** Mirrors the figure for clips that go left. */
  protected face(clip: string) {
    this.setDir(clip.includes('_zuo') ? -1 : 1);
    super.face(clip);
  }
}

const riding = 'zq_';

/** Where the cart follows: behind the walker's back. Longer names come first, as they contain the shorter ones. */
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

/** A player on the walkable maps, who may also ride, have a companion and pull a mine cart. */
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

  /** Doesn't restart layers that play the clip already. */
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

/** A player of a ranking, who looks like those on the maps. */
export class PaihangbangRankCom extends MainCityPlayerRenderCom {}
