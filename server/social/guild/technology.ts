/*
 * Keeps the levels of a guild's technologies and turns them into attributes for its members. The
 * level belongs to the guild, but the member who asks for the next one pays for it alone. One
 * request serves for both looking and raising, and the panel follows unless the raise was refused.
 */
import { highestTechnology, priceOfTechnology, technologies } from '../../../content/tables/guild';
import { GuildActivity } from '../../../src/constants/guild';
import { Msg } from '../../../src/net/messages';
import { type Guild, guildOf, type Member, membersHere } from '../../data/guilds';
import { strengthenBy, tellStrength } from '../../data/hero';
import type { Game, Player } from '../../framework/game';
import { asMember } from './members';
import { mayEnter } from './rules';

/**
 * Ids count from 1 while the table counts from 0. A technology that was never raised has no entry
 * and is at level 0.
 */
const levelOf = (guild: Guild, id: number) => guild.technologies[id] ?? 0;

// The bonus is worked out from the guild's present levels and not stored with the player, so
// without a guild there is none.
strengthenBy((player) => {
  const guild = guildOf(player);
  if (!guild) return [];
  return technologies.map(({ attribute, more }, i) => ({
    shuxingid: attribute,
    shuxingnum: levelOf(guild, i + 1) * more,
  }));
});

/** The technologies that a guild has learned make all its members stronger. */
export default (game: Game) => {
  game.on('hanghuikejidakai', (player, { id }) => {
    asMember(game, player, (guild, member) => {
      if (!mayEnter(player, guild, GuildActivity.technology)) return;
      // Id 0 only asks for the panel.
      if (id !== 0 && !raise(player, guild, member, id)) return;
      // At level 2 with 5 more a level, `sx` holds 10 and `xjsx` 15. Level 0 has an empty `sx`,
      // and the highest level has neither a next effect nor a price.
      const sj = technologies.map(({ name, attribute, more }, i) => {
        const lv = levelOf(guild, i + 1);
        const effect = (level: number) => ({ id: attribute, n: level * more });
        return {
          ...{ id: i + 1, name, lv, sx: lv > 0 ? [effect(lv)] : [] },
          ...(lv < highestTechnology && { xjsx: [effect(lv + 1)], xhnum: priceOfTechnology(lv) }),
        };
      });
      player.send(new Msg.hanghuikejidakairet({ sj, gongxiandu: member.contribution }));
    });
  });

  function raise(player: Player, guild: Guild, member: Member, id: number): boolean {
    const lv = levelOf(guild, id);
    const refusal = objectionTo(id, lv, member);
    if (refusal) {
      player.tip(refusal);
      return false;
    }
    member.contribution -= priceOfTechnology(lv);
    guild.technologies[id] = lv + 1;
    // This has to come after the new level is set, because the strength is worked out from it.
    membersHere(game, guild).forEach(tellStrength);
    return true;
  }
};

function objectionTo(id: number, lv: number, { contribution }: Member) {
  // An unknown id looks like level 0 to the caller, so it must be refused before level and price
  // are compared.
  if (!technologies[id - 1]) return '没有这样的科技';
  if (lv >= highestTechnology) return '已经满级了';
  return contribution < priceOfTechnology(lv) ? '贡献不足，先去捐献一些吧' : undefined;
}
