// biome-ignore-all format: points belong in pairs

/** Small things for those who look about. The origin is the middle of the foot. */
import { darker, fill, lighter, limb, outlineColor, oval, range, round, stroke } from '../art/draw';
import { Ink } from '../art/ink';
import { dots, flat, shadow } from './shapes';

/** Curled up in the sun. */
export function cat(coat: string) {
  const ink = new Ink().at(0).shape(oval(0, -13, 27, 15), coat, { line: 2, shade: [-2, -5], inside: stroke('M-8-28q4 8 0 14M4-28q4 8 0 14M16-26q2 6-2 12', darker(coat, 0.35), 4) });
  ink.at(1).shape(limb([[22, -8], [4, 0], [-18, -4]], [9, 9, 5]), coat, { line: 1.8, shade: 0 });
  // The ears are one path with a flat base at y -30. The head, drawn next, reaches up to -34 and
  // so hides that base.
  ink.at(2).shape('M-32-30l2-12 9 7h6l9-7 2 12z', coat, { line: 1.8, shade: 0 }).shape(oval(-18, -23, 14, 11), coat, { line: 1.8, shade: [-2, -3] });
  return shadow(30, 9, 4) + ink.detail(stroke('M-26-24q3 3 6 0M-15-24q3 3 6 0', outlineColor, 2) + fill(oval(-17, -19, 2, 1.5), '#f08a90')).svg(4);
}

/** A mother and her three, in line. */
export function ducks() {
  const duck = (x: number, y: number, size: number, coat: string) => {
    // Turns an offset from the duck's own origin into a point on the picture, scaled by size. With
    // x 44 and size 1, at(-26, -14) gives "18 -14"; for a duckling the same offset shrinks by
    // 0.55.
    const at = (dx: number, dy: number) => `${round(x + dx * size)} ${round(y + dy * size)}`;
    const ink = new Ink().at(0).shape(`M${at(-26, -14)}Q${at(-14, 6)} ${at(8, 4)}Q${at(28, 0)} ${at(20, -16)}Q${at(2, -8)} ${at(-26, -14)}z`, coat, { line: 2, shade: [-1, -3] });
    ink.at(1).shape(oval(x + 18 * size, y - 22 * size, 10 * size), coat, { line: 2, shade: [-1, -2] }).shape(oval(x + 30 * size, y - 20 * size, 6 * size, 3 * size), '#f28a2e', { line: 1.4, shade: 0 });
    // The ripple is put before the ink, so the body covers its middle. Its stroke, the eye and the
    // line widths are not scaled, which keeps them readable on the ducklings.
    return stroke(`M${at(-34, 6)}q${round(34 * size)} ${round(12 * size)} ${round(66 * size)} 0`, '#e6fafd', 4, 0.9) + ink.detail(fill(oval(x + 20 * size, y - 24 * size, 1.8), outlineColor)).svg(3.5);
  };
  // The ducklings stand at y 4, 1 and -2, so the line behind the mother slants a little upwards.
  return duck(44, 0, 1, '#fffaf0') + [-8, -42, -74].map((x, i) => duck(x, 4 - i * 3, 0.55, '#ffdf6a')).join('');
}

export function hens() {
  // x and y mark the ground under the legs. After the first move the body path uses relative
  // steps, so moving a hen needs no other change. The legs are put before the ink and vanish under
  // the body.
  const hen = (x: number, y: number, coat: string) => {
    const ink = new Ink().at(0).shape(`M${x - 20} ${y - 34}q2 22 18 14q16-4 18-22l8 4q2 30-22 32q-24 0-22-28z`, coat, { line: 2, shade: [-2, -3] });
    return stroke(`M${x - 3} ${y - 8}v8M${x + 5} ${y - 8}v8`, '#f28a2e', 3) + ink.detail(dots([[x + 19, y - 42], [x + 14, y - 44]], 4, '#e8452f') + fill(oval(x + 28, y - 35, 4, 2.5), '#f5b93c') + fill(oval(x + 19, y - 36, 1.7), outlineColor)).svg(3.5);
  };
  return shadow(50, 9, 0) + hen(-26, 0, '#fffaf0') + hen(24, 8, '#d98a4a') + dots([[-4, 10], [4, 4], [58, 10], [-50, 8]], 2.5, '#f5d98a');
}

