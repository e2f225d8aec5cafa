import { tellTotal } from '../../common/attributeBonus';
import { tellObtained } from '../../common/obtained';
import { showProgress } from '../../common/progress';
import { Total } from '../../constants/buildings';
import { FarmRequest } from '../../constants/home';
import { DataFarm } from '../../data/innerCity/home';
import { gameClock } from '../../engine/clock';
import { tween } from '../../engine/tween';
import { CommonFunc } from '../../framework/common';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { TipsManager } from '../../framework/tips';
import type { Msg } from '../../net/messages';
import { PanelFarmBag, PanelFarmLvUp } from './farmPanels';
import { askFarm, Land } from './land';
import { showHead, showOwner } from './owner';

/** The screen's controls. */
const part = {
  tree: 'n43',
  treeGlow: 'n43.n1',
  treeImage: 'n48',
  charges: 'n51',
  sun: 'n63',
  untilCharge: 'n64',
  owner: 'n57',
  total: 'n230',
  totalPlace: 'n299',
  landLevel: 'n58',
  seeds: 'n42',
  store: 'n40',
  workshop: 'n41',
  ranch: 'n56',
  harvestAll: 'n85',
  sowing: 'n62',
  sowAll: 'n62.n6',
  close: 'n61',
} as const;

/** For each plot its view, and the button that lies on its soil. */
const plots = [
  ['n8', 'n9'],
  ['n6', 'n7'],
  ['n4', 'n5'],
  ['n14', 'n15'],
  ['n12', 'n13'],
  ['n10', 'n11'],
  ['n20', 'n21'],
  ['n18', 'n19'],
  ['n16', 'n17'],
  ['n26', 'n27'],
  ['n24', 'n25'],
  ['n22', 'n23'],
  ['n32', 'n33'],
  ['n30', 'n31'],
  ['n28', 'n29'],
  ['n38', 'n39'],
  ['n36', 'n37'],
  ['n34', 'n35'],
] as const;
const chargeLasts = 2000;

/** Eighteen plots, and the tree that is charged day by day. */
export class DialogFarm extends BaseDialog<'nongchang.DialogNongchang'> {
  private readonly farm = model(DataFarm);
  private lands: Land[] = [];

  /** All plots. They take no taps while one answer may change them all. */
  private get field() {
    return this.lands.map(({ root }) => root);
  }

  onInit() {
    super.onInit();
    this.registerPanel('PanelFarmLvUp', 'ui://nongchang/DialogTudishengji', PanelFarmLvUp);
    this.registerPanel('PanelFarmBag', 'ui://nongchang/PanlCangku', PanelFarmBag);
    this.lands = plots.map(([view, tap], i) => {
      this.getControl(tap).onClick(() => this.onLandClick(i), this);
      return new Land(this.getControl(view));
    });
    for (const land of this.lands) land.setVisible(false);
    for (const name of [part.sowing, part.sun, part.untilCharge] as const) this.getControl(name).visible = false;
    this.getControlByPath(part.treeGlow).visible = false;
    this.getControl(part.workshop).enabled = false;
    showHead(this.getControl(part.owner));
    this.bindButtons();
  }

  private bindButtons() {
    this.getControl(part.close).onClick(this.close, this);
    this.getControl(part.seeds).onClick(() => this.showPanel('PanelFarmBag'), this);
    this.getControl(part.landLevel).onClick(() => this.showPanel('PanelFarmLvUp'), this);
    this.getControl(part.sowing).onClick(() => this.plant(false), this);
    this.getControlByPath(part.sowAll).onClick(this.plantAll, this);
    this.getControl(part.harvestAll).onClick(() => askFarm(FarmRequest.harvestAll, {}, this.field), this);
    this.getControl(part.tree).onClick(this.onBtnTreeClick, this);
    this.getControl(part.store).onClick(() => show('DialogHomeStore'), this);
    this.getControl(part.ranch).onClick(this.goToRanch, this);
    this.getControl(part.total).onClick(() => tellTotal(Total.home, this.getControl(part.totalPlace)), this);
  }

