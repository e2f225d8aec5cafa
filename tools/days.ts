/**
 * Simulates a player with half an hour a day: `npx tsx tools/days.ts --days 60 --job 1`. Prints a line for each day, and what
 * the server refused on every tenth (`--tell 10`). In the end it lists what each activity has brought, and the player's
 * complaints. `--without shops,pet` leaves out activities, and `--rest 3` every third day.
 */
import { complaintsOf, gainsOf } from '../server/testing/days/complaints';
import { type Day, live } from '../server/testing/days/life';

const options = process.argv.slice(2);
const option = (name: string) => options[options.indexOf(`--${name}`) + 1 || options.length];
const numberOf = (name: string, standard: number) => Number(option(name) ?? standard);
const round = (value: number) => Math.round(value * 10) / 10;
const short = (value: number) => (Math.abs(value) >= 100_000 ? `${Math.round(value / 1000)}k` : String(value));

const every = numberOf('tell', 10);
const ways = {
  job: numberOf('job', 1),
  seed: numberOf('seed', 5),
  without: option('without')?.split(','),
  restsEach: numberOf('rest', Infinity),
};
const days: Day[] = [];
for await (const evening of live(numberOf('days', 60), ways)) {
  days.push(evening);
  const { day, lv, stage, power, company, quest, idle, holds, refusals, opened } = evening;
  const purse = Object.entries(holds).map(([name, num]) => `${name}${short(num)}`);
  const standing = `第${day}天 ${lv}级 ${stage}关 战力${power} 全队${company} 主线${quest} 空闲${round(idle)}分`;
  console.log(`${standing} ${opened.join('、')} | ${purse.join(' ')}`);
  if (day % every === 0) console.log(`    ${refusals.join('；')}`);
}

const { company } = days.at(-1)!;
for (const [name, gain] of Object.entries(gainsOf(days)).sort(([, a], [, b]) => b.power - a.power)) {
  const { power, minutes, exp, gold, souls } = gain;
  const share = `${round((power / company) * 100)}%`.padStart(6);
  console.log(
    `${name.padEnd(12)} ${share} 战力${power} 经验${short(exp)} 金${short(gold)} 魂${short(souls)} ${round(minutes)}分`,
  );
}
console.log(complaintsOf(days).join('\n') || '他没有什么可抱怨的');
