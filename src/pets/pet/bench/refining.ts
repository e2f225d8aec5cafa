import { washedLine } from '../../../common/attributeLines';
import { GameCommonFunc } from '../../../common/game';
import { showFace } from '../../../common/itemCell';
import { tellItem } from '../../../common/itemTips';
import { WashRequest } from '../../../constants/forging';
import { DataManufacture } from '../../../data/bag/manufacture';
import { model } from '../../../framework/data';
import { ask } from '../../../net/engine';
import { Msg } from '../../../net/messages';
import { isAwaited } from '../../../net/requests';
import type { Component } from '../../../ui/component';
import { PetBench } from './bench';
import { writeNeed } from './consumed';

const answers = ['xilianfangrufanhui', 'xilianitemtihuanRet', 'xilianitemRet'] as const;
const [green, white, orange] = ['#1bd103', '#FFFFFF', '#f49111'];

/** Washing proposes other attributes for a piece; the player takes them or leaves them. */
export class PetEquipRefining extends PetBench<'yingling.Comlianhua'> {
  private readonly locks = new Set<number>();
  private proposed: readonly Msg.xilianxingji[] = [];
  private dataPriview?: Msg.xilianfangrufanhui;
  private currentTotalCost = 0;
  /** Another smith may ask for previews, too. */
  private isWaiting = false;

  constructor(root: Component<'yingling.Comlianhua'>) {
    super(root, root.getChild('n62'));
    root.getChild('icon').onClick(() => this.dataPriview && tellItem(this.dataPriview.xhid), this);
    root.getChild('n29').onClick(this.onClickRefining, this);
    root.getChild('n63').onClick(() => this.sendXiLianMsg(WashRequest.replace), this);
    root.getChild('n50').onClick(() => this.sendXiLianMsg(WashRequest.preview), this);
  }

  protected listen() {
    this.hear('xilianfangrufanhui', this.onXiLianConsumeRet);
    this.hear('xilianitemtihuanRet', this.refreshXiLianAttribute);
    this.hear('xilianitemRet', this.replaceAttribute);
  }

  /** Locks and proposals belong to one piece. */
  protected put(piece?: Msg.itemdb) {
    this.locks.clear();
    this.proposed = [];
    this.dataPriview = undefined;
    super.put(piece);
    this.sendXiLianMsg(WashRequest.preview);
  }

  private sendXiLianMsg(type: WashRequest) {
    const { piece } = this;
    if (!piece) return;
    this.isWaiting ||= type === WashRequest.preview;
    const sd = piece.xilian.map((_, i) => (this.locks.has(i) ? 1 : 0));
    const zidonggoumai = this.root.getChild('n50').selected ? 1 : 0;
    ask(new Msg.xilianitem({ type, id: piece.oid, sd, zidonggoumai, daojuyouxian: 1 }), answers[type]);
  }

  private onXiLianConsumeRet(msg: Msg.xilianfangrufanhui) {
    model(DataManufacture).xiLianLocks = msg.xlsnum;
    if (!this.isWaiting || isAwaited('xilianfangrufanhui') || !this.piece) return;
    this.isWaiting = false;
    this.dataPriview = msg;
    this.drawCosts();
  }

  private onClickRefining() {
    const cost = this.currentTotalCost;
    if (cost === 0) this.sendXiLianMsg(WashRequest.roll);
    else {
      GameCommonFunc.showDialogAlert({
        alertContent: `是否消耗${cost}钻石进行洗炼`,
        callBack: () => this.sendXiLianMsg(WashRequest.roll),
      });
    }
  }

  private refreshXiLianAttribute({ xlsnum, xilian }: Msg.xilianitemtihuanRet) {
    model(DataManufacture).xiLianLocks = xlsnum;
    this.proposed = this.piece ? xilian : [];
    this.draw();
  }

  private replaceAttribute({ itemtab }: Msg.xilianitemRet) {
    if (this.take(itemtab)) this.put(itemtab);
  }

  private lock(index: number) {
    if (!this.locks.delete(index)) this.locks.add(index);
    this.draw();
    this.sendXiLianMsg(WashRequest.preview);
  }

  protected onBagRefresh() {
    super.onBagRefresh();
    this.drawCosts();
  }

  protected draw() {
    const { root, piece, proposed, rowOfPiece: row } = this;
    const hasProposal = proposed.length > 0;
    showFace(root.getChildByPath('n54.n2'), root.getChildByPath('n54.n3'), piece?.id);
    showFace(root.getChildByPath('n60.n2'), root.getChildByPath('n60.n3'), hasProposal ? piece?.id : undefined);
    root.getChild('n55').text = row?.name ?? '';
    root.getChild('n61').text = hasProposal ? (row?.name ?? '') : '';
    root.getChild('n63').enabled = hasProposal;
    const own = root.getChild('n48');
    own.itemRenderer = (index, line) => {
      const isLocked = this.locks.has(index);
      line.getChild('n2').text = washedLine(piece!.xilian[index]);
      line.getChild('n2').color = isLocked ? green : white;
      line.getChildByPath('n3.n1').visible = isLocked;
      line.getChildByPath('n3.n0').visible = !isLocked;
      line.getChild('n3').onlyClick(() => this.lock(index), this);
    };
    own.numItems = piece?.xilian.length ?? 0;
    root.getChild('n58').fill(proposed, (line, attribute) => {
      line.getChild('n2').text = washedLine(attribute);
      line.getChild('n2').color = orange;
    });
    this.drawCosts();
  }

  /** Missing locks are always paid for; missing stones only when the player has agreed to buy them. */
  private drawCosts() {
    const { root, dataPriview: costs } = this;
    const buysStones = root.getChild('n50').selected;
    const missing = costs ? writeNeed(root.getChild('n10'), costs.xhid, costs.xhnum) : 0;
    if (!costs) root.getChild('n10').text = '';
    showFace(root.getChild('icon'), root.getChild('iconpinzhi'), costs?.xhid);
    const locks = costs ? Math.max(costs.sdnum - costs.xlsnum, 0) * costs.xiliansuojiage : 0;
    const stones = missing * (costs?.goumaijiage ?? 0);
    this.currentTotalCost = locks + (buysStones ? stones : 0);
    root.getChild('n28').text = this.currentTotalCost;
    root.getChild('n29').enabled = !!costs && (buysStones || stones === 0);
  }
}
