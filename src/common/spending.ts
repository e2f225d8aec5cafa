import { Currency, type ItemId } from '../constants/items';
import { DataBag } from '../data/bag/bag';
import { DataMoney } from '../data/player/money';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { TipsManager } from '../framework/tips';
import type { Label } from '../ui/label';
import { GameCommonFunc } from './game';

type Spent = ItemId | Currency.diamond;

/** Writes a price, in red if the player can't pay it. */
export function showCost(label: Label, cost: string | number, isEnough: boolean): void {
  label.text = cost;
  label.color = isEnough ? '#ffffff' : '#de1616';
}

/** Returns whether the player has that much. If not, the player is offered a way to get it. */
export function affords(id: Spent, num: number): boolean {
  const own = id === Currency.diamond ? model(DataMoney).diamond : model(DataBag).getItemNumByBaseId(id);
  if (own < num) offer(id);
  return own >= num;
}

/** Asks whether to open the shop for diamonds, opens the purchase of an item, or tells that it isn't for sale. */
export function offer(id: Spent): void {
  const tables = GameDBCfg.Instance;
  if (id === Currency.diamond) GameCommonFunc.confrimGoShop();
  else if (tables.shopTabJson[id]) GameCommonFunc.showQuickBuyDialog(tables.shopTabJson[id]);
  else TipsManager.Instance.addTips(`${tables.getItemCfg(id)?.name ?? '材料'}不足`);
}
