/** The resources that players fight for: four kinds in three grades each, numbered from 1. */
const wares = ['伐木场', '采石场', '木材包', '石材包'];
const grades = [
  { name: '低级', color: '#1db103' },
  { name: '中级', color: '#05a1db' },
  { name: '高级', color: '#f49111' },
];

/** The last number of a place that players can occupy. Higher numbers are packs to pick up. */
export const lastYard = 2 * grades.length;

const kinds = wares.flatMap((ware) => grades.map(({ name, color }) => ({ name: name + ware, color })));

export const resourceNames: Readonly<Record<number, string>> = Object.fromEntries(
  kinds.map(({ name }, i) => [i + 1, name]),
);
export const resourceColors: Readonly<Record<number, string>> = Object.fromEntries(
  kinds.map(({ color }, i) => [i + 1, color]),
);

/** The grade, from 0 to 2. */
export const gradeOf = (kind: number) => (kind - 1) % grades.length;
export const isTimber = (kind: number) => Math.floor((kind - 1) / grades.length) % 2 === 0;
