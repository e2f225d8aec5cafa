import { idleStages } from '../../../content/tables/world';
import { add, type Day } from './life';

const lastStage = Object.keys(idleStages).length - 1;
const longestIdle = 8;
const longestHold = 5;
const longEnough = 15;

/** What a player would complain about after these days. */
export function complaintsOf(days: readonly Day[]): string[] {
  const bored = days.filter(({ idle }) => idle > longestIdle).map(({ day }) => `第${day}天早早就没事可做了`);
  const spent = new Map<number, number>();
  for (const { stage } of days) spent.set(stage, (spent.get(stage) ?? 0) + 1);
  const held = [...spent]
    .filter(([stage, evenings]) => stage < lastStage && evenings > longestHold)
    .map(([stage, evenings]) => `第${stage + 1}关挡了他${evenings}天`);
  return [...bored, ...held, ...hoardsOf(days).map((name) => `${name}越攒越多，没处花`)];
}

/** The gains of all days, by habit. */
export function gainsOf(days: readonly Day[]): Day['gains'] {
  const sums: Day['gains'] = {};
  for (const { gains } of days) for (const [name, gain] of Object.entries(gains)) sums[name] = add(sums[name], gain);
  return sums;
}

/** Things that have only become more, every evening for a long time. */
function hoardsOf(days: readonly Day[]): string[] {
  const last = days.slice(-longEnough).map(({ holds }) => holds);
  if (last.length < longEnough) return [];
  return Object.keys(last[0]).filter((name) => last.every((holds, i) => i === 0 || holds[name] > last[i - 1][name]));
}
