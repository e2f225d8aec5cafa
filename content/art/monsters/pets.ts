/*
 * Supplies the pets as functions that put their shapes into an Ink according to a Motion. Slimes
 * and four-legged pets are only configured here, through makers shared with the wild monsters,
 * while the bird is built up in full from limbs, feathers and a beak. The depth set on the Ink
 * stays in force for the shapes that follow, so feathers and sparks land at whatever depth was
 * chosen last before them, and moving such a call changes what covers what.
 */
import { cos, curve, fill, lerp, light, lighter, limb, moved, oval, type Point, points, polygon, sin } from '../draw';
import type { Ink } from '../ink';
import { beast } from './beasts';
import { type Creature, slime } from './creatures';
import { cheek, eye } from './features';
import type { Motion } from './motion';

/**
 * Leaving out spirit gives the chick. Setting it adds the big wings and the sparks, and also
 * lengthens tail and crest.
 */
interface BirdLook {
  coat: string;
  belly: string;
  wings: string;
  crest: string;
  /** Crackles round a grown one. */
  spirit?: string;
}

/** A ball of down on two legs; grown, it has the wings of a storm. */
const bird =
  ({ coat, belly, wings, crest, spirit }: BirdLook): Creature =>
  (ink, motion) => {
    // Height of the body's base, negative because y runs downwards. A leap of 1 lifts it from -6
    // to -9 while the legs stay where they are, and a negative leap changes nothing.
    const y = -6 - 3 * Math.max(0, motion.leap);
    for (const [x, lead, depth] of [
      [6, 0, -2],
      [-8, 180, -1],
    ]) {
      // The leads of 0 and 180 make the legs swing against each other, by 12 when running and by 1
      // otherwise. Clips that give no phase keep them straight.
      const step = (motion.lively ? 12 : 1) * sin(motion.phase + lead);
      ink.at(depth).shape(limb(points`${x},-20 ${x + step * 0.5},-10 ${x + step},-3`, [6, 5, 5]), '#f0a04a');
      ink.shape(limb(points`${x + step - 6},-2 ${x + step + 10},-2`, [5, 4]), '#f0a04a', { shade: 0 });
    }
    // Angles run from 0, forwards, over 90, straight up, to 180, backwards; the sine is subtracted
    // because y points down. From the root 4, -74 an angle of 90 and a reach of 18 end at 4, -92.
    const feather = (root: Point, angle: number, reach: number, width: number, color: string) => {
      const tip: Point = [root[0] + reach * cos(angle), root[1] - reach * sin(angle)];
      const middle: Point = [lerp(root[0], tip[0], 0.55), lerp(root[1], tip[1], 0.55)];
      ink.shape(limb([root, middle, tip], [width * 0.5, width, width * 0.4]), color, { shade: [-2, -2] });
    };
    ink.at(-1.5);
    const tails = spirit ? [176, 160, 144] : [168, 150];
    // The tail sways by 4 degrees either way, pointing back and somewhat up, and is 66 long on a
    // grown bird against 26 on a chick.
    for (const angle of tails) feather([-28, y - 26], angle + 4 * sin(motion.phase), spirit ? 66 : 26, 13, wings);

    // The phase flaps the wings in looping clips. In a blow the phase stays 0 and the second part
    // takes over: -26 at the draw back, which turns the feathers backwards, and 26 at the strike,
    // which brings them forwards.
    const beat = 12 * sin(motion.phase) + 26 * motion.blow;
    if (spirit) {
      // The far wing lies at -2.5, behind the body at 0, and the near one at 1.5 in front of it.
      // Each fans out from 110 degrees in steps of 19, and the near one is turned 8 degrees
      // further forward so that both can be seen.
      for (const near of [0, 1]) {
        ink.at(near ? 1.5 : -2.5);
        for (const [i, reach] of [88, 84, 72, 56].entries()) {
          const root: Point = [near ? -8 : 6, y - 44];
          feather(root, 110 + i * 19 - near * 8 - beat, reach, 20, i % 2 ? wings : lighter(wings, 0.4));
        }
      }
    }
    const body = curve(moved(points`-36,-26 -30,-54 -8,-72 18,-70 34,-50 32,-26 14,-8 -18,-9`, 0, y));
    const inside = fill(oval(12, y - 20, 22, 20), belly) + cheek(4, y - 36, 6, 4);
    // Belly, cheek and eye are handed over as the inside of the body, so they belong to its shape
    // and rise with y.
    ink
      .at(0)
      .shape(body, coat, { shade: [-5, -7], inside: inside + eye(14, y - 47, 6.4, motion, '#5a4a9a', !!spirit) });
    if (!spirit) {
      ink.at(1);
      // A chick has just this one stub of a wing. At rest it points slightly down at 196 degrees;
      // a strike lifts it to 170.
      feather([-10, y - 34], 196 - beat, 30, 20, wings);
    }
    drawBeak(ink, motion, y);
    ink.at(0.5);
    // Three feathers in a fan, which lean forwards by 6 degrees in a strike and back by as much
    // before it.
    for (const angle of [128, 104, 80]) feather([4, y - 68], angle - 6 * motion.blow, spirit ? 32 : 18, 9, crest);
    if (spirit) drawSparks(ink, spirit, motion, y);
  };

