/*
 * Draws a four-legged animal from any heading, as flat shapes sorted by depth. Its parts are laid
 * out in space as forward, sideways and up, with the ground at 0 and the trunk around the origin.
 * One projector for the view turns those places into screen x, screen y and a depth, where greater
 * means nearer. Gait moves the back up and down, and nearly everything hangs from that height, so
 * trunk, tail, saddle and head rise together while the feet keep to the ground. Since depth
 * decides what covers what, the offsets between the parts matter more than the order in which they
 * are drawn.
 */
import {
  clamp,
  cos,
  curve,
  darker,
  fill,
  lerp,
  lighter,
  limb,
  outlineColor,
  oval,
  type Point3,
  polygon,
  projector,
  sin,
  stroke,
  tuples,
} from '../draw';
import type { View } from '../human/human';
import { Ink } from '../ink';
import { drawMarks, type Marks } from './coat';
import { drawBrush, drawCollar, drawFace, drawPaw } from './fur';

/** An animal on four legs that can be seen from all sides: mounts, and companions that walk along. */
export interface Quadruped {
  coat: string;
  belly: string;
  /**
   * Also used, darkened, for the hooves.
   */
  mane: string;
  /** Height of the back, length of the trunk, and thickness. */
  height: number;
  length: number;
  girth: number;
  neck: number;
  head: number;
  /**
   * How far the muzzle reaches beyond 0.7 of the head; the bridle is placed by it as well.
   */
  snout: number;
  ears: 'pointed' | 'round' | 'long' | 'none';
  horn?: 'antlers' | 'single' | 'bull';
  /**
   * More than a shape: hair also marks the animal that keeps its mane in front of the neck when
   * half turned to the viewer, and that gets a blaze and a forelock from the front.
   */
  tail: 'hair' | 'bush' | 'thin' | 'curl' | 'stub';
  /**
   * Its colour, but its presence also shortens the steps towards the viewer, lowers the head
   * there, makes the eyes smaller and adds a bridle to an animal without fur.
   */
  saddle?: string;
  wings?: string;
  eyes?: string;
  marks?: Marks;
  /** Thick, in a collar of that colour: a wolf, on paws and with a wolf's face. */
  fur?: string;
  /** Burns round the hooves and at the tail's end. */
  fire?: string;
  /** A dome on the back, in which the rider sits. */
  shell?: string;
  /** A key that winds up the clockwork. */
  key?: string;
}

export interface Gait {
  /** Degrees through one round of steps. */
  phase: number;
  /** 0 stands, 1 gallops. */
  pace: number;
}

/**
 * The heading is 0 when the animal looks to the right, 90 when it faces the viewer and -90 when it
 * goes away.
 */
