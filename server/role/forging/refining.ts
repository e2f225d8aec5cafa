/*
 * Keeps a level for each equipment slot of a player and raises it by spending crystals. A raise
 * goes through `raiseSlot`, which takes the crystals and then changes the stored levels; raising
 * and looking both answer with the whole list from `tellSlots`. `gainsOf` feeds the hero's
 * strength as well as that list, so both show the same numbers.
 */
import { RefineRequest } from '../../../src/constants/forging';
import { RedPoint } from '../../../src/constants/functions';
import { ItemId } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import { type Gain, strengthenBy, tellStrength } from '../../data/hero';
import { callWhen, countOf, takeKinds, tellBag } from '../../data/items';
import type { Game, Player } from '../../framework/game';
import { share } from '../../framework/shares';

const { look, raise } = RefineRequest;
const highestLevel = 60;
/** What each level of each slot gives: first of one attribute, then of another. */
const gifts: [attribute: number, each: number][][] = [
  [
    [8, 3],
    [10, 3],
  ],
  [
    [15, 24],
    [9, 2],
  ],
  [
    [9, 3],
    [11, 3],
  ],
  [
    [15, 18],
    [12, 1],
  ],
  [
    [8, 2],
    [13, 1],
  ],
  [
    [10, 2],
    [13, 1],
  ],
  [
    [15, 15],
    [14, 1],
  ],
  [
    [11, 2],
    [14, 1],
  ],
];

/** The level belongs to the slot, whatever is worn in it. */
const refining = share('refining', () => ({ levels: gifts.map(() => 0) }));

/**
 * At level 10, slot index 1 gives 240 of attribute 15 and 20 of attribute 9. Level 0 gives an
 * empty list.
 */
const gainsOf = (slot: number, level: number): Gain[] =>
  level > 0 ? gifts[slot].map(([shuxingid, each]) => ({ shuxingid, shuxingnum: each * level })) : [];
const costOf = (level: number) => 2 + level;

strengthenBy((player) => refining(player).levels.flatMap((level, slot) => gainsOf(slot, level)));

callWhen(RedPoint.JingLian, (player) => {
  // The cost grows with the level, so if the lowest slot can't be paid for, no other can.
  const lowest = Math.min(...refining(player).levels);
  return lowest < highestLevel && countOf(player, ItemId.crystal) >= costOf(lowest);
});

export default (game: Game) => {
  game.on('posjingtong', (player, { type, pos }) => {
    if (type === raise) raiseSlot(player, pos - 1);
    if (type === look || type === raise) tellSlots(player);
  });
};

function raiseSlot(player: Player, slot: number) {
  const { levels } = refining(player);
  // Written as a negation so that a position outside the list also ends here: its level is
  // undefined, and the comparison is false.
  if (!(levels[slot] < highestLevel)) return;
  if (!takeKinds(player, [{ id: ItemId.crystal, num: costOf(levels[slot]) }])) {
    player.tip('淬炼结晶不足');
    return;
  }
  levels[slot]++;
  tellBag(player);
  tellStrength(player);
  player.did('refine');
}

function tellSlots(player: Player) {
  const sj = refining(player).levels.map((lv, slot) => ({
    pos: slot + 1,
    lv,
    sx: gainsOf(slot, lv),
    xjsx: lv < highestLevel ? gainsOf(slot, lv + 1) : [],
    sjxh: costOf(lv),
  }));
  player.send(new Msg.posjingtongret({ bljcnum: countOf(player, ItemId.crystal), sj }));
}
