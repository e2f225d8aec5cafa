import { mapBosses } from '../../../content/art/catalogue';
import { openField } from '../../../content/tables/battlefield';
import { SceneType } from '../../../src/constants/battles';
import { GuildActivity, GuildBossRequest } from '../../../src/constants/guild';
import { Currency, ItemId } from '../../../src/constants/items';
import { MapId } from '../../../src/constants/maps';
import { Msg } from '../../../src/net/messages';
import { startFight } from '../../battle/battles';
import { rivalsFor } from '../../battle/guards';
import {
  type Guild,
  type GuildBoss,
  guildOf,
  guildsOf,
  memberOf,
  nameOf,
  neighbourOf,
  rolesOf,
} from '../../data/guilds';
import { sendLetter } from '../../data/letters';
import { personOf } from '../../data/people';
import { strengthOf } from '../../data/recruits';
import { award, counted, type Reward } from '../../data/rewards';
import type { Game, Player } from '../../framework/game';
import { shareOfDay } from '../../framework/shares';
import { asMember } from './members';
import { learn, mayEnter, sleepingBoss } from './rules';

const fightsADay = 3;
const ranked = 50;
/** The same as on the client's screen. */
const frozenLake = 8;

/**
 * `fury` lets the boss beat a hero in about half a minute. In that time, the hero does about `blowOfPower` damage for
 * each point of power.
 */
const fury = 1;
const blowOfPower = 2.5;
/** The boss has health for so many fights of each member. */
const fightsToFell = 2.2;

/** The jobs that do more damage on a day, as digits: 12 means jobs 1 and 2. */
const favoured = [1, 2, 3, 12, 13, 23];
const moreForFavoured = 0.3;
const pointsAFight = 20;
const expOfKill = 200;

const spoils = (lv: number): Reward[] => [
  { id: Currency.gold, num: 3000 + 500 * lv },
  { id: Currency.soul, num: 40 + 10 * lv },
  { id: ItemId.ore, num: 2 },
];
const prizeOfKill = (lv: number): Reward[] => [
  { id: Currency.diamond, num: 40 + 5 * Math.min(lv, 20) },
  { id: Currency.honour, num: 100 },
  { id: ItemId.luckyStone, num: 2 },
  { id: ItemId.largeStaminaPotion, num: 1 },
];
const prizeOfGuild = (place: number): Reward[] => [{ id: Currency.diamond, num: Math.max(110 - 10 * place, 20) }];

const today = shareOfDay('guildBoss', () => ({ fights: 0 }));

const lookOf = ({ lv }: GuildBoss) => mapBosses[(lv - 1) % mapBosses.length];
const favouredBy = ({ lv }: GuildBoss, day: number) => favoured[(lv + new Date(day).getDate()) % favoured.length];
const damageTo = ({ damage }: GuildBoss) => Object.values(damage).reduce((sum, blow) => sum + blow, 0);

/** The damage that somebody of that power does in one fight. */
export const blowOf = (power: number) => Math.round(power * blowOfPower);

/** The guild's boss of the day. Its health is set at the first look, by the power of all members. */
function bossOf(game: Game, guild: Guild): GuildBoss {
  const { boss } = guild;
  if (boss.fullHealth > 0) return boss;
  const roles = rolesOf(game);
  const powers = guild.members.map(({ oid }) => {
    const role = roles.get(oid);
    return role ? personOf(game.heroOf(role)).power : (neighbourOf(oid)?.power ?? 0);
  });
  boss.fullHealth = Math.round(blowOf(powers.reduce((sum, power) => sum + power, 0)) * fightsToFell);
  boss.health = boss.fullHealth;
  return boss;
}

/** When the boss falls, everybody who has hurt it gets a prize by mail. */
export function strike(game: Game, guild: Guild, oid: string, damage: number): void {
  const boss = bossOf(game, guild);
  if (damage <= 0) return;
  const wasStanding = boss.health > 0;
  boss.damage[oid] = (boss.damage[oid] ?? 0) + damage;
  boss.health = Math.max(boss.health - damage, 0);
  if (boss.health > 0 || !wasStanding) return;
  learn(guild, expOfKill);
  const roles = rolesOf(game);
  const text = `${lookOf(boss).name}倒下了，最后一击来自${nameOf(oid, roles)}。今晚公会的灯不熄，你的那份战利品在这里。`;
  tellFighters(game, guild, `讨伐${lookOf(boss).name}`, text, prizeOfKill(boss.lv));
}

function tellFighters(game: Game, { name, boss }: Guild, title: string, text: string, things: readonly Reward[]) {
  const roles = rolesOf(game);
  for (const oid of Object.keys(boss.damage)) {
    const role = roles.get(oid);
    if (role) sendLetter(game, role, title, text, things, name);
  }
}

