import type { ComponentData, ControlData, FlowData, Four, TransitionData } from '../../../src/ui/format';
import { soundAddress } from '../../sound/address';
import { createControl } from './controls';
import { four } from './drawings';
import { Layout, type Size } from './layout';
import type { Library, Source } from './library';
import type { Context, Inside } from './names';
import type { Element } from './parse';
import type { Problems } from './problems';
import { naturalSize } from './sizes';
import { expand } from './templates';
import { pathsOf } from './uses';
import { boxes, checkSpelling } from './vocabulary';

/** The size of a screen in its markup. Stages are 1067 to 1536 wide. */
const stage = { width: 1136, height: 640 };
const narrowest = 1067;
const isTapped = /^(button|check|radio)$/;
/** How much wider or higher a component is laid out to learn how its controls follow. */
const growth = 400;

/** Lays a screen or component out at several sizes, and keeps places and slopes. */
export function compile(name: string, source: Source, library: Library): ComponentData {
  const definition = source.definitions.get(name) as Element;
  const { tag, attributes, place } = definition;
  const children = definition.children.flatMap((child) => expand(child, source.templates));
  checkSpelling({ ...definition, children }, library.problems);
  const root = { tag: attributes.as ?? 'stack', attributes, children, place };
  const context: Context = { source, library, compileBox };
  const size = tag === 'screen' ? stage : sizeOf(root, context);
  if (size.width < 1 || size.height < 1) {
    library.problems.add(place, `The component "${name}" has no size: give it w and h, or something that has one`);
  }
  return {
    ...size,
    kind: attributes.kind as ComponentData['kind'],
    solid: attributes.solid === '1' || undefined,
    sound: soundOf(attributes.sound ?? (isTapped.test(attributes.kind) ? 'tap' : undefined)),
    ...compileBox(root, size, context, tag === 'screen' ? [narrowest - stage.width] : []),
  };
}

const soundOf = (name?: string) => name && soundAddress(name);

function sizeOf(root: Element, context: Context): Size {
  const { w, h } = root.attributes;
  if (w && h) return { width: Number(w), height: Number(h) };
  const layout = new Layout(root, (element, limit) => naturalSize(element, limit, context));
  const size = layout.measure({ width: w ? Number(w) : undefined, height: h ? Number(h) : undefined });
  layout.free();
  return size;
}

/** The inside of a component, or of a box that has an id. */
function compileBox(box: Element, size: Size, context: Context, alsoAt: number[] = []): Inside {
  const elements = controlsIn(box, context);
  const layout = new Layout(box, (element, limit) => naturalSize(element, limit, context));
  const at = (wider: number, higher = 0) => {
    return layout.place({ width: size.width + wider, height: size.height + higher }, elements);
  };
  const [places, wide, high] = [at(0), at(growth), at(0, growth)];
  for (const wider of [growth / 2, ...alsoAt]) checkEven(elements, places, wide, at(wider), wider, context);
  layout.free();

  const children = elements.map((element, i) =>
    createControl(element, places[i], slopes(places[i], wide[i], high[i]), context),
  );
  checkIds(elements, box, context);
  const transitions = transitionsOf(box, children, context);
  if (box.attributes.pic) children.unshift(groundOf(box, size, context));
  return { flow: flowOf(box, context), children, transitions };
}

/** Boxes without an id only arrange what they hold, and leave no trace but their picture. */
function controlsIn(box: Element, context: Context): Element[] {
  return box.children.flatMap((element): Element[] => {
    const { tag, attributes, place } = element;
    if (tag === 'anim' || tag === 'space') return [];
    if (!boxes.has(tag) || attributes.id) return [element];
    const lost = ['when', 'hide', 'alpha', 'angle', 'gray', 'touch', 'data', 'live'].find((name) => attributes[name]);
    if (lost) context.library.problems.add(place, `<${tag}> needs an id to have "${lost}"`);
    const anim = element.children.find((child) => child.tag === 'anim');
    if (anim) context.library.problems.add(anim.place, `<anim> never plays here: <${tag}> around it needs an id`);
    const solid = attributes.pic || attributes.solid;
    return solid ? [element, ...controlsIn(element, context)] : controlsIn(element, context);
  });
}

function slopes(place: Four, wide: Four, high: Four): Four | undefined {
  const grow = place.map((value, i) => ((i % 2 === 0 ? wide : high)[i] - value) / growth);
  const rounded = grow.map((slope) => Math.round(slope * 1000) / 1000) as Four;
  return rounded.some((slope) => slope !== 0) ? rounded : undefined;
}

