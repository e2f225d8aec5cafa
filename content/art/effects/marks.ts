/** Signs over heads and on the ground. */
import { fill, light, outlineColor, oval, points, polygon, round, sin, stroke, transform } from '../draw';
import { during, type Effect, easeOut, ground, hump, shockwave, slivers, smoke, star } from './shapes';

/** Pops up, nods and goes. */
function popping(drawing: string): Effect {
  return {
    frames: 16,
    interval: 60,
    draw: (time) => {
      const size = easeOut(time * 5) * (1 + 0.3 * hump(during(time, 0.06, 0.26))) * (1 - during(time, 0.86, 1));
      const nod = 7 * Math.sin(during(time, 0.2, 0.7) * Math.PI * 4) * (1 - time);
      return size > 0.05
        ? transform(drawing, `translate(-10 42) rotate(${round(nod)}) scale(${Math.round(size * 100) / 100})`)
        : '';
    },
  };
}

/** Beside the head, so that the name above it stays readable. */
const bubble = 'M0 0L16-24A31 29 0 1 1 22 6z';
const exclamation = fill('M38-35h12l-3 22h-6z', '#e8432c') + fill(oval(44, -4, 5), '#e8432c');
const found = popping(stroke(bubble, outlineColor, 7) + fill(bubble, '#fffaf0') + exclamation);

/** What is left of a defeated monster: a puff, and a little light that rises. */
const vanish: Effect = {
  frames: 14,
  interval: 55,
  draw: (time) => {
    const rise = easeOut(during(time, 0.1, 1));
    const size = hump(during(time, 0.08, 1));
    return [
      shockwave(during(time, 0, 0.5), 80, '#fff4dc', ground),
      smoke(17, 9, 0.14 + time * 0.86, '#f4ecdc', { reach: 66, size: 28, y: 44, lift: 34 }),
      light(0, 40 - 110 * rise, 40 * size, '#8fe0ff', 0.9),
      star(0, 40 - 110 * rise, 20 * size, '#ffffff', { angle: time * 90 }),
      slivers(9, 8, during(time, 0.05, 0.7), ['#ffe27a', '#c9e8ff'], 96, 20),
    ].join('');
  },
};

/** Where the player has tapped the ground: two rings, and a tip that points there. */
const tapMark: Effect = {
  frames: 12,
  interval: 50,
  draw: (time) => {
    const ring = (own: number, color: string) =>
      own > 0 && own < 1
        ? stroke(oval(0, 0, 8 + 34 * easeOut(own), (8 + 34 * easeOut(own)) * 0.45), color, 5 * (1 - own) + 0.6)
        : '';
    const drop = -34 + 22 * easeOut(time * 2.4);
    const tip = polygon(points`-11,${drop - 16} 0,${drop - 10} 11,${drop - 16} 0,${drop + 6}`);
    return (
      ring(during(time, 0, 0.75), '#ffffff') +
      ring(during(time, 0.2, 1), '#ffd34f') +
      (time < 0.8 ? stroke(tip, outlineColor, 5) + fill(tip, '#ffd34f') : '')
    );
  },
};

/** Glints on a treasure box; made to repeat. */
const boxGlow: Effect = {
  frames: 10,
  draw: (time) => {
    const glints = points`-34,-16 26,-34 38,10 -22,22 4,-4`.map(([x, y], i) =>
      star(x, y, 17 * hump((time + i * 0.2) % 1), i % 2 ? '#ffffff' : '#fff0a0', { inner: 0.2 }),
    );
    return light(0, 0, 52 + 4 * sin(time * 360), '#ffe27a', 0.5) + glints.join('');
  },
};

export const marks = { encounter: found, vanish, tapMark, boxGlow } satisfies Record<string, Effect>;
