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
  /** The innermost control under the finger that takes taps, or the one whose `click` was called. */
  readonly target: Control;
}

/** Milliseconds until a control turns grey while it waits, so that nothing flickers on a quick line. */
const unseenWait = 330;

/** The base of all controls. Its display node is never scaled to the control's size. */
export class Control {
  readonly node = new Node();
  name = '';
  parent?: AnyComponent;
  /** For any use by the code, such as the object that fills a list's cell. */
  data: unknown;
  /** The markup's `data` attribute. */
  authored = '';
  /** How much x, y, width and height change with each point that the parent grows. */
  grow?: readonly [x: number, y: number, width: number, height: number];
  /** False for the background of a flow, which doesn't stand in its line. */
  inFlow = true;
  /** If set, the control shows only in this state of the button around it. */
  when?: ButtonState;
  /** Its looks in the states of the button around it. */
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

  /** If true, x and y are the position of the pivot, otherwise that of the top left corner. */
  get pivotAsAnchor(): boolean {
    return this.anchored;
  }

  set pivotAsAnchor(value: boolean) {
    this.setPivot(this.turnsAtX, this.turnsAtY, value);
  }

  /** The point around which the control turns and scales, as fractions of its size. */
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

  /** If false, taps pass through the control and its children to what lies below. */
  get touchable(): boolean {
    return this.takesTouch;
  }

  set touchable(value: boolean) {
    this.takesTouch = value;
    this.updateTouch();
  }

  /** Keeps all taps in its box from what lies below, as windows and veils do. */
  get solid(): boolean {
    return this.isSolid;
  }

  set solid(value: boolean) {
    this.isSolid = value;
    this.updateTouch();
  }

  /** Changes only the look: a grey control still takes taps. */
  get grayed(): boolean {
    return this.isGray || this.isWaiting;
  }

  set grayed(value: boolean) {
    if (value === this.isGray) return;
    this.isGray = value;
    if (!this.isWaiting) this.showGray(value);
  }

  /** If false, the control is grey and takes no taps. */
  get enabled(): boolean {
    return this.takesTouch && !this.grayed;
  }

  set enabled(value: boolean) {
    this.touchable = value;
    this.grayed = !value;
  }

  /**
   * True while a request waits for its answer: the control and all in it ignore taps and turn grey, whatever else is set
   * meanwhile.
   */
  get waits(): boolean {
    return this.isWaiting;
  }

  set waits(value: boolean) {
    if (value === this.isWaiting || this.disposed) return;
    this.isWaiting = value;
    this.updateTouch();
    plainClock.clear(this, this.turnGray);
    if (value) plainClock.once(unseenWait, this, this.turnGray);
    else this.showGray(this.isGray);
  }

  private turnGray(): void {
    this.showGray(true);
  }

  /** A control with a higher order stays above its siblings, also above those added later. */
  get sortingOrder(): number {
    return this.order;
  }

  set sortingOrder(value: number) {
    if (value === this.order) return;
    this.order = value;
    this.parent?.addChild(this);
  }

  /**
   * What the control shows: its texts, and on request its pictures. It tells whether a second tap still hits the same thing,
   * so numbers are left out: they may change between two taps.
   */
  face(_withPictures: boolean): string {
    return '';
  }

  get disposed(): boolean {
    return this.node.destroyed;
  }

  /** The same handler of the same owner is kept once, so cells may add theirs whenever they are filled. */
  onClick(fn: (event: ClickEvent) => void, owner: object): this {
    this.clicks.add(fn, owner);
    this.updateTouch();
    return this;
  }

  /** Replaces all earlier handlers of the owner. For cells, which are filled again and again. */
  onlyClick(fn: (event: ClickEvent) => void, owner: object): this {
    return this.offClick(undefined, owner).onClick(fn, owner);
  }

  /** Without `fn` removes all handlers of the owner; without both, all handlers. */
  offClick(fn?: (event: ClickEvent) => void, owner?: object): this {
    this.clicks.remove(fn, owner);
    this.updateTouch();
    return this;
  }

  /** Does the same as a tap. */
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

  /** Also ends its children, tweens and timers. */
  dispose(): void {
    if (this.disposed) return;
    this.removeFromParent();
    clearTweens(this);
    gameClock.clearAll(this);
    plainClock.clearAll(this);
    this.clicks.remove();
    this.node.destroy();
  }

  /** Called when the button around it changes its state. A control hidden by code stays hidden. */
  enterState(state: ButtonState): void {
    this.inState = !this.when || this.when === state;
    this.showOrHide();
    if (this.states) this.restyle(this.states[state] ?? {});
  }

  /**
   * Handles a tap on this control. It goes outwards until a control has a use for it; lists also hear of taps that their
   * cells have handled.
   */
  tap(event: ClickEvent): void {
    if (this.parent) this.parent.tapChild(this, event);
    else this.answer(event);
  }

  /** Runs the handlers. Returns whether the tap ends here. */
  answer(event: ClickEvent): boolean {
    const { any } = this.clicks;
    this.clicks.run(event);
    return any || this.isSolid;
  }

  /** Applies the look of a state. What the state leaves out is as in the markup. */
  protected restyle(_state: StateData): void {}

  /** Called after the size has changed. */
  protected resized(_wider: number, _higher: number): void {}

  protected showGray(gray: boolean): void {
    this.node.colorMatrix = gray ? grayMatrix : null;
  }

  /** Whether a tap on it does anything. Solid controls, such as windows, may only keep taps from what lies below. */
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

  /** Multiplies the scale that the code has set. */
  protected set pressScale(value: number) {
    this.pressedScale = value;
    this.setScale(this.scalesX, this.scalesY);
  }

  protected get pressScale(): number {
    return this.pressedScale;
  }

  private readonly onPointerTap = (event: FederatedPointerEvent): void => {
    event.stopPropagation();
    if (isScrolling(event)) return;
    // Also a tap on what waits is the last one: the next may hit what the answer has put in its place.
    const isMine = !(this.hears || this.isWaiting) || isMeant(event.global, ...this.aim);
    if (isMine && !this.isWaiting) this.tap({ target: this, x: event.global.x, y: event.global.y });
  };

  /**
   * The target of a tap and what it shows, to compare with the next tap (see `isMeant`). In a list that is what the whole
   * cell shows. Elsewhere pictures don't count, as many change with every tap.
   */
  protected get aim(): [target: object, face: string] {
    return [this, this.cell?.face(true) ?? this.face(false)];
  }

  /** The cell of a list that contains this control, or is this control. */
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
