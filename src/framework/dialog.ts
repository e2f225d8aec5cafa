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

/** What the dialog manager needs to know to create a screen. */
export class DialogSetting {
  constructor(
    readonly packageAddress: string,
    readonly packageName: string,
    readonly comName: string,
    /** The name by which code and tables open the screen. */
    readonly regName: string,
    /** Returns the screen's class, which may still have to be loaded. Nothing if it doesn't exist. */
    readonly dlgCls: () => ScreenClass | Promise<ScreenClass | undefined> | undefined,
    /** Screens with a higher layer lie above the others. */
    readonly layer: number,
    /** Whether taps are blocked while the screen loads. */
    readonly showLoading = true,
  ) {}
}

/**
 * A screen. `K` names its component, as in `app/screens.ts`, and gives every control its type. `onInit` runs once, `onResume`
 * at every show, `onPause` at every hide, and `onDestroy` once, even if `onInit` never ran.
 */
export class BaseDialog<K extends ComponentName> extends Hearing {
  static readonly GOTO = 'GoToFunc';

  isInit = false;
  dlgName = '';
  /** Set from `onInit` until the screen is destroyed. */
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

  /** Destroys the screen. The next show creates it again. */
  close(): void {
    DialogMgr.Instance.destroyDialog(this.dlgName);
  }

  /** Keeps the screen as it is for the next show. */
  hide(): void {
    DialogMgr.Instance.hideDialog(this.dlgName);
  }

  getControl<N extends NameOf<K>>(name: N): Controls<K>[N] {
    return this.root!.needChild(name);
  }

  /** Returns several controls under names that say what they are for: `{ name: 'n37', price: 'n65' }`. */
  getControls<Names extends Record<string, NameOf<K>>>(names: Names) {
    const controls = Object.entries(names).map(([use, name]) => [use, this.getControl(name)]);
    return Object.fromEntries(controls) as { [Use in keyof Names]: Controls<K>[Names[Use]] };
  }

  /** A path is names joined by dots: "n9.n27.n4". */
  getControlByPath<P extends PathOf<K>>(path: P): Controls<K>[P] {
    return this.root!.needChild(path);
  }

  /** Call it in `onInit`. Without a parent the panel lies on top of the screen. */
  registerPanel(panelName: string, panelURL: string, cls: PanelClass, parent?: AnyComponent): void {
    this.dicPanelSettings.set(panelName, { cls, url: panelURL, parent });
  }

  /** Shows a panel and leaves the others as they are. */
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

  /** Shows one panel and hides the other tabs. If it is visible already, it isn't shown again. */
  showOnly(panelName: string | undefined, tabs: readonly { panel: string }[]): void {
    for (const { panel } of tabs) if (panel !== panelName && this.isPanelShow(panel)) this.hidePanel(panel);
    if (panelName && !this.isPanelShow(panelName)) this.showPanel(panelName);
  }

  /** Call it in `onInit`. Registers panels that share a place, each with the button that shows it. */
  protected addTabs(packageName: string, tabs: readonly Tab<NameOf<K>>[], place: AnyComponent): void {
    this.tabs = tabs;
    for (const [i, tab] of tabs.entries()) {
      this.registerPanel(tab.panel, `ui://${packageName}/${tab.component}`, tab.cls, place);
      this.buttonOf(tab).onClick(() => this.showTab(i), this);
    }
  }

  /** Shows a tab by its index, or the first if there is no such tab. */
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
