import { ImageSource, Texture } from 'pixi.js';
import { Atlas, type AtlasIndex } from './atlas';
import { checkVersion } from './code';
import { getFile } from './http';
import { logError } from './log';
import { readPack } from './pack';

export type ResType = 'image' | 'atlas' | 'json' | 'text' | 'bytes';

export interface LoadOptions {
  /** Told by the address's ending when not given. */
  type?: ResType;
  onProgress?(fraction: number): void;
}

const typeByEnding: Record<string, ResType> = {
  png: 'image',
  jpg: 'image',
  webp: 'image',
  atlas: 'atlas',
  json: 'json',
  ani: 'json',
  txt: 'text',
};

/** Milliseconds for which anybody waits for pictures that he could do without. */
const longestWait = 6000;

/**
 * Everything that the game reads from the resource root, by address. What is loaded stays until a sweep finds that
 * nobody uses it. A file that is missing or broken is told once and gives nothing.
 */
export class Loader {
  basePath = 'resources/';
  /** Files that have another name than their address, such as one with a version in it. */
  fileNames: Readonly<Record<string, string>> = {};

  private readonly cache = new Map<string, unknown>();
  private readonly running = new Map<string, Promise<void>>();
  private readonly users = new Map<string, number>();
  private readonly packed = new Map<string, Uint8Array>();
  private readonly reported = new Set<string>();

  get<T>(address: string): T | undefined {
    return this.cache.get(address) as T | undefined;
  }

  async load<T>(address: string, options: LoadOptions = {}): Promise<T | undefined> {
    if (!this.cache.has(address)) {
      await (this.running.get(address) ?? this.start(address, options.type ?? typeOf(address)));
      options.onProgress?.(1);
    }
    return this.get<T>(address);
  }

  /** The fraction counts files. Nothing is told when all are there already. */
  async loadGroup(
    addresses: readonly string[],
    onProgress?: (fraction: number) => void,
    type?: ResType,
  ): Promise<void> {
    const missing = addresses.filter((address) => !this.cache.has(address));
    let done = 0;
    const count = () => onProgress?.(++done / missing.length);
    await Promise.all(missing.map((address) => this.load(address, { type }).then(count)));
  }

  /** Returns when the pictures of a folder that are on their way have come, or take too long. */
  async picturesCame(folder: string): Promise<void> {
    const isPicture = (address: string) => address.startsWith(folder) && typeOf(address) === 'image';
    const pictures = [...this.running].filter(([address]) => isPicture(address));
    const tooLong = new Promise((done) => setTimeout(done, longestWait));
    await Promise.race([Promise.all(pictures.map(([, loading]) => loading)), tooLong]);
  }

  /** Afterwards the files of the pack load without asking the server. */
  async loadPack(address: string): Promise<void> {
    const pack = await this.load<Uint8Array>(address, { type: 'bytes' });
    this.cache.delete(address);
    if (pack) for (const [name, bytes] of readPack(pack)) this.packed.set(name, bytes);
  }

  /** Counts a user, who must `release` it again; also ahead of the load. */
  keep(address: string): void {
    this.users.set(address, (this.users.get(address) ?? 0) + 1);
  }

  release(address: string): void {
    const left = (this.users.get(address) ?? 0) - 1;
    if (left > 0) this.users.set(address, left);
    else this.users.delete(address);
  }

  /** Lets go of one resource at once. Whoever shows it uncounted still sees it: it goes back to the graphics card. */
  drop(address: string): void {
    const resource = this.cache.get(address);
    this.cache.delete(address);
    if (resource instanceof Texture || resource instanceof Atlas) resource.source.unload();
  }

  /** Frees the pictures that nobody uses. Tables and texts are small and are looked up long after they came. */
  sweep(): void {
    for (const [address, resource] of this.cache) {
      const heavy = resource instanceof Texture || resource instanceof Atlas;
      if (heavy && !this.users.has(address)) this.drop(address);
    }
  }

  /** The full address, for whatever fetches by itself. */
  urlOf(address: string): string {
    return /^(https?|data|blob):/.test(address) ? address : this.basePath + (this.fileNames[address] ?? address);
  }

  private start(address: string, type: ResType): Promise<void> {
    const loading = this.fetch(address, type);
    this.running.set(address, loading);
    return loading;
  }

  private async fetch(address: string, type: ResType): Promise<void> {
    try {
      this.cache.set(address, await this.read(address, type));
    } catch (error) {
      this.report(address, error);
    }
    this.running.delete(address);
  }

  private async read(address: string, type: ResType): Promise<unknown> {
    const bytes = await this.readBytes(address);
    if (type === 'bytes') return bytes;
    if (type === 'image') return new Texture({ source: await decodeImage(bytes) });
    const text = new TextDecoder().decode(bytes);
    if (type === 'text') return text;
    return type === 'json' ? JSON.parse(text) : this.readAtlas(address, JSON.parse(text));
  }

  private async readAtlas(address: string, index: AtlasIndex): Promise<Atlas> {
    const image = address.slice(0, address.lastIndexOf('/') + 1) + index.image;
    return new Atlas(index, await decodeImage(await this.readBytes(image)));
  }

  private async readBytes(address: string): Promise<Uint8Array> {
    const packed = this.packed.get(address);
    this.packed.delete(address);
    if (packed) return packed;
    return getFile(this.urlOf(address));
  }

  private report(address: string, error: unknown): void {
    // Without the query: it may hold what belongs in no log.
    const name = address.split('?')[0];
    if (!this.reported.has(name)) logError(`Could not load ${name}: ${error}`);
    this.reported.add(name);
    void checkVersion();
  }
}

function typeOf(address: string): ResType {
  const ending = address.split('?')[0].split('.').pop() ?? '';
  return typeByEnding[ending.toLowerCase()] ?? 'bytes';
}

async function decodeImage(bytes: Uint8Array): Promise<ImageSource> {
  return new ImageSource({ resource: await createImageBitmap(new Blob([bytes as Uint8Array<ArrayBuffer>])) });
}

export const loader = new Loader();
