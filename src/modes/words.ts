import { travel } from '../common/travel';
import { SceneMgr } from '../framework/scenes';

/** To the world boss: "boss=22,44" to that cell. */
export async function boss(cell: string) {
  const [x, y] = cell.split(',').map(Number);
  travel({ mapid: 2000, x: x || 22, y: y || 44 });
  const scenes = SceneMgr.Instance;
  while (scenes.loading || scenes.curSceneName !== 'BossScene') await new Promise((done) => setTimeout(done, 50));
}
