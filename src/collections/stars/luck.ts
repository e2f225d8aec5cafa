/*
 * Sums up the worn stars found in `DataAstrolog` each time the screen resumes: their luck as one
 * number, their effects as lines of text.
 */
import { DataAstrolog } from '../../data/collections/astrolog';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { luckOf } from './starView';

/** The luck and the attributes that the worn stars add together. */
export class DialogEquipStarAttribute extends BaseDialog<'Zhanxing.Dialogxingyunzhi'> {
  onInit() {
    super.onInit();
    this.getControl('n30').onClick(this.close, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    const worn = model(DataAstrolog).dataEquipStar;
    // A star without a table row becomes an empty array, which `flatMap` drops. Hence `none` also
    // shows when stars are worn but no row is known for them.
    const rows = worn.flatMap(({ id }) => GameDBCfg.Instance.getStarItemCfg(id) ?? []);
    this.getControl('n33').text = luckOf(worn);
    this.getControl('none').visible = rows.length === 0;
    this.getControl('n36').text = rows.map(({ describe }) => `${describe}<br/>`).join('');
  }
}
