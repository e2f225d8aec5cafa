import { GameCommonFunc } from '../../common/game';
import { showItem } from '../../common/itemCell';
import { goToFight } from '../../common/travel';
import { CopyRequest } from '../../constants/modes';
import type { DailyCopyRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { send } from '../../net/engine';
import type { Msg } from '../../net/messages';
import type { Message } from '../../net/schema';
import type { AnyComponent, Component } from '../../ui/component';
import type { List } from '../../ui/list';

const hidden = -1;
const possible = 1;

type Entry = Msg.dpvedb_panel | Msg.ylfbdb_panel;

/** What the screens of all copies have in common: what is to be won, and how often today. */
export class CopyBoard {
  /** Both screens have the same rows. */
  private readonly list: List<'MeiRi.CopyRow'>;
  private left = 0;

  constructor(
    private readonly screen: AnyComponent,
    private readonly requestFor: (wish: CopyRequest, fbid: number) => Message,
  ) {
    for (const name of ['n42', 'n44', 'n45'] as const) screen.getChild(name).text = '';
    this.list = screen.getChild('n43');
  }

  /** Answers the copies' rows of the table, in their order. */
  refresh(entries: readonly Entry[], left: number, purchases: number): DailyCopyRow[] {
    this.left = left;
    this.screen.getChild('n44').text = `挑战次数:${left}/3`;
    this.screen.getChild('n45').text = `剩余购买次数:${purchases}`;
    const copies = entries.flatMap((entry) => {
      const row = GameDBCfg.Instance.getDialyCopyCfg(entry.fbid);
      return row ? { row, entry } : [];
    });
    this.list.fill(copies, (cell, { row, entry }) => this.showCopy(cell, row, entry));
    return copies.map(({ row }) => row);
  }

  private showCopy(
    cell: Component<'MeiRi.CopyRow'>,
    { TabName, OpenLv }: DailyCopyRow,
    { fbid, jl, state1, state2 }: Entry,
  ) {
    cell.getChild('n1').text = TabName;
    cell.getChild('n3').text = `开放等级：${OpenLv}`;
    showItem(cell.getChild('n4'), jl[0], { tip: true });
    const sweep = cell.getChild('n6');
    sweep.visible = state2 !== hidden;
    sweep.enabled = state2 === possible;
    cell.getChild('n5').enabled = state1 === possible;
    cell.getChild('n5').onlyClick(() => this.challenge(fbid), this);
    sweep.onlyClick(() => send(this.requestFor(CopyRequest.sweep, fbid)), this);
  }

  private challenge(fbid: number) {
    if (this.left > 0) goToFight(this.requestFor(CopyRequest.challenge, fbid));
    else {
      GameCommonFunc.showDialogAlert({
        alertContent: '是否使用50钻石兑换1次挑战?',
        callBack: () => send(this.requestFor(CopyRequest.buy, fbid)),
      });
    }
  }
}

/** What a fight has brought; nothing after a lost one. Who comes by way of a list brings only a tab's number. */
export function showResult(data?: { result?: Msg.dpveret_result | Msg.ylfbret_result }) {
  const reward = data?.result?.reward;
  if (reward?.length) GameCommonFunc.showRewardEffect(reward);
}
