/** The bay at sunrise: it stands behind everything that loads. Wide enough for the widest stage; the middle counts most. */
import { curve, fill, type Point, range, round, stroke } from '../art/draw';

/**
 * Changing the size takes more than these two numbers: the steps in ridge add up to 1536, and the
 * paths in shore have 1536 and 640 written into them.
 */
export const width = 1536;
export const height = 640;

/**
 * Sky and ridges end here and the sea begins.
 */
const horizon = 372;
/**
 * Glow, rays, ridges and the glitter on the water all take their middle from here.
 */
const sunX = 900;

export function paintBay(): string {
  // The order is from back to front. The sky and ridges reach two points below the horizon, and
  // the sea drawn after them covers that strip, so no gap shows. The dusk comes last and lies over
  // everything.
  return [
    `<defs>${gradients}</defs>`,
    rect(0, horizon + 2, 'url(#sky)'),
    stars(),
    rays(),
    `<circle cx="${sunX}" cy="${horizon - 34}" r="360" fill="url(#glow)"/>`,
    `<circle cx="${sunX}" cy="${horizon - 30}" r="52" fill="url(#sun)"/>`,
    clouds(),
    ridge(horizon + 2, 70, 7, '#b98a9a', 0.75),
    ridge(horizon + 2, 40, 3, '#8d6a8c', 0.85),
    rect(horizon, height, 'url(#sea)'),
    glitter(),
    headland(),
    ship(700, horizon + 58, 1),
    ship(1130, horizon + 16, 0.42),
    birds(),
    shore(),
    rect(0, height, 'url(#dusk)'),
  ].join('');
}

const stop = (offset: number, color: string, opacity = 1) =>
  `<stop offset="${offset}" stop-color="${color}" stop-opacity="${opacity}"/>`;
/**
 * The ends are shares of the filled shape's own box, so each sail runs through the whole gradient
 * from its top to its foot.
 */
const downwards = (id: string, ...stops: string[]) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1">${stops.join('')}</linearGradient>`;
/**
 * Without a centre or radius given, it starts in the middle of the shape and ends at the edge of a
 * circle.
 */
const outwards = (id: string, ...stops: string[]) => `<radialGradient id="${id}">${stops.join('')}</radialGradient>`;

/**
 * Put together while the module loads, so the three helpers must stand above it. The shapes refer
 * to these ids, which work only because paintBay puts the gradients into the same picture.
 */
const gradients = [
  downwards(
    'sky',
    stop(0, '#2b3566'),
    stop(0.34, '#6d5a94'),
    stop(0.62, '#d98a8e'),
    stop(0.84, '#ffc48a'),
    stop(1, '#ffe7ae'),
  ),
  downwards('sea', stop(0, '#f7bd8c'), stop(0.1, '#b27d90'), stop(0.42, '#4b5686'), stop(1, '#1b2a52')),
  outwards('glow', stop(0, '#fff1bd', 0.95), stop(0.28, '#ffd592', 0.55), stop(1, '#ffb070', 0)),
  outwards('sun', stop(0, '#fffdf0'), stop(0.75, '#fff3c2'), stop(1, '#ffdf94')),
  downwards('ray', stop(0, '#fff0c0', 0), stop(1, '#fff0c0', 0.34)),
  downwards('cliff', stop(0, '#5b4a72'), stop(1, '#262a50')),
  downwards('near', stop(0, '#2a2c50'), stop(1, '#121731')),
  downwards('sail', stop(0, '#fff4dc'), stop(1, '#f0b98c')),
  downwards(
    'dusk',
    stop(0, '#141a3a', 0.25),
    stop(0.3, '#141a3a', 0),
    stop(0.7, '#141a3a', 0),
    stop(1, '#0c1128', 0.72),
  ),
].join('');

/**
 * Takes two heights, not a height and a size: from 372 to 640 gives a rectangle 268 high.
 */
const rect = (top: number, bottom: number, color: string) =>
  `<rect x="0" y="${top}" width="${width}" height="${bottom - top}" fill="${color}"/>`;

