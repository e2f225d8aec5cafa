import { CommonCfg, GameConfig } from '../constants/config';
import { GameEventType } from '../constants/events';
import { DataFunctionOpen } from '../data/functions/functions';
import { DataMain } from '../data/functions/main';
import { DataRedPoint } from '../data/functions/redPoints';
import { DataAutoFight } from '../data/idle/idle';
import { DataGuaiGuai } from '../data/pets/companions';
import { DataExp } from '../data/player/exp';
import { DataPlayer } from '../data/player/player';
import { GameDBCfg } from '../data/tables';
import { DataBuDui } from '../data/troops/troops';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { DialogMgr, show } from '../framework/dialogs';
import { EventSystem, type GameEvent, type Listener, SystemEventType } from '../framework/events';
import { SceneMgr } from '../framework/scenes';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import { DailyChest } from './dailyChest';
import { EntranceRows } from './entranceRows';
import { LevelUpTips, NotableLine, QuestDone, RewardQueue } from './feedback';
import { IdlePanel } from './idlePanel';
import { openFeature } from './open';
import { MainUIType, SceneButtons } from './sceneButtons';
import { TroopBar } from './troopBar';
import { UpgradeStrip } from './upgradeStrip';

type Hearing = [channel: GameEvent, event: string, listener: Listener, owner: object];

/** The main screen: the way to nearly every feature, over the idle scene, the inner city and the main city. */
export class DialogMain extends BaseDialog<'Main.DialogMain'> {
  private readonly main = model(DataMain);

  private entrances!: EntranceRows;
  private scenes!: SceneButtons;
  private idlePanel!: IdlePanel;
  private chest!: DailyChest;
  private rewards!: RewardQueue;
  private levelUp!: LevelUpTips;
  private questDone!: QuestDone;
  private notable!: NotableLine;
  private upgrade!: UpgradeStrip;
  private troops!: TroopBar;
  private chatName = '';

  onInit() {
    super.onInit();
    this.entrances = new EntranceRows(this);
    this.scenes = new SceneButtons(this);
    this.idlePanel = new IdlePanel(this);
    this.chest = new DailyChest(this);
    this.rewards = new RewardQueue(this);
    this.levelUp = new LevelUpTips(this);
    this.questDone = new QuestDone(this);
    this.notable = new NotableLine(this);
    this.upgrade = new UpgradeStrip(this);
    this.troops = new TroopBar(this);
    for (const path of ['n0.message', 'n0.n29', 'n13.n0.n100'] as const) this.getControlByPath(path).visible = false;
    // Quests and bounties show themselves once the player has some.
    this.getControlByPath('n5.tracker').visible = false;
    this.getControlByPath('n0.message').onClick(this.onClickPrivateChat, this);
    this.bindDebugButtons();
    this.listen('addListener', this.heardAlways());
    this.entrances.onShowDierJueseshifoukaiqi();
    this.reSize();
  }

  private bindDebugButtons() {
    this.getControl('n17').visible = GameConfig.debug;
    this.getControlByPath('n17.gm').onClick(() => void openFeature('DialogGMPanel'), this);
    const fight = () => send(new Msg.tiaozhanguanka({ guanka: 1, guankaleixing: 1 }));
    this.getControlByPath('n17.fight').onClick(fight, this);
  }

  private heardAlways(): Hearing[] {
    const { GameEvent } = EventSystem.Instance;
    const { redPointRefresh } = DataRedPoint;
    const { entrances, chest } = this;
    return [
      [GameEvent, GameEventType.expChange, this.refreshExpBar, this],
      [GameEvent, GameEventType.dierjueseshifoukaiqi, entrances.onShowDierJueseshifoukaiqi, entrances],
      [model(DataRedPoint).event, redPointRefresh, entrances.onRedPointRefresh, entrances],
      [model(DataRedPoint).event, redPointRefresh, chest.updateVisibility, chest],
    ];
  }

