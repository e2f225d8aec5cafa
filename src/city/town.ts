import { WalkableScene } from '../actors/walkableScene';
import { GameCommonFunc } from '../common/game';
import { DataPlayer } from '../data/player/player';
import { model } from '../framework/data';
import { show } from '../framework/dialogs';
import { send } from '../net/engine';
import { Msg } from '../net/messages';

const townMap = 1000;
const start = { x: 84, y: 70 };

/** Until it has its buildings, the hero strolls about here by himself. */
export class InnerScene extends WalkableScene {
  protected readonly needSync = false;

  preload() {
    send(new Msg.mapmove({ mapid: 0 }));
    return super.preload(new Msg.mapmoveRet({ oid: model(DataPlayer).onlyID, mapid: townMap }));
  }

  protected furnish() {
    this.createActor(this.ownRecord(start));
  }

  protected showScreens() {
    return GameCommonFunc.showDialogMain();
  }

  protected hideScreens() {
    GameCommonFunc.hideDialogMain();
  }

  protected onEnter() {
    super.onEnter();
    void show('DialogTransition');
  }
}
