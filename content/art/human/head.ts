/*
 * Draws a head into a shared Ink: face, hair, beard, halo and hat. Features have their places by
 * angle and height in degrees, with angle 0 at the middle of the face; one projection turns these
 * into a screen place and a nearness, which decides what shows and how deep it lies. Outlines are
 * built from screen angles instead, and hair cap and hats close a projected line with a stretch of
 * that outline. The depths must keep their order: halo -60, face 20, hair cap 21, beard 22, most
 * hats from 23.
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
  moved,
  outlineColor,
  oval,
  type Point,
  type Point3,
  points,
  polygon,
  range,
  round,
  sin,
  stroke,
  tuples,
} from '../draw';
import type { Ink } from '../ink';
import { drawHalo, hats, type Skull } from './hats';
import type { Look } from './look';
import { Face } from './pose';
import type { Skeleton } from './skeleton';

const radius = 35;

/** Angle and height of the hairline, once round the head. */
const hairlines: Record<'man' | 'woman', Point[]> = {
  man: points`-180,-46 -112,-44 -92,-34 -84,-36 -76,2 -62,-4 -52,22 -34,2 -22,26 -4,8 8,30 28,8 42,24 62,-3 76,4 84,-36 92,-34 112,-44 180,-46`,
  woman: points`-180,-50 -110,-52 -92,-54 -82,-48 -74,0 -60,4 -36,15 -14,12 6,34 16,14 40,15 60,4 74,0 82,-48 92,-54 110,-52 180,-50`,
};

/** A ball on which hairline, eyes and mouth have their places by angle and height. */
export class Head {
  /**
   * Centre of the ball on the screen, from which all places are measured. drawHuman hands it out
   * as it is, before its own roll and squash are applied.
   */
  readonly x: number;
  readonly y: number;
  private readonly tilt: number;

  constructor(
    private readonly ink: Ink,
    private readonly look: Look,
    private readonly bones: Skeleton,
  ) {
    const { pose, heading, pitch } = bones;
    const neck = bones.onBody(1, 0, 36);
    this.tilt = pose.nod + pose.lean * 0.45;
    // A nod shifts the head along the heading, so it shows in full from the side and not at all
    // from the front: a tilt of 30 gives 6 to the right at heading 0, and 0 at heading 90.
    this.x = neck[0] + sin(this.tilt) * 12 * cos(heading);
    this.y = neck[1] - 25 * cos(pitch);
  }

  draw() {
    const bald = this.look.style === 'bald' || this.look.style === 'skull';
    // Needed before the face, which uses the same path for the shadow that the hair throws on the
    // skin.
    const hair = this.hairCap();
    this.face(bald ? '' : hair);
    if (!bald) this.ink.at(21).shape(hair, this.look.hair, { shade: [-4, -5], inside: this.strands() + this.shine() });
    if (this.look.beard) this.beard();
    this.hangingHair();
    if (this.look.halo) drawHalo(this.ink, this.x, this.y, this.look.accent);
    // Hats get the head's own projection, so they follow each tilt and turn. At heading 90 without
    // a turn, front is 0 and the face looks at the viewer; at heading 0 it is 90, a side of the
    // head.
    const skull: Skull = {
      front: 90 - this.bones.heading - this.turn,
      at: (angle, height, distance) => this.at(angle, height, distance),
      above: (line, distance) => this.above(line, distance),
    };
    if (this.look.hat) hats[this.look.hat](this.ink, this.look, skull);
    this.look.adorn?.(this.ink, skull, this.bones);
  }

  /** Against the hips. */
  private get turn() {
    const { turn, look } = this.bones.pose;
    return turn * 0.4 + look;
  }

  /**
   * Tilts the place in the plane of forward and up, then lets the skeleton project it with the
   * head's own turn. A positive tilt brings the crown forward: at 30 it goes from [0, 0, 1] to
   * [0.5, 0, 0.87]. The distance moves the point outwards but leaves the nearness alone, so
   * thresholds mean the same for hair and for things that stand off the head.
   */
  private at(angle: number, height: number, distance = 1): Point3 {
    const forward = cos(height) * cos(angle);
    const up = sin(height);
    const { pitch } = this.bones;
    const turned: Point3 = [
      forward * cos(this.tilt) + up * sin(this.tilt),
      cos(height) * sin(angle),
      up * cos(this.tilt) - forward * sin(this.tilt),
    ];
    const [x, y, near] = this.bones.project(turned, this.turn);
    return [
      this.x + x * radius * distance * jaw(y),
      this.y + y * radius * distance * 0.92,
      near * cos(pitch) + up * sin(pitch),
    ];
  }

