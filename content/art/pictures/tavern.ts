/** The cards that lie on the tavern's tables, and the guests who sit there. */
import { cardSets } from '../../tables/tavern';
import { darker, fill, gradient, light, lighter, newId, oval, range, round, seeded, stroke, transform } from '../draw';
import { type Look, unarmed } from '../human/look';
import { Face, rest } from '../human/pose';
import { bosses, drawMonster } from '../monsters/monsters';
import type { Townsman } from '../townsfolk/looks';
import { drawTownsman } from '../townsfolk/townsfolk';

export const cardSize = { width: 180, height: 240 };

interface Mood {
  sky: [high: string, low: string];
  ground: string;
  /** Of the light behind whoever is painted, and of what floats about him. */
  glow: string;
  sparks: string;
}

/** By the sets, in their order. */
const moods: Mood[] = [
  { sky: ['#e8783c', '#ffd890'], ground: '#9a6a3a', glow: '#fff0b0', sparks: '#ffe27a' },
  { sky: ['#3a3460', '#7f78b8'], ground: '#4a4668', glow: '#b8f0d8', sparks: '#a8f4d0' },
  { sky: ['#6ab4ec', '#fff2d0'], ground: '#8ec86a', glow: '#fffbe0', sparks: '#ffffff' },
  { sky: ['#3c1f54', '#b0507a'], ground: '#4a2a4c', glow: '#ff9ac0', sparks: '#f4b0ff' },
  { sky: ['#2f5a5a', '#d8b874'], ground: '#5f6a4a', glow: '#ffe8a0', sparks: '#ffd46a' },
];

/** Of those whom the usual size would not fit into the frame. */
const sizes: Record<string, number> = {
  boar: 1.3,
  wolf: 1.25,
  leafDeer: 1.25,
  guard: 1.08,
  rider: 0.8,
  skeleton: 1.2,
  boneGeneral: 1.12,
  treant: 1.12,
  golem: 1.25,
  skyStag: 0.98,
  moonFox: 0.98,
  foxSpirit: 0.98,
};

/** The beast of a card in the light of its set. */
function paintCard(art: string, mood: Mood, seed: number) {
  const random = seeded(seed);
  const id = newId();
  const size = sizes[art] ?? (bosses.includes(art) ? 1.12 : 1.5);
  const rays = range(10, (i) => {
    const angle = (i * Math.PI) / 5 + seed;
    const [x, y] = [Math.cos(angle) * 260, Math.sin(angle) * 260];
    return `M90 112L${round(90 + x - y * 0.12)} ${round(112 + y + x * 0.12)}L${round(90 + x + y * 0.12)} ${round(112 + y - x * 0.12)}z`;
  });
  const sparks = range(14, () => {
    const [x, y, reach] = [14 + random() * 152, 16 + random() * 180, 2 + random() * 4];
    return `M${round(x)} ${round(y - reach)}l${round(reach * 0.3)} ${round(reach * 0.7)}l${round(reach * 0.7)} ${round(reach * 0.3)}l${round(-reach * 0.7)} ${round(reach * 0.3)}l${round(-reach * 0.3)} ${round(reach * 0.7)}l${round(-reach * 0.3)} ${round(-reach * 0.7)}l${round(-reach * 0.7)} ${round(-reach * 0.3)}l${round(reach * 0.7)} ${round(-reach * 0.3)}z`;
  });
  return [
    gradient(id, mood.sky),
    '<clipPath id="card"><rect x="5" y="5" width="170" height="230" rx="13"/></clipPath>',
    '<rect width="180" height="240" rx="17" fill="#4a2a18"/><rect x="2.500" y="2.500" width="175" height="235" rx="15" fill="#f0c45a"/>',
    '<g clip-path="url(#card)">',
    fill('M0 0h180v240H0z', `url(#${id})`),
    fill(rays.join(''), mood.glow, 0.2),
    light(90, 118, 96, mood.glow, 0.9),
    fill(oval(90, 238, 150, 52), darker(mood.ground, 0.25)),
    fill(oval(90, 242, 142, 50), mood.ground),
    fill(oval(90, 206, 56, 11), darker(mood.ground, 0.5), 0.5),
    transform(drawMonster(art, 'stand', 0, size), 'translate(90 206)'),
    fill(sparks.join(''), mood.sparks, 0.9),
    '</g>',
    stroke('M18 8h144M8 18v204M172 18v204M18 232h144', lighter('#f0c45a', 0.6), 1.5, 0.8),
  ].join('');
}

