import { GameCommonFunc } from '../../common/game';
import { faceOf } from '../../common/portraits';
import { showCost } from '../../common/spending';
import { goToFight } from '../../common/travel';
import { LaboratoryRequest } from '../../constants/buildings';
import { GameEventType } from '../../constants/events';
import { DataLab } from '../../data/innerCity/lab';
import { DataOtherPlayerInfo } from '../../data/people/people';
import { GameDBCfg } from '../../data/tables';
import { CommonFunc } from '../../framework/common';
import { Countdown } from '../../framework/countdown';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { DialogMgr, show } from '../../framework/dialogs';
import { Msg } from '../../net/messages';
import type { Button } from '../../ui/button';
import type { Control } from '../../ui/control';
import type { Label } from '../../ui/label';
import type { Loader } from '../../ui/loader';
import { showRules, wish } from './wishes';

const rows = [
  { rob: 'n37', look: 'n54', loot: 'n57', owner: 'n55', face: 'face1', mark: 'n68' },
  { rob: 'n38', look: 'n48', loot: 'n51', owner: 'n49', face: 'face2', mark: 'n67' },
  { rob: 'n39', look: 'n60', loot: 'n63', owner: 'n61', face: 'face3', mark: 'n69' },
] as const;

const robbed = 1;
const lootPercent = 35;

/** Three laboratories of other players, which the player can rob of their dye. */
export class DialogShiYanShiRob extends BaseDialog<'Bojinshiyanshi.DialogBojinqiangduo'> {
  private readonly lab = model(DataLab);
  private targets: RobLaboratory[] = [];
  private readonly refreshing = new Countdown((left) => {
    this.getControl('n36').text = `下次刷新:${CommonFunc.getTimeLeft2BySecond(left)}`;
  });
  private readonly cooling = new Countdown((left) => {
    this.getControl('n70').text = `冷却时间:${CommonFunc.getTimeLeft2BySecond(left)}`;
  });

  onInit() {
    super.onInit();
    this.getControl('n2').onClick(this.leave, this);
    this.getControl('n30').onClick(this.goBack, this);
    this.getControl('n11').onClick(showRules, this);
    this.getControl('n12').onClick(() => void show('DialogShiYanShiRiZhi'), this).visible = false;
    this.getControl('n29').onClick(() => void show('DialogShiYanShiTips'), this);
    this.offer('n71', '立刻刷新需要消费50钻石', LaboratoryRequest.calmDown);
    this.offer('n31', '立刻刷新需要消费20000金币', LaboratoryRequest.lookFurther);
    this.getControl('n36').text = this.getControl('n70').text = '';
    this.targets = rows.map((row, i) => new RobLaboratory(i + 1, this.getControls(row)));
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.labInfoChange, this.refresh);
    this.hear('bojingshiyanshilveduoRet', this.onTargets);
    this.refresh();
    wish(LaboratoryRequest.targets);
  }

  private onTargets(targets: Msg.bojingshiyanshilveduoRet) {
    this.lab.dataRob = targets;
    this.refresh();
  }

  private refresh() {
    const { data, dataRob } = this.lab;
    this.getControl('n40').setRange(0, 100, 0);
    this.getControlByPath('n40.title').text = '无连胜';
    if (!data) return;
    this.showState(data);
    if (!dataRob) return;
    const canRob = data.maxlveduo > data.lveduonum;
    dataRob.ldsj.slice(0, rows.length).forEach((target, i) => this.targets[i].refreshUI(target, canRob, data.ldcd > 0));
    this.getControl('n44').text = '纹身染料X1';
    this.refreshing.start(data.lddaojishi);
    this.getControl('n70').visible = this.getControl('n71').visible = data.ldcd !== 0;
    if (data.ldcd !== 0) this.cooling.start(data.ldcd);
    else this.cooling.stop();
  }

  private showState({ lv, exp, maxexp, maxlveduo, lveduonum }: Msg.bojingshiyanshiziji) {
    this.getControl('n13').setRange(0, maxexp, exp);
    this.getControlByPath('n13.title').text = `Lv.${lv}`;
    this.getControlByPath('n13.title1').text = `${exp}/${maxexp}`;
    showCost(this.getControl('n66'), `${maxlveduo - lveduonum}/${maxlveduo}`, maxlveduo > lveduonum);
  }

  private offer(name: 'n31' | 'n71', alertContent: string, kind: LaboratoryRequest) {
    const button = this.getControl(name);
    const callBack = () => wish(kind, button);
    const question = { alertContent, alertNoNotice: '下次不再提示', callBack };
    button.onClick(() => GameCommonFunc.showDialogdanxuanAlert(question), this);
  }

  private goBack() {
    this.close();
    void show('DialogShiYanShi');
  }

  private leave() {
    this.close();
    DialogMgr.Instance.destroyDialog('DialogShiYanShi');
  }

  onPause() {
    super.onPause();
    this.refreshing.stop();
    this.cooling.stop();
  }
}

interface RowControls {
  rob: Button<'Common.ButtonSmall'>;
  look: Button<'Common.ButtonBare'>;
  loot: Label;
  owner: Label;
  face: Loader;
  /** Says that this one is robbed already. */
  mark: Control;
}

/** A laboratory that could be robbed. */
class RobLaboratory {
  constructor(
    index: number,
    private readonly controls: RowControls,
  ) {
    const { rob, look, loot, owner, mark } = controls;
    rob.onClick(() => goToFight(new Msg.bojignshiyanshijinruld({ biaoqian: index })), this);
    look.onClick(() => model(DataOtherPlayerInfo).toViewNetPlayerInfo(owner.text), this);
    rob.enabled = mark.visible = false;
    loot.text = owner.text = '';
  }

  refreshUI({ name, lddengji, type }: Msg.bojingshiyanshildDB, canRob: boolean, isCooling: boolean) {
    const { rob, loot, owner, face, mark } = this.controls;
    const { currentPT = 0 } = GameDBCfg.Instance.getPlatiniumLabCfg(lddengji) ?? {};
    const isRobbed = canRob && type === robbed;
    owner.text = name;
    face.url = faceOf(name);
    loot.text = `纹身染料X${Math.round((Number(currentPT) * lootPercent) / 100)}`;
    mark.visible = isRobbed;
    rob.visible = !isRobbed;
    rob.enabled = canRob && !isCooling;
  }
}
