/*
 * Opens the board, clicks its tabs and answers in the server's stead, then reads the pages. The
 * real handlers are registered, so a reply takes the whole way from message to event to page. The
 * number of replies matters: a page ignores them until the last one awaited has come.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { handlers } from '../../data/competition/handlers';
import { DialogMgr } from '../../framework/dialogs';
import { hear, registerHandlers, registerScreen, sent } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { loadPackage } from '../../ui/packages';
import { Diaglogzongbang } from './board';
import type { PanelGeren } from './pages';

registerScreen('Diaglogzongbang', 'Paihangbang.Diaglogzongbang', Diaglogzongbang);
registerHandlers(handlers);

beforeAll(() => loadPackage('res/ui/Common'));
beforeEach(() => DialogMgr.Instance.destroyAll());

/**
 * Opens the board and returns it, so that tests can reach its tabs and panels.
 */
async function open(): Promise<Diaglogzongbang> {
  await DialogMgr.Instance.showDialog('Diaglogzongbang');
  return DialogMgr.Instance.getDlg('Diaglogzongbang') as Diaglogzongbang;
}

const reply = (msg: object) => hear(new Msg.rankingTotalRet(msg));
/**
 * Three people are named 0, 1 and 2, with the values 100, 99 and 98.
 */
const people = (count: number) =>
  Array.from({ length: count }, (_, i) => ({ playerName: `${i}`, job: 1, sex: 1, value: 100 - i }));

test('every other tab asks for its ranking, and a row shows its own place, whatever it showed before', async () => {
  const board = await open();
  for (const tab of ['tab1', 'tab2', 'tab2', 'tab1'] as const) board.getControl(tab).click();
  // Opening and four clicks make three requests: a click on the tab that is already shown doesn't
  // ask again.
  expect(sent).toEqual([{ type: 1 }, { type: 2 }, { type: 1 }]);

  const page = board.getPanel('PanelGeren') as PanelGeren;
  // Those of the tabs that were left come late.
  for (let i = 0; i < 2; i++) reply({ rankingTab: people(9) });
  expect(page.getControl('list').numItems).toBe(0);
  // The list shrinks and grows again, so rows that were used before must show their new place.
  for (const count of [5, 2, 5]) {
    reply({ rankingTab: people(count), selfNum: 0, selfName: '小满', selfJob: 2, selfSex: 2 });
    const rows = page.getControl('list').controls as Component<'Paihangbang.RankRow'>[];
    // With a medal the place is the last character of its picture's url, otherwise the number in
    // the text.
    const places = rows.map((row) =>
      row.getChild('medal').visible ? row.getChild('medal').url.slice(-1) : row.getChild('place').text,
    );
    expect(places).toEqual(['1', '2', '3', '4', '5'].slice(0, count));
  }
  expect(page.getControlByPath('own.place').text).toBe('未上榜');
});

test('who has no pet is told so', async () => {
  const board = await open();
  board.getControl('tab2').click();
  // Uses up the reply due to the first tab; the next one belongs to the pets.
  reply({});
  const told = (msg: object) => {
    reply({ selfJob: 1, ...msg });
    return (board.getPanel('PanelYingLing') as PanelGeren).getControlByPath('own.detail').text;
  };
  expect([told({}), told({ ylName: '火绒狐' })]).toEqual(['未获得', '火绒狐']);
});
