import { GameCommonFunc } from '../../common/game';
import { showFace } from '../../common/itemCell';
import { tellItem } from '../../common/itemTips';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

const legend = 5;

/** A prize: it flashes up, and a legend goes on burning. */
export class choujiangReward {
  private prize?: Msg.itemjianlgi;

  constructor(
    private readonly cell: Component<'Molongbaoxiang.PrizeCell'>,
    /** From the end of the flash until it burns. */
    private readonly untilBurning = 500,
  ) {
    cell.getChild('n9').visible = cell.getChild('n10').visible = cell.getChild('n11').visible = false;
    cell.onClick(() => {
      if (this.prize) tellItem(this.prize.id);
    }, this);
  }

  setData(prize: Msg.itemjianlgi) {
    this.prize = prize;
    const { cell } = this;
    const row = GameDBCfg.Instance.getItemCfg(prize.id);
    gameClock.clear(cell, this.burn);
    cell.getChild('n11').visible = false;
    cell.getChild('n8').text = GameCommonFunc.getShowNumber(prize.num);
    showFace(cell.getChild('icon'), cell.getChild('iconpinzhi'), prize.id);
    cell.getChild('n10').flash(() => {
      if (row?.Quality === legend) gameClock.once(this.untilBurning, cell, this.burn);
    });
  }

  private readonly burn = () => {
    const fire = this.cell.getChild('n11');
    fire.visible = true;
    fire.play();
  };
}