/** A checked cloth, rice cakes, tea and a melon. */
export function picnic() {
  const cloth = 'M-74-30l110-16 40 40-116 22z';
  // The long stripes climb 26 in 180, nearly the slope of the cloth's back edge (16 in 110), so
  // they seem to lie on it. Both sets run past the cloth and count on inside to hold them within
  // its outline.
  const checks = range(6, (i) => stroke(`M${-90 + i * 26} -60l56 90`, '#f08a78', 9, 0.65) + stroke(`M-90 ${-40 + i * 16}l180-26`, '#f08a78', 7, 0.5)).join('');
  const ink = new Ink().at(0).shape(cloth, '#fff6ea', { line: 2.5, shade: 0, inside: checks });
  ink.at(1).shape(oval(-20, -18, 20, 9), '#fffaf0', { line: 2, shade: 0 }).shape('M26-12q0-22 18-22t18 22z', '#58a05a', { line: 2, shade: 0, inside: fill('M30-10q0-16 14-16t14 16z', '#f0604f') });
  ink.shape('M-2-30h20v-14h-20z', '#6a94cc', { line: 2, shade: 0 });
  return ink.detail(dots([[-28, -22], [-18, -26], [-12, -19]], 6.5, '#a9d06c') + stroke('M4-50q4-8 0-14M12-50q4-8 0-14', '#fff', 2.5, 0.8)).svg(4);
}

export function well() {
  // Two half ellipses of 46 by 18 joined by straight sides of 26 make a round wall seen from
  // above. The water, 36 by 12 about nearly the same middle, leaves a stone rim showing.
  const ink = new Ink().at(0).shape('M-46-34a46 18 0 0 1 92 0v26a46 18 0 0 1-92 0z', '#b8aca2', { line: 3, shade: [-6, -8], inside: stroke('M-30 10v-22M2 14v-24M32 8v-22M-50-12q50 34 100 0', '#8f8078', 3.5) });
  ink.detail(fill(oval(0, -35, 36, 12), '#2f5f80') + fill(oval(-8, -33, 16, 4), '#8fd0e8', 0.8));
  // The posts end at y -128 and the roof begins at -120. As the later shape it hides their upper
  // ends.
  ink.at(1).shape('M-46-30v-98h9v98zM37-30v-98h9v98z', '#8a5a3a', { line: 2, shade: 0 }).shape('M-64-120l18-38h92l18 38z', '#b8564a', { line: 3, shade: [0, -10] });
  return shadow(56, 18) + ink.detail(stroke('M0-120v48', '#f4ead8', 3) + fill('M-11-74h22l-4 20h-14z', '#c98f5a') + stroke('M-11-74h22l-4 20h-14z', outlineColor, 2.5)).svg(6);
}

/** It came down in the meadow; its string is long. */
export function kite() {
  const ink = new Ink().at(0).shape('M0-66l34 30-34 44-34-44z', '#f0705a', { line: 2.5, shade: 0, inside: fill('M0-70v80h-40v-80z', '#ffc93c') + stroke('M0-66v74M-34-36h68', '#94603f', 3) });
  // The string starts at 0 8, which is the kite's lower tip: -66 + 30 + 44 = 8. The bows are
  // placed by hand along the curve, so they must be moved with it.
  return stroke('M0 8q22 14 8 28t30 22 60 0', '#fff6ea', 2.5) + dots([[10, 22], [12, 42], [40, 58]], 5, '#6a94cc') + ink.svg(4.5);
}

/** Whoever pulls it out, they say… */
export function swordInStone() {
  const ink = new Ink().at(0).shape('M-40 0q-8-30 16-38l44-2q26 10 20 40z', '#a8a0a4', { line: 2.5, shade: [-7, -7] });
  // The blade begins at y -38, about where the stone's upper edge runs, so it seems to stick in
  // it. The guard reaches down to -88 and covers the blade's end at -90.
  ink.at(1).shape('M-6-38v-52h12v52z', '#dfe9f4', { line: 2, shade: [-4, 0] }).shape('M-20-96h40v8h-40z', '#f0b53c', { line: 2, shade: 0 }).shape('M-4-96v-20h8v20z', '#8a3f34', { line: 2, shade: 0 });
  return shadow(46, 13) + ink.detail(dots([[0, -120]], 5, '#f0b53c') + dots([[-28, -8], [30, -6], [20, -2]], 7, '#86b85a') + stroke('M22-78l6-6m-6 0l6 6M-26-62l5-5m-5 0l5 5', '#fffbe0', 3)).svg(5);
}

