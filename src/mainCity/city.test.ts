/*
 * Drives a city scene with server messages, taps and game events, then checks where players stand
 * and what was sent. Sent messages land in a list, and spies stand in for tips and NPC visits.
 * Each test starts with a new scene and the hero at `start`, and moves time on with `pass`.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { GameEventType } from '../constants/events';
import { MapId } from '../constants/maps';
import { GameDBCfg } from '../data/tables';
import { gameClock, plainClock } from '../engine/clock';
import type { Node } from '../engine/node';
import { raise } from '../framework/events';
import { TipsManager } from '../framework/tips';
import { NetEngine } from '../net/engine';
import { Msg } from '../net/messages';
import type { Message } from '../net/schema';
import { isMeant } from '../ui/touch';
import { MainCityScene } from './city';
import { NpcEvent } from './npcEvent';

const sent: Message[] = [];
vi.spyOn(NetEngine.Instance, 'sendMsg').mockImplementation((message) => void sent.push(message));
const tips = vi.spyOn(TipsManager.Instance, 'addTips').mockImplementation(() => {});
const reached = vi.spyOn(NpcEvent, 'onNpcClick').mockImplementation(() => {});

const start = { x: 61, y: 47 };
/**
 * A cell in map pixels. Walkers stand at the far corner of their cell: (61, 47) is at (3416,
 * 1880).
 */
const [width, height] = [56, 40];
/** Somewhere in the middle of the river. */
const river = [7920, 1300] as const;
let scene: MainCityScene;

beforeAll(() => GameDBCfg.Instance.initAllCfg(0));
beforeEach(async () => {
  scene = new MainCityScene();
  await scene.preload(new Msg.mapmoveRet({ oid: 'me', mapid: MapId.mainCity }));
  tell(1, { oid: 'me', name: '我', sudu: 100, ...start });
  vi.clearAllMocks();
  sent.length = 0;
});
afterEach(() => {
  scene.onExit();
  scene.destroy();
});

/**
 * `leixing` 1 brings a player in, 2 moves him and 0 takes him away.
 */
const tell = (leixing: number, mubiao: object) =>
  NetEngine.Instance.dispatcher.dispatch(new Msg.playmoveRet({ leixing, mubiao: new Msg.fanweimubiao(mubiao) }));
/** The cell of a player, or nothing when he is not there. */
const cellOf = (oid: string) => {
  const walker = scene.palyerDictionary.get(oid)?.gameObject;
  return walker && [walker.x / width, walker.y / height];
};
/**
 * Goes in steps of 20 ms, so other lengths are rounded up: 806 becomes 820.
 */
const pass = (ms: number) => {
  for (let time = 0; time < ms; time += 20) for (const clock of [plainClock, gameClock]) clock.advance(20);
};
/** Where a tap hits a place of the map. */
const tapAt = (x: number, y: number) => {
  const { rect } = scene.camera;
  scene.emit('pointerdown', { global: { x: x - rect.x, y: y - rect.y } } as never);
};

test('others come, follow the word of the server, and leave', () => {
  tell(1, { oid: 'other', name: '他', sudu: 100, x: 66, y: 47 });
  // He is already there, so a second arrival must not move him.
  tell(1, { oid: 'other', name: '他', sudu: 100, x: 10, y: 10 });
  expect(cellOf('other')).toEqual([66, 47]);

  // Two cells sideways take 2 * 373 = 746 ms, which lies between the checks at 700 and 760.
  tell(2, { oid: 'other', x: 64, y: 47 });
  pass(700);
  expect(cellOf('other')).not.toEqual([64, 47]);
  pass(60);
  expect(cellOf('other')).toEqual([64, 47]);
  // Three cells at once are too far to walk: he is there before any time passes.
  tell(2, { oid: 'other', x: 67, y: 47 });
  expect(cellOf('other')).toEqual([67, 47]);

  // The hero is steered from this side, so such a message must not move him.
  tell(2, { oid: 'me', x: 66, y: 47 });
  expect(cellOf('me')).toEqual([start.x, start.y]);
  tell(0, { oid: 'other' });
  expect(cellOf('other')).toBe(undefined);
});

test('the hero walks where the player taps, and tells the server', () => {
  // Cells are found by rounding up, so 5 pixels short of the corner still hits column 63.
  tapAt((start.x + 2) * width - 5, start.y * height - 5);
  pass(2 * 373 + 60);
  expect(cellOf('me')).toEqual([start.x + 2, start.y]);
  expect(sent).toEqual([1, 2].map((steps) => new Msg.playmove({ x: start.x + steps, y: start.y })));
  sent.length = 0;

  // He already stands on this cell, and the next tap is off the map. Both pass without a tip.
  tapAt((start.x + 2) * width - 5, start.y * height - 5);
  tapAt(-100, 50);
  expect(tips).not.toHaveBeenCalled();
  tapAt(...river);
  expect(tips).toHaveBeenCalledWith('此区域不可行走');
  pass(1000);
  expect(sent).toEqual([]);
});

