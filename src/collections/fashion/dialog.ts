import { PaperDoll } from '../../actors/paperDoll';
import { FashionRequest } from '../../constants/collections';
import { GameEventType } from '../../constants/events';
import { DataPlayer } from '../../data/player/player';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import type { Msg } from '../../net/messages';
import { driverOf } from '../../ui/driver';
import { itemShizhuang } from './cell';
import { askTailor } from './requests';

/** The screen's controls. */
const part = { name: 'n13', power: 'n14', fashions: 'n7', restore: 'n16', bonus: 'n17' } as const;

/** The wardrobe, and the hero in what is worn. */
export class DialogShiZhuang extends BaseDialog<'shizhuang.DialogShiZhuang'> {
  private readonly player = model(DataPlayer);
  private doll!: PaperDoll;
  private wardrobe?: Msg.shizhuangRet;

  onInit() {
    super.onInit();
    this.doll = new PaperDoll(this.getControl('n15'));
    this.getControl(part.restore).onClick(this.restore, this);
    this.getControl(part.bonus).onClick(this.showBonus, this);
    this.getControl('n1').onClick(this.close, this);
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.refreshCloth, this.refresh);
    askTailor(FashionRequest.open);
  }

  private refresh(wardrobe: Msg.shizhuangRet) {
    this.wardrobe = wardrobe;
    const { lv, name, fashionTab } = wardrobe;
    this.getControl(part.name).text = `LV${lv} ${name}`;
    this.getControl(part.power).text = `战斗力:${this.player.fightNumber}`;
    this.getControl(part.fashions).fill(fashionTab, (cell, fashion) => {
      driverOf(cell, () => new itemShizhuang(cell)).setData(fashion);
    });
    void this.doll.show({ ...this.player.looks, clothes: this.clothes });
  }

  private get clothes() {
    return this.wardrobe?.originFashion || this.player.clouth;
  }

  private restore() {
    if (this.wardrobe) askTailor(FashionRequest.restore, this.clothes, this.getControl(part.restore));
  }

  private showBonus() {
    if (!this.wardrobe) return;
    const button = this.getControl(part.bonus);
    const { x: indexX, y: indexY } = button.localToStage(0, 0);
    show('Dialogshizhuangshuxing', { indexX, indexY, data: this.wardrobe.attributeArr });
  }
}
