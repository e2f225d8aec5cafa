/** What the hero wears, and what can be made of it. */
import { equipmentId, gemKinds, highestJewel, jewelId, kindsOfPieces, tierFor } from '../../../content/tables/items';
import { FashionRequest } from '../../../src/constants/collections';
import { FuncOpen } from '../../../src/constants/functions';
import { Currency, ItemBaseType, ItemId, JewelType } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import { firstSlotOfSecond } from '../../data/hero';
import { type Item, inBag, rowOf, worn } from '../../data/items';
import { highestLevel } from '../../role/forging/strengthen';
import { compose } from './gifts';
import type { Regular } from './regular';

const { gold, diamond } = Currency;

// At the smith's
const pieces = ({ player }: Regular) => worn(player).toSorted((a, b) => a.pos - b.pos);
/**
 * Slots from `firstSlotOfSecond` on belong to the second role and are left out here.
 */
const ownPieces = (hero: Regular) => pieces(hero).filter(({ pos }) => pos < firstSlotOfSecond);

/** Composes pieces of a higher tier from older ones, as long as there is material. */
export async function wearBest(hero: Regular) {
  const { job, lv } = hero.player.role;
  for (let kind = 1; kind <= kindsOfPieces; kind++) {
    // Tiers go upwards, so a piece that was just composed can be the material for the next tier in
    // the same pass.
    for (let tier = 2; tier <= tierFor(lv); tier++)
      if (hero.has(equipmentId(job, kind, tier - 1))) await compose(hero, equipmentId(job, kind, tier), 1);
  }
  await hero.wearBest();
}

/** How many levels the second role's pieces may stay behind. */
const lagOfSecond = 3;

export async function strengthen(hero: Regular) {
  const begun = hero.purse(gold);
  // Stops once 45% of the gold held at the start is spent: from 10,000 it goes on while more than
  // 5,500 is left. As this is checked before a request, the last one may go below that.
  for (let isAny = true; isAny && hero.affords(0.45, begun) && hero.timeLeft > 0; ) {
    isAny = false;
    // A second role's piece at 7 ranks level with the hero's own at 10, and at 6 it goes first.
    // The sort is stable, so the lower slot wins a tie.
    const turnOf = ({ pos, qhlv = 0 }: Item) => qhlv + (pos < firstSlotOfSecond ? 0 : lagOfSecond);
    const weakest = pieces(hero)
      .sort((a, b) => turnOf(a) - turnOf(b))
      .filter(({ id, qhlv = 0 }) => qhlv < highestLevel(rowOf(id)!))[0];
    if (!weakest) return;
    // Up to level 5 no stone is used and '0' is sent instead. Above that a blessed stone is
    // preferred to a lucky one.
    const clover =
      (weakest.qhlv ?? 0) > 5
        ? hero.itemOf(hero.has(ItemId.blessedStone) ? ItemId.blessedStone : ItemId.luckyStone)
        : '0';
    const before = hero.purse(gold);
    await hero.ask(new Msg.qianghua({ type: 1, itemid: weakest.oid, ewaiitemid: clover }));
    // If no gold was spent, the request had no effect, and the same piece would be chosen again
    // until the time ran out.
    isAny = hero.purse(gold) < before;
  }
}

export async function refine(hero: Regular) {
  const { ask } = hero;
  // Keeps at least 300 ore back, counting 12 for a crystal: 460 ore give floor(160 / 12) = 13.
  if (hero.has(ItemId.ore) > 400)
    await hero.ask(
      new Msg.hechengfasong({ type: 1, id: ItemId.crystal, num: Math.floor((hero.has(ItemId.ore) - 300) / 12) }),
    );
  await ask(new Msg.posjingtong({ type: 1 }));
  await hero.repeat(() => {
    // Read anew for each request, so the lowest place changes as the levels rise. The list is
    // copied, as sorting it in place would reorder the stored message.
    const [lowest] = [...hero.latest(Msg.posjingtongret)!.sj].sort((a, b) => a.lv - b.lv);
    return new Msg.posjingtong({ type: 2, pos: lowest.pos });
  });
}

/**
 * Values above 60 count for a twelfth, so 120 adds 10, while 60 still adds 60.
 */
const sumOf = (washed: readonly { sxnum?: number }[] = []) =>
  washed.reduce((sum, { sxnum = 0 }) => sum + (sxnum > 60 ? sxnum / 12 : sxnum), 0);

