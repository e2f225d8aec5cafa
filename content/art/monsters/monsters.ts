/*
 * Turns a monster's name, a clip and a frame into an SVG drawing at the right size. Names found
 * among the warriors are posed as humans, on a horse if they have one. The rest are looked up as
 * creatures, which draw themselves into an Ink by a Motion, and that same Motion then shifts,
 * stretches and turns the whole. Both kinds have clips of their own, so the frame must fit the
 * clips given for that name. How a creature goes down in dying is settled by name, in the tables
 * of those who collapse and those who tumble.
 */
import { drawQuadruped } from '../animals/quadruped';
import { round, sin, transform } from '../draw';
import { fighterClips } from '../human/clips';
import { drawHuman } from '../human/human';
import { type Clip, poseAt } from '../human/pose';
import { Ink } from '../ink';
import { beast } from './beasts';
import { bat, bee, type Creature, ghost, golem, mushroom, slime, snake, spider } from './creatures';
import { type Motion, monsterClips, motionOf } from './motion';
import { pets } from './pets';
import { cloudStag, drake, moonRider, sandLord, volcano } from './rulers';
import { crab, scorpion } from './shelled';
import { type Warrior, warriors } from './warriors';

/**
 * The pets are spread in first, so an entry below with the same name would replace the pet's. A
 * name that is neither here nor among the warriors makes drawMonster throw.
 */
const creatures: Record<string, Creature> = {
  ...pets,
  slime: slime('#6cc5e8'),
  greenSlime: slime('#8fd46a'),
  tameSlime: slime('#6cc5e8', false, '#e8583f'),
  tameGreenSlime: slime('#8fd46a', false, '#f0a03a'),
  slimeKing: slime('#f0a0c0', true),
  mushroom,
  ghost,
  golem: golem('#b59c86', '#6fe0d0'),
  treant: golem('#a87850', '#ffd257', true),
  wolf: beast({
    build: 'wolf',
    coat: '#8b93ab',
    belly: '#eceef4',
    eyes: '#d08a20',
    tail: 'wolf',
    ears: 6,
    snout: 8,
    mane: '#6b7290',
  }),
  fox: beast({ build: 'fox', coat: '#f0914a', belly: '#fff1dc', eyes: '#4f9a5a', tail: 'fox', ears: 12, snout: 4 }),
  boar: beast({
    build: 'boar',
    coat: '#a8714f',
    belly: '#d9a884',
    tail: 'pig',
    ears: 2,
    snout: 5,
    tusks: true,
    mane: '#6d4436',
  }),
  bat: bat('#8a62b0', '#5f4388'),
  bee: bee('#f5b93c', '#dff2fa'),
  snake: snake('#6cb04f', '#f4e6a4'),
  spider: spider('#a14a5a', '#6d3a52'),
  foxSpirit: beast({
    build: 'fox',
    coat: '#fff3ea',
    belly: '#ff9a8a',
    eyes: '#d83a4a',
    tail: 'fox',
    tails: 9,
    ears: 14,
    snout: 4,
    mane: '#ffd9c4',
    spirit: '#6ac8ff',
  }),
  mistFox: beast({
    build: 'fox',
    coat: '#a4b8d4',
    belly: '#f4f9ff',
    eyes: '#2f74ac',
    tail: 'fox',
    tails: 9,
    ears: 19,
    snout: 3,
    gentle: true,
    mist: '#dcecfc',
  }),
  lavaGolem: volcano,
  sandKing: sandLord,
  moonFox: moonRider,
  fireBeast: drake,
  skyStag: cloudStag,
  fennec: beast({ build: 'fox', coat: '#f2cf8e', belly: '#fffaea', eyes: '#a8642a', tail: 'fox', ears: 19, snout: 2 }),
  sandSnake: snake('#e8a848', '#fff2c8'),
  scorpion: scorpion('#b8643c', '#5fd0b0'),
  sandGolem: golem('#dca468', '#58d8f0'),
  seaSlime: slime('#58d8c8'),
  crab: crab('#f0704a'),
  moonBat: bat('#7a9ae4', '#4458a8'),
  eel: snake('#3f8fd0', '#b8fff0'),
  lavaSlime: slime('#ff7a3c'),
  cinderWolf: beast({
    build: 'wolf',
    coat: '#6a505c',
    belly: '#d8987a',
    eyes: '#ffb03c',
    tail: 'wolf',
    ears: 7,
    snout: 8,
    mane: '#ff7a34',
  }),
  ashBat: bat('#b0524a', '#5a3444'),
  obsidianGolem: golem('#66567a', '#ff9a3c'),
};

/** They don't fall over: jelly runs out, rocks fall apart, a snake goes limp. */
const collapses = new Set([
  'slime',
  'greenSlime',
  'tameSlime',
  'tameGreenSlime',
  'slimeKing',
  'dewSlime',
  'tideSlime',
  'golem',
  'treant',
  'lavaGolem',
  'sandKing',
  'snake',
  'sandSnake',
  'sandGolem',
  'seaSlime',
  'eel',
  'lavaSlime',
  'obsidianGolem',
]);
/** About which height the others turn over, and from how high they drop. */
const tumbles: Record<string, [middle: number, drop: number]> = {
  bat: [58, 30],
  bee: [56, 30],
  ghost: [46, 0],
  spider: [31, 0],
  leafDeer: [50, 0],
  forestStag: [50, 0],
  moonFox: [62, 0],
  fireBeast: [66, 0],
  skyStag: [78, 0],
  scorpion: [26, 0],
  crab: [26, 0],
  moonBat: [58, 30],
  ashBat: [58, 30],
};

