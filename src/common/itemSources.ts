import type { ObtainRow } from '../data/rows';
import { GameDBCfg } from '../data/tables';
import { BaseDialog } from '../framework/dialog';
import { ask } from '../net/engine';
import { Msg } from '../net/messages';
import type { Component } from '../ui/component';

/** Lists where an item is to be had; the server allows or refuses each way. */
export class DialogObtainMaterial extends BaseDialog<'sucaichuchu.Dialogsucai'> {
  onInit() {
    super.onInit();
    this.getControl('n4').onClick(this.close, this);
  }

  onResume(itemId: number) {
    super.onResume(itemId);
    const sources = GameDBCfg.Instance.getObtainCfgs(itemId);
    this.getControl('n36').fill(sources, (row, source) => this.showSource(row, source));
    this.getControl('none').visible = sources.length === 0;
  }

  private showSource(row: Component<'sucaichuchu.SourceRow'>, { id, iconid, name, describe }: ObtainRow) {
    row.getChild('n6').url = iconid;
    row.getChild('n8').text = name;
    row.getChild('n9').text = describe;
    const go = () => ask(new Msg.gotoGetMetarial({ id }), 'gotoGetMetarialRet', this.getControl('n36'));
    row.getChild('n3').onlyClick(go, this);
  }
}
