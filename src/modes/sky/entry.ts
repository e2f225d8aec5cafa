import { GameCommonFunc } from '../../common/game';
import { showItems } from '../../common/itemCell';
import { BaseDialog } from '../../framework/dialog';

const rewards = [23, 3, 5];

/** Leads to the board in the sky, and shows what can be won there. */
export class DialogSkyAdventureEnter extends BaseDialog<'Tianjietanxian.Dialogtianjiejinru'> {
  onInit() {
    super.onInit();
    this.getControl('n1').onClick(this.close, this);
    this.getControl('n13').onClick(() => GameCommonFunc.goToSkyAdventure(), this);
    const things = rewards.map((id) => ({ id }));
    showItems(this.getControl('n14'), things, { tip: true });
  }
}
