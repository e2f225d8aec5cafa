import { Patience } from '../../common/patience';
import { FriendSendMsgType } from '../../constants/people';
import { BasePanel } from '../../framework/panel';
import { TipsManager } from '../../framework/tips';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { showPerson } from '../people/person';

type Stranger = Msg.haoyousousuomianbandb;

/** Strangers whom the server recommends, and a search by name. */
export class PanelSearch extends BasePanel<'haoyou.Comsousuo'> {
  private readonly patience = new Patience();
  private recommended: readonly Stranger[] = [];

  onInit() {
    this.getControl('n11').onClick(this.recommend, this);
    this.getControl('n12').onClick(this.applyToAll, this);
    this.getControl('n10').onClick(this.search, this);
  }

  onResume() {
    this.hear('haoyousousuomianbanfanhui', this.onRecommended);
    this.hear('haoyoudangewanjiachaxun', this.onFound);
    this.getControl('n9').text = '';
    this.recommend();
  }

  private recommend() {
    const wish = new Msg.haoyoushengqing({ type: FriendSendMsgType.searchFriend });
    ask(wish, 'haoyousousuomianbanfanhui', this.getControl('n11'));
  }

  private onRecommended({ sj }: Msg.haoyousousuomianbanfanhui) {
    this.recommended = sj;
    this.showRows(sj);
    if (sj.length === 0) TipsManager.Instance.addTips('暂未搜索到可申请的好友');
  }

  private search() {
    const wish = new Msg.haoyoushengqing({
      type: FriendSendMsgType.searchSigleFriend,
      name: this.getControl('n9').text,
    });
    ask(wish, 'haoyoudangewanjiachaxun', this.getControl('n10'));
  }

  private onFound({ sj, shifouhaoyou }: Msg.haoyoudangewanjiachaxun) {
    this.showRows(sj?.name ? [sj] : [], shifouhaoyou === 1);
  }

  private showRows(strangers: readonly Stranger[], areFriends = false) {
    this.getControl('n0').fill(strangers, (row, stranger) => showStranger(row, stranger, areFriends));
  }

  /** Also while a search has found somebody else. */
  private applyToAll() {
    if (this.recommended.length === 0 || !this.patience.accepts()) return;
    for (const stranger of this.recommended) applyTo(stranger);
    TipsManager.Instance.addTips('已申请添加所有好友');
  }
}

function showStranger(row: Component<'haoyou.StrangerRow'>, stranger: Stranger, isFriend: boolean) {
  showPerson(row, stranger);
  const patience = new Patience();
  const button = row.getChild('n15');
  button.enabled = !isFriend;
  button.getChild('n1').text = isFriend ? '已添加' : '申请';
  button.onlyClick(() => {
    if (!patience.accepts()) return;
    applyTo(stranger);
    TipsManager.Instance.addTips('已申请添加好友');
  }, row);
}

const applyTo = ({ name }: Stranger) =>
  send(new Msg.haoyoushengqing({ type: FriendSendMsgType.applyForAddFriend, name }));
