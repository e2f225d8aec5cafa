import { GameCommonFunc } from '../common/game';
import { showItems } from '../common/itemCell';
import { showProgress } from '../common/progress';
import { PrizeRequest } from '../constants/quests';
import { GameDBCfg } from '../data/tables';
import { BasePanel } from '../framework/panel';
import { ask, send } from '../net/engine';
import { Msg } from '../net/messages';
import type { Component } from '../ui/component';
import { stepRow } from './mainQuestTab';

type Achievement = Msg.chengjiudb;

const { look, claim } = PrizeRequest;
const keyOf = ({ leibie, id }: Achievement) => leibie * 10 + id;
const isClaimed = ({ lignqu }: Achievement) => lignqu === 1;
const isReached = ({ dqnum, maxnum }: Achievement) => dqnum >= maxnum;
/** Achievements to claim come first, claimed ones last. */
const groupOf = (one: Achievement) => (isClaimed(one) ? 2 : isReached(one) ? 0 : 1);

/** What the player has achieved since the first day. */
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

  /** Shows the rewards that the server has paid since its last answer. */
  private tellClaimed(sj: Achievement[]) {
    const isNew = (one: Achievement) =>
      isClaimed(one) && this.achievements.some((old) => keyOf(old) === keyOf(one) && !isClaimed(old));
    const rewards = sj.filter(isNew).flatMap(({ jl }) => jl);
    if (rewards.length === 0) return;
    GameCommonFunc.showRewardEffect(rewards);
  }

  private render(row: Component<'Renwu.StepRow'>, one: Achievement) {
    const { leibie, id, dqnum, maxnum, jl } = one;
    row.getChild(stepRow.goal).text = GameDBCfg.Instance.getChengjiuTaskCfg(keyOf(one))?.target ?? '';
    showProgress(row.getChild(stepRow.progress), dqnum, maxnum);
    row.getChild(stepRow.go).visible = false;
    row.getChild(stepRow.done).visible = isClaimed(one);
    const button = row.getChild(stepRow.claim);
    button.visible = true;
    button.enabled = isReached(one) && !isClaimed(one);
    const request = new Msg.chengjiumianban({ type: claim, liebie: leibie, id });
    button.onlyClick(() => ask(request, 'chengjiumianbanret', button), this);
    showItems(row.getChild(stepRow.rewards), jl, { tip: true });
  }
}
