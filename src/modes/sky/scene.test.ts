import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { MapId } from '../../constants/maps';
import { DataSkyAdventure } from '../../data/modes/sky';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import { loader } from '../../engine/loader';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { NetEngine } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Message } from '../../net/schema';
import { SkyAdventureScene } from './scene';

interface Point {
  x: number;
  y: number;
}

const sent: Message[] = [];
vi.spyOn(NetEngine.Instance, 'sendMsg').mockImplementation((message) => void sent.push(message));
vi.spyOn(DialogMgr.Instance, 'showDialog').mockResolvedValue();

const { event } = model(DataSkyAdventure);
const rests = vi.fn();
let scene: SkyAdventureScene;
let points: Point[];

beforeAll(() => GameDBCfg.Instance.initAllCfg(0));
beforeEach(async () => {
  sent.length = 0;
  rests.mockClear();
  event.addListener(DataSkyAdventure.moveToTargetEnd, rests, rests);
  model(DataPlayer).onlyID = 'me';
  scene = new SkyAdventureScene();
  await scene.preload(new Msg.mapmoveRet({ oid: 'me', mapid: MapId.skyAdventure }));
  const { start, path } = loader.get<{ start: Point; path: Point[] }>('map/1000001/1000001_path.json')!;
  points = [start, ...path];
});
afterEach(() => {
  scene.onExit();
  scene.destroy();
});

const tell = (message: Message) => NetEngine.Instance.dispatcher.dispatch(message);
const stand = (weizhi: number) => tell(new Msg.tianjietanxianmianban({ weizhi, shijiantab: [1, 0, 2] }));
const move = (type: number, num: number) => tell(new Msg.tianjietanxianzhitouziret({ type, num }));
const pass = (ms: number) => {
  for (let time = 0; time < ms; time += 20) gameClock.advance(20);
};
const cell = () => {
  const { x, y } = scene.palyerDictionary.get('me')!.gameObject;
  return points.findIndex((point) => Math.hypot(point.x - x, point.y - y) < 1);
};
const homeward = () => sent.filter((message) => message instanceof Msg.mapmove).length;

test.each([
  { from: 0, type: 1, num: 4, to: 4, legs: 4 },
  { from: 5, type: 0, num: -2, to: 3, legs: 2 },
  { from: 2, type: 0, num: -3, to: 0, legs: 2 },
  { from: 3, type: 0, num: 0, to: 3, legs: 0 },
])('from cell $from a move of $num takes $legs legs', ({ from, type, num, to, legs }) => {
  stand(from);
  expect(cell()).toBe(from);
  move(type, num);
  // The server's next word about it does not disturb the walk.
  stand(to);
  pass(900 * legs - 100);
  expect(rests).toHaveBeenCalledTimes(legs === 0 ? 1 : 0);
  pass(200);
  expect(rests).toHaveBeenCalledTimes(1);
  expect(cell()).toBe(to);
});

test('the way home is taken once, after the last step', () => {
  const last = points.length - 1;
  stand(last - 2);
  move(1, 6);
  stand(last);
  pass(1700);
  expect(homeward()).toBe(0);
  pass(200);
  stand(last);
  pass(5000);
  stand(last);
  pass(5000);
  expect(homeward()).toBe(1);
});

test('where the server sets the piece down, it stands, with each sign once', () => {
  stand(1);
  move(1, 5);
  pass(1000);
  stand(2);
  pass(3000);
  expect([cell(), rests.mock.calls.length]).toEqual([2, 1]);
  expect(scene.children[1].children).toHaveLength(2);
  stand(points.length);
  expect(cell()).toBe(2);
});
