/*
 * Keeps the townspeople's guilds alive. At the start each guild is looked up by name or founded
 * from its story, and then goOn plays them minute by minute up to the present. In each minute
 * members may strike the boss or donate, deserving players become officers, and an application may
 * be accepted. The time already played is kept in known.lived, so no minute is played twice.
 */
import { technologies } from '../../../content/tables/guild';
import { EmOfficialRank } from '../../../src/constants/guild';
import { type Guild, guildsOf, leaderOf, type Member, neighbourOf, rolesOf } from '../../data/guilds';
import { sendLetter } from '../../data/letters';
import { townGuilds, townspeople } from '../../data/townspeople';
import { minute } from '../../framework/clock';
import type { Game } from '../../framework/game';
import { draw, seededRandom } from '../../framework/random';
import { beginDay, blowOf, strike } from './boss';
import { donate } from './hall';
import { newGuild } from './joining';
import { welcome } from './members';
import { placesOf } from './rules';

const minutesADay = 24 * 60;
/**
 * For each member, spread over the day: a chance of 1.8 / 1440, or 0.00125, a minute.
 */
const strikesADay = 1.8;
const giftsADay = 1;
/** Members who have given so much become officers. */
const merit = 600;
/** The chance that an application is looked at, each minute. */
const attention = 0.5;

interface Story {
  lv: number;
  notice: string;
  /** The leader's letter to a new member. */
  welcome: string;
}

/**
 * The keys must match those of townGuilds, as founding and welcoming look them up unchecked.
 */
const stories: Record<string, Story> = {
  咕咕邮局: {
    lv: 3,
    notice: '说好八点集合的，信都寄出去了，人呢？迟到的请带一袋鸟食。',
    welcome: '欢迎你！本局的规矩只有一条：答应的事，可以晚到，不能不到。你的邮包在左手第三格。',
  },
  铁匠铺二楼: {
    lv: 3,
    notice: '楼下打铁，楼上睡觉，互不抱怨。谁把我的锤子当枕头了？',
    welcome: '上来的时候小心第七级楼梯，它是松的。剑放门后，故事放桌上。',
  },
  深夜食堂: {
    lv: 4,
    notice: '只有六把椅子，坐满打烊。今日供应：红豆汤，还有昨天的红豆汤。',
    welcome: '居然还有一把椅子！快坐，汤要凉了。',
  },
  不夜城: {
    lv: 5,
    notice: '白天不在，有事请留灯。第三盏路灯又坏了，会修的今晚来。',
    welcome: '从今天起，这座城多亮一盏灯。夜里出门不用怕，抬头就认得回来的路。',
  },
  听雨楼: {
    lv: 6,
    notice: '雨天讲故事，晴天晒故事。屋顶漏水的那间不是漏水，是特色。',
    welcome: '楼里的规矩：伞可以借，故事要还。靠窗的位子给你留着。',
  },
  星辰海: {
    lv: 8,
    notice: '首领每晚九点前倒下，这是礼貌。新来的先跟着看，看懂了再拔剑。',
    welcome: '剑不必最快，心要最稳。今晚讨伐首领，你站在我左边。',
  },
};

/**
 * The guilds of the townspeople. They accept members, donate, and fight their bosses, whether or not players are there.
 */
export default (game: Game) => {
  const random = seededRandom(40);
  const oids = new Map(townspeople.map(({ name, oid }) => [name, oid]));
  const known = guildsOf(game);
  const own = Object.keys(townGuilds).map((name) => known.guilds.find((guild) => guild.name === name) ?? found(name));
  goOn();

  function found(name: string): Guild {
    const { lv, notice } = stories[name];
    const members = townGuilds[name].map((person, i) => {
      // The first three names hold the offices, so their order in townGuilds matters.
      const office = [EmOfficialRank.HuiZhang, EmOfficialRank.FuHuiZhang, EmOfficialRank.GuanYuan][i] ?? 0;
      // Falls with the position: at level 8 it is 1600, 800, 533 and so on.
      return { oid: oids.get(person)!, office, contribution: Math.round((200 * lv) / (i + 1)) };
    });
    // Ids start at 1, and levels go down in threes: a guild of level 3 has 3, 2, 1, 3, 2, 1.
    const learned = Object.fromEntries(technologies.map((_, i) => [i + 1, Math.max(lv - (i % 3), 0)]));
    const guild = { ...newGuild(name), lv, notice, members, wealth: 60_000 * lv ** 2, technologies: learned };
    guild.boss.lv = lv;
    known.guilds.push(guild);
    return guild;
  }

  /** Makes up for the time when the server was down, and goes on every minute. */
  function goOn() {
    const { clock } = game;
    // Booked before the work, so that an error below doesn't end the guilds' life.
    clock.once(minute, goOn);
    beginDay(game);
    // Earlier days are skipped, which limits how much has to be made up after a long pause.
    known.lived = Math.max(known.lived, clock.today());
    for (; known.lived + minute <= clock.now(); known.lived += minute) own.forEach(live);
  }

  /** What happens in a guild in one minute. */
  function live(guild: Guild) {
    for (const member of guild.members) {
      const person = neighbourOf(member.oid);
      if (!person) honour(guild, member);
      if (!person) continue;
      if (random() < strikesADay / minutesADay) {
        // Varies between 0.7 and 1.3 times the usual blow.
        strike(game, guild, person.oid, Math.round(blowOf(person.power) * (0.7 + 0.6 * random())));
      }
      if (random() < giftsADay / minutesADay) member.contribution += donate(guild, 5 + Math.floor(random() * 20));
    }
    if (guild.applicants.length > 0 && guild.members.length < placesOf(guild) && random() < attention) admit(guild);
  }

  function honour(guild: Guild, member: Member) {
    // Whoever was honoured once and lost the office later isn't raised again.
    const isDue = !member.office && !member.isHonoured && member.contribution >= merit;
    const role = isDue ? rolesOf(game).get(member.oid) : undefined;
    if (!role) return;
    member.office = EmOfficialRank.GuanYuan;
    member.isHonoured = true;
    const text = `大家商量过了，从今天起，「${guild.name}」的门牌你也可以改。写好看点。`;
    sendLetter(game, role, '你是官员了', text, [], nameOfLeader(guild));
    game.keepWorld();
  }

  function admit(guild: Guild) {
    const { oid, since } = draw(guild.applicants, random);
    const role = rolesOf(game).get(oid);
    if (!role) guild.applicants = guild.applicants.filter((one) => one.oid !== oid);
    else if (since + minute <= known.lived) {
      welcome(game, guild, role, nameOfLeader(guild), stories[guild.name].welcome);
    }
  }
};

/**
 * Relies on the leader being one of the townspeople. Players can't take that office, since only
 * the leader may give it.
 */
const nameOfLeader = (guild: Guild) => neighbourOf(leaderOf(guild)!.oid)!.name;
