import { clamp, type Point, range, round, seeded } from '../art/draw';
import { type Isle, islesOf, plateOf, shore } from './heaven';
import type { Line, Plan } from './plans';
import { roomFor, scenery } from './scenery';
import { buildTown } from './town';

/** Bits of a cell's word: walkers behind a house or a tree are half transparent. */
export const walkable = 1;
const seeThrough = 16;

/** Players arrive up to three cells beside the cells that must stay open. */
const openAround = 240;
export const quayWidth = 170;
/** Enough for one to stand there. */
const freeAround = 110;

export interface Thing {
  kind: string;
  x: number;
  y: number;
  radius: number;
}

/** A line with points every few steps, for distances, bridges and routes. */
export type Way = Line & { steps: Point[] };

export type Test = (x: number, y: number) => boolean;

/** Sets out everything that stands on a map: the same each time for the same plan. */
export class Layout {
  readonly width: number;
  readonly height: number;
  readonly things: Thing[] = [];
  readonly paths: Way[];
  readonly flags: number[][];
  /** Of a board in the sky: nothing stands beside them. */
  readonly isles: Isle[] = [];
  private readonly near = new Map<string, Thing[]>();
  readonly random: () => number;

  constructor(readonly plan: Plan) {
    this.width = plan.columns * 256;
    this.height = plan.rows * 256;
    this.random = seeded(plan.seed);
    this.paths = plan.lines.map((line) => ({ ...line, steps: smooth(line.points) }));
    if (plan.board) {
      const cells = boardCells(this);
      cells.forEach(([x, y], i) => this.put(plateOf(i), x, y, 80));
      this.isles = islesOf(cells);
    }
    for (const [kind, x, y] of plan.landmarks ?? []) this.put(kind, x, y, roomFor(kind));
    if (plan.town) buildTown(this);
    if (plan.board) this.plantIsles();
    else this.plant();
    this.plantShores();
    this.things.sort((a, b) => a.y - b.y);
    this.flags = this.flagCells();
  }

  /** Distance to the edge of the nearest line of these kinds, "quay" for the paving round a basin; below 0 on it. */
  distance(x: number, y: number, kinds: string) {
    let least = 9999;
    for (const { kind, width, steps, quay } of this.paths) {
      if (!kinds.includes(kind)) continue;
      const reach = width / 2 + (quay && kinds.includes('quay') ? quayWidth : 0);
      for (const [stepX, stepY] of steps) least = Math.min(least, Math.hypot(stepX - x, stepY - y) - reach);
    }
    return least;
  }

  /** Distance to the edge of the nearest clearing, and to the cells that must stay open. */
  openness(x: number, y: number) {
    const fromFree = fromCells(this.plan.free ?? [], x, y) - freeAround;
    return Math.min(this.fromOpenCells(x, y) - openAround, fromFree, this.fromClearings(x, y));
  }

  fromClearings(x: number, y: number) {
    const distances = this.plan.clearings.map(([cx, cy, radius]) => Math.hypot(cx - x, (cy - y) * 1.4) - radius);
    return Math.min(9999, ...distances);
  }

  fromOpenCells(x: number, y: number) {
    return fromCells(this.plan.open, x, y);
  }

  put(kind: string, x: number, y: number, radius: number) {
    const thing = { kind, x: round(x), y: round(y), radius };
    const square = `${Math.floor(x / 512)} ${Math.floor(y / 512)}`;
    this.things.push(thing);
    this.near.set(square, [...(this.near.get(square) ?? []), thing]);
  }

  isFree(x: number, y: number, radius: number) {
    const [column, row] = [Math.floor(x / 512), Math.floor(y / 512)];
    for (let dx = -1; dx <= 1; dx++) {
      for (let dy = -1; dy <= 1; dy++) {
        const things = this.near.get(`${column + dx} ${row + dy}`) ?? [];
        if (things.some((thing) => Math.hypot(thing.x - x, (thing.y - y) * 1.25) < thing.radius + radius)) return false;
      }
    }
    return true;
  }

  scatter(tries: number, kinds: string[], radius: number, fits: Test) {
    for (let i = 0; i < tries; i++) {
      const [x, y] = [this.random() * this.width, this.random() * this.height];
      const kind = kinds[Math.floor(this.random() * kinds.length)];
      if (this.isFree(x, y, radius) && fits(x, y)) this.put(kind, x, y, radius);
    }
  }

  private plant() {
    const { plan } = this;
    const share = (plan.columns * plan.rows) / 875;
    const grove: Test = (x, y) =>
      Math.sin(x / 730 + plan.seed) + Math.sin(y / 610 + x / 1900) + Math.sin((x + y) / 420) * 0.5 > plan.wood;
    const onLand =
      (far: number): Test =>
      (x, y) =>
        this.distance(x, y, 'stone dirt water quay') > far && this.openness(x, y) > 0;
    // Nobody should seem to walk on the tree tops.
    const noCrownOver: Test = (x, y) =>
      this.distance(x, y - 110, 'stone dirt') > 55 &&
      (!plan.town || (this.fromClearings(x, y - 150) > 70 && this.isFree(x, y - 120, 50)));
    this.scatter(
      (plan.town ? 2600 : 16000) * share,
      plan.trees,
      74,
      (x, y) => grove(x, y) && onLand(75)(x, y) && noCrownOver(x, y),
    );
    this.scatter(1500 * share, plan.small, 46, onLand(48));
    this.scatter(
      5000 * share,
      plan.ground,
      40,
      (x, y) => this.distance(x, y, 'stone dirt water quay') > 16 && !(plan.town && this.fromClearings(x, y) < 20),
    );
  }

