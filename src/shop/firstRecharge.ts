import { showItem } from '../common/itemCell';
import { RechargeGiftRequest } from '../constants/welfare';
import { FrameAnimation } from '../engine/animation';
import { BaseDialog } from '../framework/dialog';
import { show } from '../framework/dialogs';
import { ask, send } from '../net/engine';
import { Msg } from '../net/messages';

const { look, claim } = RechargeGiftRequest;
const showcase = 'actor/ZuoqiNG/400009/400009.atlas';

/** The rewards for the first recharge. They are claimed over several days. */
export class DialogShouchong extends BaseDialog<'Shouchong.DialogShouchong'> {
  private steed?: FrameAnimation;

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('recharge').onClick(this.recharge, this);
    this.getControl('claim').onClick(this.claim, this);
    this.getControl('claim').visible = false;
    this.getControl('tomorrow').visible = false;
  }

  onResume() {
    super.onResume();
    this.hear('shouchonglibaoRet', this.refresh);
    send(new Msg.shouchonglibao({ type: look }), 'shouchonglibaoRet');
    void this.showSteed();
  }

  private async showSteed() {
    if (this.steed) return;
    this.steed = new FrameAnimation();
    this.steed.interval = 150;
    this.steed.scale.set(0.86);
    this.getControl('showcase').node.addChild(this.steed);
    await this.steed.load(showcase);
    this.steed.play('', 0, true);
  }

  private refresh({ rewardArr, finish, btnState }: Msg.shouchonglibaoRet) {
    this.getControl('rewards').fill(rewardArr, (cell, reward) => showItem(cell, reward, { tip: true }));
    this.getControl('done').visible = rewardArr.length === 0;
    this.getControl('recharge').visible = !finish;
    this.getControl('claim').visible = !!finish && !!btnState;
    this.getControl('tomorrow').visible = !!finish && !btnState;
  }

  private recharge() {
    void show('Dialogchongzhi');
    this.close();
  }

  private claim() {
    ask(new Msg.shouchonglibao({ type: claim }), 'shouchonglibaoRet', this.getControl('claim'));
  }
}
