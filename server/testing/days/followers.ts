/** Those who follow the hero, and what the hero learns. */
import { petKinds } from '../../../content/art/pets';
import { artifacts, siteOffset } from '../../../content/tables/collectibles';
import { companionKinds } from '../../../content/tables/companions';
import { contractOf } from '../../../content/tables/petGoods';
import { formOf } from '../../../content/tables/pets';
import { kindOf, levelOf as levelOfStar, stars as starKinds } from '../../../content/tables/stars';
import { tables } from '../../../content/tables/tables';
import { arms } from '../../../content/tables/troops';
import { ArmsPanel, ArmsRequest } from '../../../src/constants/ancientWeapons';
import { ArtifactRequest, StarPlace, AstrologSendMsgType as Stars } from '../../../src/constants/collections';
import { BattleSlot, companionFoods, GuaiGuaiSendMsgType as Wild } from '../../../src/constants/companions';
import { GoddessRequest } from '../../../src/constants/goddesses';
import { Currency, ItemBaseType, ItemId } from '../../../src/constants/items';
import { MapId } from '../../../src/constants/maps';
import { MountRequest } from '../../../src/constants/mounts';
import { AdvanceRequest, PetRequest, petSlots, StudyRequest } from '../../../src/constants/pets';
import { Msg } from '../../../src/net/messages';
import { deployedTroop, isOpen, soulsOf, troopOf } from '../../data/army';
import { attributesOf } from '../../data/hero';
import { inBag, rowOf } from '../../data/items';
import { deployedPet, growthOf, type Pet, petsOf } from '../../data/pets';
import type { Player } from '../../framework/game';
import { type Companion, companions, skillIdsOf } from '../../pets/companions/kept';
import type { Regular } from './regular';

const { gold } = Currency;

// Troops
export async function learnSkills(hero: Regular) {
  const { player } = hero;
  // The skills of the hero's own job that have a place on the skill map.
  const tree = Object.values(tables.skillJson).filter(
    ({ Career, SkillMapPosition }) => Career === player.role.job && SkillMapPosition > 0,
  );
  await hero.ask(new Msg.tianfuhuoqushuju({ type: 1 }));
  for (const { id, NeedPlayerGrade } of tree) {
    // The points left are read before each skill, and none left ends the learning. A skill that
    // needs a higher level is only passed over, since one further down the list may need less.
    if (hero.latest(Msg.tianfuhuoqushujuRet)!.dianshu <= 0) return;
    if (NeedPlayerGrade > player.role.lv) continue;
    await hero.game.answer(player, new Msg.tianfushengji({ type: 1, id }));
  }
}

/**
 * Whole-number keys come in rising order, so this is the open arm with the highest id. If none is
 * open the result is NaN, so callers count on at least one.
 */
export const bestArmOf = (player: Player) => Number(Object.keys(arms).findLast((id) => isOpen(player, Number(id))));

/** Fills up the troop before a fight. */
export async function muster({ ask, player, purse }: Regular) {
  const best = bestArmOf(player);
  const { Conat: led } = attributesOf(player);
  const { soldiers } = troopOf(player, best);
  // The smaller of two limits: what 30% of the gold pays for, and what is missing to twice the
  // number the hero leads. With 20,000 gold, a price of 50, 100 led and 40 soldiers, that is the
  // smaller of 120 and 160, thus 120.
  const num = Math.min(Math.floor((purse(gold) * 0.3) / arms[best].price), 2 * led - soldiers);
  // Recruits only when there are fewer soldiers than the hero leads. The surplus bought here then
  // lasts for some fights before gold is spent again.
  if (soldiers < led && num > 0) await ask(new Msg.buduizhaomu({ id: best, num }));
  if (deployedTroop(player)?.id !== best) await ask(new Msg.buduichuzhan({ id: best }));
}

