/*
 * Shows the ladder from the server's QRZopenRet, which is asked for on each resume and spread over
 * the badge, the box, the rival rows and the waiting time. Challenges are left to the tiaozhan
 * rows. DataQianren carries what must outlive this screen: a promotion not yet celebrated and the
 * position of the box.
 */
import { GameCommonFunc } from '../../common/game';
import { showProgress } from '../../common/progress';
import { GameEventType } from '../../constants/events';
import { LadderRequest } from '../../constants/ladder';
import { DataQianren } from '../../data/ladder/ladder';
import { DataPlayer } from '../../data/player/player';
import { CommonFunc } from '../../framework/common';
import { Countdown } from '../../framework/countdown';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { tiaozhan } from './rival';
import { badgeOf, figureOf } from './views';

const places = ['rival1', 'rival2', 'rival3', 'rival4', 'rival5'] as const;

/** The player's military rank, and five rivals to challenge for the next one. */
export class Dialogqianrendi extends BaseDialog<'Qianrenzhidi.Dialogqianrendi'> {
  private readonly ladder = model(DataQianren);
  private readonly untilNextTry = new Countdown((left) => {
    this.getControlByPath('waiting.time').text = CommonFunc.getTimeLeft2BySecond(left);
  });
  private rivals: tiaozhan[] = [];

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('box').onClick(this.onbtnLingqu, this);
    this.getControl('caption').text = '军衔积分';
    this.getControl('waiting').visible = false;
    this.rivals = places.map((place) => new tiaozhan(this.getControl(place)));
    const { job, sex } = model(DataPlayer);
    this.getControl('figure').url = figureOf(job, sex);
  }

  /**
   * Gets a list of items only when it is opened to show the spoils of a victory.
   */
  onResume(obtained?: Msg.itemjianlgi[]) {
    super.onResume(obtained);
    this.on(GameEventType.qianrenzhan, this.onQRZopenRet);
    send(new Msg.QRZopen({ type: LadderRequest.look }));
    if (obtained) GameCommonFunc.showRewardEffect(obtained);
    const promotion = this.ladder.getshengjiData();
    if (!promotion) return;
    show('Dialogjunxiatisheng', promotion);
    // Forgets the promotion once shown, or each later resume would celebrate it again.
    this.ladder.setshengjiData(undefined);
  }

  private onQRZopenRet({ level, libaostate, surplus, enemyTab, secNum, maxjifen, jifen }: Msg.QRZopenRet) {
    this.getControl('badge').url = badgeOf(level);
    this.getControl('level').text = `等级:${level}`;
    this.shakeBox(libaostate === 1);
    this.getControl('tries').text = surplus;
    // More than five rivals are cut off. With fewer, the remaining rows keep what they showed
    // before.
    for (const [i, rival] of enemyTab.slice(0, places.length).entries()) this.rivals[i].onRefresh(rival, i);
    // Zero seconds means that no wait is left: the time is hidden and a countdown from an earlier
    // answer stops.
    this.getControl('waiting').visible = secNum !== 0;
    if (secNum) this.untilNextTry.start(secNum);
    else this.untilNextTry.stop();
    showProgress(this.getControl('bar'), jifen, maxjifen);
  }

  private shakeBox(isReady: boolean) {
    const shake = this.getControl('box').getTransition('ready');
    // A shake that is already playing is left alone, so repeated answers don't start it over.
    if (!isReady) shake.rest();
    else if (!shake.playing) shake.play({ times: 0 });
  }

  /** Tells where the box is, as its preview appears above it. */
  private onbtnLingqu() {
    const { x, y } = this.getControl('box');
    Object.assign(this.ladder, { positionX: x, positionY: y });
    ask(new Msg.QRZopen({ type: LadderRequest.box }), 'QRZlibaoRet');
  }

  onPause() {
    super.onPause();
    // The answer to the request in onResume starts the countdown again with a fresh time.
    this.untilNextTry.stop();
  }
}
