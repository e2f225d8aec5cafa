import { GuideMgr } from '../data/guide/guide';
import { DialogMgr, show } from '../framework/dialogs';
import { BaseScene } from '../framework/scenes';
import { send } from '../net/engine';
import { Msg } from '../net/messages';

const lastTalk = 15;
const lastFight = 10003;

/** The scene of the opening story. It is empty: the story is told on a screen. */
export class PlotScene extends BaseScene {
  async preload() {
    await show('DialogGuidePlot');
    DialogMgr.Instance.hideDialog('DialogLoading');
    // The player is back from the last fight without having done its step. Without another try the story would be
    // stuck.
    if (GuideMgr.Instance.guideComplete(lastTalk)) send(new Msg.xinshouzhandou({ id: lastFight }));
  }

  onExit() {
    super.onExit();
    DialogMgr.Instance.hideDialog('DialogGuidePlot');
  }
}
