/*
 * Draws five boss monsters, each as a function that takes an ink and a motion and puts one frame
 * of shapes on that ink. The motion sets the pose: phase drives the idle swaying, a negative blow
 * draws back, a positive one strikes, and mouth opens the jaws. Points are computed first, with y
 * growing downwards, so heights above the ground are negative. ink.at sets a depth that holds for
 * the shapes after it, which makes the order of calls matter. The volcano and the sand lord
 * flatten through sinking as fall grows, while the stag merely loses its cloud.
 */
import {
  cos,
  curve,
  darker,
  fill,
  light,
  lighter,
  limb,
  moved,
  outlineColor,
  oval,
  type Point,
  points,
  polygon,
  range,
  sin,
  stroke,
  tuples,
} from '../draw';
import { type BeastLook, beastHead, beastTail } from './beasts';
import type { Creature } from './creatures';
import { cheek, eye, mouth } from './features';
import type { Motion } from './motion';

/** Bosses with a body of their own. */

/** Rock and sand don't fall over, they sink into a heap. */
const sinking =
  ({ fall }: Motion) =>
  (places: Point[]) =>
    places.map(([x, y]): Point => [x * (1 + 0.5 * fall), y * (1 - 0.7 * fall)]);

/** A flame that licks upwards from a place. */
function flame(x: number, y: number, size: number, color: string) {
  // Scales the outline around its own origin before moving it, so both tongues stay rooted at the
  // same spot. At size 1.4 the outer tip stands 1.4 * 22 = 30.8 above y, and the inner one, with
  // share 0.6, about 18.5.
  const tongue = (share: number) =>
    curve(
      moved(
        points`0,-22 6,-8 9,2 0,9 -9,2 -6,-6`.map(([dx, dy]): Point => [dx * size * share, dy * size * share]),
        x,
        y,
      ),
    );
  // The smaller, paler tongue comes second, or the full one would cover it. The result is markup
  // that callers can join to other pieces before handing it to ink.detail.
  return fill(tongue(1), color) + fill(tongue(0.6), lighter(color, 0.6));
}

