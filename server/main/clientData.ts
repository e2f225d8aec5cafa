import { Msg } from '../../src/net/messages';
import { barOf } from '../data/skills';
import type { Game, Player } from '../framework/game';
import { share } from '../framework/shares';
import { isInStory } from '../guide/guide';

const mostTexts = 100;
const longestText = 4096;

/** Short texts that the client saves here, under keys of its own. */
const clientData = share('clientData', () => ({ texts: [] as [key: string, text: string][] }));

/**
 * Skill bars that the player has not changed yet are filled with skills. In the opening story the client has its own.
 */
function firstTextOf(player: Player, key: string): string {
  if (isInStory(player)) return '';
  if (key.endsWith('SecondRoleSkillSetting')) return barOf(player, 2);
  return key.endsWith('SkillSetting') ? barOf(player, 1) : '';
}

export default (game: Game) => {
  game.on('qianduanshujucun', (player, { id, shuju }) => {
    const kept = clientData(player);
    const others = kept.texts.filter(([key]) => key !== id);
    if (others.length < mostTexts && id.length + shuju.length <= longestText) kept.texts = [...others, [id, shuju]];
  });

  game.on('qianduanshujuqu', (player, { id }) => {
    const [, shuju] = clientData(player).texts.find(([key]) => key === id) ?? [id, firstTextOf(player, id)];
    player.send(new Msg.qianduanshujuquRet({ id, shuju }));
  });
};
