/*
 * Runs errands the way a client does, over a real connection in the first test and in a game
 * without a server in the second. The first takes a ring, does what each step asks and reports it
 * until no step is left, then spends the draw it has earned. The second checks who goes first when
 * the main quest and a fight errand both lead to the same NPC.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { mainQuests } from '../../content/tables/quests';
import { ringQuests } from '../../content/tables/ringQuests';
import { AstrologSendMsgType } from '../../src/constants/collections';
import { MapId } from '../../src/constants/maps';
import { Msg } from '../../src/net/messages';
import { ask, begin, clock, last } from '../testing/soloGame';
import { TestClient } from '../testing/testClient';
import { openServer, type TestServer } from '../testing/testServer';

/**
 * The request types of `questmianban` that take a ring and report a step as done.
 */
const [take, report] = [7, 8];

let server: TestServer;
let client: TestClient;

beforeEach(async () => {
  server = await openServer();
  client = await TestClient.enter(server, 'anna', { lv: 30 });
});
afterEach(async () => {
  client.close();
  await server.close();
});

const wish = (type: number, id?: number) => client.ask(new Msg.questmianban({ type, id }), Msg.questhuanrenwu);

/** Goes wherever the step leads, and does what is to be done there. */
async function run({ id, maxnum }: Msg.questhuanrenwu): Promise<Msg.questhuanrenwu> {
  // The table row decides what to do: type 2 draws a star, a `proceed` of '0' recruits as many as
  // the step wants, type 4 fights, and otherwise `proceed` is the NPC to talk to.
  const { proceed, type } = ringQuests[id];
  const star = new Msg.zhanxingmianban({ type: AstrologSendMsgType.onceAstolog, xingqiouid: 1 });
  if (type === 2) await client.ask(star, Msg.questhuanrenwu);
  else if (proceed === '0') await client.ask(new Msg.buduizhaomu({ id: 301, num: maxnum }), Msg.questhuanrenwu);
  else if (type === 4) await fight(Number(proceed));
  else await client.ask(new Msg.npcduihua({ npcid: Number(proceed) }), Msg.questhuanrenwu);
  return wish(report, id);
}

async function fight(npcid: number) {
  // The server begins the fight only for a player who is on a map, so the hero enters the city
  // first.
  await client.ask(new Msg.mapmove({ mapid: MapId.mainCity, x: 64, y: 35 }), Msg.mapmoveRet);
  await client.ask(new Msg.sceneready(), Msg.playmoveRet);
  // The fight waits 2500 ms after the talk and then runs on the server's clock. Pushing that clock
  // on by a second every 10 ms gets past the wait with the third push.
  const time = setInterval(() => server.control.do('advance', 1000), 10);
  await client.ask(new Msg.npcduihua({ npcid }), Msg.tiaozhanguankaRet);
  expect(await client.ask(new Msg.sceneready(), Msg.tiaozhanguankajiegou)).toMatchObject({ guanka: 1 });
  clearInterval(time);
}

test('each errand leads to the next, and a whole ring to one draw', async () => {
  let step = await wish(take);
  const seen = [];
  // The last report is answered with id 0, which ends the loop.
  while (step.id) {
    seen.push(step.huanshu);
    // Without having been there it is not done.
    client.tell(new Msg.questmianban({ type: report, id: step.id }));
    step = await run(step);
  }
  expect(seen).toEqual([1, 2, 3, 4, 5, 6, 7, 8]);

  const draw = new Msg.hrwchoujiangdb({ type: 2 });
  expect((await client.ask(draw, Msg.hrwchoujiang)).bq).toBeLessThan(9);
  // One ring earns one draw, so the second request gets a message in place of a result.
  await client.ask(draw, Msg.cuowutishi);
});

test('a talk of the main quest begins no fight for whom the next errand is, too', async () => {
  const foes = 12001;
  const before = mainQuests.filter(({ id }) => id < 107).map(({ id }) => id);
  // Puts the hero right before quest 107 and on the first step of a ring, whose errand is a fight.
  begin({ lv: 66, shares: { progress: { stage: 130, quests: before }, ring: { id: foes, at: 1 } } });
  await ask(new Msg.mapmove({ mapid: MapId.mainCity }));
  await ask(new Msg.sceneready());
  const fightAfterTalk = async () => {
    await ask(new Msg.npcduihua({ npcid: Number(ringQuests[foes].proceed) }));
    // Longer than the 2500 ms before a fight, so one that was going to begin has begun by now.
    clock.advance(5000);
    return !!last(Msg.tiaozhanguankaRet);
  };
  expect(await fightAfterTalk()).toBe(false);
  // Once the main quest is paid, the same talk belongs to the errand.
  await ask(new Msg.zhuxianrenwuwancheng({ id: 107 }));
  expect(await fightAfterTalk()).toBe(true);
});