function drawBeak(ink: Ink, { mouth }: Motion, y: number) {
  // The lower half does most of the opening: with mouth at 1 its tip sinks by 6, while the upper
  // tip rises by 2.4.
  const open = 6 * mouth;
  ink.at(2).shape(polygon(points`28,${y - 44} 47,${y - 37 - open * 0.4} 30,${y - 35}`), '#f4b04a', { shade: [-1, -2] });
  ink.shape(polygon(points`29,${y - 35} 42,${y - 33 + open} 27,${y - 30 + open * 0.4}`), '#d98a34', { shade: 0 });
}

function drawSparks(ink: Ink, color: string, { phase }: Motion, y: number) {
  for (const [i, [x, height]] of points`-62,-78 -30,-118 44,-76`.entries()) {
    // Each spark swells and shrinks by a quarter twice in a round, a third of a turn apart from
    // the next. With the phase at 0 the sizes are 1, about 1.22 and about 0.78, so they differ
    // even in a still drawing.
    const size = 1 + 0.25 * sin(phase * 2 + i * 120);
    // Scaled about its own centre before it is moved into place; the other way round, the spark
    // would wander as it pulses.
    const bolt = points`3,-13 -6,2 1,1 -4,13 8,-3 1,-2`.map(([dx, dy]): Point => [dx * size, dy * size]);
    ink.detail(light(x, y + height, 18, color, 0.7)).shape(polygon(moved(bolt, x, y + height)), color, { shade: 0 });
  }
}

/** Each as it is found, and as it is once it has grown. */
export const pets: Record<string, Creature> = {
  dewSlime: slime('#8fdcf0'),
  tideSlime: slime('#5aa8ec', true),
  bellRabbit: beast({
    build: 'hare',
    coat: '#f6fbf2',
    belly: '#ffffff',
    eyes: '#4f9a6a',
    tail: 'puff',
    ears: 34,
    snout: -2,
    gentle: true,
  }),
  galeRabbit: beast({
    build: 'hare',
    coat: '#e4fbee',
    belly: '#ffffff',
    eyes: '#2f9a7a',
    tail: 'puff',
    ears: 42,
    snout: -1,
    gentle: true,
    mane: '#a8ecc8',
    wings: '#8fe0c0',
    spirit: '#8ff0c8',
  }),
  emberFox: beast({
    build: 'fox',
    coat: '#f2a65a',
    belly: '#fff1dc',
    eyes: '#d8502a',
    tail: 'fox',
    tails: 3,
    ears: 13,
    snout: 3,
    gentle: true,
  }),
  nineFlames: beast({
    build: 'fox',
    coat: '#ef7a3a',
    belly: '#ffe2a8',
    eyes: '#c22a2a',
    tail: 'fox',
    tails: 9,
    ears: 15,
    snout: 4,
    mane: '#ffb45a',
    spirit: '#ff8a3c',
  }),
  frostWolf: beast({
    build: 'wolf',
    coat: '#a9b8d4',
    belly: '#f2f6ff',
    eyes: '#3f8fd0',
    tail: 'wolf',
    ears: 7,
    snout: 4,
    gentle: true,
    mane: '#dfe9fa',
  }),
  frostKing: beast({
    build: 'wolf',
    coat: '#7f98c8',
    belly: '#e8f4ff',
    eyes: '#2f7fe0',
    tail: 'wolf',
    tails: 3,
    ears: 9,
    snout: 9,
    mane: '#f4faff',
    spirit: '#8fdcff',
  }),
  leafDeer: beast({
    build: 'deer',
    coat: '#9cc872',
    belly: '#f4ffdc',
    eyes: '#3f7a3a',
    tail: 'pig',
    ears: 9,
    snout: 3,
    gentle: true,
    antlers: '#d9b078',
    mane: '#5f9f4a',
  }),
  forestStag: beast({
    build: 'deer',
    coat: '#5fa05a',
    belly: '#f0ffd0',
    eyes: '#c88a2a',
    tail: 'fox',
    tails: 3,
    ears: 9,
    snout: 6,
    antlers: '#ffd257',
    mane: '#d8ea8a',
    spirit: '#c8f070',
  }),
  thunderChick: bird({ coat: '#ffd84a', belly: '#fff6cc', wings: '#f4b43a', crest: '#8a6ad8' }),
  thunderBird: bird({ coat: '#7a66d0', belly: '#e8deff', wings: '#5a48b0', crest: '#ffd84a', spirit: '#ffe86a' }),
  inkCat: beast({
    build: 'cat',
    coat: '#5a5478',
    belly: '#cfc4ea',
    eyes: '#a8e04a',
    tail: 'cat',
    ears: 12,
    snout: -2,
    gentle: true,
  }),
  moonCat: beast({
    build: 'cat',
    coat: '#3f3a62',
    belly: '#b8a8e8',
    eyes: '#e8c84a',
    tail: 'cat',
    tails: 3,
    ears: 15,
    snout: 1,
    mane: '#6a5aa8',
    spirit: '#c8a0ff',
  }),
  dawnDragon: beast({
    build: 'cat',
    coat: '#ffd9a0',
    belly: '#fff8e0',
    eyes: '#d8703a',
    tail: 'cat',
    ears: 5,
    snout: 3,
    gentle: true,
    horns: '#f4a85a',
    wings: '#ffb07a',
  }),
  sunDragon: beast({
    build: 'cat',
    coat: '#fff0c8',
    belly: '#ffd27a',
    eyes: '#e0702a',
    tail: 'cat',
    ears: 6,
    snout: 9,
    horns: '#f0b43c',
    wings: '#ffc44a',
    mane: '#ff9a5a',
    spirit: '#ffe07a',
  }),
};