export function drawQuadruped(animal: Quadruped, { phase, pace }: Gait, { heading, pitch }: View) {
  const ink = new Ink();
  // At a gallop the back rises by up to 5, twice in a round. Standing, only the second part is
  // left, a breath of 0.8 up and down.
  const bounce = Math.abs(sin(phase)) * 5 * pace + (1 - pace) * sin(phase) * 0.8;
  const project = projector(heading, pitch);
  const { height, length, girth } = animal;
  const back = height + bounce;
  // Under a rider who comes up to the viewer or goes away from him, long steps would reach out of the ground.
  const stride = animal.saddle ? 34 * (1 - 0.6 * clamp((Math.abs(sin(heading)) - 0.8) / 0.2)) : 34;
  // Each row is front or back, side, and lead in degrees. Legs diagonally opposite are only 20
  // degrees apart and the two pairs half a round, so the animal trots on crossed legs.
  for (const [end, side, lead] of tuples`-1,-1,180 -1,1,20 1,-1,0 1,1,200`) {
    const swing = stride * pace * sin(phase + lead);
    // The cosine is positive just while the swing grows, so a foot is raised on its way forward
    // and stays down while it goes back. Swapping the two functions would make it slide.
    const lift = Math.max(0, cos(phase + lead)) * 9 * pace;
    const hip: Point3 = [end * length * 0.42, side * girth * 0.5, back - girth * 0.4];
    const foot: Point3 = [hip[0] + swing * 0.7, hip[1], 4 + lift];
    // Halfway down the leg and pushed forward, by 2 at rest and 7.4 at the full lift of 9, so that
    // the leg bends as it is raised.
    const knee: Point3 = [lerp(hip[0], foot[0], 0.5) + lift * 0.6 + 2, hip[1], lerp(hip[2], foot[2], 0.5)];
    const joints = [hip, knee, foot].map(project);
    // Legs on the far side are darkened, which keeps them apart from the near ones.
    const color = joints[0][2] < -2 ? darker(animal.coat, 0.22) : animal.coat;
    // Set 6 behind its hip, so that the top of the leg slips under the trunk, which lies at 0,
    // unless the hip is well in front.
    ink.at(joints[0][2] - 6).shape(limb(joints, [girth * 0.62, girth * 0.42, girth * 0.36]), color, { shade: [-2, 0] });
    if (animal.fur) drawPaw(ink, joints[2], girth * 0.24, animal.belly);
    else ink.shape(oval(joints[2][0], joints[2][1] + 1, girth * 0.24, 4), darker(animal.mane, 0.2), { shade: 0 });
    if (animal.fire) drawFlame(ink, joints[2], 0.9 + 0.2 * sin(phase * 2 + lead), animal.fire);
  }

  drawTail(ink, animal, project, back, phase, pace);
  drawTrunk(ink, animal, project, back, { heading, pitch });
  if (animal.shell) drawShell(ink, animal, project, back, heading);
  if (animal.key) drawKey(ink, animal, animal.key, project, back, phase);
  // Wing tips travel 6 up and down when standing and 12 at a gallop.
  if (animal.wings) drawWings(ink, animal.wings, project, back, girth, 6 * sin(phase) * (1 + pace));
  if (animal.saddle) drawSaddle(ink, animal.saddle, project, back, girth);
  // The phase is multiplied by the pace, so at pace 0 the head does not nod.
  drawHead(ink, animal, project, back, heading, phase * pace);
  return ink.svg();
}

export type Project = (place: Point3) => Point3;

/** Haunch, ribs and chest as one smooth body. */
function drawTrunk(ink: Ink, animal: Quadruped, project: Project, back: number, view: View) {
  const { length, girth, coat, belly, marks } = animal;
  const spine = [project([-length * 0.42, 0, back - girth * 0.2]), project([length * 0.4, 0, back - girth * 0.16])];
  const balls = spine.map(([x, y]) => oval(x, y, girth * 0.74));
  const [x, y] = project([0, 0, back - girth * 0.95]);
  // The two ends of the spine draw together on the screen as the animal turns to the viewer, and
  // the light belly shrinks with them, down to 0.4 of the girth.
  const stretch = Math.abs(spine[1][0] - spine[0][0]) * 0.6 + girth * 0.4;
  // Two balls joined by a limb nearly as thick as they are, 1.44 girths against 1.48, so no dent
  // shows between haunch and chest.
  const body = balls.join('') + limb(spine, [girth * 1.44, girth * 1.44], false);
  const trunk = { length, girth, middle: back - girth * 0.18 };
  const inside =
    fill(oval(x, y, stretch, girth * 0.4), belly, 0.85) + (marks ? drawMarks(marks, trunk, project, view) : '');
  ink.at(0).shape(body, coat, { line: 0, shade: [-2, -4], inside });
}

