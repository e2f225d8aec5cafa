import type { Point } from '../art/draw';
import { type Layout, walkable } from './layout';

const headerSize = 48;

/** The map file: size in cells, then a word for each cell, column by column. */
export function cellFile(layout: Layout): Uint8Array {
  const { plan, flags } = layout;
  const [columns, rows] = [flags.length, flags[0].length];
  checkReachable(plan.name, flags, [...plan.open, ...(plan.free ?? [])]);
  const file = Buffer.alloc(headerSize + 2 * columns * rows);
  file.write('DAWNBAY MAP 1', 'ascii');
  file.writeUInt16LE(columns, 42);
  file.writeUInt16LE(rows, 44);
  flags.flat().forEach((flag, i) => file.writeUInt16LE(flag, headerSize + 2 * i));
  return file;
}

/** Players arrive at these cells and are sent to them: a closed one would trap them. */
function checkReachable(name: string, flags: number[][], cells: Point[]) {
  if (cells.length === 0) return;
  const within = reachableFrom(cells[0], flags);
  const cut = cells.filter((cell) => !within(cell));
  if (cut.length > 0)
    throw new Error(`On the map ${name} nobody can reach the cells ${cut.map((cell) => `(${cell})`).join(' ')}`);
}

export function reachableFrom(start: Point, flags: number[][]) {
  const seen = new Set<number>();
  const rows = flags[0].length;
  const queue = [start];
  while (queue.length > 0) {
    const [column, row] = queue.pop()!;
    const key = column * rows + row;
    if (!(flags[column]?.[row] & walkable) || seen.has(key)) continue;
    seen.add(key);
    queue.push([column + 1, row], [column - 1, row], [column, row + 1], [column, row - 1]);
  }
  return ([column, row]: Point) => seen.has(column * rows + row);
}
