/** A position in points, or the column and row of a map cell. */
export interface Point {
  readonly x: number;
  readonly y: number;
}
