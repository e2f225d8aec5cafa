import { GameCommonFunc } from '../common/game';
import { SceneMgr } from '../framework/scenes';

/** Into the main city: "city=61,47" to that cell. */
export async function city(cell: string) {
  const [x, y] = cell.split(',').map(Number);
  GameCommonFunc.goToMainCity(x || 61, y || 47);
  const scenes = SceneMgr.Instance;
  while (scenes.loading || scenes.curSceneName !== 'MainCityScene') await new Promise((done) => setTimeout(done, 50));
}
