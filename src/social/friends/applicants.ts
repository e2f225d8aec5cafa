import { FriendSendMsgType } from '../../constants/people';
import { BasePanel } from '../../framework/panel';
import { TipsManager } from '../../framework/tips';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { showPerson } from '../people/person';

type Answer = FriendSendMsgType.agreeAddFriend | FriendSendMsgType.rejectAddFriend;

/** Who would like to be a friend. */
export class PanelApplyFor extends BasePanel<'haoyou.Comshenqing'> {
  private applicants: readonly Msg.haoyousousuomianbandb[] = [];

  onInit() {
    this.getControl('n0').setVirtual();
    this.getControl('n19').visible = false;
    const { agreeAddFriend, rejectAddFriend } = FriendSendMsgType;
    this.getControl('n12').onClick(() => this.answerAll(agreeAddFriend, '已同意添加所有好友'), this);
    this.getControl('n13').onClick(() => this.answerAll(rejectAddFriend, '已拒绝添加所有好友'), this);
  }

  onResume() {
    this.hear('haoyoushengqingmianban', this.refresh);
    send(new Msg.haoyoushengqing({ type: FriendSendMsgType.applyForMeListInfo }));
  }

  private refresh({ sj }: Msg.haoyoushengqingmianban) {
    this.applicants = sj;
    this.getControl('n19').visible = sj.length === 0;
    this.getControl('n0').fill(sj, (row, applicant) => {
      showPerson(row, applicant);
      row.getChild('n15').onlyClick(() => answer(applicant.name, FriendSendMsgType.rejectAddFriend), this);
      row.getChild('n16').onlyClick(() => answer(applicant.name, FriendSendMsgType.agreeAddFriend), this);
    });
  }

  private answerAll(type: Answer, told: string) {
    const sent = this.applicants.filter(({ name }) => answer(name, type));
    if (sent.length > 0) TipsManager.Instance.addTips(told);
  }
}

/** Tells whether it was more than a second tap. */
const answer = (name: string, type: Answer) => ask(new Msg.haoyoushengqing({ type, name }));
