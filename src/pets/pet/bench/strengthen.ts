import { attributeName } from '../../../common/attributeLines';
import { showFace } from '../../../common/itemCell';
import { StrengthenRequest } from '../../../constants/forging';
import { show } from '../../../framework/dialogs';
import { TipsManager } from '../../../framework/tips';
import { ask } from '../../../net/engine';
import { Msg } from '../../../net/messages';
import { isAwaited } from '../../../net/requests';
import type { Component } from '../../../ui/component';
import { PetBench } from './bench';
import { drawConsumed } from './consumed';

/** The bench's controls: the piece as it is and one level higher, and what an attempt takes. */
const part = {
  grid: 'n40',
  icon: 'n0.n2',
  frame: 'n0.n9',
  name: 'n11',
  level: 'n12',
  gains: 'n15',
  nextIcon: 'n1.n2',
  nextFrame: 'n1.n9',
  nextName: 'n42',
  nextLevel: 'n43',
  nextGains: 'n44',
  chance: 'n9',
  blessing: 'n10',
  opensShop: 'n27',
  strengthen: 'n26',
} as const;
/** The materials of an attempt. */
const costCells = ['n3', 'n4'] as const;

/** Raises a piece's level. A failed attempt adds to the blessing of the next. */
export class PetEquipStrength extends PetBench<'yingling.Comzhuangbeiqianghua'> {
  private base: readonly Msg.shxuingDB[] = [];
  private next?: Msg.qianghuafangru;
  /** The level to which `next` belongs. */
  private priced?: number;
  /** This bench has asked for a preview: it also hears those that the player's own forge asks for. */
  private isWaiting = false;
  /** Materials for an attempt are missing. */
  private isShort = false;

  constructor(root: Component<'yingling.Comzhuangbeiqianghua'>) {
    super(root, root.getChild(part.grid));
    root.getChild(part.strengthen).onClick(this.onClickStrength, this);
  }

  protected listen() {
    this.hear('itemjichushuxinghuoquret', this.itemBaseAttributeRet);
    this.hear('qianghuafangru', this.onPushStrengthEquipRet);
    this.hear('qianghuaRet', this.onStrengthEquipRet);
  }

  /** If the piece was on the bench already, its values stay until the new ones come. */
  protected put(piece?: Msg.itemdb) {
    if (piece?.oid !== this.piece?.oid) {
      this.base = [];
      this.next = undefined;
      this.priced = undefined;
    }
    super.put(piece);
    if (piece) ask(new Msg.itemjichushuxinghuoqu({ id: piece.id }), 'itemjichushuxinghuoquret', this.unpriced);
  }

  /** The button, while it would spend another price than the one that is shown. */
  private get unpriced() {
    return this.piece?.qhlv === this.priced ? undefined : this.root.getChild(part.strengthen);
  }

  private itemBaseAttributeRet({ id, jcsx }: Msg.itemjichushuxinghuoquret) {
    const { piece } = this;
    if (!piece || id !== piece.id) return;
    this.base = jcsx.filter(({ shuxingnum }) => shuxingnum !== 0);
    this.draw();
    this.isWaiting = true;
    ask(new Msg.qianghua({ type: StrengthenRequest.preview, itemid: piece.oid }), 'qianghuafangru', this.unpriced);
  }

  /** The answer doesn't name its piece: only the last one is about the piece on the bench. */
  private onPushStrengthEquipRet(next: Msg.qianghuafangru) {
    if (!this.isWaiting || isAwaited('qianghuafangru') || !this.piece) return;
    this.isWaiting = false;
    this.next = next;
    this.priced = this.piece.qhlv;
    this.draw();
  }

  private onClickStrength() {
    if (!this.piece) TipsManager.Instance.addTips('请先选择装备');
    else if (this.isShort && this.root.getChild(part.opensShop).selected) void show('DialogShop');
    else ask(new Msg.qianghua({ type: StrengthenRequest.attempt, itemid: this.piece.oid }), 'qianghuaRet');
  }

  private onStrengthEquipRet({ chenggong, itemtab }: Msg.qianghuaRet) {
    TipsManager.Instance.addTips(chenggong === 0 ? '强化失败' : '强化成功');
    if (this.take(itemtab)) this.put(itemtab);
  }

  protected onBagRefresh() {
    super.onBagRefresh();
    this.drawCosts();
  }

  protected draw() {
    const { root, piece, next, rowOfPiece: row } = this;
    const isHighest = !!piece && piece.qhlv === next?.qhsx;
    root.getChild('idle').visible = !piece;
    showFace(root.getChildByPath(part.icon), root.getChildByPath(part.frame), piece?.id);
    showFace(root.getChildByPath(part.nextIcon), root.getChildByPath(part.nextFrame), next && piece?.id);
    root.getChild(part.name).text = row?.name ?? '';
    root.getChild(part.nextName).text = next ? (row?.name ?? '') : '';
    root.getChild(part.level).text = piece ? `+${piece.qhlv}` : '';
    root.getChild(part.nextLevel).text = piece && next && !isHighest ? `+${piece.qhlv + 1}` : '';
    root.getChild(part.gains).text = this.linesOf(() => 0);
    root.getChild(part.nextGains).text = isHighest
      ? '到达强化上限'
      : next
        ? this.linesOf((id) => sum(next.xiajishuxing, id))
        : '';
    const offer = isHighest ? undefined : next;
    root.getChild(part.chance).text = offer ? `${offer.jilv}%` : '';
    root.getChild(part.blessing).setRange(0, offer?.maxzhufuzhi ?? 0, offer?.zhufuzhi ?? 0);
    this.drawCosts();
  }

  /** A line for each base attribute: its value at the present level, and what `gain` adds to it. */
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
    const missing = costCells.map((name, i) => drawConsumed(this.root.getChild(name), costs[i]));
    this.isShort = missing.some((num) => num > 0);
  }
}

const sum = (gains: readonly Msg.shxuingDB[], attribute: number) =>
  gains.reduce((all, { shuxingid, shuxingnum }) => all + (shuxingid === attribute ? shuxingnum : 0), 0);
