import { createHash } from 'node:crypto';
import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { replaceFile } from '../../replaceFile';

const folder = 'out/cache/ui';

/** Makes the bytes once for the same content; many screens share pictures, and most builds change none. */
export async function kept(content: string, make: () => Promise<Uint8Array>): Promise<Buffer> {
  return readFile(await keptFile(content, make));
}

/** The same, as the file itself. */
export async function keptFile(content: string, make: () => Promise<Uint8Array>): Promise<string> {
  const file = `${folder}/${createHash('sha256').update(content).digest('hex').slice(0, 40)}`;
  if (!existsSync(file)) replaceFile(file, await make());
  return file;
}
