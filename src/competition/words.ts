import { travel } from '../common/travel';
import { MapId } from '../constants/maps';
import { SceneMgr } from '../framework/scenes';

/** Onto the battlefield, whatever the hour is: "battlefield=5" for a battle that begins in five seconds. */
export async function battlefield(seconds: string) {
  await fetch(`/order?battlefield=${Number(seconds) || 0}`);
  travel({ mapid: MapId.battleground });
  const scenes = SceneMgr.Instance;
  while (scenes.loading || scenes.curSceneName !== 'ZhanchangScene') await new Promise((done) => setTimeout(done, 50));
}
