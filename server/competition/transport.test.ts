/*
 * Plays one robbery from start to finish against a running server, with two clients and a clock
 * that the test advances. Anna sends a car off, Bert wins a fight for it, and after the arrival
 * her letter must hold what he left. The steps build on the same server state, so their order
 * matters.
 */
import { expect, test } from 'vitest';
import { TransportRequest as Ask } from '../../src/constants/transport';
import { Msg } from '../../src/net/messages';
import { lettersOf } from '../data/letters';
import { TestClient } from '../testing/testClient';
import { openServer } from '../testing/testServer';

const minute = 60_000;

test('a car is robbed on its way by another hero, and what is left arrives by mail', async () => {
  const server = await openServer();
  try {
    const anna = await server.makeHero('anna', { lv: 45 });
    await server.makeHero('bert', { lv: 95 });
    const [carrier, robber] = [await TestClient.enter(server, 'anna'), await TestClient.enter(server, 'bert')];
    const ask = (who: TestClient, type: Ask) => who.ask(new Msg.zyys({ type }), Msg.zyysRet);

    const { aryCar, index, proveNum } = await carrier.ask(new Msg.zyys({ type: Ask.cars }), Msg.updateCarRet);
    expect([aryCar.length, index, proveNum]).toEqual([5, 1, 3]);
    const { myCar, surplusNum } = await ask(carrier, Ask.start);
    expect([myCar?.carLv, surplusNum]).toEqual([1, 2]);
    // Her first car is still on the road, so this start is refused and answered with the yard's
    // cars instead of the road.
    await carrier.ask(new Msg.zyys({ type: Ask.start }), Msg.updateCarRet);
    // Nobody else lies in wait today.
    Object.assign((anna.shares.transport as { trip: object }).trip, { ambush: undefined });

    server.clock.advance(minute);
    const { carArr } = await ask(robber, Ask.state);
    expect(carArr.length).toBeGreaterThan(4);
    expect(carArr[0]).toMatchObject({ carName: anna.name, surplusTime: 9 * 60 });
    const { guankaleixing } = await robber.ask(new Msg.zyysPillage({ carName: anna.name }), Msg.tiaozhanguankaRet);
    expect(guankaleixing).toBe(19);
    // Comes while the first fight has just begun, so it is ignored and costs no attempt: 3 - 1 = 2
    // are left.
    robber.tell(new Msg.zyysPillage({ carName: carArr[1].carName }));
    expect((await ask(robber, Ask.state)).pillageNum).toBe(2);
    robber.tell(new Msg.sceneready());
    await expect
      .poll(() => {
        // The fight goes on with the server's clock, so each poll moves it by six seconds.
        server.clock.advance(minute / 10);
        return robber.heard.find((message) => message instanceof Msg.tiaozhanguankajiegou);
      })
      .toMatchObject({ guanka: 1 });
    const left = (await ask(carrier, Ask.state)).myCar?.itemArr.map(({ num }) => num);
    expect(left).toEqual(myCar?.itemArr.map(({ num }) => num * 0.7));
    expect((await ask(robber, Ask.state)).carArr.map(({ carName }) => carName)).not.toContain(anna.name);

    // Nine minutes or less were left, so the car is due by now. The refused start took no trip
    // from the day's three.
    server.clock.advance(10 * minute);
    expect((await ask(carrier, Ask.state)).surplusNum).toBe(2);
    expect((await ask(carrier, Ask.state)).myCar?.carLv ?? 0).toBe(0);
    const [letter] = lettersOf({ role: anna });
    expect(letter.things.map(({ num }) => num)).toEqual(left);
  } finally {
    await server.close();
  }
});
