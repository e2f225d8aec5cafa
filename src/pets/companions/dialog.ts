import { followRedPoints } from '../../common/redPoints';
import { BattleSlot, GuaiGuaiSendMsgType, mostCompanions } from '../../constants/companions';
import { GameEventType } from '../../constants/events';
import { RedPoint } from '../../constants/functions';
import { DataGuaiGuai } from '../../data/pets/companions';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { raise } from '../../framework/events';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import type { Button } from '../../ui/button';
import { PanelGuaiGuaiAttribute } from './attributes';
import { PanelGuaiGuaiImg } from './book';
import { PanelGuaiGuaiFeeding } from './feeding';
import { PanelGuaiGuaiSkill } from './skills';
import { showName, showStars } from './views';

const tabs = [
  { button: 'n3', panel: 'PanelGuaiGuaiAttribute', component: 'Comshuxing', cls: PanelGuaiGuaiAttribute },
  { button: 'n4', panel: 'PanelGuaiGuaiFeeding', component: 'Comweiyang', cls: PanelGuaiGuaiFeeding },
  { button: 'n5', panel: 'PanelGuaiGuaiSkill', component: 'Comjineng', cls: PanelGuaiGuaiSkill },
  { button: 'n6', panel: 'PanelGuaiGuaiImg', component: 'Comtujian', cls: PanelGuaiGuaiImg },
] as const;
const book = 'PanelGuaiGuaiImg';
/** There is nothing to see in them without a monster. */
const ofOne = ['PanelGuaiGuaiAttribute', 'PanelGuaiGuaiSkill'];

const slotMarks: Record<number, string> = {
  [BattleSlot.main]: 'ui://Guaiguai/Image1',
  [BattleSlot.assistant]: 'ui://Guaiguai/Image2',
};

type Cell = Button<'Guaiguai.CompanionCell'>;

/** The monsters that the player has tamed, and one tab about the one that is chosen. */
export class DialogGuaiGuaiMain extends BaseDialog<'Guaiguai.DialogGuaiguaimian'> {
  private readonly companions = model(DataGuaiGuai);
  private monsters: Msg.guaiguaijichudb[] = [];
  /** Whose details were asked for last. */
  private wanted = '';

  onInit() {
    super.onInit();
    this.getControl('n1').onClick(this.close, this);
    this.addTabs('Guaiguai', tabs, this.getControl('n8'));
    const list = this.getControlByPath('n9.n0');
    list.setVirtual();
    list.itemRenderer = (index, cell) => this.drawCell(cell, this.monsters[index]);
    this.getControlByPath('n9.n2').text = '';
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('guaiguaidakaimianban', this.onMainDataRet);
    this.hear('guaiguaidb', this.onSingleDataRet);
    send(new Msg.guaiguai({ type: GuaiGuaiSendMsgType.openDialogMain }));
    this.showTab();
    followRedPoints(this, [[this.getControlByPath('n4.n100'), RedPoint.guaiguai]]);
  }

  protected showTab(index?: number) {
    super.showTab(index);
    this.showEmptiness();
  }

  /** Whoever has tamed nobody yet sees who lives in the forest. */
  private showEmptiness() {
    const isEmpty = this.companions.dataMain?.guai.length === 0;
    const isInvited = isEmpty && ofOne.some((panel) => this.isPanelShow(panel));
    const hasList = !isInvited && !this.isPanelShow(book);
    this.getControl('n8').visible = !isInvited;
    this.getControl('nobody').visible = isInvited;
    for (const name of ['n9', 'n10'] as const) this.getControl(name).visible = hasList;
    this.getControl('none').visible = isEmpty && hasList;
  }

  private onMainDataRet(msg: Msg.guaiguaidakaimianban) {
    const { companions } = this;
    companions.refreshMonsterMainData(msg);
    const fighting = [companions.currentMainBattleMonster, companions.currentAssistantBattleMonster];
    this.monsters = [...fighting.filter((monster) => !!monster), ...companions.aryMonsterItems];
    this.getControlByPath('n9.n0').numItems = this.monsters.length;
    this.getControlByPath('n9.n2').text = `${this.monsters.length}/${mostCompanions}`;
    this.showEmptiness();
    raise(GameEventType.refreshMonsterList, msg);
    // Whatever was done has changed the chosen one, also while its cell is scrolled out of sight.
    const chosen = companions.currentSelectMonster?.oid;
    const next = this.monsters.find(({ oid }) => oid === chosen) ?? this.monsters[0];
    if (next) this.onClickRequestDetailData(next.oid);
  }

  private drawCell(cell: Cell, monster: Msg.guaiguaijichudb) {
    cell.data = monster;
    const row = GameDBCfg.Instance.getGuaiGuaiCfg(monster.id);
    for (const name of ['n1', 'n7', 'n8'] as const) cell.getChild(name).visible = !!row;
    cell.getChild('n6').url = slotMarks[monster.chuzhan] ?? '';
    showStars([cell.getChild('n2'), cell.getChild('n4'), cell.getChild('n5')], row ? monster.xlv : 0);
    cell.getChild('n9').visible = monster.oid === this.companions.currentSelectMonster?.oid;
    cell.offClick();
    if (row) {
      cell.getChild('n1').url = `${row.touxiangzhanshi}.png`;
      cell.getChild('n8').text = `Lv.${monster.lv}`;
      showName(cell.getChild('n7'), row);
      cell.onClick(() => this.choose(monster.oid), this);
    }
  }

  private choose(oid: string) {
    if (oid !== this.companions.currentSelectMonster?.oid) this.onClickRequestDetailData(oid);
  }

  /** One at a time, but no longer than an answer may take. */
  private onClickRequestDetailData(oid: string) {
    if (isAwaited('guaiguaidb')) return;
    this.wanted = oid;
    ask(new Msg.guaiguai({ type: GuaiGuaiSendMsgType.getSingleAttribute, oid }), 'guaiguaidb');
  }

  private onSingleDataRet(detail: Msg.guaiguaidb) {
    if (detail.oid !== this.wanted) return;
    this.companions.currentSelectMonster = detail;
    for (const cell of this.getControlByPath('n9.n0').controls as Cell[]) {
      cell.getChild('n9').visible = (cell.data as Msg.guaiguaijichudb).oid === detail.oid;
    }
    raise(GameEventType.refreshSingleGuaiguai, detail);
  }

  onPause() {
    super.onPause();
    this.companions.currentSelectMonster = undefined;
  }
}
