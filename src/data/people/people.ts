import { PlayerView } from '../../constants/people';
import { BaseData } from '../../framework/data';
import { show } from '../../framework/dialogs';
import { SceneMgr } from '../../framework/scenes';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';

/** Opens what is known about another player, by the name. */
export class DataOtherPlayerInfo extends BaseData {
  private viewPanelType = PlayerView.whole;
  /** Where the player was at the last request. */
  private scene = '';

  toViewNetPlayerInfo(playerName: string, viewPanelType = PlayerView.whole) {
    this.viewPanelType = viewPanelType;
    this.scene = SceneMgr.Instance.curSceneName;
    if (playerName) ask(new Msg.chakanwanjia({ name: playerName }), 'chakanwanjiaRet');
  }

  /** Shows the player who was asked for last, unless they come too late. */
  toViewOtherPlayerInfoRet(msg: Msg.chakanwanjiaRet) {
    if (isAwaited('chakanwanjiaRet') || this.scene !== SceneMgr.Instance.curSceneName) return;
    if (this.viewPanelType === PlayerView.whole) void show('DialogNetPlayerInfo', msg);
    if (this.viewPanelType === PlayerView.card) void show('DialogChatPlayerInfo', msg);
  }

  clear() {}
}