/** Always the same numbers between 0 and 1, however often the picture is made. */
const scatter = (i: number) => {
  // The large factor leaves the digits after the point looking random, though the same i gives the
  // same number.
  const value = Math.sin(i * 127.1 + 11.7) * 43758.5453;
  // Taking off the floor keeps negative values in range too: -3.2 becomes 0.8.
  return value - Math.floor(value);
};

function stars() {
  // The 70 stars use numbers from 0, 200 and 400 on, so height, place and size do not depend on
  // each other.
  return range(70, (i) => {
    // The power draws the stars upwards: 0.5 becomes 0.33, a height of 63 instead of 95. As y
    // stays under 190, the opacity below stays above 0.
    const y = scatter(i) ** 1.6 * 190;
    return `<circle cx="${round(scatter(i + 200) * width)}" cy="${round(y)}" r="${round(0.6 + scatter(i + 400) * 1.3)}" fill="#fff6df" opacity="${0.9 - y / 230}"/>`;
  }).join('');
}

function rays() {
  return range(11, (i) => {
    // Eleven rays fan out from -82 to 82 degrees, 16.4 apart, each turned by up to 6 more. 0 is
    // straight up.
    const angle = -82 + i * 16.4 + scatter(i) * 6;
    const spread = 14 + scatter(i + 9) * 26;
    // The point of the triangle lies in the sun, where the gradient is strongest; the gradient
    // turns along with the path.
    const path = `M0 0L${-spread} -620L${spread} -620Z`;
    return `<path d="${path}" transform="translate(${sunX} ${horizon - 30}) rotate(${round(angle)})" fill="url(#ray)" opacity="${0.2 + scatter(i + 3) * 0.4}"/>`;
  }).join('');
}

/** Long banks, lit from below where the sun stands. */
function clouds() {
  // Each bank has its middle, its height, its length and the size of its puffs.
  const banks = [
    [180, 214, 250, 30],
    [470, 150, 210, 24],
    [700, 232, 170, 18],
    [1010, 178, 240, 26],
    [1330, 230, 260, 32],
    [1240, 108, 170, 18],
    [40, 96, 190, 20],
  ];
  return banks
    .map(([x, y, length, size], bank) => {
      // Adding bank * 31 gives each bank numbers of its own, as it uses only 13.
      const puffs = range(13, (i) => {
        // Runs from -1 at the left end through 0 at the seventh puff to 1 at the right end.
        const share = i / 6 - 1;
        // Thick in the middle and thin at the ends: 1.15 times the size against 0.3, then varied
        // by a quarter either way.
        const radius = size * (1.15 - share * share * 0.85) * (0.75 + scatter(i + bank * 31) * 0.5);
        // Larger puffs are raised more, so the tops billow while the undersides stay nearly level.
        return [x + share * length * 0.5, y - radius * 0.35, radius] as const;
      });
      const layer = (dy: number, shrink: number, color: string, opacity: number) =>
        `<g opacity="${opacity}">${puffs
          .map(
            ([cx, cy, r]) =>
              `<ellipse cx="${round(cx)}" cy="${round(cy + dy)}" rx="${round(r * 1.9 * shrink)}" ry="${round(r * 0.62 * shrink)}" fill="${color}"/>`,
          )
          .join('')}</g>`;
      // The lighter layers are smaller and lie lower, which puts the light on the underside.
      return (
        layer(0, 1, '#a9788f', 0.55) + layer(size * 0.2, 0.86, '#ffc9a0', 0.6) + layer(size * 0.3, 0.5, '#fff0cc', 0.5)
      );
    })
    .join('');
}

function ridge(base: number, size: number, seed: number, color: string, opacity: number) {
  // 33 points at steps of 48 reach from 0 to exactly 1536.
  const points = range(33, (i): Point => {
    // 0 below the sun and 1 from 620 points away. The ridge sinks to about an eighth of its height
    // there, so it leaves the sun free.
    const away = Math.min(Math.abs(i * 48 - sunX) / 620, 1);
    return [i * 48, base - size * (0.12 + 0.88 * away) * (0.35 + scatter(i * seed) * 0.75)];
  });
  // The open curve is led down to the base at both sides and closed there.
  return fill(`${curve(points, false)}L${width} ${base}L0 ${base}Z`, color, opacity);
}

