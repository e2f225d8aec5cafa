import type { FrameAnimation } from '../engine/animation';
import { loader, type ResType } from '../engine/loader';
import { loadPackage } from '../ui/packages';

type Progress = (fraction: number) => void;

/**
 * Loads files by their addresses. For a missing file it returns nothing and writes to the log. If the caller is destroyed
 * meanwhile, such as a scene at a relogin, the promise never resolves.
 */
export class ResMgr {
  static readonly Instance = new ResMgr();

  /** If the file is loaded already, `complete` runs before this returns. */
  loadRes<T>(address: string, complete: (res?: T) => void, progress?: Progress): void {
    const known = loader.get<T>(address);
    if (known) complete(known);
    else void loader.load<T>(address, { onProgress: progress }).then(complete);
  }

  async loadResAsync<T>(caller: object, address: string, progress?: Progress, type?: ResType): Promise<T | undefined> {
    const res = loader.get<T>(address) ?? (await loader.load<T>(address, { type, onProgress: progress }));
    await stillThere(caller);
    return res;
  }

  /** Afterwards `getRes` returns the files. */
  async loadGroupAsync(
    caller: object,
    addresses: readonly string[],
    progress?: Progress,
    type?: ResType,
  ): Promise<void> {
    await loader.loadGroup(addresses, progress, type);
    await stillThere(caller);
  }

  loadAnimAsync(animation: FrameAnimation, address: string, atlas?: string): Promise<void> {
    return animation.load(address, atlas);
  }

  /** Returns whether all packages have loaded. Progress is for the whole list. */
  async loadUIPackageAsync(addresses: string | readonly string[], progress?: Progress): Promise<boolean> {
    const list = typeof addresses === 'string' ? [addresses] : addresses;
    const fractions = list.map(() => 0);
    const load = (address: string, i: number) =>
      loadPackage(address, (fraction) => {
        fractions[i] = fraction;
        progress?.(fractions.reduce((sum, one) => sum + one) / list.length);
      });
    return (await Promise.all(list.map(load))).every((loaded) => loaded);
  }

  getRes<T>(address: string): T | undefined {
    return loader.get<T>(address);
  }

  /** Does nothing: the next scene change frees whatever is no longer in use. */
  unloadRes(_address: string): void {}

  unloadGroup(_addresses: readonly string[]): void {}
}

function stillThere(caller: { destroyed?: boolean }): Promise<void> | undefined {
  return caller.destroyed ? new Promise(() => {}) : undefined;
}
