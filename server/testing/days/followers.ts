/** Who goes with him, and what he learns himself. */
import { artifacts, siteOffset } from '../../../content/tables/collectibles';
import { companionKinds } from '../../../content/tables/companions';
import { kindOf, levelOf as levelOfStar, stars as starKinds } from '../../../content/tables/stars';
import { tables } from '../../../content/tables/tables';
import { arms } from '../../../content/tables/troops';
import { ArmsPanel, ArmsRequest } from '../../../src/constants/ancientWeapons';
import { buildingType } from '../../../src/constants/buildings';
import { ArtifactRequest, StarPlace, AstrologSendMsgType as Stars } from '../../../src/constants/collections';
import { BattleSlot, companionFoods, GuaiGuaiSendMsgType as Wild } from '../../../src/constants/companions';
import { GoddessRequest } from '../../../src/constants/goddesses';
import { Currency, ItemBaseType, ItemId } from '../../../src/constants/items';
import { MapId } from '../../../src/constants/maps';
import { MountRequest } from '../../../src/constants/mounts';
import { AdvanceRequest, petSlots, StudyRequest } from '../../../src/constants/pets';
import { Msg } from '../../../src/net/messages';
import { deployedTroop, soulsOf, troopOf } from '../../data/army';
import { levelOf } from '../../data/buildings';
import { attributesOf } from '../../data/hero';
import { inBag, rowOf } from '../../data/items';
import { deployedPet } from '../../data/pets';
import { companions, skillIdsOf } from '../../pets/companions/kept';
import type { Regular } from './regular';

const { gold } = Currency;

// Troops
export async function learnSkills(hero: Regular) {
  const { player } = hero;
  const tree = Object.values(tables.skillJson).filter(
    ({ Career, SkillMapPosition }) => Career === player.role.job && SkillMapPosition > 0,
  );
  await hero.ask(new Msg.tianfuhuoqushuju({ type: 1 }));
  for (const { id, NeedPlayerGrade } of tree) {
    if (hero.latest(Msg.tianfuhuoqushujuRet)!.dianshu <= 0) return;
    if (NeedPlayerGrade > player.role.lv) continue;
    await hero.game.answer(player, new Msg.tianfushengji({ type: 1, id }));
  }
}

export async function drill(hero: Regular) {
  const { player } = hero;
  const open = Object.entries(arms).filter(
    ([id]) => (tables.troopsJson[Number(id)].openLevel ?? 1) <= Math.max(levelOf(player, buildingType.soilderCamp), 4),
  );
  const best = Number(open.at(-1)![0]);
  const led = deployedTroop(player);
  const wanted = attributesOf(player).Conat;
  const price = arms[best].price;
  const num = Math.min(Math.floor((hero.purse(gold) * 0.3) / price), wanted * 2 - troopOf(player, best).soldiers);
  if (num > 0) await hero.ask(new Msg.buduizhaomu({ id: best, num }));
  if (led?.id !== best) await hero.ask(new Msg.buduichuzhan({ id: best }));
  await hero.repeat(() => new Msg.buduishengji({ buduiid: best }));
  if (soulsOf(player) > 600) {
    for (let i = 0; i < 12; i++) {
      await hero.repeat(() => (soulsOf(player) > 300 ? new Msg.buduitexingzhuanhuan({ buduiid: best }) : undefined), 5);
      await hero.ask(new Msg.buduitexingtihuanid({ buduiid: best }));
    }
  }
}

export async function carveRunes(hero: Regular) {
  const runes = [9801, 9201, 9911, 9701];
  for (const id of runes) await hero.ask(new Msg.fuwenmianban({ type: 2, id }));
  const stones = inBag(hero.player).filter(({ id }) => rowOf(id)?.Type === ItemBaseType.runeStone);
  const [rune, other] = hero.latest(Msg.fuwenmianbanRet)?.fuwen ?? [];
  if (!rune) return;
  await hero.ask(new Msg.fuwenmianban({ type: 5, id: rune.id, zhaungbeiid: 1 }));
  if (other) await hero.ask(new Msg.fuwenmianban({ type: 5, id: other.id, zhaungbeiid: 2 }));
  for (const { oid } of stones) {
    const { id } = hero.latest(Msg.fuwenmianbanRet)!.fuwen[0];
    await hero.ask(new Msg.fuwenmianban({ type: 3, id, tsid: oid }));
  }
}

