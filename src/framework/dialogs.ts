import { gameClock } from '../engine/clock';
import type { Component } from '../ui/component';
import type { Control } from '../ui/control';
import { createFromUrl } from '../ui/packages';
import { uiRoot } from '../ui/root';
import { CommonFunc } from './common';
import type { AnyDialog, DialogSetting } from './dialog';
import { EventSystem, raise, SystemEventType } from './events';
import { Log } from './log';
import { ResMgr } from './resources';
import { TipsManager } from './tips';

const veil = 'DialogLoadingDlg';
const lowestOfFeatures = 30;
/** Of that layer, too, but only a strip that stays wherever the player goes. */
const aside = 'DialogRelive';

/** Maps the registered name of every screen to the data for its `onResume`. `app/screens.ts` fills it. */
// biome-ignore lint/suspicious/noEmptyInterface: see above
export interface Screens {}
export type ScreenName = keyof Screens;
export type ShownWith<N extends ScreenName> = undefined extends Screens[N] ? [data?: Screens[N]] : [data: Screens[N]];

/** A screen from its first show on. While its code loads, it has no dialog yet. */
interface Live {
  dialog?: AnyDialog;
  /** What could not be loaded, for the log. */
  missing?: string;
}

/** Opens, hides and destroys every screen by its registered name. */
export class DialogMgr {
  /** An event of the game channel: how much of a screen has loaded, from 0 to 100. */
  static readonly refreshUIProgress = 'RL';
  static readonly Instance = new DialogMgr();

  private readonly dicDlgSettings = new Map<string, DialogSetting>();
  private readonly dicDialog = new Map<string, Live>();
  /** Counts the calls of `destroyAll`. */
  private round = 0;

  registerUI(setting: DialogSetting): void {
    this.dicDlgSettings.set(setting.regName, setting);
  }

  /** For names from tables. If you know the screen, use `show`, which checks the types. */
  async showDialog(dlgName: string, showInfo?: unknown, data?: unknown): Promise<void> {
    const setting = this.dicDlgSettings.get(dlgName);
    if (!setting) Log.error(`对话框配置文件加载失败  ${dlgName}`);
    else if (setting.showLoading) await this.showVeiled(setting, showInfo, data);
    else await this.showDialogAsync(dlgName, setting, undefined, showInfo, data);
  }

  /** The veil covers every show, not only the first, and stays for a moment. */
  private async showVeiled(setting: DialogSetting, showInfo: unknown, data: unknown): Promise<void> {
    const tell = (percent: number) => raise(DialogMgr.refreshUIProgress, percent);
    await this.showDialogAsync(veil, this.dicDlgSettings.get(veil)!);
    await this.showDialogAsync(setting.regName, setting, (fraction) => tell(fraction * 90), showInfo, data);
    tell(100);
    await CommonFunc.wait(100, this);
    this.hideDialog(veil);
  }

  /** Shows a screen without the veil. While the screen still loads, further calls do nothing. */
  async showDialogAsync(
    dlgName: string,
    setting: DialogSetting,
    progress?: (fraction: number) => void,
    _showInfo?: unknown,
    data?: unknown,
  ): Promise<void> {
    const live = this.dicDialog.get(dlgName);
    const appears = !this.dialogVisiable(dlgName);
    if (live?.dialog?.isInit) this.resume(live.dialog, data);
    else if (!live && !(await this.open(setting, progress, data))) return;
    EventSystem.Instance.UIEvent.dispatch(SystemEventType.onDialogOpen);
    // After the event, whose listeners may need the final positions of the controls.
    if (appears) this.getDlg(dlgName)?.root?.transitions.get('open')?.play();
  }

  /** Keeps the screen as it is for its next show. A screen that is still loading appears all the same. */
  hideDialog(dlgName: string): void {
    Log.todo('异步处理，对话框加载是异步的所以这里要处理');
    const dialog = this.getDlg(dlgName);
    if (!dialog?.isInit || !dialog.root?.parent) return;
    attempt(() => dialog.onPause());
    dialog.stopHearing();
    dialog.root.visible = false;
    dialog.root.removeFromParent();
    EventSystem.Instance.UIEvent.dispatch(SystemEventType.uncovered);
  }

  /** The next show creates it again. The package stays loaded, whatever the flag says. */
  destroyDialog(dlgName: string, _unloadPackage = true): void {
    if (!this.dicDialog.has(dlgName)) return;
    const dialog = this.getDlg(dlgName);
    this.hideDialog(dlgName);
    this.dicDialog.delete(dlgName);
    if (!dialog) return;
    attempt(() => dialog.onDestroy());
    dialog.endHearing();
    dialog.root?.dispose();
    dialog.root = undefined;
  }

  /** For a relogin. Code that still waits for a screen never resumes, as it might open another one over the login. */
  destroyAll(): void {
    this.round++;
    gameClock.clearAll(this);
    for (const dlgName of [...this.dicDialog.keys()]) this.destroyDialog(dlgName, false);
  }

