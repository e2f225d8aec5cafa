/**
 * The cells that a search has reached and not yet left, as a binary heap: the lowest score first, and among equal scores
 * the one that entered first.
 */
export class OpenList {
  /** The heap itself: cells, with their scores beside them. */
  private readonly cells: Int32Array;
  private readonly scores: Float64Array;
  /** For each cell its place in the heap, and as how manieth it entered. */
  private readonly places: Int32Array;
  private readonly entered: Int32Array;
  private size = 0;
  private entries = 0;

  constructor(cells: number) {
    this.cells = new Int32Array(cells);
    this.scores = new Float64Array(cells);
    this.places = new Int32Array(cells);
    this.entered = new Int32Array(cells);
  }

  clear(): void {
    this.size = 0;
    this.entries = 0;
  }

  add(cell: number, score: number): void {
    this.entered[cell] = this.entries++;
    this.rise(cell, score, this.size++);
  }

  /** For a cell in the list that got a lower score. */
  improve(cell: number, score: number): void {
    this.rise(cell, score, this.places[cell]);
  }

  takeFirst(): number {
    const { cells, scores } = this;
    const first = cells[0];
    const last = --this.size;
    if (last > 0) this.rise(cells[last], scores[last], this.sinkHole());
    return first;
  }

  /** Moves the better child up at each step. The last cell then fills the hole: it rarely has to rise again. */
  private sinkHole(): number {
    const { cells, scores, places, entered, size } = this;
    let hole = 0;
    for (let below = 1; below < size; below = 2 * hole + 1) {
      const next = below + 1;
      const isTie = scores[next] === scores[below];
      if (next < size && (isTie ? entered[cells[next]] < entered[cells[below]] : scores[next] < scores[below]))
        below = next;
      cells[hole] = cells[below];
      scores[hole] = scores[below];
      places[cells[below]] = hole;
      hole = below;
    }
    return hole;
  }

  private rise(cell: number, score: number, start: number): void {
    const { cells, scores, places, entered } = this;
    let place = start;
    while (place > 0) {
      const above = (place - 1) >> 1;
      const other = cells[above];
      if (scores[above] < score || (scores[above] === score && entered[other] < entered[cell])) break;
      cells[place] = other;
      scores[place] = scores[above];
      places[other] = place;
      place = above;
    }
    cells[place] = cell;
    scores[place] = score;
    places[cell] = place;
  }
}
