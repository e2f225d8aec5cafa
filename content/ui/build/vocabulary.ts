import type { Element } from './parse';
import type { Problems } from './problems';
import { looks } from './tokens';

const words = (text: string) => text.split(' ');

const everywhere = words('id w h grow m at x y hide alpha angle when touch gray solid data sample slot if');
const box = words('pad gap align justify pic live');
const text = words('s size fill align valign text');

/** Every built-in element with the attributes of its own. */
export const elements: Record<string, string[]> = {
  row: box,
  col: box,
  stack: box,
  grid: [...box, 'cols'],
  space: [],
  text: [...text, 'wrap', 'fit', 'digits'],
  rich: text,
  input: words('s size fill align hint max digits secret lines'),
  image: words('pic share turn tint'),
  loader: words('src fit'),
  shape: words('fill edge edgeW round'),
  list: words('cell cols gap pad flow count select'),
  clip: words('pic stop'),
  marker: [],
  anim: words('name loop'),
  tween: words('of time ease x y scale alpha angle'),
};

export const boxes = new Set(['row', 'col', 'stack']);

/** Kinds that take their look from a component: `<button look="jade">` is the component "ButtonJade". */
export const standardLooks: Record<string, string> = {
  button: 'amber',
  check: 'box',
  radio: 'tab',
  progress: 'jade',
  slider: 'gold',
  combo: 'paper',
};

const usage = words('look text icon value min max on group items');

/** `on.pic="tab-on"`: another value while the button around it is in that state. */
export const inState = /^(on|off|gray)\./;

/** The name of the component that an element stands for, if it does. */
export function componentName({ tag, attributes }: Element) {
  if (/^[A-Z]|\./.test(tag)) return tag;
  if (!standardLooks[tag]) return undefined;
  const look = attributes.look ?? standardLooks[tag];
  return capital(tag) + capital(look);
}

const capital = (word: string) => word[0].toUpperCase() + word.slice(1);

/** Finds misspelt elements, attributes and text styles, and takes out what nobody knows. */
export function checkSpelling(element: Element, problems: Problems) {
  const { tag, attributes, place } = element;
  const isUse = componentName(element) !== undefined;
  if (!elements[tag] && !isUse) {
    problems.unknown(place, 'There is no element', tag, [...Object.keys(elements), ...Object.keys(standardLooks)]);
    element.tag = 'marker';
    return;
  }
  const known = [...everywhere, ...(isUse ? usage : elements[tag])];
  for (const name of Object.keys(attributes)) {
    const plain = name.replace(inState, '');
    if (known.includes(plain) || (isUse && plain.includes('.'))) continue;
    problems.unknown(place, `<${tag}> has no attribute`, plain, known);
    delete attributes[name];
  }
  for (const name of ['s', 'on.s', 'off.s', 'gray.s']) {
    if (attributes[name] === undefined || looks[attributes[name]]) continue;
    problems.unknown(place, 'There is no text style', attributes[name], Object.keys(looks));
    delete attributes[name];
  }
  if (attributes.id?.includes('.')) problems.add(place, `The id "${attributes.id}" must not hold a dot`);
  for (const child of element.children) checkSpelling(child, problems);
}