  onResume(ranchOpenState = 0) {
    super.onResume(ranchOpenState);
    this.hear('nongchangmianbanRet', (msg) => this.farm.onFarmMsg(msg));
    this.hear('nongchangshouchengfanhui', ({ huoqu }) => tellObtained(huoqu));
    this.hear('nongchangchongnengmanRet', ({ huoqu }) => tellObtained(huoqu));
    this.hear('nongchangchongnengRet', this.onCharged);
    this.on(DataFarm.onNongchangmianbanRet, this.onNongChangMsgRes, this.farm.event);
    this.on(DataFarm.selectSeed, () => this.plant(true), this.farm.event);
    this.getControl(part.ranch).enabled = ranchOpenState !== 0;
    askFarm(FarmRequest.open, {}, this.field);
  }

  private onCharged({ jingyan, jingbi }: Msg.nongchangchongnengRet) {
    TipsManager.Instance.addTips(`获得农场经验${jingyan}`);
    TipsManager.Instance.addTips(`获得金币${jingbi}`);
  }

  private onNongChangMsgRes() {
    const { info } = this.farm;
    if (!info) return;
    showOwner(this.getControl(part.owner), info);
    this.lands.forEach((land, i) => {
      land.setVisible(true);
      land.setInfo(info.td[i], i === info.td.length);
    });
    this.showTree(info);
  }

  private showTree(info: Msg.nongchangmianbanRet) {
    const { sschongnengnum, sszuidacishu, datechongnengnum, chongnengcd } = info;
    showProgress(this.getControl(part.charges), sschongnengnum, sszuidacishu);
    this.getControl(part.treeImage).url = `ui://nongchang/${sschongnengnum < sszuidacishu ? 'icon1' : 'icon1.1'}`;
    const canCharge = datechongnengnum > 0 && chongnengcd === 0;
    this.getControlByPath(part.treeGlow).visible = canCharge;
    this.getControl(part.treeImage).grayed = !canCharge;
    gameClock.clear(this, this.countDownTree);
    this.getControl(part.untilCharge).visible = chongnengcd > 0;
    if (chongnengcd <= 0) return;
    this.showTreeTime();
    gameClock.loop(1000, this, this.countDownTree);
  }

  private showTreeTime() {
    this.getControl(part.untilCharge).text = CommonFunc.getTimeLeft2BySecond(this.farm.info?.chongnengcd ?? 0);
  }

  private countDownTree() {
    const { info } = this.farm;
    if (info && --info.chongnengcd > 0) {
      this.showTreeTime();
      return;
    }
    this.getControl(part.untilCharge).visible = false;
    gameClock.clear(this, this.countDownTree);
  }

  private onLandClick(index: number) {
    const land = this.lands[index];
    const { info } = land;
    const isPlanting = this.getControl(part.sowing).visible;
    if (!info || (isPlanting && info.zuowu)) TipsManager.Instance.addTips('该地不能种植');
    else if (isPlanting) askFarm(FarmRequest.plant, { tidiid: index + 1, zhiwuid: this.farm.nowSelectSeed?.oid });
    else if (!info.zuowu) this.showPanel('PanelFarmBag');
    else if (land.funcShow) land.showFunction(false);
    else land.showFunction(true, info.chenshoucd > 0 && info.shifoujiasu === 0, true);
  }

  private plant(on: boolean) {
    this.getControl(part.sowing).visible = on;
    if (!on) this.farm.nowSelectSeed = undefined;
  }

  private plantAll() {
    askFarm(FarmRequest.plantAll, { zhiwuid: this.farm.nowSelectSeed?.oid }, this.field);
    this.plant(false);
  }

  private onBtnTreeClick() {
    const { info } = this.farm;
    if (!info) return;
    if (info.sschongnengnum >= info.sszuidacishu) askFarm(FarmRequest.claimTree);
    else if (info.datechongnengnum > 0 && info.chongnengcd === 0) {
      if (askFarm(FarmRequest.chargeTree)) this.playCharge();
    }
  }

  private playCharge() {
    const effect = this.getControl(part.sun);
    effect.visible = true;
    const sun = effect.getChild('n1');
    sun.fillAmount = 0;
    const onEnd = () => {
      effect.visible = false;
    };
    tween(sun, { fillAmount: 1 }, chargeLasts, { replace: true, onEnd });
  }

  private async goToRanch() {
    await show('DialogRanch');
    this.close();
  }

  onPause() {
    super.onPause();
    for (const land of this.lands) land.clear();
    gameClock.clearAll(this);
  }
}
