/*
 * Turns an element that stands for a component into the data of its use, with the settings it
 * makes on controls inside. Dotted attributes are matched against the paths that `pathsOf` yields,
 * and what matches nothing is reported and left out. The samples and their gallery paths rest on
 * `pathsOf` as well, so a change to its paths is felt there too.
 */
import type { ComponentData, ComponentUse, ControlData } from '../../../src/ui/format';
import { soundAddress } from '../../sound/address';
import type { Library } from './library';
import { type Context, flag, inkText, Names, numberOf } from './names';
import type { Element } from './parse';
import { componentName, inState } from './vocabulary';

/** What the gallery shows in a control; goes into a file of its own. */
export type Sampled = ControlData & { sample?: string };

/** An element that stands for a component, with what it sets inside it. */
export function useOf(element: Element, context: Context): Partial<ComponentUse> | undefined {
  const found = context.library.componentOf(element, context.source);
  if (!found) return undefined;
  const { attributes: a, place } = element;
  const names = new Names(element, context);
  // Each attribute needs a control of this id among the component's direct children. If it is
  // missing, that is reported, but the value is still passed on below.
  for (const [attribute, child] of [
    ['text', 'title'],
    ['icon', 'icon'],
  ]) {
    if (!a[attribute] || found.it.children.some(({ id }) => id === child)) continue;
    const problem = `${componentName(element)} has no "${child}" that could show the ${attribute}`;
    context.library.problems.add(place, problem);
  }
  return {
    type: 'use',
    component: found.address,
    text: a.text,
    icon: a.icon && names.url(a.icon),
    selected: flag(a.on),
    group: a.group,
    value: numberOf(a.value),
    min: numberOf(a.min),
    max: numberOf(a.max),
    items: a.items?.split('|'),
    sound: a.sound && soundAddress(a.sound),
    set: settingsOf(element, found.it, names, context.library),
  };
}

type Setting = NonNullable<ComponentUse['set']>[number];

/** `title.text="6/10"` sets a control inside the component. */
function settingsOf(element: Element, component: ComponentData, names: Names, library: Library) {
  // The keys are the properties that can be set, and also the words from which a misspelt one gets
  // its suggestion.
  const read: Record<string, (value: string, control: ControlData) => Setting[2]> = {
    // The look's name is the part after the slash; without a slash `inkText` falls back to `body`.
    text: (value, control) => (control.type === 'rich' ? inkText(value, control.look.split('/')[1]) : value),
    url: (value) => names.url(value),
    picture: (value) => names.picture(value),
    visible: (value) => value === '1',
  };
  const inside = Object.entries(element.attributes).filter(([key]) => key.includes('.') && !inState.test(key));
  const settings = inside.flatMap(([key, value]): Setting[] => {
    // Split at the last dot: "item.title.text" sets `text` on the control "item.title".
    const path = key.slice(0, key.lastIndexOf('.'));
    const property = key.slice(path.length + 1);
    const controls = new Map(pathsOf(component, library));
    const control = controls.get(path);
    if (control && read[property]) return [[path, property, read[property](value, control)]];
    const { problems } = library;
    // A known control means that the property is wrong; otherwise the path itself is unknown.
    if (control) problems.unknown(element.place, 'Inside a component one cannot set', property, Object.keys(read));
    else problems.unknown(element.place, `${componentName(element)} has no control`, path, controls.keys());
    return [];
  });
  // Undefined rather than an empty list, so that the written JSON has no `set` at all.
  return settings.length > 0 ? settings : undefined;
}

/** Every control of a component by the chain of its ids, also those inside the components it uses. */
export function* pathsOf(
  component: Pick<ComponentData, 'children'>,
  library: Library,
  before = '',
): Generator<[path: string, Sampled]> {
  for (const control of component.children) {
    // A control without an id also hides everything inside it, as no path could lead there.
    if (!control.id) continue;
    const path = before + control.id;
    yield [path, control];
    const inside = insideOf(control, library);
    // A control comes before what it holds: "slot", then "slot.icon".
    if (inside) yield* pathsOf(inside, library, `${path}.`);
  }
}

/**
 * A box carries its component with it, a use has to be looked up. The cells of a list are not
 * entered.
 */
function insideOf(control: ControlData, library: Library) {
  if (control.type === 'box') return control.component;
  return control.type === 'use' ? library.component(control.component) : undefined;
}
