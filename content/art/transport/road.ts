/** The road from the city's gate down to the harbour, on 660 by 336 points. */
import {
  curve,
  fill,
  gradient,
  light,
  limb,
  newId,
  oval,
  type Point,
  points,
  range,
  round,
  seeded,
  stroke,
} from '../draw';
import { cloud, place } from '../pictures/landscape';

export const roadSize = { width: 660, height: 336 };

/** Where it bends. Cars go straight from one to the next. */
export const bends = points`62,196 206,274 336,186 470,272 604,208`;

export function paintRoad(): string {
  const { width, height } = roadSize;
  // A fixed seed paints the same road each time. The meadow takes its numbers first and the waves
  // theirs afterwards, so one more call to random moves everything drawn from it later.
  const random = seeded(11);
  const [sky, sea, clip] = [newId(), newId(), newId()];
  // Rounded corners of 13, one point inside the picture: the right edge is 14 + 632 + 13 = 659.
  // The same path clips the scene and is stroked at the end.
  const frame = `M14 1h${width - 28}q13 0 13 13v${height - 28}q0 13-13 13h-${width - 28}q-13 0-13-13v-${height - 28}q0-13 13-13z`;
  // The two added corners lie below and beside the picture, so only the ridge through the given
  // points can be seen.
  const hill = (points: Point[], color: string) => fill(curve([[-40, 400], ...points, [720, 400]], true, 0.15), color);
  // One more point beyond each side lets the road run out of the picture instead of ending in it.
  const way: Point[] = [[-30, 150], ...bends, [700, 176]];
  // Called twice: the 60 wide track under the 54 wide one leaves a darker verge of 3 on both
  // sides.
  const track = (wide: number, color: string) =>
    fill(
      limb(
        way,
        way.map(() => wide),
        false,
      ),
      color,
    );
  // Shifted straight up and down, not across the road, so the ruts move a little closer together
  // where it slopes.
  const ruts = [-9, 9].map((aside) =>
    stroke(
      curve(
        way.map(([x, y]): Point => [x, y + aside]),
        false,
      ),
      '#b98a58',
      2,
      0.45,
    ),
  );
  const meadow = range(46, () => {
    const [x, y] = [random() * width, 140 + random() * 190];
    return fill(oval(x, y, 14 + random() * 26, 4 + random() * 5), '#c4e88a', 0.35);
  });
  const at = (items: [string, number, number, number][]) =>
    items.map(([name, x, y, size]) => place(name, x, y, size)).join('');
  // Painted from back to front, so the place in this list decides what covers what: cottages come
  // before the road, bushes after it.
  return [
    `<clipPath id="${clip}"><path d="${frame}"/></clipPath><g clip-path="url(#${clip})">`,
    gradient(sky, ['#7cc4f0', '#cdeefc', '#fff4d8']),
    fill(`M0 0h${width}v${height}H0z`, `url(#${sky})`),
    light(520, 40, 150, '#fff6c8', 0.9),
    cloud(120, 34, 0.6),
    cloud(330, 22, 0.5),
    cloud(470, 60, 0.4),
    hill(points`-20,96 70,60 160,92 250,58 340,94 430,76 520,110`, '#9ccfb4'),
    gradient(sea, ['#8fd8ee', '#4fa8d0']),
    fill(`M420 104h260v90H420z`, `url(#${sea})`),
    ...range(9, (i) =>
      stroke(`M${440 + round(random() * 200)} ${112 + i * 6}h${round(12 + random() * 22)}`, '#ffffff', 1.6, 0.6),
    ),
    at([
      ['ship', 560, 146, 0.3],
      ['lighthouse', 640, 150, 0.34],
    ]),
    hill(points`-20,118 90,104 220,122 340,112 440,134 540,152 680,150`, '#a4d878'),
    ...meadow,
    at([
      ['gate', 44, 152, 0.36],
      ['pine', 118, 140, 0.3],
      ['pine', 142, 146, 0.26],
      ['cottage', 250, 158, 0.3],
      ['oak', 398, 158, 0.34],
      ['peach', 318, 146, 0.26],
      ['crane', 560, 184, 0.28],
      ['barrels', 628, 178, 0.3],
    ]),
    track(60, '#a8784a'),
    track(54, '#e8c892'),
    ...ruts,
    at([
      ['bush', 120, 300, 0.4],
      ['signpost', 268, 286, 0.36],
      ['redFlowers', 300, 306, 0.5],
      ['hay', 352, 300, 0.36],
      ['rock', 420, 316, 0.4],
      ['yellowFlowers', 552, 318, 0.5],
      ['maple', 624, 326, 0.42],
      ['oak', 26, 326, 0.46],
      ['whiteFlowers', 180, 326, 0.5],
    ]),
    '</g>',
    stroke(frame, '#5a3428', 3),
  ].join('');
}
