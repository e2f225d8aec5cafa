/*
 * Shows the battlefield picture and darkens it while the hero or the second role prepares a skill.
 * Loading the picture also starts the listening, so a background that was never loaded doesn't
 * react. Both events lead to dim, which has the game clock call brighten after prepareSkillTime.
 */
import { fieldCentre } from '../../constants/battles';
import { CommonCfg } from '../../constants/config';
import { GameEventType } from '../../constants/events';
import { gameClock } from '../../engine/clock';
import { Picture } from '../../engine/picture';
import { CommonFunc } from '../../framework/common';
import { EventSystem } from '../../framework/events';
import { ResMgr } from '../../framework/resources';

/** Larger than the stage, so that no shaking shows its edge. */
const scale = 1.4;
const dimmed = 0.4;

/** The battlefield. It dims while a hero prepares a skill. */
export class SceneBg extends Picture {
  async loadBgAsync(path: string) {
    await ResMgr.Instance.loadResAsync(this, path);
    this.anchor.set(0.5);
    this.position.copyFrom(fieldCentre);
    this.scale.set(scale);
    this.src = path;
    const { BattleEvent } = EventSystem.Instance;
    BattleEvent.addListener(GameEventType.prepareEffectStart, this.dim, this);
    BattleEvent.addListener(GameEventType.secondRolePrepareEffectStart, this.dim, this);
  }

  private dim() {
    this.setMaskState(true);
    gameClock.once(CommonCfg.prepareSkillTime, this, this.brighten);
  }

  private brighten() {
    this.setMaskState(false);
  }

  /**
   * Multiplies red, green and blue alike, so the hue stays.
   */
  setMaskState(dim: boolean) {
    const light = dim ? dimmed : 1;
    CommonFunc.setColor(this, light, light, light);
  }

  /**
   * Function and owner must be the ones given to addListener; otherwise the events would go on
   * reaching a destroyed picture.
   */
  destroy() {
    const { BattleEvent } = EventSystem.Instance;
    BattleEvent.removeListener(GameEventType.prepareEffectStart, this.dim, this);
    BattleEvent.removeListener(GameEventType.secondRolePrepareEffectStart, this.dim, this);
    super.destroy();
  }
}
