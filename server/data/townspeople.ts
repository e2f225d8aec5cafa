// biome-ignore-all format: four people a line
import { clothes, weapons } from '../../content/art/catalogue';
import { fashionLookId, fashionNames } from '../../content/art/fashion/catalogue';
import { adventurers } from '../../content/tables/adventurers';
import { basicBlow } from '../../content/tables/skills';
import type { Recruit } from './fighter';
import { monstersFor } from './recruits';
import { usualSkills } from './skills';

/** Somebody who lives in the town like a player, and appears in rankings, in contests and on the maps. */
export interface Townsperson {
  /** Like a role's id. No player ever has the same. */
  oid: string;
  name: string;
  job: number;
  sex: number;
  lv: number;
  /** With equipment and everything else. */
  power: number;
  /** The guild's name. */
  guild: string;
}

/** The guilds of the townspeople. The first of each is its leader. */
export const townGuilds: Record<string, readonly string[]> = {
  咕咕邮局: ['蒲公英邮局', '猫的报恩', '咕咕今天不咕', '阿福不吃鱼', '路过的风', '小虎牙', '不会游泳的鱼'],
  铁匠铺二楼: ['霜刃未曾试', '断剑重铸', '千山独行', '扛把子小花', '打铁的秀才', '老王家的剑'],
  深夜食堂: ['红豆汤', '青柠不酸', '半块月饼', '桃子味汽水', '糯米团子', '刚睡醒的阿福'],
  不夜城: ['执灯人', '长街无灯', '琉璃盏', '不归客', '拾光者', '三更灯火'],
  听雨楼: ['云深不知处', '一梦三十年', '桥边红药', '松间照', '晚来天欲雪', '南风知意', '云中鹤', '听雨眠'],
  星辰海: ['一剑霜寒', '白露为霜', '鹿呦呦', '北辰', '春山可望', '鲸落', '星河入梦'],
};
const guildOf = (name: string) => Object.keys(townGuilds).find((guild) => townGuilds[guild].includes(name))!;

/** From this level on, many more features make a hero stronger. */
const grownFrom = 30;
/** The usual power at that level. */
const powerAt = (lv: number) => 300 + 66 * lv + 0.8 * lv ** 2 + 450 * Math.max(lv - grownFrom, 0);

export const townspeople: readonly Townsperson[] = adventurers.map(([name, job, sex, lv, talent], i) => ({
  oid: String(1001 + i), name, job, sex, lv, power: Math.round(powerAt(lv) * talent), guild: guildOf(name),
}));

const levelsALook = 17;
/** At every fifth level, townspeople wear a fashion. The highest always do. */
const levelsAFashion = 5;
const famousFrom = 80;

/** The clothes and weapon in which others see them. */
export function outfitOf({ job, lv }: Pick<Townsperson, 'job' | 'lv'>) {
  const look = (outfits: typeof clothes) => outfits.filter(({ id }) => Math.floor(id / 1000) === job)[Math.floor(lv / levelsALook)].id;
  const isFashionable = lv % levelsAFashion === 0 || lv > famousFrom;
  const fashion = 1 + (Math.floor(lv / levelsAFashion) % fashionNames.length);
  return { yifu: isFashionable ? fashionLookId(fashion, job) : look(clothes), wuqi: look(weapons) };
}

/** The strength of monsters would be too much, as townspeople use a hero's stronger skills. */
const withoutSkills = 0.82;

/** Somebody who is alone a match for a hero of the same power with company. */
export function rivalFrom(person: Omit<Townsperson, 'guild'>): Recruit {
  const { name, job, sex, lv, power } = person;
  const [{ strength }] = monstersFor(power * withoutSkills, ['bandit'], lv);
  const skills = [basicBlow(job), ...usualSkills(job, lv)];
  return { looks: { waiguan: { name, job, sex, lv, ...outfitOf(person) }, jineng: skills }, strength, skills };
}
