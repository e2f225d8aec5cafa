/** The positions of a list's lines. Lines that were never shown have an estimated length. */
export class Lines {
  private lengths = new Float64Array(0);
  private starts = new Float64Array(1);
  private right = 0;
  private count = 0;

  constructor(private readonly gap: number) {}

  /** Existing lines keep their length, new ones get the estimate. */
  resize(count: number, estimate: number): void {
    if (count > this.lengths.length) {
      const lengths = new Float64Array(Math.max(count, this.lengths.length * 2)).fill(estimate);
      lengths.set(this.lengths.subarray(0, this.count));
      this.lengths = lengths;
      this.starts = new Float64Array(lengths.length + 1);
    } else if (count > this.count) this.lengths.fill(estimate, this.count, count);
    this.count = count;
    this.right = 0;
  }

  setLength(line: number, length: number): void {
    if (this.lengths[line] === length) return;
    this.lengths[line] = length;
    this.right = Math.min(this.right, line);
  }

  lengthOf(line: number): number {
    return this.lengths[line];
  }

  startOf(line: number): number {
    for (; this.right < line; this.right++) {
      this.starts[this.right + 1] = this.starts[this.right] + this.lengths[this.right] + this.gap;
    }
    return this.starts[line];
  }

  /** The length of all lines together. */
  get total(): number {
    return this.count > 0 ? this.startOf(this.count) - this.gap : 0;
  }

  /** Returns the line at that position, or the nearest one. */
  at(place: number): number {
    let low = 0;
    let high = Math.max(this.count - 1, 0);
    while (low < high) {
      const middle = (low + high + 1) >> 1;
      if (this.startOf(middle) <= place) low = middle;
      else high = middle - 1;
    }
    return low;
  }
}
