/*
 * Keeps a player's animals in numbered pens and runs them through feeding, waiting and collecting.
 * One message carries every request; whatever it asked for, the alarm is set again and the whole
 * ranch is sent back. The timing of a meal comes from the functions of `growing`, while the code
 * here decides which pen may do what. An animal without `work` can be fed, and one whose `ripeAt`
 * has passed can be collected from.
 */
import { animals, type Growth, pensAt } from '../../../content/tables/home';
import { RedPoint } from '../../../src/constants/functions';
import { RanchRequest as Ask, RanchEvent } from '../../../src/constants/home';
import { Currency, ItemId } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import { gainHomeExp, homeLevelOf, homeStanding } from '../../data/home';
import { findItem, takeItem, takeKinds, tellBag } from '../../data/items';
import { callWhile } from '../../data/redPoints';
import { award, hasRoomForAll, noRoom, type Reward, sumUp } from '../../data/rewards';
import { earn, pay } from '../../data/wealth';
import { Alarm } from '../../framework/alarm';
import type { Game, Player } from '../../framework/game';
import { share } from '../../framework/shares';
import { landOf } from './farm';
import { begin, type Growing, growsFor, hasten, isWanting, lossOf, yieldOf } from './growing';

/** `work` is there from feeding to collecting. */
interface Animal {
  id: number;
  work?: Growing;
}

const priceOfHaste = 50;
const wheatAMeal = 2;

/**
 * Keyed by pen number, counted from 1. A missing key is an empty pen.
 */
const ranch = share('ranch', () => ({ pens: {} as Record<number, Animal | undefined> }));

/**
 * The `!` holds because `add` lets in only ids that the table of animals contains.
 */
const growthOf = ({ id }: Animal): Growth => animals.find((animal) => animal.id === id)!;

/** Each time an animal is fed, it produces something after a while. */
export default (game: Game) => {
  const now = () => game.clock.now();
  const pensOf = (player: Player) => Array.from({ length: pensAt(homeLevelOf(player)) }, (_, i) => i + 1);
  const all = (player: Player) => Object.values(ranch(player).pens).flatMap((animal) => animal ?? []);
  const isReady = ({ work }: Animal) => !!work && work.ripeAt <= now();

  // Both moments change what the screen shows: a want may appear, and later the product is ready.
  const alarm = new Alarm(
    game,
    (player) => all(player).flatMap(({ work }) => (work ? [work.wantsAt, work.ripeAt] : [])),
    tell,
  );
  callWhile(game, RedPoint.ranchHarvest, (player) => all(player).some(isReady));

  game.on('muchang', (player, { leixing, tidi, dongwuid, shijianid }) => {
    // A request that isn't listed here does nothing, but is still answered with the state of the
    // ranch.
    const deeds: Partial<Record<Ask, () => unknown>> = {
      [Ask.add]: () => add(player, dongwuid),
      [Ask.feed]: () => feed(player, tidi),
      [Ask.collect]: () => collect(player, [tidi]),
      [Ask.collectAll]: () => collect(player, pensOf(player)),
      [Ask.speedUp]: () => speedUp(player, tidi),
      [Ask.sell]: () => sell(player, tidi),
      [Ask.answerEvent]: () => help(player, tidi, shijianid),
    };
    deeds[leixing as Ask]?.();
    alarm.set(player);
    tell(player);
  });

  // The animal comes out of the bag and moves into the free pen with the lowest number. The pen is
  // filled only once the item has really been taken.
  function add(player: Player, oid: string) {
    const item = findItem(player, oid);
    const { pens } = ranch(player);
    const free = pensOf(player).find((pen) => !pens[pen]);
    if (!item || !animals.some(({ id }) => id === item.id)) player.tip('背包里没有这种动物了');
    else if (!free) player.tip('牧场已经住满了');
    else if (takeItem(player, item, 1)) {
      pens[free] = { id: item.id };
      tellBag(player);
    }
  }

  function feed(player: Player, pen: number) {
    const animal = ranch(player).pens[pen];
    if (!animal || animal.work) return;
    // Wheat is taken before the work begins, so too little of it leaves the animal as it was.
    if (!takeKinds(player, [{ id: ItemId.wheat, num: wheatAMeal }])) {
      player.tip(`喂一顿要${wheatAMeal}份小麦，去农场种一些吧`);
      return;
    }
    animal.work = begin(game, growsFor(growthOf(animal).hours, landOf(player)), [
      RanchEvent.medicine,
      RanchEvent.touch,
    ]);
    tellBag(player);
    player.did('feedAnimal');
  }

  // Serves one pen and all pens alike. Empty, unfed and unripe pens are passed over silently. A
  // product that no longer fits leaves its animal ready for another try, and the pens after it
  // still get their chance.
  function collect(player: Player, pens: readonly number[]) {
    const got: Reward[] = [];
    let isFull = false;
    for (const pen of pens) {
      const animal = ranch(player).pens[pen];
      if (!animal?.work || !isReady(animal)) continue;
      const { yields, num, exp } = growthOf(animal);
      // However great the loss, one piece remains: a yield of 3 with a loss of 5 still gives 1.
      const reward = { id: yields, num: Math.max(yieldOf(num, landOf(player), game) - lossOf(animal.work), 1) };
      // The earlier products of this round aren't in the bag yet, so room is checked for all of
      // them together.
      if (!hasRoomForAll(player, [...got, reward])) {
        isFull = true;
        continue;
      }
      got.push(reward);
      animal.work = undefined;
      gainHomeExp(player, exp);
      player.did('collectAnimal');
    }
    if (got.length > 0) award(player, sumUp(got));
    if (isFull) player.tip(noRoom);
  }

  function speedUp(player: Player, pen: number) {
    const work = ranch(player).pens[pen]?.work;
    // `pay` stands last because it takes the diamonds; none are spent on work that is missing,
    // hastened already or ripe.
    if (!work || work.isHastened || work.ripeAt <= now() || !pay(player, Currency.diamond, priceOfHaste)) return;
    hasten(work, now());
  }

  function sell(player: Player, pen: number) {
    const { pens } = ranch(player);
    const animal = pens[pen];
    if (!animal) return;
    // The animal's work goes with it, and nothing is paid for a product not yet collected.
    delete pens[pen];
    // Half the price, rounded down: 25 would give 12.
    earn(player, Currency.gold, Math.floor(growthOf(animal).price / 2));
  }

  function help(player: Player, pen: number, event: number) {
    const work = ranch(player).pens[pen]?.work;
    // The answer must match the want and come while it lasts; otherwise there is neither a tip nor
    // experience.
    if (!work || work.want !== event || !isWanting(work, now())) return;
    work.isHelped = true;
    player.tip(event === RanchEvent.touch ? '它舒服得眯起了眼睛' : '吃了药，又活蹦乱跳了');
    gainHomeExp(player, 5);
  }

  function tell(player: Player) {
    const { pens } = ranch(player);
    const td = pensOf(player).map((weizhi) => {
      // A pen without an animal is sent with its number alone.
      const animal = pens[weizhi];
      if (!animal) return { weizhi };
      const { id, work } = animal;
      return {
        weizhi,
        zuowu: id,
        shifouweiyang: Number(!!work),
        chenshoucd: work ? game.clock.secondsUntil(work.ripeAt) : 0,
        shifoujiasu: Number(!!work?.isHastened),
        suijishijianA: work && isWanting(work, now()) ? work.want : RanchEvent.none,
      };
    });
    player.send(new Msg.muchangmianbandakai({ td, ...homeStanding(player) }));
  }
};
