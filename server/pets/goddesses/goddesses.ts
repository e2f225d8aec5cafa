/*
 * Handles the goddess panel: waking with shards, levelling with flowers, gaining stars and
 * choosing who is deployed. Each request passes through fulfil, which checks access and whether
 * she is awake before it runs a deed, and the full panel is sent afterwards even if the wish was
 * refused. The rules of growth and the saved list come from kept. The gifts of all awake goddesses
 * are registered as a source of the hero's strength, whether or not they are deployed.
 */
import { kindOfGoddess } from '../../../content/tables/goddesses';
import { shardOfGoddess } from '../../../content/tables/goddessGoods';
import { goddessSkillId } from '../../../content/tables/skills';
import { FuncOpenByDay, RedPoint } from '../../../src/constants/functions';
import { GoddessRequest as Wish } from '../../../src/constants/goddesses';
import { ItemId } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import { strengthenBy, tellStrength } from '../../data/hero';
import { countOf, takeKinds, tellBag } from '../../data/items';
import { callWhile } from '../../data/redPoints';
import { hasOpened } from '../../data/unlocking';
import type { Game, Player } from '../../framework/game';
import {
  allIds,
  canRise,
  expForLevel,
  findGoddess,
  flowersForLevel,
  type Goddess,
  giftsOfLevel,
  giftsOfStars,
  goddesses,
  grow,
  hasAllStars,
  isFullyGrown,
  levelForStar,
  rise,
  shardsForStar,
  shardsToWake,
  wake,
} from './kept';

strengthenBy((player) =>
  goddesses(player)
    .list.flatMap((goddess) => [...giftsOfLevel(goddess, goddess.lv), ...giftsOfStars(goddess)])
    .map(({ id, n }) => ({ shuxingid: id, shuxingnum: n })),
);

const shardFor = (id: number) => shardOfGoddess(kindOfGoddess(id));
const shardsOf = (player: Player, id: number) => countOf(player, shardFor(id));

const canWake = (player: Player) => (id: number) =>
  !findGoddess(player, id) && shardsOf(player, id) >= shardsToWake(id);
/**
 * Adds the shards she has already taken to those in the bag. At three stars she needs 4, so 1
 * given and 3 in the bag are enough.
 */
const canGainStar = (player: Player) => (goddess: Goddess) =>
  canRise(goddess) && goddess.shards + shardsOf(player, goddess.id) >= shardsForStar(goddess.stars);

/** What is done for a goddess who is awake. She takes no more than she needs and the player has. */
const deeds: Partial<Record<Wish, (player: Player, goddess: Goddess, num: number) => void>> = {
  [Wish.grow](player, goddess, num) {
    // May be zero or negative, as num comes from the client. The test for fewer than 1 below stops
    // both.
    const flowers = Math.min(num, countOf(player, ItemId.prayerFlower));
    // A request must be covered in full or at least reach the next level. With 1 flower held and 2
    // needed, asking for 5 is refused, while asking for 1 works. The payment is what grow returns,
    // so flowers left over at the highest level stay in the bag.
    if (isFullyGrown(goddess)) player.tip('她已经满级了');
    else if (flowers < Math.min(num, flowersForLevel(goddess)) || flowers < 1) player.tip('祈愿花不足');
    else takeKinds(player, [{ id: ItemId.prayerFlower, num: grow(goddess, flowers) }]);
  },

  [Wish.rise](player, goddess, num) {
    // Fewer shards than a star needs are accepted and kept on the goddess as progress.
    const shards = Math.min(num, shardsOf(player, goddess.id));
    if (hasAllStars(goddess)) player.tip('她已经满星了');
    else if (!canRise(goddess)) player.tip(`先让她升到${levelForStar(goddess.stars)}级吧`);
    else if (shards < 1) player.tip('女神碎片不足');
    else takeKinds(player, [{ id: shardFor(goddess.id), num: rise(goddess, shards) }]);
  },

  [Wish.deploy](player, { id }) {
    goddesses(player).deployed = id;
  },
};

/**
 * Goddesses wake up when enough shards have been found. Each makes the hero stronger, and one of them can join in
 * fights.
 */
export default (game: Game) => {
  callWhile(game, RedPoint.nvshen, (player) => {
    // A call needs something that can be done now: a goddess to wake or a star to gain. Flowers
    // alone don't raise it.
    const isCalled = allIds.some(canWake(player)) || goddesses(player).list.some(canGainStar(player));
    return isCalled && hasOpened(player, FuncOpenByDay.nvshen);
  });

  game.on('nvshengmianban', (player, { type, id, num }) => {
    // Whole numbers only, so that 2.9 flowers count as 2.
    if (type !== Wish.look) fulfil(player, type, id, Math.floor(num));
    tell(player);
  });

  function fulfil(player: Player, type: Wish, id: number, num: number) {
    // She is undefined while asleep. Waking, and deploying 0 to send nobody, are therefore handled
    // before the test that demands an awake goddess.
    const goddess = findGoddess(player, id);
    if (!hasOpened(player, FuncOpenByDay.nvshen)) player.tip('女神还没有听见你的呼唤');
    else if (type === Wish.wake) answerCall(player, id);
    else if (type === Wish.deploy && id === 0) goddesses(player).deployed = 0;
    else if (!goddess) player.tip('当前女神未激活');
    else {
      // Types without a deed do nothing. Bag and strength are sent in any case, after the deed has
      // changed them.
      deeds[type]?.(player, goddess, num);
      tellBag(player);
      tellStrength(player);
    }
  }

  function answerCall(player: Player, id: number) {
    // Unknown ids must stop here, before they are used to look up a shard and a price. A second
    // wish for the same goddess ends without paying.
    if (!allIds.includes(id) || findGoddess(player, id)) return;
    // Tests and pays in one step, so she is added only once the shards are gone.
    if (!takeKinds(player, [{ id: shardFor(id), num: shardsToWake(id) }])) {
      player.tip('女神碎片不足');
      return;
    }
    wake(player, id);
    tellBag(player);
    tellStrength(player);
    player.did('wakeGoddess');
  }
};

function tell(player: Player): void {
  const { list } = goddesses(player);
  const things = [ItemId.prayerFlower, ...allIds.map(shardFor)];
  player.send(
    new Msg.nvshenmianbanret({
      sjid: list.filter(canGainStar(player)).map(({ id }) => id),
      jihuo: allIds.filter(canWake(player)),
      nvshen: list.map((goddess) => recordOf(player, goddess)),
      item: things.map((id) => ({ id, n: countOf(player, id) })),
    }),
  );
}

function recordOf(player: Player, goddess: Goddess) {
  const { id, lv, exp, stars, shards } = goddess;
  // At the highest level there is no next one, so its cost and gifts are sent as 0 or empty and
  // level lv + 1 is never looked up.
  const isGrown = isFullyGrown(goddess);
  return {
    id,
    lv,
    exp,
    maxexp: isGrown ? 0 : expForLevel(lv),
    jcsx: giftsOfLevel(goddess, lv),
    xjsx: isGrown ? [] : giftsOfLevel(goddess, lv + 1),
    uplvid: isGrown ? 0 : ItemId.prayerFlower,
    uplvnum: isGrown ? 0 : flowersForLevel(goddess),
    sz: goddesses(player).deployed === id ? 1 : 0,
    xlv: stars,
    jinengid: goddessSkillId(kindOfGoddess(id), stars),
    spid: shardFor(id),
    spexp: shards,
    spmaxexp: hasAllStars(goddess) ? 0 : shardsForStar(stars),
    shengjielv: levelForStar(stars),
    xjcsx: giftsOfStars(goddess),
  };
}
