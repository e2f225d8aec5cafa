/*
 * Plays fights against a made-up server whose messages are drawn at random from a seed, and checks
 * that the client leaves the battle scene after each. The loop hands a slice of time to the
 * server, then to both clocks, and lets other tasks run between rounds. Server messages go
 * straight into the dispatcher; what the client sends is caught by a spy on sendMsg, and some of
 * it is answered a little later in game time. A fight's random choices come from one Dice, so the
 * seed named in a failure tells which fight to play again.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { openBattles } from '../../tests/battleground';
import { GameCommonFunc } from '../common/game';
import { SceneType } from '../constants/battles';
import { MapId } from '../constants/maps';
import { GameDBCfg } from '../data/tables';
import { gameClock, plainClock } from '../engine/clock';
import { SceneMgr } from '../framework/scenes';
import { NetEngine } from '../net/engine';
import { Msg } from '../net/messages';
import type { Message } from '../net/schema';

/** `VITE_FIGHTS=500 npx vitest run --project=client src/battle/fights` plays as many. */
const fights = Number(import.meta.env.VITE_FIGHTS ?? 4);
/** Of real time, since files may be slow to come. */
const longestFight = 60_000;
const tick = 50;
/** So many ticks pass at a time while files are slow to come. */
const slowness = 12;

const cfg = GameDBCfg.Instance;
const { dispatcher } = NetEngine.Instance;

beforeAll(openBattles);
afterEach(() => vi.restoreAllMocks());

/** The same again with the same seed. */
class Dice {
  constructor(private state: number) {}

  /** From 0 to below 1. */
  next = () => {
    // The sum can leave the 32-bit range; `| 0` wraps it back, so the state stays an integer that
    // the shifts above don't cut.
    this.state = (Math.imul(this.state ^ (this.state >>> 15), 0x2c1b3c6d) + 0x9e3779b9) | 0;
    // `>>> 0` turns a negative result into one from 0 to 2 ** 32 - 1, so the quotient never
    // reaches 1 and below never returns count itself.
    return ((this.state ^ (this.state >>> 13)) >>> 0) / 2 ** 32;
  };
  below = (count: number) => Math.floor(this.next() * count);
  chance = (share: number) => this.next() < share;
  /**
   * Repeated values raise their odds: from [1, 1, 1, 9, 0] a 1 comes three times in five. An empty
   * list gives undefined.
   */
  pick = <T>(list: readonly T[]) => list[this.below(list.length)];
}

/** A server that has lost its mind: nothing fits together, and yet the client must get out of each fight. */
class MadServer {
  /**
   * Game time until the end. Below zero no fight is running, so pass does nothing before begin and
   * after end, and a fight is ended once.
   */
  private left = -1;
  /**
   * Read when a server is built, so the tables must be filled by then: from an empty one pick
   * gives undefined, and reading its id throws.
   */
  private readonly skills = Object.values(cfg.skillJson);
  private readonly actors = Object.values(cfg.actorJson);
  /**
   * 0 to 16 and two far beyond, drawn alike for the line-up and the steps, so a step may name a
   * place where nobody stands.
   */
  private readonly places = [...Array.from({ length: 17 }, (_, i) => i), 99, 200];

  constructor(
    private readonly dice: Dice,
    readonly kind: SceneType,
  ) {
    // Has to be in place before begin, since the scene sends messages while it opens. In the next
    // fight the new server's answer replaces this one.
    vi.spyOn(NetEngine.Instance, 'sendMsg').mockImplementation((message) => this.answer(message));
  }

  begin() {
    const { dice } = this;
    const entries = Array.from({ length: dice.below(16) }, () => this.entry());
    dispatcher.dispatch(
      new Msg.tiaozhanguankaRet({
        guankaleixing: this.kind,
        guanka: dice.below(90),
        mapid: dice.below(5),
        weizhi: dice.pick([1, 1, 1, 9, 0]),
        shujutab: [...(dice.chance(0.9) ? [this.hero(1)] : []), ...entries],
      }),
    );
    // Some end before they have begun.
    this.left = dice.chance(0.2) ? dice.below(8000) : 6000 + dice.below(30_000);
  }

  private hero(position: number) {
    const { dice } = this;
    const job = 1 + dice.below(3);
    const waiguan = {
      name: '阿福',
      job,
      sex: 1 + dice.below(2),
      yifu: job * 1000 + 1,
      wuqi: job * 1000 + dice.below(200),
    };
    return { position, zy: 1, maxhp: 1000, yinlingweizhi: dice.pick([0, 200, 7]), jineng: this.someSkills(), waiguan };
  }

  private entry() {
    const { dice } = this;
    const position = dice.pick(this.places);
    if (dice.chance(0.15)) return this.hero(position);
    const look = { job: dice.below(4), sex: dice.below(3), yifu: 2001, wuqi: 2101 };
    return {
      ...{ position, zy: position > 8 ? 2 : 1, lv: dice.below(99), maxhp: dice.below(5000), boss: dice.below(2) },
      ...{ id: dice.chance(0.9) ? dice.pick(this.actors).ActorID : 7, xuetiao: dice.below(6), masterwz: dice.below(3) },
      ...{ istoplay: dice.pick([0, 0, 0, 0, 1, 2]), dierzhujiao: look, jineng: this.someSkills() },
    };
  }

