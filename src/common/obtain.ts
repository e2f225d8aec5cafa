import type { ObtainRow } from '../data/rows';
import { GameDBCfg } from '../data/tables';
import { BaseDialog } from '../framework/dialog';
import { DialogMgr } from '../framework/dialogs';
import { NetEngine } from '../net/engine';
import { MsgFactroy } from '../net/factory';
import { Msg } from '../net/messages';

/** Lists where an item is to be had; the server allows or refuses each way. */
export class DialogObtainMaterial extends BaseDialog<'sucaichuchu.Dialogsucai'> {
  private sources: ObtainRow[] = [];

  onInit() {
    super.onInit();
    this.getControl('n4').onClick(() => DialogMgr.Instance.destroyDialog(this.dlgName), this);
    this.getControl('n36').itemRenderer = (index, cell) => {
      const source = this.sources[index];
      cell.getChild('n6').url = source.iconid;
      cell.getChild('n8').text = source.name;
      cell.getChild('n9').text = source.describe;
      cell.getChild('n3').onClick(() => this.go(cell.data as ObtainRow), this);
      cell.data = source;
    };
  }

  onResume(itemId: number) {
    super.onResume(itemId);
    this.sources = GameDBCfg.Instance.getObtainCfgs(itemId);
    this.getControl('n36').numItems = this.sources.length;
  }

  private go(source: ObtainRow) {
    const request = MsgFactroy.getMsg(Msg.gotoGetMetarial);
    request.id = source.id;
    NetEngine.Instance.sendMsg(request);
  }
}
