import { arrival } from '../common/arrival';
import { GameCommonFunc } from '../common/game';

/** Into the main city: "city=61,47" to that cell. */
export async function city(cell: string) {
  const [x, y] = cell.split(',').map(Number);
  GameCommonFunc.goToMainCity(x || 61, y || 47);
  await arrival('MainCityScene');
}
