import { DataPlayer } from '../../data/player/player';
import type { TroopsRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { DataBuDui } from '../../data/troops/troops';
import { model } from '../../framework/data';
import { show } from '../../framework/dialogs';
import { TipsManager } from '../../framework/tips';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import type { List } from '../../ui/list';

const soldiersALevel = 300;

/** How many more soldiers the player may have, in all troops together. */
export const roomForSoldiers = () =>
  Math.max(model(DataPlayer).lv * soldiersALevel - model(DataBuDui).getHadBuDuiNum(), 0);

/** A card for each troop there is, by its id. */
export function fillCards(list: List<'budui.TroopCard'>): Map<number, TroopCard> {
  const rows = [...GameDBCfg.Instance.getAllTroopsCfg().values()];
  const cards = new Map<number, TroopCard>();
  list.fill(rows, (cell, row) => {
    // The guide finds the card by this name.
    cell.name = String(row.ID);
    cards.set(row.ID, new TroopCard(cell, row));
  });
  return cards;
}

/** Drives the card of a troop, which can be recruited and trained once the barracks are large enough. */
export class TroopCard {
  private readonly data = model(DataBuDui);
  private troop?: Msg.buduiDB;

  constructor(
    private readonly card: Component<'budui.TroopCard'>,
    private readonly row: TroopsRow,
  ) {
    card.getChild('name').text = row.name;
    card.getChild('head').url = `ui://budui/${row.ID}`;
    card.getChild('level').text = '1级';
    card.getChildByPath('need.text').text = `需要兵营${row.openLevel}级`;
    card.getChild('recruit').onClick(this.recruit, this);
    card.getChild('up').onClick(this.levelUp, this);
    this.open(false);
  }

  private open(isOpen: boolean) {
    for (const name of ['recruit', 'up'] as const) this.card.getChild(name).visible = isOpen;
    this.card.getChild('need').visible = !isOpen;
  }

  setInfo(troop: Msg.buduiDB) {
    this.open((this.data.bingyingLevel ?? 0) >= this.row.openLevel);
    this.show(troop);
  }

  show(troop: Msg.buduiDB) {
    this.troop = troop;
    this.card.getChild('level').text = `${troop.lv}级`;
    const soldiers = this.data.haveBuduiDB.get(troop.id)?.zhaomu ?? 0;
    this.card.getChild('soldiers').visible = soldiers > 0;
    this.card.getChildByPath('soldiers.count').text = `${soldiers}人`;
    this.card.getChild('deployed').visible = soldiers > 0 && this.data.chuZhanId === troop.id;
  }

  private recruit() {
    if (roomForSoldiers() === 0) {
      TipsManager.Instance.addTips('部队已满，不可招募');
      return;
    }
    this.data.currentZhaoMuMsg = this.troop;
    void show('Dialogzhaomu');
  }

  private levelUp() {
    this.data.currentZhaoMuMsg = this.troop;
    void show('Dialogshengji');
  }
}
