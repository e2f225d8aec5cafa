/*
 * Runs a dungeon of thirty floors in three difficulties: it answers the client's panel and ranking
 * requests, fights for floors, sweeps and resets. Lasting progress sits in `maze` and what was
 * done today in `today`, and requests that change a run must first pass `isOpen`. A won fight and
 * a paid sweep both go through `clear`, which moves the run up one floor and works out its pay,
 * while `chestOf` adds the chest. Rankings mix the player's best floor with invented rivals
 * computed from a name table, so no other player's progress is read.
 */
import { jewelId } from '../../../content/tables/items';
import { shardOf } from '../../../content/tables/petGoods';
import { tables } from '../../../content/tables/tables';
import { Result, SceneType } from '../../../src/constants/battles';
import { FuncOpen, RedPoint } from '../../../src/constants/functions';
import { Currency, ItemId } from '../../../src/constants/items';
import { MapId } from '../../../src/constants/maps';
import { MazeRequest } from '../../../src/constants/modes';
import { Msg } from '../../../src/net/messages';
import { startFight } from '../../battle/battles';
import { guardsFor } from '../../battle/guards';
import { takeKinds, tellBag } from '../../data/items';
import { callWhile } from '../../data/redPoints';
import { award, give, type Reward, sumUp } from '../../data/rewards';
import { isOpenTo } from '../../data/unlocking';
import { canPay, pay } from '../../data/wealth';
import type { Game, Player } from '../../framework/game';
import { share, shareOfDay } from '../../framework/shares';

const floors = 30;
/** The floor that opens the next difficulty. */
const untilNext = 15;
/**
 * Level of the guards on floor 1, by difficulty. Its length also sets how many runs a new player
 * gets in `maze`.
 */
const levelOfGate = [15, 38, 60];
const levelsAFloor = 1.5;
const floorsToLord = 5;
const priceOfDouble = 50;
const priceOfSweep = 1000;
const placesShown = 20;
const nothingLeft = '这一难度已通关，重置后可以再来';

const dwellers = ['bat', 'slime', 'spider', 'skeleton', 'snake', 'ghost', 'golem'];
const lords = ['slimeKing', 'boneGeneral', 'foxSpirit', 'lavaGolem'];

interface Run {
  /**
   * Floors cleared since the last reset. The next fight is for `cleared + 1`, and `cleared` stays
   * at or below `best` because `clear` raises both.
   */
  cleared: number;
  best: number;
}

/**
 * `last` counts difficulties from 1 while `runs` is indexed from 0, hence the `difficulty - 1` at
 * each lookup.
 */
const maze = share('maze', () => ({ last: 1, runs: levelOfGate.map((): Run => ({ cleared: 0, best: 0 })) }));
/** The difficulties that were entered, reset, or paid for double experience since midnight. */
const today = shareOfDay('mazeToday', () => ({
  entered: [] as number[],
  reset: [] as number[],
  doubled: [] as number[],
}));

/** Others in the ranking. `reach` is how far each comes, as a share of the way. */
const rivals = Object.values(tables.playerNameJson)
  .slice(-24)
  .map(({ firstname, secondnamefemale }, i) => ({ name: firstname + secondnamefemale, reach: 0.94 ** i }));

/**
 * Difficulty 1 goes from level 15 on floor 1 to 59 on floor 30 (15 + 43.5, rounded), so it ends
 * above the start of difficulty 2 at 38.
 */
const levelOf = (difficulty: number, floor: number) =>
  Math.round(levelOfGate[difficulty - 1] + levelsAFloor * (floor - 1));

function guardsOf(difficulty: number, floor: number) {
  const pick = (i: number) => dwellers[(floor + difficulty + i) % dwellers.length];
  const isLords = floor % floorsToLord === 0;
  // A lord's floor has one lord and one dweller, others one dweller and two of the next kind. On
  // difficulty 1, floor 1 gives spider, skeleton, skeleton; floor 5 gives `lords[2]`, the
  // foxSpirit, with a golem. The division is whole because this branch needs a multiple of five.
  const arts = isLords ? [lords[(floor / floorsToLord + difficulty) % lords.length], pick(0)] : [0, 1, 1].map(pick);
  return guardsFor(levelOf(difficulty, floor), arts, 0.9);
}

/**
 * `clear` unpacks this list by position, so experience has to stay first and gold second. Level 15
 * gives 180 experience and 300 gold.
 */
const spoilsOf = (difficulty: number, floor: number): Reward[] => {
  const level = levelOf(difficulty, floor);
  return [
    { id: Currency.experience, num: level * 12 },
    { id: Currency.gold, num: level * 20 },
  ];
};

