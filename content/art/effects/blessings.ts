/** What heals, guards and lifts up. */
import {
  fill,
  light,
  lighter,
  outlineColor,
  oval,
  points,
  polygon,
  range,
  round,
  sin,
  stroke,
  transform,
} from '../draw';
import { circle, column, during, type Effect, easeOut, ground, hump, rising, shockwave, slivers, star } from './shapes';

function cross(x: number, y: number, size: number) {
  // One rounded length serves all the relative steps, so they cancel out exactly and the outline
  // closes. At size 1.25 the arm is 8 and the whole cross about 24 wide, with x and y at its
  // middle.
  const arm = round(6.4 * size);
  const path = `M${round(x - 3.2 * size)} ${round(y - 9.6 * size)}h${arm}v${arm}h${arm}v${arm}h${-arm}v${arm}h${-arm}v${-arm}h${-arm}v${-arm}h${arm}z`;
  return stroke(path, '#2f7a3a', 5 * size) + fill(path, '#7ae06a') + stroke(path, '#e8ffd0', 1.6 * size);
}

/** A circle on the ground whose points turn. */
function seal(time: number, radius: number, color: string, corners: number) {
  // Opens during the first third of the clip and shrinks away from 0.82 on. Nothing is drawn below
  // a radius of 3, which also spares the callers a check of their own at either end.
  const size = radius * easeOut(time * 3) * (1 - during(time, 0.82, 1));
  if (size < 3) return '';
  const tips = range(corners, (i) => {
    const turn = (i * 360) / corners + time * 150;
    // The sine of turn + 90 is the cosine, here pressed to 0.3 of its height so that the figure
    // lies flat on the ground. Corner 0 starts at the near side, at x 0 and 0.258 of the size
    // below the ground line, and 0.86 keeps the tips just within the inner ring of 0.88.
    return [size * 0.86 * sin(turn), ground + size * 0.86 * 0.3 * sin(turn + 90)];
  });
  const step = corners > 4 ? 2 : 1;
  const figure = polygon(range(corners, (i) => tips[(i * step) % corners]));
  // The glow is made round at the origin, then flattened and moved down; flattening it after the
  // move would shift it off the ground line.
  return [
    transform(light(0, 0, size * 1.25, color, 0.6), `translate(0 ${ground}) scale(1 0.32)`),
    circle(ground, size, 5, color),
    circle(ground, size * 0.88, 2, '#ffffff'),
    stroke(figure, lighter(color, 0.6), 2.5),
  ].join('');
}

const heal: Effect = {
  frames: 16,
  interval: 55,
  draw: (time) =>
    [
      column(62 * hump(time), '#a8f08a', 0.4),
      seal(time, 78, '#5fd05a', 6),
      rising(3, 13, time, (x, y, size) => cross(x, y, size * 1.25)),
    ].join(''),
};

const pillar: Effect = {
  frames: 14,
  interval: 50,
  draw: (time) => {
    // One factor drives three columns, 86, 50 and 24 wide, so the bright core stays inside the
    // golden one while they open and close together.
    const wide = easeOut(time * 3) * (1 - during(time, 0.6, 1));
    return [
      column(86 * wide, '#ffc44a', 0.75),
      column(50 * wide, '#fff0b0', 0.95),
      column(24 * wide, '#ffffff', 1),
      seal(time, 80, '#ffc93c', 8),
      shockwave(during(time, 0.1, 0.8), 130, '#fff0b0'),
      rising(8, 14, time, (x, y, size) => star(x, y, 12 * size, '#fffbe0')),
    ].join('');
  },
};

/** The opening of a battle: a fighter comes down in light. The client puts it on his feet, at twice its size. */
const arrival: Effect = {
  ...pillar,
  // The scale acts before the shift, so what lay at the ground line comes to 0.55 * ground and is
  // then lifted by just as much. The seal thus ends up at y 0, whatever ground is. A change to the
  // vertical scale needs the same change in the shift.
  draw: (time, frame) => transform(pillar.draw(time, frame), `translate(0 ${-0.55 * ground}) scale(0.65 0.55)`),
};

