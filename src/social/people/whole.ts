import { PaperDoll } from '../../actors/paperDoll';
import { showItem } from '../../common/itemCell';
import { ItemTipsManager } from '../../common/itemTips';
import { EquipPos, ViewEquipType } from '../../constants/items';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import type { Msg } from '../../net/messages';

/** The screen's controls. */
const part = {
  close: 'n3',
  doll: 'n53',
  level: 'n28',
  name: 'n29',
  guild: 'n31',
  power: 'n11',
  attributes: 'n64',
} as const;

/** The cells, each for one place on the body. */
const slots = [
  ['n12', EquipPos.weapon],
  ['n22', EquipPos.helmet],
  ['n13', EquipPos.clothes],
  ['n23', EquipPos.necklace],
  ['n14', EquipPos.leftRing],
  ['n24', EquipPos.rightRing],
  ['n15', EquipPos.leftamulet],
  ['n25', EquipPos.rightamulet],
] as const;

/** Another player, with their equipment. */
export class DialogNetPlayerInfo extends BaseDialog<'chakan.Dialogchakan'> {
  private doll!: PaperDoll;
  private attributes: Msg.shxuingDB[] = [];

  onInit() {
    super.onInit();
    this.getControl(part.close).onClick(this.close, this);
    this.getControl(part.attributes).onClick(() => void show('DialogNetPlayerAttribute', this.attributes), this);
    const { level, name, guild, power } = part;
    for (const label of [level, name, guild, power]) this.getControl(label).text = '';
    this.doll = new PaperDoll(this.getControl(part.doll));
  }

  onResume({ waiguan, zhanli, itemtab, sx }: Msg.chakanwanjiaRet) {
    super.onResume();
    this.attributes = sx;
    this.getControl(part.power).text = zhanli;
    for (const [name, slot] of slots) {
      this.showSlot(
        name,
        itemtab.find(({ pos }) => pos === slot),
      );
    }
    if (!waiguan) return;
    this.getControl(part.level).text = waiguan.lv;
    this.getControl(part.name).text = waiguan.name;
    this.getControl(part.guild).text = waiguan.ghname || '暂无公会';
    const { job, sex, yifu: clothes, wuqi: weapon } = waiguan;
    void this.doll.show({ job, sex, clothes, weapon });
  }

  private showSlot(name: (typeof slots)[number][0], item?: Msg.itemdb) {
    const cell = this.getControl(name);
    showItem(cell, item, { count: item?.qhlv ? `+${item.qhlv}` : '' });
    cell.getChild('hint').visible = !item;
    const tell = () => ItemTipsManager.Instance.showEquipTipsBysItem(item ?? null, ViewEquipType.netPlayerBody);
    cell.onlyClick(tell, this);
  }
}