/** Floors with a lord have things in their chest, the others only gold. */
function chestOf(difficulty: number, floor: number): Reward[] {
  const gold = { id: Currency.gold, num: 300 * difficulty + 30 * floor };
  if (floor % floorsToLord > 0) return [gold];
  // This line matters for floors 5, 15 and 25, which pass 5, 7 and 1 to `jewelId`. Multiples of
  // ten leave by the return below without the jewel.
  const jewel = { id: jewelId(floor % 8, difficulty), num: 1 };
  const coins = { id: ItemId.mazeCoin, num: 30 * difficulty };
  if (floor % 10 === 0) return [gold, coins, { id: shardOf(6), num: difficulty }, { id: ItemId.mazeKey, num: 1 }];
  return [gold, coins, { id: ItemId.ore, num: 2 * difficulty }, jewel];
}

/** Three difficulties, each of which can be reset once a day. Otherwise the player goes on where they stopped. */
export default (game: Game) => {
  callWhile(
    game,
    RedPoint.maze,
    (player) => isOpenTo(player, FuncOpen.undergroundMaze) && today(player, game).entered.length === 0,
  );

  game.on('dixiamigongmianban', (player, { type, nandu: difficulty }) => {
    // Looking and ranks are answered before the checks, so they work while the maze is still
    // closed to the player. From the `isOpen` branch on, `runs[difficulty - 1]` is known to exist,
    // and `start`, `reset` and `sweep` rely on that.
    if (type === MazeRequest.ranks) tellRanks(player);
    else if (type === MazeRequest.look) tell(player);
    else if (!isOpenTo(player, FuncOpen.undergroundMaze)) player.tip('地下迷宫尚未开启');
    else if (!isOpen(player, difficulty)) player.tip(`先在上一难度中深入${untilNext}层吧`);
    else if (type === MazeRequest.start || type === MazeRequest.startDouble)
      start(player, difficulty, type === MazeRequest.startDouble);
    else {
      // The screen opens with the difficulty that was used last.
      maze(player).last = difficulty;
      if (type === MazeRequest.reset) reset(player, difficulty);
      if (type === MazeRequest.sweep) sweep(player, difficulty, 1);
      if (type === MazeRequest.sweepAll) sweep(player, difficulty, floors);
      tell(player);
    }
  });

  game.on('dixiamigonghuoqupaihangbang', (player, { nandu: difficulty }) => {
    // The place numbers are given before this cut, so a player below place 20 is missing from the
    // list.
    const phb = rankingOf(player, difficulty).slice(0, placesShown);
    player.send(new Msg.dixiamigonghuoqupaihangbangret({ phb }));
  });

  function isOpen(player: Player, difficulty: number) {
    const { runs } = maze(player);
    // An unknown difficulty finds no run and counts as closed. Testing for difficulty 1 first
    // avoids reading `best` of a run before the first. `best` survives a reset, so an opened
    // difficulty stays open.
    return !!runs[difficulty - 1] && (difficulty === 1 || runs[difficulty - 2].best >= untilNext);
  }

  function tell(player: Player) {
    const { last, runs } = maze(player);
    const { entered, reset } = today(player, game);
    // Closed difficulties are filtered out after the mapping, so `nandu` still comes from the
    // position in `runs`.
    const sj = runs
      .map(({ cleared, best }, i) => ({
        nandu: i + 1,
        cengshu: cleared,
        maxcnegshu: floors,
        zuigaoceng: best,
        shifoujinru: Number(entered.includes(i + 1)),
        chongzhi: Number(reset.includes(i + 1)),
      }))
      .filter(({ nandu }) => isOpen(player, nandu));
    player.send(new Msg.dixiamigongmianbanRet({ sj, shangcinandu: last, sdxhgold: priceOfSweep }));
  }

  function start(player: Player, difficulty: number, isDouble: boolean) {
    const kept = maze(player);
    const run = kept.runs[difficulty - 1];
    const day = today(player, game);
    // Checked before any payment, so nobody pays for double experience with no floor left to fight
    // for.
    if (run.cleared >= floors) {
      player.tip(nothingLeft);
      return;
    }
    // One payment covers this difficulty for the rest of the day. Later starts are not charged
    // again, and plain starts and sweeps are doubled too, as `timesExp` looks only at `doubled`.
    if (isDouble && !day.doubled.includes(difficulty)) {
      if (!payForDouble(player)) return;
      day.doubled = [...day.doubled, difficulty];
    }
    // Comes after the payment, so a failed payment does not count as entering, which would block
    // today's reset. A fight that is lost later still counts.
    enter(day, difficulty);
    kept.last = difficulty;
    fight(player, difficulty, run);
  }

  /** Takes a key if there is one, otherwise diamonds. */
  function payForDouble(player: Player) {
    if (!takeKinds(player, [{ id: ItemId.mazeKey, num: 1 }])) return pay(player, Currency.diamond, priceOfDouble);
    tellBag(player);
    return true;
  }

  function enter(day: { entered: number[] }, difficulty: number) {
    if (!day.entered.includes(difficulty)) day.entered = [...day.entered, difficulty];
  }

  function fight(player: Player, difficulty: number, run: Run) {
    const floor = run.cleared + 1;
    // Asked before the fight, as that may run on past midnight.
    const times = timesExp(player, difficulty);
    // Filled by `onEnd` and read by `resultOf`, so the rewards show in the result only if `onEnd`
    // has run by then. After a defeat it stays empty.
    let spoils: Partial<Msg.dixiamigongtiaozhanjieshu> = {};
    startFight(player, game, {
      kind: SceneType.maze,
      stage: floor,
      map: MapId.meadow,
      enemies: guardsOf(difficulty, floor),
      onEnd({ guanka }) {
        // The run may have moved during the fight. If the fight was for floor 8 and a sweep or
        // reset has changed `cleared` from 7, the win pays nothing, so no floor is paid twice or
        // skipped.
        if (guanka !== Result.won || run.cleared !== floor - 1) return;
        const jichujiangli = clear(player, difficulty, run, times);
        const baoxiangjiangli = chestOf(difficulty, floor);
        give(player, [...jichujiangli, ...baoxiangjiangli]);
        spoils = { jichujiangli, baoxiangjiangli } as typeof spoils;
      },
      resultOf: (outcome) => new Msg.dixiamigongtiaozhanjieshu({ ...outcome, ...spoils }),
    });
  }

  const timesExp = (player: Player, difficulty: number) => (today(player, game).doubled.includes(difficulty) ? 2 : 1);

  /** Clears the next floor and returns its rewards, without the chest. */
  function clear(player: Player, difficulty: number, run: Run, times = timesExp(player, difficulty)): Reward[] {
    // Raised first, because the spoils below and the chest in `sweep` are worked out from the new
    // `cleared`.
    run.cleared++;
    run.best = Math.max(run.best, run.cleared);
    player.did('mazeFloor');
    const [exp, gold] = spoilsOf(difficulty, run.cleared);
    return [{ ...exp, num: exp.num * times }, gold];
  }

  function reset(player: Player, difficulty: number) {
    const run = maze(player).runs[difficulty - 1];
    const day = today(player, game);
    // The order picks the message: a reset already used today is named before an entry made today.
    // Entering after a reset is allowed, but there is no second reset that day.
    if (day.reset.includes(difficulty)) player.tip('今日已经重置过了');
    else if (day.entered.includes(difficulty)) player.tip('今日已进入迷宫，明天才能重置');
    else if (run.cleared === 0) player.tip('你还在迷宫入口，不必重置');
    else {
      day.reset = [...day.reset, difficulty];
      // `best` is left alone, so the floors up to it can be swept again and the next difficulty
      // stays open.
      run.cleared = 0;
    }
  }

  /** Clears floors that were cleared before, as many as the player can pay for. */
  function sweep(player: Player, difficulty: number, wanted: number) {
    const run = maze(player).runs[difficulty - 1];
    // With `best` 12 and `cleared` 4, a request for all 30 floors comes down to 8. A count of 0
    // means the next floor was never beaten and has to be fought for.
    let count = Math.min(wanted, run.best - run.cleared);
    if (count <= 0) {
      player.tip(run.cleared >= floors ? nothingLeft : '前面是没有走过的路，请亲自挑战');
      return;
    }
    // With 5000 gold, 8 floors shrink to 5. The loop stops at 1 even if that is too dear, which
    // leaves the refusal to `pay`. Gold found on the way does not help, as the price is paid
    // first.
    while (count > 1 && !canPay(player, Currency.gold, priceOfSweep * count)) count--;
    if (!pay(player, Currency.gold, priceOfSweep * count)) return;
    // A sweep counts as entering, so it rules out a reset later that day.
    enter(today(player, game), difficulty);
    const found = Array.from({ length: count }, () => {
      const spoils = clear(player, difficulty, run);
      return [...spoils, ...chestOf(difficulty, run.cleared)];
    });
    award(player, sumUp(found.flat()));
  }

  // Difficulty 1 starts at 26 floors and difficulty 3 at 18, each rival falling 6 percent behind
  // the one before. None reaches floor 30, so a player who clears everything comes first.
  const rivalsIn = (difficulty: number) =>
    rivals.map(({ name, reach }) => ({ name, cs: Math.round((floors - 4 * difficulty) * reach) }));

  function rankingOf(player: Player, difficulty: number) {
    const best = maze(player).runs[difficulty - 1]?.best;
    const own = best ? [{ name: player.role.name, cs: best }] : [];
    // The sort keeps equal rows in order, so the player, listed first, stands above rivals with
    // the same floor.
    return [...own, ...rivalsIn(difficulty)].sort((a, b) => b.cs - a.cs).map((row, i) => ({ ...row, mc: i + 1 }));
  }

  function tellRanks(player: Player) {
    const [mgndamax, mgndbmax, mgndcmax] = maze(player).runs.map(({ best }, i) => {
      // Counts only rivals who are strictly further, which agrees with the tie rule in
      // `rankingOf`. A best of 24 on difficulty 1 trails only the rival at 26 and gives place 2; 0
      // means no floor was cleared yet.
      return best ? rivalsIn(i + 1).filter(({ cs }) => cs > best).length + 1 : 0;
    });
    player.send(new Msg.dixiamigongzijipaiming({ mgndamax, mgndbmax, mgndcmax }));
  }
};
