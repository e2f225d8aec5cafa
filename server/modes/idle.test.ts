/*
 * Checks what a hero earns over time: pay while present and away, new levels, daily chests, chat
 * answers and boxes on the map. Most tests talk to a whole server through a client and move its
 * clock by hand. The last one builds two games directly, to compare two ways of playing.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ChatChannel } from '../../src/constants/chat';
import { Msg } from '../../src/net/messages';
import type { Message, MessageClass } from '../../src/net/schema';
import { Clock } from '../framework/clock';
import { TestClient } from '../testing/testClient';
import { createGame, createPlayer } from '../testing/testGame';
import { openServer, type TestServer } from '../testing/testServer';

const minute = 60_000;
let server: TestServer;

beforeEach(async () => {
  server = await openServer();
});
afterEach(() => server.close());

const enter = () => TestClient.enter(server);

const all = <T extends Message>(client: TestClient, kind: MessageClass<T>) =>
  client.heard.filter((message): message is T => message instanceof kind);
/**
 * Reads the balance from the latest gold message the client heard, so earlier messages must have
 * arrived; `hearOut` sees to that.
 */
const goldOf = (client: TestClient) => all(client, Msg.goldgaibian).findLast(({ type }) => type === 1)!.num;

/** Answered after everything that the server had to say before. */
const hearOut = (client: TestClient) => client.ask(new Msg.guanqiajiangli(), Msg.guanqiajiangliRet);

async function leave(client: TestClient) {
  client.close();
  // Waits until the server has let go of the player, so that time advanced afterwards counts as
  // absence.
  await expect.poll(() => server.players.size).toBe(0);
}

test('every minute is paid to the coin, whether the hero is there or away', async () => {
  const first = await enter();
  const start = goldOf(first);
  const { jiangli } = await hearOut(first);
  // The amount of gold for one minute, which all later sums are measured in.
  const rate = jiangli.find(({ id }) => id === 2)!.num;

  server.control.do('advance', 2.5 * minute);
  await hearOut(first);
  expect(goldOf(first) - start).toBe(2.5 * rate);
  // Five seconds are half a payday and pay nothing yet. They have to be kept for the absence that
  // follows.
  server.control.do('advance', minute / 12);
  await leave(first);

  server.control.do('advance', minute + minute / 12);
  const second = await enter();
  // The 65 seconds away and the 5 left over make 70, seven whole paydays, which is the 1 + 1/6
  // minutes added to the first 2.5.
  expect(goldOf(second) - start).toBe((2.5 + 1 + 1 / 6) * rate);
  // The absence was shorter than five minutes, so it is paid without a report.
  expect(all(second, Msg.guajijiangliRet)).toHaveLength(0);
  await leave(second);

  server.control.do('advance', 60 * minute);
  const third = await enter();
  const [told] = all(third, Msg.guajijiangliRet);
  expect(told).toMatchObject({ leixing: 1, lixiantime: 3600 });
  expect(told.jiangli).toContainEqual(expect.objectContaining({ id: 2, num: 60 * rate }));
  // Exactly an hour's pay, since the sum before came out in whole paydays and left no rest to
  // carry over.
  expect(goldOf(third) - goldOf(second)).toBe(60 * rate);
  third.close();
});

test('a new level opens functions and is announced', async () => {
  const client = await enter();
  const before = all(client, Msg.xitongkaiqiyikaiqiid).at(-1)!.id;
  server.control.do('advance', 3 * minute);
  await hearOut(client);
  expect(all(client, Msg.playshengjibao).at(-1)).toMatchObject({ lv: 2 });
  // Entering already sends a list of open functions, so the new one has to be longer than that.
  expect(all(client, Msg.xitongkaiqiyikaiqiid).at(-1)!.id.length).toBeGreaterThan(before.length);
  expect(all(client, Msg.liaotianfasongRET).some(({ type }) => type === ChatChannel.notable)).toBe(true);
  client.close();
});

test('each of the daily chests pays once, and the next takes its time', async () => {
  const client = await enter();
  const claim = () => client.ask(new Msg.meiribaoxiangtest({ type: 2 }), Msg.meiribaoxiangRet);
  const start = goldOf(client);
  const { cd, bxnum } = await claim();
  expect([cd > 0, bxnum]).toEqual([true, 3]);
  // The second claim comes before the waiting time is over. It is answered, but the gold below
  // shows that only one chest was paid.
  await claim();
  expect(goldOf(client) - start).toBe(1000);
  client.close();
});

test('whoever speaks is answered, and a box can be claimed once', async () => {
  const client = await enter();
  await client.ask(new Msg.liaotianfasong({ type: ChatChannel.worldChat, text: '大家好' }), Msg.liaotianfasongRET);
  // The player's own words come back as a chat message too, so they are counted before waiting for
  // a further one.
  const spoken = all(client, Msg.liaotianfasongRET).length;
  server.control.do('advance', 6000);
  await expect.poll(() => all(client, Msg.liaotianfasongRET).length).toBeGreaterThan(spoken);

  const { oid } = await client.ask(new Msg.guajibaoxiangditujinru({ type: 1 }), Msg.guajibaoxiangnum);
  const claim = () => client.ask(new Msg.guajibaoxianglingqu({ oid: oid[0] }), Msg.huoquwupindb);
  await claim();
  // Not awaited, because a second claim gets no item message and the promise would stay open.
  // `hearOut` gives the server time to have answered wrongly.
  void claim();
  await hearOut(client);
  expect(all(client, Msg.huoquwupindb)).toHaveLength(1);
  client.close();
});

test('whoever comes and goes finds as many boxes as one who stays', async () => {
  // At two seconds a pass this makes ten minutes of play in each round.
  const entries = 300;
  const found: number[] = [];
  for (const comesAndGoes of [false, true]) {
    // Both rounds get a new clock and a game made with the same arguments, so coming and going is
    // the only difference.
    const clock = new Clock();
    clock.hold();
    const game = createGame(clock, 1);
    const there = new Set<string>();
    let claimed = 0;
    const player = createPlayer({}, (message) => {
      // A set, because entering again can report a box that is already known.
      if (message instanceof Msg.guajibaoxiangnum) for (const oid of message.oid) there.add(oid);
    });
    game.enter(player);
    await game.answer(player, new Msg.guajibaoxiangditujinru({ type: 1 }));
    for (let i = 0; i < entries; i++) {
      // Leaves and enters again in each pass of the second round. If entering brought boxes of its
      // own, this round would find more.
      for (const type of comesAndGoes ? [2, 1] : [])
        await game.answer(player, new Msg.guajibaoxiangditujinru({ type }));
      for (const oid of there) await game.answer(player, new Msg.guajibaoxianglingqu({ oid }));
      claimed += there.size;
      there.clear();
      clock.advance(2000);
    }
    found.push(claimed);
    clock.stop();
  }
  // Makes sure that boxes turned up at all, as two empty rounds would also be equal.
  expect(found[0]).toBeGreaterThan(3);
  expect(found[1]).toBe(found[0]);
});
