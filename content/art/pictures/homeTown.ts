/** The inner city: a hill above the bay with seven plots, and what stands on them at each time. */
import { house } from '../../maps/buildings';
import {
  curve,
  darker,
  fill,
  gradient,
  light,
  lighter,
  newId,
  outlineColor,
  oval,
  type Point,
  points,
  range,
  round,
  seeded,
  stroke,
  transform,
  tuples,
} from '../draw';
import { Ink } from '../ink';
import { paintGlyph } from './glyphs';
import { cloud, paintSky, place, view } from './landscape';

/** Of a house or a site, with its foot in the lower middle. */
export const plot = { width: 212, height: 182 };
/**
 * Parts of a picture are drawn around this point, (106, 162): negative y rises above the ground,
 * and small positive y stands nearer the viewer. The 20 left below it hold what lies before the
 * door.
 */
const foot: Point = [plot.width / 2, plot.height - 20];

/**
 * Parts are painted in the order given, so later ones cover earlier ones. The factor 880 / 1000
 * shrinks every size alike: 0.5 becomes a scale of 0.44. Coordinates inside the parts are
 * unscaled.
 */
const standing = (size: number, ...parts: string[]) =>
  transform(parts.join(''), `translate(${foot[0]} ${foot[1]}) scale(${round(size * 880) / 1000})`);

/** A round shield over the door tells whose house it is. */
function shield(glyph: string, color: string, y: number, size = 74) {
  const half = size / 2;
  // Centred on x 0, so it hangs over a door only where the house is centred there too; a house
  // that is moved needs its shield moved by as much.
  const ink = new Ink().at(0).shape(oval(0, y, half), '#fff3d6', { line: 4, shade: [-3, -4] });
  // The glyph's square starts 0.34 of the size left of and above the centre and is 0.68 wide,
  // which keeps it centred: for 74 it runs from about -25 to 25.
  ink.detail(
    stroke(oval(0, y, half - 6), '#d9a03a', 4) + paintGlyph(glyph, color, -size * 0.34, y - size * 0.34, size * 0.68),
  );
  return ink.svg(7);
}

/**
 * `top` is negative, since up is negative. The dark line is 9 wide and the wood over it 5, which
 * leaves an outline of 2 on either side. The cloth flies to the right, its end notched by 8.
 */
const flagpole = (x: number, top: number, color: string) =>
  stroke(`M${x} 0V${top}`, outlineColor, 9) +
  stroke(`M${x} 0V${top}`, '#c99a68', 5) +
  new Ink()
    .at(0)
    .shape(`M${x + 4} ${top + 4}q24 10 52-2l-8 22 8 22q-28 10-52 0z`, color, { line: 3, shade: [0, -6] })
    .svg(6);

/**
 * Each step is 32 wider, 11 lower and a little darker than the one above: a width of 150 gives
 * half widths of 75, 91 and 107. They are 12 high, so each overlaps the last by 1 and no gap
 * shows.
 */
function steps(width: number) {
  return range(3, (i) => {
    const half = width / 2 + i * 16;
    return new Ink()
      .at(0)
      .shape(`M${-half} ${i * 11}h${2 * half}v12h${-2 * half}z`, lighter('#cdbfa8', 0.4 - i * 0.15), {
        line: 2.5,
        shade: 0,
      })
      .svg(4);
  }).join('');
}

/**
 * The small scale is set by the clock tower, whose tip is at -582: times about 0.277 that makes
 * 161, and only 162 lie above the foot. A taller tower needs a smaller scale.
 */