export async function wash(hero: Regular) {
  for (const { oid, id } of ownPieces(hero)) {
    for (
      let i = 0;
      i < 4 && (rowOf(id)!.NeedLevel ?? 0) >= 10 && hero.has(ItemId.washStone) >= rowOf(id)!.Quality;
      i++
    ) {
      await hero.ask(new Msg.xilianitem({ type: 1, id: oid, daojuyouxian: 1 }));
      const now = pieces(hero).find((piece) => piece.oid === oid)!;
      // The roll is only an offer until type 2 accepts it. An equal or lower sum is left alone,
      // and the piece keeps what it has.
      if (sumOf(hero.latest(Msg.xilianitemtihuanRet)!.xilian) > sumOf(now.xilian))
        await hero.ask(new Msg.xilianitem({ type: 2, id: oid }));
    }
  }
}

export async function tattoo(hero: Regular) {
  // One place for every five levels, up to eight: level 23 gives 4, and below level 5 there is
  // none.
  const places = Math.min(Math.floor(hero.player.role.lv / 5), 8);
  for (let pos = 1; pos <= places; pos++) {
    const kind = hero.has(ItemId.goldenInk) >= 100 ? 2 : 1;
    if (hero.has(kind === 2 ? ItemId.goldenInk : ItemId.ink) < 100) return;
    await hero.ask(new Msg.wenshengmianban({ type: 2, pos, xhid: kind }));
    const { sj } = hero.latest(Msg.wenshengsuijifanhui)!;
    // A place without a tattoo counts as 0, so any positive roll is taken there.
    if (sj && sj.sjzsxnum + sj.sjfsxnum > (sj.zsxnum ?? 0) + (sj.fsxnum ?? 0))
      await hero.ask(new Msg.wenshengmianban({ type: 3, pos }));
  }
}

const isJewel = ({ id }: Item) =>
  rowOf(id)?.Type === ItemBaseType.jewel && rowOf(id)?.SonType === JewelType.playerJewel;

export async function setJewels(hero: Regular) {
  // Goes from low to high, so that new jewels can count towards the three needed for the next
  // level.
  for (let level = 2; level <= highestJewel; level++) {
    for (let kind = 0; kind < gemKinds; kind++)
      if (hero.has(jewelId(kind, level - 1)) >= 3) await compose(hero, jewelId(kind, level));
  }
  const closed = pieces(hero).flatMap(({ baoshi = [] }) => baoshi.filter((jewel) => jewel === -1)).length;
  if (closed > hero.has(ItemId.drill)) {
    if (hero.has(ItemId.ore) > 150) await compose(hero, ItemId.silver, 4);
    await compose(hero, ItemId.drill, 2);
  }
  for (const { oid } of pieces(hero)) {
    for (let socket = 1; socket <= 4; socket++) {
      // -1 means a closed socket, 0 an empty one, and anything above is the id of the jewel in it.
      // It is a function because the requests below change the answer.
      const held = () => pieces(hero).find((piece) => piece.oid === oid)!.baoshi?.[socket - 1] ?? -1;
      if (held() === -1 && hero.has(ItemId.drill))
        await hero.ask(new Msg.baoshi({ id: oid, weihziid: socket, typeb: 1 }));
      const [best] = inBag(hero.player)
        .filter(isJewel)
        .sort((a, b) => rowOf(b.id)!.Quality - rowOf(a.id)!.Quality);
      if (held() < 0 || !best || (held() > 0 && rowOf(held())!.Quality >= rowOf(best.id)!.Quality)) continue;
      // A weaker jewel is taken out before the better one is put in.
      if (held() > 0) await hero.ask(new Msg.baoshi({ id: oid, weihziid: socket, typeb: 3 }));
      await hero.ask(new Msg.baoshi({ id: oid, weihziid: socket, baoshiid: best.oid, typeb: 2 }));
    }
  }
}

/** Decomposes the pieces that are no better than those that are worn. */
export async function tidyUp(hero: Regular) {
  if (!hero.isOpen(FuncOpen.make)) return;
  // Must come first: what is still in the bag afterwards is spare, whereas a better piece found
  // today would otherwise be decomposed.
  await hero.wearBest();
  const left = inBag(hero.player).filter(({ id }) =>
    [ItemBaseType.equip, ItemBaseType.decomposeEquip].includes(rowOf(id)!.Type),
  );
  // Sent in batches of ten, so 23 pieces make requests of 10, 10 and 3.
  for (let i = 0; i < left.length; i += 10)
    await hero.ask(new Msg.fenjie({ type: 1, sj: left.slice(i, i + 10).map(({ oid: id }) => ({ id })) }));
  // A few more cells cost little.
  if (inBag(hero.player).length > 36 && hero.purse(diamond) > 100)
    await hero.ask(new Msg.zhenglibaoguomsg({ type: 2 }));
}

export async function dress(hero: Regular) {
  for (let fashionId = 1; fashionId <= 10; fashionId++)
    await hero.ask(new Msg.shizhuang({ type: FashionRequest.activate, fashionId }));
}
