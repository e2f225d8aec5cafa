import { attributeName } from '../../common/attributeLines';
import { StrengthenRequest } from '../../constants/forging';
import { EquipStoneType, ItemBaseType } from '../../constants/items';
import { DataBag } from '../../data/bag/bag';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { TipsManager } from '../../framework/tips';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import type { Component } from '../../ui/component';
import { type Bench, celebrate, showSlot } from './bench';

const { attempt, preview } = StrengthenRequest;
const gap = '\u00a0'.repeat(4);

/** Raises a piece's level; a lucky stone makes it likelier. */
export class ForgingEquipStrength implements Bench {
  readonly material = { type: ItemBaseType.strengthenStone, sonType: EquipStoneType.luckyStone };
  private readonly bag = model(DataBag);
  private equip?: Msg.itemdb;
  private stone?: Msg.itemdb;
  private base: readonly Msg.shxuingDB[] = [];
  private next?: Msg.qianghuafangru;

  constructor(
    private readonly view: Component<'Duanzao.Panlqianghua'>,
    private readonly onChange: () => void,
  ) {
    view.getChild('equip').onClick(() => this.setEquipItem(), this);
    view.getChild('stone').onClick(() => this.setStoneItem(), this);
    view.getChild('forge').onClick(this.onClickStrength, this);
  }

  get held() {
    return [this.equip, this.stone];
  }

  showPanel(isShow: boolean) {
    this.view.visible = isShow;
    this.setEquipItem();
  }

  /** Without a piece the stone is taken back, too. */
  setEquipItem(item?: Msg.itemdb) {
    this.equip = item;
    if (!item) this.stone = undefined;
    this.base = [];
    this.next = undefined;
    if (item) send(new Msg.itemjichushuxinghuoqu({ id: item.id }));
    this.askForPreview();
    this.draw();
  }

  setStoneItem(item?: Msg.itemdb) {
    if (!this.equip) return;
    this.stone = item;
    this.askForPreview();
    this.draw();
  }

  private askForPreview() {
    if (this.equip) this.order(preview, 'qianghuafangru');
  }

  /** The bench waits for each answer, so that nobody pays for another chance than was shown. */
  private order(type: number, answer: 'qianghuaRet' | 'qianghuafangru') {
    ask(new Msg.qianghua({ type, itemid: this.equip!.oid, ewaiitemid: this.stone?.oid ?? '0' }), answer, this.view);
  }

  setData(msg: Msg.qianghuafangru) {
    // Only the last answer belongs to what lies here now.
    if (isAwaited('qianghuafangru') || !this.equip) return;
    this.next = msg;
    this.draw();
  }

  itemBaseAttributeRet({ id, jcsx }: Msg.itemjichushuxinghuoquret) {
    if (id !== this.equip?.id) return;
    this.base = jcsx;
    this.draw();
  }

  private onClickStrength() {
    if (this.equip && this.next) this.order(attempt, 'qianghuaRet');
  }

  onStrengthEquipRet({ chenggong, itemtab }: Msg.qianghuaRet) {
    if (chenggong === 0 && this.view.visible) TipsManager.Instance.addTips('强化失败');
    if (!this.equip || itemtab?.oid !== this.equip.oid) return;
    if (chenggong !== 0) celebrate(this.view, this.view.getChildByPath('equip.sparks'), this.view.getChild('success'));
    this.onBagRefresh();
  }

  onBagRefresh() {
    if (!this.equip) return;
    const equip = this.bag.getItemByOid(this.equip.oid) ?? undefined;
    const stone = this.stone && this.bag.getItemByBaseId(this.stone.id);
    const isStoneGone = !!this.stone && !stone;
    const isSame = equip?.qhlv === this.equip.qhlv;
    this.stone = stone;
    if (!equip || !isSame) this.setEquipItem(equip);
    else if (isStoneGone) this.askForPreview();
    this.draw();
  }

  private get isHighest() {
    return !!this.equip && this.equip.qhlv === this.next?.qhsx;
  }

  private draw() {
    const { view, equip, stone, next } = this;
    const { isHighest } = this;
    showSlot(view.getChild('equip'), equip);
    showSlot(view.getChild('preview'), equip && { id: equip.id, qhlv: equip.qhlv + (isHighest ? 0 : 1) });
    showSlot(view.getChild('stone'), stone);
    view.getChild('name').text = equip ? nameOf(equip) : '请选择要强化的装备';
    view.getChild('stoneName').text = stone ? nameOf(stone) : '幸运石';
    this.describe();
    const costs = view.getChild('costs');
    costs.visible = !isHighest;
    costs.getChild('cost').text = next?.xiaohao ?? '--';
    costs.getChild('chance').text = next ? `${Math.min(next.jilv, 100)}%` : '--';
    view.getChild('max').visible = isHighest;
    view.getChild('forge').enabled = !!equip && !isHighest;
    this.onChange();
  }

  private describe() {
    const [first, second] = this.base.map(({ shuxingid, shuxingnum }) => {
      const own = this.equip!.qhsx.find((one) => one.shuxingid === shuxingid);
      const gains = this.isHighest ? [] : this.next?.xiajishuxing;
      const more = gains?.find((one) => one.shuxingid === shuxingid);
      const value = shuxingnum && shuxingnum + (own?.shuxingnum ?? 0);
      return `${attributeName(shuxingid)}：${gap}${value}${more ? `[color=#1bd103]+${more.shuxingnum}[/color]` : ''}`;
    });
    const lines = this.view.getChild('lines');
    lines.getChild('first').text = first ?? '';
    lines.getChild('second').text = second ?? '';
    lines.getChild('second').visible = !!second;
  }
}

const nameOf = ({ id }: Msg.itemdb) => GameDBCfg.Instance.getItemCfg(id)?.name ?? '';
