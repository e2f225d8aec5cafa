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
/** Steps of the roads that are no farther apart are joined, also where one road meets another. */
const reach = 100;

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
    // Nor does it hang on the tip of a tree.
    const isInSight = [y, y + 1].every((row) => flags[x][row] === walkable) && isReachable([x, y]);
    const isAlone = guaiguai.every((other) => Math.hypot((other.x - x) * 56, (other.y - y) * 40) > 260);
    if (isInSight && isAlone) guaiguai.push({ x, y, dir: random() < 0.5 ? 1 : -1 });
  }
  return { start: plan.open.map(([x, y]) => ({ x, y })), guaiguai };
}

/** Where the hero, the other players and the treasure boxes are found on a map that is roamed. */
export function walks(layout: Layout) {
  const ways = waysFromJunction(layout);
  const rounds = (start: number) =>
    ways
      .map((way) => strideAlong(way, start, layout))
      .filter((way) => way.length > 2)
      .map(thereAndBack);
  // Nobody ever stands and fights in the hero's place.
  const others = rounds(stride * 0.3);
  return {
    size: { x: layout.plan.columns, y: layout.plan.rows },
    path: rounds(0),
    botpath: range(6, (i) => turned(others[i % others.length], 2 + i)),
    box: boxes(layout),
  };
}

interface Step {
  at: Point;
  /** From the junction, along the roads. */
  distance: number;
  before?: Step;
}

/**
 * The ways to everywhere that the roads lead, all from one junction: the hero takes up any of them where another has
 * brought him back to.
 */
function waysFromJunction({ paths, width, height }: Layout): Point[][] {
  const isInside = ([x, y]: Point) => x > margin && x < width - margin && y > margin && y < height - margin;
  const roads = paths.filter(({ kind }) => kind !== 'water').map(({ steps }) => steps.filter(isInside));
  const steps = roads.flatMap((road) => road.map((at): Step => ({ at, distance: Number.POSITIVE_INFINITY })));
  const ends = steps.filter(({ at }) => roads.some((road) => at === road[0] || at === road[road.length - 1]));
  const fromMiddle = ({ at: [x, y] }: Step) => Math.hypot(x - width / 2, y - height / 2);
  const junction = ends.reduce((best, end) => (fromMiddle(end) < fromMiddle(best) ? end : best));

  measure(steps, junction);
  const goals = steps.filter((step) => neighbours(steps, step).every(({ distance }) => distance <= step.distance));
  return goals.map((goal) => wayTo(goal));
}

/** Always goes on from the nearest step that is left. */
function measure(steps: Step[], start: Step) {
  start.distance = 0;
  const left = new Set(steps);
  while (left.size > 0) {
    const step = [...left].reduce((nearest, one) => (one.distance < nearest.distance ? one : nearest));
    left.delete(step);
    for (const next of neighbours(steps, step)) {
      const distance = step.distance + apart(step, next);
      if (distance < next.distance) Object.assign(next, { distance, before: step });
    }
  }
}

const apart = ({ at: [x, y] }: Step, { at: [toX, toY] }: Step) => Math.hypot(x - toX, y - toY);
const neighbours = (steps: Step[], step: Step) => steps.filter((other) => other !== step && apart(step, other) < reach);

const wayTo = (goal?: Step): Point[] => (goal ? [...wayTo(goal.before), goal.at] : []);

/** As far apart as one walk goes, or less where something stands in the bend; the first is `start` from the way's beginning. */
function strideAlong(way: Point[], start: number, layout: Layout): Spot[] {
  const spots: Spot[] = [];
  let [last] = way;
  let least = start;
  way.forEach((step, i) => {
    const isFar = Math.hypot(step[0] - last[0], step[1] - last[1]) >= least;
    const isCut =
      spots.length > 0 && i + 1 < way.length && !isOpen(spots[spots.length - 1], spotAt(way[i + 1]), layout);
    if (!isFar && !isCut) return;
    last = step;
    least = stride;
    spots.push(spotAt(step));
  });
  return spots;
}

const spotAt = ([x, y]: Point): Spot => ({ x: Math.round(x / square), y: Math.round(y / square) });

/** Whether one can walk straight from here to there. */
function isOpen(from: Spot, to: Spot, { flags }: Layout): boolean {
  return range(21, (i) => i / 20).every((part) => {
    const x = (from.x + (to.x - from.x) * part) * square;
    const y = (from.y + (to.y - from.y) * part) * square;
    return (flags[Math.ceil(x / 56)][Math.ceil(y / 40)] & walkable) !== 0;
  });
}

const thereAndBack = (way: Spot[]) => [...way, ...way.slice(1, -1).reverse()];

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
