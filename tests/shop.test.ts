/*
 * Buys the first thing in each shop through the screens and checks the purse on the server. The
 * order matters: diamonds spent in the first two shops bring the points that the third one takes.
 */
import { expect, test } from 'vitest';
import { Currency } from '../src/constants/items';
import { begin, player, share } from './journey';

async function buyFirst(dialog: string, page?: string) {
  await player.tap(dialog, 'goods[0].buy', page);
  await player.tap('DIaloggoumai1', 'buy');
  await player.tapAway('Dialogtongyonghuode');
}

test('a round through all the shops, each paid in its own money', async () => {
  await begin({ lv: 30, shares: { wealth: { [Currency.diamond]: 2000, [Currency.colourDiamond]: 70 } } });
  await player.tap('DialogMain', 'n9.n27.n18');
  await buyFirst('DialogShop', 'PanelHot');
  await player.tap('DialogShop', 'mystery');
  await buyFirst('Dialogshenmishangdian', 'PanelSecret');
  const { diamonds, points } = {
    diamonds: share('wealth')[Currency.diamond],
    points: share('wealth')[Currency.points],
  };
  // The first purchase leaves 1950 of 2000 diamonds and brings 5 points; the second has no fixed
  // price and brings a tenth of it, rounded down. At 128 it would be 5 + 12 = 17.
  expect(points).toBe(5 + Math.floor((1950 - diamonds) / 10));

  await player.tap('Dialogshenmishangdian', 'tabPoints');
  await player.reads('Dialogshenmishangdian', 'money', String(points));
  await buyFirst('Dialogshenmishangdian', 'PanelPoints');
  await player.reads('Dialogshenmishangdian', 'money', String(points - 5));
  await player.tap('Dialogshenmishangdian', 'close');
  await player.tap('DialogShop', 'privilege');
  await buyFirst('Dialogstequanshangdian');
  await player.reads('Dialogstequanshangdian', 'money', '10');
  await player.tap('Dialogstequanshangdian', 'close');
  await player.find('DialogShop', 'goods', 'PanelHot');
  // Neither points nor coloured diamonds may have touched the diamonds counted before.
  expect(share('wealth')).toMatchObject({ [Currency.diamond]: diamonds, [Currency.colourDiamond]: 10 });
});
