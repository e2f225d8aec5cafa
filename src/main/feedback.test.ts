/*
 * Plays events into the main screen, with the game's own tables and UI packages, and checks what
 * is visible after set times. The tests share one main screen and the global managers prepared in
 * `beforeAll`, so their order matters: a dialog or a level left behind by one is still there for
 * the next. The waits are chosen to fall inside or just after the animations.
 */
import { beforeAll, expect, test } from 'vitest';
import { GameEventType } from '../constants/events';
import { BagCMD } from '../data/bag/commands';
import { DataChat } from '../data/chat/chat';
import { GuideMgr } from '../data/guide/guide';
import { DataPlayer } from '../data/player/player';
import type { GuideRow } from '../data/rows';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { BaseDialog, DialogSetting, type ScreenClass } from '../framework/dialog';
import { DialogMgr } from '../framework/dialogs';
import { raise } from '../framework/events';
import { SceneMgr } from '../framework/scenes';
import { pass, registerScreen, tips } from '../framework/testScreens';
import { DialogPlot } from '../guide/plot';
import { Msg } from '../net/messages';
import { DialogBetterEquip } from '../role/betterEquip';
import { loadPackage } from '../ui/packages';
import { DialogMain } from './hub';

const dialogs = DialogMgr.Instance;

beforeAll(async () => {
  await GameDBCfg.Instance.initAllCfg(0);
  await Promise.all(
    ['Common', 'Main', 'ICON', 'BAG', 'Guide', 'haozhuangbei'].map((name) => loadPackage(`res/ui/${name}`)),
  );
  // Splits `look` at the dot: 'Main.DialogMain' gives the package 'Main', loaded from
  // 'res/ui/Main', and the component 'DialogMain'.
  const below = (name: string, look: string, Cls: ScreenClass, layer: number) => {
    const [pack, component] = look.split('.');
    dialogs.registerUI(new DialogSetting(`res/ui/${pack}`, pack, component, name, () => Cls, layer, false));
  };
  below('DialogMain', 'Main.DialogMain', DialogMain, 10);
  below('DialogBetterEquip', 'haozhuangbei.Dialoggengqiangzhuangbei', DialogBetterEquip, 25);
  registerScreen('Screen', 'BAG.DialogBAG', BaseDialog);
  registerScreen('DialogPlot', 'Guide.juqingyindao', DialogPlot);
  GameDBCfg.Instance.guideJson = {};
  GuideMgr.Instance.init();
  // Set before the main screen opens, because its rows of buttons read the scene's name as it
  // resumes.
  SceneMgr.Instance.curSceneName = 'AutoFightScene';
  await dialogs.showDialog('DialogMain');
});

const hub = () => dialogs.getDlg('DialogMain') as DialogMain;

test('each find is told, also under a window', async () => {
  await dialogs.showDialog('Screen');
  const found = new Msg.itemjianlgi({ id: 101, num: 2 });
  // Two events bring 2 + 1 finds. These three are fewer than the queue's limit of six, so none may
  // be dropped.
  for (const items of [[found, found], [found]]) raise(GameEventType.showGuaJiaReward, items);
  await pass(6000);
  // `splice(0)` also empties the shared list, so later tests don't count these tips again.
  expect(tips.splice(0)).toHaveLength(3);
  dialogs.destroyDialog('Screen');
});

test('a new level counts up from nothing, and is gone after a second and a half', async () => {
  const badge = hub().getControlByPath('n0.levelUp');
  const reach = async (lv: number) => {
    model(DataPlayer).refreshLv(new Msg.playshengjibao({ lv }));
    await pass(100);
  };
  // The first level is only remembered, since a rise needs an earlier level to compare with. From
  // 3 to 40 is news.
  await reach(3);
  expect(badge.visible).toBe(false);
  await reach(40);
  await pass(1000);
  expect(badge.visible).toBe(true);
  // The count starts after 500 ms and lasts 1000, so after 1100 ms it is a little past the middle.
  // The precision of -1 accepts a distance below 5 from 20.
  expect(Number(badge.getChild('number').text)).toBeCloseTo(20, -1);
  await pass(600);
  expect(badge.visible).toBe(false);
});

test('each of many news comes: announcements, also behind a window, a better ring, and a talk', async () => {
  const band = hub().getControlByPath('n0.notable');
  const announce = (text: string) => model(DataChat).onChatRet(new Msg.liaotianfasongRET({ text, type: 4 }));
  // Gives the text without its bracketed tags, or false while the band is hidden.
  const read = async (ms: number) => {
    await pass(ms);
    return band.visible && band.getChild('text').text.replace(/\[.*?\]/g, '');
  };
  for (const text of ['first', 'second']) announce(text);
  // A line takes 8000 ms to cross: at 7000 the first is still on its way, at 9000 the second has
  // followed.
  expect([await read(7000), await read(2000)]).toEqual(['first', 'second']);
  await dialogs.showDialog('Screen');
  // Long enough for 'second' to finish, so 'third' finds the band free.
  await pass(60_000);
  announce('third');
  expect([await read(7000), await read(2000)]).toEqual(['third', false]);

  Object.assign(model(DataPlayer), { lv: 30, job: 1 });
  const ring = Object.values(GameDBCfg.Instance.itemJson).find(({ position, Job }) => position === 5 && Job === '1')!;
  GuideMgr.Instance.onGuideSaveRet(new Msg.yindaowanchengRet({ yiwancheng: [42] }));
  BagCMD.zhuangbeitianjia(new Msg.zhuangbeitianjia({ db: { id: ring.ID, oid: 'ring' } }));
  const Condition = JSON.stringify({ Dlg: 'DialogMain', Element: '' });
  const talk = { ID: 50, Type: 1, Target: Object.keys(GameDBCfg.Instance.poltJson)[0], Condition };
  GameDBCfg.Instance.guideJson = { 50: talk as GuideRow };
  GuideMgr.Instance.triggerGudide();
  await pass(1000);
  const seen = () => ['DialogBetterEquip', 'DialogPlot'].map((name) => dialogs.dialogVisiable(name));
  // The ring is offered over the open window, but the talk waits until that window is closed.
  expect(seen()).toEqual([true, false]);
  dialogs.destroyDialog('Screen');
  await pass(1000);
  expect(seen()).toEqual([true, true]);
  GameDBCfg.Instance.guideJson = {};
});

// The talk left open by the test before is still speaking, so the first case has nothing to begin.
test.each([
  ['somebody speaks', () => {}, () => dialogs.destroyDialog('DialogPlot')],
  ['the main screen is away', () => dialogs.hideDialog('DialogMain'), () => dialogs.showDialog('DialogMain')],
])('announcements wait while %s', async (_, begin, end) => {
  const band = hub().getControlByPath('n0.notable');
  begin();
  model(DataChat).onChatRet(new Msg.liaotianfasongRET({ text: 'news', type: 4 }));
  await pass(1000);
  expect(band.visible).toBe(false);
  await end();
  // There is no further wait: the end of the hindrance must itself start the line.
  expect(band.visible).toBe(true);
  // Outlasts the crossing, so the next case starts with a hidden band.
  await pass(9000);
});
