/*
 * Turns tables of glyph, colour and ground into the list of skill icons. Some tables are written
 * here, for the skills of each job and for the marks on a fighter, and the others come from the
 * game's tables and the catalogue. All of them pass through one builder, so an icon differs from
 * the next only in its address and its three values. Addresses are worked out from ids or from
 * places in a list, which makes the order of several tables part of the result.
 */
import { companionSkillPicture, companionSkills } from '../../tables/companionSkills';
import { type Look, petTraits, shapeSkills, spiritSkills } from '../../tables/petSkills';
import { monsterSkills, troopSkills } from '../catalogue';
import { jobs } from '../human/people';
import { runeStones } from '../runes';
import { skillIcon } from './glyphs';
import type { Still } from './still';

/** Glyph, colour and ground of each skill's picture, in the order of the skill tree. */
// biome-ignore format: one skill a line
const drawings = {
  zhanshi: [
    ['sword-slice', '#ffe9c0', '#b5503c'], ['spinning-sword', '#ffd08a', '#b5503c'], ['sword-clash', '#ffe08a', '#8a3f5a'],
    ['shield-reflect', '#cfe4ff', '#4a6a9a'], ['sword-brandish', '#fff0c0', '#b5503c'], ['ground-sprout', '#ffd28a', '#7a5a3a'],
    ['flaming-trident', '#ff9a4a', '#8a3030'], ['muscle-up', '#ffd0a0', '#9a5a4a'], ['armor-upgrade', '#d4e0f4', '#4a6a9a'],
    ['thunder-struck', '#ffe05a', '#5a5a9a'], ['shouting', '#ffe0b0', '#b5503c'], ['life-support', '#ffa0a0', '#8a3f4a'],
    ['winged-sword', '#ffe89a', '#8a5a2a'], ['fire-dash', '#ffa05a', '#8a3030'], ['crowned-skull', '#fff0d0', '#5a4a6a'],
  ],
  sheshou: [
    ['arrow-cluster', '#fff0c0', '#4a8a5a'], ['target-arrows', '#ffe08a', '#4a8a5a'], ['high-shot', '#e4ffc0', '#3a7a6a'],
    ['flaming-arrow', '#ff9a4a', '#8a4a30'], ['frozen-arrow', '#b0e8ff', '#3a6a9a'], ['poison-gas', '#c0f07a', '#4a6a3a'],
    ['bullseye', '#ffb0a0', '#8a3f4a'], ['wolf-trap', '#e0d0c0', '#6a5a4a'], ['feather', '#fff6dc', '#4a8a5a'],
    ['eagle-emblem', '#ffe0a0', '#7a5a3a'], ['quiver', '#ffd09a', '#4a8a5a'], ['sprint', '#d0ffd0', '#3a7a6a'],
    ['thunder-skull', '#ffe86a', '#5a5a9a'], ['heart-plus', '#ffa0b0', '#8a3f4a'], ['falling-star', '#fff2b0', '#4a4a8a'],
  ],
  fashi: [
    ['fire-ray', '#ff9a3c', '#8a3a3a'], ['fireball', '#ff8a2e', '#8a3a3a'], ['lightning-storm', '#ffe05a', '#4a4a9a'],
    ['ice-bolt', '#8fe0ff', '#3a6a9a'], ['healing', '#a4f08a', '#3a7a4a'], ['angel-wings', '#ffe9a0', '#7a5a9a'],
    ['meteor-impact', '#ffb05a', '#7a3a4a'], ['frozen-block', '#b0ecff', '#3a6a9a'], ['magic-shield', '#d0c0ff', '#5a4a9a'],
    ['burning-book', '#ff9a6a', '#7a3a4a'], ['crystal-wand', '#9ae8ff', '#5a4a9a'], ['magic-swirl', '#e0a0ff', '#5a3a8a'],
    ['star-swirl', '#fff0a0', '#4a4a9a'], ['wind-slap', '#d0fff0', '#3a7a7a'], ['sunbeams', '#ffe27a', '#9a6a2a'],
  ],
} as const;

/** What stays on a fighter, by its number. Every job finds them among the pictures of its own skills. */
// biome-ignore format: one mark a line
const marks: Record<number, Look> = {
  2: ['shield-reflect', '#cfe4ff', '#3a6a9a'], 3: ['muscle-up', '#ffd0a0', '#b5503c'], 4: ['sprint', '#d0ffd0', '#3a7a6a'],
  5: ['magic-shield', '#d0c0ff', '#5a4a9a'], 11: ['star-swirl', '#ffe27a', '#6a5a4a'], 12: ['shouting', '#e0d0ff', '#5a4a6a'],
  13: ['frozen-block', '#b0ecff', '#3a6a9a'], 14: ['flame', '#ff9a3c', '#7a3a3a'], 15: ['poison-gas', '#c0f07a', '#4a6a3a'],
};

/**
 * The address is the part between the icon folder and the file ending, so it may hold a subfolder.
 * All icons are 96 points square.
 */
const icon = (address: string, [glyph, color, ground]: Look): Still => ({
  address: `res/Skillicon/${address}.png`,
  width: 96,
  height: 96,
  // The icon is painted only when draw is called; building the list just keeps the three values.
  draw: () => skillIcon(glyph, color, ground),
});

/**
 * The place in jobs gives the folder and the hundreds: the third skill of the second job is 2/203.
 * Inserting a skill or a job in the middle therefore renumbers those after it. The nine marks are
 * repeated for every job under their own numbers. Monsters and companions share one folder, as do
 * shapes and runes in folder 0, so their names must not meet. In the merged pet tables a repeated
 * id would keep only the last look. Shapes appear twice, in their own folder and in folder 0.
 */
export const skillIcons: Still[] = [
  ...jobs.flatMap((job, at) => drawings[job].map((look, i) => icon(`${at + 1}/${(at + 1) * 100 + i + 1}`, look))),
  ...jobs.flatMap((_, at) => Object.entries(marks).map(([id, look]) => icon(`${at + 1}/${id}`, look))),
  ...troopSkills.map((look, i) => icon(`budui/${i + 1}`, look)),
  ...monsterSkills.map((look, i) => icon(`guaiguai/${i + 1}`, look)),
  ...companionSkills.map(({ look }, i) => icon(`guaiguai/${companionSkillPicture(i)}`, look)),
  ...Object.entries({ ...spiritSkills, ...shapeSkills, ...petTraits }).map(([id, { look }]) =>
    icon(`yingling/${id}`, look),
  ),
  // Over a hero who is about to use what belongs to no job: a pet's shape, or a rune.
  ...Object.entries(shapeSkills).map(([id, { look }]) => icon(`0/${id}`, look)),
  ...Object.entries(runeStones).map(([id, look]) => icon(`0/${id}`, look)),
];
