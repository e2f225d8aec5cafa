import { display } from '../../engine/display';
import type { TextLook } from '../format';
import type { Piece } from './markup';

export interface TextStyle {
  readonly look: TextLook;
  readonly size?: number;
  readonly color?: string;
  readonly align?: 'left' | 'center' | 'right';
  /** The width at which lines break. Without it they break only at line feeds. */
  readonly wrapAt?: number;
}

/** A part of a line that is drawn in one call. */
export interface Span {
  readonly piece: Piece;
  readonly text: string;
  readonly font: string;
  readonly size: number;
  readonly width: number;
  x: number;
  baseline: number;
}

export interface Typeset {
  /** Rounded up to whole points. `advance` is the exact width. */
  readonly width: number;
  readonly advance: number;
  readonly height: number;
  readonly lineCount: number;
  readonly spans: readonly Span[];
}

const lineHeight = 1.4;
/** Pictures in a line are squares of this size, relative to the font. So the layout needn't wait for them. */
const pictureSize = 1.3;
const pen = document.createElement('canvas').getContext('2d') as CanvasRenderingContext2D;

/** Breaks a text into lines and places its parts. */
export function typeset(pieces: readonly Piece[], style: TextStyle): Typeset {
  const lines = breakLines(pieces, style).map((words) => joinWords(words, style));
  const widths = lines.map((spans) => spans.reduce((sum, span) => sum + span.width, 0));
  const width = Math.max(0, ...widths);
  let top = 0;
  lines.forEach((spans, i) => {
    const size = Math.max(...spans.map((span) => span.size), spans.length > 0 ? 0 : sizeOf(style));
    const height = Math.round(size * lineHeight);
    placeLine(spans, indent(style, width - widths[i]), top + height / 2);
    top += height;
  });
  return { width: Math.ceil(width), advance: width, height: top, lineCount: lines.length, spans: lines.flat() };
}

export function measure(text: string, font: string): number {
  pen.font = font;
  return pen.measureText(text).width;
}

function fontOf({ look }: TextStyle, size: number): string {
  return `${look.weight ?? 400} ${size}px ${look.font}`;
}

export function sizeOf(style: TextStyle): number {
  return style.size ?? style.look.size;
}

/** The smallest part of a text that no line break splits. */
interface Word {
  readonly piece: Piece;
  readonly text: string;
  readonly width: number;
}

function breakLines(pieces: readonly Piece[], style: TextStyle): Word[][] {
  const words = [...wordsOf(pieces, style)];
  const { wrapAt, align } = style;
  const lines = linesOf(words, wrapAt);
  return wrapAt && align === 'center' && lines.length > 1 ? evenLines(words, wrapAt, lines) : lines;
}

/** Makes centred lines about equally long, so that the last one isn't a single word. */
function evenLines(words: readonly Word[], wrapAt: number, lines: Word[][]): Word[][] {
  let width = wrapAt;
  for (let step = wrapAt / 4; step > 8; step /= 2) {
    const narrower = linesOf(words, width - step);
    if (narrower.length > lines.length) continue;
    lines = narrower;
    width -= step;
  }
  return lines;
}

function linesOf(words: readonly Word[], wrapAt = Infinity): Word[][] {
  const lines: Word[][] = [[]];
  let used = 0;
  const startLine = (words: Word[]) => {
    lines.push(words);
    used = words.reduce((sum, word) => sum + word.width, 0);
  };
  for (const word of words) {
    if (word.text === '\n') {
      startLine([]);
      continue;
    }
    const line = lines[lines.length - 1];
    line.push(word);
    used += word.width;
    const overflows = used > wrapAt && word.text !== ' ';
    if (overflows && line.length > 1) startLine(line.splice(lastBreak(line)));
  }
  return lines;
}

const neverFirst = /^[，。、；：？！）》」』】”’…—%·,.;:?!)\]} ]/;
const neverLast = /[（《「『【“‘([{]$/;

/** Returns the index at which a line that is too long breaks. If the rules allow none, it breaks before its last word. */
function lastBreak(line: readonly Word[]): number {
  for (let i = line.length - 1; i > 0; i--) {
    if (!neverFirst.test(line[i].text) && !neverLast.test(line[i - 1].text)) return i;
  }
  return line.length - 1;
}

function* wordsOf(pieces: readonly Piece[], style: TextStyle): Generator<Word> {
  for (const piece of pieces) {
    const size = piece.size ?? sizeOf(style);
    const font = fontOf(style, size);
    if (piece.picture) yield { piece, text: '', width: size * pictureSize };
    for (const text of splitWords(piece.text, style.wrapAt !== undefined)) {
      const width = text === '\n' ? 0 : measure(text, font);
      if (style.wrapAt !== undefined && width > style.wrapAt) yield* lettersOf(piece, text, font);
      else yield { piece, text, width };
    }
  }
}

/** Keeps Latin words, numbers and a short word in brackets together. Lines may break after any other character. */
function splitWords(text: string, wraps: boolean): Iterable<string> {
  return text.match(wraps ? /\n|[\w.,%+/:'-]+|\(\p{L}{1,3}\)|./gsu : /\n|[^\n]+/g) ?? [];
}

function* lettersOf(piece: Piece, text: string, font: string): Generator<Word> {
  for (const letter of text) yield { piece, text: letter, width: measure(letter, font) };
}

/** Joins the words of one piece, which is faster to draw and keeps the proper distance between letters. */
function joinWords(words: readonly Word[], style: TextStyle): Span[] {
  const spans: Span[] = [];
  for (let i = 0; i < words.length; ) {
    const { piece } = words[i];
    let text = '';
    const from = i;
    while (i < words.length && words[i].piece === piece) text += words[i++].text;
    const size = piece.size ?? sizeOf(style);
    const font = fontOf(style, size);
    const width = piece.picture || i - from === 1 ? words[from].width : measure(text, font);
    spans.push({ piece, text, font, size, width, x: 0, baseline: 0 });
  }
  return spans;
}

function placeLine(spans: readonly Span[], x: number, middle: number): void {
  const { resolution } = display;
  let at = x;
  for (const span of spans) {
    span.x = at;
    // Rounded to whole pixels, or the letters would blur.
    span.baseline = Math.round((middle + riseOf(span.font)) * resolution) / resolution;
    at += span.width;
  }
}

function indent({ align }: TextStyle, free: number): number {
  return align === 'center' ? free / 2 : align === 'right' ? free : 0;
}

const rises = new Map<string, number>();

/** The distance from the middle of a Chinese character to the baseline. It differs between fonts. */
function riseOf(font: string): number {
  let rise = rises.get(font);
  if (rise === undefined) {
    pen.font = font;
    const box = pen.measureText('国');
    rise = (box.actualBoundingBoxAscent - box.actualBoundingBoxDescent) / 2;
    rises.set(font, rise);
  }
  return rise;
}

/** Call it when a font has loaded, as earlier measurements were those of its substitute. */
export function forgetFont(font: string): void {
  rises.delete(font);
}
