import { ImageSource, Texture } from 'pixi.js';
import { Atlas, type AtlasIndex } from './atlas';
import { checkVersion } from './code';
import { getFile } from './http';
import { logError } from './log';
import { readPack } from './pack';

export type ResType = 'image' | 'atlas' | 'json' | 'text' | 'bytes';

export interface LoadOptions {
  /** If missing, the ending of the address decides. */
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

/** Milliseconds to wait for pictures that the game can start without. */
const longestWait = 6000;

/**
 * Loads resources by address and keeps them until a sweep finds them unused. For a missing or broken file it returns nothing
 * and logs that once.
 */
export class Loader {
  basePath = 'resources/';
  /** File names by address where they differ, for instance because they contain a version. */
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

  /** Progress is the fraction of files loaded. It isn't reported if all are there already. */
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

  /** Waits for the pictures of a folder that are loading now, but not for too long. */
  async picturesCame(folder: string): Promise<void> {
    const isPicture = (address: string) => ['image', 'atlas'].includes(typeOf(address));
    const pictures = [...this.running].filter(([address]) => address.startsWith(folder) && isPicture(address));
    const tooLong = new Promise((done) => setTimeout(done, longestWait));
    await Promise.race([Promise.all(pictures.map(([, loading]) => loading)), tooLong]);
  }

  /** Afterwards the files of the pack load without a request. */
  async loadPack(address: string): Promise<void> {
    const pack = await this.load<Uint8Array>(address, { type: 'bytes' });
    this.cache.delete(address);
    if (pack) for (const [name, bytes] of readPack(pack)) this.packed.set(name, bytes);
  }

  /** Keeps a sweep from freeing the resource until `release`. Also works before it is loaded. */
  keep(address: string): void {
    this.users.set(address, (this.users.get(address) ?? 0) + 1);
  }

  release(address: string): void {
    const left = (this.users.get(address) ?? 0) - 1;
    if (left > 0) this.users.set(address, left);
    else this.users.delete(address);
  }

  /** Forgets a resource at once. A picture that is still shown is uploaded to the graphics card again. */
  drop(address: string): void {
    const resource = this.cache.get(address);
    this.cache.delete(address);
    if (resource instanceof Texture || resource instanceof Atlas) resource.source.unload();
  }

  /** Frees all pictures without a `keep`. Tables and texts stay, as they are small and needed at any time. */
  sweep(): void {
    for (const [address, resource] of this.cache) {
      const heavy = resource instanceof Texture || resource instanceof Atlas;
      if (heavy && !this.users.has(address)) this.drop(address);
    }
  }

  /** For files that the browser loads without this class, such as fonts. */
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
    // Without the query, which may hold a secret.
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