export const cardPictures = () =>
  cardSets.flatMap(({ cards }, set) =>
    cards.map(({ id, art }, i) => [`kapai_${id}`, () => paintCard(art, moods[set], set * 7 + i + 1)] as const),
  );

const plain = { skin: '#ffdcba', boots: '#7a4630', legs: '#6b5064', hem: -26, flare: 24, sleeve: 20 };

/** In the order of their numbers. */
// biome-ignore format: one guest a line
const guests: (Townsman & { ground: string })[] = [
  { ground: '#ffcf9a', look: { ...plain, hair: '#8a3f34', eyes: '#b0562e', style: 'buns', robe: '#e0604a', trim: '#fff4e0', accent: '#f5b93c', lashes: true } as Look, holds: 'purse', pose: { rightArm: 30, rightElbow: 60, leftArm: 14, leftElbow: 30, face: Face.happy } },
  { ground: '#c8e8b0', look: { ...plain, skin: '#f4c89a', hair: '#d8b060', eyes: '#4a8a4a', style: 'short', robe: '#8fb86a', trim: '#fff6d8', accent: '#e0953a', beard: true } as Look, holds: 'herbs', pose: { rightArm: 26, rightElbow: 56, leftElbow: 20 } },
  { ground: '#b8d8ec', look: { ...plain, hair: '#4a5a7a', eyes: '#4a7ab0', style: 'long', robe: '#7f9ccc', trim: '#fffaf0', accent: '#d8e6f4', cape: true } as Look, holds: 'flute', pose: { rightArm: 52, rightElbow: 88, leftArm: 50, leftElbow: 80 } },
  { ground: '#a8ccd8', look: { ...plain, skin: '#e0a878', hair: '#c9c4cc', eyes: '#3a6a9a', style: 'tail', robe: '#7a3f4a', trim: '#f0c86a', accent: '#2f4f7f', beard: true, shoulderPads: true, eyePatch: true } as Look, holds: 'spyglass', wears: 'tricorne', pose: { rightArm: 6, rightElbow: 40, rightOut: 60 } },
  { ground: '#b4a8e0', look: { ...plain, hair: '#f0f0ff', eyes: '#7a6ad8', style: 'long', robe: '#3f3f7f', trim: '#e8e4ff', accent: '#c9b8ff', lashes: true, halo: true } as Look, holds: 'lantern', pose: { rightArm: 24, rightElbow: 56 } },
];

export const guestSize = { width: 150, height: 200 };

/** At a table by the window. */
function paintGuest({ ground, ...guest }: (typeof guests)[number]) {
  const pose = { ...rest, ...guest.pose };
  const { clothes, weapon } = drawTownsman({ weapon: unarmed, ...guest }, pose, { heading: 62, pitch: 2 }, 3);
  const id = newId();
  return [
    gradient(id, [lighter(ground, 0.5), ground]),
    '<clipPath id="guest"><rect x="4" y="4" width="142" height="192" rx="14"/></clipPath>',
    '<rect width="150" height="200" rx="17" fill="#4a2a18"/><rect x="2" y="2" width="146" height="196" rx="15" fill="#c9884a"/>',
    '<g clip-path="url(#guest)">',
    fill('M0 0h150v200H0z', `url(#${id})`),
    light(112, 40, 60, '#fffbe0', 0.9),
    stroke('M0 96h150M75 0v96M0 0h150', lighter(ground, 0.75), 5, 0.7),
    transform(clothes + weapon, 'translate(74 218) scale(1.24)'),
    fill('M0 176h150v30H0z', '#8a5230') + fill('M0 176h150v6H0z', '#c98a52'),
    '</g>',
  ].join('');
}

export const guestPictures = () => guests.map((guest, i) => [`keren_${i + 1}`, () => paintGuest(guest)] as const);
