import { asking } from '../../art/pictures/faces';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

export const pictures = (): Named[] => [['asking', painting(112, 108, asking, 2)]];
