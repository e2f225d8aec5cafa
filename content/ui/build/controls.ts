import type { ButtonState, ComponentData, ControlData, Four, StateData } from '../../../src/ui/format';
import { four } from './drawings';
import type { Size } from './layout';
import type { Library, Source } from './library';
import { measureText } from './measure';
import type { Element } from './parse';
import { fillColors, inkTags, looks } from './tokens';
import { boxes, componentName, inState } from './vocabulary';

export interface Context {
  source: Source;
  library: Library;
  compileBox(box: Element, size: Size, context: Context): Pick<ComponentData, 'children' | 'flow'>;
}

/** What the gallery shows in a control; goes into a file of its own. */
export type Sampled = ControlData & { sample?: string };

const smallestTouch = 40;

export function naturalSize(element: Element, limit: number, context: Context): Partial<Size> {
  const { tag, attributes, place } = element;
  const { library, source } = context;
  if (componentName(element)) return library.componentOf(element, source)?.it ?? {};
  if (tag === 'text' || tag === 'rich') return textSize(element, tag === 'rich' || attributes.wrap ? limit : undefined);
  if (tag === 'input') return { height: Math.round(looks[attributes.s ?? 'body'].size * 1.4) };
  if (tag === 'image' && attributes.pic) return insideOf(library.findPicture(attributes.pic, source, place)?.it);
  if (tag === 'clip' && attributes.pic) {
    const clip = library.findClip(attributes.pic, source, place);
    return insideOf(clip && library.source(clip.address.split('/')[0]).pictures.get(`${clip.address.split('/')[1]}.0`));
  }
  return tag === 'list' ? listSize(element, context) : {};
}

function textSize({ attributes }: Element, limit?: number) {
  const samples = attributes.sample?.split('|') ?? [];
  const longest = samples.reduce((best, sample) => (sample.length > best.length ? sample : best), '');
  return measureText(attributes.text || longest, attributes.s ?? 'body', numberOf(attributes.size), limit);
}

function insideOf(picture?: { width: number; height: number; bleed: number }): Partial<Size> {
  return picture ? { width: picture.width - 2 * picture.bleed, height: picture.height - 2 * picture.bleed } : {};
}

/** Across its direction a list is as large as its cells; along it, as the number that `count` names. */
function listSize({ attributes, place }: Element, { library, source }: Context): Partial<Size> {
  const cell = attributes.cell && library.findComponent(attributes.cell, source, place)?.it;
  if (!cell) return {};
  const [across, along] = gaps(attributes.gap);
  const [top, right, bottom, left] = four(attributes.pad ?? '0');
  const lanes = Number(attributes.cols ?? 1);
  const lines = Math.ceil(Number(attributes.count ?? 0) / lanes);
  const run = (count: number, size: number, gap: number) => (count ? count * (size + gap) - gap : undefined);
  const add = (length: number | undefined, pad: number) => (length === undefined ? undefined : length + pad);
  return attributes.flow === 'row'
    ? {
        width: add(run(lines, cell.width, along), left + right),
        height: add(run(lanes, cell.height, across), top + bottom),
      }
    : {
        width: add(run(lanes, cell.width, across), left + right),
        height: add(run(lines, cell.height, along), top + bottom),
      };
}

export function createControl(element: Element, place: Four, grow: Four | undefined, context: Context): Sampled {
  check(element, place, context);
  const [x, y, width, height] = place.map((value) => Math.round(value * 2) / 2);
  return {
    ...commonOf(element, context),
    box: [x, y, width, height],
    grow,
    ...specialOf(element, { width, height }, context),
  } as Sampled;
}

function commonOf(element: Element, context: Context) {
  const { attributes } = element;
  return {
    id: attributes.id,
    hidden: flag(attributes.hide),
    alpha: numberOf(attributes.alpha),
    angle: numberOf(attributes.angle),
    untouchable: attributes.touch === '0' || undefined,
    gray: flag(attributes.gray),
    solid: flag(attributes.solid),
    authored: attributes.data,
    when: attributes.when as ButtonState,
    states: statesOf(element, context),
    sample: attributes.sample,
  };
}