/** Hung out between two poles, and blown about. */
export function laundry() {
  // Path and colour travel in one string and are split at the @ below, so neither may contain that
  // sign. The hem hangs 10 to the right of the top edge, as if in the wind: the first piece starts
  // at -66 and its hem at -56, 48 lower.
  const cloth = (x: number, width: number, drop: number, color: string) => `M${x}-92h${width}q6 ${drop / 2} 10 ${drop}q${-width / 2} -8 ${-width} 0q-6 ${-drop / 2} -10 ${-drop}z@${color}`;
  const ink = new Ink().at(0).shape('M-86 0v-108h8v108zM78 0v-108h8v108z', '#94603f', { line: 2, shade: 0 }).detail(stroke('M-82-100q82 16 164 0', '#f4ead8', 3));
  for (const text of [cloth(-66, 34, 48, '#8fb8e0'), cloth(-22, 40, 60, '#fffaf0'), cloth(30, 30, 42, '#f79ac0')]) {
    const [path, color] = text.split('@');
    ink.at(1).shape(path, color, { line: 2, shade: [-4, 0] });
  }
  return shadow(92, 10) + ink.svg(4.5);
}

export function mushrooms() {
  // Each mushroom has its own Ink and is finished before the next, so a later one stands wholly in
  // front. The t mirrors the first half of the cap into the second. Its top lies 1.9 * size above
  // y, 32.3 for size 17.
  const cap = (x: number, y: number, size: number) =>
    new Ink().at(0).shape(`M${x - size * 0.3} ${y}v${-size}h${size * 0.6}v${size}z`, '#fff3dc', { line: 1.6, shade: 0 }).at(1).shape(`M${x - size} ${y - size * 0.8}q${size * 0.1} ${-size * 1.1} ${size} ${-size * 1.1}t${size} ${size * 1.1}z`, '#e8503f', { line: 2, shade: [-2, -3] }).detail(dots([[x - size * 0.4, y - size * 1.2], [x + size * 0.35, y - size * 1.3]], size * 0.17, '#fff')).svg(3.5);
  return cap(-16, 0, 13) + cap(14, 4, 17) + cap(36, 2, 9);
}

/** A lawn under blossoming trees, strewn with petals. */
export const petals = () =>
  range(26, (i) => {
    // The angle is in radians: 2.4 is about 137.5 degrees, so neighbours in the list land far
    // apart and no spokes appear. reach grows from 24 to 134; the factors 1.25 and 0.6 below
    // flatten the circle to lie on the ground.
    const [angle, reach] = [i * 2.4, 24 + i * 4.4];
    return fill(oval(reach * Math.cos(angle) * 1.25, reach * Math.sin(angle) * 0.6, 5.5, 3.4, i * 37), i % 3 ? '#ffc4d0' : '#fff0f2');
  }).join('');

/** Stones round clear water, with a fish or two. */
export function pond() {
  // The stones stand on an ellipse of 150 by 66. They are painted after the dark ground and before
  // the water, 140 by 58, which overlaps their inner edges and makes a shore.
  const rim = range(22, (i) => {
    const angle = (i / 22) * 2 * Math.PI;
    return fill(oval(150 * Math.cos(angle), -58 + 66 * Math.sin(angle), 21 + (i % 3) * 3, 14), i % 2 ? '#c9c0b8' : '#b3a8a2');
  });
  const fish = (x: number, y: number, color: string) => fill(`M${x} ${y}q14-12 32 0q-18 12-32 0l-12-8v16z`, color) + fill(oval(x + 16, y - 1, 5, 3), '#fff');
  const lily = (x: number, y: number) => fill(oval(x, y, 20, 10), '#5fa86a') + fill(oval(x - 2, y - 2, 15, 7), '#86c878');
  return [
    fill(oval(4, -52, 178, 84), '#2c4a3a', 0.25), fill(oval(0, -58, 174, 82), outlineColor), ...rim,
    fill(oval(0, -58, 140, 58), '#4f9fc0'), fill(oval(0, -53, 132, 50), '#7fd0e4'), fill(oval(-24, -62, 70, 20), '#a9e4ee', 0.7),
    fish(-50, -40, '#f0705a'), fish(30, -66, '#ffb03c'), fish(-10, -30, '#fff0e0'), lily(82, -42), lily(-94, -70), lily(56, -86),
    dots([[84, -48], [-92, -77]], 7, '#f79ac0'),
  ].join('');
}

