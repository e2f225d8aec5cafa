/*
 * Runs a race by level over a hero's first days, with prizes by place and goals to claim for each
 * day. Actions add to `counts`, and any change of the player first pays the days that are over and
 * then records today's level. The board isn't stored: `boardOf` works it out from the recorded
 * levels and the fixed pace of the rivals, both for the prizes and for the client.
 */
import type { Doing } from '../../../content/tables/doings';
import { goalsOfDay, raceGifts } from '../../../content/tables/events';
import { RaceRequest } from '../../../src/constants/welfare';
import { Msg } from '../../../src/net/messages';
import { award, canTake, toRewards } from '../../data/rewards';
import { townspeople } from '../../data/townspeople';
import { day, dayOf } from '../../framework/clock';
import type { Game, Player } from '../../framework/game';
import { share } from '../../framework/shares';
import { callToActivities } from './recharges';

const [taken, ready, notYet] = [-1, 0, 1];
const lastDay = goalsOfDay.length;
const onBoard = 10;

interface Race {
  counts: Partial<Record<Doing, number>>;
  taken: number[];
  /** The hero's level at the end of each day. */
  levels: Record<number, number>;
  /** The number of days whose prizes were given. */
  paid: number;
}
const races = share('race', (): Race => ({ counts: {}, taken: [], levels: {}, paid: 0 }));

/**
 * The day of creation is day 1. Rounding evens out days that are an hour shorter or longer. The
 * result goes on past the last day, which is how the code notices that the race is over.
 */
const realDay = ({ role }: Player, { clock }: Game) => Math.round((clock.today() - dayOf(role.created)) / day) + 1;
const dayOfRace = (player: Player, game: Game) => Math.min(realDay(player, game), lastDay);

/** Townspeople who began on the same day. Each gains levels at another pace. */
const rivals = townspeople
  .filter((_, i) => i % 3 === 0)
  .map(({ name }, i) => ({ name, pace: 1.6 + ((i * 7) % 13) / 5 }));
/**
 * At a pace of 1.6 a rival has level 7 on day 1 and 17 on day 7.
 */
const levelOn = (pace: number, when: number) => Math.round(4 + pace * (when + 1));

function boardOf(player: Player, when: number) {
  const others = rivals.map(({ name, pace }) => ({ name, lv: levelOn(pace, when), isOwn: false }));
  const own = { name: player.role.name, lv: races(player).levels[when] ?? 0, isOwn: true };
  // The player stands first before sorting, and the sort keeps the order of equals, so a tie goes
  // to the player. A day without a recorded level counts as 0.
  return [own, ...others].sort((a, b) => b.lv - a.lv);
}

const stateOf = (player: Player, { id, does, times }: (typeof goalsOfDay)[number][number]) => {
  const { taken: claimed, counts } = races(player);
  if (claimed.includes(id)) return taken;
  return (counts[does] ?? 0) >= times ? ready : notYet;
};

// Goals of days that haven't begun are left out, though their counts may already be high enough.
callToActivities((player, game) =>
  goalsOfDay.slice(0, dayOfRace(player, game)).some((goals) => goals.some((goal) => stateOf(player, goal) === ready)),
);

/** A ranking by level for each of a hero's first seven days, and goals for each of them. */
export default (game: Game) => {
  game.onDoing((player, what, times) => {
    const { counts } = races(player);
    // Counts run from the start and aren't kept by day, so what is done on day 1 also helps a goal
    // of day 5. Actions that no goal asks for aren't stored.
    if (goalsOfDay.some((goals) => goals.some(({ does }) => does === what))) counts[what] = (counts[what] ?? 0) + times;
  });

  game.onAnyChange((player) => {
    payPrizes(player);
    const now = realDay(player, game);
    // Each change overwrites today's entry, so the last one of the day stays as its result. After
    // the last day the levels are left as they are.
    if (now <= lastDay) races(player).levels[now] = player.role.lv;
  });

  /** Gives the prizes of all days that are over. */
  function payPrizes(player: Player) {
    const kept = races(player);
    // On day 4 this settles days 1 to 3, as far as they are still open, so a player who was away
    // gets each missed day in turn.
    while (kept.paid < Math.min(realDay(player, game) - 1, lastDay)) {
      // Raised before anything else, so that a day without a prize is also done with and the loop
      // moves on.
      kept.paid++;
      const place = boardOf(player, kept.paid).findIndex(({ isOwn }) => isOwn);
      // No prize goes to a day on which no level was recorded, nor to a place beyond the list of
      // gifts.
      if (!kept.levels[kept.paid] || !raceGifts[place]) continue;
      player.tellNews(`第${kept.paid}天冲级榜第${place + 1}名，奖励送到了`);
      award(player, toRewards([raceGifts[place]]));
    }
  }

  game.on('huodong', (player, { type, getId }) => {
    const today = dayOfRace(player, game);
    if (type === RaceRequest.claim) claim(player, getId, today);
    // Days that haven't begun can't be chosen; 0 stands for no choice.
    const chosen = type === RaceRequest.chooseDay && getId >= 1 && getId <= today ? getId : 0;
    // After a claim, the client shows the same day again.
    const kept =
      type === RaceRequest.claim ? goalsOfDay.findIndex((goals) => goals.some(({ id }) => id === getId)) + 1 : chosen;
    // An unknown id in a claim gives -1 + 1 = 0, which `tell` treats as no choice.
    tell(player, today, kept);
  });

  function claim(player: Player, id: number, today: number) {
    // Searching only the days that have begun keeps later goals from being claimed early.
    const goal = goalsOfDay
      .slice(0, today)
      .flat()
      .find((one) => one.id === id);
    if (!goal || stateOf(player, goal) !== ready || !canTake(player, toRewards([goal.gift]))) return;
    const kept = races(player);
    kept.taken = [...kept.taken, id];
    award(player, toRewards([goal.gift]));
  }

  function tell(player: Player, today: number, chosen: number) {
    // The client gets the 0 in `btnDay`, while the board and the goals use today instead.
    const when = chosen || today;
    // The board is cut to ten rows for the client, but the player's own place is looked up in the
    // full one, so it may be above 10.
    const board = boardOf(player, when);
    player.send(
      new Msg.huodongRet({
        realDay: today,
        btnDay: chosen,
        phbAry: board.slice(0, onBoard).map(({ name, lv }, i) => ({
          mingci: i + 1,
          name: `${name} Lv.`,
          lv,
          rewardAry: raceGifts[i] ? toRewards([raceGifts[i]]) : [],
        })),
        rubang: board.findIndex(({ isOwn }) => isOwn) + 1,
        dbAry: goalsOfDay[when - 1].map((goal) => ({
          description: goal.text,
          rewardAry: toRewards([goal.gift]),
          state: stateOf(player, goal),
          getId: goal.id,
        })),
      }),
    );
  }
};
