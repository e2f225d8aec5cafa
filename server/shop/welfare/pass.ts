/*
 * Runs a track of levels for one month: deeds bring points, points make levels, and each level
 * releases a silver reward and, once gold is bought, a gold one. The pass keeps the points and how
 * far each track was claimed; `levelAt` and `readyOn` derive the rest, for the claim and the panel
 * as well as for the letter at the end of the month. A second share limits the points of a day.
 */
import {
  type Gifts,
  mostPassPoints,
  passLevels,
  passPoints,
  passPrice,
  passTrack,
  pointsFor,
} from '../../../content/tables/welfare';
import { FuncOpen } from '../../../src/constants/functions';
import { Currency } from '../../../src/constants/items';
import { PassRequest } from '../../../src/constants/welfare';
import { Msg } from '../../../src/net/messages';
import { award, canTake, sumUp, toRewards } from '../../data/rewards';
import { isOpenTo } from '../../data/unlocking';
import { pay } from '../../data/wealth';
import { monthOf } from '../../framework/clock';
import type { Game, Player } from '../../framework/game';
import { onNewDay } from '../../framework/newDay';
import { shareOfDay, shareOfMonth } from '../../framework/shares';
import { sendUnclaimed } from '../unclaimed';

const [taken, ready, notYet] = [1, 0, 2];
const priceOfLevel = 10;

/** `silver` and `gold` are the levels up to which the rewards of each track were claimed. */
const fresh = () => ({ points: 0, hasGold: false, silver: 0, gold: 0 });
type Pass = ReturnType<typeof fresh>;

/**
 * At the end of the month `left` is the old pass. What is still ready on it is mailed, if the
 * function was open to the player.
 */
const passes = shareOfMonth('pass', fresh, (player, game, left) => {
  if (isOpenTo(player, FuncOpen.zhanling)) sendUnclaimed(game, player, '战令', readyOn(left));
});
/**
 * Counts only points from deeds, so bought levels don't use up the day's limit.
 */
const today = shareOfDay('passToday', () => ({ points: 0 }));

/**
 * Level 1 needs no points. If a level took 100, then 250 points would make level 3. Points beyond
 * the last level change nothing.
 */
const levelAt = ({ points }: Pass) => Math.min(1 + Math.floor(points / passPoints), passLevels);

function readyOn(pass: Pass): Gifts[] {
  const level = levelAt(pass);
  // The claimed level is also the index of the next step: claimed up to 10 at level 30, this gives
  // levels 11 to 30. Each silver step is a single gift and is wrapped to match the lists of gold.
  const silver = passTrack.slice(pass.silver, level).map((step) => [step.silver]);
  // `gold` stays 0 until gold is bought and claimed, so a late buyer still gets the steps from
  // level 1 on.
  return pass.hasGold ? [...silver, ...passTrack.slice(pass.gold, level).map((step) => step.gold)] : silver;
}

/** A track of levels for one month. Nearly everything that a player does gives points. */
export default (game: Game) => {
  const passOf = (player: Player) => passes(player, game);
  const levelOf = (player: Player) => levelAt(passOf(player));

  game.onDoing((player, what, times) => {
    const day = today(player, game);
    // Deeds that aren't listed are worth nothing. Near the limit a gain is cut: with room for 10
    // more points, 30 become 10.
    const gained = Math.min((pointsFor[what] ?? 0) * times, mostPassPoints - day.points);
    if (gained <= 0) return;
    day.points += gained;
    passOf(player).points += gained;
  });

  onNewDay(game, () => monthOf(game.clock.now()), tell);

  game.on('zhanling', (player, { type, index }) => {
    if (type === PassRequest.preview) {
      // The preview sums up the whole gold track and is the one request that isn't followed by the
      // panel.
      const all = passTrack.flatMap(({ gold }) => toRewards(gold));
      player.send(new Msg.zhikanbulingRet({ rewardArr: sumUp(all) }));
      return;
    }
    if (type === PassRequest.claim) claim(player);
    if (type === PassRequest.buyLevels) buyLevels(player, index);
    if (type === PassRequest.buyGold) buyGold(player);
    tell(player);
  });

  /** Claims everything that is ready. */
  function claim(player: Player) {
    const kept = passOf(player);
    const rewards = sumUp(toRewards(readyOn(kept).flat()));
    // All or nothing: without room for the whole sum, neither track moves on.
    if (rewards.length === 0 || !canTake(player, rewards)) return;
    kept.silver = levelAt(kept);
    // Without gold its mark stays where it is, so those rewards wait until it is bought.
    if (kept.hasGold) kept.gold = kept.silver;
    award(player, rewards);
  }

  /** For the price that the client shows for that level. Points towards the next level are kept. */
  function buyLevels(player: Player, level: number) {
    const missing = level - levelOf(player);
    // Written as a negation so that a level which isn't a number fails, too. The price depends on
    // the level wanted alone: level 10 costs 90 diamonds. At 100 points a level, going from 250
    // points to level 5 adds 200 and keeps the 50.
    if (!(missing > 0 && level <= passLevels)) player.tip('已经达到这个等级了');
    else if (pay(player, Currency.diamond, (level - 1) * priceOfLevel)) passOf(player).points += missing * passPoints;
  }

  function buyGold(player: Player) {
    const kept = passOf(player);
    // If the payment fails, `hasGold` stays false.
    if (kept.hasGold) player.tip('黄金战令已经激活');
    else kept.hasGold = pay(player, Currency.diamond, passPrice);
  }

  function tell(player: Player) {
    const pass = passOf(player);
    const { points, silver, gold, hasGold } = pass;
    const lv = levelAt(pass);
    const isTop = lv === passLevels;
    // Index 0 is level 1. With 2 claimed at level 4, the first two steps are taken, the next two
    // ready and the others not yet. Gold steps are flagged by the same rule even if gold isn't
    // bought, which `goldState` tells.
    const flag = (i: number, claimed: number) => (i < claimed ? taken : i < lv ? ready : notYet);
    const month = new Date(monthOf(game.clock.now()));
    // `setMonth` returns the time in milliseconds and carries December over into the next year.
    const end = month.setMonth(month.getMonth() + 1);
    player.send(
      new Msg.zhanlingRet({
        lv,
        exp: isTop ? passPoints : points % passPoints,
        maxExp: passPoints,
        sliverTab: passTrack.map((step, i) => ({ id: step.silver[0], num: step.silver[1], flag: flag(i, silver) })),
        goldTab: passTrack.map((step, i) => ({ ...bothOf(step.gold), flag1: flag(i, gold), flag2: flag(i, gold) })),
        btnState: Number(readyOn(pass).length > 0),
        remainderTime: Math.floor((end - game.clock.now()) / 1000),
        goldState: Number(hasGold),
      }),
    );
  }
};

/**
 * The message holds two gifts for each gold step. A missing second one is sent as zeros.
 */
function bothOf([[id1, num1], [id2, num2] = [0, 0]]: Gifts) {
  return { id1, num1, id2, num2 };
}