function statesOf({ attributes, place }: Element, context: Context) {
  const states: Partial<Record<ButtonState, StateData>> = {};
  for (const [name, value] of Object.entries(attributes)) {
    if (!inState.test(name)) continue;
    const [state, property] = name.split('.') as [ButtonState, string];
    states[state] ??= {};
    if (property === 's') states[state].look = `Common/${value}`;
    else if (property === 'fill') states[state].color = color(value, place, context);
    else if (property === 'pic') states[state].picture = pictureOf(value, place, context);
    else if (property === 'alpha') states[state].alpha = Number(value);
    else
      context.library.problems.add(
        place,
        `"${property}" is the same in all states; only s, fill, pic and alpha may differ`,
      );
  }
  return Object.keys(states).length > 0 ? states : undefined;
}

function specialOf(element: Element, size: Size, context: Context): object {
  const { tag, attributes: a, place } = element;
  if (componentName(element)) return useOf(element, context);
  if (boxes.has(tag)) return boxOf(element, size, context);
  const writtenText = (text: string) => (tag === 'rich' ? inkText(text, a.s) : text.replace(/<br\s*\/?>/g, '\n'));
  switch (tag) {
    case 'text':
    case 'rich':
      return {
        type: tag,
        look: `Common/${a.s ?? 'body'}`,
        size: numberOf(a.size),
        color: a.fill && color(a.fill, place, context),
        text: a.text && writtenText(a.text),
        align: a.align,
        valign: a.valign,
        wrap: tag === 'rich' || flag(a.wrap),
        fit: flag(a.fit),
        digits: flag(a.digits),
        sample: a.sample && writtenText(a.sample),
      };
    case 'input':
      return {
        type: 'input',
        look: `Common/${a.s ?? 'body'}`,
        size: numberOf(a.size),
        align: a.align,
        hint: a.hint,
        maxLength: numberOf(a.max),
        digitsOnly: flag(a.digits),
        secret: flag(a.secret),
        multiline: flag(a.lines),
      };
    case 'image':
      return {
        type: 'image',
        picture: a.pic ? pictureOf(a.pic, place, context) : '',
        share: numberOf(a.share),
        turn: flag(a.turn),
        color: a.tint && color(a.tint, place, context),
        sample: a.sample
          ?.split('|')
          .map((name) => name && pictureOf(name, place, context))
          .join('|'),
      };
    case 'loader':
      return {
        type: 'loader',
        url: a.src && urlOf(a.src, place, context),
        fit: a.fit,
        sample: a.sample
          ?.split('|')
          .map((name) => name && urlOf(name, place, context))
          .join('|'),
      };
    case 'shape':
      return {
        type: 'shape',
        fill: a.fill && color(a.fill, place, context),
        edge: a.edge && color(a.edge, place, context),
        edgeWidth: numberOf(a.edgeW),
        round: numberOf(a.round),
      };
    case 'list':
      return {
        type: 'list',
        cell: (a.cell && context.library.findComponent(a.cell, context.source, place)?.address) || '',
        direction: a.flow === 'row' ? 'row' : 'col',
        lanes: numberOf(a.cols),
        gap: a.gap && gaps(a.gap),
        pad: a.pad && four(a.pad),
        select: a.select,
      };
    case 'clip':
      return {
        type: 'clip',
        clip: context.library.findClip(a.pic ?? '', context.source, place)?.address ?? '',
        stopped: flag(a.stop),
      };
    default:
      return { type: 'marker' };
  }
}

/** A box with an id is a component of its own; one without is there for its picture only. */
function boxOf(element: Element, size: Size, context: Context) {
  const { attributes, place } = element;
  if (!attributes.id) {
    if (attributes.pic) return { type: 'image', picture: pictureOf(attributes.pic, place, context) };
    return { type: 'shape' };
  }
  const inside = attributes.sample && context.library.findComponent(attributes.sample, context.source, place);
  const component = { ...size, ...context.compileBox(element, size, context) };
  return { type: 'box', component, sample: inside ? inside.address : undefined };
}

function useOf(element: Element, context: Context) {
  const found = context.library.componentOf(element, context.source);
  if (!found) return { type: 'marker' };
  const { address, it: component } = found;
  const { attributes: a, place } = element;
  const name = componentName(element) as string;
  for (const part of ['text', 'icon'] as const) {
    const child = part === 'text' ? 'title' : 'icon';
    if (a[part] && !component.children.some(({ id }) => id === child)) {
      context.library.problems.add(place, `${name} has no "${child}" that could show the ${part}`);
    }
  }
  return {
    type: 'use',
    component: address,
    text: a.text,
    icon: a.icon && urlOf(a.icon, place, context),
    selected: flag(a.on),
    group: a.group,
    value: numberOf(a.value),
    min: numberOf(a.min),
    max: numberOf(a.max),
    items: a.items?.split('|'),
    set: settingsOf(a, component, name, place, context),
  };
}

