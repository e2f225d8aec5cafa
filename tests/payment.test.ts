import { expect, test } from 'vitest';
import { packs } from '../content/tables/recharge';
import { Currency } from '../src/constants/items';
import { begin, enter, player, server, share } from './journey';
import { openShop } from './phone';

const [handful] = packs;
const credited = String(2 * handful.colourDiamonds);

/**
 * The button belongs to the page's DOM and not to the game's screens, so `player.tap` could not
 * find it.
 */
const pay = () => player.page.getByRole('button', { name: '确认支付' }).click();

/** The goods that lie first on a page of the shop, which is open. */
async function buyFirst(page: string) {
  // `page` is the name of a panel within the shop, not a browser page.
  await player.tap('DialogShop', 'goods[0].buy', page);
  await player.tap('DIaloggoumai1', 'buy');
}

test('who runs short of diamonds is led to where they come from, pays, comes back and buys', async () => {
  await begin({ lv: 30, shares: { wealth: { [Currency.diamond]: 3 } } });
  await openShop(player.page);
  await player.tap('DialogMain', 'n9.n27.n18');
  await player.tap('DialogShop', 'tab1');
  await buyFirst('PanelItem');
  await player.tap('DialogAlert', 'n8');

  await player.tap('DialogShop', 'recharge');
  await player.tap('Dialogchongzhi', 'packs[0]');
  await pay();
  await player.tapAway('Dialogtongyonghuode');
  await player.reads('Dialogchongzhi', 'colourDiamonds', credited);
  await player.reads('Dialogchongzhi', 'standing.level', '1');
  await player.tap('Dialogchongzhi', 'close');

  await buyFirst('PanelOther');
  await player.tapAway('Dialogtongyonghuode');
  await player.tap('DialogShop', 'tab1');
  await buyFirst('PanelItem');
  await player.tapAway('Dialogtongyonghuode');
  expect(share('wealth')).toMatchObject({ [Currency.diamond]: 43, [Currency.colourDiamond]: 60 });
});

test('a line that is cut after the payment loses nothing, and nothing comes twice', async () => {
  await begin({ lv: 30 });
  await openShop(player.page);
  let lost = 0;
  // Request 1 is aborted unsent, request 2 reaches the server but its answer is dropped, request 3
  // goes through. `route.fetch` sends from outside the page, hence the server's address is put in
  // here.
  await player.page.route('**/OrderPaid.php?*', async (route) => {
    // The first word never arrives; of the second only the answer is lost.
    if (++lost === 2)
      await route.fetch({
        url: route
          .request()
          .url()
          .replace(/\/\/[^/]+/, `//127.0.0.1:${server.port}`),
      });
    if (lost <= 2) await route.abort();
    else await route.fallback();
  });
  await player.tap('DialogPlayerInfo', 'recharge');
  await player.tap('Dialogchongzhi', 'packs[0]');
  await pay();
  server.control.do('drop');
  await player.tap('DialogAlert', 'n8');
  await player.sees('DialogLogin');
  await expect.poll(() => lost).toBe(3);
  await enter('anna');
  await player.tapAway('Dialogtongyonghuode');
  // Had the second and the third request both counted, this would be twice as much.
  expect(share('wealth')[Currency.colourDiamond]).toBe(Number(credited));
});
