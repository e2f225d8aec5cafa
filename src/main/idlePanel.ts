import { GameCommonFunc } from '../common/game';
import { CommonCfg } from '../constants/config';
import { FuncOpen } from '../constants/functions';
import { Currency } from '../constants/items';
import { DataFunctionOpen } from '../data/functions/functions';
import { GuideMgr } from '../data/guide/guide';
import { DataAutoFight } from '../data/idle/idle';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { show } from '../framework/dialogs';
import { Moment, showInTurn } from '../framework/moments';
import type { DialogMain } from './hub';

/** The two buttons: a quick battle, and the next stage's boss. */
const [quickBattle, nextStage] = ['n24.n6', 'n24.n7'] as const;

/** The idle battle's stage and income, and the two ways to get more out of it. */
export class IdlePanel {
  private readonly idle = model(DataAutoFight);

  constructor(private readonly hub: DialogMain) {
    hub.getControlByPath(quickBattle).title = '2/2';
  }

  refreshAutoFight() {
    const { lvData } = this.idle;
    if (!lvData) return;
    if (lvData.jiangli.length >= 2) this.showIncome(lvData.jiangli);
    const stage = GameDBCfg.Instance.getAutoFightLvCfg(lvData.guanka);
    if (stage) this.hub.getControlByPath('n15.name').text = stage.name;
    this.hub.getControlByPath(nextStage).title = `第${lvData.guanka + 1}关`;
    if (this.idle.isAutoEnterFight) show('DialogChallenge');
  }

  /** Rates come by the minute and are shown by the hour; a rise is worth a pop-up. */
  private showIncome(rates: { id: number; num: number }[]) {
    const gold = this.hub.getControlByPath('n15.gold');
    const exp = this.hub.getControlByPath('n15.exp');
    const before = { preGold: gold.text, preExp: exp.text };
    let rose = false;
    for (const { id, num } of rates) {
      if (id !== Currency.experience && id !== Currency.gold) continue;
      const rate = id === Currency.experience ? 'per10SecondsExp' : 'per10SecondsGold';
      rose ||= this.idle[rate] !== 0 && num > this.idle[rate];
      this.idle[rate] = num;
      (id === Currency.experience ? exp : gold).text = `${GameCommonFunc.getShowNumber(num * 60)}/小时`;
    }
    if (!rose || this.idle.isAutoEnterFight || !GuideMgr.Instance.guideComplete(CommonCfg.lastGuidID)) return;
    showInTurn(Moment.improved, 'DialogRewardUp', { ...before, nowGold: gold.text, nowExp: exp.text });
  }

  /** Grey until the function opens. */
  onQuickBattleInfo() {
    const info = this.idle.quickBattleInfo;
    if (!info) return;
    const button = this.hub.getControlByPath(quickBattle);
    const open = model(DataFunctionOpen).isFuncOpen(FuncOpen.quickBattle);
    if (open) button.title = `${info.maxnum - info.num}/${info.maxnum}`;
    button.enabled = open;
  }
}
