import { Picture } from '../engine/picture';
import { CommonFunc } from '../framework/common';
import { Com } from '../framework/entity';
import { GameAnimation } from './animation';
import { ScreenShaker } from './shaker';

type Listener = () => void;

/** What every figure can be told, whatever it is made of. */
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
 * A look made of layers under one root: one of them, the body, gives the clip and its end. Once it is destroyed, what it is
 * told has no effect: a fight goes on telling those who have just left it.
 */
export abstract class LayeredRender extends Com implements AvatarRender {
  /** The shadow; all layers stand in it. */
  readonly root = new Picture(shadowPicture);
  protected readonly body = new GameAnimation();
  /** How far a blow shakes it. */
  protected readonly shakeIntensity: number = 10;
  private readonly shaker = new ScreenShaker();

  /** Layers that can still be told something. */
  private get alive() {
    return this.destroyed ? [] : this.layers();
  }

  onAwake() {
    this.root.anchorX = 0.5;
    this.root.anchorY = 0.5;
    this.entity.gameObject.addChild(this.root);
    this.arrange();
  }

  /** Every one there is, also those that are not on show. */
  protected layers(): GameAnimation[] {
    return [this.body];
  }

  /** From back to front. */
  protected shown(): GameAnimation[] {
    return this.layers();
  }

  /** Only what shows is on the stage: on a full map the others would cost as much. */
  protected arrange() {
    if (this.destroyed) return;
    this.root.removeChildren();
    this.root.addChild(...this.shown());
  }

  /** Those that fade with the figure. */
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

  /** Runs once, at the body's next completion. */
  protected whenEnded(end: Listener) {
    const ended = () => {
      this.body.events.removeListener(GameAnimation.complete, ended, this);
      end();
    };
    this.body.events.addListener(GameAnimation.complete, ended, this);
  }

  /** Where its present picture has anything on it, from where it stands. */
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
