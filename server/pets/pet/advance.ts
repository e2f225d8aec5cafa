/*
 * Turns spirit beads into exp for a pet, which becomes stars and in the end a new form. A preview
 * request merely works out the price and the gains of the next step and changes nothing. An
 * advance goes through feed, which changes the pet in place and takes the beads. The messages to
 * the client come after that, as they read the pet's new state.
 */
import { ItemId } from '../../../src/constants/items';
import { AdvanceRequest } from '../../../src/constants/pets';
import { Msg } from '../../../src/net/messages';
import { countOf, takeKinds, tellBag } from '../../data/items';
import { tellLooks } from '../../data/looks';
import { ceilingsOf, expFor, expOfBead, growthOf, nextForm, type Pet, petFor } from '../../data/pets';
import type { Game, Player } from '../../framework/game';
import { tellPet, tellPets } from './told';

/** Beads give a pet its next star, and in the end its next form. */
export default (game: Game) => {
  game.on('yinglingshengxing', (player, { oid, type, itemid, itemnum }) => {
    const pet = petFor(player, oid);
    if (!pet) return;
    if (type === AdvanceRequest.preview) tellPreview(player, pet);
    if (type !== AdvanceRequest.advance) return;
    // Read before feed, which raises the stars on this same object. Beads that add exp without a
    // new star thus skip the looks and the list.
    const { stars } = pet;
    const refusal = itemid === ItemId.spiritBead && itemnum >= 1 ? feed(player, pet, itemnum) : '请选择凝神珠的数量';
    if (refusal) {
      player.tip(refusal);
      return;
    }
    tellBag(player);
    if (pet.stars !== stars) {
      tellLooks(player);
      tellPets(player);
      player.send(new Msg.yinglingshengxingshengji());
    }
    tellPet(player, pet, game);
    player.did('raisePet');
  });
};

function tellPreview(player: Player, pet: Pet): void {
  const next = nextForm(pet);
  // Rounded up, since a bead can't be split: with 25 exp missing and 10 exp a bead, it asks for 3.
  const xh = [{ id: ItemId.spiritBead, num: Math.ceil((expFor(pet) - pet.exp) / expOfBead) }];
  player.send(
    new Msg.yinglingshengxingRet({
      xiajiid: next?.id ?? 0,
      ...(next && {
        xh,
        chengzhangzhi: growthOf(next),
        zizhishuju: ceilingsOf(next).map((maxnum, i) => ({ id: i + 1, minnum: pet.aptitudes[i], maxnum })),
      }),
    }),
  );
}

/** Uses no more beads than the pet needs. Returns why it is refused, if it is. */
function feed(player: Player, pet: Pet, num: number): string | undefined {
  if (!nextForm(pet)) return '它已经无可再进了';
  if (countOf(player, ItemId.spiritBead) < num) return '凝神珠不足';
  let used = 0;
  // The next form is looked up again for each bead, as the last one may have changed the pet. Exp
  // beyond the need carries over: with 95 of 100 and 10 exp a bead, the pet rises and keeps 5.
  for (let next = nextForm(pet); next && used < num; next = nextForm(pet)) {
    used++;
    pet.exp += expOfBead;
    const needed = expFor(pet);
    if (pet.exp >= needed) Object.assign(pet, next, { exp: pet.exp - needed });
  }
  takeKinds(player, [{ id: ItemId.spiritBead, num: used }]);
  return undefined;
}