/** Licks up behind a place. */
function drawFlame(ink: Ink, [x, y]: readonly number[], size: number, color: string) {
  // Starts at the given place and rises 18 times the scale. It sets no depth, so the flame goes
  // with the hoof or tail drawn just before it.
  const tongue = (scale: number) =>
    limb(
      [
        [x, y],
        [x - 3 * scale, y - 8 * scale],
        [x - 1 * scale, y - 18 * scale],
      ],
      [13 * scale, 9 * scale, 1],
    );
  ink.shape(tongue(size), color, { line: 0, shade: 0 }).detail(fill(tongue(size * 0.55), lighter(color, 0.75)));
}

/** A dome with a rim, each of its fields in the colour of the marks. */
function drawShell(
  ink: Ink,
  { shell = '', marks, length, girth }: Quadruped,
  project: Project,
  back: number,
  heading: number,
) {
  // Half the width of an oval base seen from this heading: 0.66 of the length from the side, 1.05
  // of the girth from the front. The next line takes the other axis and flattens it to 0.42, as if
  // seen slightly from above.
  const wide = Math.hypot(length * 0.66 * cos(heading), girth * 1.05 * sin(heading));
  const deep = Math.hypot(length * 0.66 * sin(heading), girth * 1.05 * cos(heading)) * 0.42;
  const [x, y] = project([-2, 0, back - girth * 0.42]);
  const height = girth * 1.02;
  // The first arc goes over the top from left to right, the second returns along the near edge of
  // the base. The rim below follows that same near edge the other way.
  const dome = `M${x - wide} ${y}A${wide} ${height} 0 0 1 ${x + wide} ${y}A${wide} ${deep} 0 0 1 ${x - wide} ${y}z`;
  // Three six-sided fields across the dome, the outer two smaller and lower to suggest its curve.
  // As the inside of the dome's shape they are given together with it.
  const fields = [-0.62, 0, 0.62].map((share) => {
    const middle = x + share * wide;
    const size = wide * (share ? 0.24 : 0.3);
    const top = y - height * (share ? 0.36 : 0.42);
    const corners = [0, 60, 120, 180, 240, 300].map((turn) => [
      middle + size * cos(turn),
      top + size * 0.85 * sin(turn),
    ]);
    return (
      stroke(polygon(corners), marks?.color ?? lighter(shell), 4.5, 0.5) +
      stroke(polygon(corners), lighter(marks?.color ?? shell, 0.6), 2)
    );
  });
  ink.at(1).shape(dome, shell, { shade: [-3, -4], inside: fields.join('') });
  const rim = `M${x - wide} ${y}A${wide} ${deep} 0 0 0 ${x + wide} ${y}`;
  ink.detail(stroke(rim, outlineColor, 7) + stroke(rim, lighter(shell, 0.4), 4));
}

/** Behind the saddle, turning as it goes. */
function drawKey(ink: Ink, { length, girth }: Quadruped, color: string, project: Project, back: number, phase: number) {
  const [x, y, near] = project([-length * 0.56, 0, back + girth * 0.3]);
  const top = y - 17;
  // The handle narrows from 11 to 4 and back as it turns. Half the phase without its sign repeats
  // after 360 degrees, so the key joins up when a round of steps starts again.
  const wide = 4 + 7 * Math.abs(cos(phase / 2));
  ink.at(near).shape(
    limb(
      [
        [x, y],
        [x, top],
      ],
      [5, 5],
    ),
    darker(color, 0.3),
    { shade: 0 },
  );
  for (const side of [-1, 1])
    ink.shape(oval(x + side * wide * 0.8, top - 3, wide * 0.8, 7), color, { shade: [-1, -2] });
}

