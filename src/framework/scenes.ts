import { loader } from '../engine/loader';
import { Node } from '../engine/node';
import { stage } from '../engine/stage';
import { holdLastTap } from '../ui/touch';
import { raise, SystemEventType } from './events';
import { Log } from './log';
import { ResMgr } from './resources';

/** The place where the player is, such as the city or a battle. */
export abstract class BaseScene extends Node {
  /** Addresses of files that only this scene needs. */
  resGroup: string[] = [];

  /** Builds the scene. `data` is mostly the message that led to it. */
  async preload(_data?: unknown): Promise<void> {}

  onExit(): void {
    ResMgr.Instance.unloadGroup(this.resGroup);
  }
}

export type SceneClass = new () => BaseScene;
type Code = SceneClass | undefined;

/** Milliseconds in which a repeated tap on the way to a scene doesn't hit what lies there, as soon as taps reach it. */
export const tapGuardTime = 1000;

/** Maps the registered name of every scene to the data for its `preload`. `app/scenes.ts` fills it. */
// biome-ignore lint/suspicious/noEmptyInterface: see above
export interface Scenes {}
export type SceneName = keyof Scenes;

interface Request {
  readonly name: SceneName;
  readonly data?: unknown;
  readonly complete?: () => void;
}

/** Changes from one scene to the next. Further changes wait until the current one is complete. */
export class SceneMgr {
  static readonly Instance = new SceneMgr();

  curScene?: BaseScene;
  curSceneName = '';
  /** True during a change. `curSceneName` is then the new scene as soon as its code has loaded. */
  loading = false;

  private readonly codes = new Map<SceneName, () => Code | Promise<Code>>();
  private readonly waitForLoad: Request[] = [];
  private running?: Request;
  /** Counts the changes, so that an abandoned one can stop. */
  private change = 0;

  /** `code` returns the scene's class, which may still have to be loaded. */
  register(name: SceneName, code: () => Code | Promise<Code>): void {
    this.codes.set(name, code);
  }

  /** The scene in which the player will be after all changes. Nothing if no change is under way. */
  get destination(): SceneName | undefined {
    return this.loading ? (this.waitForLoad.at(-1) ?? this.running)?.name : undefined;
  }

  /**
   * Resolves when the new scene is ready. If another change is under way, this one is queued and the promise resolves at once.
   * The old scene stays until the code of the new one has loaded.
   */
  async changeScene<N extends SceneName>(name: N, data?: Scenes[N], complete?: () => void): Promise<void> {
    if (!this.codes.has(name)) Log.error(`没有这个场景  ${name}`);
    else if (this.loading) this.waitForLoad.push({ name, data, complete });
    else await this.run({ name, data, complete });
  }

  /**
   * Drops the current change and all that are queued. For a relogin, as a change may be waiting for a server that no longer
   * answers.
   */
  abandon(): void {
    this.change++;
    this.loading = false;
    this.waitForLoad.length = 0;
  }

  private async run(request: Request): Promise<void> {
    const change = ++this.change;
    this.loading = true;
    this.running = request;
    const code = this.codes.get(request.name)!();
    const Cls = code instanceof Promise ? await this.unlessAbandoned(change, code) : code;
    if (Cls) {
      raise(SystemEventType.startScene);
      this.leave();
      await this.unlessAbandoned(change, this.enter(Cls, request, change));
    }
    this.loading = false;
    holdLastTap(tapGuardTime);
    const next = this.waitForLoad.shift();
    if (next) void this.run(next);
    if (Cls) raise(SystemEventType.sceneChanged);
  }

  /** Never resolves if the change is abandoned, so that the code that waits for it doesn't go on in another scene. */
  private async unlessAbandoned<T>(change: number, step: Promise<T>): Promise<T> {
    const result = await step;
    return change === this.change ? result : new Promise(() => {});
  }

  private leave(): void {
    const scene = this.curScene;
    if (!scene) return;
    this.curScene = undefined;
    try {
      scene.onExit();
    } catch (error) {
      Log.error(error);
    }
    scene.destroy();
    loader.sweep();
  }

  /** A scene that fails stays incomplete, and the player can still go to another one. */
  private async enter(Cls: SceneClass, { name, data, complete }: Request, change: number): Promise<void> {
    try {
      this.curSceneName = name;
      const scene = new Cls();
      scene.name = name;
      this.curScene = scene;
      stage.root.addChildAt(scene, 0);
      await scene.preload(data);
      if (change === this.change) complete?.();
    } catch (error) {
      reportError(error);
      if (change === this.change) raise(SystemEventType.sceneFailed);
    }
  }
}
