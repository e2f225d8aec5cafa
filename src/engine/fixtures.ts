import { loader } from './loader';
import { writePack } from './pack';

/** For tests: files that load as if the server had them. */
export async function giveFiles(files: Record<string, Uint8Array | object>): Promise<void> {
  const encode = (file: object) => new TextEncoder().encode(JSON.stringify(file));
  const entries = Object.entries(files).map(([address, file]) => [
    address,
    file instanceof Uint8Array ? file : encode(file),
  ]);
  const pack = writePack(Object.fromEntries(entries)) as Uint8Array<ArrayBuffer>;
  await loader.loadPack(URL.createObjectURL(new Blob([pack])));
}

/** Squares of 10 pixels, side by side. */
export async function squares(...colors: string[]): Promise<Uint8Array> {
  const canvas = new OffscreenCanvas(10 * colors.length, 10);
  const pen = canvas.getContext('2d')!;
  colors.forEach((color, i) => {
    pen.fillStyle = color;
    pen.fillRect(10 * i, 0, 10, 10);
  });
  return new Uint8Array(await (await canvas.convertToBlob()).arrayBuffer());
}
