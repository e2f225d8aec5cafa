import type { RedPoint } from '../constants/functions';
import { DataRedPoint } from '../data/functions/redPoints';
import { model } from '../framework/data';
import type { Hearing } from '../framework/hearing';
import type { Control } from '../ui/control';

/** While the screen is open, each mark shows as long as one of its red points is lit. */
export function followRedPoints(
  screen: Hearing,
  marks: readonly (readonly [mark: Control, ...kinds: RedPoint[]])[],
): void {
  const points = model(DataRedPoint);
  const show = () => {
    for (const [mark, ...kinds] of marks) mark.visible = kinds.some((kind) => points.hasRedPoint(kind));
  };
  screen.on(DataRedPoint.redPointRefresh, show, points.event);
  show();
}
