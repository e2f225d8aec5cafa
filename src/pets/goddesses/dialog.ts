import { GoddessRequest } from '../../constants/goddesses';
import { DataNvShen, NvShenM } from '../../data/pets/goddesses';
import type { GoddessRow } from '../../data/rows';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { TipsManager } from '../../framework/tips';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Button } from '../../ui/button';
import { PanelNvShenLvUp } from './growth';
import { PanelNvShenAdvanced } from './stars';
import { colour } from './views';

/** The screen's controls. */
const part = {
  place: 'n8',
  list: 'n14',
  growth: 'n11',
  stars: 'n12',
  growthDot: 'n11.n3',
  starsDot: 'n12.n3',
} as const;
const inCell = { name: 'n3', portrait: 'n2', level: 'n4', deployed: 'n5', redPoint: 'n6', chosen: 'n0' } as const;
const tabs = [
  { button: part.growth, panel: 'PanelNvShenLvUp' },
  { button: part.stars, panel: 'PanelNvShenAdvanced' },
] as const;
const [growth, stars] = tabs;

/** All goddesses, and one tab about the one that is chosen. */
export class DialogNvShen extends BaseDialog<'nvshen.DialogNvShen'> {
  private readonly goddesses = model(DataNvShen);
  private tab: (typeof tabs)[number] = growth;
  /** The chosen goddess; 0 for the first. */
  private selected = 0;

  onInit() {
    super.onInit();
    const place = this.getControl(part.place);
    this.registerPanel(growth.panel, 'ui://nvshen/Com01', PanelNvShenLvUp, place);
    this.registerPanel(stars.panel, 'ui://nvshen/Com02', PanelNvShenAdvanced, place);
    this.getControl('n15').onClick(this.close, this);
    this.getControl(part.growth).onClick(() => this.turnTo(growth), this);
    this.getControl(part.stars).onClick(this.openStars, this);
    this.getControl(part.list).itemRenderer = (i, cell) => this.drawCell(cell, this.goddesses.baseData[i]);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.selected = 0;
    this.hear('nvshenmianbanret', this.onNvShenRet);
    send(new Msg.nvshengmianban({ type: GoddessRequest.look }), 'nvshenmianbanret');
    this.turnTo(growth);
  }

  private onNvShenRet(msg: Msg.nvshenmianbanret) {
    this.goddesses.updateServerData(msg);
    this.drawList();
    this.getControlByPath(part.growthDot).visible = this.goddesses.getGetNvshenRed();
    this.getControlByPath(part.starsDot).visible = this.goddesses.getAdvancedNvshenRed();
  }

  private turnTo(tab: (typeof tabs)[number]) {
    this.tab = tab;
    this.getControl(tab.button).selected = true;
    this.showOnly(tab.panel, tabs);
    this.drawList();
  }

  /** Only goddesses who are awake have stars. */
  private openStars() {
    if (this.goddesses.nowSelectNvShenM?.serverData) {
      this.turnTo(stars);
      return;
    }
    TipsManager.Instance.addTips('当前女神未激活');
    this.getControl(growth.button).selected = true;
  }

  private drawList() {
    const { baseData } = this.goddesses;
    this.getControl(part.list).numItems = baseData.length;
    const chosen = baseData.find(({ id }) => id === this.selected) ?? baseData[0];
    if (chosen) this.select(chosen);
  }

  private drawCell(cell: Button<'nvshen.GoddessCell'>, row: GoddessRow) {
    const goddess = new NvShenM(row, this.goddesses.serverData.get(row.id));
    const { serverData } = goddess;
    cell.data = row.id;
    cell.getChild(inCell.name).text = `${row.type}\n${row.name}`;
    colour(cell.getChild(inCell.name), goddess);
    cell.getChild(inCell.portrait).url = `ui://nvshen/${row.head}`;
    cell.getChild(inCell.portrait).grayed = !serverData;
    cell.getChild(inCell.deployed).visible = serverData?.sz === 1;
    cell.getChild(inCell.level).text = `Lv.${serverData?.lv ?? 1}`;
    const { getIsCanActive, getIsCanEnterGrade } = this.goddesses;
    cell.getChild(inCell.redPoint).visible = (this.tab === growth ? getIsCanActive : getIsCanEnterGrade)(row.id);
    cell.onlyClick(() => this.choose(row), this);
  }

  private choose(row: GoddessRow) {
    this.selected = row.id;
    if (this.tab === stars && !this.goddesses.serverData.has(row.id)) this.turnTo(growth);
    else this.select(row);
  }

  private select(row: GoddessRow) {
    this.selected = row.id;
    for (const cell of this.getControl(part.list).controls as Button<'nvshen.GoddessCell'>[]) {
      cell.getChild(inCell.chosen).visible = cell.data === row.id;
    }
    this.goddesses.select(row);
  }
}
