import { showFace } from '../../common/itemCell';
import { tellItem } from '../../common/itemTips';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

const legend = 5;

/** The cell's controls. */
const part = { amount: 'n8', corner: 'n9', flash: 'n10', fire: 'n11' } as const;

/** Drives a prize's cell: every prize flashes up, and a legendary one goes on burning. */
export class choujiangReward {
  private prize?: Msg.itemjianlgi;

  constructor(
    private readonly cell: Component<'Molongbaoxiang.PrizeCell'>,
    /** Milliseconds from the end of the flash on. */
    private readonly untilBurning = 500,
  ) {
    cell.getChild(part.corner).visible = cell.getChild(part.flash).visible = cell.getChild(part.fire).visible = false;
    cell.onClick(() => {
      if (this.prize) tellItem(this.prize.id);
    }, this);
  }

  setData(prize: Msg.itemjianlgi) {
    this.prize = prize;
    const { cell } = this;
    const row = GameDBCfg.Instance.getItemCfg(prize.id);
    gameClock.clear(cell, this.burn);
    cell.getChild(part.fire).visible = false;
    cell.getChild(part.amount).text = prize.num;
    showFace(cell.getChild('icon'), cell.getChild('iconpinzhi'), prize.id);
    cell.getChild(part.flash).flash(() => {
      if (row?.Quality === legend) gameClock.once(this.untilBurning, cell, this.burn);
    });
  }

  private readonly burn = () => {
    const fire = this.cell.getChild(part.fire);
    fire.visible = true;
    fire.play();
  };
}
