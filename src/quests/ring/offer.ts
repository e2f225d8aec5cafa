import { bustOfNpc } from '../../common/portraits';
import { ringGiver } from '../../constants/quests';
import { DataRenWu } from '../../data/quests/quests';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';

/** What she says to whoever has no errand. */
export const offerId = 10001;

/** Offers the ring quest to whoever has none, and the draw that it earns. */
export class Dialogjieshourenwu extends BaseDialog<'Huanrenwu.Dialogjieshourenwu'> {
  onInit() {
    super.onInit();
    this.getControl('n1').url = bustOfNpc(ringGiver);
    this.getControl('n3').text = '阿丝娜';
    this.getControl('n9').onClick(() => show('DialogNPCduihua', { ID: offerId, NPCID: ringGiver }), this);
    this.getControl('n10').onClick(this.close, this);
    this.getControl('n14').onClick(this.goToLottery, this);
  }

  onResume() {
    super.onResume();
    const isHeld = !!model(DataRenWu).gethuanQuestRet()?.id;
    this.getControl('n9').visible = !isHeld;
    this.getControl('n4').text = isHeld
      ? '快去完成环任务吧'
      : (GameDBCfg.Instance.getHuanRenwuCfg(offerId)?.dialogue ?? '');
  }

  private goToLottery() {
    void show('Dialoghuanchoujiang');
    this.close();
  }
}
