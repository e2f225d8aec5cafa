import { GameCommonFunc } from '../common/game';
import { showCost } from '../common/spending';
import { BuildingState } from '../constants/buildings';
import { GameEventType } from '../constants/events';
import { DataOffice } from '../data/innerCity/office';
import { DataMoney } from '../data/player/money';
import { DataPlayer } from '../data/player/player';
import { GameDBCfg } from '../data/tables';
import { CommonFunc } from '../framework/common';
import { Countdown } from '../framework/countdown';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { ask, send } from '../net/engine';
import { Msg } from '../net/messages';
import type { Component } from '../ui/component';
import { hasten } from './hasten';

const busy = '#1db103';

/** The administration hall: taxes, the queue of works, and the upgrades of all buildings that stand. */
export class DialogOffice extends BaseDialog<'neizhengting.Diaglogneizhengting'> {
  private readonly office = model(DataOffice);
  private readonly money = model(DataMoney);
  private readonly cooldown = new Countdown(
    (left) => this.showCooldown(left),
    () => this.showCooldown(0),
    1,
  );
  private crews: BuildQueneItem[] = [];
  private hasCollections = false;

  onInit() {
    super.onInit();
    this.getControl('n16').onClick(this.close, this);
    this.getControl('n37').onClick(this.collect, this);
    for (const name of ['n33', 'n36', 'n39'] as const) this.getControl(name).text = '';
  }

  onResume() {
    super.onResume();
    this.getControl('n37').enabled = false;
    this.hear('buildingUpgradeRet', this.close);
    this.on(DataOffice.refreshOffice, this.showTax, this.office.event);
    this.on(DataOffice.refreshInnerCity, this.showBuildings, this.office.event);
    for (const event of [GameEventType.goldChange, GameEventType.woodChange, GameEventType.stoneChange]) {
      this.on(event, this.showMoney);
    }
    send(new Msg.neizhengting());
    send(new Msg.askBuildingMsg({ type: 0 }));
    this.showMoney();
  }

  private showMoney() {
    const { gold, wood, stone } = this.money;
    this.getControl('n57').text = gold;
    this.getControl('n51').text = wood;
    this.getControl('n52').text = stone;
  }

  private showTax({ zongnum, yiyongnum, kezhengshounum, cd }: Msg.neizhengtingRet) {
    this.hasCollections = zongnum > yiyongnum;
    this.getControl('n33').text = `${zongnum - yiyongnum}/${zongnum}`;
    this.getControl('n36').text = kezhengshounum;
    this.cooldown.start(cd);
  }

  private showCooldown(left: number) {
    this.getControl('n39').text = left > 0 ? CommonFunc.getTimeLeft2BySecond(left) : '';
    this.getControl('n37').enabled = left <= 0 && this.hasCollections;
  }

  private collect() {
    ask(new Msg.neizhengtingzhengshou(), 'neizhengtingRet', this.getControl('n37'));
  }

  private showBuildings({ buildingTab, queneTab }: Msg.buildingTabRet) {
    const begun = buildingTab.filter(({ state }) => state !== BuildingState.locked && state !== BuildingState.canBuild);
    this.getControl('n45').fill(begun, showBuilding);

    const queue = this.getControl('n41');
    for (const crew of this.crews) crew.stop();
    queue.fill(queneTab, (cell, queue, index) => {
      this.crews[index] ??= new BuildQueneItem();
      this.crews[index].show(cell, queue);
    });
    globalThis.checkGuide?.();
  }

  onPause() {
    super.onPause();
    this.cooldown.stop();
    for (const crew of this.crews) crew.stop();
  }
}

function showBuilding(cell: Component<'neizhengting.BuildingRow'>, entry: Msg.buildingMsg) {
  const { type, lv, timber, stone, gold, surplusTime, totalTime, valueID, value, upStr, downStr } = entry;
  const money = model(DataMoney);
  const prices = [
    ['n10', timber, money.wood],
    ['n11', stone, money.stone],
    ['n21', gold, money.gold],
  ] as const;
  for (const [name, price, owned] of prices) {
    showCost(cell.getChild(name), price, price <= owned);
  }
  const isBusy = surplusTime > 0;
  cell.getChild('n17').visible = isBusy;
  const upgrade = cell.getChild('n5');
  upgrade.visible = !isBusy;
  upgrade.enabled = lv < model(DataPlayer).lv;
  upgrade.onlyClick(
    () => ask(new Msg.askBuildingMsg({ type }), ['buildingUpgradeRet', 'buildingTabRet'], upgrade),
    showBuilding,
  );
  cell.getChild('n13').text = isBusy ? '' : `Lv.${lv}`;
  cell.getChild('n18').text = GameDBCfg.Instance.getBuildingCfg(type)?.Name ?? '';
  cell.getChild('n12').text = CommonFunc.getTimeLeft2BySecond(totalTime);
  cell.getChild('n1').url = `ui://neizhengting/jiantou_${type}`;
  cell.getChild('n14').text = `${GameCommonFunc.getAttributeDisplayName(valueID)}+${value}`;
  cell.getChild('n15').text = upStr;
  cell.getChild('n4').text = downStr;
}

/** A place of the queue: who builds there, or that nobody does. */
class BuildQueneItem {
  private cell!: Component<'neizhengting.CrewRow'>;
  private readonly countdown = new Countdown((left) => this.showTime(left), undefined, 1);

  show(cell: Component<'neizhengting.CrewRow'>, { buildingType, surplusTime, str }: Msg.buildingQueneMsg) {
    this.cell = cell;
    const row = buildingType ? GameDBCfg.Instance.getBuildingCfg(buildingType) : undefined;
    cell.getChild('n3').text = buildingType ? '' : str;
    cell.getChild('n2').text = row?.Name ?? '';
    cell.getChild('n0').text = '';
    cell.getChild('n1').visible = buildingType > 0;
    cell.getChild('n1').onlyClick(() => row && hasten(row.ID, this.countdown.left), this);
    if (!buildingType) return;
    for (const name of ['n0', 'n2'] as const) cell.getChild(name).color = busy;
    this.countdown.start(surplusTime);
  }

  private showTime(left: number) {
    this.cell.getChild('n0').text = CommonFunc.getTimeLeft2BySecond(left);
  }

  stop() {
    this.countdown.stop();
  }
}
