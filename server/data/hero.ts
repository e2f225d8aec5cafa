import { effectsOfPieces } from '../../content/tables/forging';
import type { Total } from '../../src/constants/buildings';
import type { AttributeColumns } from '../../src/data/rows';
import { Msg } from '../../src/net/messages';
import type { Game, Player } from '../framework/game';
import { share, shareOfDay } from '../framework/shares';
import { type Item, rowOf, worn } from './items';
import { locksOf } from './locks';

const highestLevel = 100;
const fullStamina = 200;

/** What a hero has at level 1 and gains with each level, in the order of the attributes' numbers. */
const growth: [column: keyof AttributeColumns, start: number, more: number][] = [
  ['Power', 10, 2],
  ['Armor', 10, 2],
  ['Intellect', 10, 2],
  ['Physique', 10, 2],
  ['Captain', 5, 1],
  ['Strength', 0, 1],
  ['Tenacity', 0, 1],
  ['Attack', 40, 8],
  ['Defence', 20, 4],
  ['MagicAttack', 40, 8],
  ['MagicDefence', 20, 4],
  ['ForceHit', 5, 1],
  ['Penetrate', 5, 1],
  ['Parry', 5, 1],
  ['Live', 600, 120],
  ['Conat', 20, 5],
  ['StunAttr', 0, 1],
];

/** The columns of the attributes, with their numbers. */
export const attributeIds = growth.map(([column], i) => [column, i + 1] as const);

const hero = share('hero', () => ({ exp: 0, stamina: fullStamina }));
/** The first levels take a few minutes each, later ones days. */
const firstLevels = 29;
const later = 35_000;
export const expOfLevel = (lv: number) => 40 + 20 * lv ** 2 + later * Math.max(lv - firstLevels, 0);

/** `source` 1 is the fire at home, for which the client has a message of its own. */
export function gainExp(player: Player, addnum: number, source = 0): void {
  const { role } = player;
  const kept = hero(player);
  const before = role.lv;
  kept.exp += addnum;
  while (kept.exp >= expOfLevel(role.lv) && role.lv < highestLevel) {
    kept.exp -= expOfLevel(role.lv);
    role.lv++;
  }
  tellExp(player, addnum, source);
  if (role.lv === before) return;
  if (kept.stamina < fullStamina) gainStamina(player, fullStamina - kept.stamina);
  player.send(new Msg.playshengjibao({ lv: role.lv }));
  tellStrength(player);
  player.did('levelUp', role.lv - before);
}

export const staminaOf = (player: Player) => hero(player).stamina;

export function gainStamina(player: Player, amount: number): void {
  const kept = hero(player);
  kept.stamina += amount;
  player.send(new Msg.playtiligaibian({ tili: kept.stamina }));
}

function tellExp(player: Player, addnum: number, type = 0): void {
  const { exp } = hero(player);
  player.send(new Msg.expgaibian({ num: exp, maxnum: expOfLevel(player.role.lv), addnum, type }));
}

export interface Gain {
  shuxingid: number;
  shuxingnum: number;
}

/** Adds up gains of the same attribute, as the client takes only the last one. */
export function addUp(gains: readonly Gain[]): Gain[] {
  const sums = new Map<number, number>();
  for (const { shuxingid, shuxingnum } of gains) sums.set(shuxingid, (sums.get(shuxingid) ?? 0) + shuxingnum);
  return Array.from(sums, ([shuxingid, shuxingnum]) => ({ shuxingid, shuxingnum }));
}

type Gains = (player: Player) => readonly Gain[];

/** What makes a hero stronger besides equipment. */
const blessings: Gains[] = [];
const totals = new Map<number, Gains[]>();

export function strengthenBy(gains: Gains, total?: Total): void {
  blessings.push(gains);
  if (total) countAs(total, gains);
}

/** For gains that count only at times: they stand in the total, but not in the hero's attributes. */
export const countAs = (total: Total, gains: Gains) => void totals.set(total, [...(totals.get(total) ?? []), gains]);

/** The second role's slots are numbered on from here. */
export const firstSlotOfSecond = 9;
const columnOf = (attribute: number) => growth[attribute - 1][0];

