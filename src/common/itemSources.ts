import type { ObtainRow } from '../data/rows';
import { GameDBCfg } from '../data/tables';
import { BaseDialog } from '../framework/dialog';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import type { Component } from '../ui/component';

/** Lists where an item is to be had; the server allows or refuses each way. */
export class DialogObtainMaterial extends BaseDialog<'sucaichuchu.Dialogsucai'> {
  private sources: ObtainRow[] = [];

  onInit() {
    super.onInit();
    this.getControl('n4').onClick(this.close, this);
    this.getControl('n36').itemRenderer = (index, cell) => {
      cell.data ??= new SourceRow(cell);
      (cell.data as SourceRow).show(this.sources[index]);
    };
  }

  onResume(itemId: number) {
    super.onResume(itemId);
    this.sources = GameDBCfg.Instance.getObtainCfgs(itemId);
    this.getControl('n36').numItems = this.sources.length;
    this.getControl('none').visible = this.sources.length === 0;
  }
}

class SourceRow {
  private source?: ObtainRow;

  constructor(private readonly cell: Component<'sucaichuchu.SourceRow'>) {
    cell.getChild('n3').onClick(this.go, this);
  }

  show(source: ObtainRow) {
    this.source = source;
    this.cell.getChild('n6').url = source.iconid;
    this.cell.getChild('n8').text = source.name;
    this.cell.getChild('n9').text = source.describe;
  }

  private go() {
    send(new Msg.gotoGetMetarial({ id: this.source!.id }));
  }
}
