import { GameCommonFunc } from '../common/game';
import { hasScene, sceneClass } from '../common/scenes';
import { CommonCfg, GameConfig } from '../constants/config';
import { GameEventType } from '../constants/events';
import { FuncOpen, RedPoint } from '../constants/game';
import { DataBag } from '../data/bag/bag';
import { DataFunctionOpen } from '../data/functions/functions';
import { DataMain } from '../data/functions/main';
import { DataRedPoint } from '../data/functions/redPoints';
import { DataAutoFight } from '../data/idle/idle';
import { DataExp } from '../data/player/exp';
import { DataPlayer } from '../data/player/player';
import { DataDierJueseRenwu } from '../data/quests/quests';
import { DataBuDui } from '../data/troops/troops';
import { CommonFunc } from '../framework/common';
import { DataMgr } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { DialogMgr } from '../framework/dialogs';
import { EventSystem } from '../framework/events';
import { SceneMgr } from '../framework/scenes';
import { NetEngine } from '../net/engine';
import { MsgFactroy } from '../net/factory';
import { Msg } from '../net/messages';
import type { Control } from '../ui/control';
import { DailyChest } from './dailyChest';
import { type Entrance, entrances } from './entrances';
import { LevelUpTips, NotableLine, RewardQueue } from './feedback';
import { IdlePanel } from './idlePanel';
import { openFeature } from './open';
import { SortUIItem } from './rows';
import { TroopBar } from './troopBar';

export enum MainUIType {
  Main = 0,
  AutoFight = 1,
  InnerCity = 2,
}

const strongerFrom = 20;
/** Cells of the main city near the square. */
const cityCells = [
  [59, 48],
  [62, 48],
  [63, 46],
  [59, 46],
  [57, 47],
];
const excavationItems = [3000, 3001, 3002, 3003, 3004, 3005, 3006, 3007];
const cityRedPoints = [
  RedPoint.lab,
  RedPoint.maze,
  RedPoint.pubTask,
  RedPoint.farmHarvest,
  RedPoint.ranchHarvest,
  RedPoint.catHome,
];

/** The main screen: the way to nearly every feature, over the idle scene, the inner city and the main city. */
export class DialogMain extends BaseDialog<'Main.DialogMain'> {
  private readonly functions = DataMgr.Instance.getData(DataFunctionOpen);
  private readonly redPoints = DataMgr.Instance.getData(DataRedPoint);
  private readonly player = DataMgr.Instance.getData(DataPlayer);
  private readonly main = DataMgr.Instance.getData(DataMain);
  private readonly idle = DataMgr.Instance.getData(DataAutoFight);

  /** Top functions, activities and the bottom row. */
  private readonly rows = [
    { path: 'n10.n23', row: new SortUIItem(765, 61, 8) },
    { path: 'n10.n22', row: new SortUIItem(765, 61, 10) },
    { path: 'n9.n27', row: new SortUIItem(763, 64, 0) },
  ] as const;

  private idlePanel!: IdlePanel;
  private chest!: DailyChest;
  private rewards!: RewardQueue;
  private levelUp!: LevelUpTips;
  private notable!: NotableLine;
  private troops!: TroopBar;
  private chatName = '';

