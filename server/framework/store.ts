import { open, readFile, rename } from 'node:fs/promises';
import { join } from 'node:path';

/** Saves what belongs to no single hero, such as guilds and rankings, in one file. */
export class Store {
  /** By the names of the features. */
  shares: Record<string, object> = {};

  private written = '';
  private writing = Promise.resolve();
  /** A save that has not begun yet. It will include all changes until then. */
  private waiting?: Promise<void>;

  private constructor(private readonly path: string) {}

  static async open(folder: string): Promise<Store> {
    const store = new Store(join(folder, 'world'));
    await store.read();
    return store;
  }

  /** If the file can't be read, it is set aside, and the world begins anew. */
  private async read(): Promise<void> {
    try {
      this.shares = JSON.parse(await readFile(this.path, 'utf8'));
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code === 'ENOENT') return;
      await rename(this.path, `${this.path}.broken`);
      console.warn(`The world in ${this.path} can't be read and was set aside as ${this.path}.broken: ${error}`);
    }
  }

  /** Resolves when the present state is on disk. */
  save(): Promise<void> {
    this.waiting ??= this.writing
      .catch(() => {})
      .then(() => {
        this.waiting = undefined;
        this.writing = this.write();
        return this.writing;
      });
    return this.waiting;
  }

  private async write(): Promise<void> {
    const text = JSON.stringify(this.shares);
    if (this.written === text) return;
    await replaceFile(this.path, text);
    this.written = text;
  }
}

/** Writes all or nothing: after a crash in between, the old file is still there. */
export async function replaceFile(path: string, text: string): Promise<void> {
  const file = await open(`${path}.new`, 'w', 0o600);
  try {
    await file.writeFile(text);
    await file.sync();
  } finally {
    await file.close();
  }
  await rename(`${path}.new`, path);
}
