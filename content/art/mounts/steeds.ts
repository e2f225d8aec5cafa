// biome-ignore-all format: one steed a line
import type { Quadruped } from '../monsters/quadruped';
import type { Steed } from './mounts';

const horse: Quadruped = {
  coat: '#b9774a', belly: '#e8c9a0', mane: '#5a3628', height: 49, length: 78, girth: 31, neck: 41, head: 21, snout: 8,
  ears: 'pointed', tail: 'hair', saddle: '#c2452f',
};
const winged: Quadruped = { ...horse, coat: '#fff6fa', belly: '#ffe4ee', mane: '#f08ac0', saddle: '#8a6ad0', wings: '#ffd9ec', eyes: '#8a5ad0' };

/** Whatever a hero rides, in the order of their numbers. A rider sits at one height, so all of them have their back there. */
export const steeds: readonly (readonly [name: string, body: Steed])[] = [
  ['枣红马', horse],
  ['雪原白狼', { ...horse, coat: '#dfe7f4', belly: '#ffffff', mane: '#8fa3c8', fur: '#f4f8ff', girth: 30, neck: 27, head: 25, snout: 11, saddle: '#3f6fae', eyes: '#3f9fe0' }],
  ['林间灵鹿', { ...horse, coat: '#d9a35f', belly: '#fff1d4', mane: '#a8703a', height: 51, girth: 28, neck: 44, head: 19, ears: 'long', horn: 'antlers', tail: 'bush', saddle: '#4f9a5a' }],
  ['独角天马', { ...winged, horn: 'single' }],
  ['小红马', { ...horse, coat: '#d8502f', belly: '#ffd9b0', mane: '#ffe9b8', length: 66, girth: 33, neck: 30, head: 25, saddle: '#2f8f9a', eyes: '#3f7a4a' }],
  ['棉花云', { craft: 'cloud', color: '#ffffff', trim: '#ffb84a' }],
  ['雕纹猛虎', { ...horse, coat: '#f29a3a', belly: '#fff3dc', mane: '#4a2a3a', girth: 34, neck: 24, head: 30, snout: 4, ears: 'round', tail: 'curl', saddle: '#3a3f8f', eyes: '#2f9f6a', marks: { kind: 'stripes', color: '#4a2a3a' } }],
  ['灵纹石龟', { ...horse, coat: '#8fae7a', belly: '#e4ecc0', mane: '#6a8a5a', height: 44, girth: 36, neck: 30, head: 24, snout: 3, ears: 'none', tail: 'stub', shell: '#6f7f8f', eyes: '#2f7fae', marks: { kind: 'signs', color: '#5fe8d0' } }],
  ['流金天马', { ...winged, coat: '#fffaf0', belly: '#fff0c8', mane: '#ffb83a', length: 82, wings: '#ffe08a', saddle: '#c23a5a', eyes: '#c2783a', fire: '#ffc94a' }],
  ['踏火麒麟', { ...horse, coat: '#2f9a9a', belly: '#c8f0d8', mane: '#ff7a3a', length: 80, girth: 33, neck: 36, head: 25, ears: 'long', horn: 'antlers', tail: 'bush', saddle: '#c23a3a', eyes: '#ffb03a', fire: '#ff8a3a', marks: { kind: 'scales', color: '#a8f0d8' } }],
  ['发条铁牛', { ...horse, coat: '#9aa8b8', belly: '#c88a4a', mane: '#6a5a5a', length: 80, girth: 36, neck: 22, head: 28, snout: 8, ears: 'round', horn: 'bull', tail: 'curl', saddle: '#a8503a', eyes: '#ff6a3a', key: '#f2b53a', marks: { kind: 'plates', color: '#f2b53a' } }],
  ['蒸汽双轮', { craft: 'wheels', color: '#8a94a6', trim: '#e8a83a' }],
];
