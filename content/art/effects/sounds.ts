import type { SoundName } from '../../sound/effects';
import type { EffectName } from './effects';

/** What is heard when an effect begins; the others are silent. */
export const sounds: Partial<Record<EffectName, SoundName>> = {
  ...{ slash: 'slash', iceSlash: 'slash', fireSlash: 'slash', crossSlash: 'slash', claws: 'slash', whirlwind: 'slash' },
  ...{ hit: 'hit', sparks: 'hit', quake: 'hit', burst: 'hit', magicBurst: 'hit' },
  ...{ arrowRain: 'slash', ice: 'skill', thunder: 'skill', meteor: 'skill', poison: 'skill', starfall: 'skill' },
  ...{ heal: 'heal', blessing: 'heal', shield: 'heal', might: 'skill', pillar: 'skill' },
  ...{ levelUp: 'levelUp', vanish: 'coin' },
};