function cityHall() {
  const clock = new Ink().at(0).shape('M-34-446v-74h68v74z', '#fff0d6', { line: 3, shade: [-6, 0] });
  clock.at(1).shape('M-50-516l50-66 50 66z', '#e0a83c', { line: 3, shade: [-8, 0] });
  clock.detail(
    fill(oval(0, -486, 20), '#fffaf0') +
      stroke(oval(0, -486, 20), outlineColor, 4) +
      stroke('M0-500v14l9 6', '#c2453a', 4),
  );
  // Flags and tower come before the house, so that its walls and roof hide their lower ends;
  // shield, steps and flower beds come after it and stand in front.
  return standing(
    0.315,
    flagpole(-236, -250, '#e8452f'),
    flagpole(214, -250, '#f5b93c'),
    clock.svg(7),
    house({ width: 330, roof: '#d9a03a', wall: '#fff4dc', floors: 2 }),
    shield('sunrise', '#ffc93c', -168, 92),
    steps(150),
    place('flowerBed', -262, 30, 0.62),
    place('flowerBed', 262, 30, 0.62),
  );
}

function seminary() {
  // The spire's foot is on the ground line, and the glow at -330 sits just above the tip at -314.
  // Both spires are painted before the house, so whatever of it reaches them covers them.
  const spire = (x: number) =>
    new Ink()
      .at(0)
      .shape(`M${x - 30} 0v-226h60v226z`, '#e8ecf6', {
        line: 3,
        shade: [-8, 0],
        inside: fill(`M${x - 10}-140v-40q10-16 20 0v40z`, '#ffe3a0'),
      })
      .at(1)
      .shape(`M${x - 44}-220l44-94 44 94z`, '#5a6fc0', { line: 3, shade: [-10, 0] })
      .detail(light(x, -330, 40, '#ffe9a0', 0.9) + fill(oval(x, -330, 9), '#ffd66a'))
      .svg(7);
  return standing(
    0.4,
    spire(-176),
    spire(176),
    house({ width: 260, roof: '#6a80cc', wall: '#f4f2fa' }),
    shield('spell-book', '#a67ae0', -168, 84),
    place('lamp', -118, 24, 0.8),
    place('lamp', 118, 24, 0.8),
  );
}

function cottage() {
  // Three puffs as x, y and size. They grow from 16 to 28 and drift left as they rise; the first,
  // at -330, floats just over the chimney's top at -304.
  const smoke = tuples`-70,-330,16 -54,-362,22 -76,-402,28`.map(([x, y, size]) =>
    fill(oval(x, y, size, size * 0.8), '#fffaf2', 0.75),
  );
  // It ends at -214, well above the ground, so it has to be painted before the house, whose roof
  // hides the open lower end.
  const chimney = new Ink()
    .at(0)
    .shape('M-100-214v-90h44v90z', '#c98a74', { line: 3, shade: [-6, 0] })
    .svg(6);
  return standing(
    0.46,
    smoke.join(''),
    chimney,
    house({ width: 250, roof: '#e88a9a', wall: '#fff4e2' }),
    place('roseBed', -150, 34, 0.55),
    place('laundry', 172, 20, 0.85),
    place('cat', 84, 30, 0.9),
    place('bench', -40, 34, 0.6),
  );
}

function barracks() {
  // The things after the shield have a y of 26 to 40, below the ground line, and so stand before
  // the wall. The flagpole comes first and stands behind it.
  return standing(
    0.42,
    flagpole(-186, -280, '#c2453a'),
    house({ width: 310, roof: '#64748c', wall: '#e2d6c4' }),
    shield('crossed-swords', '#c9d6e4', -168, 84),
    place('palisade', -176, 30, 0.72),
    place('weaponRack', 170, 26, 0.95),
    place('dummy', -96, 40, 0.8),
  );
}

function tavern() {
  return standing(
    0.36,
    house({ width: 310, roof: '#b8564a', wall: '#ffeecb', floors: 2, shop: true }),
    shield('beer-stein', '#ffb03c', -212, 92),
    place('barrels', -214, 30, 1.15),
    place('lanterns', 0, 44, 1.16),
    place('bench', 196, 40, 1),
  );
}

