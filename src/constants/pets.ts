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
  /** Whatever it picks up by itself. */
  anything = 3,
}

/** In place of a pet's or a piece's own id: nobody, nothing. */
export const none = '0';

/** What a pet wears in its slots 1 to 6. */
export const petSlots: readonly EquipPos[] = [
  EquipPos.petEarrings,
  EquipPos.petEarrings,
  EquipPos.petBelt,
  EquipPos.petHtamulet,
  EquipPos.petHtamulet,
  EquipPos.petGodArtifact,
];

/** The first free slot for a piece of that position; 0 when there is none. */
export const freeSlot = (position: number, isFree: (slot: number) => boolean): number =>
  petSlots.findIndex((takes, i) => takes === position && isFree(i + 1)) + 1;

/** How many sockets a pet's piece may have, by its quality. */
export const petSockets = (quality: number) => ({ 3: 2, 4: 3, 5: 4 })[quality] ?? 1;

/** The beads that are left of a pet, by its quality. */
export const beadsOfPet = (quality: number) => [0, 4, 8, 16, 81, 256, 625][quality] ?? 0;
