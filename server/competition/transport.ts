/*
 * Runs the transport of goods: a hero sends one car at a time on a timed trip, and others may
 * fight for a share of its cargo until it arrives. Requests are answered with the yard's cars or
 * with the road. No timer drives a trip here; ambushes and arrivals are settled when a change is
 * noticed, by comparing stored times with the clock. The trip in `yard` is what the parts share:
 * robberies shrink its cargo, and the arrival mails what is left. The day's limits are counted in
 * `today`.
 */
import { drawFrom } from '../../content/tables/luck';
import { cargoOf, cars } from '../../content/tables/transport';
import { Result, SceneType } from '../../src/constants/battles';
import { FuncOpen } from '../../src/constants/functions';
import { ItemId } from '../../src/constants/items';
import { MapId } from '../../src/constants/maps';
import { shareOfRobber, TransportRequest } from '../../src/constants/transport';
import { Msg } from '../../src/net/messages';
import { hasJustBegun, startFight } from '../battle/battles';
import { teamOf } from '../battle/rivals';
import { powerOfHero } from '../data/hero';
import { countOf, takeKinds, tellBag } from '../data/items';
import { sendLetter } from '../data/letters';
import { findPerson } from '../data/people';
import { award, type Reward } from '../data/rewards';
import { townspeople } from '../data/townspeople';
import { isOpenTo } from '../data/unlocking';
import type { Game, Player } from '../framework/game';
import { draw } from '../framework/random';
import { share, shareOfDay } from '../framework/shares';
import { alike, arrivalOf, type Carrier, lastsFor, neighboursOnRoad, type Trip } from './traffic';

const tripsADay = 3;
const robberiesADay = 3;
const freePermits = 3;
const carsShown = 9;
/** A car that was robbed so often has nothing left that is worth a fight. */
const mostRobberies = 2;
const chanceOfAmbush = 0.5;
const aboutAsStrong = 5;
const notOpen = '物资押运还没有开放';

interface OwnTrip extends Trip {
  /** The names of those who took a share. */
  robbers: string[];
  /** The townsperson who waits for the car, and when it gets there. */
  ambush?: { name: string; at: number };
}

/**
 * `car` counts from 1 and is the car for the next trip; `trip` is null while none is under way.
 * `robbed` holds keys of single trips, not names, so the next car of the same hero can be robbed
 * again.
 */
const yard = share('transport', () => ({ car: 1, trip: null as OwnTrip | null, robbed: [] as string[] }));
const today = shareOfDay('transportToday', () => ({ trips: 0, robberies: 0, permits: freePermits }));

/**
 * Uses the same `shareOfRobber` as `loseShare`, so that the robber gains what the owner loses: of
 * 100 pieces 30 are taken and 70 stay.
 */
const lootOf = (cargo: readonly Reward[]) => cargo.map(({ id, num }) => ({ id, num: shareOfRobber(num) }));

