/** Draws one of a list. The first and the last come up half as often as the others. */
export function drawOne<T>(list: readonly T[]): T | undefined {
  return list[Math.round(Math.random() * (list.length - 1))];
}