function drawTail(ink: Ink, animal: Quadruped, project: Project, back: number, phase: number, pace: number) {
  const wave = 6 * sin(phase) * (0.4 + pace);
  // Lies 0.6 girths behind the haunch's centre, inside its ball of 0.74, so that the tail's root
  // is hidden.
  const start = -animal.length * 0.42 - animal.girth * 0.6;
  if (animal.fur) {
    drawBrush(ink, animal, project, [start, 0, back], wave, pace);
    return;
  }
  if (animal.tail === 'curl' || animal.tail === 'stub') {
    const size = animal.tail === 'curl' ? 1 : 0.4;
    // Four places from the root up to the tip, each swaying further aside than the last. A stub is
    // the same bow at 0.4 of the size, and its tip ends 12.8 above the back instead of 32.
    const bow = tuples`${start},0,${back - 4} ${start - 14 * size},${wave},${back + 2 * size} ${start - 18 * size},${wave * 2},${back + 20 * size} ${start - 8 * size},${wave * 3},${back + 32 * size}`;
    const places = bow.map((place) => project(place as Point3));
    ink.at(places[1][2]).shape(limb(places, [9, 8, 7, 6]), animal.coat, { shade: [-1, -1] });
    if (size === 1) ink.shape(oval(places[3][0], places[3][1], 6.5), animal.mane, { shade: [-1, -1] });
    return;
  }
  // At a gallop the tail streams out: its reach grows from 12 to 26, and its end hangs 18 below
  // the back instead of 38.
  const stretch = 12 + pace * 14;
  const line =
    tuples`${start},0,${back} ${start - stretch * 0.6},${wave * 0.5},${back - 6 + pace * 8} ${start - stretch},${wave},${back - 22 + pace * 14} ${start - stretch * 1.2},${wave * 1.4},${back - 38 + pace * 20}`.map(
      (place) => project(place as Point3),
    );
  // Curl and stub have returned above, which is why this table can do without them.
  const widths = { hair: [8, 15, 15, 4], bush: [9, 20, 22, 5], thin: [5, 5, 5, 4] }[animal.tail];
  ink.at(line[1][2]).shape(limb(line, widths), animal.tail === 'thin' ? animal.coat : animal.mane, { shade: [-2, -2] });
  if (animal.fire) drawFlame(ink, line[3], 1.3, animal.fire);
}

/** Half open, so that they show on both sides of a rider. */
function drawWings(ink: Ink, color: string, project: Project, back: number, girth: number, beat: number) {
  for (const side of [-1, 1]) {
    const root = project([8, side * girth * 0.5, back]);
    // The near wing goes in front of the trunk at 8, the far one well behind it at -20.
    ink.at(root[2] > 0 ? 8 : -20);
    for (const [i, reach] of [46, 54, 56, 50].entries()) {
      // The feathers fan backwards at 58, 38, 18 and -2 degrees above the level. The beat is added
      // to the tip alone, so the wing turns about a fixed root.
      const tip = project([
        -reach * cos(58 - i * 20),
        side * (girth * 0.6 + 14 - i),
        back + reach * sin(58 - i * 20) + beat,
      ]);
      const middle = [lerp(root[0], tip[0], 0.6), lerp(root[1], tip[1], 0.6) - 4];
      ink.shape(limb([root, middle, tip], [7, 15, 6]), i % 2 ? color : lighter(color, 0.5), { shade: [-1, -2] });
    }
  }
}

function drawSaddle(ink: Ink, color: string, project: Project, back: number, girth: number) {
  const top = project([0, 0, back + girth * 0.42]);
  const [left, right] = [-1, 1].map((side) => project([0, side * girth * 0.74, back - girth * 0.3]));
  // When both flanks are about equally near, the animal faces the viewer or goes away, and the
  // saddle hangs down on both sides. Otherwise it runs from the top to the nearer flank.
  const seen =
    Math.abs(left[2] - right[2]) < girth * 0.5 ? [left, top, right] : [top, left[2] > right[2] ? left : right];
  // Counts from the end, so the top of the saddle gets 26 and the last flank 20, whether there are
  // three places or two.
  const widths = (...sizes: number[]) => sizes.slice(-seen.length);
  ink.at(Math.max(left[2], right[2]) + 2).shape(limb(seen, widths(18, 26, 20), false), color, { shade: [-3, -3] });
  const hem = seen.map(([x, y], i) => (i === 1 && seen.length === 3 ? [x, y] : [x, y + 1]));
  ink.detail(stroke(polygon(hem, false), '#ffd98a', 15) + stroke(polygon(hem, false), lighter(color, 0.25), 10));
}

