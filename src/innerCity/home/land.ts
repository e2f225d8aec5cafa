/*
 * Draws one plot of the farm from the server's record and turns taps on it into farm requests.
 * `setInfo` is the centre: it resets the plot, works out whether the crop is growing, ripe or
 * withered, and starts a countdown for a growing one. Taps go through `act` or `askSpeedUp`, which
 * close the menu and ask the server with the plot as the waiting control. The crop itself doesn't
 * change on a tap; the new state comes with the next `setInfo`.
 */
import { GameCommonFunc } from '../../common/game';
import { FarmRequest } from '../../constants/home';
import { gameClock } from '../../engine/clock';
import { CommonFunc } from '../../framework/common';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Waiting } from '../../net/requests';
import type { Button } from '../../ui/button';
import type { Component } from '../../ui/component';

/**
 * Requests to the farm share one message type and one answer, `nongchangmianbanRet`; `leixing`
 * tells them apart. `button` is the control that waits for the answer.
 */
export const askFarm = (leixing: FarmRequest, fields: { tidiid?: number; zhiwuid?: string } = {}, button?: Waiting) =>
  ask(new Msg.nongchangmianban({ leixing, ...fields }), 'nongchangmianbanRet', button);

/** The plot's controls. */
const part = {
  soil: 'n13',
  crop: 'n11',
  timeLeft: 'n1',
  harvest: 'n12',
  event: 'n5',
  eventIcon: 'n5.want',
  menu: 'n14',
  backdrop: 'n2',
} as const;
const withered = 1;
/** The menu's backdrop; without the upper button it is lower by `upper`. */
const backdrop = { y: -34, height: 100, upper: 48 };
const menuY = -32;
/** With the lower button alone the menu stands higher, to leave the crop in sight. */
const lift = 11;

/** One plot of the farm. */
export class Land {
  /**
   * The very object given to `setInfo`, not a copy, so its `chenshoucd` falls while the countdown
   * runs.
   */
  info?: Msg.nongchangtudiDB;
  /** Whether its menu is open. */
  funcShow = false;
  private readonly speedUp: Button;
  private readonly remove: Button;

  constructor(readonly root: Component<'nongchang.Plot'>) {
    // Relies on the order of the menu's controls: speeding up first, removal second.
    [this.speedUp, this.remove] = root.getChild(part.menu).controls as Button[];
    this.speedUp.title = '加速';
    this.remove.title = '铲除';
    this.showFunction(false);
    for (const name of [part.timeLeft, part.event, part.harvest] as const) root.getChild(name).visible = false;
    root.getChild(part.event).onClick(() => this.act(FarmRequest.answerEvent, part.event), this);
    root.getChild(part.harvest).onClick(() => this.act(FarmRequest.harvest, part.harvest), this);
    this.speedUp.onClick(this.askSpeedUp, this);
    this.remove.onClick(() => this.act(FarmRequest.remove), this);
  }

  setVisible(show: boolean) {
    this.root.visible = show;
  }

  showFunction(show: boolean, showSpeed = true, showRemove = true) {
    this.funcShow = show;
    this.root.getChild(part.backdrop).visible = this.root.getChild(part.menu).visible = show;
    this.speedUp.visible = show && showSpeed;
    this.remove.visible = show && showRemove;
    // Without the upper button the menu goes to -32 - 11 = -43. The backdrop starts at -34 + 48 -
    // 11 = 3 and is 100 - 48 = 52 high, so its lower edge is at 55 instead of 66 and has risen by
    // the same 11 as the menu. `showRemove` has no part in this.
    const [spared, lifted] = showSpeed ? [0, 0] : [backdrop.upper, lift];
    this.root.getChild(part.menu).y = menuY - lifted;
    this.root.getChild(part.backdrop).y = backdrop.y + spared - lifted;
    this.root.getChild(part.backdrop).height = backdrop.height - spared;
  }

  /** A plot without a record isn't owned yet. The one that opens next, `willOpen`, shows a sign. */
  setInfo(info?: Msg.nongchangtudiDB, willOpen = false) {
    this.info = info;
    // Ends the countdown of the former record. Otherwise two loops would run side by side and
    // write to the same label.
    this.clear();
    this.showFunction(false);
    // A record with `zuowu` 0 is a plot that is owned but empty. It gets the soil of an owned
    // plot, and everything that depends on `crop` stays hidden.
    const crop = info?.zuowu ? info : undefined;
    const isRipe = !!crop && crop.chenshoucd <= 0;
    const isWithered = crop?.kuwei === withered;
    this.root.getChild(part.soil).url = info ? 'ui://nongchang/gd' : 'ui://nongchang/gd1';
    // The sign for the next plot to open wins over any crop picture.
    this.root.getChild(part.crop).url = willOpen ? 'ui://nongchang/pz' : pictureOf(crop, isWithered);
    // When both events are set, the first decides the icon. The icon is also set when there is no
    // event, which does no harm as the next line hides its bubble.
    this.root.getChildByPath(part.eventIcon).url =
      `ui://ICON/${crop?.suijishijianA ? 'high-grass.jade' : 'watering-can.sky'}`;
    this.root.getChild(part.event).visible = !!crop && (crop.suijishijianA !== 0 || crop.suijishijianB !== 0);
    this.root.getChild(part.harvest).visible = isRipe && !isWithered;
    const beckoning = this.root.getTransition('beckon');
    if (isRipe && !isWithered) beckoning.play();
    else beckoning.stop();
    this.root.getChild(part.timeLeft).visible = !!crop && !isRipe && !isWithered;
    // A withered crop can't be sped up or harvested, so its menu opens at once with nothing but
    // removal.
    if (isWithered) this.showFunction(true, false, true);
    else if (crop && !isRipe) this.countDown(crop);
  }

  /** Counts down in the record itself, as the farm's screen reads the time there, too. */
  private countDown(crop: Msg.nongchangtudiDB) {
    const label = this.root.getChild(part.timeLeft);
    const showLeft = () => {
      label.text = CommonFunc.getTimeLeft2BySecond(crop.chenshoucd);
    };
    showLeft();
    gameClock.loop(1000, this, () => {
      crop.chenshoucd--;
      showLeft();
      // At 0 just the clock stops. The harvest button is not shown from here; that happens when
      // `setInfo` is called again.
      if (crop.chenshoucd <= 0) this.clear();
    });
  }

  /**
   * The tapped button and the menu vanish before the answer, and the whole plot waits, not one
   * button of it.
   */
  private act(leixing: FarmRequest, button?: typeof part.event | typeof part.harvest) {
    if (button) this.root.getChild(button).visible = false;
    this.showFunction(false);
    askFarm(leixing, { tidiid: this.info?.weizhi }, this.root);
  }

  private askSpeedUp() {
    // Read before the alert opens, so that news arriving while the player decides can't change
    // which plot is sped up.
    const tidiid = this.info?.weizhi;
    this.showFunction(false);
    GameCommonFunc.showDialogAlert({
      alertContent: '是否消耗50钻石加速?',
      callBack: () => askFarm(FarmRequest.speedUp, { tidiid }, this.root),
    });
  }

  clear() {
    gameClock.clearAll(this);
  }
}

/**
 * Crop 40102 gives `zhiwu_40102`; a withered crop has the same picture whatever its kind.
 */
function pictureOf(crop: Msg.nongchangtudiDB | undefined, isWithered: boolean) {
  if (!crop) return '';
  return isWithered ? 'ui://nongchang/hua' : `ui://nongchang/zhiwu_${crop.zuowu}`;
}
