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

/** The panel's controls. `asleep` and `awake` hold what belongs to either state. */
const part = { picture: 'n3', stars: 'n7', name: 'n6', asleep: 'n8', awake: 'n9' } as const;
const whileAsleep = {
  shard: 'n8.n0',
  shards: 'n8.n2',
  skillIcon: 'n8.n4',
  skill: 'n8.n5',
  attributes: 'n8.n8',
  wake: 'n8.n1',
  canWake: 'n8.n1.n100',
} as const;
const whileAwake = {
  level: 'n9.n12',
  attributes: 'n9.n8',
  experience: 'n9.n9',
  nextLevel: 'n9.n16',
  nextAttributes: 'n9.n15',
  food: 'n9.n17',
  foodCount: 'n9.n18',
  grow: 'n9.n20',
  growAll: 'n9.n21',
  deploy: 'n9.n22',
  goOut: 'n9.n22.n0',
  comeBack: 'n9.n22.n1',
} as const;

/** Wakes the chosen goddess, lets her grow, and sends her out with the hero. */
export class PanelNvShenLvUp extends BasePanel<'nvshen.Com01'> {
  private readonly goddesses = model(DataNvShen);
  private shown?: NvShenM;

  private get record() {
    return this.shown?.serverData;
  }

  onInit() {
    this.getControlByPath(whileAsleep.wake).onClick(this.wake, this);
    this.getControlByPath(whileAwake.food).onClick(this.tellFood, this);
    this.getControlByPath(whileAwake.grow).onClick(() => this.grow(this.record?.uplvnum), this);
    this.getControlByPath(whileAwake.growAll).onClick(
      () => this.grow(this.goddesses.getItemNum(this.record?.uplvid ?? 0)),
      this,
    );
    this.getControlByPath(whileAwake.deploy).onClick(this.deploy, this);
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
    this.getControl(part.picture).url = `ui://nvshen/${baseData.body}`;
    showStars(this.getControl(part.stars), goddess);
    showName(this.getControl(part.name), goddess);
    this.getControl(part.asleep).visible = !serverData;
    this.getControl(part.awake).visible = !!serverData;
    if (serverData) this.drawAwake(serverData);
    else this.drawAsleep(goddess);
    if (hasWoken) this.root.getTransition('wake').play();
  }

  private drawAsleep({ baseData }: NvShenM) {
    const { id, piecesicon, actnum, skillicon, skill, maxvalue } = baseData;
    this.getControlByPath(whileAsleep.shard).url = iconOf(piecesicon);
    this.getControlByPath(whileAsleep.shards).text = `魔法女神碎片：${this.goddesses.getItemNum(piecesicon)}/${actnum}`;
    this.getControlByPath(whileAsleep.skillIcon).url = `ui://nvshen/${skillicon}`;
    this.getControlByPath(whileAsleep.skill).text = CommonFunc.getShowText(skill);
    this.getControlByPath(whileAsleep.attributes).text = CommonFunc.getShowText(maxvalue);
    this.getControlByPath(whileAsleep.canWake).visible = this.goddesses.getIsCanActive(id);
  }

  private drawAwake({ lv, exp, maxexp, jcsx, xjsx, uplvid, uplvnum, sz }: Msg.nvshendb) {
    this.getControlByPath(whileAwake.goOut).visible = sz !== 1;
    this.getControlByPath(whileAwake.comeBack).visible = sz === 1;
    showProgress(this.getControlByPath(whileAwake.experience), exp, maxexp);
    this.getControlByPath(whileAwake.level).text = `当前 Lv.${lv}`;
    this.getControlByPath(whileAwake.attributes).text = attributeText(jcsx);
    this.getControlByPath(whileAwake.nextLevel).text = `当前 Lv.${lv + 1}`;
    this.getControlByPath(whileAwake.nextLevel).visible = xjsx.length > 0;
    this.getControlByPath(whileAwake.nextAttributes).text = attributeText(xjsx);
    const food = itemRow(uplvid);
    this.getControlByPath(whileAwake.food).url = iconOf(uplvid);
    const count = `${this.goddesses.getItemNum(uplvid)}/${uplvnum}`;
    this.getControlByPath(whileAwake.foodCount).text = food ? `${food.name}:${count}` : '已满级';
  }

  private wake() {
    if (this.shown) wish(GoddessRequest.wake, { id: this.shown.baseData.id }, this.getControlByPath(whileAsleep.wake));
  }

  private grow(num = 0) {
    if (!this.record) return;
    const buttons = [whileAwake.grow, whileAwake.growAll].map((path) => this.getControlByPath(path));
    wish(GoddessRequest.grow, { id: this.record.id, num }, buttons);
  }

  private deploy() {
    if (!this.record) return;
    const id = this.record.sz === 1 ? 0 : this.record.id;
    wish(GoddessRequest.deploy, { id }, this.getControlByPath(whileAwake.deploy));
  }

  private tellFood() {
    const id = this.record?.uplvid ?? 0;
    if (itemRow(id)) tellItem(id);
  }
}