/** `title.text="6/10"` sets a control inside the component. */
function settingsOf(
  attributes: Element['attributes'],
  component: ComponentData,
  name: string,
  place: string,
  context: Context,
) {
  const { problems } = context.library;
  const settings: [string, string, string | number | boolean][] = [];
  for (const [key, value] of Object.entries(attributes)) {
    if (!key.includes('.') || inState.test(key)) continue;
    const path = key.slice(0, key.lastIndexOf('.'));
    const property = key.slice(key.lastIndexOf('.') + 1);
    const paths = [...pathsOf(component, context.library)];
    const control = paths.find(([known]) => known === path)?.[1];
    if (!control)
      problems.unknown(
        place,
        `${name} has no control`,
        path,
        paths.map(([known]) => known),
      );
    else if (property === 'visible') settings.push([path, property, value === '1']);
    else if (property === 'text')
      settings.push([path, property, control.type === 'rich' ? inkText(value, lookOf(control)) : value]);
    else if (property === 'url') settings.push([path, property, value && urlOf(value, place, context)]);
    else if (property === 'picture') settings.push([path, property, value && pictureOf(value, place, context)]);
    else
      problems.unknown(place, 'From outside one can set text, url, picture and visible, not', property, [
        'text',
        'url',
        'picture',
        'visible',
      ]);
  }
  return settings.length > 0 ? settings : undefined;
}

const lookOf = (control: ControlData) => ('look' in control ? control.look.split('/')[1] : undefined);

/** Every control of a component by the chain of its ids, also those inside the components it uses. */
export function* pathsOf(component: ComponentData, library: Library, before = ''): Generator<[path: string, Sampled]> {
  for (const control of component.children) {
    if (!control.id) continue;
    const path = before + control.id;
    yield [path, control];
    const inside =
      control.type === 'box'
        ? control.component
        : control.type === 'use'
          ? library.component(control.component)
          : undefined;
    if (inside) yield* pathsOf(inside, library, `${path}.`);
  }
}

/** A picture's name becomes "ui://Package/name"; what holds a slash is the address of a file. */
function urlOf(name: string, place: string, context: Context) {
  if (name.includes('/')) return name;
  const picture = pictureOf(name, place, context);
  return picture && `ui://${picture}`;
}

function pictureOf(name: string, place: string, { library, source }: Context) {
  return library.findPicture(name, source, place)?.address ?? '';
}

/** Turns the markup's short tags into the colour tags that the kit reads. */
function inkText(text: string, look = 'body') {
  const dark = looks[look].stroke ? 1 : 0;
  return text
    .replace(/<(\w+)>/g, (whole, tag: string) => (inkTags[tag] ? `[color=${inkTags[tag][dark]}]` : whole))
    .replace(/<\/(\w+)>/g, (whole, tag: string) => (inkTags[tag] ? '[/color]' : whole))
    .replace(/<br>/g, '<br/>');
}

function color(text: string, place: string, { library }: Context) {
  return fillColors(text, (name) => library.problems.add(place, `There is no colour $${name}`));
}

/** Across and along the list's direction. */
function gaps(text = '0'): [number, number] {
  const [across, along = across] = text.split(' ').map(Number);
  return [across, along];
}

const numberOf = (text?: string) => (text === undefined ? undefined : Number(text));
const flag = (text?: string) => text === '1' || undefined;

function check(element: Element, [, , width, height]: Four, { library, source }: Context) {
  const { tag, attributes: a, place } = element;
  const name = `<${tag}${a.id ? ` ${a.id}` : ''}>`;
  const { problems } = library;
  if (tag !== 'marker' && (width < 0.5 || height < 0.5)) {
    problems.add(place, `${name} has no ${width < 0.5 ? 'width' : 'height'}`);
  }
  if (tag === 'text' && !a.wrap && !a.fit) {
    const { width: needed } = textSize(element);
    if (needed > width + 3)
      problems.add(place, `${name} "${a.text ?? a.sample}" needs ${needed} points and has ${Math.round(width)}`);
  }
  const kind = library.componentOf(element, source)?.it.kind;
  if (kind && /button|check|radio|combo/.test(kind) && Math.min(width, height) < smallestTouch) {
    problems.add(place, `${name} is ${Math.round(width)} by ${Math.round(height)}; fingers need ${smallestTouch}`);
  }
}
