import { Texture } from 'pixi.js';
import { display } from './display';
import { loadFont } from './fonts';
import { paint, wipe } from './ink';
import { Node } from './node';
import { paintShared, wipeShared } from './sheet';

export interface Look {
  size: number;
  /** "#rrggbb" or "#rrggbbaa". */
  color: string;
  /** Width of the outline; 0 is none. */
  stroke: number;
  strokeColor: string;
}

const pen = document.createElement('canvas').getContext('2d') as CanvasRenderingContext2D;
/** Height of a line, and of its baseline below the top, as multiples of the font size. */
const lineHeight = 1.45;
const baseline = 1.12;

/**
 * One line of plain text on a map or in a battle. Its position is its top left corner, or the middle of its top edge if
 * `centred`. For anything more use the texts of `src/ui/`.
 */
export class Label extends Node {
  renderPipeId = 'sprite';

  private readonly look: Look = { size: 20, color: '#ffffff', stroke: 0, strokeColor: '#000000' };
  private line = '';
  private isCentred = false;
  private lineWidth = 0;

  constructor(text = '', look: Partial<Look> = {}) {
    super();
    Object.assign(this.look, look);
    this.text = text;
    display.painters.add(this);
  }

  get text(): string {
    return this.line;
  }

  set text(value: string | number) {
    if (String(value) === this.line) return;
    this.line = String(value);
    this.print();
    void this.awaitFont(this.line);
  }

  get textWidth(): number {
    return this.lineWidth;
  }

  get textHeight(): number {
    return this.look.size * lineHeight;
  }

  get centred(): boolean {
    return this.isCentred;
  }

  set centred(value: boolean) {
    this.isCentred = value;
    this.print();
  }

  get size(): number {
    return this.look.size;
  }

  set size(size: number) {
    this.restyle({ size });
  }

  get color(): string {
    return this.look.color;
  }

  set color(color: string) {
    this.restyle({ color });
  }

  get stroke(): number {
    return this.look.stroke;
  }

  set stroke(stroke: number) {
    this.restyle({ stroke });
  }

  get strokeColor(): string {
    return this.look.strokeColor;
  }

  set strokeColor(strokeColor: string) {
    this.restyle({ strokeColor });
  }

  repaint(): void {
    this.print();
  }

  destroy(): void {
    display.painters.delete(this);
    if (!this.destroyed) this.clear();
    super.destroy();
  }

  private get font(): string {
    return `700 ${this.look.size}px "Noto Sans SC", sans-serif`;
  }

  private restyle(change: Partial<Look>): void {
    Object.assign(this.look, change);
    this.print();
  }

  /** Prints the text again when its font has loaded. */
  private async awaitFont(text: string): Promise<void> {
    if (document.fonts.check(this.font, text)) return;
    await loadFont(this.font, text);
    if (!this.destroyed && this.line === text) this.print();
  }

  private print(): void {
    this.clear();
    pen.font = this.font;
    this.lineWidth = pen.measureText(this.line).width;
    if (!this.line) return;
    const margin = this.look.stroke + 1;
    const width = this.lineWidth + 2 * margin;
    const height = this.textHeight + 2 * margin;
    const { resolution } = display;
    const draw = (letters: CanvasRenderingContext2D) => this.draw(letters, margin);
    this.texture = paintShared(width, height, resolution, draw) ?? paint(width, height, resolution, draw);
    this.anchor.set(this.isCentred ? 0.5 : margin / width, margin / height);
  }

  private draw(letters: CanvasRenderingContext2D, margin: number): void {
    const { size, color, stroke, strokeColor } = this.look;
    letters.font = this.font;
    letters.lineJoin = 'round';
    letters.strokeStyle = strokeColor;
    // The inner half of the line is covered by the letters.
    letters.lineWidth = stroke * 2;
    if (stroke > 0) letters.strokeText(this.line, margin, margin + size * baseline);
    letters.fillStyle = color;
    letters.fillText(this.line, margin, margin + size * baseline);
  }

  private clear(): void {
    const { texture } = this;
    this.texture = Texture.EMPTY;
    if (!wipeShared(texture)) wipe(texture);
  }
}
