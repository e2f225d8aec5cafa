import { GameCommonFunc } from '../../common/game';
import { RanchEvent, RanchRequest } from '../../constants/home';
import { gameClock } from '../../engine/clock';
import { type Tween, tweenValue } from '../../engine/tween';
import { CommonFunc } from '../../framework/common';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Button } from '../../ui/button';
import type { Component } from '../../ui/component';

export const askRanch = (
  leixing: RanchRequest,
  fields: { tidi?: number; dongwuid?: string; shijianid?: number } = {},
) => ask(new Msg.muchang({ leixing, ...fields }), 'muchangmianbandakai');

const care = [
  ['收取', 'gi:fruit-bowl.gold'],
  ['喂药', 'gi:medicine-pills.rose'],
  ['抚摸', 'gi:hand.paper'],
  ['喂食', 'gi:wheat.gold'],
] as const;

/** The pictures of each animal. */
enum Pose {
  left = 1,
  asleep,
  right,
}
/** How far it strays from its place. */
const stray = 22;
const hop = 5;

/** One pen of the ranch. */
export class RanchAnimal {
  private info?: Msg.muchanggtudiDB;
  private readonly home: { x: number; y: number };
  private walk?: Tween;
  private readonly care: Button<'muchang.CareButton'>[];
  private readonly business: Button<'muchang.WordButton'>[];

  constructor(private readonly root: Component<'muchang.Component2'>) {
    const { x, y } = root.getChild('n2');
    this.home = { x, y };
    const [cares, business] = [root.getChildByPath('n6.n10'), root.getChildByPath('n1.n10')];
    this.care = (['n0', 'n1', 'n2', 'n3'] as const).map((name) => cares.getChild(name));
    this.business = (['n0', 'n1'] as const).map((name) => business.getChild(name));
    this.care.forEach((button, i) => {
      button.title = care[i][0];
      button.icon = `ui://ICON/${care[i][1].slice(3)}`;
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
    root.getChild('n3').onClick(this.onTap, this);
    this.setInfo();
  }

  private get wants() {
    return [this.info?.suijishijianA, this.info?.suijishijianB];
  }

  setInfo(info?: Msg.muchanggtudiDB) {
    this.info = info?.zuowu ? info : undefined;
    this.clear();
    const lives = !!this.info;
    for (const name of ['n2', 'n3'] as const) this.root.getChild(name).visible = lives;
    if (!this.info) {
      for (const name of ['n1', 'n4', 'n6'] as const) this.root.getChild(name).visible = false;
      return;
    }
    const { shifouweiyang, chenshoucd, shifoujiasu } = this.info;
    const isFed = shifouweiyang === 1;
    this.look(CommonFunc.randomInt(Pose.left, Pose.right));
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
    for (const name of ['n6', 'n1'] as const) {
      const bubble = this.root.getChild(name);
      const row = bubble.getChild('n10');
      row.x = (bubble.width - row.width) / 2;
    }
    this.root.getChild('n6').visible = shown.includes(true);
    this.root.getChild('n1').visible = false;
    this.root.getChild('n4').visible = chenshoucd > 0;
    if (chenshoucd > 0) this.countDown(this.info);
  }

  /** For a while it stays like this; then it has a nap, or goes for a few steps. */
  private look(pose: Pose) {
    this.root.getChild('n2').url = `ui://muchang/${this.info?.zuowu}_${pose}`;
    gameClock.once(CommonFunc.randomInt(2000, 6000), this, this.stir);
  }

  private stir() {
    const picture = this.root.getChild('n2');
    const from = picture.x;
    const way = this.home.x + CommonFunc.randomInt(-stray, stray) - from;
    if (Math.abs(way) < hop) {
      this.look(Pose.asleep);
      return;
    }
    this.look(way < 0 ? Pose.left : Pose.right);
    const hops = Math.ceil(Math.abs(way) / 8);
    this.walk = tweenValue(0, hops, hops * 220, (done) => {
      picture.setPosition(from + (way * done) / hops, this.home.y - hop * Math.abs(Math.sin(done * Math.PI)));
    });
  }

  private countDown(info: Msg.muchanggtudiDB) {
    const showLeft = () => {
      this.root.getChild('n4').text = CommonFunc.getTimeLeft2BySecond(info.chenshoucd);
    };
    showLeft();
    const tick = () => {
      info.chenshoucd--;
      showLeft();
      if (info.chenshoucd <= 0) gameClock.clear(this, tick);
    };
    gameClock.loop(1000, this, tick);
  }

  private onTap() {
    const [first, second] = [this.root.getChild('n6'), this.root.getChild('n1')];
    if (second.visible) second.visible = false;
    else if (first.visible) first.visible = false;
    else if (this.info?.shifouweiyang === 0 || this.wants.some((want) => !!want)) first.visible = true;
    else second.visible = true;
  }

  private act(leixing: RanchRequest, shijianid?: number) {
    this.root.getChild('n6').visible = this.root.getChild('n1').visible = false;
    askRanch(leixing, { tidi: this.info?.weizhi, ...(shijianid && { shijianid }) });
  }

  private askSpeedUp() {
    const tidi = this.info?.weizhi;
    this.root.getChild('n1').visible = false;
    GameCommonFunc.showDialogAlert({
      alertContent: '是否消耗50钻石加速?',
      callBack: () => askRanch(RanchRequest.speedUp, { tidi }),
    });
  }

  clear() {
    this.walk?.stop();
    gameClock.clearAll(this);
  }
}
