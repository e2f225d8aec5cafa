import { clamp, type Point, range, round, seeded } from '../art/draw';
import type { Line, Plan } from './plans';
import { scenery } from './scenery';

export interface Thing {
  kind: string;
  x: number;
  y: number;
  radius: number;
}

type Test = (x: number, y: number) => boolean;

/** Sets out everything that stands on a map: the same each time for the same plan. */
export class Layout {
  readonly width: number;
  readonly height: number;
  readonly things: Thing[] = [];
  /** The lines as points every few steps, for distances, bridges and routes. */
  readonly paths: (Line & { steps: Point[] })[];
  private readonly near = new Map<string, Thing[]>();
  private readonly random: () => number;

  constructor(readonly plan: Plan) {
    this.width = plan.columns * 256;
    this.height = plan.rows * 256;
    this.random = seeded(plan.seed);
    this.paths = plan.lines.map((line) => ({ ...line, steps: smooth(line.points) }));
    if (plan.town) this.buildTown();
    this.plant();
    this.things.sort((a, b) => a.y - b.y);
  }

  /** Distance to the edge of the nearest line of these kinds; below 0 on it. */
  distance(x: number, y: number, kinds: string) {
    let least = 9999;
    for (const { kind, width, steps } of this.paths) {
      if (!kinds.includes(kind)) continue;
      for (const [stepX, stepY] of steps) least = Math.min(least, Math.hypot(stepX - x, stepY - y) - width / 2);
    }
    return least;
  }

  /** Distance to the edge of the nearest clearing, and to the cells that must stay open. */
  private openness(x: number, y: number) {
    const clearings = this.plan.clearings.map(([cx, cy, radius]) => Math.hypot(cx - x, (cy - y) * 1.4) - radius);
    return Math.min(9999, this.fromOpenCells(x, y) - 190, ...clearings);
  }

  private fromOpenCells(x: number, y: number) {
    const distances = this.plan.open.map(([column, row]) => Math.hypot((column - 0.5) * 56 - x, ((row - 0.5) * 40 - y) * 1.3));
    return Math.min(9999, ...distances);
  }

  private put(kind: string, x: number, y: number, radius: number) {
    const thing = { kind, x: round(x), y: round(y), radius };
    const square = `${Math.floor(x / 512)} ${Math.floor(y / 512)}`;
    this.things.push(thing);
    this.near.set(square, [...(this.near.get(square) ?? []), thing]);
  }

  private isFree(x: number, y: number, radius: number) {
    const [column, row] = [Math.floor(x / 512), Math.floor(y / 512)];
    for (let dx = -1; dx <= 1; dx++) {
      for (let dy = -1; dy <= 1; dy++) {
        const things = this.near.get(`${column + dx} ${row + dy}`) ?? [];
        if (things.some((thing) => Math.hypot(thing.x - x, (thing.y - y) * 1.25) < thing.radius + radius)) return false;
      }
    }
    return true;
  }

  private scatter(tries: number, kinds: string[], radius: number, fits: Test) {
    for (let i = 0; i < tries; i++) {
      const [x, y] = [this.random() * this.width, this.random() * this.height];
      const kind = kinds[Math.floor(this.random() * kinds.length)];
      if (this.isFree(x, y, radius) && fits(x, y)) this.put(kind, x, y, radius);
    }
  }

