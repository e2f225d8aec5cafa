/*
 * Ends a fight: shows the banner and the toll, then leads the player away. begin() waits, shows
 * the result and calls leaveFight(), which looks up a route by the kind of fight. It then checks
 * at intervals whether the scene has really changed, and asks for the idle map if nothing leads
 * on. Maze fights skip the routes and go straight to their own screen. follow() names a closing
 * screen, and while that is visible the idle map isn't asked for.
 */
import { GameCommonFunc } from '../../common/game';
import { GuildLogic } from '../../common/guild';
import { askForIdleMap, goToBossCamp, isUnderWay, travel } from '../../common/travel';
import { Result, SceneType } from '../../constants/battles';
import { GuildBossRequest } from '../../constants/guild';
import { MapId } from '../../constants/maps';
import { QuestRequest } from '../../constants/quests';
import { DataBattle } from '../../data/battle';
import { GuideMgr } from '../../data/guide/guide';
import { DataAutoFight } from '../../data/idle/idle';
import { DataCampaign } from '../../data/modes/campaign';
import { DataRenWu } from '../../data/quests/quests';
import { GameDBCfg } from '../../data/tables';
import { gameClock, plainClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { DialogMgr, type ScreenName, show } from '../../framework/dialogs';
import { Log } from '../../framework/log';
import { SceneMgr } from '../../framework/scenes';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { createComponent } from '../../ui/packages';
import type { DialogFight } from './fight';

type Report = Msg.tiaozhanguankajiegou;

const bannerDelay = 1000;
const leaveDelay = 3000;
const leaveMazeDelay = 2500;
/**
 * By outcome. Another value shows no banner, though the toll may still appear.
 */
const banners: Record<number, 'shengli' | 'shibai' | undefined> = { 1: 'shengli', 2: 'shibai' };
const bannerLift = 100;
const guard = 10001;
/** If the scene hasn't changed by then, and nothing is under way, it won't any more. */
const patience = 6000;

/** To the inner city, and there to the screens from which the fight was begun. */
const home = (...screens: ScreenName[]) =>
  SceneMgr.Instance.changeScene('InnerScene', undefined, () => {
    // Opened in the callback of the scene change, in the order given.
    for (const screen of screens) DialogMgr.Instance.showDialog(screen);
  });
const city = (x: number, y: number, screen?: ScreenName) => {
  travel({ mapid: MapId.mainCity, x, y });
  if (screen) DialogMgr.Instance.showDialog(screen);
};

/**
 * A kind without an entry does nothing at first; the check in leaveFight then brings the player to
 * the idle map.
 */
const routes: Partial<Record<number, (result: Report) => unknown>> = {
  [SceneType.common]: () => home(),
  [SceneType.autoFight]: ({ guanka }) => {
    // A defeat stops the next idle fight from being entered automatically.
    if (guanka === Result.lost) model(DataAutoFight).isAutoEnterFight = false;
    askForIdleMap();
  },
  [SceneType.battleLv]: ({ guanka, guankaid }) => {
    // Any outcome but a defeat counts as passed.
    if (guanka !== Result.lost) model(DataCampaign).addPassedLevel(guankaid);
    const { PositionX = 0, PositionY = 0 } = GameDBCfg.Instance.getNpcCfg(guard) ?? {};
    model(DataBattle).showDialogGuanQia = true;
    // One step above the guard: if he stands at (50, 40), the player goes to (50, 39).
    city(PositionX, PositionY - 1, 'DIalogguanka');
  },
  [SceneType.lab]: () => home('DialogShiYanShi'),
  [SceneType.guide]: () => {
    if (GuideMgr.Instance.isArriving) GameCommonFunc.goToMainCityRandom();
    else SceneMgr.Instance.changeScene('PlotScene');
  },
  [SceneType.boss]: goToBossCamp,
  [SceneType.wabao]: () => city(79, 63, 'Dialogwabao'),
  [SceneType.dailyCopy]: () => city(85, 80),
  [SceneType.petCopy]: () => city(152, 58),
  [SceneType.babieTa]: () => city(107, 73, 'Dialogbabieta'),
  [SceneType.qianrenDi]: () => home('Dialogqianrendi'),
  [SceneType.resBattle]: () => travel({ mapid: MapId.mine }),
  [SceneType.huanrenwu]: () => {
    city(64, 35);
    // The report is sent only if there is a ring quest with an id; the journey happens either way.
    const id = model(DataRenWu).datahuanRenwu?.id;
    if (id) send(new Msg.questmianban({ type: QuestRequest.reportRing, id }));
  },
  [SceneType.tianjietanxian]: () => GameCommonFunc.goToSkyAdventure(),
  [SceneType.nvshenfuben]: () => city(110, 82),
  [SceneType.gonghuiBoss]: () => {
    SceneMgr.Instance.changeScene('InnerScene', undefined, () => {
      show('DialogGuild');
      GuildLogic.Instance.openGuildBoss(GuildBossRequest.look);
    });
  },
  [SceneType.resourcesTransport]: () => city(107, 73, 'DialogResourcesTransport'),
  [SceneType.zhanchang]: () => travel({ mapid: MapId.battleground }),
};

/** Leads back to where the fight was begun, or to the idle map if that leads nowhere. */
function leaveFight(result: Report, isLedOn = () => false): void {
  // Remembered before the route runs, because a route may change the scene, and goOn compares
  // against the field of the fight.
  const field = SceneMgr.Instance.curScene;
  routes[result.guankaleixing]?.(result);
  const goOn = () => {
    const { curScene, loading } = SceneMgr.Instance;
    // Another scene means that the route has worked, and the checks end.
    if (curScene !== field) return;
    // The fight may be over before its scene has loaded, and the server may take its time.
    if (loading || isUnderWay()) plainClock.once(patience, leaveFight, goOn);
    else if (!isLedOn()) askForIdleMap();
  };
  // Uses plainClock, so the wait doesn't depend on the fight speed that Pace sets on gameClock.
  plainClock.once(patience, leaveFight, goOn);
}

/** What the fight has cost and brought: lost troops and soul points. */
interface Toll {
  guanka: number;
  num1: number;
  num2: number;
}

/** The banner over the field, and then the way back. Each fight ends once. */
export class Ending {
  /**
   * Never set back, so a second result is ignored and each fight needs its own Ending.
   */
  private hasBegun = false;
  private follower?: ScreenName;

  constructor(private readonly dialog: DialogFight) {}

  begin(result: Report) {
    if (this.hasBegun) return;
    this.hasBegun = true;
    model(DataBattle).setAutoBattleState();
    gameClock.once(bannerDelay, this, () => this.show(result));
    // Counted from the same moment as the banner, which leaves it two seconds on the field.
    gameClock.once(leaveDelay, this, () => leaveFight(result, this.isLedOn));
  }

  beginInMaze(result: Msg.dixiamigongtiaozhanjieshu) {
    if (this.hasBegun) return;
    this.hasBegun = true;
    Log.info('迷宫战斗结果');
    model(DataBattle).setAutoBattleState();
    // The banner comes at once here, and the scene changes 2.5 seconds later.
    this.show(result);
    gameClock.once(leaveMazeDelay, this, () => {
      SceneMgr.Instance.changeScene('InnerScene', undefined, () => show('DialogMaze', { result }));
    });
  }

  /** Some fights end with a screen of their own, which also knows the way out. */
  follow(screen: ScreenName, message: unknown, ms: number) {
    // Set at once although the screen comes later; isLedOn also asks whether it is visible.
    this.follower = screen;
    gameClock.once(ms, this, () => DialogMgr.Instance.showDialog(screen, undefined, message));
  }

  /**
   * Handed over as a bare function and called only after the first wait, so it must keep its
   * "this" and read the state at that time.
   */
  private readonly isLedOn = () => !!this.follower && DialogMgr.Instance.dialogVisiable(this.follower);

  private show({ guanka, num1, num2 }: Toll) {
    this.dialog.hidePanel('PanelBuff');
    const name = banners[guanka];
    if (name) {
      const banner = createComponent('Zhandou', name as 'shengli');
      const { root } = this.dialog;
      // Centred, then lifted: with a root 1000 high and a banner of 200, y is 800 / 2 - 100 = 300.
      banner.setPosition((root!.width - banner.width) / 2, (root!.height - banner.height) / 2 - bannerLift);
      root!.addChild(banner);
      banner.getChild('n0').playOnce();
      banner.getTransition('open').play();
    }
    // When the first number is 0 or missing the panel stays hidden, whatever the second one is.
    if (!num1) return;
    // News has hidden this panel and placed it above the banner.
    const toll = this.dialog.getControl('n99');
    toll.getChild('n2').text = num1;
    toll.getChild('n3').text = num2;
    toll.visible = true;
  }
}
