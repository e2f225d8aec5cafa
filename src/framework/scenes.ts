import { loader } from '../engine/loader';
import { Node } from '../engine/node';
import { stage } from '../engine/stage';
import { holdLastTap } from '../ui/touch';
import { raise, SystemEventType } from './events';
import { Log } from './log';
import { ResMgr } from './resources';

/** The place where the player is. Its `name` is the registered one. */
export abstract class BaseScene extends Node {
  /** Addresses that the scene no longer needs when it exits. */
  resGroup: string[] = [];

  /** Builds the scene from the message that led to it. */
  async preload(_data?: unknown): Promise<void> {}

  onExit(): void {
    ResMgr.Instance.unloadGroup(this.resGroup);
  }
}

export type SceneClass = new () => BaseScene;
type Code = SceneClass | undefined;

/** An impatient tap was for the way here, but another way may have come to stand in its place. */
const untilSeen = 1000;

/** Every scene by its registered name, with what leads to it. `app/scenes.ts` fills it. */
// biome-ignore lint/suspicious/noEmptyInterface: see above
export interface Scenes {}
export type SceneName = keyof Scenes;

interface Request {
  readonly name: SceneName;
  readonly data?: unknown;
  readonly complete?: () => void;
}

/** Keeps one scene on the stage and replaces it on request, one change after the other. */
export class SceneMgr {
  static readonly Instance = new SceneMgr();

  curScene?: BaseScene;
  curSceneName = '';
  /** Already names the new scene while that one still prepares itself. */
  loading = false;

  private readonly codes = new Map<SceneName, () => Code | Promise<Code>>();
  private readonly waitForLoad: Request[] = [];
  private running?: Request;
  /** Counts the changes, so that an abandoned one notices it. */
  private change = 0;

  /** A scene's code may still be on its way. */
  register(name: SceneName, code: () => Code | Promise<Code>): void {
    this.codes.set(name, code);
  }

  /** Where the player will be once all changes are done; nothing when none is under way. */
  get destination(): SceneName | undefined {
    return this.loading ? (this.waitForLoad.at(-1) ?? this.running)?.name : undefined;
  }

  /**
   * Returns when the new scene is ready; at once when another change is under way, which this one then follows. The old
   * scene stays until the code of the new one has come.
   */
  async changeScene<N extends SceneName>(name: N, data?: Scenes[N], complete?: () => void): Promise<void> {
    if (!this.codes.has(name)) Log.error(`没有这个场景  ${name}`);
    else if (this.loading) this.waitForLoad.push({ name, data, complete });
    else await this.run({ name, data, complete });
  }

  /**
   * Drops the running change and all that are queued; for a relogin, whose next scene must not wait for a preparation
   * that may itself be waiting for a dead server.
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
    holdLastTap(untilSeen);
    const next = this.waitForLoad.shift();
    if (next) void this.run(next);
    if (Cls) raise(SystemEventType.sceneChanged);
  }

  /** Whoever waits for an abandoned change has no business in the scene that came instead. */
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
      reportError(error);
    }
    scene.destroy();
    loader.sweep();
  }

  /** A scene that fails stays as far as it came: the player can still go elsewhere. */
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