/** The sun's road on the water, broader and darker towards the viewer. */
function glitter() {
  const road = range(90, (i) => {
    // The power crowds the strokes near the horizon: the 45th of 90 has a depth of 0.35, not 0.5,
    // and lies at 470.
    const depth = (i / 90) ** 1.5;
    const y = horizon + 3 + depth * (height - horizon);
    const reach = 34 + depth * 210;
    // Multiplying two scattered numbers brings most strokes close to the middle of the road; none
    // starts further out than `reach`.
    const x = sunX + (scatter(i) - 0.5) * 2 * reach * scatter(i + 50);
    const length = 16 + depth * 90 * scatter(i + 100);
    // `length` is half the stroke, as it goes that far to both sides of x.
    return stroke(
      `M${round(x - length)} ${round(y)}h${round(length * 2)}`,
      '#ffe9b4',
      1.2 + depth * 4.5,
      0.85 - depth * 0.6,
    );
  });
  const swell = range(70, (i) => {
    const depth = (i / 70) ** 1.3;
    const length = 30 + depth * 120 * scatter(i + 7);
    const x = scatter(i + 21) * width;
    // Every third wave is dark, beginning with the first.
    return stroke(
      `M${round(x - length)} ${round(horizon + 10 + depth * 250)}q${round(length)} ${round(-3 - depth * 5)} ${round(length * 2)} 0`,
      i % 3 ? '#e7a7a0' : '#28315f',
      1 + depth * 2,
      0.28,
    );
  });
  // The road lies over the swell.
  return swell.join('') + road.join('');
}

/** The town on its rock, with lights that still burn. */
function headland() {
  const rock =
    'M0 300Q70 268 128 276Q170 244 236 252Q292 250 326 292Q380 300 404 338Q446 352 470 386Q500 396 522 414L0 430Z';
  // x is the left side and y the foot, from which the tower grows upwards. The right 38 percent of
  // the wall and the right half of the roof are lighter, as the sun stands on that side.
  const tower = (x: number, y: number, w: number, h: number, roof: number) =>
    fill(`M${x} ${y}h${w}v${-h}h${-w}z`, '#463c66') +
    fill(`M${x + w * 0.62} ${y}h${w * 0.38}v${-h}h${-w * 0.38}z`, '#a9788a', 0.7) +
    fill(`M${x - 5} ${y - h}L${x + w / 2} ${y - h - roof}L${x + w + 5} ${y - h}Z`, '#7c3f58') +
    fill(`M${x + w / 2} ${y - h - roof}L${x + w + 5} ${y - h}H${x + w * 0.6}Z`, '#d98474', 0.8);
  const light = (x: number, y: number) =>
    `<circle cx="${x}" cy="${y}" r="9" fill="#ffd684" opacity=".25"/><rect x="${x - 2}" y="${y - 3}" width="4" height="6" rx="1" fill="#ffe9a8"/>`;
  // The towers come before the rock, which hides their feet. The flagpole stands on the third
  // tower: its middle is 146 + 12 = 158 and its tip 270 - 84 - 40 = 146, so moving the tower means
  // moving pole and flag.
  return [
    tower(60, 290, 26, 58, 30),
    tower(96, 284, 40, 40, 20),
    tower(146, 270, 24, 84, 40),
    tower(178, 262, 46, 52, 26),
    tower(232, 262, 22, 66, 32),
    tower(262, 274, 38, 30, 18),
    tower(20, 300, 30, 30, 18),
    tower(312, 300, 26, 26, 16),
    fill(rock, 'url(#cliff)'),
    fill(
      'M236 252Q292 250 326 292Q380 300 404 338Q446 352 470 386Q440 372 400 360Q372 322 322 312Q290 268 236 262Z',
      '#e69a86',
      0.55,
    ),
    ...[
      [72, 262],
      [112, 266],
      [158, 214],
      [158, 244],
      [196, 236],
      [210, 240],
      [243, 226],
      [276, 262],
      [34, 286],
      [324, 290],
    ].map(([x, y]) => light(x, y)),
    stroke('M158 146v-22', '#2d2c50', 2.5),
    fill('M158 124l20 6-20 7z', '#e8705c'),
  ].join('');
}

