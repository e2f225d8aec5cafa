import {
  type Gifts,
  mostPassPoints,
  passLevels,
  passPoints,
  passPrice,
  passTrack,
  pointsFor,
} from '../../../content/tables/welfare';
import { Currency } from '../../../src/constants/items';
import { PassRequest } from '../../../src/constants/welfare';
import { Msg } from '../../../src/net/messages';
import { award, canTake, sumUp, toRewards } from '../../data/rewards';
import { pay } from '../../data/wealth';
import type { Game, Player } from '../../framework/game';
import { share, shareOfDay } from '../../framework/shares';

const [taken, ready, notYet] = [1, 0, 2];
const priceOfLevel = 10;

const passes = share('pass', () => ({ month: 0, points: 0, hasGold: false, silver: 0, gold: 0 }));
const today = shareOfDay('passToday', () => ({ points: 0 }));

/** A track of levels that lasts as long as the month; whatever a player does leads along it. */
export default (game: Game) => {
  function passOf(player: Player) {
    const kept = passes(player);
    const month = new Date(game.clock.today()).setDate(1);
    if (kept.month !== month) Object.assign(kept, { month, points: 0, hasGold: false, silver: 0, gold: 0 });
    return kept;
  }

  const levelOf = (player: Player) => Math.min(1 + Math.floor(passOf(player).points / passPoints), passLevels);

  game.onDoing((player, what, times) => {
    const day = today(player, game);
    const gained = Math.min((pointsFor[what] ?? 0) * times, mostPassPoints - day.points);
    if (gained <= 0) return;
    day.points += gained;
    passOf(player).points += gained;
  });

  game.on('zhanling', (player, { type, index }) => {
    if (type === PassRequest.preview) {
      const all = passTrack.flatMap(({ gold }) => toRewards(gold));
      player.send(new Msg.zhikanbulingRet({ rewardArr: sumUp(all) }));
      return;
    }
    if (type === PassRequest.claim) claim(player);
    if (type === PassRequest.buyLevels) buyLevels(player, index);
    if (type === PassRequest.buyGold) buyGold(player);
    tell(player);
  });

  /** All that is ready, with one tap. */
  function claim(player: Player) {
    const kept = passOf(player);
    const level = levelOf(player);
    const silver = passTrack.slice(kept.silver, level).map((step) => step.silver);
    const gold = kept.hasGold ? passTrack.slice(kept.gold, level).flatMap((step) => step.gold) : [];
    const rewards = sumUp(toRewards([...silver, ...gold]));
    if (rewards.length === 0 || !canTake(player, rewards)) return;
    kept.silver = level;
    if (kept.hasGold) kept.gold = level;
    award(player, rewards);
  }

  /** At the price that the screen shows for that level. What he has of the next one already stays his. */
  function buyLevels(player: Player, level: number) {
    const missing = level - levelOf(player);
    if (!(missing > 0 && level <= passLevels)) player.tip('已经达到这个等级了');
    else if (pay(player, Currency.diamond, (level - 1) * priceOfLevel)) passOf(player).points += missing * passPoints;
  }

  function buyGold(player: Player) {
    const kept = passOf(player);
    if (kept.hasGold) player.tip('黄金战令已经激活');
    else kept.hasGold = pay(player, Currency.diamond, passPrice);
  }

  function tell(player: Player) {
    const { month, points, silver, gold, hasGold } = passOf(player);
    const lv = levelOf(player);
    const isTop = lv === passLevels;
    const flag = (i: number, claimed: number) => (i < claimed ? taken : i < lv ? ready : notYet);
    const end = new Date(month).setMonth(new Date(month).getMonth() + 1);
    player.send(
      new Msg.zhanlingRet({
        lv,
        exp: isTop ? passPoints : points % passPoints,
        maxExp: passPoints,
        sliverTab: passTrack.map((step, i) => ({ id: step.silver[0], num: step.silver[1], flag: flag(i, silver) })),
        goldTab: passTrack.map((step, i) => ({ ...bothOf(step.gold), flag1: flag(i, gold), flag2: flag(i, gold) })),
        btnState: Number(silver < lv || (hasGold && gold < lv)),
        remainderTime: Math.floor((end - game.clock.now()) / 1000),
        goldState: Number(hasGold),
      }),
    );
  }
};

function bothOf([[id1, num1], [id2, num2] = [0, 0]]: Gifts) {
  return { id1, num1, id2, num2 };
}
