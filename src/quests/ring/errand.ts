import { GameCommonFunc } from '../../common/game';
import { bustOfNpc } from '../../common/portraits';
import { SpeechDialog } from '../../common/speech';
import { GameEventType } from '../../constants/events';
import { QuestRequest, ringGiver } from '../../constants/quests';
import { GameDBCfg } from '../../data/tables';
import { DialogMgr } from '../../framework/dialogs';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { offerId } from './offer';

/** The last steps of a ring, which end where it began. */
const ends = [19001, 19002, 19003, 19004];

/** What somebody says to whom the ring quest leads. To hear him is the errand. */
export class DialogNPCduihua extends SpeechDialog<'Guide.juqingyindao'> {
  /** For the errand; shown once he has been heard out. */
  private thanks?: Msg.npcjl_ret;

  onInit() {
    super.onInit();
    this.getControl('n2').visible = false;
    this.getControl('n9').visible = false;
    this.getControl('n6').onClick(this.leave, this);
  }

  onResume({ ID, NPCID }: { ID: number; NPCID: number }) {
    super.onResume();
    this.on(GameEventType.huanrenwuJiangli, (thanks: Msg.npcjl_ret) => {
      this.thanks = thanks;
    });
    this.on(GameEventType.huanrenwu, (quest: Msg.questhuanrenwu) => {
      if (ID === offerId) this.tellFirst(quest);
    });
    // Else she would stand behind herself.
    DialogMgr.Instance.destroyDialog('Dialogjieshourenwu');
    this.report(ID, NPCID);
    this.getControl('n1').url = bustOfNpc(NPCID);
    this.getControl('n3').text = GameDBCfg.Instance.getNpcCfg(NPCID)?.Name ?? '';
    this.getControl('n4').text = GameDBCfg.Instance.getHuanRenwuCfg(ID)?.dialogue ?? '';
  }

  private tellFirst({ id }: Msg.questhuanrenwu) {
    const errand = GameDBCfg.Instance.getHuanRenwuCfg(id)?.target;
    if (errand) this.getControl('n4').text = `那就说定了！头一件：${errand}。`;
  }

  private report(id: number, npcid: number) {
    const isStep = npcid === ringGiver ? ends.includes(id) : id !== offerId;
    if (isStep) send(new Msg.npcduihua({ npcid }));
    send(new Msg.questmianban(isStep ? { type: QuestRequest.reportRing, id } : { type: QuestRequest.takeRing }));
  }

  private leave() {
    this.close();
    if (this.thanks) GameCommonFunc.showRewardEffect(this.thanks.jl);
  }
}
