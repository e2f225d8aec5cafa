/** Effects on a canvas of 300 by 300 points round the origin; the ground lies at y 86. Each is a function of time, 0 to 1. */
import {
  clamp,
  cos,
  fill,
  lerp,
  light,
  outlineColor,
  oval,
  type Point,
  points,
  polygon,
  range,
  round,
  seeded,
  sin,
  stroke,
  transform,
  tuples,
} from './draw';

/**
 * `time` drives growth and fading, `frame` what must jump from one picture to the next. A drawing
 * depends on these two alone, save for the ids that `light` takes, so frames can be drawn in any
 * order.
 */
interface Effect {
  frames: number;
  /** Milliseconds a frame. */
  interval?: number;
  draw(time: number, frame: number): string;
}

/**
 * Quick at first, then slowing: 0.5 gives 0.875. The clamp lets callers pass `time * 2` to be done
 * at half time and stay at 1.
 */
const easeOut = (time: number) => 1 - (1 - clamp(time)) ** 3;
/**
 * Nothing at both ends and 1 in the middle, for what fades in and out again or tapers to two tips.
 */
const hump = (time: number) => Math.sin(clamp(time) * Math.PI);
const ground = 86;

interface Star {
  points?: number;
  inner?: number;
  angle?: number;
}

function star(
  x: number,
  y: number,
  size: number,
  color: string,
  alpha = 1,
  { points = 4, inner = 0.28, angle = 0 }: Star = {},
) {
  // Corners take turns between full reach and `inner` times that. Four points make eight corners
  // 45 degrees apart, and the -90 puts the first one at the top, as y grows downwards.
  const corners = range(points * 2, (i) => {
    const reach = i % 2 ? size * inner : size;
    const turn = angle + (i * 180) / points - 90;
    return [x + reach * cos(turn), y + reach * sin(turn)];
  });
  return fill(polygon(corners), color, alpha);
}

/**
 * The height is about a third of the width, so the circle seems to lie flat on the ground.
 */
const ring = (y: number, size: number, width: number, color: string, alpha: number) =>
  stroke(oval(0, y, size, size * 0.32), color, width, alpha);

/**
 * `width` counts from the middle to one side, so 52 makes a column 104 wide. The extra point 6
 * below the ground gives it a bent foot.
 */
const column = (width: number, color: string, alpha: number) =>
  fill(
    polygon(points`${-width},-140 ${width},-140 ${width},${ground} 0,${ground + 6} ${-width},${ground}`),
    color,
    alpha,
  );

/** Things that rise round a figure, each with a place, a start and a size of its own. */
function rising(
  seed: number,
  count: number,
  time: number,
  one: (x: number, y: number, size: number, alpha: number) => string,
) {
  // Seeded anew for every picture, so each thing finds its own place, start and size again. All
  // three numbers must be drawn even for a thing that is hidden, or those after it would jump.
  const random = seeded(seed);
  return range(count, () => {
    const x = random() * 110 - 55;
    const start = random() * 0.5;
    const size = 0.6 + random() * 0.7;
    // Each rises for half the time and starts in the first half, so all are done by the end. One
    // that starts at 0.3 is halfway at 0.55: 75 above the ground and at its brightest.
    const progress = clamp((time - start) / 0.5);
    return progress > 0 && progress < 1 ? one(x, ground - progress * 150, size, hump(progress)) : '';
  }).join('');
}

/** Sparks that fly off the middle and fall. */
function sparks(seed: number, count: number, time: number, colors: string[], reach = 90) {
  // The same seed in every picture keeps each spark on its own course.
  const random = seeded(seed);
  const flight = easeOut(time);
  return range(count, (i) => {
    const angle = random() * 360;
    const distance = (0.4 + random() * 0.6) * reach * flight;
    const size = (3 + random() * 6) * (1 - time);
    // The flight outwards slows down while the fall speeds up: 6.5 down at half time, 26 at the
    // end.
    return fill(
      oval(distance * cos(angle), distance * sin(angle) * 0.9 + 26 * time * time, size),
      colors[i % colors.length],
    );
  }).join('');
}

function crescent(radius: number, width: number, from: number, to: number, color: string, alpha = 1) {
  // The inner edge is the same arc pulled inwards by `width`, fully in the middle and not at all
  // at the tips, so both edges meet there.
  const edge = (inward: number) =>
    range(15, (i): Point => {
      const angle = lerp(from, to, i / 14);
      const reach = radius - inward * width * hump(i / 14);
      return [reach * cos(angle), reach * sin(angle) * 0.75];
    });
  // The inner edge runs backwards so that the outline goes round the blade instead of crossing it.
  return fill(polygon([...edge(0), ...edge(1).reverse()]), color, alpha);
}