function drawHead(ink: Ink, look: Quadruped, project: Project, back: number, heading: number, phase: number) {
  // Towards the viewer it reaches out and down: it would vanish behind a rider, who is always drawn on top.
  const bow = look.saddle ? clamp((sin(heading) - 0.8) / 0.2) : 0;
  // A copy with the head up to a quarter larger. The parts of the head below must be given this
  // one and not look, or they would not fit together.
  const animal = { ...look, head: look.head * (1 + 0.25 * bow) };
  const { length, girth, neck, head } = animal;
  const nod = sin(phase) * 3;
  const root: Point3 = [length * 0.45, 0, back];
  // With a neck of 40 the head sits 22 forward and 32 up; fully bowed it is 38 forward and only
  // 2.8 up, before the nod.
  const top: Point3 = [length * 0.45 + neck * lerp(0.55, 0.95, bow), 0, back + neck * lerp(0.8, 0.07, bow) + nod];
  const neckLine = [root, top].map(project);
  // The base depth for all of the head: neck at -1, ears about 2, most horns 2.5, muzzle 3, bridle
  // 3.4. It is above 0 towards the viewer and below 0 going away, which puts the head behind the
  // trunk.
  const depth = top[0] * sin(heading);
  ink.at(depth - 1).shape(limb(neckLine, [girth * 1.05, head * 1.3], false), animal.coat, { line: 0, shade: [-3, 0] });
  if (animal.fur) drawCollar(ink, animal, project, root, top);
  else drawMane(ink, animal, project, [root, top], heading);

  if (animal.ears !== 'none') for (const side of [-1, 1]) drawEar(ink, animal, project, top, side, depth);
  if (animal.horn) drawHorn(ink, animal, project, top, depth);
  const towards = sin(heading);
  if (animal.fur) drawFace(ink, animal, project, top, heading);
  else drawMuzzle(ink, animal, project, top, heading);
  if (animal.marks?.kind === 'stripes' && towards > -0.3) drawBrow(ink, animal.marks.color, project, top, head);
  for (const side of [-1, 1]) {
    const eye = project([top[0] + head * 0.42, side * head * 0.62, top[2] + head * 0.12]);
    // The nearer eye shows from the side, both from about 55 degrees towards the viewer, and
    // neither from behind.
    const seen = side * cos(heading) + towards * 0.9 > 0.15;
    if (!seen) continue;
    const [ex, ey] = eye;
    const size = head * (animal.saddle ? 0.22 : 0.27);
    // Offsets and sizes are shares of the eye's size, so dark rim, iris and the two glints keep
    // their proportions on any head.
    const dot = (dx: number, dy: number, width: number, height: number, color: string) =>
      fill(oval(ex + dx * size, ey + dy * size, size * width, size * height), color);
    const look = [
      dot(0, 0, 1, 1.35, outlineColor),
      dot(0, 0.45, 0.72, 0.75, animal.eyes ?? '#8a5a34'),
      dot(-0.3, -0.5, 0.42, 0.5, '#ffffff'),
      dot(0.35, 0.55, 0.2, 0.22, '#ffffff'),
    ];
    ink.detail(look.join(''));
  }
}

/**
 * True from about 64 to 116 degrees.
 */
const isFrontal = (heading: number) => sin(heading) > 0.9;

