/*
 * Runs one pen of the ranch: the animal's picture and its small walks, the time left, and two
 * bubbles of buttons. `setInfo` takes the server's record, stops whatever was running and decides
 * which buttons apply. From then on two independent chains run on the clock, the movement (`look`
 * and `stir` calling each other) and the countdown. Taps on buttons close the bubbles and send a
 * request, whose answer comes back as a new record.
 */
import { GameCommonFunc } from '../../common/game';
import { RanchEvent, RanchRequest } from '../../constants/home';
import { gameClock } from '../../engine/clock';
import { type Tween, tweenValue } from '../../engine/tween';
import { CommonFunc } from '../../framework/common';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Waiting } from '../../net/requests';
import type { Button } from '../../ui/button';
import type { Component } from '../../ui/component';

/**
 * All ranch requests share one answer, `muchangmianbandakai`, the same message that fills the
 * whole screen.
 */
export const askRanch = (leixing: RanchRequest, fields: { tidi?: number; shijianid?: number } = {}, button?: Waiting) =>
  ask(new Msg.muchang({ leixing, ...fields }), 'muchangmianbandakai', button);

/** The pen's controls. A tap on the animal opens one of two bubbles with buttons: for its care, or for business. */
const part = {
  animal: 'n2',
  tap: 'n3',
  timeLeft: 'n4',
  care: 'n6',
  careButtons: 'n6.n10',
  business: 'n1',
  businessButtons: 'n1.n10',
} as const;

/** Titles and icons of the care buttons. The build looks for `gi:` in the code and paints these icons. */
const careLooks = [
  ['收取', 'gi:fruit-bowl.gold'],
  ['喂药', 'gi:medicine-pills.rose'],
  ['抚摸', 'gi:hand.paper'],
  ['喂食', 'gi:wheat.gold'],
] as const;

/** An animal has a picture for each pose. */
enum Pose {
  /**
   * The numbers are part of the picture's address, and `setInfo` draws a pose from the range
   * between `left` and `right`, so neither the values nor the order can be changed freely.
   */
  left = 1,
  asleep,
  right,
}
/** How far an animal walks from its place, and how high it hops on the way. */
const stray = 22;
/**
 * Also the shortest walk: `stir` turns a way of less than 5 into a nap.
 */
const hop = 5;

/** One pen of the ranch. */
export class RanchAnimal {
  /**
   * Set only when the pen holds an animal; a record with `zuowu` 0 is treated like none.
   */
  private info?: Msg.muchanggtudiDB;
  private readonly home: { x: number; y: number };
  private walk?: Tween;
  private readonly care: Button<'muchang.CareButton'>[];
  private readonly business: Button<'muchang.WordButton'>[];

  constructor(private readonly root: Component<'muchang.Component2'>) {
    // Read before the first walk, as the picture's own position changes later and can't serve as
    // the home.
    const { x, y } = root.getChild(part.animal);
    this.home = { x, y };
    const [cares, business] = [root.getChildByPath(part.careButtons), root.getChildByPath(part.businessButtons)];
    // The order must match `careLooks`, the destructuring below and `shown` in `setInfo`: collect,
    // medicine, touch, feed.
    this.care = (['n0', 'n1', 'n2', 'n3'] as const).map((name) => cares.getChild(name));
    this.business = (['n0', 'n1'] as const).map((name) => business.getChild(name));
    this.care.forEach((button, i) => {
      const [title, icon] = careLooks[i];
      button.title = title;
      button.icon = icon.replace('gi:', 'ui://ICON/');
    });
    const [collect, medicine, touch, feed] = this.care;
    collect.onClick(() => this.act(RanchRequest.collect), this);
    medicine.onClick(() => this.act(RanchRequest.answerEvent, RanchEvent.medicine), this);
    touch.onClick(() => this.act(RanchRequest.answerEvent, RanchEvent.touch), this);
    feed.onClick(() => this.act(RanchRequest.feed), this);
    const [speedUp, sell] = this.business;
    speedUp.title = '加速';
    sell.title = '出售';
    speedUp.onClick(this.askSpeedUp, this);
    sell.onClick(() => this.act(RanchRequest.sell), this);
    root.getChild(part.tap).onClick(this.onTap, this);
    // Hides everything in the pen until the first record comes.
    this.setInfo();
  }

  private get wants() {
    return [this.info?.suijishijianA, this.info?.suijishijianB];
  }

