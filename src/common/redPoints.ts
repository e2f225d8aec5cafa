import type { RedPoint } from '../constants/functions';
import { DataRedPoint } from '../data/functions/redPoints';
import { model } from '../framework/data';
import type { Hearing } from '../framework/hearing';
import type { Control } from '../ui/control';

/** For as long as the screen shows, each mark is seen while one of its kinds calls the player. */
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
