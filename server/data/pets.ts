import { petKinds } from '../../content/art/pets';
import { formOf, levelOfFirstPet } from '../../content/tables/pets';
import { deeds } from '../../content/tables/skills';
import { tables } from '../../content/tables/tables';
import { none } from '../../src/constants/pets';
import type { AttributeColumns } from '../../src/data/rows';
import type { Player } from '../framework/game';
import { share } from '../framework/shares';
import { dressed } from './hero';
import { type Item, wornByOthers } from './items';

export interface Pet {
  readonly oid: string;
  /** The row of its present form in the pets' table. */
  id: number;
  stars: number;
  /** Towards the next star. */
  exp: number;
  /** Strength, armour, wit and stamina; 1000 is usual. */
  aptitudes: number[];
  skills: number[];
  /** What it wears, in slots 1 to 6. */
  worn: Item[];
  /** When it can learn a random skill again. */
  learnsAt: number;
}

export const mostSlots = 10;
const firstSlots = 3;
const mostStars = 5;

const kept = share('pets', () => ({ list: [] as Pet[], deployed: none, slots: firstSlots, born: 0 }));

function kennel(player: Player) {
  const kennel = kept(player);
  const { lv, job } = player.role;
  if (kennel.born === 0 && lv >= levelOfFirstPet) kennel.deployed = bear(player, petKinds[job - 1][0].id).oid;
  return kennel;
}

export const petsOf = (player: Player): readonly Pet[] => kennel(player).list;
export const findPet = (player: Player, oid: string) => kennel(player).list.find((pet) => pet.oid === oid);
/** The pet that a request is about. The player is told if it is gone. */
export function petFor(player: Player, oid: string): Pet | undefined {
  const pet = findPet(player, oid);
  if (!pet) player.tip('它已经不在你身边了');
  return pet;
}
export const slotsOf = (player: Player) => kennel(player).slots;
export const openSlot = (player: Player) => void kennel(player).slots++;

export const deployedPet = (player: Player) => findPet(player, kennel(player).deployed);
export function deployPet(player: Player, oid: string): void {
  kennel(player).deployed = oid;
}

/** Returns whether there was a free slot. */
export function adopt(player: Player, id: number): boolean {
  const { list, slots } = kennel(player);
  if (list.length >= slots) return false;
  bear(player, id);
  return true;
}

/** A new pet has lower aptitudes than it could have, and a skill that the hero can use in its shape. */
function bear(player: Player, id: number): Pet {
  const kennel = kept(player);
  const { Skillstolearn } = tables.petJson[id];
  const pet: Pet = {
    oid: `${player.role.oid}${String(++kennel.born).padStart(4, '0')}`,
    ...{ id, stars: 0, exp: 0, skills: Skillstolearn.split(',').slice(0, 3).map(Number), worn: [], learnsAt: 0 },
    aptitudes: ceilingsOf({ id, stars: 0 }).map((ceiling) => Math.round(ceiling * shareAtBirth)),
  };
  kennel.list = [...kennel.list, pet];
  return pet;
}

/** The caller has taken back what the pet wears. */
export function release(player: Player, pet: Pet): void {
  const kennel = kept(player);
  kennel.list = kennel.list.filter((other) => other !== pet);
  if (kennel.deployed === pet.oid) kennel.deployed = none;
}

wornByOthers((player) => petsOf(player).flatMap(({ worn }) => worn));

const shareAtBirth = 0.8;

type Form = Pick<Pet, 'id' | 'stars'>;

/** The stars of its former forms and the present one. */
const allStars = ({ id, stars }: Form) => stars + (formOf(id).isGrown ? mostStars : 0);

/** After the fifth star comes the next form. Returns nothing for a pet that has come to the end. */
export function nextForm({ id, stars }: Form): Form | undefined {
  if (stars < mostStars) return { id, stars: stars + 1 };
  const { next } = formOf(id);
  return next ? { id: next, stars: 1 } : undefined;
}

export const expOfBead = 10;
/** Grown pets need more experience. */
const slownessOfGrown = 4;
/** The experience for the next star; 1 if there is none, so that the client can draw a bar. */
export function expFor(form: Form): number {
  const steps = allStars(form);
  const { quality, isGrown } = formOf(form.id);
  const beads = Math.round(((4 + 3 * steps + 4 * steps ** 2) * quality * (isGrown ? slownessOfGrown : 1)) / 3);
  return nextForm(form) ? beads * expOfBead : 1;
}

export const growthOf = (form: Form) => 76 + 8 * formOf(form.id).quality + 4 * allStars(form);

export const ceilingsOf = (form: Form) => {
  const { nature, quality } = formOf(form.id);
  const usual = 950 + 100 * quality + 80 * allStars(form);
  return nature.map((share) => Math.round(usual * share));
};

/** How much stronger a hero is in its shape. */
export const shapeOf = (form: Form) => 1.11 + 0.03 * formOf(form.id).quality + 0.02 * allStars(form);
/** A hero's speed is 100. */
export const speedOf = (form: Form) => 48 + 4 * formOf(form.id).quality + 2 * allStars(form);

/** Pets grow with their hero's level. */
const vigourAt = (lv: number) => 8 + 2 * lv;

export function attributesOfPet({ role }: Player, pet: Pet): Required<AttributeColumns> {
  const vigour = (vigourAt(role.lv) * growthOf(pet)) / 100;
  const [Power, Armor, Intellect, Physique] = pet.aptitudes.map((aptitude) => Math.round((vigour * aptitude) / 1000));
  const [Attack, MagicAttack] = [Power, Intellect].map((num) => Math.round(num * 2.5));
  const defence = Math.round(Armor * 1.2);
  const born = { Power, Armor, Intellect, Physique, Attack, MagicAttack, Defence: defence, MagicDefence: defence };
  return dressed({ ...born, Live: Physique * 14 }, pet.worn);
}

/** Skills that the hero uses in the pet's shape. The others only make the hero stronger. */
export const isActive = (skill: number) => !('gift' in deeds[skill].does);
