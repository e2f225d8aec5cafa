import type { FederatedPointerEvent } from 'pixi.js';
import { gameClock, plainClock } from '../engine/clock';
import { grayMatrix } from '../engine/colorMatrix';
import { Node, type PointerInfo } from '../engine/node';
import { clearTweens } from '../engine/tween';
import { Callbacks } from './callbacks';
import type { AnyComponent } from './component';
import type { ButtonState, StateData } from './format';
import { isMeant, isScrolling } from './touch';

export interface ClickEvent extends PointerInfo {
  /** The innermost control under the finger that listens, or the one that code clicked. */
  readonly target: Control;
}

/** What every control can do. It keeps its own size and holds a display node, which never scales to that size. */
export class Control {
  readonly node = new Node();
  name = '';
  parent?: AnyComponent;
  /** A free slot, such as for the object that drives a list's cell. */
  data: unknown;
  /** Text that the markup gives along for the code. */
  authored = '';
  /** How x, y, width and height follow the growth of the parent. */
  grow?: readonly [x: number, y: number, width: number, height: number];
  /** Off: stands behind a line of controls instead of in it. */
  inFlow = true;
  /** The only state of the button around it in which it shows. */
  when?: ButtonState;
  /** How it looks in the states of the button around it. */
  states?: Partial<Record<ButtonState, StateData>>;

  private scalesX = 1;
  private scalesY = 1;
  private pressedScale = 1;
  private turnsAtX = 0;
  private turnsAtY = 0;
  private anchored = false;
  private shown = true;
  private inState = true;
  private takesTouch = true;
  private hearsTaps = false;
  private isSolid = false;
  private isGray = false;
  private isWaiting = false;
  private order = 0;
  private readonly clicks = new Callbacks<ClickEvent>();

  get x(): number {
    return this.node.x;
  }

  set x(value: number) {
    this.node.x = value;
  }

  get y(): number {
    return this.node.y;
  }

  set y(value: number) {
    this.node.y = value;
  }

  setPosition(x: number, y: number): this {
    this.node.position.set(x, y);
    return this;
  }

  get width(): number {
    return this.node.width;
  }

  set width(value: number) {
    this.setSize(value, this.height);
  }

  get height(): number {
    return this.node.height;
  }

  set height(value: number) {
    this.setSize(this.width, value);
  }

  setSize(width: number, height: number): this {
    if (width === this.width && height === this.height) return this;
    const wider = width - this.width;
    const higher = height - this.height;
    this.node.width = width;
    this.node.height = height;
    this.place();
    this.resized(wider, higher);
    this.parent?.reflow();
    return this;
  }

  get scaleX(): number {
    return this.scalesX;
  }

  set scaleX(value: number) {
    this.setScale(value, this.scalesY);
  }

  get scaleY(): number {
    return this.scalesY;
  }

  set scaleY(value: number) {
    this.setScale(this.scalesX, value);
  }

  setScale(x: number, y = x): this {
    this.scalesX = x;
    this.scalesY = y;
    this.node.scale.set(x * this.pressedScale, y * this.pressedScale);
    return this;
  }

  get pivotX(): number {
    return this.turnsAtX;
  }

  set pivotX(value: number) {
    this.setPivot(value, this.turnsAtY, this.anchored);
  }

  get pivotY(): number {
    return this.turnsAtY;
  }

  set pivotY(value: number) {
    this.setPivot(this.turnsAtX, value, this.anchored);
  }

  /** On: x and y are the place of the pivot. Off: that of the top left corner, whatever the pivot is. */
  get pivotAsAnchor(): boolean {
    return this.anchored;
  }

  set pivotAsAnchor(value: boolean) {
    this.setPivot(this.turnsAtX, this.turnsAtY, value);
  }

  /** The point about which the control turns and scales, as shares of its size. */
  setPivot(x: number, y: number, asAnchor = false): this {
    this.turnsAtX = x;
    this.turnsAtY = y;
    this.anchored = asAnchor;
    this.place();
    return this;
  }

  /** Degrees, clockwise. */
  get rotation(): number {
    return this.node.angle;
  }

  set rotation(value: number) {
    this.node.angle = value;
  }

  get alpha(): number {
    return this.node.alpha;
  }

  set alpha(value: number) {
    this.node.alpha = value;
  }

  get visible(): boolean {
    return this.shown;
  }

  set visible(value: boolean) {
    if (value === this.shown) return;
    this.shown = value;
    this.showOrHide();
  }

  /** Off: neither the control nor what it holds takes a tap, and the tap reaches what lies beneath. */
  get touchable(): boolean {
    return this.takesTouch;
  }

  set touchable(value: boolean) {
    this.takesTouch = value;
    this.updateTouch();
  }

  /** Takes every tap in its box, also where nobody listens: windows, veils, panels. */
  get solid(): boolean {
    return this.isSolid;
  }

  set solid(value: boolean) {
    this.isSolid = value;
    this.updateTouch();
  }

  /** Look only: a grey control still takes taps. */
  get grayed(): boolean {
    return this.isGray || this.isWaiting;
  }

  set grayed(value: boolean) {
    if (value === this.isGray) return;
    this.isGray = value;
    if (!this.isWaiting) this.showGray(value);
  }

  /** Off: grey and deaf. */
  get enabled(): boolean {
    return this.takesTouch && !this.grayed;
  }

  set enabled(value: boolean) {
    this.touchable = value;
    this.grayed = !value;
  }

