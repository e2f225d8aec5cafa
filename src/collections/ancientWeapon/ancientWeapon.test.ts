import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { control, hear, registerScreen, sent } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { loadPackage } from '../../ui/packages';
import { DialogGuDaiBingZhuang } from './dialog';
import { DialogPartPos } from './parts';

const [weapon, parts] = ['DialogGuDaiBingZhuang', 'DialogPartPos'];
const dialogs = DialogMgr.Instance;
registerScreen(weapon, 'Gudaibingzhuang.DialogGudaibingzhuang', DialogGuDaiBingZhuang);
registerScreen(parts, 'Gudaibingzhuang.Dialogbujian', DialogPartPos);

const at = (path: string, screen = weapon) => control(screen, path);

beforeAll(async () => {
  Object.assign(model(DataPlayer), { job: 1, sex: 1 });
  await Promise.all([
    GameDBCfg.Instance.initAllCfg(0),
    ...['Common', 'ICON', 'Gudaibingzhuang'].map((name) => loadPackage(`res/ui/${name}`)),
  ]);
});
beforeEach(async () => {
  dialogs.destroyAll();
  for (const name of [weapon, parts]) {
    void dialogs.showDialog(name);
    await vi.waitUntil(() => dialogs.dialogVisiable(name));
  }
  sent.length = 0;
});

const tell = (ids: number[], more = {}) =>
  hear(new Msg.arms_ret({ maxlv: 15, maxexp: 30, ids: ids.map((wid) => ({ wid })), ...more }));
const ways = () => ['n6', 'n5'].map((name) => at(name).enabled);
const lookOf = (id: number) => GameDBCfg.Instance.getWeaponCfg(id)!.featureid;

test('all looks can be browsed from the last one on, and the worn one taken off', () => {
  tell([]);
  expect(ways()).toEqual([false, false]);
  tell([1, 2, 3], { changeid: lookOf(2) });
  expect([...ways(), at('n15.n1').text]).toEqual([true, false, '幻化']);
  at('n15').click();
  expect(sent.at(-1)).toMatchObject({ type: 2, id: lookOf(3) });
  tell([1, 2, 3], { changeid: lookOf(2) });
  at('n6').click();
  expect([...ways(), at('n15.n1').text]).toEqual([true, true, '取消幻化']);
  at('n15').click();
  expect(sent.at(-1)).toMatchObject({ type: 2, id: 0 });
  tell([1, 2, 3]);
  expect(ways()).toEqual([true, false]);
});

test.each([
  [5, 5, 0, true],
  [5, 5, 1, false],
  [4, 5, 0, false],
])('with %i of %i essences and state %i a blow is due: %s', (num, csm, state, isDue) => {
  tell([1], { num, csm, state });
  expect(at('n11.n100').visible).toBe(isDue);
});

test('the chosen part stays chosen, and the weapon below hears of every change', () => {
  const part = (name: string, state: number) => ({ name, type: 1, state, lv: 3, csmid: 7511, num: 4, csm: 3, atr: [] });
  const dataTab = [part('臂铠', 1), part('胸甲', 1), part('战靴', 0)];
  hear(new Msg.parts_ret({ dataTab }));
  expect(['n17', 'n18', 'n19'].map((name) => at(name, parts).enabled)).toEqual([true, true, false]);
  at('n18', parts).click();
  at('n11', parts).click();
  expect(sent).toMatchObject([
    { type: 1, panel: 2, order: 2 },
    { type: 0, panel: 1 },
  ]);
  hear(new Msg.parts_ret({ dataTab: [dataTab[0], { ...dataTab[1], csm: 0 }] }));
  expect(at('n21', parts).text).toBe('胸甲 3级');
  expect(['n17.n100', 'n18.n100'].map((name) => at(name, parts).visible)).toEqual([true, false]);
});