  onInit() {
    super.onInit();
    for (const { path, row } of this.rows) row.addComponents(this.getControlByPath(path).children as Control[]);
    for (const entrance of entrances) this.bindEntrance(entrance);
    this.bindSceneButtons();
    this.getControlByPath('n0.message').onClick(this.onClickPrivateChat, this);
    for (const path of ['n0.message', 'n0.notable', 'n0.levelUp', 'n0.n29', 'n9.reward', 'n13.n0.n100'] as const) {
      this.getControlByPath(path).visible = false;
    }
    // Quests and bounties show themselves once the player has some.
    this.getControlByPath('n5.tracker').visible = false;
    this.getControl('n17').visible = GameConfig.debug;

    this.idlePanel = new IdlePanel(this);
    this.chest = new DailyChest(this);
    this.rewards = new RewardQueue(this);
    this.levelUp = new LevelUpTips(this);
    this.notable = new NotableLine(this);
    this.troops = new TroopBar(this);

    EventSystem.Instance.GameEvent.addListener(GameEventType.expChange, this.refreshExpBar, this);
    EventSystem.Instance.GameEvent.addListener(
      GameEventType.dierjueseshifoukaiqi,
      this.onShowDierJueseshifoukaiqi,
      this,
    );
    this.redPoints.event.addListener(DataRedPoint.redPointRefresh, this.onRedPointRefresh, this);
    this.onShowDierJueseshifoukaiqi();
    this.reSize();
  }

  private control(path: string): Control {
    return this.root!.getChildByPath(path as 'n9');
  }

  private bindEntrance({ path, dialog, data, always, red, dot = 'n100' }: Entrance) {
    const button = this.control(path);
    button.visible = !!always;
    button.onClick(() => void openFeature(dialog, data), this);
    if (red) this.control(`${path}.${dot}`).visible = false;
  }

  private bindSceneButtons() {
    this.control('n12.n0').onClick(this.onBtnInnerCity, this);
    this.control('n12.n1').onClick(GameCommonFunc.enterAutoFight, this);
    this.control('n14.n0').onClick(() => this.enterInnerCity(), this);
    this.control('n14.n1').onClick(this.changeToMainCity, this);
  }

  /** A phone whose camera cuts into the screen: what stands at the edges moves in. */
  private reSize() {
    if (!CommonCfg.iphoneX) return;
    for (const path of ['n5', 'n18', 'n29', 'n22']) this.control(path).x += 50;
    for (const path of ['n9', 'n14', 'n12', 'n28']) this.control(path).x -= 50;
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.onRedPointRefresh();
    this.refreshFuncEnter();
    this.refreshYunYingFunctionEnter();
    this.refreshFuncEnterByDays();
    this.troops.refreshBuduiNum(DataMgr.Instance.getData(DataBuDui).currentBattleNum);
    this.idlePanel.onQuickBattleInfo();
    this.listen('addListener');
    this.askServer();
    this.refreshExpBar();
    this.levelUp.onLvlUpTipsShow();
    this.notable.onRefreshNotable();
    this.chest.onmeiribaoxiangRet();
    this.modifyUI(this.modeOfScene());
    this.sortFunctions();
  }

  /** Those that are heard only while the screen is shown. */
  private listen(how: 'addListener' | 'removeListener') {
    const { GameEvent } = EventSystem.Instance;
    this.idle.event[how](DataAutoFight.refreshQuickBattleInfo, this.onQuickBattleInfo, this);
    this.player.event[how](DataPlayer.refreshLv, this.onLvlUpTipsShow, this);
    this.main.event[how](DataMain.onNPCRedPointsRefresh, this.onNPCRedPointRefresh, this);
    const handlers: [string, (data: never) => void][] = [
      [GameEventType.showGuaJiaReward, this.onShowReward],
      [GameEventType.showGoldAndExpAnim, this.onShowGoldAndExpAnim],
      [GameEventType.newPrivateChat, this.receiveNewPrivateChat],
      [GameEventType.refreshNotable, this.onRefreshNotable],
      [GameEventType.dailyBox, this.onmeiribaoxiangRet],
      [GameEventType.refreshFunctionEnter, this.refreshFuncEnter],
      [GameEventType.refreshYunYingFunctionEnter, this.refreshYunYingFunctionEnter],
      [GameEventType.refreshFuncEnterByDays, this.refreshFuncEnterByDays],
      [GameEventType.buduiNumChange, this.refreshBuduiNum],
    ];
    for (const [event, handler] of handlers) GameEvent[how](event, handler, this);
  }

