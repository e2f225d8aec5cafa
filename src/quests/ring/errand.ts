import { GameDBCfg } from '../../data/tables';
import { BaseDialog } from '../../framework/dialog';
import { DialogMgr } from '../../framework/dialogs';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';

const offer = 10001;
const giver = 10003;
/** The last steps of a ring, which end where it began. */
const ends = [19001, 19002, 19003, 19004];

enum Wish {
  take = 7,
  report = 8,
}

/** What somebody says to whom the ring quest leads. To hear him is the errand. */
export class DialogNPCduihua extends BaseDialog<'Guide.juqingyindao'> {
  onInit() {
    super.onInit();
    this.getControl('n2').visible = false;
    this.getControl('n9').visible = false;
    this.getControl('n6').onClick(this.leave, this);
  }

  onResume({ ID, NPCID }: { ID: number; NPCID: number }) {
    super.onResume();
    this.report(ID, NPCID);
    this.getControl('n1').url = `sprites/Bust/bust_${NPCID}.png`;
    this.getControl('n3').text = GameDBCfg.Instance.getNpcCfg(NPCID)?.Name ?? '';
    this.getControl('n4').text = GameDBCfg.Instance.getHuanRenwuCfg(ID)?.dialogue ?? '';
  }

  private report(id: number, npcid: number) {
    const isStep = npcid === giver ? ends.includes(id) : id !== offer;
    if (isStep) send(new Msg.npcduihua({ npcid }));
    send(new Msg.questmianban(isStep ? { type: Wish.report, id } : { type: Wish.take }));
  }

  private leave() {
    DialogMgr.Instance.destroyDialog('Dialogjieshourenwu');
    this.close();
  }
}