export async function drill(hero: Regular) {
  const { player } = hero;
  await muster(hero);
  const best = bestArmOf(player);
  await hero.repeat(() => new Msg.buduishengji({ buduiid: best }));
  // Starts only above 600 souls, and the inner requests stop at 300. The gap keeps a reserve and
  // avoids starting for just a try or two.
  if (soulsOf(player) > 600) {
    for (let i = 0; i < 12; i++) {
      // Without a message there is nothing to repeat, so the callback checks the souls anew before
      // each try. After up to five tries the replacement is asked for, and this goes on for twelve
      // rounds.
      await hero.repeat(() => (soulsOf(player) > 300 ? new Msg.buduitexingzhuanhuan({ buduiid: best }) : undefined), 5);
      await hero.ask(new Msg.buduitexingtihuanid({ buduiid: best }));
    }
  }
}

export async function carveRunes(hero: Regular) {
  const runes = [9801, 9201, 9911, 9701];
  // Asks for all four, whether or not the hero can have them yet. What counts is the list in the
  // last answer, from which the first two are put into places 1 and 2.
  for (const id of runes) await hero.ask(new Msg.fuwenmianban({ type: 2, id }));
  const stones = inBag(hero.player).filter(({ id }) => rowOf(id)?.Type === ItemBaseType.runeStone);
  const [rune, other] = hero.latest(Msg.fuwenmianbanRet)?.fuwen ?? [];
  if (!rune) return;
  await hero.ask(new Msg.fuwenmianban({ type: 5, id: rune.id, zhaungbeiid: 1 }));
  if (other) await hero.ask(new Msg.fuwenmianban({ type: 5, id: other.id, zhaungbeiid: 2 }));
  for (const { oid } of stones) {
    // Each stone goes to the first rune that still has a next stage. The list is read anew for
    // each stone, so once a rune is fully grown the following stones go to the next.
    const growing = hero.latest(Msg.fuwenmianbanRet)!.fuwen.find(({ id }) => tables.skillJson[id].NextID);
    if (growing) await hero.ask(new Msg.fuwenmianban({ type: 3, id: growing.id, tsid: oid }));
  }
}

/** The strongest pet comes along, the one of the best quality is raised, too, and the others make room for new ones. */
export async function raisePet(hero: Regular) {
  const { ask, player } = hero;
  // Sorts a copy by falling worth and takes the first. Without any pets this is undefined, which
  // the check below catches before anything is sent.
  const by = (worth: (pet: Pet) => number) => [...petsOf(player)].sort((a, b) => worth(b) - worth(a))[0];
  // Quality outweighs growth as long as growth stays below 1,000: quality 3 with growth 50 makes
  // 3,050 and beats quality 2 with growth 900, which makes 2,900.
  const [strongest, finest] = [by(growthOf), by((pet) => 1000 * formOf(pet.id).quality + growthOf(pet))];
  if (!strongest) return;
  if (deployedPet(player) !== strongest) await ask(new Msg.yinglingchuzhan({ oid: strongest.oid }));
  for (const pet of petsOf(player)) {
    // Both favourites are spared. The comparison is by identity, so the pets must be the same
    // objects that `petsOf` gave above.
    if (pet !== strongest && pet !== finest)
      await ask(new Msg.yinglingmianban({ leixing: PetRequest.sacrifice, oid: pet.oid }));
  }
  // The set keeps a pet that is both finest and strongest from being raised twice. The finest
  // comes first and is offered the whole stock of fruit and beads, so the strongest gets only what
  // is left.
  for (const { oid } of new Set([finest, strongest])) {
    const [fruit, bead] = [ItemId.beastFruit, ItemId.spiritBead];
    if (hero.has(fruit)) await ask(new Msg.yinglingqianghua({ oid, itemid: fruit, itemnum: hero.has(fruit) }));
    if (hero.has(bead)) {
      const type = AdvanceRequest.advance;
      await ask(new Msg.yinglingshengxing({ oid, type, itemid: bead, itemnum: hero.has(bead) }));
    }
    await ask(new Msg.yinglingjienng({ oid, type: StudyRequest.anything }));
  }
  await dressPet(hero, strongest);
  // Tries to compose one contract of each kind. Kinds without enough material are simply asked for
  // in vain.
  for (let kind = 0; kind < petKinds.length; kind++)
    await ask(new Msg.hechengfasong({ type: 1, id: contractOf(kind), num: 1 }));
}

