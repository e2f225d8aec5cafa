import { cos, range, round, sin, transform } from './draw';
import { fighterClips, riderClips, walkerClips } from './human/clips';
import { drawHuman, type View } from './human/human';
import type { Look, Weapon } from './human/look';
import type { JobName } from './human/people';
import { type Clip, played, poseAt } from './human/pose';
import { drawCloud, drawPuff } from './monsters/cloud';
import { clipsOf, drawMonster, sizeOf } from './monsters/monsters';
import { drawQuadruped, type Quadruped } from './monsters/quadruped';
import { warriors } from './monsters/warriors';
import { character, type Drawings, type Sheet } from './sheets';

const walkerSheet: Sheet = { reach: [130, 190], interval: 60, scale: 1.5 };
/** Attacks are timed by these 50 ms. */
const fighterSheet: Sheet = { reach: [260, 280], interval: 50, scale: 1.25 };

const walkerZoom = 0.76;
/** How high a rider sits above the ground he would stand on. */
const saddle = 34;

/** Five directions are drawn; the client mirrors clips whose names contain "zuo". */
const headings = { shang: -90, youshang: -42, you: 24, youxia: 50, xia: 90 };
const mirrored: Record<string, string> = { youshang: 'zuoshang', you: 'zuo', youxia: 'zuoxia' };
const allDirections = ['shang', 'youshang', 'you', 'youxia', 'xia', 'zuoxia', 'zuo', 'zuoshang'];

const walkerView = 25;
const fighterView = { heading: 38, pitch: 8 };

type Layer = 'clothes' | 'weapon';

export function walker(address: string, look: Look, weapon: Weapon, job: JobName, layer: Layer) {
  const rides = layer === 'clothes' ? riderClips(saddle / walkerZoom) : {};
  const clips = { ...walkerClips(job), ...rides };
  const drawings = Object.entries(clips).flatMap(([action, clip]) =>
    inAllDirections(action, clip, (pose, heading) => {
      const person = drawHuman(look, weapon, pose, { heading, pitch: walkerView });
      return transform(person[layer], `scale(${walkerZoom})`);
    }),
  );
  return character(address, walkerSheet, drawings);
}

function inAllDirections(
  action: string,
  clip: Clip,
  draw: (pose: ReturnType<typeof poseAt>, heading: number) => string,
) {
  return Object.entries(headings).map(
    ([direction, heading]): Drawings => ({
      names: [direction, mirrored[direction]].filter(Boolean).map((name) => `${action}_${name}`),
      loop: true,
      hold: action.endsWith('stand') ? 6 : 1,
      frames: Array.from({ length: clip.frames }, (_, i) => () => draw(poseAt(clip, i), heading)),
    }),
  );
}

export function fighter(address: string, look: Look, weapon: Weapon, job: JobName, layer: Layer) {
  const also: Record<string, string[]> = { attack: ['attack1', 'attack3'], skill: ['skill2'] };
  const drawings = Object.entries(fighterClips(job)).map(
    ([name, clip]): Drawings => ({
      names: [name, ...(also[name] ?? [])],
      loop: clip.loop ?? false,
      frames: played(clip, (i) => () => drawHuman(look, weapon, poseAt(clip, i), fighterView)[layer]),
    }),
  );
  return character(address, fighterSheet, drawings);
}

/** Monsters are drawn from the side and serve battle and map alike: every direction shows the same pictures. */
export function monster(address: string, name: string) {
  const size = sizeOf(name);
  return monsterFrom(address, name, size, (clip, frame) => drawMonster(name, clip, frame, size), vanishing(name));
}

/** A hero who has taken on his companion's shape: unlike a monster he stays where he falls. */
export const grownCompanion = (address: string, name: string) =>
  monsterFrom(address, name, 1.3, (clip, frame) => drawMonster(name, clip, frame, 1.3));

/** In battle a companion floats behind the hero's shoulder, on a cloud of his own. */
export const companionInBattle = (address: string, name: string) =>
  monsterFrom(address, name, 1, (clip, frame) =>
    transform(drawCloud(frame * 45) + drawMonster(name, clip, frame, 0.62), 'translate(-42 10) scale(0.85)'),
  );

const vanishing = (name: string) => range(3, (step) => () => drawPuff(step, sizeOf(name), warriors[name] ? 0 : -40));

function monsterFrom(
  address: string,
  name: string,
  size: number,
  draw: (clip: string, frame: number) => string,
  atLast: (() => string)[] = [],
) {
  const clips = clipsOf(name);
  const attacks = ['attack1', 'attack2', 'attack3'].filter((clip) => !clips[clip]);
  const also: Record<string, string[]> = { attack: attacks, skill: ['skill2'] };
  const drawings = Object.entries(clips).map(
    ([name, clip]): Drawings => ({
      names: [name, ...(also[name] ?? []), ...(name === 'stand' || name === 'run' ? directions(name) : [])],
      loop: clip.loop ?? false,
      frames: [...played(clip, (i) => () => draw(name, i)), ...(name === 'die' ? atLast : [])],
    }),
  );
  const sheet = { ...fighterSheet, reach: [200 * size, 250 * size].map(Math.round) as [number, number] };
  return character(address, { ...sheet, scale: size > 1.5 ? 1 : 1.25 }, drawings);
}

const directions = (clip: string) => allDirections.map((direction) => `${clip}_${direction}`);

/** Mounts play the riders' clip names. */
export const mount = (address: string, look: Quadruped) =>
  allRound(address, 'zq_', (phase, pace, view) => drawQuadruped(look, { phase, pace }, view));

/**
 * A companion comes along in the air. The client places him close to the hero's head, so he is small and keeps to the
 * side that is away from it.
 */
export const companion = (address: string, look: Quadruped) =>
  allRound(address, '', (phase, pace, view) => {
    const rider = drawQuadruped(look, { phase, pace: pace * 0.3 }, view);
    const flight =
      drawCloud(phase, pace > 0 && cos(view.heading) > 0.5) +
      transform(rider, `translate(0 ${round(-2 + 2 * sin(phase))})`);
    return transform(flight, `translate(${view.heading === headings.xia ? 10 : -22} 0) scale(0.6)`);
  });

/** Whatever stands and runs in all directions: a phase goes once round, the pace is 0 or 1. */
export function allRound(address: string, prefix: string, draw: (phase: number, pace: number, view: View) => string) {
  const frames = 8;
  const drawings = ['stand', 'run'].flatMap((action) =>
    Object.entries(headings).map(
      ([direction, heading]): Drawings => ({
        names: [direction, mirrored[direction]].filter(Boolean).map((name) => `${prefix}${action}_${name}`),
        loop: true,
        hold: action === 'stand' ? 3 : 1,
        frames: Array.from({ length: frames }, (_, i) => () => {
          const drawing = draw((i / frames) * 360, action === 'run' ? 1 : 0, { heading, pitch: walkerView });
          return transform(drawing, `scale(${walkerZoom})`);
        }),
      }),
    ),
  );
  return character(address, walkerSheet, drawings);
}
