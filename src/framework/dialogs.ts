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

/** Every screen by its registered name, with what it is shown with. `app/screens.ts` fills it. */
// biome-ignore lint/suspicious/noEmptyInterface: see above
export interface Screens {}
export type ScreenName = keyof Screens;
export type ShownWith<N extends ScreenName> = undefined extends Screens[N] ? [data?: Screens[N]] : [data: Screens[N]];

/** A screen from its first show on. Without a dialog its code is still on its way. */
interface Live {
  dialog?: AnyDialog;
  /** Which of its parts was not to be had. */
  missing?: string;
}

/** Opens, hides and destroys every screen by its registered name. */
export class DialogMgr {
  /** On the game channel, with 0 to 100, while the veil covers a show. */
  static readonly refreshUIProgress = 'RL';
  static readonly Instance = new DialogMgr();

  private readonly dicDlgSettings = new Map<string, DialogSetting>();
  private readonly dicDialog = new Map<string, Live>();
  /** Counts how often all screens were destroyed. */
  private round = 0;

  registerUI(setting: DialogSetting): void {
    this.dicDlgSettings.set(setting.regName, setting);
  }

  /** For names that come from tables; code that knows the screen uses `show`. */
  async showDialog(dlgName: string, showInfo?: unknown, data?: unknown): Promise<void> {
    const setting = this.dicDlgSettings.get(dlgName);
    if (!setting) Log.error(`对话框配置文件加载失败  ${dlgName}`);
    else if (setting.showLoading) await this.showVeiled(setting, showInfo, data);
    else await this.showDialogAsync(dlgName, setting, undefined, showInfo, data);
  }

  /** The veil comes with every show, not only the first, and stays for a moment. */
  private async showVeiled(setting: DialogSetting, showInfo: unknown, data: unknown): Promise<void> {
    const tell = (percent: number) => raise(DialogMgr.refreshUIProgress, percent);
    await this.showDialogAsync(veil, this.dicDlgSettings.get(veil)!);
    await this.showDialogAsync(setting.regName, setting, (fraction) => tell(fraction * 90), showInfo, data);
    tell(100);
    await CommonFunc.wait(100, this);
    this.hideDialog(veil);
  }

  /** One screen without its veil. While its first show is still loading, further ones change nothing. */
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
    // Last of all: until here whoever points at one of its controls finds it in its place.
    if (appears) this.getDlg(dlgName)?.root?.transitions.get('open')?.play();
  }

  /** The screen stays as it is for its next show. One that is still loading appears all the same. */
  hideDialog(dlgName: string): void {
    Log.todo('异步处理，对话框加载是异步的所以这里要处理');
    const dialog = this.getDlg(dlgName);
    if (!dialog?.isInit || !dialog.root?.parent) return;
    attempt(() => dialog.onPause());
    dialog.stopHearing();
    dialog.root.visible = false;
    dialog.root.removeFromParent();
  }

  /** The next show builds it anew. The package stays loaded, whatever the flag says. */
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

  /** For a relogin. Whoever still waits for a screen never resumes, or he would open the next one over the login. */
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

  /** Whether a feature's screen or a question lies over the scene. */
  get coversScene(): boolean {
    const layerOf = (name: string) => this.dicDlgSettings.get(name)?.layer ?? 0;
    return [...this.dicDialog.keys()].some((name) => layerOf(name) >= lowestOfFeatures && this.dialogVisiable(name));
  }

  /** Looks at the control itself; the screen around it may be hidden. */
  elementVisiable(dlgName: string, panelName: string | undefined, path: string): boolean {
    return this.find(dlgName, panelName, path)?.visible ?? false;
  }

  /** The control of a screen that is shown. Without a panel's name the path starts at the screen. */
  getElemenmt(dlgName: string, panelName: string | undefined, path: string): Control | null {
    return this.dialogVisiable(dlgName) ? (this.find(dlgName, panelName, path) ?? null) : null;
  }

  private find(dlgName: string, panelName: string | undefined, path: string): Control | undefined {
    const dialog = this.getDlg(dlgName);
    const holder = panelName ? dialog?.getPanel(panelName) : dialog;
    return holder?.root?.getChildByPath(path);
  }

  /** The first show. Answers whether the screen is there in the end. */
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
    // Half a screen would cover the game for good. The next show tries again.
    TipsManager.Instance.addTips('没有载入完整，请稍后再试');
    Log.error(`界面无法打开  ${setting.regName}${live.missing ? `：${live.missing}` : ''}`);
    this.destroyDialog(setting.regName);
    return false;
  }

  /** Code and package come side by side. A screen that is destroyed meanwhile gets no further. */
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

  /** On top of its layer. */
  private resume(dialog: AnyDialog, data: unknown): void {
    const root = dialog.root!;
    uiRoot.addChild(root);
    root.fullScreen();
    root.visible = true;
    dialog.stopHearing();
    attempt(() => dialog.onResume(data));
  }
}

/** What a screen does wrong is reported, and the veil lifts and the game goes on all the same. */
function attempt(step: () => void): boolean {
  try {
    step();
    return true;
  } catch (error) {
    reportError(error);
    return false;
  }
}

/** Opens a screen; `data` goes to its `onResume`. Returns when it is there, or can't be. */
export function show<N extends ScreenName>(dlgName: N, ...[data]: ShownWith<N>): Promise<void> {
  return DialogMgr.Instance.showDialog(dlgName, undefined, data);
}
