/*
 * Drives the fight dialog through events, server messages and steps of the clock, then reads its
 * controls or counts the messages that went out. Before each test a fight begins, the dialog
 * opens, the hero is announced at place 1 and a skill that costs rage is put into the first slot;
 * afterwards the dialog is destroyed. The battle model, the scene manager, the spies and the
 * clocks are shared, so a test that changes one of them can affect those after it.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { openBattles } from '../../../tests/battleground';
import { EntityFactroy } from '../../actors/factory';
import { ActionCom } from '../../actors/fight/action';
import { FightDataCom } from '../../actors/records';
import { SceneType } from '../../constants/battles';
import { GameEventType } from '../../constants/events';
import { EntityType } from '../../constants/figures';
import { DataBattle } from '../../data/battle';
import { DataCampaign } from '../../data/modes/campaign';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { gameClock, plainClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { Entity } from '../../framework/entity';
import { EventSystem, raise } from '../../framework/events';
import { BaseScene, SceneMgr } from '../../framework/scenes';
import { NetEngine } from '../../net/engine';
import { Msg } from '../../net/messages';
import { getCurrentBossTopHpIndex } from './bossBar';
import type { DialogFight } from './fight';

const heroPlace = 1;
const bossPlace = 9;
const { BattleEvent } = EventSystem.Instance;
const battle = model(DataBattle);
const sent = vi.spyOn(NetEngine.Instance, 'sendMsg');
const called = vi.spyOn(NetEngine.Instance, 'callOut');
class Field extends BaseScene {}
let dialog: DialogFight;
let shot = 0;

beforeAll(async () => {
  await openBattles();
  const rows = Object.entries(GameDBCfg.Instance.skillJson);
  // A skill with a negative Cost is needed, because the tests expect it to be blocked at rage 0
  // and released at 1000.
  shot = Number(rows.find(([, { Cost }]) => Cost < 0)![0]);
});
beforeEach(async () => {
  model(DataPlayer).job = 1;
  battle.begin(new Msg.tiaozhanguankaRet({ guankaleixing: SceneType.autoFight, weizhi: heroPlace, shujutab: [] }));
  Object.assign(battle, { isCanAutoBattle: 1, currentAutoBattleState: false });
  await DialogMgr.Instance.showDialog('DialogFight');
  dialog = DialogMgr.Instance.getDlg('DialogFight') as DialogFight;
  // From this event the dialog learns the hero's place. Without it, damage and rage for place 1
  // would not reach his bars or his skills.
  announce(EntityType.Player, { posIndex: heroPlace, isSelf: true, hp: 1000, maxHp: 1000 });
  raise(GameEventType.skillShortCutSetting, new Map([[1, shot]]));
  // Opening the dialog sends messages too, so the record is emptied last and a test counts only
  // what it causes itself.
  sent.mockClear();
});
afterEach(() => DialogMgr.Instance.destroyDialog('DialogFight'));

function announce(kind: EntityType, facts: Partial<FightDataCom>) {
  const entity = new Entity();
  entity.enType = kind;
  // The facts come last, so a test can replace the default position as well as add to it.
  const fighter = Object.assign(new FightDataCom(), { entity, posX: 300, posY: 400 }, facts);
  BattleEvent.dispatch(GameEventType.entityCreated, fighter);
}

/**
 * The bars go by nowHP and maxHP. The num plays no part in them, so a test may pass 0.
 */
const strike = (pos: number, num: number, nowHP: number, maxHP: number) =>
  BattleEvent.dispatch(GameEventType.showDamage, { pos, num, nowHP, maxHP, x: 300, y: 300, type: 1, crit: false });
/**
 * An event for the hero's place also makes the dialog choose a skill, which is how the automatic
 * battle is set going here.
 */
const rage = (value: number) => BattleEvent.dispatch(GameEventType.refreshAngry, { pos: heroPlace, value });
/**
 * The answer names the skill of the first slot. After either code used below, 0 or 2, another
 * request can go out.
 */
const answer = (perror: number) =>
  NetEngine.Instance.dispatcher.dispatch(new Msg.ReleaseSkillsRet({ perror, magid: shot }));
/**
 * Counts from the setup on, not from the last look, so the expected numbers add up within a test.
 */
const releases = () => sent.mock.calls.filter(([message]) => message instanceof Msg.ReleaseSkills).length;

