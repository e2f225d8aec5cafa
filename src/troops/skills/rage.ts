import type { SkillRow } from '../../data/rows';
import type { Control } from '../../ui/control';

type Line = Control & { text: string | number };

/** Hides the line for a skill that needs no rage. */
export function showRage(line: Line, { Cost }: SkillRow): void {
  line.visible = Cost < 0;
  line.text = Cost < 0 ? `怒气消耗:${-Cost}` : '';
}
