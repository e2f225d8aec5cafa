/*
 * Feeds fruit to a pet to raise its aptitudes up to the ceilings that its present stars set. The
 * handler checks the item and the number, feed does the raising and takes the fruits, and bag and
 * pet are told only if it wasn't refused.
 */
import { ItemId } from '../../../src/constants/items';
import { countOf, takeKinds, tellBag } from '../../data/items';
import { ceilingsOf, type Pet, petFor } from '../../data/pets';
import type { Game, Player } from '../../framework/game';
import { draw } from '../../framework/random';
import { tellPet } from './told';

const [least, most] = [6, 12];

/** Fruits raise a random aptitude that is still lower than the pet's stars allow. */
export default (game: Game) => {
  game.on('yinglingqianghua', (player, { oid, itemid, itemnum }) => {
    const pet = petFor(player, oid);
    if (!pet) return;
    const refusal = itemid === ItemId.beastFruit && itemnum >= 1 ? feed(player, pet, itemnum) : '请选择灵兽果的数量';
    if (refusal) {
      player.tip(refusal);
      return;
    }
    tellBag(player);
    tellPet(player, pet, game);
    player.did('raisePet');
  });

  /** Uses no more fruits than the pet needs. Returns why it is refused, if it is. */
  function feed(player: Player, pet: Pet, num: number): string | undefined {
    const ceilings = ceilingsOf(pet);
    // Gives the places of the aptitudes still below their ceiling. It is called again after each
    // fruit, so a full one drops out of the draw.
    const growing = () => ceilings.flatMap((ceiling, i) => (pet.aptitudes[i] < ceiling ? [i] : []));
    if (growing().length === 0) return '资质已到上限，进阶之后还能再长';
    if (countOf(player, ItemId.beastFruit) < num) return '灵兽果不足';
    let used = 0;
    for (let open = growing(); open.length > 0 && used < num; open = growing()) {
      used++;
      const which = draw(open, game.random);
      // Both ends are possible: a random number of 0 gives 6, 0.5 gives 6 + 3 = 9, and 0.99 gives
      // 12.
      const gain = least + Math.floor(game.random() * (most - least + 1));
      // What goes beyond the ceiling is lost: 95 and a gain of 9 under a ceiling of 100 make 100.
      pet.aptitudes[which] = Math.min(pet.aptitudes[which] + gain, ceilings[which]);
    }
    takeKinds(player, [{ id: ItemId.beastFruit, num: used }]);
    return undefined;
  }
};
