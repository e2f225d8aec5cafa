import { openField } from '../../content/tables/battlefield';
import { BattlegroundRequest, camps } from '../../src/constants/battleground';
import { Result, SceneType } from '../../src/constants/battles';
import { ChatChannel } from '../../src/constants/chat';
import { MapId } from '../../src/constants/maps';
import { Msg } from '../../src/net/messages';
import { decideFight, startFight } from '../battle/battles';
import { teamOf } from '../battle/rivals';
import { type Host, hostMap, isOnMap, mapOf, type WalkedMap } from '../data/maps';
import { everybody, type Person, personOf } from '../data/people';
import { minute } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { keepDeeds, payForgotten, payPrize, recallDeeds } from './battlefieldPrizes';
import { BattlefieldRound, type Digger, honourOf, isInCamp, otherSide, placesASide, sides } from './battlefieldRound';
import { DiggingTownspeople, guiseOf } from './battlefieldTownspeople';

/** A battle begins every hour, and players may come this much earlier. */
const gathers = 5 * minute;
const lasts = 10 * minute;
const beat = 500;
/** The background of the fights. */
const field = openField(7);
/** Here all are nearly equally strong: the power of others is kept between these shares of the hero's. */
const match = { least: 0.6, most: 0.85 };
/** About how many carts a townsperson brings home in a minute. */
const zeal = 1.2;
const campNames: Record<number, string> = { 1: '西边的月营', 2: '东边的日营' };
const square = { mapid: MapId.mainCity, x: 61, y: 47 };

const openers = new WeakMap<Game, (seconds: number) => void>();
/** Begins a battle in so many seconds, whatever the hour is. */
export const openBattlefield = (game: Game, seconds: number) => openers.get(game)?.(seconds);

const callers = new WeakMap<Game, (player: Player, text: string) => void>();
/** Sends a line of chat to all who are on the battlefield. */
export const callOnBattlefield = (game: Game, player: Player, text: string) => callers.get(game)?.(player, text);

