// biome-ignore-all format: points belong in pairs

/** Ships, and what lies about on a quay. The origin is the middle of the foot, or of the waterline. */
import { darker, fill, light, lighter, outlineColor, oval, range, round, stroke } from '../art/draw';
import { Ink } from '../art/ink';
import { dots, shadow } from './shapes';

/** With battens across, like a fan. */
function sail(x: number, foot: number, width: number, height: number, color: string) {
  // The edge goes up the left side, along the head and down the fuller right side. For x 40 and
  // width 150 the foot runs from -20 to 118 and the head from -2 to 73, so the sail leans right.
  const path = `M${x - width * 0.4} ${foot}q${-width * 0.1} ${-height * 0.6} ${width * 0.12} ${-height}h${width * 0.5}q${width * 0.36} ${height * 0.45} ${width * 0.3} ${height}z`;
  // Five battens at sixths of the height leave the foot and the head bare. They reach a full width
  // to either side of x, past the widest part of the sail, and rise by 10 to the right.
  const battens = range(5, (i) => stroke(`M${x - width} ${round(foot - (height * (i + 1)) / 6)}l${width * 2}-10`, darker(color, 0.35), 5));
  return { path, inside: fill(`M${x - width * 0.5} ${foot - height}h${width * 0.4}v${height}h${-width * 0.4}z`, lighter(color), 0.35) + battens.join('') };
}

export function ship() {
  const ink = new Ink();
  // A foot has to end within an outline that follows: -40 lies below the deck line at -54, and -90
  // lies inside the deckhouse between -112 and -66.
  for (const [x, foot, top] of [[-92, -40, -330], [40, -40, -420], [150, -90, -290]]) ink.at(0).shape(`M${x - 6} ${foot}V${top}h12V${foot}z`, '#8a5a3a', { line: 2.5, shade: 0 });
  // Foot and height keep the heads below the mast tops: -112 less 280 gives -392, under the top at
  // -420.
  const sails = [sail(-92, -112, 110, 190, '#f2c26a'), sail(40, -112, 150, 280, '#e0604a'), sail(150, -130, 86, 140, '#f2c26a')];
  // sail() hands back no colour, so these two must match the ones passed to it above, or battens
  // and cloth drift apart.
  sails.forEach(({ path, inside }, i) => ink.at(1).shape(path, i === 1 ? '#e0604a' : '#f2c26a', { line: 3, shade: 0, inside }));
  // Both pennants start at mast tops, at 40, -420 and -92, -330, and must move with them.
  ink.detail(stroke('M40-420l34 8-34 12M-92-330l26 7-26 9', '#4f8f8a', 7));
  const planks = stroke('M-240-50q240 44 460-8M-220-26q220 40 420-8', '#8a4f36', 4);
  ink.at(2).shape('M118-66v-46h104l10 40z', '#c98f5a', { line: 3, shade: [-6, -6], inside: dots([[146, -88], [176, -88], [206, -88]], 9, '#ffe3a0') });
  ink.at(3).shape('M-262-84q34 26 120 30h240q90-4 140-36q-6 74-52 108h-360q-66-34-88-102z', '#b0683f', { line: 3.5, shade: [0, -14], inside: planks });
  // Follows the upper edge of the hull 2 higher, so a change to that curve is needed in both.
  ink.shape('M-262-86q34 26 120 30h240q90-4 140-36l-2 14q-50 32-138 36h-240q-88-4-116-30z', '#e9b45a', { line: 2.5, shade: 0 });
  ink.detail(fill(oval(-196, -34, 13), '#fff3dc') + fill(oval(-197, -33, 6), outlineColor));
  const foam = stroke('M-210 22q20-9 40 0t40 0 40 0 40 0 40 0 40 0 40 0 40 0', '#e6fafd', 7, 0.9);
  // The dark water comes first and the foam last, so the foam crosses the foot of the hull at 18.
  return fill(oval(0, 24, 236, 26), '#2f7f9f', 0.45) + ink.svg(8) + foam;
}

export function dinghy() {
  const ink = new Ink().at(0).shape('M-78-22q78 18 156 0q-8 34-38 38h-80q-30-4-38-38z', '#4f92b8', { line: 3, shade: [0, -9] });
  // Starts and ends 12 further in than the hull, which leaves a blue rim around the inside.
  ink.shape('M-66-20q66 15 132 0q-2 8-8 12q-58 12-116 0q-6-4-8-12z', '#8a5a3a', { line: 2, shade: 0 });
  return fill(oval(0, 14, 78, 10), '#2f7f9f', 0.4) + ink.detail(stroke('M-30-12l76-26M20-10h-30', '#dcb07c', 6)).svg(6);
}

