/*
 * Drives the campaign's screens as a server and a player would, and checks what they send and
 * show. A test opens a screen by name, feeds in answers with `hear`, taps controls found by their
 * paths and reads the outgoing requests from `sent`. Timers move when `pass` advances the clocks.
 * Tables and UI packages are loaded once and screens are destroyed before each test, but the
 * `campaign` model is shared, so a test has to supply the progress it relies on.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { GameCommonFunc } from '../../common/game';
import { DataCampaign } from '../../data/modes/campaign';
import { GameDBCfg } from '../../data/tables';
import { gameClock, plainClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { control, hear, refuse, registerScreen, sent } from '../../framework/testScreens';
import { TipsManager } from '../../framework/tips';
import { Msg } from '../../net/messages';
import type { Button } from '../../ui/button';
import type { Component } from '../../ui/component';
import { loadPackage } from '../../ui/packages';
import { Dialogfanpai } from './cards';
import { DialogZhanyi } from './chapter';
import { DIalogguanka } from './stages';
import { Dialogsaodang } from './sweep';

const campaign = model(DataCampaign);
const dialogs = DialogMgr.Instance;
/**
 * Moves both clocks by the same time, so a test needn't know which of them carries a fade or a
 * countdown.
 */
const pass = (ms: number) => {
  for (const clock of [plainClock, gameClock]) clock.advance(ms);
};
const button = (screen: string, path: string) => dialogs.getElemenmt(screen, undefined, path) as Button;
// The names registered here must match what the code passes to `show`, such as 'Dialogsaodang'.
// The 'zhanyi' package also holds the level buttons and the entry panel, which are created while a
// test runs.
beforeAll(async () => {
  await GameDBCfg.Instance.initAllCfg(0);
  for (const name of ['Common', 'ICON', 'zhanyi', 'guanka']) await loadPackage(`res/ui/${name}`);
  registerScreen('DialogZhanyi', 'zhanyi.DialogZhanyi', DialogZhanyi);
  registerScreen('Dialogsaodang', 'zhanyi.Dialogsaodang', Dialogsaodang);
  registerScreen('DIalogguanka', 'guanka.DIalogguanka', DIalogguanka);
  registerScreen('Dialogfanpai', 'guanka.Dialogfanpai', Dialogfanpai);
});
beforeEach(() => dialogs.destroyAll());

/**
 * `pingjipt` belongs to normal difficulty and `pingjiyx` to hero. A value of 0 means that the
 * level can't be swept on that difficulty.
 */
const record = (guanka: number, pingjipt: number, pingjiyx = 0) => ({ guanka, pingjipt, pingjiyx });

test('a level that the server leaves out is hidden, and hero sweeps ask for a hero clear', async () => {
  const tip = vi.spyOn(TipsManager.Instance, 'addTips').mockImplementation(() => {});
  await dialogs.showDialog('DialogZhanyi');
  hear(new Msg.zhanyizuigaoguankaRet({ idpt: 10203, idyx: 10201 }));
  hear(new Msg.zhanyizhangjieRet({ zhangjie: 102, sj: [record(10201, 90, 200), record(10202, 90), record(10204, 0)] }));
  const nodes = (dialogs.getDlg('DialogZhanyi')!.root!.getChildAt(5) as Component).controls as Component[];
  // The nodes follow the chapter's level order, so index 2 is 10203, which has no record. 10204
  // has 0 points but is shown: the record decides, not the result.
  expect(nodes.map(({ visible }) => visible)).toEqual([true, true, false, true, false, false]);

  const sweep = (level: number) => {
    (nodes[level].getChild('n0') as Button).click();
    button('DialogZhanyi', 'jinruguanka.n3').click();
    button('DialogZhanyi', 'jinruguanka.n12').click();
  };
  // Level 10202 has 90 normal points, so hero can be chosen, but 0 hero points, so the sweep is
  // answered with the tip. Level 10201 has 200 and opens the sweep screen.
  sweep(1);
  expect(tip).toHaveBeenCalledWith('需要通关后才可使用');
  sweep(0);
  expect(tip).toHaveBeenCalledOnce();
  // Sweeping hid the panel but left its level and difficulty in place, so entering still means
  // 10201 on hero, sent as `leixing` 2.
  button('DialogZhanyi', 'jinruguanka.n11').click();
  expect(sent.at(-1)).toMatchObject({ guanka: 10201, leixing: 2 });
});

test('a level that another screen leads to is offered at once', async () => {
  await dialogs.showDialog('DialogZhanyi', undefined, { chapterId: 101, guanKaId: 10102 });
  hear(new Msg.zhanyizuigaoguankaRet({ idpt: 10106 }));
  expect(sent.at(-1)).toMatchObject({ zhangjie: 101 });
  hear(new Msg.zhanyizhangjieRet({ zhangjie: 101, sj: [record(10101, 90), record(10102, 90)] }));
  button('DialogZhanyi', 'jinruguanka.n11').click();
  expect(sent.at(-1)).toMatchObject({ guanka: 10102, leixing: 1 });
});

