import { beforeEach, expect, test, vi } from 'vitest';
import { GameEventType } from '../constants/events';
import { MapId } from '../constants/maps';
import { GameDBCfg } from '../data/tables';
import { gameClock } from '../engine/clock';
import { DialogMgr } from '../framework/dialogs';
import { EventSystem } from '../framework/events';
import { SceneMgr } from '../framework/scenes';
import { NetEngine } from '../net/engine';
import { Msg } from '../net/messages';
import { DataQuickGo } from './quickGo';

const log: unknown[] = [];
vi.spyOn(DialogMgr.Instance, 'showDialog').mockImplementation(async (name, _, data) => void log.push([name, data]));
const isOpen = vi.spyOn(DialogMgr.Instance, 'dialogVisiable').mockReturnValue(true);
vi.spyOn(NetEngine.Instance, 'sendMsg').mockImplementation((message) => void log.push({ ...message }));
EventSystem.Instance.GameEvent.addListener(GameEventType.wrapTOPositon, (cell) => log.push(cell), log);

const source = { dialogName: 'DialogShop', panelIndex: 2, sceneName: 'MainCityScene', npcId: 7, chapterId: 3 };
const way = (row: object) => {
  Object.assign(GameDBCfg.Instance, { obtainItemJson: { 1: { ...source, ...row } } });
  new DataQuickGo().isCanGoRet(new Msg.gotoGetMetarialRet({ flag: 1, id: 1 }));
  gameClock.advance(199);
  log.push('…');
  gameClock.advance(1);
  return log.splice(0);
};

beforeEach(() => {
  Object.assign(GameDBCfg.Instance, { npcJson: { 7: { PositionX: 40, PositionY: 30 } } });
  SceneMgr.Instance.curSceneName = 'MainCityScene';
});

test('an item source leads to its screen, its scene or its townsman', () => {
  expect(way({ goType: 1, panelIndex: -1 })).toEqual([['DialogShop', 0], '…']);
  expect(way({ goType: 2 })).toEqual([['DialogShop', 2], '…']);
  expect(way({ goType: 3 })).toEqual([{ gridX: 40, gridY: 29 }, '…', ['DialogShop', 2]]);
  expect(way({ goType: 4, guanKaId: '101|102' })).toEqual([
    { gridX: 40, gridY: 29 },
    '…',
    ['DialogZhanyi', { chapterId: 3, guanKaId: 101 }],
  ]);
  expect([way({ goType: 4, guanKaId: '0' }), way({ goType: 3, npcId: 0 })]).toEqual([['…'], ['…']]);
});

test('from elsewhere the server is asked to let the player into the city', () => {
  SceneMgr.Instance.curSceneName = 'AutoFightScene';
  expect(way({ goType: 3 })).toEqual([{ mapid: MapId.mainCity, x: 40, y: 29 }, '…', ['DialogShop', 2]]);
});

test('nobody is led away who has closed the list or begun a fight before the answer', () => {
  isOpen.mockReturnValueOnce(false);
  expect(way({ goType: 1 })).toEqual(['…']);
  SceneMgr.Instance.curSceneName = 'BattleScene';
  expect(way({ goType: 1 })).toEqual(['…']);
});
