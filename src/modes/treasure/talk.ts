import { Talk } from '../../common/talk';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';

const talks = 1000;
const riddle = 1;

/** What is said over the hole, by what the player has come upon. */
export class Dialogduihua extends BaseDialog<'wabao.Dialogduihua'> {
  private talk?: Talk;

  onInit() {
    super.onInit();
    this.getControl('n6').onClick(() => this.talk?.next(), this);
  }

  onResume(find: number) {
    super.onResume(find);
    const busts = { left: this.getControl('n1'), right: this.getControl('n2') };
    const view = { ...busts, name: this.getControl('n3'), text: this.getControl('n4') };
    this.talk = new Talk(talks + find, view, () => this.end(find));
  }

  private end(find: number) {
    if (find === riddle) void show('Dialogdati');
    else send(new Msg.wabaokaishi({ type: 2 }));
    this.close();
  }
}
