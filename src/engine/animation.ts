import { Texture } from 'pixi.js';
import type { Atlas } from './atlas';
import { type Clip, type Clips, clipsOf, type Description } from './clips';
import { gameClock, type Runner } from './clock';
import { display } from './display';
import { loader } from './loader';
import { Node, type Rect } from './node';
import { sound } from './sound';

interface Listener {
  readonly fn: () => void;
  readonly owner: object;
}

/**
 * Plays figures, effects and bare atlases frame by frame on the game clock, also while hidden. Figures and effects are
 * centred on the node's position, a bare atlas is drawn from its top left corner.
 */
export class FrameAnimation extends Node implements Runner {
  /** Milliseconds a frame. A description file sets its own. */
  interval = 100;

  renderPipeId = 'sprite';
  private readonly completeListeners: Listener[] = [];
  private address = '';
  private atlases: readonly string[] = [];
  private clips?: Clips;
  private sound?: string;

  private current?: Clip;
  private asked?: string;
  private loops = false;
  private frame = 0;
  private nextFrameAt = 0;
  private running = false;
  private onClock = false;

  /** Never resolves if the animation is destroyed meanwhile. */
  async load(address: string, atlas?: string): Promise<void> {
    await this.fetch(address, atlas);
    if (this.destroyed) return new Promise(() => {});
  }

  /**
   * Plays the file's first clip if no name is given. `loop` repeats a clip that would otherwise play once. Before the file
   * has loaded, the clip starts as soon as it has. An unknown name changes nothing.
   */
  play(clip = '', start = 0, loop = false): void {
    this.asked = clip;
    this.loops = loop;
    const found = this.clips?.get(clip) ?? (clip === '' ? this.clips?.values().next().value : undefined);
    if (found) this.begin(found, start);
  }

  /** False until the file has loaded. */
  has(clip: string): boolean {
    return this.clips?.has(clip) ?? false;
  }

  stop(): void {
    this.running = false;
  }

  /** Shows nothing until the next file has loaded. */
  clear(): void {
    this.stop();
    this.address = '';
    this.clips = undefined;
    this.current = undefined;
    this.index = 0;
    this.use([]);
  }

  /** The name last given to `play`. */
  get clip(): string {
    return this.asked ?? '';
  }

  get playing(): boolean {
    return this.running;
  }

  get index(): number {
    return this.frame;
  }

  set index(value: number) {
    if (this.destroyed) return;
    const count = this.current?.frames.length ?? 0;
    this.frame = count > 0 ? value % count : 0;
    this.texture = this.current?.frames[this.frame] ?? Texture.EMPTY;
  }

  /** The part of the current frame that isn't transparent, in the node's own coordinates. */
  get drawn(): Rect {
    const { trim, orig } = this.texture;
    const { x, y, width, height } = trim ?? orig;
    return { x: x - this.anchor.x * orig.width, y: y - this.anchor.y * orig.height, width, height };
  }

  /** Runs after the last frame, and after each round of a clip that repeats. */
  onComplete(fn: () => void, owner: object): this {
    this.completeListeners.push({ fn, owner });
    return this;
  }

  step(): boolean {
    while (this.running && gameClock.now >= this.nextFrameAt) {
      this.nextFrameAt += Math.max(this.interval, 1);
      this.next();
    }
    this.onClock = this.running;
    return this.running;
  }

  destroy(): void {
    this.stop();
    this.use([]);
    super.destroy();
  }

  protected async fetch(address: string, atlas?: string): Promise<void> {
    this.address = address;
    const bare = address.endsWith('.atlas');
    const description = bare ? undefined : await loader.load<Description>(address, { type: 'json' });
    if (!this.isWanted(address) || !(bare || description)) return;

    const addresses = atlas ? [atlas] : (description?.atlas ?? [address]);
    for (const one of addresses) loader.keep(one);
    await loader.loadGroup(addresses);
    const atlases = addresses.map((one) => loader.get<Atlas>(one)).filter((one) => one !== undefined);
    if (this.isWanted(address) && atlases.length === addresses.length) {
      this.show(clipsOf(address, atlases, description), description);
      this.use(addresses);
    } else for (const one of addresses) loader.release(one);
  }

  /** Another file may have been asked for while this one was loading. */
  private isWanted(address: string): boolean {
    return !this.destroyed && this.address === address;
  }

  private show(clips: Clips, description?: Description): void {
    this.clips = clips;
    if (description) this.interval = description.interval;
    this.sound = description?.sound;
    this.anchor.set(description ? 0.5 : 0);
    if (this.asked !== undefined) this.play(this.asked, 0, this.loops);
  }

  private use(atlases: readonly string[]): void {
    for (const address of this.atlases) loader.release(address);
    this.atlases = atlases;
  }

  private begin(clip: Clip, start: number): void {
    this.current = clip;
    this.index = start;
    this.nextFrameAt = gameClock.now + this.interval;
    this.running = true;
    if (!this.onClock) gameClock.runners.push(this);
    this.onClock = true;
    if (this.sound && this.isNear) void sound.playSound(this.sound);
  }

  /** Effects outside the stage make no sound. */
  private get isNear(): boolean {
    const { x, y } = this.getGlobalPosition();
    return this.parent !== null && x > 0 && x < display.width && y > 0 && y < display.height;
  }

  private next(): void {
    const { frames, loop } = this.current as Clip;
    const last = this.frame + 1 >= frames.length;
    if (last && !loop && !this.loops) this.running = false;
    else this.index = this.frame + 1;
    if (last) this.complete();
  }

  private complete(): void {
    if (this.completeListeners.length === 0) return;
    for (const { fn, owner } of [...this.completeListeners]) fn.call(owner);
  }
}
