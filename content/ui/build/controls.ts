/*
 * Turns one parsed element, whose place has already been worked out, into the data of a control.
 * createControl joins what a control of any tag may carry, from commonOf, with what its own tag
 * adds, from specialOf. The latter chooses between a use of a component, a box and the writers in
 * `kinds`, and falls back to a plain marker. Names and the library in the context turn written
 * names into colours, pictures and addresses, and boxes go through the context's compileBox for
 * their contents.
 */
import type { ButtonState, CommonData, ControlData, Four, StateData } from '../../../src/ui/format';
import { four } from './drawings';
import type { Size } from './layout';
import { type Context, flag, gaps, inkText, Names, numberOf } from './names';
import type { Element } from './parse';
import { checkSize } from './sizes';
import { type Sampled, useOf } from './uses';
import { boxes, componentName, inState } from './vocabulary';

/** Writes down a control whose place is known. */
export function createControl(element: Element, place: Four, grow: Four | undefined, context: Context): Sampled {
  checkSize(element, place, context);
  // Rounds to half points: 10.3 becomes 20.6, then 21, then 10.5. checkSize has seen the exact
  // place before, while `grow` goes on unrounded.
  const box = place.map((value) => Math.round(value * 2) / 2) as Four;
  const common: CommonData = { ...commonOf(element, context), box, grow };
  // The sample as written stands before the special part, so a kind with a `sample` key of its own
  // replaces it, even with undefined. A list or an input has no such key and keeps the raw text.
  const sample = element.attributes.sample;
  // The vocabulary has checked the words that are cast here.
  return { ...common, sample, ...specialOf(element, { width: box[2], height: box[3] }, context) } as Sampled;
}

function commonOf(element: Element, context: Context): Omit<CommonData, 'box'> {
  const { attributes: a } = element;
  return {
    id: a.id,
    hidden: flag(a.hide),
    alpha: numberOf(a.alpha),
    angle: numberOf(a.angle),
    untouchable: a.touch === '0' || undefined,
    gray: flag(a.gray),
    solid: flag(a.solid),
    authored: a.data,
    when: a.when as ButtonState,
    states: statesOf(element, context),
  };
}

/**
 * Gathers attributes of the form state.property into one entry per state. If `down` is a state,
 * `down.fill` and `down.alpha` end up together as its `color` and `alpha`.
 */
function statesOf(element: Element, context: Context) {
  const names = new Names(element, context);
  const read: Record<string, (value: string) => StateData> = {
    s: (value) => ({ look: `Common/${value}` }),
    fill: (value) => ({ color: names.color(value) }),
    pic: (value) => ({ picture: names.picture(value) }),
    alpha: (value) => ({ alpha: Number(value) }),
  };
  const states: Partial<Record<ButtonState, StateData>> = {};
  for (const [name, value] of Object.entries(element.attributes)) {
    if (!inState.test(name)) continue;
    const [state, property] = name.split('.') as [ButtonState, string];
    // Spreading the earlier entry first keeps what another attribute has already set for this
    // state. A property without a reader is reported along with the known ones, and the attribute
    // is dropped.
    if (read[property]) states[state] = { ...states[state], ...read[property](value) };
    else context.library.problems.unknown(element.place, 'No state can change', property, Object.keys(read));
  }
  return Object.keys(states).length > 0 ? states : undefined;
}

type Special = { type: ControlData['type']; sample?: string } & Record<string, unknown>;

/**
 * The order decides: a component name wins over the tag, then boxes, then the writers by tag. A
 * tag without a writer, or a use that gives nothing, becomes a marker.
 */
function specialOf(element: Element, size: Size, context: Context): Special | object {
  const { tag } = element;
  if (componentName(element)) return useOf(element, context) ?? { type: 'marker' };
  if (boxes.has(tag)) return boxOf(element, size, context);
  return kinds[tag]?.(element.attributes, new Names(element, context), element, context) ?? { type: 'marker' };
}

type Write = (a: Element['attributes'], names: Names, element: Element, context: Context) => Special;

const kinds: Record<string, Write> = {
  text: (a, names) => ({ type: 'text', ...textOf(a, names, (text) => text.replace(/<br\s*\/?>/g, '\n')) }),
  // `wrap: true` comes after the spread, so it overrides whatever the attribute says.
  rich: (a, names) => ({ type: 'rich', ...textOf(a, names, (text) => inkText(text, a.s)), wrap: true }),
  input: (a) => ({
    type: 'input',
    look: `Common/${a.s ?? 'body'}`,
    size: numberOf(a.size),
    align: a.align,
    hint: a.hint,
    maxLength: numberOf(a.max),
    digitsOnly: flag(a.digits),
    secret: flag(a.secret),
    multiline: flag(a.lines),
  }),
  image: (a, names) => ({
    type: 'image',
    picture: names.picture(a.pic),
    share: numberOf(a.share),
    turn: flag(a.turn),
    color: names.color(a.tint),
    sample: each(a.sample, (name) => names.picture(name)),
  }),
  loader: (a, names) => ({
    type: 'loader',
    url: a.src && names.url(a.src),
    fit: a.fit,
    sample: each(a.sample, (name) => names.url(name)),
  }),
  shape: (a, names) => ({
    type: 'shape',
    fill: names.color(a.fill),
    edge: names.color(a.edge),
    edgeWidth: numberOf(a.edgeW),
    round: numberOf(a.round),
  }),
  // A cell that can't be found leaves an empty address, so the list is still written.
  list: (a, _names, { place }, { library, source }) => ({
    type: 'list',
    cell: library.findComponent(a.cell ?? '', source, place)?.address ?? '',
    direction: a.flow ?? 'col',
    lanes: numberOf(a.cols),
    gap: a.gap && gaps(a.gap),
    pad: a.pad && four(a.pad),
    count: numberOf(a.cells),
    select: a.select,
  }),
  clip: (a, _names, { place }, { library, source }) => ({
    type: 'clip',
    clip: library.findClip(a.pic ?? '', source, place)?.address ?? '',
    stopped: flag(a.stop),
  }),
};

/**
 * The same `read` goes over the text and its sample, so both get the same treatment of breaks or
 * ink.
 */
function textOf(a: Element['attributes'], names: Names, read: (text: string) => string) {
  return {
    look: `Common/${a.s ?? 'body'}`,
    size: numberOf(a.size),
    color: names.color(a.fill),
    text: a.text && read(a.text),
    align: a.align,
    valign: a.valign,
    wrap: flag(a.wrap),
    fit: flag(a.fit),
    digits: flag(a.digits),
    sample: a.sample && read(a.sample),
  };
}

/**
 * Looks up names divided by bars one by one and joins them again in the same order; without a
 * value it stays undefined.
 */
const each = (values: string | undefined, find: (value: string) => string) => values?.split('|').map(find).join('|');

/** A box with an id is a component of its own; one without is there for its picture, or to take taps. */
function boxOf(element: Element, size: Size, context: Context): Special {
  const { attributes, place } = element;
  if (!attributes.id) {
    const picture = new Names(element, context).picture(attributes.pic);
    return picture ? { type: 'image', picture } : { type: 'shape' };
  }
  const { library, source } = context;
  const inside = attributes.sample && library.findComponent(attributes.sample, source, place);
  // The compiled contents are spread after the size, so a width or height from there would win
  // over the rounded one.
  const component = { ...size, ...context.compileBox(element, size, context) };
  return { type: 'box', component, sample: inside ? inside.address : undefined };
}
