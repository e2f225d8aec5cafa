/*
 * Puts a single monster on an otherwise empty scene, gives its ActionCom attacks and blows, and
 * moves the game's clock by hand to see what has happened by a given moment. Results are read from
 * battle events, from the place of the fighter's node and from the clip that its render component
 * plays. The scene and the event listeners are shared state and are renewed before each test,
 * while the clock runs on from one test to the next. The last two tests need no fighter and check
 * pure calculations.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { GameEventType } from '../../constants/events';
import type { SkillRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import type { Entity } from '../../framework/entity';
import { EventSystem } from '../../framework/events';
import { BaseScene, SceneMgr } from '../../framework/scenes';
import { Msg } from '../../net/messages';
import { EntityFactroy } from '../factory';
import { MonsterRenderCom } from '../monster';
import type { DamageData } from '../records';
import { ActionCom } from './action';
import { getHitDistance } from './aim';
import { wayTo } from './playSkill';
import { MonsterCom } from './setup';

const cfg = GameDBCfg.Instance;
const { BattleEvent } = EventSystem.Instance;
const wolf = 600008;
const [left, right] = [1, 9];
/**
 * Where the fighter at place 9 must stand. Its row says 100, 100, so the expected shift from row
 * to stage is 568 across and 320 down.
 */
const home = { x: 668, y: 420 };

class Field extends BaseScene {}

// The real tables are loaded first and the places replaced afterwards, since the tests count on
// exactly these coordinates.
beforeAll(async () => {
  await cfg.initAllCfg(0);
  cfg.battlePosJson = {
    [left]: { ID: left, DIR: 1, X: -100, Y: 40 },
    [right]: { ID: right, DIR: 2, X: 100, Y: 100 },
  };
});

// Fighters of earlier tests are not destroyed, so their listeners would still answer. The scene
// must be there before a fighter is made, because PlaySkillCom takes the current one when it is
// constructed.
beforeEach(() => {
  BattleEvent.removeAllListener();
  SceneMgr.Instance.curScene = new Field();
});

async function enter(position: number) {
  const fighter = EntityFactroy.createMonster();
  const entry = new Msg.tiaozhanguankashuju({ position, maxhp: 1000 });
  await fighter.getCom(MonsterCom)!.initMonsterAsync(cfg.getActorCfg(wolf)!, entry);
  return fighter;
}

/**
 * The first hit lands without delay unless a test asks for one, as the change is spread last and
 * wins.
 */
const skillWith = (change: Partial<SkillRow>): SkillRow => ({ ...cfg.getSkillCfg(10000)!, InjureDelay: 0, ...change });
const told = (change: object) => new Msg.AttackMemberInformation({ damage: 100, nhp: 500, maxhp: 1000, ...change });
const placeOf = ({ gameObject: { x, y } }: Entity) => ({ x, y });

/** Frame by frame, as the game goes. */
function pass(ms: number) {
  // An `ms` that is no multiple of ten is rounded up to the next step.
  for (let at = 0; at < ms; at += 10) gameClock.advance(10);
}

// One number is the pause before the second hit only, and the third lands together with the
// second. Numbers joined by a plus give one pause for each later hit: 100, then 100 + 100 = 200,
// then 200 + 150 = 350.
test.each([
  { InjureInterval: '0', times: [100, 100, 100] },
  { InjureInterval: '200', times: [100, 300, 300] },
  { InjureInterval: '100+150', times: [100, 200, 350] },
])('three hits with the pauses $InjureInterval land at $times', async ({ InjureInterval, times }) => {
  const fighter = await enter(right);
  const hits: { at: number; num: number }[] = [];
  // The clock is not set back between tests, so times are counted from here.
  const begin = gameClock.now;
  BattleEvent.addListener(
    GameEventType.showDamage,
    ({ num }: DamageData) => hits.push({ at: gameClock.now - begin, num }),
    hits,
  );
  const skill = skillWith({ HitCount: 3, InjureDelay: 100, InjureInterval });
  fighter.getCom(ActionCom)!.doOnHit(told({ damage: 1000 }), skill);
  pass(500);
  expect(hits.map(({ at }) => at)).toEqual(times);
  // An even third of 1000 is about 333, and the bounds leave roughly 5 percent to either side of
  // it.
  for (const { num } of hits) expect(num >= 316 && num <= 349).toBe(true);
});

