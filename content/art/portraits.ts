import { companionKinds, portraitOf } from '../tables/companions';
import { npcRows } from '../tables/npcs';
import { npcs, sexes, tamed } from './catalogue';
import { fill, light, lighter, newId, oval, type Point, range, round, stroke, transform } from './draw';
import { drawHuman } from './human/human';
import { type Look, unarmed } from './human/look';
import { armoury, heroLook, type JobName, jobs, type Sex } from './human/people';
import { Face, type Pose, rest } from './human/pose';
import { mistFox } from './mistFox';
import { drawMonster } from './monsters/monsters';
import { warriors } from './monsters/warriors';
import { petKinds } from './pets';
import type { Still } from './pictures/still';
import { type Townsman, townsmanOf } from './townsfolk/looks';
import { drawTownsman } from './townsfolk/townsfolk';

/** The upper body of a speaker, on 360 by 400 points. */
function bust(speaker: Townsman, face = Face.calm) {
  const pose = { ...rest, rightArm: 4, rightElbow: 30, leftArm: 10, leftElbow: 20, face };
  const { clothes } = drawTownsman(speaker, pose, { heading: 62, pitch: 2 }, 3);
  return transform(clothes, 'translate(186 486) scale(2.8)');
}

const bustOf = (name: string | number, speaker: Townsman) => speaks(name, () => bust(speaker));

const speaks = (name: string | number, draw: () => string): Still => ({
  address: `sprites/Bust/bust_${name}.png`,
  width: 360,
  height: 400,
  scale: 1.5,
  soft: true,
  draw,
});

const artOf = (feature: number) => npcs.find(({ id }) => id === feature)!.art;

/** A girl of ten: smaller than the others, and a sunflower in her hair. */
function littleSunflower(face = Face.calm) {
  const look: Look = { ...townsmanOf('flowerGirl').look, hair: '#4c3a4a', eyes: '#8a5a34', style: 'twin' };
  const { clothes, head } = drawHuman(
    look,
    unarmed,
    { ...rest, rightArm: 26, rightElbow: 70, leftArm: 10, leftElbow: 20, face },
    { heading: 62, pitch: 2 },
    3,
  );
  const petal = fill(oval(0, -7.4, 2.5, 4.4), '#ffc93c') + stroke(oval(0, -7.4, 2.5, 4.4), '#a8643c', 0.8);
  const petals = range(11, (i) => transform(petal, `rotate(${round(i * 32.7)})`));
  const flower = petals.join('') + fill(oval(0, 0, 5), '#7a4a36') + stroke(oval(0, 0, 5), '#3a2230', 1);
  const at = `translate(${round(head[0] - 16)} ${round(head[1] - 21)})`;
  return transform(clothes + transform(flower, at), 'translate(186 500) scale(2.5)');
}

/** She has found out who follows the hero's lamp: the spirit that joins one of that calling. */
const withSpirit = (job: number) => {
  const spirit = drawMonster(petKinds[job][0].art, 'stand', 0);
  const glow = light(76, 330, 76, '#fff2b8', 0.9);
  return (
    transform(littleSunflower(Face.happy), 'translate(44 0)') +
    glow +
    transform(spirit, 'translate(80 392) scale(0.98)')
  );
};

/** How they ask to be taken along, by calling for him and for her. */
const offers: Record<JobName, [Partial<Pose>, Partial<Pose>]> = {
  zhanshi: [
    {
      rightArm: 186,
      rightElbow: -10,
      weapon: -46,
      rightOut: 20,
      leftArm: 22,
      leftElbow: 96,
      leftOut: 44,
      leftLeg: 16,
      face: Face.happy,
    },
    {
      rightArm: 66,
      rightElbow: 4,
      rightOut: 16,
      weapon: -66,
      leftArm: 66,
      leftElbow: 10,
      leftOut: 0,
      leftLeg: 10,
      wind: 10,
    },
  ],
  sheshou: [
    {
      leftArm: 92,
      leftElbow: 2,
      rightArm: -62,
      rightElbow: 150,
      rightOut: 24,
      draw: 1,
      turn: 18,
      rightLeg: -22,
      leftLeg: 26,
      leftKnee: 14,
    },
    {
      slung: 1,
      rightArm: 196,
      rightElbow: -20,
      rightOut: 50,
      leftArm: 20,
      leftElbow: 90,
      leftOut: 40,
      rightLeg: 24,
      rightKnee: 60,
      up: 8,
      face: Face.happy,
    },
  ],
  fashi: [
    {
      rightArm: 188,
      rightElbow: -10,
      rightOut: 20,
      weapon: -62,
      leftArm: 80,
      leftElbow: 20,
      leftOut: 30,
      flare: 0.6,
      wind: 14,
      face: Face.shout,
    },
    { rightArm: 64, rightElbow: 24, weapon: 44, leftArm: 60, leftElbow: 70, leftOut: 10, nod: 8, wind: 8, flare: 0.3 },
  ],
};

/** All of them look to the left, where their calling stands. On 240 by 196 points. */
function companyOf(job: JobName, sex: Sex) {
  const pose = { ...rest, look: 20, ...offers[job][sex - 1] };
  const { clothes, weapon } = drawHuman(heroLook(job, sex, 0), armoury[job][0], pose, { heading: 44, pitch: 6 }, 4);
  return transform(clothes + weapon, 'translate(134 186) scale(-1.18 1.18)');
}