test('chapters that are on their way take no taps, the last one is drawn, and one dungeon is entered at a time', async () => {
  await dialogs.showDialog('DialogZhanyi');
  hear(new Msg.zhanyizuigaoguankaRet({ idpt: 10206 }));
  const tell = (zhangjie: number) => {
    hear(new Msg.zhanyizhangjieRet({ zhangjie, sj: [record(100 * zhangjie + 1, 0)] }));
  };
  // No chapter is drawn yet, so there is no neighbour to go to. The tap must not keep the awaited
  // chapter 103 from being drawn.
  button('DialogZhanyi', 'n73').click();
  tell(103);
  const screen = dialogs.getDlg('DialogZhanyi') as DialogZhanyi;
  const state = () => [
    screen.getControl('n67').selectedIndex,
    (screen.root!.getChildAt(5) as Component).waits,
    control('DialogZhanyi', 'jinruguanka').waits,
  ];
  expect(state()).toEqual([2, false, false]);
  // With two requests under way, the answer for 102 changes nothing on screen; the one for 101
  // draws and releases the taps.
  for (const chapter of [102, 101]) screen.requestChapterData(chapter);
  tell(102);
  expect(state()).toEqual([2, true, true]);
  tell(101);
  expect(state()).toEqual([0, false, false]);

  // Level 10101 isn't the next one to play, so drawing chapter 101 selected nothing and the panel
  // still holds 10301.
  button('DialogZhanyi', 'jinruguanka.n11').click();
  expect(sent.at(-1)).toMatchObject({ guanka: 10301 });
  expect(state()).toEqual([0, true, true]);
  expect(screen.root!.waits).toBe(false);
});

test('a sweep is asked for once, and can be asked for again once it was refused', async () => {
  await dialogs.showDialog('Dialogsaodang', undefined, { cfgId: 10201, difficulty: 2 });
  const start = button('Dialogsaodang', 'n15');
  button('Dialogsaodang', 'n20').click();
  start.click();
  expect(sent).toMatchObject([{ guanka: 10201, num: 5, yinxong: 2 }]);
  start.click();
  expect(sent).toHaveLength(1);
  refuse('金币不足');
  start.click();
  expect(sent).toHaveLength(2);

  button('Dialogsaodang', 'n10').click();
  await dialogs.showDialog('Dialogsaodang', undefined, { cfgId: 10202, difficulty: 1 });
  // This answers the sweep of 10201 after the screen was reopened for 10202, which has to stay
  // open.
  hear(new Msg.zhanyisaodangRet());
  expect(dialogs.dialogVisiable('Dialogsaodang')).toBe(true);
});

test('the first stage that is not won can be challenged, once however often it is tapped', async () => {
  const xiaoguan = [101011, 101012, 101013];
  campaign.setGuanQiaRet(new Msg.zhanyijinruguankaRet({ guankaidda: 10101, leixing: 1, xiaoguan }));
  campaign.addPassedLevel(101011);
  await dialogs.showDialog('DIalogguanka');
  const pillars = dialogs.getDlg('DIalogguanka')!.root!.controls.filter(({ name }) => name === 'pillar') as Component[];
  const buttons = pillars.map((pillar) => pillar.getChild('n1') as Button);
  expect(buttons.map(({ visible }) => visible)).toEqual([false, true, false]);
  buttons[1].click();
  buttons[1].click();
  expect(sent).toMatchObject([{ xiaoguanka: 101012 }]);
  expect(campaign.isBattling).toBe(true);

  const ask = vi.spyOn(GameCommonFunc, 'showDialogAlert').mockImplementation(() => {});
  button('DIalogguanka', 'n2').click();
  expect(ask).not.toHaveBeenCalled();
  refuse();
  pass(1000);
  button('DIalogguanka', 'n2').click();
  expect(campaign.isBattling).toBe(true);
  // Plays the player's consent: leaving takes place in the callback, so the dungeon's state is
  // intact until then.
  ask.mock.lastCall![0].callBack!();
  expect([campaign.isBattling, campaign.getDicData().size, dialogs.dialogVisiable('DIalogguanka')]).toEqual([
    false,
    0,
    false,
  ]);
});

test('who can not decide gets a card, and who has left is in peace', async () => {
  await dialogs.showDialog('Dialogfanpai');
  // The fade ends after 500 ms. Ten ticks bring the display to 0 and the eleventh turns a card,
  // which sends the one message.
  pass(500);
  for (let i = 0; i < 11; i++) pass(1000);
  expect(sent).toHaveLength(1);
  hear(new Msg.zhanyifankapianRet({ id: 3501, num: 2 }));
  button('Dialogfanpai', 'n43').click();
  expect(campaign.isBattling).toBe(false);
  // Stands for a dungeon entered next. A leave timer of 2000 ms that was still running would reset
  // this flag within the 5000 ms.
  campaign.isBattling = true;
  pass(5000);
  expect(campaign.isBattling).toBe(true);
});
