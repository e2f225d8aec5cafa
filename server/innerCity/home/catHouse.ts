/*
 * Runs the corners of the cat house, where a placed piece of furniture waits for a cat and is then
 * exchanged for goods and gold. One request type carries placing, collecting and removing.
 * Whatever it did, the alarm is set anew and the present state is sent. What cats leave behind
 * pays for later pieces and is kept in the same share as the corners, not in the bag.
 */
import { catGoodsCount, catRows, catWaits, firstCatGood } from '../../../content/tables/home';
import { RedPoint } from '../../../src/constants/functions';
import { CatRequest as Ask } from '../../../src/constants/home';
import { Currency } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import { callWhile } from '../../data/redPoints';
import { earn, pay } from '../../data/wealth';
import { Alarm } from '../../framework/alarm';
import { minute } from '../../framework/clock';
import type { Game, Player } from '../../framework/game';
import { share } from '../../framework/shares';

interface Corner {
  thing: number;
  /** When the cat comes. */
  catAt: number;
}

const corners = [1, 2, 3, 4, 5];
const plainGoods = 4;

const house = share('catHouse', () => ({
  corners: {} as Record<number, Corner | undefined>,
  goods: {} as Record<number, number>,
}));

/** From 1, the plainest, to 5. */
const choiceOf = (thing: number) => thing % 10_000;

/** Reads entries such as "1003=2". */
const costOf = (thing: number) => {
  // Empty materials are dropped, so a piece costs at most three pairs. "1003=2" becomes [1003, 2].
  const { Material1, Material2, material3 } = catRows[thing];
  return [Material1, Material2, material3].filter(Boolean).map((text) => text.split('=').map(Number));
};

/** After a while a cat comes to each piece of furniture and leaves something. That uses up the piece. */
export default (game: Game) => {
  const now = () => game.clock.now();
  // Emptied corners stay in the record as undefined; flatMap drops them.
  const all = (player: Player) => Object.values(house(player).corners).flatMap((corner) => corner ?? []);

  const alarm = new Alarm(game, (player) => all(player).map(({ catAt }) => catAt), tell);
  callWhile(game, RedPoint.catHome, (player) => all(player).some(({ catAt }) => catAt <= now()));

  game.on('maozhiwumianban', (player, { leixing, weizhiid, fangzhiid }) => {
    if (leixing === Ask.place) place(player, weizhiid, fangzhiid);
    if (leixing === Ask.collect) collect(player, weizhiid);
    if (leixing === Ask.remove) remove(player, weizhiid);
    // Set after the deed, because placing, collecting and removing change the times it has to
    // watch.
    alarm.set(player);
    tell(player);
  });

  function place(player: Player, corner: number, thing: number) {
    const kept = house(player);
    // The number of a piece holds its corner and its choice: 20003 is choice 3 for corner 2. Being
    // in catRows also makes the lookups below possible.
    const isFitting = corners.includes(corner) && Math.floor(thing / 10_000) === corner && thing in catRows;
    if (!isFitting || kept.corners[corner]) return;
    const cost = costOf(thing);
    if (cost.some(([id, num]) => (kept.goods[id] ?? 0) < num)) {
      player.tip('材料不足');
      return;
    }
    // Paid after the materials are known to suffice and before they are used up, so a lack of
    // either leaves the other untouched.
    if (!pay(player, Currency.gold, catRows[thing].GonsumptionGold)) return;
    for (const [id, num] of cost) kept.goods[id] -= num;
    kept.corners[corner] = { thing, catAt: now() + catWaits[choiceOf(thing) - 1] * minute };
  }

  function collect(player: Player, corner: number) {
    const kept = house(player);
    const visited = kept.corners[corner];
    // At the very moment of catAt the cat counts as there, as it does for the red point.
    if (!visited || visited.catAt > now()) return;
    const { ObtainGod, Quality } = catRows[visited.thing];
    const kinds = Quality > 3 ? catGoodsCount : plainGoods;
    // One to three finds, each of 1 to Quality + 1 pieces, so up to 3 at quality 2. The same kind
    // may come up twice and is then added twice.
    const huoqu = Array.from({ length: 1 + Math.floor(game.random() * 3) }, () => ({
      id: firstCatGood + Math.floor(game.random() * kinds),
      num: 1 + Math.floor(game.random() * (Quality + 1)),
    }));
    // Cleared before the rewards are given, so that a repeated request finds an empty corner.
    kept.corners[corner] = undefined;
    for (const { id, num } of huoqu) kept.goods[id] = (kept.goods[id] ?? 0) + num;
    earn(player, Currency.gold, ObtainGod);
    player.send(new Msg.maozhiwushouhuoRet({ huoqu }));
    player.did('welcomeCat');
  }

  /** Not possible once the cat is there. */
  function remove(player: Player, corner: number) {
    const kept = house(player);
    const placed = kept.corners[corner];
    // Collecting and removing exclude each other by catAt. Removing gives back neither gold nor
    // materials.
    if (placed && placed.catAt > now()) kept.corners[corner] = undefined;
  }

  function tell(player: Player) {
    const kept = house(player);
    const maomi = corners.map((weizhiid) => {
      const corner = kept.corners[weizhiid];
      if (!corner) return { weizhiid };
      const left = game.clock.secondsUntil(corner.catAt);
      // While time is left the cat is sent as 0, and afterwards as the choice number of its piece.
      return { weizhiid, fangzhiid: corner.thing, maomilv: left ? 0 : choiceOf(corner.thing), shengyushijian: left };
    });
    const cailiao = Object.entries(kept.goods).map(([id, num]) => ({ id: Number(id), num }));
    player.send(new Msg.maozhiwumianbanRet({ maomi, cailiao }));
  }
};
