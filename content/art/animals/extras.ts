/*
 * Draws what only some animals have: wings, flames, a shell and a turning key. The functions share
 * no state and take all they need from the body: its projection, its view and the phase and pace
 * of its gait. Each sets the depth of its parts on the ink before drawing them, except the flame,
 * which stays at the depth its caller has set.
 */
import {
  cos,
  curve,
  darker,
  fill,
  light,
  lighter,
  limb,
  outlineColor,
  oval,
  points,
  polygon,
  range,
  sin,
  stroke,
} from '../draw';
import type { Ink } from '../ink';
import type { Body } from './quadruped';

/** Half open, so that they show on both sides of a rider; in a gallop they beat. */
export function drawWings(ink: Ink, color: string, { at, gait: { phase, pace }, view }: Body) {
  // Any pace above zero gives the full beat of 22, and standing leaves a stir of 4. The lift below
  // shares it out from a fifth at the first quill to the whole at the last.
  const beat = (pace ? 22 : 4) * sin(phase);
  for (const side of [-1, 1]) {
    // Seen head on, neither side counts as near, so both wings go behind the trunk.
    const isNear = side * cos(view.heading) > 0.1;
    ink.at(isNear ? 1.4 : -0.8);
    for (const [i, [reach, rise]] of points`30,2 42,13 50,26 53,40 46,52`.entries()) {
      const lift = (beat * (i + 1)) / 5;
      const quill = [
        at([10, side * 12, 52]),
        at([4 - reach * 0.55, side * (17 + i * 1.5), 54 + rise * 0.72 + lift * 0.5]),
        at([4 - reach, side * (20 + i * 3), 52 + rise + lift]),
      ];
      ink.shape(limb(quill, [8, 15, 4]), i % 2 ? color : lighter(color, 0.5), { shade: [-1, -2], line: 1.3 });
    }
    const arm = [at([14, side * 12, 50]), at([2, side * 17, 66 + beat * 0.3]), at([-12, side * 22, 82 + beat * 0.7])];
    ink.shape(limb(arm, [11, 10, 5]), lighter(color, 0.65), { shade: [-1, -2], line: 1.3 });
  }
}

/** Licks up behind a place. */
export function drawFlame(ink: Ink, [x, y]: readonly number[], size: number, color: string, lean = 0) {
  const rim = points`0,4 -6,-1 ${-6 - lean * 0.5},-9 ${-3 - lean * 1.6},-21 ${1 - lean * 0.4},-11 6,-7 5,1`;
  // Both tongues shrink towards the same foot and not towards their middle, so the bright inner
  // one stands at the base of the outer.
  const tongue = (share: number) =>
    curve(
      rim.map(([dx, dy]) => [x + dx * size * share, y + dy * size * share]),
      true,
      0.14,
    );
  ink.detail(
    light(x, y - 6 * size, 15 * size, color, 0.5) + fill(tongue(1), color) + fill(tongue(0.55), lighter(color, 0.75)),
  );
}

/** A dome with a rim, each of its fields in the colour of the signs. */
export function drawShell(ink: Ink, shell: string, glow: string, { at, view: { heading, pitch } }: Body) {
  const [x, y] = at([-1, 0, 40]);
  const wide = Math.hypot(43 * cos(heading), 22 * sin(heading));
  // The footprint is an oval of 43 by 22, turned with the heading and flattened by the pitch. The
  // added 3 keeps the rim curved even at pitch 0.
  const deep = Math.hypot(43 * sin(heading), 22 * cos(heading)) * sin(pitch) + 3;
  const height = 32 * cos(pitch) + deep * 0.3;
  const dome = `M${x - wide} ${y}C${x - wide} ${y - height * 1.2} ${x + wide} ${y - height * 1.2} ${x + wide} ${y}A${wide} ${deep} 0 0 1 ${x - wide} ${y}z`;
  const fields = [-0.6, 0, 0.6].map((share) => {
    const size = share ? 0.2 : 0.25;
    const middle = y - height * (share ? 0.3 : 0.42);
    const corners = range(6, (i) => [
      x + wide * (share + size * cos(i * 60)),
      middle + wide * size * 0.8 * sin(i * 60),
    ]);
    return stroke(polygon(corners), glow, 4, 0.5) + stroke(polygon(corners), lighter(glow, 0.6), 1.8);
  });
  ink.at(1.1).shape(dome, shell, { shade: [-3, -4], inside: fields.join('') });
  const edge = `M${x + wide} ${y}A${wide} ${deep} 0 0 1 ${x - wide} ${y}`;
  ink.detail(stroke(edge, outlineColor, 6.5) + stroke(edge, lighter(shell, 0.4), 3.8));
}

/** Behind the saddle, turning as it goes. */
export function drawKey(ink: Ink, color: string, { at, gait: { phase } }: Body) {
  const [foot, [x, y]] = [at([-27, 0, 56]), at([-29, 0, 71])];
  // Half the phase and no sign make the width return to its start after 360 degrees, so the turn
  // repeats without a jump: 10 at 0, 3 at 180, 10 again at 360. The 3 is the key seen edge on.
  const wide = 3 + 7 * Math.abs(cos(phase / 2));
  ink.at(1.3).shape(limb([foot, [x, y]], [4.5, 4.5]), darker(color, 0.3), { shade: 0 });
  for (const side of [-1, 1]) {
    const middle = x + side * wide * 0.8;
    const hole = fill(oval(middle, y - 3, wide * 0.3, 2.4), outlineColor);
    ink.shape(oval(middle, y - 3, wide * 0.8, 6.5), color, { shade: [-1, -2], inside: hole });
  }
}
