import type { Button } from '../ui/button';
import type { AnyComponent, Component } from '../ui/component';
import { createFromUrl } from '../ui/packages';
import type { ComponentName, Controls, NameOf, PathOf } from '../ui/types';
import { DialogMgr } from './dialogs';
import { EventSystem, SystemEventType } from './events';
import { Hearing } from './hearing';
import { Log } from './log';
import type { AnyPanel, PanelClass, PanelSetting, Tab } from './panel';

// biome-ignore lint/suspicious/noExplicitAny: a screen of whatever component
export type AnyDialog = BaseDialog<any>;
export type ScreenClass = new () => AnyDialog;

/** How the dialog manager makes a screen. */
export class DialogSetting {
  constructor(
    readonly packageAddress: string,
    readonly packageName: string,
    readonly comName: string,
    /** The name by which code and tables open the screen. */
    readonly regName: string,
    /** A screen's code may still be on its way, or not written yet. */
    readonly dlgCls: () => ScreenClass | Promise<ScreenClass | undefined> | undefined,
    /** A screen stands above all those of a lower layer. */
    readonly layer: number,
    /** Whether the loading veil covers its shows. */
    readonly showLoading = true,
  ) {}
}

/**
 * A screen. `K` names its component, the same as `app/screens.ts` does, and so tells the kind of every control. In its life come `onInit` once,
 * `onResume` at every show, `onPause` at every hide, and `onDestroy` once, even when it never came to an `onInit`.
 */
export class BaseDialog<K extends ComponentName> extends Hearing {
  static readonly GOTO = 'GoToFunc';

  isInit = false;
  dlgName = '';
  /** There from `onInit` until the screen is destroyed. */
  root?: Component<K>;
  setting?: DialogSetting;

  private readonly dicPanels = new Map<string, AnyPanel>();
  private readonly dicPanelSettings = new Map<string, PanelSetting>();
  private tabs: readonly Tab<NameOf<K>>[] = [];

  onInit(): void {
    this.isInit = true;
  }

  onResume(_data?: unknown): void {
    this.on(BaseDialog.GOTO, this.onGoToEvent, EventSystem.Instance.UIEvent);
  }

  onGoToEvent(_gotoInfo?: unknown): void {}

  onPause(): void {
    for (const panelName of this.dicPanels.keys()) this.hidePanel(panelName);
  }

  onDestroy(): void {
    for (const panel of this.dicPanels.values()) {
      panel.onDestroy();
      panel.endHearing();
    }
    this.dicPanels.clear();
  }

  /** The next show builds it anew. */
  close(): void {
    DialogMgr.Instance.destroyDialog(this.dlgName);
  }

  /** The next show finds it as it is. */
  hide(): void {
    DialogMgr.Instance.hideDialog(this.dlgName);
  }

  getControl<N extends NameOf<K>>(name: N): Controls<K>[N] {
    return this.root!.needChild(name);
  }

  /** Several at once, each by what it is for: `{ name: 'n37', price: 'n65' }`. */
  getControls<Names extends Record<string, NameOf<K>>>(names: Names) {
    const controls = Object.entries(names).map(([use, name]) => [use, this.getControl(name)]);
    return Object.fromEntries(controls) as { [Use in keyof Names]: Controls<K>[Names[Use]] };
  }

  /** Names from the outside in: "n9.n27.n4". */
  getControlByPath<P extends PathOf<K>>(path: P): Controls<K>[P] {
    return this.root!.needChild(path);
  }

  /** Done in `onInit`. Without a parent the panel stands on top of the screen. */
  registerPanel(panelName: string, panelURL: string, cls: PanelClass, parent?: AnyComponent): void {
    this.dicPanelSettings.set(panelName, { cls, url: panelURL, parent });
  }

  /** Leaves the other panels as they are. */
  showPanel(panelName: string, data?: unknown): void {
    const setting = this.dicPanelSettings.get(panelName);
    const panel = setting && (this.dicPanels.get(panelName) ?? this.createPanel(panelName, setting));
    if (!panel) {
      Log.error(`面板不存在  ${panelName}`);
      return;
    }
    this.attachPanel(panel, setting);
    panel.stopHearing();
    panel.onResume(data);
    EventSystem.Instance.UIEvent.dispatch(SystemEventType.onDialogOpen);
  }

  /** One of several tabs, and none of the others. One that is shown already goes on as it is. */
  showOnly(panelName: string | undefined, tabs: readonly { panel: string }[]): void {
    for (const { panel } of tabs) if (panel !== panelName && this.isPanelShow(panel)) this.hidePanel(panel);
    if (panelName && !this.isPanelShow(panelName)) this.showPanel(panelName);
  }

  /** Done in `onInit`: panels that share a place, each with the button that shows it. */
  protected addTabs(packageName: string, tabs: readonly Tab<NameOf<K>>[], place: AnyComponent): void {
    this.tabs = tabs;
    for (const [i, tab] of tabs.entries()) {
      this.registerPanel(tab.panel, `ui://${packageName}/${tab.component}`, tab.cls, place);
      this.buttonOf(tab).onClick(() => this.showTab(i), this);
    }
  }

  /** By its place among them; where there is none such, the first. */
  protected showTab(index = 0): void {
    const chosen = this.tabs[index] ?? this.tabs[0];
    for (const tab of this.tabs) this.buttonOf(tab).selected = tab === chosen;
    this.showOnly(chosen.panel, this.tabs);
  }

  private buttonOf({ button }: Tab<NameOf<K>>): Button {
    return this.getControl(button) as unknown as Button;
  }

  hidePanel(panelName: string): void {
    const panel = this.dicPanels.get(panelName);
    if (!panel) return;
    panel.root.visible = false;
    panel.onPause();
    panel.stopHearing();
  }

  getPanel(panelName: string): AnyPanel | undefined {
    return this.dicPanels.get(panelName);
  }

  isPanelShow(panelName: string): boolean {
    return this.dicPanels.get(panelName)?.root.visible ?? false;
  }

  private createPanel(panelName: string, setting: PanelSetting): AnyPanel | undefined {
    const root = createFromUrl(setting.url) as Component | undefined;
    if (!root) return undefined;
    const panel = new setting.cls();
    panel.root = root;
    panel.dlg = this;
    panel.name = panelName;
    this.attachPanel(panel, setting);
    panel.onInit();
    panel.keepHearing();
    this.dicPanels.set(panelName, panel);
    return panel;
  }

  private attachPanel({ root }: AnyPanel, { parent = this.root }: PanelSetting): void {
    root.visible = true;
    parent!.addChild(root);
  }
}
