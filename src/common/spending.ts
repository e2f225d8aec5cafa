import { Currency, type ItemId } from '../constants/items';
import { DataBag } from '../data/bag/bag';
import { DataMoney } from '../data/player/money';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { TipsManager } from '../framework/tips';
import type { Label } from '../ui/label';
import { GameCommonFunc } from './game';

type Spent = ItemId | Currency.diamond;

/** What something takes, in red when there is too little of it. */
export function showCost(label: Label, cost: string | number, isEnough: boolean): void {
  label.text = cost;
  label.color = isEnough ? '#ffffff' : '#de1616';
}

/** Whether the hero has as much. If not, he is led to where it can be had. */
export function affords(id: Spent, num: number): boolean {
  const own = id === Currency.diamond ? model(DataMoney).diamond : model(DataBag).getItemNumByBaseId(id);
  if (own < num) offer(id);
  return own >= num;
}

/** Diamonds in the shop, once he agrees; a thing at once. What is not for sale he is told to lack. */
export function offer(id: Spent): void {
  const tables = GameDBCfg.Instance;
  if (id === Currency.diamond) GameCommonFunc.confrimGoShop();
  else if (tables.shopTabJson[id]) GameCommonFunc.showQuickBuyDialog(tables.shopTabJson[id]);
  else TipsManager.Instance.addTips(`${tables.getItemCfg(id)?.name ?? '材料'}不足`);
}
