import { attributeName } from '../../../common/attributeLines';
import { showFace } from '../../../common/itemCell';
import { StrengthenRequest } from '../../../constants/forging';
import { show } from '../../../framework/dialogs';
import { TipsManager } from '../../../framework/tips';
import { ask, send } from '../../../net/engine';
import { Msg } from '../../../net/messages';
import { isAwaited } from '../../../net/requests';
import type { Component } from '../../../ui/component';
import { PetBench } from './bench';
import { drawConsumed } from './consumed';

/** Raises a piece's level. What a failed attempt leaves is a blessing for the next. */
export class PetEquipStrength extends PetBench<'yingling.Comzhuangbeiqianghua'> {
  private base: readonly Msg.shxuingDB[] = [];
  private next?: Msg.qianghuafangru;
  /** Another smith may ask for previews, too. */
  private isWaiting = false;
  /** Some of what an attempt takes is missing. */
  private isShort = false;

  constructor(root: Component<'yingling.Comzhuangbeiqianghua'>) {
    super(root, root.getChild('n40'));
    root.getChild('n26').onClick(this.onClickStrength, this);
  }

  protected listen() {
    this.hear('itemjichushuxinghuoquret', this.itemBaseAttributeRet);
    this.hear('qianghuafangru', this.onPushStrengthEquipRet);
    this.hear('qianghuaRet', this.onStrengthEquipRet);
  }

  /** What was told of a piece stays until there is news of it. */
  protected put(piece?: Msg.itemdb) {
    if (piece?.oid !== this.piece?.oid) {
      this.base = [];
      this.next = undefined;
    }
    super.put(piece);
    if (piece) send(new Msg.itemjichushuxinghuoqu({ id: piece.id }));
  }

  private itemBaseAttributeRet({ id, jcsx }: Msg.itemjichushuxinghuoquret) {
    const { piece } = this;
    if (!piece || id !== piece.id) return;
    this.base = jcsx.filter(({ shuxingnum }) => shuxingnum !== 0);
    this.draw();
    this.isWaiting = true;
    ask(new Msg.qianghua({ type: StrengthenRequest.preview, itemid: piece.oid }), 'qianghuafangru');
  }

  /** It doesn't say to which piece it belongs: only the last answer is about what lies here now. */
  private onPushStrengthEquipRet(next: Msg.qianghuafangru) {
    if (!this.isWaiting || isAwaited('qianghuafangru') || !this.piece) return;
    this.isWaiting = false;
    this.next = next;
    this.draw();
  }

  private onClickStrength() {
    if (!this.piece) TipsManager.Instance.addTips('请先选择装备');
    else if (this.isShort && this.root.getChild('n27').selected) void show('DialogShop');
    else ask(new Msg.qianghua({ type: StrengthenRequest.attempt, itemid: this.piece.oid }), 'qianghuaRet');
  }

  private onStrengthEquipRet({ chenggong, itemtab }: Msg.qianghuaRet) {
    if (!this.take(itemtab)) return;
    TipsManager.Instance.addTips(chenggong === 0 ? '强化失败' : '强化成功');
    this.put(itemtab);
  }

  protected onBagRefresh() {
    super.onBagRefresh();
    this.drawCosts();
  }

  protected draw() {
    const { root, piece, next, rowOfPiece: row } = this;
    const isHighest = !!piece && piece.qhlv === next?.qhsx;
    root.getChild('idle').visible = !piece;
    showFace(root.getChildByPath('n0.n2'), root.getChildByPath('n0.n9'), piece?.id);
    showFace(root.getChildByPath('n1.n2'), root.getChildByPath('n1.n9'), next && piece?.id);
    root.getChild('n11').text = row?.name ?? '';
    root.getChild('n42').text = next ? (row?.name ?? '') : '';
    root.getChild('n12').text = piece ? `+${piece.qhlv}` : '';
    root.getChild('n43').text = piece && next && !isHighest ? `+${piece.qhlv + 1}` : '';
    root.getChild('n15').text = this.linesOf(() => 0);
    root.getChild('n44').text = isHighest
      ? '到达强化上限'
      : next
        ? this.linesOf((id) => sum(next.xiajishuxing, id))
        : '';
    const offer = isHighest ? undefined : next;
    root.getChild('n9').text = offer ? `${offer.jilv}%` : '';
    root.getChild('n10').setRange(0, offer?.maxzhufuzhi ?? 0, offer?.zhufuzhi ?? 0);
    this.drawCosts();
  }

  /** Each attribute that the piece has by itself, with what its levels add; and what one more would. */
  private linesOf(gain: (attribute: number) => number) {
    const lines = this.base.map(({ shuxingid, shuxingnum }) => {
      const more = gain(shuxingid);
      const value = shuxingnum + sum(this.piece?.qhsx ?? [], shuxingid) + more;
      return `${attributeName(shuxingid)}：${value}${more ? `[color=#1bd103] +${more}[/color]` : ''}`;
    });
    return lines.join('<br/>');
  }

  private drawCosts() {
    const isHighest = this.piece?.qhlv === this.next?.qhsx;
    const costs = isHighest ? [] : (this.next?.xh ?? []);
    const missing = (['n3', 'n4'] as const).map((name, i) => drawConsumed(this.root.getChild(name), costs[i]));
    this.isShort = missing.some((num) => num > 0);
  }
}

const sum = (gains: readonly Msg.shxuingDB[], attribute: number) =>
  gains.reduce((all, { shuxingid, shuxingnum }) => all + (shuxingid === attribute ? shuxingnum : 0), 0);