/**
 * x and y give the middle of the ship near its waterline. The hull is drawn after the masts and
 * sails and covers the feet of the masts. The smaller ship is placed closer to the horizon, so it
 * seems further away.
 */
function ship(x: number, y: number, size: number) {
  const parts = [
    `<ellipse cx="0" cy="8" rx="86" ry="7" fill="#131a3a" opacity=".45"/>`,
    stroke('M-34 -8v-112M10 -10v-138M50 -10v-92', '#33294a', 4),
    fill('M-60 -34Q-30 -48 -34 -112Q-10 -76 -8 -38Q-34 -28 -60 -34Z', 'url(#sail)'),
    fill('M-18 -36Q14 -54 10 -140Q42 -92 42 -40Q12 -28 -18 -36Z', 'url(#sail)'),
    fill('M32 -36Q52 -48 50 -98Q74 -66 76 -36Q54 -28 32 -36Z', 'url(#sail)'),
    fill('M10 -140Q42 -92 42 -40Q30 -34 22 -34Q30 -92 10 -140Z', '#c9747a', 0.35),
    fill('M10 -148l24 7-24 8z', '#e8705c'),
    fill('M-84 -24Q-40 -14 0 -14T86 -30Q78 4 56 8H-52Q-76 4 -84 -24Z', '#3b2a44'),
    fill('M-30 -15Q44 -12 86 -30Q83 -18 79 -10Q40 4 -30 -15Z', '#d98474', 0.8),
    stroke('M76 -28L112 -46', '#33294a', 4),
  ];
  return `<g transform="translate(${x} ${y}) scale(${size})">${parts.join('')}</g>`;
}

function birds() {
  // Place and scale of each bird.
  const places = [
    [610, 190, 1],
    [650, 206, 0.8],
    [570, 214, 0.7],
    [1120, 250, 0.9],
    [1160, 238, 0.6],
    [770, 140, 0.6],
  ];
  return places
    .map(
      ([x, y, size]) =>
        `<path d="M-14 -5Q-6 -10 0 0Q6 -10 14 -5Q6 -6 0 3Q-6 -6 -14 -5Z" transform="translate(${x} ${y}) scale(${size})" fill="#3a3560"/>`,
    )
    .join('');
}

/** Dark pines on both sides lead the eye to the light. */
function shore() {
  const pine = (x: number, y: number, size: number) => {
    // Height above the foot and half the width of each tier. A tier is 46 high and the next begins
    // sooner, so they overlap. All run in the same direction, which keeps the overlaps filled. The
    // top is at 72 + 46 = 118.
    const tiers = [
      [0, 30],
      [26, 25],
      [50, 19],
      [72, 12],
    ].map(
      ([up, half]) =>
        `M${-half} ${-up}Q0 ${-up - 12} 0 ${-up - 46}Q0 ${-up - 12} ${half} ${-up}Q0 ${-up + 8} ${-half} ${-up}Z`,
    );
    return `<path d="${tiers.join('')}M-3 0h6v14h-6z" transform="translate(${x} ${y}) scale(${size})" fill="#171b38"/>`;
  };
  // `foot` gives the height of the ground for a share of the way from 0 to 1. A row needs at least
  // two trees, as the share is divided by count - 1.
  const row = (from: number, to: number, count: number, foot: (share: number) => number) =>
    range(count, (i) => {
      const share = i / (count - 1);
      // The height goes by `from` as well, but the size only by i, so both rows begin with the
      // same sizes.
      return pine(
        round(from + (to - from) * share),
        round(foot(share) + scatter(i + from) * 12),
        round(0.7 + scatter(i + 60) * 0.8),
      );
    }).join('');
  // Each bank of ground comes after its row of trees and covers the lower ends of the trunks.
  return [
    row(1190, 1530, 13, (share) => 600 - share * 92),
    fill('M1120 640Q1180 596 1260 586Q1360 560 1430 530Q1490 508 1536 500V640Z', 'url(#near)'),
    row(-6, 300, 11, (share) => 540 + share * 62),
    fill('M0 540Q90 548 160 574Q260 590 330 620Q372 630 392 640H0Z', 'url(#near)'),
  ].join('');
}
