import { GameCommonFunc } from '../../common/game';
import { FriendSendMsgType } from '../../constants/people';
import { DataChat } from '../../data/chat/chat';
import { PrivateChatGuys } from '../../data/chat/partners';
import { DataOtherPlayerInfo } from '../../data/people/people';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';

interface Tapped {
  /** The tap's place on the stage. */
  x: number;
  y: number;
  friendInfo: Msg.haoyouDB;
}

/** The menu of a friend, at the place of the tap. */
export class DialogToViewFriend extends BaseDialog<'haoyou.Comhaoyoutips'> {
  private friend!: Msg.haoyouDB;

  onInit() {
    super.onInit();
    this.getControl('n0').onClick(this.close, this);
    const actions = { 'n5.n1': this.chat, 'n5.n2': this.view, 'n5.n3': this.remove } as const;
    for (const path of ['n5.n1', 'n5.n2', 'n5.n3'] as const) {
      this.getControlByPath(path).onClick(() => {
        actions[path].call(this);
        this.close();
      }, this);
    }
  }

  onResume({ x, y, friendInfo }: Tapped) {
    super.onResume();
    this.friend = friendInfo;
    const menu = this.getControl('n5');
    const { width, height } = this.root!;
    menu.setPosition(Math.min(x, width - menu.width), Math.min(y, height - menu.height));
  }

  private remove() {
    const { name } = this.friend;
    GameCommonFunc.showDialogAlert({
      alertContent: `是否删除好友[${name}]`,
      callBack: () => send(new Msg.haoyoushengqing({ type: FriendSendMsgType.deleteFriend, name })),
    });
  }

  private view() {
    model(DataOtherPlayerInfo).toViewNetPlayerInfo(this.friend.name);
  }

  /** An earlier talk with this friend goes on with all its lines. */
  private chat() {
    const { name, sex, job, shangxian } = this.friend;
    const chat = model(DataChat);
    if (chat.getDicPrivateChatCache().has(name)) chat.refreshPrivateChatWeight(name);
    else {
      const partner = new PrivateChatGuys(name, sex, job);
      partner.onLineState = shangxian;
      chat.addPrivateChatGuy(partner);
    }
    void show('DialogPrivateChat', name);
  }
}
