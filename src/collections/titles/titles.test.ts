/*
 * Feeds server answers to two collection screens with `hear` and checks their controls and the
 * messages gathered in `sent`. The titles test is one long story in which each step builds on the
 * last, from the answer through the countdown to the choice of other cells. The fashion test sends
 * the same item again and again with another state.
 */
import { beforeAll, expect, test } from 'vitest';
import { GameEventType } from '../../constants/events';
import { handlers } from '../../data/collections/handlers';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import { DialogMgr } from '../../framework/dialogs';
import { EventSystem } from '../../framework/events';
import { control, hear, registerHandlers, registerScreen, sent } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { loadPackage } from '../../ui/packages';
import { DialogShiZhuang } from '../fashion/dialog';
import { DIalogChenghao } from './dialog';

const dialogs = DialogMgr.Instance;
registerScreen('DIalogChenghao', 'chenghao.DIalogChenghao', DIalogChenghao);
registerScreen('DialogShiZhuang', 'shizhuang.DialogShiZhuang', DialogShiZhuang);
registerHandlers(handlers);

beforeAll(async () => {
  await loadPackage('res/ui/Common');
  await GameDBCfg.Instance.initAllCfg(0);
});

test('the worn title comes first and is chosen, each attribute counts once, and its time runs out', async () => {
  const worn: number[] = [];
  const hearWorn = ({ currentchenghao }: { currentchenghao: number }) => worn.push(currentchenghao);
  EventSystem.Instance.GameEvent.addListener(GameEventType.changechenghao, hearWorn, worn);
  await dialogs.showDialog('DIalogChenghao');
  const atr = [1, 2, 1].map((shuxingid, i) => ({ shuxingid, shuxingnum: 10 * (i + 1) }));
  // Only 80003 is in state 2 and has time left. It stands third here, so finding it in front
  // proves the sorting.
  const states = [0, 1, 2, 1].map((state, i) => ({
    id: 80001 + i,
    state,
    atr,
    sytime: state === 2 ? 5 : 0,
    redpoint: 1,
  }));
  // Drops what opening the screen may have sent, so that the counts below start with the answer.
  sent.length = 0;
  hear(new Msg.title_ret({ ce: 700, dataTab: states }));
  expect(sent).toMatchObject([{ type: 2, order: 1, id: 80003 }]);
  expect(worn).toEqual([80003]);
  expect(control('DIalogChenghao', 'n33').controls.map((cell: { alpha: number }) => cell.alpha)).toEqual([
    1, 1, 1, 0.3,
  ]);
  const lines = control('DIalogChenghao', 'n27').text.split('<br/>');
  // Attribute 1 comes with 10 and later with 30, attribute 2 with 20. The later entry counts and
  // the lines run in reverse: 20, then 30.
  expect(lines.map((line: string) => line.slice(-4))).toEqual(['+ 20', '+ 30']);

  const time = control('DIalogChenghao', 'n30');
  expect([time.visible, time.text]).toEqual([true, '00:00:05']);
  // Two seconds more than the five that are left, so the text has to stop at zero.
  for (let second = 0; second < 7; second++) gameClock.advance(1000);
  expect(time.text).toBe('00:00:00');
  control('DIalogChenghao', 'n33').clickItem(1);
  expect([time.visible, sent.length]).toEqual([false, 2]);
  const isNew = (cell: { getChild(name: string): { visible: boolean } }) => cell.getChild('n5').visible;
  expect(control('DIalogChenghao', 'n33').controls.map(isNew)).toEqual([false, true, true, true]);

  // Whether he may wear it is the server's to say.
  control('DIalogChenghao', 'n33').clickItem(3);
  // The last cell is 80001, the faded one with state 0, and the request goes out all the same.
  control('DIalogChenghao', 'n29').click();
  expect(sent.at(-1)).toMatchObject({ type: 1, order: 1, id: 80001 });
});

test('a fashion offers what its state allows, whatever its cell showed before', async () => {
  await dialogs.showDialog('DialogShiZhuang');
  const show = (state: number) => {
    hear(new Msg.shizhuangRet({ fashionTab: [{ fashionId: 1, iconId: 690001, state }] }));
    const offered = ['n4', 'n3'].filter((name) => control('DialogShiZhuang', 'n7').controls[0].getChild(name).enabled);
    return [offered.join(), control('DialogShiZhuang', 'n7').controls[0].getChildByPath('n1.n11').visible];
  };
  // State 4 comes first, so that state 1 has to take back the mark it switched on. An unlisted
  // state such as 9 ends up like 3.
  const seen = [4, 1, 2, 3, 9].map(show);
  expect(seen).toEqual([
    ['', true],
    ['', false],
    ['n4', false],
    ['n3', false],
    ['n3', false],
  ]);
});
