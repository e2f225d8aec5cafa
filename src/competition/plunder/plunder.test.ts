/*
 * Plays the server to the plunder scene, its strip of teams and its entry screen. Messages go in
 * through hear, or straight into the model by refresh; what the client answers is read from the
 * list of sent messages, from the tips and from the texts of controls. Time passes only as far as
 * a test advances the clocks, so walks and countdowns end at known moments. The model and the
 * mocks are cleared before each test, the dialogs destroyed after it.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { travel } from '../../common/travel';
import { GameEventType } from '../../constants/events';
import { MapId } from '../../constants/maps';
import { DataResBattle } from '../../data/competition/resBattle';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { gameClock, plainClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { raise } from '../../framework/events';
import { control, hear, registerScreen, sent, tips } from '../../framework/testScreens';
import { NetEngine } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import type { List } from '../../ui/list';
import { loadPackage } from '../../ui/packages';
import { DialogEnterResBattle } from './entry';
import { DialogResBattle } from './hud';
import { ResBattleScene } from './scene';

const dialogs = DialogMgr.Instance;
const hud = 'DialogResBattle';
registerScreen(hud, 'PlunderResources.DialogPlunderMian', DialogResBattle);
/**
 * The ids of the points that the hero has asked to enter, in the order of asking; other messages
 * are left out.
 */
const asked = () => sent.flatMap((message) => (message instanceof Msg.ziyuanzhanlingduizhanjinru ? [message.oid] : []));
const givenUp = () => sent.flatMap((message) => (message instanceof Msg.ziyuanqiangduofangqi ? [message.oid] : []));

/**
 * Advances both clocks in turn by steps of 20 ms, so that whatever runs on one keeps pace with the
 * other.
 */
const pass = (ms: number) => {
  for (let time = 0; time < ms; time += 20) for (const clock of [plainClock, gameClock]) clock.advance(20);
};
/** Beside the hero, and some steps away. */
const points = [
  { oid: 'near', type: 1, x: 18, y: 55 },
  { oid: 'far', type: 6, x: 22, y: 55 },
];
/**
 * Lets the server tell the state of the plain. The second argument changes every point alike,
 * while an sj among the fields replaces the whole list.
 */
const state = (fields: object, changed: object = {}) =>
  hear(new Msg.ziyuanqiangduorun({ sj: points.map((point) => ({ ...point, ...changed })), ...fields }));

beforeAll(async () => {
  await Promise.all([
    GameDBCfg.Instance.initAllCfg(0),
    ...['Common', 'ICON', 'PlunderResources'].map((name) => loadPackage(`res/ui/${name}`)),
  ]);
});
beforeEach(() => {
  model(DataPlayer).onlyID = 'me';
  model(DataResBattle).clear();
  vi.clearAllMocks();
});
afterEach(() => dialogs.destroyAll());

/**
 * Makes the hero appear at cell (17, 55), one cell from the near point and five from the far one.
 * His id is the onlyID set before each test.
 */
const own = () =>
  hear(
    new Msg.playmoveRet({ leixing: 1, mubiao: { oid: 'me', name: '我', sudu: 80, x: 17, y: 55 } as Msg.fanweimubiao }),
  );

test('the hero walks to a point and asks for it, unless he is dead or busy', async () => {
  // No screen is to open here, so showDialog resolves at once without doing anything.
  const show = vi.spyOn(dialogs, 'showDialog').mockResolvedValue();
  const scene = new ResBattleScene();
  const ready = scene.preload(new Msg.mapmoveRet({ oid: 'me', mapid: MapId.mine }));
  // The server may be quicker than the ground.
  own();
  state({});
  await ready;
  // Turns a cell into a place on the stage: 56 by 40 pixels a cell, less the camera's offset. Cell
  // (18, 55) is (1008, 2200) on the ground.
  const tap = ({ x, y }: { x: number; y: number }) => {
    const { rect } = scene.camera;
    scene.emit('pointerdown', { global: { x: x * 56 - rect.x, y: y * 40 - rect.y } } as never);
  };
  tap(points[0]);
  expect(asked()).toEqual(['near']);
  // The far point is asked for on arrival, so right after the tap the list is unchanged.
  tap(points[1]);
  expect(asked()).toEqual(['near']);
  pass(3000);
  expect(asked()).toEqual(['near', 'far']);

  // A dead hero gets one tip for the tapped point and one for the place chosen on the small map.
  state({ qdcd: 5 });
  tap(points[0]);
  raise(GameEventType.moveToPos, { perX: 0.2, perY: 0.5 });
  expect(tips).toEqual(['您已死亡，请等待00:00:05', '您已死亡，请等待00:00:05']);
  // Now he gathers at a point of his own. He stays where he is, but no third tip appears, since
  // there is no time of death to tell.
  state({}, { caijicd: 9, poid: 'me' });
  tap(points[0]);
  pass(3000);
  expect([asked().length, tips.length]).toEqual([2, 2]);

  // An id that the scene doesn't know must do no harm. The state that follows frees the hero
  // again, so what keeps him from asking is the missing point and not a ban on walking.
  hear(new Msg.ziyuanqiangduoshanchucailiao({ oid: ['far', 'unknown'] }));
  state({ sj: [points[0]] });
  tap(points[1]);
  expect(asked().length).toBe(2);
  scene.onExit();
  scene.destroy();
  show.mockRestore();
});

