/*
 * Names a single picture, the view of the workshop in its own size.
 */
import { workshop, workshopSize } from '../../art/pictures/workshop';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

export const pictures = (): Named[] => [['view', painting(workshopSize.width, workshopSize.height, workshop, 1.5)]];
