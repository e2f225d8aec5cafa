/*
 * Answers two requests about the home: which features its level has opened, with IDs counted from
 * 1 in the order of the table, and the level itself.
 */
import { homeFeatures } from '../../../content/tables/home';
import { Msg } from '../../../src/net/messages';
import { homeLevelOf } from '../../data/home';
import type { Game } from '../../framework/game';

/** Tells which parts of the home are open. */
export default (game: Game) => {
  game.on('openHome', (player) => {
    const homeTab = homeFeatures.map((from, i) => ({ ID: i + 1, openFlag: Number(homeLevelOf(player) >= from) }));
    player.send(new Msg.openHomeRet({ homeTab }));
  });

  game.on('jiayuandengji', (player) => player.send(new Msg.jiayuandengji({ lv: homeLevelOf(player) })));
};
