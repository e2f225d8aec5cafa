// biome-ignore-all format: points belong in pairs

/** What grows on a map, and its stones. The origin is the foot. */
import { curve, darker, fill, lighter, limb, oval, polygon, round, stroke } from '../art/draw';
import { Ink } from '../art/ink';
import { dots, flat, shadow } from './shapes';

/** Round clumps of leaves with one outline and a lit top. */
function leaves(ink: Ink, color: string, clumps: number[][]) {
  for (const [x, y, size] of clumps) ink.shape(oval(x, y, size, size * 0.88), color, flat);
  // Each clump is finished as shade, body and highlight before the next begins, so a later clump
  // covers part of an earlier one. The body is moved up and to the left of the shade: its lower
  // edge lies 0.58 of `size` below the middle, that of the shade 0.92, and the difference is the
  // dark rim.
  const shading = clumps.map(([x, y, size]) => {
    const under = fill(oval(x + size * 0.05, y + size * 0.22, size * 0.98, size * 0.7), darker(color, 0.2));
    const body = fill(oval(x - size * 0.08, y - size * 0.12, size * 0.86, size * 0.7), color);
    return under + body + fill(oval(x - size * 0.25, y - size * 0.4, size * 0.45, size * 0.3), lighter(color, 0.28));
  });
  return ink.detail(shading.join(''));
}

export function tree(color: string, fruit?: string) {
  const trunk = limb([[0, -4], [-3, -40], [4, -90]], [34, 22, 26], false);
  const ink = new Ink().at(0).shape(trunk, '#94603f', { shade: [-6, 0] });
  // Places and sizes of the clumps, with up as negative y. The last one ends highest, at -186 - 34
  // * 0.88, which makes the tree about 216 tall.
  const crown = [[-52, -112, 46], [50, -108, 48], [0, -92, 46], [-26, -158, 46], [30, -154, 44], [2, -186, 34]];
  leaves(ink.at(1), color, crown);
  if (fruit)
    ink.detail(dots([[-60, -120], [-20, -170], [24, -120], [58, -112], [34, -164], [-24, -110], [4, -196]], 7, fruit));
  return shadow(86) + ink.svg(8);
}

export function pine(color: string, snow = false) {
  const ink = new Ink().at(0).shape(limb([[0, -2], [0, -50]], [24, 20], false), '#85573f', { shade: [-5, 0] });
  // Lower edge, half width and height of each tier, from the bottom up. The first reaches to -34 -
  // 74 - 14 = -122 while the second begins at -84, so they overlap without a gap.
  [[-34, 78, 74], [-84, 64, 70], [-134, 48, 72]].forEach(([y, width, height], i) => {
    const boughs = curve([[-width, y], [-width * 0.45, y - height * 0.45], [0, y - height - 14], [width * 0.45, y - height * 0.45],
      [width, y], [width * 0.5, y + 6], [0, y + 12], [-width * 0.5, y + 6]], true, 0.1);
    const cover = curve([[-width * 0.62, y - height * 0.32], [0, y - height - 20], [width * 0.62, y - height * 0.32],
      [width * 0.2, y - height * 0.42], [-width * 0.2, y - height * 0.36]]);
    ink.at(i + 1).shape(boughs, color, { line: 3, shade: [-14, -9], inside: snow ? fill(cover, '#ffffff', 0.92) : '' });
  });
  return shadow(72) + ink.svg(8);
}

export function bamboo() {
  const ink = new Ink();
  [[-34, 190, -12], [-8, 236, -2], [20, 206, 8], [44, 168, 18]].forEach(([x, height, bend], i) => {
    // A joint is 34 wide from `x - 12`, not centred, and so still meets a cane that leans to the
    // right by 18.
    const joints = [0.2, 0.4, 0.6, 0.8]
      .map((share) => stroke(`M${x - 12} ${round(-height * share)}h34`, '#6f9a44', 3))
      .join('');
    const cane = limb([[x, 0], [x + bend * 0.3, -height * 0.5], [x + bend, -height]], [13, 12, 8]);
    ink.at(i).shape(cane, '#a5cf62', { line: 1.5, shade: [-3, 0], inside: joints });
    // Leaves start halfway up and end at 0.98 of the height, the first on the left and then by
    // turns.
    for (let leaf = 0; leaf < 5; leaf++) {
      const y = -height * (0.5 + leaf * 0.12);
      const side = leaf % 2 ? 1 : -1;
      const blade = polygon([[x + bend * 0.7, y], [x + side * 24, y - 18], [x + side * 52, y - 4], [x + side * 24, y - 3]]);
      ink.shape(blade, '#7fba50', flat);
    }
  });
  return shadow(70) + ink.svg(5);
}

/**
 * `size` stretches outline and shadow, but the shade numbers stay as they are, so they weigh more
 * on a rock of 0.5 than on one of 1.2.
 */
export function rock(size: number, color = '#b3aca6') {
  const outline = [[-44, 0], [-50, -22], [-26, -50], [8, -56], [38, -36], [48, -6], [30, 4], [-20, 5]];
  const path = polygon(outline.map(([x, y]) => [x * size, y * size]));
  return (
    shadow(48 * size, 17 * size) +
    new Ink()
      .at(0)
      .shape(path, color, { line: 0, shade: [-10, -12] })
      .svg(7)
  );
}

export function bush(color: string, berries?: string) {
  const ink = leaves(new Ink().at(0), color, [[-30, -20, 26], [28, -20, 28], [0, -32, 32]]);
  if (berries)
    ink.detail(dots([[-30, -28], [6, -44], [32, -24], [-4, -18]], 6, berries));
  return shadow(52, 15) + ink.svg(7);
}

/**
 * The blossom has to follow its stem: the stem ends at `y + 2`, the blossom reaches down to `y +
 * 3.5` and hides the end.
 */
export const flowers = (color: string) =>
  [[-30, 0], [-6, -16], [20, 2], [38, -14], [4, 14]]
    .map(
      ([x, y]) =>
        stroke(`M${x} ${y + 10}v-8`, '#5f9a4a', 3) +
        fill(oval(x, y - 3, 6.5), color) +
        fill(oval(x, y - 3, 2.6), '#fff3b0'),
    )
    .join('');

export const tuft = (color: string) => stroke('M-14 0q-2-12-8-18M-4 0q0-14 2-24M6 0q3-10 10-18', color, 4.5);
