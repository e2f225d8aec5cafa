import { SceneMgr, type SceneName } from '../framework/scenes';

/** Returns when the player is there, and the scene is ready for him. */
export async function arrival(scene: SceneName): Promise<void> {
  const scenes = SceneMgr.Instance;
  while (scenes.loading || scenes.curSceneName !== scene) await new Promise((done) => setTimeout(done, 50));
}
