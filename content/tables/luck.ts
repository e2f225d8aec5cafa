/** Every chance by which stars, relics and the dragon's box are drawn. The odds that a player reads are taken from here. */

/** Where a star is drawn. A planet that has been used goes out, but for the first; with luck the next one lights up. */
export const planets = [
  { price: 1000, points: 1, next: 60, qualities: [58, 32, 9, 1, 0, 0] },
  { price: 2500, points: 2, next: 55, qualities: [40, 36, 19, 5, 0, 0] },
  { price: 6000, points: 5, next: 50, qualities: [20, 36, 30, 12, 2, 0] },
  { price: 12_000, points: 9, next: 45, qualities: [5, 29, 36, 22, 7, 1] },
  { price: 25_000, points: 16, next: 0, qualities: [0, 14, 36, 33, 14, 3] },
];

/** One draw out of parts of a whole, which need not add up to a hundred. */
export function drawFrom<T>(parts: readonly (readonly [what: T, part: number])[], random: () => number): T {
  let at = random() * parts.reduce((sum, [, part]) => sum + part, 0);
  return (parts.find(([, part]) => (at -= part) < 0) ?? parts[0])[0];
}