/** Down the neck, with the bridle of whoever is ridden. */
function drawMane(ink: Ink, animal: Quadruped, project: Project, [root, top]: Point3[], heading: number) {
  const { girth, head } = animal;
  const depth = top[0] * sin(heading);
  const crest = tuples`${root[0] - 12},0,${root[2] + girth * 0.3} ${lerp(root[0], top[0], 0.5) - 11},0,${lerp(root[2], top[2], 0.5) + girth * 0.34} ${top[0] - head * 0.75},0,${top[2] + head * 0.3} ${top[0] + head * 0.1},0,${top[2] + head * 0.82}`;
  const mane = crest.map((place) => project(place as Point3));
  // From the front the mane is put behind the neck, since it would otherwise hide the face.
  // Animals without a hair tail have it there as soon as they turn towards the viewer at all.
  const behind = isFrontal(heading) || (animal.tail !== 'hair' && sin(heading) > 0);
  ink.at(depth + (behind ? -2 : 3.2)).shape(limb(mane, [7, 15, 15, 8]), animal.mane, { shade: [-2, -3] });
  // Seen from the front or from well behind, the straps are left out. They are drawn before the
  // muzzle but lie deeper in front, at 3.4 against 3, and so stay visible.
  if (animal.saddle && !isFrontal(heading) && sin(heading) > -0.3) drawBridle(ink, animal, project, top, depth);
}

function drawMuzzle(ink: Ink, animal: Quadruped, project: Project, top: Point3, heading: number) {
  const { head, snout } = animal;
  const towards = sin(heading);
  const depth = top[0] * towards;
  const [x, y] = project(top);
  const muzzle = project([top[0] + head * 0.7 + snout, 0, top[2] - head * 0.42]);
  ink.at(depth + 3).shape(oval(x, y, head * 0.82, head * 0.78), animal.coat, { line: 0, shade: [-3, -4] });
  // Seen from further behind than this, only the round skull is drawn, without muzzle or nostrils.
  if (towards > -0.3) {
    ink.shape(limb([[x, y + 2], muzzle], [head * 1.2, head * 0.86]), animal.coat, { line: 0, shade: 0 });
    ink.shape(oval(muzzle[0], muzzle[1], head * 0.44, head * 0.38), animal.belly, { line: 0, shade: [-2, -2] });
    const apart = animal.saddle ? head * 0.24 : 4;
    const nostrils = [-1, 1].map((side) => project([top[0] + head + snout, side * apart, top[2] - head * 0.36]));
    ink.detail(nostrils.map(([nx, ny]) => fill(oval(nx, ny, 1.5, 2.1), outlineColor)).join(''));
    if (animal.tail === 'hair' && isFrontal(heading)) {
      // A blaze, and the forelock between the ears.
      const brow = project([top[0] + head * 0.6, 0, top[2] + head * 0.5]);
      ink.detail(fill(limb([brow, [x, y + 3], muzzle], [4, 7, 5]), lighter(animal.coat, 0.75)));
      ink.at(depth + 3.6).shape(
        limb(
          [
            [x, y - head * 0.9],
            [x + 2, y - head * 0.45],
            [x - 1, y - head * 0.05],
          ],
          [12, 10, 3],
        ),
        animal.mane,
        { shade: [-2, -2] },
      );
    }
  }
}

/** A tiger's sign between the eyes, and its whiskers' stripes. */
function drawBrow(ink: Ink, color: string, project: Project, top: Point3, head: number) {
  // Forward, right and up are shares of the head here, whereas the helpers of the same name for
  // ears and horns take plain lengths.
  const at = (forward: number, right: number, up: number) =>
    project([top[0] + forward * head, right * head, top[2] + up * head]);
  const strokes = [
    [at(0.5, 0, 0.74), at(0.66, 0, 0.4)],
    [at(0.48, -0.26, 0.66), at(0.62, -0.16, 0.5)],
    [at(0.48, 0.26, 0.66), at(0.62, 0.16, 0.5)],
    ...[-1, 1].map((side) => [at(0.1, side * 0.86, -0.1), at(0.42, side * 0.74, -0.18)]),
  ];
  ink.detail(strokes.map((line) => stroke(polygon(line, false), color, head * 0.13)).join(''));
}

