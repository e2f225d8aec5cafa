/**
 * The yards and quarries of the contested plain, by the kinds in `src/constants/plunder.ts`. The best lie about its heart, and
 * in two far corners; one can be seen from the camp.
 */
// biome-ignore format: one row of the plain after the other
export const resourceSites: readonly (readonly [kind: number, column: number, row: number])[] = [
  [6, 9, 15], [1, 28, 17], [5, 46, 14], [2, 64, 17], [4, 83, 14], [3, 99, 18],
  [1, 10, 41], [2, 27, 43], [3, 45, 40], [6, 64, 42], [5, 82, 44], [1, 100, 41],
  [4, 23, 57], [5, 28, 67], [6, 46, 70], [3, 63, 68], [2, 81, 66], [4, 99, 70],
  [4, 11, 95], [1, 27, 93], [2, 45, 96], [5, 64, 94], [1, 82, 95], [4, 98, 93],
];

/** The camp of those who have just come. */
export const plainCamp = { x: 17, y: 55 };

/** Where its fights are fought. */
export const plainField = 12;