/** A golden emblem rises between wings, in a fountain of stars. */
const levelUp: Effect = {
  frames: 22,
  interval: 55,
  draw: (time) => {
    const rise = easeOut(time * 2);
    // Grows with the rise, swells by up to a quarter between 0.12 and 0.36, and shrinks to nothing
    // from 0.86 on. The final scale is 0.9 of this.
    const pop = rise * (1 + 0.25 * hump(during(time, 0.12, 0.36))) * (1 - during(time, 0.86, 1));
    // Two and a half wingbeats in the clip. The beat enters only the control and end points of the
    // feathers, so their roots stay put.
    const beat = 6 * sin(time * 900);
    const feather = (i: number) =>
      `M10 ${i * 9}q${34 - i * 5} ${-30 + i * 6 - beat} ${66 - i * 13} ${-22 + i * 8 - beat}q-12 22 ${-50 + i * 9} ${26 - i * 2}z`;
    const wing = [0, 1, 2].map(
      (i) => stroke(feather(i), '#b0662a', 5) + fill(feather(i), i % 2 ? '#fff0c4' : '#ffffff'),
    );
    // Twelve rays stand 30 degrees apart and turn by 70 degrees over the clip.
    const rays = range(12, (i) =>
      transform(fill('M-5-30L0-104L5-30z', '#ffe48a', 0.75), `rotate(${i * 30 + round(time * 70)})`),
    );
    // Painted from back to front. The wing exists for one side only, and the negative x scale
    // mirrors it for the other; the three stars make a dark rim, a golden body and a shine set
    // slightly up and to the left.
    const emblem = [
      light(0, 0, 100, '#ffd25a', 0.7),
      ...rays,
      ...[1, -1].map((way) => transform(wing.join(''), `scale(${way * 1.45} 1.45)`)),
      star(0, 0, 41, '#8f4a1c', { points: 5, inner: 0.54 }),
      star(0, 0, 35, '#ffb92e', { points: 5, inner: 0.52 }),
      star(-2, -3, 21, '#fff0a0', { points: 5, inner: 0.52 }),
    ].join('');
    return [
      column(60 * rise * (1 - during(time, 0.7, 1)), '#ffdc7a', 0.55),
      seal(time, 84, '#ffc93c', 8),
      shockwave(during(time, 0, 0.5), 140, '#ffe27a'),
      shockwave(during(time, 0.2, 0.7), 140, '#ffe27a'),
      pop > 0.05 ? transform(emblem, `translate(0 ${round(10 - 62 * rise)}) scale(${Math.round(pop * 90) / 100})`) : '',
      rising(4, 20, time, (x, y, size) => star(x * 1.7, y, 12 * size, x > 0 ? '#fffbe0' : '#ffd34f')),
    ].join('');
  },
};

/** Gathers force round a fighter before he acts. */
const flash: Effect = {
  frames: 9,
  interval: 45,
  draw: (time) => {
    // Falls from 1 to 0 within two thirds of the clip, which pulls the inner ends of the rays from
    // 138 in to 54. They move inwards, towards the fighter.
    const close = 1 - easeOut(time * 1.5);
    const rays = range(14, (i) => {
      // Fourteen steps of 25.7 degrees make 359.8, so the rays go round once with no visible gap.
      const angle = i * 25.7 + 12;
      // Turns a distance along the ray and an offset across it into x and y. The second term
      // stands at a right angle to the first, so offsets of 4 and -4 give the two flanks of a thin
      // sliver.
      const at = (far: number, aside: number) => [
        far * sin(angle) + aside * sin(angle + 90),
        far * sin(angle + 90) - aside * sin(angle),
      ];
      const near = 54 + 84 * close;
      return fill(
        polygon([at(near, 0), at(near + 34, 4 * hump(time)), at(near + 52, 0), at(near + 34, -4 * hump(time))]),
        i % 2 ? '#ffffff' : '#ffe27a',
      );
    });
    const spark = hump(during(time, 0.3, 1));
    return [
      light(0, 0, 40 + 70 * time, '#ffd25a', 0.5 * hump(time)),
      ...(time < 0.75 ? rays : []),
      star(0, 0, 52 * spark, '#ffe27a', { inner: 0.08 }),
      star(0, 0, 30 * spark, '#ffffff', { inner: 0.12, angle: 45 }),
    ].join('');
  },
};

