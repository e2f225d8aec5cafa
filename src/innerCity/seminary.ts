import { DataSeminary } from '../data/innerCity/seminary';
import { DataPlayer } from '../data/player/player';
import { GameDBCfg } from '../data/tables';
import { clearTweens, tween } from '../engine/tween';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { ask, send } from '../net/engine';
import { Msg } from '../net/messages';
import type { Component } from '../ui/component';

const pageSize = 12;
/** One technology of the first page must have come so far before the second can be turned to. */
const mastery = 80;
const short = '#ff0000';
/** Wood and stone come by the hour. */
const hourly = [1, 13];

/** The seminary: technologies, which are learned for light crystals. */
export class DialogSeminary extends BaseDialog<'Shenxueyuan.DiaglogShenxueyuan'> {
  private readonly seminary = model(DataSeminary);
  private cells: BtnSeminaryItem[] = [];
  private isSecondPage = false;
  private hasSecondPage = false;

  onInit() {
    super.onInit();
    this.getControl('n16').onClick(this.close, this);
    this.getControl('n39').onClick(() => this.turnTo(false), this);
    this.getControl('n40').onClick(() => this.turnTo(true), this);
    const help = this.getControl('help').onClick(() => (help.visible = false), this);
    this.getControl('n33').onClick(() => (help.visible = true), this);
    this.getControlByPath('help.about').text = '光晶是研究科技的必须资源，主要产自神树收获、掠夺玩家、战役掉落及翻牌';
    this.getControl('n19').text = '';
    this.getControl('none').visible = false;
    const list = this.getControl('n20');
    list.numItems = pageSize;
    this.cells = list.controls.map((cell) => new BtnSeminaryItem(cell as Component<'Shenxueyuan.Technology'>));
  }

  onResume() {
    super.onResume();
    this.hear('shenxueyuanhuoquRet', this.refresh);
    this.getControl('n12').text = '影响科技数量和最高等级';
    this.getControl('n13').text = '影响科技数量和最高等级';
    this.getControl('n14').text = `人物达到${model(DataPlayer).lv}级`;
    send(new Msg.shenxueyuanhuoqu());
    this.showPages();
  }

  private refresh(data: Msg.shenxueyuanhuoquRet) {
    this.seminary.setData(data);
    this.hasSecondPage = data.shuju.slice(0, pageSize).some(({ lv }) => lv >= mastery);
    this.showPages();
    this.draw();
  }

  private showPages() {
    this.getControl('n40').enabled = this.hasSecondPage && !this.isSecondPage;
    this.getControl('n39').enabled = this.isSecondPage;
  }

  private turnTo(second: boolean) {
    this.isSecondPage = second;
    this.showPages();
    for (const cell of this.cells) cell.forget();
    this.draw();
  }

  private draw() {
    const data = this.seminary.getData();
    if (!data) return;
    this.getControl('n19').text = data.guangjing;
    this.getControl('none').visible = data.shuju.length === 0;
    const first = this.isSecondPage ? pageSize : 0;
    this.cells.forEach((cell, i) => cell.show(data.shuju[first + i], data.guangjing));
  }

  onPause() {
    super.onPause();
    for (const cell of this.cells) cell.rest();
  }
}

/** One technology, and the way to its next level. */
class BtnSeminaryItem {
  private shown?: Msg.shenxueyuanDB;
  private readonly usualColor;

  constructor(private readonly cell: Component<'Shenxueyuan.Technology'>) {
    this.usualColor = cell.getChild('n18').color;
    cell.visible = false;
    cell.getChild('n19').onClick(this.research, this);
  }

  private research() {
    if (!this.shown) return;
    ask(new Msg.shenxueyuankejishengji({ id: this.shown.id }), 'shenxueyuanhuoquRet', this.cell.getChild('n19'));
  }

  /** Another page is no progress. */
  forget() {
    this.shown = undefined;
  }

  show(technology: Msg.shenxueyuanDB | undefined, crystals: number) {
    this.cell.visible = !!technology;
    this.rest();
    if (!technology) return;
    if (this.shown && technology.lv > this.shown.lv) this.cell.getChild('movie').flash();
    this.shown = technology;
    const { id, lv, name, xiaohao, shuju, lvshuju } = technology;
    const row = GameDBCfg.Instance.getSeminaryCfg(id);
    if (row) {
      this.cell.getChild('n6').text = name;
      this.cell.getChild('icon').url = `ui://Shenxueyuan/${row.icon}`;
      this.cell.getChild('n5').text = lv;
    }
    if (lv === 0) this.pulse();
    const unit = hourly.includes(id) ? '/小时' : '';
    this.cell.getChild('n18').text = xiaohao;
    this.cell.getChild('n18').color = crystals < xiaohao ? short : this.usualColor;
    this.cell.getChild('n15').text = `${name}+${shuju}${unit}`;
    this.cell.getChild('n16').text = `${name}+${lvshuju}${unit}`;
  }

  private pulse() {
    const mark = this.cell.getChild('n9');
    mark.visible = true;
    mark.alpha = 0;
    tween(mark, { alpha: 1 }, 1000, { ease: 'circInOut', loop: true, yoyo: true });
  }

  /** Also what still pulses while nobody looks. */
  rest() {
    clearTweens(this.cell.getChild('n9'));
    this.cell.getChild('n9').visible = false;
  }
}
