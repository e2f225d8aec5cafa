import { DataLab } from '../../data/innerCity/lab';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';

const yields = (common: number, fine: number) => `纹身染料产量${common}个/小时\n高级纹身染料产量${fine}个/小时\n`;

/** What the laboratory yields by the hour, now and a level later. */
export class DialogShiYanShiTips extends BaseDialog<'Bojinshiyanshi.Dialogbojintips'> {
  onInit() {
    super.onInit();
    this.getControl('n9').onClick(this.close, this);
  }

  onResume() {
    super.onResume();
    const { currentLabData, data = currentLabData } = model(DataLab);
    const row = data && GameDBCfg.Instance.getPlatiniumLabCfg(data.lv);
    this.getControl('n5').text = row ? yields(Number(row.currentPT), Number(row.currentGG)) : '';
    this.getControl('n8').text = row ? yields(Number(row.NextPT), Number(row.NextGG)) : '';
  }
}

/** The log of robberies. The buttons that lead here are hidden. */
export class DialogShiYanShiRiZhi extends BaseDialog<'Bojinshiyanshi.Dialogrizhi'> {
  onInit() {
    super.onInit();
    this.getControl('n2').onClick(this.close, this);
  }
}

export class DialogShiYanShiLook extends BaseDialog<'Bojinshiyanshi.Dialogchakan'> {
  onInit() {
    super.onInit();
    this.getControl('n3').onClick(this.hide, this);
  }
}
