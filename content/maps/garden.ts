// biome-ignore-all format: points belong in pairs

/** Fields, gardens and what lies in the water. */
import { darker, fill, lighter, outlineColor, oval, range, round, seeded, stroke } from '../art/draw';
import { Ink } from '../art/ink';
import { shadow } from './shapes';

export function fence() {
  // Five posts, 36 apart and 12 wide, start at -76 and end at 80, just within the rails' 84. They
  // form one path, drawn after the rails and so in front.
  const posts = range(5, (i) => `M${-76 + i * 36} 2v-44l6-8 6 8v44z`).join('');
  const ink = new Ink().at(0).shape('M-84-30h168v8h-168zM-84-14h168v8h-168z', '#c99a68', { line: 2, shade: 0 });
  return ink.shape(posts, '#dcb07c', { line: 2, shade: 0 }).svg(5);
}

export function field(color: string) {
  const bed = 'M-170-104q0-14 14-14h312q14 0 14 14v100q0 14-14 14h-312q-14 0-14-14z';
  const furrows = range(4, (row) => stroke(`M-156 ${-84 + row * 30}h312`, '#8f6638', 9));
  // Rows go from the back to the front, so nearer plants overlap those behind. Odd rows are moved
  // 6 to the right: the first plant of row 1 stands at -140, -56.
  const plants = range(4, (row) =>
    range(10, (i) => {
      const [x, y] = [-146 + i * 32 + (row % 2) * 6, -86 + row * 30];
      const leaves = stroke(`M${x} ${y}q-10-4-13-14M${x} ${y}q10-4 13-14M${x} ${y}v-12`, '#6f9f3f', 5);
      return leaves + fill(oval(x, y - 15, 9, 10), color) + fill(oval(x - 3, y - 18, 4, 4), lighter(color, 0.6));
    }).join(''),
  );
  return [fill(bed, '#b98a54'), ...furrows, stroke(bed, '#7d5a34', 5), ...plants].join('');
}

/** A round bed with stones about it, full of flowers. */
export function flowerBed(colors: string[]) {
  // The seed depends on the number of colours alone, so two beds with equally long lists have
  // their flowers in the same places, whatever the colours.
  const random = seeded(colors.length + 3);
  const rim = range(18, (i) => {
    const angle = (i / 18) * 2 * Math.PI;
    return fill(oval(112 * Math.cos(angle), -34 + 46 * Math.sin(angle), 19, 12), i % 2 ? '#d8cfc4' : '#c3b8ac');
  });
  // Sorting by y puts the farthest flowers first, so the nearer ones are painted over them.
  const blooms = range(46, () => {
    // The square root spreads the flowers evenly over the area; a plain random reach would crowd
    // them in the middle. The 0.88 keeps them off the stones.
    const [angle, reach] = [random() * 2 * Math.PI, Math.sqrt(random()) * 0.88];
    return [98 * reach * Math.cos(angle), -40 + 36 * reach * Math.sin(angle)];
  }).sort((a, b) => a[1] - b[1]);
  const flowers = blooms.map(([x, y], i) => {
    // Colours are dealt out in turn after the sorting, from back to front. The list must hold at
    // least one.
    const color = colors[i % colors.length];
    return (
      fill(oval(x, y + 5, 10, 6), '#4f8f3f') +
      fill(oval(x, y - 4, 9, 8), color) +
      fill(oval(x - 2, y - 6, 3.5, 3), lighter(color, 0.6))
    );
  });
  return [
    fill(oval(4, -28, 136, 62), '#2c4a3a', 0.25),
    fill(oval(0, -34, 132, 58), outlineColor),
    ...rim,
    fill(oval(0, -36, 104, 42), '#6fa04a'),
    ...flowers,
  ].join('');
}

export function hay() {
  const ink = new Ink()
    .at(0)
    .shape('M-64 0q-14-70 28-104q36-28 72 0q42 34 28 104q-64 14-128 0z', '#e8bd58', { line: 0, shade: [-14, -6] });
  return (
    shadow(80, 20) +
    ink
      .detail(stroke('M-40-20q6-50 26-72M0-10v-90M38-18q-4-44-22-70M-20-6q4-20 6-40M22-4q0-22-4-42', '#b98a38', 4))
      .svg(7)
  );
}

export function lilies() {
  const leaf = (x: number, y: number, size: number) =>
    fill(oval(x, y, size, size * 0.55), '#5fa86a') +
    fill(oval(x - 3, y - 2, size * 0.8, size * 0.38), '#86c878') +
    stroke(`M${x} ${y}l${round(size * 0.8)}-4`, '#5fa86a', 4);
  const bloom = (x: number, y: number) =>
    fill(`M${x} ${y}q-26-4-22-20q10 0 12 6q0-16 10-24q10 8 10 24q2-6 12-6q4 16-22 20z`, '#f79ac0') +
    stroke(`M${x} ${y}q-26-4-22-20q10 0 12 6q0-16 10-24q10 8 10 24q2-6 12-6q4 16-22 20z`, '#a84a7a', 3);
  return leaf(-52, 6, 34) + leaf(10, -16, 30) + leaf(46, 14, 36) + leaf(-6, 26, 24) + bloom(-18, 2) + bloom(52, 4);
}

export function reeds() {
  const stems = [[-40, 92, -10], [-24, 120, -4], [-8, 104, 2], [10, 130, 6], [26, 98, 12], [42, 76, 18]];
  // The control point stands straight above the foot at 0.6 of the height, so a stem rises upright
  // and leans towards its tip: [10, 130, 6] ends at 16, -130.
  const blades = stems.map(([x, height, bend]) =>
    stroke(`M${x} 0q0 ${-height * 0.6} ${bend} ${-height}`, '#6f9a44', 6),
  );
  // The four inner stems bear heads, the outermost two stay bare. A head begins at the stem's tip
  // and runs 22 downwards, so it uses the same x + bend.
  const heads = stems.slice(1, 5).map(([x, height, bend]) => stroke(`M${x + bend} ${-height}l2 22`, '#8a5a3a', 11));
  return blades.join('') + heads.join('');
}

export function boat() {
  const hull = 'M-150-30q150 34 300 0q-16 56-70 60h-160q-54-4-70-60z';
  const ink = new Ink().at(0).shape(hull, '#b57a4a', { line: 3, shade: [0, -14] });
  ink.at(1).shape('M-62-22q0-74 62-74t62 74z', '#dcb07c', {
    line: 3,
    shade: [-12, 0],
    inside: stroke('M-40-22q0-60 40-72M40-22q0-60-40-72M0-96v74', darker('#dcb07c', 0.25), 4),
  });
  return fill(oval(0, 26, 150, 16), '#2f7f9f', 0.4) + ink.detail(stroke('M100-20l70-96', '#7d4a36', 8)).svg(7);
}
