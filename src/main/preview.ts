import { showItem } from '../common/itemCell';
import { Pages } from '../common/pages';
import { DataPlayer } from '../data/player/player';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { ask, send } from '../net/engine';
import { Msg } from '../net/messages';
import type { Component } from '../ui/component';

type Entry = Msg.xitongkaiqijianglidb;

const pageSize = 6;
const look = 0;
/** The screen's controls. */
const part = {
  functions: 'n61',
  previous: 'n60',
  next: 'n59',
  text: 'n56',
  conditions: 'n58',
  gift: 'n49',
  giftName: 'n50',
  claim: 'n54',
} as const;
/** What a function's button shows. The line and its shadow lead to the next one. */
const face = { ground: 'n1', icon: 'n4', claimed: 'n5', opened: 'n6', line: 'n3', shadow: 'n2' } as const;
const picture = (number: number) => `ui://GongnengYuGao/icon${number}`;
const isOpen = ({ kqzt }: Entry) => kqzt === 1;
const isClaimable = (entry: Entry) => isOpen(entry) && entry.lingqu !== 1;

/** What opens as the game goes on, six to a page, with a gift for each. */
export class DialogFuncOpen extends BaseDialog<'GongnengYuGao.DialogYugao'> {
  private entries: Entry[] = [];
  private pages!: Pages<Entry>;
  private selected = -1;

  /** The next answer selects another function. */
  private get changing() {
    return [this.getControl(part.functions), this.getControl(part.claim)];
  }

  onInit() {
    super.onInit();
    this.getControl('n2').onClick(this.close, this);
    this.getControl(part.claim).onClick(this.claim, this);
    const arrows = { previous: this.getControl(part.previous), next: this.getControl(part.next) };
    this.pages = new Pages(pageSize, arrows, (shown, first) => this.showPage(shown, first));
    for (const name of [part.gift, part.claim]) this.getControl(name).visible = false;
  }

  onResume() {
    super.onResume();
    this.hear('xitongkaiqijiangliret', this.onFunctionOpenDialogRet);
    send(new Msg.xitongkaiqijiangli({ type: look }), 'xitongkaiqijiangliret', this.changing);
  }

  /** Selects the first gift that can be claimed, else the function that opens next. */
  private onFunctionOpenDialogRet({ sj }: Msg.xitongkaiqijiangliret) {
    const isShown = ({ kaiqiid }: Entry) => GameDBCfg.Instance.getFuncOpenCfg(kaiqiid)?.isShowInDialog === 1;
    this.entries = sj.filter(isShown).sort((a, b) => a.pxid - b.pxid);
    const claimable = this.entries.findIndex(isClaimable);
    this.selected = claimable >= 0 ? claimable : this.entries.findIndex((entry) => !isOpen(entry));
    this.pages.show(this.entries, Math.floor(this.selected / pageSize) + 1);
    this.showDetail();
  }

  private showPage(shown: readonly Entry[], first: number) {
    this.getControl(part.functions).fill(shown, (cell, _, i) => this.renderCell(cell, first + i));
    this.getControl(part.previous).getChild('n1').visible = this.entries.slice(0, first).some(isClaimable);
    this.getControl(part.next).getChild('n1').visible = this.entries.slice(first + pageSize).some(isClaimable);
  }

  private renderCell(cell: Component<'GongnengYuGao.FunctionCell'>, index: number) {
    const entry = this.entries[index];
    const isLast = index === this.entries.length - 1 || index % pageSize === pageSize - 1;
    const button = cell.getChild('n1');
    button.getChild(face.ground).url = picture(index === this.selected ? 3 : isOpen(entry) ? 2 : 4);
    button.getChild(face.shadow).visible = !isLast;
    button.getChild(face.line).visible = !isLast && isOpen(entry);
    const row = GameDBCfg.Instance.getFuncOpenCfg(entry.kaiqiid);
    button.getChild(face.icon).url = row?.Icon ?? '';
    // The level is high enough, but another condition isn't met yet.
    const waits = row && row.Level <= model(DataPlayer).lv ? '待开启' : `${row?.Level}级`;
    button.getChild('level').text = row && !isOpen(entry) ? waits : '';
    button.getChild(face.claimed).visible = entry.lingqu === 1;
    button.getChild(face.opened).visible = isOpen(entry);
    cell.getChild('n3').visible = isClaimable(entry);
    button.onlyClick(() => this.select(index), this);
  }

  private select(index: number) {
    this.selected = index;
    this.pages.show(this.entries);
    this.showDetail();
  }

  private showDetail() {
    const entry = this.entries.at(this.selected);
    const row = this.selected >= 0 && entry && GameDBCfg.Instance.getFuncOpenCfg(entry.kaiqiid);
    if (!row) return;
    this.getControl('picture').url = row.Icon;
    this.getControl('name').text = row.name;
    this.getControl(part.text).text = row.describe;
    const conditions = [row.Level > 0 && `等级达到${row.Level}级`, row.tiaojian !== '0' && row.tiaojian];
    this.getControl(part.conditions).text = conditions.filter(Boolean).join('\n');
    const [gift] = entry.jingli;
    if (!gift) return;
    for (const name of [part.gift, part.claim]) this.getControl(name).visible = true;
    showItem(this.getControl(part.gift), gift, { tip: true });
    this.getControl(part.giftName).text = GameDBCfg.Instance.getItemCfg(gift.id)?.name ?? '';
    this.getControl(part.claim).enabled = entry.lingqu !== 1;
  }

  private claim() {
    const entry = this.entries.at(this.selected);
    if (this.selected < 0 || !entry) return;
    ask(new Msg.xitongkaiqijiangli({ type: entry.biaoqian }), 'xitongkaiqijiangliret', this.changing);
  }
}
