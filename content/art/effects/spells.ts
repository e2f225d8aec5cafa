/** What strikes a place out of the air or the ground. */
import {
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
} from '../draw';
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
  rising,
  shockwave,
  slivers,
  smoke,
  star,
} from './shapes';
import { shots } from './shots';

/** A flash, a torn ball of fire, and the smoke that it leaves. */
function explosion([rim, body, heart]: [string, string, string], cloud: string): Effect {
  return {
    frames: 12,
    interval: 45,
    draw: (time, frame) => {
      // The first frame is the white flash alone; fire and smoke start with the second.
      if (frame === 0) return impact(124, heart);
      // The fire opens at 0.72 of its size, is full at a third of the time, and shrinks from 0.38
      // to nothing at 0.72. At 0.55 it is down to half, so the rim has a radius of 56.
      const fire = (0.72 + 0.28 * easeOut(time * 3)) * (1 - during(time, 0.38, 0.72));
      // Painted from back to front, so the smoke shows only as the fire before it shrinks. The
      // outline and the rim share the seed frame + 2 and thus the same torn edge, 6 apart at full
      // size; with different seeds the rim would break through its outline.
      return [
        glow(1 - during(time, 0.3, 0.8), 140, body, 0.7),
        shockwave(during(time, 0.05, 0.75), 140, heart),
        smoke(13, 10, during(time, 0.16, 1), cloud, { reach: 96, size: 36, y: 8, lift: 46 }),
        blast(118 * fire, outlineColor, frame + 2),
        blast(112 * fire, rim, frame + 2),
        blast(88 * fire, body, frame + 5),
        blast(62 * fire, heart, frame + 8),
        blast(34 * fire, '#ffffff', frame + 11),
        slivers(5, 13, during(time, 0.08, 0.8), [body, heart, '#ffffff'], 145, 50),
        embers(41, 14, during(time, 0.1, 1), body, 130),
      ].join('');
    },
  };
}

const ice: Effect = {
  frames: 14,
  interval: 50,
  draw: (time) => {
    // Stays 0 until 0.72, then runs to 1 as the ice breaks. It lowers the spikes and drives the
    // slivers at once: at 0.86 a spike of 118 is down to 59.
    const broken = during(time, 0.72, 1);
    // Tall at his sides, low before him.
    const spikes = [
      [-72, 118, -16],
      [70, 104, 18],
      [-48, 66, -12],
      [46, 58, 12],
      [-18, 36, -4],
      [14, 40, 4],
    ].map(([x, height, lean], i) =>
      spike(x, height * (1 - broken), lean, easeOut(during(time, i * 0.05, 0.24 + i * 0.05))),
    );
    // The spikes start 0.05 apart, so the sixth grows from 0.25 to 0.49 and all stand well before
    // the ice breaks at 0.72.
    return [
      glow(hump(time), 110, '#8fdcff', 0.6, 40),
      shockwave(during(time, 0, 0.5), 130, '#b8ecff'),
      ...(broken < 0.95 ? spikes : []),
      slivers(17, 14, broken, ['#bfeaff', '#ffffff', '#6fc4f0'], 140, 30),
      rising(9, 10, time, (x, y, size) => star(x * 1.4, y, 9 * size, '#ffffff', { points: 6, inner: 0.3 })),
    ].join('');
  },
};

/**
 * Only the height grows; the foot keeps its width and the tip its lean. With x -72, height 118 and
 * lean -16, a full-grown spike has its tip at -88, -58.
 */
function spike(x: number, height: number, lean: number, grown: number) {
  const top = height * grown;
  // A stump this low would be little more than its own outline.
  if (top < 4) return '';
  const whole = polygon(
    points`${x - 15},${ground} ${x + lean * 0.6 - 12},${ground - top * 0.72} ${x + lean},${ground - top} ${x + lean * 0.6 + 13},${ground - top * 0.66} ${x + 15},${ground} ${x},${ground + 6}`,
  );
  // The lit side shares the left edge and the tip with the whole spike, so those three corners
  // must change together.
  const lit = polygon(
    points`${x - 15},${ground} ${x + lean * 0.6 - 12},${ground - top * 0.72} ${x + lean},${ground - top} ${x + 2},${ground + 4}`,
  );
  return stroke(whole, '#2f5f8f', 6) + fill(whole, '#6fc0ee') + fill(lit, '#def6ff');
}

