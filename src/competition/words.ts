import { arrival } from '../common/arrival';
import { travel } from '../common/travel';
import { MapId } from '../constants/maps';

/** Onto the battlefield, whatever the hour is: "battlefield=5" for a battle that begins in five seconds. */
export async function battlefield(seconds: string) {
  await fetch(`/order?battlefield=${Number(seconds) || 0}`);
  travel({ mapid: MapId.battleground });
  await arrival('ZhanchangScene');
}

/** Onto the contested plain: "plunder=1". */
export async function plunder() {
  travel({ mapid: MapId.mine });
  await arrival('ResBattleScene');
}
