/*
 * Shows the worn stars and the bag, and offers what can be done with each star. Resuming asks for
 * the panel, and each `starBagDataChange` redraws everything from the model: worn stars through
 * `CommonStarPos`, bag cells through `ListBagItem`. A tap on a star opens 'DialogStarTips' with
 * the actions that fit its place. The bag's list goes along with requests and tips as the control
 * that waits; meanwhile worn stars and the button for eating all ignore taps.
 */
import { GameCommonFunc } from '../../common/game';
import { AstrologSendMsgType as Ask, StarPlace } from '../../constants/collections';
import { GameEventType } from '../../constants/events';
import { AstrologTipsType, DataAstrolog } from '../../data/collections/astrolog';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import type { Control } from '../../ui/control';
import { driverOf } from '../../ui/driver';
import { askSky } from './requests';
import { bagCell, luckOf, StarView } from './starView';

/** The slots in the order of their numbers. */
const slots = ['n69', 'n71', 'n74', 'n75', 'n76', 'n73', 'n72', 'n70'] as const;
/**
 * The lowest `Profile` at which eating all asks for consent.
 */
const fine = 5;
const anyQuality = 6;

/** The screen's controls. */
const part = { luck: 'n81', stars: 'n80', eatAll: 'n35' } as const;
/** They hold no stars yet. */
const specialSlots = ['n78', 'n79'] as const;

/** The stars that are worn, and those in the bag. */
export class DialogStarBag extends BaseDialog<'Zhanxing.Dialogxingyun'> {
  private readonly astrolog = model(DataAstrolog);
  /**
   * What `refresh` last showed; `eatAll` judges by it, so it decides on the stars that the player
   * sees.
   */
  private data?: Msg.zhanxingxingyunmianban;
  private slots: CommonStarPos[] = [];

  onInit() {
    super.onInit();
    // Without `this`, `slots` is the list of control names above; the field of the same name holds
    // the objects made from it.
    this.slots = slots.map((name) => new CommonStarPos(this.getControl(name), this.getControl(part.stars)));
    for (const name of specialSlots) {
      this.getControl(name).getChild('title').text = this.getControl(name).getChild('title1').text = '';
    }
    this.getControl(part.luck).title = '0';
    this.getControl(part.luck).onClick(() => show('DialogEquipStarAttribute'), this);
    this.getControl(part.eatAll).onClick(this.eatAll, this);
    this.getControl('n3').onClick(this.close, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(GameEventType.starBagDataChange, this.refresh);
    askSky(Ask.openStarBagPanel);
  }

  private refresh() {
    const data = this.astrolog.getStarBagData();
    // Without data the screen keeps what it shows.
    if (!data) return;
    this.data = data;
    this.astrolog.dataEquipStar = data.zbbg;
    this.getControl(part.luck).title = String(luckOf(data.zbbg));
    this.getControl('hint').text = data.bg.length > 0 ? '点击星运可以佩戴、锁定或吞噬' : '占到的星运收取以后就住在这里';
    const list = this.getControl(part.stars);
    list.itemRenderer = (index, cell) => {
      // `baoguonum` cells are open out of `baoguomaxnum`. With 16 of 24, indexes 0 to 15 are open
      // and the rest closed. An open cell beyond the last star gets `undefined` and is shown
      // empty.
      driverOf(cell, () => new ListBagItem(cell, list)).setData(index < data.baoguonum, data.bg[index]);
    };
    list.numItems = data.baoguomaxnum;
    this.slots.forEach((slot, i) => {
      // Worn stars are found by place, not by their order in `zbbg`: `oid` counts from 1, so a
      // star with `oid` 3 belongs to index 2, 'n74'. A place without a star gets `undefined`.
      slot.setData(
        i < data.zbbaoguonum,
        data.zbbg.find(({ oid }) => oid === i + 1),
      );
    });
  }

  /** Asks first if a fine star would be eaten, too. */
  private eatAll() {
    const bag = this.getControl(part.stars);
    // A star that comes into the bag just now would be eaten unseen.
    if (!this.data || bag.waits) return;
    const eat = () => askSky(Ask.aKeyEat, { ida: StarPlace.bag, idb: anyQuality }, bag);
    // Locked stars don't count, nor do stars without a table row, whose quality is taken as 0.
    const isFine = ({ id, sd }: Msg.zhanxingxinghunDB) =>
      sd === 0 && (GameDBCfg.Instance.getStarItemCfg(id)?.Profile ?? 0) >= fine;
    // A single fine star is enough to ask; otherwise the request goes out directly.
    if (!this.data.bg.some(isFine)) eat();
    else {
      GameCommonFunc.showDialogAlert({ alertContent: '将吞噬背包中未被锁定的高级星运，是否继续', callBack: eat });
    }
  }
}

/** A place in which a star is worn. */
class CommonStarPos {
  private readonly view: StarView;
  private star?: Msg.zhanxingxinghunDB;

