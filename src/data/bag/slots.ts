import { EquipPos } from '../../constants/items';

/** The slots that an item of that position fits. Rings and amulets fit on either side. */
export function slotsOf(position: number): number[] {
  if (position === 5) return [EquipPos.leftRing, EquipPos.rightRing];
  if (position === 6) return [EquipPos.leftamulet, EquipPos.rightamulet];
  return [position];
}

/** The position that goes with one of the hero's slots. */
export function positionOf(slot: number): number {
  if (slot === EquipPos.leftRing || slot === EquipPos.rightRing) return 5;
  if (slot === EquipPos.leftamulet || slot === EquipPos.rightamulet) return 6;
  return slot;
}