const rankingOf = (game: Game) =>
  guildsOf(game)
    .guilds.map((guild) => ({ guild, damage: damageTo(guild.boss) }))
    .filter(({ damage }) => damage > 0)
    .sort((a, b) => b.damage - a.damage);

/** Once a day: mails the prizes for yesterday's ranking of the guilds, and puts the next bosses in place. */
export function beginDay(game: Game): void {
  const known = guildsOf(game);
  const day = game.clock.today();
  if (known.day === day) return;
  known.day = day;
  for (const [i, { guild }] of rankingOf(game).entries()) {
    const text = `昨天的讨伐榜上，「${guild.name}」排在第${i + 1}位。你挥出的每一剑都算数。`;
    tellFighters(game, guild, '公会讨伐榜', text, prizeOfGuild(i + 1));
  }
  for (const guild of known.guilds) {
    const { lv, health, fullHealth } = guild.boss;
    guild.boss = sleepingBoss(fullHealth > 0 && health === 0 ? lv + 1 : lv);
  }
  game.keepWorld();
}

/** Each guild has a boss a day. Members fight it separately, and it keeps its wounds. */
export default (game: Game) => {
  game.on('hanghuibossmianbandakai', (player, { type }) => {
    asMember(game, player, (guild) => {
      if (!mayEnter(player, guild, GuildActivity.boss)) return;
      beginDay(game);
      const boss = bossOf(game, guild);
      if (type === GuildBossRequest.challenge) challenge(player, guild);
      else if (type === GuildBossRequest.guilds) tellGuilds(player);
      else if (type === GuildBossRequest.members) {
        player.send(new Msg.hanghuibossgerenpaihangbang({ phb: fightersOf(boss) }));
      } else tell(player, boss);
    });
  });

  function fightersOf({ damage }: GuildBoss) {
    const roles = rolesOf(game);
    return Object.entries(damage)
      .sort(([, a], [, b]) => b - a)
      .slice(0, ranked)
      .map(([oid, shanghai], i) => ({ mingci: i + 1, name: nameOf(oid, roles), shanghai }));
  }

  function tell(player: Player, boss: GuildBoss) {
    player.send(
      new Msg.hanghuibossmianban({
        bossid: lookOf(boss).id,
        bosslv: boss.lv,
        hp: boss.health,
        maxhp: boss.fullHealth,
        zengshangjob: favouredBy(boss, game.clock.now()),
        jinrunum: today(player, game).fights,
        maxjinrunum: fightsADay,
        jishajiangli: prizeOfKill(boss.lv).map(counted),
        tiaozhanjiangli: spoils(boss.lv).map(counted),
        phb: fightersOf(boss),
      }),
    );
  }

  function tellGuilds(player: Player) {
    const sj = rankingOf(game)
      .slice(0, ranked)
      .map(({ guild, damage }, i) => {
        const jl = prizeOfGuild(i + 1).map(counted);
        return { paihang: i + 1, name: guild.name, shanghai: damage, jl };
      });
    player.send(new Msg.hanghuibosssuoyouhanghuipaihang({ sj }));
  }

  function challenge(player: Player, guild: Guild) {
    if (guild.boss.health === 0) player.tip('它已经倒下了，明天会有新的首领');
    else if (today(player, game).fights >= fightsADay) player.tip('今天已经打满了，把剩下的交给同伴吧');
    else fight(player, guild);
  }

  function fight(player: Player, guild: Guild) {
    const { boss } = guild;
    const day = game.clock.today();
    const [enemy] = rivalsFor(player, [lookOf(boss).art]);
    const strength = { ...enemy.strength, attack: enemy.strength.attack * fury, health: boss.health };
    const isFavoured = String(favouredBy(boss, game.clock.now())).includes(String(player.role.job));
    startFight(player, game, {
      kind: SceneType.gonghuiBoss,
      stage: openField(frozenLake),
      map: MapId.bossCamp,
      enemies: [{ ...enemy, looks: { ...enemy.looks, lv: boss.lv }, strength }],
      lentAttack: isFavoured ? Math.round(strengthOf(player).attack * moreForFavoured) : 0,
      sparesSoldiers: true,
      // Whoever leaves before doing any damage may try again.
      onEnd: (_, damage) => {
        if (damage === 0) return;
        // A fight that began yesterday doesn't use up one of today's.
        if (day === game.clock.today()) today(player, game).fights++;
        count(player, guild, boss, damage);
        award(player, spoils(boss.lv));
        player.did('strikeGuildBoss');
      },
    });
  }

  /** During the fight, the boss may have been replaced, or the player may have been thrown out of the guild. */
  function count(player: Player, guild: Guild, boss: GuildBoss, damage: number) {
    if (guildOf(player) !== guild) return;
    memberOf(guild, player.role)!.contribution += pointsAFight;
    if (guild.boss === boss) strike(game, guild, player.role.oid, damage);
  }
};
