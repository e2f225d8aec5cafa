import { townspeople as npcRows } from '../tables/world';
import { npcs, sexes } from './catalogue';
import { fill, light, lighter, newId, oval, round, stroke, transform } from './draw';
import { drawHuman } from './human/human';
import { type Look, unarmed } from './human/look';
import { heroLook, jobs, townspeople } from './human/people';
import { rest } from './human/pose';
import type { Still } from './pictures/still';

/** The upper body of a speaker, on 360 by 400 points. */
function bust(look: Look) {
  const pose = { ...rest, rightArm: 4, rightElbow: 30, leftArm: 10, leftElbow: 20 };
  const { clothes } = drawHuman(look, unarmed, pose, { heading: 62, pitch: 2 }, 3);
  return transform(clothes, 'translate(186 486) scale(2.8)');
}

const bustOf = (name: string | number, look: Look): Still => ({
  address: `sprites/Bust/bust_${name}.png`,
  width: 360,
  height: 400,
  scale: 1.5,
  soft: true,
  draw: () => bust(look),
});

const artOf = (feature: number) => npcs.find(({ id }) => id === feature)!.art;

/** Whoever speaks in a talk: the heroes, the townspeople, and a stranger. */
export const busts: Still[] = [
  ...jobs.flatMap((job, at) => sexes.map((sex) => bustOf(`${at + 1}_${sex}`, heroLook(job, sex, 0)))),
  ...Object.values(npcRows).map(({ ID, FeatureID }) => bustOf(ID, townspeople[artOf(FeatureID)])),
  bustOf(30000, townspeople.elder),
];

/** A face in a golden ring, on 96 by 96 points. */
export function portrait(look: Look) {
  const { clothes, head } = drawHuman(look, unarmed, rest, { heading: 62, pitch: 2 });
  const id = newId();
  const person = transform(clothes, `translate(${round(48 - head[0])} ${round(52 - head[1])})`);
  return [
    `<clipPath id="${id}"><circle cx="48" cy="48" r="44"/></clipPath>`,
    fill(oval(48, 48, 46), '#6d4436'),
    fill(oval(48, 48, 43), lighter(look.robe, 0.5)),
    `<g clip-path="url(#${id})">${light(40, 34, 50, '#ffffff', 0.5)}${person}</g>`,
    stroke(oval(48, 48, 44), '#f0c45a', 3.5),
  ].join('');
}
