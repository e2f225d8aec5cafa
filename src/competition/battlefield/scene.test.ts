/*
 * Drives a ZhanchangScene with hand-made broadcasts, taps and clock steps, and checks name
 * colours, walking speed and digging. Outgoing messages go to a mock that records the ZC_click
 * ones in digs, and opening a dialog does nothing. Each test starts with an empty record and a new
 * scene whose own player has the id 'me', but that player exists only after a broadcast about him.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { HudCom } from '../../actors/plates';
import { mines } from '../../constants/battleground';
import { MapId } from '../../constants/maps';
import { GameDBCfg } from '../../data/tables';
import { gameClock, plainClock } from '../../engine/clock';
import type { Picture } from '../../engine/picture';
import { DialogMgr } from '../../framework/dialogs';
import { NetEngine } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Message } from '../../net/schema';
import { ZhanchangScene } from './scene';

const digs: Message[] = [];
vi.spyOn(NetEngine.Instance, 'sendMsg').mockImplementation((message) => {
  if (message instanceof Msg.ZC_click) digs.push(message);
});
vi.spyOn(DialogMgr.Instance, 'showDialog').mockImplementation(async () => {});

let scene: ZhanchangScene;

beforeAll(() => GameDBCfg.Instance.initAllCfg(0));
beforeEach(async () => {
  digs.length = 0;
  scene = new ZhanchangScene();
  await scene.preload(new Msg.mapmoveRet({ oid: 'me', mapid: MapId.battleground }));
});
afterEach(() => {
  scene.onExit();
  scene.destroy();
});

const tell = (leixing: number, oid: string, fields: Partial<Msg.fanweimubiao>) => {
  const mubiao = new Msg.fanweimubiao({ oid, name: oid, sudu: 100, ...fields });
  NetEngine.Instance.dispatcher.dispatch(new Msg.playmoveRet({ leixing, mubiao }));
};
/**
 * Advances both clocks in steps of 20 ms, so walking happens gradually instead of in one leap.
 */
const pass = (ms: number) => {
  for (let time = 0; time < ms; time += 20) for (const clock of [plainClock, gameClock]) clock.advance(20);
};
const own = () => scene.palyerDictionary.get('me')!.gameObject;
const colorOf = (oid: string) =>
  Reflect.get(scene.palyerDictionary.get(oid)!.getCom(HudCom)!, 'labPlayerName').color as string;

/**
 * Takes a point of the scene and subtracts the camera's offset, as the pointer event carries a
 * position on the screen.
 */
function tap(x: number, y: number) {
  const { rect } = scene.camera;
  scene.emit('pointerdown', { global: { x: x - rect.x, y: y - rect.y } } as never);
}

test('names show whose side people are on, also of those who came before the own player', () => {
  tell(1, 'early foe', { x: 20, y: 36, zcZY: 1 });
  tell(1, 'me', { x: 50, y: 36, zcZY: 2 });
  tell(1, 'friend', { x: 51, y: 36, zcZY: 2 });
  expect(['early foe', 'me', 'friend'].map(colorOf)).toEqual(['#de1616', '#05a1db', '#05a1db']);
});

test.each([
  ['without a cart', 0, 150],
  ['with a cart', 1, 120],
])('%s (%i) the own player goes %i points a second where he taps', (_, zcCar, speed) => {
  // The player first appears with the opposite cart state, so the expected speed can only come
  // from the broadcast after it.
  tell(1, 'me', { x: 28, y: 44, zcZY: 1, zcCar: 1 - zcCar });
  tell(3, 'me', { zcZY: 1, zcCar });
  const { x } = own();
  // The goal is 8 * 56 = 448 points away, more than the 300 walked in two seconds at most, so he
  // is still on his way when measured.
  tap(x + 8 * 56, own().y);
  pass(2000);
  expect(Math.abs(own().x - x - 2 * speed)).toBeLessThan(15);
});

test('a tap on a mine leads beside the nearest one and digs there once, unless the server puts the player elsewhere', async () => {
  // Until its picture has loaded, a mine has no size, and the tap 10 points off its centre would
  // miss it.
  await expect.poll(() => (Reflect.get(scene, 'kuangwuDic') as Picture[]).every(({ width }) => width > 0)).toBe(true);
  const [, mine] = mines;
  const place = [mine.x * 56, mine.y * 40 + 10] as const;
  tell(1, 'me', { x: mine.x - 5, y: mine.y, zcZY: 1, zcCar: 1 });
  tap(...place);
  pass(500);
  // Being put elsewhere has to cancel the walk together with the dig that waits at its end.
  tell(4, 'me', { x: 13, y: 36 });
  pass(5000);
  expect([own().x, own().y, digs.length]).toEqual([13 * 56, 36 * 40, 0]);

  tell(4, 'me', { x: mine.x - 5, y: mine.y });
  tap(...place);
  pass(2000);
  expect([own().x, own().y, digs.length]).toEqual([(mine.x - 1) * 56, mine.y * 40, 1]);
  tap(...place);
  // He already stands beside the mine, so this tap digs without any time passing.
  expect(digs.length).toBe(2);
});
