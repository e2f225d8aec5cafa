/*
 * Lets the player turn one reward card, then leads out of the dungeon. The cards stay locked until
 * the screen has faded in; then a countdown starts, and a tap on a card or the end of the
 * countdown leads to `requestReward`. Cards report taps through an event that carries their index,
 * and `picked` remembers the chosen one until the server's answer fills it. Leaving, by button or
 * by timer, destroys the dungeon's screens and ends the battle state.
 */
import { showItem } from '../../common/itemCell';
import { GameEventType } from '../../constants/events';
import { DataCampaign } from '../../data/modes/campaign';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import { tween } from '../../engine/tween';
import { CommonFunc } from '../../framework/common';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { DialogMgr } from '../../framework/dialogs';
import { raise } from '../../framework/events';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

/** The screen's controls. */
const part = {
  hourglass: 'n40',
  countdown: 'n41',
  leave: 'n43',
} as const;

declare module '../../framework/events' {
  interface Payloads {
    [GameEventType.campaignRewardSelectCard]: number;
  }
}

const fadeTime = 500;
/**
 * In seconds. The display goes from 10 to 0, and the tick after 0 ends the wait, so a card is
 * turned 11 seconds after the fade.
 */
const countdown = 10;
const untilLeave = 2000;
const cards = ['n35', 'n36', 'n37', 'n38', 'n39'] as const;

/** At the end of a dungeon the player turns one of five cards. When the time is up, one is turned at random. */
export class Dialogfanpai extends BaseDialog<'guanka.Dialogfanpai'> {
  private cards: RewardCardItem[] = [];
  private picked?: RewardCardItem;
  private secondsLeft = countdown;

  onInit() {
    super.onInit();
    this.root!.alpha = 0;
    // The index given to a card is its place in this array, 0 for 'n35' up to 4 for 'n39', so
    // `requestReward` can find it again.
    this.cards = cards.map((name, i) => new RewardCardItem(i, this.getControl(name)));
    this.lockSelect(true);
    for (const name of Object.values(part)) this.getControl(name).visible = false;
    this.getControl(part.leave).onClick(this.leaveCampaignToMainCity, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    tween(this.root!, { alpha: 1 }, fadeTime, { replace: true, onEnd: () => this.begin() });
  }

  private begin() {
    // Listening starts after the fade, together with unlocking, so no card can be chosen before
    // the countdown runs.
    this.hear('zhanyifankapianRet', this.onRewardCardRet);
    this.on(GameEventType.campaignRewardSelectCard, this.requestReward);
    this.lockSelect(false);
    this.getControl(part.hourglass).visible = this.getControl(part.countdown).visible = true;
    this.getControl(part.countdown).text = this.secondsLeft;
    gameClock.loop(1000, this, this.computeCountDownTime);
  }

  private requestReward(index: number) {
    // The first choice stands. This also makes the random pick at the end of the countdown
    // harmless when the player has already chosen.
    if (this.picked) return;
    this.picked = this.cards[index];
    // The message doesn't say which card was turned: the index decides where the prize is shown,
    // not what it is.
    send(new Msg.zhanyifankapian());
    this.lockSelect(true);
    this.getControl(part.leave).visible = true;
  }

  private lockSelect(isLocked: boolean) {
    for (const name of cards) this.getControl(name).touchable = !isLocked;
  }

  private onRewardCardRet({ id, num }: Msg.zhanyifankapianRet) {
    this.picked?.setData(id, num);
  }

  private computeCountDownTime() {
    this.secondsLeft--;
    if (this.secondsLeft >= 0) this.getControl(part.countdown).text = this.secondsLeft;
    else this.countTimeComplete();
  }

  private countTimeComplete() {
    gameClock.clear(this, this.computeCountDownTime);
    // The countdown isn't stopped by an earlier pick, so the screen leaves by itself 2 seconds
    // after this point in either case.
    this.requestReward(CommonFunc.randomInt(0, this.cards.length - 1));
    gameClock.once(untilLeave, this, this.leaveCampaignToMainCity);
  }

  /** The timers end with the screen, so that they can't close a dungeon that is entered next. */
  private leaveCampaignToMainCity() {
    for (const screen of ['DIalogguanka', 'Dialogtongguan', 'Dialogfanpai']) DialogMgr.Instance.destroyDialog(screen);
    model(DataCampaign).isBattling = false;
    raise(GameEventType.hideDialogMainBattleBtn, true);
  }

  onPause() {
    // Clears the timers registered with this screen as their owner, which covers both the
    // countdown loop and the delayed leave.
    gameClock.clearAll(this);
    super.onPause();
  }
}

class RewardCardItem {
  constructor(
    index: number,
    private readonly root: Component<'guanka.Card'>,
  ) {
    root.onClick(() => raise(GameEventType.campaignRewardSelectCard, index), this);
  }

  setData(id: number, num: number) {
    const cell = this.root.getChild('n5');
    showItem(cell, { id, num });
    cell.visible = true;
    // An item without a row in the tables gets an empty name, and the card is still turned.
    this.root.getChild('n6').text = GameDBCfg.Instance.getItemCfg(id)?.name ?? '';
    this.root.getTransition('t0').play();
  }
}
