import { open, readFile, rename } from 'node:fs/promises';
import { join } from 'node:path';

/** What belongs to no single hero, such as guilds and ranks: one file for the whole world. */
export class Store {
  /** By the names of the features. */
  shares: Record<string, object> = {};

  private written = '';
  private writing = Promise.resolve();
  /** A save that has not begun yet: it will hold whatever changes until then. */
  private waiting?: Promise<void>;

  private constructor(private readonly path: string) {}

  static async open(folder: string): Promise<Store> {
    const store = new Store(join(folder, 'world'));
    await store.read();
    return store;
  }

  /** A world that can't be read begins anew, and the old one is set aside. */
  private async read(): Promise<void> {
    try {
      this.shares = JSON.parse(await readFile(this.path, 'utf8'));
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code === 'ENOENT') return;
      await rename(this.path, `${this.path}.broken`);
      console.warn(`The world in ${this.path} can't be read and was set aside as ${this.path}.broken: ${error}`);
    }
  }

  /** Returns when the present state is safe. */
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

/** Whole or not at all: a crash on the way leaves the former file as it was. */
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
