import { plainClock } from '../engine/clock';
import { stage } from '../engine/stage';
import { Callbacks } from './callbacks';
import { Control } from './control';
import type { InputData, TextLook } from './format';
import { Label } from './label';

/**
 * A line, or several, that the player writes. The text is drawn like any other; while it is edited, a field of the page
 * lies over it, so that input methods and a phone's keyboard work.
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

  /** Code may set what it likes, and nobody is told. */
  set text(value: string | number) {
    this.show(String(value));
    if (this.field) this.field.value = this.content;
  }

  /** Runs at every change that the player makes. */
  onChange(fn: () => void, owner: object): this {
    this.changes.add(fn, owner);
    return this;
  }

  /** The player has pressed Enter: that is all he wanted to write. */
  onEnter(fn: () => void, owner: object): this {
    this.endings.add(fn, owner);
    return this;
  }

  /** On a phone only within a tap. */
  edit(): void {
    if (this.field) return;
    const field = document.createElement(this.setup.multiline ? 'textarea' : 'input');
    this.field = field;
    this.dress(field);
    field.value = this.content;
    field.addEventListener('input', this.read);
    field.addEventListener('compositionend', this.read);
    field.addEventListener('blur', this.finish);
    // The game has keys of its own.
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

  /** An input method shows its letters in the field first; the limits count when it is done. */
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

  /** Laid out in stage points and then scaled: a phone zooms the page for a field whose letters are small. */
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

  /** Its screen may have been hidden meanwhile. */
  private isSeen(): boolean {
    let node = this.node as typeof this.node | typeof this.node.parent;
    while (node?.parent && node.visible) node = node.parent;
    return node === stage.root;
  }
}
