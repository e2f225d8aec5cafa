import { showItems } from '../common/itemCell';
import { GameEventType } from '../constants/events';
import { PrizeRequest } from '../constants/quests';
import { DataMeiRiBaoXiang } from '../data/quests/quests';
import { CommonFunc } from '../framework/common';
import { Countdown } from '../framework/countdown';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { Moment, showInTurn } from '../framework/moments';
import { send } from '../net/engine';
import { Msg } from '../net/messages';

const { look, claim } = PrizeRequest;

/** The chest of the day, and how long until it opens. */
export class DIalogmeirijiangli extends BaseDialog<'libao.DIalogmeirijiangli'> {
  private readonly countdown = new Countdown(
    (left) => this.showTime(left),
    () => send(new Msg.meiribaoxiangtest({ type: look })),
  );

  /** How many there were when the last one was claimed, and how to take back its contents. */
  private claimed?: { bxnum?: number; takeBack(): void };

  onInit() {
    super.onInit();
    this.on(GameEventType.dailyBox, this.check);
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
    const { item = [], bxnum } = model(DataMeiRiBaoXiang).getData() ?? {};
    // On a slow line it can be opened again before the answer.
    this.getControl('n20').enabled = false;
    for (const type of [claim, look]) send(new Msg.meiribaoxiangtest({ type }));
    this.claimed = { bxnum, takeBack: showInTurn(Moment.obtained, 'Dialogtongyonghuode', item) };
    this.hide();
  }

  /** Whether the server has given what shows already, the next state tells. */
  private check({ cd, bxnum }: Msg.meiribaoxiangRet) {
    if (cd === 0 && bxnum === this.claimed?.bxnum) this.claimed.takeBack();
    this.claimed = undefined;
  }

  onDestroy() {
    super.onDestroy();
    this.countdown.stop();
  }
}
