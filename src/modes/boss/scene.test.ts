/*
 * Plays visits to the boss's camp with a real scene, while messages to the server and opened
 * screens are only noted by name. Server messages are dispatched by hand, and time passes only
 * when a test advances the clock. Before each test the hero has entered and arrived, and the notes
 * are cleared, so a test sees just its own consequences.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { GameEventType } from '../../constants/events';
import { MapId } from '../../constants/maps';
import { DataBoss } from '../../data/modes/boss';
import { DataMoney } from '../../data/player/money';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { raise } from '../../framework/events';
import { NetEngine } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Message } from '../../net/schema';
import { BossScene } from './scene';

/** Messages to the server and screens, by their names. Steps are none of it. */
const done: string[] = [];
vi.spyOn(NetEngine.Instance, 'sendMsg').mockImplementation((message) => {
  if (!(message instanceof Msg.playmove)) done.push(message.$type.name);
});
vi.spyOn(DialogMgr.Instance, 'showDialog').mockImplementation(async (name) => void done.push(name));

const boss = model(DataBoss);
const tell = (message: Message) => NetEngine.Instance.dispatcher.dispatch(message);
const panel = (fhcd: number) => tell(new Msg.shijiebossmapmianban({ bossid: 600019, bossxuetiao: 1, fhcd }));
let scene: BossScene;

beforeAll(() => GameDBCfg.Instance.initAllCfg(0));
beforeEach(async () => {
  NetEngine.Instance.close();
  // The hero is set before the wishes, because the model keeps the wishes for each hero
  // separately.
  model(DataPlayer).onlyID = 'me';
  Object.assign(boss, { autoFight: false, autoRelive: false });
  done.length = 0;
  scene = new BossScene();
  await scene.preload(new Msg.mapmoveRet({ oid: 'me', mapid: MapId.bossCamp }));
  // This panel reports a rest of 60 seconds, but the hero isn't on the map yet, so the scene must
  // not react with the revival screen.
  panel(60);
  expect(done).not.toContain('DialogRelive');
  arrive(27, 25);
  done.length = 0;
});
afterEach(() => {
  scene.onExit();
  scene.destroy();
});

function arrive(x: number, y: number) {
  const mubiao = new Msg.fanweimubiao({ oid: 'me', name: '我', sudu: 100, x, y });
  tell(new Msg.playmoveRet({ leixing: 1, mubiao }));
}
const pass = (ms: number) => {
  // Time goes in small steps, so that walking proceeds as it would from frame to frame.
  for (let time = 0; time < ms; time += 20) gameClock.advance(20);
};

// The last two cases mark the limit of the price: 3 diamonds are enough for a revival, with 2 the
// player gets the screen instead.
test.each([
  { fhcd: 0, wishes: {}, expected: [] },
  { fhcd: 0, wishes: { autoFight: true }, expected: ['shijiebossjinruzhnadou'] },
  { fhcd: 30, wishes: { autoFight: true }, expected: ['DialogRelive'] },
  { fhcd: 30, wishes: { autoRelive: true }, diamond: 3, expected: ['shijiebossfuhuo'] },
  { fhcd: 30, wishes: { autoRelive: true }, diamond: 2, expected: ['DialogRelive'] },
])('with a rest of $fhcd s, $wishes and $diamond diamonds the hero does $expected by himself', (given) => {
  const { fhcd, wishes, diamond = 0, expected } = given;
  Object.assign(boss, wishes);
  model(DataMoney).diamond = diamond;
  panel(fhcd);
  // The second panel must change nothing, as the scene acts by itself only on the first one after
  // the arrival.
  panel(fhcd);
  pass(1000);
  expect(done).toEqual(expected);
});

test('whoever stands before the boss already challenges him at once, as does a tap on him', () => {
  panel(0);
  raise(GameEventType.moveToBoss);
  pass(1000);
  // Answers a challenge with no rest to wait for. Since autoFight is off, the hero doesn't
  // challenge again by himself.
  const refuse = () => tell(new Msg.shijiebosssiwangcd({ cd: 0 }));
  refuse();
  done.length = 0;
  raise(GameEventType.moveToBoss);
  refuse();
  const { rect } = scene.camera;
  // The tap is given in screen coordinates, hence the camera's offset is taken away. In the scene
  // it lies at 1232, 900, which is within the boss's area.
  scene.emit('pointerdown', { global: { x: 1232 - rect.x, y: 900 - rect.y } } as never);
  expect(done).toEqual(['shijiebossjinruzhnadou', 'shijiebossjinruzhnadou']);
});

test('the next hero on the device pays for nothing that this one has asked for', () => {
  boss.autoRelive = true;
  model(DataPlayer).onlyID = 'other';
  expect(boss.autoRelive).toBe(false);
  model(DataPlayer).onlyID = 'me';
  expect(boss.autoRelive).toBe(true);
});
