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
/** The screen's controls. */
const part = {
  chest: 'n20',
  done: 'n40',
  goal: 'n36',
  progress: 'n35',
  reward: 'n37',
  go: 'n39',
  open: 'n41',
} as const;
/** The words under a chest. */
const cell = { label: 'n10', labelGround: 'n9' } as const;
const next = ['n21', 'n22', 'n23', 'n24', 'n25'] as const;
const namesItsGoal = 1;

/** A chest that opens when the player has reached a goal, with a look at the next five. */
export class DialogTiaozhanLibao extends BaseDialog<'libao.DialogTiaozhanLibao'> {
  private chest?: Msg.zhuxianbaoxiangtestRet;

  onInit() {
    super.onInit();
    this.getControl('n38').onClick(this.hide, this);
    this.getControl(part.go).onClick(this.go, this);
    this.getControl(part.open).onClick(this.claim, this);
    for (const name of [part.done, part.open]) this.getControl(name).visible = false;
    for (const name of next) this.getControl(name).visible = false;
  }

  onResume() {
    super.onResume();
    this.hear('zhuxianbaoxiangtestRet', this.refresh);
    send(new Msg.zhuxianbaoxiangtest({ type: look }), 'zhuxianbaoxiangtestRet');
  }

  private get row(): ChallengeChestRow | undefined {
    return this.chest && GameDBCfg.Instance.getTiaoZhanBoxCfg(this.chest.id);
  }

  private refresh(chest: Msg.zhuxianbaoxiangtestRet) {
    const isOver = chest.item.length === 0;
    // Only a claim leads to the next chest.
    if (this.chest?.item.length && (isOver || chest.id !== this.chest.id)) {
      GameCommonFunc.showRewardEffect(this.chest.item);
    }
    this.chest = chest;
    const { item, wcnum, maxnum, xjbaoxiang } = chest;
    const isMet = wcnum >= maxnum;
    const face = this.getControl(part.chest);
    face.visible = !isOver;
    showItem(face, item[0], { tip: true });
    face.getChild(cell.labelGround).visible = true;
    face.getChild(cell.label).text = this.row?.target ?? '';
    this.getControl(part.goal).text = this.row?.target ?? '';
    this.getControl(part.reward).text = isOver ? '已全部领取' : (this.row?.reward ?? '');
    showProgress(this.getControl(part.progress), wcnum, maxnum);
    this.getControl(part.done).visible = isMet;
    this.getControl(part.open).visible = isMet && !isOver;
    this.getControl(part.go).visible = !isMet;
    for (const [i, name] of next.entries()) this.refreshNext(name, xjbaoxiang[i]);
  }

  private refreshNext(name: (typeof next)[number], chest?: Msg.zhuxianbaoxiangDB) {
    const face = this.getControl(name);
    face.visible = !!chest?.item[0]?.num;
    if (!chest || !face.visible) return;
    showItem(face, chest.item[0]);
    const row = GameDBCfg.Instance.getTiaoZhanBoxCfg(chest.id);
    face.getChild(cell.label).text = row?.target ?? '';
    for (const piece of [cell.label, cell.labelGround]) face.getChild(piece).visible = row?.thread === namesItsGoal;
  }

  private claim() {
    ask(new Msg.zhuxianbaoxiangtest({ type: claim }), 'zhuxianbaoxiangtestRet', this.getControl(part.open));
  }

  private go() {
    if (this.row && goTo('chest', this.row.proceedtype)) this.close();
  }
}
