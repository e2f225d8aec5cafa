import { BasePanel } from '../../framework/panel';
import type { ComponentName } from '../../ui/types';

/** A tab of the activities, which stands where the dialog wants it. */
export abstract class ActivityTab<K extends ComponentName> extends BasePanel<K> {
  onResume({ x, y }: { x: number; y: number }) {
    this.root.setPosition(x, y);
  }
}
