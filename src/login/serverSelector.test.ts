import { afterEach, beforeAll, expect, test } from 'vitest';
import { storage } from '../engine/storage';
import type { Component } from '../ui/component';
import { createComponent, loadPackage } from '../ui/packages';
import { keepLastLogin, ServerSelector } from './serverSelector';
import type { ServerInfo } from './services';

const server = (labelName: string, server_name: string): ServerInfo => {
  return { labelName, server_name, server_status: 150, server_address: 'a', server_id: 1 };
};
const list = [server('S1', 'A'), server('S2', 'B'), server('S1', 'C')];

beforeAll(() => Promise.all(['Common.first', 'ICON.first', 'denglu'].map((name) => loadPackage(`res/ui/${name}`))));
afterEach(() => storage.set('lastlogin', ''));

test.each<[string, last: ServerInfo | undefined, proposed: string, offersLast: boolean]>([
  ['nothing kept', undefined, 'C', false],
  ['a server that is there', list[1], 'B', true],
  ['a server that has gone', server('S2', 'A'), 'C', false],
  ['a group that has gone', server('S3', 'B'), 'C', false],
])('%s: proposes one, and lists all by their groups', (_, last, proposed, offersLast) => {
  if (last) keepLastLogin(last);
  const root = createComponent('denglu', 'Dialogdenglu').getChild('selector');
  const chosen: string[] = [];
  const selector = new ServerSelector(root, ({ server_name }) => chosen.push(server_name));
  selector.setServers(list);
  selector.setServers(list);

  expect(chosen).toEqual([proposed, proposed]);
  expect(root.getChild('last').visible).toBe(offersLast);
  const tabs = root.getChild('tabs').controls.map((tab) => (tab as Component<'denglu.AreaTab'>).getChild('title').text);
  const rows = root.getChild('servers').controls as Component<'denglu.ServerRow'>[];
  expect([tabs, rows.map((row) => row.getChild('name').text)]).toEqual([
    ['S1', 'S2'],
    ['A', 'C'],
  ]);
});
