import { auras } from './auras';
import { blessings } from './blessings';
import { blows } from './blows';
import { marks } from './marks';
import type { Effect } from './shapes';
import { shots } from './shots';
import { spells } from './spells';

/** Every effect by the name that its files in "Anim/Skill/" carry. */
const drawn = { ...blows, ...shots, ...spells, ...blessings, ...marks, ...auras };

export type EffectName = keyof typeof drawn;
export const effects: Record<EffectName, Effect> = drawn;
