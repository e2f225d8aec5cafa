/*
 * Keeps the list of tamed monsters and the choice among them, and hosts the tabs that show the
 * chosen one. Resuming asks the server for the list. Its answer is stored in the shared model,
 * redraws the cells, is passed on to the panels as an event, and leads to a request for one
 * monster's details. Those details become the model's current selection and are announced by a
 * second event. The panels therefore read the choice from the model and need no link to this
 * dialog.
 */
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

/** The screen's controls. */
const part = { place: 'n8', list: 'n9.n0', count: 'n9.n2', side: 'n9', sideGround: 'n10' } as const;
const tabs = [
  { button: 'n3', panel: 'PanelGuaiGuaiAttribute', component: 'Comshuxing', cls: PanelGuaiGuaiAttribute },
  { button: 'n4', panel: 'PanelGuaiGuaiFeeding', component: 'Comweiyang', cls: PanelGuaiGuaiFeeding },
  { button: 'n5', panel: 'PanelGuaiGuaiSkill', component: 'Comjineng', cls: PanelGuaiGuaiSkill },
  { button: 'n6', panel: 'PanelGuaiGuaiImg', component: 'Comtujian', cls: PanelGuaiGuaiImg },
] as const;
const book = 'PanelGuaiGuaiImg';
/** Tabs about the chosen monster, which have nothing to show without one. */
const ofOne = ['PanelGuaiGuaiAttribute', 'PanelGuaiGuaiSkill'];

const slotMarks: Record<number, string> = {
  [BattleSlot.main]: 'ui://Guaiguai/Image1',
  [BattleSlot.assistant]: 'ui://Guaiguai/Image2',
};

type Cell = Button<'Guaiguai.CompanionCell'>;
const inCell = { portrait: 'n1', name: 'n7', level: 'n8', slot: 'n6', chosen: 'n9' } as const;

/** The monsters that the player has tamed, and one tab about the one that is chosen. */
export class DialogGuaiGuaiMain extends BaseDialog<'Guaiguai.DialogGuaiguaimian'> {
  private readonly companions = model(DataGuaiGuai);
  private monsters: Msg.guaiguaijichudb[] = [];
  /** The monster whose details were asked for last. */
  private wanted = '';

  onInit() {
    super.onInit();
    this.getControl('n1').onClick(this.close, this);
    this.addTabs('Guaiguai', tabs, this.getControl(part.place));
    const list = this.getControlByPath(part.list);
    list.setVirtual();
    // The renderer looks up the monster at the moment of drawing, so the array must be replaced
    // before numItems is set.
    list.itemRenderer = (index, cell) => this.drawCell(cell, this.monsters[index]);
    this.getControlByPath(part.count).text = '';
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('guaiguaidakaimianban', this.onMainDataRet);
    this.hear('guaiguaidb', this.onSingleDataRet);
    send(new Msg.guaiguai({ type: GuaiGuaiSendMsgType.openDialogMain }), 'guaiguaidakaimianban');
    this.showTab();
    followRedPoints(this, [[this.getControlByPath('n4.n100'), RedPoint.guaiguai]]);
  }

  protected showTab(index?: number) {
    super.showTab(index);
    // What is visible depends on the open panel as well as on the list, so each change of tab
    // decides it anew.
    this.showEmptiness();
  }

  /** Without any monster, the tabs about one make room for a hint on how to get one. */
  private showEmptiness() {
    // Before the first list has come, dataMain is undefined and this is false, so no hint flashes
    // up while the answer is on its way.
    const isEmpty = this.companions.dataMain?.guai.length === 0;
    const isInvited = isEmpty && ofOne.some((panel) => this.isPanelShow(panel));
    // With an empty list, the attribute and skill tabs give way to the invitation and the side
    // list disappears. The feeding tab stays, with the note "none" in the side list's place. The
    // book hides the side list in either case.
    const hasList = !isInvited && !this.isPanelShow(book);
    this.getControl(part.place).visible = !isInvited;
    this.getControl('nobody').visible = isInvited;
    for (const name of [part.side, part.sideGround] as const) this.getControl(name).visible = hasList;
    this.getControl('none').visible = isEmpty && hasList;
  }

