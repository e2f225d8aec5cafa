/*
 * Works out how large a control is by its content, and checks whether the size it finally got is
 * enough. `naturalSize` takes the size from the component, text, picture or cells that the element
 * names, and leaves out a side that it cannot tell. `checkSize` changes nothing; it only reports
 * problems at the element's place.
 */
import type { Four } from '../../../src/ui/format';
import { four } from './drawings';
import type { Size } from './layout';
import { measureText, type TextSize } from './measure';
import { type Context, gaps, numberOf } from './names';
import type { Element } from './parse';
import { looks } from './tokens';
import { componentName } from './vocabulary';

const smallestTouch = 40;

/** The size of a control that names none itself. */
export function naturalSize(element: Element, limit: number, context: Context): Partial<Size> {
  const { tag, attributes, place } = element;
  const { library, source } = context;
  // Asked before the tags, so an element that names a component takes that component's size, or
  // none if it is not found.
  if (componentName(element)) return library.componentOf(element, source)?.it ?? {};
  // A rich text is measured within the limit in any case, a plain one only if it has `wrap`.
  if (tag === 'text' || tag === 'rich') return textSize(element, tag === 'rich' || attributes.wrap ? limit : undefined);
  if (tag === 'input') return { height: Math.round(looks[attributes.s ?? 'body'].size * 1.4) };
  if (tag === 'image' && attributes.pic) return insideOf(library.findPicture(attributes.pic, source, place)?.it);
  if (tag === 'clip' && attributes.pic) return insideOf(library.findClip(attributes.pic, source, place)?.it);
  return tag === 'list' ? listSize(element, context) : {};
}

function textSize({ attributes }: Element, limit?: number): TextSize {
  const samples = attributes.sample?.split('|') ?? [];
  // Longest by number of characters, not by width; the first wins a tie. It is measured only where
  // the text is missing or empty.
  const longest = samples.reduce((best, sample) => (sample.length > best.length ? sample : best), '');
  return measureText(attributes.text || longest, attributes.s ?? 'body', numberOf(attributes.size), limit);
}

/** The control lies inside the picture's shadow. */
function insideOf(picture?: { width: number; height: number; bleed: number }): Partial<Size> {
  // The bleed lies on both sides: a picture 100 wide with a bleed of 8 counts as 84.
  return picture ? { width: picture.width - 2 * picture.bleed, height: picture.height - 2 * picture.bleed } : {};
}

/** Across its direction a list is as large as its cells; along it, as the number of them that it makes room for. */
function listSize({ attributes, place }: Element, { library, source }: Context): Partial<Size> {
  const cell = attributes.cell && library.findComponent(attributes.cell, source, place)?.it;
  if (!cell) return {};
  const row = attributes.flow === 'row';
  const [across, along] = gaps(attributes.gap);
  const [top, right, bottom, left] = four(attributes.pad ?? '0');
  const lanes = Number(attributes.cols ?? 1);
  // Rounded up, so a last line that is not full still gets its room: 7 cells in 3 lanes take 3
  // lines.
  const lines = Math.ceil(Number(attributes.count ?? attributes.cells ?? 0) / lanes);
  // There is one gap fewer than cells: 3 cells of 50 with gap 10 and pad 8 make 3 * 60 - 10 + 8 =
  // 178. Without cells the side stays undefined instead of becoming negative.
  const run = (cells: number, size: number, gap: number, pad: number) =>
    cells > 0 ? cells * (size + gap) - gap + pad : undefined;
  // In a row the lines follow each other in width and the lanes lie below each other; otherwise it
  // is the reverse. The gaps change places with them.
  return {
    width: run(row ? lines : lanes, cell.width, row ? along : across, left + right),
    height: run(row ? lanes : lines, cell.height, row ? across : along, top + bottom),
  };
}

/** Tells what would be missing, cut off or hard to tap on the screen. */
export function checkSize(element: Element, [, , width, height]: Four, { library, source }: Context): void {
  const { tag, attributes, place } = element;
  const name = `<${tag}${attributes.id ? ` ${attributes.id}` : ''}>`;
  const tell = (text: string) => library.problems.add(place, `${name} ${text}`);
  if (tag !== 'marker' && (width < 0.5 || height < 0.5)) tell(`has no ${width < 0.5 ? 'width' : 'height'}`);
  if (tag === 'text' && !attributes.wrap && !attributes.fit) {
    // Measured without a limit, as this text stays on one line. Up to 3 points too many are let
    // pass: 103 in 100 is fine, 104 is reported.
    const { width: needed } = textSize(element);
    const text = attributes.text ?? attributes.sample;
    if (needed > width + 3) tell(`"${text}" needs ${needed} points and has ${Math.round(width)}`);
  }
  const kind = library.componentOf(element, source)?.it.kind;
  // The shorter side counts, so a wide but flat button is reported too.
  if (kind && /button|check|radio|combo/.test(kind) && Math.min(width, height) < smallestTouch) {
    tell(`is ${Math.round(width)} by ${Math.round(height)}; fingers need ${smallestTouch}`);
  }
}
