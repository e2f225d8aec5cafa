/**
 * Joins many small files to one, so that the start makes one request instead of a hundred.
 * Layout: length of the index (4 bytes, little-endian), index (JSON: address and length of each file), files.
 */
export function writePack(files: Readonly<Record<string, Uint8Array>>): Uint8Array {
  const entries = Object.entries(files);
  const index = new TextEncoder().encode(JSON.stringify(entries.map(([address, bytes]) => [address, bytes.length])));
  const pack = new Uint8Array(entries.reduce((size, [, bytes]) => size + bytes.length, 4 + index.length));
  new DataView(pack.buffer).setUint32(0, index.length, true);
  pack.set(index, 4);
  let at = 4 + index.length;
  for (const [, bytes] of entries) {
    pack.set(bytes, at);
    at += bytes.length;
  }
  return pack;
}

export function* readPack(pack: Uint8Array): Generator<[address: string, bytes: Uint8Array]> {
  let at = 4 + new DataView(pack.buffer, pack.byteOffset).getUint32(0, true);
  const index: [string, number][] = JSON.parse(new TextDecoder().decode(pack.subarray(4, at)));
  for (const [address, length] of index) {
    yield [address, pack.subarray(at, at + length)];
    at += length;
  }
}