const thunder: Effect = {
  frames: 10,
  interval: 45,
  draw: (time, frame) => {
    // Halving the frame keeps each bolt for two frames: 0 and 1 use seed 20, 2 and 3 use 27. A new
    // bolt every frame would be too brief to see.
    const random = seeded(20 + (frame >> 1) * 7);
    const bolt: Point[] = [[random() * 40 - 20, -148]];
    // Each step goes down by 26 to 42, so from -148 it takes at least five to reach 50. The fork
    // relies on this, since it needs bolt[3].
    while (bolt[bolt.length - 1][1] < 50)
      bolt.push([random() * 64 - 32, bolt[bolt.length - 1][1] + 26 + random() * 16]);
    bolt.push([0, ground]);
    // Leaves the bolt at its third and fourth points, then turns off to the right. Slice copies,
    // so the bolt itself stays as it was.
    const fork = bolt.slice(2, 4).concat([
      [bolt[3][0] + 46, bolt[3][1] + 34],
      [bolt[3][0] + 40, bolt[3][1] + 66],
    ]);
    // The bolt goes out at once at 0.6 and does not fade. The same number sets the radius of the
    // flash at its foot to 0, for which blast gives an empty string, so no empty group is drawn
    // there.
    const shown = time < 0.6 ? 1 : 0;
    const lines = [bolt, fork].map((line, i) => {
      const path = polygon(line, false);
      const wide = i ? 0.5 : 1;
      return (
        stroke(path, '#4a54d0', 20 * wide, 0.7) + stroke(path, '#ffe05a', 11 * wide) + stroke(path, '#ffffff', 5 * wide)
      );
    });
    return [
      glow(1 - time, 130, '#8fb0ff', 0.85, 50),
      shockwave(during(time, 0.05, 0.8), 130, '#c4d4ff'),
      shown ? lines.join('') : '',
      blast(52 * shown, '#ffe05a', frame, { flat: 0.5, count: 9 }) &&
        transform(blast(52 * shown, '#ffe05a', frame, { flat: 0.5, count: 9 }), `translate(0 ${ground - 6})`),
      slivers(9, 10, during(time, 0.15, 1), ['#ffe05a', '#ffffff'], 120, 30),
      smoke(8, 6, during(time, 0.4, 1), '#8a84a8', { reach: 50, size: 18, y: 64, lift: 50 }),
    ].join('');
  },
};

/** Falls for the first third, then bursts. */
const meteor: Effect = {
  frames: 17,
  interval: 45,
  draw: (time, frame) => {
    const landed = 0.32;
    // The fireball is drawn flying to the right, so it is turned by 56 degrees, close to the slope
    // of its path: 120 across and 190 down.
    if (time < landed) {
      const fall = time / landed;
      const place = `translate(${round(lerp(-120, 0, fall))} ${round(lerp(-150, 40, fall))}) rotate(56) scale(1.15)`;
      return transform(shots.fireball.draw(time, frame), place);
    }
    // The time since landing, from 0 to 1, is what the explosion runs on. The frame is still the
    // meteor's own and serves there to vary the torn edges.
    const since = during(time, landed, 1);
    if (since < 0.08) return impact(130, '#ffe27a');
    return explosion(['#e8322c', '#ff8f2e', '#ffe27a'], '#6a5a66').draw(since, frame) + debris(3, 9, since, '#7a5a58');
  },
};

/** One after another, each with its little cloud. */
const arrowRain: Effect = {
  frames: 16,
  interval: 45,
  draw: (time) => {
    // The same seed in every frame keeps each arrow in its place while only the time moves on.
    const random = seeded(77);
    const volley = range(11, () => {
      const x = random() * 190 - 95;
      const foot = ground - 14 + random() * 26;
      // Starts between 0 and 0.55 and ends between 0.72 and 0.82. An arrow that runs from 0.2 to
      // 0.8 lands at 0.38, when its own time is 0.3.
      const own = during(time, random() * 0.55, random() * 0.1 + 0.72);
      const landed = during(own, 0.3, 1);
      // All four random numbers of an arrow are taken before this return. One taken after it would
      // be skipped for hidden arrows, and the later arrows would jump about.
      if (own <= 0 || own >= 1) return { foot, drawing: '' };
      const y = lerp(-150, foot, Math.min(1, own / 0.3));
      const shaft =
        stroke(`M${round(x - 17)} ${round(y - 46)}L${round(x)} ${round(y)}`, outlineColor, 7) +
        stroke(`M${round(x - 17)} ${round(y - 46)}L${round(x)} ${round(y)}`, '#e8b06a', 3.4);
      const tail = stroke(`M${round(x - 22)} ${round(y - 58)}l6 16`, '#ff7a4a', 8);
      const streak = landed ? '' : stroke(`M${round(x - 50)} ${round(y - 136)}l26 70`, '#ffffff', 3, 0.7);
      const dust = landed
        ? transform(
            smoke(4, 5, landed, '#e0c8a0', { reach: 22, size: 9, flat: 0.4, lift: 10 }),
            `translate(${round(x)} ${round(foot)})`,
          )
        : '';
      return { foot, drawing: streak + shaft + tail + dust };
    });
    // Those that land lower stand nearer, so they are painted last. Hidden arrows carry their foot
    // too, so that they can be sorted.
    return volley
      .sort((a, b) => a.foot - b.foot)
      .map(({ drawing }) => drawing)
      .join('');
  },
};

