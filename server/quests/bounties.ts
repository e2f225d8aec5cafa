/*
 * Runs a daily board of five bounties, of which a hero follows one while his doings count towards
 * it. The board is filled when dealtTo is first called on it, and the bounties on it are then
 * changed in place. A bounty goes from open to taken to claimed, and giving up leads back to open.
 * All payouts pass through claim, whether the work was done or bought off with diamonds.
 */
import { bounties } from '../../content/tables/tasks';
import { FuncOpen } from '../../src/constants/functions';
import { Currency } from '../../src/constants/items';
import { BountyRequest, BountyState } from '../../src/constants/quests';
import { Msg } from '../../src/net/messages';
import { waitInCity } from '../data/redPoints';
import { give, type Reward } from '../data/rewards';
import { isOpenTo } from '../data/unlocking';
import { pay } from '../data/wealth';
import type { Game, Player } from '../framework/game';
import { onNewDay } from '../framework/newDay';
import { draw } from '../framework/random';
import { shareOfDay } from '../framework/shares';

interface Bounty {
  id: number;
  /** From 1 to 5. Better ones pay more. */
  quality: number;
  state: BountyState;
  /**
   * Counts up to the number of times that the table row asks for, and not beyond.
   */
  done: number;
}

const clerk = 10002;
const bountiesADay = 5;
const newDay = 6;
/**
 * In diamonds. Finishing all has one price, however many bounties are left.
 */
const prices = { [BountyRequest.dealAnew]: 2, [BountyRequest.finish]: 20, [BountyRequest.finishAll]: 68 };

const board = shareOfDay('bounties', () => ({ dealt: [] as Bounty[] }), newDay);
const rowOf = ({ id }: Bounty) => bounties.find((row) => row.id === id)!;

/**
 * Depends on the level at the time of the call, so an unclaimed bounty grows with the hero. At
 * level 30 a quality of 3 pays (60 + 600) * 3 = 1980 experience and (400 + 1500) * 3 = 5700 gold.
 */
const rewardsOf = ({ role: { lv } }: Player, { quality }: Bounty): Reward[] => [
  { id: Currency.experience, num: (60 + 20 * lv) * quality },
  { id: Currency.gold, num: (400 + 50 * lv) * quality },
];

/**
 * Charges the hero as well as asking, so it has to be the last condition wherever it is used.
 */
const isPaid = (player: Player, wish: keyof typeof prices) => pay(player, Currency.diamond, prices[wish]);

/** A few bounties a day. A hero follows one at a time. */
export default (game: Game) => {
  const dealtTo = (player: Player) => {
    const kept = board(player, game);
    // Adds just what is missing, so a full board stays as it is. Squaring the random number in
    // deal makes good bounties rare: 0.5 gives 1 + floor(1.25) = 2, and a quality of 5 needs about
    // 0.9.
    while (kept.dealt.length < bountiesADay) kept.dealt.push(deal(kept.dealt));
    return kept.dealt;
  };

  /** A new bounty that is not among the others. */
  const deal = (others: Bounty[]): Bounty => ({
    id: draw(
      bounties.filter(({ id }) => !others.some((one) => one.id === id)),
      game.random,
    ).id,
    quality: 1 + Math.floor(game.random() ** 2 * 5),
    state: BountyState.open,
    done: 0,
  });

  const taken = (player: Player) => dealtTo(player).find(({ state }) => state === BountyState.taken);

  waitInCity(game, clerk, (player) => {
    // Reads the board without filling it. One not yet dealt has nothing claimed, so the clerk
    // waits there too.
    const claimed = board(player, game).dealt.filter(({ state }) => state === BountyState.claimed);
    return isOpenTo(player, FuncOpen.rewardQuest) && claimed.length < bountiesADay;
  });

  game.onEnter((player) => {
    if (board(player, game).dealt.some(({ state }) => state === BountyState.taken)) tell(player);
  });

  onNewDay(game, (player) => board(player, game).dealt, tell);

  game.onDoing((player, what, times) => {
    const bounty = taken(player);
    if (!bounty || rowOf(bounty).does !== what) return;
    // A big step can't overshoot: 4 of 5 done and 3 more make 5.
    bounty.done = Math.min(bounty.done + times, rowOf(bounty).times);
    tell(player);
  });

  game.on('xuanshang', (player, { type, weizhi }) => {
    // Places count from 1. One outside the board gives undefined, and the checks on the state
    // below then fail.
    const bounty: Bounty | undefined = dealtTo(player)[weizhi - 1];
    if (type === BountyRequest.take && bounty?.state === BountyState.open && !taken(player))
      bounty.state = BountyState.taken;
    if (type === BountyRequest.giveUp && bounty?.state === BountyState.taken)
      Object.assign(bounty, { state: BountyState.open, done: 0 });
    if (type === BountyRequest.claim && bounty?.state === BountyState.taken) claim(player, bounty);
    // Sets the count to the full number first, as claim turns away a bounty that is not yet done.
    if (type === BountyRequest.finish && bounty?.state === BountyState.taken && isPaid(player, BountyRequest.finish)) {
      bounty.done = rowOf(bounty).times;
      claim(player, bounty);
    }
    if (type === BountyRequest.dealAnew) dealAnew(player);
    if (type === BountyRequest.finishAll) finishAll(player);
    // Sent after refused requests too, so that the client shows the board as it really is.
    tell(player);
  });

  function claim(player: Player, bounty: Bounty) {
    if (bounty.done < rowOf(bounty).times) return;
    // Closed before the rewards and the doing are reported, so that this bounty can't be claimed
    // again or count its own completion.
    bounty.state = BountyState.claimed;
    give(player, rewardsOf(player, bounty));
    player.did('bounty');
  }

  /** Replaces all bounties but the one that the hero follows and those that are done. */
  function dealAnew(player: Player) {
    const dealt = dealtTo(player);
    // Without an open bounty nothing would be replaced, so that is checked before paying.
    if (!dealt.some(({ state }) => state === BountyState.open) || !isPaid(player, BountyRequest.dealAnew)) return;
    // The old bounty is still on the board while its successor is drawn, so the same one can't
    // come back at once. This needs more than five rows in the table, or nothing would be left to
    // draw from.
    for (const [i, bounty] of dealt.entries()) if (bounty.state === BountyState.open) dealt[i] = deal(dealt);
  }

  function finishAll(player: Player) {
    // Takes in open bounties as well as the one being followed. They needn't be taken first, since
    // claim looks at the count and not at the state.
    const left = dealtTo(player).filter(({ state }) => state !== BountyState.claimed);
    if (left.length === 0 || !isPaid(player, BountyRequest.finishAll)) return;
    for (const bounty of left) {
      bounty.done = rowOf(bounty).times;
      claim(player, bounty);
    }
  }

  function tell(player: Player) {
    const dealt = dealtTo(player);
    player.send(
      new Msg.xuanshangmianbanRet({
        yizuo: dealt.filter(({ state }) => state === BountyState.claimed).length,
        zuigao: bountiesADay,
        sj: dealt.map((bounty, i) => ({
          ...{ id: bounty.id, weizhi: i + 1, pingzhi: bounty.quality, zhuangtai: bounty.state },
          ...{ tiaojianwancheng: bounty.done, tiaojiannum: rowOf(bounty).times, huoqu: rewardsOf(player, bounty) },
        })),
      }),
    );
  }
};
