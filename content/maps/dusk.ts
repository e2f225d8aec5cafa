/** Evening under old trees: all is dim, lamps and mushrooms glow, and out of every other bush somebody looks on. */
import { fill, light, outlineColor, oval, round, seeded } from '../art/draw';
import type { Layout } from './layout';

/** Kind of thing to the height, reach and colour of its light. */
const lights: Record<string, [height: number, reach: number, color: string]> = {
  lamp: [130, 330, '#ffb85a'],
  campfire: [30, 460, '#ff9a4a'],
  tent: [50, 230, '#ffc46a'],
  lanterns: [120, 300, '#ffae5a'],
  mushrooms: [14, 90, '#ff9ac0'],
};
const hidingPlaces = /oak|pine|maple|bush|berries/i;
const irises = ['#ffe27a', '#ffc04a', '#b8f59a', '#ffb4d0', '#9ae8ff'];

export function drawDusk({ width, height, plan, things, paths }: Layout) {
  const random = seeded(plan.seed + 7);
  const shining = things.flatMap(({ kind, x, y }) => {
    if (!(kind in lights)) return [];
    const [up, reach, color] = lights[kind];
    return [light(x, y - up, reach, color, 0.58), light(x, y - up, reach * 0.22, '#ffcf7a', 0.4)];
  });
  // Fireflies keep to the ways, where it is open.
  const fireflies = paths.flatMap(({ steps }) =>
    steps
      .filter((_, i) => i % 6 === 3)
      .map(([x, y]) => light(x + (random() - 0.5) * 340, y + (random() - 0.5) * 280, 12, '#f4ff9a', 1)),
  );
  const watching = things.filter(({ kind }) => hidingPlaces.test(kind) && random() < 0.42);
  return [
    `<g style="mix-blend-mode:multiply">${fill(`M0 0h${width}v${height}H0z`, '#7876a6')}</g>`,
    `<g style="mix-blend-mode:screen">${shining.join('')}</g>`,
    ...fireflies,
    ...watching.map(({ kind, x, y }) => {
      const isTree = /oak|pine|maple/i.test(kind);
      return eyes(x + (random() - 0.5) * 60, y - (isTree ? 66 + random() * 60 : 24), 5 + random() * 4, random);
    }),
  ].join('');
}

/** Wide awake, half shut or winking. */
function eyes(x: number, y: number, size: number, random: () => number) {
  const color = irises[Math.floor(random() * irises.length)];
  const lid = random() < 0.25 ? 0.4 : 1;
  const eye = (side: number) => {
    const at = round(x + side * size * 1.5);
    return fill(oval(at, y, size, size * lid), color) + fill(oval(at, y, size * 0.3, size * 0.72 * lid), outlineColor);
  };
  return (
    fill(oval(x, y, size * 3.6, size * 2.1), '#1c1030', 0.6) + light(x, y, size * 4.5, color, 0.4) + eye(-1) + eye(1)
  );
}