// Up to four pieces the layer equals the number, multiples of five give 5, and the rest go by the
// remainder of four: 6 gives 2, 8 gives 4 and 9 gives 1.
test('the layers of a boss are stacked in their own order', () => {
  const layers = Array.from({ length: 21 }, (_, pieces) => getCurrentBossTopHpIndex(pieces));
  expect(layers).toEqual([0, 1, 2, 3, 4, 5, 2, 3, 4, 1, 5, 3, 4, 1, 2, 5, 4, 1, 2, 3, 5]);
});

test("a boss's health drops at once, what he lost slides after it, and his bar goes with him", () => {
  announce(EntityType.Monster, { posIndex: bossPlace, isBoss: 1, HpNumberOfPieces: 7, hp: 700, maxHp: 700 });
  // Seven pieces of 700 health hold 100 each. At 650 the seventh is half full, and seven pieces
  // put the third layer on top, whose images are n7 and, sliding after it, n6.
  strike(bossPlace, 50, 650, 700);
  const bar = dialog.getControl('n76');
  expect(dialog.getControl('n63').text).toBe('X7');
  expect([bar.getChild('n7').fillAmount, bar.getChild('n9').visible]).toEqual([0.5, false]);
  expect(bar.getChild('n6').fillAmount).toBe(1);
  // Half a piece was lost, and at half a second for a piece the slide takes 250 ms.
  gameClock.advance(250);
  expect(bar.getChild('n6').fillAmount).toBeCloseTo(0.5);
  strike(bossPlace, 650, 0, 700);
  // From 650 down to 0 are 6.5 pieces, so this slide takes 3250 ms. The bar is hidden only at its
  // end.
  gameClock.advance(3300);
  expect(bar.visible).toBe(false);
});

test("the hero's bar ends where his health is, however fast it changes", () => {
  strike(heroPlace, 900, 100, 1000);
  gameClock.advance(100);
  // The health rises again 100 ms after the drop to 100. The last value has to win, whatever the
  // first change had reached by then.
  strike(heroPlace, 0, 950, 1000);
  gameClock.advance(3000);
  expect(dialog.getControl('n24').value).toBe(95);
  expect(dialog.getControl('n25').text).toBe('950');
});

test('a skill waits for rage and for its answer, and a refusal frees the bar', () => {
  const tap = () => dialog.getControl('n0').answer({} as never);
  rage(0);
  tap();
  expect(releases()).toBe(0);
  rage(1000);
  tap();
  // The first request is still without an answer, so this second tap must send nothing.
  tap();
  expect(releases()).toBe(1);
  answer(0);
  tap();
  expect(releases()).toBe(2);
});

test('an archer whose line was silent in the middle of a skill can use the next one right after it', () => {
  const skills = Object.values(GameDBCfg.Instance.skillJson);
  const named = (name: string) => skills.find(({ Name }) => Name === name)!;
  const [volley, next, ordinary] = [named('连珠箭'), named('鹰眼'), GameDBCfg.Instance.getSkillCfg(20000)!];
  model(DataPlayer).job = 2;
  SceneMgr.Instance.curScene = new Field();
  const archer = EntityFactroy.createFightPlayer();
  Object.assign(archer.getCom(FightDataCom)!, { posIndex: heroPlace, posX: 300, posY: 400, dir: 1 });
  const tap = (slot: 'n0' | 'n1') => dialog.getControl(slot).answer({} as never);
  raise(
    GameEventType.skillShortCutSetting,
    new Map([
      [1, volley.id],
      [2, next.id],
    ]),
  );
  rage(1000);
  tap('n0');
  // All that has happened in 13 seconds comes at once.
  for (const skill of [volley, ordinary, ordinary]) {
    const step = new Msg.AttackReturn({ paposition: heroPlace, magid: skill.id, gongjiweizhi: [bossPlace] });
    archer.getCom(ActionCom)!.doAttack(step, skill, new Map());
  }
  // Six seconds pass in 120 short steps, as frames would, so that the three actions can play one
  // after another.
  for (let at = 0; at < 6000; at += 50) gameClock.advance(50);
  tap('n1');
  // No ReleaseSkillsRet comes in this test, so the second request shows that the bar is free again
  // without one.
  expect(releases()).toBe(2);
  archer.destroy();
  // The scene manager outlives the test, so the field is taken away again for those that follow.
  SceneMgr.Instance.curScene = undefined;
});

