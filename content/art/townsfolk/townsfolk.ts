/*
 * Draws a tradesman with his hat and tool, and turns him into a looping character sheet. townsman
 * sets a resting pose against a working one, poseAt gives the pose for each frame, and
 * drawTownsman paints it, with heldBy placing the tool in the hand. Eight direction names share a
 * single view: five use it as drawn, three use its mirror image.
 */
import { range, round, transform } from '../draw';
import { drawHuman, type View } from '../human/human';
import { unarmed } from '../human/look';
import { type Pose, poseAt, rest } from '../human/pose';
import { Skeleton } from '../human/skeleton';
import { character, type Drawings } from '../sheets';
import { headwear } from './headwear';
import type { Townsman } from './looks';
import { tools } from './tools';

const zoom = 0.76;
const view: View = { heading: 52, pitch: 25 };
const sides = {
  '': ['xia', 'youxia', 'you', 'youshang', 'shang'],
  zuo: ['zuoxia', 'zuo', 'zuoshang'],
};

/** With his hat, and with what he holds. */
export function drawTownsman(man: Townsman, pose: Pose, from: View, outline?: number) {
  const { clothes, weapon, head } = drawHuman(man.look, man.weapon ?? unarmed, pose, from, outline);
  const hat = man.wears ? transform(headwear[man.wears](), `translate(${head.map(round)})`) : '';
  return { clothes: clothes + hat, weapon: weapon + (man.holds ? heldBy(man, pose, from) : ''), head };
}

function heldBy({ look, holds }: Townsman, pose: Pose, { heading, pitch }: View) {
  // The skeleton is built again from the same pose, view and hem, since the tool would drift away
  // from the painted hand if any of them differed.
  const [x, y] = new Skeleton(pose, heading, pitch, look.hem).arms[1].hand;
  return transform(tools[holds!]().svg(4), `translate(${round(x)} ${round(y)})`);
}

/** He stands and works at his trade, and turns to the left or the right: nobody needs to see his back. */
export function townsman(address: string, man: Townsman) {
  const ready = { ...rest, nod: -12, rightLeg: 2, leftLeg: 2, ...man.pose };
  // Spread over ready and under man.works, so a trade's own movement wins. The left arm moves 4
  // from wherever the man holds it: 20 becomes 24.
  const breath = {
    rightLeg: 8,
    rightKnee: 12,
    leftLeg: 8,
    leftKnee: 12,
    nod: -9,
    leftArm: (man.pose?.leftArm ?? 8) + 4,
  };
  const clip = {
    frames: 6,
    loop: true,
    keys: [
      [0, ready],
      [0.5, { ...ready, ...breath, ...man.works }],
    ] as [number, Pose][],
  };
  const clips = Object.entries(sides).map(
    ([side, directions]): Drawings => ({
      names: directions.map((direction) => `stand_${direction}`),
      loop: true,
      hold: 4,
      frames: range(clip.frames, (i) => () => {
        const { clothes, weapon } = drawTownsman(man, poseAt(clip, i), view);
        // The empty key is falsy and keeps the drawing; zuo gets a negative x scale, which mirrors
        // it.
        return transform(clothes + weapon, `scale(${side ? -zoom : zoom} ${zoom})`);
      }),
    }),
  );
  return character(address, { reach: [130, 190], interval: 60, scale: 1.5 }, clips);
}
