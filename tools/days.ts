/**
 * How the game goes for somebody who plays half an hour a day: `npx tsx tools/days.ts --days 60 --job 1`. Each line is an
 * evening; `--tell 10` also tells of every tenth what each habit has brought, and what was refused.
 */
import { add, type Day, live } from '../server/testing/days/life';

const options = process.argv.slice(2);
const option = (name: string, standard: number) =>
  Number(options[options.indexOf(`--${name}`) + 1 || options.length] ?? standard);
const [days, job, every] = [option('days', 60), option('job', 1), option('tell', 10)];
const round = (value: number) => Math.round(value * 10) / 10;
const short = (value: number) => (value >= 100_000 ? `${Math.round(value / 1000)}k` : String(value));

/** By habit, since the last time they were told. */
let sums: Day['gains'] = {};

for await (const { day, lv, stage, power, company, quest, idle, holds, gains, refusals, opened } of live(days, job)) {
  const purse = Object.entries(holds).map(([name, num]) => `${name}${short(num)}`);
  const standing = `第${day}天 ${lv}级 ${stage}关 战力${power} 全队${company} 主线${quest} 空闲${round(idle)}分`;
  console.log(`${standing} ${opened.join('、')} | ${purse.join(' ')}`);
  for (const [name, gain] of Object.entries(gains)) sums[name] = add(sums[name], gain);
  if (day % every > 0) continue;
  for (const [name, { power: more, minutes, exp, gold, souls }] of Object.entries(sums)) {
    console.log(`    ${name.padEnd(12)} +${more} 经验${exp} 金${short(gold)} 魂${souls} ${round(minutes)}分`);
  }
  console.log(`    ${refusals.join('；')}`);
  sums = {};
}
