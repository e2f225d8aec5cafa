import { arrival } from '../common/arrival';
import { travel } from '../common/travel';
import { MapId } from '../constants/maps';

/** `battlefield=5` goes onto the battlefield at any hour, to a battle that begins in five seconds. */
export async function battlefield(seconds: string) {
  await fetch(`/order?battlefield=${Number(seconds) || 0}`);
  travel({ mapid: MapId.battleground });
  await arrival('ZhanchangScene');
}

/** `plunder=1` goes onto the contested plain. */
export async function plunder() {
  travel({ mapid: MapId.mine });
  await arrival('ResBattleScene');
}
