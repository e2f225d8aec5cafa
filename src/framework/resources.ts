import type { FrameAnimation } from '../engine/animation';
import { loader, type ResType } from '../engine/loader';
import { loadPackage } from '../ui/packages';

type Progress = (fraction: number) => void;

/**
 * The door to everything that is loaded by its address. A missing file gives nothing, and is told in the log. Whoever
 * waits for a file and is destroyed meanwhile, such as a scene that a relogin abandons, never resumes.
 */
export class ResMgr {
  static readonly Instance = new ResMgr();

  /** What is there already is handed over before this returns. */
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

  /** Afterwards the files are found with `getRes`. */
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

  /** Answers whether all of them are there. The fraction is that of the whole list. */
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

  /** Says that the caller is done with it. Memory is freed at the next scene change, when it is clear who else uses it. */
  unloadRes(_address: string): void {}

  unloadGroup(_addresses: readonly string[]): void {}
}

function stillThere(caller: { destroyed?: boolean }): Promise<void> | undefined {
  return caller.destroyed ? new Promise(() => {}) : undefined;
}
