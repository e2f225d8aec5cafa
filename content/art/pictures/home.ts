/** The home: its yard, fields and pasture, and the rooms inside. */
import { fill, light, outlineColor, oval, range, seeded, stroke, transform } from '../draw';
import { type Landscape, paintLandscape, place, view } from './landscape';

const country: Landscape = {
  seed: 91,
  sky: ['#7cc8f0', '#c8ecf8', '#fff4d4'],
  ground: ['#b8e07a', '#7cc04e'],
  hills: ['#b8dcc0', '#9cd08a', '#88c46a'],
  patch: '#c8ea8a',
  sun: '#fff6cc',
  blades: '#4a9a3a',
  row: ['oak', 'apple', 'peach', 'oak'],
  small: ['tuft', 'whiteFlowers', 'yellowFlowers', 'redFlowers', 'tuft'],
  bushes: true,
};

const fence = (y: number, from: number, to: number, size = 1) =>
  range(Math.floor((to - from) / (70 * size)), (i) => place('fence', from + i * 70 * size, y, size)).join('');

/** Ground that waits for the plots, beside the way to the house. */
export const farmView = () =>
  paintLandscape({ ...country, small: ['tuft'] }) +
  fence(262, 230, 1330) +
  place('cottage', 1310, 272, 0.8) +
  place('flowerCart', 1420, 420, 1);

/** Short grass, a pond for the ducks, and shade. */
export const ranchView = () =>
  paintLandscape({ ...country, seed: 37, ground: ['#c4e888', '#86ca56'], row: ['apple', 'oak', 'oak'] }) +
  fence(290, 180, 1400) +
  place('hay', 330, 330, 1.2) +
  place('barrels', 400, 340, 1) +
  transform(
    fill(oval(0, 0, 190, 46), '#5ab0d8') +
      stroke(oval(0, 0, 190, 46), '#e8d8a0', 8) +
      stroke('M-120 -8q14 -8 28 0t28 0M20 14q14 -8 28 0t28 0', '#e8f8ff', 3, 0.7),
    'translate(1230 380)',
  );

/** An evening in the yard, with a door for each thing to do. */
export const yardView = () =>
  paintLandscape({
    ...country,
    seed: 12,
    sky: ['#6a7ac8', '#f0a88a', '#ffe0a8'],
    sun: '#ffe8b0',
    hills: ['#c8a0b8', '#b0a06a', '#90a85a'],
    ground: ['#c8cc70', '#84a84a'],
    patch: '#d8d888',
  }) +
  fence(300, 200, 1340, 1.1) +
  light(768, 330, 320, '#ffd890', 0.6) +
  place('lanterns', 560, 300, 1.1) +
  place('lanterns', 980, 300, 1.1);

/** Night, and a ring of stones in the middle of the yard for the fire. */
export function hearthView(): string {
  const random = seeded(8);
  const stones = range(12, (i) => {
    const [x, y] = [768 + Math.cos((i * Math.PI) / 6) * 120, 454 + Math.sin((i * Math.PI) / 6) * 34];
    return fill(oval(x, y, 22, 15), i % 2 ? '#8a8494' : '#a49eae') + stroke(oval(x, y, 22, 15), outlineColor, 2.5);
  }).join('');
  return (
    paintLandscape({
      ...country,
      seed: 64,
      sky: ['#141a48', '#3a3a7a', '#6a5a8a'],
      sun: '#fff2c0',
      clouds: '#4a4a80',
      hills: ['#3a4070', '#2e3a5c', '#26344a'],
      ground: ['#4a6a4c', '#2a4234'],
      patch: '#5a7a50',
      blades: '#1c3428',
      small: ['tuft', 'mushrooms'],
    }) +
    range(70, () => fill(oval(random() * view.width, random() * 190, 0.8 + random() * 1.4), '#fff6dc', 0.8)).join('') +
    place('cottage', 430, 345, 1.15) +
    place('lamp', 600, 360, 1.2) +
    place('lamp', 1000, 360, 1.2) +
    place('blueTent', 1170, 380, 1.4) +
    fill(`M0 0h${view.width}v${view.height}H0z`, '#1c1c5c', 0.4) +
    // The moon, and whoever is still up at home.
    fill(oval(1060, 90, 42), '#fff2c0') +
    fill('M258 212h76v66h-76zM526 212h76v66h-76z', '#ffd27a', 0.6) +
    [600, 1000].map((x) => light(x, 214, 130, '#ffc870', 0.75)).join('') +
    light(768, 450, 420, '#ffb050', 0.6) +
    place('bench', 520, 520, 1.2) +
    place('bench', 1030, 520, 1.2) +
    place('cat', 950, 560, 1.3) +
    stones +
    stroke('M706 470L826 436M710 438L830 470M768 424V480', outlineColor, 24) +
    stroke('M706 470L826 436M710 438L830 470M768 424V480', '#9a6238', 18)
  );
}
