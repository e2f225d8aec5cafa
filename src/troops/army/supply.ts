import { GameEventType } from '../../constants/events';
import { DataBuDui } from '../../data/troops/troops';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { fillCards, type TroopCard } from './card';

/** Lists all troops, to recruit soldiers on the way into battle. */
export class Diaglogbinglibuchong extends BaseDialog<'budui.Diaglogbinglibuchong'> {
  private cards!: Map<number, TroopCard>;

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.cards = fillCards(this.getControl('list'));
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.buduiLevelUpSuccess, (troop) => this.cards.get(troop.id)?.show(troop));
    this.on(GameEventType.buduiZhaoMuSuccess, ({ budui }) => budui && this.cards.get(budui.id)?.show(budui));
    const { buduiDB, haveBuduiDB } = model(DataBuDui);
    // The second map comes last, as it also knows what was recruited since the last full report.
    for (const troop of [...buduiDB.values(), ...haveBuduiDB.values()]) this.cards.get(troop.id)?.setInfo(troop);
  }
}
