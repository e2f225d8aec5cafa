/*
 * Pays out achievements by comparing what a hero has done so far with the goals in a table. The
 * counts themselves come from reachedIn, and what is kept here is merely the list of claimed
 * steps. Entering the game, a matching deed or a panel request refreshes the red dot, which is lit
 * while any step can be claimed.
 */
import { achievements } from '../../content/tables/achievements';
import { functionFor } from '../../content/tables/doings';
import { RedPoint } from '../../src/constants/functions';
import { PrizeRequest } from '../../src/constants/quests';
import { Msg } from '../../src/net/messages';
import { tellRedPoint } from '../data/redPoints';
import { canTake, give, toRewards } from '../data/rewards';
import { isOpenTo } from '../data/unlocking';
import type { Game, Player } from '../framework/game';
import { share } from '../framework/shares';
import { reachedIn } from './quests';

type Achievement = (typeof achievements)[number];

const { claim } = PrizeRequest;
const known = share('achievements', () => ({ claimed: [] as string[] }));

/**
 * Kind and id together name a step. The dot keeps pairs apart that would otherwise read the same,
 * such as 1.12 and 11.2.
 */
const keyOf = ({ leibie, id }: Pick<Achievement, 'leibie' | 'id'>) => `${leibie}.${id}`;
const isClaimed = (player: Player, one: Achievement) => known(player).claimed.includes(keyOf(one));

const isClaimable = (player: Player) => (one: Achievement) =>
  reachedIn(player, one.does) >= one.goal && !isClaimed(player, one);

/** Achievements for all that a hero has ever done. Each kind has several steps. */
export default (game: Game) => {
  game.onEnter(tellDot);
  game.onDoing((player, what) => {
    // Doings that no achievement asks for can't change the dot, so they are passed over.
    if (achievements.some(({ does }) => does === what)) tellDot(player);
  });

  game.on('chengjiumianban', (player, { type, liebie, id }) => {
    const wanted = achievements.find((one) => one.leibie === liebie && one.id === id);
    // Room for the rewards is checked before the step is marked, so a full bag leaves it open to
    // be claimed later.
    if (type === claim && wanted && isClaimable(player)(wanted) && canTake(player, rewardsOf(wanted))) {
      // Marked before the rewards are given, so that whatever reacts to them already finds the
      // step claimed.
      known(player).claimed.push(keyOf(wanted));
      give(player, rewardsOf(wanted));
      player.did('achieve');
    }
    tell(player);
  });
};

const rewardsOf = ({ rewards }: Achievement) => toRewards(rewards);

/** Some doings are possible before the main quests open their function. */
const knows = (player: Player, { does }: Achievement) =>
  isOpenTo(player, functionFor(does)) || reachedIn(player, does) > 0;

/** For each kind that the hero knows, the step that was claimed last and the next one. */
function tell(player: Player) {
  const next = new Map<number, Achievement>();
  const last = new Map<number, Achievement>();
  // Relies on the table listing the steps of a kind in order. A later claimed step replaces the
  // one before in last, while next keeps the first that is unclaimed: with steps 1 and 2 of 4
  // claimed, the client sees 2 and 3.
  for (const one of achievements) {
    if (isClaimed(player, one)) last.set(one.leibie, one);
    else if (!next.has(one.leibie) && knows(player, one)) next.set(one.leibie, one);
  }
  const shown = [...last.values(), ...next.values()];
  const sj = shown.map((one) => ({
    leibie: one.leibie,
    id: one.id,
    dqnum: Math.min(reachedIn(player, one.does), one.goal),
    maxnum: one.goal,
    lignqu: isClaimed(player, one) ? 1 : 0,
    jl: rewardsOf(one),
  }));
  player.send(new Msg.chengjiumianbanret({ sj }));
  tellDot(player);
}

const tellDot = (player: Player) =>
  tellRedPoint(player, RedPoint.achievementQuest, achievements.some(isClaimable(player)));