/** Players send cars full of goods to the harbour, and rob those of others. */
export default (game: Game) => {
  const now = () => game.clock.now();

  // Both may be due at once if nothing happened for a while. The ambush has to come first, as it
  // can still shrink the cargo that `arrive` puts into the letter.
  game.onAnyChange((player) => {
    const { trip } = yard(player);
    if (trip?.ambush && trip.ambush.at <= now()) passAmbush(player, trip, trip.ambush.name);
    if (trip && arrivalOf(trip) <= now()) arrive(player, trip);
  });

  game.on('zyys', (player, { type }) => {
    if (type === TransportRequest.start) start(player);
    else if (type === TransportRequest.anotherCar) changeCar(player);
    else if (type === TransportRequest.cars) tellCars(player);
    else tellRoad(player);
  });

  game.on('zyysPillage', (player, { carName }) => {
    // The name comes from the client, so it is looked up among the cars that this player can see
    // now. A car that has arrived or was robbed by them isn't found, and `objectionTo` refuses it.
    const car = othersOnRoad(player).find(({ name }) => name === carName);
    if (hasJustBegun(player)) return;
    const refusal = objectionTo(player, car);
    if (refusal) {
      player.tip(refusal);
      tellRoad(player);
    } else rob(player, car!);
  });

  // The own car

  function start(player: Player): void {
    const kept = yard(player);
    const refusal = objectionToTrip(player);
    if (refusal) {
      player.tip(refusal);
      tellCars(player);
      return;
    }
    today(player, game).trips++;
    // The cargo is settled here from the hero's present level; levels gained on the way don't
    // change it.
    const trip: OwnTrip = { level: kept.car, begun: now(), cargo: cargoOf(kept.car, player.role.lv), robbers: [] };
    if (game.random() < chanceOfAmbush) {
      const robber = draw(alike(townspeople, powerOfHero(player)).slice(0, aboutAsStrong), game.random);
      // Falls between 30% and 70% of the way: with a trip of ten minutes, from the third minute to
      // just before the seventh.
      trip.ambush = { name: robber.name, at: trip.begun + lastsFor(trip) * (0.3 + 0.4 * game.random()) };
    }
    // The yard goes back to the first car, so a better one that was drawn serves for a single
    // trip.
    Object.assign(kept, { trip, car: 1 });
    tellRoad(player);
  }

  function objectionToTrip(player: Player): string | undefined {
    if (!isOpenTo(player, FuncOpen.resTransport)) return notOpen;
    if (yard(player).trip) return '你的运输车还在路上';
    return today(player, game).trips >= tripsADay ? '今天的运输次数已用完' : undefined;
  }

  /** The stronger one has the better chance, but never a certain one. */
  function passAmbush(player: Player, trip: OwnTrip, name: string): void {
    // Cleared before the outcome is known, so that the next change doesn't roll for the same
    // ambush again.
    trip.ambush = undefined;
    const own = powerOfHero(player);
    const robber = townspeople.find((person) => person.name === name)!;
    // The chance to get through is own / (own + robber). With 3000 against 1000 that is 75%: a
    // roll of 0.7 gives 2800 and the car passes, 0.8 gives 3200 and it is robbed.
    if (game.random() * (own + robber.power) < own) {
      player.tellNews(`${name}想抢你的运输车，被护卫赶跑了`);
    } else loseShare(player, trip, name);
  }

  function loseShare(victim: Player, trip: OwnTrip, robber: string): void {
    // Townspeople count here too, so one ambush and one robbery by a player are enough to take the
    // car off the road for others.
    trip.robbers.push(robber);
    // Each robber takes a share of what is left, not of the first load. The list is replaced
    // rather than changed, so a `Carrier` copied earlier keeps the cargo it was made with.
    trip.cargo = trip.cargo.map(({ id, num }) => ({ id, num: num - shareOfRobber(num) }));
    game.keep(victim.role);
    victim.tellNews(`你的运输车被${robber}抢走了三成货物`);
    tellRoad(victim);
  }

  function arrive(player: Player, { level, cargo, robbers }: OwnTrip): void {
    // Has to be empty before `tellRoad`, which would otherwise still show the car, and so that the
    // cargo isn't mailed again at the next change.
    yard(player).trip = null;
    const trouble = robbers.length > 0 ? `路上遇到了${robbers.join('和')}，丢了一些货物。` : '一路平安，一件不少。';
    sendLetter(game, player.role, '货物已送达', `你的${level}级运输车到了港口。${trouble}`, cargo);
    player.tellNews('运输车已到港口，货款寄到了你的邮箱');
    player.did('transport');
    tellRoad(player);
  }

  // The yard

  /** The other car may also be a worse one. */
  function changeCar(player: Player): void {
    const kept = yard(player);
    // Checked before a permit is taken, so asking with the best car costs nothing.
    if (kept.car === cars.length) player.tip('这已经是最好的车了');
    else if (!takePermit(player)) player.tip('运输证不足');
    else {
      // The present car gets weight 0, so that the permit brings a different one. With car 2, the
      // pairs begin [1, its chance], [2, 0], [3, its chance].
      const others = cars.map(({ chance }, i) => [i + 1, i + 1 === kept.car ? 0 : chance] as const);
      kept.car = drawFrom(others, game.random);
    }
    tellCars(player);
  }

  /** Takes one of the day's free permits first. */
  function takePermit(player: Player): boolean {
    const day = today(player, game);
    if (day.permits > 0) {
      day.permits--;
      return true;
    }
    // The day's free permits are used up, so one from the bag has to pay. If there is none, the
    // caller gets false and leaves the car as it is.
    const isPaid = takeKinds(player, [{ id: ItemId.permit, num: 1 }]);
    if (isPaid) tellBag(player);
    return isPaid;
  }

  function tellCars(player: Player): void {
    const { lv } = player.role;
    player.send(
      new Msg.updateCarRet({
        aryCar: cars.map(({ minutes }, i) => ({
          carLevel: i + 1,
          itemArr: cargoOf(i + 1, lv),
          needTime: minutes * 60,
        })),
        index: yard(player).car,
        proveNum: today(player, game).permits + countOf(player, ItemId.permit),
      }),
    );
  }

  // The road

  /** Also the cars of heroes who are away, but none that the player has robbed already. */
  function othersOnRoad(player: Player): Carrier[] {
    const heroes = [...game.roles()].flatMap((role): Carrier[] => {
      const { trip } = yard({ role });
      // The trip of somebody who is away can stay in their yard after its time, so the arrival is
      // checked here as well.
      if (role === player.role || !trip || arrivalOf(trip) <= now() || trip.robbers.length >= mostRobberies) return [];
      return [{ ...trip, key: `${role.name} ${trip.begun}`, name: role.name }];
    });
    const { robbed } = yard(player);
    const isNew = ({ key }: Carrier) => !robbed.includes(key);
    const neighbours = alike(neighboursOnRoad(now()).filter(isNew), powerOfHero(player));
    // Heroes come first and neighbours fill up the rest: with two heroes' cars, at most seven
    // neighbours are shown.
    return [...heroes.filter(isNew), ...neighbours].slice(0, carsShown);
  }

  function objectionTo(player: Player, car: Carrier | undefined): string | undefined {
    if (!isOpenTo(player, FuncOpen.resTransport)) return notOpen;
    if (!car) return '这辆车已经走远了';
    return today(player, game).robberies >= robberiesADay ? '今天的抢夺次数已用完' : undefined;
  }

  /** An attempt is used up as soon as the fight begins. */
  function rob(player: Player, car: Carrier): void {
    const owner = findPerson(game, car.name)!;
    // Counted before the outcome is known, so a lost fight costs an attempt as well.
    today(player, game).robberies++;
    startFight(player, game, {
      kind: SceneType.resourcesTransport,
      stage: 1,
      map: MapId.meadow,
      enemies: teamOf(owner),
      onEnd: ({ guanka }) => {
        if (guanka !== Result.won) return;
        const kept = yard(player);
        // Keeps the latest six keys, as many as two days of robberies can add, so the list doesn't
        // grow without end.
        kept.robbed = [...kept.robbed, car.key].slice(-robberiesADay * 2);
        award(player, lootOf(car.cargo));
        player.did('robTransport');
        // Townspeople have no `player`, so robbing them leaves nobody to take goods from.
        const trip = owner.player && yard(owner.player).trip;
        // During the fight the car may have arrived and another may have set out. Comparing the
        // start times spares that new trip.
        if (trip?.begun === car.begun) loseShare(game.heroOf(owner.player!.role), trip, player.role.name);
      },
    });
  }

  function tellRoad(player: Player): void {
    const { trip } = yard(player);
    const { trips, robberies } = today(player, game);
    // Serves the player's own car and those of others. Lengths are kept in milliseconds, but the
    // client gets seconds.
    const carOf = (car: Trip, carName: string) => ({
      carLv: car.level,
      carName,
      surplusTime: game.clock.secondsUntil(arrivalOf(car)),
      maxTime: lastsFor(car) / 1000,
      itemArr: car.cargo,
    });
    player.send(
      new Msg.zyysRet({
        surplusNum: tripsADay - trips,
        pillageNum: robberiesADay - robberies,
        carArr: othersOnRoad(player).map((car) => carOf(car, car.name)),
        ...(trip && { myCar: carOf(trip, player.role.name) }),
      }),
    );
  }
};
