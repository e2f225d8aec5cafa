import { showItems } from '../../common/itemCell';
import { GameEventType } from '../../constants/events';
import { Currency, keepsakes } from '../../constants/items';
import { DigRequest } from '../../constants/modes';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';

const treasures = [...keepsakes, Currency.gold, Currency.diamond, Currency.soul];

/** Everything that digging can bring. */
export class Dialogjiangliyulan extends BaseDialog<'wabao.Dialogjiangliyulan'> {
  onInit() {
    super.onInit();
    this.getControl('n6').onClick(this.hide, this);
    const things = treasures.map((id) => ({ id }));
    showItems(this.getControl('n10'), things);
  }
}

/** Lists what the last dig has brought. */
export class Dialogwabaojiangli extends BaseDialog<'wabao.Dialogwabaojiangli'> {
  onInit() {
    super.onInit();
    this.getControl('n6').onClick(this.goBack, this);
    this.getControl('n8').onClick(this.goBack, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(GameEventType.wabaojiangli, this.refresh);
    send(new Msg.wabaokaishi({ type: DigRequest.outcome }));
  }

  private refresh(items: Msg.itemjianlgi[]) {
    showItems(this.getControl('n10'), items);
  }

  private goBack() {
    this.close();
    void show('Dialogwabao');
  }
}
