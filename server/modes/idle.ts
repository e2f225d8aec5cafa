/*
 * Pays the hero for time that passes, whether the player is there or away, and sells quick battles
 * that pay for half an hour at once. `paidUntil` marks how far the pay has come: `payDue` settles
 * the whole paydays since then, on entering and at each tick of a timer that renews itself.
 * Amounts depend on the cleared stage, and longer absences, quick battles and every twelfth payday
 * also bring items from `findings`.
 */
import { equipmentId, jewelId, tierFor } from '../../content/tables/items';
import { shardOf } from '../../content/tables/petGoods';
import { mapOf } from '../../content/tables/world';
import { FuncOpen, RedPoint } from '../../src/constants/functions';
import { Currency, ItemId } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { clearedStage } from '../data/progress';
import { callWhile } from '../data/redPoints';
import { give, type Reward, sumUp } from '../data/rewards';
import { isOpenTo } from '../data/unlocking';
import { privilegeOf } from '../data/vip';
import { pay } from '../data/wealth';
import { minute } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { draw } from '../framework/random';
import { share, shareOfDay } from '../framework/shares';
import { isInStory } from '../guide/guide';

/** Rates are per minute and multiples of six, so each payment is a whole number. */
const payday = minute / 6;
const paydaysUntilFinding = 12;
/**
 * In hours. Privileges add to it in `payDue`.
 */
const longestAbsence = 12;
/** After shorter absences no report is shown. */
const shortestAbsence = 5 * minute;
const minutesOfQuickBattle = 30;
const quickBattlesADay = 5;

const idle = share('idle', () => ({
  /** Until when the hero was paid; 0 for a new one. */
  paidUntil: 0,
  paydays: 0,
}));
const quickBattles = shareOfDay('quickBattles', () => ({ fought: 0 }));

/** The amounts for a minute. */
const ratesOf = (stage: number): Reward[] => [
  { id: Currency.experience, num: 24 + Math.ceil(stage / 4) * 6 },
  { id: Currency.gold, num: 72 + Math.ceil(stage / 6) * 6 },
  { id: Currency.wood, num: 6 },
  { id: Currency.stone, num: 6 },
];
/** Only absences and quick battles bring them. */
const crystalsFor = (minutes: number): Reward => ({ id: ItemId.lightCrystal, num: Math.ceil(minutes / 10) });

/** Mostly useful things, and sometimes equipment of about the hero's level. */
export function findings({ role }: Player, { random }: Game, count: number): Reward[] {
  const useful = [ItemId.staminaPotion, ItemId.goldBag, ItemId.ore, ItemId.herb, jewelId(0, 1), shardOf(3), shardOf(4)];
  const tier = tierFor(role.lv);
  const found = Array.from({ length: count }, () => {
    const isEquipment = random() < 0.2;
    // Slots run from 1 to 6. The slot is drawn even when no equipment comes up, so leaving that
    // out would change the sequence of random numbers.
    const slot = 1 + Math.floor(random() * 6);
    const id = isEquipment ? equipmentId(role.job, slot, tier) : draw(useful, random);
    return { id, num: 1 };
  });
  return sumUp(found);
}

