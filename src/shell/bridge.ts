/** The phone's native shell as it appears on the page. If yours differs, change only this file. */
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

/** Updates the resources. `onState` gets "downloading" with the percentage, "updating" or "downloadError". */
type UpdateByZip = (zip: string, onState: (state: string, value: string | number) => void, onEnd: () => void) => void;

declare global {
  var nativeShell: NativeShell | undefined;
  /** The address of resource updates. Only the iOS shell sets it. */
  var cdn: string | undefined;
  var updateByZip: UpdateByZip | undefined;
  /** The shell calls the game through this and `relogin`. */
  var SDKHelper: { OnNativeMsg(text: string): void };
  var relogin: (() => void) | undefined;
}

/** Calls native methods by name. Without a shell calls do nothing and return nothing. */
export class Bridge {
  private native?: NativeClass;

  /** False in all browsers, also on phones. */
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
    // Without this the back key would close the game.
    shell.onBackKey = () => {};
    this.native = shell.openClass(this.isIOS ? 'JSBridge' : 'demo.JSBridge');
  }

  /** On iOS the names of methods with an argument end with a colon. */
  call(method: string, text?: string): unknown {
    if (text === undefined) return this.native?.call(method);
    return this.native?.call(this.isIOS ? `${method}:` : method, text);
  }
}
