/*
 * Sets a bar and its warning from the troop count that the caller passes in and the capacity among
 * the player's attributes.
 */
import { AttributeType } from '../constants/items';
import { DataPlayer } from '../data/player/player';
import { model } from '../framework/data';
import type { DialogMain } from './hub';

const few = 0.3;

/** How many troops the hero still has, and a warning when they are few. */
export class TroopBar {
  constructor(private readonly hub: DialogMain) {}

  refreshBuduiNum(curNum: number) {
    const capacity = model(DataPlayer).attributes.get(AttributeType.troopsNum) ?? 0;
    const bar = this.hub.getControlByPath('n0.n29.bar');
    bar.min = capacity / 100;
    bar.max = capacity;
    bar.value = curNum;
    if (capacity === 0) return;
    // The limit itself still warns: of 1000 troops, 300 do and 301 do not.
    const warns = curNum / capacity <= few;
    for (const name of ['warning', 'hint', 'add'] as const) this.hub.getControlByPath(`n0.n29.${name}`).visible = warns;
  }
}