  private onMainDataRet(msg: Msg.guaiguaidakaimianban) {
    const { companions } = this;
    companions.refreshMonsterMainData(msg);
    const fighting = [companions.currentMainBattleMonster, companions.currentAssistantBattleMonster];
    // The main fighter comes first, then the assistant, then the rest. An empty battle slot is
    // filtered out.
    this.monsters = [...fighting.filter((monster) => !!monster), ...companions.aryMonsterItems];
    this.getControlByPath(part.list).numItems = this.monsters.length;
    this.getControlByPath(part.count).text = `${this.monsters.length}/${mostCompanions}`;
    this.showEmptiness();
    raise(GameEventType.refreshMonsterList, msg);
    // The message may follow a change to the chosen monster, so its details are asked for again.
    const chosen = companions.currentSelectMonster?.oid;
    // If the chosen monster is no longer in the list, the first one takes its place. An empty list
    // asks for nothing.
    const next = this.monsters.find(({ oid }) => oid === chosen) ?? this.monsters[0];
    if (next) this.onClickRequestDetailData(next.oid);
  }

  private drawCell(cell: Cell, monster: Msg.guaiguaijichudb) {
    cell.data = monster;
    const row = GameDBCfg.Instance.getGuaiGuaiCfg(monster.id);
    for (const name of [inCell.portrait, inCell.name, inCell.level] as const) cell.getChild(name).visible = !!row;
    // A monster in neither battle slot gets an empty address and so no mark.
    cell.getChild(inCell.slot).url = slotMarks[monster.chuzhan] ?? '';
    showStars([cell.getChild('n2'), cell.getChild('n4'), cell.getChild('n5')], row ? monster.xlv : 0);
    cell.getChild(inCell.chosen).visible = monster.oid === this.companions.currentSelectMonster?.oid;
    // A virtual list reuses its cells for other monsters. Without this, handlers would pile up,
    // and one tap would also choose monsters that the cell showed earlier. A monster without a
    // table row stays untappable.
    cell.offClick();
    if (row) {
      cell.getChild(inCell.portrait).url = `${row.touxiangzhanshi}.png`;
      cell.getChild(inCell.level).text = `Lv.${monster.lv}`;
      showName(cell.getChild(inCell.name), row);
      cell.onClick(() => this.choose(monster.oid), this);
    }
  }

  private choose(oid: string) {
    if (oid !== this.companions.currentSelectMonster?.oid) this.onClickRequestDetailData(oid);
  }

  /** Asks for one monster at a time. Until another one has come, the tabs about the former take no taps. */
  private onClickRequestDetailData(oid: string) {
    // Calls made during a wait are dropped, not queued, so that `wanted` keeps naming the request
    // under way.
    if (isAwaited('guaiguaidb')) return;
    this.wanted = oid;
    const isShown = oid === this.companions.currentSelectMonster?.oid;
    const request = new Msg.guaiguai({ type: GuaiGuaiSendMsgType.getSingleAttribute, oid });
    // Refreshing the monster already on show passes no control, so its tabs stay usable meanwhile.
    ask(request, 'guaiguaidb', isShown ? undefined : this.getControl(part.place));
  }

  private onSingleDataRet(detail: Msg.guaiguaidb) {
    // Details of a monster other than the one last asked for must not replace the selection.
    if (detail.oid !== this.wanted) return;
    this.companions.currentSelectMonster = detail;
    // Only the marks move. Each cell carries its monster in data, set when it was drawn, so the
    // list needs no redraw.
    for (const cell of this.getControlByPath(part.list).controls as Cell[]) {
      cell.getChild(inCell.chosen).visible = (cell.data as Msg.guaiguaijichudb).oid === detail.oid;
    }
    raise(GameEventType.refreshSingleGuaiguai, detail);
  }

  onPause() {
    super.onPause();
    // With no selection left, the next list falls back to its first monster.
    this.companions.currentSelectMonster = undefined;
  }
}
