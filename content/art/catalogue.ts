// biome-ignore-all format: one look a line
import { ancientNames } from './ancient/weapons';
import { type JobName, jobs, type Sex } from './human/people';
import { bosses } from './monsters/monsters';
import type { Steed } from './mounts/mounts';
import { steeds } from './mounts/steeds';
import { townsfolk } from './townsfolk/looks';

/** Every look that the art draws, under the id that tables and messages call it by. */
export interface LookEntry {
  id: number;
  name: string;
  /** Folder of the walker's animation, for players. */
  folder: string;
  /** Animation in battle, "{s}" standing for the sex. */
  address: string;
}

export interface OutfitEntry extends LookEntry {
  job: JobName;
  /** Which set of clothes, or which weapon, of the job. */
  index: number;
  /** It is not drawn: its files are those of the set in other colours. */
  isDyed?: boolean;
}

export const sexes: Sex[] = [1, 2];

/** Each with its second version behind it, as heroes and their neighbours come to wear them. */
const clothesNames: Record<JobName, string[]> = {
  zhanshi: ['见习剑士', '赤巾剑士', '苍岚铠衣', '翠岚铠衣', '绯炎战袍', '暮星战袍'],
  sheshou: ['见习猎装', '枫林斗篷', '秋原游侠', '雪原游侠', '碧羽华裳', '霞羽华裳'],
  fashi: ['见习法袍', '青潮法袍', '紫藤长衣', '蔷薇长衣', '星辉圣衣', '晨辉圣衣'],
};
const weaponNames: Record<JobName, string[]> = {
  zhanshi: ['铁剑', '青锋剑', '霜蓝长剑', '紫电长剑', '赤焰之刃', '曙光之刃'],
  sheshou: ['猎弓', '红枫弓', '青藤弓', '银藤弓', '流霞弓', '星河弓'],
  fashi: ['水晶法杖', '琥珀法杖', '夜紫法杖', '翠玉法杖', '烈阳权杖', '霜月权杖'],
};

const lookEntry = (job: JobName, name: string, index: number, number: number, kind: string): OutfitEntry => {
  const folder = `${job}_${kind}`;
  return { id: (jobs.indexOf(job) + 1) * 1000 + number, name, folder, address: `actor/{s}/${folder}/${folder}.json`, job, index };
};

const outfits = (names: Record<JobName, string[]>, kind: string, offset: number) =>
  jobs.flatMap((job) => names[job].map((name, i) => lookEntry(job, name, i, offset + i + 1, `${kind}${i + 1}`)));

/** Second versions keep clear of the numbers that heroes had before there were any. */
const secondVersions = 50;

/** A calling's first clothes have a second set of their own, the last that is drawn; all others are dyed. */
const inPairs = (names: Record<JobName, string[]>, kind: string, offset: number, ownSecond?: number) =>
  jobs.flatMap((job) =>
    names[job].map((name, i) => {
      const index = i >> 1;
      if (i % 2 === 0) return lookEntry(job, name, index, offset + index + 1, `${kind}${index + 1}`);
      const second = lookEntry(job, name, index, offset + secondVersions + index + 1, `${kind}${index + 1}b`);
      return index === 0 && ownSecond ? { ...second, index: ownSecond } : { ...second, isDyed: true };
    }),
  );

function namesOf(lines: Record<JobName, readonly (readonly [name: string, ...unknown[]])[]>) {
  return Object.fromEntries(jobs.map((job) => [job, lines[job].map(([name]) => name)])) as Record<JobName, string[]>;
}

export const clothes = inPairs(clothesNames, 'yifu', 0, 3);
export const weapons = inPairs(weaponNames, 'wuqi', 100);
/** Never found in a bag: a hero's own weapon takes on their looks. */
export const ancientWeapons = outfits(namesOf(ancientNames), 'bingzhuang', 200);

export interface MonsterEntry {
  id: number;
  name: string;
  /** The drawing's name. */
  art: string;
  address: string;
}

