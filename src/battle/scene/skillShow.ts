import { Effect } from '../../actors/fight/effect';
import { fieldCentre } from '../../constants/battles';
import { CommonCfg } from '../../constants/config';
import { DataPlayer } from '../../data/player/player';
import type { Node } from '../../engine/node';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { ResMgr } from '../../framework/resources';

const atlas = 'res/atlas/sprites/texie.atlas';

/** The hero's portrait, which fills the stage before the greatest skills. The buttons are hidden meanwhile. */
export class SkillShow {
  private readonly effect: Effect;
  private readonly path: string;

  constructor(private readonly scene: Node) {
    const { job, sex } = model(DataPlayer);
    this.path = `Anim/Texiao/${job}_${sex}_texie.ani`;
    this.effect = new Effect(this.path, atlas);
    this.effect.position.copyFrom(fieldCentre);
    // It reaches from edge to edge, also on a wider stage.
    this.effect.scale.set(Math.max(1, CommonCfg.halfScreenWidth / fieldCentre.x));
  }

  load() {
    return ResMgr.Instance.loadGroupAsync(this.scene, [this.path, atlas]);
  }

  play() {
    showButtons(false);
    this.effect.playOnce(this.scene, () => showButtons(true));
  }

  destroy() {
    this.effect.destroy();
  }
}

function showButtons(show: boolean) {
  const root = DialogMgr.Instance.getDlg('DialogFight')?.root;
  if (!root) return;
  root.alpha = show ? 1 : 0;
  root.touchable = show;
}
