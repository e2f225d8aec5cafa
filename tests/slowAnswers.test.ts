/*
 * Checks that answers which come seconds late do no harm to a player who has tapped on meanwhile.
 * Each test gets everything ready while the server is quick, slows it with `late`, taps ahead of
 * the answers and then looks at what came of it, on the screen or in what the server sent. The
 * first two go through all of `delays`, so each round has to set the delay back to 0 and leave the
 * screens as the next one expects them.
 */
import { expect, test } from 'vitest';
import type { DialogMgr } from '../src/framework/dialogs';
import { Msg } from '../src/net/messages';
import type { Message } from '../src/net/schema';
import { begin, fight, player, server, share } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr };

/** Milliseconds that every answer takes. */
const delays = [1500, 4000, 9000];
const late = (ms: number) => void server.control.do('delay', ms);

/** One after the other, without a look at what has become of the first. */
async function tapInHaste(dialog: string, ...paths: string[]) {
  // All places are looked up before the first tap, because a search between two taps could wait
  // for the very answer that is to be overtaken.
  const places: { x: number; y: number }[] = [];
  for (const path of paths) places.push(await player.find(dialog, path));
  const [first, ...others] = places;
  await player.tapAt(first);
  for (const place of others) await player.tapBlindly(place);
}

/** From now on all dungeons that the hero enters, which costs stamina each time. */
function watchDungeons() {
  const entered: number[] = [];
  // There has to be a hero on the server already. Only his own `send` is replaced, and it still
  // passes every answer on, so the game runs as before.
  const [hero] = server.players.values();
  const { send } = hero;
  const tell = (answer: Message) => {
    if (answer instanceof Msg.zhanyijinruguankaRet) entered.push(answer.guankaidda);
    send(answer);
  };
  Object.assign(hero, { send: tell });
  return entered;
}

const isFirstChapter = () => !GF.DialogMgr.Instance.getElemenmt('DialogZhanyi', undefined, 'n72')!.enabled;

test('whoever turns to another chapter and taps on at once enters one dungeon, the one that he sees', async () => {
  // The whole first chapter and one level of the second are done, which makes 10202 the next to be
  // entered.
  const levels = [10101, 10102, 10103, 10104, 10105, 10106, 10201];
  const times = { 1: Object.fromEntries(levels.map((level) => [level, 90])), 2: {} };
  await begin({ lv: 66, shares: { campaign: { times } } });
  await player.tap('DialogMain', 'n14.n1');
  await player.isIn('MainCityScene');
  const entered = watchDungeons();
  for (const ms of delays) {
    await player.visit('战役');
    await player.find('DialogZhanyi', 'jinruguanka.n11');
    late(ms);
    await tapInHaste('DialogZhanyi', 'n72', 'jinruguanka.n11');
    await player.until('the first chapter', isFirstChapter, undefined);
    // Splice empties the list as it is checked, so each round counts from nothing.
    expect(entered.splice(0)).toEqual([]);
    await tapInHaste('DialogZhanyi', 'jinruguanka.n11', 'n73', 'jinruguanka.n11');
    await player.sees('DIalogguanka');
    late(0);
    // Two of the three hasty taps were on the button that enters, yet one dungeon may be entered.
    expect(entered.splice(0)).toEqual([10202]);
    await player.tap('DIalogguanka', 'n2');
    await player.tap('DialogAlert', 'n8');
  }
});

test('whoever turns to another difficulty of the maze stays there, whatever is still to come from the last one', async () => {
  const runs = [
    { cleared: 3, best: 20 },
    { cleared: 7, best: 9 },
  ];
  await begin({ lv: 70, shares: { maze: { last: 1, runs } } });
  await player.tap('DialogMain', 'n14.n0');
  await player.isIn('InnerScene');
  await player.tap('DialogInnerCity', 'n49.n0');
  for (const [i, ms] of delays.entries()) {
    await player.tap('DialogMaze', 'n19');
    // One more than was cleared: 3 gives 4, and the sweep of each round adds one, so the rounds
    // start at 4, 5 and 6. The other difficulty has 7 cleared and stays at 8.
    await player.reads('DialogMaze', 'n47', `当前层数:${4 + i}`);
    const other = await player.find('DialogMaze', 'n20');
    await player.tap('DialogMaze', 'n43.n5');
    const sweep = await player.find('DialogMaze', 'n21', 'PanelSaoDang');
    const close = await player.find('DialogMaze', 'n19', 'PanelSaoDang');
    late(ms);
    await player.tapAt(sweep);
    for (const place of [close, other]) await player.tapBlindly(place);
    // Outlasts the delay, so the answer to the sweep arrives while the other difficulty is on
    // show, which must still read 8 afterwards.
    await player.wait(ms + 500);
    late(0);
    await player.tapAway('Dialogtongyonghuode');
    await player.reads('DialogMaze', 'n47', '当前层数:8');
  }
  await player.tap('DialogMaze', 'n43.n7');
  await fight(false);
  expect(share('maze').last).toBe(2);
});

test('whoever wants no further stage can stop them before the next one begins', async () => {
  await begin({ lv: 20, shares: { progress: { stage: 5 } } });
  await player.tap('DialogMain', 'n24.n7');
  await player.tap('DialogChallenge', 'n37');
  late(1500);
  await player.tap('DialogChallenge', 'n22');
  await player.sees('DialogFight');
  await player.isIn('AutoFightScene');
  for (let i = 0; i < 2; i++) await player.tap('DialogChallenge', 'n43');
  // Long enough for a further stage to show itself; the button that began the fight has to be
  // there again instead.
  await player.wait(12_000);
  await player.find('DialogChallenge', 'n22');
});
