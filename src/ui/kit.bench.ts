/*
 * Times two jobs of the kit, drawing included, each against a variant of itself. The first opens
 * and disposes a screen of buttons, with the same titles in each run or with new ones. The second
 * scrolls a virtual list of many or few rows. The package must be loaded before the benches are
 * set up, as `scrollThrough` builds its list right away.
 */
import { WebGLRenderer } from 'pixi.js';
import { bench } from '../../tools/bench/page';
import { createChild } from './build';
import type { Button } from './button';
import type { Component } from './component';
import type { ControlData, Four } from './format';
import type { List } from './list';
import { loadPackage } from './packages';

const renderer = new WebGLRenderer();
await renderer.init({ width: 1136, height: 640, resolution: 0.1 });
document.body.append(renderer.canvas);
await loadPackage('res/ui/Common');

/** Each button has two children, so these are 150 controls. */
const buttons = Array.from({ length: 50 }, (_, i): ControlData => {
  // Six to a row: the button with index 7 lies at x 180, y 70. The last row ends at 620, so all
  // are in view.
  const box: Four = [(i % 6) * 180, Math.floor(i / 6) * 70, 170, 60];
  return { type: 'use', component: 'Common/ButtonAmber', box };
});
let opened = 0;
bench('opening a screen of 150 controls again, against the first time', {
  limit: 0.25,
  ours: () => openScreen('领取'),
  // With texts that were never drawn before.
  bare: () => openScreen(`${opened++} 领取`),
});

bench('scrolling through 10,000 rows, against 20', {
  limit: 1.3,
  ours: scrollThrough(10_000),
  bare: scrollThrough(20),
});

function openScreen(title: string): void {
  const box: Four = [0, 0, 1136, 640];
  const screen = createChild({
    type: 'box',
    component: { width: 1136, height: 640, children: buttons },
    box,
  }) as Component;
  screen.children.forEach((button, i) => {
    (button as Button).title = title + i;
  });
  renderer.render(screen.node);
  screen.dispose();
}

/** Scrolls down and up again. */
function scrollThrough(rows: number): () => void {
  const list = createChild({
    type: 'list',
    cell: 'Common/ButtonAmber',
    direction: 'col',
    box: [0, 0, 200, 600],
  }) as List;
  list.itemRenderer = (index, row) => {
    // Both lists show the same twenty titles, so only their length differs.
    (row as unknown as Button).title = index % 20;
  };
  // Comes before `numItems`, which would otherwise create cells up to its limit.
  list.setVirtual();
  list.numItems = rows;
  let step = 25;
  return () => {
    const before = list.scrollPosition;
    list.scrollPosition += step;
    // At either end the position no longer changes, and the direction turns round.
    if (list.scrollPosition === before) step = -step;
    renderer.render(list.node);
  };
}