/** Whoever speaks in a talk: the heroes, the townspeople, and a stranger. */
export const busts: Still[] = [
  ...jobs.flatMap((job, at) => sexes.map((sex) => bustOf(`${at + 1}_${sex}`, { look: heroLook(job, sex, 0) }))),
  ...Object.values(npcRows).map(({ ID, FeatureID }) => bustOf(ID, townsmanOf(artOf(FeatureID)))),
  bustOf(30000, townsmanOf('elder')),
  speaks('fox', mistFox),
  speaks('fox_glad', () => mistFox(true)),
  speaks('aikui', littleSunflower),
  speaks('aikui_afraid', () => littleSunflower(Face.hurt)),
  speaks('aikui_glad', () => littleSunflower(Face.happy)),
  ...jobs.map((_, job) => speaks(`aikui_spirit_${job + 1}`, () => withSpirit(job))),
  speaks('fisherman_alarmed', () => bust(townsmanOf('fisherman'), Face.shout)),
  ...jobs.flatMap((job, at) =>
    sexes.map((sex): Still => {
      const size = { width: 240, height: 196, scale: 1.5, soft: true };
      return { ...size, address: `sprites/Bust/with_${at + 1}_${sex}.png`, draw: () => companyOf(job, sex) };
    }),
  ),
];

/** A face in a golden ring, on 96 by 96 points. */
export function portrait(look: Look) {
  const { clothes, head } = drawHuman(look, unarmed, rest, { heading: 62, pitch: 2 });
  return inRing(clothes, [head[0], head[1] - 4], 1, lighter(look.robe, 0.5));
}

/** Somebody seen from the front, from hat to shoes. */
export const wholeBody = (look: Look) => drawHuman(look, unarmed, rest, { heading: 90, pitch: 2 }).clothes;

/** Where a monster has its face, and how large it is shown. */
const faces: Record<string, [x: number, y: number, size: number]> = {
  foxSpirit: [26, -65, 1],
  mistFox: [26, -66, 1.08],
  fennec: [26, -66, 1.08],
  cinderWolf: [36, -58, 1.08],
  moonFox: [16, -84, 1.08],
  fireBeast: [40, -92, 0.7],
  skyStag: [42, -116, 0.75],
  wolf: [36, -58, 1.08],
  fox: [26, -66, 1.08],
  boar: [36, -46, 1.08],
  emberFox: [26, -66, 1.08],
  frostWolf: [36, -59, 1.08],
  leafDeer: [28, -84, 0.85],
  nineFlames: [26, -66, 0.86],
  frostKing: [36, -58, 1.08],
  forestStag: [28, -84, 0.85],
  inkCat: [24, -62, 1.08],
  moonCat: [24, -62, 1.08],
  dawnDragon: [22, -62, 1],
  sunDragon: [24, -62, 1],
  bellRabbit: [14, -66, 0.85],
  galeRabbit: [14, -66, 0.85],
  thunderChick: [6, -52, 0.85],
  thunderBird: [10, -54, 0.8],
  tideSlime: [4, -48, 0.75],
  golem: [8, -78, 0.7],
  treant: [8, -90, 0.6],
  lavaGolem: [6, -52, 0.6],
  sandKing: [10, -98, 0.7],
  snake: [20, -86, 0.85],
  bat: [4, -58, 0.8],
  bee: [2, -58, 0.8],
  ghost: [6, -44, 0.85],
  spider: [8, -34, 0.9],
  mushroom: [0, -46, 0.75],
};

/** The same for a monster, a companion or a troop, by the name of its drawing. */
export function monsterPortrait(art: string) {
  if (warriors[art]) return portrait(warriors[art].look);
  const [x, y, size] = faces[art] ?? [0, -32, 0.85];
  return inRing(drawMonster(art, 'stand', 0, 1), [x, y], size, '#e8c9a0');
}

/** A pet's face fills its card, on 96 by 96 points. */
export function petPortrait(art: string, ground: string) {
  const id = newId();
  const [x, y, size] = (faces[art] ?? [0, -32, 0.85]).map((value, i) => (i === 2 ? value * 1.15 : value));
  const placed = transform(
    drawMonster(art, 'stand', 0, 1),
    `translate(${round(48 - x * size)} ${round(50 - y * size)}) scale(${size})`,
  );
  const card = 'M10 0h76a10 10 0 0 1 10 10v76a10 10 0 0 1-10 10H10A10 10 0 0 1 0 86V10A10 10 0 0 1 10 0z';
  return [
    `<clipPath id="${id}"><path d="${card}"/></clipPath><g clip-path="url(#${id})">`,
    fill(card, ground),
    light(40, 30, 64, '#ffffff', 0.75),
    placed,
    '</g>',
  ].join('');
}

/** A tamed monster's face, and the whole of it for cells that have a frame of their own. */
export const companionPictures: Still[] = companionKinds.flatMap(({ art }) => {
  const still = { width: 96, height: 96 };
  const own = tamed[art]?.art ?? art;
  const whole = () => transform(drawMonster(own, 'stand', 0, 1), 'translate(46 88) scale(0.74)');
  return [
    { ...still, address: `${portraitOf(art, 'face')}.png`, draw: () => monsterPortrait(own) },
    { ...still, address: `${portraitOf(art, 'whole')}.png`, draw: whole },
  ];
});

function inRing(drawing: string, [x, y]: Point, size: number, ground: string) {
  const id = newId();
  const placed = transform(drawing, `translate(${round(48 - x * size)} ${round(48 - y * size)}) scale(${size})`);
  return [
    `<clipPath id="${id}"><circle cx="48" cy="48" r="44"/></clipPath>`,
    fill(oval(48, 48, 46), '#6d4436'),
    fill(oval(48, 48, 43), ground),
    `<g clip-path="url(#${id})">${light(40, 34, 50, '#ffffff', 0.5)}${placed}</g>`,
    stroke(oval(48, 48, 44), '#f0c45a', 3.5),
  ].join('');
}