test('the way to the plain stays open for whoever is still on another', async () => {
  const entry = 'DialogEnterResBattle';
  registerScreen(entry, 'PlunderResources.DialogJRziyuan', DialogEnterResBattle);
  await dialogs.showDialog(entry);
  const enter = control(entry, 'enter');
  travel({ mapid: MapId.mainCity });
  enter.click();
  // The journey to the city is still unanswered. One message stands in the list after both
  // actions, and the entry screen stays open for another try.
  expect([sent.length, dialogs.dialogVisiable(entry)]).toEqual([1, true]);
  // Closing the connection ends the wait for the first journey, so the next click gets through.
  NetEngine.Instance.close();
  enter.click();
  expect([sent.at(-1).mapid, dialogs.dialogVisiable(entry)]).toEqual([MapId.mine, false]);
});

/**
 * Gives each time to a team, at near and far by turns: held(300, 60) is near with 300 seconds and
 * far with 60.
 */
const held = (...times: number[]) => times.map((cd, i) => ({ oid: i % 2 ? 'far' : 'near', cd }));
/**
 * Changes the model directly, without a scene; the strip is expected to follow it.
 */
const refresh = (fields: object) =>
  model(DataResBattle).refreshData(new Msg.ziyuanqiangduorun({ sj: points, ...fields }));
const at = (name: string, panel?: string) => control(hud, name, panel);
const rows = () =>
  (at('teams') as unknown as List).controls.map((row) =>
    ['name', 'time'].map((name) => ((row as Component).getChild(name) as unknown as { text: string }).text),
  );

test('the strip tells of three teams, and of the wind', async () => {
  refresh({ zl: held(300, 60), qiangduoshengyucd: 3725 });
  await dialogs.showDialog(hud);
  // Two teams are at work, so the third row shows its own number and that it is idle.
  expect(rows()).toEqual([
    ['低级伐木场', '00:05:00'],
    ['高级采石场', '00:01:00'],
    ['采集队3', '空闲中'],
  ]);
  // 3725 seconds are 1 hour, 2 minutes and 5 seconds.
  expect([at('caption').text, at('value').text]).toEqual(['距离资源暴增', '01:02:05']);
  refresh({ clnum: 12 });
  expect([at('caption').text, String(at('value').text)]).toEqual(['散落资源', '12']);
});

test('no screen that was opened over the plain covers the fight to which the hero has walked on', async () => {
  const bag = 'DialogBag';
  // Any dialog class will do for the bag; what matters is that it was opened after the strip.
  registerScreen(bag, 'PlunderResources.DialogJRziyuan', DialogEnterResBattle);
  await dialogs.showDialog(hud);
  await dialogs.showDialog(bag);
  expect(dialogs.dialogVisiable(bag)).toBe(true);
  dialogs.destroyDialog(hud);
  expect(dialogs.dialogVisiable(bag)).toBe(false);
});

test('whoever holds four chooses within twenty seconds, each time anew; else what ends first is given up', async () => {
  await dialogs.showDialog(hud);
  const panel = 'PanelGiveUpOneRes';
  const isAsked = () => dialogs.getDlg(hud)!.isPanelShow(panel);
  // Four holdings, of which the one named last has the least time left, 50 seconds.
  const zl = () => [...held(300, 100, 200), { oid: 'last', cd: 50 }];
  refresh({ zl: zl() });
  expect([isAsked(), at('countdown', panel).text, rows()[1][1]]).toEqual([true, '00:00:20', '00:01:40']);
  // Fifteen of the twenty seconds pass before the number of holdings falls and the question goes
  // away.
  gameClock.advance(15_000);
  refresh({ zl: held(300) });
  expect(isAsked()).toBe(false);

  refresh({ zl: zl() });
  // Had the old countdown gone on, it would have ended after five of these seconds. At twenty
  // nothing has been given up yet; the next second does it.
  for (let time = 0; time < 20; time++) gameClock.advance(1000);
  expect(givenUp()).toEqual([]);
  gameClock.advance(1000);
  expect([givenUp(), isAsked()]).toEqual([['last'], false]);
  // Told before the server heard of it.
  refresh({ zl: zl() });
  expect(isAsked()).toBe(false);
  // Another sixty seconds, three times the countdown, must not give up a second point.
  for (let time = 0; time < 60; time++) gameClock.advance(1000);
  expect(givenUp().length).toBe(1);
});
