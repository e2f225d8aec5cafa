/*
 * Two players, each in a page of their own on one server, go through city, chat, friendship,
 * whisper and mail. What one does is often the ground for the other's next tap, so the steps of
 * anna and ben must keep their order. The functions handed to `until` run in the page and get what
 * they need as an argument, while the gold is read from what the server keeps.
 */
import { expect, test } from 'vitest';
import type { DialogMgr } from '../src/framework/dialogs';
import type { SceneMgr } from '../src/framework/scenes';
import type { MainCityScene } from '../src/mainCity/city';
import type { Component } from '../src/ui/component';
import type { List } from '../src/ui/list';
import { player as anna, begin, makeHero, meet, server, share } from './journey';
import type { Player } from './player';

declare const GF: { DialogMgr: typeof DialogMgr; SceneMgr: typeof SceneMgr };

async function enterCity(player: Player) {
  await player.tap('DialogMain', 'n14.n1');
  await player.isIn('MainCityScene');
}

const seesIn = (player: Player, oid: string) => {
  const isThere = (oid: string) => (GF.SceneMgr.Instance.curScene as MainCityScene).palyerDictionary.has(oid);
  return player.until('the other in the city', isThere, oid);
};

/** Where the name stands in the line that holds this text. */
async function nameBeside(player: Player, text: string) {
  // Gives undefined until the line has arrived, which keeps `until` asking. The point lies 74
  // across and 12 down within the row's text. It is in stage units, which match the page's pixels
  // while the canvas fills the 640 high viewport from its corner.
  const find = (text: string) => {
    const list = GF.DialogMgr.Instance.getElemenmt('DialogChat', undefined, 'n14') as List | null;
    const rows = (list?.controls ?? []) as Component<'liaotian.ChatRow'>[];
    return rows
      .find((row) => row.getChild('n0').text.includes(text))
      ?.getChild('n0')
      .localToStage(74, 12);
  };
  return player.until(`the line ${text}`, find, text);
}

test('two players meet in the city, talk, look at each other, and become friends who give and write', async () => {
  await begin({ lv: 30 });
  const roleOfBen = await makeHero('ben', { lv: 30 });
  const ben = await meet('ben');
  await Promise.all([anna, ben].map(enterCity));
  await seesIn(anna, roleOfBen.oid);
  // The townspeople would talk in between, and move the lines on.
  server.control.do('hold');

  await anna.tap('DialogMainChat', 'chat');
  await anna.write('DialogChat', 'n11', 'hello');
  await ben.tap('DialogMainChat', 'chat');
  const { x, y } = await nameBeside(ben, 'hello');
  await ben.tapAt({ x, y });
  await ben.reads('DialogChatPlayerInfo', 'n4', 'anna');
  await ben.tap('DialogChatPlayerInfo', 'befriend');
  await ben.tap('DialogChatPlayerInfo', 'close');
  await ben.tap('DialogChat', 'n3');

  // `find` waits as long as another screen takes the tap, so the chat must be left before anything
  // on DialogMain can be reached.
  await anna.tap('DialogChat', 'n3');
  await anna.tap('DialogMain', 'n9.n11');
  await anna.tap('DialogFriend', 'n46');
  // `n0[0].n16` is the control n16 in the first cell of the list n0.
  await anna.tap('DialogFriend', 'n0[0].n16', 'PanelApplyFor');
  await anna.tap('DialogFriend', 'n44');
  await anna.tap('DialogFriend', 'n5', 'PanelFriends');
  await anna.tap('DialogFriend', 'n0[0].n14', 'PanelFriends');
  await anna.tap('DialogToViewFriend', 'n5.n1');
  await anna.write('DialogPrivateChat', 'n17', 'psst');

  await ben.tap('DialogMain', 'n0.message');
  await ben.until(
    'the whisper',
    () => {
      const list = GF.DialogMgr.Instance.getElemenmt('DialogPrivateChat', undefined, 'n11') as List | null;
      // Before a line is there the comparison is with undefined, hence false, and the wait goes
      // on.
      return (list?.controls[0] as Component<'liaotian.Comyou'> | undefined)?.getChild('n3').text === 'psst';
    },
    undefined,
  );
  await ben.tap('DialogPrivateChat', 'n3');
  await ben.tap('DialogMain', 'n9.n11');
  await ben.reads('DialogFriend', 'n4', '5', 'PanelFriends');
  await ben.tap('DialogFriend', 'n0[0].n14', 'PanelFriends');
  await ben.tap('DialogToViewFriend', 'n5.n2');
  await ben.reads('DialogNetPlayerInfo', 'n29', 'anna');
  await ben.tap('DialogNetPlayerInfo', 'n3');
  await ben.tap('DialogFriend', 'n16');

  // Taken before the mail is opened, as the last line compares with it.
  const gold = share('wealth', 'ben')[2];
  await ben.tap('DialogMain', 'n9.n16');
  await ben.tap('DialogMail', 'n11[0]');
  await ben.tap('DialogGetMail', 'n25');
  await ben.tapAway('Dialogtongyonghuode');
  await ben.tap('DialogGetMail', 'n9');
  await ben.until(
    'an empty mailbox',
    () => {
      return GF.DialogMgr.Instance.getElemenmt('DialogMail', undefined, 'none')?.visible;
    },
    undefined,
  );
  expect(share('wealth', 'ben')[2]).toBeGreaterThan(gold);
});