export async function raisePet(hero: Regular) {
  const { ask, player } = hero;
  const pet = deployedPet(player);
  if (!pet) return;
  const { oid } = pet;
  if (hero.has(ItemId.beastFruit))
    await ask(new Msg.yinglingqianghua({ oid, itemid: ItemId.beastFruit, itemnum: hero.has(ItemId.beastFruit) }));
  if (hero.has(ItemId.spiritBead))
    await ask(
      new Msg.yinglingshengxing({
        oid,
        type: AdvanceRequest.advance,
        itemid: ItemId.spiritBead,
        itemnum: hero.has(ItemId.spiritBead),
      }),
    );
  await ask(new Msg.yinglingjienng({ oid, type: StudyRequest.anything }));
  for (const [i, position] of petSlots.entries()) {
    const now = pet.worn.find(({ pos }) => pos === i + 1);
    const better = inBag(player)
      .filter(({ id }) => rowOf(id)?.position === position && (rowOf(id)?.NeedLevel ?? 0) <= player.role.lv)
      .sort((a, b) => rowOf(b.id)!.Quality - rowOf(a.id)!.Quality)[0];
    if (better && (!now || rowOf(better.id)!.Quality > rowOf(now.id)!.Quality)) {
      await ask(new Msg.yinglingzhuangbei({ oid, pos: i + 1, itemoid: better.oid }));
    }
  }
  for (let round = 0; round < 3; round++) {
    for (const { oid: itemid } of pet.worn) await ask(new Msg.qianghua({ type: 1, itemid, ewaiitemid: '0' }));
  }
  for (let kind = 0; kind < 8; kind++) await ask(new Msg.hechengfasong({ type: 1, id: 5531 + kind, num: 1 }));
}

export async function raiseMount(hero: Regular) {
  await hero.repeat(() => new Msg.zuoqimianban({ type: MountRequest.raise }));
}

export async function raiseWeapon(hero: Regular) {
  if (hero.has(ItemId.silver) > 60)
    await hero.ask(
      new Msg.hechengfasong({ type: 1, id: ItemId.armsEssence, num: Math.floor((hero.has(ItemId.silver) - 50) / 6) }),
    );
  await hero.repeat(() => new Msg.arms_func({ type: ArmsRequest.raise, panel: ArmsPanel.weapon }));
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
  const { nvshen } = await look();
  for (const { id } of nvshen) {
    await hero.repeat(() => new Msg.nvshengmianban({ type: GoddessRequest.rise, id, num: 99 }), 20);
    await hero.repeat(
      () => new Msg.nvshengmianban({ type: GoddessRequest.grow, id, num: hero.has(ItemId.prayerFlower) }),
      3,
    );
    await hero.repeat(() => new Msg.nvshengmianban({ type: GoddessRequest.rise, id, num: 99 }), 20);
  }
  if (nvshen[0]) await ask(new Msg.nvshengmianban({ type: GoddessRequest.deploy, id: nvshen[0].id }));
}

export async function keepCompanions(hero: Regular) {
  const { ask, player } = hero;
  const wild = (type: Wild, more: Partial<Msg.guaiguai> = {}) => ask(new Msg.guaiguai({ type, ...more }));
  for (let stay = 0; stay < 2; stay++) {
    await wild(Wild.OpenGuaiGuaiForest);
    if (!hero.latest(Msg.guaiguaisenlinmianban)?.num) break;
    await wild(Wild.EnterGuaiGuaiForest);
    await hero.goTo(MapId.monsterForest);
    const quality = (id: number) => companionKinds.find((kind) => kind.id === id)!.quality;
    const seen = hero.latest(Msg.guaiguaisenlinjinruret)?.weizhua ?? [];
    for (const { oid } of [...seen].sort((a, b) => quality(b.id) - quality(a.id)).slice(0, 7))
      await wild(Wild.CaptureGuaiGuai, { oid });
    for (let i = 0; i < 5; i++) await wild(Wild.GetBagReward);
    await hero.goTo(MapId.mainCity);
  }
  await wild(Wild.HarvestKaolu, { id: 1 });
  await wild(Wild.MakeKaoLu, { id: 1 });
  const quality = (id: number) => companionKinds.find((kind) => kind.id === id)!.quality;
  const best = () => [...companions(player).list].sort((a, b) => quality(b.id) + b.lv / 20 - quality(a.id) - a.lv / 20);
  const [first, next] = best();
  if (!first) return;
  if (first.slot !== BattleSlot.main) await wild(Wild.ToBattle, { oid: first.oid, id: BattleSlot.main });
  if (next && next.slot !== BattleSlot.assistant)
    await wild(Wild.ToBattle, { oid: next.oid, id: BattleSlot.assistant });
  for (const { id } of companionFoods)
    await hero.repeat(() => new Msg.guaiguai({ type: Wild.LevelUpGuaiGuai, oid: first.oid, id }), 40);
  const resting = companions(player).list.filter(({ slot }) => slot === BattleSlot.rest);
  const alike = resting.filter(({ id, stars }) => id === first.id && stars === 1).map(({ oid }) => oid);
  await wild(Wild.StarUpGuaiGuai, { oid: first.oid, oidtab: alike });
  const plain = resting.filter(({ id }) => id !== first.id && id !== next?.id).map(({ oid }) => oid);
  if (plain.length > 4) await wild(Wild.LevelUpSkill, { oid: first.oid, id: skillIdsOf(first)[0], oidtab: plain });
}

