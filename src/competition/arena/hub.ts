import { headOf } from '../../common/portraits';
import { goToFight } from '../../common/travel';
import { ArenaRequest } from '../../constants/competition';
import { DataSoloRank } from '../../data/competition/arena';
import { DataPlayer } from '../../data/player/player';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { driverOf } from '../../ui/driver';

/** The player's place in the arena, and rivals to challenge for a better one. */
export class DialogSoloArenaMain extends BaseDialog<'JJCDanren.DialogDanRenJJC'> {
  private duels: Msg.rizhijilv[] = [];

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('record').onClick(() => void show('DialogSoloRecord', this.duels), this);
    this.getControl('shop').onClick(() => void show('DialogShop'), this);
    for (const name of ['refresh', 'paid'] as const) {
      this.getControl(name).onClick(this.onClickRefresh, this).visible = false;
    }
    // The ranking opens by itself when the server sends it.
    this.getControl('ranking').onClick(this.onClickRank, this).enabled = false;
    for (const name of ['head', 'name'] as const) this.getControl(name).visible = false;
    for (const name of ['rank', 'points', 'entries'] as const) this.getControl(name).text = '';
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('jingjichangmianbanfanhui', this.onArenaDataRet);
    this.hear('jingjichangpaihangbang', this.onRankDataRet);
    send(new Msg.jingjichangmianban({ type: ArenaRequest.look }), 'jingjichangmianbanfanhui');
  }

  private onArenaDataRet(msg: Msg.jingjichangmianbanfanhui) {
    this.showSelf(msg);
    const { duishou, jinrucishu, tiaozhanxh, xhzuanshi, rizhi, mingci, jifen } = msg;
    const rivals = duishou.sort((a, b) => a.paihang - b.paihang);
    this.getControl('rivals').fill(rivals, (row, rival) => {
      const isAhead = rival.paihang < mingci;
      driverOf(row, () => new ChallagePlayerItem(row)).setData(rival, jinrucishu > 0, tiaozhanxh, isAhead);
    });

    const costs = xhzuanshi > 0;
    this.getControl('refresh').visible = !costs;
    this.getControl('paid').visible = costs;
    this.getControlByPath('paid.cost').text = costs ? xhzuanshi : '';
    Object.assign(model(DataSoloRank), { mySoloRank: mingci, mySoloScore: jifen });
    this.duels = rizhi;
  }

  private showSelf({ mingci, jifen, jinrucishu }: Msg.jingjichangmianbanfanhui) {
    const player = model(DataPlayer);
    this.getControl('rank').text = mingci;
    this.getControl('head').url = headOf(player);
    this.getControl('name').text = player.roleName;
    for (const name of ['head', 'name'] as const) this.getControl(name).visible = true;
    this.getControl('points').text = jifen;
    this.getControl('entries').text = jinrucishu;
  }

  private onRankDataRet(ranking: Msg.jingjichangpaihangbang) {
    void show('DialogArenaRank', ranking);
  }

  private onClickRefresh() {
    const wish = new Msg.jingjichangmianban({ type: ArenaRequest.refresh });
    ask(wish, 'jingjichangmianbanfanhui', this.getControl('rivals'));
  }

  private onClickRank() {
    ask(new Msg.jingjichangmianban({ type: ArenaRequest.ranking }), 'jingjichangpaihangbang');
  }
}

/** Drives the row of a rival. The banner is red for rivals ahead of the player, blue for those behind. */
class ChallagePlayerItem {
  private rival?: Msg.jingjichangshuju;

  constructor(private readonly row: Component<'JJCDanren.Rival'>) {
    row.getChild('challenge').onClick(this.onClickChallage, this);
  }

  setData(rival: Msg.jingjichangshuju, isFree: boolean, cost: number, isAhead: boolean) {
    this.rival = rival;
    const { row } = this;
    row.getChild('banner').url = `ui://JJCDanren/banner-${isAhead ? 'rose' : 'sky'}`;
    row.getChild('rank').text = rival.paihang;
    row.getChild('head').url = headOf(rival);
    row.getChild('name').text = rival.name;
    row.getChild('power').text = rival.zhanli;
    row.getChild('points').text = rival.jifen;
    this.showCost(isFree || cost === 0 || rival.tiaozhan !== 0 ? 0 : cost);
    row.getChild('challenge').enabled = rival.tiaozhan === 0 && (isFree || cost >= 0);
  }

  private showCost(cost: number) {
    const button = this.row.getChild('challenge');
    const costs = cost > 0;
    button.getChild('title').visible = !costs;
    for (const name of ['tiaozhanzi', 'zuanshi', 'goldshuliang'] as const) button.getChild(name).visible = costs;
    button.getChild('goldshuliang').text = costs ? cost : '';
  }

  /** If the server refuses, it answers with the arena's present state. */
  private onClickChallage() {
    if (!this.rival) return;
    const { biaoqian } = this.rival;
    goToFight(new Msg.jingjichangmianban({ type: ArenaRequest.challenge, biaoqian }), 'jingjichangmianbanfanhui');
  }
}
