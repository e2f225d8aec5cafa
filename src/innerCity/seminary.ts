/*
 * Shows technologies twelve to a page and asks the server to raise one of them by a level. Opening
 * the screen sends a request; refresh() stores the answer in DataSeminary, and draw() fills the
 * cells from there, so turning a page needs no further request. A research request is answered by
 * the same kind of message and so takes the same path. The cells are reused for both pages, and
 * each remembers the technology it last showed in order to notice a rise in level.
 */
import { DataSeminary } from '../data/innerCity/seminary';
import { DataPlayer } from '../data/player/player';
import { GameDBCfg } from '../data/tables';
import { clearTweens, tween } from '../engine/tween';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { ask, send } from '../net/engine';
import { Msg } from '../net/messages';
import type { Component } from '../ui/component';

/** The screen's controls. */
const part = {
  close: 'n16',
  crystals: 'n19',
  help: 'n33',
  firstPage: 'n39',
  secondPage: 'n40',
  technologies: 'n20',
  aboutSeminary: 'n12',
  heroLevel: 'n14',
  aboutLevel: 'n13',
} as const;
/** The controls of a technology. */
const cellPart = {
  icon: 'icon',
  name: 'n6',
  level: 'n5',
  bonus: 'n15',
  nextBonus: 'n16',
  price: 'n18',
  research: 'n19',
  newMark: 'n9',
  levelUp: 'movie',
} as const;

/**
 * Also the number of cells made in onInit(): the first page shows entries 0 to 11 of the data, the
 * second begins at entry 12.
 */
const pageSize = 12;
/** The second page opens when a technology of the first has reached this level. */
const mastery = 80;
const short = '#ff0000';
/** The technologies that bring wood and stone by the hour. */
const hourly = [1, 13];

/** The seminary: technologies, which are learned for light crystals. */
export class DialogSeminary extends BaseDialog<'Shenxueyuan.DiaglogShenxueyuan'> {
  private readonly seminary = model(DataSeminary);
  private cells: BtnSeminaryItem[] = [];
  private isSecondPage = false;

  onInit() {
    super.onInit();
    this.getControl(part.close).onClick(this.close, this);
    this.getControl(part.firstPage).onClick(() => this.turnTo(false), this);
    this.getControl(part.secondPage).onClick(() => this.turnTo(true), this).enabled = false;
    const help = this.getControl('help').onClick(() => (help.visible = false), this);
    this.getControl(part.help).onClick(() => (help.visible = true), this);
    this.getControlByPath('help.about').text = '光晶是研究科技的必须资源，主要产自神树收获、掠夺玩家、战役掉落及翻牌';
    this.getControl(part.crystals).text = '';
    this.getControl('none').visible = false;
    const list = this.getControl(part.technologies);
    list.numItems = pageSize;
    // Wrapped once, after the list has been given its size. draw() refills these same objects for
    // either page.
    this.cells = list.controls.map((cell) => new BtnSeminaryItem(cell as Component<'Shenxueyuan.Technology'>));
  }

  onResume() {
    super.onResume();
    this.hear('shenxueyuanhuoquRet', this.refresh);
    this.getControl(part.aboutSeminary).text = '影响科技数量和最高等级';
    this.getControl(part.aboutLevel).text = '影响科技数量和最高等级';
    this.getControl(part.heroLevel).text = `人物达到${model(DataPlayer).lv}级`;
    send(new Msg.shenxueyuanhuoqu(), 'shenxueyuanhuoquRet');
  }

  private refresh(data: Msg.shenxueyuanhuoquRet) {
    this.seminary.setData(data);
    // Only entries 0 to 11 are looked at: a level of 80 at entry 11 enables the button, the same
    // level at entry 12 does not.
    this.getControl(part.secondPage).enabled = data.shuju.slice(0, pageSize).some(({ lv }) => lv >= mastery);
    this.draw();
  }

  /**
   * Choosing the page that is already shown changes nothing, so its cells keep what they remember.
   */
  private turnTo(second: boolean) {
    if (second === this.isSecondPage) return;
    this.isSecondPage = second;
    for (const cell of this.cells) cell.forget();
    this.draw();
  }

  private draw() {
    const data = this.seminary.getData();
    if (!data) return;
    this.getControl(part.crystals).text = data.guangjing;
    this.getControl('none').visible = data.shuju.length === 0;
    const first = this.isSecondPage ? pageSize : 0;
    // Past the end of the data a cell gets undefined and hides itself. With 15 technologies, the
    // second page fills three cells from entries 12 to 14 and leaves nine hidden.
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
  /**
   * Read in the constructor, before show() can turn the price red, so that the colour can be put
   * back later.
   */
  private readonly usualColor;

  constructor(private readonly cell: Component<'Shenxueyuan.Technology'>) {
    this.usualColor = cell.getChild(cellPart.price).color;
    cell.visible = false;
    cell.getChild(cellPart.research).onClick(this.research, this);
  }

  private research() {
    if (!this.shown) return;
    ask(
      new Msg.shenxueyuankejishengji({ id: this.shown.id }),
      'shenxueyuanhuoquRet',
      this.cell.getChild(cellPart.research),
    );
  }

  /** Called before another page is shown, so that a higher level there doesn't count as progress. */
  forget() {
    this.shown = undefined;
  }

  show(technology: Msg.shenxueyuanDB | undefined, crystals: number) {
    this.cell.visible = !!technology;
    // Runs before the check for an empty cell, so that a mark left by the previous contents goes
    // away in either case. It is started again below only for level 0.
    this.rest();
    if (!technology) return;
    // Must come before shown is replaced. A step from level 4 to 5 flashes; the first drawing, or
    // one after forget(), has nothing to compare with and doesn't.
    if (this.shown && technology.lv > this.shown.lv) this.cell.getChild(cellPart.levelUp).flash();
    this.shown = technology;
    const { id, lv, name, xiaohao, shuju, lvshuju } = technology;
    const row = GameDBCfg.Instance.getSeminaryCfg(id);
    if (row) {
      this.cell.getChild(cellPart.name).text = name;
      this.cell.getChild(cellPart.icon).url = `ui://Shenxueyuan/${row.icon}`;
      this.cell.getChild(cellPart.level).text = lv;
    }
    if (lv === 0) this.pulse();
    const unit = hourly.includes(id) ? '/小时' : '';
    this.cell.getChild(cellPart.price).text = xiaohao;
    // Set both ways because the cell is reused. With a price of 100, 99 crystals turn it red and
    // 100 restore the usual colour.
    this.cell.getChild(cellPart.price).color = crystals < xiaohao ? short : this.usualColor;
    this.cell.getChild(cellPart.bonus).text = `${name}+${shuju}${unit}`;
    this.cell.getChild(cellPart.nextBonus).text = `${name}+${lvshuju}${unit}`;
  }

  private pulse() {
    const mark = this.cell.getChild(cellPart.newMark);
    mark.visible = true;
    mark.alpha = 0;
    // Fades in for a second and out again, without end, until rest() clears it.
    tween(mark, { alpha: 1 }, 1000, { ease: 'circInOut', loop: true, yoyo: true });
  }

  /** Takes the "new" mark away, and ends its pulse, which would run on while the screen is hidden. */
  rest() {
    clearTweens(this.cell.getChild(cellPart.newMark));
    this.cell.getChild(cellPart.newMark).visible = false;
  }
}
