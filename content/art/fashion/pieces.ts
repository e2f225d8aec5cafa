/** What fashions have besides a robe. Each piece is drawn on whoever wears it, as it is seen from any side. */
import {
  cos,
  curve,
  darker,
  fill,
  lerp,
  limb,
  mix,
  moved,
  outlineColor,
  oval,
  type Point,
  type Point3,
  points,
  polygon,
  range,
  sin,
  stroke,
} from '../draw';
import { brim, circlet } from '../human/hats';
import type { Look } from '../human/look';
import type { Skeleton } from '../human/skeleton';

/**
 * A piece gets the ink to draw with, the skull for placing things round the head, and the bones
 * for placing things on the body.
 */
export type Piece = NonNullable<Look['adorn']>;

/**
 * Makes one piece out of several, which are called in the order given and all get the same
 * arguments.
 */
export const all =
  (...pieces: Piece[]): Piece =>
  (...wearer) => {
    for (const piece of pieces) piece(...wearer);
  };

/** What hangs on the back lies before the body when that is seen from behind. */
const onBack = (bones: Skeleton) => (bones.project([-1, 0, 0])[2] > 0 ? 14.5 : -42);

/** Five round petals. */
export const blossom = (x: number, y: number, size: number) =>
  range(5, (i) => oval(x + size * 0.58 * sin(i * 72), y - size * 0.58 * cos(i * 72), size * 0.46)).join('');

/**
 * Ten corners, 36 degrees apart, the first straight up: even ones lie at `size`, odd ones at 0.44
 * of it, which makes five points.
 */
export const star = (x: number, y: number, size: number) =>
  polygon(
    range(10, (i): Point => {
      const far = i % 2 ? size * 0.44 : size;
      return [x + far * sin(i * 36), y - far * cos(i * 36)];
    }),
  );

/** As wide from the side as from the front. */
export const ears =
  (color: string, inner: string, length = 1.56): Piece =>
  (ink, { at }) => {
    // The sign mirrors the angle round the head, so one description serves for both ears.
    for (const side of [-1, 1]) {
      const [foot, tip] = [at(side * 50, 46, 0.98), at(side * 58, 60, length)];
      const [dx, dy] = [tip[0] - foot[0], tip[1] - foot[1]];
      // When foot and tip fall on the same spot of the picture the distance is 0; the 1 keeps the
      // divisions below from giving NaN.
      const far = Math.hypot(dx, dy) || 1;
      // `wide` is half the width at the foot, while `from` and `to` are shares of the way from
      // foot to tip. The inner ear, from 0.2 to 0.8, therefore stays within the outer one, from 0
      // to 1.
      const ear = (wide: number, from: number, to: number) => {
        // Goes a share of the way to the tip and then `aside` at right angles to it. Dividing by
        // `far` keeps `aside` in picture units, so a foreshortened ear gets shorter but not
        // narrower.
        const along = (share: number, aside: number): Point => [
          foot[0] + dx * share - (dy / far) * aside,
          foot[1] + dy * share + (dx / far) * aside,
        ];
        return curve([along(from, -wide), along(to, 0), along(from, wide)], true, 0.06);
      };
      // The inner colour shows only while that side of the head is turned clearly enough to the
      // viewer.
      const inside = at(side * 40, 20)[2] > 0.25 ? fill(ear(5.5, 0.2, 0.8), inner) : '';
      ink.at(tip[2] > 0 ? 23.5 : 18).shape(ear(11, 0, 1), color, { shade: [-2, -2], inside });
    }
  };

