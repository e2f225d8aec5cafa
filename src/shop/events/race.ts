import { showItem } from '../../common/itemCell';
import { RaceRequest } from '../../constants/welfare';
import { BasePanel } from '../../framework/panel';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import { showClaim } from './recharges';

const { look, chooseDay, claim } = RaceRequest;
const days = 7;
const withPrize = 3;

/** A ranking and a list of goals for each of seven days. */
export class PanelRank extends BasePanel<'jingcaihuodong.Compaihangbang'> {
  onInit() {
    this.getControl('own').text = '';
    const [list, goals] = [this.getControl('days'), this.getControl('goals')];
    list.itemRenderer = (index, button) => {
      button.getChild('title').text = button.getChild('title1').text = `第${index + 1}天`;
      button.onlyClick(() => ask(new Msg.huodong({ type: chooseDay, getId: index + 1 }), 'huodongRet', goals), this);
    };
    list.numItems = days;
    for (const name of ['prizes', 'board', 'goals'] as const) this.getControl(name).numItems = 0;
  }

  onResume() {
    this.hear('huodongRet', this.onRankDataRet);
    send(new Msg.huodong({ type: look }), 'huodongRet');
  }

  private onRankDataRet({ realDay, btnDay, phbAry, rubang, dbAry }: Msg.huodongRet) {
    // The player has chosen another day meanwhile.
    if (isAwaited('huodongRet')) return;
    this.markDay(realDay, btnDay || realDay);
    this.showBoard(phbAry);
    this.getControl('own').text = rubang ? `我的排名：${rubang} ` : '我的排名：未上榜';
    this.getControl('goals').fill(dbAry, (row, { description, rewardAry, state, getId }) => {
      row.getChild('text').text = description;
      showItem(row.getChild('reward'), rewardAry[0], { tip: true });
      const button = row.getChild('claim');
      showClaim(button, row.getChild('mark'), state);
      button.onlyClick(() => ask(new Msg.huodong({ type: claim, getId }), 'huodongRet', button), this);
    });
  }

  private markDay(realDay: number, marked: number) {
    const list = this.getControl('days');
    list.controls.forEach((button, i) => {
      if (i + 1 > realDay) button.enabled = false;
      if (i + 1 === marked) button.enabled = true;
    });
    if (marked >= 1 && marked <= days) list.selectedIndex = marked - 1;
  }

  private showBoard(entries: readonly Msg.phbItem[]) {
    const winners = entries.filter(({ mingci }) => mingci <= withPrize);
    this.getControl('prizes').fill(winners, (cell, winner) => {
      cell.getChild('rank').url = `ui://jingcaihuodong/icon-${winner.mingci}`;
      showItem(cell.getChild('item'), winner.rewardAry[0]);
    });
    this.getControl('board').fill(entries, (row, { mingci, name, lv }) => {
      row.getChild('rank').text = mingci;
      row.getChild('name').text = `${name}${lv}`;
    });
  }
}
