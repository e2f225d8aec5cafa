import { showItem } from '../../common/itemCell';
import { Pages } from '../../common/pages';
import { goToFight } from '../../common/travel';
import { TowerRequest } from '../../constants/modes';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

const floorsAPage = 5;

/** The tower, five floors at a time. */
export class Dialogbabieta extends BaseDialog<'babieta.Dialogbabieta'> {
  private pages!: Pages<Msg.babietaItem>;
  private current = 0;

  onInit() {
    super.onInit();
    this.getControl('n4').onClick(this.close, this);
    const arrows = { previous: this.getControl('n47'), next: this.getControl('n48') };
    this.pages = new Pages(floorsAPage, arrows, (floors) => this.showFloors(floors));
    this.getControl('n52').onClick(this.onClickTiaoZhan, this);
    this.getControl('n53').onClick(() => send(new Msg.openbabieta({ type: TowerRequest.sweep })), this);
    this.getControl('n50').text = '1';
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('openbabietaRet', this.onbaBieRet);
    send(new Msg.openbabieta({ type: TowerRequest.look }));
    this.getControl('n51').text = '每日五点重置挑战任务';
  }

  private onbaBieRet({ lvNum, saodang, tab }: Msg.openbabietaRet) {
    this.current = lvNum;
    this.getControl('n53').enabled = saodang !== 1;
    this.pages.show(tab, lvNum > floorsAPage ? 2 : 1);
    const monster = tab[lvNum - 1]?.monsterID;
    const row = monster && GameDBCfg.Instance.getBaBieTaCfg(monster);
    if (row) this.getControl('n52').enabled = model(DataPlayer).lv >= row.OpenLv;
  }

  private showFloors(floors: readonly Msg.babietaItem[]) {
    this.getControl('n50').text = this.pages.page;
    this.getControl('n43').fill(floors, (cell, floor) => {
      cell.data ??= new bossItem(cell);
      (cell.data as bossItem).onRefresh(floor, this.current);
    });
  }

  private onClickTiaoZhan() {
    goToFight(new Msg.openbabieta({ type: TowerRequest.challenge, level: this.current }));
  }
}

/** One floor: who guards it, and what he guards. */
class bossItem {
  constructor(private readonly cell: Component<'babieta.Floor'>) {
    cell.getChild('n3').visible = false;
  }

  onRefresh({ monsterID, lock, wupinID, wupinNum }: Msg.babietaItem, current: number) {
    const { cell } = this;
    const row = GameDBCfg.Instance.getBaBieTaCfg(monsterID);
    const isPassed = !!row && row.Level < current;
    cell.getChild('n2').url = `ui://babieta/${isPassed ? 'k2' : 'k1'}`;
    cell.getChild('n10').visible = !row || (lock === 1 && !isPassed);
    cell.getChild('n3').visible = row?.Level === current && lock === 0;
    for (const name of ['n5', 'n6', 'n9', 'n11'] as const) cell.getChild(name).visible = !!row;
    if (!row) return;
    const isTaken = wupinNum === 0;
    showItem(
      cell.getChild('n9'),
      { id: wupinID, num: wupinNum },
      { count: isTaken ? '' : wupinNum, taken: isTaken, tip: true },
    );
    cell.getChild('n5').url = row.boss;
    cell.getChild('n5').grayed = isTaken;
    cell.getChild('n6').text = row.TabName;
    cell.getChild('n11').text = `${row.OpenLv}级解锁`;
    cell.getChild('n11').visible = model(DataPlayer).lv < row.OpenLv;
  }
}
