/*
 * Plays the digging mode through a real client on a held clock, so days and fights pass only when
 * the test advances them. It digs until each of the four finds has turned up, settles each one and
 * checks that it pays at most once.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { Msg } from '../../src/net/messages';
import type { Message, MessageClass } from '../../src/net/schema';
import { TestClient } from '../testing/testClient';
import { openServer, type TestServer } from '../testing/testServer';

let server: TestServer;
let client: TestClient;

beforeEach(async () => {
  server = await openServer();
  server.control.do('hold');
  client = await TestClient.enter(server, 'anna', { lv: 30 });
});
afterEach(() => server.close());

const day = 24 * 60 * 60_000;
const ask = <T extends Message>(type: number, answer: MessageClass<T>) =>
  client.ask(new Msg.wabaokaishi({ type }), answer);
const panel = () => ask(0, Msg.wabaomianban);
const dig = async () => (await ask(1, Msg.wabaofanhuishijian)).shijiantype;
const rewards = () => client.heard.filter((message) => message instanceof Msg.wabaokaishiRet);
/**
 * Adds up what the reward messages announced under one id, to be compared with what the player
 * really owns.
 */
const sum = (id: number) =>
  rewards()
    .flatMap(({ item }) => item)
    .reduce((all, item) => all + (item.id === id ? item.num : 0), 0);
const diamonds = () => {
  // Takes the first player on the server, which works because only one client enters.
  const [{ role }] = server.players.values();
  return (role.shares.wealth as Record<number, number>)[4];
};

/** A fight with a strong hero ends well, unless he runs. */
async function fight(flees: boolean) {
  await ask(2, Msg.tiaozhanguankaRet);
  await client.ask(new Msg.sceneready(), Msg.AttackReturn);
  if (flees) client.tell(new Msg.playtuichuzhandou());
  else server.control.do('advance', 10 * 60_000);
  // The answer to the panel request serves as a sign that the server has dealt with what came
  // before, so the result of the fight can be looked up.
  await panel();
  return client.heard.findLast((message) => message instanceof Msg.tiaozhanguankajiegou)!;
}

test('each hole holds one of four things, which is seen to once; five can be dug a day', async () => {
  const before = diamonds();
  const seen = new Map<number, number>();
  // Goes on to the end of a day even when all four finds were seen, so the checks for a full day
  // run each time.
  for (let digs = 0; seen.size < 4 || digs % 5 !== 0; digs++) {
    expect(await panel()).toMatchObject({ maxnum: 5, num: digs % 5 });
    const find = await dig();
    // Who has left in the middle comes back to the same.
    expect(await dig()).toBe(find);
    const times = (seen.get(find) ?? 0) + 1;
    seen.set(find, times);
    const known = rewards().length;
    if (find === 2 || find === 3) {
      // The second time a kind of fight comes up, the hero runs, which covers the case that pays
      // nothing.
      const { guanka } = await fight(times === 2);
      expect(rewards().length - known).toBe(guanka === 1 ? 1 : 0);
    } else {
      expect((await ask(2, Msg.wabaokaishiRet)).type).toBe(1);
      // Asks for the same outcome again. It must go unanswered, so the test waits for the panel
      // and expects a single new reward.
      client.tell(new Msg.wabaokaishi({ type: 2 }));
      await panel();
      expect(rewards()).toHaveLength(known + 1);
    }
    if (digs % 5 === 4) {
      expect(await dig()).toBe(0);
      // The tip is sent just before the answer to the dig, so it is the last message but one.
      expect(client.heard.at(-2)).toMatchObject({ text: '今日挖宝次数已满' });
      server.control.do('advance', day);
    }
  }
  expect([...seen.keys()].sort()).toEqual([1, 2, 3, 4]);
  expect(diamonds() - before).toBe(sum(4));
});
