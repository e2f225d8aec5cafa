import { GameCommonFunc } from '../../common/game';
import { BaseDialog } from '../../framework/dialog';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';

const create = 1;
const jobs = ['剑士', '射手', '法师'];
const sexes = ['男', '女'];

/** Chooses calling and sex of the second role, once and for all. */
export class DialogCreateSecondRole extends BaseDialog<'BAG.Dialogchuangjian'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    for (const job of [1, 2, 3] as const) {
      for (const sex of [1, 2] as const) {
        this.getControl(`choice${job}${sex}`).onClick(() => this.ask(job, sex), this);
      }
    }
  }

  private ask(job: number, sex: number) {
    GameCommonFunc.showDialogAlert({
      alertContent: `是否确认选择[${sexes[sex - 1]}${jobs[job - 1]}]作为您的第二角色？`,
      callBack: () => {
        send(new Msg.dierzhujiamianban({ type: create, job, sex }));
        this.close();
      },
    });
  }
}
