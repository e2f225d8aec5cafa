// biome-ignore-all format: one skill a line
import type { JobName } from '../human/people';
import { type EffectName, effects } from './effects';

/** Every effect as the table of skill effects lists it. */
export const skillEffects = Object.keys(effects).map((name, i) => ({
  id: 10001 + i,
  name,
  path: `Anim/Skill/${name}.ani`,
  atlas: `res/atlas/sprites/Skill/${name}.atlas`,
}));

export const effectId = (name: EffectName) => skillEffects.find((effect) => effect.name === name)!.id;

/** What a skill shows: on the attacker, on its way, and where it strikes. */
export interface SkillShow {
  start?: EffectName;
  flight?: EffectName;
  strike?: EffectName;
}

/** For each skill of a job's tree, from the root on. Passive skills show nothing. */
export const skillShows: Record<JobName, SkillShow[]> = {
  zhanshi: [
    { strike: 'slash' }, { start: 'whirlwind', strike: 'slash' }, { strike: 'crossSlash' },
    { start: 'shield' }, { strike: 'quake' }, { strike: 'quake' },
    { strike: 'fireSlash' }, { start: 'might' }, {},
    { strike: 'thunder' }, { start: 'might', strike: 'quake' }, {},
    { start: 'blessing', strike: 'crossSlash' }, { strike: 'fireSlash' }, { start: 'might', strike: 'meteor' },
  ],
  sheshou: [
    { flight: 'arrow', strike: 'hit' }, { flight: 'arrow', strike: 'hit' }, { strike: 'arrowRain' },
    { flight: 'fireArrow', strike: 'burst' }, { flight: 'iceArrow', strike: 'ice' }, { flight: 'poisonBolt', strike: 'poison' },
    { flight: 'arrow', strike: 'crossSlash' }, { strike: 'claws' }, {},
    { strike: 'claws' }, { strike: 'arrowRain' }, { start: 'might' },
    { flight: 'arrow', strike: 'thunder' }, { strike: 'heal' }, { strike: 'starfall' },
  ],
  fashi: [
    { flight: 'beam', strike: 'burst' }, { flight: 'fireball', strike: 'burst' }, { strike: 'thunder' },
    { flight: 'iceShard', strike: 'ice' }, { strike: 'heal' }, { strike: 'blessing' },
    { strike: 'meteor' }, { strike: 'ice' }, { start: 'shield' },
    { flight: 'fireball', strike: 'burst' }, {}, { flight: 'magicBolt', strike: 'magicBurst' },
    { strike: 'starfall' }, { strike: 'whirlwind' }, { start: 'pillar', strike: 'burst' },
  ],
};

/** The ordinary blow of each job. */
export const basicShows: Record<JobName, SkillShow> = {
  zhanshi: { strike: 'hit' },
  sheshou: { flight: 'arrow', strike: 'hit' },
  fashi: { flight: 'magicBolt', strike: 'magicBurst' },
};
