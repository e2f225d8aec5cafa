import {
  type BoundsData,
  type ColorMatrix,
  ColorMatrixFilter,
  type ContainerChild,
  Rectangle,
  Sprite,
  Texture,
} from 'pixi.js';
import './batches';
import { gameClock, plainClock } from './clock';
import { grayMatrix, tintOf } from './colorMatrix';
import { display } from './display';
import { collectGray, lightOf, lightUp } from './light';
import { clearTweens } from './tween';

export interface Rect {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

/** Where the pointer is, in stage units. */
export interface PointerInfo {
  readonly x: number;
  readonly y: number;
}

const white = 0xffffff;

type PointerHandler = (pointer: PointerInfo) => void;

/**
 * Whatever stands on the stage. A tap goes through it unless it, or a child, listens for taps.
 *
 * It is a sprite that draws nothing, so that pictures and animations need no sprite of their own inside: on a full map
 * every node less counts.
 */
export class Node extends Sprite {
  name = '';
  renderPipeId = '';
  allowChildren = true;

  // Private at run time too: half the game derives from this class, and must be free in its choice of names.
  #width = 0;
  #height = 0;
  #view: Rectangle | null = null;
  #matrix: readonly number[] | null = null;
  #filter?: ColorMatrixFilter;
  #light?: number;
  #dimmed = white;
  #touchable = true;
  #isListening = false;
  /** Where the picture lies that the node draws itself. */
  #frame?: BoundsData;

  /** The box takes taps and tells others a size; it does not scale what is drawn. */
  get width(): number {
    return this.#width;
  }

  set width(value: number) {
    this.#width = value;
  }

  get height(): number {
    return this.#height;
  }

  set height(value: number) {
    this.#height = value;
  }

  get scaleX(): number {
    return this.scale.x;
  }

  set scaleX(value: number) {
    this.scale.x = value;
  }

  get scaleY(): number {
    return this.scale.y;
  }

  set scaleY(value: number) {
    this.scale.y = value;
  }

  get alpha(): number {
    return super.alpha;
  }

  /** What can't be seen isn't drawn, and still takes taps. */
  set alpha(value: number) {
    super.alpha = value;
    this.culled = value <= 0;
  }

  /** Off: neither the node nor what stands in it takes a tap. */
  get touchable(): boolean {
    return this.#touchable;
  }

  set touchable(value: boolean) {
    this.#touchable = value;
    this.#updateEventMode();
  }

  get scrollRect(): Rect | null {
    return this.#view;
  }

  /** The camera: that part of the content shows at the node's own place, and nothing beyond it. Uses the pivot. */
  set scrollRect(rect: Rect | null) {
    if (rect) this.#look(rect);
    else if (this.#view) this.#stopLooking();
  }

  get colorMatrix(): readonly number[] | null {
    return this.#matrix;
  }

  /** 4 × 5, row by row, on colours that are not multiplied by their alpha. */
  set colorMatrix(matrix: readonly number[] | null) {
    this.#matrix = matrix;
    this.#updateColors();
  }

  /** Draws a picture itself, wherever it is to lie: hundreds of cells need a sprite less each. */
  drawPicture(texture: Texture, { x, y, width, height }: Rect): void {
    this.#drawBy('sprite');
    this.#frame = { minX: x, minY: y, maxX: x + width, maxY: y + height };
    this.texture = texture;
    this.onViewUpdate();
  }

  drawNothing(): void {
    this.#frame = undefined;
    this.texture = Texture.EMPTY;
    this.#drawBy('');
  }

  get visualBounds(): BoundsData {
    return this.#frame ?? super.visualBounds;
  }

  updateBounds(): void {
    if (this.#frame) Object.assign(this._bounds, this.#frame);
    else super.updateBounds();
  }

  onTap(fn: PointerHandler, owner: object): this {
    return this.#listen('pointertap', fn, owner);
  }

  onDown(fn: PointerHandler, owner: object): this {
    return this.#listen('pointerdown', fn, owner);
  }

  addChildAt<C extends ContainerChild>(child: C, index: number): C {
    const others = child.parent === this ? this.children.length - 1 : this.children.length;
    return super.addChildAt(child, Math.min(index, others));
  }

  /** The first of that name, at any depth. */
  find<T extends Node = Node>(name: string): T | undefined {
    for (const child of this.children) {
      if (!(child instanceof Node)) continue;
      const found = child.name === name ? child : child.find(name);
      if (found) return found as T;
    }
    return undefined;
  }

  /** Asked by the hit test. */
  containsPoint(point: PointerInfo): boolean {
    const isInBox = point.x >= 0 && point.y >= 0 && point.x < this.#width && point.y < this.#height;
    return isInBox || (this.texture !== Texture.EMPTY && super.containsPoint(point));
  }

  /** Most nodes have drawn nothing, and have nothing to give back to the graphics card. */
  unload(): void {
    for (const _drawn in this._gpuData) {
      super.unload();
      return;
    }
  }

  /** Takes the children along, but never the pictures: others show them too. */
  destroy(): void {
    if (this.destroyed) return;
    clearTweens(this);
    gameClock.clearAll(this);
    plainClock.clearAll(this);
    super.destroy({ children: true });
  }

  #listen(event: 'pointertap' | 'pointerdown', fn: PointerHandler, owner: object): this {
    this.on(event, ({ global }) => fn.call(owner, { x: global.x, y: global.y }));
    this.#isListening = true;
    this.#updateEventMode();
    return this;
  }

  #drawBy(pipe: string): void {
    if (pipe === this.renderPipeId) return;
    this.renderPipeId = pipe;
    this.#relist();
  }

