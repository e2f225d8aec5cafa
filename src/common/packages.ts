import { ResMgr } from '../framework/resources';

/** Shared by so many screens that nobody should wait for them in the game. */
const gamePackages = ['Common', 'ICON', 'Main', 'Guide'];

/** Begins behind the login; whoever enters the game before the end waits for it here. */
export function loadGamePackages(): Promise<boolean> {
  return ResMgr.Instance.loadUIPackageAsync(gamePackages.map((name) => `res/ui/${name}`));
}
