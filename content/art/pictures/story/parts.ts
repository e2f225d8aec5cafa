/** What the scenes of the opening tale are put together from, on 1536 by 640 points. */
import {
  clamp,
  curve,
  darker,
  fill,
  gradient,
  lerp,
  light,
  lighter,
  mix,
  newId,
  oval,
  type Point,
  polygon,
  range,
  round,
  stroke,
  transform,
} from '../../draw';

/**
 * A scene hands its one generator to each helper that needs it. The helpers treat the result as a
 * share from 0 to 1.
 */
export type Random = () => number;

export const sky = (colors: string[], height = 640) => {
  // References by url look an id up in the whole picture, so each call needs a fresh one; with a
  // shared id two skies would get the same colours.
  const id = newId();
  return gradient(id, colors) + fill(`M0 0h1536v${height}H0z`, `url(#${id})`);
};

/** A drawing seen through night or mist: its colours are drawn towards one. */
export function veiled(svg: string, color: string, share: number) {
  // Each channel becomes its old value times 1 - share, plus the target's channel times share.
  // With #28304c and 0.4, red is 40 / 255 * 0.4, so its row reads 0.6 0 0 0 0.063. The colour must
  // have six hex digits, or the slices give NaN. The last row leaves transparency alone, and sRGB
  // is named because filters otherwise calculate in linear light and the tint would come out
  // different.
  const id = newId();
  const rows = [1, 3, 5].map((at, i) => {
    const aim = (Number.parseInt(color.slice(at, at + 2), 16) / 255) * share;
    return range(5, (column) => (column === i ? 1 - share : column === 4 ? aim.toFixed(3) : 0)).join(' ');
  });
  const matrix = `<feColorMatrix values="${rows.join(' ')} 0 0 0 1 0"/>`;
  return `<filter id="${id}" color-interpolation-filters="sRGB" x="-5%" y="-5%" width="110%" height="110%">${matrix}</filter><g filter="url(#${id})">${svg}</g>`;
}

/**
 * The drawing's own 0, 0 lands on x, y and is also the point it turns about. A negative size
 * mirrors it left to right but keeps it upright, as the second factor is taken without its sign.
 */
export const put = (svg: string, x: number, y: number, size: number, turn = 0) =>
  transform(svg, `translate(${x} ${y}) rotate(${turn}) scale(${size} ${Math.abs(size)})`);

/** Wide soft banks that drift over the land. */
export const fog = (y: number, color: string, alpha: number, random: Random, count = 7) =>
  range(count, (i) =>
    transform(
      light(0, 0, 100, color, alpha),
      `translate(${round(((i + random()) * 1536) / count)} ${round(y + (random() - 0.5) * 50)}) scale(${round(3 + random() * 2)} ${(0.5 + random() * 0.4).toFixed(2)})`,
    ),
  ).join('');

/**
 * The power crowds the stars towards the top: with foot at 170, a draw of 0.5 gives y 60 instead
 * of 85.
 */
export const stars = (random: Random, foot: number, count: number) =>
  range(count, () =>
    fill(oval(random() * 1536, random() ** 1.5 * foot, 0.8 + random() * 1.6), '#ffffff', 0.3 + random() * 0.6),
  ).join('');

/** One long roller with foam on its back. */
export function roller(y: number, rise: number, length: number, top: string, deep: string, random: Random) {
  const id = newId();
  const shift = random() * length;
  // Points stand half a length apart, odd ones raised and even ones sunk. They begin at least one
  // length left of the picture, and the spare ones make up for the shift: a length of 300 gives 17
  // points, the last at 2100 - shift, still beyond 1536.
  const crest = range(
    Math.ceil(1536 / length) * 2 + 5,
    (i): Point => [(i * length) / 2 - length - shift, y + (i % 2 ? -rise : rise * 0.4) * (0.7 + random() * 0.5)],
  );
  const line = curve(crest, false, 0.2);
  // Only the odd points are peaks, so the foam depends on the same parity as the crest above.
  const foam = crest
    .filter((_, i) => i % 2)
    .map(([x, at]) =>
      stroke(
        `M${round(x - length * 0.16)} ${round(at + 8)}q${round(length * 0.16)}-13 ${round(length * 0.34)} 5M${round(x - length * 0.05)} ${round(at + 17)}q${round(length * 0.1)}-6 ${round(length * 0.18)} 5`,
        lighter(top, 0.7),
        3 + rise * 0.06,
        0.75,
      ),
    );
  return (
    gradient(id, [top, deep]) +
    fill(`${line}V660H-400z`, `url(#${id})`) +
    stroke(line, lighter(top, 0.45), 3, 0.7) +
    foam.join('')
  );
}