/** Two camps of fifteen carry star ore home, and rob each other on the way. */
export default (game: Game) => {
  const { clock } = game;
  let round: BattlefieldRound | undefined;
  let map: WalkedMap | undefined;
  let townspeople: DiggingTownspeople | undefined;
  /** Results for players who have not been in the city since the battle ended. */
  const settlements = new Map<string, Msg.zcEndPanelRet>();

  openers.set(game, (seconds) => {
    if (round) finish(round);
    begin(clock.now() + seconds * 1000);
  });

  function presentRound(): BattlefieldRound | undefined {
    const next = new Date(clock.now() + gathers).setMinutes(0, 0, 0);
    if (!round && clock.now() < next + lasts) begin(next);
    return round;
  }

  function begin(opensAt: number) {
    const begun = new BattlefieldRound(opensAt, opensAt + lasts);
    round = begun;
    const neighbours = everybody(game).filter(({ player }) => !player);
    const drawn = neighbours.map((person) => ({ person, lot: game.random() })).sort((a, b) => a.lot - b.lot);
    const able = drawn.slice(0, placesASide * 2).sort((a, b) => b.person.power - a.person.power);
    // The first, fourth, fifth, eighth … against the others: both sides are equally strong.
    able.forEach(({ person }, i) => begun.join(person, [1, 2, 2, 1][i % 4]));
    const missed = Math.max(clock.now() - opensAt, 0) / minute;
    for (const digger of begun.diggers.values()) begun.count(digger, 10 * Math.round(missed * zeal * game.random()));
    clock.once(begun.endsAt - clock.now(), () => finish(begun));
  }

  const diggerOf = ({ role }: Player) => round?.diggers.get(role.oid);
  const playersIn = ({ diggers }: BattlefieldRound) => [...diggers.values()].filter(({ person }) => person.player);
  /** The player may have come back on another connection since. */
  const playerOf = ({ person }: Digger) => person.player && game.players.get(person.oid);

  /** The player takes a townsperson's place, on the side with fewer players. */
  function enlist(present: BattlefieldRound, player: Player): Digger | undefined {
    const placesOn = (side: number) => present.of(side).filter(({ person }) => !person.player);
    const [side] = [...sides].sort((a, b) => placesOn(b).length - placesOn(a).length);
    const leaver = placesOn(side).findLast(({ foe }) => !foe);
    if (!leaver) return undefined;
    present.diggers.delete(leaver.person.oid);
    townspeople?.leave(leaver);
    const digger = present.join(personOf(player), side);
    recallDeeds(player, digger, present);
    return digger;
  }

  // Whoever has no place in a running battle is paid for one whose end the server missed.
  game.onAnyChange((player) => {
    if (!diggerOf(player)) payForgotten(game, player);
  });

  const host: Host = {
    admit(player) {
      const present = presentRound();
      if (!present) {
        // The battle ended during the player's last fight.
        if (settlements.has(player.role.oid)) return square;
        player.tip('战场还没有开，每逢整点开战，提前五分钟入场');
        return undefined;
      }
      giveUp(player);
      const known = diggerOf(player);
      const digger = known ?? enlist(present, player);
      if (!digger) player.tip('两边营地都满员了');
      else if (!known) player.tip(`你在${campNames[digger.side]}，把星矿推回这里吧`);
      return digger && { x: digger.cell.x, y: digger.cell.y };
    },
    guise(player) {
      const digger = diggerOf(player);
      return digger ? guiseOf(digger) : {};
    },
    welcome(player, here) {
      map = here;
      // The battle ended while the player was on the way. Only the city's scene can show the result.
      if (!diggerOf(player)) clock.once(beat, () => mapOf(player) === here && leadHome(player));
      if (round && !townspeople) {
        townspeople = new DiggingTownspeople(game, here, round);
        for (const digger of round.diggers.values()) if (!digger.person.player) townspeople.come(digger);
        live(round);
      }
      tellAll();
    },
    follow(player, cell) {
      const digger = diggerOf(player);
      if (!round || !digger) return;
      const isHeld = Math.max(round.opensAt, digger.restsUntil) > clock.now();
      if (isHeld && !isInCamp(digger.side, cell)) {
        digger.cell = camps[digger.side];
        map?.place(player, digger.cell);
        return;
      }
      digger.cell = cell;
      if (digger.load === 0 || !isInCamp(digger.side, cell)) return;
      player.tip(`星矿入库，积分 +${digger.load}`);
      round.unload(digger);
      keepDeeds(game, digger, round);
      map?.dress(player);
      tellAll();
    },
  };
  hostMap(game, MapId.battleground, host);

  /** Runs while the battle lasts: finds out who meets whom, and tells how it stands. */
  function live(present: BattlefieldRound) {
    if (round !== present) return;
    clock.once(beat, () => live(present));
    if (clock.now() < present.opensAt) return;
    const diggers = [...present.diggers.values()].filter(isThere);
    for (const owner of diggers) {
      const robber = owner.load > 0 && diggers.find((one) => present.canRob(one, owner, clock.now()));
      if (robber) clash(robber, owner);
    }
    if (Math.floor(clock.now() / beat) % 4 === 0) tellAll();
  }

  function isThere(digger: Digger): boolean {
    if (!digger.person.player) return true;
    const player = playerOf(digger);
    return !!player && mapOf(player)?.id === MapId.battleground;
  }

  function clash(robber: Digger, owner: Digger) {
    robber.foe = owner;
    owner.foe = robber;
    const players = [robber, owner].flatMap((digger) => playerOf(digger) ?? []);
    if (players.length === 0) {
      const chance = robber.person.power / (robber.person.power + owner.person.power);
      if (game.random() < chance) settle(robber, owner);
      else settle(owner, robber);
      return;
    }
    for (const digger of [robber, owner]) if (!digger.person.player) townspeople?.leave(digger);
    for (const player of players) fight(player, diggerOf(player)!);
  }

  /** If two players meet, each fights the other's team. The first result counts for both. */
  function fight(player: Player, digger: Digger) {
    const foe = digger.foe!;
    startFight(player, game, {
      kind: SceneType.zhanchang,
      stage: field,
      map: MapId.battleground,
      enemies: teamOf(playerOf(foe) ? personOf(playerOf(foe)!) : nearlyLike(personOf(player), foe.person)),
      sparesSoldiers: true,
      onEnd({ guanka }) {
        if (digger.foe !== foe) return;
        const hasWon = guanka === Result.won;
        const other = playerOf(foe);
        if (hasWon) settle(digger, foe);
        else settle(foe, digger);
        if (other) decideFight(other, !hasWon);
      },
    });
  }

  function settle(winner: Digger, loser: Digger) {
    winner.foe = loser.foe = undefined;
    // A fight may outlast the battle.
    if (!round || round.diggers.get(winner.person.oid) !== winner) return;
    const text =
      loser.load > 0 ? `${loser.person.name}的矿车，现在归我了！` : `想抢我的车？${loser.person.name}还得再练练。`;
    round.settle(winner, loser, clock.now());
    keepDeeds(game, winner, round);
    for (const digger of [winner, loser]) if (!digger.person.player) townspeople?.resume(digger);
    if (winner.person.player || loser.person.player || game.random() < 0.3) call(winner, text);
    tellAll();
  }

  function call({ side, person }: Digger, text: string) {
    for (const player of map?.visitors.values() ?? []) {
      const line = { name: person.name, text, type: ChatChannel.zhanchangChat, zy: side, sozy: diggerOf(player)?.side };
      player.send(new Msg.liaotianfasongRET(line));
    }
  }

  callers.set(game, (player, text) => {
    const digger = diggerOf(player);
    if (digger && mapOf(player) === map) call(digger, text);
  });

  /** Leaving in the middle of a fight counts as losing it. */
  function giveUp(player: Player) {
    const digger = diggerOf(player);
    const foe = digger?.foe;
    if (!foe) return;
    settle(foe, digger);
    const other = playerOf(foe);
    if (other) decideFight(other, true);
  }
  game.onLeave(giveUp);

  const dig = (player: Player) => {
    const digger = diggerOf(player);
    if (!round || !digger || mapOf(player)?.id !== MapId.battleground) return;
    if (clock.now() < round.opensAt) player.tip('号角还没有响，再等一等');
    else if (digger.load > 0) player.tip('矿车已经装满了，先推回营地吧');
    else if (!round.load(digger)) player.tip('离星矿再近一点');
    else {
      player.tip('装满一车星矿，推回营地吧');
      map?.dress(player);
    }
  };
  game.on('ZC_click', dig, [BattlegroundRequest.dig]);

  game.on('ZC_click', (player) => player.send(new Msg.clickPHBRet({ phbAry: round ? rowsOf(round) : [] })), [
    BattlegroundRequest.ranking,
  ]);

  /** The cart is lost, and whoever comes back begins in their camp. */
  const leave = (player: Player) => {
    const digger = diggerOf(player);
    if (digger && !digger.foe && !isOnMap(player, MapId.battleground))
      Object.assign(digger, { load: 0, cell: camps[digger.side] });
  };
  game.on('ZC_click', leave, [BattlegroundRequest.leave]);

  const rowsOf = (present: BattlefieldRound) =>
    present.ranking().map((digger) => {
      const { person, score, kills } = digger;
      return { name: person.name, score, killNum: kills, honour: honourOf(digger) };
    });

  function tellAll() {
    if (!round) return;
    const heads = (side: number) => round!.of(side).filter((digger) => digger.foe || isThere(digger)).length;
    for (const player of map?.visitors.values() ?? []) {
      const digger = diggerOf(player);
      if (!digger) continue;
      player.send(
        new Msg.updateZCPanel({
          xinzhoucd: clock.secondsUntil(round.opensAt),
          fuhuocd: clock.secondsUntil(digger.restsUntil),
          surplus: clock.secondsUntil(round.endsAt),
          justiceScore: round.scores[digger.side],
          evilScore: round.scores[otherSide(digger.side)],
          partnerNum: heads(digger.side),
          ememyNum: heads(otherSide(digger.side)),
          score: digger.score,
          honour: honourOf(digger),
        }),
      );
    }
  }

  /**
   * Everybody is led back to the city, and gets their result there. For those who are in a fight or on the way, that
   * comes later.
   */
  function finish(over: BattlefieldRound) {
    if (round !== over) return;
    const phbAry = rowsOf(over);
    const fighters = playersIn(over);
    round = undefined;
    townspeople?.disperse();
    townspeople = undefined;
    settlements.clear();
    for (const digger of fighters) {
      const player = playerOf(digger);
      payPrize(game, digger, over);
      settlements.set(digger.person.oid, new Msg.zcEndPanelRet({ honour: honourOf(digger), phbAry }));
      if (player && mapOf(player) === map) leadHome(player);
      else if (player) tellSettlement(player);
    }
  }

  const leadHome = (player: Player) => void game.answer(player, new Msg.mapmove(square));

  game.onSceneReady(tellSettlement);

  function tellSettlement(player: Player) {
    const settlement = settlements.get(player.role.oid);
    if (!settlement || mapOf(player)?.id !== MapId.mainCity) return;
    settlements.delete(player.role.oid);
    player.send(settlement);
  }
};

/** The same person, but about as strong as the player: even a beginner can win against famous names. */
function nearlyLike({ power }: Person, other: Person): Person {
  const { least, most } = match;
  return { ...other, power: Math.min(Math.max(other.power, power * least), power * most) };
}
