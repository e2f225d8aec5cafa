import { GameCommonFunc } from '../common/game';
import { showItems } from '../common/itemCell';
import { showProgress } from '../common/progress';
import { PrizeRequest } from '../constants/quests';
import { GameDBCfg } from '../data/tables';
import { BasePanel } from '../framework/panel';
import { ask, send } from '../net/engine';
import { Msg } from '../net/messages';
import type { Component } from '../ui/component';

type Achievement = Msg.chengjiudb;

const { look, claim } = PrizeRequest;
const keyOf = ({ leibie, id }: Achievement) => leibie * 10 + id;
const isClaimed = ({ lignqu }: Achievement) => lignqu === 1;
const isReached = ({ dqnum, maxnum }: Achievement) => dqnum >= maxnum;
/** What can be claimed stands first, and what is claimed last. */
const groupOf = (one: Achievement) => (isClaimed(one) ? 2 : isReached(one) ? 0 : 1);

/** What the player has done since his first day. */
export class PanelChengjiu extends BasePanel<'Renwu.Comzhuxian'> {
  private achievements: Achievement[] = [];

  onInit() {
    this.getControl('n0').itemRenderer = (i, row) => this.render(row, this.achievements[i]);
  }

  onResume() {
    this.hear('chengjiumianbanret', this.refresh);
    send(new Msg.chengjiumianban({ type: look }));
  }

  private refresh({ sj }: Msg.chengjiumianbanret) {
    this.tellClaimed(sj);
    this.achievements = sj.sort((a, b) => groupOf(a) - groupOf(b) || a.leibie - b.leibie);
    this.getControl('n0').numItems = sj.length;
  }

  /** What the server has given since it answered last. */
  private tellClaimed(sj: Achievement[]) {
    const isNew = (one: Achievement) =>
      isClaimed(one) && this.achievements.some((old) => keyOf(old) === keyOf(one) && !isClaimed(old));
    const rewards = sj.filter(isNew).flatMap(({ jl }) => jl);
    if (rewards.length === 0) return;
    GameCommonFunc.showRewardEffect(rewards);
  }

  private render(row: Component<'Renwu.StepRow'>, one: Achievement) {
    const { leibie, id, dqnum, maxnum, jl } = one;
    row.getChild('n2').text = GameDBCfg.Instance.getChengjiuTaskCfg(keyOf(one))?.target ?? '';
    showProgress(row.getChild('n1'), dqnum, maxnum);
    row.getChild('n8').visible = false;
    row.getChild('n6').visible = isClaimed(one);
    const button = row.getChild('n5');
    button.visible = !isClaimed(one);
    button.enabled = isReached(one);
    const request = new Msg.chengjiumianban({ type: claim, liebie: leibie, id });
    button.onlyClick(() => ask(request, 'chengjiumianbanret', button), this);
    showItems(row.getChild('n11'), jl, { tip: true });
  }
}