  private askServer() {
    const net = NetEngine.Instance;
    net.sendMsg(MsgFactroy.getMsg(Msg.buduihuoqushuju));
    net.sendMsg(Object.assign(MsgFactroy.getMsg(Msg.meiribaoxiangtest), { type: 1 }));
    net.sendMsg(Object.assign(MsgFactroy.getMsg(Msg.gongNengYuGao), { type: 0 }));
    net.sendMsg(Object.assign(MsgFactroy.getMsg(Msg.tianfuhuoqushuju), { type: 1 }));
  }

  private modeOfScene() {
    const { curSceneName } = SceneMgr.Instance;
    const inner = curSceneName === 'InnerScene';
    this.getControlByPath('n12.n0').icon = inner ? 'ui://Main/mian_zhucheng' : 'ui://Main/mian_neicheng';
    if (inner) return MainUIType.InnerCity;
    return curSceneName === 'AutoFightScene' ? MainUIType.AutoFight : MainUIType.Main;
  }

  private modifyUI(type: MainUIType) {
    const idling = type === MainUIType.AutoFight;
    for (const name of ['n14', 'n15', 'n24'] as const) this.getControl(name).visible = idling;
    for (const name of ['n12', 'n13'] as const) this.getControl(name).visible = !idling;
    this.getControl('n13').enabled = type === MainUIType.Main;
    if (idling) this.idlePanel.refreshAutoFight();
    if (type === MainUIType.Main) NetEngine.Instance.sendMsg(MsgFactroy.getMsg(Msg.clickMapBtn));
  }

  sortFunctions() {
    for (const { row } of this.rows) row.sort();
  }

  private refreshExpBar() {
    const { nowExp, maxExp } = DataMgr.Instance.getData(DataExp);
    this.getControl('n30').value = maxExp ? (nowExp / maxExp) * 100 : 0;
  }

  /** Only ever shows: a function that was opened stays. */
  private refreshFuncEnter() {
    this.idlePanel.onQuickBattleInfo();
    if (this.player.lv >= strongerFrom) this.getControl('n29').visible = true;
    for (const { path, func } of entrances) {
      if (func && this.functions.isFuncOpen(func)) this.control(path).visible = true;
    }
    if (this.functions.isFuncOpen(FuncOpen.barracks)) this.getControlByPath('n0.n29').visible = true;
    if (this.functions.isFuncOpen(FuncOpen.bingzhuang)) this.getControlByPath('n9.n27.n21').enabled = true;
    this.sortFunctions();
  }

  private refreshYunYingFunctionEnter() {
    for (const { id, type } of this.functions.arrayOpenedYunYingFunc) {
      const entrance = entrances.find(({ operational }) => operational === id);
      if (entrance) this.control(entrance.path).visible = type === 1;
    }
    this.sortFunctions();
  }

  private refreshFuncEnterByDays() {
    const { unLockFuncMsg } = this.functions;
    if (!unLockFuncMsg) return;
    for (const { id, flag } of unLockFuncMsg.itemArr) {
      const entrance = entrances.find(({ byDay }) => byDay === id);
      if (entrance) this.control(entrance.path).visible = flag === 1;
    }
    this.showNextUnlock();
    this.sortFunctions();
  }

  private showNextUnlock() {
    const next = this.functions.isFuncOpen(FuncOpen.abilityUnlock) ? this.functions.getNextFuncOpenByDays() : null;
    this.getControl('n28').visible = !!next;
    if (!next) return;
    const ready = (this.functions.createRoleDays ?? 0) >= next.OpenDay;
    this.getControlByPath('n28.n2').url = ready ? 'ui://Main/kaiqi_1' : 'ui://Main/kaiqi_2';
    this.getControlByPath('n28.n9').url = next.Icon;
  }

