import { plainClock } from '../engine/clock';
import { stage } from '../engine/stage';
import { Callbacks } from './callbacks';
import { Control } from './control';
import type { InputData, TextLook } from './format';
import { Label } from './label';

/**
 * A text that the player can edit. Meanwhile an HTML field covers it, so that input methods and a phone's keyboard work.
 */
export class TextInput extends Control {
  maxLength: number;
  digitsOnly: boolean;

  private readonly label: Label;
  private readonly hint: Label;
  private content = '';
  private readonly changes = new Callbacks();
  private readonly endings = new Callbacks();
  private field?: HTMLInputElement | HTMLTextAreaElement;

  constructor(
    private readonly setup: Omit<InputData, 'box'>,
    private readonly look: TextLook,
  ) {
    super();
    const { maxLength, digitsOnly, multiline, hint = '' } = setup;
    this.maxLength = maxLength ?? Number.POSITIVE_INFINITY;
    this.digitsOnly = digitsOnly ?? false;
    const text = { ...setup, type: 'text', wrap: multiline, fit: !multiline } as const;
    this.label = new Label(text, look);
    this.hint = new Label(text, look);
    this.hint.alpha = 0.55;
    this.hint.text = hint;
    this.node.addChild(this.hint.node, this.label.node);
    this.node.cursor = 'text';
    this.onClick(this.edit, this);
  }

  get text(): string {
    return this.content;
  }

  /** Text set from code isn't checked, and runs no `onChange` handlers. */
  set text(value: string | number) {
    this.show(String(value));
    if (this.field) this.field.value = this.content;
  }

  /** Runs at every change that the player makes. */
  onChange(fn: () => void, owner: object): this {
    this.changes.add(fn, owner);
    return this;
  }

  /** Runs when the player has pressed Enter. */
  onEnter(fn: () => void, owner: object): this {
    this.endings.add(fn, owner);
    return this;
  }

  /** Opens the field. Phones show their keyboard only if this is called during a tap. */
  edit(): void {
    if (this.field) return;
    const field = document.createElement(this.setup.multiline ? 'textarea' : 'input');
    this.field = field;
    this.dress(field);
    field.value = this.content;
    field.addEventListener('input', this.read);
    field.addEventListener('compositionend', this.read);
    field.addEventListener('blur', this.finish);
    // `onKey` also keeps the game from reacting to the keys.
    field.addEventListener('keydown', (event) => this.onKey(event as KeyboardEvent));
    document.body.append(field);
    this.label.visible = false;
    this.follow();
    plainClock.frameLoop(1, this, this.follow);
    field.focus();
  }

  dispose(): void {
    this.finish();
    this.label.dispose();
    this.hint.dispose();
    super.dispose();
  }

  protected resized(): void {
    this.label.setSize(this.width, this.height);
    this.hint.setSize(this.width, this.height);
  }

  private show(text: string): void {
    this.content = text;
    this.label.text = this.setup.secret ? '●'.repeat(text.length) : text;
    this.hint.visible = text === '';
  }

  /** Reads the field. While an input method composes a character, the limits don't apply yet. */
  private readonly read = (event: Event): void => {
    const field = this.field;
    if (!field || (event as InputEvent).isComposing) return;
    const allowed = this.digitsOnly ? field.value.replace(/\D/g, '') : field.value;
    const text = [...allowed].slice(0, this.maxLength).join('');
    if (text !== field.value) field.value = text;
    if (text === this.content) return;
    this.show(text);
    this.changes.run();
  };

  private onKey(event: KeyboardEvent): void {
    event.stopPropagation();
    if (event.key !== 'Enter' || event.isComposing || this.setup.multiline) return;
    this.finish();
    this.endings.run();
  }

  private readonly finish = (): void => {
    const { field } = this;
    if (!field) return;
    this.field = undefined;
    plainClock.clear(this, this.follow);
    field.remove();
    this.label.visible = true;
  };

  private dress(field: HTMLInputElement | HTMLTextAreaElement): void {
    const { color, align = 'left', size = this.look.size, secret } = this.setup;
    const { fill, font, weight = 400 } = this.look;
    if (secret && field instanceof HTMLInputElement) field.type = 'password';
    if (this.digitsOnly) field.inputMode = 'numeric';
    field.autocomplete = 'off';
    Object.assign(field.style, {
      position: 'fixed',
      left: '0',
      top: '0',
      margin: '0',
      border: '0',
      padding: '0',
      outline: '0',
      resize: 'none',
      background: 'none',
      transformOrigin: '0 0',
      font: `${weight} ${size}px / 1.4 ${font}`,
      color: color ?? (typeof fill === 'string' ? fill : fill[0]),
      textAlign: align,
    });
  }

  /** Moves the field over the text. It is laid out in points and then scaled, as phones zoom into fields with small letters. */
  private readonly follow = (): void => {
    const { field } = this;
    if (!this.isSeen()) this.finish();
    if (!field) return;
    const canvas = stage.canvas.getBoundingClientRect();
    const scale = canvas.width / stage.width;
    const { a, d, tx, ty } = this.node.worldTransform;
    field.style.width = `${this.width}px`;
    field.style.height = `${this.height}px`;
    field.style.transform = `translate(${canvas.left + tx * scale}px, ${canvas.top + ty * scale}px) scale(${a * scale}, ${d * scale})`;
  };

  /** False if a parent has been hidden or removed. */
  private isSeen(): boolean {
    let node = this.node as typeof this.node | typeof this.node.parent;
    while (node?.parent && node.visible) node = node.parent;
    return node === stage.root;
  }
}
