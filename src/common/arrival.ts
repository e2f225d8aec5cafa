import { SceneMgr, type SceneName } from '../framework/scenes';

/** Resolves when the player is in that scene and it has finished loading. */
export async function arrival(scene: SceneName): Promise<void> {
  const scenes = SceneMgr.Instance;
  while (scenes.loading || scenes.curSceneName !== scene) await new Promise((done) => setTimeout(done, 50));
}