/** A door into the hill, and a light that comes from below. */
function mazeGate() {
  const rock = new Ink()
    .at(0)
    .shape(curve(points`-210,6 -196,-96 -150,-190 -70,-262 20,-276 104,-236 172,-150 206,-60 214,6`), '#8a8494', {
      shade: [-14, -14],
    });
  // The green cap reuses the rock's upper points, from -150,-190 to 104,-236, so that it follows
  // the ridge. If the rock changes its shape, these points must change as well.
  rock.detail(
    stroke('M-170-70l40 16M-120-190l22 30M130-170l-26 22M176-60l-36 12', '#6c6478', 6) +
      fill(curve(points`-150,-190 -70,-262 20,-276 104,-236 60,-222 -20,-240 -90,-200`), '#8cc060'),
  );
  const arch = 'M-84 6v-104q0-84 84-92q84 8 84 92v104z';
  // Painted from the dark outwards: the hollow, the violet glow, then five steps over it. Each
  // step is 18 narrower, 13 higher and lighter than the last, from 156 wide at the threshold to
  // 84. The stone border follows, with its dark edges on top.
  const door = [
    fill(arch, '#2a1e48'),
    light(0, -40, 110, '#b48aff', 0.95),
    ...range(5, (i) =>
      fill(`M${-78 + i * 9} ${2 - i * 13}h${156 - i * 18}v7h${-156 + i * 18}z`, lighter('#5a4a80', i * 0.12)),
    ),
    stroke(arch, '#cfc6da', 20),
    stroke(arch, outlineColor, 4),
    stroke('M-96 6v-104q0-96 96-104q96 8 96 104v104', outlineColor, 4),
  ];
  return standing(
    0.5,
    fill(oval(8, 4, 226, 40), '#2c4a3a', 0.28),
    rock.svg(8),
    door.join(''),
    shield('dungeon-gate', '#b9a0f4', -222, 64),
    place('brazier', -136, 18, 0.9),
    place('brazier', 136, 18, 0.9),
    place('mushrooms', 178, 22, 1.2),
  );
}

/** Copper, glass, and a smell of wet paint. Its owner chooses the colours, and the side for the kettle. */
function laboratory({ roof = '#4f9a94', copper = '#d98a4a', potion = '#6fe0c0', side = 1 } = {}) {
  // The bands run from 90 to 206, past the kettle's sides at 96 and 200, and count on `inside`
  // being kept within the shape.
  const kettle = new Ink()
    .at(0)
    .shape('M96 0v-120q0-50 52-50t52 50v120z', copper, {
      line: 3,
      shade: [-10, -4],
      inside: stroke('M90-40h116M90-96h116', darker(copper, 0.25), 7),
    })
    .at(1)
    .shape('M138-168v-70h22v70z', darker(copper, 0.1), { line: 3, shade: [-4, 0] })
    .svg(7);
  // It leaves the roof side at -20 and comes down at x 108, within the kettle's width of 96 to
  // 200. The kettle is painted later and covers where they meet.
  const pipe = stroke('M-20-250q90-90 128-6v80', outlineColor, 24) + stroke('M-20-250q90-90 128-6v80', '#7fb0b8', 15);
  const dome = new Ink()
    .at(0)
    .shape('M-150-190q0-110 90-110t90 110z', '#a8e8dc', {
      line: 3,
      shade: [-14, -8],
      inside: stroke('M-60-304v120M-116-290q-14 60-10 110M-4-290q14 60 10 110', '#fffaf0', 5),
    })
    .svg(7);
  // The fourth number chooses the tint, 1 for violet and 0 for green. The first puff sits over the
  // kettle's chimney, whose top is at -238.
  const steam = tuples`150,-266,16,0 168,-304,24,1 142,-350,32,0`.map(([x, y, size, tint]) =>
    fill(oval(x, y, size, size * 0.82), tint ? '#d8c0ff' : '#b8f0dc', 0.8),
  );
  // House and shield are both moved by -50 to make room for the kettle on the right; they must
  // keep the same shift, or the shield leaves the door.
  const all = [
    steam.join(''),
    transform(dome, 'translate(60 -16)'),
    pipe,
    transform(house({ width: 240, roof, wall: '#f0ead8' }), 'translate(-50 0)'),
    kettle,
    transform(shield('round-bottom-flask', potion, -166, 80), 'translate(-50 0)'),
    place('crates', -190, 26, 0.85),
  ];
  // A side of -1 mirrors the finished group about the foot: the kettle goes from 96..200 to
  // -200..-96, and the crates and the glyph on the shield turn with it.
  return standing(0.45, transform(all.join(''), `scale(${side} 1)`));
}

