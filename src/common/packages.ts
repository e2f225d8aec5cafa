import { ResMgr } from '../framework/resources';

/** So many screens need these packages that they are loaded before the game. */
const gamePackages = ['Common', 'ICON', 'Main', 'Guide'];

const further: (() => Promise<unknown>)[] = [];

/** Registers what else has to be loaded before the game can be entered. */
export function beforeGame(load: () => Promise<unknown>): void {
  further.push(load);
}

/** Called at the start, so that it loads behind the login, and awaited when the player enters the game. */
export async function loadGame(): Promise<void> {
  const packages = ResMgr.Instance.loadUIPackageAsync(gamePackages.map((name) => `res/ui/${name}`));
  await Promise.all([packages, ...further.map((load) => load())]);
}
