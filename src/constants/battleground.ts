/** The requests of `ZC_click`. */
export enum BattlegroundRequest {
  dig = 1,
  ranking = 2,
  leave = 3,
}

/** Cells of the mines on the map. Client, server and the drawing of the map use them. */
export const mines = [
  { x: 33, y: 31 },
  { x: 33, y: 34 },
  { x: 33, y: 37 },
  { x: 33, y: 40 },
  { x: 43, y: 33 },
  { x: 43, y: 37 },
  { x: 43, y: 40 },
];

/** The cells where each side gathers and unloads its carts, by the side's number. */
export const camps: Record<number, { x: number; y: number }> = { 1: { x: 13, y: 36 }, 2: { x: 63, y: 36 } };