  setInfo(info?: Msg.muchanggtudiDB) {
    this.info = info?.zuowu ? info : undefined;
    // Stops the walk, the next `stir` and the countdown of the former record. Without it each
    // message would add another chain of movement.
    this.clear();
    const lives = !!this.info;
    for (const name of [part.animal, part.tap] as const) this.root.getChild(name).visible = lives;
    if (!this.info) {
      for (const name of [part.business, part.timeLeft, part.care] as const) this.root.getChild(name).visible = false;
      return;
    }
    const { shifouweiyang, chenshoucd, shifoujiasu } = this.info;
    const isFed = shifouweiyang === 1;
    this.look(CommonFunc.randomInt(Pose.left, Pose.right));
    // One entry per care button, in the same order. A fed animal with 600 seconds left and no
    // wants gives four times false; an unfed one has at least the last, feeding.
    const shown = [
      isFed && chenshoucd === 0,
      this.wants.includes(RanchEvent.medicine),
      this.wants.includes(RanchEvent.touch),
      !isFed,
    ];
    this.care.forEach((button, i) => {
      button.visible = shown[i];
    });
    this.business[0].visible = isFed && chenshoucd !== 0 && shifoujiasu === 0;
    this.business[1].visible = isFed;
    for (const name of [part.care, part.business] as const) {
      const bubble = this.root.getChild(name);
      const row = bubble.getChild('n10');
      // Centres the row: a bubble 100 wide with a row of 60 puts it at 20. It comes after the
      // buttons are shown or hidden, as that may change the row's width.
      row.x = (bubble.width - row.width) / 2;
    }
    // Care opens by itself when there is something to do. Business is left as it is when there
    // isn't, so a menu the player has opened survives news.
    this.root.getChild(part.care).visible = shown.includes(true);
    // Both bubbles have the same place. Nobody should sell an animal instead of taking what it gives.
    if (shown.includes(true)) this.root.getChild(part.business).visible = false;
    this.root.getChild(part.timeLeft).visible = chenshoucd > 0;
    if (chenshoucd > 0) this.countDown(this.info);
  }

  /** Shows the pose for some seconds; then the animal takes a nap or walks a few steps. */
  private look(pose: Pose) {
    this.root.getChild(part.animal).url = `ui://muchang/${this.info?.zuowu}_${pose}`;
    // `stir` calls `look` again, so this keeps itself going until `clear`.
    gameClock.once(CommonFunc.randomInt(2000, 6000), this, this.stir);
  }

  private stir() {
    const picture = this.root.getChild(part.animal);
    const from = picture.x;
    // The goal is drawn around the home, not around the present place, so the animal can't drift
    // away over many walks. With the home at 50, the picture at 65 and a draw of -10, the goal is
    // 40 and the way -25.
    const way = this.home.x + CommonFunc.randomInt(-stray, stray) - from;
    if (Math.abs(way) < hop) {
      this.look(Pose.asleep);
      return;
    }
    this.look(way < 0 ? Pose.left : Pose.right);
    // A way of -25 takes 4 hops and a length of 880. The longest way, 44, takes 6 hops and 1320,
    // which is less than the 2000 that `look` waits at least before the next `stir`, so two walks
    // don't overlap.
    const hops = Math.ceil(Math.abs(way) / 8);
    this.walk = tweenValue(0, hops, hops * 220, (done) => {
      // `done` grows by 1 per hop. The sine is 0 at whole numbers, where the animal touches the
      // ground, and the absolute value makes each hop go upwards.
      picture.setPosition(from + (way * done) / hops, this.home.y - hop * Math.abs(Math.sin(done * Math.PI)));
    });
  }

  private countDown(info: Msg.muchanggtudiDB) {
    const showLeft = () => {
      this.root.getChild(part.timeLeft).text = CommonFunc.getTimeLeft2BySecond(info.chenshoucd);
    };
    showLeft();
    const tick = () => {
      info.chenshoucd--;
      showLeft();
      // Clears this loop alone. `clearAll` would also drop the waiting `stir` and freeze the
      // animal.
      if (info.chenshoucd <= 0) gameClock.clear(this, tick);
    };
    gameClock.loop(1000, this, tick);
  }

  /**
   * A tap closes the open bubble first; it takes another to open one. Care comes before business
   * when the animal is hungry or has a want.
   */
  private onTap() {
    const [care, business] = [this.root.getChild(part.care), this.root.getChild(part.business)];
    if (business.visible) business.visible = false;
    else if (care.visible) care.visible = false;
    else if (this.info?.shifouweiyang === 0 || this.wants.some((want) => !!want)) care.visible = true;
    else business.visible = true;
  }

  private act(leixing: RanchRequest, shijianid?: number) {
    this.root.getChild(part.care).visible = this.root.getChild(part.business).visible = false;
    // Without an event the field is left out of the request altogether, as spreading `undefined`
    // adds nothing.
    askRanch(leixing, { tidi: this.info?.weizhi, ...(shijianid && { shijianid }) }, this.root);
  }

  private askSpeedUp() {
    // Kept from before the alert, so a record that arrives in the meantime doesn't change the pen
    // that is asked for.
    const tidi = this.info?.weizhi;
    this.root.getChild(part.business).visible = false;
    GameCommonFunc.showDialogAlert({
      alertContent: '是否消耗50钻石加速?',
      callBack: () => askRanch(RanchRequest.speedUp, { tidi }, this.root),
    });
  }

  /**
   * Leaves the animal standing where it is. Nothing moves or counts again until the next
   * `setInfo`.
   */
  clear() {
    this.walk?.stop();
    gameClock.clearAll(this);
  }
}
