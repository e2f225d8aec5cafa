/*
 * Builds one SVG string in painting order: sky, glows, far clouds and the gate first, then the
 * bands and plates, and last the clouds along the lower edge. Random places come from one
 * generator with a fixed seed, drawn in array order, so an added draw moves whatever follows it.
 */
import { fill, gradient, light, limb, newId, points, range, round, seeded, stroke, tuples } from '../draw';
import { floating } from './chapters/heaven';
import { cloud, place } from './landscape';

/** Up over the rainbow to the golden gate, on 560 by 250 points with round corners. */
export function skyStairs() {
  const random = seeded(7);
  const [id, clip] = [newId(), newId()];
  // Inset by 2 so that the 3.5 wide outline stays inside 560 by 250. That outline is stroked after
  // the clipped group has closed; within it, the clip would cut away the outer half.
  const frame = 'M16 2h528q14 0 14 14v218q0 14-14 14h-528q-14 0-14-14v-218q0-14 14-14z';
  const way = points`-60,236 60,214 170,194 260,202 320,194 372,178`;
  // Later bands are narrower and cover the middle of the earlier ones, which leaves stripes: the
  // first has 92 as its first width, the last 92 * 0.22, about 20.
  const bands = ['#ff9cb4', '#ffc88c', '#fff0a0', '#b4f0b4', '#a4d8ff', '#ccb0ff', '#ffffff'].map((color, i) =>
    fill(
      limb(
        way,
        [92, 74, 56, 44, 34, 26].map((width) => width * (1 - i * 0.13)),
        false,
      ),
      color,
      0.95,
    ),
  );
  const plates: [string, number[]][] = [
    ['goldPlate', [350, 186, 0.17]],
    ['lilacPlate', [304, 198, 0.22]],
    ['jadePlate', [246, 201, 0.27]],
    ['rosePlate', [176, 195, 0.33]],
    ['plate', [90, 207, 0.42]],
  ];
  return [
    `<clipPath id="${clip}"><path d="${frame}"/></clipPath>`,
    gradient(id, ['#6478dc', '#b49cec', '#ffc8dc', '#fff0d0']),
    `<g clip-path="url(#${clip})">`,
    fill(frame, `url(#${id})`),
    light(410, 70, 230, '#fffbe0', 1),
    ...range(26, (i) => light(random() * 560, random() * 110, 3 + (i % 3) * 2, '#ffffff', 0.9)),
    ...tuples`40,90,0.7 170,120,0.6 530,96,0.7 250,70,0.4 90,150,0.9`.map(([x, y, size]) => cloud(x, y, size)),
    floating(410, 172, 300),
    place('skyGate', 410, 166, 0.235),
    place('peach', 336, 176, 0.24),
    place('peach', 486, 178, 0.25),
    place('lamp', 366, 180, 0.2),
    place('lamp', 452, 180, 0.2),
    ...bands,
    ...plates.map(([name, [x, y, size]]) => place(name, x, y, size)),
    ...range(8, (i) => cloud(i * 84 - 10, 262 - round(random() * 12), 0.9 + random() * 0.4)),
    '</g>',
    stroke(frame, '#5a3428', 3.5),
  ].join('');
}
