/*
 * Runs duels for places in a ranking. A request first enters the hero into the standings, then
 * shows the panel or the board, searches for rivals or starts a fight; the end of the fight
 * settles the places. The standings hold the lasting order, while a share of the day holds
 * attempts, searches and the rivals on offer. Prizes are sent as letters when the standings report
 * midnight.
 */
import { openField } from '../../../content/tables/battlefield';
import { Result, SceneType } from '../../../src/constants/battles';
import { ArenaRequest } from '../../../src/constants/competition';
import { FuncOpen } from '../../../src/constants/functions';
import { Currency } from '../../../src/constants/items';
import { MapId } from '../../../src/constants/maps';
import { Msg } from '../../../src/net/messages';
import { hasJustBegun, startFight } from '../../battle/battles';
import { teamOf } from '../../battle/rivals';
import { sendLetter } from '../../data/letters';
import { personOf } from '../../data/people';
import { counted } from '../../data/rewards';
import { isOpenTo } from '../../data/unlocking';
import { pay } from '../../data/wealth';
import type { Game, Player } from '../../framework/game';
import { onNewDay } from '../../framework/newDay';
import { shareOfDay } from '../../framework/shares';
import { prizeOfDay, prizeOfWeek } from './prizes';
import { duelsOf, type Ranked, Standings } from './standings';

const square = 5;
const freeFights = 5;
/**
 * Counts the free ones too, so ten fights a day can be bought.
 */
const mostFights = 15;
const priceOfFight = 20;
const freeSearches = 3;
const priceOfSearch = 10;
/** Rivals are drawn from so many places ahead of the hero and behind. */
const reach = { ahead: 6, behind: 4 };
const rivalsOffered = 5;
/** So many rivals come from behind, or more if there are fewer ahead. */
const leastBehind = 2;
const onBoard = 50;

/**
 * Rivals are kept by id alone, so their places and points are read from the standings whenever
 * they are shown.
 */
const today = shareOfDay('arena', () => ({
  fights: 0,
  searches: 0,
  hasSeenBoard: false,
  /** Who may be challenged, by their ids, and who of them has beaten the hero. */
  rivals: [] as string[],
  lostTo: [] as string[],
}));

const dateOf = (time: number) => new Date(time).toLocaleDateString('zh-CN', { month: 'long', day: 'numeric' });

