import { type FederatedPointerEvent, Rectangle } from 'pixi.js';
import { sound } from '../engine/sound';
import { type Tween, tweenValue } from '../engine/tween';
import { Callbacks } from './callbacks';
import { Component } from './component';
import { type ClickEvent, Control } from './control';
import type { ButtonState } from './format';
import { Label } from './label';
import { Loader } from './loader';
import { press } from './touch';

export type ButtonKind = 'button' | 'check' | 'radio';

/** Points by which each side moves inwards while the button is pressed. */
const pressDepth = 4;

/** A button, check box or radio button. A tap changes the state before any handler runs. */
export class Button<in out K extends string = string> extends Component<K> {
  /** Of the radio buttons in one parent and group, only one is on. */
  group = '';
  /** Address of the sound of a tap. */
  sound?: string;

  private isOn = false;
  private readonly changes = new Callbacks();
  private springing?: Tween;

  constructor(readonly kind: ButtonKind = 'button') {
    super();
    this.setPivot(0.5, 0.5);
    this.node.cursor = 'pointer';
    this.node.on('pointerdown', this.onPress);
    this.updateTouch();
  }

  /** The text of the child "title". */
  get title(): string {
    return this.titleLabel?.text ?? '';
  }

  set title(value: string | number) {
    if (this.titleLabel) this.titleLabel.text = value;
  }

  /** The address that the child "icon" shows. */
  get icon(): string {
    return this.iconLoader?.url ?? '';
  }

  set icon(value: string | undefined) {
    if (this.iconLoader) this.iconLoader.url = value;
  }

  /** Setting it from code runs no `onChange` handlers. */
  get selected(): boolean {
    return this.isOn;
  }

  set selected(value: boolean) {
    if (value === this.isOn) return;
    this.isOn = value;
    if (value && this.kind === 'radio') this.freeOthers();
    this.showState();
  }

  /** Runs when the player has changed the state. */
  onChange(fn: () => void, owner: object): this {
    this.changes.add(fn, owner);
    return this;
  }

  answer(event: ClickEvent): boolean {
    if (this.sound) void sound.playSound(this.sound);
    const before = this.isOn;
    if (this.kind === 'check') this.selected = !before;
    if (this.kind === 'radio') this.selected = true;
    if (this.isOn !== before) this.changes.run();
    return super.answer(event) || this.kind !== 'button';
  }

  release(): void {
    if (this.pressScale === 1 || this.disposed) return;
    this.node.hitArea = null;
    const show = (scale: number) => {
      this.pressScale = scale;
    };
    this.springing = tweenValue(this.pressScale, 1, 160, show, { ease: 'backOut' });
  }

  dispose(): void {
    this.springing?.stop();
    super.dispose();
  }

  complete(): void {
    this.showState();
  }

  /** For a button inside a button. The outer one only decides whether it shows; its parts follow its own state. */
  enterState(state: ButtonState): void {
    super.enterState(state);
    this.showState();
  }

  protected get hears(): boolean {
    return true;
  }

  /** Quick taps on neighbouring tabs all count. */
  protected get aim(): [target: object, face: string] {
    return this.kind === 'radio' && this.parent && !this.cell ? [this.parent, ''] : super.aim;
  }

  protected get wantsTouch(): boolean {
    return true;
  }

  protected showGray(gray: boolean): void {
    super.showGray(gray);
    this.showState();
  }

  private readonly onPress = (event: FederatedPointerEvent): void => {
    if (this.waits) return;
    this.springing?.stop();
    this.pressScale = 1 - (2 * pressDepth) / Math.max(this.width, this.height, 40);
    // The edge that has moved inwards still belongs to the button.
    this.node.hitArea = new Rectangle(0, 0, this.width, this.height).pad(pressDepth / this.pressScale);
    press(event, this);
  };

  /** Passes the button's state on to its parts. */
  private showState(): void {
    const state = this.grayed ? 'gray' : this.isOn ? 'on' : 'off';
    for (const child of this.children) if (child instanceof Control) child.enterState(state);
  }

  private get titleLabel(): Label | undefined {
    const title = this.findChild('title');
    return title instanceof Label ? title : undefined;
  }

  private get iconLoader(): Loader | undefined {
    const icon = this.findChild('icon');
    return icon instanceof Loader ? icon : undefined;
  }

  private freeOthers(): void {
    for (const other of this.parent?.children ?? []) {
      if (other !== this && other instanceof Button && other.kind === 'radio' && other.group === this.group) {
        other.selected = false;
      }
    }
  }
}
