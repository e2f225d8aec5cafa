import { beforeAll, beforeEach, expect, test } from 'vitest';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { hear, registerScreen, sent } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { loadPackage } from '../../ui/packages';
import { DialogPetCopy } from './pets';
import { Dialogbabieta } from './tower';

const { Instance: dialogs } = DialogMgr;

beforeAll(async () => {
  await GameDBCfg.Instance.initAllCfg(0);
  await loadPackage('res/ui/Common');
  registerScreen('DialogPetCopy', 'yinglingfuben.DialogyinglingFB', DialogPetCopy);
  registerScreen('Dialogbabieta', 'babieta.Dialogbabieta', Dialogbabieta);
});
beforeEach(() => dialogs.destroyAll());

test('each tab has its companion and its copies, and a fight is for the tab that is seen', async () => {
  // A list leads here with the number of a tab.
  await dialogs.showDialog('DialogPetCopy', undefined, 0);
  const screen = dialogs.getDlg('DialogPetCopy') as DialogPetCopy;
  const tell = (order: number, fbid: number) =>
    hear(new Msg.ylfbret_panel({ order, num: 1, data_tab: [{ fbid, jl: [], state1: 1 }, { fbid: 1 }] }));
  const before = screen.root!.children.length;
  tell(1, 211);
  screen.getControl('n48').click();
  expect([sent.at(-1), screen.getControl('n43').waits]).toMatchObject([{ type: 0, order: 3 }, true]);
  tell(3, 231);
  tell(1, 211);
  tell(3, 231);
  expect(screen.root!.children.slice(before).map(({ visible }) => visible)).toEqual([false, true]);
  const [row, none] = screen.getControl('n43').controls as Component<'yinglingfuben.CopyRow'>[];
  expect(none).toBeUndefined();
  row.getChild('n5').click();
  expect(sent.at(-1)).toMatchObject({ type: 1, order: 3, fbid: 231, fbtype: 11 });
});

test('the tower opens where the hero stands, and marks what is taken, next and closed', async () => {
  model(DataPlayer).lv = 33;
  await dialogs.showDialog('Dialogbabieta');
  const screen = dialogs.getDlg('Dialogbabieta') as Dialogbabieta;
  const floors = Array.from({ length: 12 }, (_, i) => ({
    monsterID: i + 1,
    lock: i > 5 ? 1 : 0,
    wupinID: 2,
    wupinNum: i < 5 ? 0 : 9,
  }));
  const rows = () =>
    (screen.getControl('n43').controls as Component<'babieta.Floor'>[]).map((row) => {
      const [isNext, isLocked, isTaken] = ['n3', 'n10', 'n9.n12'].map(
        (path) => row.getChildByPath(path as 'n3').visible,
      );
      return isNext ? 'next' : isLocked ? 'locked' : isTaken ? 'taken' : 'open';
    });
  hear(new Msg.openbabietaRet({ lvNum: 6, tab: floors }));
  expect(rows()).toEqual(['next', 'locked', 'locked', 'locked', 'locked']);
  expect(screen.getControl('n52').enabled).toBe(false);
  for (const _ of [1, 2]) screen.getControl('n48').click();
  expect([screen.getControl('n50').text, rows().length]).toEqual(['3', 2]);
  for (const _ of [1, 2, 3]) screen.getControl('n47').click();
  expect(rows()).toEqual(Array(5).fill('taken'));
});
