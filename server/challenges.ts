/*
 * Keeps one number per player, the count of chests opened, and uses it as the index of the current
 * challenge, so chests open strictly in table order. A request may claim the current chest and is
 * answered with the state after the claim. Entering the game, or doing what the current challenge
 * counts, refreshes the red point.
 */
import { challenges } from '../content/tables/tasks';
import { RedPoint } from '../src/constants/game';
import { Msg } from '../src/net/messages';
import { type Game, type Player, share } from './game';
import { timesDone } from './quests';
import { tellRedPoint } from './redPoints';
import { give } from './rewards';

type Challenge = (typeof challenges)[number];

const claim = 2;
const shownAhead = 5;
const chest = share('challenges', () => ({ opened: 0 }));

const contentsOf = ({ reward: [id, num] }: Challenge) => [{ id, num }];
/**
 * Undefined once the count equals the length of the table, which is how the other functions notice
 * that nothing is left to open.
 */
const currentOf = (player: Player): Challenge | undefined => challenges[chest(player).opened];
const isMet = (player: Player, { does, times }: Challenge) => timesDone(player, does) >= times;

/** One chest after the other, each for something that the hero has to do first. */
export default (game: Game) => {
  game.onEnter(tellDot);
  game.onDoing((player, what) => {
    if (currentOf(player)?.does === what) tellDot(player);
  });

  game.on('zhuxianbaoxiangtest', (player, { type }) => {
    const current = currentOf(player);
    if (!current) return player.tip('挑战宝箱已经全部打开');
    if (type === claim && isMet(player, current)) {
      // Moving the count on first means that a repeated claim is measured against the next
      // challenge.
      chest(player).opened++;
      give(player, contentsOf(current));
    }
    tell(player);
  });
};

/** Behind the last one, its own end stays to be seen. */
function tell(player: Player) {
  const { opened } = chest(player);
  const current = currentOf(player) ?? challenges[challenges.length - 1];
  // With 3 opened, index 3 is current and indexes 4 to 8 are shown ahead; near the end slice
  // returns fewer.
  const next = challenges.slice(opened + 1, opened + 1 + shownAhead);
  player.send(
    new Msg.zhuxianbaoxiangtestRet({
      id: current.id,
      item: contentsOf(current),
      wcnum: currentOf(player) ? Math.min(timesDone(player, current.does), current.times) : 0,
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
