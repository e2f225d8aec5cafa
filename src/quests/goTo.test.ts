import { beforeEach, expect, test, vi } from 'vitest';
import { GameEventType } from '../constants/events';
import { DataZhuXianRenWu } from '../data/quests/quests';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { DialogMgr } from '../framework/dialogs';
import { EventSystem } from '../framework/events';
import { SceneMgr } from '../framework/scenes';
import { TipsManager } from '../framework/tips';
import { NetEngine } from '../net/engine';
import { Msg } from '../net/messages';
import { goTo } from './goTo';

let log: string[] = [];
const note = (...words: unknown[]) => void log.push(words.filter((word) => word !== undefined).join(' '));
vi.spyOn(DialogMgr.Instance, 'showDialog').mockImplementation(async (name, _, data) =>
  note(name, JSON.stringify(data)),
);
vi.spyOn(DialogMgr.Instance, 'dialogVisiable').mockReturnValue(true);
vi.spyOn(TipsManager.Instance, 'addTips').mockImplementation((text) => text && note(text));
vi.spyOn(NetEngine.Instance, 'sendMsg').mockImplementation((message) => {
  const { x, y } = message as Msg.mapmove;
  note(message.$type.name, ...(x ? [x, y] : []));
});
vi.spyOn(SceneMgr.Instance, 'changeScene').mockImplementation(async (name, _, complete) => {
  note(`to ${name}`);
  await Promise.resolve();
  complete?.();
});
const { GameEvent } = EventSystem.Instance;
GameEvent.addListener(GameEventType.wrapTOPositon, ({ gridX, gridY }) => note('warp', gridX, gridY), log);
GameEvent.addListener(GameEventType.moveToNPC, ({ npcID }) => note('walk to', npcID), log);

beforeEach(() => {
  Object.assign(GameDBCfg.Instance, { questJson: { 5: { proceed: '10009' } } });
  model(DataZhuXianRenWu).setData(new Msg.zhuxianrenwuRet({ sj: [{ id: 5 }] }));
  vi.spyOn(Math, 'random').mockReturnValue(0);
});

type List = Parameters<typeof goTo>[0];
const idleEntry = 'kuaisuzhaodou, guanqiajiangli';
const level = { chapterId: 2, guanKaId: 203 };
const toLevel = `DialogZhanyi ${JSON.stringify(level)}`;

/** Where it leads from the main city, from the town and from the idle map; what is missing is like the one before. */
test.each<[list: List, kind: number, inCity: string, inTown?: string, idling?: string]>([
  ['daily', 0, '需要登陆游戏'],
  ['daily', 2, 'warp 71 23, DialogReward', 'mapmove 71 23, DialogReward'],
  ['weekly', 6, 'to InnerScene, DialogMaze', 'DialogMaze', 'to InnerScene, DialogMaze'],
  ['daily', 7, `${idleEntry}, DialogQuickBattle`, undefined, 'DialogQuickBattle'],
  ['daily', 10, 'to InnerScene, Diaglogbingying', 'Diaglogbingying', 'to InnerScene, Diaglogbingying'],
  ['daily', 12, 'DialogFriend'],
  ['weekly', 12, 'DialogQuickBattle'],
  ['daily', 15, 'DialogChat "欢迎来到Velmor的世界"'],
  ['daily', 22, idleEntry, undefined, ''],
  ['weekly', 23, 'hanghuimianbandakai'],
  ['main', 0, ''],
  ['main', 1, 'DialogChallenge'],
  ['tracker', 1, idleEntry, undefined, 'DialogChallenge'],
  ['tracker', 2, 'warp 64 41, DialogZhanyi', 'mapmove 64 41, DialogZhanyi'],
  ['tracker', 5, 'Diaglogbingying'],
  ['main', 11, 'to InnerScene', '', 'to InnerScene'],
  ['main', 13, 'walk to 10009', 'mapmove 59 48'],
  ['main', 16, 'warp 85 88, DialogDailyCopy', 'mapmove 85 88, DialogDailyCopy'],
  ['chest', 1, 'to InnerScene, Diaglogbingying', 'Diaglogbingying', 'to InnerScene, Diaglogbingying'],
  ['chest', 9, 'to InnerScene, DialogShiYanShi', 'DialogShiYanShi', 'to InnerScene, DialogShiYanShi'],
  ['chest', 15, ''],
  ['bounty', 3, 'Diaglogbingying'],
  ['second', 1, 'to InnerScene, DialogMaze', 'DialogMaze', 'to InnerScene, DialogMaze'],
  ['second', 2, `warp 63 35, ${toLevel}`, `mapmove 64 35, ${toLevel}`],
])('%s %i', async (list, kind, inCity, inTown = inCity, idling = inTown) => {
  const found = [];
  for (const scene of ['MainCityScene', 'InnerScene', 'AutoFightScene']) {
    log = [];
    SceneMgr.Instance.curSceneName = scene;
    // Nobody has asked for another way before.
    NetEngine.Instance.close();
    await goTo(list, kind, list === 'second' && kind !== 1 ? level : undefined);
    found.push(log.join(', '));
  }
  expect(found).toEqual([inCity, inTown, idling]);
});
