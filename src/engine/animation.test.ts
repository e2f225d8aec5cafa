import { beforeAll, expect, test, vi } from 'vitest';
import { FrameAnimation } from './animation';
import { gameClock } from './clock';
import { giveFiles, squares } from './fixtures';
import { Node } from './node';
import { sound } from './sound';

const frame = (filename: string, i: number) => ({ filename, x: 10 * i, y: 0, w: 10, h: 10 });

beforeAll(async () => {
  const names = ['run_00001.png', 'run_00002.png', 'run_00003.png', 'hit_00001.png', 'hit_00003.png'];
  await giveFiles({
    'hero.png': await squares('red', 'blue', 'green', 'black', 'white'),
    'hero.atlas': { image: 'hero.png', scale: 1, width: 40, height: 40, frames: names.map(frame) },
    'hero.json': {
      interval: 50,
      atlas: ['hero.atlas'],
      sound: 'steps.mp3',
      clips: [
        { clip: 'run', loop: true, frames: 3, pre: 'run' },
        { clip: 'hit', loop: false, frames: 3, pre: 'hit' },
      ],
    },
  });
});

async function hero() {
  const animation = new FrameAnimation();
  await animation.load('hero.json');
  return animation;
}

/** The frame after each of so many intervals. */
const watch = (animation: FrameAnimation, intervals: number) =>
  Array.from({ length: intervals }, () => {
    gameClock.advance(50);
    return animation.index;
  });

test('a looping clip goes round, another stops on its last frame; both tell when they are through', async () => {
  const animation = await hero();
  const through = vi.fn();
  animation.onComplete(through, animation);
  animation.play('run', 1);
  expect([watch(animation, 3), through.mock.calls.length]).toEqual([[2, 0, 1], 1]);

  // One of its three pictures is missing, which makes it shorter.
  animation.play('hit');
  expect([watch(animation, 3), through.mock.calls.length, animation.playing]).toEqual([[1, 1, 1], 2, false]);

  animation.play('hit', 0, true);
  expect(watch(animation, 3)).toEqual([1, 0, 1]);
});

test('a clip asked for too early starts when the file comes; an unknown one changes nothing', async () => {
  const animation = new FrameAnimation();
  animation.play('run', 2);
  await animation.load('hero.json');
  expect(watch(animation, 1)).toEqual([1]);
  animation.play('dance');
  expect([watch(animation, 1), animation.clip]).toEqual([[2], 'dance']);
});

test('an animation can start another clip, or go away, at its own end', async () => {
  const animation = await hero();
  animation.onComplete(() => (animation.clip === 'hit' ? animation.play('run') : animation.destroy()), animation);
  animation.play('hit');
  gameClock.advance(100);
  expect([animation.clip, animation.index]).toEqual(['run', 0]);
  gameClock.advance(1000);
  expect(animation.destroyed).toBe(true);
});

test('a bare atlas plays all its pictures in their order', async () => {
  const animation = new FrameAnimation();
  animation.interval = 25;
  await animation.load('hero.atlas');
  animation.play();
  expect(watch(animation, 3)).toEqual([2, 4, 1]);
});

test('whoever waits for an animation that is destroyed meanwhile never goes on', async () => {
  const animation = new FrameAnimation();
  const resumed = vi.fn();
  void animation.load('hero.json').then(resumed);
  animation.destroy();
  await hero();
  expect(resumed).not.toHaveBeenCalled();
});

test('an animation is heard as often as it begins, but not from beyond the edges of the picture', async () => {
  const play = vi.spyOn(sound, 'playSound').mockResolvedValue();
  const animation = await hero();
  new Node().addChild(animation);
  for (const x of [100, 5000, -20]) {
    animation.position.set(x, 100);
    animation.play('hit');
  }
  expect(play.mock.calls).toEqual([['steps.mp3']]);
});
