import { showItem } from '../../common/itemCell';
import { headOf } from '../../common/portraits';
import { DataSoloRank } from '../../data/competition/arena';
import { DataPlayer } from '../../data/player/player';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

/** The arena's ranking, and what each place earns in a day and in a week. */
export class DialogArenaRank extends BaseDialog<'JJCDanren.DialogPaihangbang'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('ranking').setVirtual();
  }

  onResume(ranking?: Msg.jingjichangpaihangbang) {
    super.onResume(ranking);
    if (!ranking) return;
    const { phb, zijimingci, playri, playzhou } = ranking;
    this.getControl('ranking').fill(phb, (row, contestant, index) => showContestant(row, index + 1, contestant));

    const { roleName, job, sex, fightNumber } = model(DataPlayer);
    const own = { name: roleName, job, sex, zhanli: fightNumber, jifen: model(DataSoloRank).mySoloScore ?? 0 };
    showContestant(this.getControl('own'), zijimingci, { ...own, ri: playri, zhou: playzhou });
  }
}

function showContestant(
  row: Component<'JJCDanren.Contestant'>,
  place: number,
  { name, job, sex, zhanli, jifen, ri, zhou }: Omit<Msg.jingjichangphbdb, '$type'>,
) {
  row.getChild('rank').text = place;
  row.getChild('head').url = headOf({ job, sex });
  row.getChild('name').text = name;
  row.getChild('power').text = zhanli;
  row.getChild('points').text = jifen;
  showPrize(row.getChild('day'), ri[0]);
  showPrize(row.getChild('week'), zhou[0]);
}

function showPrize(cell: Component<'JJCDanren.Prize'>, prize?: Msg.jichudb) {
  showItem(cell, prize);
  cell.visible = cell.getChild('icon').url !== '';
}
