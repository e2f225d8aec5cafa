/*
 * Shows one dig site and plays a dig as a chain of screens. The site handed to `onResume` is kept
 * in `site`, and `dig` compares its scroll count with the price before it shows 'Dialogwa'. A
 * delayed call then replaces that screen with 'DialogKaoguhuode', which gets the site's `id` and
 * the choice between one dig and all. No request leaves from here.
 */
import { GameCommonFunc } from '../../common/game';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import { BaseDialog } from '../../framework/dialog';
import { DialogMgr, show } from '../../framework/dialogs';
import { TipsManager } from '../../framework/tips';
import { mark, showStars } from './relicCell';
import { type DigSite, scrollsADig } from './requests';

/**
 * The delay given to `gameClock.once`, during which 'Dialogwa' stays up.
 */
const digLasts = 2000;
/** The quality whose frame all previews have. */
const legend = 5;
const previews = ['n10', 'n9', 'n11', 'n12'] as const;

/** The screen's controls. */
const part = { title: 'n2', scrolls: 'n7', digOnce: 'n13', digAll: 'n14', back: 'n3' } as const;

/** A dig site: four artifacts that lie there, and the buttons that dig. */
export class DialogBaoxiangTips extends BaseDialog<'Kaogu.DialogBaoxiangTips'> {
  private site!: DigSite;

  onInit() {
    super.onInit();
    this.getControl(part.title).text = '挖掘场';
    this.getControl(part.digOnce).onClick(() => this.dig(false), this);
    this.getControl(part.digAll).onClick(() => this.dig(true), this);
    this.getControl(part.back).onClick(this.backToSites, this);
  }

  onResume(site: DigSite) {
    super.onResume(site);
    this.site = site;
    this.getControl(part.scrolls).text = `${site.iditem}/${scrollsADig}`;
    const shown = GameDBCfg.Instance.getShenqiZhanshiCfg(site.index);
    previews.forEach((name, i) => {
      // The columns count from 1: 'n10' at index 0 takes `ZSid1`, 'n12' at index 3 takes `ZSid4`.
      // A missing row or an empty column ends as 0, which hides the cell.
      const id = shown?.[`ZSid${i + 1}` as 'ZSid1'] ?? 0;
      const cell = this.getControl(name);
      cell.visible = id > 0;
      if (!id) return;
      cell.getChild('icon').url = GameCommonFunc.getItemIconURL(id);
      cell.getChild('iconpinzhi').url = GameCommonFunc.getItemQualityIconURL(legend);
      showStars(cell, 0);
      cell.getChild(mark.redPoint).visible = false;
      cell.onlyClick(() => show('DialogshengqiTIPS1', id), this);
    });
  }

  private dig(isAll: boolean) {
    // Compares the count that came with the site; the bag isn't read again here.
    if (this.site.iditem < scrollsADig) {
      TipsManager.Instance.addTips('卷轴不够');
      return;
    }
    show('Dialogwa', this.site.index);
    // While the delayed call is pending, neither a second dig nor the way back may start.
    for (const name of [part.back, part.digOnce, part.digAll]) this.getControl(name).enabled = false;
    gameClock.once(digLasts, this, () => this.showFinds(isAll));
  }

  private showFinds(isAll: boolean) {
    DialogMgr.Instance.destroyDialog('Dialogwa');
    show('DialogKaoguhuode', { bool: isAll, num: this.site.id });
    this.close();
  }

  private backToSites() {
    this.close();
    show('DialogKaogu');
  }

  onDestroy() {
    super.onDestroy();
    // Drops a pending `showFinds`, which would otherwise run for a destroyed screen. It's found by
    // `this`, the owner given to `once`.
    gameClock.clearAll(this);
  }
}
