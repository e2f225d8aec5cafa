/*
 * Pays out a fixed row of chests one after the other, each waiting for a number of deeds. A single
 * shared number per player, how many chests are opened, is also the index of the current chest. A
 * claim opens that chest if its goal is met and the reward can be taken, and the client gets the
 * new state either way. Entering and fitting deeds refresh only the red dot.
 */
import { challenges } from '../../content/tables/tasks';
import { RedPoint } from '../../src/constants/functions';
import { PrizeRequest } from '../../src/constants/quests';
import { Msg } from '../../src/net/messages';
import { tellRedPoint } from '../data/redPoints';
import { canTake, give, toRewards } from '../data/rewards';
import type { Game, Player } from '../framework/game';
import { share } from '../framework/shares';
import { timesDone } from './quests';

type Challenge = (typeof challenges)[number];

const { claim } = PrizeRequest;
const shownAhead = 5;
const chest = share('challenges', () => ({ opened: 0 }));

const contentsOf = ({ reward }: Challenge) => toRewards([reward]);
/**
 * Once the last chest is opened the index lies past the table and this gives undefined, which the
 * callers take as the end of the row.
 */
const currentOf = (player: Player): Challenge | undefined => challenges[chest(player).opened];
const isMet = (player: Player, { does, times }: Challenge) => timesDone(player, does) >= times;

/** A row of chests. Each opens after the hero has done something. */
export default (game: Game) => {
  game.onEnter(tellDot);
  game.onDoing((player, what) => {
    if (currentOf(player)?.does === what) tellDot(player);
  });

  game.on('zhuxianbaoxiangtest', (player, { type }) => {
    const current = currentOf(player);
    if (type === claim && current && isMet(player, current) && canTake(player, contentsOf(current))) {
      // `current` was read before the count goes up, so the reward is still that of the chest just
      // opened.
      chest(player).opened++;
      give(player, contentsOf(current));
    }
    tell(player);
  });
};

/** After the last chest the client gets an empty one. */
function tell(player: Player) {
  const { opened } = chest(player);
  const isOver = opened >= challenges.length;
  const current = currentOf(player) ?? challenges[challenges.length - 1];
  // With 2 chests opened the current one has index 2, and this takes indexes 3 to 7. Near the end
  // it takes fewer.
  const next = challenges.slice(opened + 1, opened + 1 + shownAhead);
  player.send(
    new Msg.zhuxianbaoxiangtestRet({
      id: current.id,
      item: isOver ? [] : contentsOf(current),
      wcnum: isOver ? current.times : Math.min(timesDone(player, current.does), current.times),
      maxnum: current.times,
      xjbaoxiang: next.map((one) => ({ id: one.id, item: contentsOf(one) })),
    }),
  );
  tellDot(player);
}

function tellDot(player: Player) {
  const current = currentOf(player);
  tellRedPoint(player, RedPoint.challengeChest, !!current && isMet(player, current));
}
