/*
 * Holds the words that screen markup may use and checks a parsed tree against them. The check
 * begins at the root, which has its own list of attributes, and goes down through the children,
 * handing one collector of problems along. It also changes the tree in place: an unknown element
 * becomes a marker, and an unknown attribute or text style is deleted. A value of the wrong form
 * is only reported and stays.
 */
import { soundNames } from '../../sound/effects';
import type { Element } from './parse';
import type { Problems } from './problems';
import { looks } from './tokens';

/**
 * Splits at every single space, so a doubled space in one of the lists would let an empty word in.
 */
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
  list: words('cell cols gap pad flow count cells select'),
  clip: words('pic stop'),
  marker: [],
  anim: words('name loop sound'),
  tween: words('of time ease x y scale alpha angle'),
};

/**
 * A grid is not among them, though it takes all the attributes of a box.
 */
export const boxes = new Set(['row', 'col', 'stack']);

/** Kinds that take their look from a component: `<button look="jade">` is the component "ButtonJade". */
const standardLooks: Record<string, string> = {
  button: 'amber',
  check: 'box',
  radio: 'tab',
  progress: 'jade',
  slider: 'gold',
  combo: 'paper',
};

/**
 * Stands in for the list in `elements` when a tag is the use of a component.
 */
const usage = words('look text icon value min max on group items sound');

/** `on.pic="tab-on"`: another value while the button around it is in that state. */
export const inState = /^(on|off|gray)\./;

/** The name of the component that an element stands for, if it does. */
export function componentName({ tag, attributes }: Element) {
  // A capital at the start or a dot anywhere makes the tag itself the name of a component.
  if (/^[A-Z]|\./.test(tag)) return tag;
  if (!standardLooks[tag]) return undefined;
  // `check` without a look gives "CheckBox"; with look="jade" it gives "CheckJade".
  const look = attributes.look ?? standardLooks[tag];
  return capital(tag) + capital(look);
}

/**
 * The word must have at least one letter.
 */
const capital = (word: string) => word[0].toUpperCase() + word.slice(1);

/**
 * One number or several with single spaces between them: "4 -8" passes, "50%" does not.
 */
const numbers = /^-?[\d.]+( -?[\d.]+)*$/;
/**
 * Just one number, without a sign: "120" and "50%" pass, "-5" does not.
 */
const length = /^[\d.]+%?$/;

/** What the attributes may say, where not everything makes sense. */
const values: Record<string, RegExp | string[]> = {
  ...Object.fromEntries(
    words('m x y alpha angle pad gap cols size share edgeW round count cells value min').map((name) => [name, numbers]),
  ),
  w: length,
  h: length,
  grow: /^([\d.]+|auto)$/,
  at: words('left center right top middle bottom wide tall fill'),
  align: words('start center end stretch left right'),
  justify: words('start center end between around'),
  valign: words('top middle bottom'),
  when: words('on off gray'),
  flow: words('row col'),
  select: words('none single'),
  ease: words('linear quadIn quadOut circInOut backOut'),
  as: words('row col stack'),
  kind: words('button check radio progress slider combo'),
  sound: soundNames,
};

function checkValue({ tag, place }: Element, name: string, value: string, problems: Problems) {
  const known = values[name];
  // Attributes without an entry in `values`, such as `src` or `tint`, may say anything.
  if (!known) return;
  if (known instanceof RegExp) {
    if (!known.test(value)) problems.add(place, `<${tag}> ${name}="${value}" is no number`);
    return;
  }
  // Each word is judged by itself, so at="left top" passes as two known words.
  for (const word of value.split(' ')) {
    if (!known.includes(word)) problems.unknown(place, `<${tag}> ${name} cannot be`, word, known);
  }
}

/**
 * The root does not get the words of `everywhere`, so `x` or `when` on it is reported and removed.
 */
const definition = [...words('name w h as kind solid sound'), ...box];

/** Finds misspelt elements, attributes and text styles in a screen or component, and removes them. */
export function checkSpelling(root: Element, problems: Problems) {
  // The root's own tag is not looked up; only its descendants go through checkElement.
  checkAttributes(root, definition, problems);
  for (const child of root.children) checkElement(child, problems);
}

function checkElement(element: Element, problems: Problems) {
  const { tag, attributes, place } = element;
  // A tag with the form of a component's name counts as known here; whether there is such a
  // component is not asked.
  const isUse = componentName(element) !== undefined;
  if (!elements[tag] && !isUse) {
    problems.unknown(place, 'There is no element', tag, [...Object.keys(elements), ...Object.keys(standardLooks)]);
    // Returning here leaves the attributes and children of the unknown element unchecked, so one
    // misspelt tag gives one problem.
    element.tag = 'marker';
    return;
  }
  // Tags like `button` have no entry in `elements`, so the list has to be chosen by isUse.
  checkAttributes(element, [...everywhere, ...(isUse ? usage : elements[tag])], problems);
  if (attributes.id?.includes('.')) problems.add(place, `The id "${attributes.id}" must not hold a dot`);
  for (const child of element.children) checkElement(child, problems);
}

function checkAttributes(element: Element, known: string[], problems: Problems) {
  const { tag, attributes, place } = element;
  // Object.entries makes its list beforehand, so deleting attributes inside the loop skips none.
  for (const [name, value] of Object.entries(attributes)) {
    // `on.pic` is looked up as `pic`, but deleted under its full name.
    const plain = name.replace(inState, '');
    // A dot that is left after the state is gone addresses something inside a component; such
    // names pass unchecked.
    const setsInside = plain.includes('.') && componentName(element) !== undefined;
    // A style that exists still has to pass the tests below, so `s` on a row is removed too.
    if (plain === 's' && !looks[value]) {
      problems.unknown(place, 'There is no text style', value, Object.keys(looks));
      delete attributes[name];
    } else if (known.includes(plain)) checkValue(element, plain, value, problems);
    else if (!setsInside) {
      problems.unknown(place, `<${tag}> has no attribute`, plain, known);
      delete attributes[name];
    }
  }
}