async function dressPet({ ask, player }: Regular, { oid, worn }: Pet) {
  for (const [i, position] of petSlots.entries()) {
    // Places are counted from 1 in the messages, but `entries` counts from 0.
    const now = worn.find(({ pos }) => pos === i + 1);
    const better = inBag(player)
      .filter(({ id }) => rowOf(id)?.position === position && (rowOf(id)?.NeedLevel ?? 0) <= player.role.lv)
      .sort((a, b) => rowOf(b.id)!.Quality - rowOf(a.id)!.Quality)[0];
    // Only a higher quality replaces what is worn, so pieces of equal quality aren't swapped back
    // and forth.
    if (better && (!now || rowOf(better.id)!.Quality > rowOf(now.id)!.Quality)) {
      await ask(new Msg.yinglingzhuangbei({ oid, pos: i + 1, itemoid: better.oid }));
    }
  }
  // Strengthens in turns, one step for each piece per round, so that the first piece doesn't use
  // up everything.
  for (let round = 0; round < 3; round++) {
    for (const { oid: itemid } of worn) await ask(new Msg.qianghua({ type: 1, itemid, ewaiitemid: '0' }));
  }
}

/**
 * Sets no limit of its own, so the end is left to `repeat`.
 */
export async function raiseMount(hero: Regular) {
  await hero.repeat(() => new Msg.zuoqimianban({ type: MountRequest.raise }));
}

export async function raiseWeapon(hero: Regular) {
  // Keeps 50 silver and reckons with 6 for each essence: 80 silver makes 30 / 6 = 5. The check for
  // more than 60 makes sure that at least one comes out.
  if (hero.has(ItemId.silver) > 60)
    await hero.ask(
      new Msg.hechengfasong({ type: 1, id: ItemId.armsEssence, num: Math.floor((hero.has(ItemId.silver) - 50) / 6) }),
    );
  await hero.repeat(() => new Msg.arms_func({ type: ArmsRequest.raise, panel: ArmsPanel.weapon }));
  // Parts and stars each have places 1 to 8, and each place gets up to ten tries.
  for (const panel of [ArmsPanel.parts, ArmsPanel.stars]) {
    for (let order = 1; order <= 8; order++)
      await hero.repeat(() => new Msg.arms_func({ type: ArmsRequest.raise, panel, order }), 10);
  }
}

export async function serveGoddesses(hero: Regular) {
  const { ask } = hero;
  const look = async () => {
    await ask(new Msg.nvshengmianban({ type: GoddessRequest.look }));
    return hero.latest(Msg.nvshenmianbanret)!;
  };
  for (const id of (await look()).jihuo) await ask(new Msg.nvshengmianban({ type: GoddessRequest.wake, id }));
  // Looks again, so that goddesses woken just now are in the list and get raised as well.
  const { nvshen } = await look();
  for (const { id } of nvshen) {
    await hero.repeat(() => new Msg.nvshengmianban({ type: GoddessRequest.rise, id, num: 99 }), 20);
    // The number is taken anew for each try, so it follows the flowers still in the bag.
    await hero.repeat(
      () => new Msg.nvshengmianban({ type: GoddessRequest.grow, id, num: hero.has(ItemId.prayerFlower) }),
      3,
    );
    // Rises a second time, since growing may have changed what the first try met.
    await hero.repeat(() => new Msg.nvshengmianban({ type: GoddessRequest.rise, id, num: 99 }), 20);
  }
  if (nvshen[0]) await ask(new Msg.nvshengmianban({ type: GoddessRequest.deploy, id: nvshen[0].id }));
}

/**
 * The kind must be in the table. An unknown id fails here and isn't treated as quality 0.
 */
const qualityOf = (id: number) => companionKinds.find((kind) => kind.id === id)!.quality;

