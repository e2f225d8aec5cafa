/** What `ZC_click` is sent for. */
export enum BattlegroundRequest {
  dig = 1,
  ranking = 2,
  leave = 3,
}

/** Cells of the map, known to the client, the server and whoever draws it. */
export const mines = [
  { x: 33, y: 31 },
  { x: 33, y: 34 },
  { x: 33, y: 37 },
  { x: 33, y: 40 },
  { x: 43, y: 33 },
  { x: 43, y: 37 },
  { x: 43, y: 40 },
];

/** By their numbers: where each side gathers and unloads its carts. */
export const camps: Record<number, { x: number; y: number }> = { 1: { x: 13, y: 36 }, 2: { x: 63, y: 36 } };
