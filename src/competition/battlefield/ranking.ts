import { BattlegroundRequest } from '../../constants/battleground';
import { GameEventType } from '../../constants/events';
import { BaseDialog } from '../../framework/dialog';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

/** The ranking while the battle lasts. */
export class DialogZCpaihangbang extends BaseDialog<'zhanchang.DialogZCpaihangbang'> {
  private ranking: readonly Msg.PHBItem[] = [];

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('list').itemRenderer = (index, row) => {
      // During a battle all players are from one server. Only the final ranking names it.
      row.getChild('server').text = '';
      fillRow(row, index, this.ranking[index]);
    };
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(GameEventType.zhanchangpaihangbang, this.onRefreshUI);
    ask(new Msg.ZC_click({ type: BattlegroundRequest.ranking }), 'clickPHBRet');
  }

  private onRefreshUI({ phbAry }: Msg.clickPHBRet) {
    this.ranking = phbAry;
    this.getControl('list').numItems = phbAry.length;
    this.getControl('empty').visible = phbAry.length === 0;
  }
}

/** The server sends the list in the order of the ranking. */
export function fillRow(row: Component<'zhanchang.RankRow'>, index: number, one: Msg.PHBItem) {
  const texts = { rank: index + 1, name: one.name, score: one.score, kills: one.killNum, honour: one.honour };
  for (const [name, text] of Object.entries(texts)) row.getChild(name as keyof typeof texts).text = text;
}