/** A mountain that has got up: lava runs from its mouth and from the crater on its head. */
export const volcano: Creature = (ink, motion) => {
  const { fall, blow, phase } = motion;
  const sink = sinking(motion);
  // Amplitude is 6.4 when lively and 1.6 at rest. The fists take it with opposite signs, so one
  // goes up while the other comes down.
  const step = 4 * sin(phase) * (motion.lively ? 1.6 : 0.4);
  const [rock, lava] = ['#6f5560', '#ff8a2f'];
  // Drawing back lifts both fists, by 25 at blow -0.5. Otherwise an opening mouth lifts them a
  // little, by at most 8 when it reaches 1.
  const rise = blow < 0 ? -blow * 50 : motion.mouth * 8;
  const reach = Math.max(0, blow) * 30;
  // Sinks the centre alone and builds the rim around it, so a fist keeps its round shape while the
  // mountain flattens. The depth is not set here: whoever calls must do ink.at first.
  const fist = (x: number, y: number, size: number, tone: string) => {
    const rim = points`-1,0.4 -0.8,-0.7 -0.1,-1 0.8,-0.7 1,0.3 0.4,1 -0.5,0.9`;
    const [[at, height]] = sink([[x, y]]);
    // Keeps the centre at least 0.7 of its size above the ground. A fist of size 20 at y -28 would
    // sink to -8.4 when fall is 1, and is held at -14 instead.
    const stone = rim.map(([dx, dy]): Point => [at + dx * size, Math.min(height, -size * 0.7) + dy * size]);
    ink.shape(polygon(stone), tone, { shade: [-4, -5] });
    const crack = moved(points`-8,-9 -2,-1 -7,8`, at, Math.min(height, -size * 0.7));
    ink.detail(stroke(polygon(crack, false), lava, 3));
  };
  ink.at(-2);
  fist(52 + reach, -30 - rise - step, 15, darker(rock, 0.2));

  const slope = points`-58,0 -50,-30 -34,-58 -22,-88 -8,-84 4,-91 16,-84 28,-88 38,-58 52,-28 60,0 0,5`;
  // The streams pass through the same sink as the slope, so the lava stays on the rock while it
  // collapses.
  const streams = [
    points`-14,-88 -16,-66 -28,-46 -26,-22`,
    points`22,-88 27,-68 40,-44`,
    points`3,-90 4,-78 -3,-72`,
  ].map((line) => curve(sink(line), false));
  // Widest stroke first, then narrower and brighter ones on top. Any other order would hide the
  // hot core.
  const rivers = streams.map(
    (line) => stroke(line, '#c8402a', 10) + stroke(line, lava, 6) + stroke(line, '#ffd27a', 2),
  );
  // Anchors for the two eyes and the mouth. Sinking these three points, and not the features,
  // moves the face down without squashing it.
  const face = sink(points`-4,-48 22,-48 10,-26`);
  const eyes = eye(face[0][0], face[0][1], 7, motion, '#e0402a') + eye(face[1][0], face[1][1], 6, motion, '#e0402a');
  ink.at(0).shape(polygon(sink(slope)), rock, { shade: [-6, -6], inside: rivers.join('') + (fall > 0.6 ? '' : eyes) });
  if (fall < 0.6) {
    // The upper lip stays put and the lower edge drops with the mouth: its middle goes from 9 to
    // 19 below the anchor as mouth goes from 0 to 1.
    const jaw = curve(
      moved(
        points`-19,-6 0,-2 19,-6 14,${6 + motion.mouth * 8} 0,${9 + motion.mouth * 10} -14,${6 + motion.mouth * 8}`,
        ...face[2],
      ),
    );
    ink.shape(jaw, '#ffb03c', { shade: [0, -4] });
    // The teeth hang from the fixed upper lip, so they don't travel with the jaw.
    const teeth = points`-11,-4 11,-4`.map(([x, y]) =>
      polygon(moved(points`${x - 4},${y} ${x},${y + 7} ${x + 4},${y}`, ...face[2])),
    );
    ink.detail(teeth.map((tooth) => fill(tooth, rock)).join(''));
  }
  const [crater] = sink([[3, -88]]);
  ink.at(-1).detail(light(crater[0], crater[1], 46, lava, 0.6 * (1 - fall)));
  if (fall < 0.9) {
    // Each entry holds a sideways offset, a lead in degrees and a size. The different leads keep
    // the flames from flickering in step, and the factor 1 - fall shrinks them as the mountain
    // dies.
    for (const [dx, lead, size] of tuples`-14,0,0.9 3,130,1.4 19,250,1`)
      ink.detail(flame(crater[0] + dx, crater[1] + 2, size * (1 + 0.15 * sin(phase + lead)) * (1 - fall), lava));
  }
  ink.at(2);
  // The near fist swings across the body: at blow 1 reach is 30, so it travels 72 and lands at x
  // 18. It comes last, at a depth above the slope and the jaw.
  fist(-54 + reach * 2.4, -28 - rise + step, 20, lighter(rock, 0.08));
};

