import { GameCommonFunc } from '../common/game';
import { showItem } from '../common/itemCell';
import { showProgress } from '../common/progress';
import { PrizeRequest } from '../constants/quests';
import type { ChallengeChestRow } from '../data/rows';
import { GameDBCfg } from '../data/tables';
import { BaseDialog } from '../framework/dialog';
import { ask, send } from '../net/engine';
import { Msg } from '../net/messages';
import { goTo } from './goTo';

const { look, claim } = PrizeRequest;
const next = ['n21', 'n22', 'n23', 'n24', 'n25'] as const;
const namesItsGoal = 1;

/** A chest for each thing that the player has to do first; the next five can be seen already. */
export class DialogTiaozhanLibao extends BaseDialog<'libao.DialogTiaozhanLibao'> {
  private chest?: Msg.zhuxianbaoxiangtestRet;
  private isClaimed = false;

  onInit() {
    super.onInit();
    this.getControl('n38').onClick(this.hide, this);
    this.getControl('n39').onClick(this.go, this);
    this.getControl('n41').onClick(this.claim, this);
    for (const name of ['n40', 'n41'] as const) this.getControl(name).visible = false;
    for (const name of next) this.getControl(name).visible = false;
  }

  onResume() {
    super.onResume();
    this.hear('zhuxianbaoxiangtestRet', this.refresh);
    send(new Msg.zhuxianbaoxiangtest({ type: look }));
  }

  private get row(): ChallengeChestRow | undefined {
    return this.chest && GameDBCfg.Instance.getTiaoZhanBoxCfg(this.chest.id);
  }

  private refresh(chest: Msg.zhuxianbaoxiangtestRet) {
    const isOver = chest.item.length === 0;
    if (this.isClaimed && this.chest && (isOver || chest.id !== this.chest.id))
      GameCommonFunc.showRewardEffect(this.chest.item);
    this.isClaimed = false;
    this.chest = chest;
    const { item, wcnum, maxnum, xjbaoxiang } = chest;
    const isMet = wcnum >= maxnum;
    this.getControl('n20').visible = !isOver;
    showItem(this.getControl('n20'), item[0], { tip: true });
    this.getControlByPath('n20.n9').visible = true;
    this.getControlByPath('n20.n10').text = this.row?.target ?? '';
    this.getControl('n36').text = this.row?.target ?? '';
    this.getControl('n37').text = isOver ? '已全部领取' : (this.row?.reward ?? '');
    showProgress(this.getControl('n35'), wcnum, maxnum);
    this.getControl('n40').visible = isMet;
    this.getControl('n41').visible = isMet && !isOver;
    this.getControl('n39').visible = !isMet;
    for (const [i, name] of next.entries()) this.refreshNext(name, xjbaoxiang[i]);
  }

  private refreshNext(name: (typeof next)[number], chest?: Msg.zhuxianbaoxiangDB) {
    const cell = this.getControl(name);
    cell.visible = !!chest?.item[0]?.num;
    if (!chest || !cell.visible) return;
    showItem(cell, chest.item[0]);
    const row = GameDBCfg.Instance.getTiaoZhanBoxCfg(chest.id);
    cell.getChild('n10').text = row?.target ?? '';
    for (const part of ['n9', 'n10'] as const) cell.getChild(part).visible = row?.thread === namesItsGoal;
  }

  private claim() {
    this.isClaimed = true;
    ask(new Msg.zhuxianbaoxiangtest({ type: claim }), 'zhuxianbaoxiangtestRet', this.getControl('n41'));
  }

  private go() {
    if (!this.row) return;
    void goTo('chest', this.row.proceedtype);
    this.close();
  }
}