test('only the skills that he has are seen, next to the corner', () => {
  const seen = () => (['n0', 'n1', 'n4'] as const).map((slot) => dialog.getControl(slot).alpha);
  // Noted before the second slot is filled, because after that the second slot is expected to
  // stand here.
  const { x } = dialog.getControl('n0');
  expect(seen()).toEqual([1, 0, 0]);
  raise(GameEventType.skillShortCutSetting, new Map([[2, shot]]));
  expect(seen()).toEqual([1, 1, 0]);
  expect(dialog.getControl('n1').x).toBe(x);
});

test('what a monster says goes where he goes, and ends with him', () => {
  vi.spyOn(model(DataCampaign), 'getMonsterInjureTalkContent').mockReturnValueOnce('看爪！#22');
  const entity = new Entity();
  const com = Object.assign(new FightDataCom(), { entity, bubbleOffsetY: 100 });
  entity.gameObject.position.set(800, 400);
  BattleEvent.dispatch(GameEventType.monsterAttackTalk, { com, skillId: 1 });
  const bubble = dialog.overField.controls.at(-1)!;
  // The bubble is placed above the monster by his offset: 400 - 100 = 300.
  expect([bubble.x, bubble.y]).toEqual([800, 300]);
  entity.gameObject.x = 400;
  gameClock.advance(20);
  expect([bubble.x, bubble.visible]).toEqual([400, true]);
  entity.destroy();
  // The bubble looks at its monster as time passes, so the end of the entity shows only after
  // another step of the clock.
  gameClock.advance(20);
  expect(bubble.visible).toBe(false);
});

test('the automatic battle goes on after a refusal and after a time without rage, one request at a time', () => {
  battle.currentAutoBattleState = true;
  rage(0);
  expect(releases()).toBe(0);
  rage(1000);
  rage(1000);
  expect(releases()).toBe(1);
  answer(2);
  // A refusal doesn't repeat the request by itself. The next rage event makes the dialog choose
  // again, and that sends the second one.
  expect(releases()).toBe(1);
  rage(1000);
  expect(releases()).toBe(2);
});

test("the stored switch of the automatic battle comes before the player's taps on it", () => {
  const waiting = () => (['n40', 'n88'] as const).map((name) => dialog.getControl(name).waits);
  expect(waiting()).toEqual([true, true]);
  const tell = (id: string, shuju = '') =>
    NetEngine.Instance.dispatcher.dispatch(new Msg.qianduanshujuquRet({ id, shuju }));
  tell(battle.getDataHeadIdStr(), '1');
  // Each recorded call is answered under its own first argument with an empty shuju, after which
  // neither button may wait any longer.
  for (const [echo] of called.mock.calls) tell(echo);
  expect([battle.currentAutoBattleState, ...waiting()]).toEqual([true, false, false]);
});

test('a fight that ended before its field had opened leads out, though its reward shows earlier', () => {
  NetEngine.Instance.dispatcher.dispatch(new Msg.wabaokaishiRet({ type: 2 }));
  gameClock.advance(4000);
  BattleEvent.dispatch(GameEventType.battleResult, new Msg.tiaozhanguankajiegou({ guankaleixing: SceneType.wabao }));
  // No battleSceneReady is raised in this test, so the way out must be found although the field
  // never opened.
  gameClock.advance(1000);
  gameClock.advance(2000);
  const asked = (Way: typeof Msg.mapmove | typeof Msg.guanqiajiangli) =>
    sent.mock.calls.filter(([message]) => message instanceof Way).length;
  expect(asked(Msg.mapmove)).toBe(1);
  // On a slow line no second way follows, which would lead on from where the first one goes.
  plainClock.advance(7000);
  expect(asked(Msg.guanqiajiangli)).toBe(0);
});

test('a result that is told twice leads out once', () => {
  const result = new Msg.tiaozhanguankajiegou({ guankaleixing: SceneType.autoFight, guanka: 1 });
  BattleEvent.dispatch(GameEventType.battleResult, result);
  battle.battleResult = result;
  // Showing the dialog again makes it read the stored result, which starts the same ending a
  // second time after the event has already done so.
  void DialogMgr.Instance.showDialog('DialogFight');
  gameClock.advance(3000);
  // The model is shared, and a result left in it would start the ending as soon as the next test
  // opens the dialog.
  battle.battleResult = undefined;
  expect(sent.mock.calls.filter(([message]) => message instanceof Msg.guanqiajiangli)).toHaveLength(1);
});