/** Risen out of a whirl of sand, with hands that float beside him. */
export const sandLord: Creature = (ink, motion) => {
  const { fall, blow, phase } = motion;
  const sink = sinking(motion);
  const [sand, gold, jade] = ['#e0b56c', '#f4c23c', '#2f9f9a'];
  const sway = 3 * sin(phase);
  // Rings from the ground upwards, each as x, y, width and height.
  const whirl = tuples`0,-5,52,12 4,-17,42,11 -3,-29,32,10 3,-40,24,9`;
  for (const [i, [x, y, width, height]] of whirl.entries()) {
    // A quarter turn between neighbouring rings makes the sway run up through the whirl instead of
    // shifting it as a block.
    const [[at, level]] = sink([[x + 4 * sin(phase + i * 90), y]]);
    const rim = stroke(
      `M${at - width * 0.7} ${level + 2}q${width * 0.7} ${height} ${width * 1.4} 0`,
      '#b8803c',
      2.4,
      0.7,
    );
    // Each ring lies 0.2 in front of the one below. The fourth ends at -0.4, still behind the
    // chest at 0. Falling spreads the rings sideways by up to 30 percent at fall 1.
    ink.at(-1 + i * 0.2).shape(oval(at, level, width * (1 + 0.3 * fall), height), i % 2 ? lighter(sand, 0.2) : sand, {
      shade: [-2, -4],
      inside: rim,
    });
  }
  const lean = 8 * blow;
  // Just the two upper right points and the neck carry the lean, so the waist stays in the whirl
  // while the shoulders follow the blow.
  const chest = sink(points`-18,-42 -34,-74 -22,-84 ${8 + lean},-88 ${36 + lean},-78 24,-44 2,-36`);
  const [[neckX, neckY]] = sink([[6 + lean, -80]]);
  // Largest oval first, so the smaller ones leave rings of gold and jade visible.
  const collar = [22, 15, 9].map((size, i) => fill(oval(neckX, neckY, size * 1.4, size), [gold, jade, gold][i]));
  ink.at(0).shape(curve(chest), '#c98f52', { shade: [-5, -6], inside: collar.join('') });

  // One sunk anchor for the whole head. Hood, face and headdress are placed relative to it and
  // keep their shape while they come down. The factor 1.3 lets the head lean further than the
  // chest.
  const [x, y] = sink([[10 + lean * 1.3, -104 + sway * 0.5]])[0];
  const hood = moved(points`-38,24 -34,-10 -20,-32 4,-38 24,-28 32,-6 30,22 18,28 -22,30`, x, y);
  // Stripes run from x - 44 to x + 36, past the hood's own corner points at -38 and 32, so they
  // reach both edges.
  const stripes = range(6, (i) => stroke(`M${x - 44} ${y - 26 + i * 11}q40-12 80 2`, jade, 4.5)).join('');
  ink.at(1).shape(curve(hood, true, 0.13), gold, { shade: [-4, -4], inside: stripes });
  const face = cheek(x - 8, y + 10) + eye(x + 1, y - 1, 5.5, motion, jade) + eye(x + 17, y - 1, 4.8, motion, jade);
  ink.at(2).shape(curve(moved(points`-16,-14 6,-19 24,-12 24,8 8,21 -12,12`, x, y)), '#c98f52', {
    shade: [-3, -4],
    inside: face,
  });
  ink.detail(mouth(x + 10, y + 10, 5, motion, false));
  ink.shape(polygon(moved(points`5,19 13,18 12,33 7,33`, x, y)), gold, { shade: [-1, 0] });
  ink.shape(curve(moved(points`2,-18 -2,-34 7,-46 15,-35 11,-18`, x, y)), gold, { shade: [-2, -2] });
  ink.shape(oval(x + 7, y - 31, 4, 5), '#e8503f', { shade: [-1, -1] });

  const rise = blow < 0 ? -blow * 36 : 6 * motion.mouth;
  const reach = 34 * Math.max(0, blow);
  for (const [side, depth, size] of tuples`54,-0.5,13 -46,3,16`) {
    // The near hand has the longer way to go: at blow 1 it moves by 74.8, from -46 to 28.8, while
    // the far one moves by 34. Math.sign makes the hands bob against each other.
    const [[hand, height]] = sink([[side + (side < 0 ? 2.2 : 1) * reach, -52 - rise + sway * Math.sign(side)]]);
    ink.at(depth).shape(
      curve(
        moved(
          points`-1,-1 -0.3,-1.2 0.7,-1 1.1,0 0.7,1 -0.5,1.1 -1.1,0.2`.map(([dx, dy]): Point => [dx * size, dy * size]),
          hand,
          height,
        ),
      ),
      '#c98f52',
      { shade: [-3, -4] },
    );
    ink.shape(polygon(moved(points`-14,6 -12,14 12,15 14,7`, hand, height)), gold, { shade: [-1, -2] });
  }
};

/**
 * Handed whole to beastTail and beastHead, while moonRider reads coat and belly directly for
 * torso, paws and foot. A new colour here therefore changes all of them together.
 */
const moonCoat: BeastLook = {
  build: 'fox',
  coat: '#dfe8fb',
  belly: '#8fa8e8',
  eyes: '#4a5ac8',
  tail: 'fox',
  tails: 9,
  ears: 16,
  snout: 3,
  spirit: '#ffe9a0',
};

