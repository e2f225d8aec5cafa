import type { AnyComponent } from '../ui/component';

/** Which leaf of how many is open; an arrow that leads nowhere is off. Every shop has the same three controls for it. */
export function showLeaf(shop: AnyComponent, leaf: number, leaves: number): void {
  shop.needChild('page').text = `${leaf}/${leaves}`;
  shop.needChild('prev').enabled = leaf > 1;
  shop.needChild('next').enabled = leaf < leaves;
}
