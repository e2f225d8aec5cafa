/*
 * Counts what a player does for the tasks of the day and of the week, pays finished tasks and
 * opens chests for the activity they bring. Both periods run through the same functions, and
 * `periods` holds what differs between them. A deed raises the counts of both, and claims and
 * opened chests are kept beside the counts until the period ends. Activity is not stored but added
 * up from the claimed tasks. Claims and chests are answered with the whole list, followed by the
 * red dots.
 */
import { type Doing, functionFor } from '../../content/tables/doings';
import { openingRows } from '../../content/tables/functions';
import { activityChests, Period, tasks } from '../../content/tables/tasks';
import { RedPoint } from '../../src/constants/functions';
import { QuestRequest } from '../../src/constants/quests';
import { Msg } from '../../src/net/messages';
import { tellRedPoint } from '../data/redPoints';
import { canTake, give } from '../data/rewards';
import { isOpenTo } from '../data/unlocking';
import type { Game, Player } from '../framework/game';
import { onNewDay } from '../framework/newDay';
import { shareOfDay, shareOfWeek } from '../framework/shares';

const newDay = 6;
const thresholds = [20, 40, 60, 80, 100];
/** How many tasks of functions that are still closed are shown. */
const toCome = 2;
/**
 * The place of a task's function in the order of opening. One that isn't in the rows gets -1 and
 * so sorts before the others.
 */
const turnOf = ({ does }: (typeof tasks)[number]) =>
  openingRows.findIndex(({ templateld }) => templateld === functionFor(does));

/**
 * Makes new objects for each period. `onNewDay` compares `counts` by identity, so a shared object
 * would hide the change of day.
 */
const fresh = () => ({ counts: {} as Partial<Record<Doing, number>>, claimed: [] as number[], chests: [] as number[] });
const periods = {
  [Period.day]: {
    kept: shareOfDay('tasksOfDay', fresh, newDay),
    chestsHold: 1,
    redPoints: [RedPoint.daily, RedPoint.dailyActiv],
  },
  [Period.week]: {
    kept: shareOfWeek('tasksOfWeek', fresh, newDay),
    chestsHold: 5,
    redPoints: [RedPoint.weekly, RedPoint.weeklyActive],
  },
};

