import { DataReward } from '../data/quests/quests';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { goTo } from '../quests/goTo';
import type { DialogMain } from './hub';

const board = 2;

/** The bounty that the player has taken, known once the bounty board was opened. */
export class BountyLine {
  constructor(private readonly hub: DialogMain) {
    for (const way of ['go', 'finish'] as const) this.line.getChild(way).onClick(this.go, this);
    hub.getControlByPath('n5.bounty.finish.title').color = '#1bd103';
  }

  private get line() {
    return this.hub.getControlByPath('n5.bounty');
  }

  private get row() {
    const taken = model(DataReward).currentTaskMsg;
    return taken && GameDBCfg.Instance.getXuanShangCfg(taken.id);
  }

  onXuanShangChange() {
    const taken = model(DataReward).currentTaskMsg;
    const { row } = this;
    this.line.visible = !!row;
    if (!taken || !row) return;
    this.line.getChild('name').text = `悬赏 ${taken.tiaojianwancheng}/${taken.tiaojiannum}`;
    const isDone = taken.tiaojianwancheng >= taken.tiaojiannum;
    this.line.getChild('go').title = row.Discription;
    this.line.getChild('finish').title = `${row.Discription}(完成)`;
    this.line.getChild('go').visible = !isDone;
    this.line.getChild('finish').visible = isDone;
  }

  /** Leads to where the bounty is done, and when it is done back to the board. */
  private go() {
    const taken = model(DataReward).currentTaskMsg;
    if (!taken || !this.row) return;
    if (taken.tiaojianwancheng >= taken.tiaojiannum) void goTo('daily', board);
    else void goTo('bounty', Number(this.row.goto));
  }
}
