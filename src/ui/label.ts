import { Control } from './control';
import type { StateData, TextData, TextLook } from './format';
import { findLook } from './library';
import { DigitsView } from './text/digitsView';
import { legible } from './text/ink';
import type { Piece } from './text/markup';
import { TextView } from './text/textView';
import type { TextStyle } from './text/typeset';

const numbers = /\d[\d.,:/%]*万?/g;

/** Plain text. Line feeds break the line, and several blanks in a row all show. */
export class Label extends Control {
  /** Makes the label as large as its text. */
  autoSize = false;

  /** Created with the first text, as many labels never get one. */
  protected view?: TextView | DigitsView;
  private content = '';
  /** The colour from the markup. `ownColor`, set by code, takes its place. */
  private setColor?: string;
  private ownColor = '';
  private ownSize?: number;

  constructor(
    private readonly setup: Omit<TextData, 'box'>,
    protected look: TextLook,
  ) {
    super();
    this.setColor = setup.color;
    this.ownSize = setup.size;
  }

  get text(): string {
    return this.content;
  }

  set text(value: string | number) {
    const text = String(value);
    if (text === this.content) return;
    this.content = text;
    this.draw();
  }

  face(): string {
    return this.content.replace(numbers, '');
  }

  /** "#rrggbb". Empty for the colour from the markup. */
  get color(): string {
    return this.ownColor;
  }

  set color(value: string) {
    this.ownColor = value;
    this.draw();
  }

  /** Uses a text style of the package Common instead of the one from the markup. */
  wear(style: string): void {
    this.look = findLook(`Common/${style}`) ?? this.look;
    this.draw();
  }

  get fontSize(): number {
    return this.ownSize ?? this.look.size;
  }

  set fontSize(value: number) {
    this.ownSize = value;
    this.draw();
  }

  get textWidth(): number {
    return this.view?.layout.width ?? 0;
  }

  get textHeight(): number {
    return this.view?.layout.height ?? 0;
  }

  protected restyle({
    look = this.setup.look,
    color = this.setup.color,
    alpha = this.setup.alpha ?? 1,
  }: StateData): void {
    this.look = findLook(look) ?? this.look;
    this.setColor = color;
    this.alpha = alpha;
    this.draw();
  }

  protected piecesOf(text: string): Piece[] {
    return [{ text }];
  }

  protected draw(): void {
    if (!this.view && !this.content) return;
    this.view ??= this.createView();
    this.view.show(this.content, () => this.piecesOf(this.content), this.style());
    this.arrange();
  }

  private createView(): TextView | DigitsView {
    const view = this.node.addChild(this.setup.digits ? new DigitsView() : new TextView());
    view.onResize = () => this.arrange();
    return view;
  }

  protected resized(): void {
    if (this.setup.wrap && !this.autoSize) this.draw();
    else this.arrange();
  }

  /** Aligns the text in the box. */
  protected arrange(): void {
    const { view } = this;
    if (!view) return;
    const { align, valign, wrap, fit } = this.setup;
    const { width, height } = view.layout;
    if (this.autoSize && this.content) this.setSize(wrap ? this.width : width, height);
    const scale = fit && width > this.width ? this.width / width : 1;
    view.scale.set(scale);
    view.x = shareOf(align ?? 'left') * (this.width - width * scale);
    view.y = shareOf(valign ?? (wrap ? 'top' : 'middle')) * (this.height - height * scale);
  }

  private style(): TextStyle {
    return {
      look: this.look,
      size: this.ownSize,
      color: this.ownColor ? legible(this.ownColor, this.look.ground) : this.setColor,
      align: this.setup.align,
      wrapAt: this.setup.wrap ? this.width : undefined,
    };
  }
}

function shareOf(place: string): number {
  return place === 'left' || place === 'top' ? 0 : place === 'right' || place === 'bottom' ? 1 : 0.5;
}