test('whoever is struck is a little lighter until half a second after the last blow', async () => {
  const fighter = await enter(right);
  const lights: [at: number, light: number][] = [];
  const begin = gameClock.now;
  vi.spyOn(fighter.getCom(MonsterRenderCom)!, 'addColor').mockImplementation((light) =>
    lights.push([gameClock.now - begin, light]),
  );
  fighter.getCom(ActionCom)!.doOnHit(told({}), skillWith({ HitCount: 2, InjureInterval: '300' }));
  pass(1000);
  // The second blow at 300 puts off the return to normal: it comes at 300 + 500 = 800, and nothing
  // may be recorded at 500, half a second after the first.
  expect(lights).toEqual([
    [0, 0.2],
    [300, 0.2],
    [800, 0],
  ]);
});

test('whoever is struck while he strikes ends his blow and comes home', async () => {
  const fighter = await enter(right);
  const action = fighter.getCom(ActionCom)!;
  const skill = skillWith({ CastPosition: 2, Distance: 80 });
  action.doAttack(new Msg.AttackReturn({ paposition: right, gongjiweizhi: [left] }), skill, new Map());
  pass(200);
  // The target's row has X -100 and Y 40, which gives 468, 360 on the stage. The attacker stops 80
  // to the right of it, on its own side.
  expect(placeOf(fighter)).toEqual({ x: 468 + 80, y: 360 });
  // This is 0.3 of full health, for which getHitDistance gives 40 points, so the last check would
  // also show a knockback that was not undone.
  action.doOnHit(told({ damage: 300 }), skill);
  pass(100);
  expect(fighter.getCom(MonsterRenderCom)!.getNowClip()).toBe(skill.ActionID);
  pass(3000);
  expect([placeOf(fighter), fighter.getCom(MonsterRenderCom)!.getNowClip()]).toEqual([home, 'stand']);
});

test('a monster that is killed in the middle of its blow falls, leaves once, and does nothing more', async () => {
  const fighter = await enter(right);
  const action = fighter.getCom(ActionCom)!;
  // Hides the outer `left` within this test, so the step below has to write the target's place as
  // 1.
  const left: number[] = [];
  BattleEvent.addListener(GameEventType.actorDie, (place: number) => left.push(place), left);
  const skill = skillWith({ CastPosition: 1, HitCount: 2, InjureInterval: '100' });
  const step = new Msg.AttackReturn({ paposition: right, gongjiweizhi: [1] });
  action.doAttack(step, skill, new Map());
  pass(50);
  // The skill has two hits, yet the death may be reported only once.
  action.doOnHit(told({ nhp: 0 }), skill);
  pass(4000);
  action.doAttack(step, skill, new Map());
  pass(4000);
  expect([left, fighter.getCom(MonsterRenderCom)!.getNowClip()]).toEqual([[right], 'die']);
});

// There is no expectation at the end: the test fails if the loading rejects or hangs, or if one of
// the orders throws.
test('a fighter that leaves while it loads holds nobody up, and takes orders without effect', async () => {
  const fighter = EntityFactroy.createMonster();
  const entry = new Msg.tiaozhanguankashuju({ position: right });
  const ready = fighter.getCom(MonsterCom)!.initMonsterAsync(cfg.getActorCfg(600001)!, entry);
  const look = fighter.getCom(MonsterRenderCom)!;
  const action = fighter.getCom(ActionCom)!;
  fighter.destroy();
  await ready;
  look.setDir(-1);
  look.addColor(1, 0, 0);
  look.shake();
  look.play('attack');
  action.doOnHit(told({}), skillWith({}));
  pass(1000);
});

test.each([
  // From, to, the way the attacker faces; then how a picture that points to the right must lie.
  [[100, 300], [400, 0], 1, { angle: -45, side: 1 }],
  [[100, 300], [500, 300], 1, { angle: 0, side: 1 }],
  [[100, 300], [-200, 0], -1, { angle: 45, side: -1 }],
  [[100, 300], [-200, 600], -1, { angle: -45, side: -1 }],
  [[100, 300], [100, 0], -1, { angle: 90, side: -1 }],
])('a shot from %j to %j of one who faces %j lies %j', ([x, y], [toX, toY], dir, lies) => {
  // The distance that wayTo also returns is not compared.
  expect(wayTo({ x, y }, { x: toX, y: toY }, dir)).toMatchObject(lies);
});

test('the harder a blow, the further back it throws', () => {
  const distance = (damage: number, maxhp = 10000) => getHitDistance(told({ damage, maxhp }));
  // The limits themselves do not count: 200 of 10000 is exactly 0.02 and gives 0, while 2010 is
  // just over 0.2 and gives 40.
  expect([200, 300, 500, 1000, 2000, 2010].map((damage) => distance(damage))).toEqual([0, 10, 10, 20, 30, 40]);
  expect(distance(1, 0)).toBe(40);
});