/** Sits on the moon as on a swing. */
export const moonRider: Creature = (ink, motion) => {
  const { phase, blow } = motion;
  const swing = 3 * sin(phase);
  ink.at(-6).detail(light(0, -46, 92, '#ffe9a0', 0.5));
  // Two arcs between the same ends, both sagging. The outer one reaches down to about y 0 and the
  // inner to about -26, which leaves a crescent with a seat in its hollow.
  const moon = 'M-64-50A65 60 0 0 0 64-50A74 48 0 0 1-64-50Z';
  const craters = tuples`-30,-14,6,4 6,-6,8,4 34,-18,5,3`.map(([x, y, width, height]) =>
    fill(oval(x, y, width, height), '#e0b450', 0.7),
  );
  ink.at(-1.5).shape(moon, '#ffe08a', { shade: [-3, -5], inside: craters.join('') });
  // Fans out in steps of 19 from 172 down to 96, each with its own lead of 50 degrees, so the
  // tails ripple. The blow shifts the whole fan by 8.
  for (let i = 0; i < 5; i++)
    beastTail(ink, moonCoat, 172 - i * 19 + 5 * sin(phase + i * 50) - 8 * blow, -3 - (i % 2) * 0.5, [-12, -32]);
  // A positive depth marks the near paw, the one that lifts. Math.abs makes it rise both when
  // drawing back and when striking: at blow 1 the foot goes from y -25 to -49 and 30 forward.
  const paw = (x: number, depth: number) => {
    const lift = depth > 0 ? 30 * Math.abs(blow) : 0;
    ink
      .at(depth)
      .shape(limb(points`${x - 4},-54 ${x},-40 ${x + 3 + lift},${-25 - lift * 0.8}`, [13, 11, 10]), moonCoat.coat);
  };
  paw(18, -0.5);
  const chest = fill(oval(14, -50, 12, 20), '#ffffff', 0.9);
  ink.at(0).shape(curve(points`-22,-24 -24,-44 -12,-66 8,-76 22,-62 22,-36 10,-22`), moonCoat.coat, {
    shade: [-4, -5],
    inside: chest,
  });
  ink
    .at(0.5)
    .shape(oval(-10, -34, 16, 14), moonCoat.coat, { shade: [-3, -4] })
    .shape(oval(4, -24, 11, 5), moonCoat.belly);
  paw(10, 1);
  beastHead(ink, moonCoat, motion, 14 + 9 * blow, -86 + swing * 0.6 + 5 * blow);
};

