import { GameCommonFunc } from '../../common/game';
import { AttributeType } from '../../constants/items';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { DataBuDui } from '../../data/troops/troops';
import { model } from '../../framework/data';
import { show } from '../../framework/dialogs';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

/** Drives the row of one of the player's troops; without a troop the row is empty. */
export class BuDuiItem {
  private readonly data = model(DataBuDui);
  private troop?: Msg.buduiDB;

  constructor(private readonly post: Component<'budui.TroopPost'>) {
    post.getChild('deploy').onClick(this.deployOrRest, this);
    post.getChild('up').onClick(this.levelUp, this);
    post.getChild('dismiss').onClick(this.askToDismiss, this);
    post.getChild('head').touchable = false;
  }

  setInfo(troop?: Msg.buduiDB) {
    this.troop = troop;
    const { post } = this;
    for (const name of ['head', 'name', 'waits', 'count', 'dismiss'] as const) post.getChild(name).visible = !!troop;
    for (const name of ['deploy', 'up'] as const) post.getChild(name).enabled = !!troop;
    post.getChild('none').visible = !troop;
    if (troop) {
      post.getChild('head').icon = `ui://budui/${troop.id}`;
      post.getChild('head').title = troop.zhaomu;
      post.getChild('name').text = `${GameDBCfg.Instance.getTroopsCfg(troop.id)?.name ?? ''}  ${troop.lv}级`;
    }
    this.refreshState();
  }

  /** Soldiers whom the hero leads don't count among those in the camp. */
  refreshState() {
    const { troop, post } = this;
    const isOut = !!troop && troop.id === this.data.chuZhanId;
    const led = isOut ? (model(DataPlayer).attributes.get(AttributeType.troopsNum) ?? 0) : 0;
    post.getChild('deployed').visible = isOut;
    post.getChild('deploy').title = isOut || !troop ? '休息' : '参战';
    post.getChild('count').text = troop ? Math.max(troop.zhaomu - led, 0) : '';
  }

  private deployOrRest() {
    const id = this.troop?.id ?? 0;
    const wish = new Msg.buduichuzhan({ id: id === this.data.chuZhanId ? 0 : id });
    // All rows change with the answer.
    ask(wish, 'buduichuzhanRet', this.post.parent);
  }

  private levelUp() {
    this.data.currentZhaoMuMsg = this.troop;
    void show('Dialogshengji');
  }

  private askToDismiss() {
    const { troop } = this;
    const row = troop && GameDBCfg.Instance.getTroopsCfg(troop.id);
    if (!row) return;
    const { id, zhaomu: num } = troop;
    GameCommonFunc.showDialogAlert({
      alertContent: `是否遣散${num}个${row.name}`,
      callBack: () => send(new Msg.buduiqiansan({ id, num }), 'buduizhaomuRet'),
    });
  }
}
