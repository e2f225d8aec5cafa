import { GiftRequest } from '../../constants/welfare';
import { BaseDialog } from '../../framework/dialog';
import { TipsManager } from '../../framework/tips';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';

const { look, claim } = GiftRequest;

/** A feast at certain hours, which gives stamina. */
export class DialogShengYan extends BaseDialog<'shengyan.Dialogshengyan'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('claim').onClick(this.claim, this);
    // These guests look at those who sit opposite.
    for (const name of ['guest3', 'guest4'] as const) {
      this.getControl(name).setPivot(0.5, 0.5);
      this.getControl(name).scaleX = -1;
    }
    this.root!.getTransition('merry').play();
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('shengyanret', this.onShengYanDataRet);
    send(new Msg.shengyan({ type: look }), 'shengyanret');
  }

  private claim() {
    ask(new Msg.shengyan({ type: claim }), 'shengyanret', this.getControl('claim'));
  }

  private onShengYanDataRet({ shifoulingqu }: Msg.shengyanret) {
    if (shifoulingqu === 1) TipsManager.Instance.addTips('本次体力已领取');
  }
}
