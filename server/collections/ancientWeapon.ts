/*
 * Levels an ancient weapon with essence and, bounded by its level, the parts and stars bound to
 * it. One share per player holds the levels and the chosen look; the strength, the looks and the
 * red point are computed from it through registered callbacks, so they have no copies here to keep
 * in step. A request is first tried as a change, which returns a refusal text or nothing, and then
 * the panel concerned is sent in either case.
 */
import { type Bond, highestWeapon, looksUntil, weaponParts, weaponStars } from '../../content/tables/ancientWeapons';
import { ArmsPanel, ArmsRequest } from '../../src/constants/ancientWeapons';
import { Job } from '../../src/constants/figures';
import { FuncOpen, RedPoint } from '../../src/constants/functions';
import { AttributeType as Attribute, ItemId } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { type Gain, strengthenBy, tellStrength } from '../data/hero';
import { countOf, takeKinds, tellBag } from '../data/items';
import { dressBy, tellLooks } from '../data/looks';
import { callWhile } from '../data/redPoints';
import { isOpenTo } from '../data/unlocking';
import type { Game, Player } from '../framework/game';
import { share } from '../framework/shares';

const bonds = { [ArmsPanel.parts]: weaponParts, [ArmsPanel.stars]: weaponStars };
type Side = keyof typeof bonds;
const sides: readonly Side[] = [ArmsPanel.parts, ArmsPanel.stars];

/**
 * Levels are kept by position, so a bond's place in its table is its identity: moving a row would
 * hand its level to another bond.
 */
const arms = share('ancientWeapon', () => ({
  lv: 1,
  exp: 0,
  /** The look that the hero's own weapon has taken on; 0 for none. */
  look: 0,
  /** The levels of the bonds on either side, in the order of their tables. */
  levels: { [ArmsPanel.parts]: weaponParts.map(() => 0), [ArmsPanel.stars]: weaponStars.map(() => 0) },
}));

const expOfBlow = 10;
/**
 * Ten levels share one need: 20 exp from level 10 downwards would be too little, as level 10
 * already takes 30 and level 25 takes 40.
 */
const expOf = (lv: number) => expOfBlow * (2 + Math.floor(lv / 10));
/** 0 at the highest level. */
const priceOfBlow = (lv: number) => (lv < highestWeapon ? 1 + Math.floor(lv / 8 + lv ** 2 / 160) : 0);

const isOpen = (player: Player) => isOpenTo(player, FuncOpen.bingzhuang);
const isAwake = (player: Player, { from }: Bond) => arms(player).lv >= from;
/**
 * A price of 0 means that there is nothing to buy, not that it is free; without the first test a
 * finished weapon would keep the red point lit.
 */
const affords = (player: Player, id: ItemId, num: number) => num > 0 && countOf(player, id) >= num;

/** 0 while the bond sleeps, or has reached the weapon's own level. */
function priceOfNext(player: Player, side: Side, i: number): number {
  const { lv, levels } = arms(player);
  const level = levels[side][i];
  // A bond at level 7 under a weapon of level 9 costs 2 + 2 = 4 pieces; at level 9 it would have
  // to wait for the weapon.
  return isAwake(player, bonds[side][i]) && level < lv ? 2 + Math.floor(level / 3) : 0;
}

const isAnyDue = (player: Player, side: Side) =>
  bonds[side].some(({ material }, i) => affords(player, material, priceOfNext(player, side, i)));

/** A mage strikes with magic. */
const attackOf = ({ role }: Player) => (role.job === Job.FaShi ? Attribute.magicAttack : Attribute.physicalAttack);

/**
 * Gains grow linearly, so 6 a level makes 18 at level 3. The tables name physical attack, which is
 * swapped here for the attack that the hero's job uses.
 */
const gainsOf = (player: Player, side: Side, i: number): Gain[] =>
  bonds[side][i].gains.map(([attribute, more]) => ({
    shuxingid: attribute === Attribute.physicalAttack ? attackOf(player) : attribute,
    shuxingnum: more * arms(player).levels[side][i],
  }));

strengthenBy((player) => {
  if (!isOpen(player)) return [];
  const ofWeapon = { shuxingid: attackOf(player), shuxingnum: 12 * arms(player).lv };
  return [ofWeapon, ...sides.flatMap((side) => bonds[side].flatMap((_, i) => gainsOf(player, side, i)))];
});

dressBy((player) => {
  // Without a chosen look nothing is overridden, and the hero's own weapon shows again.
  const { look } = arms(player);
  return look ? { wuqi: look } : {};
});

/**
 * The player repairs an ancient weapon blow by blow, and the hero's own weapon can take on any look found on the way.
 */
export default (game: Game) => {
  callWhile(game, RedPoint.weaponSys, (player) => {
    const canStrike = affords(player, ItemId.armsEssence, priceOfBlow(arms(player).lv));
    return isOpen(player) && (canStrike || sides.some((side) => isAnyDue(player, side)));
  });

  game.on('arms_func', (player, { type, panel, order, id }) => {
    // A look request changes nothing and goes straight to the answer.
    const refusal = type === ArmsRequest.look ? undefined : change(player, type, panel, order, id);
    if (refusal) player.tip(refusal);
    if (type === ArmsRequest.transform || panel === ArmsPanel.weapon) tellWeapon(player);
    else if (panel === ArmsPanel.parts) tellParts(player);
    else if (panel === ArmsPanel.stars) tellStars(player);
  });
};

