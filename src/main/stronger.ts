/*
 * Filters a table of features down to the open ones and leads the player to the one he picks. The
 * list is filled anew at each resume, so it follows features that have opened since.
 */
import { DataQuickGo } from '../common/quickGo';
import { DataFunctionOpen } from '../data/functions/functions';
import type { StrongerRow } from '../data/rows';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';

/** Lists the features that make a hero stronger, as far as they are open to the player. */
export class DialogStronger extends BaseDialog<'bianqiang.Dialogbianqiang'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
  }

  onResume() {
    super.onResume();
    const open = model(DataFunctionOpen);
    // Id 0 stands for a row without a condition. For other rows one of the two ways of being open
    // is enough.
    const isOpen = ({ functionid: id }: StrongerRow) =>
      id === 0 || open.isFuncOpen(id) || open.getFuncOpenByDayIsOpen(id);
    const ways = GameDBCfg.Instance.getStrongerCfgs().filter(isOpen);
    this.getControl('list').fill(ways, (row, way) => {
      row.getChild('icon').url = way.icon;
      row.getChild('name').text = way.name;
      row.getChild('text').text = way.discription;
      row.getChild('go').onlyClick(() => this.onClickGo(way), this);
    });
  }

  private onClickGo(way: StrongerRow) {
    model(DataQuickGo).QuickGoFuncByFuncId(way);
    this.close();
  }
}