/** Starts below the waist and rises beside the hero, where it is seen from the front as well. */
export const tail =
  (widths: readonly number[], color: string, tip?: string): Piece =>
  (ink, _, bones) => {
    const { wind } = bones.pose;
    // The wind is multiplied by the index, so the root stays fixed on the hips and the end moves
    // most: with a wind of 10 the last place goes 5.6 back and 4 up.
    const line = [
      [-9, 0, 0],
      [-21, 9, -9],
      [-31, 21, -4],
      [-34, 31, 12],
      [-29, 34, 30],
    ].map(([forward, right, up], i) => bones.fromHips([forward - wind * 0.14 * i, right, up + wind * 0.1 * i]));
    ink.at(onBack(bones)).shape(limb(line, widths), color, { shade: [-3, -3] });
    // The tip is drawn over the last two of the five places with the widths from index 3 on, so
    // `widths` needs five entries to match the line.
    if (tip) ink.shape(limb(line.slice(3), widths.slice(3)), tip, { shade: [-2, -3], line: 1.2 });
  };

export const featherWings =
  (color: string, tint: string): Piece =>
  (ink, _, bones) => {
    const { wind } = bones.pose;
    ink.at(onBack(bones));
    for (const side of [-1, 1]) {
      // Each pair is how far a feather reaches sideways and how high it ends, from the lowest
      // feather to the highest.
      const feathers = points`26,-8 38,-2 48,9 55,23 56,39`;
      feathers.forEach(([reach, up], i) => {
        // Root, bend and tip. Only the tip takes the wind, so the feathers stay fixed to the back.
        // The first one, 26 out and -8 up, bends at 16.12 out and 12.84 up.
        const quill = [
          [-10, side * 4, 24],
          [-17, side * reach * 0.62, 24 + (up - 10) * 0.62],
          [-20 - wind * 0.5, side * reach, up + wind * 0.2],
        ].map(([forward, right, height]) => bones.onBody(forward, right, height));
        // The share for the mix runs 0, 0.31, 0.63, 0.94 and then 1; without the limit the fifth
        // feather would get 1.25.
        ink.shape(limb(quill, [8, 15, 6]), mix(tint, color, Math.min(i / 3.2, 1)), { shade: [-2, -3] });
      });
    }
  };

export const batWings =
  (color: string): Piece =>
  (ink, _, bones) => {
    const { wind } = bones.pose;
    ink.at(onBack(bones));
    for (const side of [-1, 1]) {
      // The farther out a place is, the farther back it lies, so the wing sweeps behind the body:
      // 56 out gives 20.96 back without wind.
      const place = ([right, up]: Point) => bones.onBody(-12 - right * 0.16 - wind * 0.3, side * right, up);
      const edge = points`5,30 22,38 32,54 46,48 56,34 45,31 40,20 31,24 24,13 16,19 6,12`.map(place);
      // Both ribs start just under the top of the wing and end at 40,20 and 24,13, which are also
      // places of `edge`. Keep them the same when the outline changes.
      const ribs = points`40,20 24,13`.map((tip) =>
        stroke(polygon([place([32, 52]), place(tip)], false), darker(color, 0.5), 1.6),
      );
      ink.shape(curve(edge, true, 0.07), color, { shade: [-3, -3], inside: ribs.join('') });
    }
  };

/** Once round the neck; its ends fly behind. */
export const scarf =
  (color: string, stripe: string): Piece =>
  (ink, _, bones) => {
    const { wind } = bones.pose;
    // `right` spreads the end sideways on its way down and `fall` makes it hang lower. For 7 and 0
    // the sideways places are 7, 11.9 and 15.4.
    const end = (right: number, fall: number) =>
      [
        [-11, right, 33],
        [-19, right * 1.7, 27 - fall * 0.3],
        [-24 - wind * 0.6, right * 2.2, 14 - fall + wind * 0.5],
      ].map((place) => bones.onBody(...(place as Point3)));
    // The small extra sets the ends apart in depth from the other pieces that use `onBack` alone.
    ink.at(onBack(bones) + 0.2);
    for (const [right, fall] of points`7,0 -3,7`) {
      const line = end(right, fall);
      // The stripe leaves out the first place and so begins at the bend, away from the neck.
      ink.shape(limb(line, [7, 10, 11], false), color, {
        shade: [-2, -2],
        inside: stroke(polygon(line.slice(1), false), stripe, 3),
      });
    }
    // The angle round the neck that faces the viewer. The ring covers 96 degrees to both sides of
    // it, a little more than the visible half, so its ends turn out of sight.
    const front = 90 - bones.heading;
    const ring = range(9, (i) => {
      const angle = front + lerp(-96, 96, i / 8);
      return bones.onBody(13 * cos(angle), 17 * sin(angle), 34);
    });
    // Nine widths for the nine places of the ring, narrower at both ends.
    ink.at(19).shape(limb(ring, [7, ...Array(7).fill(11), 7]), color, { shade: [-1, -3] });
  };

