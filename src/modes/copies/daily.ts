import { SceneType } from '../../constants/battles';
import { CopyRequest } from '../../constants/modes';
import { BaseDialog } from '../../framework/dialog';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { CopyBoard, showResult } from './board';

/** The tabs, from Monday on. */
const days = ['n46', 'n47', 'n48', 'n49', 'n50', 'n51', 'n52'] as const;

/** Today's copies. Each day of the week has its own copies, and only today's tab is open. */
export class DialogDailyCopy extends BaseDialog<'MeiRi.Dialogmeiri'> {
  private board!: CopyBoard;

  onInit() {
    super.onInit();
    const fbtype = SceneType.dailyCopy;
    this.board = new CopyBoard(this.root!, (type, fbid) => new Msg.dpve({ type, fbid, fbtype }));
    this.getControl('n4').onClick(this.close, this);
    for (const day of days) this.getControl(day).enabled = false;
  }

  onResume(data?: { result: Msg.dpveret_result }) {
    super.onResume(data);
    this.hear('dpveret_panel', this.onDailyCopyRet);
    send(new Msg.dpve({ type: CopyRequest.look }));
    showResult(data);
  }

  private onDailyCopyRet({ week, num, shengyugoumai, data_tab }: Msg.dpveret_panel) {
    this.getControl('n40').url = `ui://MeiRi/icon_${week}`;
    days.forEach((day, i) => {
      const tab = this.getControl(day);
      tab.enabled = i === week - 1;
      tab.selected = i === week - 1;
    });
    const opening = this.board.refresh(data_tab, num, shengyugoumai).at(-1)?.OpenStr;
    if (opening) this.getControl('n42').text = opening;
  }
}