/**
 * Being listed here brings the larger scale and canvas. The list is kept apart from the drawings,
 * so a new boss has to be entered in both places.
 */
export const bosses = [
  'slimeKing',
  'foxSpirit',
  'lavaGolem',
  'boneGeneral',
  'sandKing',
  'moonFox',
  'fireBeast',
  'skyStag',
  'mistFox',
];

export function clipsOf(name: string): Record<string, Omit<Clip, 'keys'>> {
  // An unknown name gets the shared clips too. There a frame is the index of a beat, so attack
  // with its seven beats takes 0 to 6.
  return warriors[name] ? fighterClips(warriors[name].moves) : monsterClips;
}

export function sizeOf(name: string) {
  // This test comes first: a boss who is also a warrior is drawn at 1.6, not at 1.
  if (bosses.includes(name)) return 1.6;
  return warriors[name] ? 1 : 1.2;
}

/** On screens a monster stands by itself, breathing; its feet are near the lower edge. */
export function canvasAtRest(name: string) {
  // Puts the feet of a boss at 220, 300 and those of any other at 150, 250.
  const [width, height] = bosses.includes(name) ? [440, 330] : [300, 280];
  return { width, height, originX: width / 2, originY: height - 30 };
}

/** It only wanted company: nobody has to see it on its back. */
const sinking = (motion: Motion): Motion =>
  motion.fall === 0
    ? motion
    : {
        ...motion,
        x: motion.x / 3,
        y: 0,
        angle: 0,
        leap: motion.fall,
        blow: motion.fall,
        stretchX: 1,
        stretchY: 1 - 0.28 * motion.fall,
      };

export function drawMonster(name: string, clip: string, frame: number, size = sizeOf(name)) {
  // A warrior's own shifts lie inside this scale and grow with it, whereas a creature's x and y
  // below do not depend on size.
  if (warriors[name]) return transform(drawWarrior(warriors[name], clip, frame), `scale(${size})`);
  const ink = new Ink().at(0);
  const motion = name === 'mistFox' ? sinking(motionOf(clip, frame)) : motionOf(clip, frame);
  creatures[name](ink, motion);
  const stays = motion.fall && collapses.has(name);
  const [x, y] = [motion.x, stays ? 0 : -motion.y].map(round);
  // Until it falls, a creature tilts about its feet. Once fall is above 0 the pivot jumps to its
  // middle, 42 up unless the table says otherwise.
  const [middle, drop] = motion.fall ? (tumbles[name] ?? [42, 0]) : [0, 0];
  // SVG applies the last transform first: the turn, then the stretch, then the shift. So a bat's
  // drop of 30 becomes 36 at scale 1.2.
  const turn = stays ? '' : `translate(0 ${round(drop * motion.fall)}) rotate(${round(motion.angle)} 0 ${-middle})`;
  const stretch = [motion.stretchX, motion.stretchY].map((share) => Math.round(share * size * 100) / 100);
  return transform(ink.svg(4.5 / Math.sqrt(size)), `translate(${x} ${y}) scale(${stretch}) ${turn}`);
}

/**
 * Laid over the fighter's pose. Forward and roll are zeroed because the horse and rider are
 * shifted and turned together later; left in, they would count twice for the rider.
 */
const inSaddle = { rightLeg: 62, rightKnee: 74, leftLeg: 62, leftKnee: 74, astride: 6, forward: 0, squash: 0, roll: 0 };

function drawWarrior({ look, weapon, moves, horse }: Warrior, clip: string, frame: number) {
  const action = fighterClips(moves)[clip];
  const pose = poseAt(action, frame);
  const view = { heading: 38, pitch: 8 };
  if (!horse) {
    const person = drawHuman(look, weapon, pose, view);
    return person.clothes + person.weapon;
  }
  // Who leaps with the lance does so on horseback; a stroke carries both forward.
  const stroke = Math.abs(pose.forward) > 8 && clip !== 'die';
  // A run spreads one round of steps over the clip, so frame 2 of 8 gives 90 degrees. A stroke
  // holds a single gallop position, and otherwise the horse stands.
  const gait = {
    phase: clip === 'run' ? (frame / action.frames) * 360 : stroke ? 100 : 0,
    pace: clip === 'run' || stroke ? 1 : 0,
  };
  const rider = drawHuman(look, weapon, { ...pose, ...inSaddle, up: 32 }, view);
  const together = drawQuadruped(horse, gait, { heading: 24, pitch: 10 }) + rider.clothes + rider.weapon;
  const fallen = Math.abs(sin(pose.roll));
  // The extra shift follows the sine of the roll: nothing when upright, 44 forward and 40 up at 90
  // degrees. A jump counts for only 0.6 of its height.
  const [x, y] = [pose.forward + 44 * fallen, -pose.up * 0.6 - 40 * fallen].map(round);
  // Drawing back or jumping high tips the pair by -12 degrees, which lifts the horse's front.
  const rears = pose.forward < -8 || pose.up > 30 ? -12 : 0;
  return transform(together, `translate(${x} ${y}) rotate(${round(pose.roll + rears)})`);
}
