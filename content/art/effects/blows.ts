/** Blades, claws and fists. */
import { fill, lerp, outlineColor, points, polygon, range, round, stroke, transform } from '../draw';
import {
  aside,
  blast,
  debris,
  during,
  type Effect,
  easeOut,
  embers,
  glow,
  ground,
  hump,
  impact,
  ripple,
  shockwave,
  sickle,
  slivers,
  smoke,
  star,
} from './shapes';

/** The blade is through in three frames; its trace grows thin from behind. */
function slash(colors: [edge: string, body: string], tilt = -18, mirrored = false): Effect {
  return {
    frames: 8,
    interval: 45,
    draw: (time) => {
      // The front of the trace sweeps until 0.45, while its end sets out at 0.25 and catches up to
      // within 4 degrees. In between the arc is at its longest.
      const head = lerp(-120, 100, easeOut(during(time, 0, 0.45)));
      const tail = lerp(-120, 96, easeOut(during(time, 0.25, 1)));
      // A short arc is a narrow one.
      const thin = (1 - during(time, 0.45, 1)) * Math.min(1, (head - tail) / 110);
      // Each layer is narrower than the one below and starts later and stops sooner, so the edge
      // colour shows all round. All share thin, which is 0 at time 0, when head and tail are both
      // at -120, and again at the end.
      const trace = [
        sickle(122, 74 * thin, tail, head, colors[0]),
        sickle(116, 50 * thin, tail + 3, head - 2, colors[1]),
        sickle(110, 24 * thin, tail + 7, head - 4, '#ffffff'),
      ];
      // The mirroring acts first and the tilt after it, so a mirrored slash still leans by the
      // tilt given.
      const along = `rotate(${tilt})${mirrored ? ' scale(-1 1)' : ''}`;
      // Where the blade has gone through, light stays for a moment.
      const cut = (1 - during(time, 0.3, 0.8)) * during(time, 0, 0.2);
      // A star of two points is a single long streak; it is drawn inside the same transform as the
      // trace and so follows its tilt.
      const seam = star(10, 0, 128 * cut, '#ffffff', { points: 2, inner: 0.035, angle: 58 });
      return [
        glow(cut, 96, colors[0], 0.55),
        transform(trace.join('') + seam, along),
        slivers(11, 11, during(time, 0.2, 1), [colors[1], '#ffffff'], 138, 40),
        embers(23, 7, during(time, 0.2, 1), colors[0]),
      ].join('');
    },
  };
}

/** Two traces cross, the second while the first one fades. */
function crossed(colors: [string, string]): Effect {
  const [down, up] = [slash(colors, 24), slash(colors, -24, true)];
  return {
    frames: 11,
    interval: 45,
    draw: (time, frame) => {
      // Each slash gets its own clock from 0 to 1 over 0.68 of the clip, and they overlap from
      // 0.32 to 0.68. At time 0.5 the first stands at about 0.74 and the second at 0.26.
      const first = during(time, 0, 0.68);
      const second = during(time, 0.32, 1);
      return (
        (first < 1 ? down.draw(first, frame) : '') +
        (second > 0 ? up.draw(second, frame) + star(0, 0, 46 * (1 - second), '#ffffff') : '')
      );
    },
  };
}

/** Steel on whatever it meets. */
const clash: Effect = {
  frames: 8,
  interval: 40,
  draw: (time, frame) => {
    // The first frame is a bare impact, and the burst below starts with the second.
    if (frame === 0) return impact(104, '#a8ccff');
    // Full until 0.22 and gone at 0.8. The power below 1 delays the shrinking: halfway, 0.5
    // becomes about 0.62.
    const size = (1 - during(time, 0.22, 0.8)) ** 0.7;
    return [
      glow(size, 100, '#8fb8ff', 0.8),
      ripple(during(time, 0.1, 0.8), 118, '#b4d0f8'),
      blast(94 * size, outlineColor, frame + 3, { count: 8, depth: 0.5 }),
      blast(88 * size, '#6f94d0', frame + 3, { count: 8, depth: 0.5 }),
      blast(68 * size, '#cfe2ff', frame + 3, { count: 8, depth: 0.48 }),
      blast(42 * size, '#ffffff', frame + 3, { count: 8, depth: 0.4 }),
      slivers(7, 12, time, ['#d9e8ff', '#ffffff'], 146, 60),
      embers(15, 8, during(time, 0.12, 1), '#ffe08a'),
    ].join('');
  },
};

