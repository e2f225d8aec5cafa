import { Job } from '../../src/constants/figures';
import { mostGoddessStars } from '../../src/constants/goddesses';
import type { SkillEffectRow, SkillRow, StringRow, Table } from '../../src/data/rows';
import { basicShows, effectId, type SkillShow, skillEffects, skillShows } from '../art/effects/catalogue';
import type { EffectName } from '../art/effects/effects';
import { fieldFile } from '../art/effects/names';
import { jobs } from '../art/human/people';
import { companionSkillId, companionSkillLevels, companionSkillPicture, companionSkills } from './companionSkills';
import { type CreatureSkill, type MonsterSkill, monsterSkills, runes, troopSkills } from './creatureSkills';
import { type Deed, type Gift, textOf } from './deeds';
import { goddessId, goddessKinds } from './goddesses';
import { basicBlows, type HeroSkill, trees } from './heroSkills';
import { petTraits, shapeSkills, spiritSkills } from './petSkills';
import { bookFor } from './pets';
import { rows } from './rows';
import { betweenBlows, timesOf } from './timing';

const levels = 5;
/** The first two of a tree have the numbers of those that the opening story lends, so a skill learned there is kept. */
const numbers: Record<number, number> = { 1: 7, 2: 8, 7: 1, 8: 2 };
/** A skill's id: job, two digits for its number, then 11 for the first level and on. */
export const skillId = (job: number, position: number, level: number) =>
  job * 10000 + (numbers[position] ?? position) * 100 + 10 + level;
export const basicBlow = (job: number) => job * 10000;
/** Pictures and names are found by this number alone, whatever the job. */
const pictureOf = (job: number, position: number) => job * 100 + position;

export const monsterSkillId = (skill: MonsterSkill) => 620001 + Object.keys(monsterSkills).indexOf(skill);
/** Of the troops by their place in the list: the ordinary blow and the skill. */
export const troopSkillIds = (at: number) => [630001 + at, 630101 + at];
/** Of the goddesses in their order, one for each of their stars. */
export const goddessSkillId = (at: number, stars: number) => 640000 + at * 100 + stars;
/** A hero takes on the shape of a pet, and gives it up. */
export const takeShape = 700001;
export const returnToSelf = 700002;

/** What every skill row does, at its level. */
export const deeds: Record<number, { does: Deed | Gift; level: number }> = {};

interface Draft {
  id: number;
  name: string;
  text: string;
  does: Deed | Gift;
  shows: SkillShow;
  /** Fighters who run up to an enemy strike by hand. */
  strikes?: boolean;
  hero?: boolean;
  level?: number;
  clip?: string;
  change: Partial<SkillRow> & { ICON: number };
}

const kinds = { enemy: 1, 'weakest friend': 2, enemies: 3, friends: 4, self: 5 };
const inPlace = 1;
const atTarget = 2;
const inTheMiddle = 3;
const melee = 1;
const ranged = 2;
const beam = 3;
const passive = '3';

/** Where shots begin, from the fighter's middle: at the hand, or at the tip of a mage's staff. */
const hand = { x: 40, y: 0 };
const staff = { x: 92, y: 16 };

/** An area is struck with larger pictures than a single enemy. */
const largeEffect = 1000;
const effect = (name?: EffectName, large = false) => (name ? effectId(name) + (large ? largeEffect : 0) : 0);

function skill({ id, name, text, does, shows, strikes, hero = false, level = 1, clip = 'attack', change }: Draft): SkillRow {
  deeds[id] = { does, level };
  const given = 'gift' in does;
  const on = given ? 'self' : does.on;
  const blows = given ? 1 : (does.blows ?? 1);
  const area = on === 'enemies';
  const onFriends = on === 'friends' || on === 'weakest friend';
  const runs = !!strikes && !shows.flight && (area || on === 'enemy');
  const { flight, start, strike } = shows;
  const from = hero && change.Career === Job.FaShi ? staff : hand;
  return {
    id, Name: name, Discription: textOf(text, given ? { amount: does.amount } : does, level), Career: 0,
    Type: flight === 'beam' ? beam : flight ? ranged : melee,
    Usege: given ? passive : '1', SkillMapPosition: 0, Grades: level, MaxGrade: 1, NextID: 0, PreID: '0', NeedPlayerGrade: 1,
    CoolDown: 0, Cost: 0, AcceptObject: kinds[on], HitType: area ? 2 : 1, Pointing: area ? 2 : 1, HitPoint: 1,
    ActionID: clip, Show: 0, WholeDelay: 0,
    StartID: effect(start), ProjectileID: effect(flight), HitID: onFriends ? 0 : effect(strike, area),
    ...timesOf(shows, { clip, hero, runs }),
    OffsetX1: flight ? from.x : 0, OffsetY1: flight ? from.y : 0, OffsetX2: 0, OffsetY2: 0,
    CastPosition: runs ? (area ? inTheMiddle : atTarget) : inPlace, Distance: 100,
    HitCount: blows, InjureInterval: Array(Math.max(blows - 1, 1)).fill(blows > 1 ? betweenBlows : 0).join('+'),
    NeedHitEffect: 1, InjureEffect: onFriends ? effect(strike) : area ? effect('sparks') : 0,
    CameraShake: 0, ShakeRange: 0, UnitShake: 1, TalkProbability: 0, Talkcontent: '',
    ...change,
  };
}

/** The greatest skills are announced by a picture of the hero, and shake the field. */
const great = 800;
const greatly = { Show: 1, WholeDelay: 800, CameraShake: 1, ShakeRange: 9 };
const strongly = { CameraShake: 1, ShakeRange: 5 };

