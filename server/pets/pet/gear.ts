import { freeSlot, none, petSlots } from '../../../src/constants/pets';
import { findItem, type Item, lend, rowOf, takeBack, tellBag } from '../../data/items';
import { findPet, type Pet } from '../../data/pets';
import type { Game, Player } from '../../framework/game';
import { tellPet } from './told';

/** Changes what a pet wears in a slot. A request without a piece takes off what is there. */
export default (game: Game) => {
  game.on('yinglingzhuangbei', (player, { oid, pos: slot, itemoid }) => {
    const pet = findPet(player, oid);
    if (!pet || !petSlots[slot - 1]) return;
    const refusal = itemoid === none ? undress(player, pet, slot) : dress(player, pet, slot, itemoid);
    if (refusal) player.tip(refusal);
    tellBag(player);
    tellPet(player, pet, game);
  });
};

const wornAt = (pet: Pet, slot: number) => pet.worn.filter(({ pos }) => pos === slot);

/** The client fills pairs of slots from the first one on, and so does this. */
function change(pet: Pet, slot: number, pieces: readonly Item[]): void {
  const all = [...pet.worn.filter(({ pos }) => pos !== slot), ...pieces].sort((a, b) => a.pos - b.pos);
  pet.worn = [];
  for (const piece of all) {
    const pos = freeSlot(rowOf(piece.id)!.position!, (free) => wornAt(pet, free).length === 0);
    pet.worn = [...pet.worn, { ...piece, pos }];
  }
}

// Each returns why it is refused, if it is.

function dress(player: Player, pet: Pet, slot: number, oid: string): string | undefined {
  const piece = findItem(player, oid);
  const row = piece && rowOf(piece.id);
  if (!piece || row?.position !== petSlots[slot - 1]) return '这件物品不能戴在那里';
  if ((row.NeedLevel ?? 0) > player.role.lv) return `需要达到${row.NeedLevel}级`;
  const former = wornAt(pet, slot);
  lend(player, piece);
  // There is room, as the new piece has just left the bag.
  takeBack(player, former);
  change(pet, slot, [{ ...piece, pos: slot }]);
  return undefined;
}

function undress(player: Player, pet: Pet, slot: number): string | undefined {
  if (!takeBack(player, wornAt(pet, slot))) return '背包已满';
  change(pet, slot, []);
  return undefined;
}