interface RestingEntry extends MonsterEntry {
  /** The same, standing by itself on a screen. */
  atRest: string;
}

const monsterTitles: Record<string, string> = {
  slime: '蓝蓝史莱姆', greenSlime: '草原史莱姆', mushroom: '跳跳菇', bee: '蜜蜜蜂', fox: '赤尾狐', boar: '蛮牙野猪',
  snake: '翠鳞蛇', wolf: '灰鬃狼', bat: '夜翼蝠', spider: '红斑蛛', ghost: '提灯幽灵', bandit: '山路强盗', skeleton: '白骨剑客',
  treant: '古树守卫', golem: '遗迹石人', slimeKing: '史莱姆王', foxSpirit: '九尾灵狐', lavaGolem: '熔岩巨像', boneGeneral: '白骨将军',
  sandKing: '沙岩君王', moonFox: '月影灵狐', fireBeast: '熔心炎兽', skyStag: '云阙天鹿',
  fennec: '大耳沙狐', sandSnake: '金环沙蛇', scorpion: '赤甲沙蝎', sandGolem: '陶土石人',
  seaSlime: '浪花史莱姆', crab: '横行将军蟹', moonBat: '月翅蝠', eel: '霓光海鳗',
  lavaSlime: '熔岩史莱姆', cinderWolf: '烬鬃狼', ashBat: '火山灰蝠', obsidianGolem: '黑曜石人', mistFox: '雾中灵狐',
};

const monsterAddress = (art: string) => `actor/guaiwu/${art}/${art}.json`;

export const monsters: RestingEntry[] = Object.entries(monsterTitles).map(([art, name], i) => ({
  id: 600001 + i,
  name,
  art,
  address: monsterAddress(art),
  atRest: `res/atlas/sprites/guaiwu/${art}.atlas`,
}));

/** Monsters that look different once they are somebody's friends: their own drawings. */
export const tamed: Record<string, { art: string; address: string }> = Object.fromEntries(
  Object.entries({ slime: 'tameSlime', greenSlime: 'tameGreenSlime' }).map(([wild, art]) => [wild, { art, address: monsterAddress(art) }]),
);

/** The troops that a player leads, by the ids of their rows. */
export const troops: MonsterEntry[] = Object.entries({
  guard: '盾卫', spearman: '长枪兵', bowman: '弓手队', rider: '骑兵', magician: '法师团',
}).map(([art, name], i) => ({ id: 301 + i, name, art, address: `actor/budui/${art}/${art}.json` }));

/** They help in a fight without a figure of their own: only their pictures appear. */
export const goddesses = Object.entries({
  dawn: '晨曦女神', moon: '月华女神', forest: '森语女神', flame: '绯焰女神', tide: '潮汐女神',
}).map(([art, name], i) => ({ id: 401 + i, name, art }));

/** Bosses that stand on a map, by the folder of their animation. The fox of the tale has left its mist for good. */
export const mapBosses = monsters.filter(({ art }) => bosses.includes(art) && art !== 'mistFox');

export const npcs: MonsterEntry[] = Object.keys(townsfolk).map((art, i) => ({
  id: 700001 + i,
  name: '',
  art,
  address: `sceneactor/npc/${art}/${art}.json`,
}));

export interface MountEntry {
  id: number;
  name: string;
  steed: Steed;
  address: string;
  /** The same, by itself on a screen. */
  atRest: string;
}

export const riding: MountEntry[] = steeds.map(([name, steed], i) => {
  const id = 400001 + i;
  return { id, name, steed, address: `sceneactor/zuoqi/${id}/${id}.json`, atRest: `actor/ZuoqiNG/${id}/${id}.atlas` };
});

export interface TitleLook {
  id: number;
  name: string;
  color: string;
  /** At both ends of the ribbon. */
  ornament: 'leaves' | 'wings' | 'blades' | 'horns' | 'flames' | 'stars';
  isGreat?: boolean;
}

