/** Scores that differ by less than a millionth are equal: they differ by the rounding of their sums. */
const precision = 2 ** 20;

/**
 * The cells that a search has reached and not yet left, as a binary heap: the lowest score first, and among equal scores
 * the one that entered first.
 */
export class OpenList {
  private readonly cells: Int32Array;
  /** Beside each cell of the heap, its score and its turn in one number, since comparing is most of a search's time. */
  private readonly keys: Float64Array;
  /** For each cell of the map, its place in the heap and its turn. */
  private readonly places: Int32Array;
  private readonly turns: Int32Array;
  private size = 0;
  private entries = 0;

  constructor(private readonly capacity: number) {
    this.cells = new Int32Array(capacity);
    this.keys = new Float64Array(capacity);
    this.places = new Int32Array(capacity);
    this.turns = new Int32Array(capacity);
  }

  clear(): void {
    this.size = 0;
    this.entries = 0;
  }

  add(cell: number, score: number): void {
    this.turns[cell] = this.entries++;
    this.rise(cell, this.keyOf(cell, score), this.size++);
  }

  /** For a cell in the list that got a lower score. */
  improve(cell: number, score: number): void {
    this.rise(cell, this.keyOf(cell, score), this.places[cell]);
  }

  takeFirst(): number {
    const first = this.cells[0];
    const last = --this.size;
    if (last > 0) this.rise(this.cells[last], this.keys[last], this.sinkHole());
    return first;
  }

  private keyOf(cell: number, score: number): number {
    return Math.round(score * precision) * this.capacity + this.turns[cell];
  }

  /** Moves the better child up at each step. The last cell then fills the hole: it rarely has to rise again. */
  private sinkHole(): number {
    const { cells, keys, places, size } = this;
    let hole = 0;
    for (let below = 1; below < size; below = 2 * hole + 1) {
      if (below + 1 < size && keys[below + 1] < keys[below]) below++;
      cells[hole] = cells[below];
      keys[hole] = keys[below];
      places[cells[below]] = hole;
      hole = below;
    }
    return hole;
  }

  private rise(cell: number, key: number, from: number): void {
    const { cells, keys, places } = this;
    let place = from;
    for (let above = (place - 1) >> 1; place > 0 && key < keys[above]; above = (place - 1) >> 1) {
      cells[place] = cells[above];
      keys[place] = keys[above];
      places[cells[above]] = place;
      place = above;
    }
    cells[place] = cell;
    keys[place] = key;
    places[cell] = place;
  }
}
