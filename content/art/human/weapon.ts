/*
 * Draws the weapon a figure holds or carries on its back. Each drawing uses the weapon's own
 * coordinates, points along it and points across it, and a Place turns them into screen points;
 * that lets one drawing serve the hand and the back alike. The skeleton gives the joints, and its
 * pose decides between hand and back and sets whirl, trail, flare and draw. All of it goes into
 * one fresh Ink, handed back with a depth. Within a part later shapes cover earlier ones, so the
 * order of calls matters.
 */
import {
  clamp,
  cos,
  curve,
  darker,
  fill,
  lerp,
  light,
  lighter,
  limb,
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
import { Ink } from '../ink';
import type { Look, Place, Weapon } from './look';
import type { Arm, Skeleton } from './skeleton';

/** The metal that holds a staff's crystal. */
export const staffSetting = '#f0b94a';

/** Draws the weapon on a layer of its own, and tells how near to the viewer it lies. */
export function drawWeapon(look: Look, weapon: Weapon, bones: Skeleton): { ink: Ink; depth: number } {
  const ink = new Ink().at(0);
  const { pose } = bones;
  if (weapon.kind === 'none') return { ink, depth: 0 };
  if (pose.slung) return drawSlung(ink, weapon, bones);

  const [left, right] = bones.arms;
  const holding = weapon.kind === 'bow' ? left : right;
  if (pose.whirl) drawWhirl(ink, weapon, bones);
  if (weapon.kind === 'sword') drawSword(ink, weapon, alongWeapon(holding, weapon.size), pose.trail);
  if (weapon.kind === 'spear') drawSpear(ink, weapon, alongWeapon(holding), pose.flare);
  if (weapon.kind === 'staff') drawStaff(ink, weapon, alongWeapon(holding), pose.flare);
  if (weapon.kind === 'bow') drawBow(ink, weapon, acrossForearm(left, 1.22), right.hand, pose.draw);
  // The fingers close over the grip.
  ink.shape(oval(holding.hand[0], holding.hand[1], 6.2), look.skin, { shade: [-1.5, -2] });
  // The weapon lies 3 further from depth 0 than its arm, on the same side, and a bow 12 nearer.
  // Only a raised near arm may pass 19: its depth of 25 gives a sword 28. A raised far arm with a
  // bow comes to 12 + 3 + 12 = 27 and is cut to 19.
  const front = holding.depth + (holding.depth > 0 ? 3 : -3) + (weapon.kind === 'bow' ? 12 : 0);
  return { ink, depth: holding.raised && holding.depth > 19 ? front : Math.min(front, 19) };
}

/** Across the back, from the left hip to above the right shoulder; a sword with its hilt up. */
function drawSlung(ink: Ink, weapon: Weapon, bones: Skeleton) {
  // The directions (0.8, 0.6) and (-0.6, 0.8) are square to each other and one point long, so the
  // weapon is turned but not stretched. The -13 sets it behind the trunk.
  const onBack = (along: number, across: number): Point => {
    const [x, y] = bones.onBody(-13, along * 0.8 - across * 0.6, 15 + along * 0.6 + across * 0.8);
    return [x, y];
  };
  // Turned end for end: the pommel at -14 lands at 48, above the right shoulder, and the point at
  // 80 lands at -46, by the left hip.
  if (weapon.kind === 'sword') drawSword(ink, weapon, (along, across) => onBack(34 - along, across), 0);
  if (weapon.kind === 'staff') drawStaff(ink, weapon, (along, across) => onBack(along - 22, across));
  if (weapon.kind === 'bow') drawBow(ink, weapon, (along, across) => onBack(across, along), [0, 0], 0);
  // If a step backwards comes nearer to the viewer, the back is in sight.
  const seen = bones.project([-1, 0, 0])[2] > 0;
  return { ink, depth: seen ? 15 : -50 };
}

/** It grows a little shorter as it points at the viewer. */
function alongWeapon({ hand, weaponTip }: Arm, size = 1): Place {
  const dx = weaponTip[0] - hand[0];
  const dy = weaponTip[1] - hand[1];
  // The tip is one point from the hand before projection, so this length tells how far the weapon
  // is foreshortened. A length of 0 becomes 1 to avoid dividing by zero.
  const length = Math.hypot(dx, dy) || 1;
  // A length of 0.3 counts as 0.6, so 66 points along still show as 39.6. The thickness across is
  // not shortened.
  const shown = clamp(length, 0.6, 1) * size;
  const [ux, uy] = [dx / length, dy / length];
  return (along, across) => [hand[0] + ux * along * shown - uy * across, hand[1] + uy * along * shown + ux * across];
}

/** A bow stands across the forearm that holds it. */
function acrossForearm({ hand: [x, y], armTip, across: aside }: Arm, size: number): Place {
  return (along, across) => [
    x + ((armTip[0] - x) * along + (aside[0] - x) * across) * size,
    y + ((armTip[1] - y) * along + (aside[1] - y) * across) * size,
  ];
}

/** The bright ring of a weapon that is swung once round the body. */
function drawWhirl(ink: Ink, weapon: Weapon, bones: Skeleton) {
  const [x, y] = bones.onBody(0, 0, 24);
  // The 17 points run from -14 to 194 degrees: the lower, front half of a flat ellipse and a
  // little more. Reversing the inner arc closes the two into a band.
  const arc = (radius: number, lift: number) =>
    range(17, (i): Point => [x + radius * cos(i * 13 - 14), y + radius * 0.24 * sin(i * 13 - 14) + lift]);
  const { whirl } = bones.pose;
  const wide = fill(polygon([...arc(96, 0), ...arc(60, 0).reverse()]), '#fff6d8', 0.8 * whirl);
  const edge = fill(polygon([...arc(96, 0), ...arc(84, -1).reverse()]), weapon.glow, whirl);
  // The ring gets a part at depth 9; the last call opens a new part, so the weapon drawn next
  // stays below it.
  ink
    .at(9)
    .detail(wide + edge)
    .at(0);
}

function drawSword(ink: Ink, weapon: Weapon, at: Place, trail: number) {
  if (Math.abs(trail) > 20) drawTrail(ink, weapon, at, trail);
  // A forge replaces blade, guard and pommel; the trail is already drawn and lies under its work.
  if (weapon.forge) {
    weapon.forge(ink, at);
    return;
  }
  const along = (places: Point[]) => polygon(places.map(([far, aside]) => at(far, aside)));
  const blade = along(points`8,-6 62,-7.5 80,1 60,7 8,6`);
  const shade = along(points`8,0 80,1 60,9 8,9`);
  const gleam = stroke(polygon([at(12, -2.2), at(62, -3)], false), '#ffffff', 2, 0.9);
  ink.shape(blade, weapon.color, { shade: 0, inside: fill(shade, darker(weapon.color, 0.3)) + gleam });
  ink.shape(limb([at(-13, 0), at(7, 0)], [5.5, 5.5]), darker(weapon.glow, 0.5), { shade: 0 });
  const guard = [at(4, -13), at(10, -13), at(9, 0), at(10, 13), at(4, 13), at(3, 0)];
  ink.shape(curve(guard), weapon.glow, { shade: [-1, -1] });
  ink.shape(oval(...at(-14, 0), 4.4), weapon.glow, { shade: 0 });
}

/** A crescent, wide at the blade and gone where the blow began. */
function drawTrail(ink: Ink, weapon: Weapon, at: Place, trail: number) {
  const arc = (radius: number, thin: number) =>
    range(13, (i) => {
      // Share 0 is at the blade, where the reach is the inner radius; at share 1 it is 86 and
      // meets the outer arc. Half way, radius 30 with thin 1.1 reaches about 56.
      const share = i / 12;
      const angle = share * trail;
      const reach = radius + (86 - radius) * share ** thin;
      return at(reach * cos(angle), reach * sin(angle));
    });
  const crescent = (inner: number, thin: number, color: string, alpha: number) =>
    fill(polygon([...arc(86, 1), ...arc(inner, thin).reverse()]), color, alpha);
  ink.detail(
    crescent(30, 1.1, weapon.glow, 0.85) + crescent(48, 0.9, '#fff6d8', 0.95) + crescent(70, 0.8, '#ffffff', 1),
  );
}

function drawSpear(ink: Ink, weapon: Weapon, at: Place, flare: number) {
  ink.shape(limb([at(-46, 0), at(66, 0)], [5, 5]), weapon.color, { shade: [-1.5, -1] });
  ink.shape(polygon([at(62, -3), at(70, -9), at(98, 0), at(70, 9), at(62, 3)]), '#e4ecf6', { shade: [-2, -2] });
  ink.shape(limb([at(60, 0), at(56, 9), at(46, 13)], [9, 8, 3]), weapon.glow, { shade: 0 });
  if (!flare) return;
  const streak = (wide: number, from: number) => polygon([at(from, -wide), at(116, 0), at(from, wide)]);
  ink.detail(
    fill(streak(13 * flare, -30), weapon.glow, 0.7) +
      fill(streak(7 * flare, 0), '#fffbe4', 0.9) +
      sparkle(...at(102, 0), flare, weapon.glow),
  );
}

function drawStaff(ink: Ink, weapon: Weapon, at: Place, flare = 0) {
  ink.shape(limb([at(-38, 0), at(54, 0)], [6, 6.5]), weapon.color, { shade: [-1.5, -1] });
  const [x, y] = at(67, 0);
  // A forge replaces only the head of the staff; shaft and sparkle stay.
  if (weapon.forge) weapon.forge(ink, at);
  else {
    const setting = [at(52, 0), at(58, -17), at(68, -13), at(88, 0), at(68, 13), at(58, 17)];
    ink.detail(light(...at(68, 0), 30, weapon.glow, 0.6)).shape(polygon(setting), staffSetting, { shade: [-2, -2] });
    ink.shape(oval(x, y, 9), weapon.glow, { shade: [-2.5, -2.5] }).detail(fill(oval(x - 3, y - 3.4, 2.6), '#ffffff'));
  }
  if (flare) ink.detail(sparkle(x, y, flare, weapon.glow));
}

/** Light breaks out of a crystal, or where a point strikes. */
function sparkle(x: number, y: number, flare: number, color: string) {
  const rays = (reach: number, wide: number, turn: number) =>
    polygon(
      range(8, (i) => {
        const far = i % 2 ? wide : reach * flare;
        return [x + far * cos(i * 45 + turn), y + far * sin(i * 45 + turn)];
      }),
    );
  return (
    light(x, y, 20 + 26 * flare, color, 0.8) +
    fill(rays(30, 7, 0), lighter(color, 0.5)) +
    fill(rays(19, 5, 45), '#ffffff')
  );
}

function drawBow(ink: Ink, weapon: Weapon, at: Place, pulling: Point3 | Point, draw: number) {
  // Full draw moves the tips of the wood from (-13, -51) to (-21, -43) and its mirror image. The
  // string's ends shift by the same amount and so stay on the wood, while the grip keeps still.
  const bend = draw * 8;
  const loose = at(-8, 0);
  const nock: Point = [lerp(loose[0], pulling[0], draw), lerp(loose[1], pulling[1], draw)];
  const string = polygon([at(-9 - bend, -47 + bend), nock, at(-9 - bend, 47 - bend)], false);
  ink.detail(stroke(string, outlineColor, 2.8) + stroke(string, '#fff3d6', 1.3));
  if (draw > 0.3) {
    ink.shape(limb([nock, at(30, 0)], [3, 3]), '#e9d3a1', { shade: 0 });
    ink.shape(polygon([at(28, -5), at(41, 0), at(28, 5)]), '#dfe7ee', { shade: 0 });
    if (draw === 1) ink.detail(sparkle(...at(40, 0), 0.6, weapon.glow));
  }
  const wood = [
    at(-13 - bend, -51 + bend),
    at(-6 - bend / 2, -41 + bend / 2),
    at(5, -21),
    at(4, 0),
    at(5, 21),
    at(-6 - bend / 2, 41 - bend / 2),
    at(-13 - bend, 51 - bend),
  ];
  ink.shape(limb(wood, [3, 7, 9, 7, 9, 7, 3]), weapon.color, { shade: [-1.5, -1] });
  if (weapon.forge) weapon.forge(ink, at);
  else for (const across of [-21, 21]) ink.shape(oval(...at(5, across), 4.6), weapon.glow, { shade: 0 });
}
