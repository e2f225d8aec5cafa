/*
 * Handles the way into a guild and out of it: opening the screen, founding, applying, the
 * officers' verdict and leaving. A hero applies, the application waits in the guild's applicants,
 * and an officer accepts it through welcome or strikes it out. Whoever is in a guild already is
 * simply shown its hall. Leaving notes the time, which later applications are checked against.
 */
import { FuncOpen } from '../../../src/constants/functions';
import { Application, EmOfficialRank, GuildList, priceOfGuild, Verdict } from '../../../src/constants/guild';
import { Currency } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import { type Guild, guildOf, guildsOf, join, leaderOf, leave, rolesOf } from '../../data/guilds';
import { sendLetter } from '../../data/letters';
import { isOpenTo } from '../../data/unlocking';
import { pay } from '../../data/wealth';
import { day, hour } from '../../framework/clock';
import type { Game, Player } from '../../framework/game';
import { share } from '../../framework/shares';
import { appliedTo, tellGuilds } from './list';
import { asMember, asOfficer, welcome } from './members';
import { tellHall } from './news';
import { objectionToName, placesOf, sleepingBoss } from './rules';

const pause = day;

/** When the hero last left a guild. Others don't accept them at once. */
const past = share('guild', () => ({ left: 0 }));

/** The list of guilds, and how heroes join and leave them. */
export default (game: Game) => {
  game.on('hanghuimianbandakai', (player) => {
    if (guildOf(player)) tellHall(game, player);
    else if (isOpenTo(player, FuncOpen.guild)) tellGuilds(game, player, GuildList.toJoin);
    else player.tip('公会尚未对你开放');
  });

  game.on('hanghuihuoqusuoyouhanghui', (player) => tellGuilds(game, player, GuildList.others));

  game.on('hanghuichuangjian', (player, { name }) => {
    if (guildOf(player)) tellHall(game, player);
    else if (!isOpenTo(player, FuncOpen.guild)) player.tip('公会尚未对你开放');
    else {
      const objection = objectionToName(game, name);
      // Paying comes last, as it takes the diamonds; a bad name costs nothing.
      if (objection) player.tip(objection);
      else if (pay(player, Currency.diamond, priceOfGuild)) found(player, name);
    }
  });

  function found(player: Player, name: string) {
    const guild: Guild = { ...newGuild(name), notice: `「${name}」今天挂上了招牌。进门先喝口热汤。` };
    guildsOf(game).guilds.push(guild);
    join(game, guild, player.role, EmOfficialRank.HuiZhang);
    tellHall(game, player);
  }

  game.on('hanghuishengqing', (player, { hanghuiname, type }) => {
    if (guildOf(player)) {
      tellHall(game, player);
      return;
    }
    const guild = guildsOf(game).guilds.find(({ name }) => name === hanghuiname);
    // Withdrawing is never refused, even if the guild is gone.
    const refusal = type === Application.withdraw ? undefined : objectionTo(player, guild);
    if (refusal) {
      player.tip(refusal);
      return;
    }
    const { oid } = player.role;
    // The old application goes first in either case, so applying twice leaves only one, with the
    // newer time.
    if (guild) guild.applicants = guild.applicants.filter((one) => one.oid !== oid);
    // The guild exists here, since objectionTo refuses an application to a missing one.
    if (type === Application.apply) guild!.applicants.push({ oid, since: game.clock.now() });
    player.send(new Msg.hanghuishengqingret({ hanghuiname: appliedTo(game, player) }));
  });

  function objectionTo(player: Player, guild: Guild | undefined) {
    // Who left 2.5 hours ago has 21.5 to wait and is told 22. Who never left has 0 as the time,
    // which lies more than a day back.
    const wait = past(player).left + pause - game.clock.now();
    if (!isOpenTo(player, FuncOpen.guild)) return '公会尚未对你开放';
    if (!guild) return '这个公会已经不在了';
    if (guild.members.length >= placesOf(guild)) return '这个公会已经满员';
    return wait > 0 ? `刚离开公会，${Math.ceil(wait / hour)}小时后才能加入别的公会` : undefined;
  }

  game.on('hanghuishengqingmianban', tellApplicants);

  function tellApplicants(player: Player) {
    asOfficer(game, player, ({ applicants }) => {
      const roles = rolesOf(game);
      const sj = applicants.flatMap(({ oid }) => {
        const role = roles.get(oid);
        // An application whose role can't be found is not shown, but stays in the guild.
        return role ? { oid, name: role.name, lv: role.lv, job: role.job } : [];
      });
      player.send(new Msg.hanghuishengqingmianbanret({ sj }));
    });
  }

  game.on('hanghuiquedingtianjiachengyuan', (player, { oid, type }) => {
    asOfficer(game, player, (guild) => {
      // The oid comes from the client, so it only counts if that hero has really applied here.
      const role = guild.applicants.some((one) => one.oid === oid) ? rolesOf(game).get(oid) : undefined;
      if (!role) player.tip('这份申请已经不在了');
      else if (type === Verdict.accept && guild.members.length >= placesOf(guild)) player.tip('公会已经满员');
      else if (type === Verdict.accept) {
        welcome(
          game,
          guild,
          role,
          player.role.name,
          '你的申请我们都看过了，一致同意！炉火烧着，位子留着，有空就来坐坐。',
        );
      } else guild.applicants = guild.applicants.filter((one) => one.oid !== oid);
      // Sent after a failed verdict too, so that an outdated list on the screen is replaced.
      tellApplicants(player);
    });
  });

  game.on('hanghuiwanjiatuichugonghui', (player) => {
    asMember(game, player, (guild) => {
      // Has to be read before leaving, to see whether the office passes to somebody else.
      const leader = leaderOf(guild);
      leave(game, player.role);
      past(player).left = game.clock.now();
      player.tellNews(`你离开了「${guild.name}」`);
      const heir = leaderOf(guild);
      // There is no heir when the last member goes, and the leader is unchanged when an ordinary
      // member does.
      if (heir && heir !== leader) handOver(guild, heir.oid, player.role.name);
    });
  });

  // Only writes the letter; the heir is already the leader by now.
  function handOver({ name }: Guild, oid: string, from: string) {
    const role = rolesOf(game).get(oid);
    const text = `我要去远方走走，「${name}」的钥匙就交给你了。灯油记得添。`;
    if (role) sendLetter(game, role, '会长的钥匙', text, [], from);
  }
};

/**
 * Has no members yet, and so no leader: the caller has to add them. Players' and townspeople's
 * guilds both begin with this.
 */
export const newGuild = (name: string): Guild => ({
  ...{ name, lv: 1, exp: 0, wealth: 0, notice: '', members: [], applicants: [], technologies: {} },
  boss: sleepingBoss(1),
});
