/*
 * Runs a dice game on a board of cells, where a player moves by free or magic dice and gets what
 * is on the cell reached. A request leads to a roll, the roll to a move, and the move sets a timer
 * for the landing, so that the client has time to show the walk. The landing gives a reward,
 * starts a fight or moves the player again. What has not been dealt with is remembered in the kept
 * trip, so it survives leaving the map and is taken up when the board is next opened.
 */
import { readFileSync } from 'node:fs';
import { openField } from '../../content/tables/battlefield';
import { shardOf } from '../../content/tables/petGoods';
import { Result, SceneType } from '../../src/constants/battles';
import { FuncOpen } from '../../src/constants/functions';
import { Currency, ItemId } from '../../src/constants/items';
import { MapId } from '../../src/constants/maps';
import { SkyRequest } from '../../src/constants/modes';
import { Msg } from '../../src/net/messages';
import { startFight } from '../battle/battles';
import { rivalsFor } from '../battle/guards';
import { isOnMap } from '../data/maps';
import { award, type Reward } from '../data/rewards';
import { isOpenTo } from '../data/unlocking';
import { privilegeOf } from '../data/vip';
import { pay } from '../data/wealth';
import type { Game, Player } from '../framework/game';
import { draw } from '../framework/random';
import { share, shareOfDay } from '../framework/shares';

/** What is on a cell. The client draws a sign for each. */
enum Cell {
  /**
   * The numbers go to the client as they are, so the order of these members is part of the
   * protocol.
   */
  plain,
  chest,
  monsters,
  die,
  tailWind,
  storm,
  diamonds,
  summit,
}
const { plain, chest, monsters, die, tailWind, storm, diamonds, summit } = Cell;

/** The cells repeat in this order. The wind never carries the player to another windy cell. */
const round = [plain, chest, monsters, tailWind, plain, die, diamonds, storm, chest, monsters];
/**
 * From tailWind at index 3 the player comes to 6, diamonds, and from storm at 7 back to 4, plain.
 * A windy cell there would set off one gust after another.
 */
const gust: Partial<Record<Cell, number>> = { [tailWind]: 3, [storm]: -3 };

const aboveClouds = 8;
const diceADay = 8;
const magicDiceADay = 1;
const priceOfMagicDie = 50;
/** How long the client takes for each cell, and then for the player to stand still. */
const step = 900;
const breath = 250;
const untilArrival = 2000;

const tokens: Reward = { id: ItemId.arenaCoin, num: 20 };
const treasures: Reward[] = [
  tokens,
  { id: Currency.stamina, num: 10 },
  { id: Currency.soul, num: 60 },
  { id: shardOf(7), num: 1 },
];
const spoils: Reward[] = [tokens, { id: Currency.soul, num: 100 }];
const prize: Reward[] = [
  { id: ItemId.arenaCoin, num: 150 },
  { id: Currency.stamina, num: 40 },
  { id: Currency.soul, num: 500 },
  { id: Currency.diamond, num: 50 },
];

/**
 * Position 0 is before the first cell, and n is on cells[n - 1]. While hasLanded is true, the cell
 * under the player still has to be dealt with.
 */
const kept = share('sky', () => ({ at: 0, cells: [] as Cell[], dice: 0, magicDice: 0, hasLanded: false }));
const today = shareOfDay('skyDice', () => ({ areGiven: false }));

/** The number of cells, as the map's file has it. */
let length = 0;
function lengthOfBoard(): number {
  const file = `out/public/resources/map/${MapId.skyAdventure}/${MapId.skyAdventure}_path.json`;
  length ||= JSON.parse(readFileSync(file, 'utf8')).path.length;
  return length;
}

