/*
 * Offers a quick battle, and in a second dialog shows what it has brought. The offer asks the
 * server for the counts when it is shown, and an accepted answer decides between the free and the
 * paid button. Either button leads to the closing of the dialog, so the result is not handled
 * here: the second dialog reads it from the shared idle model when it is shown.
 */
import { showItem } from '../../common/itemCell';
import { tellItem } from '../../common/itemTips';
import { affords } from '../../common/spending';
import { GameEventType } from '../../constants/events';
import { Currency, ItemId } from '../../constants/items';
import { DataAutoFight } from '../../data/idle/idle';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { raise, SystemEventType } from '../../framework/events';
import { SceneMgr } from '../../framework/scenes';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';

/** The controls of the offer. */
const offer = {
  free: 'n9',
  paid: 'n23',
  left: 'n26',
  close: 'n11',
} as const;

/** The controls of the result. */
const result = {
  rays: 'n17',
  items: 'n18.n4',
  confirm: 'n18.n5',
  close: 'n18.n7',
} as const;

/**
 * Both kinds are sent with the same answer name, so `isAwaited` in `onMsg` cannot tell a question
 * from a spending.
 */
const askCounts = 1;
const spendOne = 2;

function sendQuickBattle(type: number) {
  send(new Msg.kuaisuzhaodou({ type }), 'kuaisuzhaodouRet');
}

/** Gives a while's idle income at once, a few times a day: first free, then for diamonds. */
export class DialogQuickBattle extends BaseDialog<'Main.Dialoliguaji_kuaisuzhandou'> {
  private readonly idle = model(DataAutoFight);
  private cost = 0;

  onInit() {
    super.onInit();
    // Neither button may be tapped before an accepted answer has told the cost, as `cost` is still
    // 0 until then.
    this.getControl(offer.free).visible = false;
    this.getControl(offer.paid).visible = false;
    this.getControl(offer.free).onClick(this.onBtnRewardForFreeClick, this);
    this.getControl(offer.paid).onClick(this.onRewardByDiamondClick, this);
    this.getControl(offer.close).onClick(this.onBtnCloseClick, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(DataAutoFight.refreshQuickBattleInfo, this.onMsg, this.idle.event);
    this.on(SystemEventType.startScene, this.leave);
    sendQuickBattle(askCounts);
  }

  /** Tasks lead to the idle map and open this ahead of it. */
  private leave() {
    if (SceneMgr.Instance.destination !== 'AutoFightScene') this.close();
  }

  /** An earlier answer may still call free what costs diamonds by now. */
  private onMsg({ maxnum, num, xiaohao }: Msg.kuaisuzhaodouRet) {
    // The return leaves cost, texts and buttons as they were; the answer still to come brings them
    // up to date.
    if (isAwaited('kuaisuzhaodouRet')) return;
    this.cost = xiaohao;
    // With maxnum 5 and num 1 the label reads 4.
    this.getControl(offer.left).text = String(maxnum - num);
    this.getControl(offer.paid).title = String(xiaohao);
    // The two conditions exclude each other: a cost of 20 shows only n23, a cost of 0 only n9.
    this.getControl(offer.paid).visible = xiaohao > 0;
    this.getControl(offer.free).visible = xiaohao <= 0;
    globalThis.checkGuide?.();
  }

  private onBtnRewardForFreeClick() {
    sendQuickBattle(spendOne);
    this.onBtnCloseClick();
  }

  private onRewardByDiamondClick() {
    // The cost is that of the last accepted answer. If the diamonds do not suffice, nothing is
    // sent, and the dialog closes all the same.
    if (affords(Currency.diamond, this.cost)) sendQuickBattle(spendOne);
    this.onBtnCloseClick();
  }

  private onBtnCloseClick() {
    this.close();
  }
}

/** The label of each resource, by its item id. */
const amounts = {
  [Currency.gold]: 'n18.n3',
  [Currency.experience]: 'n18.n10',
  [ItemId.lightCrystal]: 'n18.n14',
  [Currency.wood]: 'n18.n17',
  [Currency.stone]: 'n18.n18',
} as const;

/** What a quick battle has brought. */
export class DialogQuickBattleResult extends BaseDialog<'Main.Dialoliguaji_kuaisujiesuan'> {
  private items: { id: number; num: number }[] = [];

  onInit() {
    super.onInit();
    // `onResume` writes only the labels of resources that the reward contains, so these three need
    // a text for the case that theirs is absent.
    this.getControlByPath(amounts[ItemId.lightCrystal]).text = '0';
    this.getControlByPath(amounts[Currency.wood]).text = '';
    this.getControlByPath(amounts[Currency.stone]).text = '';
    this.getControlByPath(result.close).onClick(this.onBtnCloseClick, this);
    this.getControlByPath(result.confirm).onClick(this.onBtnCloseClick, this);
    const list = this.getControlByPath(result.items);
    list.itemRenderer = (index, cell) => {
      // Cells look their item up by index at the time they are drawn, so `items` and the list's
      // length must agree.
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
    this.on(SystemEventType.startScene, this.close);
    this.getControl(result.rays).flash();
    const reward = model(DataAutoFight).quickBattleReward;
    // Without a reward the labels keep the texts from `onInit` and the list is not filled.
    if (!reward) return;
    for (const { id, num } of reward.jiangli) {
      // An id that has no label gives undefined here and is skipped.
      const name = amounts[id as keyof typeof amounts];
      if (name) this.getControlByPath(name).text = String(num);
    }
    // Set before `numItems`, because the renderer reads from it.
    this.items = reward.jianglib;
    this.getControlByPath(result.items).numItems = this.items.length;
  }

  private onBtnCloseClick() {
    this.close();
    raise(GameEventType.showGoldAndExpAnim);
  }
}
