import { GameCommonFunc } from '../../common/game';
import { comeInTurn, showItem } from '../../common/itemCell';
import { GameEventType } from '../../constants/events';
import { Currency, ItemId } from '../../constants/items';
import { DataLiXianJiangLi } from '../../data/idle/idle';
import { CommonFunc } from '../../framework/common';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { raise } from '../../framework/events';

/** The label of each resource, by its item id. */
const amounts = {
  [Currency.gold]: 'gold',
  [Currency.experience]: 'exp',
  [ItemId.lightCrystal]: 'crystal',
  [Currency.wood]: 'wood',
  [Currency.stone]: 'stone',
} as const;

/** What the hero has earned while the player was away. */
export class Dialoglixianguaji extends BaseDialog<'guajilixian.Dialolixianguaji'> {
  onInit() {
    super.onInit();
    for (const name of Object.values(amounts)) this.getControlByPath(`panel.${name}`).text = '';
    this.getControlByPath('panel.claim').onClick(this.onbtnLingQuClick, this);
    this.getControlByPath('panel.title').playOnce();
    this.root!.getTransition('t0').play();
  }

  onResume(data?: unknown) {
    super.onResume(data);
    const reward = model(DataLiXianJiangLi).getData();
    if (!reward) return;
    for (const { id, num } of reward.jiangli) {
      const name = amounts[id as keyof typeof amounts];
      if (name) this.getControlByPath(`panel.${name}`).text = String(num);
    }
    this.getControlByPath('panel.time').text = `离线时间：${CommonFunc.getTimeLeft2BySecond(reward.lixiantime)}`;
    this.showItems(reward.jianglib);
  }

  private showItems(items: { id: number; num: number }[]) {
    this.getControlByPath('panel.items').fill(items, (cell, { id, num }, index) => {
      showItem(cell, { id }, { count: GameCommonFunc.getShowNumber(num) });
      comeInTurn(cell, index);
    });
  }

  private onbtnLingQuClick() {
    this.close();
    raise(GameEventType.showGoldAndExpAnim);
  }
}

/** The hourly income before and after a rise. */
export class DialogRewardUp extends BaseDialog<'Jianglitisheng.DialogJianglitisheng'> {
  onInit() {
    super.onInit();
    this.getControlByPath('panel.close').onClick(this.onBtnCloseClick, this);
  }

  onResume(data: Record<'preGold' | 'nowGold' | 'preExp' | 'nowExp', string>) {
    super.onResume(data);
    for (const name of ['preGold', 'nowGold', 'preExp', 'nowExp'] as const) {
      this.getControlByPath(`panel.${name}`).text = data[name];
    }
  }

  private onBtnCloseClick() {
    this.close();
  }
}
