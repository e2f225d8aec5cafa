/*
 * Answers a request to look at somebody by name. For a player, the real equipment and attributes
 * are sent. A townsperson has neither, so both are made up from job, level and known power, in a
 * way that gives the same result each time.
 */
import { equipmentId, kindsOfPieces, tierFor } from '../../content/tables/items';
import { EquipPos } from '../../src/constants/items';
import type { AttributeColumns } from '../../src/data/rows';
import { Msg } from '../../src/net/messages';
import { attributesOf, bornAt, dressed, firstSlotOfSecond, powerOf } from '../data/hero';
import { type Item, worn } from '../data/items';
import { findPerson, type Person } from '../data/people';
import type { Game } from '../framework/game';

/** Rings and amulets are worn in pairs. */
const kindOfSlot: Record<number, number> = {
  ...Object.fromEntries(Array.from({ length: kindsOfPieces }, (_, i) => [i + 1, i + 1])),
  [EquipPos.leftRing]: 5,
  [EquipPos.rightRing]: 5,
  [EquipPos.leftamulet]: 6,
  [EquipPos.rightamulet]: 6,
};
const levelsASlot = 4;
const levelsAStrengthening = 5;

/** What a townsperson wears is usual for their job and level. */
function outfitOf({ oid, job, lv }: Person): Item[] {
  // Keys that are whole numbers come in ascending order, whatever order they were added in, so the
  // lowest slots are filled first.
  const slots = Object.keys(kindOfSlot).map(Number);
  // At level 10 this gives 2 + 2 = 4 pieces, each strengthened to level 2. At high levels it ends
  // with the last slot.
  return slots.slice(0, 2 + Math.floor(lv / levelsASlot)).map((pos) => ({
    ...{ pos, id: equipmentId(job, kindOfSlot[pos], tierFor(lv)), num: 1, oid: `${oid}${pos}` },
    qhlv: Math.floor(lv / levelsAStrengthening),
  }));
}

/** The attributes of a townsperson, which together make their known power. */
function strengthOf({ lv, power }: Person, pieces: readonly Item[]): AttributeColumns {
  const usual = dressed(bornAt(lv), pieces);
  // The usual attributes are scaled to the known power: with a usual power of 1000 and a known one
  // of 1200, an attribute of 50 becomes 60.
  const share = power / powerOf(usual);
  return Object.fromEntries(Object.entries(usual).map(([column, value]) => [column, Math.round(value * share)]));
}

/** Shows a player's or townsperson's attributes and equipment. */
export default (game: Game) => {
  game.on('chakanwanjia', (player, { name }) => {
    const person = findPerson(game, name);
    if (!person) {
      player.tip('没有找到这位冒险者');
      return;
    }
    const hero = person.player;
    // Pieces from `firstSlotOfSecond` on are left out for players.
    const itemtab = hero ? worn(hero).filter(({ pos }) => pos < firstSlotOfSecond) : outfitOf(person);
    // Both ways must give the columns in the same order, because the ids sent below are counted
    // from their positions.
    const attributes = hero ? attributesOf(hero) : strengthOf(person, itemtab);
    player.send(
      new Msg.chakanwanjiaRet({
        waiguan: { ...person.looks, ghname: person.looks.gname },
        zhanli: person.power,
        itemtab,
        sx: Object.values(attributes).map((shuxingnum, i) => ({ shuxingid: i + 1, shuxingnum })),
      }),
    );
  });
};
