/*
 * Handles how pets come, go and take their place beside the hero. Contracts are hooked up as
 * usable items when the module loads, while the exported function answers the requests for the
 * list, details, slots, sacrifice and deployment. Changes are made first and the client is told
 * afterwards, since those messages are built from the current state.
 */
import { petKinds } from '../../../content/art/pets';
import { contractOf } from '../../../content/tables/petGoods';
import { levelOfFirstPet } from '../../../content/tables/pets';
import { tables } from '../../../content/tables/tables';
import { Currency, ItemId } from '../../../src/constants/items';
import { beadsOfPet, none, PetRequest } from '../../../src/constants/pets';
import { takeBack, tellBag } from '../../data/items';
import { tellLooks } from '../../data/looks';
import {
  adopt,
  deployedPet,
  deployPet,
  findPet,
  mostSlots,
  openSlot,
  type Pet,
  petsOf,
  release,
  slotsOf,
} from '../../data/pets';
import { pay } from '../../data/wealth';
import type { Game, Player } from '../../framework/game';
import { whenUsed } from '../../role/bag';
import { tellPet, tellPets } from './told';

const priceOfSlot = 300;

const full = '英灵格已满，先腾出一格吧';

// Takes the first form of each kind, which is the one that its contract brings.
for (const [kind, [found]] of petKinds.entries()) {
  whenUsed(contractOf(kind), (player, num) => {
    // The hero's first pet comes by itself, and before any other.
    if (player.role.lv < levelOfFirstPet) return `${levelOfFirstPet}级之后，它才愿意跟你走`;
    // All or none: with one pet and three slots, using three contracts at once is refused as a
    // whole.
    if (petsOf(player).length + num > slotsOf(player)) return full;
    for (let i = 0; i < num; i++) adopt(player, found.id);
    player.tellNews(`【${found.name}】成为了你的英灵！`);
    return undefined;
  });
}

export default (game: Game) => {
  game.onDoing((player, what, times = 1) => {
    const { lv } = player.role;
    // The level has already risen here, and times says by how many. Were the first pet due at
    // level 8, a jump from 7 to 10 gives 10 - 3 = 7 and passes, while a later step from 10 to 11
    // doesn't.
    if (what !== 'levelUp' || lv < levelOfFirstPet || lv - times >= levelOfFirstPet) return;
    // The quests tell of the new pet, so it has to follow the hero from now on.
    tellLooks(player);
  });

  game.on('yinglingmianban', (player, { leixing, oid }) => {
    const pet = findPet(player, oid);
    if (leixing === PetRequest.detail && pet) tellPet(player, pet, game);
    // Paying comes last in the condition, so a hero who has all slots is not charged.
    if (leixing === PetRequest.buySlot && slotsOf(player) < mostSlots && pay(player, Currency.diamond, priceOfSlot)) {
      openSlot(player);
    }
    if (leixing === PetRequest.sacrifice && pet) giveUp(player, pet);
    if ([PetRequest.list, PetRequest.buySlot, PetRequest.sacrifice].includes(leixing)) tellPets(player);
  });

  game.on('yinglingchuzhan', (player, { oid }) => {
    if (oid !== none && !findPet(player, oid)) return;
    // Has to be read before deployPet. When the pet is called back, the oid finds none, and the
    // one deployed until now must be told that it rests.
    const shown = findPet(player, oid) ?? deployedPet(player);
    deployPet(player, oid);
    tellLooks(player);
    tellPets(player);
    if (shown) tellPet(player, shown, game);
  });
};

/** What the pet wears goes back into the bag. The last pet can't be given up. */
function giveUp(player: Player, pet: Pet): void {
  if (petsOf(player).length === 1) {
    player.tip('这是你最后的伙伴，舍不得它走');
    return;
  }
  const { Name, Quality } = tables.petJson[pet.id];
  const beads = { id: ItemId.spiritBead, num: beadsOfPet(Quality) };
  // Gear and beads go back in one call, and the pet is released only after it succeeds. Otherwise
  // what it wears would be lost with it.
  if (!takeBack(player, pet.worn, [beads])) {
    player.tip('背包放不下它的装备，请先整理背包');
    return;
  }
  release(player, pet);
  player.tellNews(`【${Name}】走了，留下${beads.num}颗凝神珠`);
  tellLooks(player);
  tellBag(player);
}
