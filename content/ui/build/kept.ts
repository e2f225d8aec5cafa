import { createHash, randomUUID } from 'node:crypto';
import { existsSync } from 'node:fs';
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises';

const folder = 'out/cache/ui';

/** Makes the bytes once for the same content; many screens share pictures, and most builds change none. */
export async function kept(content: string, make: () => Promise<Uint8Array>): Promise<Buffer> {
  return readFile(await keptFile(content, make));
}

/** The same, for whoever wants the file itself. */
export async function keptFile(content: string, make: () => Promise<Uint8Array>): Promise<string> {
  const file = `${folder}/${createHash('sha256').update(content).digest('hex').slice(0, 40)}`;
  if (existsSync(file)) return file;
  const bytes = await make();
  await mkdir(folder, { recursive: true });
  const part = `${file}.${randomUUID()}`;
  await writeFile(part, bytes);
  await rename(part, file);
  return file;
}
