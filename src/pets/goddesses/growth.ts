import { iconOf } from '../../common/itemCell';
import { tellItem } from '../../common/itemTips';
import { showProgress } from '../../common/progress';
import { GoddessRequest } from '../../constants/goddesses';
import { DataNvShen, type NvShenM } from '../../data/pets/goddesses';
import { CommonFunc } from '../../framework/common';
import { model } from '../../framework/data';
import { BasePanel } from '../../framework/panel';
import type { Msg } from '../../net/messages';
import { attributeText, itemRow, showName, showStars, wish } from './views';

/** Wakes the chosen goddess, lets her grow, and sends her out with the hero. */
export class PanelNvShenLvUp extends BasePanel<'nvshen.Com01'> {
  private readonly goddesses = model(DataNvShen);
  private shown?: NvShenM;

  private get record() {
    return this.shown?.serverData;
  }

  onInit() {
    this.getControlByPath('n8.n1').onClick(this.wake, this);
    this.getControlByPath('n9.n17').onClick(this.tellFood, this);
    this.getControlByPath('n9.n20').onClick(() => this.grow(this.record?.uplvnum), this);
    this.getControlByPath('n9.n21').onClick(() => this.grow(this.goddesses.getItemNum(this.record?.uplvid ?? 0)), this);
    this.getControlByPath('n9.n22').onClick(this.deploy, this);
  }

  onResume() {
    this.on(DataNvShen.selectRefreshed, this.draw, this.goddesses.event);
  }

  private draw() {
    const goddess = this.goddesses.nowSelectNvShenM;
    if (!goddess) return;
    const { baseData, serverData } = goddess;
    const hasWoken = this.shown?.baseData === baseData && !this.record && !!serverData;
    this.shown = goddess;
    this.getControl('n3').url = `ui://nvshen/${baseData.body}`;
    showStars(this.getControl('n7'), goddess);
    showName(this.getControl('n6'), goddess);
    this.getControl('n8').visible = !serverData;
    this.getControl('n9').visible = !!serverData;
    if (serverData) this.drawAwake(serverData);
    else this.drawAsleep(goddess);
    if (hasWoken) this.root.getTransition('wake').play();
  }

  private drawAsleep({ baseData }: NvShenM) {
    const { id, piecesicon, actnum, skillicon, skill, maxvalue } = baseData;
    this.getControlByPath('n8.n0').url = iconOf(piecesicon);
    this.getControlByPath('n8.n2').text = `魔法女神碎片：${this.goddesses.getItemNum(piecesicon)}/${actnum}`;
    this.getControlByPath('n8.n4').url = `ui://nvshen/${skillicon}`;
    this.getControlByPath('n8.n5').text = CommonFunc.getShowText(skill);
    this.getControlByPath('n8.n8').text = CommonFunc.getShowText(maxvalue);
    this.getControlByPath('n8.n1.n100').visible = this.goddesses.getIsCanActive(id);
  }

  private drawAwake({ lv, exp, maxexp, jcsx, xjsx, uplvid, uplvnum, sz }: Msg.nvshendb) {
    this.getControlByPath('n9.n22.n0').visible = sz !== 1;
    this.getControlByPath('n9.n22.n1').visible = sz === 1;
    showProgress(this.getControlByPath('n9.n9'), exp, maxexp);
    this.getControlByPath('n9.n12').text = `当前 Lv.${lv}`;
    this.getControlByPath('n9.n8').text = attributeText(jcsx);
    this.getControlByPath('n9.n16').text = `当前 Lv.${lv + 1}`;
    this.getControlByPath('n9.n16').visible = xjsx.length > 0;
    this.getControlByPath('n9.n15').text = attributeText(xjsx);
    const food = itemRow(uplvid);
    this.getControlByPath('n9.n17').url = iconOf(uplvid);
    const count = `${this.goddesses.getItemNum(uplvid)}/${uplvnum}`;
    this.getControlByPath('n9.n18').text = food ? `${food.name}:${count}` : '已满级';
  }

  private wake() {
    if (this.shown) wish(GoddessRequest.wake, { id: this.shown.baseData.id });
  }

  private grow(num = 0) {
    if (this.record) wish(GoddessRequest.grow, { id: this.record.id, num });
  }

  private deploy() {
    if (this.record) wish(GoddessRequest.deploy, { id: this.record.sz === 1 ? 0 : this.record.id });
  }

  private tellFood() {
    const id = this.record?.uplvid ?? 0;
    if (itemRow(id)) tellItem(id);
  }
}