export function barrels() {
  const ink = new Ink();
  // Without "as const" the colour would have the type string | number. The two at the back come
  // before the one that stands 10 further down.
  for (const [x, y, color] of [[-22, -6, '#b57a4a'], [26, -6, '#c98f5a'], [2, 4, '#a86a40']] as const)
    ink.at(y).shape(`M${x - 19} ${y}q-8-26 0-50h38q8 24 0 50z`, color, { line: 2.5, shade: [-6, 0], inside: stroke(`M${x - 26} ${y - 38}h52M${x - 26} ${y - 12}h52`, '#6a6f80', 5) }).shape(oval(x, y - 50, 19, 7), lighter(color), { line: 2, shade: 0 });
  return shadow(56, 14) + ink.svg(6);
}

/** Nets and the morning's catch, hung up to dry. */
export function nets() {
  const ink = new Ink().at(0).shape('M-82 0v-112h9v112zM73 0v-112h9v112zM-88-110h176v9h-176z', '#94603f', { line: 2, shade: 0 });
  // One round draws a hanging cord and a cross cord. The hanging ones bulge left and right by
  // turns, and the cross ones sag a little more the lower they are.
  const mesh = range(9, (i) => stroke(`M${-70 + i * 16}-102q${i % 2 ? 5 : -5} 36 0 62M-72 ${-94 + i * 7}q72 ${12 + i} 144 0`, '#f4ead8', 2.2, 0.85));
  const fish = (x: number) => fill(oval(x, -72, 7, 16), '#8fb8d0') + fill(`M${x - 7}-52h14l-7-9z`, '#6a94b4') + fill(oval(x - 1, -80, 1.8), outlineColor);
  return shadow(90, 12) + ink.detail(mesh.join('') + [-40, -8, 26].map(fish).join('')).svg(5);
}

export function crane() {
  const ink = new Ink().at(0).shape('M-44 0l10-40h68l10 40z', '#8a5a3a', { line: 3, shade: [-5, -5] });
  ink.shape('M-11-36v-190h22v190z', '#b57a4a', { line: 2.5, shade: [-5, 0] });
  ink.at(1).shape('M-54-196l190-68 6 16-190 68z', '#c98f5a', { line: 2.5, shade: [0, -5] });
  // The rope leaves the end of the arm at 132, -250 and is 110 long, so it meets the crate's top
  // at -140. The crate is 52 wide from 106, which centres it on the rope.
  ink.detail(stroke('M132-250v110', outlineColor, 4)).at(2).shape('M106-140h52v42h-52z', '#dcb07c', { line: 2.5, shade: [-5, -5], inside: stroke('M106-140l52 42M158-140l-52 42', '#94603f', 4) });
  return shadow(56, 16) + ink.at(3).shape(oval(0, -70, 24), '#94603f', { line: 2.5, shade: 0, inside: fill(oval(0, -70, 7), '#f5c04f') }).svg(6);
}

export function lighthouse() {
  const tower = 'M-74 0l26-330h96l26 330z';
  // Two bands, from -100 to -44 and from -210 to -154, drawn wider than the tower, whose foot
  // measures 148.
  const bands = [0, 2].map((i) => fill(`M-90 ${-100 - i * 55}h180v56h-180z`, '#e0604a'));
  const ink = new Ink().at(0).shape('M-96 6l10-34h172l10 34z', '#b8aca2', { line: 3, shade: [0, -10] });
  // The windows at -120 and -240 sit on the white between and above the bands. The door comes
  // after the bands because its arch reaches into the lower one.
  ink.at(1).shape(tower, '#fff6e6', { line: 3, shade: [-14, 0], inside: bands.join('') + fill('M-18 0v-52q18-20 36 0v52z', '#7d4433') + dots([[0, -120], [0, -240]], 13, '#ffe3a0') });
  ink.at(2).shape('M-64-330h128v14h-128z', '#8a5a4a', { line: 2.5, shade: 0 }).shape('M-38-330v-52h76v52z', '#ffe27a', { line: 3, shade: 0, inside: stroke('M-14-382v52M14-382v52', '#8a5a4a', 4) });
  ink.at(3).shape('M-54-378q14-44 54-60q40 16 54 60z', '#b8564a', { line: 3, shade: [-8, -6] });
  // The glow is added last, to lie over the lantern, whose middle between -330 and -382 is -356.
  return shadow(110, 28) + ink.svg(8) + light(0, -356, 120, '#fff0a0', 0.75);
}
