import { tables } from '../../content/tables/tables';
import { arms, traitId, traitKinds, traitOf } from '../../content/tables/troops';
import { buildingType } from '../../src/constants/buildings';
import { traitLevel } from '../../src/constants/troops';
import { Msg } from '../../src/net/messages';
import type { Role } from '../framework/accounts';
import type { Player } from '../framework/game';
import { share } from '../framework/shares';
import { barracksOfGuard, levelOf } from './buildings';
import type { Strength } from './fighter';
import { attributesOf } from './hero';
import { strengthOf } from './recruits';

export interface Troop {
  lv: number;
  soldiers: number;
  /**
   * Two rows of the trait table, 0 for none: the trait that the troop has, and one that it has learned and can take on
   * instead.
   */
  trait: number;
  learned: number;
  blessing: number;
}

export const fullBlessing = 100;
/** The share of the fallen who are dead. The others are only wounded. */
const dead = 1 / 3;
const soulsOfSoldier = 2;
const rows = tables.troopsJson;

const army = share('army', (role) => {
  const troops = usualFor(role);
  return { troops, deployed: Math.max(0, ...Object.keys(troops).map(Number)), souls: 100, formation: 1, latest: 0 };
});

/** Before a hero has barracks, the town's guard lends its own. */
export const barracksOf = (player: Pick<Player, 'role'>) =>
  Math.max(levelOf(player, buildingType.soilderCamp), Math.min(player.role.lv, barracksOfGuard));

const usualLevel = (lv: number) => Math.ceil(lv / 2);
const grownFrom = 5;

/** Heroes who don't start as beginners have soldiers, of the last three kinds that they got to know. */
function usualFor(role: Role): Record<number, Troop> {
  const known = Object.values(rows).filter(({ openLevel }) => openLevel <= barracksOf({ role }));
  const soldiers = role.lv < grownFrom ? 0 : 50 + role.lv * 10;
  const raised = soldiers ? known.slice(-3) : [];
  return Object.fromEntries(raised.map(({ ID }) => [ID, drilled(ID, { ...raw, lv: usualLevel(role.lv), soldiers })]));
}

const raw: Troop = { lv: 1, soldiers: 0, trait: 0, learned: 0, blessing: 0 };

/** Trained troops get a trait of their own. */
export const drilled = (id: number, troop: Troop): Troop =>
  troop.lv >= traitLevel && !troop.trait ? { ...troop, trait: traitId(id % traitKinds.length, 1) } : troop;

export const isTroop = (id: number) => id in rows;
export const isOpen = (player: Player, id: number) => isTroop(id) && rows[id].openLevel <= barracksOf(player);
export const troopOf = (player: Player, id: number): Troop => army(player).troops[id] ?? raw;

export function change(player: Player, id: number, by: Partial<Troop>): void {
  army(player).troops[id] = { ...troopOf(player, id), ...by };
}

export function enlist(player: Player, id: number, count: number): void {
  change(player, id, { soldiers: troopOf(player, id).soldiers + count });
  army(player).latest = id;
}

export const soldiersOf = (player: Player) =>
  Object.values(army(player).troops).reduce((sum, { soldiers }) => sum + soldiers, 0);

export const soulsOf = (player: Player) => army(player).souls;
export function gainSouls(player: Player, amount: number): void {
  army(player).souls += amount;
}

export const formationOf = (player: Player) => army(player).formation;
export function form(player: Player, formation: number): void {
  army(player).formation = formation;
}

/** 0 sends nobody into fights. */
export function deploy(player: Player, id: number): void {
  army(player).deployed = id;
  tellLed(player);
}

export const priceOfLevel = ({ lv }: Troop) => lv * 10 + 550 * Math.max(lv - traitLevel, 0);

