import { GameCommonFunc } from '../common/game';
import { showItems } from '../common/itemCell';
import { GameEventType } from '../constants/events';
import { PrizeRequest } from '../constants/quests';
import { DataMeiRiBaoXiang } from '../data/quests/quests';
import { CommonFunc } from '../framework/common';
import { Countdown } from '../framework/countdown';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { send } from '../net/engine';
import { Msg } from '../net/messages';

const { look, claim } = PrizeRequest;

/** The chest of the day, and how long until it opens. */
export class DIalogmeirijiangli extends BaseDialog<'libao.DIalogmeirijiangli'> {
  private readonly countdown = new Countdown(
    (left) => this.showTime(left),
    () => send(new Msg.meiribaoxiangtest({ type: look })),
  );

  onInit() {
    super.onInit();
    this.getControl('n4').onClick(this.hide, this);
    this.getControl('n20').onClick(this.claim, this);
    this.getControl('n20').enabled = false;
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.dailyBox, this.refresh);
    send(new Msg.meiribaoxiangtest({ type: look }));
  }

  private refresh({ cd, item, bxnum }: Msg.meiribaoxiangRet) {
    this.getControl('n20').enabled = cd === 0;
    if (cd > 0) this.countdown.start(cd);
    else {
      this.countdown.stop();
      this.showTime(0);
    }
    const things = item.filter(({ num }) => num > 0);
    showItems(this.getControl('n19'), things);
    if (bxnum === 0) this.close();
  }

  private showTime(left: number) {
    this.getControl('n23').text = left > 0 ? CommonFunc.getTimeLeft2BySecond(left) : '可领取';
  }

  private claim() {
    const { item = [] } = model(DataMeiRiBaoXiang).getData() ?? {};
    // On a slow line it can be opened again before the answer.
    this.getControl('n20').enabled = false;
    send(new Msg.meiribaoxiangtest({ type: claim }));
    GameCommonFunc.showRewardEffect(item);
    this.hide();
  }

  onDestroy() {
    super.onDestroy();
    this.countdown.stop();
  }
}
