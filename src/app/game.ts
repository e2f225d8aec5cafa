import { GameCommonFunc } from '../common/game';
import { ShowRewardEffectMgr } from '../common/lateRewards';
import { loadGame } from '../common/packages';
import { isUnderWay } from '../common/travel';
import { CommonCfg } from '../constants/config';
import { GameEventType } from '../constants/events';
import { buildStamp, Platform } from '../constants/platform';
import { settings } from '../constants/settings';
import { GuideMgr } from '../data/guide/guide';
import { GameDBCfg } from '../data/tables';
import { plainClock } from '../engine/clock';
import { addFonts } from '../engine/fonts';
import { loader } from '../engine/loader';
import { stage } from '../engine/stage';
import { CommonFunc } from '../framework/common';
import { DialogMgr, show } from '../framework/dialogs';
import { EventSystem, raise, SystemEventType } from '../framework/events';
import { Input } from '../framework/input';
import { ResMgr } from '../framework/resources';
import { SceneMgr } from '../framework/scenes';
import { TipsManager } from '../framework/tips';
import { NetEngine } from '../net/engine';
import { uiRoot } from '../ui/root';
import { openConsole } from './console';
import { registerStandingHandlers } from './handlers';
import { loadAllRooms, registerScreens } from './registry';
import { loadAllScenes, registerScenes } from './scenes';

/** The packages of the login, and of alerts, which must also work when the connection is lost. */
const firstPackages = ['Common.first', 'ICON.first', 'tanchuang', 'Alert', 'DuahuakuangLoding'];

/** Milliseconds after the login screen until everything else starts to load. */
const restDelay = 200;

export function initGame(): void {
  console.error(buildStamp);
  openConsole();
  Input.init();
  CommonCfg.targetPlatform = settings.releaseResources ? Platform.MasterRelease : Platform.MasterDevelopment;
  loader.basePath = resourcePath();
  registerScreens();
  registerScenes();
  registerStandingHandlers();
  NetEngine.Instance.NetEvent.addListener(NetEngine.SOCKET_CLOSE, onSocketClose, NetEngine.Instance);
  EventSystem.Instance.GameEvent.addListener(SystemEventType.sceneFailed, onSceneFailed, SceneMgr.Instance);
}

function resourcePath(): string {
  if (CommonCfg.targetPlatform === Platform.MasterRelease) return settings.releaseResources;
  return CommonCfg.thirdPlatform ? loader.basePath : settings.developmentResources;
}

/** Loads what all screens need and opens the login. */
export async function enterGame(): Promise<void> {
  uiRoot.node.name = 'UI';
  stage.root.addChild(uiRoot.fullScreen().node);
  await show('DialogLoading');
  showProgress(10);
  await loadPacks();
  const packages = ResMgr.Instance.loadUIPackageAsync(firstPackages.map((name) => `res/ui/${name}`));
  await GameDBCfg.Instance.initAllCfg(50);
  showProgress(60);
  await packages;
  showProgress(90);
  await SceneMgr.Instance.changeScene('LoginScene');
  showProgress(100);
  await CommonFunc.wait(20, SceneMgr.Instance);
  DialogMgr.Instance.hideDialog('DialogLoading');

  // Creates it now, as it waits for a moment before its first tip.
  void TipsManager.Instance;
  GuideMgr.Instance.init();
  ShowRewardEffectMgr.Instance.init();
  plainClock.once(restDelay, enterGame, loadRest);
}

/** Loads everything else while the player logs in. */
function loadRest(): void {
  GameDBCfg.Instance.readAll();
  void loadGame();
  void loadAllRooms();
  void loadAllScenes();
  // The fonts for rare characters in players' texts. Their list is long, and the login doesn't need it.
  void addFonts('res/fonts/players.css');
}

/** Loads packs, which contain many small files each. */
async function loadPacks(): Promise<void> {
  const config = await loader.load<{ packs?: string[] }>('fileconfig.json');
  await Promise.all((config?.packs ?? []).map((address) => loader.loadPack(address)));
}

function showProgress(percent: number): void {
  raise(GameEventType.refreshGameProgress, percent);
}

/** Not called when the game itself closes the connection. */
function onSocketClose(): void {
  GameCommonFunc.offerRelogin('网络连接断开');
}

/** A broken scene may have no way out, or stay behind the loading screen. Some go back to another scene by themselves. */
function onSceneFailed(): void {
  if (!isUnderWay()) GameCommonFunc.offerRelogin('场景没有载入完整');
}