  /** Trees behind the way, so that none hides the piece that goes along it; flowers on both sides. */
  private plantIsles() {
    const fromWay = (x: number, y: number) => this.distance(x, y, 'stone');
    for (const { cells, trees, small } of this.isles) {
      const fromEdge = (x: number, y: number) =>
        shore - Math.min(...cells.map((cell) => Math.hypot(cell[0] - x, cell[1] - y)));
      this.scatter(
        4000,
        trees,
        62,
        (x, y) => fromEdge(x, y) > 14 && fromWay(x, y) > 34 && fromWay(x, y - 130) > 60 && this.openness(x, y) > 0,
      );
      this.scatter(6000, small, 40, (x, y) => fromEdge(x, y) > 14 && fromWay(x, y) > 26);
    }
  }

  /** Lilies on the water, reeds at its edge. */
  private plantShores() {
    const { plan, random } = this;
    for (const { kind, width, steps, quay } of this.paths) {
      if (kind !== 'water' || quay || !plan.shore) continue;
      steps.forEach(([x, y], i) => {
        const side = random() < 0.5 ? -1 : 1;
        const [lilyX, reedX] = [x + side * (width / 2 - 80), x + side * (width / 2 + 6)];
        const atBridge = this.distance(x, y, 'stone dirt') < 240;
        if (atBridge || random() < 0.45) return;
        if (i % 4 === 0 && this.isFree(lilyX, y, 70)) this.put('lilies', lilyX, y, 70);
        if (i % 4 === 2 && this.distance(reedX, y, 'water quay') > -20) this.put('reeds', reedX, y, 50);
      });
    }
  }

  /** What the map file tells of each cell, column by column, as the drawing shows it. */
  private flagCells(): number[][] {
    const { plan } = this;
    const [columns, rows] = plan.cells ?? [(plan.columns * 256) / 56, (plan.rows * 256) / 40].map(Math.floor);
    const flags: number[][] = range(columns, (column) =>
      range(rows, (row) => {
        const [x, y] = [(column - 0.5) * 56, (row - 0.5) * 40];
        const ashore = this.distance(x, y, 'water') > 24 || this.distance(x, y, 'stone dirt') < -10;
        // Feet stand in the cell's far corner, which matters on narrow planks.
        return ashore || this.distance(column * 56, row * 40, 'pier') < -10 ? walkable : 0;
      }),
    );
    for (const { kind, x, y } of this.things) {
      const { cover, solid, passage = 0 } = scenery[kind];
      if (cover) {
        const behind = { left: x - cover[0] + 28, top: y - cover[1], right: x + cover[0] - 28, bottom: y - 20 };
        change(flags, behind, (flag) => flag | seeThrough);
      }
      if (solid) {
        const [width, depth] = solid;
        const under = { left: x - width - 14, top: y - depth - 14, right: x + width + 14, bottom: y + 10 };
        change(flags, under, (flag, cellX) => (Math.abs(cellX - x) < passage ? flag : flag & ~walkable));
      }
    }
    return flags;
  }
}

function fromCells(cells: Point[], x: number, y: number) {
  const distances = cells.map(([column, row]) =>
    Math.max(Math.abs((column - 0.5) * 56 - x), Math.abs((row - 0.5) * 40 - y) * 1.35),
  );
  return Math.min(9999, ...distances);
}

interface Area {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

function change(flags: number[][], { left, top, right, bottom }: Area, to: (flag: number, x: number) => number) {
  const lastColumn = Math.min(flags.length - 1, Math.ceil(right / 56));
  const lastRow = Math.min(flags[0].length - 1, Math.ceil(bottom / 40));
  for (let column = Math.max(0, Math.ceil(left / 56)); column <= lastColumn; column++) {
    for (let row = Math.max(0, Math.ceil(top / 40)); row <= lastRow; row++) {
      flags[column][row] = to(flags[column][row], (column - 0.5) * 56);
    }
  }
}

/** Points every few steps along the smooth line that the drawing shows. */
export function smooth(points: Point[]): Point[] {
  const at = (i: number) => points[clamp(i, 0, points.length - 1)];
  const steps: Point[] = [];
  for (let i = 0; i < points.length - 1; i++) {
    const [before, from, to, after] = [at(i - 1), at(i), at(i + 1), at(i + 2)];
    for (let share = 0; share < 1; share += 0.03) {
      const along = (axis: 0 | 1) => {
        const leave = (to[axis] - before[axis]) * 0.51;
        const arrive = (after[axis] - from[axis]) * 0.51;
        const way = to[axis] - from[axis];
        return (
          from[axis] +
          leave * share +
          (3 * way - 2 * leave - arrive) * share ** 2 +
          (leave + arrive - 2 * way) * share ** 3
        );
      };
      steps.push([along(0), along(1)]);
    }
  }
  return steps;
}

const boardStep = 200;

/** Evenly along the road, the start first. */
export function boardCells({ paths }: Layout): Point[] {
  const { steps } = paths.find(({ kind }) => kind === 'stone')!;
  const cells = [steps[0]];
  for (const step of steps) {
    const [x, y] = cells[cells.length - 1];
    if (Math.hypot(step[0] - x, step[1] - y) >= boardStep) cells.push(step);
  }
  return cells;
}
