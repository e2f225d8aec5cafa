/*
 * Names one view for each goddess by her place in the catalogue, not by her id.
 */
import { goddesses } from '../../art/catalogue';
import { goddessView } from '../../art/goddesses/goddesses';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

export const pictures = (): Named[] =>
  goddesses.map(({ id }, i): Named => [`tu_${i + 1}`, painting(172, 142, () => goddessView(id, 172, 142), 1.5)]);
