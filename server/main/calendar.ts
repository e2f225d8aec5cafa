/*
 * Answers one client message in two ways: type 1 gets the details of the activity at a weekday and
 * hour, while other types get the whole week along with today's number. Both answers are built
 * afresh from the same table, and nothing is kept between requests.
 */
import { activities } from '../../content/tables/activities';
import { Msg } from '../../src/net/messages';
import { toRewards } from '../data/rewards';
import { isOpenTo } from '../data/unlocking';
import type { Game, Player } from '../framework/game';

const detail = 1;
const week = [1, 2, 3, 4, 5, 6, 7];
/**
 * The set drops hours that several activities share. Without the comparison, sorting would go by
 * text and put 10 before 9.
 */
const hours = [...new Set(activities.map(({ hour }) => hour))].sort((a, b) => a - b);

/** The activities of the week. */
export default (game: Game) => {
  game.on('huodongrili', (player, { type, weekDay, hour }) => {
    if (type === detail) tellDetail(player, weekDay, hour);
    else player.send(weekSeenOn(new Date(game.clock.now())));
  });
};

/**
 * An activity without `days` takes place on all seven.
 */
const on = (weekDay: number) => activities.filter(({ days = week }) => days.includes(weekDay));

/** Sunday is the last day. */
const weekSeenOn = (now: Date) =>
  new Msg.huodongriliRet({
    timStrAry: hours.map((hour) => `${String(hour).padStart(2, '0')}:00`),
    weekAry: week.map((weekDay) => ({
      weekDay,
      activityAry: on(weekDay).map(({ name, hour, high }) => ({ name, hour, high: high ? 1 : 0 })),
    })),
    today: now.getDay() || 7,
  });

function tellDetail(player: Player, weekDay: number, hour: number) {
  const activity = on(weekDay).find((one) => one.hour === hour);
  // With nothing at that hour, the client gets no answer.
  if (!activity) return;
  const { name, time, text, rewards, func, screen } = activity;
  player.send(
    new Msg.hdrlClickRet({
      name,
      timePhase: time,
      descrStr: text,
      rewardAry: toRewards(rewards),
      isOpen: !func || isOpenTo(player, func) ? 1 : 0,
      interface: `openDialog\`${screen}`,
    }),
  );
}
