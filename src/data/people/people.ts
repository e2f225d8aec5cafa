import { PlayerView } from '../../constants/people';
import { BaseData } from '../../framework/data';
import { show } from '../../framework/dialogs';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';

/** Opens what is known about another player, by the name. */
export class DataOtherPlayerInfo extends BaseData {
  private viewPanelType = PlayerView.whole;

  toViewNetPlayerInfo(playerName: string, viewPanelType = PlayerView.whole) {
    this.viewPanelType = viewPanelType;
    if (playerName) ask(new Msg.chakanwanjia({ name: playerName }), 'chakanwanjiaRet');
  }

  toViewOtherPlayerInfoRet(msg: Msg.chakanwanjiaRet) {
    if (this.viewPanelType === PlayerView.whole) void show('DialogNetPlayerInfo', msg);
    if (this.viewPanelType === PlayerView.card) void show('DialogChatPlayerInfo', msg);
  }

  clear() {}
}
