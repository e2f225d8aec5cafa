/*
 * Puts sample content into controls, as the game would do with real data. `fillSamples` reads a
 * package's samples file, finds each control by its path and picks a way to fill it by its class
 * or the sample's type. Lists and boxes lead back to `fillSamples` for their cells and panels, so
 * nested content is complete when the outer promise resolves, except for figures, which appear
 * once loaded.
 */
import { FrameAnimation } from '../engine/animation';
import { loader } from '../engine/loader';
import { Button } from '../ui/button';
import type { Component } from '../ui/component';
import type { Control } from '../ui/control';
import type { SampleData, SampleFile } from '../ui/format';
import { Image } from '../ui/image';
import { Label } from '../ui/label';
import { List } from '../ui/list';
import { Loader } from '../ui/loader';
import { createFromUrl } from '../ui/packages';
import { ProgressBar } from '../ui/progressBar';

/** Fills a component with the samples from its markup. `turn` is the index of a cell in its list. */
export async function fillSamples(component: Component, address: string, turn = 0): Promise<void> {
  const [pack, name] = address.split('/');
  const text = await loader.load<string>(`res/ui/${pack}.samples.txt`);
  // Without a samples file, or without an entry for this component, nothing is filled in.
  const samples = (JSON.parse(text ?? '{}') as SampleFile)[name] ?? {};
  for (const [path, sample] of Object.entries(samples)) {
    const control = component.getChildByPath(path);
    // Cells take the values in rotation: with three values, the cell with index 4 gets the one at
    // index 1.
    const value = sample.values[turn % sample.values.length];
    if (control instanceof List) await fillList(control, value, sample);
    else if (sample.type === 'marker') showFigure(control as Control, value);
    else if (sample.type === 'box') await showInside(control as Component, value);
    else if (control) show(control, value);
  }
}

/** Shows a figure. `addresses` are its layers from back to front. */
function showFigure(marker: Control, addresses: string) {
  for (const address of addresses.split(' ')) {
    // Each layer is added above the last and starts to play when its own file has loaded, without
    // waiting for the others.
    const layer = marker.node.addChild(new FrameAnimation());
    void layer.load(address).then(() => layer.play('', 0, true));
  }
}

/** Shows the panel that the game's code puts into this box. */
async function showInside(box: Component, address: string) {
  const panel = createFromUrl(`ui://${address}`) as Component;
  box.addChild(panel);
  await fillSamples(panel, address);
}

/**
 * Converts the sample's text to what the control takes: a number for a progress bar, and `1` for a
 * selected button. Other kinds of control stay as they are.
 */
function show(control: Control, value: string) {
  if (control instanceof Label) control.text = value;
  else if (control instanceof Image) control.picture = value;
  else if (control instanceof Loader) control.url = value;
  else if (control instanceof ProgressBar) control.value = Number(value);
  else if (control instanceof Button) control.selected = value === '1';
}

/** "33/42" makes 42 cells, the last nine of them empty. */
async function fillList(list: List, count: string, { cell }: SampleData) {
  // A count without a slash, such as `5`, fills all its cells.
  const [filled, all = filled] = count.split('/').map(Number);
  list.removeChildrenToPool();
  for (let i = 0; i < all; i++) {
    const item = list.addItemFromPool() as Component | undefined;
    // The cells from index `filled` on get no samples. The index is passed on so that neighbouring
    // cells can differ.
    if (item && cell && i < filled) await fillSamples(item, cell, i);
  }
}