function levelsOf(job: number, [name, text, CoolDown, does, rage = 0]: HeroSkill, position: number): SkillRow[] {
  const clip = rage || ('on' in does && does.on === 'enemies') ? 'skill' : position % 2 ? 'attack' : 'attack2';
  return Array.from({ length: levels }, (_, i) =>
    skill({
      id: skillId(job, position, i + 1), name, text, does, level: i + 1, hero: true, clip, strikes: job === 1,
      shows: skillShows[jobs[job - 1]][position - 1],
      change: {
        ICON: pictureOf(job, position), Career: job, SkillMapPosition: position, MaxGrade: levels, CoolDown, Cost: -rage,
        NextID: i + 1 < levels ? skillId(job, position, i + 2) : 0,
        PreID: String(position > 3 && i === 0 ? skillId(job, position - 3, 1) : 0),
        NeedPlayerGrade: Math.max(1, position * 2 - 3) + i * 6,
        ...(rage >= great ? greatly : rage > 0 ? strongly : {}),
      },
    }),
  );
}

const ordinary = basicBlows.map(([name, text, , does], i) =>
  skill({
    id: basicBlow(i + 1), name, text, does, hero: true, strikes: i === 0, shows: basicShows[jobs[i]],
    change: { ICON: pictureOf(i + 1, 0), Career: i + 1 },
  }),
);

const creature = (id: number, ICON: number, { name, text, does, shows, coolDown = 0, says }: CreatureSkill, draft?: Partial<Draft>) =>
  skill({
    id, name, text, does, shows, strikes: true, clip: coolDown ? 'skill' : 'attack', ...draft,
    change: { ICON, CoolDown: coolDown, TalkProbability: says ? 25 : 0, Talkcontent: says?.split('+').map((line) => `${line}#22`).join('+') ?? '' },
  });

/** Some last long, but leave the victim visible. */
const armsLength = 135;
const monsterRows = (Object.keys(monsterSkills) as MonsterSkill[]).map(
  (name, i): SkillRow => ({ ...creature(monsterSkillId(name), i + 1, monsterSkills[name]), Distance: armsLength }),
);
/** Of the monsters that a hero has tamed. */
const companionRows = companionSkills.flatMap((each, at) =>
  Array.from({ length: companionSkillLevels }, (_, i): SkillRow => {
    const row = creature(companionSkillId(at, i + 1), companionSkillPicture(at), each, { level: i + 1 });
    const NextID = i + 1 < companionSkillLevels ? row.id + 1 : 0;
    return { ...row, MaxGrade: companionSkillLevels, NextID, starLevel: each.star };
  }),
);
/** Archers and mages keep their distance, also when they strike everybody. */
const troopRows = troopSkills.flatMap((pair, at) =>
  pair.map((each, i) => creature(troopSkillIds(at)[i], at + 1, each, { strikes: !pair[0].shows.flight })),
);
const byId = (skills: Record<number, CreatureSkill>, draft: Partial<Draft>) =>
  Object.entries(skills).map(([id, each]) => creature(Number(id), Number(id), each, { strikes: false, ...draft }));

const goddessRows = goddessKinds.flatMap(({ skill: each }, at) =>
  Array.from({ length: mostGoddessStars }, (_, i) =>
    creature(goddessSkillId(at, i + 1), goddessId(at), each, { strikes: false, level: i + 1 }),
  ),
);

const runeLevels = 10;
const runeRows = Object.entries(runes).flatMap(([first, { at: SkillMapPosition, stone, skill: each }]) =>
  Array.from({ length: runeLevels }, (_, level) => {
    const row = creature(Number(first) + level, stone, each, { strikes: false, hero: true, clip: 'skill', level: level + 1 });
    return { ...row, SkillMapPosition, MaxGrade: runeLevels, NextID: level + 1 < runeLevels ? row.id + 1 : 0 };
  }),
);

/** What a pet can learn names the book that teaches it. */
const learnedRows = [
  ...byId(shapeSkills, { hero: true }),
  ...Object.entries(petTraits).map(([id, { name, text, does }]) =>
    skill({ id: Number(id), name, text, does, shows: {}, change: { ICON: Number(id) } }),
  ),
].map((row) => ({ ...row, study: bookFor(row.id) }));

const changes = [[takeShape, '英灵变身', '化作英灵的模样。'], [returnToSelf, '解除变身', '变回自己的模样。']] as const;
const changeRows = changes.map(([id, name, text]) =>
  skill({ id, name, text, does: { on: 'self' }, shows: { start: 'blessing' }, hero: true, clip: 'skill', change: { ICON: id } }),
);

export const skills: Table<SkillRow> = rows([
  ...ordinary,
  ...trees.flatMap((tree, i) => tree.flatMap((each, at) => levelsOf(i + 1, each, at + 1))),
  ...monsterRows, ...companionRows, ...troopRows, ...byId(spiritSkills, {}), ...learnedRows, ...goddessRows, ...runeRows,
  ...changeRows,
]);

export const effects: Table<SkillEffectRow> = Object.fromEntries(
  skillEffects.flatMap(({ id, path, atlas }) => [
    [id, { Path: path, AtlasPath: atlas, Scale: 1 }],
    [id + largeEffect, { Path: fieldFile(path), AtlasPath: fieldFile(atlas), Scale: 1.7 }],
  ]),
);

export const strings: Table<StringRow> = {
  ...Object.fromEntries(trees.map((tree, i) => [i + 1, { dataStr: tree.map((_, at) => skillId(i + 1, at + 1, 1)).join(',') }])),
  10: { dataStr: '敌方单体,我方单体,敌方全体,我方全体,自身' },
};
