/*
 * Paints a posed skeleton in its clothes, piece by piece, at depths where a higher number lies
 * nearer to the viewer. The trunk sits at 0 and the legs around -30, while cape and quiver go in
 * front of the trunk or behind it, depending on whether the back shows. The robe is a stack of
 * elliptic rings: a place is given by angle and height, worked out between two rings and handed to
 * the skeleton to become a point on the drawing. Outline, folds, belt and plate all go through
 * that one step, so they turn and bend together.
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
  type Point,
  points,
  polygon,
  range,
  stroke,
  tuples,
} from '../draw';
import type { Ink } from '../ink';
import type { Look, Robe } from './look';
import type { Arm, Leg, Skeleton } from './skeleton';

/** Draws all that covers the body, from the boots to the cape. */
export function drawBody(ink: Ink, look: Look, bones: Skeleton) {
  bones.legs.forEach((leg, i) => {
    // In the saddle, a leg whose hip lies further off than -12 is hidden by the mount and is left
    // out altogether.
    const beyondMount = bones.pose.astride > 0 && leg[0][2] < -12;
    // The knee's depth decides which leg is in front, and the small share of i settles a tie in
    // favour of the second.
    if (!beyondMount) drawLeg(ink, look, leg, -30 + leg[1][2] * 0.5 + i * 0.1);
  });
  // Built once for this pose, then asked again below whether the back, at 180 degrees, can be
  // seen.
  const trunk = new Trunk(look, bones);
  ink.at(0).shape(trunk.outline(), look.robe, { shade: [-4, -2], inside: trunk.decoration() });
  for (const arm of bones.arms) drawArm(ink, look, arm);
  if (look.cape) drawCape(ink, look, bones, trunk.shows(180));
  if (look.quiver) drawQuiver(ink, look, bones, trunk.shows(180));
  if (look.shield) drawShield(ink, look, bones.arms[0]);
}

function drawLeg(ink: Ink, look: Look, [hip, knee, ankle, toe]: Leg, depth: number) {
  const shin: Point = [lerp(knee[0], ankle[0], 0.35), lerp(knee[1], ankle[1], 0.35)];
  // The heel lies behind the ankle by 35 percent of the way to the toe: a toe 10 ahead puts it 3.5
  // back.
  const heel: Point = [ankle[0] - (toe[0] - ankle[0]) * 0.35, ankle[1]];
  // The depth set here holds for the shapes that follow, so boots and greave are laid over the leg
  // in the order of the calls.
  ink.at(depth).shape(limb([hip, knee, ankle], [18, 15, 12]), look.legs);
  ink.shape(limb([shin, ankle], [15.5, 14], false), look.boots, { shade: [-2, 0] });
  ink.shape(limb([heel, toe], [13, 12]), look.boots, { shade: [-1, -3] });
  if (look.plate) ink.shape(limb([knee, shin, ankle], [13, 15, 9], false), look.accent, { shade: [-2, 0], line: 1.3 });
}

/** The trunk as elliptic rings from the neck to the hem; places on it are told by angle and height. */
class Trunk implements Robe {
  /** Height above the hips, half width, half depth, shift forward. */
  private readonly rings: number[][];
  /** The angle that faces the viewer. */
  private readonly front: number;

  constructor(
    private readonly look: Look,
    private readonly bones: Skeleton,
  ) {
    const [left, right] = bones.stride;
    const middle = (left + right) / 2;
    // The hem must be deep enough for both feet. With a flare of 20 and strides of 18 and -14,
    // half the spread plus 8 is 24, more than 17, so 24 is taken.
    const depth = Math.max(look.flare * 0.85, Math.abs(left - right) / 2 + 8);
    // The rings must run from top to bottom, because the search for a height relies on it. The hem
    // follows the middle of the stride, and a wind of 20 pushes it back by 6.
    this.rings = tuples`38,8,7,0 33,16,11,0 24,15,12,0 13,12.5,10.5,0 2,15.5,13,0 ${look.hem},${look.flare},${depth},${middle * 0.8 - bones.pose.wind * 0.3}`;
    // Angle 0 is the chest. A heading of 90 without a turn gives 0, so the chest faces the viewer;
    // a heading of 0 gives 90, a view from the side.
    this.front = 90 - bones.heading - bones.pose.turn * 0.6;
  }

