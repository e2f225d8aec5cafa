import { beforeEach, expect, test, vi } from 'vitest';
import { SceneType } from '../constants/battles';
import { MapId } from '../constants/maps';
import { DataBattle } from '../data/battle';
import { GuideMgr } from '../data/guide/guide';
import { plainClock } from '../engine/clock';
import { model } from '../framework/data';
import { DialogMgr } from '../framework/dialogs';
import { BaseScene, SceneMgr } from '../framework/scenes';
import { pass } from '../framework/testScreens';
import { TipsManager } from '../framework/tips';
import { NetEngine } from '../net/engine';
import { Msg } from '../net/messages';
import type { Message } from '../net/schema';
import { MainCityCMD } from './cityCommands';
import { SceneCMD } from './sceneCommands';
import { goToFight, goToIdleMap, goToSquare, goToTown, travel } from './travel';

const scenes = SceneMgr.Instance;
const asked: string[] = [];
const entered: string[] = [];
const { dispatcher } = NetEngine.Instance;
dispatcher.registerAction('mapmoveRet', MainCityCMD.mapmoveRet);
dispatcher.registerAction('guanqiajiangliRet', SceneCMD.guanqiajiangliRet);
dispatcher.registerAction('guajijiangliRet', SceneCMD.guajijiangliRet);
dispatcher.registerAction('tiaozhanguankaRet', SceneCMD.tiaozhanguankaRet);
dispatcher.registerAction('guaiguaisenlinjinruret', MainCityCMD.enterMonsterForest);

/** Its code takes its time on a slow line. */
let arrive: () => void;
const places = ['MainCityScene', 'InnerScene', 'AutoFightScene', 'BattleScene', 'MonsterForestScene'] as const;
for (const name of places) {
  class Place extends BaseScene {
    async preload() {
      entered.push(name);
    }
  }
  scenes.register(name, () => new Promise((done) => (arrive = () => done(Place))));
}

const hear = (...news: Message[]) => {
  for (const message of news) dispatcher.dispatch(message);
};

async function load() {
  arrive();
  await vi.waitFor(() => expect(scenes.loading).toBe(false));
}

beforeEach(() => {
  NetEngine.Instance.close();
  scenes.abandon();
  vi.spyOn(NetEngine.Instance, 'sendMsg').mockImplementation(({ $type }) => void asked.push($type.name));
  asked.length = 0;
  entered.length = 0;
});

test('impatient taps lead to one place, which loads once', async () => {
  const tapEverything = () => {
    goToSquare();
    goToTown();
    goToIdleMap();
    goToFight(new Msg.tiaozhanguanka());
  };
  tapEverything();
  tapEverything();
  expect(asked).toEqual(['mapmove']);
  // The second is the answer to a wish that seemed to be lost.
  for (let i = 0; i < 2; i++) dispatcher.dispatch(new Msg.mapmoveRet({ mapid: MapId.mainCity }));
  tapEverything();
  arrive();
  await vi.waitFor(() => expect(scenes.loading).toBe(false));
  expect(entered).toEqual(['MainCityScene']);

  goToTown();
  goToTown();
  arrive();
  await vi.waitFor(() => expect(scenes.loading).toBe(false));
  expect(entered).toEqual(['MainCityScene', 'InnerScene']);
  expect(asked).toEqual(['mapmove']);
});

test('a fight is fought, although the player had tapped a way out before it came', async () => {
  travel({ mapid: MapId.mainCity });
  hear(new Msg.tiaozhanguankaRet({ guankaleixing: SceneType.wabao }), new Msg.mapmoveRet({ mapid: MapId.mainCity }));
  await load();
  hear(new Msg.guanqiajiangliRet());
  expect([entered, scenes.loading]).toEqual([['BattleScene'], false]);
  model(DataBattle).battleResult = new Msg.tiaozhanguankajiegou();
  hear(new Msg.mapmoveRet({ mapid: MapId.mainCity }));
  await load();
  expect(entered).toEqual(['BattleScene', 'MainCityScene']);
});

test('whoever has paid for the forest goes there at once, though he had tapped another way meanwhile', async () => {
  travel({ mapid: MapId.mainCity });
  hear(new Msg.guaiguaisenlinjinruret(), new Msg.mapmoveRet({ mapid: MapId.mainCity }), new Msg.guanqiajiangliRet());
  hear(new Msg.mapmoveRet({ mapid: MapId.monsterForest }));
  await load();
  expect(entered).toEqual(['MonsterForestScene']);
});

test('a stage that was reached while the idle map loads has a map of its own', async () => {
  for (const guanka of [4, 4, 5]) hear(new Msg.guanqiajiangliRet({ guanka }));
  arrive();
  await vi.waitFor(() => expect(entered).toHaveLength(1));
  await load();
  expect(entered).toEqual(['AutoFightScene', 'AutoFightScene']);
});

test('what the time away has brought is shown after the arrival, above what opens there', async () => {
  vi.spyOn(GuideMgr.Instance, 'guideComplete').mockReturnValue(true);
  const show = vi.spyOn(DialogMgr.Instance, 'showDialog').mockResolvedValue();
  goToIdleMap();
  hear(new Msg.guajijiangliRet({ leixing: 1 }));
  await pass(3000);
  hear(new Msg.guanqiajiangliRet());
  await pass(3000);
  expect(show).not.toHaveBeenCalled();
  await load();
  await pass(1200);
  expect(show.mock.calls.map(([name]) => name)).toEqual(['Dialoglixianguaji']);
});

test('a way that gets no answer says so, and can be tried again', () => {
  const tell = vi.spyOn(TipsManager.Instance, 'addTips');
  travel({ mapid: MapId.mainCity });
  plainClock.advance(8000);
  expect(tell).toHaveBeenCalledTimes(1);
  travel({ mapid: MapId.mainCity });
  expect(asked).toHaveLength(2);
});
