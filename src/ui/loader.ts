import { grayMatrix } from '../engine/colorMatrix';
import { Picture } from '../engine/picture';
import { Control } from './control';
import type { LoaderData, StateData } from './format';
import { type Create, findClip, findComponent, findPicture, type PackedPicture } from './library';

/**
 * Shows what has the address `url`: a picture, movie clip or component of a package ("ui://Package/name"), or a picture file
 * among the resources or on the web. If there is none, it stays empty.
 */
export class Loader extends Control {
  private address = '';
  private tint = '';
  private content?: Control | Picture;
  /** Set for a plain picture of a package, which the node draws itself. */
  private packed?: PackedPicture;
  private contentWidth = 0;
  private contentHeight = 0;

  constructor(
    private readonly setup: Omit<LoaderData, 'box'>,
    private readonly create: Create,
  ) {
    super();
    this.url = setup.url;
  }

  get url(): string {
    return this.address;
  }

  set url(value: string | undefined) {
    const address = value ?? '';
    if (address === this.address) return;
    this.address = address;
    // Also destroys a picture that is still loading, so that it can't appear later.
    this.clear();
    if (address.startsWith('ui://')) this.showPacked(address);
    else if (address) this.showFile(address);
  }

  face(withPictures: boolean): string {
    return withPictures ? this.address : '';
  }

  /** Multiplies the colours of the content. Empty for no change. */
  get color(): string {
    return this.tint;
  }

  set color(value: string) {
    this.tint = value;
    this.arrange();
  }

  /** The content if it is a control, such as a movie clip. */
  get component(): Control | undefined {
    return this.content instanceof Control ? this.content : undefined;
  }

  dispose(): void {
    if (!this.disposed) this.clear();
    super.dispose();
  }

  protected restyle({ alpha = this.setup.alpha ?? 1 }: StateData): void {
    this.alpha = alpha;
  }

  protected resized(): void {
    this.arrange();
  }

  /** Sets the colours on the picture itself, as grey pictures need no filter. */
  protected showGray(gray: boolean): void {
    super.showGray(gray && (this.packed !== undefined || this.content instanceof Control));
    if (this.content instanceof Picture) this.content.colorMatrix = gray ? grayMatrix : null;
    this.arrange();
  }

  private clear(): void {
    if (this.content instanceof Control) this.content.dispose();
    else this.content?.destroy();
    this.content = undefined;
    if (this.packed) this.wipe();
    // Or the next content would be scaled by the size of this one.
    this.contentWidth = 0;
  }

  private showPacked(address: string): void {
    const name = address.slice('ui://'.length);
    const packed = findComponent(name) || findClip(name) ? undefined : findPicture(name);
    if (packed) this.showPicture(packed);
    else this.showControl(address);
  }

  private showPicture(packed: PackedPicture): void {
    const { texture, bleed } = packed;
    this.packed = packed;
    this.measure({ width: texture.width - 2 * bleed, height: texture.height - 2 * bleed });
    if (this.grayed) this.showGray(true);
  }

  private wipe(): void {
    this.packed = undefined;
    this.node.colorMatrix = null;
    this.node.drawNothing();
  }

  private showControl(address: string): void {
    const control = this.create(address);
    if (!control) return;
    this.content = control;
    this.node.addChild(control.node);
    this.measure(control);
    if (this.grayed) this.showGray(true);
  }

  private showFile(address: string): void {
    const picture = new Picture();
    this.content = this.node.addChild(picture);
    picture.onLoad = () => this.measure(picture);
    picture.src = address;
    if (this.grayed) this.showGray(true);
  }

  private measure({ width, height }: { width: number; height: number }): void {
    this.contentWidth = width;
    this.contentHeight = height;
    this.arrange();
  }

  private arrange(): void {
    const node = this.content instanceof Control ? this.content.node : this.content;
    if (!this.contentWidth || !this.contentHeight) return;
    const [x, y] = scalesFor(this.setup.fit, this.width / this.contentWidth, this.height / this.contentHeight);
    if (this.packed) this.paint(this.packed, x, y);
    if (!node) return;
    node.tint = this.tint || 0xffffff;
    node.scale.set(x, y);
    let [width, height] = [this.contentWidth * x, this.contentHeight * y];
    if (this.setup.fit === 'cover' && node instanceof Picture) {
      node.showMiddle(this.width / x, this.height / y);
      ({ width, height } = node);
    }
    node.position.set((this.width - width) / 2, (this.height - height) / 2);
  }

  /** Draws a picture of a package, which is never cut. */
  private paint({ texture }: PackedPicture, scaleX: number, scaleY: number): void {
    const [width, height] = [texture.width * scaleX, texture.height * scaleY];
    this.node.tint = this.tint || 0xffffff;
    this.node.drawPicture(texture, { x: (this.width - width) / 2, y: (this.height - height) / 2, width, height });
  }
}

function scalesFor(fit: LoaderData['fit'], x: number, y: number): [number, number] {
  if (fit === 'none') return [1, 1];
  if (fit === 'stretch') return [x, y];
  const scale = fit === 'cover' ? Math.max(x, y) : Math.min(x, y);
  return [scale, scale];
}
