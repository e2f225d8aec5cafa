import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { handlers } from '../../data/collections/handlers';
import { GameDBCfg } from '../../data/tables';
import { DialogMgr } from '../../framework/dialogs';
import { control, echo, hear, pass, registerHandlers, registerScreen, sent, tips } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { loadPackage } from '../../ui/packages';
import { Dialoghecheng } from './compose';
import { DialogKaoguhuode } from './finds';
import { DialogZhanShi } from './hall';
import { DialogshengqiTIPS1 } from './tips';
import { DialogshengqiSJ } from './upgrade';

const dialogs = DialogMgr.Instance;
const screens = { DialogKaoguhuode, DialogZhanShi, Dialoghecheng, DialogshengqiSJ, DialogshengqiTIPS1 };
for (const [name, Cls] of Object.entries(screens)) registerScreen(name, `Kaogu.${name}`, Cls);
registerHandlers(handlers);

const asked = (wanted: number) =>
  sent.filter((message) => message instanceof Msg.shenqimianban && message.type === wanted).length;

const [hammer, fragment] = [65011, 66011];
const list = (lv: number) =>
  new Msg.shengqisuoyoushujuret({ sqshuju: [{ id: hammer, lv, maxlv: 5, xhid: fragment, xhn: 10 }] });
const fragments = (n: number) => new Msg.shenqisuipianbaoguoret({ bg: [{ id: fragment, n }] });
const detail = (lv: number) => new Msg.shengqishujudange({ id: hammer, lv, maxlv: 5 });

beforeAll(async () => {
  await loadPackage('res/ui/Common');
  await GameDBCfg.Instance.initAllCfg(0);
});
beforeEach(() => dialogs.destroyAll());

test('an artifact comes together once, and is raised by nothing but the button, once for each answer', async () => {
  await dialogs.showDialog('DialogZhanShi');
  for (const reply of [fragments(90), list(0)]) hear(reply);
  for (const _ of [1, 2]) {
    control('DialogZhanShi', 'n13').clickItem(0);
    await vi.waitUntil(() => control('Dialoghecheng', 'n13'));
    control('Dialoghecheng', 'n13').click();
  }
  expect(asked(5)).toBe(1);

  for (const reply of [fragments(80), list(1)]) hear(reply);
  control('DialogZhanShi', 'n13').clickItem(0);
  await vi.waitUntil(() => control('DialogshengqiSJ', 'n67'));
  const raise = control('DialogshengqiSJ', 'n67');
  for (const reply of [fragments(80), detail(1)]) hear(reply);
  raise.click();
  for (const reply of [list(1), fragments(70)]) hear(reply);
  expect([asked(5), raise.enabled]).toEqual([2, false]);
  hear(detail(2));
  expect(raise.enabled).toBe(true);
  hear(fragments(3));
  hear(detail(2));
  expect(raise.enabled).toBe(false);
});

test.each([
  ['a refusal', () => echo(-2), 0, false],
  ['its first level', () => hear(fragments(80)), 1, true],
])('a composed artifact shines only after %s if it is there', async (_, answer, lv, isThere) => {
  await dialogs.showDialog('Dialoghecheng', undefined, hammer);
  const halo = control('Dialoghecheng', 'halo');
  // It was asked for before.
  hear(list(0));
  expect([halo.visible, tips]).toEqual([false, []]);
  answer();
  hear(list(lv));
  expect([halo.visible, dialogs.dialogVisiable('Dialoghecheng')]).toEqual([isThere, isThere]);
});

test('both digs are made, and the finds of the first are shown, too, though its screen was closed', async () => {
  const name = 'DialogKaoguhuode';
  const finds = async () => {
    hear(new Msg.shenqidancichoujiang({ bg: [{ id: fragment, n: 3 }] }));
    await pass(500);
    return control(name, 'n6').numItems;
  };
  for (let i = 0; i < 2; i++) {
    dialogs.destroyAll();
    await dialogs.showDialog(name, undefined, { bool: false, num: 10000 });
  }
  expect([asked(1), await finds(), await finds()]).toEqual([2, 1, 2]);
});

test('a preview shows nothing of the one before, whose answer came late', async () => {
  const gains = (shuxingnum: number) => hear(new Msg.shengqizuizhongshuxing({ dqsx: [{ shuxingid: 1, shuxingnum }] }));
  const text = () => control('DialogshengqiTIPS1', 'n54').text;
  for (const id of [hammer, 65012]) await dialogs.showDialog('DialogshengqiTIPS1', undefined, id);
  gains(111);
  expect(text()).toBe('');
  gains(222);
  expect(text()).toContain('222');
});
