import { expect, test, vi } from 'vitest';
import { Currency } from '../constants/items';
import { ShopTab } from '../constants/shop';
import { DataBag } from '../data/bag/bag';
import { DataMoney } from '../data/player/money';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { DialogMgr } from '../framework/dialogs';
import { TipsManager } from '../framework/tips';
import type { DataAlert } from './alert';
import { affords } from './spending';

const log: unknown[] = [];
vi.spyOn(DialogMgr.Instance, 'showDialog').mockImplementation(async (name, _, data) => void log.push([name, data]));
vi.spyOn(TipsManager.Instance, 'addTips').mockImplementation((tip) => void log.push(tip));

test('whoever is short of something is led to where it can be had', () => {
  const [drill, pearl] = [8, 9];
  Object.assign(GameDBCfg.Instance, {
    itemJson: { [pearl]: { name: '灵魄珠' } },
    shopTabJson: { [drill]: { TemplateId: drill, Sub: 502, Consume: 10 } },
  });
  vi.spyOn(model(DataBag), 'getItemNumByBaseId').mockReturnValue(2);
  model(DataMoney).diamond = 100;
  expect([affords(Currency.diamond, 100), affords(drill, 2), log]).toEqual([true, true, []]);

  expect([affords(Currency.diamond, 101), affords(drill, 3), affords(pearl, 3)]).toEqual([false, false, false]);
  const [[question, alert], purchase, tip] = log.splice(0) as [[string, DataAlert], unknown, unknown];
  expect(purchase).toEqual(['DIaloggoumai1', expect.objectContaining({ biaoqian: 502, zuanshi: 10 })]);
  expect(tip).toBe('灵魄珠不足');
  expect(question).toBe('DialogAlert');
  alert.callBack?.();
  expect(log).toEqual([['DialogShop', ShopTab.colourDiamonds]]);
});
