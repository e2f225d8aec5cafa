import { bustOfNpc } from '../../common/portraits';
import { ringGiver } from '../../constants/quests';
import { DataRenWu } from '../../data/quests/quests';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';

/** The row with the giver's words for a player without an errand. */
export const offerId = 10001;

/** The controls. */
const part = { bust: 'n1', name: 'n3', text: 'n4', accept: 'n9', lottery: 'n14', leave: 'n10' } as const;

/** Offers the ring quest to a player who has none, and the lottery for finished ones. */
export class Dialogjieshourenwu extends BaseDialog<'Huanrenwu.Dialogjieshourenwu'> {
  onInit() {
    super.onInit();
    this.getControl(part.bust).url = bustOfNpc(ringGiver);
    this.getControl(part.name).text = '阿丝娜';
    this.getControl(part.accept).onClick(() => show('DialogNPCduihua', { ID: offerId, NPCID: ringGiver }), this);
    this.getControl(part.leave).onClick(this.close, this);
    this.getControl(part.lottery).onClick(this.goToLottery, this);
  }

  onResume() {
    super.onResume();
    const isHeld = !!model(DataRenWu).gethuanQuestRet()?.id;
    this.getControl(part.accept).visible = !isHeld;
    this.getControl(part.text).text = isHeld
      ? '快去完成环任务吧'
      : (GameDBCfg.Instance.getHuanRenwuCfg(offerId)?.dialogue ?? '');
  }

  private goToLottery() {
    void show('Dialoghuanchoujiang');
    this.close();
  }
}
