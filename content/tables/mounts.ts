// biome-ignore-all format: one mount a line
import { ItemBaseType, ItemId } from '../../src/constants/items';
import { levelsPerLook, mountCard } from '../../src/constants/mounts';
import type { AttributeColumns, MountRow, Table } from '../../src/data/rows';
import { riding } from '../art/catalogue';
import type { Thing } from './items';

/** The tabs on which a mount's looks are sorted. */
enum Kind {
  common = 1,
  magic = 2,
  marked = 3,
  mythical = 4,
  machine = 5,
}

interface Card {
  id: number;
  quality: number;
  text: string;
  /** Power, armour, intellect, physique and leadership. */
  gains: [number, number, number, number, number];
}

interface Look {
  kind: Kind;
  /** In percent. */
  speed: number;
  /** Comes with that level of the mount. Without one it is there from the first day, or comes with a card. */
  level?: number;
  card?: Card;
}

/** In the order in which they are drawn. */
const looks: Look[] = [
  { kind: Kind.common, speed: 10 },
  { kind: Kind.common, speed: 15, level: levelsPerLook },
  { kind: Kind.mythical, speed: 20, card: { id: ItemId.deerCard, quality: 4, text: '它只肯为懂得走慢一点的人走快一点。', gains: [10, 10, 20, 20, 5] } },
  { kind: Kind.magic, speed: 20, level: 2 * levelsPerLook },
  { kind: Kind.common, speed: 12, card: { id: ItemId.redHorseCard, quality: 4, text: '吹一声口哨，它就会跑来。', gains: [8, 8, 8, 12, 4] } },
  { kind: Kind.magic, speed: 22, card: { id: ItemId.cloudCard, quality: 4, text: '坐上去像坐在刚晒过的被子里。请勿在雨天使用。', gains: [6, 14, 24, 16, 6] } },
  { kind: Kind.marked, speed: 25, level: 3 * levelsPerLook },
  { kind: Kind.marked, speed: 16, card: { id: ItemId.tortoiseCard, quality: 5, text: '背上的字没人认得全，只知道它从不迟到。', gains: [10, 40, 10, 40, 10] } },
  { kind: Kind.magic, speed: 35, card: { id: ItemId.goldenSteedCard, quality: 6, text: '它从云端赶来，蹄声过处，落了一地的金光。', gains: [40, 30, 40, 50, 20] } },
  { kind: Kind.mythical, speed: 30, level: 4 * levelsPerLook },
  { kind: Kind.machine, speed: 35, level: 5 * levelsPerLook },
  { kind: Kind.machine, speed: 30, card: { id: ItemId.steamCard, quality: 5, text: '矮人工匠的得意之作。喝水，吐云，爬坡时会哼歌。', gains: [30, 25, 15, 30, 15] } },
];

export const mountLooks = looks.map((look, i) => ({ ...look, ...riding[i] }));
export const highestMount = 5 * levelsPerLook;

/** A picture of 420 by 340 points, whose mount stands at (190, 310). */
const standing = (scale: number) => ({ x: -190 * scale, y: -310 * scale });
const [small, large] = [0.48, 0.94];

export const mountRows: Table<MountRow> = Object.fromEntries(
  mountLooks.map(({ id, name, kind, level = 0 }) => [id, {
    Name: name, Type: kind, Lv: level,
    scale: small, offsetX: standing(small).x, offsetY: standing(small).y,
    Outscale: large, OutsetX: standing(large).x, OutsetY: standing(large).y,
  }]),
);

const columns = ['Power', 'Armor', 'Intellect', 'Physique', 'Captain'] as const;
export const cardGains = ({ card }: Look): AttributeColumns =>
  Object.fromEntries(columns.map((column, i) => [column, card?.gains[i] ?? 0]));

const glyphs: Record<Kind, [glyph: string, color: string]> = {
  [Kind.common]: ['horse-head', '#e0805a'], [Kind.magic]: ['horse-head', '#ffd76a'], [Kind.marked]: ['rune-stone', '#6fe0c8'],
  [Kind.mythical]: ['stag-head', '#e0b06a'], [Kind.machine]: ['gears', '#d8a86a'],
};

const cards = mountLooks.flatMap((look): Thing[] => {
  if (!look.card) return [];
  const { id, quality, text } = look.card;
  const [glyph, color] = id === ItemId.cloudCard ? ['fluffy-cloud', '#f4f8ff'] : glyphs[look.kind];
  return [[id, `坐骑卡·${look.name}`, glyph, color, quality, text, { Isuse: 1, Pram2: look.speed, ...cardGains(look) }]];
});

/** By their kinds, as they stand beside the other items. */
export const mountGoods: Record<number, Thing[]> = {
  [mountCard]: cards,
  [ItemBaseType.petGorwConsume]: [
    [ItemId.mountSoul, '兽魂石', 'soul-vessel', '#ffb46a', 3, '贴近耳边能听见蹄声。坐骑吃下它会跑得更快。'],
  ],
};
