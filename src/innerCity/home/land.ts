import { GameCommonFunc } from '../../common/game';
import { FarmRequest } from '../../constants/home';
import { gameClock } from '../../engine/clock';
import { CommonFunc } from '../../framework/common';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Button } from '../../ui/button';
import type { Component } from '../../ui/component';

export const askFarm = (leixing: FarmRequest, fields: { tidiid?: number; zhiwuid?: string } = {}) =>
  ask(new Msg.nongchangmianban({ leixing, ...fields }), 'nongchangmianbanRet');

const withered = 1;
/** The menu's ground, and how much of it belongs to the upper button. */
const ground = { y: -34, height: 100, upper: 48 };
const buttonsY = -32;
/** Between this soil and that of the next row: what the lower button alone is about stays in sight. */
const lift = 11;

/** One plot of the farm. */
export class Land {
  info?: Msg.nongchangtudiDB;
  /** Whether its menu is open. */
  funcShow = false;
  private readonly speedUp: Button;
  private readonly remove: Button;

  constructor(readonly root: Component<'nongchang.Plot'>) {
    [this.speedUp, this.remove] = root.getChild('n14').controls as Button[];
    this.speedUp.title = '加速';
    this.remove.title = '铲除';
    this.showFunction(false);
    for (const name of ['n1', 'n5', 'n12'] as const) root.getChild(name).visible = false;
    root.getChild('n5').onClick(() => this.act(FarmRequest.answerEvent, 'n5'), this);
    root.getChild('n12').onClick(() => this.act(FarmRequest.harvest, 'n12'), this);
    this.speedUp.onClick(this.askSpeedUp, this);
    this.remove.onClick(() => this.act(FarmRequest.remove), this);
  }

  setVisible(show: boolean) {
    this.root.visible = show;
  }

  showFunction(show: boolean, showSpeed = true, showRemove = true) {
    this.funcShow = show;
    this.root.getChild('n2').visible = this.root.getChild('n14').visible = show;
    this.speedUp.visible = show && showSpeed;
    this.remove.visible = show && showRemove;
    const [spared, lifted] = showSpeed ? [0, 0] : [ground.upper, lift];
    this.root.getChild('n14').y = buttonsY - lifted;
    this.root.getChild('n2').y = ground.y + spared - lifted;
    this.root.getChild('n2').height = ground.height - spared;
  }

  /** Without a record it isn't owned; the next to be owned has a sign. */
  setInfo(info?: Msg.nongchangtudiDB, willOpen = false) {
    this.info = info;
    this.clear();
    this.showFunction(false);
    const crop = info?.zuowu ? info : undefined;
    const isRipe = !!crop && crop.chenshoucd <= 0;
    const isWithered = crop?.kuwei === withered;
    this.root.getChild('n13').url = info ? 'ui://nongchang/gd' : 'ui://nongchang/gd1';
    this.root.getChild('n11').url = willOpen ? 'ui://nongchang/pz' : pictureOf(crop, isWithered);
    this.root.getChildByPath('n5.want').url =
      `ui://ICON/${crop?.suijishijianA ? 'high-grass.jade' : 'watering-can.sky'}`;
    this.root.getChild('n5').visible = !!crop && (crop.suijishijianA !== 0 || crop.suijishijianB !== 0);
    this.root.getChild('n12').visible = isRipe && !isWithered;
    const beckoning = this.root.getTransition('beckon');
    if (isRipe && !isWithered) beckoning.play();
    else beckoning.stop();
    this.root.getChild('n1').visible = !!crop && !isRipe && !isWithered;
    if (isWithered) this.showFunction(true, false, true);
    else if (crop && !isRipe) this.countDown(crop);
  }

  /** In the record itself, which others read, too. */
  private countDown(crop: Msg.nongchangtudiDB) {
    const label = this.root.getChild('n1');
    const showLeft = () => {
      label.text = CommonFunc.getTimeLeft2BySecond(crop.chenshoucd);
    };
    showLeft();
    gameClock.loop(1000, this, () => {
      crop.chenshoucd--;
      showLeft();
      if (crop.chenshoucd <= 0) this.clear();
    });
  }

  private act(leixing: FarmRequest, button?: 'n5' | 'n12') {
    if (button) this.root.getChild(button).visible = false;
    this.showFunction(false);
    askFarm(leixing, { tidiid: this.info?.weizhi });
  }

  private askSpeedUp() {
    const tidiid = this.info?.weizhi;
    this.showFunction(false);
    GameCommonFunc.showDialogAlert({
      alertContent: '是否消耗50钻石加速?',
      callBack: () => askFarm(FarmRequest.speedUp, { tidiid }),
    });
  }

  clear() {
    gameClock.clearAll(this);
  }
}

function pictureOf(crop: Msg.nongchangtudiDB | undefined, isWithered: boolean) {
  if (!crop) return '';
  return isWithered ? 'ui://nongchang/hua' : `ui://nongchang/zhiwu_${crop.zuowu}`;
}
