// biome-ignore-all format: points belong in pairs

/** A bay that never quite sleeps: what the tide brings, and the moon on the water. The origin is the middle of the foot. */
import { cos, curve, darker, fill, light, lighter, limb, outlineColor, oval, type Point, range, round, seeded, sin, stroke } from '../art/draw';
import { Ink } from '../art/ink';
import { airs } from './air';
import { palm } from './dunes';
import type { Layout } from './layout';
import { pine, rock } from './plants';
import { type Scenery, scenery } from './scenery';
import { shadow } from './shapes';

/** Each tide it grows by a finger's breadth. */
export function coral(color: string) {
  const ink = new Ink();
  // Every arm pairs its points with as many widths, from the foot to the end, so a point added to
  // one list needs a width in the other.
  const arm = (points: Point[], widths: number[], depth: number) => ink.at(depth).shape(limb(points, widths), color, { line: 2.4, shade: [-3, -3] });
  arm([[-12, 0], [-26, -30], [-46, -58]], [18, 15, 12], 0);
  arm([[-24, -28], [-16, -50], [-22, -78]], [13, 12, 10], 1);
  arm([[6, 0], [8, -44], [2, -92]], [20, 16, 12], 1);
  arm([[8, -40], [30, -56], [36, -84]], [13, 12, 10], 2);
  arm([[16, 0], [40, -20], [58, -50]], [16, 13, 11], 2);
  // The tips are placed by hand about 2 beyond the five arm ends, as [-46, -58] gets its tip at
  // [-47, -60]. Whoever moves an arm must move its tip too.
  const tips = [[-47, -60], [-22, -80], [2, -94], [36, -86], [59, -52]].map(([x, y]) => fill(oval(x, y, 5), lighter(color, 0.65)));
  return shadow(52, 14) + ink.svg(6) + tips.join('');
}

/** Who holds it to his ear hears himself. */
export const shell = (color: string) => {
  const fan = curve([[0, 4], [-20, -8], [-24, -24], [0, -34], [24, -24], [20, -8]]);
  const ribs = stroke('M0 2v-34M0 2l-12-31M0 2l12-31M0 2l-20-20M0 2l20-20', darker(color, 0.25), 2.4);
  return new Ink().at(0).shape(fan, color, { line: 2, shade: [-3, -3], inside: ribs }).svg(5);
};

/** It came in with a storm. The pearl in it is still asleep. */
export function giantShell() {
  // Nine points run from x -104 to 104. Odd ones sit 18 higher than even ones, which scallops the
  // rim, and the sine, here in degrees, lifts the middle: with 126 the ends stay at y 8 and the
  // middle reaches -118. The curve is left open so that `back` can close it.
  const half = (open: number) => curve(range(9, (i): Point => [-104 + i * 26, (i % 2 ? -10 : 8) - open * sin(i * 22.5)]), false);
  const back = `${half(126)}L104 0L0 22L-104 0Z`;
  const ribs = range(7, (i) => stroke(`M0 14L${-78 + i * 26} ${-104 + Math.abs(i - 3) * 16}`, '#d890a8', 5)).join('');
  const bowl = curve([[-108, -6], [-60, -20], [0, -24], [60, -20], [108, -6], [76, 30], [0, 42], [-76, 30]]);
  return shadow(118, 26) + new Ink().at(0).shape(back, '#f7b8c8', { line: 3, shade: [-9, -7], inside: ribs }).at(2).shape(bowl, '#fbe6dc', { line: 3, shade: [0, -8] }).svg(8)
    + fill(oval(0, -8, 82, 13), '#c87a94') + light(0, -26, 110, '#e8f8ff', 0.8) + fill(oval(0, -26, 25), '#f4f8ff') + fill(oval(-8, -34, 8, 6), '#ffffff') + stroke(oval(0, -26, 25), outlineColor, 3);
}

const starfish = () => {
  // Ten points alternate between a far and a near reach, and -90 turns the first one straight up.
  // The dots below go in steps of 72 degrees, thus onto the five long arms, half way out.
  const arms = range(10, (i): Point => [(i % 2 ? 9 : 22) * cos(i * 36 - 90), -6 + (i % 2 ? 7 : 17) * sin(i * 36 - 90)]);
  return new Ink().at(0).shape(curve(arms), '#f58a5a', { line: 2, shade: [-2, -2] }).svg(4.5) + range(5, (i) => fill(oval(11 * cos(i * 72 - 90), -6 + 8 * sin(i * 72 - 90), 2), '#ffe2b0')).join('');
};

/** A lamp without a flame, that swims where it likes. */
export const jellyfish = () => {
  const threads = [-20, -8, 6, 18].map((x, i) => stroke(`M${x} -18q${i % 2 ? 10 : -10} 14 0 28t0 26`, '#a8f4f0', 4, 0.7)).join('');
  return light(0, -16, 120, '#7ff4f0', 0.6) + threads + fill('M-36-18q0-42 36-42t36 42q-12 9-24 0-12 9-24 0-12 9-24 0z', '#b8fff4', 0.88) + fill(oval(-10, -40, 11, 6, -25), '#ffffff', 0.9);
};

