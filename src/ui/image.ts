import { NineSliceSprite } from 'pixi.js';
import type { Rect } from '../engine/node';
import { Control } from './control';
import type { ImageData, StateData } from './format';
import { findPicture, type PackedPicture } from './library';
import { ShareMesh } from './shareMesh';
import { returnStretched, takeStretched } from './stretched';

/** A picture of a package. */
export class Image extends Control {
  private address = '';
  private share = 1;
  private tint = '';
  private packed?: PackedPicture;
  /** For a picture that isn't simply as large as the box allows. The node itself draws all others. */
  private view?: NineSliceSprite | ShareMesh;

  constructor(private readonly setup: Omit<ImageData, 'box'>) {
    super();
    this.share = setup.share ?? 1;
    this.tint = setup.color ?? '';
    this.picture = setup.picture;
  }

  /** "Package/picture" */
  get picture(): string {
    return this.address;
  }

  set picture(address: string) {
    if (address === this.address) return;
    this.address = address;
    this.packed = findPicture(address);
    this.redraw();
  }

  /** Size of the picture itself. */
  get ownWidth(): number {
    return this.packed ? this.packed.texture.width - 2 * this.packed.bleed : 0;
  }

  get ownHeight(): number {
    return this.packed ? this.packed.texture.height - 2 * this.packed.bleed : 0;
  }

  /** Multiplies the picture's colours; empty for none. */
  get color(): string {
    return this.tint;
  }

  set color(value: string) {
    this.tint = value;
    this.paint();
  }

  /** The part that shows, 0 to 1. */
  get fillAmount(): number {
    return this.share;
  }

  set fillAmount(value: number) {
    const share = Math.min(Math.max(value || 0, 0), 1);
    if (share === this.share) return;
    this.share = share;
    this.arrange();
  }

  dispose(): void {
    if (!this.disposed) this.clear();
    super.dispose();
  }

  protected restyle({ picture = this.setup.picture, alpha = this.setup.alpha ?? 1 }: StateData): void {
    this.picture = picture;
    this.alpha = alpha;
  }

  protected resized(): void {
    this.arrange();
  }

  protected showGray(gray: boolean): void {
    super.showGray(gray);
    this.paint();
  }

  private redraw(): void {
    this.clear();
    const view = this.packed && this.createView(this.packed);
    this.view = view && this.node.addChild(view);
    this.paint();
    this.arrange();
  }

  private clear(): void {
    if (this.view instanceof NineSliceSprite) returnStretched(this.view);
    else this.view?.destroy();
    this.view = undefined;
    this.node.drawNothing();
  }

  private createView(packed: PackedPicture): NineSliceSprite | ShareMesh | undefined {
    const { texture, slice } = packed;
    if (this.setup.turn || (this.setup.share !== undefined && !slice)) return new ShareMesh(texture);
    return slice && takeStretched(packed);
  }

  private paint(): void {
    this.node.tint = this.tint || 0xffffff;
  }

  private arrange(): void {
    const { view, packed } = this;
    if (!packed) return;
    if (view) {
      view.visible = this.share > 0;
      this.stretch(view, packed.bleed);
    } else if (this.share > 0) this.node.drawPicture(packed.texture, fitInto(this, packed));
    else this.node.drawNothing();
  }

  private stretch(view: NineSliceSprite | ShareMesh, bleed: number): void {
    const height = this.height + 2 * bleed;
    view.position.set(-bleed, -bleed);
    if (view instanceof ShareMesh) {
      view.show(this.share, Boolean(this.setup.turn), this.width + 2 * bleed, height);
    } else view.setSize(this.width * this.share + 2 * bleed, height);
  }
}

/** As large as the box allows, in its middle, with the picture's own proportions. */
function fitInto({ width, height }: Control, { texture, bleed }: PackedPicture): Rect {
  const { width: w, height: h } = texture;
  const scale = Math.min(width / (w - 2 * bleed), height / (h - 2 * bleed));
  return { x: (width - w * scale) / 2, y: (height - h * scale) / 2, width: w * scale, height: h * scale };
}
