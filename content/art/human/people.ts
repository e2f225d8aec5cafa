// biome-ignore-all format: one look a line
import type { Dye } from '../dyes';
import type { HairStyle, Look, Weapon } from './look';

/** The jobs in the order of their numbers, with the name that their looks are filed under. */
export const jobs = ['zhanshi', 'sheshou', 'fashi'] as const;
/**
 * Taken from the list itself, so a job added there makes the compiler ask for its heroes,
 * wardrobes, armoury and dyes. Without `as const` this would be any string.
 */
export type JobName = (typeof jobs)[number];
/**
 * A key into the heroes. Each entry under 2 has lashes, and that flag also chooses the hairline in
 * the head.
 */
export type Sex = 1 | 2;

/**
 * Spread first in each hero, so a hero's own value wins: two of them replace the legs this way.
 */
const plain = { skin: '#ffdcba', boots: '#7a4630', legs: '#6b5064' };

/** A hero without his clothes' colours. */
type Person = Pick<Look, 'skin' | 'hair' | 'eyes' | 'style' | 'boots' | 'legs' | 'lashes'>;

export const heroes: Record<JobName, Record<Sex, Person>> = {
  zhanshi: {
    1: { ...plain, hair: '#5b3a3a', eyes: '#b3602f', style: 'tail' },
    2: { ...plain, hair: '#8f3f35', eyes: '#c2542f', style: 'twin', legs: '#fff0dc', lashes: true },
  },
  sheshou: {
    1: { ...plain, hair: '#7a4c2a', eyes: '#3f8f57', style: 'short' },
    2: { ...plain, hair: '#b0692f', eyes: '#3f9f67', style: 'buns', legs: '#8a5a48', lashes: true },
  },
  fashi: {
    1: { ...plain, hair: '#46507c', eyes: '#4a78c8', style: 'knot' },
    2: { ...plain, hair: '#7e5a9e', eyes: '#9a58c8', style: 'long', lashes: true },
  },
};

/**
 * Whatever a Look has beyond the person. A new required field of Look lands here and must be
 * filled in for every outfit, unless Person picks it.
 */
type Clothes = Omit<Look, keyof Person>;

/** Four sets of clothes for each job: three from the first day to the great days, and what comes after the first. */
export const wardrobes: Record<JobName, Clothes[]> = {
  zhanshi: [
    { robe: '#d2452f', trim: '#ffe9c0', accent: '#e9a93a', hem: -13, flare: 21, sleeve: 14, shoulderPads: true, cape: true },
    { robe: '#3f5f9f', trim: '#e9eefc', accent: '#c9d2e4', hem: -15, flare: 22, sleeve: 15, shoulderPads: true, plate: true, hat: 'helm' },
    { robe: '#8f2f4a', trim: '#ffd98a', accent: '#f2b53a', hem: -18, flare: 24, sleeve: 16, shoulderPads: true, plate: true, cape: true, hat: 'wings' },
    { robe: '#566078', trim: '#fff0c8', accent: '#e0503c', hem: -15, flare: 22, sleeve: 15, shoulderPads: true, cape: true, hat: 'ribbon' },
  ],
  sheshou: [
    { robe: '#3f9a66', trim: '#f6e7b4', accent: '#c9793a', hem: -13, flare: 21, sleeve: 14, quiver: true, hat: 'band' },
    { robe: '#b0763a', trim: '#fff0cf', accent: '#5f8a4a', hem: -15, flare: 22, sleeve: 15, quiver: true, hat: 'feather' },
    { robe: '#2f7f8f', trim: '#d9fff2', accent: '#f2c04a', hem: -17, flare: 24, sleeve: 17, quiver: true, hat: 'wings', cape: true },
    { robe: '#c8603a', trim: '#ffe9c0', accent: '#4f7f6a', hem: -15, flare: 22, sleeve: 15, quiver: true, cape: true, hat: 'hood' },
  ],
  fashi: [
    { robe: '#4e79c4', trim: '#f4f4ff', accent: '#f0b94a', hem: -27, flare: 23, sleeve: 25 },
    { robe: '#a76ccb', trim: '#fff0fa', accent: '#f5c04f', hem: -27, flare: 24, sleeve: 26, hat: 'wizard' },
    { robe: '#f2ecff', trim: '#8a6ad0', accent: '#ffcf5a', hem: -28, flare: 26, sleeve: 28, hat: 'crown', halo: true },
    { robe: '#2f948c', trim: '#fff6dc', accent: '#ffae5a', hem: -27, flare: 24, sleeve: 26, hat: 'band', cape: true },
  ],
};

