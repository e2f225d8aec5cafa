/*
 * Feeds the star in `currentEatingStar` with others that are chosen in the bag. Cells don't call
 * the dialog: `toggle` raises `selectAteStar`, from which the dialog gathers the food in
 * `dicSelectStar` and adds up the gain. After a meal the fed star's place and the new bag arrive
 * separately. Both lead to `showBag`, which drops the choice, finds the fed star again and then
 * redraws the cells, in that order.
 */
import { AstrologSendMsgType as Ask } from '../../constants/collections';
import { GameEventType } from '../../constants/events';
import { DataAstrolog } from '../../data/collections/astrolog';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { raise } from '../../framework/events';
import { TipsManager } from '../../framework/tips';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { driverOf } from '../../ui/driver';
import { askSky } from './requests';
import { bagCell, StarView } from './starView';

/**
 * Stands for no known place, so that `followFed` leaves `currentEatingStar` as it is before the
 * first meal.
 */
const nowhere = -1;

/** The screen's controls. */
const part = {
  star: 'n86',
  name: 'n100',
  level: 'n101',
  exp: 'n89',
  gain: 'n102',
  effect: 'n93',
  nextEffect: 'n94',
  food: 'n80',
  selectAll: 'n83',
  devour: 'n96',
} as const;

/** Feeds one star with others from the bag. */
export class DialogStarEat extends BaseDialog<'Zhanxing.Dialogxingyuntunshi'> {
  private readonly astrolog = model(DataAstrolog);
  /** The food, in the order in which it was chosen. */
  private readonly dicSelectStar = new Map<number, Msg.zhanxingxinghunDB>();
  /**
   * The cells by their index in the bag, for `selectAll`.
   */
  private aryBagListItem: DevourCell[] = [];
  /** The fed star's place in the bag after the last meal. */
  private lastEatPos = nowhere;
  private view!: StarView;

