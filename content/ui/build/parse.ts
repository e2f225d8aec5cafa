/*
 * Reads markup into a tree of elements with a single scan and a stack of those still open. Each
 * new element joins the innermost open one, and a closing tag takes that one off the stack.
 * Wrongly nested or unclosed tags make the result undefined, while stray words and malformed
 * attributes are only reported.
 */
import type { Place, Problems } from './problems';

export interface Element {
  tag: string;
  /** As written. The text between the tags of a `text` or `rich` is its attribute "text". */
  attributes: Record<string, string>;
  children: Element[];
  place: Place;
}

const texts = new Set(['text', 'rich']);
/**
 * Comments are tried first, so tags inside them are not read. A quoted value is taken whole and
 * may therefore hold ">".
 */
const tag = /<!--[\s\S]*?-->|<\/([\w.-]+)\s*>|<([\w.-]+)((?:[^>"]|"[^"]*")*?)(\/?)>/g;
const attribute = /([\w.-]+)\s*=\s*"([^"]*)"/g;

/** Reads XML as screens need it: values of attributes may hold tags, and every element knows its line. */
export function parse(source: string, file: string, problems: Problems): Element | undefined {
  // A nameless holder at the bottom of the stack. Its children are the outermost elements, of
  // which there must be exactly one.
  const top: Element = { tag: '', attributes: {}, children: [], place: file };
  const open = [top];
  // The copy has its own `lastIndex`, which starts at 0 and is moved by hand below.
  const scan = new RegExp(tag);
  const placeOf = (index: number) => `${file}:${lineAt(source, index)}`;
  /** Nothing shows what stands between two tags. */
  const refuseWords = (from: number, to: number) => {
    const words = source.slice(from, to).trim();
    if (words) problems.add(placeOf(source.indexOf(words, from)), `"${words}" belongs into an attribute, or a <text>`);
  };
  let read = 0;
  for (let match = scan.exec(source); match; match = scan.exec(source)) {
    const [, end, start, attributes, closed] = match;
    refuseWords(read, match.index);
    read = scan.lastIndex;
    const place = placeOf(match.index);
    if (end) {
      const last = open.pop() as Element;
      if (last.tag === end && open.length > 0) continue;
      problems.add(place, `</${end}> does not close <${last.tag}> of ${last.place}`);
      return undefined;
    }
    // A comment has neither name. `read` is past it already, so its words are not refused.
    if (!start) continue;
    const element: Element = { tag: start, attributes: readAttributes(attributes), children: [], place };
    const unread = attributes.replace(attribute, '').trim();
    if (unread) problems.add(place, `<${start}> has ${unread}, where only name="value" is read`);
    open[open.length - 1].children.push(element);
    if (closed) continue;
    if (texts.has(start)) {
      // Searched as plain text, so that inner tags such as <b> stay in the text as written.
      const stop = source.indexOf(`</${start}>`, scan.lastIndex);
      if (stop < 0) {
        problems.add(place, `<${start}> is not closed`);
        return undefined;
      }
      // A line break goes together with its indentation and leaves no space: "one", break, "two"
      // becomes "onetwo".
      element.attributes.text = source
        .slice(scan.lastIndex, stop)
        .trim()
        .replace(/\s*\n\s*/g, '');
      // The 3 stands for "</" and ">": for `text` the scan goes on 4 + 3 = 7 characters after
      // `stop`.
      read = scan.lastIndex = stop + start.length + 3;
    } else open.push(element);
  }
  refuseWords(read, source.length);
  if (open.length > 1) problems.add(open[open.length - 1].place, `<${open[open.length - 1].tag}> is not closed`);
  else if (top.children.length === 1) return top.children[0];
  else problems.add(file, 'one element must hold all others');
  return undefined;
}

function readAttributes(source: string) {
  const attributes: Record<string, string> = {};
  for (const [, name, value] of source.matchAll(attribute)) attributes[name] = decode(value);
  return attributes;
}

function decode(value: string) {
  // The ampersand comes last, so that "&amp;lt;" ends as "&lt;" and is not decoded twice.
  return value.replaceAll('&lt;', '<').replaceAll('&gt;', '>').replaceAll('&quot;', '"').replaceAll('&amp;', '&');
}

function lineAt(source: string, index: number) {
  let line = 1;
  for (let at = source.indexOf('\n'); at >= 0 && at < index; at = source.indexOf('\n', at + 1)) line++;
  return line;
}
