/*
 * Stores small texts for each player by key and hands them back on request, with an empty text for
 * an unknown key.
 */
import { Msg } from '../src/net/messages';
import { type Game, share } from './game';

const mostTexts = 100;
const longestText = 4096;

/** Short texts that the client keeps here, each under a key of its own making. */
const clientData = share('clientData', () => ({ texts: [] as [key: string, text: string][] }));

export default (game: Game) => {
  game.on('qianduanshujucun', (player, { id, shuju }) => {
    const kept = clientData(player);
    // Without its old entry, a known key can be overwritten even when 100 are kept; past a limit,
    // the old text stays.
    const others = kept.texts.filter(([key]) => key !== id);
    if (others.length < mostTexts && id.length + shuju.length <= longestText) kept.texts = [...others, [id, shuju]];
  });

  game.on('qianduanshujuqu', (player, { id }) => {
    const [, shuju = ''] = clientData(player).texts.find(([key]) => key === id) ?? [];
    player.send(new Msg.qianduanshujuquRet({ id, shuju }));
  });
};
