/*
 * Draws a new tattoo for one place of the body and lets the player put it in place of the present
 * one. A single record holds both sides: zsxid and its companions are the tattoo in use, the
 * fields beginning with sj are the draw. The record given to onResume and later answers for the
 * same place go through refresh, which stores the record before painting, because the locks, the
 * price and the guard in order read it from there.
 */
import { GameCommonFunc } from '../../common/game';
import { TattooRequest } from '../../constants/forging';
import { ItemId } from '../../constants/items';
import { DataBag } from '../../data/bag/bag';
import { model } from '../../framework/data';
import { BasePanel } from '../../framework/panel';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import type { Label } from '../../ui/label';

/**
 * The index is the id of the main attribute, so the empty first entry keeps id 1 at 力量雕文. An id
 * past the end shows no name.
 */
const names = ['', '力量雕文', '护甲雕文', '智力雕文', '体力雕文', '统率雕文'];
const { reroll, replace } = TattooRequest;
const [normal, golden] = [1, 2];
const inkNeeded = 100;
const priceOfLock = 50;
/**
 * Listening, asking and the check for an open request must all use this same name, or taps would
 * not be held back.
 */
const answer = 'wenshengsuijifanhui';

/** Draws one tattoo anew. The player compares it with the old one and may replace that. */
export class PanelWSXiLian extends BasePanel<'BAG.Dialogwenshenxilian'> {
  private record = new Msg.wenshengDB();

  onInit() {
    this.root.fullScreen();
    this.getControl('close').onClick(this.hide, this);
    this.getControlByPath('locks.lockMain').onClick(this.showPrice, this);
    this.getControlByPath('locks.lockLesser').onClick(this.showPrice, this);
    this.getControlByPath('now.none').text = '尚未雕文';
    this.getControlByPath('next.none').text = '新的雕文会出现在这里';
    this.getControl('normal').onClick(() => this.order(reroll, normal), this);
    this.getControl('golden').onClick(() => this.order(reroll, golden), this);
    this.getControl('replace').onClick(() => this.order(replace), this);
  }

  onResume(record: Msg.wenshengDB) {
    this.hear(answer, this.onMsg);
    this.on(DataBag.refreshBag, this.refreshInk, model(DataBag).event);
    this.refresh(record);
  }

  private onMsg({ sj }: Msg.wenshengsuijifanhui) {
    // An answer for another place may still arrive after this panel was opened anew, and must not
    // overwrite the record on show.
    if (sj && sj.pos === this.record.pos) this.refresh(sj);
  }

  private refresh(record: Msg.wenshengDB) {
    this.record = record;
    const { zsxid, zsxnum, fsxid, fsxnum, sjzsxid, sjzsxnum, sjfsxid, sjfsxnum } = record;
    this.describe('now', zsxid, zsxnum, fsxid, fsxnum);
    this.describe('next', sjzsxid, sjzsxnum, sjfsxid, sjfsxnum);
    this.getControl('locks').visible = zsxid !== 0;
    this.getControl('replace').grayed = sjzsxid === 0;
    this.showPrice();
    this.refreshInk();
  }

  private describe(side: 'now' | 'next', main: number, mainNum: number, lesser: number, lesserNum: number) {
    const name = GameCommonFunc.getAttributeDisplayName;
    const box = this.getControl(side);
    // An id of 0 stands for no tattoo. The hint then shows and the other parts of the box are
    // emptied.
    box.getChild('none').visible = !main;
    box.getChild('icon').url = main ? `ui://BAG/wenshenicon_${main}` : '';
    box.getChild('name').text = names[main] ?? '';
    box.getChild('main').text = main ? `${name(main)}+${mainNum}` : '';
    box.getChild('lesser').text = main ? `${name(lesser)}${lesserNum}` : '';
  }

  private refreshInk() {
    showInk(this.getControl('ink'), ItemId.ink);
    showInk(this.getControl('goldenInk'), ItemId.goldenInk);
  }

  private get locks() {
    // A place without a tattoo has nothing to keep.
    const isOn = (name: 'lockMain' | 'lockLesser') =>
      this.record.zsxid !== 0 && this.getControlByPath(`locks.${name}`).selected;
    // Numbers, because they are both the factors of the price and the flags in the order.
    return { main: Number(isOn('lockMain')), lesser: Number(isOn('lockLesser')) };
  }

  private showPrice() {
    const { main, lesser } = this.locks;
    // One lock costs 50 and both cost (1 + 1) * 50 = 100, the same for either ink.
    const price = String((main + lesser) * priceOfLock);
    this.getControl('price').text = price;
    this.getControl('goldenPrice').text = price;
  }

  private order(type: number, xhid = 0) {
    // Each draw costs ink, so taps are ignored until the answer has come.
    if (isAwaited(answer) || (type === replace && this.record.sjzsxid === 0)) return;
    const { main, lesser } = this.locks;
    ask(new Msg.wenshengmianban({ type, pos: this.record.pos, xhid, sdzid: main, sdfid: lesser }), answer);
  }
}

function showInk(label: Label, id: ItemId) {
  const held = model(DataBag).getItemNumByBaseId(id);
  // The need comes first: with 37 held it reads 100/37 in red. Exactly 100 is enough and shows
  // green.
  label.text = `${inkNeeded}/${held}`;
  label.color = held < inkNeeded ? '#de1616' : '#1bd103';
}
