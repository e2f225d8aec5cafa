import type { Layout } from './layout';

const headerSize = 48;
const walkable = 1;

/** The map file: size in cells, then a word for each cell, column by column. */
export function cellFile(layout: Layout): Uint8Array {
  const { plan } = layout;
  const [columns, rows] = plan.cells ?? [(plan.columns * 256) / 56, (plan.rows * 256) / 40].map(Math.floor);
  const grid = layout.walkable(columns, rows);
  checkReachable(plan.name, grid, plan.open);
  const file = Buffer.alloc(headerSize + 2 * columns * rows);
  file.write('DAWNBAY MAP 1', 'ascii');
  file.writeUInt16LE(columns, 42);
  file.writeUInt16LE(rows, 44);
  grid.flat().forEach((open, i) => file.writeUInt16LE(open ? walkable : 0, headerSize + 2 * i));
  return file;
}

/** Players arrive at these cells and are sent to them: a closed one would trap them. */
function checkReachable(name: string, grid: boolean[][], cells: [number, number][]) {
  if (cells.length === 0) return;
  const seen = new Set<number>();
  const rows = grid[0].length;
  const queue = [cells[0]];
  while (queue.length > 0) {
    const [column, row] = queue.pop()!;
    const key = column * rows + row;
    if (!grid[column]?.[row] || seen.has(key)) continue;
    seen.add(key);
    queue.push([column + 1, row], [column - 1, row], [column, row + 1], [column, row - 1]);
  }
  const cut = cells.filter(([column, row]) => !seen.has(column * rows + row));
  if (cut.length > 0) throw new Error(`On the map ${name} nobody can reach the cells ${cut.map((cell) => `(${cell})`).join(' ')}`);
}