  /** A screen that is still loading has no `root` yet. */
  getDlg(dlgName: string): AnyDialog | undefined {
    return this.dicDialog.get(dlgName)?.dialog;
  }

  cacheDlg(dlgName: string, dialog: AnyDialog): void {
    this.dicDialog.set(dlgName, { dialog });
  }

  dialogVisiable(dlgName: string): boolean {
    return this.getDlg(dlgName)?.root?.visible ?? false;
  }

  /** Whether a screen of a feature, or a question, covers the scene. */
  get coversScene(): boolean {
    const isWindow = (name: string) =>
      name !== aside && (this.dicDlgSettings.get(name)?.layer ?? 0) >= lowestOfFeatures;
    return [...this.dicDialog.keys()].some((name) => isWindow(name) && this.dialogVisiable(name));
  }

  /** Checks only the control itself: the screen around it may be hidden. */
  elementVisiable(dlgName: string, panelName: string | undefined, path: string): boolean {
    return this.find(dlgName, panelName, path)?.visible ?? false;
  }

  /** Returns a control of a visible screen. Without a panel's name the path starts at the screen. */
  getElemenmt(dlgName: string, panelName: string | undefined, path: string): Control | null {
    return this.dialogVisiable(dlgName) ? (this.find(dlgName, panelName, path) ?? null) : null;
  }

  private find(dlgName: string, panelName: string | undefined, path: string): Control | undefined {
    const dialog = this.getDlg(dlgName);
    const holder = panelName ? dialog?.getPanel(panelName) : dialog;
    return holder?.root?.getChildByPath(path);
  }

  /** The first show of a screen. Returns whether it has opened. */
  private async open(setting: DialogSetting, progress?: (fraction: number) => void, data?: unknown): Promise<boolean> {
    const { round } = this;
    const live: Live = {};
    this.dicDialog.set(setting.regName, live);
    const root = await this.load(setting, live, progress).catch(reportError);
    if (round !== this.round) return new Promise(() => {});
    if (!this.isLive(setting, live)) return false;

    const { dialog } = live;
    if (dialog && root && attempt(() => this.build(dialog, root, setting))) {
      this.resume(dialog, data);
      return true;
    }
    // A broken screen could cover the game for ever. The next show tries again.
    TipsManager.Instance.addTips('没有载入完整，请稍后再试');
    Log.error(`界面无法打开  ${setting.regName}${live.missing ? `：${live.missing}` : ''}`);
    this.destroyDialog(setting.regName);
    return false;
  }

  /** Loads code and package at the same time. Stops if the screen is destroyed meanwhile. */
  private async load(setting: DialogSetting, live: Live, progress?: (fraction: number) => void) {
    const loading = ResMgr.Instance.loadUIPackageAsync(setting.packageAddress, progress);
    const code = setting.dlgCls();
    const Cls = code instanceof Promise ? await code : code;
    if (!this.isLive(setting, live)) return undefined;
    if (!Cls) {
      live.missing = '所属目录的 screens.ts 里没有这个类';
      return undefined;
    }
    live.dialog = new Cls();
    live.dialog.dlgName = setting.regName;
    const isLoaded = await loading;
    if (!this.isLive(setting, live)) return undefined;
    const { packageName, comName } = setting;
    const root = isLoaded ? (createFromUrl(`ui://${packageName}/${comName}`) as Component | undefined) : undefined;
    if (!root) live.missing = isLoaded ? `界面包 ${packageName} 里没有组件 ${comName}` : `没有界面包 ${packageName}`;
    return root;
  }

  private isLive(setting: DialogSetting, live: Live): boolean {
    return this.dicDialog.get(setting.regName) === live;
  }

  private build(dialog: AnyDialog, root: Component, setting: DialogSetting): void {
    root.name = setting.regName;
    root.node.name = setting.regName;
    root.sortingOrder = setting.layer;
    root.setPivot(0.5, 0.5);
    dialog.root = root;
    dialog.setting = setting;
    root.fullScreen();
    dialog.onInit();
    dialog.keepHearing();
    dialog.isInit = true;
  }

  /** Shows the screen on top of its layer. */
  private resume(dialog: AnyDialog, data: unknown): void {
    const root = dialog.root!;
    uiRoot.addChild(root);
    root.fullScreen();
    root.visible = true;
    dialog.stopHearing();
    attempt(() => dialog.onResume(data));
  }
}

/** Reports errors of a screen, so that the veil lifts and the game goes on. */
function attempt(step: () => void): boolean {
  try {
    step();
    return true;
  } catch (error) {
    reportError(error);
    return false;
  }
}

/** Opens a screen. `data` goes to its `onResume`. Resolves when the screen is open or has failed to open. */
export function show<N extends ScreenName>(dlgName: N, ...[data]: ShownWith<N>): Promise<void> {
  return DialogMgr.Instance.showDialog(dlgName, undefined, data);
}
