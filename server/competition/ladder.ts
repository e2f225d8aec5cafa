/*
 * Runs the ladder of military ranks: it shows rivals, starts and settles fights, and hands out
 * boxes and daily pay. Requests arrive as QRZopen; tell stores the ids of the rivals it shows,
 * challenge looks its slot up in that list, and settle books the outcome when the fight ends. The
 * hero's progress lives in the shared record from service, whose tries are brought up to date by
 * refill before they are shown or spent. Changes to a player also trigger a refill and the pay.
 */
import { openField } from '../../content/tables/battlefield';
import { shardOfGoddess } from '../../content/tables/goddessGoods';
import { militaryRanks } from '../../content/tables/militaryRanks';
import { Result, SceneType } from '../../src/constants/battles';
import { FuncOpen, RedPoint } from '../../src/constants/functions';
import { Currency, ItemId } from '../../src/constants/items';
import { LadderNews, LadderRequest } from '../../src/constants/ladder';
import { MapId } from '../../src/constants/maps';
import { Msg } from '../../src/net/messages';
import { hasJustBegun, startFight } from '../battle/battles';
import { teamOf } from '../battle/rivals';
import { sendLetter } from '../data/letters';
import { everybody, type Person } from '../data/people';
import { tellRedPoint } from '../data/redPoints';
import { canTake, give, type Reward } from '../data/rewards';
import { isOpenTo } from '../data/unlocking';
import { minute } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { shareOfDay } from '../framework/shares';
import { beat, findRivals, letOthersMove, mostTries, service, standingOf } from './ladderStandings';

const untilNextTry = 20 * minute;
const winsABox = 3;
/** `won` is for the easiest rival, with `step` more for each one above. */
const points = { won: 30, step: 6, lost: 8 };
const parade = 5;

/**
 * Rank 4, for example, gets 80 honour, 8000 gold, 8 flowers and 2 shards; the shards grow by one
 * every four ranks.
 */
const boxOf = (rank: number): Reward[] => [
  { id: Currency.honour, num: 40 + 10 * rank },
  { id: Currency.gold, num: 4000 + 1000 * rank },
  { id: ItemId.prayerFlower, num: 4 + rank },
  { id: shardOfGoddess(3), num: 1 + Math.floor(rank / 4) },
];
const spoilsOf = (rank: number): Reward[] => [
  { id: Currency.honour, num: 10 + 2 * rank },
  { id: Currency.gold, num: 1000 + 200 * rank },
];
const payOf = (rank: number): Reward[] => [
  { id: Currency.honour, num: 30 * rank },
  { id: Currency.diamond, num: 10 + 5 * rank },
  { id: Currency.soul, num: 20 * rank },
];

/**
 * The flag starts as false for each day, which makes the pay due once a day.
 */
const payday = shareOfDay('ladderPay', () => ({ isPaid: false }));

