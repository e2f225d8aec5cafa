/*
 * Runs the refining of eight slots as a loop between client and server. Resuming asks for the
 * current levels; each answer updates the cells, picks the lowest slot and shows its cost and
 * gain. A tap starts a run: it raises the chosen slot, and every answer schedules the next raise
 * until slot 1 is the lowest again or no raise is possible. Leaving the tab ends the run.
 */
import { PaperDoll } from '../../actors/paperDoll';
import { GameCommonFunc } from '../../common/game';
import { RefineRequest } from '../../constants/forging';
import { positionOf } from '../../data/bag/slots';
import { DataPlayer } from '../../data/player/player';
import { gameClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { show } from '../../framework/dialogs';
import { BasePanel } from '../../framework/panel';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import type { Component } from '../../ui/component';
import { showHero } from './playerPanel';

const slots = [1, 2, 3, 4, 5, 6, 7, 8] as const;
const { look, raise } = RefineRequest;
/**
 * The gap on the game clock between an answer and the next raise of a run.
 */
const pause = 100;

/** Refines the equipment slots, always the lowest one next. One tap raises all by a level if the material lasts. */
export class PanelJingLian extends BasePanel<'BAG.panljinglian'> {
  private readonly player = model(DataPlayer);
  private doll!: PaperDoll;
  private cells!: Map<number, RefiningCell>;
  /**
   * Stays 0 until the first answer. The button is off until then, so no raise is sent for slot 0.
   */
  private currentSelectPosId = 0;
  /**
   * True from the tap to the end of the run. Each answer checks it to decide whether another raise
   * follows.
   */
  private autolevelUp = false;

  onInit() {
    this.doll = new PaperDoll(this.getControl('doll'), 0.78);
    this.cells = new Map(slots.map((slot) => [slot, new RefiningCell(this.getControl(`slot${slot}`), slot)]));
    this.getControl('attributes').onClick(() => this.dlg.showPanel('PanelAttribute'), this);
    this.getControl('up').onClick(this.onClickUpGrade, this);
  }

  onResume() {
    this.hear('posjingtongret', this.onJingLianRet);
    this.on(DataPlayer.refreshEquip, this.refreshDoll, this.player.event);
    this.on(DataPlayer.refreshAttribute, this.refreshPlayerInfo, this.player.event);
    this.on(DataPlayer.refreshLv, this.refreshPlayerInfo, this.player.event);
    this.refreshPlayerInfo();
    this.refreshDoll();
    // Whether a raise can be paid for is not known before the answer, so the button stays off
    // until then.
    this.getControl('up').enabled = false;
    send(new Msg.posjingtong({ type: look }), 'posjingtongret');
  }

  private refreshPlayerInfo() {
    showHero(this, this.player);
  }

  private refreshDoll() {
    void this.doll.show(this.player.looks);
  }

  private onJingLianRet({ bljcnum, sj }: Msg.posjingtongret) {
    // After a return to the tab, the answer to the last rise would offer the next one too early.
    if (isAwaited('posjingtongret')) return;
    // The records are stored before the choice of the lowest, so a cell can flash for its rise
    // even when the run ends with this answer.
    for (const record of sj) this.cells.get(record.pos)?.setInfo(record);
    // On equal levels the earlier record stays, which gives the order of the run. Levels 3, 3, 2,
    // 2 choose slot 3, then slot 4, and at 3, 3, 3, 3 slot 1.
    const lowest = sj.reduce<Msg.posjingtongdb | undefined>(
      (low, each) => (low && low.lv <= each.lv ? low : each),
      undefined,
    );
    // An empty list has no lowest slot. The button then stays as it was.
    if (!lowest) return;
    this.currentSelectPosId = lowest.pos;
    for (const [pos, cell] of this.cells) cell.setSelect(pos === lowest.pos);
    // Two things are needed: material for the cost, and a next value to reach. Without a next
    // value no amount of material allows a raise.
    const isEnough = bljcnum >= lowest.sjxh && lowest.xjsx.length > 0;
    // At the first slot again, so all have been raised.
    if (lowest.pos === 1 || !isEnough) this.autolevelUp = false;
    this.refreshConsume(lowest, bljcnum);
    // During a run the button stays off, so a tap cannot put an extra raise between two steps.
    // This must come after the run may have been ended above.
    this.getControl('up').enabled = isEnough && !this.autolevelUp;
    // Registered under this panel, so that onPause can cancel it with clearAll.
    if (this.autolevelUp) gameClock.once(pause, this, this.requestLevelUp);
  }

  private refreshConsume({ sx, xjsx, sjxh }: Msg.posjingtongdb, held: number) {
    for (const i of [0, 1]) preview(this.getControl(`row${(i + 1) as 1}`), sx[i], xjsx[i]);
    this.getControl('cost').text = `${held}/${sjxh}`;
    this.getControl('cost').color = held >= sjxh ? '#1bd103' : '#de1616';
  }

  private onClickUpGrade() {
    this.autolevelUp = true;
    this.requestLevelUp();
  }

  private requestLevelUp() {
    ask(new Msg.posjingtong({ type: raise, pos: this.currentSelectPosId }), 'posjingtongret', this.getControl('up'));
  }

  /**
   * Both steps are needed. Clearing the clock drops a raise already scheduled, and the flag keeps
   * an answer still under way from scheduling another.
   */
  onPause() {
    this.autolevelUp = false;
    gameClock.clearAll(this);
  }
}

/**
 * With only a next value of 12, the row reads 0 now and 12 next, under the name taken from the
 * next value. With only a current value the arrow and the next value are left out, and with
 * neither the row is blank.
 */
function preview(row: Component<'BAG.RefiningRow'>, now?: Msg.shxuingDB, next?: Msg.shxuingDB) {
  const known = now ?? next;
  const name = known ? GameCommonFunc.getAttributeDisplayName(known.shuxingid) : '';
  row.getChild('now').text = known ? `${name}  ${now?.shuxingnum ?? 0}` : '';
  row.getChild('next').text = next ? String(next.shuxingnum) : '';
  row.getChild('arrow').visible = !!next;
}

/** One slot with its level; a tap tells what it gives. */
class RefiningCell {
  private record?: Msg.posjingtongdb;

  constructor(
    private readonly cell: Component<'BAG.RefiningSlot'>,
    private readonly pos: number,
  ) {
    cell.getChild('name').text = GameCommonFunc.getEquipPosName(positionOf(pos));
    cell.getChild('effect').visible = false;
    this.setSelect(false);
    cell.onClick(this.onClick, this);
  }

  setInfo(record: Msg.posjingtongdb) {
    // Compared with the old record before that is replaced. The first record has nothing to
    // compare with, so opening the tab makes no slot flash.
    if (this.record && record.lv > this.record.lv) this.cell.getChild('effect').flash();
    this.record = record;
    this.cell.getChild('level').text = `+${record.lv}`;
  }

  setSelect(on: boolean) {
    this.cell.getChild('chosen').visible = on;
  }

  private onClick() {
    // Before the first answer there is nothing to tell, so the tap is ignored.
    if (this.record) void show('DialogJianLianTips', { pos: this.pos, sx: this.record.sx });
  }
}
