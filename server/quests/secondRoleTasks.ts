/*
 * Offers a fixed list of one-time tasks around the second role and pays each when the player
 * claims it. Only the claimed ids are stored, and whether a task is done is worked out anew from
 * the maze floors climbed or the campaign levels cleared. A request is answered with the whole
 * list, whether or not it paid something. The entrance on the main screen is told separately, on
 * entering, on choosing a second role and after a claim.
 */
import { trials } from '../../content/tables/tasks';
import { SecondRoleTaskRequest, SecondRoleTaskState } from '../../src/constants/quests';
import { Msg } from '../../src/net/messages';
import { secondRole } from '../data/hero';
import { give, toRewards } from '../data/rewards';
import type { Game, Player } from '../framework/game';
import { share } from '../framework/shares';
import { isCleared } from '../modes/campaign/levels';
import { timesDone } from './quests';

type Trial = (typeof trials)[number];

enum Place {
  maze = 1,
  campaign = 2,
}

const { claim } = SecondRoleTaskRequest;
const known = share('trials', () => ({ claimed: [] as number[] }));

const rewardsOf = ({ reward }: Trial) => toRewards([reward]);

function stateOf(player: Player, { id, floors, level = 0 }: Trial): SecondRoleTaskState {
  // Asked first, as a claimed task still meets its goal and would otherwise count as done again.
  if (known(player).claimed.includes(id)) return SecondRoleTaskState.claimed;
  // A task with `floors` is judged by the maze alone. Without it, the campaign level decides.
  const isDone = floors ? timesDone(player, 'mazeFloor') >= floors : isCleared(player, level);
  return isDone ? SecondRoleTaskState.done : SecondRoleTaskState.underWay;
}

/** The first things that the hero does together with the second role. */
export default (game: Game) => {
  game.onEnter(tellEntrance);
  game.onDoing((player, what) => {
    if (what === 'chooseSecondRole') tellEntrance(player);
  });

  game.on('deputyRoleTaskUI', (player, { operateType, operateId }) => {
    const trial = trials.find(({ id }) => id === operateId);
    if (operateType === claim && trial && stateOf(player, trial) === SecondRoleTaskState.done) {
      // Noted before `tellEntrance` looks at the states, so that claiming the last task takes the
      // entrance away.
      known(player).claimed.push(trial.id);
      give(player, rewardsOf(trial));
      tellEntrance(player);
    }
    tell(player);
  });
};

/** The main screen shows the entrance while a task is left. */
function tellEntrance(player: Player) {
  // Without a second role its job is falsy and the entrance stays hidden, even though no task is
  // claimed yet.
  const isLeft =
    !!secondRole(player).job && trials.some((trial) => stateOf(player, trial) !== SecondRoleTaskState.claimed);
  player.send(new Msg.doubleRoleRet({ displayFlag: isLeft ? 1 : 0 }));
}

function tell(player: Player) {
  const drtUIAry = trials.map((trial) => ({
    id: trial.id,
    taskType: trial.floors ? Place.maze : Place.campaign,
    btnState: stateOf(player, trial),
    rewardAry: rewardsOf(trial),
    descriStr: trial.text,
    zhangjie: trial.chapter,
    guanka: trial.level,
  }));
  player.send(new Msg.deputyRoleTaskUIRet({ drtUIAry }));
}
