import { ByteReader } from '../../engine/bytes';

const sizeAt = 42;
const flagsAt = 48;

/** The flags of every cell, as columns of rows. */
export type CellFlags = readonly Uint16Array[];

/** After a header come the size in cells and a word for each cell, column by column. */
export function readMapFile(bytes: Uint8Array): CellFlags {
  const reader = new ByteReader(bytes);
  reader.position = sizeAt;
  const columns = reader.uint16();
  const rows = reader.uint16();
  if (bytes.length < flagsAt + 2 * columns * rows)
    throw new RangeError(`A map of ${columns} by ${rows} cells in ${bytes.length} bytes`);
  reader.position = flagsAt;
  return Array.from({ length: columns }, () => Uint16Array.from({ length: rows }, () => reader.uint16()));
}
