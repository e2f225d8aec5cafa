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
import { StarView } from './starView';

const nowhere = -1;

/** One star is fed with others from the bag. */
export class DialogStarEat extends BaseDialog<'Zhanxing.Dialogxingyuntunshi'> {
  private readonly astrolog = model(DataAstrolog);
  /** In the order in which they were chosen. */
  private readonly dicSelectStar = new Map<number, Msg.zhanxingxinghunDB>();
  private aryBagListItem: DevourCell[] = [];
  /** Where the fed star is since the last meal. */
  private lastEatPos = nowhere;
  private view!: StarView;

  onInit() {
    super.onInit();
    this.view = new StarView(this.getControl('n86').getChild('n2'), {
      name: this.getControl('n100'),
      level: this.getControl('n101'),
    });
    this.getControl('n83').onClick(this.selectAll, this);
    this.getControl('n96').onClick(this.devour, this);
    this.getControl('n3').onClick(this.backToBag, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('zhanxingtunshihouweizhi', this.onEaten);
    this.on(GameEventType.selectAteStar, this.onSelect);
    this.on(GameEventType.starBagDataChange, this.showBag);
    this.showBag();
    this.showFed();
  }

  private showFed() {
    const fed = this.astrolog.currentEatingStar;
    const row = fed && this.view.show(fed.id);
    if (!row) return;
    const bar = this.getControl('n89');
    bar.max = row.UpExp;
    bar.value = fed.exp;
    this.getControl('n93').text = row.describe;
    const next = row.UPid ? GameDBCfg.Instance.getStarItemCfg(row.UPid) : undefined;
    this.getControl('n94').text = next?.describe ?? '';
    this.showGain();
  }

  private showBag() {
    const data = this.astrolog.getStarBagData();
    if (!data) return;
    this.dicSelectStar.clear();
    this.followFed();
    const list = this.getControl('n80');
    this.aryBagListItem = [];
    list.itemRenderer = (index, cell) => {
      const item = driverOf(cell, () => new DevourCell(cell));
      item.setData(index < data.baoguonum, data.bg[index], this.astrolog.currentEatingStar?.oid);
      this.aryBagListItem[index] = item;
    };
    list.numItems = data.baoguomaxnum;
  }

  /** The word where it is and the new bag come in either order. */
  private followFed() {
    const stars = this.astrolog.getStarBagData()?.bg ?? [];
    const fed = stars.find(({ oid }) => oid === this.lastEatPos);
    if (fed) this.astrolog.currentEatingStar = fed;
    this.showFed();
  }

  private selectAll() {
    for (const item of this.aryBagListItem) item.toggle();
  }

  private onSelect({ isSelect, starData }: { isSelect: boolean; starData: Msg.zhanxingxinghunDB }) {
    if (isSelect) this.dicSelectStar.set(starData.oid, starData);
    else this.dicSelectStar.delete(starData.oid);
    this.showGain();
  }

  private showGain() {
    const gain = [...this.dicSelectStar.values()].reduce((sum, { exp, tsjy }) => sum + exp + tsjy, 0);
    this.getControl('n102').text = `可获得经验：${gain}`;
  }

  private devour() {
    const { currentEatingStar: fed } = this.astrolog;
    if (!fed) return;
    const meal = { ida: fed.oid, lianxutunshi: [...this.dicSelectStar.keys()] };
    askSky(Ask.onceEatBatch, meal, this.getControl('n96'));
    this.dicSelectStar.clear();
  }

  private onEaten({ weizhi }: Msg.zhanxingtunshihouweizhi) {
    this.lastEatPos = weizhi;
    this.showBag();
  }

  private backToBag() {
    this.close();
    show('DialogStarBag');
  }

  onPause() {
    super.onPause();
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
    this.star = isOpen ? star : undefined;
    this.isFed = this.star !== undefined && this.star.oid === fed;
    this.isSelect = false;
    this.view.show(this.star?.id);
    this.cell.getChild('n6').visible = this.isFed || this.star?.sd === 1;
    this.cell.getChild('n7').visible = !isOpen;
    this.cell.getChild('n8').visible = this.cell.getChild('n10').visible = false;
  }

  private onTap() {
    if (this.star?.sd === 1 && !this.isFed) TipsManager.Instance.addTips('已锁定不可选中');
    else this.toggle();
  }

  toggle() {
    const { star } = this;
    if (!star || this.isFed || star.sd === 1) return;
    this.isSelect = !this.isSelect;
    this.cell.getChild('n8').visible = this.isSelect;
    raise(GameEventType.selectAteStar, { isSelect: this.isSelect, starData: star });
  }
}
