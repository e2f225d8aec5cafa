/** A place in points, or a cell of a map by its column and its row. */
export interface Point {
  readonly x: number;
  readonly y: number;
}
