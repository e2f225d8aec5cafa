import { FriendSendMsgType } from '../../constants/people';
import { ShopTab } from '../../constants/shop';
import { show } from '../../framework/dialogs';
import { BasePanel } from '../../framework/panel';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { showOnline, showPerson } from '../people/person';

const done = 1;

/** Friends, and what is given among them each day. */
export class PanelFriends extends BasePanel<'haoyou.Comhaoyou'> {
  onInit() {
    const list = this.getControl('n0');
    list.setVirtual();
    this.getControl('n2').onClick(() => void show('DialogShop', ShopTab.friendship), this);
    this.getControl('n5').onClick(this.giveAll, this);
    this.getControl('n4').text = '0';
    this.getControl('n7').text = '';
    this.getControl('n8').visible = false;
  }

  onResume() {
    this.hear('haoyousuoyouhaoyoufanhui', this.refresh);
    send(new Msg.haoyoushengqing({ type: FriendSendMsgType.friendsListInfo }));
  }

  private refresh({ haoyoudu, shengyu, db }: Msg.haoyousuoyouhaoyoufanhui) {
    this.getControl('n4').text = haoyoudu;
    this.getControl('n7').text = shengyu;
    this.getControl('n8').visible = db.length === 0;
    this.getControl('n0').fill(db, showFriend);
  }

  private giveAll() {
    ask(new Msg.haoyoushengqing({ type: FriendSendMsgType.aKeyGift }), [], this.getControl('n5'));
  }
}

function showFriend(row: Component<'haoyou.FriendRow'>, friend: Msg.haoyouDB) {
  const { shangxian, zengsong, huizeng } = friend;
  showPerson(row, friend);
  showOnline(row.getChild('n11'), shangxian);
  row.getChild('n10').text = '无';
  row.getChild('n12').grayed = zengsong === done;
  row.getChild('got').text = zengsong === done ? '已收' : '待收';
  row.getChild('n13').grayed = huizeng === done;
  row.getChild('given').text = huizeng === done ? '已送' : '可送';
  const openMenu = ({ x, y }: { x: number; y: number }) =>
    void show('DialogToViewFriend', { x, y, friendInfo: friend });
  row.getChild('n14').onlyClick(openMenu, row);
}
