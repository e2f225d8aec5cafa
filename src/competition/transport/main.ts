/*
 * Shows the cars under way, both as a list and as figures moving along a road. Each zyysRet
 * carries the whole state, so the handler takes everything down and builds it up again: counts,
 * list, road and the player's own car with its time of arrival. Further screens are opened by
 * name, for choosing a car or robbing one. Pausing stops the countdown and empties the road, and
 * resuming asks for the state anew.
 */
import { TransportRequest } from '../../constants/transport';
import { GameDBCfg } from '../../data/tables';
import { CommonFunc } from '../../framework/common';
import { Countdown } from '../../framework/countdown';
import { BaseDialog } from '../../framework/dialog';
import { DialogMgr, show } from '../../framework/dialogs';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { Road } from './road';

/**
 * The order of the bends is the order in which the cars pass them.
 */
const bends = ['road.p1', 'road.p2', 'road.p3', 'road.p4', 'road.p5'] as const;

/** The road on which cars carry goods to the harbour. All of them can be robbed, the player's own, too. */
export class DialogResourcesTransport extends BaseDialog<'ziyuanyunshu.DialogZyyunshuMian'> {
  private road!: Road;
  private readonly arriveTime = new Countdown((left) => {
    this.getControlByPath('own.time').text = CommonFunc.getTimeLeft2BySecond(left);
  });

  onInit() {
    super.onInit();
    // Takes plain coordinates from the controls, so the road works with fixed points.
    const way = bends.map((path) => this.getControlByPath(path)).map(({ x, y }) => ({ x, y }));
    this.road = new Road(this.getControl('road'), way);
    this.getControl('transports').text = this.getControl('robberies').text = '0';
    // Neither part shows before the server has told whether the player has a car under way.
    this.getControl('call').visible = this.getControl('own').visible = false;
    this.getControlByPath('call.choose').onClick(() => void show('DialogRefreshCar'), this);
    this.getControl('close').onClick(this.close, this);
  }

  onResume() {
    super.onResume();
    this.hear('zyysRet', this.onCarDataRet);
    ask(new Msg.zyys({ type: TransportRequest.state }), 'zyysRet');
  }

  onPause() {
    super.onPause();
    this.arriveTime.stop();
    this.road.clear();
  }

  private onCarDataRet({ surplusNum, pillageNum, carArr, myCar }: Msg.zyysRet) {
    // A new state makes an open choice of cars out of date.
    DialogMgr.Instance.destroyDialog('DialogRefreshCar');
    this.getControl('transports').text = surplusNum;
    this.getControl('robberies').text = pillageNum;
    this.arriveTime.stop();
    // The cars of the last state must leave the road before the new ones are added, or they would
    // drive there twice.
    this.road.clear();
    this.getControl('cars').fill(carArr, (row, car) => this.showCar(row, car));
    for (const car of carArr) this.road.add(car);
    // A missing car and one of level 0 both mean that nothing is under way.
    const isUnderWay = !!myCar?.carLv;
    this.getControl('call').visible = !isUnderWay;
    this.getControl('own').visible = isUnderWay;
    if (isUnderWay) this.showOwnCar(myCar);
    // Starts once the cars of the others and the player's own are on the road.
    this.road.start();
  }

  private showCar(row: Component<'ziyuanyunshu.CarRow'>, car: Msg.carItem) {
    row.getChild('title').text = `${car.carLv}级运输车`;
    row.getChild('title2').text = car.carName;
    row.getChild('icon').url = pictureOf(car.carLv);
    // The whole car goes along as the data of the robbing dialog.
    row.onlyClick(() => void show('DialogRobResources', car), this);
  }

  private showOwnCar(car: Msg.carItem) {
    this.getControlByPath('own.title').text = `${car.carLv}级运输车`;
    this.getControlByPath('own.picture').url = pictureOf(car.carLv);
    // With a single kind of goods the second entry is undefined, and showCargo hides its line.
    (['own.cargo1', 'own.cargo2'] as const).forEach((path, i) =>
      showCargo(this.getControlByPath(path), car.itemArr[i]),
    );
    this.arriveTime.start(car.surplusTime);
    this.road.add(car);
  }
}

/**
 * Level 2 gives the picture kc2. The choice of cars imports this, while this screen opens that one
 * by name and needs no import back.
 */
export const pictureOf = (level: number) => `ui://ziyuanyunshu/kc${level}`;

/** Writes one line of a car's cargo. */
export function showCargo(
  line: { text: string | number; visible: boolean },
  cargo?: Pick<Msg.itemjianlgi, 'id' | 'num'>,
) {
  line.visible = !!cargo;
  const row = cargo && GameDBCfg.Instance.getItemCfg(cargo.id);
  // Goods that the table doesn't know leave the line visible with its old text.
  if (row) line.text = `${row.name}：${cargo.num}`;
}
