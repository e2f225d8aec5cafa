import { Text, TextStyle } from 'pixi.js';
import { Node } from './node';

export interface Look {
  size: number;
  /** "#rrggbb" or "#rrggbbaa". */
  color: string;
  /** Width of the outline; 0 is none. */
  stroke: number;
  strokeColor: string;
}

/** Plain text, drawn from its top left corner, or round the middle of its top edge when `centred`. Longer texts, links and pictures in them are the kit's business. */
export class Label extends Node {
  private readonly look: Look = { size: 20, color: '#ffffff', stroke: 0, strokeColor: '#000000' };
  private readonly glyphs = this.addChild(new Text({ style: styleOf(this.look) }));

  constructor(text = '', look: Partial<Look> = {}) {
    super();
    this.restyle(look);
    this.text = text;
  }

  get text(): string {
    return this.glyphs.text;
  }

  set text(value: string | number) {
    this.glyphs.text = value;
  }

  get textWidth(): number {
    return this.glyphs.width;
  }

  get textHeight(): number {
    return this.glyphs.height;
  }

  /** Stays in the middle whatever the text becomes. */
  get centred(): boolean {
    return this.glyphs.anchor.x > 0;
  }

  set centred(value: boolean) {
    this.glyphs.anchor.x = value ? 0.5 : 0;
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

  private restyle(change: Partial<Look>): void {
    Object.assign(this.look, change);
    this.glyphs.style = styleOf(this.look);
  }
}

/** One style for all labels that look alike: textures are shared by style, not by text. */
const styles = new Map<string, TextStyle>();

function styleOf({ size, color, stroke, strokeColor }: Look): TextStyle {
  const key = `${size} ${color} ${stroke} ${strokeColor}`;
  const style = styles.get(key) ?? makeStyle({ size, color, stroke, strokeColor });
  styles.set(key, style);
  return style;
}

function makeStyle({ size, color, stroke, strokeColor }: Look): TextStyle {
  return new TextStyle({
    fontFamily: ['Noto Sans SC', 'sans-serif'],
    fontSize: size,
    fill: color,
    // Drawn half inside the letters.
    stroke: stroke > 0 ? { color: strokeColor, width: stroke * 2, join: 'round' } : undefined,
  });
}

// A text that was drawn before its font arrived keeps the wrong letters until its style says that it changed.
document.fonts.addEventListener('loadingdone', () => {
  for (const style of styles.values()) style.update();
});