function plus(x: number, y: number, size: number, color: string, alpha: number) {
  // Rounded once and used for every step, so the sideways steps cancel out exactly and the closing
  // `z` is the last upright side.
  const arm = round(6 * size);
  const start = `M${round(x - 3 * size)} ${round(y - 9 * size)}`;
  return fill(
    `${start}h${arm}v${arm}h${arm}v${arm}h${-arm}v${arm}h${-arm}v${-arm}h${-arm}v${-arm}h${arm}z`,
    color,
    alpha,
  );
}

function slash(time: number, colors: [string, string, string]) {
  // The tail creeps from -100 to -60 degrees while the tip sweeps from -70 to 100, which it
  // reaches at 0.625. From half time on, `fade` makes the blade both thinner and paler.
  const from = -100 + 40 * time;
  const to = lerp(-70, 100, easeOut(time * 1.6));
  const fade = 1 - clamp((time - 0.5) * 2);
  // Each layer is smaller and shorter at both ends than the one beneath, which stays visible as a
  // rim.
  const blade = [
    crescent(112, 70 * fade + 4, from, to, colors[0], 0.6 * fade),
    crescent(106, 46 * fade + 3, from + 6, to - 4, colors[1], 0.9 * fade),
    crescent(100, 22 * fade + 2, from + 12, to - 6, '#ffffff', fade),
  ].join('');
  return transform(blade, 'rotate(-18)') + sparks(11, 9, time, [colors[1], '#ffffff'], 110);
}

function flame(frame: number, size: number, length: number, color: string, lead: number) {
  // A quarter turn a frame repeats after four frames, so the eight frames of the fireball loop
  // without a jump. `lead` keeps its three layers out of step, and the shifts of 0 and 180 move
  // the two sides of the tail in opposite ways.
  const flicker = (shift: number) => 16 * sin(frame * 90 + lead + shift);
  const side = round(size * 0.7);
  const path = [
    `M${40 + size} 0Q${40 + size} ${size} 40 ${size}`,
    `Q10 ${round(size * 0.9)} ${round(-length + flicker(0))} ${side}`,
    `Q${round(-length * 0.35)} ${round(size * 0.35)} ${round(-length - 12 + flicker(90))} 0`,
    `Q${round(-length * 0.35)} ${round(-size * 0.35)} ${round(-length + flicker(180))} ${-side}`,
    `Q10 ${round(-size * 0.9)} 40 ${-size}Q${40 + size} ${-size} ${40 + size} 0Z`,
  ];
  return fill(path.join(''), color);
}

/**
 * The outline comes last, or the fill would cover its inner half.
 */
const edged = (path: string, color: string) => fill(path, color) + stroke(path, outlineColor, 2);