/** Military ranks: victories bring points, each third one a box, and each day brings pay by mail. */
export default (game: Game) => {
  game.onAnyChange((player) => {
    if (!isOpenTo(player, FuncOpen.qianrendi)) return;
    // Copied as a number first, because refill changes the same record in place.
    const before = service(player).tries;
    const { tries } = refill(player);
    tellRedPoint(player, RedPoint.qianrendi, tries);
    // An open screen counts down to the next try.
    if (tries > before) tell(player);
    payFor(player);
  });

  /** Pays for the rank that was held yesterday. Whoever joins today gets nothing before tomorrow. */
  function payFor(player: Player) {
    const today = payday(player, game);
    if (today.isPaid) return;
    // Marked even if nothing is due. Otherwise a first fight later today would be paid at the next
    // change.
    today.isPaid = true;
    if (service(player).fights === 0) return;
    const { rank } = standingOf(player);
    // Ranks count from 1, the table from 0.
    const name = militaryRanks[rank - 1];
    const text = `${name}${player.role.name}：\n昨日的巡逻、操练和吹牛均已登记在册，军饷随信送到。伙房托我问一句，晚饭吃不吃鱼。`;
    sendLetter(game, player.role, `军饷·${name}`, text, payOf(rank), '军需处');
  }

  /** Gives back the tries that are due, one every twenty minutes. */
  function refill(player: Player) {
    const kept = service(player);
    const now = game.clock.now();
    const back = Math.floor((now - kept.since) / untilNextTry);
    kept.tries = Math.min(kept.tries + back, mostTries);
    // Keeps the part of the wait that has already passed: after 41 minutes two tries are back and
    // since moves on by 40, so one minute counts towards the third. With all tries there, since
    // follows the clock, and the wait begins when one is spent.
    kept.since = kept.tries === mostTries ? now : kept.since + back * untilNextTry;
    return kept;
  }

  game.on('QRZopen', (player, { type, lv: slot }) => {
    if (!isOpenTo(player, FuncOpen.qianrendi)) player.tip('千人敌尚未开启');
    else if (type === LadderRequest.challenge) challenge(player, slot);
    else if (type === LadderRequest.box) openBox(player);
    else tell(player);
  });

  /** Only the rivals that this shows can be challenged. */
  function tell(player: Player) {
    // The others move before the rivals are chosen, so the list follows their present points.
    letOthersMove(game);
    const { tries, since, wins } = refill(player);
    const rivals = findRivals(game, player);
    service(player).rivals = rivals.map(({ oid }) => oid);
    const { rank, jifen, maxjifen } = standingOf(player);
    player.send(
      new Msg.QRZopenRet({
        level: rank,
        libaostate: wins >= winsABox ? 1 : 0,
        surplus: tries,
        enemyTab: rivals.map(({ name, lv, power, job, sex }) => {
          return { enemyName: name, enemyLv: lv, enemyZhandouli: power, enemyJob: job, enemySex: sex };
        }),
        secNum: tries < mostTries ? game.clock.secondsUntil(since + untilNextTry) : 0,
        maxjifen,
        jifen,
      }),
    );
  }

  function challenge(player: Player, slot: number) {
    // Without this a doubled request would spend another try.
    if (hasJustBegun(player)) return;
    const kept = refill(player);
    // Slots count from 1. A slot outside the stored list gives undefined, which matches nobody, so
    // it ends in the same tip as a rival who is gone.
    const rival = everybody(game).find(({ oid }) => oid === kept.rivals[slot - 1]);
    if (!rival) player.tip('他刚刚离开，换个对手吧');
    else if (kept.tries <= 0) player.tip('挑战次数已用完，歇一歇再来');
    else {
      // The try is spent at the start, whatever becomes of the fight.
      kept.tries--;
      kept.fights++;
      startFight(player, game, {
        kind: SceneType.qianrenDi,
        stage: openField(parade),
        map: MapId.meadow,
        enemies: teamOf(rival),
        onEnd: ({ guanka }) => settle(player, rival, slot, guanka === Result.won),
      });
    }
  }

  function settle(player: Player, rival: Person, slot: number, hasWon: boolean) {
    const kept = service(player);
    const before = standingOf(player).rank;
    // A win in slot 1 brings 30 points and one in slot 5 brings 30 + 6 * 4 = 54. A defeat still
    // brings 8, so a fight can't lower the rank.
    kept.points += hasWon ? points.won + points.step * (slot - 1) : points.lost;
    const { rank } = standingOf(player);
    if (rank > before) player.send(new Msg.QRZsj({ lv: rank }));
    player.did('ladderFight');
    if (!hasWon) return;
    kept.wins++;
    beat(game, player, rival);
    // Uses the rank after the points were added, so a promotion already improves these spoils.
    const libaoTab = spoilsOf(rank);
    give(player, libaoTab);
    player.send(new Msg.QRZlibaoRet({ type: LadderNews.spoils, libaoTab }));
    player.did('ladderWin');
  }

  /** Before it is ready, it only shows its contents. */
  function openBox(player: Player) {
    const kept = service(player);
    const libaoTab = boxOf(standingOf(player).rank);
    if (kept.wins < winsABox) player.send(new Msg.QRZlibaoRet({ type: LadderNews.preview, libaoTab }));
    else if (canTake(player, libaoTab)) {
      // Subtracts instead of resetting, so further wins count towards the next box: 4 leaves 1. If
      // the hero can't take the contents, the wins stay as they are.
      kept.wins -= winsABox;
      give(player, libaoTab);
      player.send(new Msg.QRZlibaoRet({ type: LadderNews.box, libaoTab }));
      tell(player);
    }
  }
};