const moonFlowers = () => [[-24, 0], [4, -14], [26, 4]].map(([x, y]) =>
  light(x, y - 4, 22, '#bcd4ff', 0.8) + range(5, (i) => fill(oval(x + 6 * cos(i * 72), y - 4 + 6 * sin(i * 72), 5), '#e4ecff')).join('') + fill(oval(x, y - 4, 3), '#ffe28a')).join('');

/** What shines here, with the height, reach and colour of its light. */
const lights: Record<string, [height: number, reach: number, color: string, alpha: number]> = {
  lamp: [130, 340, '#ffc87a', 0.75],
  lanterns: [120, 330, '#ffb46a', 0.75],
  campfire: [30, 460, '#ffb05a', 0.8],
  lighthouse: [330, 800, '#ffe9a8', 0.9],
  giantShell: [30, 330, '#d8f4ff', 0.35],
  jellyfish: [16, 260, '#7ff4f0', 0.6],
  cottage: [60, 260, '#ffc87a', 0.5],
  home: [60, 260, '#ffc87a', 0.5],
};

/** The full moon stands over the middle, and draws its road across the sea. */
function drawMoonlight({ width, height, plan, things, paths }: Layout) {
  // Glitter and fireflies draw from this one sequence in turn, so another call to `random` in the
  // glitter also moves every firefly.
  const random = seeded(plan.seed + 7);
  const shining = things.flatMap(({ kind, x, y }) => {
    if (!(kind in lights)) return [];
    const [up, reach, color, alpha] = lights[kind];
    return light(x, y - up, reach, color, alpha);
  });
  // The 90 taken off keeps the glitter away from the banks, measured up and down: water 600 wide
  // gets glitter up to 210 above and below its middle line.
  const sea = paths.filter(({ kind }) => kind === 'water').flatMap((line) => line.steps.map(([x, y]) => ({ x, y, half: line.width / 2 - 90 })));
  const glitter = sea.flatMap(({ x, y, half }) => range(26, () => {
    const [across, down] = [x + (random() - 0.5) * 260, y + (random() * 2 - 1) * half];
    // This is 1 on the moon's road and falls to 0 at 760 to either side. On a map 2000 wide the
    // road is at x 920, so a glint at 1300 has 0.5: it is 12 to 77 long, 4.5 thick, and has an
    // alpha of 0.55.
    const near = Math.max(0, 1 - Math.abs(across - width * 0.46) / 760);
    return stroke(`M${round(across)} ${round(down)}h${round(12 + random() * (20 + 90 * near))}`, near > 0.2 ? '#fffbe0' : '#c4e8ff', 3 + near * 3, 0.25 + near * 0.6);
  }));
  const fireflies = range(Math.round((width * height) / 150_000), () => light(random() * width, random() * height * 0.66, 13, '#d8ffb0', 0.9));
  // Order matters: the multiply layer first dims the map, blue least, then the overlay brings the
  // lamps back, put in twice to be stronger. Glitter and fireflies come after both, or they would
  // be dimmed as well.
  return [
    `<g style="mix-blend-mode:multiply">${fill(`M0 0h${width}v${height}H0z`, '#a3acec')}</g>`,
    `<g style="mix-blend-mode:overlay">${light(width * 0.46, height * 0.85, 1500, '#a8d0ff', 0.5)}${shining.join('')}${shining.join('')}</g>`,
    ...glitter, ...fireflies,
  ].join('');
}

// `airs` starts with dusk and night only, and its cast hides that from the type checker. Moonlight
// can be looked up only once this file has been imported.
Object.assign(airs, { moonlight: drawMoonlight });

const grown = (svg: string): Scenery => ({ svg, solid: [26, 16], cover: [58, 200] });

// This runs on import and draws each picture once. An equal name in `scenery` would be overwritten
// without a word. `giantShell` and `jellyfish` are also keys of `lights`, so renaming them here
// alone puts out their light.
Object.assign(scenery, {
  bayPalm: grown(palm('#4fae7c', 1, '#a8643c')),
  leaningBayPalm: grown(palm('#5cb88a', -1)),
  seaPine: grown(pine('#3f8f7c')),
  bayRock: { svg: rock(1.3, '#9aa0b8'), solid: [58, 22] },
  coral: { svg: coral('#f47a6a'), solid: [44, 12] },
  pinkCoral: { svg: coral('#f092c0'), solid: [44, 12] },
  shell: { svg: shell('#ffd0b8') },
  starfish: { svg: starfish() },
  giantShell: { svg: giantShell(), solid: [108, 30], cover: [100, 100] },
  jellyfish: { svg: jellyfish(), room: 60 },
  moonFlowers: { svg: moonFlowers() },
} satisfies Record<string, Scenery>);
