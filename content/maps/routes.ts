import { type Point, range, seeded } from '../art/draw';
import { reachableFrom } from './cells';
import { boardCells, type Layout, walkable } from './layout';

interface Spot {
  x: number;
  y: number;
}

/** Points of these files are counted in squares of 64 points. */
const square = 64;
const stride = 620;
const margin = 420;

/** The places that a map's mode needs, each mode in its own form. */
export function pathFile(layout: Layout) {
  if (layout.plan.roamed) return walks(layout);
  if (layout.plan.board) return board(layout);
  if (layout.plan.lairs) return lairs(layout, layout.plan.lairs);
  return undefined;
}

/** In points: the start, and the cells that a roll of the dice leads to. */
function board(layout: Layout) {
  const [start, ...path] = boardCells(layout).map(([x, y]) => ({ x: Math.round(x), y: Math.round(y) }));
  return { start, path };
}

/** In cells of the map, with the side to which a creature looks. */
function lairs({ plan, flags }: Layout, count: number) {
  const random = seeded(plan.seed + 9);
  const isReachable = reachableFrom(plan.open[0], flags);
  const guaiguai: { x: number; y: number; dir: number }[] = [];
  while (guaiguai.length < count) {
    const [x, y] = [3 + Math.floor(random() * (flags.length - 6)), 5 + Math.floor(random() * (flags[0].length - 8))];
    const isInSight = flags[x][y] === walkable && isReachable([x, y]);
    const isAlone = guaiguai.every((other) => Math.hypot((other.x - x) * 56, (other.y - y) * 40) > 260);
    if (isInSight && isAlone) guaiguai.push({ x, y, dir: random() < 0.5 ? 1 : -1 });
  }
  return { start: plan.open.map(([x, y]) => ({ x, y })), guaiguai };
}

/** Where the hero, the other players and the treasure boxes are found on a map that is roamed. */
export function walks(layout: Layout) {
  const roads = layout.paths.filter(({ kind }) => kind !== 'water');
  const roundsFrom = (start: number) =>
    roads
      .map(({ steps }) => strideAlong(layout, steps, start))
      .filter((road) => road.length > 2)
      .map(thereAndBack);
  // Nobody ever stands and fights in the hero's place.
  const others = roundsFrom(stride * 0.3);
  return {
    size: { x: layout.plan.columns, y: layout.plan.rows },
    path: roundsFrom(0),
    botpath: range(6, (i) => turned(others[i % others.length], 2 + i)),
    box: boxes(layout),
  };
}

/** Along the way, as far apart as one walk goes; the first is so far from the way's beginning. */
function strideAlong(layout: Layout, steps: Point[], start: number): Spot[] {
  const spots: Spot[] = [];
  let last: Point | undefined;
  let reach = start;
  for (const step of steps) {
    const inside =
      step[0] > margin && step[0] < layout.width - margin && step[1] > margin && step[1] < layout.height - margin;
    if (inside) last ??= step;
    if (!inside || Math.hypot(step[0] - last![0], step[1] - last![1]) < reach) continue;
    last = step;
    reach = stride;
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
