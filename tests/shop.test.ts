import { beforeEach, expect, test } from 'vitest';
import { Currency, ItemId } from '../src/constants/items';
import type { DialogMgr } from '../src/framework/dialogs';
import type { Component } from '../src/ui/component';
import type { List } from '../src/ui/list';
import { begin, player, share } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr };

beforeEach(() => begin({ lv: 30 }));

/** The price of one of the goods on a page of the shop. */
async function tapPrice(panel: string, index: number) {
  await player.find('DialogShop', 'goods', panel);
  const { x, y } = await player.until('goods', priceAt, [panel, index] as const);
  await player.page.mouse.click(x, y, { delay: 50 });
  await player.find('DIaloggoumai1', 'buy');
}

function priceAt([panel, index]: readonly [string, number]) {
  const list = GF.DialogMgr.Instance.getElemenmt('DialogShop', panel, 'goods') as List | null;
  const button = (list?.controls[index] as Component<'Shangdian.GoodsCell'> | undefined)?.getChild('buy');
  return button?.localToStage(button.width / 2, button.height / 2);
}

const money = (kind: Currency) => share('wealth')[kind];
const potions = () =>
  share<{ bag: { id: number; num: number }[] }>('items').bag.find(({ id }) => id === ItemId.staminaPotion)?.num;

test('who runs short of diamonds is led to where they are sold', async () => {
  const before = { diamonds: money(Currency.diamond), potions: potions() ?? 0 };
  await player.tap('DialogMain', 'n9.n27.n18');
  await tapPrice('PanelHot', 0);
  await player.tap('DIaloggoumai1', 'buy');
  await player.tapAway('Dialogtongyonghuode');
  expect([money(Currency.diamond), potions()]).toEqual([before.diamonds - 50, before.potions + 5]);

  await tapPrice('PanelHot', 0);
  await player.tap('DIaloggoumai1', 'tenMore');
  await player.tap('DIaloggoumai1', 'buy');
  await player.tap('DialogAlert', 'n8');
  await tapPrice('PanelOther', 0);
  await player.tap('DIaloggoumai1', 'buy');
  await player.find('DialogShop', 'recharge');
  expect(money(Currency.diamond)).toBe(before.diamonds - 50);
});
