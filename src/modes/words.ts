import { arrival } from '../common/arrival';
import { travel } from '../common/travel';
import { MapId } from '../constants/maps';

/** To the world boss: "boss=22,44" to that cell. */
export async function boss(cell: string) {
  const [x, y] = cell.split(',').map(Number);
  travel({ mapid: MapId.bossCamp, x: x || 22, y: y || 44 });
  await arrival('BossScene');
}

/** To the board in the sky: "sky=1". */
export async function sky() {
  travel({ mapid: MapId.skyAdventure });
  await arrival('SkyAdventureScene');
}