export interface Stones {
  lit: string;
  shade: string;
  top: string;
}

/** Faces of rock under a green edge. */
export function cliff(edge: Point[], foot: number, { lit, shade, top }: Stones, random: Random) {
  // The edge needs at least one point, as an empty one fails right here; the faces need two.
  const [first, last] = [edge[0], edge[edge.length - 1]];
  const faces = edge.slice(1).flatMap(([x, y], i) => {
    const [fromX, fromY] = edge[i];
    // Each face breaks twice on its way down.
    const rows = range(4, (row) => {
      // Row 0 stays unshifted so that the face meets the edge, and row 3 ends exactly on the foot.
      // In between, the right corner moves sideways by up to a quarter of the face's width, 20 for
      // a face 80 wide. Neighbours shift independently, so gaps can open; the shade painted
      // beneath fills them.
      const share = row / 3;
      const shift = row ? (random() - 0.5) * Math.abs(x - fromX) * 0.5 : 0;
      return [
        [fromX + shift * 0.6, lerp(fromY, foot, share)],
        [x + shift, lerp(y, foot, share) + (row && row < 3 ? (random() - 0.5) * 40 : 0)],
      ];
    });
    // After the slice, rows[row] is the row above the current one. Odd faces start darker, which
    // sets off the ridges; at most 0.55 + 0.3 + 0.24 comes to 1.09, hence the clamp.
    return rows
      .slice(1)
      .map(([left, right], row) =>
        fill(
          polygon([rows[row][0], rows[row][1], right, left]),
          mix(lit, shade, clamp((i % 2 ? 0.55 : 0.1) + random() * 0.3 + row * 0.12)),
        ),
      );
  });
  // Since y grows downwards, the larger value is the lower end of the edge: ends at 350 and 240
  // with a foot of 410 keep the ledges between 350 and 410.
  const ledges = range(14, () => {
    const x = lerp(first[0], last[0], random());
    const y = lerp(Math.max(first[1], last[1]), foot, random());
    return stroke(
      `M${round(x)} ${round(y)}l${round(20 + random() * 50)} ${round(random() * 12)}`,
      random() < 0.5 ? lighter(lit, 0.2) : darker(shade, 0.3),
      3,
      0.5,
    );
  });
  // The edge and back again along a copy lowered by 13 and 24 in turn, which gives the grass a
  // ragged fringe.
  const grass = [...edge, ...edge.map(([x, y], i): Point => [x, y + 13 + (i % 2) * 11]).reverse()];
  return (
    fill(polygon([...edge, [last[0], foot], [first[0], foot]]), shade) +
    faces.join('') +
    ledges.join('') +
    fill(curve(grass, true, 0.1), top) +
    stroke(curve(edge, false, 0.1), lighter(top, 0.4), 3, 0.7)
  );
}

