import { GameCommonFunc } from '../../common/game';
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
import { isAwaited } from '../../net/requests';
import type { Button } from '../../ui/button';
import type { Control } from '../../ui/control';
import type { Label } from '../../ui/label';
import { askLab, showRules } from './wishes';

/** The screen's controls. */
const part = {
  close: 'n2',
  back: 'n30',
  rules: 'n11',
  log: 'n12',
  output: 'n29',
  level: 'n13',
  levelTitle: 'n13.title',
  experience: 'n13.title1',
  streak: 'n40',
  streakTitle: 'n40.title',
  streakReward: 'n44',
  robberiesLeft: 'n66',
  untilCalm: 'n70',
  calmDown: 'n71',
  untilRefresh: 'n36',
  refresh: 'n31',
} as const;

/** The controls of the three laboratories. */
const rows = [
  { rob: 'n37', look: 'n54', loot: 'n57', owner: 'n55', mark: 'n68' },
  { rob: 'n38', look: 'n48', loot: 'n51', owner: 'n49', mark: 'n67' },
  { rob: 'n39', look: 'n60', loot: 'n63', owner: 'n61', mark: 'n69' },
] as const;

const robbed = 1;
const lootPercent = 35;

/** Three laboratories of other players, which the player can rob of their dye. */
export class DialogShiYanShiRob extends BaseDialog<'Bojinshiyanshi.DialogBojinqiangduo'> {
  private readonly lab = model(DataLab);
  private targets: RobLaboratory[] = [];
  private readonly refreshing = new Countdown((left) => {
    this.getControl(part.untilRefresh).text = `下次刷新:${CommonFunc.getTimeLeft2BySecond(left)}`;
  });
  private readonly cooling = new Countdown((left) => {
    this.getControl(part.untilCalm).text = `冷却时间:${CommonFunc.getTimeLeft2BySecond(left)}`;
  });

  onInit() {
    super.onInit();
    this.getControl(part.close).onClick(this.leave, this);
    this.getControl(part.back).onClick(this.goBack, this);
    this.getControl(part.rules).onClick(showRules, this);
    this.getControl(part.log).onClick(() => void show('DialogShiYanShiRiZhi'), this).visible = false;
    this.getControl(part.output).onClick(() => void show('DialogShiYanShiTips'), this);
    this.offer(part.calmDown, '立刻刷新需要消费50钻石', LaboratoryRequest.calmDown);
    this.offer(part.refresh, '立刻刷新需要消费20000金币', LaboratoryRequest.lookFurther);
    this.getControl(part.untilRefresh).text = this.getControl(part.untilCalm).text = '';
    this.targets = rows.map((row, i) => new RobLaboratory(i + 1, this.getControls(row)));
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.labInfoChange, this.refresh);
    this.hear('bojingshiyanshilveduoRet', this.onTargets);
    this.refresh();
    askLab(LaboratoryRequest.targets);
  }

  private onTargets(targets: Msg.bojingshiyanshilveduoRet) {
    this.lab.dataRob = targets;
    this.refresh();
  }

  private refresh() {
    const { data, dataRob } = this.lab;
    this.getControl(part.streak).setRange(0, 100, 0);
    this.getControlByPath(part.streakTitle).text = '无连胜';
    if (!data) return;
    this.showState(data);
    if (!dataRob) return;
    const canRob = data.maxlveduo > data.lveduonum;
    dataRob.ldsj.slice(0, rows.length).forEach((target, i) => this.targets[i].refreshUI(target, canRob, data.ldcd > 0));
    this.getControl(part.streakReward).text = '纹身染料X1';
    this.refreshing.start(data.lddaojishi);
    this.getControl(part.untilCalm).visible = this.getControl(part.calmDown).visible = data.ldcd !== 0;
    if (data.ldcd !== 0) this.cooling.start(data.ldcd);
    else this.cooling.stop();
  }

  private showState({ lv, exp, maxexp, maxlveduo, lveduonum }: Msg.bojingshiyanshiziji) {
    this.getControl(part.level).setRange(0, maxexp, exp);
    this.getControlByPath(part.levelTitle).text = `Lv.${lv}`;
    this.getControlByPath(part.experience).text = `${exp}/${maxexp}`;
    showCost(this.getControl(part.robberiesLeft), `${maxlveduo - lveduonum}/${maxlveduo}`, maxlveduo > lveduonum);
  }

  private offer(name: typeof part.calmDown | typeof part.refresh, alertContent: string, kind: LaboratoryRequest) {
    const button = this.getControl(name);
    const callBack = () => askLab(kind, button);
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
  /** Shown when the laboratory has been robbed already. */
  mark: Control;
}

/** The laboratory of another player. */
class RobLaboratory {
  constructor(
    index: number,
    private readonly controls: RowControls,
  ) {
    const { rob, look, loot, owner, mark } = controls;
    rob.onClick(() => {
      // The request names only the place, where somebody else may live by now.
      if (!isAwaited('bojingshiyanshilveduoRet')) goToFight(new Msg.bojignshiyanshijinruld({ biaoqian: index }));
    }, this);
    look.onClick(() => model(DataOtherPlayerInfo).toViewNetPlayerInfo(owner.text), this);
    rob.enabled = mark.visible = false;
    loot.text = owner.text = '';
  }

  refreshUI({ name, lddengji, type }: Msg.bojingshiyanshildDB, canRob: boolean, isCooling: boolean) {
    const { rob, loot, owner, mark } = this.controls;
    const { currentPT = 0 } = GameDBCfg.Instance.getPlatiniumLabCfg(lddengji) ?? {};
    const isRobbed = canRob && type === robbed;
    owner.text = name;
    loot.text = `纹身染料X${Math.round((Number(currentPT) * lootPercent) / 100)}`;
    mark.visible = isRobbed;
    rob.visible = !isRobbed;
    rob.enabled = canRob && !isCooling;
  }
}