export const effects: Record<string, Effect> = {
  slash: { frames: 7, draw: (time) => slash(time, ['#ff9a3c', '#ffe08a', '#ffffff']) },
  iceSlash: { frames: 7, draw: (time) => slash(time, ['#4fa8e8', '#bfe6ff', '#ffffff']) },
  arrow: {
    frames: 6,
    draw: (_, frame) => {
      // The remainder keeps the left ends between -100 and -61 while they shift by 23 a frame; 31
      // for each line sets them apart.
      const lines = [-9, 0, 9].map((y, i) =>
        stroke(`M${-100 + ((frame * 23 + i * 31) % 40)} ${y}H${10 - i * 8}`, '#ffffff', i === 1 ? 5 : 2.4, 0.55),
      );
      const shaft = fill(polygon(points`-40,-2.5 62,-2.5 62,2.5 -40,2.5`), '#a8673a');
      const head = edged(polygon(points`58,-10 88,0 58,10 65,0`), '#eef4fa');
      const feathers = edged(polygon(points`-52,-9 -30,-9 -22,0 -30,9 -52,9 -44,0`), '#e8503f');
      return lines.join('') + light(56, 0, 34, '#ffe08a', 0.7) + shaft + head + feathers;
    },
  },
  fireball: {
    frames: 8,
    draw: (_, frame) =>
      [
        light(36, 0, 74, '#ff7a2a', 0.7),
        flame(frame, 36, 72, '#e8432c', 0),
        flame(frame, 28, 48, '#ff8f2e', 60),
        flame(frame, 19, 20, '#ffd34f', 120),
        fill(oval(46, -2, 12), '#fffbe0'),
      ].join(''),
  },
  burst: {
    frames: 9,
    draw: (time) => {
      const grow = easeOut(time);
      // The outer star turns by 20 degrees and the inner one stands still, so their points drift
      // apart. The pale core shrinks as they grow.
      return [
        light(0, 0, 110 * grow, '#ff7a2a', 1 - time),
        star(0, 0, 30 + 80 * grow, '#ff8f2e', 1 - time ** 3, { points: 9, inner: 0.62, angle: time * 20 }),
        star(0, 0, 20 + 62 * grow, '#ffd34f', 1 - time * time, { points: 9, inner: 0.6, angle: 12 }),
        fill(oval(0, 0, 50 * (1 - time)), '#fffbe0'),
        sparks(5, 14, time, ['#e8432c', '#ffd34f'], 120),
      ].join('');
    },
  },
  hit: {
    frames: 6,
    draw: (time) => {
      const grow = easeOut(time);
      const rays = range(6, (i) => {
        const angle = i * 60 + 20;
        // The inner end catches up with the outer one: from 50 and 76 at the start both come to
        // 100, so a ray shrinks from 26 to nothing.
        const [from, to] = [50 + 50 * grow, 76 + 50 * grow - 26 * time];
        return stroke(
          polygon(points`${from * cos(angle)},${from * sin(angle)} ${to * cos(angle)},${to * sin(angle)}`, false),
          '#ffffff',
          5 * (1 - time) + 0.5,
        );
      });
      return [
        star(0, 0, 34 + 50 * grow, '#ffb43c', 1 - time ** 3, { points: 8, inner: 0.42, angle: 10 }),
        star(0, 0, 26 + 40 * grow, '#fff6d0', 1 - time * time, { points: 8, inner: 0.4, angle: 10 }),
        ...rays,
        sparks(7, 8, time, ['#ffe08a', '#ffffff'], 100),
      ].join('');
    },
  },
  heal: {
    frames: 12,
    draw: (time) => {
      const alpha = hump(time);
      return [
        ring(84, 66 * easeOut(time * 2), 5, '#b9f58c', alpha),
        ring(84, 50 * easeOut(time * 2), 2.5, '#ffffff', alpha),
        rising(
          3,
          16,
          time,
          (x, y, size, shown) => plus(x, y, size * 1.25, '#3fae4e', shown) + plus(x, y, size * 0.9, '#d9ffb0', shown),
        ),
      ].join('');
    },
  },
  pillar: {
    frames: 12,
    draw: (time) => {
      const alpha = hump(time);
      const open = easeOut(time * 2.4);
      return [
        column(52 * open, '#ffcf5a', 0.3 * alpha),
        column(36 * open, '#ffe9a0', 0.55 * alpha),
        column(18 * open * (1 - time * 0.5), '#ffffff', 0.95 * alpha),
        ring(ground, 70 * open, 5, '#fff0b0', alpha),
        rising(8, 14, time, (x, y, size, shown) => star(x, y, 9 * size, '#fff8d8', shown)),
      ].join('');
    },
  },
  levelUp: {
    frames: 16,
    draw: (time) => {
      const fade = 1 - clamp((time - 0.7) / 0.3);
      const rise = easeOut(time * 1.5);
      // Each ring needs two thirds of the time. The last one starts at 0.32 and is gone at about
      // 0.99, so a longer delay would cut it off.
      const rings = [0, 0.16, 0.32].map((delay) => {
        const progress = clamp((time - delay) * 1.5);
        const shown = progress > 0 && progress < 1;
        return shown
          ? ring(ground - 150 * progress, 62 - 16 * progress, 7 * (1 - progress) + 1.5, '#ffe27a', 1 - progress * 0.6)
          : '';
      });
      const badge = [
        star(0, 0, 88, '#ffe9a0', 0.5 * fade, { points: 12, inner: 0.42, angle: time * 40 }),
        star(0, 0, 34, '#c9701f', fade, { points: 5, inner: 0.5 }),
        star(0, 0, 29, '#ffc83a', fade, { points: 5, inner: 0.5 }),
        star(-2, -3, 17, '#fff2b0', fade, { points: 5, inner: 0.5 }),
      ].join('');
      // The badge is moved before it is scaled, so its climb from -20 to -70 is not stretched by
      // the growth from 0.5 to 1.2.
      return [
        column(44 * rise, '#ffd25a', 0.28 * fade),
        ...rings,
        transform(badge, `translate(0 ${round(-20 - 50 * rise)}) scale(${round(0.5 + rise * 0.7)})`),
        rising(4, 18, time, (x, y, size, shown) => star(x * 1.3, y, 10 * size, '#fff3b8', shown)),
      ].join('');
    },
  },
  thunder: {
    frames: 8,
    draw: (time, frame) => {
      // The shift gives two frames in a row the same seed, so a bolt stands for two frames and
      // eight frames show four bolts.
      const random = seeded(20 + (frame >> 1));
      const bolt: Point[] = [[10, -140]];
      // Every step goes down by at least 26, so the way from -140 to 70 ends after nine steps at
      // most.
      while (bolt[bolt.length - 1][1] < 70)
        bolt.push([random() * 50 - 25, bolt[bolt.length - 1][1] + 26 + random() * 12]);
      // The last random point may lie beside or below the target, so this one brings the bolt to
      // the middle of the ground ring.
      bolt.push([0, ground]);
      const path = polygon(bolt, false);
      const fade = 1 - clamp((time - 0.6) * 2.2);
      return [
        light(0, 70, 76, '#8fb4ff', fade),
        stroke(path, '#6b7cff', 15, 0.5 * fade),
        stroke(path, '#ffe27a', 8, fade),
        stroke(path, '#ffffff', 4, fade),
        ring(ground, 30 + 50 * easeOut(time), 4, '#dfe6ff', fade),
      ].join('');
    },
  },
  ice: {
    frames: 10,
    draw: (time) => {
      const fade = 1 - clamp((time - 0.75) * 4);
      // Each triple is x, height and slant, with single spaces between them, as `tuples` splits
      // there. The spikes start about 0.08 apart, and the fifth is fully grown at 0.67, before the
      // fading starts at 0.75. Later ones cover earlier ones, so the tallest stands in front.
      const spikes = tuples`-44,50,-16 40,58,14 -20,84,-7 22,96,6 0,120,0`.map(([x, height, slant], i) =>
        iceSpike(x, height, slant, easeOut(clamp(time * 3 - i * 0.25)), fade),
      );
      const dust = rising(9, 10, time, (x, y, size, shown) =>
        star(x * 1.3, y + 10, 8 * size, '#ffffff', shown * fade, { points: 6, inner: 0.3 }),
      );
      return light(0, 60, 90, '#a8e6ff', 0.6 * fade) + spikes.join('') + dust;
    },
  },
  /** Gathers force round a fighter before he acts. */
  flash: {
    frames: 8,
    draw: (time) => {
      // Runs from 1 to 0, so the rays close in from 130 to 30 instead of flying out.
      const close = 1 - easeOut(time);
      const rays = range(10, (i) => {
        const angle = i * 36 + 12;
        const [from, to] = [30 + 100 * close, 52 + 110 * close];
        return stroke(
          polygon(points`${from * cos(angle)},${from * sin(angle)} ${to * cos(angle)},${to * sin(angle)}`, false),
          '#fff2b8',
          5,
          hump(time),
        );
      });
      return (
        rays.join('') +
        light(0, 0, 30 + 60 * time, '#ffe27a', 0.9 * hump(time)) +
        star(0, 0, 70 * hump(time), '#ffffff', 0.9, { angle: time * 60 })
      );
    },
  },
  shield: {
    frames: 10,
    draw: (time) => {
      // A whole sine wave: the glow is 0.55 at both ends, so the loop has no jump, and it swings
      // between 0.3 and 0.8.
      const glow = 0.55 + 0.25 * Math.sin(time * Math.PI * 2);
      return (
        fill(oval(0, 10, 74, 84), '#8fd4ff', 0.16) +
        stroke(oval(0, 10, 74, 84), '#dff4ff', 4, glow) +
        stroke(oval(-18, -18, 34, 40, -20), '#ffffff', 3, glow * 0.6)
      );
    },
  },
  poison: {
    frames: 10,
    draw: (time) =>
      rising(
        14,
        16,
        time,
        (x, y, size, shown) =>
          fill(oval(x, y, 8 * size), '#7fbf3a', 0.8 * shown) + fill(oval(x - 2, y - 2, 3 * size), '#eaffb0', shown),
      ),
  },
  /** An exclamation over a hero who has met monsters. */
  encounter: {
    frames: 12,
    draw: (time) => {
      // Shoots up to 1.2 at 0.25 and settles at 1 by 0.375. Both branches give 1.2 where they
      // meet.
      const pop = time < 0.25 ? easeOut(time * 4) * 1.2 : 1.2 - 0.2 * clamp((time - 0.25) * 8);
      const fade = 1 - clamp((time - 0.8) * 5);
      const mark = fill('M-9-50h18l-4 34h-10z', '#e8432c', fade) + fill(oval(0, -6, 7), '#e8432c', fade);
      const bubble = fill(oval(0, -30, 34, 36), '#fff6dc', fade) + stroke(oval(0, -30, 34, 36), outlineColor, 3, fade);
      // `round` keeps one decimal, too coarse for a scale; the detour by ten keeps two, so 1.07
      // does not become 1.1.
      return transform(bubble + mark, `scale(${round(pop * 10) / 10})`);
    },
  },
  /** A cloud of dust with blows in it. */
  brawl: {
    frames: 10,
    draw: (_, frame) => {
      // A new seed for each frame makes the puffs swell and the blows jump about. The blows use
      // the numbers left after the puffs, so another count of puffs moves them too.
      const random = seeded(frame * 7 + 3);
      const puffs = range(9, (i) => {
        // The ring of puffs turns by 36 degrees a frame, which is once round in ten frames.
        // Another frame count needs another step for the loop to close.
        const angle = i * 40 + frame * 36;
        return fill(
          oval(56 * cos(angle), 20 + 26 * sin(angle), 30 + random() * 10),
          i % 2 ? '#f2e6d0' : '#e0d0b4',
          0.95,
        );
      });
      const blows = range(3, () =>
        star(random() * 100 - 50, random() * 60 - 20, 18 + random() * 10, random() > 0.5 ? '#ffd34f' : '#ffffff'),
      );
      return puffs.join('') + blows.join('');
    },
  },
  /** What is left of a defeated monster. */
  vanish: {
    frames: 9,
    draw: (time) =>
      range(7, (i) =>
        fill(
          oval((24 + 40 * easeOut(time)) * cos(i * 51), 40 - 50 * time + 16 * sin(i * 51), 22 * (1 - time)),
          '#f4eee0',
          1 - time,
        ),
      ).join('') + sparks(17, 8, time, ['#ffe27a', '#c9e8ff'], 80),
  },
  /** Where the player has tapped the ground. */
  tapMark: {
    frames: 10,
    // The rings lie round y 0 and not at `ground`, so the origin is the place that was tapped.
    draw: (time) =>
      ring(0, 14 + 34 * easeOut(time), 5 * (1 - time) + 1, '#ffffff', 1 - time) +
      ring(0, 6 + 20 * easeOut(time), 4 * (1 - time) + 1, '#ffd34f', 1 - time),
  },
  boxGlow: {
    frames: 10,
    // Beams stand 30 degrees apart and turn by 30, so each ends where its neighbour began. Their
    // brightness is a quarter wave apart, between 0.14 and 0.42, and the light covers the middle
    // where they cross.
    draw: (time) =>
      range(12, (i) =>
        transform(
          fill(polygon(points`-7,0 7,0 13,-110 -13,-110`), '#ffe9a0', 0.28 + 0.14 * sin(i * 90 + time * 360)),
          `rotate(${round(i * 30 + time * 30)})`,
        ),
      ).join('') + light(0, 0, 70, '#fff3c0', 0.9),
  },
};

/**
 * Only the upper points move with `grown`; the foot stays. At 0 a flat sliver of the foot is
 * already there. The 120 high spike at x 0 ends with its tip at -32 and its shoulders at -2 and 4.
 */
function iceSpike(x: number, height: number, slant: number, grown: number, alpha: number) {
  const top = height * grown;
  const tip = [x + slant * grown, 88 - top];
  const right = [x + slant * 0.6 * grown + 13, 88 - top * 0.7];
  const left = [x + slant * 0.6 * grown - 11, 88 - top * 0.75];
  const middle = [x + 2, 92];
  const whole = polygon([[x - 13, 88], left, tip, right, [x + 14, 86], middle]);
  // Uses the same left edge and middle as the whole, so the bright side fits exactly inside the
  // outline.
  const lit = polygon([[x - 13, 88], left, tip, middle]);
  return fill(whole, '#8fd4f5', alpha) + fill(lit, '#e2f7ff', alpha) + stroke(whole, '#3f6f9a', 2.2, alpha);
}
