import { TalkDialog } from '../../common/talkDialog';
import { goToFight } from '../../common/travel';
import { DigRequest } from '../../constants/modes';
import { show } from '../../framework/dialogs';
import { Msg } from '../../net/messages';

const talks = 1000;
const riddle = 1;

/** The talk that begins the quiz or the fight for a find. */
export class Dialogduihua extends TalkDialog {
  onResume(find: number) {
    super.onResume(find);
    this.tell(talks + find, () => {
      if (find === riddle) void show('Dialogdati');
      else goToFight(new Msg.wabaokaishi({ type: DigRequest.outcome }));
      this.close();
    });
  }
}
