/*
 * Sells technologies for light crystals; their levels add to the hero's attributes or bring
 * materials over time. `seminary` keeps the levels and the moment up to which materials have been
 * paid. Deliveries happen on entering, at intervals while the player stays, and just before a
 * level rises. The same objections decide whether research is refused and whether the red point is
 * lit.
 */
import { highestTechnologyAt, technologiesAt } from '../../content/tables/buildings';
import { mastery, materialsAnHour, pageSize, type Technology, technologies } from '../../content/tables/seminary';
import { buildingType } from '../../src/constants/buildings';
import { RedPoint } from '../../src/constants/functions';
import { ItemId } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { levelOf } from '../data/buildings';
import { strengthenBy, tellStrength } from '../data/hero';
import { countOf, takeKinds, tellBag } from '../data/items';
import { callWhile } from '../data/redPoints';
import { earn } from '../data/wealth';
import { hour, minute } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { share } from '../framework/shares';

/** In this time, each level of a technology brings one piece of its material. */
const piece = hour / materialsAnHour;
const delivery = 10 * minute;
/** Materials of a longer absence are lost. */
const longestAbsence = 12 * hour;

const seminary = share('seminary', () => ({
  levels: {} as Record<number, number>,
  /** Until when materials were paid out. */
  deliveredUntil: 0,
}));

const researched = (player: Player, { id }: Technology) => seminary(player).levels[id] ?? 0;
/**
 * The first level costs 5 crystals, the second 8, the third 11.
 */
const costOf = (lv: number) => 5 + 3 * lv;

strengthenBy((player) =>
  technologies.flatMap((technology) => {
    // Technologies without an attribute add no strength.
    const { attribute, each } = technology;
    return attribute ? [{ shuxingid: attribute, shuxingnum: each * researched(player, technology) }] : [];
  }),
);

/** Here light crystals buy technologies. */
export default (game: Game) => {
  // What has gathered during the absence is paid first; then the regular deliveries begin.
  game.onEnter((player) => {
    deliver(player);
    waitForDelivery(player);
  });
  callWhile(game, RedPoint.Seminary, (player) =>
    taughtTo(player).some((technology) => !objectionTo(player, technology)),
  );

  /** Only whole pieces are paid out. The rest of the time counts for the next delivery. */
  function deliver(player: Player) {
    const kept = seminary(player);
    const now = game.clock.now();
    // A `deliveredUntil` of 0 means never paid, so counting starts now and nothing is due. After
    // 20 hours away, only the last 12 count.
    const from = Math.max(kept.deliveredUntil || now, now - longestAbsence);
    const pieces = Math.floor((now - from) / piece);
    // Moves on by whole pieces instead of to `now`. If a piece took two minutes, five minutes
    // would pay two and leave one minute for next time.
    kept.deliveredUntil = from + pieces * piece;
    for (const technology of pieces > 0 ? technologies : []) {
      const num = pieces * researched(player, technology);
      if (technology.material && num > 0) earn(player, technology.material, num);
    }
  }

  // Each delivery orders the next one, which makes a chain for as long as the player stays.
  function waitForDelivery(player: Player) {
    game.clock.once(delivery, () => {
      // Ends the chain after a logout. After a new login the map holds another object, so the old
      // chain stops and can't run beside the new one.
      if (game.players.get(player.role.oid) !== player) return;
      deliver(player);
      waitForDelivery(player);
    });
  }

  game.on('shenxueyuanhuoqu', tell);

  game.on('shenxueyuankejishengji', (player, { id }) => {
    // Searching only what is taught refuses unknown ids as well as those not yet open.
    const technology = taughtTo(player).find((one) => one.id === id);
    const refusal = technology ? objectionTo(player, technology) : '这门科技还没有开放';
    if (refusal) player.tip(refusal);
    else research(player, technology!);
    tell(player);
  });

  function research(player: Player, { id }: Technology) {
    const { levels } = seminary(player);
    const lv = levels[id] ?? 0;
    if (!takeKinds(player, [{ id: ItemId.lightCrystal, num: costOf(lv) }])) return;
    // Must come before the level rises: the time gone by is paid at the old level, and only later
    // time at the new one.
    deliver(player);
    levels[id] = lv + 1;
    tellBag(player);
    tellStrength(player);
    player.did('research');
  }
};

/**
 * One mastered technology of the first page is enough; those on the second don't count.
 */
export const hasSecondPage = (player: Player) =>
  technologies.slice(0, pageSize).some((technology) => researched(player, technology) >= mastery);

const taughtTo = (player: Player): readonly Technology[] =>
  hasSecondPage(player)
    ? technologies
    : technologies.slice(0, technologiesAt(levelOf(player, buildingType.godCollege)));

/**
 * The college level limits how far a technology can rise, and that is checked before the crystals.
 */
function objectionTo(player: Player, technology: Technology): string | undefined {
  const lv = researched(player, technology);
  if (lv >= highestTechnologyAt(levelOf(player, buildingType.godCollege))) return '神学院的等级还不够';
  return countOf(player, ItemId.lightCrystal) < costOf(lv) ? '光晶不足' : undefined;
}

function tell(player: Player) {
  const shuju = taughtTo(player).map((technology) => {
    const { id, name, each } = technology;
    const lv = researched(player, technology);
    // The effect now and after the next level: with 30 for each level, level 2 sends 60 and 90.
    return { id, lv, name, xiaohao: costOf(lv), shuju: each * lv, lvshuju: each * (lv + 1) };
  });
  player.send(new Msg.shenxueyuanhuoquRet({ guangjing: countOf(player, ItemId.lightCrystal), shuju }));
}
