import { goToBossCamp } from '../../common/travel';
import { DataMain } from '../../data/functions/cityNews';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import type { Control } from '../../ui/control';

interface BossItem {
  /** Stands in the button's place while the way is closed. */
  labInfo: Control;
  btnEnter: Control;
}

/** Leads to the camp of the world boss while the boss is there. */
export class DialogWorldBossInfo extends BaseDialog<'worldBossTishi.DialogxuanzeBoss'> {
  private readonly main = model(DataMain);
  private bossItems: BossItem[] = [];

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.bossItems = (['killable', 'invincible'] as const).map((row) => ({
      labInfo: this.getControlByPath(`${row}.info`),
      btnEnter: this.getControlByPath(`${row}.enter`).onClick(this.onBtnEnterClick, this),
    }));
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(DataMain.onWorldBossOpen, this.onWorldBossRefrsh, this.main.event);
    this.onWorldBossRefrsh();
  }

  private onWorldBossRefrsh() {
    this.bossItems.forEach(({ labInfo, btnEnter }, i) => {
      const isOpen = i === this.main.worldBossOpen - 1;
      btnEnter.visible = isOpen;
      labInfo.visible = !isOpen;
    });
  }

  /** The way there closes the screen. */
  private onBtnEnterClick() {
    goToBossCamp();
  }
}