/** Its strength with all its soldiers, as a share of the hero's. More training than usual makes it greater. */
function strengthOfTroop(player: Player, id: number): Strength {
  const hero = strengthOf(player);
  const { attack, health } = arms[id];
  const training = 0.6 + (0.4 * troopOf(player, id).lv) / usualLevel(player.role.lv);
  return {
    ...hero,
    attack: hero.attack * attack * training,
    defence: hero.defence * training,
    health: hero.health * health * training,
  };
}

export function recordOf(player: Player, id: number) {
  const troop = troopOf(player, id);
  const { attack, defence, health } = strengthOfTroop(player, id);
  const values = [attack, defence, defence * 0.8, health];
  const shown = rows[id].arrayAttributeId.split(',').map(Number);
  return {
    id,
    lv: troop.lv,
    zhaomu: troop.soldiers,
    zhaomujiage: arms[id].price,
    shengjinum: priceOfLevel(troop),
    sx: shown.map((shuxingid, i) => ({ shuxingid, shuxingnum: Math.round(values[i]) })),
    texingid: troop.trait,
    suijitxid: troop.learned,
    zhufuzhi: troop.blessing,
    maxzhufuzhi: fullBlessing,
  };
}

/** How many soldiers of the deployed troop come along: at most as many as the hero can lead. */
function ledBy(player: Player): number {
  return Math.min(troopOf(player, army(player).deployed).soldiers, attributesOf(player).Conat);
}

/** The troop that goes into a fight. With fewer soldiers it is weaker. */
export function deployedTroop(player: Player): { id: number; lv: number; strength: Strength } | undefined {
  const led = ledBy(player);
  if (!led) return undefined;
  const id = army(player).deployed;
  const { lv, trait } = troopOf(player, id);
  const strength = strengthOfTroop(player, id);
  if (trait) {
    const { gift, percent, level } = traitOf(trait);
    strength[gift] *= 1 + (percent * level) / 100;
  }
  const share = led / attributesOf(player).Conat;
  const attack = (strength.attack * (1 + share)) / 2;
  return { id, lv, strength: { ...strength, attack, health: Math.ceil(strength.health * share) } };
}

/**
 * Counts the losses of a fight, after which the troop has the share `kept` of its health. Each of the fallen leaves
 * courage, with which troops are trained.
 */
export function mourn(player: Player, kept: number): { fallen: number; courage: number } {
  const fallen = Math.round(ledBy(player) * (1 - kept) * dead);
  if (!fallen) return { fallen: 0, courage: 0 };
  const courage = fallen * soulsOfSoldier;
  gainSouls(player, courage);
  lose(player, army(player).deployed, fallen);
  tellArmy(player);
  return { fallen, courage };
}

export function lose(player: Player, id: number, count: number): void {
  const soldiers = Math.max(troopOf(player, id).soldiers - count, 0);
  change(player, id, { soldiers });
  if (soldiers === 0 && army(player).deployed === id) army(player).deployed = 0;
}

export function tellLed(player: Player): void {
  player.send(new Msg.budui_show({ num: ledBy(player) }));
}

/** The client shows three: the deployed troop, the one recruited last, and the best trained. */
function inOrder(player: Player): number[] {
  const { deployed, latest } = army(player);
  const rank = (id: number) => {
    const { soldiers, lv } = troopOf(player, id);
    return soldiers && lv + (id === latest ? 1000 : 0) + (id === deployed ? 2000 : 0);
  };
  const ids = Object.values(rows).map(({ ID }) => ID);
  const first = [...ids].sort((a, b) => rank(b) - rank(a)).slice(0, 3);
  return ids.sort((a, b) => Number(first.includes(b)) - Number(first.includes(a)));
}

export function tellArmy(player: Player): void {
  const { souls, formation, deployed } = army(player);
  player.send(
    new Msg.buduihuoqushujuRet({
      barracksLv: barracksOf(player),
      budui: inOrder(player).map((id) => recordOf(player, id)),
      zhanhunnum: souls,
      zhanweiid: formation,
      chuzhanid: deployed,
    }),
  );
  tellLed(player);
}
