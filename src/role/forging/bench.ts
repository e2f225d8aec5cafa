import { showItem } from '../../common/itemCell';
import type { Msg } from '../../net/messages';
import type { AnyComponent, Component } from '../../ui/component';
import type { MovieClip } from '../../ui/movieClip';

/** One of the smith's three workbenches. */
export interface Bench {
  /** The kind of material that it takes. */
  readonly material: { readonly type: number; readonly sonType: number };
  /** What lies on it. */
  readonly held: readonly (Msg.itemdb | undefined)[];
  /** Shows or hides the bench, and empties it. */
  showPanel(isShow: boolean): void;
  setEquipItem(item?: Msg.itemdb): void;
  setStoneItem?(item?: Msg.itemdb): void;
  onBagRefresh(): void;
}

export function showSlot(slot: Component<'Duanzao.ForgeSlot'>, item?: { readonly id: number; readonly qhlv?: number }) {
  showItem(slot, item);
  slot.getChild('hint').visible = !item;
}

/** Celebrates a success with a blow of the hammer and the given clips. */
export function celebrate(view: AnyComponent, ...clips: MovieClip[]) {
  for (const clip of clips) clip.flash();
  view.getTransition('strike').play();
}
