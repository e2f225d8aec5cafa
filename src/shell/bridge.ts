/** How the phone's native shell shows itself on the page. A shell that does it in another way needs changes only here. */
interface NativeShell {
  readonly system: 'Android' | 'iOS';
  /** Follows the device in both directions when "sensor_landscape". */
  orientation: string;
  onBackKey?: () => void;
  openClass(name: string): NativeClass;
}

interface NativeClass {
  call(method: string, text?: string): unknown;
}

/** Tells how far it is: "downloading" with the percentage, "updating" or "downloadError". */
type UpdateByZip = (zip: string, onState: (state: string, value: string | number) => void, onEnd: () => void) => void;

declare global {
  var nativeShell: NativeShell | undefined;
  /** Where resource updates lie; set by the shell on iOS only. */
  var cdn: string | undefined;
  var updateByZip: UpdateByZip | undefined;
  /** Through these two the shell calls the game. */
  var SDKHelper: { OnNativeMsg(text: string): void };
  var relogin: (() => void) | undefined;
}

/** Calls native methods by name. Where there is no shell nothing happens, and nothing comes back. */
export class Bridge {
  private native?: NativeClass;

  /** A phone's plain browser has no shell, so it counts as any other browser. */
  get exists(): boolean {
    return globalThis.nativeShell !== undefined;
  }

  get isIOS(): boolean {
    return globalThis.nativeShell?.system === 'iOS';
  }

  open(): void {
    const shell = globalThis.nativeShell;
    if (!shell) return;
    shell.orientation = 'sensor_landscape';
    // The back key would close the game in the middle of a battle.
    shell.onBackKey = () => {};
    this.native = shell.openClass(this.isIOS ? 'JSBridge' : 'demo.JSBridge');
  }

  /** Methods with an argument have a colon behind their names on iOS. */
  call(method: string, text?: string): unknown {
    if (text === undefined) return this.native?.call(method);
    return this.native?.call(this.isIOS ? `${method}:` : method, text);
  }
}