  shows(angle: number) {
    // The limit of 0.05 leaves out what is seen edge-on: an angle shows up to about 87 degrees
    // from the front.
    return cos(angle - this.front) > 0.05;
  }

  outline() {
    const side = (way: number) => this.rings.map(([height]) => this.at(this.front + way * 90, height));
    const hem = this.arc(this.look.hem);
    // Runs down one side, along the hem and up the other. Each side drops its last point, since
    // the arc of the hem already begins and ends there.
    return curve([...side(-1).slice(0, -1), ...hem, ...side(1).slice(0, -1).reverse()], true, 0.14);
  }

  decoration() {
    const { look } = this;
    // Later pieces cover earlier ones: the belt hides the ends of opening and lapels, and the
    // buckle goes on top.
    return [
      this.folds(),
      !look.plain && this.shows(0) ? this.opening() : '',
      look.print?.(this) ?? '',
      this.band(look.hem, look.hem + 4, look.trim),
      look.plate ? this.plate() : '',
      ...[-1, 1].filter((side) => !look.plate && !look.plain && this.shows(side * 20)).map((side) => this.lapel(side)),
      this.band(10, 16, look.accent),
      this.shows(0) ? this.buckle() : '',
    ].join('');
  }

  at(angle: number, height: number): Point {
    // Finds the first ring at or below the height. The top one is raised to 1, so that there is
    // always a ring above to measure from.
    const below = clamp(
      this.rings.findIndex(([level]) => level <= height),
      1,
      this.rings.length - 1,
    );
    const [above, under] = [this.rings[below - 1], this.rings[below]];
    // For a height of 28 between the rings at 33 and 24 the share is 5/9, which makes the half
    // width about 15.4.
    const share = (height - above[0]) / (under[0] - above[0]);
    const [, width, depth, shift] = above.map((value, i) => lerp(value, under[i], share));
    const [x, y] = this.bones.onBody(shift + depth * cos(angle), width * Math.sin((angle * Math.PI) / 180), height);
    return [x, y];
  }

  arc(height: number) {
    return range(9, (i) => this.at(this.front + lerp(-90, 90, i / 8), height));
  }

  private line(angle: number, from: number, to: number) {
    return [0, 0.5, 1].map((share) => this.at(angle, lerp(from, to, share)));
  }

  private band(from: number, to: number, color: string) {
    // The second arc runs backwards, or the outline of the band would cross itself.
    const path = polygon([...this.arc(from), ...this.arc(to).reverse()]);
    return fill(path, color) + stroke(path, outlineColor, 1.2);
  }

  private folds() {
    const { robe, hem } = this.look;
    const shown = [-130, -65, 65, 130].filter((angle) => this.shows(angle));
    return shown.map((angle) => stroke(curve(this.line(angle, 4, hem), false), darker(robe, 0.45), 1.3, 0.7)).join('');
  }

  private opening() {
    const { hem, trim } = this.look;
    const edge = (angle: number) => stroke(curve(this.line(angle, 10, hem), false), outlineColor, 1.1);
    // Goes down at -20 degrees and up at 20, which closes the panel. Only its two long edges are
    // stroked, so no line cuts across at belt or hem.
    const panel = polygon([...this.line(-20, 10, hem), ...this.line(20, hem, 10)]);
    return fill(panel, trim) + edge(-20) + edge(20);
  }

  private lapel(side: number) {
    const path = curve([this.at(side * 75, 38), this.at(side * 35, 28), this.at(-side * 12, 13)], false);
    // The wider dark stroke leaves a rim of 1.15 on both sides of the coloured one.
    return stroke(path, outlineColor, 6.5) + stroke(path, this.look.trim, 4.2);
  }

  /** A breastplate, or the back of one, with its ridge. */
  private plate() {
    const { accent } = this.look;
    const path = curve([...this.arc(34), ...this.arc(17).reverse()], true, 0.1);
    const ridge = this.shows(0) ? stroke(curve(this.line(0, 34, 17), false), darker(accent, 0.4), 1.6) : '';
    // Takes points 1 to 4 of the nine, from 67.5 degrees beside the front up to the front itself,
    // so the light stays on one side however the body turns.
    const gleam = stroke(curve(this.arc(30).slice(1, 5), false), '#ffffff', 2.4, 0.75);
    return fill(path, accent) + stroke(path, outlineColor, 1.5) + ridge + gleam;
  }

