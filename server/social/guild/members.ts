import { EmOfficialRank, GuildList } from '../../../src/constants/guild';
import { Msg } from '../../../src/net/messages';
import { lastSeen } from '../../data/absence';
import { isFriend } from '../../data/friends';
import {
  type Guild,
  guildOf,
  join,
  leave,
  type Member,
  memberOf,
  nameOf,
  neighbourOf,
  rankOf,
  rolesOf,
} from '../../data/guilds';
import { sendLetter } from '../../data/letters';
import type { Role } from '../../framework/accounts';
import type { Game, Player } from '../../framework/game';
import { tellGuilds } from './list';
import { shareNews } from './news';

const { HuiZhang, FuHuiZhang, GuanYuan, QunZhong } = EmOfficialRank;

const officeNames: Record<EmOfficialRank, string> = {
  [HuiZhang]: '会长',
  [FuHuiZhang]: '副会长',
  [GuanYuan]: '官员',
  [QunZhong]: '普通成员',
};

/** The offices that each office may give to others. */
const appoints: Record<EmOfficialRank, EmOfficialRank[]> = {
  [HuiZhang]: [HuiZhang, FuHuiZhang, GuanYuan, QunZhong],
  [FuHuiZhang]: [GuanYuan, QunZhong],
  [GuanYuan]: [QunZhong],
  [QunZhong]: [],
};

/**
 * For everything that only members can do. A player who was thrown out may still have the guild's screens open: they
 * are told so, and get the list of guilds.
 */
export function asMember(game: Game, player: Player, act: (guild: Guild, member: Member) => void): void {
  const guild = guildOf(player);
  if (guild) shareNews(game, guild, player, () => act(guild, memberOf(guild, player.role)!));
  else {
    player.tip('你现在不在任何公会里');
    tellGuilds(game, player, GuildList.toJoin);
  }
}

/** The same for what only officers may do. */
export function asOfficer(game: Game, player: Player, act: (guild: Guild, member: Member) => void): void {
  asMember(game, player, (guild, member) => {
    if (member.office === QunZhong) player.tip('只有公会的管理者才能这样做');
    else act(guild, member);
  });
}

/** The members of a guild and their offices. */
export default (game: Game) => {
  const tell = (player: Player) =>
    asMember(game, player, ({ members }) => {
      const roles = rolesOf(game);
      const sj = [...members]
        .sort((a, b) => rankOf(a) - rankOf(b) || b.contribution - a.contribution)
        .flatMap(({ oid, office, contribution }) => {
          const person = roles.get(oid) ?? neighbourOf(oid);
          if (!person) return [];
          const { name, job, lv } = person;
          const haoyou = isFriend(player, { oid }) ? 1 : 0;
          const lixiantime = lastSeen(game, oid, roles.get(oid));
          return { oid, name, job, lv, zhiwei: office, gongxian: contribution, lixiantime, haoyou };
        });
      player.send(new Msg.hanghuihuoqusuoyouwanjiaret({ sj }));
    });
  game.on('hanghuihuoqusuoyouwanjia', tell);

  /** Finds another member by name. Officers can't change those above them. */
  function subordinate(
    player: Player,
    guild: Guild,
    own: Member,
    name: string,
  ): { member: Member; role: Role } | undefined {
    const roles = rolesOf(game);
    const member = guild.members.find(({ oid }) => nameOf(oid, roles) === name);
    const role = member && roles.get(member.oid);
    if (!member) player.tip('公会里没有这个人');
    else if (member === own) player.tip('自己的事，去和大家商量吧');
    else if (!role) player.tip('街坊们的事，由会长自己拿主意');
    else if (rankOf(own) > rankOf(member)) player.tip(`${officeNames[member.office]}不归你管`);
    else return { member, role };
    return undefined;
  }

  game.on('hanghuitichuchengyuan', (player, { tichuname }) => {
    asOfficer(game, player, (guild, own) => {
      const found = subordinate(player, guild, own, tichuname);
      if (!found) return;
      leave(game, found.role);
      const text = `「${guild.name}」把你的名字从名册上划去了。行李放在门口，路上小心。`;
      sendLetter(game, found.role, '公会来信', text, [], guild.name);
      game.heroOf(found.role).tellNews(`你已离开公会「${guild.name}」`);
      tell(player);
    });
  });

  game.on('hanghuiquanxiangaibian', (player, { name, quanxian }) => {
    const office: EmOfficialRank = quanxian;
    asOfficer(game, player, (guild, own) => {
      if (!appoints[own.office].includes(office)) {
        player.tip('你的职务还不能这样任命');
        return;
      }
      const found = subordinate(player, guild, own, name);
      if (!found) return;
      // There is only one leader, so the former one becomes the deputy.
      if (office === HuiZhang) own.office = FuHuiZhang;
      found.member.office = office;
      game.heroOf(found.role).tellNews(`你现在是「${guild.name}」的${officeNames[office]}了`);
      tell(player);
    });
  });
};

/** Adds a member and writes to them, as they may be away. */
export function welcome(game: Game, guild: Guild, role: Role, from: string, text: string): void {
  join(game, guild, role);
  game.keepWorld();
  sendLetter(game, role, `欢迎加入${guild.name}`, text, [], from);
  const newcomer = game.heroOf(role);
  newcomer.tellNews(`公会「${guild.name}」接纳了你`);
  // The newcomer may still have the list of applications open.
  newcomer.send(new Msg.hanghuishengqingret());
}