/** What a piece gives, with everything that forging has added. */
function gainsOf({ id, qhsx = [], bssx = [], xilian = [], tsid = 0 }: Item): Gain[] {
  const row = rowOf(id);
  const born = growth.map(([column], i) => ({ shuxingid: i + 1, shuxingnum: row?.[column] ?? 0 }));
  const washed = xilian.map(({ sxid = 0, sxnum = 0 }) => ({ shuxingid: sxid, shuxingnum: sxnum }));
  const effect = effectsOfPieces[tsid - 1];
  const special = effect ? [{ shuxingid: effect.attribute, shuxingnum: effect.more }] : [];
  return [...born, ...(qhsx as Gain[]), ...(bssx as Gain[]), ...washed, ...special];
}

/** What every hero of that level has without equipment. */
export const bornAt = (lv: number): AttributeColumns =>
  Object.fromEntries(growth.map(([column, start, more]) => [column, start + more * (lv - 1)]));

const sumUp = ({ role }: Player, pieces: readonly Item[], gains: readonly Gain[]) =>
  dressed(bornAt(role.lv), pieces, gains);

/** Adds to `born` what the pieces and other gains give. */
export function dressed(born: AttributeColumns, pieces: readonly Item[], gains: readonly Gain[] = []) {
  const sums = Object.fromEntries(growth.map(([column]) => [column, born[column] ?? 0]));
  for (const { shuxingid, shuxingnum } of [...pieces.flatMap(gainsOf), ...gains]) {
    if (shuxingid) sums[columnOf(shuxingid)] += shuxingnum;
  }
  return sums as Required<AttributeColumns>;
}

/** All attributes with equipment, in the order of their numbers. */
export function attributesOf(player: Player): Required<AttributeColumns> {
  const own = worn(player).filter(({ pos }) => pos < firstSlotOfSecond);
  return sumUp(
    player,
    own,
    blessings.flatMap((gains) => gains(player)),
  );
}

/** How much stronger equipment makes the second role; 1 without any. */
export const armamentOfSecond = (player: Player) =>
  powerOf(attributesOfSecond(player)) / powerOf(sumUp(player, [], []));

function attributesOfSecond(player: Player): Required<AttributeColumns> {
  return sumUp(
    player,
    worn(player).filter(({ pos }) => pos >= firstSlotOfSecond),
    [],
  );
}

/** Health counts for less, as its numbers are so much higher. */
export const powerOf = (attributes: AttributeColumns) =>
  Object.entries(attributes).reduce((sum, [column, num]) => sum + Math.round(column === 'Live' ? num / 5 : num), 0);

export const powerOfHero = (player: Player) => powerOf(attributesOf(player));

/** To be called whenever equipment or level have changed. */
export function tellStrength(player: Player): void {
  const list = (attributes: AttributeColumns) =>
    Object.values(attributes).map((shuxingnum, i) => ({ shuxingid: i + 1, shuxingnum }));
  const own = attributesOf(player);
  const second = secondRole(player).job ? attributesOfSecond(player) : undefined;
  player.send(
    new Msg.shuxingbao({
      sx: list(own),
      zhanli: powerOf(own),
      ...(second && { tosx: list(second), tozhanli: powerOf(second) }),
    }),
  );
}

/** The second role that fights beside the hero. `job` is 0 before it is chosen. */
export const secondRole = share('secondRole', () => ({ job: 0, sex: 0 }));

/** Each day begins with full stamina. */
const rest = shareOfDay('rest', () => ({ hasRested: false }));

export default (game: Game) => {
  game.onAnyChange((player) => {
    const today = rest(player, game);
    if (today.hasRested) return;
    today.hasRested = true;
    const missing = fullStamina - staminaOf(player);
    if (missing > 0) gainStamina(player, missing);
  });

  game.onEnter((player) => {
    const { stamina } = hero(player);
    player.send(new Msg.playshangxian({ chongzhi: 1, lv: player.role.lv, tili: stamina, xlsuo: locksOf(player) }));
    tellExp(player, 0);
    tellStrength(player);
  });

  game.on('itemjichushuxinghuoqu', (player, { id }) => {
    const row = rowOf(id);
    const jcsx = growth
      .map(([column], i) => ({ shuxingid: i + 1, shuxingnum: row?.[column] ?? 0 }))
      .filter(({ shuxingnum }) => shuxingnum > 0);
    player.send(new Msg.itemjichushuxinghuoquret({ id, jcsx }));
  });

  game.on('zongshuxing', (player, { type }) => {
    const allatr = addUp(totals.get(type)?.flatMap((gains) => gains(player)) ?? []);
    player.send(new Msg.zongshuxing_ret({ allatr }));
  });
};