export default (game: Game) => {
  // Calls off the landing last scheduled for a player.
  const landings = new WeakMap<Player, () => void>();

  game.on('tianjietanxian', (player, { type, dianshu }) => {
    if (type === SkyRequest.board) open(player);
    else if (!isOpenTo(player, FuncOpen.skyAdventure)) player.tip('天阶探险尚未开启');
    else if (type === SkyRequest.roll) roll(player, 'dice', 1 + Math.floor(game.random() * 6));
    else if (type === SkyRequest.rollMagic && [1, 2, 3, 4, 5, 6].includes(dianshu)) roll(player, 'magicDice', dianshu);
    else if (type === SkyRequest.buyMagic) buy(player);
  });

  /** Unused dice are kept, and each day fills them up to the free number. */
  function tripOf(player: Player) {
    const trip = kept(player);
    const day = today(player, game);
    if (!day.areGiven) {
      // With 3 dice left a player gets back to 8, or more with the privilege, while 12 dice stay
      // 12.
      trip.dice = Math.max(trip.dice, diceADay + privilegeOf(player, 'skyDice'));
      trip.magicDice = Math.max(trip.magicDice, magicDiceADay);
      day.areGiven = true;
    }
    // True for a new trip, whose cells are empty, and for a stored one that no longer fits the
    // map's file. Either way the player starts from 0.
    if (trip.cells.length !== lengthOfBoard()) begin(trip);
    return trip;
  }

  function begin(trip: ReturnType<typeof kept>) {
    // The turn shifts where the round begins: with 7 the first cell is a storm, followed by a
    // chest and monsters.
    const turn = Math.floor(game.random() * round.length);
    const cells = Array.from({ length: lengthOfBoard() - 1 }, (_, i) => round[(i + turn) % round.length]);
    Object.assign(trip, { at: 0, cells: [...cells, summit], hasLanded: false });
  }

  /** A player who left in the middle of a move now gets what was on the cell. */
  function open(player: Player) {
    const trip = tripOf(player);
    // The prize of the last cell has to be given before begin, which clears hasLanded and would
    // lose it.
    if (trip.at === trip.cells.length) {
      if (trip.hasLanded) land(player);
      begin(trip);
    }
    if (trip.hasLanded) landIn(player, untilArrival);
    tell(player);
  }

  function tell(player: Player) {
    const { at, cells, dice, magicDice } = tripOf(player);
    player.send(new Msg.tianjietanxianmianban({ weizhi: at, shijiantab: cells, ptshaizi: dice, mlshanzi: magicDice }));
  }

  function roll(player: Player, kind: 'dice' | 'magicDice', num: number) {
    const trip = tripOf(player);
    if (!isOnMap(player, MapId.skyAdventure) || trip.at === trip.cells.length) return;
    if (trip[kind] <= 0) {
      player.tip('骰子已经用完，明天再来吧');
      return;
    }
    // A player who rolls again at once first gets what is on the cell, which may lead them away from there.
    if (trip.hasLanded && land(player)) return;
    // The die is spent after the landing above, so a player whom that carries off keeps it.
    trip[kind]--;
    player.did('skyRoll');
    move(player, num, 1);
  }

  function move(player: Player, num: number, type: 0 | 1) {
    const trip = kept(player);
    const from = trip.at;
    // Stops at both ends: a storm at position 2 leads to 0, and a throw beyond the last cell ends
    // on it.
    trip.at = Math.min(Math.max(from + num, 0), trip.cells.length);
    // Both the start, which has no cell, and a plain cell, which is 0, count as nothing to land
    // on.
    trip.hasLanded = !!trip.cells[trip.at - 1];
    player.send(new Msg.tianjietanxianzhitouziret({ type, num }));
    tell(player);
    // Counts the cells really passed, which may be fewer than thrown at either end of the board.
    if (trip.hasLanded) landIn(player, Math.abs(trip.at - from) * step + breath);
  }

  function landIn(player: Player, ms: number) {
    landings.get(player)?.();
    const callOff = game.clock.once(ms, () => {
      // Elsewhere nothing happens and hasLanded stays true, so open can make up for it.
      if (isOnMap(player, MapId.skyAdventure)) land(player);
    });
    landings.set(player, callOff);
  }

  /** Returns whether the player leaves the cell by that. */
  function land(player: Player): boolean {
    const trip = kept(player);
    const cell = trip.cells[trip.at - 1];
    landings.get(player)?.();
    // This has to come before the effects: a gust calls move, which may set the flag again and
    // schedule the next landing.
    trip.hasLanded = false;
    if (cell === monsters) fight(player);
    else if (gust[cell]) move(player, gust[cell], 0);
    else if (cell === die) {
      trip.dice++;
      player.tip('捡到一枚骰子');
      tell(player);
    } else award(player, findsOn(cell));
    return cell === monsters || !!gust[cell];
  }

  function findsOn(cell: Cell): Reward[] {
    if (cell === summit) return prize;
    if (cell === diamonds) return [{ id: Currency.diamond, num: 10 }];
    return [draw(treasures, game.random)];
  }

  function fight(player: Player) {
    startFight(player, game, {
      kind: SceneType.tianjietanxian,
      stage: openField(aboveClouds),
      map: MapId.skyAdventure,
      enemies: rivalsFor(player, ['ghost', 'fox', 'ghost'], 0.7),
      // The cell was used up when the fight began, so a lost fight gives nothing and does not come
      // again.
      onEnd({ guanka }) {
        if (guanka === Result.won) award(player, spoils);
      },
    });
  }

  function buy(player: Player) {
    // Paying comes first, so a refusal adds no die.
    if (!pay(player, Currency.diamond, priceOfMagicDie)) return;
    tripOf(player).magicDice++;
    tell(player);
  }
};