/** A drake with embers between its scales. */
export const drake: Creature = (ink, motion) => {
  const { phase, blow, leap } = motion;
  const [hide, belly, fire] = ['#7a3340', '#ffb05a', '#ff7a2c'];
  // Larger values lift the wing tips. A leap and drawing back raise the wings, and a strike
  // presses them down.
  const beat = 12 * sin(phase) + 22 * Math.max(0, leap) - 16 * blow;
  for (const [depth, x, size] of tuples`-4,12,0.85 3,-14,1`) {
    // The order of these points matters: 3, 5 and 7 are the tips that move with the beat, and the
    // bones below look them up by index.
    const wing = points`0,0 -8,-46 -26,-66 -62,${-58 - beat} -54,-38 -70,${-26 - beat * 0.6} -48,-18 -50,${-2 - beat * 0.3} -26,-4`;
    const placed = moved(
      wing.map(([px, py]): Point => [px * size, py * size]),
      x,
      -60,
    );
    // Bones fan out from point 2, the top of the wing, to the three tips, using the points already
    // scaled and moved.
    const bones = [3, 5, 7].map((i) => stroke(polygon([placed[2], placed[i]], false), darker(hide, 0.2), 3));
    ink
      .at(depth)
      .shape(polygon(placed), depth < 0 ? darker(fire, 0.35) : fire, { shade: [-4, -5], inside: bones.join('') });
  }
  const wag = 8 * sin(phase);
  const tail = points`-26,-26 -54,-14 -78,-18 ${-92 - wag * 0.4},${-42 - wag}`;
  ink.at(-2).shape(limb(tail, [30, 20, 13, 6]), hide, { shade: [-3, -5] });
  // Taken from the tail's last point, so the flame follows the wagging tip.
  ink.detail(light(tail[3][0], tail[3][1] - 8, 24, fire, 0.7) + flame(tail[3][0], tail[3][1] - 6, 1.1, fire));

  // The foot, its claws and the end of the leg share one stride, or they would come apart. It
  // swings by 18 when lively and 1.44 at rest, and a leap pushes it forward.
  const leg = (x: number, lead: number, depth: number) => {
    const stride = 12 * sin(phase + lead) * (motion.lively ? 1.5 : 0.12) + 12 * leap;
    const tone = depth < 0 ? darker(hide, 0.25) : hide;
    ink.at(depth).shape(limb(points`${x},-36 ${x - 4 + stride * 0.5},-18 ${x + 4 + stride},-7`, [28, 20, 14]), tone);
    ink.shape(oval(x + 8 + stride, -5, 14, 6), tone);
    const claws = [0, 7, 13].map((at) => fill(oval(x + 6 + at + stride, -3, 2.6, 2.2), '#fff0d0'));
    ink.detail(claws.join(''));
  };
  leg(20, 180, -1);
  const plates = range(5, (i) => stroke(`M${8 + i * 1.5} ${-60 + i * 11}q12 5 24-1`, '#d8702a', 2.4));
  const front = fill(oval(24, -38, 19, 36, 8), belly) + plates.join('');
  ink.at(0).shape(curve(points`-36,-30 -30,-58 -6,-78 18,-84 34,-62 34,-30 16,-10 -18,-10`), hide, {
    shade: [-5, -7],
    inside: front,
  });
  leg(-14, 0, 1);

  // Anchor of the head. The neck ends at x - 4, y + 6, so it stretches along when a blow moves the
  // head forward and down.
  const [x, y] = [32 + 12 * blow, -96 + 8 * blow];
  const horn = (at: number, depth: number) =>
    ink.at(depth).shape(limb(moved(points`${at},-14 ${at - 14},-28 ${at - 18},-46`, x, y), [10, 8, 3]), '#ffe0b0');
  horn(8, 1.5);
  ink.at(2).shape(limb(points`14,-70 18,-84 ${x - 4},${y + 6}`, [34, 30, 26]), hide, { shade: [-4, -4] });
  const open = motion.mouth * 9;
  // Drawn before the skull at the same depth, so the skull overlaps the hinge of the jaw.
  ink.shape(curve(moved(points`-4,10 20,${12 + open} 40,${12 + open} 30,${20 + open} 6,20`, x, y)), belly, {
    shade: [-2, -2],
  });
  const skull = moved(points`-24,4 -20,-16 -2,-23 16,-16 30,-8 44,-6 46,6 36,13 6,14 -16,16`, x, y);
  const inside =
    eye(x + 8, y - 5, 6.5, motion, '#e0402a') + fill(oval(x + 41, y - 1, 2, 2.6), outlineColor) + cheek(x - 4, y + 8);
  ink.shape(curve(skull), hide, { shade: [-4, -5], inside });
  const fangs = points`22,12 36,11`.map(([dx, dy]) =>
    polygon(moved(points`${dx - 3},${dy} ${dx},${dy + 8} ${dx + 3},${dy}`, x, y)),
  );
  ink.detail(fangs.map((fang) => fill(fang, '#fff8e4') + stroke(fang, outlineColor, 1)).join(''));
  // The near horn leaves the ink at depth 3, and the fiery breath below is drawn at that depth, in
  // front of the head.
  horn(-6, 3);
  if (motion.mouth > 0.6) ink.detail(light(x + 52, y + 12, 26, fire, 0.8) + flame(x + 52, y + 16, 0.9, fire));
  for (const [dx, dy] of points`-30,-62 -16,-76 0,-86`)
    ink.at(1.2).shape(polygon(moved(points`-8,4 -9,-13 7,-2`, dx, dy)), fire, { shade: [-1, -2] });
};

