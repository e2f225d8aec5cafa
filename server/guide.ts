import { Msg } from '../src/net/messages';
import { type Game, share } from './game';

/** The story that newcomers play and the steps behind it. Until the client can play them, every hero has them done. */
const done = [...Array.from({ length: 17 }, (_, i) => i + 1), 42, 300_012];

const guide = share('guide', () => ({ done }));

export default (game: Game) => {
  // Before anything else: it decides which scene the hero begins in.
  game.onEnter((player) =>
    player.send(new Msg.yindaowanchengRet({ yiwancheng: [...new Set([...done, ...guide(player).done])] })),
  );

  game.on('yindaowancheng', (player, { id }) => {
    const kept = guide(player);
    if (!kept.done.includes(id)) kept.done = [...kept.done, id];
  });
};