  /** On: grey until an answer has come, whatever else becomes of it meanwhile. It keeps taps from what lies below. */
  get waits(): boolean {
    return this.isWaiting;
  }

  set waits(value: boolean) {
    if (value === this.isWaiting || this.disposed) return;
    this.isWaiting = value;
    this.updateTouch();
    if (!this.isGray) this.showGray(value);
  }

  /** A higher one stands above its siblings, also above those that come later. */
  get sortingOrder(): number {
    return this.order;
  }

  set sortingOrder(value: number) {
    if (value === this.order) return;
    this.order = value;
    this.parent?.addChild(this);
  }

  /** What a player reads on it, and sees if pictures count. Numbers don't: they change while he goes on tapping. */
  face(_withPictures: boolean): string {
    return '';
  }

  get disposed(): boolean {
    return this.node.destroyed;
  }

  /** The same handler of the same owner is kept once, so a cell may be bound at every redraw. */
  onClick(fn: (event: ClickEvent) => void, owner: object): this {
    this.clicks.add(fn, owner);
    this.updateTouch();
    return this;
  }

  /** In place of whatever else the owner did at a tap: for cells, which show one thing after the other. */
  onlyClick(fn: (event: ClickEvent) => void, owner: object): this {
    return this.offClick(undefined, owner).onClick(fn, owner);
  }

  /** Without a handler all of the owner go, without an owner all there are. */
  offClick(fn?: (event: ClickEvent) => void, owner?: object): this {
    this.clicks.remove(fn, owner);
    this.updateTouch();
    return this;
  }

  /** Does what a finger would do. */
  click(): void {
    const { x, y } = this.localToStage(this.width / 2, this.height / 2);
    this.tap({ target: this, x, y });
  }

  localToStage(x = 0, y = 0): PointerInfo {
    return this.node.toGlobal({ x, y });
  }

  stageToLocal(x: number, y: number): PointerInfo {
    return this.node.toLocal({ x, y });
  }

  removeFromParent(): void {
    this.parent?.removeChild(this);
  }

  /** Takes along what it holds, its tweens and its timers. */
  dispose(): void {
    if (this.disposed) return;
    this.removeFromParent();
    clearTweens(this);
    gameClock.clearAll(this);
    plainClock.clearAll(this);
    this.clicks.remove();
    this.node.destroy();
  }

  /** The button around it has changed its state. What code has hidden stays hidden. */
  enterState(state: ButtonState): void {
    this.inState = !this.when || this.when === state;
    this.showOrHide();
    if (this.states) this.restyle(this.states[state] ?? {});
  }

  /** The innermost control that listens takes the tap; its holders hear nothing of it, except for a list. */
  tap(event: ClickEvent): void {
    if (this.parent) this.parent.tapChild(this, event);
    else this.answer(event);
  }

  /** Runs the handlers, and tells whether the tap ends here. */
  answer(event: ClickEvent): boolean {
    const { any } = this.clicks;
    this.clicks.run(event);
    return any || this.isSolid;
  }

  /** Whatever the state does not name is as the markup has it. */
  protected restyle(_state: StateData): void {}

  /** The new size is set already. */
  protected resized(_wider: number, _higher: number): void {}

  protected showGray(gray: boolean): void {
    this.node.colorMatrix = gray ? grayMatrix : null;
  }

  /** Off: a tap on it does nothing. Windows only keep it from what lies below. */
  protected get hears(): boolean {
    return this.clicks.any || !!this.parent?.holdsCells;
  }

  protected get wantsTouch(): boolean {
    return this.isSolid || this.clicks.any;
  }

  protected updateTouch(): void {
    const wantsTouch = this.isWaiting || this.wantsTouch;
    if (wantsTouch && !this.hearsTaps) this.node.on('pointertap', this.onPointerTap);
    this.hearsTaps ||= wantsTouch;
    const isOff = !this.takesTouch && !this.isWaiting;
    this.node.eventMode = isOff ? 'none' : wantsTouch ? 'static' : 'passive';
    this.node.interactiveChildren = !this.isWaiting;
  }

  /** On top of the scale that the code has set. */
  protected set pressScale(value: number) {
    this.pressedScale = value;
    this.setScale(this.scalesX, this.scalesY);
  }

  protected get pressScale(): number {
    return this.pressedScale;
  }

  private readonly onPointerTap = (event: FederatedPointerEvent): void => {
    event.stopPropagation();
    if (this.isWaiting || isScrolling(event) || (this.hears && !isMeant(event.global, ...this.aim))) return;
    this.tap({ target: this, x: event.global.x, y: event.global.y });
  };

  /**
   * What a tap on it is meant for, and how that looks. In a list the whole cell tells it; elsewhere a picture often shows no
   * more than how often he has tapped.
   */
  protected get aim(): [target: object, face: string] {
    return [this, this.cell?.face(true) ?? this.face(false)];
  }

  /** That of the list in which it stands, or which it is. */
  protected get cell(): Control | undefined {
    return this.parent?.holdsCells ? this : this.parent?.cell;
  }

  private showOrHide(): void {
    const visible = this.shown && this.inState;
    if (visible === this.node.visible) return;
    this.node.visible = visible;
    this.parent?.reflow();
  }

  private place(): void {
    const x = this.turnsAtX * this.width;
    const y = this.turnsAtY * this.height;
    if (this.anchored) this.node.pivot.set(x, y);
    else this.node.origin.set(x, y);
    if (this.anchored) this.node.origin.set(0, 0);
    else this.node.pivot.set(0, 0);
  }
}
