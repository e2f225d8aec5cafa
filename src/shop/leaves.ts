import { showPage } from '../common/pages';
import type { AnyComponent } from '../ui/component';

/** Every shop has the same three controls for it. */
export function showLeaf(shop: AnyComponent, leaf: number, leaves: number): void {
  const [previous, next, page] = ['prev', 'next', 'page'].map((name) => shop.needChild(name));
  showPage({ previous, next, page }, leaf, leaves);
}
