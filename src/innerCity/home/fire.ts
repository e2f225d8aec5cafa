import { GameAnimation } from '../../actors/animation';
import { GameEventType } from '../../constants/events';
import { FireRequest } from '../../constants/home';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { FrameAnimation } from '../../engine/animation';
import { CommonFunc } from '../../framework/common';
import { Countdown } from '../../framework/countdown';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { TipsManager } from '../../framework/tips';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';

/** The screen's controls. */
const part = { place: 'n0', untilStart: 'n7', untilEnd: 'n6', note: 'n5', light: 'n4', close: 'n8' } as const;
const secondsUntilStart = 20;
const fromFire = 1;
/** Where the hero sits: on the bench to the left of the flames. */
const seat = { x: 55, y: 380 };

/** An evening at the fire, which gives the player experience. */
export class DialogHomeFire extends BaseDialog<'Zhusuo.DialogZhuSuo'> {
  private state?: Msg.jingruzhusuoRet;
  private readonly flames = new FrameAnimation();
  private readonly starting = new Countdown(
    (left) => this.showTime(part.untilStart, `篝火开始倒计时:${CommonFunc.getTimeLeft2BySecond(left)}`),
    () => this.burn(),
    1,
  );
  private readonly burning = new Countdown(
    (left) => this.showTime(part.untilEnd, `篝火倒计时:${CommonFunc.getTimeLeft2BySecond(left)}`),
    () => this.goOut(),
    1,
  );

  onInit() {
    super.onInit();
    for (const name of [part.note, part.untilEnd, part.untilStart] as const) this.getControl(name).visible = false;
    this.flames.interval = 100;
    this.flames.position.set(298 - 100, 289 - 176);
    this.flames.visible = false;
    this.flames.touchable = false;
    this.getControl(part.place).addChild(this.flames);
    void this.flames.load('res/atlas/sprites/gouhuo.atlas');
    this.flames.play('', 0, true);
    this.seatOwner();
    this.getControl(part.light).onClick(this.onBtnFireClick, this);
    this.getControl(part.close).onClick(this.close, this);
  }

  /** Shows the hero in the pose of a rider, which without a mount is that of somebody who sits. */
  private seatOwner() {
    const { sex, clouth } = model(DataPlayer);
    const folder = GameDBCfg.Instance.getFeatureCfg(clouth)?.dirres;
    if (!folder) return;
    const owner = new GameAnimation();
    owner.position.set(seat.x, seat.y);
    owner.touchable = false;
    void owner.loadAnimAsync(`sceneactor/${sex}/${folder}/${folder}.json`);
    owner.playAnimation('zq_stand_youxia', 0, true);
    this.getControl(part.place).addChild(owner);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('jingruzhusuoRet', this.onFireMsg);
    this.on(GameEventType.expChange, this.onExpChange);
    send(new Msg.jiayuanleixing({ leixing: FireRequest.enter }));
  }

  /** Each message replaces the countdown that ran before. */
  private onFireMsg(state: Msg.jingruzhusuoRet) {
    this.state = state;
    this.starting.stop();
    this.burning.stop();
    this.goOut();
    this.getControl(part.untilStart).visible = false;
    this.getControl(part.light).enabled = state.gouhuozhaohuan === 1;
    if (state.gouhuozhaohuan === 1) return;
    if (state.dengdaidaojishi > 0) this.starting.start(state.dengdaidaojishi);
    else if (state.gouhuotime > 0) this.burn();
  }

  private showTime(name: typeof part.untilStart | typeof part.untilEnd, text: string) {
    this.getControl(name).text = text;
    this.getControl(name).visible = true;
  }

  private burn() {
    this.getControl(part.untilStart).visible = false;
    this.flames.visible = true;
    this.burning.start(this.state?.gouhuotime ?? 0);
  }

  private goOut() {
    this.flames.visible = false;
    this.getControl(part.untilEnd).visible = false;
  }

  private onExpChange({ type, addnum }: Msg.expgaibian) {
    if (type === fromFire) TipsManager.Instance.addTips(`经验+${addnum}`);
  }

  private onBtnFireClick() {
    send(new Msg.jiayuanleixing({ leixing: FireRequest.light }));
    if (this.state?.gouhuozhaohuan !== 1) return;
    this.getControl(part.light).enabled = false;
    this.starting.start(secondsUntilStart);
  }

  onPause() {
    super.onPause();
    send(new Msg.tuichuzhusuo());
    this.starting.stop();
    this.burning.stop();
  }
}
