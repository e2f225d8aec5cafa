import { loadCode } from '../engine/code';
import { type SceneClass, SceneMgr, type SceneName } from '../framework/scenes';
import * as login from '../login/scene';

/** The files of all scenes, by the registered name, which is also the name of the class. */
const scenes = {
  LoginScene: async () => login,
  AutoFightScene: () => import('../modes/idle/scene'),
  MainCityScene: () => import('../mainCity/city'),
  InnerScene: () => import('../innerCity/town'),
  BattleScene: () => import('../battle/scene/scene'),
  PlotScene: () => import('../guide/scene'),
  BossScene: () => import('../modes/boss/scene'),
  ZhanchangScene: () => import('../competition/battlefield/scene'),
  ResBattleScene: () => import('../competition/plunder/scene'),
  SkyAdventureScene: () => import('../modes/sky/scene'),
  MonsterForestScene: () => import('../pets/forest/scene'),
};

type Files = typeof scenes;
type ClassOf<N extends keyof Files> = Files[N] extends () => Promise<infer File> ? File[N & keyof File] : never;
type EnteredWith<Scene> = Scene extends new () => { preload(...data: infer Data): unknown } ? Data[0] : unknown;
type AllScenes = { [N in keyof Files]: EnteredWith<ClassOf<N>> };

declare module '../framework/scenes' {
  interface Scenes extends AllScenes {}
}

/** Classes that have loaded. The login belongs to the start, as a player without a network must get back to it. */
const classes = new Map<string, SceneClass>([['LoginScene', login.LoginScene]]);
const files = Object.entries(scenes) as [SceneName, () => Promise<object>][];

export function registerScenes(): void {
  for (const [name, load] of files) SceneMgr.Instance.register(name, () => classes.get(name) ?? loadScene(name, load));
}

/** Loads the code of all scenes in advance, so that scenes change faster. */
export async function loadAllScenes(): Promise<void> {
  await Promise.all(files.map(([name, load]) => loadScene(name, load)));
}

async function loadScene(name: SceneName, load: () => Promise<object>): Promise<SceneClass | undefined> {
  const file = (await loadCode(load)) as Record<string, SceneClass> | undefined;
  if (file) classes.set(name, file[name]);
  return file?.[name];
}