  private buckle() {
    const path = oval(...this.at(0, 13), 3.2, 3.8);
    return fill(path, lighter(this.look.trim)) + stroke(path, outlineColor, 1.1);
  }
}

function drawArm(ink: Ink, look: Look, { side, shoulder, elbow, wrist, hand, depth }: Arm) {
  // Wide sleeves hang below the wrist: a width of 20 lowers the end by 4, and up to 12 nothing
  // hangs.
  const drop = Math.max(0, look.sleeve - 12) * 0.5;
  const end: Point = [wrist[0], wrist[1] + drop];
  const cuff: Point = [lerp(elbow[0], wrist[0], 0.58), lerp(elbow[1], wrist[1], 0.58) + drop * 0.8];
  // The hand comes first, so that sleeve and cuff cover the wrist.
  ink.at(depth).shape(oval(hand[0], hand[1], 6.4), look.skin, { shade: [-1.5, -2] });
  ink.shape(limb([shoulder, elbow, end], [15, 14, look.sleeve], false), look.robe);
  const widths = [lerp(14, look.sleeve, 0.6) + 1, look.sleeve + 1.5];
  ink.shape(limb([cuff, end], widths, false), look.trim, { shade: [-2, -3] });
  if (!look.shoulderPads) return;
  const pad = (width: number, height: number) => oval(shoulder[0] - side, shoulder[1] + 1, width, height, side * 20);
  ink.shape(pad(10, 8.5), look.accent, { inside: stroke(pad(6.5, 5), lighter(look.accent), 1.4) });
}

function drawCape(ink: Ink, look: Look, bones: Skeleton, fromBehind: boolean) {
  const { wind } = bones.pose;
  const edge = range(5, (i) => {
    // Every second point is 3 higher, which gives a wavy edge. Wind lifts the hem whichever way it
    // blows, hence the absolute value.
    const lift = (i % 2) * 3 + Math.abs(wind) * 0.25;
    return bones.fromHips([-14 - wind * 0.9, lerp(-17, 17, i / 4), -24 + lift]);
  });
  const path = curve([bones.onBody(-6, -13, 33), ...edge, bones.onBody(-6, 13, 33)], true, 0.12);
  ink.at(fromBehind ? 14 : -40).shape(path, darker(look.robe, 0.3), { shade: [-4, -3] });
}

function drawQuiver(ink: Ink, look: Look, bones: Skeleton, fromBehind: boolean) {
  const bottom = bones.onBody(-13, -8, 8);
  const top = bones.onBody(-15, 12, 40);
  const [dx, dy] = [top[0] - bottom[0], top[1] - bottom[1]];
  // Seen end-on, the quiver can have no length on the drawing; the 1 then keeps the division below
  // from failing.
  const length = Math.hypot(dx, dy) || 1;
  ink.at(fromBehind ? 14 : -35);
  for (const shift of [-4, 0, 4]) {
    const feather: Point[] = points`${top[0] + shift},${top[1]} ${top[0] + shift + (dx / length) * 13},${top[1] + (dy / length) * 13}`;
    ink.shape(limb(feather, [3, 7]), lighter(look.trim), { shade: 0 });
  }
  ink.shape(limb([bottom, top], [13, 15], false), look.accent);
}

/** Held towards the enemy. */
function drawShield(ink: Ink, { accent, robe }: Look, { wrist, armTip, hand }: Arm) {
  // Stretches the short way from hand to arm tip sixfold to place the shield ahead of the arm; the
  // vertical part is cut to 0.3 afterwards, so it moves less up and down.
  const ahead = [(armTip[0] - hand[0]) * 6, (armTip[1] - hand[1]) * 6];
  const place = (size: number) =>
    curve(
      points`-13,-19 0,-23 13,-19 14,2 0,25 -14,2`.map(
        ([x, y]): Point => [wrist[0] + ahead[0] + 5 + x * size, wrist[1] + ahead[1] * 0.3 + y * size],
      ),
      true,
      0.1,
    );
  // One outline in two sizes makes the rim and the field within it. The depth of 17 lies in front
  // of a cape or quiver at 14.
  ink
    .at(17)
    .shape(place(1.12), accent, { shade: [-2, -3] })
    .shape(place(0.8), robe, { shade: [-3, -3], line: 1.2 });
  ink.shape(oval(wrist[0] + ahead[0] + 5, wrist[1] + ahead[1] * 0.3 - 1, 5), lighter(accent), { shade: [-1, -1.5] });
}
