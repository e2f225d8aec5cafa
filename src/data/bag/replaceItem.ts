import type { Msg } from '../../net/messages';

/** Puts a strengthened or washed item in the place of the one with the same id, if it is there. */
export function replaceItem(items: Map<number, Msg.itemdb>, changed: Msg.itemdb | null) {
  if (!changed) return;
  for (const [pos, item] of items) {
    if (item.oid !== changed.oid) continue;
    items.set(pos, changed);
    return;
  }
}