/** Those of other players. */
export const laboratories = [
  () => laboratory(),
  () => laboratory({ roof: '#c9604a', copper: '#7f9fc4', potion: '#6fb4f0', side: -1 }),
  () => laboratory({ roof: '#8a6ab8', copper: '#e0b04a', potion: '#f08ac0' }),
];

/** By the numbers of their kinds. */
export const houses = [cityHall, seminary, cottage, barracks, tavern, mazeGate, () => laboratory()];

/**
 * Shared by the site, the scaffold and the shell, so that the timber looks alike at each of these
 * times.
 */
const plank = '#dcb07c';
const beam = '#b57a4a';

/** Staked out and levelled, with the first load of timber. */
export function site() {
  // The two at the back come first and the two in front last. The slices below rely on this order
  // to put crates, logs and signpost between them.
  const stakes = tuples`-176,-30 176,-30 -206,34 206,34`.map(([x, y]) =>
    new Ink()
      .at(0)
      .shape(`M${x - 6} ${y}v-62h12v62z`, beam, { line: 2.5, shade: 0 })
      .svg(5),
  );
  // Tied 48 above the foot of each stake: -30 becomes -78 at the back, 34 becomes -14 in front.
  // Moving a stake means moving the rope by hand.
  const rope = stroke('M-176-78q176 22 352 0M-206-14q206 26 412 0M-176-78l-30 64M176-78l30 64', '#fff3d6', 5);
  // Three logs below and two above. They are 44 apart at a width of 42; the upper ones shift by 22
  // and rise by 34 to lie in the hollows, at x -74 and -30.
  const logs = range(5, (i) => {
    const [x, y] = [-96 + (i % 3) * 44 + (i > 2 ? 22 : 0), 4 - (i > 2 ? 34 : 0)];
    return new Ink()
      .at(0)
      .shape(oval(x, y - 18, 21), '#f0cf98', { line: 3, shade: 0, inside: stroke(oval(x, y - 18, 11), beam, 3) })
      .svg(5);
  });
  return standing(
    0.48,
    fill(oval(0, -12, 214, 62), '#b98f62') + fill(oval(0, -18, 204, 56), '#dcb98a'),
    fill(oval(-60, -22, 60, 14), '#c9a272', 0.7) + fill(oval(90, -4, 70, 14), '#c9a272', 0.7),
    stakes.slice(0, 2).join(''),
    place('crates', 92, -12, 0.95),
    logs.join(''),
    place('signpost', 22, -20, 1.05),
    stakes.slice(2).join(''),
    rope,
  );
}

