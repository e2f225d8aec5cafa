import { PaperDoll } from '../../actors/paperDoll';
import { showItem } from '../../common/itemCell';
import { ItemTipsManager } from '../../common/itemTips';
import { EquipPos, ViewEquipType } from '../../constants/items';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import type { Msg } from '../../net/messages';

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

/** Another player, with what he wears. */
export class DialogNetPlayerInfo extends BaseDialog<'chakan.Dialogchakan'> {
  private doll!: PaperDoll;
  private attributes: Msg.shxuingDB[] = [];

  onInit() {
    super.onInit();
    this.getControl('n3').onClick(this.close, this);
    this.getControl('n64').onClick(() => void show('DialogNetPlayerAttribute', this.attributes), this);
    for (const name of ['n28', 'n29', 'n31', 'n11'] as const) this.getControl(name).text = '';
    this.doll = new PaperDoll(this.getControl('n53'));
  }

  onResume({ waiguan, zhanli, itemtab, sx }: Msg.chakanwanjiaRet) {
    super.onResume();
    this.attributes = sx;
    this.getControl('n11').text = zhanli;
    for (const [name, slot] of slots) {
      this.showSlot(
        name,
        itemtab.find(({ pos }) => pos === slot),
      );
    }
    if (!waiguan) return;
    this.getControl('n28').text = waiguan.lv;
    this.getControl('n29').text = waiguan.name;
    this.getControl('n31').text = waiguan.ghname || '暂无公会';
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
