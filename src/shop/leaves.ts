import { showPage } from '../common/pages';
import type { AnyComponent } from '../ui/component';

/** Shows the number of the leaf on a shop, and which way it can be turned. */
export function showLeaf(shop: AnyComponent, leaf: number, leaves: number): void {
  const [previous, next, page] = ['prev', 'next', 'page'].map((name) => shop.needChild(name));
  showPage({ previous, next, page }, leaf, leaves);
}
