import type { LookEntry } from './catalogue';

export interface PetForm extends LookEntry {
  /** The drawing's name. */
  art: string;
  /** The same, standing by itself on a screen. */
  atRest: string;
}

type Form = readonly [name: string, art: string];

/** Each as it is found, and what it grows into. */
const kinds: readonly (readonly [found: Form, grown: Form])[] = [
  [
    ['火绒狐', 'emberFox'],
    ['九焰灵狐', 'nineFlames'],
  ],
  [
    ['霜牙幼狼', 'frostWolf'],
    ['霜月狼王', 'frostKing'],
  ],
  [
    ['小叶鹿', 'leafDeer'],
    ['森冠灵鹿', 'forestStag'],
  ],
  [
    ['露露姆', 'dewSlime'],
    ['潮汐姆王', 'tideSlime'],
  ],
  [
    ['铃兰兔', 'bellRabbit'],
    ['岚羽兔', 'galeRabbit'],
  ],
  [
    ['噼啪雏', 'thunderChick'],
    ['紫电雷鸢', 'thunderBird'],
  ],
  [
    ['墨团猫', 'inkCat'],
    ['月影灵猫', 'moonCat'],
  ],
  [
    ['曦鳞幼龙', 'dawnDragon'],
    ['破晓圣龙', 'sunDragon'],
  ],
];

const firstOf = [500_001, 500_101];

/** In battle "{s}" is 1 for the pet, 2 for a hero who has taken on its shape. */
function form([name, art]: Form, id: number): PetForm {
  const [address, atRest] = [`actor/yingling/{s}/${id}/${id}.json`, `res/atlas/sprites/yingling/${id}.atlas`];
  return { id, name, art, folder: art, address, atRest };
}

/** They keep their order: what pets can do is listed in the same. */
export const petKinds = kinds.map((forms, i) => forms.map((each, grown) => form(each, firstOf[grown] + i)));
export const pets = petKinds.flat();
