import { FriendSendMsgType } from '../../constants/people';
import { BasePanel } from '../../framework/panel';
import { TipsManager } from '../../framework/tips';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Control } from '../../ui/control';
import { showPerson } from '../people/person';

/** The panel's controls. */
const part = {
  applicants: 'n0',
  none: 'n19',
  acceptAll: 'n12',
  refuseAll: 'n13',
} as const;

type Answer = FriendSendMsgType.agreeAddFriend | FriendSendMsgType.rejectAddFriend;

/** The players who would like to be friends. */
export class PanelApplyFor extends BasePanel<'haoyou.Comshenqing'> {
  private applicants: readonly Msg.haoyousousuomianbandb[] = [];

  onInit() {
    this.getControl(part.applicants).setVirtual();
    this.getControl(part.none).visible = false;
    const { agreeAddFriend, rejectAddFriend } = FriendSendMsgType;
    this.getControl(part.acceptAll).onClick(() => this.answerAll(agreeAddFriend, '已同意添加所有好友'), this);
    this.getControl(part.refuseAll).onClick(() => this.answerAll(rejectAddFriend, '已拒绝添加所有好友'), this);
  }

  onResume() {
    this.hear('haoyoushengqingmianban', this.refresh);
    send(new Msg.haoyoushengqing({ type: FriendSendMsgType.applyForMeListInfo }));
  }

  private refresh({ sj }: Msg.haoyoushengqingmianban) {
    this.applicants = sj;
    this.getControl(part.none).visible = sj.length === 0;
    this.getControl(part.applicants).fill(sj, (row, applicant) => {
      showPerson(row, applicant);
      row.getChild('n15').onlyClick(() => answer(applicant.name, FriendSendMsgType.rejectAddFriend, row), this);
      row.getChild('n16').onlyClick(() => answer(applicant.name, FriendSendMsgType.agreeAddFriend, row), this);
    });
  }

  private answerAll(type: Answer, told: string) {
    const sent = this.applicants.filter(({ name }) => answer(name, type));
    if (sent.length > 0) TipsManager.Instance.addTips(told);
  }
}

/** Returns false for a repeated tap, which sends nothing. */
const answer = (name: string, type: Answer, row?: Control) => ask(new Msg.haoyoushengqing({ type, name }), [], row);
