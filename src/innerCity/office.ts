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
import type { Control } from '../ui/control';
import { hasten } from './hasten';

/** The screen's controls. */
const part = {
  close: 'n16',
  gold: 'n57',
  wood: 'n51',
  stone: 'n52',
  tax: 'n36',
  collectionsLeft: 'n33',
  cooldown: 'n39',
  collect: 'n37',
  crews: 'n41',
  buildings: 'n45',
} as const;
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
  private hasUpgraded = false;

  onInit() {
    super.onInit();
    this.getControl(part.close).onClick(this.close, this);
    this.getControl(part.collect).onClick(this.collect, this);
    for (const name of [part.collectionsLeft, part.tax, part.cooldown] as const) this.getControl(name).text = '';
  }

  onResume() {
    super.onResume();
    this.getControl(part.collect).enabled = false;
    // An answer that the last window was waiting for doesn't close this one.
    this.hear('buildingUpgradeRet', () => this.hasUpgraded && this.close());
    this.on(DataOffice.refreshOffice, this.showTax, this.office.event);
    this.on(DataOffice.refreshInnerCity, this.showBuildings, this.office.event);
    for (const event of [GameEventType.goldChange, GameEventType.woodChange, GameEventType.stoneChange]) {
      this.on(event, this.showMoney);
    }
    send(new Msg.neizhengting(), 'neizhengtingRet');
    send(new Msg.askBuildingMsg({ type: 0 }), 'buildingTabRet');
    this.showMoney();
  }

  private showMoney() {
    const { gold, wood, stone } = this.money;
    this.getControl(part.gold).text = gold;
    this.getControl(part.wood).text = wood;
    this.getControl(part.stone).text = stone;
  }

  private showTax({ zongnum, yiyongnum, kezhengshounum, cd }: Msg.neizhengtingRet) {
    this.hasCollections = zongnum > yiyongnum;
    this.getControl(part.collectionsLeft).text = `${zongnum - yiyongnum}/${zongnum}`;
    this.getControl(part.tax).text = kezhengshounum;
    this.cooldown.start(cd);
  }

  private showCooldown(left: number) {
    this.getControl(part.cooldown).text = left > 0 ? CommonFunc.getTimeLeft2BySecond(left) : '';
    this.getControl(part.collect).enabled = left <= 0 && this.hasCollections;
  }

  private collect() {
    ask(new Msg.neizhengtingzhengshou(), 'neizhengtingRet', this.getControl(part.collect));
  }

  private showBuildings({ buildingTab, queneTab }: Msg.buildingTabRet) {
    const begun = buildingTab.filter(({ state }) => state !== BuildingState.locked && state !== BuildingState.canBuild);
    this.getControl(part.buildings).fill(begun, (cell, entry) => {
      showBuilding(cell, entry);
      const button = cell.getChild(row.upgrade);
      button.onlyClick(() => this.upgrade(entry.type, button), this);
    });

    const queue = this.getControl(part.crews);
    for (const crew of this.crews) crew.stop();
    queue.fill(queneTab, (cell, queue, index) => {
      this.crews[index] ??= new BuildQueneItem();
      this.crews[index].show(cell, queue);
    });
    globalThis.checkGuide?.();
  }

  private upgrade(type: number, button: Control) {
    this.hasUpgraded = true;
    ask(new Msg.askBuildingMsg({ type }), ['buildingUpgradeRet', 'buildingTabRet'], button);
  }

  onPause() {
    super.onPause();
    this.cooldown.stop();
    for (const crew of this.crews) crew.stop();
  }
}

/** The controls of a building's row. */
const row = {
  picture: 'n1',
  name: 'n18',
  level: 'n13',
  bonus: 'n14',
  unlocked: 'n15',
  nextUnlock: 'n4',
  wood: 'n10',
  stone: 'n11',
  gold: 'n21',
  duration: 'n12',
  upgrade: 'n5',
  underWay: 'n17',
} as const;

function showBuilding(cell: Component<'neizhengting.BuildingRow'>, entry: Msg.buildingMsg) {
  const { type, lv, timber, stone, gold, surplusTime, totalTime, valueID, value, upStr, downStr } = entry;
  const money = model(DataMoney);
  const prices = [
    [row.wood, timber, money.wood],
    [row.stone, stone, money.stone],
    [row.gold, gold, money.gold],
  ] as const;
  for (const [name, price, owned] of prices) {
    showCost(cell.getChild(name), price, price <= owned);
  }
  const isBusy = surplusTime > 0;
  cell.getChild(row.underWay).visible = isBusy;
  const upgrade = cell.getChild(row.upgrade);
  upgrade.visible = !isBusy;
  upgrade.enabled = lv < model(DataPlayer).lv;
  cell.getChild(row.level).text = isBusy ? '' : `Lv.${lv}`;
  cell.getChild(row.name).text = GameDBCfg.Instance.getBuildingCfg(type)?.Name ?? '';
  cell.getChild(row.duration).text = CommonFunc.getTimeLeft2BySecond(totalTime);
  cell.getChild(row.picture).url = `ui://neizhengting/jiantou_${type}`;
  cell.getChild(row.bonus).text = `${GameCommonFunc.getAttributeDisplayName(valueID)}+${value}`;
  cell.getChild(row.unlocked).text = upStr;
  cell.getChild(row.nextUnlock).text = downStr;
}

/** The controls of a crew's row. */
const crewRow = { note: 'n3', building: 'n2', timeLeft: 'n0', hasten: 'n1' } as const;

/** One building crew of the queue, at work or idle. */
class BuildQueneItem {
  private cell!: Component<'neizhengting.CrewRow'>;
  private readonly countdown = new Countdown((left) => this.showTime(left), undefined, 1);

  show(cell: Component<'neizhengting.CrewRow'>, { buildingType, surplusTime, str }: Msg.buildingQueneMsg) {
    this.cell = cell;
    const building = buildingType ? GameDBCfg.Instance.getBuildingCfg(buildingType) : undefined;
    cell.getChild(crewRow.note).text = buildingType ? '' : str;
    cell.getChild(crewRow.building).text = building?.Name ?? '';
    cell.getChild(crewRow.timeLeft).text = '';
    cell.getChild(crewRow.hasten).visible = buildingType > 0;
    cell.getChild(crewRow.hasten).onlyClick(() => building && hasten(building.ID, this.countdown.left), this);
    if (!buildingType) return;
    for (const name of [crewRow.timeLeft, crewRow.building] as const) cell.getChild(name).color = busy;
    this.countdown.start(surplusTime);
  }

  private showTime(left: number) {
    this.cell.getChild(crewRow.timeLeft).text = CommonFunc.getTimeLeft2BySecond(left);
  }

  stop() {
    this.countdown.stop();
  }
}
