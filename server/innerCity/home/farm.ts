/*
 * Runs the farm: crops on numbered plots, the quality of the land, and a tree that is charged for
 * rewards. One request type carries the deeds, which are looked up by leixing and check their own
 * conditions. Afterwards the alarm is set and the panel is sent, whether or not anything changed.
 * Crops store points in time, and their stage, ripeness and withering are worked out from the
 * clock when needed, so no timer has to change a crop.
 */
import { bestLand, crops, type Growth, landNeeds, landPrice, plotsAt } from '../../../content/tables/home';
import { RedPoint } from '../../../src/constants/functions';
import { FarmRequest as Ask } from '../../../src/constants/home';
import { Currency, ItemId } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import { gainHomeExp, homeLevelOf, homeStanding } from '../../data/home';
import { findItem, takeItem, tellBag } from '../../data/items';
import { callWhile } from '../../data/redPoints';
import { canTake, give, hasRoomForAll, noRoom, type Reward, sumUp } from '../../data/rewards';
import { earn, pay } from '../../data/wealth';
import { Alarm } from '../../framework/alarm';
import { hour, minute } from '../../framework/clock';
import type { Game, Player } from '../../framework/game';
import { share, shareOfDay } from '../../framework/shares';
import { begin, type Growing, growsFor, hasten, isWanting, lossOf, yieldOf } from './growing';

type Crop = Growing & { id: number };

const priceOfHaste = 50;
/** Ripe crops outlast a night and a busy day before they wither. */
const keepsFor = 48 * hour;
const [weeds, thirst] = [1, 2];

/**
 * At five charges a day, a full tree needs charges from at least two days.
 */
const fullTree = 10;
const chargesADay = 5;
const betweenCharges = 10 * minute;

/** `plots` holds the crop of each plot, counted from 1. */
const farm = share('farm', () => ({
  plots: {} as Record<number, Crop | undefined>,
  land: 0,
  tree: 0,
  treeReadyAt: 0,
}));
const today = shareOfDay('treeToday', () => ({ left: chargesADay }));

/** How good the soil is. It helps plants and animals. */
export const landOf = (player: Player) => farm(player).land;

/**
 * The result can be relied on because plant stores only ids it has found in crops.
 */
const growthOf = ({ id }: Crop): Growth => crops.find((crop) => crop.id === id)!;