/** Poles and planks that let one see what is behind them. */
function scaffold(width: number, storeys: number) {
  const half = width / 2;
  // A storey is 96 high. Two make decks at -96 and -192, and the poles reach 26 beyond the upper
  // one, to -218.
  const high = storeys * 96;
  // Four poles divide the width in three: for 330 they stand at -165, -55, 55 and 165.
  const poles = range(4, (i) => {
    const x = -half + (i * width) / 3;
    return stroke(`M${round(x)} 16V${-high - 26}`, outlineColor, 13) + stroke(`M${round(x)} 16V${-high - 26}`, beam, 8);
  });
  const decks = range(storeys, (i) => {
    const y = -96 * (i + 1);
    const shape = `M${-half - 18} ${y}h${width + 36}v14h${-width - 36}z`;
    return new Ink()
      .at(0)
      .shape(shape, plank, { line: 3, shade: 0, inside: stroke(`M${-half / 2} ${y}v14M${half / 2} ${y}v14`, beam, 3) })
      .svg(5);
  });
  // From the foot of each outer pole up to the inner pole next to it, at the height of the first
  // deck. Returned first, so that poles and decks cross over it.
  const brace = stroke(
    `M${-half} 10L${round(-half + width / 3)} -96M${half} 10L${round(half - width / 3)} -96`,
    beam,
    7,
  );
  // The ladder is 34 wide and stands just inside the right outer pole: for a width of 330, at 113
  // to 147 beside the pole at 165. Its rails end 22 above the first deck.
  const [left, right] = [half - 52, half - 18];
  const rungs = range(7, (i) => `M${left} ${-i * 15}h${right - left}`).join('');
  const ladder = `M${left} 14V-118M${right} 14V-118${rungs}`;
  return brace + poles.join('') + decks.join('') + stroke(ladder, outlineColor, 10) + stroke(ladder, '#f0cf98', 5);
}

/** Stone below, a skeleton of timber above. */
export function shell() {
  const frame = 'M-130-84v-120h260v120M-130-204l130-92 130 92M-44-84v-120M44-84v-120M0-296v92M-64-250h128';
  // Three courses of 28 fill the wall's 84. Odd rows move their joints by 26, half a stone, so
  // that no joint continues into the next course.
  const stones = range(
    3,
    (row) =>
      `M-150 ${-28 * (row + 1)}h300${range(6, (i) => `M${-140 + i * 52 + (row % 2) * 26} ${-28 * row}v-28`).join('')}`,
  );
  const wall = new Ink().at(0).shape('M-150 0v-84h300v84z', '#cdbfa8', {
    line: 3,
    shade: [0, -8],
    inside: stroke(stones.join(''), '#a3927c', 4),
  });
  wall.detail(fill('M-34 0v-84h68v84z', '#5a4038'));
  // The frame starts at -84, where the stone ends, and is painted before the wall, which covers
  // the ends of its posts. The scaffold goes over both.
  return standing(
    0.52,
    fill(oval(0, -4, 200, 46), '#c9a272'),
    stroke(frame, outlineColor, 22) + stroke(frame, plank, 14),
    wall.svg(7),
    scaffold(330, 2),
    place('crates', -186, 26, 0.7),
  );
}

export const scaffolding = () => standing(0.5, scaffold(340, 2), place('crates', -150, 34, 0.62));

/** A door without a house: what lies behind it changes from day to day. */
export function wonderDoor() {
  const frame = 'M-40 0v-76q0-42 40-42t40 42v76z';
  const opening = 'M-27 0v-74q0-30 27-30t27 30v74z';
  // The opening leaves about 13 of the frame on either side. Light is laid after its dark fill,
  // and the outline after the light, which reaches beyond the opening.
  const ink = new Ink().at(0).shape(frame, '#e0b45a', { line: 3, shade: [-4, -4] });
  ink.detail(fill(opening, '#3f3a8a') + light(0, -44, 44, '#9ae4ff', 0.95) + stroke(opening, outlineColor, 3));
  ink.detail(paintGlyph('padlock-open', '#ffe08a', -17, -66, 34));
  // This picture has a foot of its own, at (52, 118), and does not use `standing`. The door is 118
  // high, about 109 when scaled, which leaves some 9 above it.
  return transform(fill(oval(4, 0, 52, 12), '#2c4a3a', 0.3) + ink.svg(6), 'translate(52 118) scale(0.92)');
}

/** Where each plot lies, from the middle of the stage, in the order of the kinds. The markup follows it. */
export const plots = points`-172,190 -172,334 36,520 -172,460 40,350 232,522 258,364`;

const { width, height } = view;
const middle = width / 2;