test('a tap too many on a window that has closed sends the hero nowhere', () => {
  const [x, y] = [(start.x + 2) * width - 5, start.y * height - 5];
  const { rect } = scene.camera;
  // Records a tap at this spot on something else, so the scene must ignore one that follows at
  // once.
  isMeant({ x: x - rect.x, y: y - rect.y }, {});
  tapAt(x, y);
  pass(1000);
  expect(sent).toEqual([]);
  tapAt(x, y);
  pass(1000);
  expect(cellOf('me')).toEqual([start.x + 2, start.y]);
});

test('whoever is tapped is visited first, and once', () => {
  const { PositionX, PositionY } = GameDBCfg.Instance.getNpcCfg(10001)!;
  raise(GameEventType.wrapTOPositon, { gridX: PositionX, gridY: PositionY - 3 });
  expect(sent).toEqual([new Msg.playmove({ x: PositionX, y: PositionY - 3 })]);

  tapAt(PositionX * width, PositionY * height - 100);
  expect(reached).not.toHaveBeenCalled();
  // Two rows down at 267 ms each. He stops one cell short of the NPC.
  pass(8 * 20 + 2 * 267);
  expect(cellOf('me')).toEqual([PositionX, PositionY - 1]);
  // He is beside the NPC now, so the visit needs no walk. No NPC has the id 1, so that event adds
  // no call.
  raise(GameEventType.moveToNPC, { npcID: 10001 });
  raise(GameEventType.moveToNPC, { npcID: 1 });
  expect(reached.mock.calls).toEqual([[10001], [10001]]);

  // Taps again just before he arrives.
  raise(GameEventType.wrapTOPositon, { gridX: PositionX, gridY: PositionY - 3 });
  tapAt(PositionX * width, PositionY * height - 100);
  pass(2 * 267 - 40);
  tapAt(PositionX * width, PositionY * height - 100);
  pass(1000);
  // Two visits came before, so the two taps of this walk may add just one.
  expect(reached).toHaveBeenCalledTimes(3);
});

test('only who is near shows, and the lower ones stand before the others', () => {
  // Seen from (61, 47), 9 columns away still shows and 11 does not; 7 rows up shows and 9 does
  // not.
  const cells = { near: [70, 50], far: [72, 47], above: [61, 40], high: [61, 38] };
  for (const [oid, [x, y]] of Object.entries(cells)) tell(1, { oid, name: oid, sudu: 100, x, y });
  pass(8 * 20);
  const walker = (oid: string) => scene.palyerDictionary.get(oid)!.gameObject;
  expect(Object.keys(cells).map((oid) => walker(oid).visible)).toEqual([true, false, true, false]);
  // Later children are drawn over earlier ones, so `y` has to rise along the list.
  const heights = (walker('me').parent as Node).children.map(({ y }) => y);
  expect(heights).toEqual(heights.toSorted((a, b) => a - b));
});

test('nobody is stuck on a cell where one cannot stand', () => {
  tell(0, { oid: 'me' });
  // With the hero gone, a tap must do no harm.
  tapAt(3000, 1800);
  const [x, y] = river;
  // The server names cell (142, 33), in the river; he must end up on a walkable one.
  tell(1, { oid: 'me', name: '我', sudu: 100, x: Math.ceil(x / width), y: Math.ceil(y / height) });
  const [column, row] = cellOf('me')!;
  expect(scene.map.grid.isWalkable(column, row)).toBe(true);
});

test('a player whom the server does not place on the map asks for it again, but not before the answer', async () => {
  pass(6000);
  expect(sent).toEqual([]);
  // `afterEach` ends just the latest scene, so the first one is ended here.
  scene.onExit();
  scene.destroy();
  scene = new MainCityScene();
  const called = vi.spyOn(NetEngine.Instance, 'callOut');
  await scene.preload(new Msg.mapmoveRet({ oid: 'me', mapid: MapId.mainCity }));
  pass(6000);
  expect(sent).toEqual([new Msg.sceneready()]);
  // Answers the last `callOut` by its id. The map is asked for after this, not during the six
  // seconds before.
  NetEngine.Instance.dispatcher.dispatch(new Msg.qianduanshujuquRet({ id: called.mock.lastCall![0] }));
  pass(6000);
  expect(sent.at(-1)).toEqual(new Msg.mapmove({ mapid: MapId.mainCity }));
});
