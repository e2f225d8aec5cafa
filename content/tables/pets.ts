import { ItemId } from '../../src/constants/items';
import type { PetRow, Table } from '../../src/data/rows';
import { petKinds } from '../art/pets';
import { petTraits, shapeSkills, spiritSkills } from './petSkills';

/** At this level the first one comes by itself, another for each calling. */
export const levelOfFirstPet = 8;

/** By the numbers that the client names them by. */
enum Element {
  fire = 1,
  water,
  lightning,
  wind,
  dark,
  light,
}

/** The light in which they are shown. */
const colors: Record<Element, string> = {
  [Element.fire]: '#f6b48c',
  [Element.water]: '#9fcdf0',
  [Element.lightning]: '#f2e28e',
  [Element.wind]: '#b4e2bc',
  [Element.dark]: '#b8aae0',
  [Element.light]: '#f8e4ae',
};

interface Kind {
  element: Element;
  /** Of one that is found; a grown one is a step finer. */
  quality: number;
  /** How a kind takes after strength, armour, wit and stamina: 1 is usual. */
  nature: readonly [number, number, number, number];
}

/** In the order of their drawings. */
// biome-ignore format: one kind a line
export const kinds: readonly Kind[] = [
  { element: Element.fire, quality: 3, nature: [1.15, 0.9, 1.05, 0.9] },
  { element: Element.water, quality: 3, nature: [1.1, 1.05, 0.9, 0.95] },
  { element: Element.wind, quality: 3, nature: [0.9, 1, 1.1, 1] },
  { element: Element.water, quality: 2, nature: [0.85, 1.1, 0.95, 1.1] },
  { element: Element.wind, quality: 2, nature: [1, 0.9, 1.1, 1] },
  { element: Element.lightning, quality: 4, nature: [1.05, 0.85, 1.2, 0.9] },
  { element: Element.dark, quality: 5, nature: [1.2, 0.9, 1.05, 0.85] },
  { element: Element.light, quality: 6, nature: [1.05, 1.05, 1.05, 1.05] },
];

const grown = 1;
const finest = 6;
/** Each kind has three of its own of either sort. */
const own = (skills: object, kind: number) => Object.keys(skills).slice(kind * 3, kind * 3 + 3);
const common = Object.keys(shapeSkills).slice(kinds.length * 3);

export const pets: Table<PetRow> = Object.fromEntries(
  petKinds.flatMap((forms, kind) =>
    forms.map(({ id, name }, form) => [
      id,
      {
        Name: name,
        Quality: Math.min(kinds[kind].quality + form, finest),
        FeatureID: id,
        ResiAttackProperty: String(kinds[kind].element),
        // The finest kinds are born a grade higher.
        NeedGrade: 1 + form + Number(kinds[kind].quality > 4),
        FollowSkills: own(spiritSkills, kind).join(','),
        Skillstolearn: [...own(shapeSkills, kind), ...common, ...Object.keys(petTraits)].join(','),
      },
    ]),
  ),
);

export const colorOf = (id: number) => colors[formOf(id).element];

/** Where a pet stands among its kind. */
export function formOf(id: number) {
  const kind = petKinds.findIndex((forms) => forms.some((form) => form.id === id));
  const isGrown = petKinds[kind][grown].id === id;
  return { kind, isGrown, ...kinds[kind], next: isGrown ? undefined : petKinds[kind][grown].id };
}

/** Each element has a book for what only its pets can learn. */
export function bookFor(skill: number): number {
  const kind = kinds.findIndex((_, i) => own(shapeSkills, i).includes(String(skill)));
  return ItemId.spiritBook + (kind < 0 ? 0 : kinds[kind].element);
}
