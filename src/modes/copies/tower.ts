import { showItem } from '../../common/itemCell';
import { Pages } from '../../common/pages';
import { goToFight } from '../../common/travel';
import { TowerRequest } from '../../constants/modes';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { driverOf } from '../../ui/driver';

/** The screen's controls. */
const part = {
  close: 'n4',
  floors: 'n43',
  previous: 'n47',
  next: 'n48',
  page: 'n50',
  hint: 'n51',
  challenge: 'n52',
  sweep: 'n53',
} as const;

/** The controls of a floor. */
const floorPart = {
  ground: 'n2',
  here: 'n3',
  guard: 'n5',
  name: 'n6',
  reward: 'n9',
  lock: 'n10',
  neededLevel: 'n11',
} as const;

const floorsAPage = 5;

/** The tower, five floors at a time. */
export class Dialogbabieta extends BaseDialog<'babieta.Dialogbabieta'> {
  private pages!: Pages<Msg.babietaItem>;
  private current = 0;

  /** Both are about the floor that the next answer tells. */
  private get buttons() {
    return [this.getControl(part.challenge), this.getControl(part.sweep)];
  }

  onInit() {
    super.onInit();
    this.getControl(part.close).onClick(this.close, this);
    const arrows = { previous: this.getControl(part.previous), next: this.getControl(part.next) };
    this.pages = new Pages(floorsAPage, arrows, (floors) => this.showFloors(floors));
    this.getControl(part.challenge).onClick(this.onClickTiaoZhan, this);
    this.getControl(part.sweep).onClick(this.sweep, this);
    this.getControl(part.page).text = '1';
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('openbabietaRet', this.onbaBieRet);
    send(new Msg.openbabieta({ type: TowerRequest.look }), 'openbabietaRet', this.buttons);
    this.getControl(part.hint).text = '每日五点重置挑战任务';
  }

  private onbaBieRet({ lvNum, saodang, tab }: Msg.openbabietaRet) {
    this.current = lvNum;
    this.getControl(part.sweep).enabled = saodang !== 1;
    this.pages.show(tab, lvNum > floorsAPage ? 2 : 1);
    const monster = tab[lvNum - 1]?.monsterID;
    const row = monster && GameDBCfg.Instance.getBaBieTaCfg(monster);
    if (row) this.getControl(part.challenge).enabled = model(DataPlayer).lv >= row.OpenLv;
  }

  private showFloors(floors: readonly Msg.babietaItem[]) {
    this.getControl(part.page).text = this.pages.page;
    this.getControl(part.floors).fill(floors, (cell, floor) => {
      driverOf(cell, () => new bossItem(cell)).onRefresh(floor, this.current);
    });
  }

  private sweep() {
    ask(new Msg.openbabieta({ type: TowerRequest.sweep }), 'babietaRewardTab', this.buttons);
  }

  private onClickTiaoZhan() {
    goToFight(new Msg.openbabieta({ type: TowerRequest.challenge, level: this.current }));
  }
}

/** One floor: its guard and its reward. */
class bossItem {
  constructor(private readonly cell: Component<'babieta.Floor'>) {
    cell.getChild(floorPart.here).visible = false;
  }

  onRefresh({ monsterID, lock, wupinID, wupinNum }: Msg.babietaItem, current: number) {
    const { cell } = this;
    const row = GameDBCfg.Instance.getBaBieTaCfg(monsterID);
    const isPassed = !!row && row.Level < current;
    cell.getChild(floorPart.ground).url = `ui://babieta/${isPassed ? 'k2' : 'k1'}`;
    cell.getChild(floorPart.lock).visible = !row || (lock === 1 && !isPassed);
    cell.getChild(floorPart.here).visible = row?.Level === current && lock === 0;
    const { guard, name, reward, neededLevel } = floorPart;
    for (const control of [guard, name, reward, neededLevel]) cell.getChild(control).visible = !!row;
    if (!row) return;
    const isTaken = wupinNum === 0;
    showItem(
      cell.getChild(floorPart.reward),
      { id: wupinID, num: wupinNum },
      { count: isTaken ? '' : wupinNum, taken: isTaken, tip: true },
    );
    cell.getChild(floorPart.guard).url = row.boss;
    cell.getChild(floorPart.guard).grayed = isTaken;
    cell.getChild(floorPart.name).text = row.TabName;
    cell.getChild(floorPart.neededLevel).text = `${row.OpenLv}级解锁`;
  }
}
