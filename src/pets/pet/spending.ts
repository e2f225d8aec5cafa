import { affords } from '../../common/spending';
import { GameDBCfg } from '../../data/tables';
import { TipsManager } from '../../framework/tips';
import type { TextInput } from '../../ui/textInput';

/** Spends as many of an item as the player has typed, or offers to buy the missing ones. */
export class Spending {
  /** 0 while there is nothing to spend. */
  item = 0;

  constructor(
    private readonly field: TextInput,
    private readonly send: (item: number, count: number) => void,
  ) {
    field.text = '1';
  }

  get count(): number {
    return Number(this.field.text) || 0;
  }

  spend() {
    const { item, count } = this;
    if (!item) return;
    if (count < 1) TipsManager.Instance.addTips(`请选择${GameDBCfg.Instance.getItemCfg(item)?.name}的数量`);
    else if (affords(item, count)) this.send(item, count);
  }
}
