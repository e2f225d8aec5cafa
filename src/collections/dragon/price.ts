import { ItemId } from '../../constants/items';
import { DataBag } from '../../data/bag/bag';
import { DataMoney } from '../../data/player/money';
import { model } from '../../framework/data';
import type { Image } from '../../ui/image';
import type { Label } from '../../ui/label';

/** What one draw and ten cost: so many tickets, or diamonds. */
export const once = { tickets: 1, diamonds: 200 };
export const tenTimes = { tickets: 10, diamonds: 1800 };
export type Price = typeof once;

const ticketsHeld = () => model(DataBag).getItemNumByBaseId(ItemId.boxTicket);

export const canDraw = ({ tickets, diamonds }: Price) =>
  model(DataMoney).diamond >= diamonds || ticketsHeld() >= tickets;

interface PriceTag {
  gem: Image;
  price: Label;
  ticket: Image;
  tickets: Label;
}

/** Shows tickets if there are enough: the server takes them first. */
export function showPrice({ gem, price, ticket, tickets }: PriceTag, wanted: Price) {
  const held = ticketsHeld();
  const byTicket = held >= wanted.tickets;
  price.text = wanted.diamonds;
  tickets.text = `${held}/${wanted.tickets}`;
  gem.visible = price.visible = !byTicket;
  ticket.visible = tickets.visible = byTicket;
}
