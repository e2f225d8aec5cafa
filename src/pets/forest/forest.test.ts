import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { MainCityCMD } from '../../common/cityCommands';
import { MapId } from '../../constants/maps';
import { DataGuaiGuai } from '../../data/pets/companions';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import { Picture } from '../../engine/picture';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { SceneMgr } from '../../framework/scenes';
import { control, echo, registerScreen, sent, tips } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { loadPackage } from '../../ui/packages';
import { DialogGuaiGuaiCatch } from './hud';
import { MonsterForestScene } from './scene';

const hud = 'DialogGuaiGuaiCatch';
const dialogs = DialogMgr.Instance;
registerScreen(hud, 'Guaiguaisenlin.Dialogguaiguaisenlin', DialogGuaiGuaiCatch);
const moves = () => sent.filter((message) => message instanceof Msg.mapmove);
const companions = model(DataGuaiGuai);
const state = (fields: object) => new Msg.guaiguaisenlinjinruret({ syshuliang: 5, cd: 180, ...fields });
const wild = (...oids: string[]) => oids.map((oid) => ({ oid, id: 660001 }));

beforeAll(async () => {
  await Promise.all([
    GameDBCfg.Instance.initAllCfg(0),
    ...['Common', 'ICON', 'tanchuang', 'Guaiguaisenlin'].map((name) => loadPackage(`res/ui/${name}`)),
  ]);
});
beforeEach(() => companions.clear());
afterEach(() => dialogs.destroyAll());

test('the forest lets the player in once, wherever they are by then', () => {
  for (const answer of [state({}), state({})]) MainCityCMD.enterMonsterForest(answer);
  expect(moves()).toMatchObject([{ mapid: MapId.monsterForest }]);
});

test.each([
  { cd: 12, first: '倒计时：00:12', warns: ['', '10'] },
  { cd: 5, first: '倒计时：00:05', warns: ['', '3'] },
])(
  'with $cd seconds left the last ten are counted aloud, then the way home is asked for once',
  async ({ cd, first, warns }) => {
    companions.dataForest = state({ cd });
    void dialogs.showDialog(hud);
    await vi.waitUntil(() => dialogs.dialogVisiable(hud));
    const text = (name: string) => control(hud, name).text;
    const warned = [text('n21')];
    expect(text('n20')).toBe(first);
    gameClock.advance(1000);
    gameClock.advance(1000);
    expect([...warned, text('n21')]).toEqual(warns);
    for (let left = cd - 2; left >= 0; left--) gameClock.advance(1000);
    control(hud, 'n6').click();
    expect(moves()).toMatchObject([{ mapid: MapId.mainCity, x: 37, y: 56 }]);
  },
);

test('monsters and bags are as many as the server says, and each that was caught leaves once', async () => {
  vi.spyOn(dialogs, 'showDialog').mockResolvedValue();
  SceneMgr.Instance.curSceneName = 'MonsterForestScene';
  companions.dataForest = state({ baoxiangshuliang: 3, weizhua: wild('1', '2', '3') });
  class Forest extends MonsterForestScene {
    tap = this.tapThing;
  }
  const scene = new Forest();
  await scene.preload(new Msg.mapmoveRet({ oid: 'me', mapid: MapId.monsterForest }));
  const ground = scene.children[0].children.filter(({ visible }) => visible);
  expect(ground.map((tile) => (tile as Picture).width)).not.toContain(0);
  const things = () => scene.children[1].children.length;
  const perMonster = 2;
  expect(things()).toBe(3 + 3 * perMonster);
  MainCityCMD.enterMonsterForest(state({ baoxiangshuliang: 2, weizhua: wild('3'), yizhua: wild('1', '2') }));
  MainCityCMD.enterMonsterForest(state({ baoxiangshuliang: 2, weizhua: wild('3'), yizhua: wild('1', '2') }));
  for (let time = 0; time < 2000; time += 100) gameClock.advance(100);
  expect(things()).toBe(2 + perMonster);

  // Each bag counts, however fast, and none comes back by an answer to what was asked before.
  sent.length = 0;
  for (const bag of scene.children[1].children.filter((thing) => thing instanceof Picture)) scene.tap(bag);
  MainCityCMD.enterMonsterForest(state({ baoxiangshuliang: 2, weizhua: wild('3') }));
  expect([sent.length, things()]).toEqual([2, perMonster]);
  for (const bag of [-2, -1]) echo(bag);
  MainCityCMD.enterMonsterForest(state({ baoxiangshuliang: 1, weizhua: wild('3') }));
  expect(things()).toBe(1 + perMonster);

  // Each bag without a free spot is told of.
  tips.length = 0;
  MainCityCMD.enterMonsterForest(state({ baoxiangshuliang: 100, weizhua: wild('3', '4') }));
  expect(things() - perMonster + tips.length).toBe(100);
  scene.onExit();
  scene.destroy();
});