/**
 * Painted from far to near. Sky, bay and surroundings draw from one seeded sequence in this order,
 * so one more call of `random` in an earlier part moves the waves or the litter after it. The oval
 * pads lie over the roads and under the plants.
 */
export function homeTown() {
  const random = seeded(21);
  return [
    paintSky(['#7cc4f0', '#b8e4f6', '#fff0d4', '#ffe2bc'], '#fff6d0', [1180, 96], random),
    bay(random),
    ...[0.5, 0.62].map((size, i) => cloud(250 + i * 190, 120 + i * 26, size + 0.4, '#fffaf4')),
    slopes(),
    roads(),
    ...plots.map(
      ([x, y]) =>
        fill(oval(middle + x, y - 4, 100, 22), '#e9d5a8') + stroke(oval(middle + x, y - 4, 100, 22), '#cfb582', 3),
    ),
    surroundings(random),
  ].join('');
}

function bay(random: () => number) {
  const id = newId();
  // The far shore reaches down to 260, but the water is painted over it from 190, so only its
  // crest remains.
  const far = curve(points`860,190 980,150 1120,168 1260,132 1420,160 1560,140 1560,260 860,260`);
  // `near` sets height, length and thickness together: at 0 a wave is at 196, 14 long and 1.5
  // thick; at 1 it is at 316, 54 long and 3.5 thick. Many of them vanish under the slopes.
  const waves = range(40, () => {
    const near = random();
    return stroke(
      `M${round(700 + random() * 830)} ${round(196 + near * 120)}h${round(14 + near * 40)}`,
      '#ffffff',
      1.5 + near * 2,
      0.55,
    );
  });
  return [
    gradient(id, ['#a8dcec', '#5fb0d4']),
    fill(far, '#a9c4dc'),
    fill(`M0 190h${width}v200H0z`, `url(#${id})`),
    ...waves,
    place('lighthouse', 1370, 262, 0.34),
    place('ship', 1130, 262, 0.3),
    place('boat', 980, 236, 0.4),
  ].join('');
}

/** Three terraces, each with its green edge in the sun. */
function slopes() {
  const terrace = (edge: Point[], grass: string, rise: number) => {
    // The edge runs 80 past both sides of the stage and must stay an open path, as the fill below
    // continues it down to 660, back to -80 and closes it.
    const top = curve([[-80, edge[0][1]], ...edge, [width + 80, edge[edge.length - 1][1]]], false, 0.16);
    // Ids count for a whole SVG document, so each terrace takes a new one; with a shared id all
    // three would get the same grass.
    const id = newId();
    // The dark line is painted first and raised by 4. The grass hides its lower part, which leaves
    // a dark rim above the bright edge.
    return [
      gradient(id, [lighter(grass, 0.2), grass]),
      transform(stroke(top, darker(grass, 0.35), 14), `translate(0 ${rise})`),
      fill(`${top}V${height + 20}H-80z`, `url(#${id})`),
      stroke(top, lighter(grass, 0.6), 5),
    ].join('');
  };
  // From the farthest to the nearest. Each is filled to the bottom, so the next must come later to
  // cover it.
  return [
    terrace(points`0,208 180,172 380,146 560,136 740,142 880,172 1040,232 1240,266 1540,284`, '#a4d468', -4),
    terrace(points`0,318 240,296 470,262 700,248 900,258 1120,262 1330,286 1540,316`, '#97cc5e', -4),
    terrace(points`0,470 260,452 470,430 690,418 900,414 1120,420 1320,446 1540,470`, '#8ac254', -4),
  ].join('');
}