  private heardWhileShown(): Hearing[] {
    const { GameEvent } = EventSystem.Instance;
    const { entrances, idlePanel } = this;
    const player = model(DataPlayer).event;
    const idle = model(DataAutoFight).event;
    return [
      [idle, DataAutoFight.refreshQuickBattleInfo, idlePanel.onQuickBattleInfo, idlePanel],
      [player, DataPlayer.refreshLv, this.levelUp.onLvlUpTipsShow, this.levelUp],
      [this.main.event, DataMain.onNPCRedPointsRefresh, this.onNPCRedPointRefresh, this],
      [GameEvent, GameEventType.refreshFunctionEnter, entrances.refreshFuncEnter, entrances],
      [GameEvent, GameEventType.refreshFunctionEnter, idlePanel.onQuickBattleInfo, idlePanel],
      [GameEvent, GameEventType.refreshYunYingFunctionEnter, entrances.refreshYunYingFunctionEnter, entrances],
      [GameEvent, GameEventType.refreshFuncEnterByDays, entrances.refreshFuncEnterByDays, entrances],
      [GameEvent, GameEventType.hideDialogMainBattleBtn, this.scenes.hideOrShowBattleBtn, this.scenes],
      [GameEvent, GameEventType.showGuaJiaReward, this.rewards.onShowReward, this.rewards],
      [GameEvent, GameEventType.showGoldAndExpAnim, this.onShowGoldAndExpAnim, this],
      [GameEvent, GameEventType.newPrivateChat, this.receiveNewPrivateChat, this],
      [GameEvent, GameEventType.refreshNotable, this.notable.onRefreshNotable, this.notable],
      [GameEvent, GameEventType.dailyBox, this.chest.onmeiribaoxiangRet, this.chest],
      [GameEvent, GameEventType.completeMainQuest, this.onQuestComplete, this],
      [GameEvent, GameEventType.buduiNumChange, this.troops.refreshBuduiNum, this.troops],
      [GameEvent, GameEventType.refreshBuildCanUpgrade, this.upgrade.refreshCanUpgradeBuilding, this.upgrade],
      [GameEvent, SystemEventType.sceneChanged, this.onSceneChanged, this],
    ];
  }

  private listen(how: 'addListener' | 'removeListener', hearings: Hearing[]) {
    for (const [channel, event, listener, owner] of hearings) channel[how](event, listener, owner);
  }

  /** A phone whose camera cuts into the screen: what stands at the edges moves in. */
  private reSize() {
    if (!CommonCfg.iphoneX) return;
    for (const name of ['n5', 'n18', 'n29', 'n22'] as const) this.getControl(name).x += 50;
    for (const name of ['n9', 'n14', 'n12', 'n28'] as const) this.getControl(name).x -= 50;
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.entrances.refresh();
    this.troops.refreshBuduiNum(model(DataBuDui).currentBattleNum);
    this.idlePanel.onQuickBattleInfo();
    this.listen('addListener', this.heardWhileShown());
    this.askServer();
    this.refreshExpBar();
    this.levelUp.onLvlUpTipsShow();
    this.notable.onRefreshNotable();
    this.chest.onmeiribaoxiangRet();
    this.upgrade.refreshCanUpgradeBuilding();
    if (this.scenes.refresh() === MainUIType.AutoFight) this.idlePanel.refreshAutoFight();
  }

  private askServer() {
    const requests = [
      new Msg.buduihuoqushuju(),
      new Msg.meiribaoxiangtest({ type: 1 }),
      new Msg.gongNengYuGao({ type: 0 }),
      new Msg.tianfuhuoqushuju({ type: 1 }),
    ];
    for (const request of requests) send(request);
  }

  private refreshExpBar() {
    const { nowExp, maxExp } = model(DataExp);
    this.getControl('n30').value = maxExp ? (nowExp / maxExp) * 100 : 0;
  }

  private onNPCRedPointRefresh() {
    this.getControlByPath('n13.n0.n100').visible = this.main.npcRedPoints.length > 0;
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

  private onShowGoldAndExpAnim() {
    const clip = this.getControlByPath('n9.coins');
    clip.visible = true;
    clip.playOnce(() => {
      clip.visible = false;
    });
  }

  private onQuestComplete(questId: number) {
    this.questDone.play();
    const opened = GameDBCfg.Instance.getQuestCfg(questId)?.FuncOpenId;
    if (opened) model(DataFunctionOpen).newFuntionOpen(opened);
  }

  /** Back from the forest, the player sees once what he has caught. */
  private onSceneChanged() {
    const companions = model(DataGuaiGuai);
    if (SceneMgr.Instance.loading || SceneMgr.Instance.curSceneName !== 'MainCityScene') return;
    const caught = companions.dataForest?.yizhua ?? [];
    companions.dataForest = undefined;
    if (caught.length > 0) show('DialogGuaiGuaiHuode', caught);
  }

  onPause() {
    super.onPause();
    this.listen('removeListener', this.heardWhileShown());
    for (const part of [this.chest, this.rewards, this.levelUp, this.questDone, this.upgrade]) part.stop();
    this.getControlByPath('n9.coins').visible = false;
  }

  onDestroy() {
    super.onDestroy();
    if (!this.isInit) return;
    this.notable.destroy();
    this.listen('removeListener', this.heardAlways());
  }
}
