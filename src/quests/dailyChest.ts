import { showItems } from '../common/itemCell';
import { GameEventType } from '../constants/events';
import { PrizeRequest } from '../constants/quests';
import { DataMeiRiBaoXiang } from '../data/quests/quests';
import { CommonFunc } from '../framework/common';
import { Countdown } from '../framework/countdown';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { Moment, showInTurn } from '../framework/moments';
import { ask, send } from '../net/engine';
import { Msg } from '../net/messages';

const { look, claim } = PrizeRequest;

/** The controls. */
const part = { time: 'n23', things: 'n19', claim: 'n20' } as const;

/** The chest of the day, and how long until it opens. */
export class DIalogmeirijiangli extends BaseDialog<'libao.DIalogmeirijiangli'> {
  private readonly countdown = new Countdown(
    (left) => this.showTime(left),
    () => send(new Msg.meiribaoxiangtest({ type: look })),
  );

  onInit() {
    super.onInit();
    this.getControl('n4').onClick(this.hide, this);
    this.getControl(part.claim).onClick(this.claim, this);
    this.getControl(part.claim).enabled = false;
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.dailyBox, this.refresh);
    send(new Msg.meiribaoxiangtest({ type: look }));
  }

  private refresh({ cd, item, bxnum }: Msg.meiribaoxiangRet) {
    this.getControl(part.claim).enabled = cd === 0;
    if (cd > 0) this.countdown.start(cd);
    else {
      this.countdown.stop();
      this.showTime(0);
    }
    const things = item.filter(({ num }) => num > 0);
    showItems(this.getControl(part.things), things);
    if (bxnum === 0) this.close();
  }

  private showTime(left: number) {
    this.getControl(part.time).text = CommonFunc.getTimeLeft2BySecond(left);
  }

  /** The reward shows before the server has answered, so until then the chest can't be claimed again. */
  private claim() {
    const button = this.getControl(part.claim);
    ask(new Msg.meiribaoxiangtest({ type: claim }), [], button);
    button.enabled = false;
    showInTurn(Moment.obtained, 'Dialogtongyonghuode', model(DataMeiRiBaoXiang).getData()?.item ?? []);
    this.hide();
  }

  onDestroy() {
    super.onDestroy();
    this.countdown.stop();
  }
}