const poison: Effect = {
  frames: 14,
  interval: 55,
  // The cloud's opacity is set on the group, so overlapping puffs don't show through one another.
  // Flattened to 0.25, it stays low over the puddle while the bubbles rise out of it.
  draw: (time) =>
    [
      fill(oval(0, ground, 88 * hump(time), 24 * hump(time)), '#4f8a2e', 0.6),
      `<g opacity="0.72">${smoke(14, 9, time, '#8fcc3f', { reach: 84, size: 19, y: 52, flat: 0.25, lift: 16 })}</g>`,
      rising(14, 14, time, (x, y, size) => {
        const bubble = oval(x, y, 10 * size);
        return (
          fill(bubble, '#b4e85a') +
          stroke(bubble, '#3f6a24', 2.4) +
          fill(oval(x - 3 * size, y - 3 * size, 3 * size), '#ffffff')
        );
      }),
    ].join(''),
};

/** Turning rings, wider towards the top. */
const whirlwind: Effect = {
  frames: 12,
  interval: 45,
  draw: (time, frame) => {
    // The root makes it open fast and stay wide. Both the width and the height of the rings follow
    // from it.
    const grown = hump(time) ** 0.5;
    const rings = range(9, (i) => {
      const share = i / 8;
      const wide = (22 + 74 * share) * grown;
      const x = 13 * sin(frame * 60 + i * 50);
      const y = ground - 6 - share * 172 * grown;
      const turn = frame * 95 + i * 60;
      // Nine points 26 degrees apart make 208 degrees, a little over half a ring. The gap is what
      // makes the turning visible. The added 90 turns the second sine into a cosine.
      const arc = range(
        9,
        (step): Point => [x + wide * sin(turn + step * 26), y + wide * 0.24 * sin(turn + step * 26 + 90)],
      );
      return (
        stroke(polygon(arc, false), '#4f9a94', 15 - share * 4) +
        stroke(polygon(arc, false), i % 2 ? '#c4fff0' : '#ffffff', 8 - share * 2)
      );
    });
    // The strokes keep their thickness however small the rings are, so a barely grown whirlwind
    // would be a blot.
    return grown > 0.1
      ? smoke(6, 8, time, '#d8cfae', { reach: 90, size: 17, y: ground - 4, flat: 0.25, lift: 6 }) + rings.join('')
      : '';
  },
};

/** Stars fall in a slant and ring as they land. */
const starfall: Effect = {
  frames: 16,
  interval: 50,
  draw: (time) => {
    const random = seeded(52);
    const stars = range(8, (i) => {
      const x = random() * 170 - 85;
      const foot = ground - 44 + random() * 56;
      // Each star starts 0.075 after the one before and lasts 0.42, so the eighth runs from 0.525
      // to 0.945 and is gone before the end.
      const own = during(time, i * 0.075, i * 0.075 + 0.42);
      const fall = Math.min(1, own / 0.5);
      if (own <= 0 || own >= 1) return '';
      // Falls from 70 to the left of its landing place during the first half of its own time, then
      // stays there and shrinks.
      const [sx, sy] = [x - 70 * (1 - fall), lerp(-150, foot, fall)];
      const colour = ['#ffd34f', '#ff9ad4', '#8fd8ff'][i % 3];
      const trail =
        fall < 1
          ? fill(polygon(points`${sx - 60},${sy - 120} ${sx + 11},${sy - 5} ${sx - 9},${sy + 7}`), colour, 0.55)
          : '';
      const landed = during(own, 0.5, 1);
      const burst = landed
        ? transform(slivers(i, 7, landed, [colour, '#ffffff'], 54, 8), `translate(${round(x)} ${round(foot)})`)
        : '';
      const body =
        star(sx, sy, 25 * (1 - landed), outlineColor, { points: 5, inner: 0.52, angle: own * 90 }) +
        star(sx, sy, 20 * (1 - landed), colour, { points: 5, inner: 0.5, angle: own * 90 });
      return trail + burst + body + star(sx, sy, 9 * (1 - landed), '#ffffff', { points: 5, inner: 0.5 });
    });
    return light(0, 30, 120, '#8a7ae0', 0.4 * hump(time)) + stars.join('');
  },
};

/**
 * The two bursts are blows and go through aside, at half size; the meteor calls explosion itself
 * and so keeps the full size.
 */
export const spells = {
  burst: aside(explosion(['#e8392c', '#ff8f2e', '#ffe27a'], '#7a6670')),
  magicBurst: aside(explosion(['#5a3ac0', '#a06af0', '#f4d0ff'], '#8a7ab8')),
  ice,
  thunder,
  meteor,
  arrowRain,
  poison,
  whirlwind,
  starfall,
} satisfies Record<string, Effect>;