/** Plates of light that turn round a fighter; made to repeat. */
const shield: Effect = {
  frames: 12,
  interval: 70,
  draw: (time) => {
    const dome = oval(0, 12, 78, 86);
    const plates = range(6, (i) => {
      // Six plates stand 60 degrees apart and move on by 60 in a loop, so each ends where the next
      // one began and the repeat doesn't show.
      const turn = i * 60 + time * 60;
      const near = sin(turn + 90);
      const x = 76 * sin(turn);
      // A plate is seen edge-on at the sides: in front, at x 0, its half width is 20, and at x 76
      // it is down to 3, which keeps it from vanishing.
      const wide = 17 * Math.abs(near) + 3;
      const shape = polygon(points`${x - wide},-6 ${x},-16 ${x + wide},-6 ${x + wide},24 ${x},42 ${x - wide},24`);
      return {
        near,
        drawing:
          stroke(shape, '#2f5fa0', 5) + fill(shape, near > 0 ? '#8fd4ff' : '#5a94d0') + stroke(shape, '#e8f8ff', 1.6),
      };
    });
    // Sorted from far to near before the split, and filtering keeps that order. The dome goes
    // between the two groups, so that the far plates shine through it and the near ones cover it.
    plates.sort((a, b) => a.near - b.near);
    const behind = plates.filter(({ near }) => near <= 0).map(({ drawing }) => drawing);
    const before = plates.filter(({ near }) => near > 0).map(({ drawing }) => drawing);
    return behind.join('') + fill(dome, '#8fd4ff', 0.16) + stroke(dome, '#dff4ff', 3, 0.8) + before.join('');
  },
};

/** Arrows that climb: strength, speed, courage. */
const might: Effect = {
  frames: 14,
  interval: 55,
  draw: (time) =>
    [
      seal(time, 76, '#ff7a3a', 4),
      column(56 * hump(time), '#ff9a5a', 0.45),
      rising(12, 9, time, (x, y, size) => {
        // The size is worked into the points rather than set by a transform, hence the line widths
        // below are multiplied by it too.
        const tip = polygon(
          points`${x},${y - 20 * size} ${x + 15 * size},${y - 3 * size} ${x + 6 * size},${y - 3 * size} ${x + 6 * size},${y + 14 * size} ${x - 6 * size},${y + 14 * size} ${x - 6 * size},${y - 3 * size} ${x - 15 * size},${y - 3 * size}`,
        );
        return stroke(tip, outlineColor, 5 * size) + fill(tip, '#ff8a3a') + stroke(tip, '#ffe0a0', 1.6 * size);
      }),
    ].join(''),
};

/** Wings of light close round whoever is blessed. */
const blessing: Effect = {
  frames: 16,
  interval: 55,
  draw: (time) => {
    // Swings from 40 degrees to -12 and is there at 0.625 of the clip; from then on the wings hold
    // still.
    const fold = 40 - 52 * easeOut(time * 1.6);
    const fade = 1 - during(time, 0.75, 1);
    const plume = (i: number) =>
      `M0 0Q${round(46 + i * 6)} ${round(-64 + i * 26)} ${round(104 - i * 12)} ${round(-46 + i * 30)}Q${round(70 - i * 6)} ${round(8 + i * 18)} 0 ${14 + i * 4}z`;
    const wing = [0, 1, 2, 3]
      .map((i) => stroke(plume(i), '#c9903a', 5) + fill(plume(i), i % 2 ? '#fff0cc' : '#ffffff'))
      .join('');
    const size = easeOut(time * 3) * fade;
    // The rotation acts before the mirroring, so both wings fold symmetrically. In the other order
    // they would lean the same way.
    const pair = [1, -1].map((way) =>
      transform(
        wing,
        `scale(${(way * Math.round(size * 100)) / 100} ${Math.round(size * 100) / 100}) rotate(${round(fold)})`,
      ),
    );
    return (
      light(0, 0, 130, '#fff0b0', 0.8 * hump(time)) +
      (size > 0.05 ? pair.join('') : '') +
      slivers(8, 10, during(time, 0.35, 1), ['#fff0b0', '#ffffff'], 140, 40)
    );
  },
};

/**
 * The check against Record leaves the exact keys in the type, and effects.ts builds EffectName
 * from them. An annotation would widen them to string.
 */
export const blessings = { heal, pillar, arrival, levelUp, flash, shield, might, blessing } satisfies Record<
  string,
  Effect
>;