/** One slope must do for all widths. */
function checkEven(
  elements: Element[],
  places: Four[],
  wide: Four[],
  here: Four[],
  wider: number,
  { library }: Context,
) {
  elements.forEach(({ tag, attributes, place }, i) => {
    const off = [0, 2].some((k) => {
      const expected = places[i][k] + ((wide[i][k] - places[i][k]) * wider) / growth;
      return Math.abs(here[i][k] - expected) > 2;
    });
    const name = `<${tag}${attributes.id ? ` ${attributes.id}` : ''}>`;
    if (off) library.problems.add(place, `${name} does not follow the width evenly: is there too little room?`);
  });
}

/** What is added to a button may clash with a part of its look, which lies in another file. */
function checkIds(elements: Element[], box: Element, { library }: Context) {
  const seen = new Map<string, string>();
  for (const { attributes, place } of elements) {
    const { id } = attributes;
    if (!id) continue;
    const former = seen.get(id);
    const look = former && fileOf(former) !== fileOf(place) ? `, whose look has it at ${former}` : '';
    if (former)
      library.problems.add(place, `The id "${id}" stands twice in ${box.attributes.id ?? 'the component'}${look}`);
    seen.set(id, place);
  }
}

const fileOf = (place: string) => place.slice(0, place.lastIndexOf(':'));

/** The picture behind a box with an id, or behind a whole component. */
function groundOf(box: Element, { width, height }: Size, context: Context): ControlData {
  const { pic } = box.attributes;
  const element = { tag: 'image', attributes: { pic }, children: [], place: box.place };
  return { ...createControl(element, [0, 0, width, height], [0, 0, 1, 1], context), ground: true };
}

function flowOf(box: Element, { library: { problems } }: Context): FlowData | undefined {
  const { tag, attributes, children, place } = box;
  if (!attributes.live) return undefined;
  if (tag !== 'row' && tag !== 'col') {
    problems.add(place, 'Only a row or a col can be live');
    return undefined;
  }
  const loose = children.find((child) => boxes.has(child.tag) && !child.attributes.id);
  if (loose) problems.add(loose.place, `<${loose.tag}> needs an id in a live ${tag}`);
  return { direction: tag, gap: Number(attributes.gap ?? 0), pad: four(attributes.pad ?? '0') };
}

function transitionsOf(
  box: Element,
  children: ControlData[],
  { library }: Context,
): Record<string, TransitionData> | undefined {
  const anims = box.children.filter(({ tag }) => tag === 'anim');
  if (anims.length === 0) return undefined;
  const paths = [...pathsOf({ children }, library)].map(([path]) => path);
  for (const anim of anims) checkAnim(anim, paths, library.problems);
  return Object.fromEntries(
    anims.map(({ attributes, children: tweens }) => [
      attributes.name,
      {
        loop: attributes.loop === '1' || undefined,
        sound: soundOf(attributes.sound),
        tracks: tweens.map(trackOf),
      },
    ]),
  );
}

function trackOf({ attributes: { of, time = '0 0.3', ease, x, y, scale, alpha, angle } }: Element) {
  const numbers = (text?: string) => text?.split(' ').map(Number);
  return {
    of,
    time: numbers(time) as [number, number],
    ease: ease as TransitionData['tracks'][number]['ease'],
    x: numbers(x),
    y: numbers(y),
    scale: numbers(scale),
    alpha: numbers(alpha),
    angle: numbers(angle),
  };
}

function checkAnim({ attributes, children, place }: Element, paths: string[], problems: Problems) {
  if (!attributes.name) problems.add(place, '<anim> needs a name for the code to play it by');
  if (children.length === 0) problems.add(place, '<anim> moves nothing: it needs a <tween>');
  for (const { tag, attributes: a, place } of children) {
    if (tag !== 'tween') problems.unknown(place, '<anim> holds no', tag, ['tween']);
    if (a.of && !paths.includes(a.of)) problems.unknown(place, '<tween> finds no control', a.of, paths);
    if (!/^[\d.]+ [\d.]+$/.test(a.time ?? '0 0.3')) problems.add(place, `<tween> time="${a.time}" is not "start end"`);
    if (!['x', 'y', 'scale', 'alpha', 'angle'].some((name) => a[name])) {
      problems.add(place, '<tween> changes nothing: it needs x, y, scale, alpha or angle');
    }
  }
}
