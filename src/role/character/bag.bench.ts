/*
 * Measures two costs of the bag dialog in a real browser page: opening it again, and redrawing it
 * after a bag message. Renderer, UI packages and item table are loaded first, since the dialog
 * draws from them. Each benchmark pairs the dialog's work with a reference job, and the limit
 * belongs to that comparison. The second benchmark needs the dialog that is left open before it,
 * as its cells are what the messages redraw.
 */
import { WebGLRenderer } from 'pixi.js';
import { bench } from '../../../tools/bench/page';
import { DataBag } from '../../data/bag/bag';
import { GameDBCfg } from '../../data/tables';
import { loader } from '../../engine/loader';
import { model } from '../../framework/data';
import { Msg } from '../../net/messages';
import { createChild } from '../../ui/build';
import type { Button } from '../../ui/button';
import type { Component } from '../../ui/component';
import type { ControlData } from '../../ui/format';
import { createComponent, loadPackage } from '../../ui/packages';
import { DialogBag } from './dialog';

const renderer = new WebGLRenderer();
// At resolution 0.1 the canvas has about 114 by 64 pixels, so filling pixels weighs little in the
// measured times.
await renderer.init({ width: 1136, height: 640, resolution: 0.1 });
document.body.append(renderer.canvas);
await Promise.all(['Common', 'ICON', 'BAG'].map((name) => loadPackage(`res/ui/${name}`)));
const items = (await loader.load<Record<number, { ID: number }>>('cfg/mydb_item_tbl.json'))!;
Object.assign(GameDBCfg.Instance, { itemJson: items });

const kinds = Object.values(items).map(({ ID }) => ID);
const cells = 250;
/** Another `shift` puts other things and numbers into the cells. */
function bagOf(shift: number, first: number) {
  // Positions start at 1. For i = 1, shift 0 gives the second kind and the number 2, while shift 1
  // gives the third kind and 1 + 41 % 90 = 42.
  const itemtab = Array.from({ length: cells }, (_, i) => {
    return {
      pos: i + 1,
      id: kinds[(i + shift) % kinds.length],
      num: i === 0 ? first : 1 + ((i + shift * 40) % 90),
      oid: String(i),
    };
  });
  return new Msg.huoqusuoyouwupinRet({ leixing: 1, baoguonum: cells, itemtab });
}

function open() {
  const dialog = new DialogBag();
  dialog.root = createComponent('BAG', 'DialogBAG');
  dialog.onInit();
  dialog.onResume();
  renderer.render(dialog.root.node);
  return dialog;
}

/**
 * Every timed opening is undone in full, so that dialogs and their listeners do not pile up from
 * run to run.
 */
function close(dialog: DialogBag) {
  dialog.onPause();
  dialog.onDestroy();
  dialog.endHearing();
  dialog.root!.dispose();
}

/** As many controls as in 50 buttons with their faces and titles. */
const buttons = Array.from({ length: 50 }, (_, i): ControlData => {
  // Six buttons to a row: number 7 stands at x 180, y 70. The ninth row ends at y 620, so all 50
  // lie within the screen.
  return { type: 'use', component: 'Common/ButtonAmber', box: [(i % 6) * 180, Math.floor(i / 6) * 70, 170, 60] };
});
function openButtons() {
  const component = { width: 1136, height: 640, children: buttons };
  const screen = createChild({ type: 'box', component, box: [0, 0, 1136, 640] }) as Component;
  for (const [i, button] of screen.children.entries()) (button as Button).title = `领取${i}`;
  renderer.render(screen.node);
  screen.dispose();
}

model(DataBag).refreshBagData(bagOf(0, 1));
bench('opening the bag again, against a screen of 150 controls', {
  limit: 3,
  ours: () => close(open()),
  bare: openButtons,
});

open();
/**
 * The first two bags differ only in the number in cell 1, which is 1 or 2. The third shifts the
 * kinds in all cells.
 */
const [bag, withOneMore, others] = [bagOf(0, 1), bagOf(0, 2), bagOf(1, 1)];
/** There and back, so that each begins with the same bag. */
const receive = (message: Msg.huoqusuoyouwupinRet) => {
  for (const each of [message, bag]) model(DataBag).refreshBagData(each);
};
receive(others);
bench('a message of 250 things of which one has changed, against another page', {
  limit: 0.35,
  ours: () => receive(withOneMore),
  bare: () => receive(others),
});