/** Plants grow by the server's clock, also while the player is away. */
export default (game: Game) => {
  const now = () => game.clock.now();
  const all = (player: Player) => Object.values(farm(player).plots).flatMap((crop) => crop ?? []);
  // A crop can be harvested from ripeAt up to, but not including, the moment 48 hours later.
  const isWithered = ({ ripeAt }: Crop) => now() >= ripeAt + keepsFor;
  const isRipe = (crop: Crop) => now() >= crop.ripeAt && !isWithered(crop);
  /** A sprout for the first third of the time, then leaves, then fruit. */
  const stageOf = ({ begun, ripeAt }: Crop) => (now() >= ripeAt ? 3 : now() - begun < (ripeAt - begun) / 3 ? 1 : 2);

  // The moments at which a crop looks different on the panel. One that takes 3 hours gets leaves
  // after 1, is ripe after 3 and withers after 51; the need for help may fall in between.
  const timesOf = ({ begun, ripeAt, wantsAt }: Crop) => [
    begun + (ripeAt - begun) / 3,
    wantsAt,
    ripeAt,
    ripeAt + keepsFor,
  ];
  const alarm = new Alarm(game, (player) => [...all(player).flatMap(timesOf), farm(player).treeReadyAt], tell);

  callWhile(game, RedPoint.farmHarvest, (player) => all(player).some(isRipe));
  callWhile(game, RedPoint.farmTree, (player) => {
    const { tree, treeReadyAt } = farm(player);
    // The tree calls when it is full, or when a charge is left today and the wait since the last
    // one is over.
    return homeLevelOf(player) > 1 && (tree >= fullTree || (today(player, game).left > 0 && treeReadyAt <= now()));
  });

  game.on('nongchangmianban', (player, { leixing, tidiid, zhiwuid }) => {
    // Wrapped in functions so that just the deed asked for is run.
    const deeds: Partial<Record<Ask, () => unknown>> = {
      [Ask.harvest]: () => harvest(player, [tidiid]),
      [Ask.harvestAll]: () => harvest(player, plotsOf(player)),
      // Clears the plot in whatever state the crop is, and gives nothing for it.
      [Ask.remove]: () => delete farm(player).plots[tidiid],
      [Ask.plant]: () => plant(player, [tidiid], zhiwuid),
      [Ask.plantAll]: () => plant(player, plotsOf(player), zhiwuid),
      [Ask.speedUp]: () => speedUp(player, tidiid),
      [Ask.answerEvent]: () => help(player, tidiid),
      [Ask.raiseLand]: () => raiseLand(player),
      [Ask.chargeTree]: () => chargeTree(player),
      [Ask.claimTree]: () => claimTree(player),
    };
    // A request without a deed, such as opening the panel, changes nothing and is still answered
    // below.
    deeds[leixing as Ask]?.();
    alarm.set(player);
    tell(player);
  });

  const plotsOf = (player: Player) => Array.from({ length: plotsAt(homeLevelOf(player)) }, (_, i) => i + 1);

  function plant(player: Player, plots: readonly number[], oid: string) {
    const seed = findItem(player, oid);
    const crop = crops.find(({ id }) => id === seed?.id);
    const kept = farm(player);
    // Starting from the player's own plots drops numbers that lie outside them. A withered crop
    // still occupies its plot until it is removed.
    const free = plotsOf(player).filter((plot) => plots.includes(plot) && !kept.plots[plot]);
    if (!seed || !crop) {
      player.tip('种子用完了');
      return;
    }
    // Four seeds for six free plots sow the first four.
    const sown = free.slice(0, seed.num);
    if (sown.length === 0) return;
    takeItem(player, seed, sown.length);
    // The time is fixed at sowing, so raising the land later does not speed up what already grows.
    // The yield, in contrast, uses the land at harvest.
    const lasts = growsFor(crop.hours, kept.land);
    // begin runs once for each plot, so neighbours may want different help at different times.
    for (const plot of sown) kept.plots[plot] = { ...begin(game, lasts, [weeds, thirst]), id: crop.id };
    tellBag(player);
    player.did('plant', sown.length);
  }

  function harvest(player: Player, plots: readonly number[]) {
    const { plots: planted, land } = farm(player);
    const got: Reward[] = [];
    let isFull = false;
    for (const plot of plots) {
      const crop = planted[plot];
      if (!crop || !isRipe(crop)) continue;
      const { yields, num, exp } = growthOf(crop);
      // For 8 at land 3, yieldOf rounds 8.48 to 8 or 9. Help that was missed takes one away, but
      // at least 1 is left.
      const reward = { id: yields, num: Math.max(yieldOf(num, land, game) - lossOf(crop), 1) };
      if (!hasRoomForAll(player, [reward])) {
        // The crop stays on its plot, and the loop goes on because a later one may still fit onto
        // a stack.
        isFull = true;
        continue;
      }
      // Removed before the reward is given, so a plot named again yields nothing.
      delete planted[plot];
      give(player, [reward]);
      got.push(reward);
      gainHomeExp(player, exp);
      player.did('harvest');
    }
    if (got.length > 0) player.send(new Msg.nongchangshouchengfanhui({ huoqu: sumUp(got) }));
    if (isFull) player.tip(noRoom);
  }

  function speedUp(player: Player, plot: number) {
    const crop = farm(player).plots[plot];
    // A crop can be hurried once, and not when it is ripe. Paying comes last, so that a refused
    // request costs no diamonds.
    if (!crop || crop.isHastened || now() >= crop.ripeAt || !pay(player, Currency.diamond, priceOfHaste)) return;
    // With 2 hours left it is ripe in 1. Withering counts from ripeAt, so it comes earlier as
    // well.
    hasten(crop, now());
  }

  function help(player: Player, plot: number) {
    const crop = farm(player).plots[plot];
    // Ripeness is not asked, so help given just before the harvest still prevents the loss.
    if (!crop || !isWanting(crop, now())) return;
    crop.isHelped = true;
    player.tip(crop.want === weeds ? '杂草拔干净了' : '浇过水了，叶子挺起来了');
    gainHomeExp(player, 5);
  }

  function raiseLand(player: Player) {
    const kept = farm(player);
    if (kept.land >= bestLand) player.tip('土地已经是最肥沃的了');
    else if (homeLevelOf(player) < landNeeds(kept.land)) player.tip(`农场${landNeeds(kept.land)}级才能继续改良土地`);
    else if (pay(player, Currency.diamond, landPrice(kept.land))) kept.land++;
  }

  function chargeTree(player: Player) {
    const kept = farm(player);
    const day = today(player, game);
    if (kept.tree >= fullTree || day.left <= 0 || kept.treeReadyAt > now()) return;
    day.left--;
    kept.tree++;
    kept.treeReadyAt = now() + betweenCharges;
    // At level 40 the gold is 500 + 40 * 40 = 2100.
    const [jingyan, jingbi] = [12, 500 + 40 * player.role.lv];
    gainHomeExp(player, jingyan);
    earn(player, Currency.gold, jingbi);
    player.send(new Msg.nongchangchongnengRet({ jingyan, jingbi }));
  }

  function claimTree(player: Player) {
    const kept = farm(player);
    const gift: Reward[] = [
      { id: Currency.diamond, num: 80 },
      { id: ItemId.lightCrystal, num: 100 },
      { id: ItemId.moonPetal, num: 2 },
      { id: ItemId.mysteryChest, num: 1 },
    ];
    // Room is checked before the tree is emptied, so with a full bag the charges are kept.
    if (kept.tree < fullTree || !canTake(player, gift)) return;
    kept.tree = 0;
    give(player, gift);
    player.send(new Msg.nongchangchongnengmanRet({ huoqu: gift }));
  }

  function tell(player: Player) {
    const { plots, land, tree, treeReadyAt } = farm(player);
    const td = plotsOf(player).map((weizhi) => {
      const crop = plots[weizhi];
      if (!crop) return { weizhi };
      const want = isWanting(crop, now()) && !isWithered(crop) ? crop.want : 0;
      // zuowu joins the crop and its stage: crop 4010 in leaves is sent as 40102.
      return {
        weizhi,
        zuowu: crop.id * 10 + stageOf(crop),
        chenshoucd: game.clock.secondsUntil(crop.ripeAt),
        kuwei: Number(isWithered(crop)),
        shifoujiasu: Number(crop.isHastened),
        suijishijianA: want === weeds ? want : 0,
        suijishijianB: want === thirst ? want : 0,
      };
    });
    // On the best land the next price and level are left out, since spreading false adds no
    // fields.
    player.send(
      new Msg.nongchangmianbanRet({
        td,
        ...homeStanding(player),
        tidilv: land,
        ...(land < bestLand && { upbaoshi: landPrice(land), upxylv: landNeeds(land) }),
        sschongnengnum: tree,
        sszuidacishu: fullTree,
        datechongnengnum: today(player, game).left,
        chongnengcd: game.clock.secondsUntil(treeReadyAt),
      }),
    );
  }
};
