import { expect, test } from 'vitest';
import { gameClock } from '../engine/clock';
import { Node } from '../engine/node';
import { createChild } from './build';
import { Component } from './component';
import { Control } from './control';
import { text } from './fixtures';
import type { ControlData, Four } from './format';
import type { Label } from './label';

function named(name: string, sortingOrder = 0): Control {
  return Object.assign(new Control(), { name, sortingOrder });
}

test('controls and raw nodes share one order', () => {
  const holder = new Component();
  const figure = new Node();
  const [a, b, c, top] = [named('a'), named('b'), named('c'), named('top', 10)];
  for (const child of [a, top, b]) holder.addChild(child);
  holder.addChildAt(figure, 1);
  holder.addChildAt(c, 20);
  expect(holder.children).toEqual([a, figure, b, c, top]);
  b.visible = false;
  holder.addChildAt(figure, 20);
  figure.removeFromParent();
  holder.addChild(a);
  expect(holder.children).toEqual([b, c, a, top]);
  expect(holder.node.children).toEqual(holder.children.map((child) => (child as Control).node));
});

const box: Four = [0, 0, 100, 20];
const movement: ControlData = {
  type: 'box',
  box,
  component: {
    width: 100,
    height: 20,
    children: [{ type: 'marker', id: 'm', box: [10, 0, 5, 5] }],
    transitions: {
      'T1.6': { tracks: [{ of: 'm', time: [0, 1], ease: 'linear', x: [0, 100], alpha: [0, 1] }] },
      t0: {
        tracks: [
          { of: 'm', time: [0, 1], ease: 'linear', alpha: [0, 1] },
          { of: 'm', time: [2, 3], ease: 'linear', alpha: [1, 0] },
        ],
      },
    },
  },
};

test('a transition plays so many times, and stops where it stands', () => {
  const screen = createChild(movement) as Component;
  const marker = screen.getChild('m')!;
  const transition = screen.getTransition('T1.6');
  let ends = 0;
  transition.play({ times: 2, delay: 500, onEnd: () => ends++ });
  gameClock.advance(1000);
  expect([marker.x, marker.alpha]).toEqual([60, 0.5]);
  for (let i = 0; i < 2; i++) gameClock.advance(1000);
  expect([marker.x, ends]).toEqual([110, 1]);

  transition.play({ onEnd: () => ends++ });
  marker.x += 7;
  gameClock.advance(250);
  transition.stop();
  gameClock.advance(1000);
  expect([marker.x, transition.playing, ends]).toEqual([42, false, 1]);

  transition.play();
  gameClock.advance(250);
  transition.rest();
  expect([marker.x, marker.alpha, transition.playing]).toEqual([17, 0, false]);
});

test('a control comes and goes in one transition', () => {
  const screen = createChild(movement) as Component;
  screen.getTransition('t0').play();
  const alphas = [500, 1000, 1000].map((ms) => {
    gameClock.advance(ms);
    return screen.getChild('m')!.alpha;
  });
  expect(alphas).toEqual([0.5, 1, 0.5]);
});

test('a live row follows its texts', () => {
  const component = {
    width: 300,
    height: 20,
    flow: { direction: 'row', gap: 5, pad: [0, 2, 0, 1] },
    children: [text('a'), text('b')],
  };
  const row = createChild({ type: 'box', box, component } as ControlData) as Component;
  const [a, b] = row.children as Label[];
  a.text = '力量';
  b.text = '12';
  expect([a.x, b.x, row.width]).toEqual([1, 1 + a.textWidth + 5, 1 + a.textWidth + 5 + b.textWidth + 2]);
  a.visible = false;
  expect([b.x, row.width]).toEqual([1, 1 + b.textWidth + 2]);
});