/** Something small at the throat. */
const atThroat = (bones: Skeleton, height: number) => {
  const [x, y] = bones.onBody(14, 0, height);
  // Gives no place once the chest is turned well away; the limit is below 0, so the piece still
  // shows in a view slightly past the side. Callers must handle undefined.
  return bones.project([1, 0, 0])[2] > -0.2 ? ([x, y] as Point) : undefined;
};

export const bell: Piece = (ink, _, bones) => {
  const place = atThroat(bones, 30);
  if (!place) return;
  const [x, y] = place;
  const slit =
    stroke(
      polygon(
        [
          [x - 3.4, y + 1],
          [x + 3.4, y + 1],
        ],
        false,
      ),
      outlineColor,
      1.2,
    ) + fill(oval(x, y + 2.6, 1.2), outlineColor);
  ink.at(19.4).shape(oval(x, y, 5.2), '#ffc93c', { shade: [-1, -1.5], inside: slit });
};

/** Two loops and two ends. */
const ribbon = (x: number, y: number, size: number) => {
  // `side` is -1 or 1 and mirrors the outline about the knot. The outline is scaled round 0,0
  // first and only then moved to its place.
  const loop = (side: number) =>
    curve(
      moved(
        points`0,0 ${side * 9},-6 ${side * 12},0 ${side * 9},6`.map(([dx, dy]): Point => [dx * size, dy * size]),
        x,
        y,
      ),
      true,
      0.14,
    );
  const end = (side: number) =>
    polygon(
      moved(
        points`0,0 ${side * 8},11 ${side * 3},13`.map(([dx, dy]): Point => [dx * size, dy * size]),
        x,
        y,
      ),
    );
  return { loops: [-1, 1].map(loop), ends: [-1, 1].map(end), knot: oval(x, y, 3 * size) };
};

export const bowTie =
  (color: string, size = 0.8): Piece =>
  (ink, _, bones) => {
    const place = atThroat(bones, 30);
    if (!place) return;
    const { loops, ends, knot } = ribbon(...place, size);
    ink.at(19.4);
    // Ends first, then loops, then the knot, so that the knot covers the spot where they all meet.
    for (const path of [...ends, ...loops, knot]) ink.shape(path, color, { shade: [-1, -1.5], line: 1.3 });
  };

export const flowerCrown =
  (colors: readonly string[]): Piece =>
  (ink, { at }) => {
    // Fourteen steps of 25.7 degrees go once round the head. The crown sits aslant: its height is
    // 36 at the front and falls to about 12 at the back.
    const places = range(14, (i) => at(i * 25.7, 36 - 12 * (1 - cos(i * 25.7)), 1.12));
    // Sorts the indices from far to near, so that nearer flowers overlap those farther off.
    // `places` itself keeps its order.
    const order = range(14, (i) => i).sort((a, b) => places[a][2] - places[b][2]);
    ink.at(23.5);
    for (const i of order) {
      const [x, y, near] = places[i];
      if (near < 0) continue;
      // Size and colour go by the flower's own index and not by the order of drawing, so a flower
      // keeps both when the head turns.
      const size = i % 2 ? 5.6 : 7.6;
      const color = colors[i % colors.length];
      ink.shape(blossom(x, y, size), color, {
        shade: [-1, -1.5],
        line: 1.2,
        inside: fill(oval(x, y, size * 0.3), '#ffd75a'),
      });
    }
  };