/** Fights of one against one, for a place in the ranking. */
export default (game: Game) => {
  const standings = new Standings(game);
  standings.onMidnight = payPrizes;
  game.onAnyChange(() => standings.catchUp());
  // Fresh attempts and prices are sent at the turn of the day, but just to players who have a
  // place.
  onNewDay(
    game,
    () => game.clock.today(),
    (player) => standings.placeOf(player.role.oid) > 0 && tell(player),
  );

  game.on('jingjichangmianban', (player, { type, biaoqian }) => {
    if (!isOpenTo(player, FuncOpen.soloArena)) {
      player.tip('竞技场尚未开启');
      return;
    }
    // Comes before all requests, because the search for rivals and the prizes shown start from the
    // hero's place.
    standings.join(player.role);
    // The client gets the id of a rival as a number and sends it back so; it is made a string
    // again to match the ids kept here.
    if (type === ArenaRequest.ranking) tellRanking(player);
    else if (type === ArenaRequest.challenge) challenge(player, String(biaoqian));
    else {
      if (type === ArenaRequest.refresh) lookFurther(player);
      tell(player);
      if (type === ArenaRequest.look) greet(player);
    }
  });

  /** At the first visit of a day the player is shown what there is to win. */
  function greet(player: Player) {
    const day = today(player, game);
    if (!day.hasSeenBoard) tellRanking(player);
    day.hasSeenBoard = true;
  }

  // The fights already begun set the price: 0 to 4 give 0, 5 to 14 give 20, and from 15 on it is
  // -1, which means refused and must not reach pay.
  const priceOf = (player: Player) => {
    const { fights } = today(player, game);
    if (fights >= mostFights) return -1;
    return fights < freeFights ? 0 : priceOfFight;
  };
  const priceOfOthers = (player: Player) => (today(player, game).searches < freeSearches ? 0 : priceOfSearch);

  /** The rivals stay the same until one of them is beaten, or the player asks for others. */
  function rivalsOf(player: Player): Ranked[] {
    const kept = today(player, game);
    // An id that the standings do not find is left out. The list is empty at the first request of
    // a day, and a search then fills it.
    const known = kept.rivals.flatMap((oid) => standings.find(oid) ?? []);
    return known.length > 0 ? known : search(player);
  }

  function search(player: Player): Ranked[] {
    const place = standings.placeOf(player.role.oid);
    const ahead = standings.between(place - reach.ahead, place - 1);
    // At place 20 with six rivals ahead and four behind, two are taken from behind and three from
    // ahead. At place 3 there are two ahead, so three come from behind. The first place has nobody
    // ahead and at most four within reach behind, so fewer than five are offered.
    const countBehind = Math.max(leastBehind, rivalsOffered - ahead.length);
    const behind = some(standings.between(place + 1, place + reach.behind), countBehind);
    const rivals = [...some(ahead, rivalsOffered - behind.length), ...behind];
    // The defeats are forgotten along with the old list, so a rival who won earlier can be
    // challenged again if the search finds him anew.
    Object.assign(today(player, game), { rivals: rivals.map(({ oid }) => oid), lostTo: [] });
    return rivals;
  }

  // Throws out random entries until count are left, so the rest keep their order by place. A list
  // that is short enough comes back whole, as a copy.
  function some<T>(list: readonly T[], count: number): T[] {
    const left = [...list];
    while (left.length > count) left.splice(Math.floor(game.random() * left.length), 1);
    return left;
  }

  function lookFurther(player: Player) {
    // The price is read before the count goes up, so the searches at counts 0, 1 and 2 are free
    // and the fourth is the first one paid.
    if (!pay(player, Currency.diamond, priceOfOthers(player))) return;
    today(player, game).searches++;
    search(player);
  }

  function challenge(player: Player, oid: string) {
    // A challenge repeated right after the start gets the panel and costs neither an attempt nor
    // diamonds.
    if (hasJustBegun(player)) {
      tell(player);
      return;
    }
    // The id is looked up among the rivals on offer, so nobody else in the ranking can be
    // challenged.
    const rival = rivalsOf(player).find((one) => one.oid === oid);
    const refusal = objectionTo(player, rival);
    if (refusal) player.tip(refusal);
    // A refusal skips the payment, which keeps the price of -1 away from pay. Past this line the
    // rival is known to exist.
    if (refusal || !pay(player, Currency.diamond, priceOf(player))) tell(player);
    else fight(player, rival!);
  }

  function objectionTo(player: Player, rival?: Ranked): string | undefined {
    if (!rival) return '这位对手已经走远了';
    if (today(player, game).lostTo.includes(rival.oid)) return '你们刚刚交过手，换一位对手吧';
    return priceOf(player) < 0 ? '今天的挑战次数已用完，明天再来吧' : undefined;
  }

  /** An attempt is used up as soon as the fight begins. */
  function fight(player: Player, rival: Ranked) {
    today(player, game).fights++;
    startFight(player, game, {
      kind: SceneType.arena,
      stage: openField(square),
      map: MapId.meadow,
      enemies: teamOf(rival),
      sparesSoldiers: true,
      onEnd: ({ guanka }) => settle(player, rival, guanka === Result.won),
    });
  }

  function settle(player: Player, rival: Ranked, hasWon: boolean) {
    const { oid } = player.role;
    // The places change first, so that the search after a victory starts from the new place. After
    // a defeat the list stays and the winner is marked in it.
    standings.settle(personOf(player), rival, hasWon);
    game.keepWorld();
    if (hasWon) search(player);
    else today(player, game).lostTo.push(rival.oid);
    player.did('duel');
    player.send(
      new Msg.jingjichangzijipaihang({ zijimingci: standings.placeOf(oid), zongjifen: standings.pointsOf(oid) }),
    );
  }

  function tell(player: Player) {
    const { oid } = player.role;
    const { lostTo } = today(player, game);
    player.send(
      new Msg.jingjichangmianbanfanhui({
        mingci: standings.placeOf(oid),
        jifen: standings.pointsOf(oid),
        jinrucishu: Math.max(freeFights - today(player, game).fights, 0),
        duishou: rivalsOf(player).map((rival) => ({
          ...{ paihang: rival.place, name: rival.name, zhanli: rival.power, jifen: rival.points },
          ...{ job: rival.job, sex: rival.sex, biaoqian: Number(rival.oid) },
          tiaozhan: lostTo.includes(rival.oid) ? 1 : 0,
        })),
        tiaozhanxh: priceOf(player),
        xhzuanshi: priceOfOthers(player),
        rizhi: duelsOf(player).map(({ name, won, points, job, sex }) => {
          return { duishou: name, job, sex, shengli: won ? 1 : 0, jifen: points };
        }),
      }),
    );
  }

  function tellRanking(player: Player) {
    // The hero may stand below the places on the board, so his own place and prizes are sent
    // separately.
    const own = standings.placeOf(player.role.oid);
    player.send(
      new Msg.jingjichangpaihangbang({
        phb: standings.between(1, onBoard).map(({ name, power, points, job, sex, place }) => ({
          ...{ name, zhanli: power, jifen: points, job, sex },
          ri: [counted(prizeOfDay(place))],
          zhou: [counted(prizeOfWeek(place))],
        })),
        zijimingci: own,
        playri: [counted(prizeOfDay(own))],
        playzhou: [counted(prizeOfWeek(own))],
      }),
    );
  }

  /** Everybody is paid for their place at midnight. */
  function payPrizes(midnight: number) {
    // One millisecond before midnight still belongs to the day that has ended, and the letter
    // names that day.
    const day = dateOf(midnight - 1);
    // A midnight that begins a Monday closes the week, so the weekly prize goes by the place held
    // as Sunday ends.
    const isMonday = new Date(midnight).getDay() === 1;
    for (const { player, place } of standings.between(1, Number.POSITIVE_INFINITY)) {
      // Entries in the ranking without a player hold a place but get no letters.
      if (!player) continue;
      const { role } = player;
      sendLetter(game, role, '竞技场日奖', `${day}的钟声敲响时，你站在竞技场第${place}名。这是你应得的荣誉！`, [
        prizeOfDay(place),
      ]);
      if (!isMonday) continue;
      sendLetter(game, role, '竞技场周奖', `又一周的较量落幕，你以第${place}名收官。下周再会！`, [prizeOfWeek(place)]);
    }
  }
};