/** Returns why it is refused, if it is. */
function change(player: Player, type: number, panel: number, order: number, id: number): string | undefined {
  if (!isOpen(player)) return '兵装尚未开启';
  if (type === ArmsRequest.transform) return transform(player, id);
  // The client counts parts and stars from 1. The cast checks nothing at run time; raise copes
  // with an unknown panel or place by finding no bond there.
  const refusal = panel === ArmsPanel.weapon ? strike(player) : raise(player, panel as Side, order - 1);
  if (refusal) return refusal;
  // Reached only after something was spent and raised. Transforming returns earlier, since it
  // costs nothing and adds no strength.
  tellBag(player);
  tellStrength(player);
  return undefined;
}

const looksOf = (player: Player, lv = arms(player).lv) => looksUntil(lv, player.role.job);

function transform(player: Player, id: number): string | undefined {
  // An id of 0 takes the look off again and so needs no match among the awakened looks.
  if (id !== 0 && !looksOf(player).some(({ featureid }) => featureid === id)) return '这件兵装还在沉睡';
  arms(player).look = id;
  tellLooks(player);
  return undefined;
}

function strike(player: Player): string | undefined {
  const kept = arms(player);
  if (kept.lv >= highestWeapon) return '兵装已经恢复了全部的力量';
  // The price is taken at the present level, before the blow can raise it, and exp is added only
  // if the essence was really taken.
  if (!takeKinds(player, [{ id: ItemId.armsEssence, num: priceOfBlow(kept.lv) }])) return '兵装精粹不足';
  kept.exp += expOfBlow;
  // One check is enough: a blow adds 10 and a level needs at least 20, so a blow cannot complete
  // two levels.
  if (kept.exp >= expOf(kept.lv)) levelUp(player);
  return undefined;
}

function levelUp(player: Player): void {
  const kept = arms(player);
  // Read before the level rises, to tell afterwards which looks are new. That works as long as
  // looksUntil appends the looks of higher levels behind those of lower ones.
  const known = looksOf(player);
  // The need belongs to the level being left, so it has to be subtracted before the level goes up.
  kept.exp -= expOf(kept.lv);
  kept.lv++;
  for (const { name } of looksOf(player).slice(known.length)) player.tellNews(`古代兵装【${name}】苏醒了！`);
  player.did('raiseWeapon');
}

function raise(player: Player, side: Side, i: number): string | undefined {
  // An unknown side or an index such as -1 gives undefined here instead of failing.
  const bond = bonds[side]?.[i];
  if (!bond) return '这里没有能提升的东西';
  if (!isAwake(player, bond)) return `兵装达到${bond.from}级时，它才会醒来`;
  const price = priceOfNext(player, side, i);
  // The bond is known to be awake by now, so a price of 0 can only mean that it has caught up with
  // the weapon. Whether the weapon itself can still grow decides the wording.
  if (price === 0) return arms(player).lv < highestWeapon ? '先提升兵装自己的等级吧' : '它已经恢复了全部的力量';
  if (!takeKinds(player, [{ id: bond.material, num: price }])) return '材料不足';
  arms(player).levels[side][i]++;
  return undefined;
}

function tellWeapon(player: Player): void {
  const { lv, exp, look } = arms(player);
  // A price of 0 marks the highest level; the bar is then sent as full, with exp equal to its
  // maximum.
  const csm = priceOfBlow(lv);
  const maxexp = expOf(lv);
  player.send(
    new Msg.arms_ret({
      ...{ maxlv: lv, curexp: csm > 0 ? exp : maxexp, maxexp, num: countOf(player, ItemId.armsEssence), csm },
      ...{ state: csm > 0 ? 0 : 1, changeid: look, ids: looksOf(player).map(({ id }) => ({ wid: id })) },
      ...{ red1: Number(isAnyDue(player, ArmsPanel.parts)), red2: Number(isAnyDue(player, ArmsPanel.stars)) },
    }),
  );
}

const entryOf = (player: Player, side: Side, i: number) => ({
  state: Number(isAwake(player, bonds[side][i])),
  lv: arms(player).levels[side][i],
  csm: priceOfNext(player, side, i),
  atr: gainsOf(player, side, i),
});

function tellParts(player: Player): void {
  const dataTab = weaponParts.map(({ name, material }, i) => {
    const held = { csmid: material, num: countOf(player, material) };
    // The type counts from 1, like the order that a raise request carries.
    return { ...entryOf(player, ArmsPanel.parts, i), ...held, name, type: i + 1 };
  });
  player.send(new Msg.parts_ret({ dataTab }));
}

function tellStars(player: Player): void {
  const dataTab = weaponStars.map((_, i) => entryOf(player, ArmsPanel.stars, i));
  player.send(new Msg.starts_ret({ dataTab, csmid: ItemId.starTear, num: countOf(player, ItemId.starTear) }));
}
