import { clamp, cos, lerp, type Point, round, sin } from '../art/draw';
import type { Way } from './layout';
import type { LineKind } from './plans';

/** Where two roads part, a circle touches the edges of both. */
interface Corner {
  kind: LineKind;
  at: Point;
  middle: Point;
  radius: number;
  /** From either road towards the middle of the circle. */
  sides: Point[];
}

/** A road as it leaves the place where it meets others. */
interface Arm {
  half: number;
  angle: number;
  steps: Point[];
}

/** Steps of a path from one of its points to the next. */
const stepsBetween = 34;
/** So many steps on, one sees where a road leads. */
const ahead = 6;
/** How far along a road the curve may begin. */
const farthest = 380;

/** Roads meet at points that they share. */
export function cornersOf(roads: readonly Way[]): Corner[] {
  const meetings = new Map<string, { kind: LineKind; at: Point; roads: Set<Way>; arms: Arm[] }>();
  for (const road of roads) {
    road.points.forEach((at, i) => {
      const id = `${road.kind} ${at}`;
      const meeting = meetings.get(id) ?? { kind: road.kind, at, roads: new Set(), arms: [] };
      meetings.set(id, meeting);
      meeting.roads.add(road);
      const from = i * stepsBetween;
      const ways = [road.steps.slice(from), road.steps.slice(Math.max(0, from - stepsBetween), from + 1).reverse()];
      for (const steps of ways.filter(({ length }) => length > ahead)) {
        const [x, y] = steps[ahead];
        const angle = (Math.atan2(y - at[1], x - at[0]) * 180) / Math.PI;
        meeting.arms.push({ half: road.width / 2, angle, steps: steps.slice(0, stepsBetween) });
      }
    });
  }
  return [...meetings.values()]
    .filter((meeting) => meeting.roads.size > 1)
    .flatMap(({ kind, at, arms }) => {
      const around = arms.sort((a, b) => a.angle - b.angle);
      return around.flatMap((arm, i) => {
        const corner = roundOff(at, arm, around[(i + 1) % around.length]);
        return corner ? [{ kind, at, ...corner }] : [];
      });
    });
}

function roundOff(at: Point, one: Arm, next: Arm) {
  const gap = (next.angle - one.angle + 360) % 360;
  // Nearly straight on there is no corner.
  if (gap < 15 || gap > 155) return undefined;
  const half = (one.half + next.half) / 2;
  const radius = clamp((farthest * sin(gap / 2)) / cos(gap / 2) - half, 30, 170);
  const far = (half + radius) / sin(gap / 2);
  const between = one.angle + gap / 2;
  let middle: Point = [at[0] + far * cos(between), at[1] + far * sin(between)];
  let sides: Point[] = [];
  // That would do for straight roads of one width: it is pushed to where it touches both.
  for (let i = 0; i < 8; i++) {
    const touched = [one, next].map(({ half, steps }) => {
      const [nearX, nearY] = nearest(steps, middle);
      const [dx, dy] = [middle[0] - nearX, middle[1] - nearY];
      const far = Math.hypot(dx, dy);
      return { side: [dx / far, dy / far] as Point, missing: half + radius - far };
    });
    sides = touched.map(({ side }) => side);
    const [[ax, ay], [bx, by]] = sides;
    const [a, b] = touched.map(({ missing }) => missing);
    const cross = ax * by - ay * bx;
    middle = [middle[0] + (a * by - b * ay) / cross, middle[1] + (b * ax - a * bx) / cross];
  }
  return { middle, radius, sides };
}

function nearest(steps: readonly Point[], [x, y]: Point): Point {
  const places = steps.slice(1).map(([toX, toY], i): Point => {
    const [fromX, fromY] = steps[i];
    const [dx, dy] = [toX - fromX, toY - fromY];
    const share = clamp(((x - fromX) * dx + (y - fromY) * dy) / (dx * dx + dy * dy));
    return [lerp(fromX, toX, share), lerp(fromY, toY, share)];
  });
  const far = (place: Point) => Math.hypot(place[0] - x, place[1] - y);
  return places.reduce((best, place) => (far(place) < far(best) ? place : best));
}

/** The ground between both roads, as far as the curve; `extra` is how much wider than the road its colour lies. */
export function turn({ at, middle, radius, sides }: Corner, extra: number) {
  const left = radius - extra / 2;
  const [from, to] = sides.map(([x, y]) => `${round(middle[0] - left * x)} ${round(middle[1] - left * y)}`);
  return `M${round(at[0])} ${round(at[1])}L${from}A${round(left)} ${round(left)} 0 0 0 ${to}Z`;
}
