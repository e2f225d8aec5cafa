import { scenery } from '../../../maps/scenery';
import { light, points, range, round, seeded, stroke, transform } from '../../draw';
import { cliff, dusk, fog, lantern, put, roller, sky, tower, veiled } from './parts';

/** One ship, one lantern; the tower over the bay is dark, for its light goes out later. */
export function paintStorm() {
  const random = seeded(8);
  const ship = transform(veiled(scenery.ship.svg, '#182848', 0.42), 'rotate(8)');
  const rain = range(150, () => {
    const [x, y, long] = [random() * 1700 - 60, random() * 640, 24 + random() * 50];
    return `M${round(x)} ${round(y)}l${round(-long * 0.35)} ${round(long)}`;
  }).join('');
  return [
    sky(['#0c1430', '#1c3058', '#3c5c80', '#587c98'], 420),
    light(420, 90, 330, '#a4c4dc', 0.5),
    ...range(26, (i) =>
      transform(
        light(0, 0, 100, i % 3 ? '#1c2c50' : '#4c6c90', 0.7),
        `translate(${round(random() * 1536)} ${round(random() * 150)}) scale(${round(1.6 + random() * 2)} ${(0.4 + random() * 0.4).toFixed(2)})`,
      ),
    ),
    transform(
      veiled(
        cliff(
          points`1130,330 1150,262 1200,226 1250,218 1310,232 1360,280 1420,300 1680,290`,
          420,
          { lit: '#3c5878', shade: '#1c2c4c', top: '#3c6474' },
          random,
        ) + put(tower(false, ['#7c90ac', '#4c6084', '#2c3c64']), 1238, 222, 0.5),
        '#3c5c80',
        0.4,
      ),
      'translate(-120 50)',
    ),
    fog(330, '#8cb0c4', 0.6, random),
    roller(372, 14, 260, '#4c7c98', '#2c5078', random),
    roller(402, 20, 330, '#3c6c8c', '#204468', random),
    light(560, 340, 330, '#ff9c3c', 0.3),
    put(ship, 690, 440, 0.62),
    stroke('M556 372q-14-50-33-44', '#3a2a3c', 6),
    lantern(523, 354, 0.8),
    roller(448, 24, 420, '#346484', '#183858', random),
    stroke('M470 470h70M452 488h100M490 506h44M460 524h80', '#ffc46a', 5, 0.7),
    roller(520, 26, 520, '#284c70', '#102440', random),
    fog(400, '#a4c4d4', 0.4, random),
    fog(500, '#8cb0c4', 0.3, random),
    stroke(rain, '#c4dcec', 1.8, 0.28),
    dusk('#060c20', 0.75),
  ].join('');
}