/** The tower of the morning star, 360 points high. */
export function tower(isLit: boolean, [wall, shade, roof]: string[]) {
  const body = 'M-44 0l12-262h64l12 262z';
  const glass = isLit ? '#fff6c0' : '#2c3c5c';
  const courses = range(9, (i) => stroke(`M-46 ${-18 - i * 28}h92`, shade, 2, 0.5)).join('');
  // The shaded half and the courses are drawn wider than the wall, which narrows upwards, and this
  // clip trims them to it.
  const clip = newId();
  // The foot stands at 0, 0. When lit, the wide glow goes behind the walls and the small one over
  // the glass, so their places at the two ends of the list matter.
  return [
    isLit ? light(0, -300, 330, '#ffe890', 0.9) : '',
    `<clipPath id="${clip}"><path d="${body}"/></clipPath>`,
    fill(body, wall),
    `<g clip-path="url(#${clip})">${fill('M10 0v-270h50v270z', shade)}${courses}</g>`,
    stroke(body, '#241a34', 4),
    ...[-70, -140, -206].map((y, i) => fill(`M${-7 + i} ${y}v-20q7-10 14 0v20z`, isLit ? '#ffd87a' : '#241a34')),
    fill('M-12 0v-32q12-16 24 0v32z', '#5a3a34') + stroke('M-12 0v-32q12-16 24 0v32z', '#241a34', 3),
    fill('M-50-262h100l-8 14h-84z', shade) + stroke('M-50-262h100l-8 14h-84z', '#241a34', 3.5),
    fill('M-26-262v-52h52v52z', glass) + stroke('M-26-262v-52h52v52zM-9-262v-52M9-262v-52', '#241a34', 3.5),
    fill('M-38-312q38-14 76 0l-38-50z', roof) + stroke('M-38-312q38-14 76 0l-38-50z', '#241a34', 3.5),
    star(0, -372, 13, isLit ? '#fff2a0' : '#8a94b0'),
    isLit ? light(0, -288, 70, '#ffffff', 1) : '',
  ].join('');
}

export function star(x: number, y: number, size: number, color: string) {
  // Ten corners, outer and inner by turns, 0.628 radians or about 36 degrees apart. The first
  // points straight up: size 26 at y 76 puts the tip at 50.
  const shape = polygon(
    range(
      10,
      (i): Point => [
        x + (i % 2 ? 0.45 : 1) * size * Math.sin(i * 0.628),
        y - (i % 2 ? 0.45 : 1) * size * Math.cos(i * 0.628),
      ],
    ),
  );
  return fill(shape, color) + stroke(shape, '#241a34', 2.5);
}

/** The little lantern that never went out. */
export const lantern = (x: number, y: number, size: number) =>
  light(x, y, 260 * size, '#ff9c3c', 0.55) +
  light(x, y, 90 * size, '#ffd87a', 0.95) +
  put(
    stroke('M-10-20q10-18 20 0', '#3a2230', 4) +
      fill('M-12-20h24l4 36h-32z', '#ffe9a0') +
      stroke('M-12-20h24l4 36h-32zM0-20v36', '#5a3430', 3.5) +
      fill('M-16-24h32v6h-32zM-19 14h38v7h-38z', '#8a4a34') +
      fill('M0-12q-9 14 0 22q9-8 0-22z', '#ff8a3c'),
    x,
    y,
    size,
  );

/** Darker towards the edges and where the talk lies. */
export function dusk(color: string, alpha: number) {
  // Two layers, so their darkness adds up: with alpha 0.5 the lower corners end at 0.75. The stops
  // are shares of the full rectangle, which leaves an oval clear around the middle and starts the
  // lower shadow at 0.66 * 640, about 422.
  const [id, low] = [newId(), newId()];
  const around = `<radialGradient id="${id}" cx=".5" cy=".42" r=".66"><stop offset=".45" stop-color="${color}" stop-opacity="0"/><stop offset="1" stop-color="${color}" stop-opacity="${alpha}"/></radialGradient>`;
  const below = `<linearGradient id="${low}" x2="0" y2="1"><stop offset=".66" stop-color="${color}" stop-opacity="0"/><stop offset="1" stop-color="${color}" stop-opacity="${alpha}"/></linearGradient>`;
  return around + below + fill('M0 0h1536v640H0z', `url(#${id})`) + fill('M0 0h1536v640H0z', `url(#${low})`);
}