  /** The renderer keeps a list of what it draws, and has to make it anew. */
  #relist(): void {
    const group = this.renderGroup ?? this.parentRenderGroup;
    if (group) group.structureDidChange = true;
  }

  #updateEventMode(): void {
    if (!this.#touchable) this.eventMode = 'none';
    else this.eventMode = this.#isListening ? 'static' : 'passive';
  }

  #look(rect: Rect): void {
    if (!this.#view) this.#startLooking();
    const view = this.#view as Rectangle;
    const resized = view.width !== rect.width || view.height !== rect.height;
    view.copyFrom(rect as Rectangle);
    // On whole pixels, or seams show between tiles and figures shimmer.
    const { resolution } = display;
    this.pivot.set(Math.round(rect.x * resolution) / resolution, Math.round(rect.y * resolution) / resolution);
    if (resized) this.#updateColors();
  }

  #startLooking(): void {
    this.#view = new Rectangle();
    this.hitArea = this.#view;
    this.filterArea = this.#view;
    // So that a moving camera touches one matrix instead of every child.
    this.isRenderGroup = true;
  }

  #stopLooking(): void {
    this.#view = null;
    this.hitArea = null;
    this.filterArea = undefined;
    this.pivot.set(0, 0);
    this.#updateColors();
  }

  #updateColors(): void {
    const isGrayHolder = this.#matrix === grayMatrix && !this.#drawsAlone() && !this.#view;
    this.#holdGray(isGrayHolder);
    const light = this.#matrix && this.#drawsAlone() ? lightOf(this.#matrix) : undefined;
    const tint = this.#matrix && light === undefined && !isGrayHolder ? tintOf(this.#matrix) : white;
    this.#dim(tint ?? white);
    if (light !== this.#light) this.#shine(light);
    // A filter draws nothing outside its area, which is what cuts a view that is smaller than the stage.
    const cuts = this.#view && (this.#view.width < display.width || this.#view.height < display.height);
    if (tint === undefined || cuts) this.#useFilter(tint === undefined ? this.#matrix : null);
    else if (this.filters) this.filters = null;
  }

  /** A colour of its own stays, unless the matrix brings one. */
  #dim(tint: number): void {
    if (tint === this.#dimmed) return;
    this.#dimmed = tint;
    this.tint = tint;
  }

  #holdGray(on: boolean): void {
    if (on === Object.hasOwn(this, 'collectRenderables')) return;
    if (on) this.collectRenderables = collectGray;
    else Reflect.deleteProperty(this, 'collectRenderables');
    this.#relist();
  }

  #drawsAlone(): boolean {
    return this.renderPipeId !== '' && this.children.length === 0;
  }

  #shine(light?: number): void {
    this.#light = light;
    lightUp(this, light ?? 0);
    this.onViewUpdate();
  }

  #useFilter(matrix: readonly number[] | null): void {
    this.#filter ??= new ColorMatrixFilter();
    if (matrix) this.#filter.matrix = [...matrix] as ColorMatrix;
    else this.#filter.reset();
    if (!this.filters?.length) this.filters = [this.#filter];
  }
}
