/** The home: its yard, fields and pasture, and the rooms inside. */
import { fill, light, outlineColor, oval, range, seeded, stroke, transform } from '../draw';
import { animal } from '../home';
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
  fence(262, 20, 1330) +
  place('cottage', 1310, 272, 0.8) +
  place('flowerCart', 1420, 420, 1);

/** Short grass, a pond for the ducks, and shade. */
export const ranchView = () =>
  paintLandscape({ ...country, seed: 37, ground: ['#c4e888', '#86ca56'], row: ['apple', 'oak', 'oak'] }) +
  fence(290, 0, 1540) +
  place('hay', 330, 330, 1.2) +
  place('barrels', 400, 340, 1) +
  transform(
    fill(oval(0, 0, 190, 46), '#5ab0d8') +
      stroke(oval(0, 0, 190, 46), '#e8d8a0', 8) +
      stroke('M-120 -8q14 -8 28 0t28 0M20 14q14 -8 28 0t28 0', '#e8f8ff', 3, 0.7),
    'translate(1230 380)',
  );

/** An evening in the yard: the doors to whatever there is to do hang from a beam, over those who live here. */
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
  fence(300, 60, 1500, 1.1) +
  place('cottage', 92, 336, 0.88) +
  place('hay', 1350, 336, 0.9) +
  place('flowerCart', 1410, 474, 1.1) +
  fill(oval(768, 566, 560, 44), '#e8d8a0', 0.55) +
  light(768, 330, 420, '#ffd890', 0.6) +
  beam() +
  place('cat', 258, 556, 1.2) +
  transform(animal(0, 1), 'translate(470 512) scale(0.8)') +
  transform(animal(0, 3), 'translate(560 530) scale(0.62)') +
  transform(animal(2, 3), 'translate(900 506) scale(0.95)');

/** Two posts, what lies across them, and ropes for four boards with a lantern between each two. */
function beam() {
  const wood = (path: string) => fill(path, '#9a6238') + stroke(path, outlineColor, 3);
  const post = (x: number) => fill(oval(x + 11, 560, 34, 8), '#2a3a1a', 0.25) + wood(`M${x} 150h22v410h-22z`);
  const boards = range(4, (i) => 435 + i * 222);
  const ropes = boards.flatMap((x) => [x - 62, x + 62]).map((x) => stroke(`M${x} 196V264`, '#e8c890', 5));
  const lanterns = boards.slice(1).map((x) => {
    const [middle, y] = [x - 111, 228];
    return (
      light(middle, y, 60, '#ffc870', 0.8) +
      stroke(`M${middle} 196V${y}`, outlineColor, 3) +
      fill(oval(middle, y, 15, 17), '#e8452f') +
      fill(oval(middle, y, 6, 16), '#ffe08a') +
      stroke(oval(middle, y, 15, 17), outlineColor, 2.5)
    );
  });
  return [post(296), post(1218), ...ropes, ...lanterns, wood('M262 176h1012v22h-1012z')].join('');
}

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