export default (game: Game) => {
  game.onEnter((player) => {
    const kept = idle(player);
    // A new hero starts with 0. Without this line the first payment would cover all the time since
    // the clock's zero, up to the longest absence.
    kept.paidUntil ||= game.clock.now();
    const absence = payDue(player);
    if (absence.time >= shortestAbsence) tellAbsence(player, absence);
    waitForPayday(player);
  });

  /** Pays for all whole paydays. What is left of the time counts for the next. */
  function payDue(player: Player) {
    const kept = idle(player);
    // During the story the mark moves along with the clock, so nothing is paid and nothing piles
    // up for later.
    if (isInStory(player)) kept.paidUntil = game.clock.now();
    const paydays = Math.floor((game.clock.now() - kept.paidUntil) / payday);
    // After 25 seconds the mark moves by 20 and 5 remain. It moves by the full time even when the
    // pay is capped below, so hours beyond the limit are lost and not paid at the next tick.
    kept.paidUntil += paydays * payday;
    const longest = (longestAbsence + privilegeOf(player, 'idleHours')) * 60 * minute;
    const time = Math.min(paydays * payday, longest);
    const income = earnings(player, time / minute);
    if (time > 0) give(player, income);
    return { time, income };
  }

  // Parts of a minute such as 1/6 are not exact in floating point; rounding brings the product
  // back to the whole number meant.
  const earnings = (player: Player, minutes: number): Reward[] =>
    ratesOf(clearedStage(player)).map(({ id, num }) => ({ id, num: Math.round(num * minutes) }));

  function tellAbsence(player: Player, { time, income }: ReturnType<typeof payDue>) {
    const crystals = crystalsFor(time / minute);
    const jianglib = findings(player, game, Math.ceil(time / (60 * minute)));
    // `payDue` has already given the income, so only the extras are handed out here, though the
    // report lists both. An hour away brings 6 crystals and one find, 90 minutes 9 crystals and
    // two.
    give(player, [crystals, ...jianglib]);
    const jiangli = [...income, crystals];
    player.send(new Msg.guajijiangliRet({ leixing: 1, lixiantime: time / 1000, jiangli, jianglib }));
  }

  function waitForPayday(player: Player) {
    game.clock.once(payday, () => {
      // Compares the player object and not just the id. After leaving and coming back as a new
      // object, the old timer ends here and does not run beside the new one.
      if (game.players.get(player.role.oid) !== player) return;
      payDue(player);
      // Twelve paydays make two minutes. The count is kept in the share, so it carries on after
      // the player returns, and it stands still during the story.
      if (!isInStory(player) && ++idle(player).paydays % paydaysUntilFinding === 0) find(player);
      waitForPayday(player);
    });
  }

  function find(player: Player) {
    const jianglib = findings(player, game, 1);
    give(player, jianglib);
    player.send(new Msg.guajijiangliRet({ leixing: 2, jianglib }));
  }

  callWhile(
    game,
    RedPoint.quickBattle,
    (player) => isOpenTo(player, FuncOpen.quickBattle) && hasQuickBattle(player) && priceOf(player) === 0,
  );

  game.on('guanqiajiangli', (player) => {
    const stage = clearedStage(player);
    player.send(new Msg.guanqiajiangliRet({ guanka: stage, mapid: mapOf(stage), jiangli: ratesOf(stage) }));
  });

  game.on('kuaisuzhaodou', (player, { type }) => {
    if (type === 2) fightQuickly(player);
    // Sent after the battle, so the count and the next price are already the new ones. It is sent
    // after a refusal as well.
    tellQuickBattles(player);
  });

  // What was bought may give the player more of them.
  game.onSale(tellQuickBattles);

  function tellQuickBattles(player: Player) {
    player.send(
      new Msg.kuaisuzhaodouRet({
        num: quickBattles(player, game).fought,
        maxnum: quickBattlesFor(player),
        xiaohao: priceOf(player),
      }),
    );
  }

  const quickBattlesFor = (player: Player) => quickBattlesADay + privilegeOf(player, 'quickBattles');
  const hasQuickBattle = (player: Player) => quickBattles(player, game).fought < quickBattlesFor(player);

  /** The first ones of a day are free. */
  const priceOf = (player: Player) =>
    Math.max(quickBattles(player, game).fought - privilegeOf(player, 'freeQuickBattles'), 0) * 20;

  function fightQuickly(player: Player) {
    if (!hasQuickBattle(player)) {
      player.tip('今天的快速战斗次数已用完');
      return;
    }
    // The price has to be taken before `fought` goes up, or the player would pay for the battle
    // after this one.
    if (!pay(player, Currency.diamond, priceOf(player))) return;
    quickBattles(player, game).fought++;
    // `paidUntil` is not touched, so these thirty minutes come on top of the ordinary pay.
    const jiangli = [...earnings(player, minutesOfQuickBattle), crystalsFor(minutesOfQuickBattle)];
    const jianglib = findings(player, game, 4);
    give(player, [...jiangli, ...jianglib]);
    player.send(new Msg.kuaisizhandouitemRet({ jiangli, jianglib }));
    player.did('quickBattle');
  }
};