/**
 * A weapon's place in its list is the number that the dyes use, and the dyes name these colours
 * letter for letter. For example '#dfe9f4' of the first sword is also what its dye replaces, so a
 * colour changed here has to change there too. The same holds for the wardrobes.
 */
export const armoury: Record<JobName, Weapon[]> = {
  zhanshi: [
    { kind: 'sword', color: '#dfe9f4', glow: '#f0b53c' },
    { kind: 'sword', color: '#bfe6ff', glow: '#4fa8e8' },
    { kind: 'sword', color: '#ffd0b0', glow: '#ff6a3a', size: 1.15 },
  ],
  sheshou: [
    { kind: 'bow', color: '#b0642f', glow: '#f2c04a' },
    { kind: 'bow', color: '#5f8a4a', glow: '#bff07a' },
    { kind: 'bow', color: '#8a4ac0', glow: '#ff9ae0' },
  ],
  fashi: [
    { kind: 'staff', color: '#9a6238', glow: '#66dcff' },
    { kind: 'staff', color: '#6a7a9a', glow: '#c48aff' },
    { kind: 'staff', color: '#d9a23a', glow: '#ff8a5a' },
  ],
};

/** Second versions that need no cut of their own: by the number of what is dyed, which colours become which others. */
export const dyes: Record<JobName, Record<'clothes' | 'weapon', Record<number, readonly Dye[]>>> = {
  zhanshi: {
    clothes: { 1: [['#3f5f9f', '#3f7a5a'], ['#c9d2e4', '#ecc468']], 2: [['#8f2f4a', '#3a4488'], ['#f2b53a', '#dfe8f6'], ['#ffd98a', '#bfe0ff']] },
    weapon: { 0: [['#dfe9f4', '#c4f0d4'], ['#f0b53c', '#3fae86']], 1: [['#bfe6ff', '#e6d4ff'], ['#4fa8e8', '#9a6ae0']], 2: [['#ffd0b0', '#fff2b8'], ['#ff6a3a', '#ffb82a']] },
  },
  sheshou: {
    clothes: { 1: [['#b0763a', '#6a6aa0'], ['#5f8a4a', '#b8503f']], 2: [['#2f7f8f', '#9a4a7a'], ['#d9fff2', '#ffe8f4']] },
    weapon: { 0: [['#b0642f', '#8a3f4a'], ['#f2c04a', '#ff9a7a']], 1: [['#5f8a4a', '#8a9ab0'], ['#bff07a', '#8fe0ff']], 2: [['#8a4ac0', '#3f6ac0'], ['#ff9ae0', '#ffe07a']] },
  },
  fashi: {
    clothes: { 1: [['#a76ccb', '#c85a6a']], 2: [['#f2ecff', '#ffeccc'], ['#8a6ad0', '#d0563f']] },
    weapon: { 0: [['#9a6238', '#6a5a8a'], ['#66dcff', '#ffb84a']], 1: [['#6a7a9a', '#4f8a7a'], ['#c48aff', '#7af0b0']], 2: [['#ff8a5a', '#7aa8ff']] },
  },
};

/** What is tied up at the crown would stick through a hat. */
export const underHat: Partial<Record<HairStyle, HairStyle>> = { knot: 'short', buns: 'twin' };

/**
 * Joins a hero with one of the job's outfits into a complete look. The number of the clothes must
 * be 0 to 3: beyond that there is no outfit, and reading its hat throws.
 */
export function heroLook(job: JobName, sex: Sex, clothes: number): Look {
  const [person, outfit] = [heroes[job][sex], wardrobes[job][clothes]];
  // Only a wizard's hat and a hood press the hair down. The male fashi's knot becomes short under
  // the wizard's hat of outfit 1 but stays a knot under the crown of outfit 2; the female
  // sheshou's buns become twin under the hood of outfit 3. A style without an entry, such as long,
  // falls through to the person's own.
  const style = ((outfit.hat === 'wizard' || outfit.hat === 'hood') && underHat[person.style]) || person.style;
  // The order matters: the changed style has to come after the person, whose own style would
  // otherwise win. The outfit's type has no field of the person's, so it can come last. The result
  // is a new object, and the tables stay as they are.
  return { ...person, style, ...outfit };
}
