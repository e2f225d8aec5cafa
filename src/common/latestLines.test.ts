import { expect, test } from 'vitest';
import { DataChat } from '../data/chat/chat';
import { model } from '../framework/data';
import { createComponent, loadPackage } from '../ui/packages';
import { showLatestLines } from './latestLines';

const long = '今晚八点，广场集合。<br/>记得带上鱼干！';

test.each([
  [
    ['早', '早上好'],
    ['早', '早上好'],
  ],
  [[long, '好'], ['好']],
  [['好', long], [long]],
  [[], []],
])('of %j the strip shows %j', async (said, shown) => {
  await Promise.all(['Common', 'Main', 'ICON'].map((name) => loadPackage(`res/ui/${name}`)));
  Object.assign(model(DataChat), { allChatCache: said.map((text) => ({ getShowContent: () => text })) });
  const strip = createComponent('Main', 'ComGYliaotian').getChild('lines');
  const written: string[] = [];
  showLatestLines(strip, 2, (cell, line) => {
    cell.getChild('text').text = line;
    written.push(line);
  });
  expect(strip.numItems).toBe(shown.length);
  expect(written.slice(written.length - shown.length)).toEqual(shown);
});