  /** The outline of the head as seen, by the angle on the screen. */
  private rim(angle: number, distance = 1): Point {
    // Uses the same jaw and the same 0.92 as the projection; if one changes without the other,
    // features slip off the outline.
    const y = sin(angle);
    return [this.x + cos(angle) * radius * distance * jaw(y), this.y + y * radius * distance * 0.92];
  }

  private rimArc(distance: number, from = 0, to = 360) {
    return range(25, (i) => this.rim(lerp(from, to, i / 24), distance));
  }

  /** The hair above the visible part of the hairline. */
  private hairCap() {
    return this.above(this.visibleHairline(), 1.09);
  }

  /**
   * Closes the line with an arc over the top of the head, from the line's last point back to its
   * first. The flattening by 0.92 is undone first, because rim takes its angle before flattening.
   */
  private above(line: Point3[], distance: number) {
    const angleOf = ([x, y]: Point3) => (Math.atan2((y - this.y) / 0.92, x - this.x) * 180) / Math.PI;
    const first = line[0];
    const last = line[line.length - 1];
    let from = angleOf(last);
    let to = angleOf(first);
    // Screen angles grow clockwise, with the top at -90 or 270. From left to right, ends at 170
    // and 10 give an arc from 10 down to -190; from right to left, 170 up to 370. Both pass the
    // top; without the added or taken 360 the arc could run under the chin.
    if (first[0] < last[0]) {
      if (from > 90) from -= 360;
      while (to > from) to -= 360;
    } else {
      if (from < 0) from += 360;
      while (to < from) to += 360;
    }
    return polygon([...line, ...this.rimArc(distance, from, to)]);
  }

  private visibleHairline() {
    const marks = hairlines[this.look.lashes ? 'woman' : 'man'];
    const line: Point3[] = [];
    for (let i = 0; i < marks.length - 1; i++) {
      const [from, to] = [marks[i], marks[i + 1]];
      // Five points for each stretch, without its end, which the next stretch begins with. The
      // last mark, 180, is the same place as -180, so nothing is doubled.
      for (let share = 0; share < 1; share += 0.2) {
        line.push(this.at(lerp(from[0], to[0], share), lerp(from[1], to[1], share), 1.04));
      }
    }
    // Begins the list where the hairline comes into view, so that the seam at the nape doesn't
    // split the visible run. For the first point, at(-1) looks back to the last one.
    const start = line.findIndex(([, , near], i) => near > 0 && line.at(i - 1)![2] <= 0);
    return [...line.slice(start), ...line.slice(0, start)].filter(([, , near]) => near > 0);
  }

  private face(hair: string) {
    const { skin } = this.look;
    // The hair's own path, moved down a little. An empty path, as the bald and the skull have,
    // leaves out both this shadow and the blush.
    const shade = hair && `<path d="${hair}" fill="${darker(skin, 0.22)}" transform="translate(1 5)"/>`;
    const blush = [-1, 1]
      .map((side) => this.at(side * 46, -33))
      .filter(([, , near]) => hair && near > 0.2)
      .map(([x, y]) => fill(oval(x, y, 5, 3.2), '#ff7a6b', 0.4));
    const inside = [
      shade,
      ...blush,
      ...(this.look.freckles ? this.freckles() : []),
      this.eye(-1),
      this.eye(1),
      this.mouth(),
    ].join('');
    this.ink.at(20).shape(curve(this.rimArc(1)), skin, { shade: [-3, -3], inside });
  }

  private freckles() {
    const places = tuples`40,-27 52,-29 46,-35 -40,-27 -52,-29 -46,-35`.map(([angle, height]) =>
      this.at(angle, height),
    );
    return places
      .filter(([, , near]) => near > 0.2)
      .map(([x, y]) => fill(oval(x, y, 1.1), darker(this.look.skin, 0.55), 0.8));
  }

