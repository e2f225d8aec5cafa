import { Picture } from '../engine/picture';
import { CommonFunc } from '../framework/common';
import { Com } from '../framework/entity';
import { GameAnimation } from './animation';
import { ScreenShaker } from './shaker';

type Listener = () => void;

/** What every figure can do, however it is drawn. */
export interface AvatarRender {
  setDir(dir: number): void;
  changeFeature(url: string): Promise<void>;
  play(clip: string, start?: number, end?: Listener): void;
  getNowClip(): string | undefined;
  onEvent(eventType: string, caller: object, action: Listener): void;
  offEvent(eventType: string, caller: object, action: Listener): void;
  offAll(): void;
  addColor(r: number, g: number, b: number): void;
  setColor(r: number, g: number, b: number): void;
  setAlpha(alpha: number): void;
  shake(): void;
}

export const shadowPicture = 'sprites/Public/shadow.png';

/**
 * A figure drawn in layers under one root. The body layer tells which clip plays and when it ends. Once the figure is
 * destroyed, calls do nothing: a fight may still address fighters who have just left it.
 */
export abstract class LayeredRender extends Com implements AvatarRender {
  /** The shadow. All layers are its children. */
  readonly root = new Picture(shadowPicture);
  protected readonly body = new GameAnimation();
  /** How far a hit shakes the figure, in points. */
  protected readonly shakeIntensity: number = 10;
  private readonly shaker = new ScreenShaker();

  /** All layers, or none once the figure is destroyed. */
  private get alive() {
    return this.destroyed ? [] : this.layers();
  }

  onAwake() {
    this.root.anchorX = 0.5;
    this.root.anchorY = 0.5;
    this.entity.gameObject.addChild(this.root);
    this.arrange();
  }

  /** All layers, also hidden ones. */
  protected layers(): GameAnimation[] {
    return [this.body];
  }

  /** The visible layers, from back to front. */
  protected shown(): GameAnimation[] {
    return this.layers();
  }

  /** Keeps hidden layers off the stage, as on a full map they would cost as much as visible ones. */
  protected arrange() {
    if (this.destroyed) return;
    this.root.removeChildren();
    this.root.addChild(...this.shown());
  }

  /** The layers that `setAlpha` changes. */
  protected fading(): GameAnimation[] {
    return this.layers();
  }

  setDir(dir: number) {
    for (const layer of this.alive) layer.scaleX = dir;
  }

  changeFeature(url: string) {
    return this.body.loadAnimAsync(url);
  }

  play(clip: string, start = 0, end?: Listener) {
    if (end) this.whenEnded(end);
    this.body.playAnimation(clip, start);
  }

  /** Runs `end` once, when the body next completes a clip. */
  protected whenEnded(end: Listener) {
    const ended = () => {
      this.body.events.removeListener(GameAnimation.complete, ended, this);
      end();
    };
    this.body.events.addListener(GameAnimation.complete, ended, this);
  }

  /** The part of the body's current frame that isn't transparent, from the point where the figure stands. */
  get drawn() {
    return this.body.drawn;
  }

  getNowClip() {
    return this.body.nowClip;
  }

  onEvent(eventType: string, caller: object, action: Listener) {
    this.body.events.addListener(eventType, action, caller);
  }

  offEvent(eventType: string, caller: object, action: Listener) {
    this.body.events.removeListener(eventType, action, caller);
  }

  offAll() {
    this.body.events.removeAllListener();
  }

  addColor(r: number, g: number, b: number) {
    for (const layer of this.alive) CommonFunc.addColor(layer, r, g, b);
  }

  setColor(r: number, g: number, b: number) {
    for (const layer of this.alive) CommonFunc.setColor(layer, r, g, b);
  }

  setAlpha(alpha: number) {
    if (!this.destroyed) for (const layer of this.fading()) layer.alpha = alpha;
  }

  shake() {
    if (!this.destroyed) this.shaker.startShake(this.root, 200, 20, this.shakeIntensity, true, false);
  }

  onDestroy() {
    super.onDestroy();
    this.shaker.stop();
    for (const layer of this.layers()) layer.destroy();
  }
}
