import type { Difficulty } from '../../constants/modes';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';

const staminaOfRun = 10;
const goldOfRun = 5000;
/** The buttons that choose the number of runs. */
const choices = { n19: 1, n20: 5, n21: 10 } as const;

interface Swept {
  cfgId: number;
  difficulty: Difficulty;
}

/** Clears a level several times at once, without a fight. The player has cleared it before. */
export class Dialogsaodang extends BaseDialog<'zhanyi.Dialogsaodang'> {
  private level?: Swept;
  private runs = 1;
  private hasBegun = false;

  onInit() {
    super.onInit();
    for (const name of Object.keys(choices) as (keyof typeof choices)[]) {
      this.getControl(name).onClick(() => this.onClickSelectTimes(choices[name]), this);
    }
    this.getControl('n15').onClick(this.onClickSaodang, this);
    this.getControl('n10').onClick(this.close, this);
  }

  onResume(level: Swept) {
    super.onResume(level);
    this.hear('zhanyisaodangRet', this.onSaoDangRet);
    this.level = level;
    for (const name of Object.keys(choices)) this.getControl(name as 'n19').selected = name === 'n19';
    this.onClickSelectTimes(1);
  }

  private onClickSelectTimes(runs: number) {
    this.runs = runs;
    this.getControl('n13').text = staminaOfRun * runs;
    this.getControl('n14').text = goldOfRun * runs;
  }

  private onClickSaodang() {
    const { cfgId, difficulty } = this.level!;
    const sweep = new Msg.zhanyisaodang({ guanka: cfgId, num: this.runs, yinxong: difficulty });
    ask(sweep, 'zhanyisaodangRet', this.getControl('n15'));
    this.hasBegun = true;
  }

  private onSaoDangRet(msg: Msg.zhanyisaodangRet) {
    show('Dialogsaodangjieshu', msg);
    // It may be what a level has brought whose window was closed before.
    if (this.hasBegun && !isAwaited('zhanyisaodangRet')) this.close();
  }
}
