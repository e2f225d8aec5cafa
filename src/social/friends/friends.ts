import { FriendSendMsgType } from '../../constants/people';
import { ShopTab } from '../../constants/shop';
import { show } from '../../framework/dialogs';
import { BasePanel } from '../../framework/panel';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { showOnline, showPerson } from '../people/person';

/** The panel's controls. */
const part = {
  friends: 'n0',
  none: 'n8',
  points: 'n4',
  exchange: 'n2',
  giftsLeft: 'n7',
  giveAll: 'n5',
} as const;

/** The controls of a friend. */
const friendRow = {
  online: 'n11',
  guild: 'n10',
  got: 'n12',
  given: 'n13',
  open: 'n14',
} as const;

const done = 1;

/** The list of friends, with the gifts that they exchange each day. */
export class PanelFriends extends BasePanel<'haoyou.Comhaoyou'> {
  onInit() {
    this.getControl(part.friends).setVirtual();
    this.getControl(part.exchange).onClick(() => void show('DialogShop', ShopTab.friendship), this);
    this.getControl(part.giveAll).onClick(this.giveAll, this);
    this.getControl(part.points).text = '0';
    this.getControl(part.giftsLeft).text = '';
    this.getControl(part.none).visible = false;
  }

  onResume() {
    this.hear('haoyousuoyouhaoyoufanhui', this.refresh);
    send(new Msg.haoyoushengqing({ type: FriendSendMsgType.friendsListInfo }));
  }

  private refresh({ haoyoudu, shengyu, db }: Msg.haoyousuoyouhaoyoufanhui) {
    this.getControl(part.points).text = haoyoudu;
    this.getControl(part.giftsLeft).text = shengyu;
    this.getControl(part.none).visible = db.length === 0;
    this.getControl(part.friends).fill(db, showFriend);
  }

  private giveAll() {
    ask(new Msg.haoyoushengqing({ type: FriendSendMsgType.aKeyGift }), [], this.getControl(part.giveAll));
  }
}

function showFriend(row: Component<'haoyou.FriendRow'>, friend: Msg.haoyouDB) {
  const { shangxian, zengsong, huizeng } = friend;
  showPerson(row, friend);
  showOnline(row.getChild(friendRow.online), shangxian);
  row.getChild(friendRow.guild).text = '无';
  row.getChild(friendRow.got).grayed = zengsong === done;
  row.getChild('got').text = zengsong === done ? '已收' : '待收';
  row.getChild(friendRow.given).grayed = huizeng === done;
  row.getChild('given').text = huizeng === done ? '已送' : '可送';
  const openMenu = ({ x, y }: { x: number; y: number }) =>
    void show('DialogToViewFriend', { x, y, friendInfo: friend });
  row.getChild(friendRow.open).onlyClick(openMenu, row);
}
