import { ancientWeapons } from '../../content/art/catalogue';
import { highestWeapon, levelsOfLooks, weaponRows } from '../../content/tables/ancientWeapons';
import { ArmsPanel, ArmsRequest } from '../../src/constants/ancientWeapons';
import { FuncOpen, RedPoint } from '../../src/constants/functions';
import { AttributeType as Attribute, ItemId } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { type Gain, strengthenBy, tellStrength } from '../data/hero';
import { callWhen, countOf, takeKinds, tellBag } from '../data/items';
import { dressBy, tellLooks } from '../data/looks';
import { isOpenTo } from '../data/unlocking';
import { type Game, type Player, share } from '../framework/game';

/** What lies beside the weapon, and has levels of its own up to the weapon's. */
interface Track {
  name: string;
  /** The weapon's level at which it can be raised. */
  from: number;
  material: ItemId;
  /** What each level brings. */
  gains: readonly (readonly [Attribute, number])[];
}

const parts: Track[] = [
  {
    name: '臂铠',
    from: 1,
    material: ItemId.gauntletShard,
    gains: [
      [Attribute.physicalAttack, 6],
      [Attribute.criticalStrike, 2],
    ],
  },
  {
    name: '胸甲',
    from: 6,
    material: ItemId.plateShard,
    gains: [
      [Attribute.physicalDefense, 5],
      [Attribute.magicDefense, 5],
      [Attribute.hp, 40],
    ],
  },
  {
    name: '战靴',
    from: 12,
    material: ItemId.bootShard,
    gains: [
      [Attribute.block, 3],
      [Attribute.toughness, 3],
    ],
  },
];
const stars = [
  [1, Attribute.power, Attribute.intelligence],
  [8, Attribute.armor, Attribute.constitution],
  [16, Attribute.pierceThrough, Attribute.criticalStrike],
  [24, Attribute.tongshuai, Attribute.troopsNum],
].map(([from, ...gains]): Track => ({ name: '', from, material: ItemId.starTear, gains: gains.map((id) => [id, 3]) }));

const tracks = { [ArmsPanel.parts]: parts, [ArmsPanel.stars]: stars };
type Side = keyof typeof tracks;
const sides: Side[] = [ArmsPanel.parts, ArmsPanel.stars];

const arms = share('ancientWeapon', () => ({
  lv: 1,
  exp: 0,
  /** The look that his own weapon has taken on; 0 for none. */
  look: 0,
  levels: { [ArmsPanel.parts]: parts.map(() => 0), [ArmsPanel.stars]: stars.map(() => 0) },
}));

const expOfBlow = 10;
const expOf = (lv: number) => expOfBlow * (2 + Math.floor(lv / 10));
const priceOfBlow = (lv: number) => (lv < highestWeapon ? 1 + Math.floor(lv / 8) : 0);
const priceOf = (level: number) => 2 + Math.floor(level / 3);

const isOpen = (player: Player) => isOpenTo(player, FuncOpen.bingzhuang);
const canPay = (player: Player, id: ItemId, num: number) => num > 0 && countOf(player, id) >= num;
const isAwake = (player: Player, { from }: Track) => arms(player).lv >= from;

/** 0 while the weapon itself holds it back. */
const priceOfNext = (player: Player, side: Side, i: number) => {
  const level = arms(player).levels[side][i];
  return isAwake(player, tracks[side][i]) && level < arms(player).lv ? priceOf(level) : 0;
};
const isDue = (player: Player, side: Side) =>
  tracks[side].some(({ material }, i) => canPay(player, material, priceOfNext(player, side, i)));

/** A mage's blows are magic. */
const strikes = ({ role }: Player) => (role.job === 3 ? Attribute.magicAttack : Attribute.physicalAttack);
const gainsOf = (player: Player, { gains }: Track, level: number): Gain[] =>
  gains.map(([id, more]) => ({
    shuxingid: id === Attribute.physicalAttack ? strikes(player) : id,
    shuxingnum: more * level,
  }));

strengthenBy((player) => {
  if (!isOpen(player)) return [];
  const { lv, levels } = arms(player);
  const beside = sides.flatMap((side) => tracks[side].flatMap((track, i) => gainsOf(player, track, levels[side][i])));
  return [{ shuxingid: strikes(player), shuxingnum: 12 * lv }, ...beside];
});
callWhen(
  RedPoint.weaponSys,
  (player) =>
    isOpen(player) &&
    (canPay(player, ItemId.armsEssence, priceOfBlow(arms(player).lv)) || sides.some((side) => isDue(player, side))),
);
dressBy((player) => {
  const { look } = arms(player);
  return look ? { wuqi: look } : {};
});