/** A flat white cap with a band, and two ribbons at the nape. */
export const sailorCap =
  (top: string, band: string): Piece =>
  (ink, skull) => {
    const nape = skull.at(180, 26, 1.12);
    // The ribbons come before the cap in depth when the nape is in view, and behind it otherwise.
    ink.at(nape[2] > -0.3 ? 24 : 17);
    for (const aside of [165, 195]) {
      const line = [skull.at(aside, 28, 1.12), skull.at(aside, 6, 1.42), skull.at(aside, -14, 1.46)];
      ink.shape(limb(line, [5, 6, 6], false), band, { shade: 0 });
    }
    ink.at(23).shape(skull.above(circlet(skull, 38, 1.24), 1.25), top, { shade: [-4, -5] });
    // One edge is followed forwards and the other backwards, which closes the two into a strip
    // instead of a crossed shape.
    ink.shape(polygon([...circlet(skull, 28, 1.12), ...circlet(skull, 41, 1.2).reverse()]), band, { shade: 0 });
    const [x, y, near] = skull.at(0, 36, 1.18);
    if (near > 0.1) ink.shape(star(x, y, 5.4), '#ffd75a', { shade: 0, line: 1.1 });
  };

export const strawHat =
  (ribbonColor: string): Piece =>
  (ink, skull) => {
    const straw = '#f2cf7e';
    brim(ink, skull, straw, 1.5);
    // Seven lines, 52 degrees apart, run from the foot of the crown and meet at its top.
    const weave = range(7, (i) =>
      stroke(polygon([skull.at(i * 52, 30, 1.2), skull.at(0, 90, 1.2)], false), darker(straw, 0.25), 1.1, 0.6),
    );
    ink.at(23).shape(skull.above(circlet(skull, 33, 1.12), 1.2), straw, { shade: [-4, -5], inside: weave.join('') });
    ink.shape(polygon([...circlet(skull, 32, 1.16), ...circlet(skull, 43, 1.14).reverse()]), ribbonColor, { shade: 0 });
  };

/** Three corners turned up, with a golden edge and a feather. */
export const tricorne =
  (color: string, feather: string): Piece =>
  (ink, skull) => {
    const quill = [skull.at(120, 40, 1.2), skull.at(150, 54, 1.48), skull.at(170, 44, 1.8)];
    // The middle of the feather decides whether the whole of it lies before the hat or behind it.
    ink.at(quill[1][2] > 0 ? 24.5 : 22).shape(limb(quill, [6, 14, 4]), feather, { shade: [-2, -2] });
    ink.at(23).shape(skull.above(circlet(skull, 34), 1.18), darker(color, 0.2), { shade: [-4, -5] });
    // Gives 1 at 0, 120 and 240 degrees and 0 halfway between, at 60, 180 and 300: this is what
    // makes three corners.
    const corner = (angle: number) => (1 + cos(3 * angle)) / 2;
    const { front } = skull;
    const around = (height: (angle: number) => number, distance: (angle: number) => number) =>
      range(25, (i) => {
        // Only the side that faces the viewer is traced, 92 degrees each way from `front`. The
        // angles belong to the head, so the corners turn with it.
        const angle = front + lerp(-92, 92, i / 24);
        return skull.at(angle, height(angle), distance(angle));
      });
    const lower = around(
      () => 27,
      () => 1.13,
    );
    // At a corner the brim is at height 36 and distance 1.46; between two corners it stands at 50
    // and keeps closer, at 1.24.
    const upper = around(
      (angle) => 50 - 14 * corner(angle),
      (angle) => 1.24 + 0.22 * corner(angle),
    );
    const edge = stroke(curve(upper, false), '#f2c65a', 5);
    // `reverse` turns `upper` round in place, so whatever needs it from first to last, as `edge`
    // does, has to come before this.
    ink.at(23.6).shape(curve([...lower, ...upper.reverse()], true, 0.1), color, { shade: [-2, -3], inside: edge });
  };

