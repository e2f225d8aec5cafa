/*
 * Looks up the count and the four buttons of a quantity view and ties them to an `Amount`, which
 * is given `onChange`.
 */
import { Amount } from '../../common/amount';
import type { Component } from '../../ui/component';

/** How many things are made at once. */
export function quantityOf(view: Component<'Duanzao.Quantity'>, onChange: () => void): Amount {
  const [least, less] = [view.getChild('min'), view.getChild('less')];
  const [more, most] = [view.getChild('more'), view.getChild('max')];
  return new Amount(view.getChild('count'), { least, less, more, most }, onChange);
}
