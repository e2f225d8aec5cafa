import { Msg } from '../src/net/messages';
import type { Game } from './game';

export default (game: Game) => {
  /** Map 0 is none: the player has left the ones on which players meet. */
  game.on('mapmove', (player, { mapid }) => {
    if (mapid !== 0) player.send(new Msg.mapmoveRet({ oid: player.role.oid, mapid }));
  });

  game.on('clickMapBtn', (player) => player.send(new Msg.clickMapBtnRet({ arr: [] })));
};