/** Long legs on a cloud, and a crown of antlers with stars in it. */
export const cloudStag: Creature = (ink, motion) => {
  const { phase, blow, leap } = motion;
  const [coat, gold, violet] = ['#fffaf0', '#f0c060', '#a88ae0'];
  const drift = 2 * sin(phase);
  const puffs = tuples`-46,2,17 -24,-4,19 2,0,20 28,-4,19 48,2,16`;
  if (motion.fall === 0) {
    // Joins the puffs into one path, so they take a single colour and no edges show between them.
    const cloud = (share: number, lift: number) =>
      puffs.map(([x, y, size]) => oval(x + drift, y - lift, size * share, size * share * 0.6)).join('');
    // At depth 4 the cloud covers the hooves. The white copy is 80 percent as large and 3 higher,
    // which leaves a bluish rim underneath.
    ink.at(4).shape(cloud(1, 0), '#d4e0f6', { line: 0, shade: 0 });
    ink.detail(fill(cloud(0.8, 3), '#ffffff'));
  }

  const leg = (x: number, lead: number, depth: number) => {
    const fore = x > 0 ? 1 : -1;
    // A leap spreads the legs: fore legs go 20 forward and hind legs 20 back at leap 1. The sign
    // comes from x, so a fore leg must have a positive one.
    const stride = 16 * sin(phase + lead) * (motion.lively ? 1.3 : 0.1) + fore * 20 * leap;
    // Just the positive half of the cosine lifts the hoof, so it rises during the forward swing
    // and stays down on the way back.
    const lift = 14 * Math.max(0, leap) + (motion.lively ? 6 * Math.max(0, cos(phase + lead)) : 0);
    const tone = depth < 0 ? darker(coat, 0.2) : coat;
    const joints = points`${x},-54 ${x - fore * 3 + stride * 0.4},${-30 - lift} ${x + stride},${-7 - lift}`;
    ink
      .at(depth)
      .shape(limb(joints, [17, 9, 8]), tone)
      .shape(oval(x + stride + 1, -5 - lift, 6, 5), gold);
  };
  // Leads of 180 and 200, and of 0 and 20, pair each far leg with the near leg diagonally
  // opposite. The 20 degrees between them keep a pair from moving in perfect unison.
  leg(-26, 180, -2);
  leg(20, 0, -2);
  const tail = points`-38,-70 -54,-66 ${-66 - drift},-52 ${-74 - drift * 2},-30`;
  ink.at(-1).shape(limb(tail, [10, 18, 16, 4]), violet, { shade: [-3, -3] });
  const dapples = tuples`-24,-74,4 -10,-78,3 -16,-64,3 2,-72,3.500`.map(([x, y, size]) =>
    fill(oval(x, y, size), gold, 0.7),
  );
  ink.at(0).shape(curve(points`-42,-62 -34,-80 -4,-80 20,-86 32,-70 24,-50 -6,-48 -34,-46`), coat, {
    shade: [-4, -6],
    inside: dapples.join(''),
  });
  leg(-32, 20, 0.5);
  leg(14, 200, 0.5);

  const [x, y] = [42 + 14 * blow, -112 + 16 * blow + drift * 0.4];
  ink.at(1).shape(limb(points`14,-72 26,-90 ${x - 6},${y + 8}`, [34, 24, 20]), coat, { shade: [-4, -3] });
  const mane = points`-4,4 -18,10 -14,20 -28,28 -20,38 -30,52 -6,48 4,30 8,12`;
  ink.at(1.5).shape(polygon(moved(mane, x - 8, y)), violet, { shade: [-3, -4] });
  for (const [at, depth, size] of tuples`6,1.700,0.88 -6,3,1`) {
    // Scales around the antler's root before moving, so the smaller far antler still sits on the
    // head.
    const place = (spots: Point[]) =>
      moved(
        spots.map(([dx, dy]): Point => [dx * size, dy * size]),
        x + at,
        y - 10,
      );
    const beam = place(points`0,0 -16,-14 -20,-34 -6,-52`);
    const tines = [points`-15,-14 -32,-20 -38,-32`, points`-20,-32 -34,-42 -34,-52`, points`-14,-10 2,-20 6,-34`].map(
      place,
    );
    ink.at(depth).shape(limb(beam, [8, 8, 7, 3]), gold, { shade: [-1, -2] });
    for (const tine of tines) ink.shape(limb(tine, [6, 5, 2]), gold, { shade: [-1, -1] });
    // Picks the end of the beam and of the first and last tine by index. Adding a point to those
    // lines means changing these numbers too.
    for (const [tipX, tipY] of [beam[3], tines[0][2], tines[2][2]])
      ink.detail(light(tipX, tipY, 11, '#fff0a0', 0.9) + fill(oval(tipX, tipY, 2.6), '#ffffff'));
  }
  ink.at(2).shape(polygon(moved(points`-12,-6 -34,-12 -14,4`, x, y)), coat, {
    shade: [-1, -2],
    inside: fill(oval(x - 20, y - 5, 8, 3), '#f0a08a'),
  });
  const head = moved(points`-16,2 -12,-13 4,-15 18,-6 30,2 29,11 14,12 -8,14`, x, y);
  ink.shape(curve(head), coat, {
    shade: [-3, -4],
    inside:
      fill(oval(x + 25, y + 6, 8, 8), '#ffe0a0') +
      eye(x + 5, y - 2, 5.4, motion, '#8a5ad8', false) +
      cheek(x + 2, y + 8, 4, 3),
  });
  ink.detail(
    fill(oval(x + 27, y + 3, 2.4, 2), outlineColor) + stroke(`M${x + 16} ${y + 9}q6 2 10-1`, outlineColor, 1.8),
  );
};
