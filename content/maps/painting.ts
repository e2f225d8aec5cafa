/*
 * Turns a plan into its files: a small picture of the whole, the walking data and the tiles. All
 * of them start from the one layout that layoutOf keeps per plan id, so the pictures and the
 * walking data agree. tilesOf names the files that tileRow draws for the same top, though in
 * another order.
 */
import { range } from '../art/draw';
import { toJpeg, toSharp } from '../art/raster';
import type { Files } from '../jobs';
import { cellFile } from './cells';
import { drawPart } from './ground';
import { Layout } from './layout';
import type { Plan } from './plans';
import { pathFile } from './routes';

const tile = 256;
const pixels = 320;
/** Tiles are drawn in blocks and then cut: a house next door crashes the rasteriser when it draws a single one. */
export const block = 5;

const layouts = new Map<number, Layout>();

export function layoutOf(plan: Plan) {
  let layout = layouts.get(plan.id);
  // Only the id is compared: changes made to a plan after its first use go unnoticed.
  if (!layout) layouts.set(plan.id, (layout = new Layout(plan)));
  return layout;
}

export async function overview(plan: Plan): Promise<Files> {
  const layout = layoutOf(plan);
  const picture = drawPart(layout, 0, 0, layout.width, layout.height, 0.16);
  return { [`map/${plan.id}/overview.jpg`]: await toJpeg(picture, 85) };
}

/** Where one can walk on it, and the way along it. */
export function walkFiles(plan: Plan): Files {
  const layout = layoutOf(plan);
  const file = `map/${plan.id}/${plan.id}`;
  const paths = pathFile(layout);
  // Where pathFile gives nothing, the spread adds no key, so there is no empty path file. Roamed
  // maps get no cell file.
  return {
    ...(paths && { [`${file}_path.json`]: JSON.stringify(paths) }),
    ...(!plan.roamed && { [`${file}.bin`]: cellFile(layout) }),
  };
}

const tileAddress = ({ id }: Plan, column: number, row: number) => `map/${id}/${column + 1}-${row + 1}.jpg`;

/**
 * The last row of blocks may be lower: with 14 rows and top 10, min(5, 4) leaves 4.
 */
export const tilesOf = (plan: Plan, top: number) =>
  range(Math.min(block, plan.rows - top), (row) =>
    range(plan.columns, (column) => tileAddress(plan, column, top + row)),
  ).flat();

export async function tileRow(plan: Plan, top: number): Promise<Files> {
  const files: Files = {};
  const rows = Math.min(block, plan.rows - top);
  for (let left = 0; left < plan.columns; left += block) {
    const columns = Math.min(block, plan.columns - left);
    // Places are in points here, 256 to a tile. The scale of 320 / 256 = 1.25 makes a full block
    // 1600 pixels wide.
    const part = drawPart(layoutOf(plan), left * tile, top * tile, columns * tile, rows * tile, pixels / tile);
    for (let column = 0; column < columns; column++) {
      for (let row = 0; row < rows; row++) {
        // Counted in pixels from the corner of this block, while the address below needs the
        // column and row on the whole map.
        const area = { left: column * pixels, top: row * pixels, width: pixels, height: pixels };
        const picture = toSharp(part).extract(area).removeAlpha().jpeg({ quality: 75, mozjpeg: true });
        files[tileAddress(plan, left + column, top + row)] = await picture.toBuffer();
      }
    }
  }
  return files;
}
