import { TalkDialog } from '../common/talkDialog';
import { send } from '../net/engine';
import { Msg } from '../net/messages';

/** The talk with an NPC to whom the main quest leads. */
export class DialogNpcDuihua extends TalkDialog {
  onResume({ plotid, npcid }: { plotid: number; npcid: number }) {
    super.onResume({ plotid, npcid });
    this.tell(plotid, () => {
      send(new Msg.npcduihua({ npcid }));
      this.close();
    });
  }
}
