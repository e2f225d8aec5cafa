import type { AnyComponent, Component } from '../ui/component';
import type { ComponentName, Controls, NameOf, PathOf } from '../ui/types';
import type { AnyDialog } from './dialog';
import { Hearing } from './hearing';

/** A panel of a screen, such as a tab. It is created at its first show and destroyed together with the screen. */
export class BasePanel<K extends ComponentName> extends Hearing {
  root!: Component<K>;
  dlg!: AnyDialog;
  /** The name for `showPanel`. */
  name = '';

  onInit(): void {}

  onResume(_data?: unknown): void {}

  /** Also runs when the whole screen hides, even if the panel was hidden before. */
  onPause(): void {}

  onDestroy(): void {}

  /** Hides only the panel. */
  hide(): void {
    this.dlg.hidePanel(this.name);
  }

  /** Closes the whole screen. */
  close(): void {
    this.dlg.close();
  }

  getControl<N extends NameOf<K>>(name: N): Controls<K>[N] {
    return this.root.needChild(name);
  }

  /** A path is names joined by dots: "n9.n27.n4". */
  getControlByPath<P extends PathOf<K>>(path: P): Controls<K>[P] {
    return this.root.needChild(path);
  }
}

// biome-ignore lint/suspicious/noExplicitAny: a panel of whatever component
export type AnyPanel = BasePanel<any>;
export type PanelClass = new () => AnyPanel;

/** What a screen needs to know to create a panel. */
export interface PanelSetting {
  readonly cls: PanelClass;
  /** "ui://Package/Component" */
  readonly url: string;
  /** The control that holds the panel, by default the screen itself. */
  readonly parent?: AnyComponent;
}

/** One of several panels in the same place, and the button that shows it. */
export interface Tab<ButtonName extends string> {
  readonly button: ButtonName;
  readonly panel: string;
  readonly component: string;
  readonly cls: PanelClass;
}
