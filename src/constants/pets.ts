import { EquipPos } from './items';

/** The `leixing` of a request for the pets' screen. */
export enum PetRequest {
  list = 1,
  detail = 2,
  buySlot = 3,
  sacrifice = 4,
}

/** The `type` of a request about a pet's stars, and of one about its skills. */
export enum AdvanceRequest {
  preview = 1,
  advance = 2,
}
export enum StudyRequest {
  learn = 1,
  forget = 2,
  /** Learns a random skill. */
  anything = 3,
}

/** Stands for no pet, or no piece of equipment, where a message has an id. */
export const none = '0';

/** The kinds of equipment for a pet's slots 1 to 6. */
export const petSlots: readonly EquipPos[] = [
  EquipPos.petEarrings,
  EquipPos.petEarrings,
  EquipPos.petBelt,
  EquipPos.petHtamulet,
  EquipPos.petHtamulet,
  EquipPos.petGodArtifact,
];

/** Returns the first free slot (from 1) for equipment of that kind, or 0 if there is none. */
export const freeSlot = (position: number, isFree: (slot: number) => boolean): number =>
  petSlots.findIndex((takes, i) => takes === position && isFree(i + 1)) + 1;

/** The highest number of sockets in a pet's equipment, by its quality. */
export const petSockets = (quality: number) => ({ 3: 2, 4: 3, 5: 4 })[quality] ?? 1;

/** The number of beads for sacrificing a pet, by its quality. */
export const beadsOfPet = (quality: number) => [0, 4, 8, 16, 81, 256, 625][quality] ?? 0;
