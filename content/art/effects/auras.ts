/** What a fighter bears for some turns. All of it repeats without a seam, and stands on the ground with him. */
import {
  cos,
  fill,
  light,
  outlineColor,
  oval,
  points,
  polygon,
  range,
  round,
  seeded,
  sin,
  stroke,
  transform,
} from '../draw';
import { blessings } from './blessings';
import { type Effect, hump, star } from './shapes';

const frames = 14;
const interval = 75;

/** Half as high as the figure, so that his feet are at the middle of the picture. */
const chest = 66;

/** Things that rise round him again and again, each in its own time. */
function flowing(
  seed: number,
  count: number,
  height: number,
  one: (x: number, y: number, size: number) => string,
): Effect {
  return {
    frames,
    interval,
    // The generator starts afresh from the same seed for each frame, so a thing keeps its column
    // and scale while only time moves it. Each thing takes two numbers, first for x and then for
    // size; one more call in between would shift those of all that follow.
    draw: (time) => {
      const random = seeded(seed);
      return range(count, (i) => {
        const x = ((i + 0.5) / count) * 92 - 46 + random() * 10 - 5;
        // Steps of 0.618 scatter the starts over the loop, and the remainder by 1 closes it: time
        // 1 gives the same place as time 0. With height 88, y climbs from 6 to -82; a negative
        // height, as for weakness, makes things sink.
        const done = (time + i * 0.618) % 1;
        return one(round(x), round(6 - done * height), (0.7 + random() * 0.4) * hump(done) ** 0.7);
      }).join('');
    },
  };
}

const sized = (x: number, y: number, size: number, drawing: string) =>
  size > 0.1 ? transform(drawing, `translate(${x} ${y}) scale(${Math.round(size * 100) / 100})`) : '';

const painted = (path: string, color: string, shine: string) =>
  stroke(path, outlineColor, 4) + fill(path, color) + stroke(path, shine, 1.2);

/**
 * With way 1 the tip lies at y -13 and points up; -1 flips each y, so that it lies at 13.
 */
const arrow = (way: number) =>
  polygon(points`0,${-13 * way} 11,${way} 4,${way} 4,${11 * way} -4,${11 * way} -4,${way} -11,${way}`);
const flame = 'M0-22Q12-8 9 2A9 9 0 0 1-9 2Q-10-5-4-9Q-3-4 0-6Q3-12 0-22z';

/** Whoever can't think straight sees stars. */
const dizzy: Effect = {
  frames,
  interval,
  draw: (time) => {
    const stars = range(4, (i) => {
      // A quarter turn in a loop is enough, since each star ends where the next one began and all
      // four look alike.
      const turn = time * 90 + i * 90;
      const near = sin(turn);
      // Near stars lie lower and are larger, up to 12 against 6, and the sort paints them last,
      // over the far ones.
      return { near, x: round(38 * cos(turn)), y: round(-138 + 9 * near) };
    }).sort((a, b) => a.near - b.near);
    const ring = stroke(oval(0, -138, 38, 9), '#fff0b0', 2, 0.6);
    return ring + stars.map(({ x, y, near }) => starOf(x, y, 9 + 3 * near)).join('');
  },
};
const starOf = (x: number, y: number, size: number) =>
  star(x, y, size + 3, outlineColor, { points: 5, inner: 0.5 }) +
  star(x, y, size, '#ffd84a', { points: 5, inner: 0.5 });

const frost = polygon(points`0,-14 5,-3 0,9 -5,-3`);

/**
 * The order of the keys decides the ids in catalogue.ts. This group is spread last in effects.ts,
 * so an aura added at the end moves no other id.
 */
export const auras = {
  guarding: {
    ...blessings.shield,
    // Stands after the spread to replace the shield's draw, while its frames and interval stay.
    draw: (time, frame) => transform(blessings.shield.draw(time, frame), `translate(0 ${-chest}) scale(0.86)`),
  },
  courage: flowing(5, 7, 88, (x, y, size) => sized(x, y, size, painted(arrow(1), '#ff8a3a', '#ffe0a0'))),
  haste: flowing(9, 8, 60, (x, y, size) => sized(x, y, size, painted(arrow(1), '#5ad0a0', '#e0fff0'))),
  ward: {
    frames,
    interval,
    draw: (time) => {
      const swell = 1 + 0.03 * sin(time * 360);
      const dome = oval(0, -chest, 62 * swell, 78 * swell);
      const gleam = `M${-34 * swell}-98Q-22-126 2-130`;
      return (
        light(0, -chest, 80, '#c8a8ff', 0.35) +
        stroke(dome, '#8a6ae0', 4) +
        stroke(dome, '#f0e4ff', 1.6) +
        stroke(gleam, '#ffffff', 5, 0.8)
      );
    },
  },
  dizzy,
  weakness: flowing(13, 6, -70, (x, y, size) => sized(x, y - 80, size, painted(arrow(-1), '#9a7ac0', '#e8d8ff'))),
  chill: flowing(17, 9, 46, (x, y, size) => sized(x, y, size, painted(frost, '#8fd8ff', '#ffffff'))),
  flames: flowing(21, 7, 40, (x, y, size) =>
    sized(
      x,
      y,
      size,
      stroke(flame, outlineColor, 4) +
        fill(flame, '#ff6a2a') +
        transform(fill(flame, '#ffd84a'), 'translate(0 2) scale(0.5)'),
    ),
  ),
  venom: flowing(25, 9, 74, (x, y, size) =>
    sized(x, y, size, painted(oval(0, 0, 8), '#8fc83a', '#e4ffa0') + fill(oval(-2.5, -2.5, 2.2), '#ffffff')),
  ),
} satisfies Record<string, Effect>;
