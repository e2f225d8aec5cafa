import type { ActorRow, CompanionRow, FeatureRow, Table } from '../../src/data/rows';
import { monsters, tamed } from '../art/catalogue';
import { bosses } from '../art/monsters/monsters';
import { skillsOfCompanion } from './companionSkills';
import { rows } from './rows';

/** The monsters that a hero has fought all along, once they are his friends: what each is called and how rare it is. */
export interface CompanionKind {
  id: number;
  /** The drawing's name. */
  art: string;
  name: string;
  quality: number;
  /** The first level of each of its three skills. */
  skills: number[];
}

// biome-ignore format: one friend a line
const friends: [art: string, name: string, quality: number, manner: number, wonder: number][] = [
  ['slime', '咕噜', 2, 3, 5],
  ['greenSlime', '啵啵', 2, 0, 0],
  ['mushroom', '喷嚏菇', 2, 4, 2],
  ['bee', '蜜蜜', 2, 1, 4],
  ['fox', '阿橘', 3, 2, 1],
  ['boar', '哼哼', 2, 3, 2],
  ['snake', '小翠', 3, 4, 4],
  ['wolf', '灰灰', 3, 5, 1],
  ['bat', '小夜', 2, 2, 5],
  ['spider', '织织', 3, 5, 4],
  ['ghost', '迷路的灯', 3, 4, 3],
  ['bandit', '二当家', 3, 0, 4],
  ['skeleton', '骨头哥', 3, 1, 5],
  ['treant', '老树叔', 4, 0, 0],
  ['golem', '石墩儿', 4, 5, 2],
  ['slimeKing', '草莓王子', 5, 1, 2],
  ['foxSpirit', '阿九', 5, 0, 0],
  ['lavaGolem', '暖炉', 4, 5, 3],
  ['boneGeneral', '老将军', 5, 1, 5],
  ['sandKing', '沙沙', 4, 2, 2],
  ['moonFox', '月牙', 5, 3, 1],
  ['fireBeast', '炭炭', 5, 4, 3],
  ['skyStag', '云朵', 6, 3, 1],
];

export const companionKinds: CompanionKind[] = friends.map(([art, name, quality, manner, wonder], i) => ({
  id: 660_001 + i,
  art,
  name,
  quality,
  skills: skillsOfCompanion(i, manner, wonder),
}));

/** Above them stands their name. */
const heights: Record<string, number> = { slime: 90, greenSlime: 90, bat: 168, bee: 168, spider: 104, mushroom: 110 };
/** At his friend's side even a king of slimes is no larger than the others. */
const sizeOf = (art: string) => (bosses.includes(art) ? 0.66 : 0.9);
export const portraitOf = (art: string, shows: 'face' | 'whole') => `res/guaiguai/${shows}/${art}`;

export const companionRows: Table<CompanionRow> = rows(
  companionKinds.map(({ id, art, name, quality, skills }) => ({
    ID: id,
    Name: name,
    Quality: quality,
    FeatureID: id,
    TuJian: 1,
    scale: 1,
    TouchRangeWidth: 110,
    TouchRangeHeight: heights[art] ?? 134,
    offsetX: 0,
    offsetY: 0,
    touxiangzhanshi: portraitOf(art, 'face'),
    touxiangwupin: portraitOf(art, 'whole'),
    preViewSkillId: skills.join('|'),
  })),
);

export const companionFeatures: FeatureRow[] = companionKinds.map(({ id, art, name }) => ({
  ID: id,
  name,
  respath: tamed[art]?.address ?? monsters.find((monster) => monster.art === art)!.address,
  dirres: art,
  neiguanrespath: '',
  scale: sizeOf(art),
  hitpoint1X: 0,
  hitpoint1Y: 45,
  dialogpointX: 0,
  dialogpointY: 130,
}));

/** In a fight they are monsters like all others, on the right side at last. */
export const companionActors: ActorRow[] = companionKinds.map(({ id, name }) => ({
  ActorID: id,
  Name: name,
  Type: 2,
  FeatureID: id,
}));
