import type { SkillShow } from '../art/effects/catalogue';
import type { EffectName } from '../art/effects/effects';

/** The client's way of playing a blow, in milliseconds: heroes pause before they strike, and run if the target stands elsewhere. */
export const gathering = 500;
export const running = 150;

/** When an attacker's clip touches its target, or lets go of its shot, and when it ends. The same for every figure. */
export const clips: Record<string, { touches: number; ends: number }> = {
  attack: { touches: 300, ends: 750 },
  attack2: { touches: 300, ends: 750 },
  skill: { touches: 600, ends: 1100 },
};

const flight = 300;
export const betweenBlows = 150;

/** How long after its beginning an effect strikes home. */
const falls: Partial<Record<EffectName, number>> = { meteor: 340, starfall: 350, arrowRain: 300 };
const soon = 50;

/** When the effects begin, from the beginning of the clip, and when the first blow lands, from the beginning of the step. */
export function timesOf({ flight: shot, strike }: SkillShow, { clip, hero, runs }: { clip: string; hero: boolean; runs: boolean }) {
  const { touches } = clips[clip];
  const fall = (strike && falls[strike]) ?? soon;
  const lands = shot ? touches + flight : Math.max(touches, fall);
  const before = (hero ? gathering : 0) + (runs ? running : 0);
  return { Delay1: 0, Delay2: touches, Delay3: shot ? lands - soon : lands - fall, InjureDelay: before + lands };
}
