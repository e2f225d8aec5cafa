import { ResMgr } from '../framework/resources';

/** Shared by so many screens that nobody should wait for them in the game. */
const gamePackages = ['Common', 'ICON', 'Main', 'Guide'];

const further: (() => Promise<unknown>)[] = [];

/** For the start-up: what else nobody may enter the game without. */
export function beforeGame(load: () => Promise<unknown>): void {
  further.push(load);
}

/** Begins behind the login; whoever enters the game before the end waits for it here. */
export async function loadGame(): Promise<void> {
  const packages = ResMgr.Instance.loadUIPackageAsync(gamePackages.map((name) => `res/ui/${name}`));
  await Promise.all([packages, ...further.map((load) => load())]);
}