export async function readStars(hero: Regular) {
  const { ask } = hero;
  const stars = (type: Stars, more: Partial<Msg.zhanxingmianban> = {}) =>
    ask(new Msg.zhanxingmianban({ type, ...more }));
  await stars(Stars.openStarBagPanel);
  // Whatever he has not chosen becomes one.
  if (hero.latest(Msg.zhanxingxingyunmianban)!.bg.length > 5) await stars(Stars.aKeyEat, { ida: StarPlace.bag });
  for (let i = 0; i < 3; i++) await stars(Stars.onceAstolog, { xingqiouid: 1 });
  const budget = Math.floor(hero.purse(gold) * 0.2);
  if (budget > 5000) await stars(Stars.autoAstolog, { ida: 3, idb: budget, idc: 1 });
  await stars(Stars.aKeyRecive);
  const look = async () => {
    await stars(Stars.openStarBagPanel);
    const { bg, zbbg, zbbaoguonum } = hero.latest(Msg.zhanxingxingyunmianban)!;
    const best = new Map<number, Msg.zhanxingxinghunDB>();
    for (const star of [...bg, ...zbbg].sort((a, b) => rankOf(a.id) - rankOf(b.id))) {
      if (starKinds[kindOf(star.id) - 1].gives) best.set(kindOf(star.id), star);
    }
    const chosen = [...best.values()].sort((a, b) => rankOf(b.id) - rankOf(a.id)).slice(0, zbbaoguonum);
    return { bg, zbbg, chosen };
  };
  const { zbbg, chosen } = await look();
  for (const star of zbbg.filter((one) => !chosen.includes(one))) await stars(Stars.equipOutStar, { ida: star.oid });
  // The one that has come least far eats all that is left over.
  const hungry = chosen
    .filter(({ id }) => levelOfStar(id) < 10)
    .sort((a, b) => levelOfStar(a.id) - levelOfStar(b.id))[0];
  if (hungry && zbbg.includes(hungry)) await stars(Stars.equipOutStar, { ida: hungry.oid });
  const now = await look();
  const eater = now.bg.find(({ id }) => id === hungry?.id);
  const food = now.bg.filter((star) => star !== eater && !now.chosen.includes(star)).map(({ oid }) => oid);
  if (eater && food.length > 0) await stars(Stars.onceEatBatch, { ida: eater.oid, lianxutunshi: food });
  for (const { oid } of (await look()).chosen) await stars(Stars.equipStar, { ida: oid });
}

const rankOf = (id: number) => 100 * starKinds[kindOf(id) - 1].quality + levelOfStar(id);

export async function digRelics(hero: Regular) {
  const relic = (type: ArtifactRequest, id: number, num = 1) => hero.ask(new Msg.shenqimianban({ type, id, num }));
  for (let scroll = ItemId.powerScroll; scroll <= ItemId.legendScroll; scroll++) {
    const times = Math.floor(hero.has(scroll) / 40);
    if (times > 0) await relic(ArtifactRequest.dig, siteOffset + scroll, times);
  }
  await relic(ArtifactRequest.all, 0);
  await relic(ArtifactRequest.fragments, 0);
  const held = new Map(hero.latest(Msg.shenqisuipianbaoguoret)!.bg.map(({ id, n }) => [id, n]));
  for (const { id, lv, maxlv, xhn } of hero.latest(Msg.shengqisuoyoushujuret)!.sqshuju) {
    const { fragment } = artifacts.find((one) => one.id === id)!;
    if (lv < maxlv && (held.get(fragment) ?? 0) >= xhn)
      await relic(lv + 1 === maxlv ? ArtifactRequest.awaken : ArtifactRequest.upgrade, id);
  }
}

export async function openBox(hero: Regular) {
  if (hero.has(ItemId.boxTicket))
    await hero.repeat(() => (hero.has(ItemId.boxTicket) ? new Msg.molongbaoxiang({ type: 1 }) : undefined), 10);
}