  private buildTown() {
    const [x, y] = this.plan.clearings[0];
    this.put('fountain', x, y + 40, 130);
    range(10, (i) => {
      const angle = (i / 10) * Math.PI * 2 + 0.32;
      const [stallX, stallY] = [x + 560 * Math.cos(angle), y + 40 + 330 * Math.sin(angle)];
      if (this.fromOpenCells(stallX, stallY) > 150) this.put(i % 2 ? 'stall' : 'blueStall', stallX, stallY, 90);
    });
    this.lightStreets(x);
    // The map is one flat picture, so roofs stay clear of the roads behind them.
    const roofClear: Test = (hx, hy) =>
      [-230, -115, 0, 115, 230].every((dx) =>
        [20, -130, -300].every((dy) => this.distance(hx + dx, hy + dy, 'stone dirt water') > 20),
      );
    const inside: Test = (hx, hy) => hx > 300 && hx < this.width - 300 && hy > 500;
    this.scatter(6000, ['home', 'cottage', 'shop', 'home', 'inn'], 260, (hx, hy) =>
      inside(hx, hy) && this.openness(hx, hy) > 180 && this.openness(hx, hy - 300) > 0 &&
      this.distance(hx, hy - 130, 'stone dirt') < 560 && roofClear(hx, hy));
    const lawn: Test = (fx, fy) => inside(fx, fy) && this.openness(fx, fy) > 120 && this.distance(fx, fy, 'stone dirt water') > 190;
    this.scatter(500, ['wheat', 'cabbage', 'wheat'], 210, lawn);
    this.scatter(900, ['fence'], 96, (fx, fy) => lawn(fx, fy) && this.distance(fx, fy, 'stone dirt') < 420);
  }

  private lightStreets(middle: number) {
    for (const { steps } of this.paths.filter(({ kind }) => kind === 'stone')) {
      steps.forEach(([x, y], i) => {
        if (i % 6 !== 3 || this.openness(x, y) < 0 || this.distance(x, y, 'water') < 120) return;
        const upright = Math.abs(x - middle) < 200;
        this.put('lamp', x + (upright ? 140 : 0), y - (upright ? 0 : 125), 20);
      });
    }
  }

  private plant() {
    const { plan } = this;
    const share = (plan.columns * plan.rows) / 875;
    const grove: Test = (x, y) =>
      Math.sin(x / 730 + plan.seed) + Math.sin(y / 610 + x / 1900) + Math.sin((x + y) / 420) * 0.5 > plan.wood;
    const onLand = (far: number): Test => (x, y) => this.distance(x, y, 'stone dirt water') > far && this.openness(x, y) > 0;
    this.scatter((plan.town ? 2600 : 16000) * share, plan.trees, 74, (x, y) => grove(x, y) && onLand(75)(x, y));
    this.scatter(1500 * share, plan.small, 46, onLand(20));
    this.scatter(5000 * share, plan.ground, 40, (x, y) =>
      this.distance(x, y, 'stone dirt water') > 16 && !(plan.town && this.openness(x, y) < 0));
  }

  /** Which cells can be walked on, column by column, as the drawing shows it. */
  walkable(columns: number, rows: number): boolean[][] {
    const grid = range(columns, (column) =>
      range(rows, (row) => {
        const [x, y] = [(column - 0.5) * 56, (row - 0.5) * 40];
        return this.distance(x, y, 'water') > 24 || this.distance(x, y, 'stone dirt') < -10;
      }),
    );
    for (const { kind, x, y } of this.things) {
      const solid = scenery[kind].solid;
      if (!solid) continue;
      const [width, depth] = solid;
      const from = [Math.ceil((x - width - 14) / 56), Math.ceil((y - depth - 14) / 40)];
      const to = [Math.ceil((x + width + 14) / 56), Math.ceil((y + 10) / 40)];
      for (let column = Math.max(0, from[0]); column <= Math.min(columns - 1, to[0]); column++) {
        for (let row = Math.max(0, from[1]); row <= Math.min(rows - 1, to[1]); row++) grid[column][row] = false;
      }
    }
    return grid;
  }
}

/** Points every few steps along the smooth line that the drawing shows. */
function smooth(points: Point[]): Point[] {
  const at = (i: number) => points[clamp(i, 0, points.length - 1)];
  const steps: Point[] = [];
  for (let i = 0; i < points.length - 1; i++) {
    const [before, from, to, after] = [at(i - 1), at(i), at(i + 1), at(i + 2)];
    for (let share = 0; share < 1; share += 0.03) {
      const along = (axis: 0 | 1) => {
        const leave = (to[axis] - before[axis]) * 0.51;
        const arrive = (after[axis] - from[axis]) * 0.51;
        const way = to[axis] - from[axis];
        return from[axis] + leave * share + (3 * way - 2 * leave - arrive) * share ** 2 + (leave + arrive - 2 * way) * share ** 3;
      };
      steps.push([along(0), along(1)]);
    }
  }
  return steps;
}
