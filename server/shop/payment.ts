import { randomUUID } from 'node:crypto';
import { tables } from '../../content/tables/tables';
import { addPayment } from '../data/vip';
import type { Accounts } from '../framework/accounts';
import type { Game, Player } from '../framework/game';
import { share } from '../framework/shares';

interface Order {
  id: string;
  /** The number of the product's row, once it is paid. */
  product?: number;
  /** Whether the hero has got it. */
  isCredited?: true;
}

/** If more orders than this are unpaid, the oldest are dropped. */
const mostOpen = 100;
const orders = share('orders', () => ({ list: [] as Order[] }));

/** Takes orders, and hears from the platform's shop when they are paid. */
export class Cashier {
  constructor(
    private readonly game: Game,
    private readonly accounts: Accounts,
  ) {}

  /** Whoever knows an order's id can have it credited, so ids can't be guessed. */
  async order(heroName: string | null) {
    const account = this.accounts.ownerOf(({ name }) => name === heroName);
    if (!account) return { code: 0 };
    const kept = orders(account);
    const id = randomUUID();
    const open = kept.list.filter(({ product }) => !product);
    kept.list = [...kept.list.filter(({ product }) => product), ...open.slice(1 - mostOpen), { id }];
    await this.accounts.save(account);
    return { code: 1, orderId: id };
  }

  /** The shop repeats this until it gets an answer. Heroes who are away get the product when they come back. */
  async credit(payment: URLSearchParams) {
    const account = this.accounts.ownerOf(({ oid }) => oid === payment.get('roleId'));
    const order = account && orders(account).list.find(({ id }) => id === payment.get('cpOrderId'));
    if (!order) return { code: 0 };
    if (!order.product) {
      order.product = productOf(payment);
      if (!order.product) return { code: 0 };
      const player = this.game.players.get(account.role.oid);
      if (player) deliver(player, this.game);
    }
    await this.accounts.save(account);
    return { code: 1 };
  }
}

/** Returns nothing if the price is not the one that was paid. */
function productOf(payment: URLSearchParams): number | undefined {
  const found = Object.entries(tables.productJson).find(([, { Key }]) => Key === payment.get('productId'));
  return found && found[1].ProductPrice === Number(payment.get('productPrice')) ? Number(found[0]) : undefined;
}

function deliver(player: Player, game: Game): void {
  for (const order of orders(player).list) {
    if (!order.product || order.isCredited) continue;
    order.isCredited = true;
    const row = tables.productJson[order.product];
    // Whoever listens to the sale must find the new VIP level.
    addPayment(player, row.ProductPrice);
    game.sell(player, order.product, row);
  }
}

export default (game: Game) => game.onEnter((player) => deliver(player, game));
