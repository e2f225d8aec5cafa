import type { Point } from '../../engine/point';

/** The walkable cells of a map (at first all are), and the two between which a route is sought. */
export class Grid {
  /** Column by column: cell (x, y) is at x * numRows + y. */
  readonly walkable: Uint8Array;
  startNode = 0;
  endNode = 0;

  /** For each cell the number of its region; 0 where nobody walks. Worked out when it is first asked for. */
  private regions?: Uint32Array;

  constructor(
    readonly numCols: number,
    readonly numRows: number,
  ) {
    this.walkable = new Uint8Array(numCols * numRows).fill(1);
  }

  setWalkable(x: number, y: number, value: boolean): void {
    this.walkable[x * this.numRows + y] = value ? 1 : 0;
    this.regions = undefined;
  }

  isWalkable(x: number, y: number): boolean {
    return this.holds(x, y) && this.walkable[x * this.numRows + y] === 1;
  }

  /** The cell itself, or one of the nearest on which somebody can stand. */
  nearestWalkable(wanted: Point): Point {
    const x = Math.min(Math.max(wanted.x, 0), this.numCols - 1);
    const y = Math.min(Math.max(wanted.y, 0), this.numRows - 1);
    for (let reach = 0; reach < Math.max(this.numCols, this.numRows); reach++) {
      for (let column = x - reach; column <= x + reach; column++) {
        for (let row = y - reach; row <= y + reach; row++)
          if (this.isWalkable(column, row)) return { x: column, y: row };
      }
    }
    return { x, y };
  }

  /** Refuses a cell off the grid. */
  setStartNode(x: number, y: number): boolean {
    if (this.holds(x, y)) this.startNode = x * this.numRows + y;
    return this.holds(x, y);
  }

  setEndNode(x: number, y: number): boolean {
    if (this.holds(x, y)) this.endNode = x * this.numRows + y;
    return this.holds(x, y);
  }

  /** Whether any route leads from the start to the end. */
  isConnected(): boolean {
    this.regions ??= this.labelRegions();
    return this.regions[this.startNode] > 0 && this.regions[this.startNode] === this.regions[this.endNode];
  }

  private holds(x: number, y: number): boolean {
    return x >= 0 && x < this.numCols && y >= 0 && y < this.numRows;
  }

  /** Diagonal steps never cut a corner, so the four straight neighbours are enough to find connected cells. */
  private labelRegions(): Uint32Array {
    const { walkable, numRows } = this;
    const regions = new Uint32Array(walkable.length);
    const waiting: number[] = [];
    const visit = (cell: number, region: number) => {
      if (!walkable[cell] || regions[cell]) return;
      regions[cell] = region;
      waiting.push(cell);
    };
    for (let first = 0, region = 0; first < walkable.length; first++) {
      if (!walkable[first] || regions[first]) continue;
      visit(first, ++region);
      for (let cell = waiting.pop(); cell !== undefined; cell = waiting.pop()) {
        visit(cell - numRows, region);
        visit(cell + numRows, region);
        if (cell % numRows > 0) visit(cell - 1, region);
        if (cell % numRows < numRows - 1) visit(cell + 1, region);
      }
    }
    return regions;
  }
}
