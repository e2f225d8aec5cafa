import { registerScenes } from '../common/scenes';

/** Every scene that rooms below its own lead to. Its code comes with the first visit. */
export function registerAllScenes(): void {
  registerScenes({
    LoginScene: async () => (await import('../login/scene')).LoginScene,
    BattleScene: async () => (await import('../battle/scene/scene')).BattleScene,
    AutoFightScene: async () => (await import('../modes/idle/scene')).AutoFightScene,
    MainCityScene: async () => (await import('../world/city')).MainCityScene,
    InnerScene: async () => (await import('../city/town')).InnerScene,
  });
}
