import { GameCommonFunc } from '../../common/game';
import { showItem } from '../../common/itemCell';
import { BaseDialog } from '../../framework/dialog';

const rewards = [23, 3, 5];

/** The way to the board in the sky, and what one brings home from there. */
export class DialogSkyAdventureEnter extends BaseDialog<'Tianjietanxian.Dialogtianjiejinru'> {
  onInit() {
    super.onInit();
    this.getControl('n1').onClick(this.close, this);
    this.getControl('n13').onClick(() => GameCommonFunc.goToSkyAdventure(), this);
    const list = this.getControl('n14');
    list.itemRenderer = (i, cell) => showItem(cell, { id: rewards[i] }, { count: '', tip: true });
    list.numItems = rewards.length;
  }
}