/** Tasks for each day and each week. Their points open five chests. */
export default (game: Game) => {
  // Entering sends only the dots. The lists follow when the client asks for them.
  game.onEnter((player) => {
    tellRedPoints(player, Period.day);
    tellRedPoints(player, Period.week);
  });
  for (const period of [Period.day, Period.week]) {
    const { kept } = periods[period];
    onNewDay(
      game,
      (player) => kept(player, game).counts,
      (player) => tell(player, period),
    );
  }

  game.onDoing((player, what, times) => {
    for (const period of [Period.day, Period.week]) {
      const { counts } = periods[period].kept(player, game);
      // Changed in place, since a new `counts` object would look like a new day. Deeds for
      // functions that are still closed are counted as well.
      counts[what] = (counts[what] ?? 0) + times;
      if (tasks.some((task) => task.period === period && task.does === what)) tellRedPoints(player, period);
    }
  });

  const answer = (player: Player, { type, id }: Msg.questmianban) => {
    if (type === QuestRequest.claimTask) return claim(player, id);
    // What isn't of the day is taken as of the week, which holds because only the five types
    // listed below are registered. A new type needs a look at this line.
    const period = type === QuestRequest.tasksOfDay || type === QuestRequest.chestOfDay ? Period.day : Period.week;
    if (type === QuestRequest.chestOfDay || type === QuestRequest.chestOfWeek) openChest(player, period, id);
    tell(player, period);
  };
  game.on('questmianban', answer, [
    QuestRequest.claimTask,
    QuestRequest.tasksOfDay,
    QuestRequest.tasksOfWeek,
    QuestRequest.chestOfDay,
    QuestRequest.chestOfWeek,
  ]);

  const tasksOf = (player: Player, period: Period) => {
    const { counts, claimed } = periods[period].kept(player, game);
    const own = tasks.filter((task) => task.period === period);
    return own.map((task) => {
      // Whoever asks has entered today.
      const num = task.does === 'enter' ? 1 : Math.min(counts[task.does] ?? 0, task.times);
      const isOpen = isOpenTo(player, functionFor(task.does));
      // Progress made while the function was closed is kept, but the task is done only once it has
      // opened.
      return { ...task, num, isOpen, isClaimed: claimed.includes(task.id), isDone: isOpen && num >= task.times };
    });
  };

  // Only claimed tasks count, so one that is done but not claimed brings no chest nearer.
  const activityOf = (player: Player, period: Period) =>
    tasksOf(player, period).reduce((sum, { activity, isClaimed }) => sum + (isClaimed ? activity : 0), 0);

  // `chest` is an index from 0, while the client and the stored `chests` count from 1. A weekly
  // chest holds five times as much: 100 of an item become 500.
  const contentsOf = (period: Period, chest: number) =>
    activityChests[chest].map(([id, num]) => ({ id, num: num * periods[period].chestsHold }));

  function claim(player: Player, id: number) {
    const period = tasks.find((task) => task.id === id)?.period;
    if (!period) return player.tip('没有这样的任务');
    // It is found for certain, as the period was just read from the same table.
    const task = tasksOf(player, period).find((one) => one.id === id)!;
    const [item, num] = task.reward;
    const reward = [{ id: item, num }];
    if (task.isDone && !task.isClaimed && canTake(player, reward)) {
      // Noted before the list is sent below, so the answer already shows the task as claimed and
      // its activity added.
      periods[period].kept(player, game).claimed.push(id);
      give(player, reward);
    }
    tell(player, period);
  }

  function openChest(player: Player, period: Period, number: number) {
    const { chests } = periods[period].kept(player, game);
    // Chest 3 needs 60 points. A number outside 1 to 5, or none, finds no threshold and is refused
    // through Infinity.
    const isReached = activityOf(player, period) >= (thresholds[number - 1] ?? Infinity);
    if (!isReached || chests.includes(number)) return;
    const contents = contentsOf(period, number - 1);
    // Nothing is noted if the contents can't be taken, so the chest stays open to a later try.
    if (!canTake(player, contents)) return;
    chests.push(number);
    give(player, contents);
  }

  function tell(player: Player, period: Period) {
    const { chests } = periods[period].kept(player, game);
    const all = tasksOf(player, period);
    const closed = all.filter(({ isOpen }) => !isOpen).sort((a, b) => turnOf(a) - turnOf(b));
    // Open tasks come first, in the order of the table, followed by the two closed ones whose
    // functions open soonest.
    const shown = [...all.filter(({ isOpen }) => isOpen), ...closed.slice(0, toCome)];
    const qs = shown.map(({ id, num, times, reward, isOpen, isClaimed }, quanzhong) => ({
      ...{ id, num, maxnum: times, quanzhong, jihuo: isOpen ? 1 : 0, type: isClaimed ? 1 : 0 },
      jl: [{ id: reward[0], num: reward[1] }],
    }));
    const hyd = thresholds.map((_, i) => ({
      biaoqian: i + 1,
      lingqu: chests.includes(i + 1) ? 1 : 0,
      jl: contentsOf(period, i),
    }));
    player.send(new Msg.questmianbanret({ huoyuedu: activityOf(player, period), qs, hyd }));
    tellRedPoints(player, period);
  }

  function tellRedPoints(player: Player, period: Period) {
    const { kept, redPoints } = periods[period];
    const { chests } = kept(player, game);
    const activity = activityOf(player, period);
    // Relies on the order in `periods`: first the dot for tasks, then the one for chests.
    const [ofTask, ofChest] = redPoints;
    tellRedPoint(
      player,
      ofTask,
      tasksOf(player, period).some(({ isDone, isClaimed }) => isDone && !isClaimed),
    );
    tellRedPoint(
      player,
      ofChest,
      thresholds.some((goal, i) => activity >= goal && !chests.includes(i + 1)),
    );
  }
};