  private someSkills() {
    return Array.from({ length: this.dice.below(4) }, () =>
      this.dice.chance(0.9) ? this.dice.pick(this.skills).id : 3,
    );
  }

  /**
   * With 50 ms a call and one chance in ten, a step comes about twice in a second of game time.
   */
  pass(ms: number) {
    const { dice } = this;
    if (this.left < 0) return;
    this.left -= ms;
    if (this.left < 0) this.end();
    else if (dice.chance(0.1)) dispatcher.dispatch(this.step());
  }

  private step() {
    const { dice } = this;
    const touched = Array.from({ length: dice.below(5) }, () => ({
      ...{ position: dice.pick(this.places), damage: dice.below(3) * 500, treatment: dice.below(2) * 300 },
      ...{ nhp: dice.chance(0.3) ? 0 : dice.below(1000), maxhp: dice.below(2) * 1000, shleixing: dice.below(2) },
      ...{ nuqi: dice.below(100), juexingzhi: dice.pick([0, 1000, 3000]), ylbiansheng: dice.pick([0, 0, 0, 1]) },
      buff: Array.from({ length: dice.below(3) }, () => ({ id: dice.below(16), diejia: 1 })),
    }));
    // Places and blows come from the same list, so they agree index by index, however random the
    // places are.
    return new Msg.AttackReturn({
      magid: dice.chance(0.95) ? dice.pick(this.skills).id : 5,
      paposition: dice.pick(this.places),
      beushu: dice.below(5),
      gongjiweizhi: touched.map(({ position }) => position),
      Attackdata: touched,
    });
  }

  private end() {
    const { dice, kind } = this;
    // A connection that breaks ends at the login.
    if (dice.chance(0.1)) void GameCommonFunc.relogin();
    else if (kind === SceneType.maze) dispatcher.dispatch(new Msg.dixiamigongtiaozhanjieshu({ guanka: 1 }));
    else dispatcher.dispatch(new Msg.tiaozhanguankajiegou({ guankaleixing: kind, guanka: dice.below(4), num1: 3 }));
  }

  private answer(message: Message) {
    const { name } = message.$type;
    const { dice } = this;
    // The wait is on the game clock, so a reply never arrives inside the client's own send, but
    // when the loop next moves the clock.
    const soon = (reply: Message) => gameClock.once(10, this, () => dispatcher.dispatch(reply));
    if (name === 'guanqiajiangli') soon(new Msg.guanqiajiangliRet({ guanka: 1, mapid: 1 }));
    if (name === 'mapmove' && (message as Msg.mapmove).mapid) soon(new Msg.mapmoveRet({ mapid: MapId.mainCity }));
    if (name === 'PlayNuQi') soon(new Msg.PlayNuQiRet({ num: dice.below(100), maxnum: 100 }));
    if (name === 'ReleaseSkills') {
      soon(new Msg.ReleaseSkillsRet({ perror: dice.below(3), magid: (message as Msg.ReleaseSkills).id }));
    }
  }
}

/** Lets others run; while files load, also time passes. */
function turn() {
  // A timer leaves real time for files to arrive. Otherwise a posted message gives others their
  // turn without a timer's minimum delay, which would add up over the many rounds.
  if (SceneMgr.Instance.loading) return new Promise<void>((done) => setTimeout(done));
  const { port1, port2 } = new MessageChannel();
  return new Promise<void>((done) => {
    port1.onmessage = () => {
      // Closing one port shuts the other too, so the channels made in each round don't pile up.
      port1.close();
      done();
    };
    port2.postMessage(0);
  });
}

test(`${fights} fights that make no sense all end outside the fight`, {
  timeout: fights * longestFight,
}, async () => {
  // A numeric enum also holds its names as values: { a: 1 } gives 'a' and 1. The filter leaves the
  // numbers.
  const kinds = Object.values(SceneType).filter((kind) => typeof kind === 'number');
  for (let seed = 1; seed <= fights; seed++) {
    // One more or one fewer draw anywhere shifts those that follow, so the same seed then plays a
    // different fight.
    const dice = new Dice(seed);
    const server = new MadServer(dice, dice.pick(kinds));
    server.begin();
    expect(SceneMgr.Instance.curSceneName).toBe('BattleScene');
    // A fight that hangs leaves the loop after this much real time and fails below with its seed.
    const latest = performance.now() + longestFight;
    while (SceneMgr.Instance.curSceneName === 'BattleScene' && performance.now() < latest) {
      // Even seeds play slow files: while loading, 12 ticks or 600 ms of game time pass in a turn,
      // against 50 ms for odd seeds.
      const isSlow = seed % 2 === 0 && SceneMgr.Instance.loading;
      for (let i = 0; i < (isSlow ? slowness : 1); i++) {
        server.pass(tick);
        gameClock.advance(tick);
        plainClock.advance(tick);
      }
      await turn();
    }
    expect(SceneMgr.Instance.curSceneName, `fight ${seed}`).not.toBe('BattleScene');
  }
});