/** Of his calling, as far as the weapon has been brought back. */
const looksOf = ({ role }: Player, lv: number) =>
  Object.values(weaponRows).filter((_, i) => {
    const { job, index } = ancientWeapons[i];
    return callings.indexOf(job) + 1 === role.job && levelsOfLooks[index] <= lv;
  });
const callings = [...new Set(ancientWeapons.map(({ job }) => job))];

export default (game: Game) =>
  game.on('arms_func', (player, { type, panel, order, id }) => {
    const refusal = type === ArmsRequest.look ? undefined : change(player, type, panel, order, id);
    if (refusal) player.tip(refusal);
    if (type === ArmsRequest.transform || panel === ArmsPanel.weapon) tellWeapon(player);
    else if (panel === ArmsPanel.parts) tellParts(player);
    else if (panel === ArmsPanel.stars) tellStars(player);
  });

/** Answers why not. */
function change(player: Player, type: ArmsRequest, panel: ArmsPanel, order: number, id: number): string | undefined {
  if (!isOpen(player)) return '兵装尚未开启';
  if (type === ArmsRequest.transform) return transform(player, id);
  if (type !== ArmsRequest.raise) return undefined;
  const refusal = panel === ArmsPanel.weapon ? strike(player) : raise(player, panel as Side, order - 1);
  if (refusal) return refusal;
  tellBag(player);
  tellStrength(player);
  return undefined;
}

function transform(player: Player, id: number): string | undefined {
  const { lv } = arms(player);
  if (id !== 0 && !looksOf(player, lv).some(({ featureid }) => featureid === id)) return '这件兵装还在沉睡';
  arms(player).look = id;
  tellLooks(player);
  return undefined;
}

/** One more blow of the hammer. */
function strike(player: Player): string | undefined {
  const kept = arms(player);
  if (kept.lv >= highestWeapon) return '兵装已经恢复了全部的力量';
  if (!takeKinds(player, [{ id: ItemId.armsEssence, num: priceOfBlow(kept.lv) }])) return '兵装精粹不足';
  kept.exp += expOfBlow;
  if (kept.exp < expOf(kept.lv)) return undefined;
  kept.exp -= expOf(kept.lv);
  kept.lv++;
  const found = looksOf(player, kept.lv).slice(looksOf(player, kept.lv - 1).length);
  for (const { name } of found) player.tip(`古代兵装【${name}】苏醒了！`);
  player.did('raiseWeapon');
  return undefined;
}

function raise(player: Player, side: Side, i: number): string | undefined {
  const track = tracks[side]?.[i];
  if (!track) return '没有这样的部件';
  if (!isAwake(player, track)) return `兵装达到${track.from}级时苏醒`;
  const price = priceOfNext(player, side, i);
  if (!price) return '先提升兵装自己的等级吧';
  if (!takeKinds(player, [{ id: track.material, num: price }])) return '材料不足';
  arms(player).levels[side][i]++;
  return undefined;
}

function tellWeapon(player: Player): void {
  const { lv, exp, look } = arms(player);
  const csm = priceOfBlow(lv);
  player.send(
    new Msg.arms_ret({
      ...{ maxlv: lv, curexp: exp, maxexp: expOf(lv), num: countOf(player, ItemId.armsEssence), csm },
      state: csm > 0 ? 0 : 1,
      red1: Number(isDue(player, ArmsPanel.parts)),
      red2: Number(isDue(player, ArmsPanel.stars)),
      ids: looksOf(player, lv).map(({ id }) => ({ wid: id })),
      changeid: look,
    }),
  );
}

const entryOf = (player: Player, side: Side, i: number) => {
  const track = tracks[side][i];
  const lv = arms(player).levels[side][i];
  return {
    state: isAwake(player, track) ? 1 : 0,
    lv,
    csm: priceOfNext(player, side, i),
    atr: gainsOf(player, track, lv),
  };
};

function tellParts(player: Player): void {
  const dataTab = parts.map(({ name, material }, i) => ({
    ...entryOf(player, ArmsPanel.parts, i),
    ...{ name, type: i + 1, csmid: material, num: countOf(player, material) },
  }));
  player.send(new Msg.parts_ret({ dataTab }));
}

function tellStars(player: Player): void {
  const dataTab = stars.map((_, i) => entryOf(player, ArmsPanel.stars, i));
  player.send(new Msg.starts_ret({ dataTab, csmid: ItemId.starTear, num: countOf(player, ItemId.starTear) }));
}
