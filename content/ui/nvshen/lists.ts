/*
 * Names the pictures of the goddesses: head, body and skill for each, and the stars in their
 * colours. `goddesses` and `goddessKinds` are matched by position, so both must keep the same
 * order.
 */
import { starColors } from '../../../src/constants/goddesses';
import { goddesses } from '../../art/catalogue';
import { goddessAtHome, goddessPortrait } from '../../art/goddesses/goddesses';
import { world } from '../../art/goddesses/worlds';
import { skillIcon } from '../../art/pictures/glyphs';
import { goddessKinds } from '../../tables/goddesses';
import { drawing } from '../build/drawings';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

const star = 'M15 2.5l3.7 8 8.8 1-6.5 6 1.8 8.6L15 21.8l-7.8 4.3L9 17.5l-6.5-6 8.8-1z';
/**
 * The white gleam gets three quarters of the star's opacity: 0.5 for the star leaves 0.375 for the
 * gleam. The outline stays opaque.
 */
const starOf = (color: string, opacity = 1) =>
  drawing(`<svg width="30" height="30"><path d="${star}" fill="${color}" fill-opacity="${opacity}" stroke="$wood4" stroke-width="2.2" stroke-linejoin="round"/>
    <path d="M15 6l2.4 5.4 5 .7" fill="none" stroke="#ffffff" stroke-opacity="${opacity * 0.75}" stroke-width="1.8" stroke-linecap="round"/></svg>`);

/**
 * The bare id names the skill's icon; the dark, half clear star at the end is the only one not
 * taken from starColors.
 */
export const pictures = (): Named[] => [
  ...goddesses.flatMap(({ id }, kind): Named[] => [
    [`head_${id}`, painting(96, 96, () => goddessPortrait(id))],
    [`body_${id}`, painting(world.width, world.height, () => goddessAtHome(id), 1.5)],
    [String(id), painting(96, 96, () => skillIcon(...goddessKinds[kind].look))],
  ]),
  ...Object.entries(starColors).map(([kind, color]): Named => [`xingxing${kind}`, starOf(color)]),
  ['xingxingdi', starOf('#2c1c12', 0.5)],
];