  constructor(
    private readonly slot: Component<'Zhanxing.StarSlot'>,
    private readonly bag: Control,
  ) {
    this.view = new StarView(slot.getChild('n2'), { name: slot.getChild('title'), level: slot.getChild('title1') });
    // The slot looks closed until the first data arrives.
    this.setData(false);
    slot.onClick(this.onTap, this);
  }

  setData(isOpen: boolean, star?: Msg.zhanxingxinghunDB) {
    // `show` gives the star's table row, or nothing if there is none to show. The star is kept
    // only in the first case, so `onTap` needs no further test for closed or empty slots.
    this.star = this.view.show(isOpen ? star?.id : undefined) && star;
    this.slot.getChild('n4').visible = this.slot.getChild('title2').visible = !isOpen;
  }

  private onTap() {
    const { star, bag } = this;
    if (!star || bag.waits) return;
    // A worn star can only be taken off here.
    show('DialogStarTips', { starData: star, arrayType: [AstrologTipsType.equipOut], isCanSell: false, among: bag });
  }
}

/** A cell of the bag: closed, empty or with a star. */
class ListBagItem {
  private readonly view: StarView;
  /**
   * Tells a closed cell from an empty one, as neither has a star but only the closed one offers to
   * open the cells.
   */
  private isOpen = false;
  private star?: Msg.zhanxingxinghunDB;

  constructor(
    private readonly cell: Component<'Zhanxing.BagStar'>,
    private readonly bag: Control,
  ) {
    const [name, level, sky] = [cell.getChild('title'), cell.getChild('title1'), cell.getChild('sky')];
    this.view = new StarView(cell.getChild('n2'), { name, level, sky });
    cell.onClick(this.onTap, this);
  }

  setData(isOpen: boolean, star?: Msg.zhanxingxinghunDB) {
    this.isOpen = isOpen;
    this.star = this.view.show(isOpen ? star?.id : undefined) && star;
    // Without a star the comparison is with `undefined` and gives false, so empty cells show no
    // lock.
    this.cell.getChild(bagCell.lock).visible = this.star?.sd === 1;
    this.cell.getChild(bagCell.closed).visible = !isOpen;
  }

  private onTap() {
    const { star, bag } = this;
    if (star) {
      // The tip offers the opposite of the present state: a star with `sd` 1 can be unlocked,
      // others can be locked.
      const lock = star.sd === 1 ? AstrologTipsType.unLock : AstrologTipsType.lock;
      const arrayType = [AstrologTipsType.eat, lock, AstrologTipsType.equip];
      show('DialogStarTips', { starData: star, arrayType, isCanSell: false, among: bag });
    } else if (!this.isOpen) {
      // Sent only when the alert calls back, since it costs diamonds. A tap on an open, empty cell
      // does nothing.
      const open = () => askSky(Ask.openBag, {}, bag);
      GameCommonFunc.showDialogAlert({ alertContent: '是否消耗100钻石开启所有包裹格子', callBack: open });
    }
  }
}
