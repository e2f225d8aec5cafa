import type { Level } from '../../campaign';
import { bay } from './bay';
import { desert } from './desert';
import { forest } from './forest';
import { heaven } from './heaven';
import { meadow } from './meadow';
import { snow } from './snow';
import { valley } from './valley';
import { volcano } from './volcano';

/** The map of each chapter of the campaign. */
export const lands: Record<number, (levels: Level[]) => string> = {
  101: meadow,
  102: forest,
  103: valley,
  104: snow,
  105: desert,
  106: bay,
  107: volcano,
  108: heaven,
};
