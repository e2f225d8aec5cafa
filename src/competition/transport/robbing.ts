/*
 * Shows a car with the robber's share of its cargo, and starts the fight for it. `onResume` keeps
 * the car that `onClickRob` reads later, so each opening must pass its own.
 */
import { goToFight } from '../../common/travel';
import { shareOfRobber } from '../../constants/transport';
import { BaseDialog } from '../../framework/dialog';
import { Msg } from '../../net/messages';
import { pictureOf, showCargo } from './main';

/** Another player's car, and the part of its cargo that a robber takes. */
export class DialogRobResources extends BaseDialog<'ziyuanyunshu.Dialogqiangduo'> {
  private car?: Msg.carItem;

  onInit() {
    super.onInit();
    this.getControl('cargo1').text = this.getControl('cargo2').text = '';
    this.getControl('rob').onClick(this.onClickRob, this);
    this.getControl('giveUp').onClick(this.close, this);
    this.getControl('close').onClick(this.close, this);
  }

  onResume(car: Msg.carItem) {
    super.onResume();
    this.car = car;
    this.getControl('title').text = `${car.carLv}级运输车由${car.carName}承运`;
    this.getControl('picture').url = pictureOf(car.carLv);
    const loot = car.itemArr.map(({ id, num }) => ({ id, num: shareOfRobber(num) }));
    // Only the first two goods are shown. If the car carries fewer, `showCargo` gets undefined for
    // the rest.
    (['cargo1', 'cargo2'] as const).forEach((name, i) => showCargo(this.getControl(name), loot[i]));
  }

  private onClickRob() {
    // Sends just the carrier's name; the shares computed above serve for display.
    if (this.car) goToFight(new Msg.zyysPillage({ carName: this.car.carName }), 'zyysRet');
  }
}