/** From the gate below up to the hall. */
function roads() {
  // The ends are written out to meet the plots: 596 332 belongs to the plot at -172, 334, since
  // 768 - 172 = 596. Moving a plot does not move its road.
  const main = 'M700 660Q730 600 716 540T704 440Q712 400 698 360T660 262Q630 226 598 190';
  const side =
    'M596 332Q650 358 700 352T808 350Q920 376 1026 364M596 460Q650 478 712 466M716 536Q760 548 804 524T1000 526M1026 368Q1120 366 1172 338';
  // Three strokes on one path: a rim 4 wider on each side, the sand, and a pale track of 0.4 of
  // the width. The main road is laid last and runs unbroken across the junctions.
  const lay = (path: string, size: number) =>
    stroke(path, '#c7a874', size + 8) + stroke(path, '#f0dcae', size) + stroke(path, '#fff0cc', size * 0.4, 0.6);
  return lay(side, 20) + lay(main, 34);
}

function surroundings(random: () => number) {
  // The y is where a thing touches the ground. Names must exist in the scenery, as `place` reads
  // the entry unchecked. Nothing here is tested against the plots, so new entries must keep clear
  // of them by hand.
  const things: [name: string, x: number, y: number, size: number][] = [
    ['peach', 520, 186, 0.46],
    ['oak', 470, 198, 0.5],
    ['peach', 786, 212, 0.42],
    ['pine', 404, 192, 0.5],
    ['pine', 350, 200, 0.56],
    ['apple', 250, 226, 0.56],
    ['peach', 160, 236, 0.6],
    ['oak', 60, 258, 0.64],
    ['wheat', 300, 300, 0.42],
    ['wheat', 150, 316, 0.46],
    ['cabbage', 340, 352, 0.46],
    ['cabbage', 180, 380, 0.5],
    ['fence', 420, 336, 0.5],
    ['hay', 60, 350, 0.5],
    ['sheep', 440, 392, 0.5],
    ['sheep', 396, 408, 0.5],
    ['hens', 470, 420, 0.5],
    ['well', 900, 296, 0.44],
    ['apple', 1290, 306, 0.5],
    ['oak', 1200, 300, 0.46],
    ['pine', 1470, 330, 0.6],
    ['pine', 1520, 346, 0.66],
    ['pond', 1290, 440, 0.5],
    ['ducks', 1290, 424, 0.34],
    ['lamp', 742, 440, 0.46],
    ['lamp', 672, 528, 0.5],
    ['lamp', 690, 300, 0.42],
    ['flowerBed', 880, 402, 0.36],
    ['roseBed', 1120, 430, 0.4],
    ['peach', 470, 498, 0.66],
    ['apple', 340, 486, 0.72],
    ['pine', 200, 500, 0.8],
    ['oak', 80, 520, 0.84],
    ['bush', 620, 560, 0.5],
    ['peach', 1180, 520, 0.66],
    ['oak', 1330, 566, 0.8],
    ['peach', 1470, 560, 0.84],
    ['arbour', 1120, 560, 0.46],
    ['picnic', 560, 570, 0.5],
    ['kite', 1400, 420, 0.5],
    ['hedge', 912, 444, 0.4],
    ['peach', 1420, 350, 0.5],
  ];
  // Whatever lies within 110 sideways and 30 up or down of a plot is dropped. At the plot 36, 520,
  // whose x is 804, a tuft at (900, 540) goes and one at (900, 560) stays. Dropping comes after
  // all draws, so moving a plot leaves the other places as they were.
  const litter = range(70, (): [string, number, number, number] => {
    const y = 300 + random() * 330;
    return [
      ['tuft', 'whiteFlowers', 'redFlowers', 'yellowFlowers', 'tuft'][Math.floor(random() * 5)],
      random() * width,
      y,
      0.4 + y / 1600,
    ];
  }).filter(([, x, y]) =>
    plots.every(([plotX, plotY]) => Math.abs(x - middle - plotX) > 110 || Math.abs(y - plotY) > 30),
  );
  // By the height of the foot, so that nearer things cover farther ones, whichever list they come
  // from.
  return [...litter, ...things]
    .sort((a, b) => a[2] - b[2])
    .map(([name, x, y, size]) => place(name, x, y, size))
    .join('');
}
