import { BasePanel } from '../../framework/panel';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';

/** The players who have come deepest in one difficulty. */
export class PanelMazeRank extends BasePanel<'dixiamigong.Dialogpaihangbang'> {
  private places: Msg.migongpaihangbang[] = [];

  onInit() {
    this.root.fullScreen();
    this.getControl('n2').onClick(this.hide, this);
    this.getControl('n8').itemRenderer = (i, row) => {
      const { mc, name, cs } = this.places[i];
      row.getChild('n2').text = mc;
      row.getChild('n3').text = name;
      row.getChild('n4').text = cs;
    };
  }

  onResume(nandu: number) {
    this.getControl('n8').numItems = 0;
    this.hear('dixiamigonghuoqupaihangbangret', ({ phb }) => {
      // It may be that of another difficulty.
      if (isAwaited('dixiamigonghuoqupaihangbangret')) return;
      this.places = phb;
      this.getControl('n8').numItems = phb.length;
    });
    send(new Msg.dixiamigonghuoqupaihangbang({ nandu }), 'dixiamigonghuoqupaihangbangret');
  }
}
