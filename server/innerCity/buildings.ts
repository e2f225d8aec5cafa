/*
 * Runs the building and upgrading of the inner city: checks a request, takes the price, starts the
 * work and completes it when its time is up. Timers merely prompt a look at the clock; finish()
 * decides what is due, so a timer that comes too late or twice does no harm. Requests and
 * completed work end in a full report to the client, which also picks the building to suggest
 * next. Prices, times and gains all follow from a building's present level.
 */
import { type Building, buildings, milestonesOf } from '../../content/tables/buildings';
import { BuildingState, buildingType, freeSeconds, Hasten, Total } from '../../src/constants/buildings';
import { RedPoint } from '../../src/constants/functions';
import { Currency, ItemBaseType } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { tellArmy } from '../data/army';
import { begin, finishUntil, levelOf, planOf, type Work, workAt, worksOf } from '../data/buildings';
import { strengthenBy, tellStrength } from '../data/hero';
import { rowOf, takeKinds, tellBag } from '../data/items';
import { finishedQuests } from '../data/progress';
import { tellRedPoint } from '../data/redPoints';
import { canPay, type Money, pay } from '../data/wealth';
import { minute } from '../framework/clock';
import type { Game, Player } from '../framework/game';

const priceOfMinute = 10;
/** The client's clock may run so many seconds ahead. What it shows as free must be free. */
const leeway = 3;
const firstWork = 4 * minute;
/** Upgrades take minutes up to this level, and longer after it. */
const quickLevels = 10;

/**
 * Takes the level before the upgrade. Level 9 needs 9 minutes, level 10 needs 10, and from there
 * each level adds ten, so level 11 needs 20.
 */
function timeFor(lv: number): number {
  if (lv === 0) return firstWork;
  return lv < quickLevels ? lv * minute : (lv - quickLevels + 1) * 10 * minute;
}

/**
 * Also by the level before the upgrade: a new building costs 60 wood, 60 stone and 300 gold, and
 * going on from level 10 costs 1660, 860 and 5300.
 */
const pricesOf = (lv: number) => ({
  [Currency.wood]: 60 + 40 * lv + 12 * lv ** 2,
  [Currency.stone]: 60 + 40 * lv + 4 * lv ** 2,
  [Currency.gold]: 300 + 300 * lv + 20 * lv ** 2,
});

/** How many buildings can be worked on at the same time. */
const crewsOf = (player: Player) => (levelOf(player, buildingType.office) < 10 ? 2 : 3);

/** The totals that include what these buildings give. */
const totals: Partial<Record<buildingType, Total>> = {
  [buildingType.soilderCamp]: Total.barracks,
  [buildingType.labFactory]: Total.laboratory,
  [buildingType.Home]: Total.home,
};
for (const { id, attribute, gain } of buildings) {
  // Registered once when the module loads. The level is read whenever the function is called, so a
  // finished upgrade counts without registering again.
  strengthenBy((player) => [{ shuxingid: attribute, shuxingnum: gain * levelOf(player, id) }], totals[id]);
}