/** Clipped, to walk along. */
export function hedge() {
  const ink = new Ink().at(0).shape('M-88 0q-8-52 14-54h148q22 2 14 54z', '#5f9f48', { line: 0, shade: [0, -16] });
  const tips = range(14, (i) => fill(oval(-72 + i * 11, -44 + (i % 3) * 5, 9, 6), lighter('#74b850', (i % 2) * 0.25)));
  return shadow(92, 12) + ink.detail(tips.join('') + dots([[-54, -24], [-20, -30], [14, -20], [48, -30], [70, -16]], 5, '#fff0f2')).svg(6);
}

/** Roses climb over an arch with a seat in it. */
export function arbour() {
  const ink = new Ink().at(0).shape('M-70 0v-120h10v120zM60 0v-120h10v120z', '#fff6ea', { line: 2.5, shade: 0 }).shape('M-54-34h108v10h-108zM-46-24h8v24h-8zM38-24h8v24h-8z', '#dcb07c', { line: 2, shade: 0 });
  // Half an ellipse from post to post: i = 0 gives -80, -112, i = 6 the top at 0, -174, and i = 12
  // gives 80, -112. The four points added next carry the leaves down the posts.
  const arch = range(13, (i) => [-80 * Math.cos((i / 12) * Math.PI), -112 - 62 * Math.sin((i / 12) * Math.PI)]);
  const vines = [...arch, [-70, -84], [-68, -56], [70, -84], [68, -56]];
  for (const [x, y] of vines) ink.at(1).shape(oval(x, y, 19, 16), '#69a84e', flat);
  // The flower shifts by -5, 0 or 5 sideways and by 0 or 5 down, so the blossoms do not sit in the
  // middle of their leaves in a row.
  ink.detail(vines.map(([x, y], i) => fill(oval(x - 3, y - 4, 13, 10), '#86c060') + fill(oval(x + (i % 3) * 5 - 5, y + (i % 2) * 5, 6.5), i % 3 ? '#f08aa8' : '#fff0f2')).join(''));
  return shadow(84, 14) + ink.svg(6);
}

/** Red and round, on a string from pole to pole. */
export function lanterns() {
  const ink = new Ink().at(0).shape('M-126 0v-170h9v170zM117 0v-170h9v170z', '#8a4a3a', { line: 2, shade: 0 }).detail(stroke('M-121-164q121 56 242 0', '#7d4a36', 3.5));
  const colors = ['#e8452f', '#f5a93c', '#e8452f', '#f5a93c', '#e8452f'];
  colors.forEach((color, i) => {
    const x = -80 + i * 40;
    // This follows the string, whose curve sags half of its control height, 56 / 2 = 28, between
    // ends at -121 and 121. The last 20 hangs the lantern below it: x = 0 gives -116, x = -80
    // about -128.2. Change the string and these numbers must change too.
    const y = -164 + 28 * (1 - (x / 121) ** 2) + 20;
    ink.at(1).shape(oval(x, y, 13, 15), color, { line: 2.2, shade: 0, inside: fill(oval(x, y, 5, 14), '#ffe08a') });
    ink.detail(stroke(`M${x} ${round(y + 15)}v9`, '#f5c04f', 3.5));
  });
  return shadow(12, 5, -118) + shadow(12, 5, 126) + ink.svg(5);
}

/** A round carpet for whoever dances. */
export const carpet = () =>
  fill(oval(0, 0, 112, 58), outlineColor) + fill(oval(0, 0, 106, 54), '#b8324a') + fill(oval(0, 0, 92, 46), '#f5c04f') + fill(oval(0, 0, 84, 41), '#c9425a') +
  range(10, (i) => fill(oval(62 * Math.cos(i * 0.628), 30 * Math.sin(i * 0.628), 11, 6), '#ffd9a0')).join('') + fill(oval(0, 0, 30, 15), '#f5c04f') + fill(oval(0, 0, 18, 9), '#fff0d0');
