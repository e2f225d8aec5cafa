import { Patience } from '../../common/patience';
import { FriendSendMsgType } from '../../constants/people';
import { BasePanel } from '../../framework/panel';
import { TipsManager } from '../../framework/tips';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { showPerson } from '../people/person';

/** The panel's controls. */
const part = {
  strangers: 'n0',
  name: 'n9',
  search: 'n10',
  recommend: 'n11',
  applyToAll: 'n12',
} as const;

type Stranger = Msg.haoyousousuomianbandb;

/** Strangers whom the server recommends, and a search by name. */
export class PanelSearch extends BasePanel<'haoyou.Comsousuo'> {
  private readonly patience = new Patience();
  private recommended: readonly Stranger[] = [];

  /** What an answer is about to change, and what asks for it. */
  private get changing() {
    const { strangers, search, recommend, applyToAll } = part;
    return [strangers, search, recommend, applyToAll].map((name) => this.getControl(name));
  }

  onInit() {
    this.getControl(part.recommend).onClick(this.recommend, this);
    this.getControl(part.applyToAll).onClick(this.applyToAll, this);
    this.getControl(part.search).onClick(this.search, this);
  }

  onResume() {
    this.hear('haoyousousuomianbanfanhui', this.onRecommended);
    this.hear('haoyoudangewanjiachaxun', this.onFound);
    this.getControl(part.name).text = '';
    this.recommend();
  }

  private recommend() {
    const wish = new Msg.haoyoushengqing({ type: FriendSendMsgType.searchFriend });
    ask(wish, 'haoyousousuomianbanfanhui', this.changing);
  }

  private onRecommended({ sj }: Msg.haoyousousuomianbanfanhui) {
    this.recommended = sj;
    this.showRows(sj);
    if (sj.length === 0) TipsManager.Instance.addTips('暂未搜索到可申请的好友');
  }

  private search() {
    const wish = new Msg.haoyoushengqing({
      type: FriendSendMsgType.searchSigleFriend,
      name: this.getControl(part.name).text,
    });
    ask(wish, 'haoyoudangewanjiachaxun', this.changing);
  }

  private onFound({ sj, shifouhaoyou }: Msg.haoyoudangewanjiachaxun) {
    this.showRows(sj?.name ? [sj] : [], shifouhaoyou === 1);
  }

  private showRows(strangers: readonly Stranger[], areFriends = false) {
    this.getControl(part.strangers).fill(strangers, (row, stranger) => showStranger(row, stranger, areFriends));
  }

  /** Applies to the recommended strangers, also while the list shows the result of a search. */
  private applyToAll() {
    if (this.recommended.length === 0 || !this.patience.accepts()) return;
    for (const stranger of this.recommended) applyTo(stranger);
    TipsManager.Instance.addTips('已申请添加所有好友');
  }
}

function showStranger(row: Component<'haoyou.StrangerRow'>, stranger: Stranger, isFriend: boolean) {
  showPerson(row, stranger);
  const button = row.getChild('n15');
  button.enabled = !isFriend;
  button.getChild('n1').text = isFriend ? '已添加' : '申请';
  button.onlyClick(() => applyTo(stranger), row);
}

const applyTo = ({ name }: Stranger) =>
  send(new Msg.haoyoushengqing({ type: FriendSendMsgType.applyForAddFriend, name }));
