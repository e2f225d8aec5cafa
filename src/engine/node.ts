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

/** Position of the pointer on the stage, in points. */
export interface PointerInfo {
  readonly x: number;
  readonly y: number;
}

const white = 0xffffff;

type PointerHandler = (pointer: PointerInfo) => void;

/**
 * The base of everything on the stage. Taps pass through it unless it, or a child, listens for them.
 *
 * It is a sprite that draws nothing by itself, so that pictures and animations need no second node inside: on a full map
 * there are hundreds.
 */
export class Node extends Sprite {
  name = '';
  renderPipeId = '';
  allowChildren = true;

  // `#` keeps these names free for the many classes that extend this one.
  #width = 0;
  #height = 0;
  #view: Rectangle | null = null;
  #matrix: readonly number[] | null = null;
  #filter?: ColorMatrixFilter;
  #light?: number;
  #dimmed = white;
  #touchable = true;
  #isListening = false;
  /** Bounds of the picture that `drawPicture` draws. */
  #frame?: BoundsData;

  /** Size of the box that takes taps. It doesn't scale what is drawn. */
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

  /** At 0 the node isn't drawn, but still takes taps. */
  set alpha(value: number) {
    super.alpha = value;
    this.culled = value <= 0;
  }

  /** If false, neither the node nor its children take taps. */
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

  /** A camera: only this part of the content shows, at the node's position. It sets the pivot. */
  set scrollRect(rect: Rect | null) {
    if (rect) this.#look(rect);
    else if (this.#view) this.#stopLooking();
  }

  get colorMatrix(): readonly number[] | null {
    return this.#matrix;
  }

  /** 4 × 5 numbers, row by row, for colours that aren't premultiplied by alpha. */
  set colorMatrix(matrix: readonly number[] | null) {
    this.#matrix = matrix;
    this.#updateColors();
  }

  /** Draws a picture at any position in the node, which saves a child for it. */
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

  /** Returns the first node of that name, at any depth. */
  find<T extends Node = Node>(name: string): T | undefined {
    for (const child of this.children) {
      if (!(child instanceof Node)) continue;
      const found = child.name === name ? child : child.find(name);
      if (found) return found as T;
    }
    return undefined;
  }

  /** Overrides the hit test of PixiJS. */
  containsPoint(point: PointerInfo): boolean {
    const isInBox = point.x >= 0 && point.y >= 0 && point.x < this.#width && point.y < this.#height;
    return isInBox || (this.texture !== Texture.EMPTY && super.containsPoint(point));
  }

  /** Skips the work for the many nodes that have never drawn anything. */
  unload(): void {
    for (const _drawn in this._gpuData) {
      super.unload();
      return;
    }
  }

  /** Also destroys the children, but no textures, which others may show, too. */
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

  /** Makes the renderer rebuild its list of what to draw. */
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
    // Rounded to whole pixels, or there would be seams between tiles, and figures would shimmer.
    const { resolution } = display;
    this.pivot.set(Math.round(rect.x * resolution) / resolution, Math.round(rect.y * resolution) / resolution);
    if (resized) this.#updateColors();
  }

  #startLooking(): void {
    this.#view = new Rectangle();
    this.hitArea = this.#view;
    this.filterArea = this.#view;
    // Makes a camera move cost one matrix instead of one for each child.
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
    // Views smaller than the stage are cut by a filter, which draws nothing outside its area.
    const cuts = this.#view && (this.#view.width < display.width || this.#view.height < display.height);
    if (tint === undefined || cuts) this.#useFilter(tint === undefined ? this.#matrix : null);
    else if (this.filters) this.filters = null;
  }

  /** Leaves a tint that others have set unless the matrix changes it. */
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
