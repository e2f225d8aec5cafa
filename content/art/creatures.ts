import { allRound, fighterSheet, headings } from './characters';
import { cos, range, transform } from './draw';
import { played } from './human/pose';
import { drawCloud, drawPuff } from './monsters/cloud';
import { canvasAtRest, clipsOf, drawMonster, sizeOf } from './monsters/monsters';
import { warriors } from './monsters/warriors';
import { character, type Drawings, reel } from './sheets';

const allDirections = ['shang', 'youshang', 'you', 'youxia', 'xia', 'zuoxia', 'zuo', 'zuoshang'];

/** Monsters are drawn from the side and serve battle and map alike: every direction shows the same pictures. */
export async function monster(address: string, name: string, onMap?: string) {
  const size = sizeOf(name);
  const draw = (clip: string, frame: number) => drawMonster(name, clip, frame, size);
  const files = await monsterFrom(address, name, size, draw, vanishing(name));
  return onMap ? { ...files, [onMap]: files[address] } : files;
}

/** A hero who has taken on his pet's shape: unlike a monster he stays where he falls. */
export const shapeOfPet = (address: string, name: string) =>
  monsterFrom(address, name, 1.3, (clip, frame) => drawMonster(name, clip, frame, 1.3));

/** In battle a pet floats behind the hero's shoulder, on a cloud of its own. */
export const petInBattle = (address: string, name: string) =>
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

/**
 * A pet comes along in the air. The client places it close to the hero's head, so it is small and keeps to the side that
 * is away from it.
 */
export const petOnMap = (address: string, art: string) =>
  allRound(address, '', (phase, pace, view) => {
    const figure = drawMonster(art, pace > 0 ? 'run' : 'stand', phase / 45, 1);
    const flight = drawCloud(phase, pace > 0 && cos(view.heading) > 0.5) + transform(figure, 'scale(0.56)');
    return transform(flight, `translate(${view.heading === headings.xia ? 10 : -22} 0) scale(0.6)`);
  });

/** Looks at whoever looks at it, from the left; the widest tails have room. */
export function petAtRest(address: string, art: string) {
  const draw = (i: number) => () => drawMonster(art, 'stand', i, 1.4);
  const canvas = { width: 340, height: 300, originX: 185, originY: 280 };
  return reel(address, canvas, range(clipsOf(art).stand.frames, draw), { hold: 2, scale: 1.25 });
}

/** Waits for whoever comes from the left. */
export function resting(address: string, art: string) {
  const count = 8;
  const clip = clipsOf(art).stand;
  const size = Math.max(sizeOf(art), 1.5);
  const draw = (i: number) => () =>
    transform(drawMonster(art, 'stand', (i * clip.frames) / count, size), 'scale(-1 1)');
  return reel(address, canvasAtRest(art), range(count, draw), { hold: 2, scale: 1.25 });
}
