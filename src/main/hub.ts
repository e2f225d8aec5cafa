/*
 * Assembles the main screen from part objects and passes events and the dialog's lifecycle on to
 * them. `onInit` creates the parts and registers the events that matter even while the screen is
 * hidden. Each `onResume` fills the screen from the models, registers the remaining events and
 * asks the server for news; `onPause` stops what is still moving. The parts keep their own state
 * and reach their controls through this dialog, which itself remembers little more than who wrote
 * last.
 */
import { GameCommonFunc, type Reward } from '../common/game';
import { CommonCfg, GameConfig } from '../constants/config';
import { GameEventType } from '../constants/events';
import { DataMain } from '../data/functions/cityNews';
import { DataFunctionOpen } from '../data/functions/functions';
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
import { EventSystem, SystemEventType } from '../framework/events';
import { inTurn, Moment } from '../framework/moments';
import { SceneMgr } from '../framework/scenes';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import { BountyLine } from './bountyLine';
import { DailyChest } from './dailyChest';
import { EntranceRows } from './entranceRows';
import { LevelUpTips, NotableLine, QuestDone, RewardQueue } from './feedback';
import { IdlePanel } from './idlePanel';
import { QuestLine } from './questLine';
import { RingLine } from './ringLine';
import { MainUIType, SceneButtons } from './sceneButtons';
import { TroopBar } from './troopBar';
import { UpgradeStrip } from './upgradeStrip';

/** The screen's controls. */
const part = {
  quests: 'n5',
  chest: 'n18',
  stronger: 'n29',
  retrieve: 'n22',
  functions: 'n9.n27',
  waysWhileIdling: 'n14',
  ways: 'n12',
  message: 'n0.message',
  troops: 'n0.n29',
  mapDot: 'n13.n0.n100',
  exp: 'n30',
} as const;

/** The main screen: the way to nearly every feature, over the idle scene, the inner city and the main city. */
export class DialogMain extends BaseDialog<'Main.DialogMain'> {
  private readonly main = model(DataMain);

