import { Texture } from 'pixi.js';
import { display } from '../../engine/display';
import { loadFont } from '../../engine/fonts';
import { paint, wipe } from '../../engine/ink';
import type { TextLook } from '../format';
import type { Piece } from './markup';
import { forgetFont, type Span, sizeOf, type TextStyle, type Typeset, typeset } from './typeset';

/** A view of a print, which is told when the print was drawn again, for instance because its font has loaded. */
export interface Reader {
  printed(): void;
}

/** A drawn text, shared by all views that show the same text in the same style. */
export interface Print {
  readonly key: string;
  readonly pieces: readonly Piece[];
  readonly style: TextStyle;
  readonly readers: Set<Reader>;
  layout: Typeset;
  texture: Texture;
  /** How far the texture reaches beyond the layout on every side. */
  margin: number;
}

const prints = new Map<string, Print>();
const looks = new WeakMap<TextLook, number>();
let lookCount = 0;

/** In pixels. Every phone supports this size. */
const largestTexture = 4096;
/** How much area, in square points, unused prints may fill. They are kept for screens that open again. */
const mostSpare = 1_000_000;
let spare = 0;

display.painters.add({
  repaint() {
    for (const print of [...prints.values()]) redraw(print);
  },
});

/** Returns the print of a text, which `source` identifies. `pieces` is called only if the text has to be drawn. */
export function takePrint(source: string, pieces: () => readonly Piece[], style: TextStyle, reader: Reader): Print {
  const key = [idOf(style.look), style.size, style.color, style.align, style.wrapAt, source].join('|');
  const print = prints.get(key) ?? make(key, pieces(), style);
  if (print.readers.size === 0) spare -= areaOf(print);
  print.readers.add(reader);
  return print;
}

/** A print without readers is kept for a while. */
export function returnPrint(print: Print, reader: Reader): void {
  if (!print.readers.delete(reader) || print.readers.size > 0) return;
  spare += areaOf(print);
  // Moves it to the end, as `forgetOldest` begins at the start.
  prints.delete(print.key);
  prints.set(print.key, print);
  forgetOldest();
}

function make(key: string, pieces: readonly Piece[], style: TextStyle): Print {
  const layout = typeset(pieces, style);
  const print = { key, pieces, style, readers: new Set<Reader>(), layout, ...draw(layout, style) };
  prints.set(key, print);
  spare += areaOf(print);
  void awaitFonts(print);
  return print;
}

/** Draws the text again when its fonts have loaded. */
async function awaitFonts(print: Print): Promise<void> {
  const missing = print.layout.spans.filter(({ font, text }) => !document.fonts.check(font, text));
  if (missing.length === 0) return;
  await Promise.all(missing.map(({ font, text }) => loadFont(font, text)));
  for (const { font } of missing) forgetFont(font);
  if (prints.get(print.key) === print) redraw(print);
}

function redraw(print: Print): void {
  const { texture, readers, style } = print;
  if (readers.size === 0) spare -= areaOf(print);
  print.layout = typeset(print.pieces, style);
  Object.assign(print, draw(print.layout, style));
  if (readers.size === 0) spare += areaOf(print);
  for (const reader of [...readers]) reader.printed();
  wipe(texture);
}

function forgetOldest(): void {
  for (const [key, print] of prints) {
    if (spare <= mostSpare) return;
    if (print.readers.size > 0) continue;
    prints.delete(key);
    spare -= areaOf(print);
    wipe(print.texture);
  }
}

function draw(layout: Typeset, style: TextStyle): Pick<Print, 'texture' | 'margin'> {
  const margin = Math.ceil((style.look.strokeWidth ?? 0) + sizeOf(style) / 8);
  if (layout.spans.length === 0) return { texture: Texture.EMPTY, margin };
  const width = layout.width + 2 * margin;
  const height = layout.height + 2 * margin;
  const resolution = Math.min(display.resolution, largestTexture / Math.max(width, height));
  const texture = paint(width, height, resolution, (pen) => {
    pen.translate(margin, margin);
    // All outlines first, or they would cover parts of the letters beside them.
    for (const span of layout.spans) outline(pen, span, style.look);
    for (const span of layout.spans) fill(pen, span, style);
  });
  return { texture, margin };
}

function outline(pen: CanvasRenderingContext2D, span: Span, { stroke, strokeWidth }: TextLook): void {
  if (!stroke || !strokeWidth) return;
  pen.font = span.font;
  pen.strokeStyle = stroke;
  // The inner half of the line is covered by the letters.
  pen.lineWidth = strokeWidth * 2;
  pen.lineJoin = 'round';
  pen.strokeText(span.text, span.x, span.baseline);
}

function fill(pen: CanvasRenderingContext2D, span: Span, style: TextStyle): void {
  pen.font = span.font;
  pen.fillStyle = span.piece.color ?? style.color ?? paintOf(pen, span, style.look.fill);
  pen.fillText(span.text, span.x, span.baseline);
  if (span.piece.link) pen.fillRect(span.x, span.baseline + span.size * 0.14, span.width, Math.max(1, span.size / 16));
}

function paintOf(pen: CanvasRenderingContext2D, { baseline, size }: Span, colors: string | readonly string[]) {
  if (typeof colors === 'string') return colors;
  const gradient = pen.createLinearGradient(0, baseline - size * 0.85, 0, baseline + size * 0.1);
  colors.forEach((color, i) => {
    gradient.addColorStop(i / (colors.length - 1), color);
  });
  return gradient;
}

function areaOf({ layout, margin }: Print): number {
  return (layout.width + 2 * margin) * (layout.height + 2 * margin);
}

function idOf(look: TextLook): number {
  let id = looks.get(look);
  if (id === undefined) looks.set(look, (id = ++lookCount));
  return id;
}
