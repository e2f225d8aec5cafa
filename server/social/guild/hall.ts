/*
 * Answers the requests to rename a guild, write its notice and donate to it. Each goes through
 * asOfficer or asMember, which find the guild and show the change to the other members, while
 * tellHall answers the one who asked. The donate function takes no payment itself, so the
 * townspeople's guilds use it too.
 */
import { Donation, priceOfRenaming } from '../../../src/constants/guild';
import { Currency } from '../../../src/constants/items';
import { type Guild, membersHere } from '../../data/guilds';
import { tellLooks } from '../../data/looks';
import { pay } from '../../data/wealth';
import type { Game } from '../../framework/game';
import { asMember, asOfficer } from './members';
import { tellHall } from './news';
import { isOfTown, learn, objectionToName } from './rules';

const longestNotice = 60;
/** Line breaks would push the rest off the board, and some characters would turn the text round. */
const unwritten = /[\s\p{Cc}\p{Bidi_C}]+/gu;

/** What one point of contribution costs. */
const goldAPoint = 100;
/**
 * Together with goldAPoint this makes a diamond worth 1000 of the guild's wealth.
 */
const pointsADiamond = 10;

/** Returns the contribution that the giver gets for it. */
export function donate(guild: Guild, points: number): number {
  guild.wealth += points * goldAPoint;
  learn(guild, points);
  return points;
}

/** The guild's hall, with its notice and its donations. */
export default (game: Game) => {
  game.on('hanghuigegnhuanmingcheng', (player, { newname }) => {
    asOfficer(game, player, (guild) => {
      // The townspeople's guilds are found again by their names at each start, so those must not
      // change.
      const objection = isOfTown(guild) ? '街坊们叫惯了这个名字，舍不得改' : objectionToName(game, newname);
      if (objection) player.tip(objection);
      else if (pay(player, Currency.diamond, priceOfRenaming)) {
        guild.name = newname;
        membersHere(game, guild).forEach(tellLooks);
        tellHall(game, player);
      }
    });
  });

  game.on('hanghuigonggaoxiougai', (player, { text }) => {
    asOfficer(game, player, (guild) => {
      // Spreading cuts by whole code points, so a character made of two units is never split at
      // the limit.
      guild.notice = [...text.replace(unwritten, ' ').trim()].slice(0, longestNotice).join('');
      tellHall(game, player, 1);
    });
  });

  game.on('hanghuijuanxian', (player, { type, num }) => {
    asMember(game, player, (guild, member) => {
      const isGold = type === Donation.gold;
      // For NaN or a fraction this is meaningless, but the next line refuses those before it is
      // used.
      const points = isGold ? Math.floor(num / goldAPoint) : num * pointsADiamond;
      if (!Number.isSafeInteger(num) || num < 1 || !(type in Donation)) player.tip('请填写捐献的数量');
      else if (points < 1) player.tip(`金币至少捐献${goldAPoint}`);
      else if (pay(player, isGold ? Currency.gold : Currency.diamond, num)) {
        // Kept because donating may raise the level, which decides what the giver is told.
        const before = guild.lv;
        member.contribution += donate(guild, points);
        player.tellNews(guild.lv > before ? `公会升到了${guild.lv}级！` : `多谢！贡献+${points}`);
        tellHall(game, player, 1);
      }
    });
  });
};