/** Straps round muzzle and cheek, and the rein that leads back to the rider. */
function drawBridle(ink: Ink, { head, snout, saddle }: Quadruped, project: Project, top: Point3, depth: number) {
  // Takes up before aside. By default the straps lie on the one side that is near when the animal
  // looks to the right.
  const at = (forward: number, up: number, aside = head * 0.7) =>
    project([top[0] + forward * head, aside, top[2] + up * head]);
  const strap = (places: Point3[]) =>
    stroke(curve(places, false), outlineColor, 5) + stroke(curve(places, false), saddle, 2.8);
  // A head of 20 with a snout of 10 gives 0.75, so the strap moves forward with a longer snout.
  const muzzle = 0.5 + snout / head / 2;
  ink.at(depth + 3.4).detail(strap([at(muzzle + 0.06, 0), at(muzzle - 0.06, -0.28), at(muzzle - 0.16, -0.74)]));
  // Starts at the middle place of the muzzle's strap, so the two stay joined, and ends 2.2 heads
  // back at the rider.
  ink.detail(strap([at(muzzle - 0.06, -0.28), at(-0.6, -0.9), at(-2.2, -1.2)]));
}

function drawEar(ink: Ink, animal: Quadruped, project: Project, top: Point3, side: number, depth: number) {
  const { head } = animal;
  const length = { pointed: 0.75, round: 0.45, long: 1.2, none: 0 }[animal.ears] * head;
  const at = (forward: number, right: number, up: number) =>
    project([top[0] + forward, top[1] + side * right, top[2] + up]);
  const [x, y] = at(-2, head * 0.5, head * 0.75);
  // A round ear is a plain disc about one place. The others are a triangle whose tip stands higher
  // by the ear's length, 15 on a head of 20 when pointed and 24 when long.
  const path =
    animal.ears === 'round'
      ? oval(x, y, length * 0.75)
      : polygon([
          at(head * 0.28, head * 0.2, head * 0.6),
          at(-head * 0.16, head * 0.56, head * 0.62 + length),
          at(-head * 0.46, head * 0.6, head * 0.45),
        ]);
  ink.at(depth + 2 + side * 0.1).shape(path, animal.coat, { shade: [-1, -1] });
}

function drawHorn(ink: Ink, animal: Quadruped, project: Project, top: Point3, depth: number) {
  const { head } = animal;
  const at = (forward: number, right: number, up: number) => project([top[0] + forward, right, top[2] + up]);
  // A single horn goes in front of the skull at 3, while bull's horns and antlers go behind it, so
  // that their roots are covered.
  ink.at(depth + (animal.horn === 'single' ? 3.3 : 2.5));
  if (animal.horn === 'single') {
    ink.shape(
      polygon([at(head * 0.3, -4, head * 0.6), at(head * 0.8, 0, head * 1.9), at(head * 0.4, 5, head * 0.62)]),
      '#ffe9b0',
    );
    return;
  }
  if (animal.horn === 'bull') {
    for (const side of [-1, 1]) {
      const bow = [
        at(0, side * head * 0.5, head * 0.5),
        at(2, side * head * 1.2, head * 0.7),
        at(8, side * head * 1.25, head * 1.5),
      ];
      ink.shape(limb(bow, [8, 7, 2]), '#ffe9c0', { shade: [-1, -1] });
    }
    return;
  }
  // Reached by antlers, as the other two kinds have returned. On each side a beam bends back and
  // then forward, and the tine starts 1.1 heads up, on the beam's lower stretch, so that it looks
  // grown from it.
  for (const side of [-1, 1]) {
    const beam = [at(0, side * 6, head * 0.6), at(-6, side * 14, head * 1.3), at(2, side * 20, head * 1.9)];
    const tine = [at(-4, side * 12, head * 1.1), at(8, side * 14, head * 1.5)];
    ink.shape(limb(beam, [5, 5, 3]), '#d9b078', { shade: 0 }).shape(limb(tine, [4, 3]), '#d9b078', { shade: 0 });
  }
}
