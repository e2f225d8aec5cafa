import { screens } from '../../../src/app/screens';
import type { GuideConditions } from '../../../src/data/rows';
import { tables } from '../../tables/tables';

type Entry = string | { component: string };
const entries = Object.assign({}, ...Object.values(screens)) as Record<string, Entry | undefined>;

/** "Package.Component", by the name under which the screen is registered. */
export function componentOfScreen(name: string): string | undefined {
  const entry = entries[name];
  return typeof entry === 'object' ? entry.component : entry;
}

/** The packages of all screens through which the guide leads. */
export function guidedPackages(): string[] {
  const steps = Object.values(tables.guideJson).map(({ Condition }) => JSON.parse(Condition!) as GuideConditions);
  const packages = steps.map(({ Dlg = '' }) => componentOfScreen(Dlg)?.split('.')[0]);
  return [...new Set(['Guide', ...packages])].filter((name) => name !== undefined);
}
