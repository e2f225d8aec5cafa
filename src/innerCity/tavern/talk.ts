/*
 * Holds the talk with the guest in DataPub.currentNPCMsg: a greeting, a story and gifts out of the
 * stock in DataPub. Opening it sends no request, so the first view relies on what the list of
 * guests brought. A pressed gift cell raises an event, and the screen keeps the chosen id and
 * marks the cells. Answers to a story or a gift first update the guest and the stock, and the
 * screen is then drawn from these and from the answer.
 */
import { showItem } from '../../common/itemCell';
import { showProgress } from '../../common/progress';
import { GameEventType } from '../../constants/events';
import { DataPub } from '../../data/innerCity/pub';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { DialogMgr } from '../../framework/dialogs';
import { raise } from '../../framework/events';
import { TipsManager } from '../../framework/tips';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

/**
 * Adds this event to the shared list of payload types, so that the handler is known to receive the
 * pressed cell.
 */
declare module '../../framework/events' {
  interface Payloads {
    [GameEventType.chooseItemPub]: BtnPubItem;
  }
}

/** The screen's controls. */
const part = {
  close: 'n2',
  back: 'n120',
  portrait: 'n114',
  doubled: 'n115',
  name: 'n122',
  level: 'n118',
  friendship: 'n133',
  words: 'n127',
  listen: 'n131',
  gifts: 'n124',
  noGifts: 'none',
  giftsLeft: 'n129',
  give: 'n130',
} as const;

/**
 * What the answers to a story and to a gift have in common, so that showFriendship() can draw
 * both. greet() builds the same shape from the guest.
 */
type Friendship = Pick<Msg.jiuguannpcmeiriduihuaRet, 'dqhgd' | 'maxhgd' | 'lv'>;

/** A talk with one guest, who has a story to tell each day and likes gifts. */
export class Dialogjiuguanduihua extends BaseDialog<'Jiuguan.Dialogjiuguan'> {
  private readonly pub = model(DataPub);
  private cells: BtnPubItem[] = [];
  /** The item that is chosen as a gift. It stays chosen for the next guest. */
  private chosen = 0;
  /** The gift that the server was last asked to hand over. Until it answers, the player may choose another. */
  private given = 0;

  onInit() {
    super.onInit();
    this.getControl(part.close).onClick(this.leaveTavern, this);
    this.getControl(part.back).onClick(this.returnToGuests, this);
    this.getControl(part.listen).onClick(this.listen, this).getTransition('t0').play({ times: 0 });
    this.getControl(part.give).onClick(this.give, this);
    const cells = this.getControl(part.gifts).controls as Component<'Jiuguan.GiftCell'>[];
    this.cells = cells.map((cell) => new BtnPubItem(cell));
  }

  onResume() {
    super.onResume();
    this.hear('jiuguannpcmeiriduihuaRet', this.onStory);
    this.hear('jiuguanzengsongwupinRet', this.onThanks);
    // Comes with every gift and carries no data.
    this.hear('jiuguanitemRet', () => {});
    this.on(GameEventType.chooseItemPub, this.choose);
    this.greet();
    this.showGifts();
  }

  private get guest() {
    return this.pub.currentNPCMsg;
  }

  private get row() {
    return this.guest && GameDBCfg.Instance.getPubNPCCfg(this.guest.id);
  }

  private greet() {
    const { guest, row } = this;
    if (!guest) return;
    this.getControl(part.words).text = row?.dialogue ?? '';
    this.getControl(part.portrait).url = row ? `ui://Jiuguan/${row.BigPicture}` : '';
    this.getControl(part.name).text = row?.name ?? '';
    this.getControl(part.doubled).visible = guest.shuangbei === 1;
    // 1 means that the story has been heard; onStory() sets it.
    this.getControl(part.listen).visible = guest.shifouduihua !== 1;
    this.showFriendship({ dqhgd: guest.hgd, maxhgd: guest.maxhgd, lv: guest.lv });
    this.showGiftsLeft(guest.zengsongn);
  }

  private showFriendship({ dqhgd, maxhgd, lv }: Friendship) {
    this.getControl(part.level).text = `LV${lv}`;
    showProgress(this.getControl(part.friendship), dqhgd, maxhgd);
  }

  /**
   * Takes the number already given, not the number left: 3 of 5 shows "2/5", and at 5 the button
   * is disabled. Without a guest it shows "0/0", also disabled.
   */
  private showGiftsLeft(given: number) {
    const most = this.guest?.maxzengsong ?? 0;
    this.getControl(part.giftsLeft).text = `${most - given}/${most}`;
    this.getControl(part.give).enabled = given < most;
  }