/** Buildings are built and upgraded by the server's clock, also while the player is away. */
export default (game: Game) => {
  const secondsLeft = ({ until }: Work) => game.clock.secondsUntil(until);

  game.onEnter((player) => {
    // Work that ended during the absence is completed first, so that timers are set just for what
    // is still going on and the player gets one message for all of it.
    const done = finish(player);
    if (done.length > 0) player.tip(`你不在的时候，${namesOf(done)}完工了`);
    for (const work of worksOf(player)) waitFor(player, work);
    tellNext(player);
  });

  /** Looks the player up again, as they may have come back on another connection. */
  function waitFor({ role }: Player, { until }: Work) {
    game.clock.once(Math.max(until - game.clock.now(), 0), () => {
      const player = game.players.get(role.oid);
      const done = player ? finish(player) : [];
      // Nothing is due if the player is away, or if the work was already completed on entering, by
      // payment or by another timer.
      if (!player || done.length === 0) return;
      player.tip(`${namesOf(done)}完工了`);
      tell(player);
    });
  }

  function finish(player: Player): buildingType[] {
    const done = finishUntil(player, game.clock.now());
    if (done.length > 0) {
      // Other features listen for this deed; the guide, for one, stops pointing the way to plots
      // that are taken.
      player.did('build', done.length);
      tellStrength(player);
    }
    if (done.includes(buildingType.soilderCamp)) tellArmy(player);
    return done;
  }

  game.on('askBuildingMsg', (player, { type }) => {
    const plan = planOf(type);
    // An unknown type has no plan and thus no refusal either, so the branch below asks for the
    // plan again before it takes payment.
    const refusal = plan && objectionTo(player, plan);
    if (refusal) player.tip(refusal);
    else if (plan && payFor(player, levelOf(player, type))) start(player, type);
    // Sent after a refusal too, so the client shows the server's state whatever it had assumed.
    tell(player);
  });

  function objectionTo(player: Player, { id, name, quest }: Building): string | undefined {
    const lv = levelOf(player, id);
    if (workAt(player, id)) return `${name}正在施工`;
    if (lv === 0 && !finishedQuests(player).includes(quest)) return `现在还不能建造${name}`;
    // A hero of level 5 can raise a building from 4 to 5, but no further.
    if (lv >= player.role.lv) return `${name}的等级不能超过你自己`;
    if (worksOf(player).length >= crewsOf(player)) return '工程队都在忙，等他们收工吧';
    return undefined;
  }

  function start(player: Player, kind: buildingType) {
    const lv = levelOf(player, kind);
    const lasts = timeFor(lv);
    const work = { kind, lasts, until: game.clock.now() + lasts };
    begin(player, work);
    waitFor(player, work);
    if (lv > 0) player.send(new Msg.buildingUpgradeRet());
  }

  game.on('clickHastenBtn', (player, { hastenMode, hastenType, hastenCardID, hastenCardNum }) => {
    const work = workAt(player, hastenType);
    if (!work) player.tip('这里已经完工了');
    else if (hastenMode === Hasten.finish) buyTime(player, work);
    else if (hastenMode === Hasten.useCards) useCards(player, work, hastenCardID, hastenCardNum);
    // Both ways of hastening merely move the end of the work forward. This call completes it if
    // that moment has come.
    finish(player);
    tell(player);
  });

  function buyTime(player: Player, work: Work) {
    // Begun minutes count in full: 61 seconds beyond the free time and the leeway cost 20
    // diamonds. Within them the price is 0.
    const toPay = Math.max(secondsLeft(work) - freeSeconds - leeway, 0);
    if (pay(player, Currency.diamond, Math.ceil(toPay / 60) * priceOfMinute)) work.until = game.clock.now();
  }

  /** No card is used up for the last minutes, which are free. */
  function useCards(player: Player, work: Work, id: number, count: number) {
    const card = rowOf(id);
    const each = card?.Type === ItemBaseType.buildSpeedUpCard ? (card.Pram2 ?? 0) : 0;
    // The number of cards that still shorten the paid part: with 1000 seconds of it left and cards
    // of 300, that is 4. It is 0 for anything but a speed-up card, and may be negative once the
    // rest is free.
    const useful = each && Math.ceil((secondsLeft(work) - freeSeconds) / each);
    const num = Math.min(count, useful);
    // Written as a negation so that NaN, which comes of a missing count, is refused as well.
    if (!(num >= 1) || !takeKinds(player, [{ id, num }])) {
      player.tip(useful > 0 ? '加速卡不足' : '现在用不上加速卡');
      return;
    }
    work.until -= num * each * 1000;
    // The earlier timer keeps its old time, so the new end needs one of its own. When the old one
    // fires, it finds nothing left to finish.
    waitFor(player, work);
    tellBag(player);
  }

  function tell(player: Player) {
    const works = worksOf(player);
    const idle = Math.max(crewsOf(player) - works.length, 0);
    player.send(
      new Msg.buildingTabRet({
        buildingTab: buildings.map((plan) => recordOf(player, plan)),
        queneTab: [
          ...works.map((work) => ({ buildingType: work.kind, surplusTime: secondsLeft(work) })),
          ...Array.from({ length: idle }, () => ({ buildingType: 0, str: '空闲的工程队' })),
        ],
      }),
    );
    tellNext(player);
  }

  function recordOf(player: Player, plan: Building) {
    const { id, attribute, gain } = plan;
    const lv = levelOf(player, id);
    const work = workAt(player, id);
    const prices = pricesOf(lv);
    const { reached, next } = milestonesOf(id, lv);
    // Times go out in seconds. Running work reports the duration it was started with; otherwise it
    // is that of the next upgrade.
    return {
      type: id,
      state: stateOf(player, plan),
      lv,
      totalTime: (work?.lasts ?? timeFor(lv)) / 1000,
      surplusTime: work ? secondsLeft(work) : 0,
      timber: prices[Currency.wood],
      stone: prices[Currency.stone],
      gold: prices[Currency.gold],
      valueID: attribute,
      value: gain * lv,
      upStr: reached,
      downStr: next,
    };
  }

  /** The main screen offers the building of the lowest level among those that can be built or upgraded now. */
  function tellNext(player: Player) {
    // While all crews are busy, every building meets an objection, so nothing is suggested and the
    // id sent is 0.
    const possible = buildings.filter(
      (plan) => !objectionTo(player, plan) && canPayFor(player, levelOf(player, plan.id)),
    );
    // Sorting is fine here because filter made a new array; the shared table keeps its order.
    // Among equal levels the one listed first wins.
    const [next] = possible.sort((a, b) => levelOf(player, a.id) - levelOf(player, b.id));
    const str = next && `${next.name}可以${levelOf(player, next.id) > 0 ? '升级' : '建造'}了`;
    player.send(new Msg.oneKeyUpgradeBuild({ buildId: next?.id ?? 0, str }));
    tellRedPoint(
      player,
      RedPoint.BarracksLvUp,
      possible.some(({ id }) => id === buildingType.soilderCamp),
    );
  }
};

const namesOf = (kinds: buildingType[]) => kinds.map((kind) => planOf(kind)!.name).join('、');

function stateOf(player: Player, { id, quest }: Building): BuildingState {
  const isBusy = !!workAt(player, id);
  // The level rises when work ends, so a busy plot of level 0 is being built, and one above it is
  // being upgraded.
  if (levelOf(player, id) > 0) return isBusy ? BuildingState.upgrading : BuildingState.built;
  if (isBusy) return BuildingState.building;
  return finishedQuests(player).includes(quest) ? BuildingState.canBuild : BuildingState.locked;
}

/**
 * Object keys come back as strings, hence the conversion to currency ids.
 */
const listed = (lv: number) => Object.entries(pricesOf(lv)).map(([id, price]) => [Number(id) as Money, price] as const);
const canPayFor = (player: Player, lv: number) =>
  listed(lv).every(([currency, price]) => canPay(player, currency, price));

/** Pays all or nothing, and names what is missing. */
function payFor(player: Player, lv: number): boolean {
  // All currencies are checked before any is taken, so a shortage of stone can't cost the player
  // his wood. If one is missing, payment is tried for that one alone, which fails and makes the
  // result false.
  const missing = listed(lv).find(([currency, price]) => !canPay(player, currency, price));
  return (missing ? [missing] : listed(lv)).every(([currency, price]) => pay(player, currency, price));
}
