import { Amount } from '../../common/amount';
import type { Component } from '../../ui/component';

/** How many things are made at once. */
export function quantityOf(view: Component<'Duanzao.Quantity'>, onChange: () => void): Amount {
  const steps = [
    [view.getChild('min'), -Infinity],
    [view.getChild('less'), -1],
    [view.getChild('more'), 1],
    [view.getChild('max'), Infinity],
  ] as const;
  return new Amount(view.getChild('count'), steps, onChange);
}
