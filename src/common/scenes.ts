import type { SceneClass } from '../framework/scenes';

/** Scenes that code below their rooms changes to by name. The start-up names them, each loads when first asked for. */
const scenes = new Map<string, () => Promise<SceneClass>>();

export function registerScenes(loaders: Record<string, () => Promise<SceneClass>>) {
  for (const [name, load] of Object.entries(loaders)) scenes.set(name, load);
}

export function hasScene(name: string) {
  return scenes.has(name);
}

export async function sceneClass(name: string) {
  const load = scenes.get(name);
  if (!load) throw new Error(`No scene is registered under the name ${name}`);
  return load();
}
