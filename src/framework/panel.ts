import type { AnyComponent, Component } from '../ui/component';
import type { ComponentName, Controls, NameOf, PathOf } from '../ui/types';
import type { AnyDialog } from './dialog';
import { Hearing } from './hearing';

/** A tab inside a screen. The screen creates it when it is first shown, and takes it along when it is destroyed. */
export class BasePanel<K extends ComponentName> extends Hearing {
  root!: Component<K>;
  dlg!: AnyDialog;
  /** By which its screen shows it. */
  name = '';

  onInit(): void {}

  onResume(_data?: unknown): void {}

  /** May run again although the panel is hidden already, when its screen is hidden. */
  onPause(): void {}

  onDestroy(): void {}

  /** Leaves its screen open. */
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

  /** Names from the outside in: "n9.n27.n4". */
  getControlByPath<P extends PathOf<K>>(path: P): Controls<K>[P] {
    return this.root.needChild(path);
  }
}

// biome-ignore lint/suspicious/noExplicitAny: a panel of whatever component
export type AnyPanel = BasePanel<any>;
export type PanelClass = new () => AnyPanel;

/** How a screen makes one of its panels. */
export interface PanelSetting {
  readonly cls: PanelClass;
  /** "ui://Package/Component" */
  readonly url: string;
  /** The control that holds it; the screen itself when there is none. */
  readonly parent?: AnyComponent;
}

/** One of several panels in the same place, and the button that shows it. */
export interface Tab<ButtonName extends string> {
  readonly button: ButtonName;
  readonly panel: string;
  readonly component: string;
  readonly cls: PanelClass;
}
