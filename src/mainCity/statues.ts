/*
 * Places a statue, an honour and a name plate for the leaders that the server's message lists. The
 * position in that list decides both the honour's picture and the table row with the coordinates.
 * Building again first removes what the former message had put up.
 */
import { placeOfCell } from '../actors/ground/cells';
import { CommonCfg } from '../constants/config';
import { Job, Sex } from '../constants/figures';
import { GameDBCfg } from '../data/tables';
import { Label } from '../engine/label';
import { Node } from '../engine/node';
import { Picture } from '../engine/picture';
import type { Msg } from '../net/messages';

const figures: Record<number, string> = { [Job.ZhanShi]: 'zhanshi', [Job.SheShou]: 'sheshou', [Job.FaShi]: 'fashi' };
const honours = ['zzzw', 'szry', 'zqlz', 'ylzw'];

/** Statues of the four rankings' leaders. They are drawn over all figures, as nobody can walk behind them. */
export class Statues extends Node {
  /**
   * Later children are drawn above earlier ones, so with three layers no statue can cover a
   * neighbour's honour or name.
   */
  private readonly stone = this.addChild(new Node());
  private readonly honours = this.addChild(new Node());
  private readonly names = this.addChild(new Node());

  build({ twAry }: Msg.sidatianwangRet) {
    for (const layer of [this.stone, this.honours, this.names]) {
      // The loop runs over a copy, because destroying a node takes it out of the list of children.
      for (const former of [...layer.children]) former.destroy();
    }
    twAry.slice(0, honours.length).forEach((holder, index) => this.put(holder, index));
  }

  private put({ job, sex, name }: Msg.sidatianwang, index: number) {
    // The table counts from 1, the list from 0.
    const row = GameDBCfg.Instance.getsidatianwangzuobiao(index + 1);
    // A holder with an unknown job leaves his place empty, and the others keep theirs.
    if (!row || !figures[job]) return;
    const cell = placeOfCell({ x: row.Xaxis, y: row.Yaxis });
    const base = { x: cell.x + row.Xoffset, y: cell.y + row.Yoffset };
    const figure = `${figures[job]}${sex === Sex.Female ? 'B' : 'A'}`;
    this.stone.addChild(picture(`sceneactor/paihangbangshixiang/${figure}.png`, base.x, base.y));
    this.honours.addChild(picture(`res/Chenghao/${honours[index]}.png`, base.x, base.y - 110));
    const plate = this.names.addChild(new Label(name, { size: 20, color: '#ffe933', stroke: 2 }));
    plate.position.set(base.x - CommonCfg.gridSizeWidth, base.y + 70);
  }
}

function picture(address: string, x: number, y: number) {
  const shown = new Picture(address);
  shown.anchorX = 0.5;
  shown.anchorY = 0.5;
  shown.position.set(x, y);
  return shown;
}
