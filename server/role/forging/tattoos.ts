/*
 * Gives a player tattoo places that open with the hero's level, each with a main and a lesser
 * attribute. A reroll pays through `settle` and writes its result beside the worn attributes, in
 * the fields that start with `sj`; `take` later moves it over them. The hero's strength counts
 * what is worn, so a reroll alone doesn't change it.
 */
import { TattooRequest } from '../../../src/constants/forging';
import { Currency, ItemId } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import type { Fields } from '../../../src/net/schema';
import { strengthenBy, tellStrength } from '../../data/hero';
import { takeKinds, tellBag } from '../../data/items';
import { canPay, pay } from '../../data/wealth';
import type { Game, Player } from '../../framework/game';
import { draw } from '../../framework/random';
import { share } from '../../framework/shares';

const { look, reroll, replace } = TattooRequest;
const inks: Record<number, { id: number; strength: number }> = {
  1: { id: ItemId.ink, strength: 1 },
  2: { id: ItemId.goldenInk, strength: 2 },
};
const inkNeeded = 100;
const priceOfLock = 50;
const places = 8;
const levelsAPlace = 5;
const mainKinds = 5;
const lesserKinds = [8, 9, 10, 11, 12, 13, 14, 15];
const health = 15;

type Tattoo = Fields<Msg.wenshengDB> & { pos: number };

const tattoos = share('tattoos', () => ({ list: [] as Tattoo[] }));

// A place without a tattoo yet adds attribute 0 with the amount 0.
strengthenBy((player) =>
  tattoos(player).list.flatMap(({ zsxid = 0, zsxnum = 0, fsxid = 0, fsxnum = 0 }) => [
    { shuxingid: zsxid, shuxingnum: zsxnum },
    { shuxingid: fsxid, shuxingnum: fsxnum },
  ]),
);

/** Every five levels open another place. */
function openPlaces(player: Player): Tattoo[] {
  const { list } = tattoos(player);
  const open = Math.min(Math.floor(player.role.lv / levelsAPlace), places);
  // Level 12 opens 2 places, and level 40 all 8. The list is only added to here, so places that
  // were opened keep their tattoos.
  while (list.length < open) list.push({ pos: list.length + 1 });
  return list;
}

export default (game: Game) => {
  game.on('wenshengmianban', (player, { type, pos, xhid, sdzid, sdfid }) => {
    const list = openPlaces(player);
    const tattoo = list.find((each) => each.pos === pos);
    if (type === look) player.send(new Msg.wenshengmianbanRet({ sj: list }));
    // `settle` stands last because it takes payment: a wrong request or a closed place must end
    // the test before it. Locks cost nothing while the place has no tattoo, as there is nothing to
    // keep.
    if (
      type === reroll &&
      tattoo &&
      settle(player, xhid, tattoo.zsxid ? Number(sdzid === 1) + Number(sdfid === 1) : 0)
    ) {
      // `settle` has refused unknown inks by now, so this lookup finds one.
      roll(tattoo, inks[xhid].strength, sdzid === 1, sdfid === 1);
      tellBag(player);
      player.send(new Msg.wenshengsuijifanhui({ sj: tattoo }));
      player.did('tattoo');
    }
    // `take` sets these fields to 0, so one roll can't be taken twice.
    if (type === replace && tattoo?.sjzsxid) take(player, tattoo);
  });

  function roll(tattoo: Tattoo, strength: number, keepMain: boolean, keepLesser: boolean) {
    const { zsxid = 0, zsxnum = 0, fsxid = 0, fsxnum = 0 } = tattoo;
    // From 1 to 10 times the strength of the ink: golden ink gives even numbers from 2 to 20.
    const luck = () => strength * (1 + Math.floor(game.random() * 10));
    const lesser = draw(lesserKinds, game.random);
    const main = { sjzsxid: 1 + Math.floor(game.random() * mainKinds), sjzsxnum: luck() };
    // A lock copies the worn attribute into the result, so that `take` can move all four fields
    // without knowing about locks.
    Object.assign(tattoo, keepMain && zsxid ? { sjzsxid: zsxid, sjzsxnum: zsxnum } : main);
    // Attribute 15 comes in larger amounts: plain ink gives 12 to 120 of it.
    const second = { sjfsxid: lesser, sjfsxnum: luck() * (lesser === health ? 12 : 1) };
    Object.assign(tattoo, keepLesser && fsxid ? { sjfsxid: fsxid, sjfsxnum: fsxnum } : second);
  }
};

function settle(player: Player, kind: number, locks: number): boolean {
  const price = locks * priceOfLock;
  // Diamonds are checked first but paid last, so a player who lacks ink loses none.
  if (!inks[kind] || !canPay(player, Currency.diamond, price)) {
    player.tip('钻石不足');
    return false;
  }
  if (!takeKinds(player, [{ id: inks[kind].id, num: inkNeeded }])) {
    player.tip('纹身染料不足');
    return false;
  }
  return pay(player, Currency.diamond, price);
}

function take(player: Player, tattoo: Tattoo) {
  const { sjzsxid, sjzsxnum, sjfsxid, sjfsxnum } = tattoo;
  Object.assign(tattoo, { zsxid: sjzsxid, zsxnum: sjzsxnum, fsxid: sjfsxid, fsxnum: sjfsxnum });
  Object.assign(tattoo, { sjzsxid: 0, sjzsxnum: 0, sjfsxid: 0, sjfsxnum: 0 });
  tellStrength(player);
  player.send(new Msg.wenshengmianbanRet({ sj: tattoos(player).list }));
  player.send(new Msg.wenshengsuijifanhui({ sj: tattoo }));
}