  onInit() {
    super.onInit();
    this.view = new StarView(this.getControl(part.star).getChild('n2'), {
      name: this.getControl(part.name),
      level: this.getControl(part.level),
    });
    this.getControl(part.selectAll).onClick(this.selectAll, this);
    this.getControl(part.devour).onClick(this.devour, this);
    this.getControl('n3').onClick(this.backToBag, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('zhanxingtunshihouweizhi', this.onEaten);
    this.on(GameEventType.selectAteStar, this.onSelect);
    this.on(GameEventType.starBagDataChange, this.showBag);
    this.showBag();
    // `showBag` returns early without bag data, so the fed star is also shown independently of it.
    this.showFed();
  }

  private showFed() {
    const fed = this.astrolog.currentEatingStar;
    // The table row doubles as the test: without a fed star or without its row, nothing is
    // changed.
    const row = fed && this.view.show(fed.id);
    if (!row) return;
    const bar = this.getControl(part.exp);
    bar.max = row.UpExp;
    bar.value = fed.exp;
    this.getControl(part.effect).text = row.describe;
    // A star with no `UPid` has no next stage, and the text for the next effect becomes empty.
    const next = row.UPid ? GameDBCfg.Instance.getStarItemCfg(row.UPid) : undefined;
    this.getControl(part.nextEffect).text = next?.describe ?? '';
    this.showGain();
  }

  private showBag() {
    const data = this.astrolog.getStarBagData();
    if (!data) return;
    // Has to match the cells, whose `setData` resets their choice; otherwise the gain would count
    // stars that no longer look chosen. It also comes before `followFed`, which shows the gain,
    // now 0.
    this.dicSelectStar.clear();
    this.followFed();
    const list = this.getControl(part.food);
    this.aryBagListItem = [];
    list.itemRenderer = (index, cell) => {
      const item = driverOf(cell, () => new DevourCell(cell));
      // `followFed` has already run, so the cell of the fed star is marked at its new place.
      item.setData(index < data.baoguonum, data.bg[index], this.astrolog.currentEatingStar?.oid);
      this.aryBagListItem[index] = item;
    };
    list.numItems = data.baoguomaxnum;
  }

  /** The fed star's new place and the new bag come in either order. */
  private followFed() {
    const stars = this.astrolog.getStarBagData()?.bg ?? [];
    // `oid` is the place in the bag. If the fed star moved from 7 to 2, the star with `oid` 2
    // becomes the current one. When the place comes before the bag, this first searches the old
    // bag and is repeated once the new one arrives.
    const fed = stars.find(({ oid }) => oid === this.lastEatPos);
    if (fed) this.astrolog.currentEatingStar = fed;
    this.showFed();
  }

  private selectAll() {
    // Locked, fed and empty cells ignore `toggle`. From an empty choice, one tap chooses all the
    // others and a second tap clears them.
    for (const item of this.aryBagListItem) item.toggle();
  }

  private onSelect({ isSelect, starData }: { isSelect: boolean; starData: Msg.zhanxingxinghunDB }) {
    if (isSelect) this.dicSelectStar.set(starData.oid, starData);
    else this.dicSelectStar.delete(starData.oid);
    this.showGain();
  }

  private showGain() {
    // Each star gives its `exp` plus `tsjy`: stars with 10 + 20 and 0 + 40 give 70, and no food
    // gives 0.
    const gain = [...this.dicSelectStar.values()].reduce((sum, { exp, tsjy }) => sum + exp + tsjy, 0);
    this.getControl(part.gain).text = `可获得经验：${gain}`;
  }

  private devour() {
    const { currentEatingStar: fed } = this.astrolog;
    if (!fed) return;
    const meal = { ida: fed.oid, lianxutunshi: [...this.dicSelectStar.keys()] };
    askSky(Ask.onceEatBatch, meal, this.getControl(part.devour));
    // `meal` holds its own array of the keys, so clearing the map doesn't change it.
    this.dicSelectStar.clear();
  }

  private onEaten({ weizhi }: Msg.zhanxingtunshihouweizhi) {
    // Set first, because `showBag` looks for the fed star by it.
    this.lastEatPos = weizhi;
    this.showBag();
  }

  private backToBag() {
    this.close();
    show('DialogStarBag');
  }

  onPause() {
    super.onPause();
    // Otherwise, when the screen opens for another star, `followFed` would replace that star with
    // the one at the old place.
    this.lastEatPos = nowhere;
  }
}

/** A cell of the bag in which food is chosen. */
class DevourCell {
  private readonly view: StarView;
  private star?: Msg.zhanxingxinghunDB;
  private isFed = false;
  private isSelect = false;

  constructor(private readonly cell: Component<'Zhanxing.BagStar'>) {
    const [name, level, sky] = [cell.getChild('title'), cell.getChild('title1'), cell.getChild('sky')];
    this.view = new StarView(cell.getChild('n2'), { name, level, sky });
    cell.onClick(this.onTap, this);
  }

  setData(isOpen: boolean, star: Msg.zhanxingxinghunDB | undefined, fed?: number) {
    this.star = this.view.show(isOpen ? star?.id : undefined) && star;
    // The first test matters when no star is being fed: an empty cell would then compare
    // `undefined` with `undefined` and count as fed.
    this.isFed = this.star !== undefined && this.star.oid === fed;
    this.isSelect = false;
    // The fed star carries the lock mark too, as it can't be chosen as food.
    this.cell.getChild(bagCell.lock).visible = this.isFed || this.star?.sd === 1;
    this.cell.getChild(bagCell.closed).visible = !isOpen;
    this.cell.getChild(bagCell.chosen).visible = this.cell.getChild(bagCell.frame).visible = false;
  }

  private onTap() {
    // The hint is for locked stars only; a tap on the fed star goes to `toggle`, which ignores it.
    if (this.star?.sd === 1 && !this.isFed) TipsManager.Instance.addTips('已锁定不可选中');
    else this.toggle();
  }

  toggle() {
    const { star } = this;
    if (!star || this.isFed || star.sd === 1) return;
    this.isSelect = !this.isSelect;
    this.cell.getChild(bagCell.chosen).visible = this.isSelect;
    raise(GameEventType.selectAteStar, { isSelect: this.isSelect, starData: star });
  }
}
