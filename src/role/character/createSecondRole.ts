/*
 * Offers six choices, three callings in two sexes, and sends the chosen pair once the player has
 * confirmed it. The result is not handled here: the panel of the second role listens for the
 * answer.
 */
import { GameCommonFunc } from '../../common/game';
import { jobNames, sexName } from '../../common/names';
import { Job, Sex } from '../../constants/figures';
import { BaseDialog } from '../../framework/dialog';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';

const create = 1;

/** Chooses calling and sex of the second role, once and for all. */
export class DialogCreateSecondRole extends BaseDialog<'BAG.Dialogchuangjian'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    for (const job of [Job.ZhanShi, Job.SheShou, Job.FaShi]) {
      for (const sex of [Sex.Male, Sex.Female]) {
        this.getControl(`choice${job}${sex}`).onClick(() => this.ask(job, sex), this);
      }
    }
  }

  private ask(job: Job, sex: Sex) {
    GameCommonFunc.showDialogAlert({
      alertContent: `是否确认选择[${sexName(sex)}${jobNames[job]}]作为您的第二角色？`,
      callBack: () => {
        // Naming the answer marks it as awaited, which keeps the second role's panel from opening
        // this dialog again meanwhile. The dialog closes without waiting for it.
        send(new Msg.dierzhujiamianban({ type: create, job, sex }), 'dierzhujiaomianbanret');
        this.close();
      },
    });
  }
}
