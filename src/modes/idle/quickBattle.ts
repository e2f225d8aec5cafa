import { showItem } from '../../common/itemCell';
import { tellItem } from '../../common/itemTips';
import { affords } from '../../common/spending';
import { GameEventType } from '../../constants/events';
import { Currency, ItemId } from '../../constants/items';
import { DataAutoFight } from '../../data/idle/idle';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { raise } from '../../framework/events';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';

const askCounts = 1;
const spendOne = 2;

function sendQuickBattle(type: number) {
  send(new Msg.kuaisuzhaodou({ type }));
}

/** Hours of idle income at once, a few times a day. */
export class DialogQuickBattle extends BaseDialog<'Main.Dialoliguaji_kuaisuzhandou'> {
  private readonly idle = model(DataAutoFight);
  private cost = 0;

  onInit() {
    super.onInit();
    this.getControl('n9').visible = false;
    this.getControl('n23').visible = false;
    this.getControl('n9').onClick(this.onBtnRewardForFreeClick, this);
    this.getControl('n23').onClick(this.onRewardByDiamondClick, this);
    this.getControl('n11').onClick(this.onBtnCloseClick, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(DataAutoFight.refreshQuickBattleInfo, this.onMsg, this.idle.event);
    sendQuickBattle(askCounts);
  }

  private onMsg({ maxnum, num, xiaohao }: Msg.kuaisuzhaodouRet) {
    this.cost = xiaohao;
    this.getControl('n26').text = String(maxnum - num);
    this.getControl('n23').title = String(xiaohao);
    this.getControl('n23').visible = xiaohao > 0;
    this.getControl('n9').visible = xiaohao <= 0;
    globalThis.checkGuide?.();
  }

  private onBtnRewardForFreeClick() {
    sendQuickBattle(spendOne);
    this.onBtnCloseClick();
  }

  private onRewardByDiamondClick() {
    if (affords(Currency.diamond, this.cost)) sendQuickBattle(spendOne);
    this.onBtnCloseClick();
  }

  private onBtnCloseClick() {
    this.close();
  }
}

/** The label of each resource, by its item id. */
const amounts = {
  [Currency.gold]: 'n3',
  [Currency.experience]: 'n10',
  [ItemId.lightCrystal]: 'n14',
  [Currency.wood]: 'n17',
  [Currency.stone]: 'n18',
} as const;

/** What a quick battle has brought. */
export class DialogQuickBattleResult extends BaseDialog<'Main.Dialoliguaji_kuaisujiesuan'> {
  private items: { id: number; num: number }[] = [];

  onInit() {
    super.onInit();
    this.getControlByPath('n18.n14').text = '0';
    this.getControlByPath('n18.n17').text = '';
    this.getControlByPath('n18.n18').text = '';
    this.getControlByPath('n18.n7').onClick(this.onBtnCloseClick, this);
    this.getControlByPath('n18.n5').onClick(this.onBtnCloseClick, this);
    const list = this.getControlByPath('n18.n4');
    list.itemRenderer = (index, cell) => {
      const { id, num } = this.items[index];
      cell.data = id;
      showItem(cell, { id }, { count: num });
    };
    list.onItemClick(({ index }) => {
      tellItem(this.items[index].id);
    }, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.getControl('n17').flash();
    const reward = model(DataAutoFight).quickBattleReward;
    if (!reward) return;
    for (const { id, num } of reward.jiangli) {
      const name = amounts[id as keyof typeof amounts];
      if (name) this.getControlByPath(`n18.${name}`).text = String(num);
    }
    this.items = reward.jianglib;
    this.getControlByPath('n18.n4').numItems = this.items.length;
  }

  private onBtnCloseClick() {
    this.close();
    raise(GameEventType.showGoldAndExpAnim);
  }
}
