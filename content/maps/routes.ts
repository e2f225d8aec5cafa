import { type Point, range, seeded } from '../art/draw';
import type { Layout } from './layout';

interface Spot {
  x: number;
  y: number;
}

/** Points of these files are counted in squares of 64 points. */
const square = 64;
const stride = 620;
const margin = 420;

/** Where the hero, the other players and the treasure boxes are found on a map that is roamed. */
export function pathFile(layout: Layout) {
  const roads = layout.paths.filter(({ kind }) => kind !== 'water').map(({ steps }) => strideAlong(layout, steps));
  const walks = roads.filter((road) => road.length > 2).map(thereAndBack);
  return {
    size: { x: layout.plan.columns, y: layout.plan.rows },
    path: walks,
    botpath: range(6, (i) => turned(walks[i % walks.length], 2 + i)),
    box: boxes(layout),
  };
}

/** Along the way, as far apart as one walk goes. */
function strideAlong(layout: Layout, steps: Point[]): Spot[] {
  const spots: Spot[] = [];
  let last: Point | undefined;
  for (const step of steps) {
    const inside = step[0] > margin && step[0] < layout.width - margin && step[1] > margin && step[1] < layout.height - margin;
    if (!inside || (last && Math.hypot(step[0] - last[0], step[1] - last[1]) < stride)) continue;
    last = step;
    spots.push({ x: Math.round(step[0] / square), y: Math.round(step[1] / square) });
  }
  return spots;
}

const thereAndBack = (road: Spot[]) => [...road, ...road.slice(1, -1).reverse()];

/** The same round, begun elsewhere. */
const turned = (walk: Spot[], by: number) => range(walk.length, (i) => walk[(i + by) % walk.length]);

function boxes(layout: Layout): Spot[] {
  const random = seeded(layout.plan.seed + 5);
  const spots: Spot[] = [];
  while (spots.length < 12) {
    const [x, y] = [margin + random() * (layout.width - 2 * margin), margin + random() * (layout.height - 2 * margin)];
    const beside = layout.distance(x, y, 'dirt stone');
    const clear = layout.things.every((thing) => thing.radius < 45 || Math.hypot(thing.x - x, thing.y - y) > 130);
    if (beside > 10 && beside < 260 && layout.distance(x, y, 'water') > 80 && clear) {
      spots.push({ x: Math.round(x / square), y: Math.round(y / square) });
    }
  }
  return spots;
}
