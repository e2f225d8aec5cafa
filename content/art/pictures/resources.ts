/** What is fought over on the maps: timber yards, quarries, packs and the mine. The fire that warms the guild is here too. */
import type { Prefab } from '../../../src/engine/prefab';
import { curve, fill, light, outlineColor, oval, points, polygon, range, sin, stroke } from '../draw';
import { Ink } from '../ink';
import { reel } from '../sheets';
import type { Still } from './still';

/**
 * The width is measured from the middle to one side, as oval takes radii.
 */
const shadow = (x: number, y: number, width: number) => fill(oval(x, y, width, width * 0.24), '#2c4a3a', 0.28);

/** From low to high grade. */
const grades = ['#6fae4a', '#4a9fd4', '#f49a2a'];

/**
 * A place is a point on the log's axis and size is half its thickness. From the rounded left end
 * to the cut face a log is 5.8 sizes long, so size 11 gives about 64.
 */
function logs(places: [number, number][], size: number) {
  const ink = new Ink();
  places.forEach(([x, y], i) => {
    const end = oval(x + size * 2.2, y, size * 0.8, size);
    const trunk = `M${x - size * 2} ${y - size}h${size * 4.2}v${size * 2}h${-size * 4.2}a${size * 0.8} ${size} 0 0 1 0 ${-size * 2}z`;
    ink.at(i).shape(trunk, '#b5763f', { shade: [0, -4] });
    ink.shape(end, '#f0cf98', {
      shade: 0,
      inside: stroke(oval(x + size * 2.2, y, size * 0.4, size * 0.5), '#b5763f', 2),
    });
  });
  return ink.svg();
}

function stones(places: [number, number, number][], color: string) {
  const ink = new Ink();
  places.forEach(([x, y, size], i) => {
    // Corners are given as shares of the size, so all stones have one shape and differ only in
    // scale and place.
    const block = points`-1,0.6 -0.9,-0.5 -0.2,-1 0.7,-0.8 1,0.2 0.6,0.8 -0.5,0.9`.map(([dx, dy]) => [
      x + dx * size,
      y + dy * size,
    ]);
    ink.at(i).shape(polygon(block), color, { shade: [-4, -5] });
  });
  return ink.svg();
}

/**
 * The foot of the pole is at x, y. Each stroke is laid over a broader dark one, which leaves an
 * outline of 1.5 on both sides.
 */
const flag = (x: number, y: number, color: string) =>
  stroke(`M${x} ${y}v-58`, outlineColor, 6) +
  stroke(`M${x} ${y}v-58`, '#c99a68', 3) +
  fill(`M${x + 2} ${y - 58}q16-8 34 2v22q-18-10-34-2z`, color) +
  stroke(`M${x + 2} ${y - 58}q16-8 34 2v22q-18-10-34-2z`, outlineColor, 2.5);

const yard = (grade: number) => {
  // A higher grade shows more of this list: four logs at grade 0, five at 1, all six at 2. The
  // order therefore decides which logs are extra, and they have to rest on those before them.
  const pile: [number, number][] = [
    [50, 96],
    [90, 96],
    [70, 78],
    [112, 92],
    [92, 74],
    [72, 60],
  ];
  return shadow(84, 106, 74) + flag(26, 100, grades[grade]) + logs(pile.slice(0, 4 + grade), 11);
};

const quarry = (grade: number) => {
  const pile: [number, number, number][] = [
    [50, 88, 18],
    [118, 88, 19],
    [84, 70, 25],
    [66, 96, 15],
    [100, 97, 15],
    [86, 48, 16],
  ];
  return shadow(84, 106, 74) + flag(24, 100, grades[grade]) + stones(pile.slice(0, 4 + grade), '#b8b0ac');
};

/**
 * The wares are painted before the sack, so their lower parts vanish behind it and the rest looks
 * out at the top. The cord shows the grade.
 */
function pack(inside: string, grade: number) {
  const sack = curve(points`18,44 30,34 62,34 74,44 80,72 46,82 12,72`);
  const cord = stroke('M16 52q30 12 60 0', grades[grade], 6);
  return (
    shadow(46, 80, 38) +
    inside +
    new Ink()
      .at(0)
      .shape(sack, '#e4c79a', { shade: [-5, -5], inside: cord })
      .svg()
  );
}

const timberPack = (grade: number) =>
  pack(
    logs(
      [
        [34, 26],
        [52, 22],
      ],
      8,
    ),
    grade,
  );
const stonePack = (grade: number) =>
  pack(
    stones(
      [
        [30, 28, 12],
        [58, 28, 13],
        [44, 20, 13],
      ],
      '#b8b0ac',
    ),
    grade,
  );

/**
 * The order sets the picture numbers, three grades to each kind.
 */
const wares = [yard, quarry, timberPack, stonePack];

