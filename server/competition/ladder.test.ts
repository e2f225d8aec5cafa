/*
 * Plays the ladder through its messages with one hero of level 70: ranks, rivals, the box,
 * returning tries and daily pay. The tests write to the hero's stored record to reach a state
 * quickly, and advance the clock instead of waiting. A look has to come before a fight, because a
 * slot refers to the rivals that were shown last.
 */
import { beforeEach, expect, test } from 'vitest';
import { militaryRanks, pointsForRank } from '../../content/tables/militaryRanks';
import { SceneType } from '../../src/constants/battles';
import { LadderNews, LadderRequest } from '../../src/constants/ladder';
import { Msg } from '../../src/net/messages';
import { lettersOf } from '../data/letters';
import { begin, clock, game, heard, last, player } from '../testing/soloGame';
import { service } from './ladderStandings';

const minute = 60_000;

beforeEach(() => begin({ lv: 70 }, 7));

const ask = (type: LadderRequest, lv = 0) => game.answer(player, new Msg.QRZopen({ type, lv }));
async function look() {
  await ask(LadderRequest.look);
  return last(Msg.QRZopenRet);
}
async function fight(slot: number) {
  // The repeated request must not cost a second try; the surplus of 7 after the first fight shows
  // that it didn't.
  for (let i = 0; i < 2; i++) await ask(LadderRequest.challenge, slot);
  await game.answer(player, new Msg.sceneready());
  clock.advance(10 * minute);
}

test('victories lead to the next rank and fill a box, others take the place of the beaten, and tries come back', async () => {
  // One point short of the second rank: a win in slot 1 adds 30, and 99 + 30 - 100 leaves the 29
  // expected below.
  service(player).points = pointsForRank(1) - 1;
  const first = await look();
  expect(first).toMatchObject({ level: 1, surplus: 8, secNum: 0, jifen: 99, maxjifen: 100, libaostate: 0 });
  expect(first.enemyTab).toHaveLength(5);
  // Five rivals are shown, so slot 6 is empty and no fight may start.
  await ask(LadderRequest.challenge, 6);
  expect(last(Msg.tiaozhanguankaRet)).toBeUndefined();

  const rival = first.enemyTab[0].enemyName;
  await fight(1);
  expect(last(Msg.tiaozhanguankaRet).guankaleixing).toBe(SceneType.qianrenDi);
  expect(last(Msg.QRZsj).lv).toBe(2);
  expect(last(Msg.QRZlibaoRet).type).toBe(LadderNews.spoils);
  const second = await look();
  // A try takes 20 minutes to come back and the fight used up 10, which leaves 600 seconds.
  expect(second).toMatchObject({ level: 2, surplus: 7, secNum: 600, jifen: 29 });
  expect(second.enemyTab.map(({ enemyName }) => enemyName)).not.toContain(rival);

  await ask(LadderRequest.box);
  expect(last(Msg.QRZlibaoRet).type).toBe(LadderNews.preview);
  for (let i = 0; i < 2; i++) {
    await look();
    await fight(1);
  }
  expect((await look()).libaostate).toBe(1);
  await ask(LadderRequest.box);
  expect(last(Msg.QRZlibaoRet).type).toBe(LadderNews.box);
  await ask(LadderRequest.box);
  expect(last(Msg.QRZlibaoRet).type).toBe(LadderNews.preview);

  Object.assign(service(player), { tries: 0, since: clock.now() });
  const fights = heard.filter((one) => one instanceof Msg.tiaozhanguankaRet).length;
  await ask(LadderRequest.challenge, 1);
  expect(heard.filter((one) => one instanceof Msg.tiaozhanguankaRet)).toHaveLength(fights);
  // Two tries are back after 40 minutes, and the odd minute already counts towards the third,
  // hence 19 minutes to go.
  clock.advance(41 * minute);
  game.look(player);
  expect(last(Msg.QRZopenRet)).toMatchObject({ surplus: 2, secNum: 19 * 60 });
});

test('whoever serves is paid by mail on the next day, once; the others move on while he is away', async () => {
  const pay = () => lettersOf(player).filter(({ from }) => from === '军需处');
  const names = async () => (await look()).enemyTab.map(({ enemyName }) => enemyName);
  service(player).points = 900;
  const before = await names();
  await fight(1);
  // The day's pay was dealt with before the first fight, so this fight counts from tomorrow.
  expect(pay()).toEqual([]);
  clock.advance(24 * 60 * minute);
  const after = await names();
  await look();
  expect(pay()).toHaveLength(1);
  expect(pay()[0].things.length).toBeGreaterThan(0);
  expect(after).not.toEqual(before);

  // Far beyond the last rank, the rank stops at the end of the table and the list still shows five
  // rivals.
  service(player).points = 1_000_000;
  expect(await look()).toMatchObject({ level: militaryRanks.length });
  expect((await look()).enemyTab).toHaveLength(5);
});