  private eye(side: number) {
    const [x, y, near] = this.at(side * 28, -15);
    if (near < 0.12) return '';
    // Squeezes the eye as it nears the edge of the ball: 21 from the centre gives 0.8, so the
    // white is 5.28 wide to each side instead of 6.6. It stops at 0.45 to stay readable.
    const narrow = Math.max(0.45, Math.sqrt(1 - ((x - this.x) / radius) ** 2));
    const place = (dx: number, dy: number): Point => [x + dx * narrow, y + dy];
    const dot = (dx: number, dy: number, width: number, height: number, color: string, alpha = 1) =>
      fill(oval(x + dx * narrow, y + dy, width * narrow, height), color, alpha);
    const { face } = this.bones.pose;
    // Comes before the other faces, so a skull keeps its sockets whatever the pose; being hurt
    // only puts out the ember.
    if (this.look.style === 'skull') {
      const ember = face === Face.hurt ? '' : fill(oval(x + 1.5, y, 2.6 * narrow, 3), this.look.eyes);
      return dot(0, 0, 7.5, 8.5, outlineColor) + ember;
    }
    if (face === Face.hurt) {
      return stroke(polygon([place(-5 * side, -4), place(3 * side, 0), place(-5 * side, 4)], false), outlineColor, 2.2);
    }
    if (face === Face.happy) {
      return stroke(curve([place(-5, 2), place(0, -3), place(5, 2)], false), outlineColor, 2.4);
    }
    if (this.look.eyePatch && side < 0) return this.patch(x, y, narrow);
    // The sign of side mirrors the slope, so both brows drop towards the nose. With side 1 the
    // ends lie at -15.6 and -10.4, otherwise both at -13.
    const frown = face === Face.shout || this.look.grim ? side * 2.6 : 0;
    const lid = [place(-6.8, -4.6), place(-3.6, -8.6), place(3.6, -8.6), place(6.8, -4.6)];
    const lash = polygon([place(-6.6 * side, -5.4), place(-9.8 * side, -7)], false);
    const brow = curve([place(-5, -13 - frown), place(5, -13 + frown)], false);
    return [
      dot(0, 0, 6.6, 9, '#fffaf2'),
      dot(0.6, 0.4, 5.5, 8.4, outlineColor),
      dot(0.6, 3.6, 4.2, 4.6, this.look.eyes),
      dot(-1.2, -3.4, 2.2, 2.7, '#ffffff'),
      dot(2.6, 4, 1.2, 1.3, '#ffffff', 0.9),
      stroke(curve(lid, false), outlineColor, 2.8),
      this.look.lashes ? stroke(lash, outlineColor, 2) : '',
      stroke(brow, darker(this.look.hair, 0.5), 2),
    ].join('');
  }

  private patch(x: number, y: number, narrow: number) {
    const [back, front] = [this.at(-90, 8), this.at(50, 24)];
    const strap = stroke(polygon([back, [x, y - 4], front], false), outlineColor, 3.4);
    return strap + fill(oval(x, y, 9 * narrow, 10), outlineColor) + stroke(oval(x, y, 6 * narrow, 7), '#6a5a66', 1.4);
  }

  private mouth() {
    const [x, y, near] = this.at(0, -40);
    const { face } = this.bones.pose;
    if (near < 0.1) return '';
    if (this.look.style === 'skull') {
      const teeth = `M${round(x - 8)} ${round(y + 2)}h16m-12-3v6m4-6v6m4-6v6`;
      const nose = polygon(moved(points`0,-12 -2.5,-7 2.5,-7`, x, y));
      return stroke(teeth, outlineColor, 1.5) + fill(nose, outlineColor);
    }
    if (face === Face.shout || face === Face.happy) {
      const open = oval(x, y, 4, 4.6);
      return fill(open, '#8c2f3a') + stroke(open, outlineColor, 1.3);
    }
    // Screen y grows downwards: corners at 2 and a middle at -1 make the mouth droop, -1 and 1.2
    // make it smile.
    const [corner, middle] = face === Face.hurt || this.look.grim ? [2, -1] : [-1, 1.2];
    return stroke(curve(moved(points`-4,${corner} 0,${middle} 4,${corner}`, x, y), false), outlineColor, 1.8);
  }

  private strands() {
    const angles = [-62, -34, -4, 28, 62, 105, 140, 180, 220, 255];
    return angles
      .map((angle) => [this.at(angle, 52), this.at(angle * 1.03, 30), this.at(angle * 1.05, 14)])
      .filter(([, middle]) => middle[2] > 0.1)
      .map((line) => stroke(curve(line, false), darker(this.look.hair, 0.5), 1.3, 0.75))
      .join('');
  }

  private shine() {
    // Angles on the screen, not on the head, so the gleam stays at the upper left however the head
    // turns. The inner edge runs backwards to close the crescent.
    const outer = [-150, -130, -110, -88].map((angle) => this.rim(angle, 0.8));
    const inner = [-90, -112, -132, -148].map((angle) => this.rim(angle, 0.66));
    return fill(curve([...outer, ...inner]), lighter(this.look.hair, 0.35), 0.7);
  }

