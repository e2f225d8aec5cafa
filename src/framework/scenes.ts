import { loader } from '../engine/loader';
import { Node } from '../engine/node';
import { stage } from '../engine/stage';
import { raise, SystemEventType } from './events';
import { Log } from './log';
import { ResMgr } from './resources';

/** The place where the player is. Its `name` is set by its constructor and tells others where that is. */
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

interface Request {
  readonly Cls: SceneClass;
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

  private readonly waitForLoad: Request[] = [];
  /** Counts the changes, so that an abandoned one notices it. */
  private change = 0;

  /** Returns when the new scene is ready; at once when another change is under way, which this one then follows. */
  async changeScene(Cls: SceneClass, data?: unknown, complete?: () => void): Promise<void> {
    const request = { Cls, data, complete };
    if (this.loading) {
      this.waitForLoad.push(request);
      return;
    }
    const change = ++this.change;
    raise(SystemEventType.startScene);
    this.loading = true;
    this.leave();
    await this.enter(request, change);
    // Whoever waited for an abandoned change has no business in the scene that came instead.
    if (change !== this.change) return new Promise(() => {});

    this.loading = false;
    const next = this.waitForLoad.shift();
    if (next) void this.changeScene(next.Cls, next.data, next.complete);
    raise(SystemEventType.sceneChanged);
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

  /** A scene that fails stays as far as it came: the player can still go elsewhere. */
  private async enter({ Cls, data, complete }: Request, change: number): Promise<void> {
    try {
      const scene = new Cls();
      this.curScene = scene;
      this.curSceneName = scene.name;
      stage.root.addChildAt(scene, 0);
      await scene.preload(data);
      if (change === this.change) complete?.();
    } catch (error) {
      Log.error(error);
    }
  }
}
