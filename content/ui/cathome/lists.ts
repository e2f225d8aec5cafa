/*
 * Names the pictures of the cat room: the view, outlines, cats by level and furniture by corner
 * and style. Five corners times five styles give 25 things, each with a less dense icon beside it.
 */
import { cat, furniture } from '../../art/home';
import { catRoom, outlineOfThing } from '../../art/pictures/catRoom';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

/**
 * Serves corners, levels and styles alike, so a sixth level would need a list of its own.
 */
const five = [1, 2, 3, 4, 5];

export const pictures = (): Named[] => [
  ['view', painting(1536, 640, catRoom)],
  // No cat.
  ['0', painting(8, 8, () => '')],
  ...five.map((corner): Named => [`outline_${corner}`, painting(144, 122, () => outlineOfThing(corner), 1.5)]),
  ...five.map((level): Named => [String(level), painting(124, 116, () => cat(level), 1.5)]),
  ...five.flatMap((corner) =>
    five.flatMap((style): Named[] => [
      [`thing_${corner}_${style}`, painting(144, 122, () => furniture(corner, style), 1.5)],
      [`icon_${corner}_${style}`, painting(144, 122, () => furniture(corner, style), 1)],
    ]),
  ),
];
