/** Three sizes of wish, all made at night: at a window, round a fire, and above the whole town. */
import { fill, gradient, light, lighter, newId, outlineColor, oval, range, seeded, stroke } from '../draw';
import { place } from './landscape';

export const wishSize = { width: 268, height: 156 };

function night(colors: string[], seed: number) {
  const id = newId();
  const random = seeded(seed);
  const stars = range(34, () => fill(oval(random() * 268, random() * 90, 0.7 + random() * 1.2), '#fff6dc', 0.9));
  return gradient(id, colors) + fill('M0 0h268v156H0z', `url(#${id})`) + stars.join('');
}

const pane = 'M54 112V40q0-30 80-30t80 30v72z';

/** On the sill, so that it can be seen from far away. */
function candle() {
  const clip = newId();
  const flame = 'M134 34q16 20 8 34q-8 9-16 0q-8-14 8-34z';
  return [
    fill('M0 0h268v156H0z', '#8a5a48'),
    range(7, (i) => stroke(`M${i * 44} 0v156`, '#74483a', 3)).join(''),
    `<clipPath id="${clip}"><path d="${pane}"/></clipPath><g clip-path="url(#${clip})">`,
    night(['#1f2458', '#4a4a8c'], 4),
    fill(oval(186, 40, 13), '#fff2c4'),
    fill('M40 112Q90 82 134 96T230 88V130H40z', '#2c3464'),
    '</g>',
    stroke(`${pane}M134 12v100M54 62h160`, outlineColor, 11),
    stroke(`${pane}M134 12v100M54 62h160`, '#c98a52', 6),
    fill('M34 110h200v13H34z', '#e0a468'),
    stroke('M34 110h200v13H34z', outlineColor, 3),
    light(134, 58, 88, '#ffc860', 0.95),
    fill('M121 76h26v34h-26z', '#fff4dc'),
    fill('M121 76h26v9q-4 8-8 0q-3 12-8 2q-6 6-10-2z', '#ffe0b0'),
    stroke('M121 76h26v34h-26z', outlineColor, 2.8),
    fill(oval(134, 110, 27, 6), '#f0c45a'),
    stroke(oval(134, 110, 27, 6), outlineColor, 2.6),
    fill(flame, '#ff9a3a'),
    stroke(flame, outlineColor, 2.2),
    fill('M134 48q8 11 4 19q-4 4-8 0q-4-8 4-19z', '#fff2a8'),
  ].join('');
}

function bonfire() {
  const random = seeded(9);
  const sparks = range(26, () =>
    fill(oval(94 + random() * 80, 6 + random() * 84, 1 + random() * 1.8), random() < 0.5 ? '#ffd070' : '#ff9a5a', 0.95),
  );
  return [
    night(['#241f50', '#5c3c72', '#a85a5c'], 6),
    fill('M0 112Q70 100 134 106T268 104V156H0z', '#4a5848'),
    place('pine', 22, 118, 0.42),
    place('pine', 58, 112, 0.32),
    place('redTent', 222, 122, 0.46),
    light(134, 104, 124, '#ff9a3a', 0.85),
    place('campfire', 134, 134, 0.82),
    place('bench', 64, 142, 0.6),
    place('bench', 206, 144, 0.6),
    place('cat', 176, 150, 0.56),
    ...sparks,
  ].join('');
}

const burst = (x: number, y: number, reach: number, color: string) => {
  const rays = range(14, (i) => {
    const [dx, dy] = [Math.cos((i * Math.PI) / 7), Math.sin((i * Math.PI) / 7)];
    return (
      stroke(
        `M${x + dx * reach * 0.3} ${y + dy * reach * 0.3}L${x + dx * reach} ${y + dy * reach}`,
        lighter(color, 0.25),
        2.6,
      ) + fill(oval(x + dx * reach * 1.18, y + dy * reach * 1.18, 2), color)
    );
  });
  return light(x, y, reach * 1.5, color, 0.6) + rays.join('');
};

function fireworks() {
  return [
    night(['#191848', '#40357c', '#8a5a94'], 8),
    burst(70, 44, 30, '#ffd070'),
    burst(194, 40, 34, '#ff8ac0'),
    burst(132, 62, 22, '#8ae8ff'),
    stroke('M70 120Q66 90 70 78M194 120Q198 96 194 78', '#ffe6a8', 2, 0.6),
    fill('M0 124Q70 108 134 114T268 110V156H0z', '#3c3a64'),
    place('tower', 246, 140, 0.26),
    place('home', 28, 146, 0.26),
    place('cottage', 82, 150, 0.26),
    place('shop', 140, 148, 0.26),
    place('home', 200, 150, 0.26),
    place('lamp', 54, 154, 0.36),
    place('lamp', 170, 154, 0.36),
    fill('M0 100h268v56H0z', '#1c1c5c', 0.28),
  ].join('');
}

/** With round corners, as whatever lies on a card. */
export const wishes = [candle, bonfire, fireworks].map((paint) => () => {
  const clip = newId();
  return `<clipPath id="${clip}"><rect width="268" height="156" rx="12"/></clipPath><g clip-path="url(#${clip})">${paint()}</g><rect x="1.500" y="1.500" width="265" height="153" rx="11" fill="none" stroke="#86500f" stroke-width="3"/>`;
});