  /**
   * The parts are created in `onInit` and not here, because some of their constructors already
   * look up controls. Nothing may use them before that.
   */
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
  private quest!: QuestLine;
  private ring!: RingLine;
  private bounty!: BountyLine;
  /**
   * The sender from the latest event, for the click on the message button. A newer message
   * replaces the name.
   */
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
    this.quest = new QuestLine(this);
    this.ring = new RingLine(this);
    this.bounty = new BountyLine(this);
    // Each waits for its own news: the message button for a private chat, the troops for their
    // function to open, the dot on the map for red points of NPCs.
    for (const path of [part.message, part.troops, part.mapDot]) this.getControlByPath(path).visible = false;
    this.getControlByPath(part.message).onClick(this.onClickPrivateChat, this);
    this.bindDebugButtons();
    this.hearAlways();
    // `EntranceRows.refresh` leaves this entrance out, so it gets its first state here and later
    // ones through the event.
    this.entrances.onShowDierJueseshifoukaiqi();
    // Shifts the controls relative to where they are, so it may run only once: a second run would
    // move them by 100 instead of 50.
    this.reSize();
  }

  private bindDebugButtons() {
    // Both buttons below are children of 'n17', so hiding it takes them away too.
    this.getControl('n17').visible = GameConfig.debug;
    this.getControlByPath('n17.gm').onClick(() => void show('DialogGMPanel'), this);
    const fight = () => send(new Msg.tiaozhanguanka({ guanka: 1, guankaleixing: 1 }));
    this.getControlByPath('n17.fight').onClick(fight, this);
  }

  /**
   * Called once, from `onInit`. Handlers belong here if their event can come while the screen is
   * hidden and would otherwise be lost.
   */
  private hearAlways() {
    const { entrances, chest } = this;
    const redPoints = model(DataRedPoint).event;
    this.on(GameEventType.expChange, this.refreshExpBar);
    this.on(GameEventType.zhuxianrenwu, () => this.quest.refreshZhuxian());
    this.on(GameEventType.completeMainQuest, this.onQuestComplete);
    // After a fight the reward arrives while the next scene still loads and this screen is hidden.
    this.on(GameEventType.huanrenwuJiangli, ({ jl }) => GameCommonFunc.showRewardEffect(jl));
    this.on(GameEventType.dierjueseshifoukaiqi, () => entrances.onShowDierJueseshifoukaiqi());
    this.on(DataRedPoint.redPointRefresh, () => entrances.onRedPointRefresh(), redPoints);
    // The chest listens as well as the entrances, because a negative red-point count hides it.
    this.on(DataRedPoint.redPointRefresh, () => chest.updateVisibility(), redPoints);
  }

  /**
   * Called from each `onResume`. Events missed in between are made up for there by direct calls to
   * many of the same methods, so a new handler that shows lasting state probably needs such a call
   * too.
   */
  private hearWhileShown() {
    const { entrances, idlePanel } = this;
    this.on(DataAutoFight.refreshQuickBattleInfo, () => idlePanel.onQuickBattleInfo(), model(DataAutoFight).event);
    this.on(DataPlayer.refreshLv, () => this.levelUp.onLvlUpTipsShow(), model(DataPlayer).event);
    this.on(DataMain.onNPCRedPointsRefresh, this.onNPCRedPointRefresh, this.main.event);
    this.on(GameEventType.refreshFunctionEnter, () => entrances.refreshFuncEnter());
    this.on(GameEventType.refreshFunctionEnter, () => idlePanel.onQuickBattleInfo());
    this.on(GameEventType.refreshYunYingFunctionEnter, () => entrances.refreshYunYingFunctionEnter());
    this.on(GameEventType.refreshFuncEnterByDays, () => entrances.refreshFuncEnterByDays());
    this.on(GameEventType.hideDialogMainBattleBtn, (shows: boolean) => this.scenes.hideOrShowBattleBtn(shows));
    this.on(GameEventType.showGuaJiaReward, (rewards: Reward[]) => this.rewards.onShowReward(rewards));
    this.on(GameEventType.showGoldAndExpAnim, () => this.getControlByPath('n9.coins').flash());
    this.on(GameEventType.newPrivateChat, this.receiveNewPrivateChat);
    this.on(GameEventType.refreshNotable, () => this.notable.onRefreshNotable());
    // A line that was held back by somebody speaking would otherwise wait for the next
    // announcement or resume. An extra call does no harm, since it returns while a line is
    // crossing.
    this.on(SystemEventType.uncovered, () => this.notable.onRefreshNotable(), EventSystem.Instance.UIEvent);
    this.on(GameEventType.dailyBox, () => this.chest.onmeiribaoxiangRet());
    this.on(GameEventType.huanrenwu, () => this.ring.showHuanreu());
    this.on(GameEventType.bountiesChange, () => this.bounty.onXuanShangChange());
    this.on(GameEventType.buduiNumChange, (count: number) => this.troops.refreshBuduiNum(count));
    this.on(GameEventType.refreshBuildCanUpgrade, () => this.upgrade.refreshCanUpgradeBuilding());
    this.on(SystemEventType.sceneChanged, this.onSceneChanged);
  }

  /** On a phone whose camera cuts into the screen the controls at the edges move inwards. */
  private reSize() {
    if (!CommonCfg.iphoneX) return;
    for (const name of [part.quests, part.chest, part.stronger, part.retrieve]) this.getControl(name).x += 50;
    for (const name of [part.functions, part.waysWhileIdling, part.ways]) this.getControlByPath(name).x -= 50;
  }

  /**
   * Shows what the models already hold, without waiting for the answers to `askServer`.
   */
  onResume(data?: unknown) {
    super.onResume(data);
    this.entrances.refresh();
    this.troops.refreshBuduiNum(model(DataBuDui).currentBattleNum);
    this.idlePanel.onQuickBattleInfo();
    this.hearWhileShown();
    this.askServer();
    this.refreshExpBar();
    // Catches up on a level gained while the screen was away: with 12 remembered and 14 now, the
    // rise is shown. On the first call the remembered level is 0, so nothing appears.
    this.levelUp.onLvlUpTipsShow();
    this.notable.onRefreshNotable();
    this.chest.onmeiribaoxiangRet();
    this.ring.showHuanreu();
    this.bounty.onXuanShangChange();
    this.quest.resume();
    this.upgrade.refreshCanUpgradeBuilding();
    // The scene buttons are refreshed whatever the result; it only decides whether the idle panel
    // follows.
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
    // 30 of 120 gives 25, as the bar counts in percent. A maximum of 0 gives an empty bar instead
    // of a division by zero.
    this.getControl(part.exp).value = maxExp ? (nowExp / maxExp) * 100 : 0;
  }

  private onNPCRedPointRefresh() {
    this.getControlByPath(part.mapDot).visible = this.main.npcRedPoints.length > 0;
  }

  /**
   * While the chat dialog is open, the button stays as it is and the name isn't stored.
   */
  private receiveNewPrivateChat(chatName: string) {
    if (DialogMgr.Instance.dialogVisiable('DialogPrivateChat')) return;
    this.chatName = chatName;
    this.getControlByPath(part.message).visible = true;
  }

  private onClickPrivateChat() {
    this.getControlByPath(part.message).visible = false;
    void show('DialogPrivateChat', this.chatName);
  }

  /**
   * Celebrates every finished quest, but announces a function only if the quest's row names one.
   * The announcement goes through `inTurn`, together with a check of whether it is still running,
   * so that it doesn't mix with other news such as a new level.
   */
  private onQuestComplete(questId: number) {
    this.questDone.play();
    const opened = GameDBCfg.Instance.getQuestCfg(questId)?.FuncOpenId;
    if (!opened) return;
    const functions = model(DataFunctionOpen);
    inTurn(
      Moment.opened,
      () => functions.newFuntionOpen(opened),
      () => functions.isAnnouncing,
    );
  }

  /** Back from the monster forest, the player sees once what they have caught there. */
  private onSceneChanged() {
    const companions = model(DataGuaiGuai);
    // Returns before touching `dataForest`, so a catch is kept until the main city has finished
    // loading.
    if (SceneMgr.Instance.loading || SceneMgr.Instance.curSceneName !== 'MainCityScene') return;
    const caught = companions.dataForest?.yizhua ?? [];
    // Cleared before the dialog opens, so the next change of scene doesn't tell the same catch
    // again. An empty catch is cleared too, but without a dialog.
    companions.dataForest = undefined;
    if (caught.length > 0) show('DialogGuaiGuaiHuode', caught);
  }

  onPause() {
    super.onPause();
    // Inside the loop `part` is one of the objects and hides the constant with the control paths.
    // The announcements are left out on purpose of their own rule: a line under way runs to its
    // end, and the next one waits until the screen is back.
    for (const part of [this.chest, this.rewards, this.levelUp, this.questDone, this.quest, this.upgrade]) part.stop();
    this.getControlByPath('n9.coins').visible = false;
  }

  onDestroy() {
    super.onDestroy();
    // `notable` doesn't exist before `onInit`, so a dialog destroyed earlier has nothing to clear.
    // Otherwise the crossing text must be stopped, or its end would still reach for the band.
    if (this.isInit) this.notable.destroy();
  }
}