export async function keepCompanions(hero: Regular) {
  const { player } = hero;
  const wild = (type: Wild, more: Partial<Msg.guaiguai> = {}) => hero.ask(new Msg.guaiguai({ type, ...more }));
  // A star weighs as much as 2 steps of quality or 40 levels. Quality 3 at level 40 with 2 stars
  // makes 3 + 2 + 4 = 9.
  const worth = ({ id, lv, stars }: Companion) => qualityOf(id) + lv / 20 + 2 * stars;
  // Worked out anew at each call, because catching and feeding change the list. `sort` works on a
  // copy to leave the kept order alone.
  const favourites = () => [...companions(player).list].sort((a, b) => worth(b) - worth(a)).slice(0, 2);
  const isFavourite = (id: number) => favourites().some((one) => one.id === id);
  for (let stay = 0; stay < 2; stay++) {
    await wild(Wild.OpenGuaiGuaiForest);
    // No visits left, or no answer at all, ends the stays early.
    if (!hero.latest(Msg.guaiguaisenlinmianban)?.num) break;
    await wild(Wild.EnterGuaiGuaiForest);
    await hero.goTo(MapId.monsterForest);
    // Prefers the kinds of the favourites, which need copies to grow.
    const wanted = ({ id }: { id: number }) => qualityOf(id) + (isFavourite(id) ? 10 : 0);
    const seen = hero.latest(Msg.guaiguaisenlinjinruret)?.weizhua ?? [];
    // Tries the seven most wanted ones. Being of a favourite's kind adds 10, so quality 2 of such
    // a kind counts 12 and goes before a stranger of quality 5.
    for (const { oid } of [...seen].sort((a, b) => wanted(b) - wanted(a)).slice(0, 7))
      await wild(Wild.CaptureGuaiGuai, { oid });
    for (let i = 0; i < 5; i++) await wild(Wild.GetBagReward);
    await hero.goTo(MapId.mainCity);
  }
  // Harvests what was made earlier before the same place 1 is used again.
  await wild(Wild.HarvestKaolu, { id: 1 });
  await wild(Wild.MakeKaoLu, { id: 1 });
  // The two friends are fixed for the whole loop, the better one for the main slot and the other
  // as its assistant.
  for (const [i, friend] of favourites().entries()) {
    const { oid } = friend;
    const slot = i === 0 ? BattleSlot.main : BattleSlot.assistant;
    if (friend.slot !== slot) await wild(Wild.ToBattle, { oid, id: slot });
    for (const { id } of companionFoods)
      await hero.repeat(() => new Msg.guaiguai({ type: Wild.LevelUpGuaiGuai, oid, id }), 40);
    // Read only after the friend has been sent to its slot. So the friend itself isn't resting and
    // can't end up as its own food.
    const resting = companions(player).list.filter((one) => one.slot === BattleSlot.rest);
    const alike = resting.filter(({ id, stars }) => id === friend.id && stars === 1);
    await wild(Wild.StarUpGuaiGuai, { oid, oidtab: alike.map((one) => one.oid) });
    const others = resting.filter(({ id }) => !isFavourite(id));
    // Finds the place of the skill with the lowest level: levels 3, 1 and 2 give index 1.
    // `toSorted` leaves the skills in order, which is needed because the same index picks the id
    // from `skillIdsOf`.
    const leastTrained = friend.skills.indexOf(friend.skills.toSorted((a, b) => a.lv - b.lv)[0]);
    // Companions that share no kind with a favourite are used up for that skill, all at once, but
    // only when more than four have gathered.
    if (others.length > 4)
      await wild(Wild.LevelUpSkill, {
        oid,
        id: skillIdsOf(friend)[leastTrained],
        oidtab: others.map((one) => one.oid),
      });
  }
}