  private beard() {
    const [x, y, near] = this.at(0, -40);
    if (near <= 0) return;
    const left = this.at(44, -38);
    const right = this.at(-40, -42);
    const path = curve([
      left,
      [x - 8, y + 7],
      [x + 6, y + 7],
      right,
      [x + 8, y + 24],
      [x + 3, y + 46],
      [x - 12, y + 26],
    ]);
    this.ink.at(22).shape(path, this.look.hair, { shade: [-3, -2] });
  }

  private hangingHair() {
    const { accent, hair } = this.look;
    const both = (one: (side: number) => void) => [-1, 1].forEach(one);
    // Short, bald and skull have no case, as nothing hangs from them.
    switch (this.look.style) {
      case 'long':
        // These pairs aren't places but an angle and a length; 232 and 205 mirror 128 and 155.
        for (const [angle, length] of points`128,53 232,53 155,63 205,63 180,66`) {
          this.lock(angle, -8, length, [24, 28, 25, 17, 4], { distance: 0.86 });
        }
        both((side) => this.lock(side * 74, 0, 44, [9, 10, 8, 3]));
        break;
      case 'tail':
        this.lock(180, 52, 78, [10, 17, 16, 13, 4], { distance: 1.1, outward: 0.9 });
        this.ball(180, 56, 1.12, 6, accent);
        break;
      case 'knot':
        this.ball(180, 78, 1.25, 11, hair);
        this.ball(180, 78, 1.1, 6.5, accent);
        this.lock(180, 70, 40, [4, 6, 6, 5], { color: accent, distance: 1.1, outward: 0.8 });
        break;
      case 'buns':
        both((side) => {
          this.ball(side * 105, 48, 1.2, 12.5, hair);
          this.ball(side * 98, 38, 1.14, 4.5, accent);
          this.lock(side * 82, 2, 40, [9, 10, 8, 3]);
        });
        break;
      case 'twin':
        both((side) => {
          this.lock(side * 112, 34, 66, [9, 17, 17, 13, 4], { distance: 1.08, outward: 0.7 });
          this.ball(side * 112, 36, 1.1, 5.5, accent);
        });
        break;
    }
  }

  /** Falls from a place on the head and gives way to the wind. */
  private lock(angle: number, height: number, length: number, widths: number[], options: LockOptions = {}) {
    const { color = this.look.hair, distance = 1, outward = 0 } = options;
    const { wind } = this.bones.pose;
    const root = this.at(angle, height, distance);
    // Where the person's back points on the screen; the wind blows hair that way.
    const back = this.bones.project([-1, 0, 0])[0];
    // What is tied at the crown hangs down the side that its angle tells.
    const near = height > 45 ? this.at(angle, 0)[2] : root[2];
    // Locks in front lie over the face but under the cap: height 2 and nearness 0.9 give 20.68.
    // Those tied above 30 lie over the cap, and those behind the head go far back.
    const depth = near > -0.12 ? (height > 30 ? 22 : 20.5) + near * 0.2 : -40 + near;
    const points = widths.map((_, i): Point => {
      const share = i / (widths.length - 1);
      // Wind counts by the square of the share, so the root stays put and the tip swings most. The
      // sines take radians: the outward bow swells and eases along the lock. At least two widths
      // are needed, or the share is 0 / 0.
      const x = root[0] + (root[0] - this.x) * outward * Math.sin(share * 2) + back * wind * share * share;
      // Wind also shortens the fall: at 30 a length of 66 drops only 44.
      const fall = length * share * (1 - Math.abs(wind) / 90);
      return [x, root[1] + fall - outward * 12 * Math.sin(share * 3)];
    });
    this.ink.at(depth).shape(limb(points, widths), color, { shade: [-3, -3] });
  }

  private ball(angle: number, height: number, distance: number, size: number, color: string) {
    const [x, y, near] = this.at(angle, height, distance);
    this.ink.at(near > -0.1 ? 22 : 15).shape(oval(x, y, size), color, { shade: [-2.5, -3] });
  }
}

interface LockOptions {
  color?: string;
  distance?: number;
  outward?: number;
}

/** The lower half of the face grows narrower. */
function jaw(y: number) {
  // Starts at 1.03 where the upper half ends, so the outline has no step, and narrows to 0.93 at
  // the chin.
  return y > 0 ? 1.03 - 0.1 * clamp(y) ** 2 : 1.03;
}
