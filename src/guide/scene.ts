import { GuideMgr } from '../data/guide/guide';
import { DialogMgr, show } from '../framework/dialogs';
import { BaseScene } from '../framework/scenes';
import { send } from '../net/engine';
import { Msg } from '../net/messages';

const lastTalk = 15;
const lastFight = 10003;

/** Where a new player's story is told. There is nothing in it but the story's screen. */
export class PlotScene extends BaseScene {
  async preload() {
    await show('DialogGuidePlot');
    DialogMgr.Instance.hideDialog('DialogLoading');
    // Whoever comes back from the last fight without having learned its lesson would be stuck here.
    if (GuideMgr.Instance.guideComplete(lastTalk)) send(new Msg.xinshouzhandou({ id: lastFight }));
  }

  onExit() {
    super.onExit();
    DialogMgr.Instance.hideDialog('DialogGuidePlot');
  }
}