export async function readStars(hero: Regular) {
  const { ask } = hero;
  const stars = (type: Stars, more: Partial<Msg.zhanxingmianban> = {}) =>
    ask(new Msg.zhanxingmianban({ type, ...more }));
  await stars(Stars.openStarBagPanel);
  // All stars that are not chosen become one.
  if (hero.latest(Msg.zhanxingxingyunmianban)!.bg.length > 5) await stars(Stars.aKeyEat, { ida: StarPlace.bag });
  for (let i = 0; i < 3; i++) await stars(Stars.onceAstolog, { xingqiouid: 1 });
  // At most a fifth of the gold goes into this, and nothing if that is 5,000 or less: 30,000 gold
  // gives 6,000, while 25,000 gives none.
  const budget = Math.floor(hero.purse(gold) * 0.2);
  if (budget > 5000) await stars(Stars.autoAstolog, { ida: 3, idb: budget, idc: 1 });
  await stars(Stars.aKeyRecive);
  const look = async () => {
    await stars(Stars.openStarBagPanel);
    const { bg, zbbg, zbbaoguonum } = hero.latest(Msg.zhanxingxingyunmianban)!;
    const best = new Map<number, Msg.zhanxingxinghunDB>();
    // Goes from the lowest rank to the highest, so a later star overwrites an earlier one of its
    // kind. In the end one star per kind is left, the best.
    for (const star of [...bg, ...zbbg].sort((a, b) => rankOf(a.id) - rankOf(b.id))) {
      if (starKinds[kindOf(star.id) - 1].gives) best.set(kindOf(star.id), star);
    }
    // No more are chosen than there are places to wear them, the highest ranks first.
    const chosen = [...best.values()].sort((a, b) => rankOf(b.id) - rankOf(a.id)).slice(0, zbbaoguonum);
    return { bg, zbbg, chosen };
  };
  const { zbbg, chosen } = await look();
  // Takes off what wasn't chosen, which frees the places for the better ones and turns the old
  // ones into food.
  for (const star of zbbg.filter((one) => !chosen.includes(one))) await stars(Stars.equipOutStar, { ida: star.oid });
  // The least grown of the chosen stars eats all that are left over.
  const hungry = chosen
    .filter(({ id }) => levelOfStar(id) < 10)
    .sort((a, b) => levelOfStar(a.id) - levelOfStar(b.id))[0];
  // The eater is looked for in the bag below, so a worn star has to be taken off before it can
  // eat.
  if (hungry && zbbg.includes(hungry)) await stars(Stars.equipOutStar, { ida: hungry.oid });
  const now = await look();
  const eater = now.bg.find(({ id }) => id === hungry?.id);
  // Chosen stars are never food, nor is the eater. When nothing else lies in the bag the request
  // is left out.
  const food = now.bg.filter((star) => star !== eater && !now.chosen.includes(star)).map(({ oid }) => oid);
  if (eater && food.length > 0) await stars(Stars.onceEatBatch, { ida: eater.oid, lianxutunshi: food });
  // Looks once more, because eating has changed the bag and may have changed the choice.
  for (const { oid } of (await look()).chosen) await stars(Stars.equipStar, { ida: oid });
}

/**
 * Quality comes first, the level decides within it: quality 4 at level 2 makes 402 and beats
 * quality 3 at level 9 with 309.
 */
const rankOf = (id: number) => 100 * starKinds[kindOf(id) - 1].quality + levelOfStar(id);

export async function digRelics(hero: Regular) {
  const relic = (type: ArtifactRequest, id: number, num = 1) => hero.ask(new Msg.shenqimianban({ type, id, num }));
  // The scrolls have consecutive ids, which is what makes this loop over a range possible.
  for (let scroll = ItemId.powerScroll; scroll <= ItemId.legendScroll; scroll++) {
    // Reckons with 40 scrolls for each dig: 95 scrolls are enough for 2, and 15 stay in the bag.
    const times = Math.floor(hero.has(scroll) / 40);
    if (times > 0) await relic(ArtifactRequest.dig, siteOffset + scroll, times);
  }
  await relic(ArtifactRequest.all, 0);
  await relic(ArtifactRequest.fragments, 0);
  // Fragments by id, so that the amount held can be compared with the need of each artifact. A
  // missing fragment counts as 0.
  const held = new Map(hero.latest(Msg.shenqisuipianbaoguoret)!.bg.map(({ id, n }) => [id, n]));
  for (const { id, lv, maxlv, xhn } of hero.latest(Msg.shengqisuoyoushujuret)!.sqshuju) {
    const { fragment } = artifacts.find((one) => one.id === id)!;
    // The last step has a request of its own. With a `maxlv` of 5, level 3 is upgraded and level 4
    // is awakened.
    if (lv < maxlv && (held.get(fragment) ?? 0) >= xhn)
      await relic(lv + 1 === maxlv ? ArtifactRequest.awaken : ArtifactRequest.upgrade, id);
  }
}

export async function openBox(hero: Regular) {
  // The callback checks the tickets again before each try, as one of the ten may use up the last.
  if (hero.has(ItemId.boxTicket))
    await hero.repeat(() => (hero.has(ItemId.boxTicket) ? new Msg.molongbaoxiang({ type: 1 }) : undefined), 10);
}
