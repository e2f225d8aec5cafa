import { gameClock } from '../engine/clock';
import { CommonFunc } from '../framework/common';
import { BaseDialog } from '../framework/dialog';

const moles = ['n7', 'n8', 'n9', 'n10', 'n11', 'n12', 'n13', 'n14'] as const;
/** What the end of a game would show. */
const atTheEnd = ['n15', 'n20', 'n21'] as const;
const [goal, seconds] = [30, 30];
const raised = 423;

/** An unfinished game: nothing opens it yet, and the moles stay up. */
export class DialogDaDiSHU extends BaseDialog<'xuanshang.DIalogdadishu'> {
  onInit() {
    super.onInit();
    this.getControl('n2').onClick(this.hide, this);
    for (const name of [...atTheEnd, ...moles]) this.getControl(name).visible = false;
    this.getControl('n18').text = `0/${goal}`;
    this.getControl('n19').text = String(seconds);
    gameClock.loop(1000, this, this.raiseOne);
  }

  private raiseOne() {
    const mole = this.getControl(moles[CommonFunc.randomInt(0, moles.length - 1)]);
    mole.visible = true;
    mole.y = raised;
  }

  onDestroy() {
    super.onDestroy();
    gameClock.clearAll(this);
  }
}
