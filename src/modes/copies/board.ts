import { GameCommonFunc } from '../../common/game';
import { showItem } from '../../common/itemCell';
import { goToFight } from '../../common/travel';
import { CopyRequest } from '../../constants/modes';
import type { DailyCopyRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { ask } from '../../net/engine';
import type { Msg } from '../../net/messages';
import type { Message } from '../../net/schema';
import type { AnyComponent, Component } from '../../ui/component';
import type { List } from '../../ui/list';

/** The controls that the screens of all copies have. */
const part = {
  openingHours: 'n42',
  copies: 'n43',
  attempts: 'n44',
  purchases: 'n45',
} as const;

/** The controls of a copy. */
const copyRow = {
  name: 'n1',
  level: 'n3',
  reward: 'n4',
  challenge: 'n5',
  sweep: 'n6',
} as const;

const hidden = -1;
const possible = 1;

type Entry = Msg.dpvedb_panel | Msg.ylfbdb_panel;

/** What the screens of all copies share: the list of copies, and how often they can be challenged today. */
export class CopyBoard {
  /** Both screens have the same rows. */
  readonly list: List<'MeiRi.CopyRow'>;
  private left = 0;

  constructor(
    private readonly screen: AnyComponent,
    private readonly requestFor: (wish: CopyRequest, fbid: number) => Message,
  ) {
    for (const name of [part.openingHours, part.attempts, part.purchases]) screen.getChild(name).text = '';
    this.list = screen.getChild(part.copies);
  }

  /** Returns the table's rows of the copies, in the same order. */
  refresh(entries: readonly Entry[], left: number, purchases: number): DailyCopyRow[] {
    this.left = left;
    this.screen.getChild(part.attempts).text = `挑战次数:${left}/3`;
    this.screen.getChild(part.purchases).text = `剩余购买次数:${purchases}`;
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
    cell.getChild(copyRow.name).text = TabName;
    cell.getChild(copyRow.level).text = `开放等级：${OpenLv}`;
    showItem(cell.getChild(copyRow.reward), jl[0], { tip: true });
    const sweep = cell.getChild(copyRow.sweep);
    sweep.visible = state2 !== hidden;
    sweep.enabled = state2 === possible;
    cell.getChild(copyRow.challenge).enabled = state1 === possible;
    cell.getChild(copyRow.challenge).onlyClick(() => this.challenge(fbid), this);
    sweep.onlyClick(() => this.spend(CopyRequest.sweep, fbid), this);
  }

  private challenge(fbid: number) {
    if (this.left > 0) goToFight(this.requestFor(CopyRequest.challenge, fbid));
    else {
      GameCommonFunc.showDialogAlert({
        alertContent: '是否使用50钻石兑换1次挑战?',
        callBack: () => this.spend(CopyRequest.buy, fbid),
      });
    }
  }

  private spend(wish: CopyRequest, fbid: number) {
    ask(this.requestFor(wish, fbid), [], this.list);
  }
}

/** What a fight has brought; a lost one brings nothing. Opened from a list, the screen gets only a tab's number. */
export function showResult(data?: { result?: Msg.dpveret_result | Msg.ylfbret_result }) {
  const reward = data?.result?.reward;
  if (reward?.length) GameCommonFunc.showRewardEffect(reward);
}
