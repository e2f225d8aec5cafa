import { EquipPos } from '../../constants/items';

/** Where an item of that position can be worn: rings and amulets on either side. */
export function slotsOf(position: number): number[] {
  if (position === 5) return [EquipPos.leftRing, EquipPos.rightRing];
  if (position === 6) return [EquipPos.leftamulet, EquipPos.rightamulet];
  return [position];
}
