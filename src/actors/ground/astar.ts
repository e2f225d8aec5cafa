import type { Point } from '../../engine/point';
import { Log } from '../../framework/log';
import type { Grid } from './grid';
import { OpenList } from './openList';

/** Finds the shortest route over a grid: in eight directions, but never round the corner of a blocked cell. */
export class AStar {
  /** The last route found, with its start and its end. */
  path: Point[] = [];

  // One entry a cell. They stay from search to search, so that looking for a way allocates nothing.
  private costs = new Float64Array(0);
  private parents = new Int32Array(0);
  /** Twice the number of the last search that reached the cell, plus 1 once that search has visited it. */
  private marks = new Uint32Array(0);
  private open = new OpenList(this.costs.length);
  private searches = 0;
  private endColumn = 0;
  private endRow = 0;

  findPath(grid: Grid): boolean {
    const found = grid.startNode === grid.endNode || grid.isConnected();
    if (found) this.path = this.search(grid);
    else Log.info('AStar >> no path found');
    return found;
  }

  private search(grid: Grid): Point[] {
    if (this.costs.length !== grid.walkable.length) this.makeRoom(grid.walkable.length);
    this.searches++;
    this.open.clear();
    this.endColumn = Math.floor(grid.endNode / grid.numRows);
    this.endRow = grid.endNode % grid.numRows;
    this.costs[grid.startNode] = 0;
    let cell = grid.startNode;
    while (cell !== grid.endNode) {
      this.marks[cell] = this.searches * 2 + 1;
      this.visitNeighbours(cell, grid);
      cell = this.open.takeFirst();
    }
    return this.routeTo(cell, grid);
  }

  private makeRoom(cells: number): void {
    this.costs = new Float64Array(cells);
    this.parents = new Int32Array(cells);
    this.marks = new Uint32Array(cells);
    this.open = new OpenList(this.costs.length);
  }

  /** The order, column by column, decides which of several equally short routes is found. */
  private visitNeighbours(from: number, { walkable, numCols, numRows }: Grid): void {
    const { marks, costs } = this;
    const reached = this.searches * 2;
    const column = Math.floor(from / numRows);
    const row = from % numRows;
    const lastColumn = Math.min(column + 1, numCols - 1);
    const lastRow = Math.min(row + 1, numRows - 1);
    for (let x = Math.max(0, column - 1); x <= lastColumn; x++) {
      if (!walkable[x * numRows + row]) continue;
      for (let y = Math.max(0, row - 1); y <= lastRow; y++) {
        const cell = x * numRows + y;
        if (marks[cell] > reached || !walkable[cell] || !walkable[column * numRows + y]) continue;
        const cost = costs[from] + (x === column || y === row ? 1 : Math.SQRT2);
        if (marks[cell] < reached || cost < costs[cell]) this.reach(cell, x, y, cost, from);
      }
    }
  }

  private reach(cell: number, x: number, y: number, cost: number, from: number): void {
    const isOpen = this.marks[cell] === this.searches * 2;
    this.marks[cell] = this.searches * 2;
    this.parents[cell] = from;
    this.costs[cell] = cost;
    const score = cost + octile(Math.abs(x - this.endColumn), Math.abs(y - this.endRow));
    if (isOpen) this.open.improve(cell, score);
    else this.open.add(cell, score);
  }

  private routeTo(end: number, { startNode, numRows }: Grid): Point[] {
    const route = [];
    for (let cell = end; ; cell = this.parents[cell]) {
      route.push({ x: Math.floor(cell / numRows), y: cell % numRows });
      if (cell === startNode) return route.reverse();
    }
  }
}

/** How far it is without obstacles, when a diagonal step counts as its length. */
function octile(columns: number, rows: number): number {
  const diagonals = Math.min(columns, rows);
  return Math.SQRT2 * diagonals + (columns + rows - 2 * diagonals);
}