/** What players may call themselves. Number 88001 moves. Those from 81001 on are worn for a day. */
export const titles: TitleLook[] = [
  { id: 80001, name: '初出茅庐', color: '#9adf7a', ornament: 'leaves' },
  { id: 80002, name: '小有名气', color: '#7ac8ff', ornament: 'leaves' },
  { id: 80003, name: '声名远扬', color: '#c89aff', ornament: 'wings' },
  { id: 80004, name: '百战勇士', color: '#ffa04a', ornament: 'blades' },
  { id: 80005, name: '竞技之星', color: '#ff8ab0', ornament: 'stars' },
  { id: 80006, name: '寻宝达人', color: '#ffe05a', ornament: 'stars' },
  { id: 80007, name: '屠龙英雄', color: '#ff6a4a', ornament: 'horns', isGreat: true },
  { id: 80008, name: '传奇领主', color: '#ffc93c', ornament: 'wings', isGreat: true },
  { id: 80009, name: '成就猎人', color: '#5ad8c0', ornament: 'blades' },
  { id: 80010, name: '时尚先锋', color: '#ff9ad8', ornament: 'wings' },
  { id: 80011, name: '万里镖头', color: '#e0a05a', ornament: 'horns' },
  { id: 80012, name: '守灯人', color: '#ffe08a', ornament: 'flames', isGreat: true },
  { id: 80013, name: '拨雾者', color: '#a8d8ff', ornament: 'wings' },
  { id: 80014, name: '以一当千', color: '#ff7a5a', ornament: 'blades', isGreat: true },
  { id: 80015, name: '怪怪之友', color: '#8fe08a', ornament: 'leaves' },
  { id: 80016, name: '摘星客', color: '#c8a8ff', ornament: 'stars' },
  { id: 80017, name: '田园诗人', color: '#d8d06a', ornament: 'leaves' },
  { id: 81001, name: '今日猎魔', color: '#ff7a3a', ornament: 'flames' },
  { id: 81002, name: '迷宫之影', color: '#a88aff', ornament: 'flames' },
  { id: 81003, name: '酒馆贵客', color: '#f0b46a', ornament: 'leaves' },
];

/** What players put into their messages. */
export const faces = [
  '微笑', '大笑', '眨眼', '喜欢', '崇拜', '得意', '害羞', '惊讶', '无语', '难过', '大哭', '生气', '怒吼', '晕倒', '睡觉', '加油',
].map((name, i) => ({ id: i + 1, name }));

/** Glyph, colour and ground of a skill's picture. */
type SkillLook = [glyph: string, color: string, ground: string];

/** Of the troops, in their order: the picture's number is the place in the list, from 1. */
export const troopSkills: SkillLook[] = [
  ['shield-bash', '#dfe9f4', '#4a6a9a'], ['spear-hook', '#ffd0a0', '#9a4a3a'], ['bowman', '#e4ffc0', '#3a7a4a'],
  ['cavalry', '#ffe0a0', '#6a5a9a'], ['magic-palm', '#e0b0ff', '#5a3a8a'],
];

/** Of the monsters that follow a player, numbered from 1. */
export const monsterSkills: SkillLook[] = [
  ['claw-slashes', '#ffd0a0', '#8a3f3a'], ['fangs', '#fff0d8', '#6a5a4a'], ['wolf-howl', '#cfdcf4', '#4a5a8a'], ['snake-bite', '#c4f07a', '#3f6a3a'],
  ['spider-web', '#f0f0ff', '#5a4a6a'], ['vine-whip', '#b4e87a', '#3a6a4a'], ['boar-tusks', '#fff0d0', '#7a5a3a'], ['honeycomb', '#ffd04a', '#9a6a2a'],
  ['bat', '#d0a4ff', '#4a3a7a'], ['ghost', '#e4ecff', '#4a5a8a'], ['rock-golem', '#e0d0c0', '#6a5a5a'], ['mushroom', '#ffa08a', '#7a3a3a'],
];
