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

/** The screen's controls. */
const part = {
  face: 'n2',
  name: 'n4',
  sex: 'n7',
  power: 'n12',
  guild: 'n6',
} as const;

/** The card of a player in the chat. */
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
    this.getControl(part.power).text = zhanli;
    this.getControl(part.guild).text = waiguan?.ghname || '无';
    if (!waiguan) return;
    this.getControl(part.name).text = waiguan.name;
    this.getControl('befriend').enabled = waiguan.name !== model(DataChat).myName;
    this.getControl(part.face).url = headOf(waiguan);
    showSex(this.getControl(part.sex), waiguan.sex);
  }

  private befriend() {
    if (!this.patience.accepts()) return;
    send(new Msg.haoyoushengqing({ type: FriendSendMsgType.applyForAddFriend, name: this.getControl(part.name).text }));
    TipsManager.Instance.addTips('已申请添加好友');
  }
}
