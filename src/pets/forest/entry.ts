import { GameCommonFunc } from '../../common/game';
import { showItem } from '../../common/itemCell';
import { GuaiGuaiSendMsgType } from '../../constants/companions';
import { BaseDialog } from '../../framework/dialog';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { CompanionFigures } from '../companions/figures';

/** The screen's controls. */
const part = { figure: 'n16', chances: 'n18', enter: 'n13' } as const;
/** Cells with some of the items that can be found in the forest. */
const finds = { n10: 2, n11: 4, n12: 300002 } as const;

/** The way into the forest, with a monster that has been seen there today. */
export class DialogGuaiGuaiForest extends BaseDialog<'Guaiguaisenlin.Dialogsenlinjinru'> {
  private readonly figures = new CompanionFigures({ width: 600, height: 226 });
  private chances?: number;

  onInit() {
    super.onInit();
    this.getControl('n1').onClick(this.close, this);
    this.getControl(part.enter).onClick(this.enter, this);
    this.getControl(part.chances).text = '';
    for (const name of ['n10', 'n11', 'n12'] as const) {
      showItem(this.getControl(name), { id: finds[name] }, { tip: true });
    }
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('guaiguaisenlinmianban', this.refresh);
    const request = new Msg.guaiguai({ type: GuaiGuaiSendMsgType.OpenGuaiGuaiForest });
    send(request, 'guaiguaisenlinmianban', this.getControl(part.enter));
  }

  private refresh({ num, zhanshi }: Msg.guaiguaisenlinmianban) {
    this.chances = num;
    this.getControl(part.chances).text = num;
    const [seen] = zhanshi;
    if (seen) this.figures.show([{ id: seen.id, at: this.getControl(part.figure) }]);
  }

  private enter() {
    if (this.chances === undefined) return;
    const request = new Msg.guaiguai({ type: GuaiGuaiSendMsgType.EnterGuaiGuaiForest });
    const go = () => ask(request, 'guaiguaisenlinjinruret', this.getControl(part.enter));
    if (this.chances > 0) go();
    else GameCommonFunc.showDialogAlert({ alertContent: '是否消耗50钻石进入怪怪森林', callBack: go });
  }

  onDestroy() {
    super.onDestroy();
    this.figures.destroy();
  }
}
