/*
 * Wins a dungeon of three stages in the page and then turns a card. Each stage is found by looking
 * for the visible button among the pillars, and its fight is hurried along by moving the server
 * ahead until the count of wins in its share changes.
 */
import { beforeEach, expect, test } from 'vitest';
import type { DialogMgr } from '../src/framework/dialogs';
import type { Component } from '../src/ui/component';
import { begin, player, server, share } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr };

beforeEach(() => begin({ lv: 66 }));

const tapAt = ({ x, y }: { x: number; y: number }) => player.page.mouse.click(x, y, { delay: 50 });

/** Whoever waits next in the dungeon. */
async function challenge() {
  await player.sees('DIalogguanka');
  await player.isIn('MainCityScene');
  await tapAt(await player.until('a challenge', openStage, undefined));
  await player.isIn('BattleScene');
  // Taken before the fight is hurried on, as the number to compare with. No dungeon yet counts as
  // no win.
  const { won = 0 } = dungeon() ?? {};
  // Each poll moves the server on by another 5000, so the fight may take as long as it likes. A
  // dungeon that is gone from the share also counts as an end, since undefined differs from the
  // number.
  const ends = () => {
    server.control.do('advance', 5000);
    return dungeon()?.won !== won;
  };
  await expect.poll(ends).toBe(true);
}

const dungeon = () => share<{ dungeon?: { won: number } }>('campaign').dungeon;

function openStage() {
  // Undefined means not yet: the pillars may be there already while the loading dialog still
  // covers them.
  if (GF.DialogMgr.Instance.dialogVisiable('DialogLoadingDlg')) return;
  const pillars = GF.DialogMgr.Instance.getDlg('DIalogguanka')?.root?.controls.filter(({ name }) => name === 'pillar');
  const buttons = pillars?.map((pillar) => (pillar as Component<'guanka.pillar'>).getChild('n1'));
  const button = buttons?.find(({ visible }) => visible);
  return button?.localToStage(button.width / 2, button.height / 2);
}

test('a dungeon is won and rated, and a card turned', async () => {
  await player.tap('DialogMain', 'n14.n1');
  await player.isIn('MainCityScene');
  await player.visit('战役');
  await player.tap('DialogZhanyi', 'jinruguanka.n11');
  for (let stage = 1; stage <= 3; stage++) await challenge();
  await player.sees('Dialogtongguan');
  await player.tap('Dialogfanpai', 'n37');
  await expect.poll(() => share('campaign').card).toBeUndefined();
  await player.tap('Dialogfanpai', 'n43');
  await player.find('DialogMain', 'n12.n0');
});