  private showGifts() {
    const gifts = [...this.pub.getDicRewardItem()];
    this.getControl(part.noGifts).visible = gifts.length === 0;
    this.cells.forEach((cell, i) => {
      // Cells past the last gift get id 0, which empties them. Gifts beyond the number of cells
      // aren't shown.
      const [id, num] = gifts[i] ?? [0, 0];
      cell.refreshItemUI(id, num);
      // 0 stands both for an empty cell and for no choice. Without the first check, every empty
      // cell would be marked while nothing is chosen.
      cell.setSelect(id !== 0 && id === this.chosen);
    });
  }

  private choose(cell: BtnPubItem) {
    // Pressing the chosen gift again takes the choice back.
    this.chosen = this.chosen === cell.id ? 0 : cell.id;
    for (const each of this.cells) each.setSelect(each.id !== 0 && each.id === this.chosen);
  }

  private listen() {
    if (!this.guest) return;
    this.getControl(part.words).text = this.row?.dialogue1 ?? '';
    ask(new Msg.jiuguannpcmeiriduihua({ id: this.guest.id }), 'jiuguannpcmeiriduihuaRet');
    // Hidden without waiting for the answer, so that the story can't be asked for twice in the
    // meantime.
    this.getControl(part.listen).visible = false;
  }

  /**
   * The fields left over after hgd, mc and item form the friendship that is drawn at the end. hgd
   * is only the gain; dqhgd is the new total.
   */
  private onStory({ hgd, mc, item, ...friendship }: Msg.jiuguannpcmeiriduihuaRet) {
    if (this.guest) this.guest.shifouduihua = 1;
    // Items from the story join the stock of gifts, so this comes before showGifts().
    for (const { id, num } of item) this.pub.addhRewardItem(id, num);
    const gained = `友好度 +${hgd}，获得${mc}魔尘`;
    TipsManager.Instance.addTips(item.length > 0 ? `${gained}，获得物品：${inWords(item)}` : gained);
    this.showGifts();
    this.showFriendship(friendship);
  }

  private give() {
    if (!this.guest) return;
    // Looks in the stock and not just at the choice, because the chosen item stays chosen after
    // its last piece has been given.
    if (!this.pub.getDicRewardItem().has(this.chosen)) {
      TipsManager.Instance.addTips('先选一份礼物吧');
      return;
    }
    this.given = this.chosen;
    const request = new Msg.jiuguanzengsongwupin({ itemid: this.given, npcid: this.guest.id });
    ask(request, 'jiuguanzengsongwupinRet', this.getControl(part.give));
  }

  private onThanks({ item, hgd, zscishu, ...friendship }: Msg.jiuguanzengsongwupinRet) {
    // Written into the guest as well, so that a later greet() for the same object starts from the
    // new count.
    if (this.guest) this.guest.zengsongn = zscishu;
    this.pub.reducehRewardItem(this.given, 1);
    const thanks = item.length > 0 ? `获得物品：${inWords(item)},` : '';
    TipsManager.Instance.addTips(`${thanks}友好度 +${hgd}`);
    this.showGifts();
    this.showGiftsLeft(zscishu);
    this.showFriendship(friendship);
  }

  /**
   * Asks for the list again because the talk may have changed the friendship. Until it arrives,
   * the guests' talk buttons don't respond.
   */
  private returnToGuests() {
    send(new Msg.jiuguannpcmianban(), 'jiuguannpcmianbanRet');
    this.hide();
  }

  private leaveTavern() {
    this.hide();
    // The guests' screen isn't hidden when a talk opens, so leaving the tavern has to hide both.
    DialogMgr.Instance.hideDialog('Dialogjiuguan');
  }
}

/**
 * Each entry ends in a space, so two items read like "Ax2 Bx1 ".
 */
const inWords = (items: readonly Msg.itemjianlgi[]) =>
  items.map(({ id, num }) => `${GameDBCfg.Instance.getItemCfg(id)?.name}x${num} `).join('');

/** One kind of gift. */
export class BtnPubItem {
  id = 0;

  constructor(private readonly cell: Component<'Jiuguan.GiftCell'>) {
    // An empty cell has id 0 and raises nothing.
    cell.onClick(() => this.id && raise(GameEventType.chooseItemPub, this), this);
  }

  refreshItemUI(id: number, num: number) {
    // An id that the item table doesn't know is treated like an empty cell, so it can't be chosen
    // either.
    const isKnown = id !== 0 && !!GameDBCfg.Instance.getItemCfg(id);
    this.id = isKnown ? id : 0;
    showItem(this.cell, isKnown ? { id, num } : undefined, { count: num || '' });
  }

  setSelect(isChosen: boolean) {
    this.cell.getChild('n11').visible = isChosen;
  }
}
