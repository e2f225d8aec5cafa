import { GuideEventType } from '../../constants/events';
import type { GuideRow } from '../../data/rows';
import { EventSystem } from '../../framework/events';
import { Pointer } from '../../guide/pointer';
import type { DialogFight } from './fight';

const { GuideEvent } = EventSystem.Instance;

/** Points at what the newcomer should tap. The fight goes on, so the step counts as done at once. */
export function teach({ root }: DialogFight, { cfg }: { cfg: GuideRow }): void {
  const control = root!.getChildByPath((cfg.conditions?.Element ?? '') as 'n0');
  if (control) new Pointer({ ...cfg, PosX: 0, PosY: 0 }, root!, { control, tap: () => control.click() });
  GuideEvent.dispatch(GuideEventType.OneGuideComplete, { guideid: cfg.ID });
}