  private onRedPointRefresh() {
    const lit = (kinds: RedPoint[]) => kinds.some((kind) => this.redPoints.hasRedPoint(kind));
    for (const { path, red, dot = 'n100' } of entrances) {
      if (red) this.control(`${path}.${dot}`).visible = lit(red);
    }
    const bag = DataMgr.Instance.getData(DataBag);
    const canDig = excavationItems.some((id) => bag.getItemNumByBaseId(id) >= 40);
    this.getControlByPath('n9.n27.n20.n100').visible = canDig || lit([RedPoint.shengQi]);
    const atHome = lit(cityRedPoints) && SceneMgr.Instance.curSceneName !== 'InnerScene';
    this.getControlByPath('n14.n0.n100').visible = atHome;
    this.getControlByPath('n12.n0.n100').visible = atHome;
    this.getControlByPath('n10.n23.n18').visible = lit([RedPoint.weChatSub]);
    this.getControl('n22').visible = lit([RedPoint.resBack]);
    const rank = this.redPoints.getRedPointNum(RedPoint.qianrendi) ?? 0;
    if (rank > 0) this.getControlByPath('n10.n22.n19.n2').text = String(rank);
    this.chest.updateVisibility();
    this.sortFunctions();
  }

  private onNPCRedPointRefresh() {
    this.getControlByPath('n13.n0.n100').visible = this.main.npcRedPoints.length > 0;
  }

  private onShowDierJueseshifoukaiqi() {
    const data = DataMgr.Instance.getData(DataDierJueseRenwu).getKaiqiData();
    if (data) this.getControlByPath('n10.n23.n3').visible = data.displayFlag !== 0;
    this.sortFunctions();
  }

  private onBtnInnerCity() {
    if (SceneMgr.Instance.curSceneName === 'InnerScene') this.changeToMainCity();
    else void this.enterInnerCity();
  }

  private async enterInnerCity() {
    if (hasScene('InnerScene')) SceneMgr.Instance.changeScene(await sceneClass('InnerScene'));
  }

  /** The server's answer changes the scene. */
  private changeToMainCity() {
    const [x, y] = cityCells[CommonFunc.randomInt(0, cityCells.length - 1)];
    GameCommonFunc.goToMainCity(x, y);
  }

  private receiveNewPrivateChat(chatName: string) {
    if (DialogMgr.Instance.dialogVisiable('DialogPrivateChat')) return;
    this.chatName = chatName;
    this.getControlByPath('n0.message').visible = true;
  }

  private onClickPrivateChat() {
    this.getControlByPath('n0.message').visible = false;
    void openFeature('DialogPrivateChat', this.chatName);
  }

  private onQuickBattleInfo() {
    this.idlePanel.onQuickBattleInfo();
  }

  private onLvlUpTipsShow() {
    this.levelUp.onLvlUpTipsShow();
  }

  private onShowReward(items: { id: number; num: number }[]) {
    this.rewards.onShowReward(items);
  }

  private onShowGoldAndExpAnim() {
    const clip = this.getControlByPath('n9.coins');
    clip.visible = true;
    clip.playOnce(() => {
      clip.visible = false;
    });
  }

  private onRefreshNotable() {
    this.notable.onRefreshNotable();
  }

  private onmeiribaoxiangRet() {
    this.chest.onmeiribaoxiangRet();
  }

  private refreshBuduiNum(num: number) {
    this.troops.refreshBuduiNum(num);
  }

  onPause() {
    super.onPause();
    this.listen('removeListener');
    this.chest.stop();
    this.rewards.stop();
    this.levelUp.stop();
    this.getControlByPath('n9.coins').visible = false;
  }

  onDestroy() {
    super.onDestroy();
    if (!this.isInit) return;
    this.notable.destroy();
    EventSystem.Instance.GameEvent.removeListener(GameEventType.expChange, this.refreshExpBar, this);
    EventSystem.Instance.GameEvent.removeListener(
      GameEventType.dierjueseshifoukaiqi,
      this.onShowDierJueseshifoukaiqi,
      this,
    );
    this.redPoints.event.removeListener(DataRedPoint.redPointRefresh, this.onRedPointRefresh, this);
  }
}
