import { clothes, weapons } from '../../content/art/catalogue';
import { EquipPos } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import type { Game, Player } from '../framework/game';
import { firstSlotOfSecond, secondRole } from './hero';
import { rowOf, worn } from './items';
import { changeLooks } from './maps';

/** All that others see of a hero, wherever they meet him. */
export interface Looks {
  yifu: number;
  wuqi: number;
  /** The mount that he rides, and the pet that follows him; 0 for none. */
  ma: number;
  ylid: number;
  title: number;
  /** His guild's name. */
  gname: string;
  /** How fast he is on the maps, in percent. */
  sudu: number;
}

/** Heroes run where the townspeople stroll: the city is wide, and a quest may lead to its other end. */
export const onFoot = 150;
const bare = { ma: 0, ylid: 0, title: 0, gname: '', sudu: onFoot };

const parts: ((player: Player) => Partial<Looks>)[] = [];
/** Each feature says what it adds to a hero's looks, and calls `tellLooks` when that has changed. */
export const dressBy = (part: (player: Player) => Partial<Looks>) => void parts.push(part);

export function looksOf(player: Player): Looks {
  return Object.assign({ ...bare, ...outfitFor(player, player.role.job) }, ...parts.map((part) => part(player)));
}

/** As screens and fights show him: one message for all who see him. */
export function portraitOf(player: Player) {
  const { name, lv, sex, job } = player.role;
  const { yifu, wuqi, ma, title, gname } = looksOf(player);
  const top = looksOfSecond(player);
  return { name, lv, sex, job, yifu, wuqi, ma, title, gname, ...(top && { top }) };
}

/** As he has been chosen and dressed. */
export function looksOfSecond(player: Player) {
  const { job, sex } = secondRole(player);
  return job ? { job, sex, ...outfitFor(player, job, firstSlotOfSecond - 1) } : undefined;
}

/** What he wears, or its like for another calling; the second role's slots lie an offset further. */
export function outfitFor(player: Player, job: number, offset = 0) {
  const look = (outfits: typeof clothes, slot: EquipPos) => {
    const item = worn(player).find(({ pos }) => pos === slot + offset);
    const quality = rowOf(item?.id ?? 0)?.Quality ?? 1;
    return pieceOf(job, outfits, quality - 1);
  };
  return { yifu: look(clothes, EquipPos.clothes), wuqi: look(weapons, EquipPos.weapon) };
}

/** Outfits are numbered by thousands for each job. */
function pieceOf(job: number, outfits: typeof clothes, index: number): number {
  return outfits.filter(({ id }) => Math.floor(id / 1000) === job)[index].id;
}

/** He and everybody on his map see it at once. */
export function tellLooks(player: Player): void {
  player.send(new Msg.playwaiguan(portraitOf(player)));
  const { title: titile, ...seen } = looksOf(player);
  changeLooks(player, { ...seen, titile });
}

export default (game: Game) => game.onEnter(tellLooks);
