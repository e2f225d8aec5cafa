import { GameCommonFunc } from '../../common/game';
import { RanchEvent, RanchRequest } from '../../constants/home';
import { gameClock } from '../../engine/clock';
import { CommonFunc } from '../../framework/common';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Button } from '../../ui/button';
import type { Component } from '../../ui/component';

export const askRanch = (
  leixing: RanchRequest,
  fields: { tidi?: number; dongwuid?: string; shijianid?: number } = {},
) => send(new Msg.muchang({ leixing, ...fields }));

const care = [
  ['收取', 'gi:fruit-bowl.gold'],
  ['喂药', 'gi:medicine-pills.rose'],
  ['抚摸', 'gi:hand.paper'],
  ['喂食', 'gi:wheat.gold'],
] as const;

/** One pen of the ranch. */
export class RanchAnimal {
  private info?: Msg.muchanggtudiDB;
  private readonly care: Button<'muchang.CareButton'>[];
  private readonly business: Button<'muchang.WordButton'>[];

  constructor(private readonly root: Component<'muchang.Component2'>) {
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
    const { zuowu, shifouweiyang, chenshoucd, shifoujiasu } = this.info;
    const isFed = shifouweiyang === 1;
    this.root.getChild('n2').url = `ui://muchang/${zuowu}_${CommonFunc.randomInt(1, 3)}`;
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

  private countDown(info: Msg.muchanggtudiDB) {
    const showLeft = () => {
      this.root.getChild('n4').text = CommonFunc.getTimeLeft2BySecond(info.chenshoucd);
    };
    showLeft();
    gameClock.loop(1000, this, () => {
      info.chenshoucd--;
      showLeft();
      if (info.chenshoucd <= 0) this.clear();
    });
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
    gameClock.clearAll(this);
  }
}
