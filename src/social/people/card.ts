import { Patience } from '../../common/patience';
import { headOf } from '../../common/portraits';
import { FriendSendMsgType } from '../../constants/people';
import { DataChat } from '../../data/chat/chat';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { TipsManager } from '../../framework/tips';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { showSex } from './person';

/** Who is talking there, in a few words. */
export class DialogChatPlayerInfo extends BaseDialog<'liaotian.Comxiangxineirong'> {
  private readonly patience = new Patience();

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('befriend').onClick(this.befriend, this);
    this.getControl('n8').visible = false;
  }

  onResume({ waiguan, zhanli }: Msg.chakanwanjiaRet) {
    super.onResume();
    this.getControl('n12').text = zhanli;
    this.getControl('n6').text = '无';
    if (!waiguan) return;
    this.getControl('n4').text = waiguan.name;
    this.getControl('befriend').enabled = waiguan.name !== model(DataChat).myName;
    this.getControl('n2').url = headOf(waiguan);
    showSex(this.getControl('n7'), waiguan.sex);
  }

  private befriend() {
    if (!this.patience.accepts()) return;
    send(new Msg.haoyoushengqing({ type: FriendSendMsgType.applyForAddFriend, name: this.getControl('n4').text }));
    TipsManager.Instance.addTips('已申请添加好友');
  }
}
