/** What flies, to the right. The tip lies ahead of the middle. */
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
  seeded,
  sin,
  stroke,
  transform,
} from '../draw';
import { type Effect, star } from './shapes';

/**
 * The fill covers the inner half of the stroke, so 2.5 of the outline shows all round. Filling
 * first would let the outline eat into the colour.
 */
const edged = (path: string, color: string) => stroke(path, outlineColor, 5) + fill(path, color);

/** Lines that stay behind. */
function wake(frame: number, color: string, spread: number) {
  // The frame is the seed, so the lines jump from one frame to the next.
  const random = seeded(frame + 40);
  return range(7, () => {
    const y = (random() * 2 - 1) * spread;
    // Lines start between -130 and -60 and run 30 to 90 to the right, so none passes 30 and the
    // tip stays clear.
    const from = -130 + random() * 70;
    return stroke(`M${round(from)} ${round(y)}h${round(30 + random() * 60)}`, color, 1.5 + random() * 3, 0.8);
  }).join('');
}

function arrow(color: string, wakes: string): Effect {
  // Head, shaft and feathers are put together once, when the arrow is made; from frame to frame
  // only the wake changes.
  const head = edged(polygon(points`56,-12 94,0 56,12 64,0`), lighter(color, 0.6));
  const shaft = edged('M-44-3h106v6h-106z', '#b0703f');
  const feathers = edged(polygon(points`-58,-12 -32,-12 -22,0 -32,12 -58,12 -48,0`), color);
  return {
    frames: 6,
    interval: 50,
    draw: (_, frame) => light(58, 0, 44, color, 0.75) + wake(frame, wakes, 16) + shaft + feathers + head,
  };
}

/** A ball with a tail of flames that never stands still. */
function comet(colors: string[]): Effect {
  const tail = (frame: number, size: number, length: number, lead: number, color: string) => {
    // In degrees: with no lead or shift, the frames give 0, 15, 0, -15. The flames repeat after
    // four frames, so eight of them loop without a jump.
    const flick = (shift: number) => 15 * sin(frame * 90 + lead + shift);
    const outline = [
      `M42 ${-size}C${42 + size * 1.35} ${-size} ${42 + size * 1.35} ${size} 42 ${size}`,
      `C14 ${size} ${round(-length * 0.5)} ${round(size * 0.9)} ${round(-length + flick(0))} ${round(size * 0.55)}`,
      `Q${round(-length * 0.42)} ${round(size * 0.3)} ${round(-length * 1.3 + flick(90))} ${round(flick(200) * 0.3)}`,
      `Q${round(-length * 0.42)} ${round(-size * 0.3)} ${round(-length + flick(180))} ${round(-size * 0.6)}`,
      `C${round(-length * 0.5)} ${round(-size * 0.9)} 14 ${-size} 42 ${-size}Z`,
    ].join('');
    return fill(outline, color);
  };
  return {
    frames: 8,
    interval: 50,
    draw: (_, frame) => {
      const random = seeded(frame + 3);
      const sparks = range(6, () => fill(oval(-100 + random() * 90, random() * 70 - 35, 2 + random() * 4), colors[2]));
      // The same flame from widest to narrowest. The outline shares its lead of 0 with the rim
      // colour, so both sway together; leads of 60 and 120 put the inner flames out of step.
      return [
        light(40, 0, 92, colors[1], 0.75),
        tail(frame, 41, 84, 0, outlineColor),
        tail(frame, 37, 80, 0, colors[0]),
        tail(frame, 29, 54, 60, colors[1]),
        tail(frame, 20, 22, 120, colors[2]),
        fill(oval(46, -3, 13), '#ffffff'),
        ...sparks,
      ].join('');
    },
  };
}

const iceShard: Effect = {
  frames: 6,
  interval: 50,
  draw: (_, frame) => {
    const body = polygon(points`-62,0 -20,-17 52,-13 96,0 52,13 -20,17`);
    // The upper half of the body. It repeats the body's corners, so a change to one has to be made
    // in the other.
    const lit = polygon(points`-62,0 -20,-17 52,-13 96,0`);
    const twinkle = star(-70 + ((frame * 37) % 90), ((frame * 23) % 44) - 22, 11, '#ffffff');
    return (
      light(30, 0, 80, '#8fdcff', 0.7) +
      wake(frame, '#d4f4ff', 20) +
      edged(body, '#6fc4f0') +
      fill(lit, '#d9f6ff') +
      twinkle
    );
  },
};

/** Thrown again and again, it leaves her who throws it in sight. */
const small = ({ draw, ...effect }: Effect): Effect => ({
  ...effect,
  // The scale works before the shift: a point at 80 lands at 10 + 0.6 * 80 = 58.
  draw: (time, frame) => transform(draw(time, frame), 'translate(10 0) scale(0.6)'),
});

/** Spans 200 points, from the hand at the left to whoever it meets; the client stretches it. */
const beam: Effect = {
  frames: 8,
  interval: 50,
  draw: (time, frame) => {
    // The root opens the beam fast: at time 0.1 it has about 0.6 of its width. It is shut from
    // about 0.87 on. Without the cap at 1 the sine would turn negative and its root would be NaN.
    const open = Math.sin(Math.min(1, time * 1.15) * Math.PI) ** 0.5;
    // 72 degrees every 20 points make a wave 100 long, so two fit the beam. Each frame moves it on
    // by 100 degrees, and a lead of 180 mirrors it.
    const wave = (lead: number) => range(11, (i) => [-100 + i * 20, 10 * sin(frame * 100 + i * 72 + lead) * open]);
    return [
      fill(`M-100 ${round(-19 * open)}h200v${round(38 * open)}h-200z`, '#e8432c', 0.55),
      fill(`M-100 ${round(-11 * open)}h200v${round(22 * open)}h-200z`, '#ffa03a', 0.9),
      fill(`M-100 ${round(-5 * open)}h200v${round(10 * open)}h-200z`, '#ffffff'),
      stroke(polygon(wave(0), false), '#ffe27a', 3.5 * open),
      stroke(polygon(wave(180), false), '#ff8a4a', 2.5 * open),
    ].join('');
  },
};

export const shots = {
  arrow: arrow('#ff7a4a', '#fff3d0'),
  iceArrow: arrow('#5ac0ff', '#d9f6ff'),
  fireArrow: {
    frames: 8,
    interval: 50,
    // The comet is pressed to 55 percent of its height to lie along the shaft, and the arrow is
    // drawn over it.
    draw: (time, frame) =>
      transform(comet(['#e8432c', '#ff9a2e', '#ffe27a']).draw(time, frame), 'scale(1 0.55)') +
      arrow('#ff5a2a', '#ffd08a').draw(time, frame),
  },
  fireball: comet(['#e8392c', '#ff8f2e', '#ffe05a']),
  magicBolt: small(comet(['#5a3ac0', '#a06af0', '#f0c8ff'])),
  poisonBolt: comet(['#3f7a2c', '#7fc43a', '#e4ff9a']),
  iceShard,
  beam,
} satisfies Record<string, Effect>;
