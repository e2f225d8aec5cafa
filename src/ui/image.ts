/*
 * Shows a picture in the box of a control, drawn either by the node itself or by a view added as
 * its child. Changes of picture, share and size all end in `arrange`, which picks one of the two
 * and empties the other. Sizes are compared without the bleed, which is then drawn beyond the box
 * on every side.
 */
import { NineSliceSprite } from 'pixi.js';
import type { Rect } from '../engine/node';
import { Control } from './control';
import type { ImageData, StateData } from './format';
import { findPicture, type PackedPicture } from './library';
import { ShareMesh } from './shareMesh';
import { returnStretched, takeStretched } from './stretched';

/** Up to this difference in size a nine-slice picture is simply scaled, as its corners hardly change. */
const asDrawn = 0.15;

/** A picture of a package. */
export class Image extends Control {
  private address = '';
  private share = 1;
  private tint = '';
  private packed?: PackedPicture;
  /** For nine-slice pictures, and those that show only in part. The node itself draws all others. */
  private view?: NineSliceSprite | ShareMesh;

  constructor(private readonly setup: Omit<ImageData, 'box'>) {
    super();
    this.share = setup.share ?? 1;
    if (setup.color) this.color = setup.color;
    // Comes last, as this setter draws at once and needs the share.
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

  /** Size of the picture at its own scale. */
  get ownWidth(): number {
    return this.packed ? this.packed.texture.width - 2 * this.packed.bleed : 0;
  }

  get ownHeight(): number {
    return this.packed ? this.packed.texture.height - 2 * this.packed.bleed : 0;
  }

  /** Multiplies the picture's colours. Empty for no change. */
  get color(): string {
    return this.tint;
  }

  set color(value: string) {
    this.tint = value;
    this.node.tint = value || 0xffffff;
  }

  /** The fraction of the picture that shows. */
  get fillAmount(): number {
    return this.share;
  }

  set fillAmount(value: number) {
    // `NaN` counts as 0, and 1.3 as 1.
    const share = Math.min(Math.max(value || 0, 0), 1);
    if (share === this.share) return;
    this.share = share;
    this.arrange();
  }

  dispose(): void {
    if (!this.disposed) this.clear();
    super.dispose();
  }

  /**
   * What a state leaves out returns to the markup's value, so nothing of the state before stays.
   */
  protected restyle({ picture = this.setup.picture, alpha = this.setup.alpha ?? 1 }: StateData): void {
    this.picture = picture;
    this.alpha = alpha;
  }

  protected resized(): void {
    this.arrange();
  }

  private redraw(): void {
    // Without this, `arrange` would keep a view made for the old texture.
    this.clear();
    this.arrange();
  }

  private clear(): void {
    this.dropView();
    this.node.drawNothing();
  }

  private dropView(): void {
    if (this.view instanceof NineSliceSprite) returnStretched(this.view);
    else this.view?.destroy();
    this.view = undefined;
  }

  private arrange(): void {
    const { packed } = this;
    if (!packed) return;
    if (this.needsView(packed)) {
      this.node.drawNothing();
      // The view survives changes of size and share, since its class depends only on the picture
      // and `turn`.
      this.view ??= this.node.addChild(this.createView(packed));
      this.view.visible = this.share > 0;
      this.stretch(this.view, packed.bleed);
    } else {
      this.dropView();
      if (this.share > 0) this.node.drawPicture(packed.texture, fitInto(this, packed));
      else this.node.drawNothing();
    }
  }

  private needsView({ slice }: PackedPicture): boolean {
    const { turn, share } = this.setup;
    // Here the share from the markup counts, not the current one, so a picture that fills up keeps
    // its mesh at 1 too.
    if (!slice) return Boolean(turn) || share !== undefined;
    const [x, y] = [this.width / this.ownWidth, this.height / this.ownHeight];
    // A picture of 40 × 40 in a box of 44 × 44 gives 1.1 twice and is simply scaled. A box of 44 ×
    // 40 gives 1.1 and 1, which would distort it, so it needs the view.
    const isAsDrawn = Math.abs(x - y) < 0.01 && Math.abs(x - 1) < asDrawn;
    return Boolean(turn) || this.share < 1 || !isAsDrawn;
  }

  private createView(packed: PackedPicture): NineSliceSprite | ShareMesh {
    const { slice, texture } = packed;
    return slice && !this.setup.turn ? takeStretched(packed) : new ShareMesh(texture);
  }

  private stretch(view: NineSliceSprite | ShareMesh, bleed: number): void {
    // In a box 100 wide, with a share of 0.4 and a bleed of 5, a nine-slice becomes 40 + 10 = 50
    // wide, while a mesh gets the full 110 and the share.
    const height = this.height + 2 * bleed;
    view.position.set(-bleed, -bleed);
    if (view instanceof ShareMesh) {
      view.show(this.share, Boolean(this.setup.turn), this.width + 2 * bleed, height);
    } else view.setSize(this.width * this.share + 2 * bleed, height);
  }
}

/** Fits the picture into the middle of the box without distorting it. */
function fitInto({ width, height }: Control, { texture, bleed }: PackedPicture): Rect {
  const { width: w, height: h } = texture;
  // The bleed doesn't count for the scale. A texture of 60 × 60 with a bleed of 5 in a box of 100
  // × 50 gets min(2, 1) = 1 and lies at x 20, y −5, with its bleed outside the box.
  const scale = Math.min(width / (w - 2 * bleed), height / (h - 2 * bleed));
  return { x: (width - w * scale) / 2, y: (height - h * scale) / 2, width: w * scale, height: h * scale };
}
