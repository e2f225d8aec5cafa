// biome-ignore-all format: four people a line
import { clothes, weapons } from '../../content/art/catalogue';
import { fashionLookId, fashionNames } from '../../content/art/fashion/catalogue';
import { basicBlow } from '../../content/tables/skills';
import type { Recruit } from './fighter';
import { monstersFor } from './recruits';
import { usualSkills } from './skills';

/** Somebody who lives here as players do, and is always the same: in rankings, in contests, and wherever one meets others. */
export interface Townsperson {
  /** Like a role's. No player ever has it. */
  oid: string;
  name: string;
  job: number;
  sex: number;
  lv: number;
  /** What his equipment and all else make of him. */
  power: number;
  /** The guild's name. */
  guild: string;
}

type Line = [name: string, job: number, sex: number, lv: number, talent: number];

/** From the newest to the most famous. Who has talent is stronger than others of his level. */
const people: Line[] = [
  ['刚睡醒的阿福', 1, 1, 6, 0.9], ['糯米团子', 3, 2, 8, 1], ['不会游泳的鱼', 2, 2, 10, 0.95], ['小虎牙', 1, 2, 12, 1.05],
  ['路过的风', 2, 1, 14, 1], ['三更灯火', 3, 1, 16, 0.9], ['桃子味汽水', 2, 2, 18, 1.1], ['老王家的剑', 1, 1, 20, 1],
  ['听雨眠', 3, 2, 22, 1.05], ['半块月饼', 1, 2, 24, 0.9], ['云中鹤', 2, 1, 26, 1], ['青柠不酸', 3, 2, 27, 1.1],
  ['打铁的秀才', 1, 1, 28, 0.95], ['南风知意', 2, 2, 29, 1], ['阿福不吃鱼', 1, 1, 30, 1.05], ['星河入梦', 3, 1, 31, 1],
  ['咕咕今天不咕', 2, 1, 32, 0.9], ['晚来天欲雪', 3, 2, 33, 1.1], ['扛把子小花', 1, 2, 34, 1], ['拾光者', 2, 1, 36, 0.95],
  ['松间照', 3, 1, 38, 1.05], ['猫的报恩', 2, 2, 40, 1], ['千山独行', 1, 1, 42, 1.1], ['蒲公英邮局', 3, 2, 44, 0.95],
  ['鲸落', 3, 1, 46, 1], ['红豆汤', 1, 2, 48, 1.05], ['不归客', 2, 1, 50, 1], ['琉璃盏', 3, 2, 52, 1.1],
  ['断剑重铸', 1, 1, 55, 0.95], ['桥边红药', 2, 2, 58, 1.05], ['长街无灯', 3, 1, 61, 1], ['霜刃未曾试', 1, 1, 64, 1.1],
  ['一梦三十年', 2, 1, 67, 1], ['云深不知处', 3, 2, 70, 1.05], ['春山可望', 2, 2, 74, 1], ['执灯人', 1, 2, 78, 1.1],
  ['北辰', 3, 1, 83, 1.05], ['鹿呦呦', 2, 2, 88, 1.1], ['白露为霜', 3, 2, 93, 1.1], ['一剑霜寒', 1, 1, 98, 1.15],
];

/** The town's old guilds. Whoever leads one stands first. */
export const townGuilds: Record<string, readonly string[]> = {
  咕咕邮局: ['蒲公英邮局', '猫的报恩', '咕咕今天不咕', '阿福不吃鱼', '路过的风', '小虎牙', '不会游泳的鱼'],
  铁匠铺二楼: ['霜刃未曾试', '断剑重铸', '千山独行', '扛把子小花', '打铁的秀才', '老王家的剑'],
  深夜食堂: ['红豆汤', '青柠不酸', '半块月饼', '桃子味汽水', '糯米团子', '刚睡醒的阿福'],
  不夜城: ['执灯人', '长街无灯', '琉璃盏', '不归客', '拾光者', '三更灯火'],
  听雨楼: ['云深不知处', '一梦三十年', '桥边红药', '松间照', '晚来天欲雪', '南风知意', '云中鹤', '听雨眠'],
  星辰海: ['一剑霜寒', '白露为霜', '鹿呦呦', '北辰', '春山可望', '鲸落', '星河入梦'],
};
const guildOf = (name: string) => Object.keys(townGuilds).find((guild) => townGuilds[guild].includes(name))!;

/** What a hero of that level usually comes to. */
const powerAt = (lv: number) => 300 + 66 * lv + 0.8 * lv ** 2;

export const townspeople: readonly Townsperson[] = people.map(([name, job, sex, lv, talent], i) => ({
  oid: String(1001 + i), name, job, sex, lv, power: Math.round(powerAt(lv) * talent), guild: guildOf(name),
}));

const levelsALook = 34;
/** Whoever has reached one of these levels has just been to the tailor. */
const levelsAFashion = 5;

/** What others see him in. */
export function outfitOf({ job, lv }: Pick<Townsperson, 'job' | 'lv'>) {
  const look = (outfits: typeof clothes) => outfits.filter(({ id }) => Math.floor(id / 1000) === job)[Math.floor(lv / levelsALook)].id;
  const isFashionable = lv % levelsAFashion === 0;
  const fashion = 1 + ((lv / levelsAFashion) % fashionNames.length);
  return { yifu: isFashionable ? fashionLookId(fashion, job) : look(clothes), wuqi: look(weapons) };
}

/** He is alone, but he knows a hero's skills, which are worth more than a monster's. */
const withoutSkills = 0.82;

/** A match for a hero of the same power with his company. */
export function rivalFrom(person: Omit<Townsperson, 'guild'>): Recruit {
  const { name, job, sex, lv, power } = person;
  const [{ strength }] = monstersFor(power * withoutSkills, ['bandit'], lv);
  const skills = [basicBlow(job), ...usualSkills(job, lv)];
  return { looks: { waiguan: { name, job, sex, lv, ...outfitOf(person) }, jineng: skills }, strength, skills };
}
