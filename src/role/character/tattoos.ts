/*
 * Shows eight places on the hero's body, opens the redraw for the one tapped and sums up the
 * attributes of all records. The records come from the server after each resume, and the place
 * buttons stay hidden until the first answer. Later draws replace single records in the same list,
 * so the redraw and the totals start from the newest state.
 */
import { TattooRequest } from '../../constants/forging';
import { DataPlayer } from '../../data/player/player';
import { model } from '../../framework/data';
import { BasePanel } from '../../framework/panel';
import { TipsManager } from '../../framework/tips';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';

const places = [1, 2, 3, 4, 5, 6, 7, 8] as const;

/** The tattoos on the hero's body. Each place opens at a level of its own. */
export class PanelWenShen extends BasePanel<'BAG.panlwenshen'> {
  private records: Msg.wenshengDB[] = [];

  onInit() {
    const { job, sex } = model(DataPlayer);
    this.getControl(sex === 1 ? 'man' : 'woman').url = `ui://BAG/body_${job}_${sex}`;
    for (const place of places) {
      const button = this.getControl(`place${place}`);
      button.visible = false;
      button.onClick(() => this.onBtnWenShenClick(place), this);
      this.getControl(`mark${place}`).visible = false;
    }
    this.getControl('total').onClick(this.onBtnTotalClick, this);
  }

  onResume() {
    this.hear('wenshengmianbanRet', this.onPanelOpen);
    this.hear('wenshengsuijifanhui', this.onDraw);
    ask(new Msg.wenshengmianban({ type: TattooRequest.look }), 'wenshengmianbanRet', this.root);
  }

  /** The player may have closed the draw before it came, and looks at it later. */
  private onDraw({ sj }: Msg.wenshengsuijifanhui) {
    // The draw is kept by place, and an answer without a record leaves the list as it was.
    this.records = this.records.map((record) => (sj && record.pos === sj.pos ? sj : record));
  }

  private onPanelOpen({ sj }: Msg.wenshengmianbanRet) {
    this.records = sj;
    for (const place of places) {
      const button = this.getControl(`place${place}`);
      const kind = sj.find(({ pos }) => pos === place)?.zsxid;
      button.visible = true;
      // The count of records tells how many places are open. With three records, places 4 to 8
      // show the lock.
      const isLocked = place > sj.length;
      button.getChild('lock').visible = isLocked;
      button.icon = kind ? `ui://BAG/wenshenicon_${kind}` : isLocked ? '' : 'ui://ICON/rune-stone.hide';
      this.getControl(`mark${place}`).visible = !!sj[place - 1]?.zsxid;
    }
  }

  private onBtnWenShenClick(place: number) {
    const record = this.records.find(({ pos }) => pos === place);
    // Only a place with a record can be redrawn. The others just show a tip.
    if (record) this.dlg.showPanel('PanelWSXiLian', record);
    else TipsManager.Instance.addTips(this.getControl(`place${place as 1}`).authored);
  }

  private onBtnTotalClick() {
    const totals = new Map<number, number>();
    // An id of 0 is an empty attribute and is skipped. Equal ids add up, so 3 and 4 of the same
    // attribute become 7.
    const add = (id: number, value: number) => id && totals.set(id, (totals.get(id) ?? 0) + value);
    for (const { zsxid, zsxnum, fsxid, fsxnum } of this.records) {
      add(zsxid, zsxnum);
      add(fsxid, fsxnum);
    }
    this.dlg.showPanel('PanelTotalAttributes', totals);
  }
}
