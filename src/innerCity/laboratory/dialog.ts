import { tellTotal } from '../../common/attributeBonus';
import { LaboratoryRequest, Total } from '../../constants/buildings';
import { GameEventType } from '../../constants/events';
import { DataLab } from '../../data/innerCity/lab';
import { GameDBCfg } from '../../data/tables';
import { CommonFunc } from '../../framework/common';
import { Countdown } from '../../framework/countdown';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import type { Msg } from '../../net/messages';
import type { Button } from '../../ui/button';
import type { Control } from '../../ui/control';
import type { Label } from '../../ui/label';
import { askLab, showRules } from './wishes';

/** The screen's controls. */
const part = {
  close: 'n2',
  rob: 'n7',
  rules: 'n11',
  log: 'n12',
  output: 'n29',
  level: 'n13',
  levelTitle: 'n13.title',
  experience: 'n13.title1',
  total: 'n230',
  totalPlace: 'n299',
} as const;

/** The controls of the three labs. */
const labs = [
  { harvest: 'n26', time: 'n16', output: 'n17', ground: 'n9', clock: 'n14', dish: 'n15', device: 'n4' },
  { harvest: 'n27', time: 'n20', output: 'n21', ground: 'n8', clock: 'n18', dish: 'n19', device: 'n5' },
  { harvest: 'n28', time: 'n24', output: 'n25', ground: 'n10', clock: 'n22', dish: 'n23', device: 'n6' },
] as const;

/** Three labs that fill up with dye by themselves. */
export class DialogShiYanShi extends BaseDialog<'Bojinshiyanshi.DialogBojinshiyanshi'> {
  private laboratories: Laboratory[] = [];

  onInit() {
    super.onInit();
    this.getControl(part.close).onClick(this.close, this);
    this.getControl(part.rob).onClick(this.goRobbing, this);
    this.getControl(part.rules).onClick(showRules, this);
    this.getControl(part.log).onClick(() => void show('DialogShiYanShiRiZhi'), this).visible = false;
    this.getControl(part.output).onClick(() => void show('DialogShiYanShiTips'), this);
    this.getControl(part.total).onClick(() => tellTotal(Total.laboratory, this.getControl(part.totalPlace)), this);
    this.laboratories = labs.map((lab, i) => new Laboratory(i + 1, this.getControls(lab)));
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.labInfoChange, this.refresh);
    askLab(LaboratoryRequest.look);
  }

  private refresh(data: Msg.bojingshiyanshiziji) {
    model(DataLab).currentLabData = data;
    const bar = this.getControl(part.level);
    bar.setRange(0, data.maxexp, data.exp);
    this.getControlByPath(part.levelTitle).text = `Lv.${data.lv}`;
    this.getControlByPath(part.experience).text = `${data.exp}/${data.maxexp}`;
    this.laboratories.forEach((laboratory, i) => data.shiyanshi[i] && laboratory.refreshUI(data.shiyanshi[i]));
  }

  private async goRobbing() {
    await show('DialogShiYanShiRob');
    this.close();
  }

  onDestroy() {
    super.onDestroy();
    for (const laboratory of this.laboratories) laboratory.onDestory();
  }
}

interface LabControls {
  harvest: Button<'Common.ButtonAmber'>;
  time: Label;
  output: Label;
  ground: Control;
  clock: Control;
  dish: Control;
  device: Control;
}

class Laboratory {
  private readonly countdown = new Countdown((left) => {
    this.controls.time.text = CommonFunc.getTimeLeft2BySecond(left);
  });

  constructor(
    index: number,
    private readonly controls: LabControls,
  ) {
    const { harvest, time, output } = controls;
    harvest.onClick(() => askLab(LaboratoryRequest.harvest, harvest, index), this).visible = false;
    time.text = output.text = '';
  }

  refreshUI({ openFlag, cd, jiangli }: Msg.bojingshiyanshiDB) {
    const { harvest, time, output, ground, clock, dish, device } = this.controls;
    const isOpen = openFlag !== 0;
    for (const part of [ground, clock, dish]) part.visible = isOpen;
    device.grayed = !isOpen;
    harvest.visible = isOpen && cd === 0;
    output.text = isOpen ? jiangli.map(nameOf).join('\n') : '';
    if (isOpen) this.countdown.start(cd);
    else {
      this.countdown.stop();
      time.text = '';
    }
  }

  onDestory() {
    this.countdown.stop();
  }
}

const nameOf = ({ id, num }: Msg.itemjianlgi) => `${num}个${GameDBCfg.Instance.getItemCfg(id)?.name ?? ''}`;
