import { highestHome, homeExp } from '../../content/tables/home';
import type { Player } from '../framework/game';
import { share } from '../framework/shares';

const levelsBefore = 14;
const levelsEach = 4;

/** Heroes who don't start as beginners have a home of a usual level. */
const home = share('home', ({ lv }) => ({ lv: Math.max(1, Math.floor((lv - levelsBefore) / levelsEach)), exp: 0 }));

export const homeLevelOf = (player: Player) => home(player).lv;

export function gainHomeExp(player: Player, exp: number): void {
  const kept = home(player);
  kept.exp += exp;
  while (kept.lv < highestHome && kept.exp >= homeExp(kept.lv)) {
    kept.exp -= homeExp(kept.lv);
    kept.lv++;
    player.tip(`农场升到${kept.lv}级了`);
  }
}

/** Its fields are named as in the messages of farm and ranch. */
export function homeStanding(player: Player) {
  const { lv, exp } = home(player);
  const most = homeExp(lv);
  return { nongchanglv: lv, nongchangexp: lv < highestHome ? exp : most, nongchangmaxexp: most };
}
