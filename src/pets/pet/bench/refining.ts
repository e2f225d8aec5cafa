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

/** The bench's controls: the piece, the attributes proposed for it, and the costs. */
const part = {
  grid: 'n62',
  icon: 'n54.n2',
  frame: 'n54.n3',
  name: 'n55',
  own: 'n48',
  proposedIcon: 'n60.n2',
  proposedFrame: 'n60.n3',
  proposedName: 'n61',
  proposed: 'n58',
  stone: 'icon',
  stoneFrame: 'iconpinzhi',
  need: 'n10',
  diamonds: 'n28',
  buysStones: 'n50',
  replace: 'n63',
  refine: 'n29',
} as const;
const inLine = { text: 'n2', lock: 'n3', closed: 'n3.n1', open: 'n3.n0' } as const;

/** Washing proposes other attributes for a piece; the player takes them or leaves them. */
export class PetEquipRefining extends PetBench<'yingling.Comlianhua'> {
  private readonly locks = new Set<number>();
  private proposed: readonly Msg.xilianxingji[] = [];
  private dataPriview?: Msg.xilianfangrufanhui;
  private currentTotalCost = 0;
  /** This bench has asked for a preview: it also hears those that the player's own forge asks for. */
  private isWaiting = false;

  constructor(root: Component<'yingling.Comlianhua'>) {
    super(root, root.getChild(part.grid));
    root.getChild(part.stone).onClick(() => this.dataPriview && tellItem(this.dataPriview.xhid), this);
    root.getChild(part.refine).onClick(this.onClickRefining, this);
    root.getChild(part.replace).onClick(() => this.sendXiLianMsg(WashRequest.replace), this);
    root.getChild(part.buysStones).onClick(() => this.sendXiLianMsg(WashRequest.preview), this);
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
    const zidonggoumai = this.root.getChild(part.buysStones).selected ? 1 : 0;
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
    showFace(root.getChildByPath(part.icon), root.getChildByPath(part.frame), piece?.id);
    showFace(
      root.getChildByPath(part.proposedIcon),
      root.getChildByPath(part.proposedFrame),
      hasProposal ? piece?.id : undefined,
    );
    root.getChild(part.name).text = row?.name ?? '';
    root.getChild(part.proposedName).text = hasProposal ? (row?.name ?? '') : '';
    root.getChild(part.replace).enabled = hasProposal;
    const own = root.getChild(part.own);
    own.itemRenderer = (index, line) => {
      const isLocked = this.locks.has(index);
      line.getChild(inLine.text).text = washedLine(piece!.xilian[index]);
      line.getChild(inLine.text).color = isLocked ? green : white;
      line.getChildByPath(inLine.closed).visible = isLocked;
      line.getChildByPath(inLine.open).visible = !isLocked;
      line.getChild(inLine.lock).onlyClick(() => this.lock(index), this);
    };
    own.numItems = piece?.xilian.length ?? 0;
    root.getChild(part.proposed).fill(proposed, (line, attribute) => {
      line.getChild(inLine.text).text = washedLine(attribute);
      line.getChild(inLine.text).color = orange;
    });
    this.drawCosts();
  }

  /** Missing locks are always paid for, missing stones only if the player has ticked `buysStones`. */
  private drawCosts() {
    const { root, dataPriview: costs } = this;
    const buysStones = root.getChild(part.buysStones).selected;
    const missing = costs ? writeNeed(root.getChild(part.need), costs.xhid, costs.xhnum) : 0;
    if (!costs) root.getChild(part.need).text = '';
    showFace(root.getChild(part.stone), root.getChild(part.stoneFrame), costs?.xhid);
    const locks = costs ? Math.max(costs.sdnum - costs.xlsnum, 0) * costs.xiliansuojiage : 0;
    const stones = missing * (costs?.goumaijiage ?? 0);
    this.currentTotalCost = locks + (buysStones ? stones : 0);
    root.getChild(part.diamonds).text = this.currentTotalCost;
    root.getChild(part.refine).enabled = !!costs && (buysStones || stones === 0);
  }
}
