import { ResMgr } from '../framework/resources';

/** So many screens need these packages that they are loaded before the game. */
const gamePackages = ['Common', 'ICON', 'Main', 'Guide'];

/** Called at the start, so that it loads behind the login, and awaited when the player enters the game. */
export async function loadGame(): Promise<void> {
  await ResMgr.Instance.loadUIPackageAsync(gamePackages.map((name) => `res/ui/${name}`));
}
