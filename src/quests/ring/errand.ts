import { bustOfNpc } from '../../common/portraits';
import { SpeechDialog } from '../../common/speech';
import { QuestRequest, ringGiver } from '../../constants/quests';
import { GameDBCfg } from '../../data/tables';
import { DialogMgr } from '../../framework/dialogs';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { offerId } from './offer';

/** The last steps of a ring, which end where it began. */
const ends = [19001, 19002, 19003, 19004];

/** The controls of a talk; the second bust and the button to skip aren't needed here. */
const part = { bust: 'n1', otherBust: 'n2', name: 'n3', text: 'n4', skip: 'n9', anywhere: 'n6' } as const;

/** The talk with an NPC to whom the ring quest leads. Opening it completes the errand. */
export class DialogNPCduihua extends SpeechDialog<'Guide.juqingyindao'> {
  onInit() {
    super.onInit();
    this.getControl(part.otherBust).visible = false;
    this.getControl(part.skip).visible = false;
    this.getControl(part.anywhere).onClick(this.leave, this);
  }

  onResume({ ID, NPCID }: { ID: number; NPCID: number }) {
    super.onResume();
    this.report(ID, NPCID);
    this.getControl(part.bust).url = bustOfNpc(NPCID);
    this.getControl(part.name).text = GameDBCfg.Instance.getNpcCfg(NPCID)?.Name ?? '';
    this.getControl(part.text).text = GameDBCfg.Instance.getHuanRenwuCfg(ID)?.dialogue ?? '';
  }

  private report(id: number, npcid: number) {
    const isStep = npcid === ringGiver ? ends.includes(id) : id !== offerId;
    if (isStep) send(new Msg.npcduihua({ npcid }));
    send(new Msg.questmianban(isStep ? { type: QuestRequest.reportRing, id } : { type: QuestRequest.takeRing }));
  }

  /** Also closes the offer beneath, if the player has just accepted it. */
  private leave() {
    this.close();
    DialogMgr.Instance.destroyDialog('Dialogjieshourenwu');
  }
}