export const topHat =
  (color: string, band: string): Piece =>
  (ink, skull) => {
    brim(ink, skull, color, 1.3);
    const base = circlet(skull, 34, 1.1);
    // These two places are taken as the ends of the circlet, so it must have thirteen places; with
    // another number the hat would be measured wrongly.
    const [left, right] = [base[0], base[12]];
    const foot: Point = [(left[0] + right[0]) / 2, (left[1] + right[1]) / 2 - 2];
    const top = skull.at(0, 89, 1.5);
    // Measured in the picture, so the crown follows the width of the head as it is seen. All
    // widths below are shares of it.
    const wide = Math.hypot(left[0] - right[0], left[1] - right[1]);
    const up = (share: number): Point => [lerp(foot[0], top[0], share), lerp(foot[1], top[1], share)];
    ink
      .at(23)
      .shape(limb([foot, up(0.5), top], [wide * 0.8, wide * 0.74, wide * 0.84], false), color, { shade: [-4, -3] });
    ink.shape(limb([up(0.02), up(0.3)], [wide * 0.8, wide * 0.77], false), band, { shade: [-2, 0] });
  };

/** A warm cap with a rim of fur and a bobble. */
export const furCap =
  (color: string): Piece =>
  (ink, skull) => {
    const [x, y] = skull.at(180, 80, 1.36);
    ink.at(22.8).shape(oval(x, y, 9.5), '#ffffff', { shade: [-2, -3] });
    ink.at(23).shape(skull.above(circlet(skull, 32), 1.2), color, { shade: [-4, -5] });
    const rim = circlet(skull, 31, 1.15, 94);
    // Thirteen widths, one for each place of the rim: 9 at the ends and 13 and 15 by turns between
    // them, which makes the fur uneven.
    ink.shape(limb(rim, [9, ...range(11, (i) => (i % 2 ? 15 : 13)), 9]), '#ffffff', { shade: [-2, -4] });
  };

/** Worn at the side of the head: the festival's face of a fox. */
export const foxMask: Piece = (ink, { at }) => {
  const [x, y, near] = at(62, 26, 1.16);
  // The mask hangs on one side only and is left out when that side is turned away.
  if (near < 0.05) return;
  // The outlines are flat and are only moved to their place, so the mask keeps its shape when the
  // head turns.
  const place = (outline: Point[]) => moved(outline, x, y);
  const marks =
    fill(polygon(place(points`-8,-12 -4,-6 -9,-4`)), '#d2453a') +
    fill(polygon(place(points`8,-12 4,-6 9,-4`)), '#d2453a') +
    stroke(polygon(place(points`-7,0 -2,2`), false), outlineColor, 1.8) +
    stroke(polygon(place(points`7,0 2,2`), false), outlineColor, 1.8) +
    fill(oval(x, y + 8, 1.8), outlineColor);
  ink.at(24.2).shape(curve(place(points`-11,-15 -4,-8 4,-8 11,-15 11,0 0,12 -11,0`), true, 0.08), '#fffaf2', {
    shade: [-1, -2],
    inside: marks,
  });
};

/** A ring of light above the head. */
export const lightRing: Piece = (ink, { at }, bones) => {
  const [x, y] = at(0, 90, 1.38);
  // The ring is flatter the more level the view: a pitch of 2 degrees gives a half height of about
  // 5, and 30 degrees gives 11.3.
  const path = oval(x, y, 17, 4.5 + 17 * sin(bones.pitch) * 0.8);
  // The pale stroke lies on the wider dark one and leaves 1.1 of it showing along both edges.
  ink.at(25).detail(stroke(path, '#e89a2a', 5.6) + stroke(path, '#ffe58a', 3.4));
};
