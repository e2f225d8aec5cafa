/*
 * Plays two browsers against one server: anna founds a guild, and ben applies, is accepted and
 * becomes an officer. The helpers take the player as an argument, so both go through the same
 * gifts, prayers and fights. Much of what one does is checked on the screen of the other or by
 * what the other finds, so the order of the steps matters.
 */
import { expect, test } from 'vitest';
import { Currency } from '../src/constants/items';
import type { DialogMgr } from '../src/framework/dialogs';
import type { Label } from '../src/ui/label';
import { player as anna, begin, makeHero, meet } from './journey';
import type { Player } from './player';

declare const GF: { DialogMgr: typeof DialogMgr };

const rich = { lv: 30, things: [{ id: Currency.diamond, num: 2000 }] };

const openGuild = (player: Player) => player.tap('DialogMain', 'n9.n27.n26');

async function donate(player: Player, amount: number) {
  await player.tap('DialogGuild', 'donate');
  await player.write('DialogJuanxian', 'diamonds.amount', String(amount));
  await player.tap('DialogJuanxian', 'diamonds.donate');
  // The emptied field is the sign that the gift has gone through; the window is closed after that.
  await player.reads('DialogJuanxian', 'diamonds.amount', '');
  await player.tap('DialogJuanxian', 'close');
}

async function pray(player: Player) {
  await player.tap('DialogGuild', 'activities[0].enter');
  await player.tap('DIalogGonghuiQidao', 'low.once');
  await player.tapAway('Dialogtongyonghuode');
  // Both players read 19 after one prayer, so the count is kept for each of them and not for the
  // guild.
  await player.reads('DIalogGonghuiQidao', 'left', '今日剩余次数：19');
  await player.tap('DIalogGonghuiQidao', 'close');
}

/** Answers what the boss had left before and after. */
async function fightBoss(player: Player): Promise<[before: number, after: number]> {
  await player.tap('DialogGuild', 'activities[2].enter');
  const before = await player.until('the boss', health, undefined);
  await player.tap('DialogGonghuiBoss', 'challenge');
  // Nothing is tapped between the two scenes, as the fight runs and ends by itself.
  await player.isIn('BattleScene');
  await player.isIn('InnerScene');
  await player.tapAway('Dialogtongyonghuode');
  // Awaited before the health is read, because the next line takes whatever number is shown, even
  // one from before the fight.
  await player.reads('DialogGonghuiBoss', 'left', '2');
  return [before, await player.until('the boss again', health, undefined)];
}

/**
 * Reads the number in front of the slash: "300/500" gives 300. Without a label the result is NaN,
 * which counts as false, so until keeps waiting.
 */
function health() {
  const label = GF.DialogMgr.Instance.getElemenmt('DialogGonghuiBoss', undefined, 'health.title') as Label | null;
  return Number(label?.text.split('/')[0]);
}

test('one founds a guild, the other is taken in and appointed; both give, pray and wear down its boss', async () => {
  await begin(rich);
  await makeHero('ben', rich);
  const ben = await meet('ben');

  await openGuild(anna);
  await anna.tap('DialogJoinGuild', 'create');
  await anna.write('DialogCreateGuild', 'name', 'Beacon');
  await anna.tap('DialogCreateGuild', 'confirm');
  await anna.reads('DialogGuild', 'name', 'Beacon');
  await donate(anna, 150);

  await openGuild(ben);
  // A part of the name is enough to find the guild.
  await ben.write('DialogJoinGuild', 'search', 'Beac');
  await ben.tap('DialogJoinGuild', 'find');
  await ben.tap('DialogJoinGuild', 'guilds[0].apply');
  await ben.find('DialogJoinGuild', 'applications[0].withdraw');
  await ben.tap('DialogJoinGuild', 'close');

  await anna.tap('DialogGuild', 'applications');
  await anna.tap('DialogShenqingguanli', 'applicants[0].accept');
  await anna.tap('DialogShenqingguanli', 'close');
  await anna.reads('DialogGuild', 'members.value', '2');
  await anna.tap('DialogGuild', 'memberList');
  // The founder stands first in the list, so the second entry is ben.
  await anna.tap('DialogGonghuichengyuan', 'members[1]');
  await anna.tap('DialogGonghuichengyuan', 'menu.actions.appoint');
  await anna.tap('DialogGonghuichengyuan', 'menu.offices.officer');
  await anna.tap('DialogGonghuichengyuan', 'close');

  // The same button that led ben to the list of guilds now opens his own guild.
  await openGuild(ben);
  await ben.reads('DialogGuild', 'leader.value', 'anna');
  // Changing the notice shows that the office has reached him.
  await ben.tap('DialogGuild', 'editNotice');
  await ben.write('DialogGaigonggao', 'text', 'Soup at eight');
  await ben.tap('DialogGaigonggao', 'confirm');
  await ben.reads('DialogGuild', 'notice', 'Soup at eight');
  await donate(ben, 10);
  await pray(ben);
  await pray(anna);

  const [full, left] = await fightBoss(anna);
  expect(left).toBeLessThan(full);
  const [found, after] = await fightBoss(ben);
  // The boss has one health for the whole guild, so ben begins where anna stopped.
  expect(found).toBe(left);
  expect(after).toBeLessThan(left);
});
