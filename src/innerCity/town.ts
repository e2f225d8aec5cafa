import { GameCommonFunc } from '../common/game';
import { playMusicOf } from '../common/music';
import { closeClouds } from '../common/transition';
import { MapId } from '../constants/maps';
import { DialogMgr, show } from '../framework/dialogs';
import { BaseScene } from '../framework/scenes';
import { send } from '../net/engine';
import { Msg } from '../net/messages';

/** The hero's own town. It has no ground to walk on: all of it is the screen that it shows. */
export class InnerScene extends BaseScene {
  async preload() {
    closeClouds();
    send(new Msg.mapmove({ mapid: MapId.none }));
    playMusicOf(MapId.homeTown);
    await GameCommonFunc.showDialogMain();
    await show('DialogInnerCity');
    await show('DialogTransition');
  }

  onExit() {
    super.onExit();
    DialogMgr.Instance.destroyDialog('DialogInnerCity');
    GameCommonFunc.hideDialogMain();
  }
}
