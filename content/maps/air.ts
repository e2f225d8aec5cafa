import { drawDusk } from './dusk';
import type { Layout } from './layout';
import { drawNight } from './starfall';

/** What lies over all that stands on a map: its light, and whatever floats in it. */
export const airs = { dusk: drawDusk, night: drawNight } as Record<Air, (layout: Layout) => string>;

export type Air = 'dusk' | 'night' | 'moonlight' | 'embers';