/** Shards of the star that have broken through the slate. */
function mine() {
  const rock = new Ink()
    .at(2)
    .shape(polygon(points`12,108 20,78 44,66 66,80 92,70 118,82 138,68 156,92 158,112 120,122 52,122`), '#8f84a4', {
      shade: [-8, -8],
      inside: stroke('M44 66l8 26M92 70l-6 24l10 14M138 68l-8 30', '#6d6284', 3),
    });
  const crystals = [
    [44, 84, 50, -16, 11],
    [74, 92, 84, -6, 14],
    [104, 90, 66, 10, 13],
    [132, 88, 42, 18, 10],
  ];
  // The numbers are the middle of the foot, the height, how far the tip leans sideways and half
  // the width at the foot. The first crystal has its foot at 44, 84 and its tip at 28, 34.
  crystals.forEach(([x, y, height, lean, width], i) => {
    const [side, tip] = [lean * 0.7, y - height];
    // Five corners: left foot, left shoulder, tip, right shoulder, right foot. The shoulders take
    // 0.7 of the lean, so the sides bend with the tip, and they differ in height, 0.72 and 0.66,
    // so the crystal is not symmetrical.
    const shape = points`${x - width},${y} ${x - width * 0.8 + side},${y - height * 0.72} ${x + lean},${tip} ${x + width * 0.9 + side},${y - height * 0.66} ${x + width},${y}`;
    const edge = polygon([shape[1], [x + lean * 0.9, y - height * 0.58], shape[3]], false);
    const inside = stroke(`${edge}M${x + lean * 0.9} ${y - height * 0.58}L${x} ${y}`, '#ffffff', 2, 0.75);
    rock.at(i % 2).shape(polygon(shape), i % 2 ? '#a5f0ff' : '#64c8f4', { line: 2.2, shade: [-5, 0], inside });
  });
  rock
    .at(3)
    .shape('M14 120l7-14l10 3l4 11l-9 5zM136 122l9-15l11 6l3 10l-12 4z', '#8fdcf6', { line: 2, shade: [-3, -3] });
  return shadow(86, 116, 80) + light(86, 62, 76, '#a8f2ff', 0.6) + rock.svg();
}

export const resourceStills: Still[] = [
  ...range(12, (i) => ({
    address: `sceneactor/ziyuanqiangduo/${i + 1}.png`,
    width: i < 6 ? 168 : 92,
    height: i < 6 ? 126 : 92,
    // For i = 7 the kind is 2, a timber pack, and the grade is 1; it is stored as picture 8. The
    // first six are yards and quarries and need the larger size.
    draw: () => wares[Math.floor(i / 3)](i % 3),
  })),
  { address: 'actor/Zhanchang/kuangshan.png', width: 170, height: 130, draw: mine },
];

/** A campfire on 200 by 200 points, its foot in the lower middle. */
export function campfire(address: string) {
  const tongue = (frame: number, width: number, height: number, lead: number, color: string) => {
    // The swing grows with height, from about 1 point near the foot to 14 at the tip, and the
    // share also delays it, so the bend travels along the flame. Eight frames of 45 degrees make
    // one full turn, which closes the loop.
    const sway = (share: number) => 11 * share * sin(frame * 45 + lead + share * 160);
    const left = [0.1, 0.35, 0.65].map((share) => [100 - width * (1.15 - share) + sway(share), 168 - height * share]);
    // Runs from the top down, against the order on the left, so that the outline goes once around
    // the flame without crossing itself.
    const right = [0.65, 0.35, 0.1].map((share) => [100 + width * (1.15 - share) + sway(share), 168 - height * share]);
    const tip = [100 + sway(1.3), 168 - height * (1 + 0.08 * sin(frame * 90 + lead))];
    return fill(curve([[100 - width * 0.7, 172], ...left, tip, ...right, [100 + width * 0.7, 172]]), color);
  };
  const wood = logs(
    [
      [84, 176],
      [108, 178],
    ],
    9,
  );
  // Gives back a function for each frame, to be painted later. The wood is made once outside and
  // stays the same in all eight.
  const draw = (frame: number) => () => {
    const embers = range(6, (i) => {
      // An ember climbs an eighth of its way each frame and starts again after eight. It shrinks
      // to nothing at the top, so the jump back does not show: ember 1 is at 0.92 in frame 6 and
      // at 0.05 in frame 7.
      const rise = ((frame + i * 1.37) % 8) / 8;
      return fill(oval(100 + 34 * sin(i * 77 + rise * 90), 150 - rise * 130, 3.4 * (1 - rise)), '#ffd25a');
    });
    return [
      light(100, 126, 96 + 4 * sin(frame * 90), '#ff9a3a', 0.55),
      wood,
      tongue(frame, 44, 118, 0, '#e8432c'),
      tongue(frame, 33, 92, 70, '#ff8f2e'),
      tongue(frame, 21, 62, 150, '#ffd34f'),
      tongue(frame, 10, 34, 220, '#fffbe0'),
      ...embers,
    ].join('');
  };
  return reel(address, { width: 200, height: 200 }, range(8, draw), {
    scale: 1.25,
    soft: true,
  });
}

/**
 * Spread first in each label, so that what follows can replace it: two labels take the pale edge,
 * and the third keeps the black one.
 */
const caption = { kind: 'label', x: 90, centred: true, stroke: 3, strokeColor: '#000000' } as const;
/** Their colours tell the grade and the side, and are dark. */
const paleEdge = '#fff6dc';
const centred = { kind: 'picture', src: '', anchorX: 0.5, anchorY: 0.5 } as const;

/** How the parts of a resource point lie together on the map; the client finds them by their names. */
export const resourcePoint: Prefab = {
  kind: 'group',
  width: 180,
  height: 180,
  children: [
    { ...centred, name: 'wujian', x: 90, y: 90 },
    {
      ...centred,
      name: 'zhaozi',
      x: 90,
      y: 90,
      visible: false,
      children: [{ kind: 'animation', name: 'ani1', src: 'Anim/Skill/shield.ani' }],
    },
    { ...centred, name: 'zhuangtai', x: 90, y: 20, visible: false },
    { ...caption, name: 'wujianmingzi', y: 144, size: 18, strokeColor: paleEdge },
    { ...caption, name: 'zhanlingshijian', y: 167, size: 18, strokeColor: paleEdge },
    { ...caption, name: 'mingzicaiji', y: -24, size: 16, visible: false },
    {
      kind: 'bar',
      name: 'jindutiao',
      x: 40,
      y: 0,
      width: 100,
      height: 8,
      color: '#7fd04a',
      ground: '#2a180e',
      visible: false,
    },
  ],
};
