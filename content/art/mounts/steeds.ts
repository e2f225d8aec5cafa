// biome-ignore-all format: one steed a line
import type { Quadruped } from '../animals/quadruped';
import type { Steed } from './mounts';

/**
 * The base that the other animals below spread, directly or through `winged`, so a change here
 * reaches each of them that does not name the field itself. 踏火麒麟, for one, names no build and
 * stays a 'horse'. Fields that do not suit an animal have to be overwritten after the spread. None
 * may gain a `craft` key, even an undefined one: `'craft' in steed` is what sends a steed to
 * `drawCraft`.
 */
const horse: Quadruped = {
  build: 'horse', coat: '#b9774a', belly: '#e8c9a0', mane: '#5a3628', head: [14.5, 24, 8.5], ears: 'pointed', tail: 'hair', saddle: '#c2452f', blaze: '#f4e2c8',
};
/**
 * The explicit `blaze: undefined` is needed: were it left out, the spread would bring along
 * '#f4e2c8' from `horse`. Spreading `winged` carries that undefined on, so 独角天马 and 流金天马 need not
 * repeat it. Both also keep the head, ears and tail of `horse`, which come through two spreads.
 */
const winged: Quadruped = { ...horse, coat: '#fff6fa', belly: '#ffe0ea', mane: '#f08ac0', saddle: '#8a6ad0', wings: '#ffd9ec', eyes: '#8a5ad0', blaze: undefined };

/** Whatever a hero rides, in the order of their numbers. A rider sits at one height, so all of them have their back there. */
export const steeds: readonly (readonly [name: string, body: Steed])[] = [
  ['枣红马', horse],
  ['雪原白狼', { ...horse, build: 'wolf', coat: '#dfe7f4', belly: '#ffffff', mane: '#8fa3c8', fur: '#f4f8ff', head: [16, 25, 7], tail: 'bush', paws: true, face: 'wolf', saddle: '#3f6fae', eyes: '#3f9fe0', blaze: undefined }],
  ['林间灵鹿', { ...horse, build: 'deer', coat: '#d9a35f', belly: '#fff1d4', mane: '#a8703a', head: [13, 20, 6.5], ears: 'long', horn: 'antlers', tail: 'stub', saddle: '#4f9a5a', blaze: undefined, marks: { kind: 'dapples', color: '#fff1d4' } }],
  ['独角天马', { ...winged, horn: 'single' }],
  ['小红马', { ...horse, build: 'pony', coat: '#d8502f', belly: '#ffd9b0', mane: '#ffe9b8', head: [16, 22, 10], saddle: '#2f8f9a', eyes: '#3f7a4a', blaze: '#fff1dc' }],
  ['棉花云', { craft: 'cloud', color: '#ffffff', trim: '#ffb84a' }],
  ['雕纹猛虎', { ...horse, build: 'cat', coat: '#f29a3a', belly: '#fff3dc', mane: '#4a2a3a', head: [19, 15, 10], ears: 'round', tail: 'curl', paws: true, face: 'cat', saddle: '#3a3f8f', eyes: '#2f9f6a', blaze: undefined, marks: { kind: 'stripes', color: '#4a2a3a' } }],
  ['灵纹石龟', { ...horse, build: 'tortoise', coat: '#8fae7a', belly: '#e4ecc0', mane: '#6a8a5a', head: [14, 14, 10], ears: 'none', tail: 'stub', paws: true, shell: '#6f7f8f', eyes: '#2f7fae', blaze: undefined, marks: { kind: 'signs', color: '#5fe8d0' } }],
  ['流金天马', { ...winged, coat: '#fffaf0', belly: '#ffe9b8', mane: '#ffb83a', wings: '#ffe08a', saddle: '#c23a5a', eyes: '#c2783a', fire: '#ffc94a' }],
  ['踏火麒麟', { ...horse, coat: '#2f9a9a', belly: '#c8f0d8', mane: '#ff7a3a', head: [15.5, 22, 9], ears: 'long', horn: 'antlers', saddle: '#c23a3a', eyes: '#ffb03a', fire: '#ff8a3a', blaze: undefined, marks: { kind: 'scales', color: '#a8f0d8' } }],
  ['发条铁牛', { ...horse, build: 'ox', coat: '#9aa8b8', belly: '#c88a4a', mane: '#6a5a5a', head: [16.5, 19, 11], ears: 'none', horn: 'bull', tail: 'thin', saddle: '#a8503a', eyes: '#ff6a3a', key: '#f2b53a', blaze: undefined, marks: { kind: 'plates', color: '#f2b53a' } }],
  ['蒸汽双轮', { craft: 'wheels', color: '#8a94a6', trim: '#e8a83a' }],
];
