import type { OutfitEntry } from '../catalogue';
import { jobs } from '../human/people';

/** Clothes for the fun of it, in the order of their numbers. Each is cut for him and for her, and fits every calling. */
export const fashionNames = [
  '碧海水手',
  '麦浪田园',
  '月夜猫影',
  '初雪绒衣',
  '花朝锦裳',
  '怒涛船长',
  '南瓜夜宴',
  '狐火祭典',
  '星河礼服',
  '破晓羽衣',
];

const first = 501;

/** What a hero of that calling (1 to 3) looks like in it. */
export const fashionLookId = (fashion: number, job: number) => job * 1000 + first - 1 + fashion;

export const fashions: OutfitEntry[] = jobs.flatMap((job, at) =>
  fashionNames.map((name, i) => {
    const folder = `${job}_shizhuang${i + 1}`;
    const address = `actor/{s}/${folder}/${folder}.json`;
    return { id: fashionLookId(i + 1, at + 1), name, folder, address, job, index: i };
  }),
);
