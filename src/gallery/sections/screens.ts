/*
 * Turns the packages' components into gallery entries: one for each screen and one sheet per
 * package for its smaller parts. `listViews` makes the ids, and `createView` tells the two kinds
 * apart by the slash in them. Before it creates anything it loads the packages involved, then
 * `fillSamples` adds content. The caller disposes the view through the function that `show`
 * returns.
 */
import { loader } from '../../engine/loader';
import type { Node } from '../../engine/node';
import { Button } from '../../ui/button';
import { ComboBox } from '../../ui/comboBox';
import { Component } from '../../ui/component';
import type { Control } from '../../ui/control';
import type { PackageFile } from '../../ui/format';
import { Label } from '../../ui/label';
import { Loader } from '../../ui/loader';
import { createFromUrl, loadPackage } from '../../ui/packages';
import { ProgressBar } from '../../ui/progressBar';
import { fillSamples } from '../samples';
import type { Section } from '../section';

/** Shows all components with the samples from their markup. */
const screens: Section = {
  title: 'Screens',
  entries: async () =>
    (await listViews()).map((id) => ({ id, group: id.split('/')[0], label: id.split('/')[1] ?? 'parts' })),
  show: async ({ id }, { root, width }) => {
    const view = await createView(id, width);
    // The scenery is added first and so lies behind the screen. Sheets of parts get none.
    root.addChild(...(id.includes('/') ? [scenery(width)] : []), view.node);
    return () => view.dispose();
  },
};
export default screens;

/** A background from the game, to check that screens are easy to read on it. */
function scenery(width: number): Node {
  return new Loader({ type: 'loader', url: 'sprites/BG/1.jpg', fit: 'cover' }, createFromUrl).setSize(width, 640).node;
}

/** All packages with markup. */
const packageNames = [
  ...new Set(Object.keys(import.meta.glob('/content/ui/*/*.xml')).map((path) => path.split('/')[3])),
];

/** Returns "Package/Component" for each screen, and "Package" for a sheet with all smaller components. */
async function listViews(): Promise<string[]> {
  // The results keep the order of `packageNames`, whichever file arrives first.
  const views = await Promise.all(
    packageNames.map(async (name) => {
      const { components } = await readPackage(name);
      const screens = Object.entries(components).filter(([, { width, height }]) => isScreen(width, height));
      // A package that consists of screens alone gets no sheet.
      const hasParts = Object.keys(components).length > screens.length;
      return [...screens.map(([component]) => `${name}/${component}`), ...(hasParts ? [name] : [])];
    }),
  );
  return views.flat();
}

/** Creates one of the views listed above. */
async function createView(view: string, width: number): Promise<Control> {
  const [name, component] = view.split('/');
  // `createFromUrl` returns its control at once, so the packages have to be loaded by then.
  await loadWithNeeds(name);
  return component ? createScreen(view) : createSheet(name, width);
}

async function createScreen(address: string): Promise<Control> {
  const control = createFromUrl(`ui://${address}`)!;
  if (control instanceof Component) {
    control.fullScreen();
    await fillSamples(control, address);
  }
  return control;
}

const margin = 16;

/** Creates a sheet of all small components with their names. */
async function createSheet(name: string, width: number): Promise<Control> {
  const sheet = new Component();
  const { components } = await readPackage(name);
  const small = Object.entries(components).filter(([component, size]) => {
    // Skips parts named after another component of the package: `Bag_cell` is left out if there is
    // a `Bag`, but stays if there is none. The name is cut at its first underscore.
    const madeInPlace = component.includes('_') && component.slice(0, component.indexOf('_')) in components;
    return !isScreen(size.width, size.height) && !madeInPlace;
  });
  // `x` and `y` are the next free place, `row` is the height of the tallest item in the current
  // row.
  let [x, y, row] = [margin, margin, 0];
  // Sorting by height puts parts of similar height in the same row, which wastes less space.
  for (const [component, size] of small.sort(([, a], [, b]) => a.height - b.height)) {
    const control = createFromUrl(`ui://${name}/${component}`)!;
    const caption = new Label({ type: 'text', look: '' }, captionLook);
    caption.text = component;
    if (control instanceof Component) await fillSamples(control, `${name}/${component}`);
    // Comes after the samples, so that `dress` can see what is still empty.
    if (size.kind) dress(control);
    const wide = Math.max(control.width, caption.textWidth);
    // Starts a new row if the item would reach into the right margin. With a width of 1000, an
    // item 120 wide at 900 would end at 1020, beyond 984, so it moves to x 16 below the tallest
    // item of the row.
    if (x + wide > width - margin) [x, y, row] = [margin, y + row + margin, 0];
    sheet.addChild(caption).setSize(wide, 16).setPosition(x, y);
    sheet.addChild(control).setPosition(x, y + 20);
    x += wide + margin;
    // The 20 is the caption's strip above the control, as in the position set before.
    row = Math.max(row, control.height + 20);
  }
  return sheet;
}

/** Gives content to controls without samples. */
function dress(control: Control) {
  // Titles, icons and values that are already set are kept, but a progress of 0 counts as empty
  // and becomes 60. The items of a combo box are replaced in any case.
  if (control instanceof Button) {
    control.title ||= '确定';
    control.icon ||= 'ui://ICON/itemicon_1';
  }
  if (control instanceof ProgressBar) control.value ||= 60;
  if (control instanceof ComboBox) control.items = ['晨曦湾', '落霞谷'];
}

const captionLook = { font: 'sans-serif', size: 12, fill: '#f4e5c4' };

/**
 * Both limits must be reached: 1000 × 600 is a screen, 1200 × 500 a part.
 */
function isScreen(width: number, height: number) {
  return width >= 1000 && height >= 600;
}

/** Loads a package and all others whose pictures or components it shows. */
async function loadWithNeeds(name: string): Promise<void> {
  const samples = await loader.load<string>(`res/ui/${name}.samples.txt`);
  const text = JSON.stringify(await readPackage(name)) + samples;
  const needs = packageNames.filter((other) => text.includes(`"${other}/`) || text.includes(`ui://${other}/`));
  // `ICON` is needed even if the text doesn't mention it, as `dress` takes its default icon from
  // there.
  await Promise.all(['Common', 'ICON', name, ...needs].map((pack) => loadPackage(`res/ui/${pack}`)));
}

async function readPackage(name: string): Promise<PackageFile> {
  const text = await loader.load<string>(`res/ui/${name}.txt`);
  // A package whose file is missing counts as having no components, and so adds no view to the
  // list.
  return JSON.parse(text ?? '{"components":{}}') as PackageFile;
}