/** On each of many who are struck at once: light that flies off him to all sides. */
const sparks: Effect = {
  frames: 7,
  interval: 45,
  // Begins at 0.1 instead of 0, so the slivers are already on their way in the first frame.
  draw: (time) =>
    slivers(29, 12, 0.1 + time * 0.9, ['#ffffff', '#ffe9a8'], 104, 44) +
    slivers(31, 7, during(time, 0.15, 1), ['#ffffff'], 84, 40),
};

const claws: Effect = {
  frames: 8,
  interval: 45,
  draw: (time) => {
    const marks = range(3, (i) => {
      // The marks start 0.07 apart, and each has begun to go from behind before the clip is over:
      // the third is torn from 0.14 to 0.56 and fades from 0.55.
      const own = during(time, i * 0.07, 0.42 + i * 0.07);
      const gone = during(time, 0.45 + i * 0.05, 1);
      // Bent like a sickle, thickest in the middle.
      const spine = range(11, (step) => lerp(gone * 0.9, easeOut(own), step / 10));
      // One flank of the mark, from upper right to lower left. The width follows half a sine wave,
      // 0 at both ends and 7 in the middle, so that the flanks for -1 and 1 meet in points.
      const side = (way: number) =>
        spine.map((share, step) => {
          const wide = 7 * way * Math.sin((Math.PI * step) / 10) * (1 - gone * 0.6);
          const bend = 26 * Math.sin(Math.PI * share);
          return [lerp(62, -58, share) + i * 38 - 38 + bend + wide, lerp(-92, 80, share) + bend * 0.5 + wide * 0.6];
        });
      // The second flank is walked backwards, which makes one closed outline; without the reversal
      // the shape would cross itself.
      const shape = polygon([...side(-1), ...side(1).reverse()]);
      return own > 0 ? stroke(shape, '#8c1f34', 6) + fill(shape, '#ff5a4a') + stroke(shape, '#ffd0b0', 1.6) : '';
    });
    return (
      glow(hump(time), 92, '#ff5a4a', 0.55) +
      marks.join('') +
      slivers(21, 9, during(time, 0.25, 1), ['#ff8a6a', '#ffffff'], 124, 30)
    );
  },
};

/** The ground breaks open under the blow. */
const quake: Effect = {
  frames: 12,
  interval: 50,
  draw: (time) => {
    const open = easeOut(time * 3) * (1 - during(time, 0.7, 1));
    const crack = range(7, (i) => {
      // Runs from -1 to 1 over the seven cracks, and the middle one, at 0, goes straight down.
      const aim = i / 3 - 1;
      const far = 92 * open * (1 - Math.abs(aim) * 0.1);
      // The jags depend on i alone, so the cracks keep their shape from frame to frame and only
      // lengthen. Their ends lie 4 to 13 below the ground line.
      const line = points`0,${ground} ${round(aim * far * 0.5)},${ground - 8 + (i % 2) * 18} ${round(aim * far * 1.25)},${ground + 4 + ((i * 7) % 13)}`;
      const path = polygon(line, false);
      return stroke(path, outlineColor, 11 * open) + stroke(path, '#ff9a3a', 4.5 * open);
    });
    return [
      glow(1 - during(time, 0, 0.5), 120, '#ffb45a', 0.8, ground - 10),
      shockwave(during(time, 0, 0.7), 140, '#ffce7a'),
      ...(open > 0.05 ? crack : []),
      smoke(31, 9, during(time, 0.08, 0.95), '#d4b48a', { reach: 112, size: 19, y: ground, flat: 0.2, lift: 22 }),
      debris(5, 11, during(time, 0.02, 0.85), '#a88a6a'),
    ].join('');
  },
};

/**
 * These come first in effects.ts, and catalogue.ts counts ids from there: slash is 10001 and quake
 * 10008. A key added here moves the ids of all the effects after it.
 */
export const blows = {
  slash: slash(['#6f98d8', '#d4e6ff']),
  iceSlash: slash(['#3f8fe0', '#b4e6ff']),
  fireSlash: slash(['#e0322c', '#ffb03a'], 14),
  crossSlash: crossed(['#f0483a', '#ffd27a']),
  hit: aside(clash),
  sparks,
  claws: aside(claws),
  quake,
} satisfies Record<string, Effect>;
