import { Rectangle, Sprite, Texture } from 'pixi.js';
import { Atlas } from './atlas';
import { loader } from './loader';
import { Node } from './node';

/** Shows a picture by its address, or one of an atlas by "some.atlas#name.png". If it is missing, nothing shows. */
export class Picture extends Node {
  /** Runs when the picture has loaded and its size is known. */
  onLoad?: () => void;

  renderPipeId = 'sprite';
  private address = '';
  private whole = Texture.EMPTY;

  constructor(src = '') {
    super();
    this.src = src;
  }

  get src(): string {
    return this.address;
  }

  /** A picture that has loaded before shows at once. */
  set src(address: string) {
    if (address === this.address) return;
    this.letGo();
    this.address = address;
    if (address) void this.fetch(address);
  }

  /** 0 until the picture has loaded. Setting it stretches the picture. */
  get width(): number {
    return this.texture === Texture.EMPTY ? 0 : Reflect.get(Sprite.prototype, 'width', this);
  }

  set width(value: number) {
    Reflect.set(Sprite.prototype, 'width', value, this);
  }

  get height(): number {
    return this.texture === Texture.EMPTY ? 0 : Reflect.get(Sprite.prototype, 'height', this);
  }

  set height(value: number) {
    Reflect.set(Sprite.prototype, 'height', value, this);
  }

  get anchorX(): number {
    return this.anchor.x;
  }

  set anchorX(value: number) {
    this.anchor.x = value;
  }

  get anchorY(): number {
    return this.anchor.y;
  }

  set anchorY(value: number) {
    this.anchor.y = value;
  }

  /** Cuts the picture down to its middle part. The size is in points of the unscaled picture. */
  showMiddle(width: number, height: number): void {
    const { source, frame, trim, rotate } = this.whole;
    if (trim || rotate) return;
    const [wide, high] = [Math.min(width, frame.width), Math.min(height, frame.height)];
    const middle = new Rectangle(frame.x + (frame.width - wide) / 2, frame.y + (frame.height - high) / 2, wide, high);
    this.texture = new Texture({ source, frame: middle });
  }

  destroy(): void {
    if (!this.destroyed) this.letGo();
    super.destroy();
  }

  private async fetch(address: string): Promise<void> {
    const [file, name] = address.split('#');
    loader.keep(file);
    const type = name === undefined ? 'image' : 'atlas';
    const resource = loader.get<Texture | Atlas>(file) ?? (await loader.load<Texture | Atlas>(file, { type }));
    const texture = resource instanceof Atlas ? resource.find(name) : resource;
    if (this.destroyed || this.address !== address || !texture) return;
    this.texture = this.whole = texture;
    this.onLoad?.();
  }

  private letGo(): void {
    this.texture = this.whole = Texture.EMPTY;
    if (this.address) loader.release(this.address.split('#')[0]);
    this.address = '';
  }
}
