import { clothes, weapons } from '../../content/art/catalogue';
import { EquipPos } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import type { Game, Player } from '../framework/game';
import { firstSlotOfSecond, secondRole } from './hero';
import { rowOf, worn } from './items';
import { changeLooks } from './maps';

/** What others see of a hero. */
export interface Looks {
  yifu: number;
  wuqi: number;
  /** The mount that the hero rides, and the pet that follows; 0 for none. */
  ma: number;
  ylid: number;
  title: number;
  /** The guild's name. */
  gname: string;
  /** The speed on maps, in percent. */
  sudu: number;
}

/** Heroes are faster than the townspeople, as the city is wide. */
export const onFoot = 150;
const bare = { ma: 0, ylid: 0, title: 0, gname: '', sudu: onFoot };

const parts: ((player: Player) => Partial<Looks>)[] = [];
/** Each feature says what it adds to a hero's looks, and calls `tellLooks` when that has changed. */
export const dressBy = (part: (player: Player) => Partial<Looks>) => void parts.push(part);

export function looksOf(player: Player): Looks {
  return Object.assign({ ...bare, ...outfitFor(player, player.role.job) }, ...parts.map((part) => part(player)));
}

/** The hero as screens and fights show it. */
export function portraitOf(player: Player) {
  const { name, lv, sex, job } = player.role;
  const { yifu, wuqi, ma, title, gname } = looksOf(player);
  const top = looksOfSecond(player);
  return { name, lv, sex, job, yifu, wuqi, ma, title, gname, ...(top && { top }) };
}

/** The second role, with what it wears; nothing before it is chosen. */
export function looksOfSecond(player: Player) {
  const { job, sex } = secondRole(player);
  return job ? { job, sex, ...outfitFor(player, job, firstSlotOfSecond - 1) } : undefined;
}

/** What the hero wears, or something like it for another job. The second role's slots are `offset` further on. */
export function outfitFor(player: Player, job: number, offset = 0) {
  const look = (outfits: typeof clothes, slot: EquipPos) => {
    const item = worn(player).find(({ pos }) => pos === slot + offset);
    const quality = rowOf(item?.id ?? 0)?.Quality ?? 1;
    return pieceOf(job, outfits, quality - 1);
  };
  return { yifu: look(clothes, EquipPos.clothes), wuqi: look(weapons, EquipPos.weapon) };
}

/** The ids of outfits begin with the number of the job. */
function pieceOf(job: number, outfits: typeof clothes, index: number): number {
  return outfits.filter(({ id }) => Math.floor(id / 1000) === job)[index].id;
}

/** Sends the hero's looks to the player and to everybody on the same map. */
export function tellLooks(player: Player): void {
  player.send(new Msg.playwaiguan(portraitOf(player)));
  const { title: titile, ...seen } = looksOf(player);
  changeLooks(player, { ...seen, titile });
}

export default (game: Game) => game.onEnter(tellLooks);
