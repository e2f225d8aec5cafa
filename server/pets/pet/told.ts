/*
 * Builds the messages that show a player his pets: the short list with its slots, and the full
 * sheet of one pet. Both read the state at the moment of the call, so callers have to finish their
 * changes first. Loading the module also adds the deployed pet to the hero's looks.
 */
import { ItemId } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import { attributeIds, powerOf } from '../../data/hero';
import { dressBy } from '../../data/looks';
import {
  attributesOfPet,
  ceilingsOf,
  deployedPet,
  expFor,
  growthOf,
  isActive,
  mostSlots,
  type Pet,
  petsOf,
  slotsOf,
} from '../../data/pets';
import type { Game, Player } from '../../framework/game';

export function tellPets(player: Player): void {
  const deployed = deployedPet(player);
  player.send(
    new Msg.yinglingmianbanRet({
      gezimaxnum: mostSlots,
      gezinum: slotsOf(player),
      sj: petsOf(player).map((pet) => {
        // Compares the objects themselves, so a copy of the deployed pet would count as resting.
        return { ylid: pet.oid, id: pet.id, xj: pet.stars, chuzhan: pet === deployed ? 1 : 0 };
      }),
    }),
  );
}

export function tellPet(player: Player, pet: Pet, { clock }: Game): void {
  const attributes = attributesOfPet(player, pet);
  // Ceilings and aptitudes share their order and are paired by index. The client counts them from
  // 1.
  const ceilings = ceilingsOf(pet);
  player.send(
    new Msg.yinglingdangeshuju({
      ...{ oid: pet.oid, id: pet.id, xingji: pet.stars, exp: pet.exp, maxexp: expFor(pet), itemtab: pet.worn },
      zhanli: powerOf(attributes),
      chuzhan: pet === deployedPet(player) ? 1 : 0,
      changzhangzhi: growthOf(pet),
      zizhishuju: pet.aptitudes.map((num, i) => ({ id: i + 1, num, maxnum: ceilings[i] })),
      sx: attributeIds.map(([column, sxid]) => ({ sxid, sxn: attributes[column] })),
      zdjineng: pet.skills.filter(isActive),
      bdjineng: pet.skills.filter((skill) => !isActive(skill)),
      suijijinengcd: clock.secondsUntil(pet.learnsAt),
      qianghuaitemid: ItemId.beastFruit,
    }),
  );
}

// An id of 0 means that no pet walks with the hero.
dressBy((player) => ({ ylid: deployedPet(player)?.id ?? 0 }));
