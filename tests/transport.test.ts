/*
 * Follows one transport from the choice of a car to its arrival, with bert as a second client who
 * robs it on the way. In between, the hero robs a car in turn. The amounts are taken from the
 * stored trip and compared with the text on the screen, and at the end the server's clock is moved
 * on so that the car arrives.
 */
import { expect, test } from 'vitest';
import { TestClient } from '../server/testing/testClient';
import { Msg } from '../src/net/messages';
import { begin, fight, player, server, share } from './journey';

const minute = 60_000;

test('a car is robbed on its way to the harbour, and its owner robs another', async () => {
  await begin({ lv: 62 });
  // The hero is made first, so that entering as bert finds him with level 98.
  await server.makeHero('bert', { lv: 98 });
  const bert = await TestClient.enter(server, 'bert');

  await player.tap('DialogMain', 'n10.n23.n19');
  await player.reads('DialogResourcesTransport', 'transports', '3');
  await player.tap('DialogResourcesTransport', 'call.choose');
  await player.reads('DialogRefreshCar', 'current', '当前运输车：1级运输车');
  await player.tap('DialogRefreshCar', 'choice.refresh');
  // The car starts at grade 1, as read above, so anything higher shows that the refresh has
  // worked.
  await expect.poll(() => share('transport').car).toBeGreaterThan(1);
  await player.tap('DialogRefreshCar', 'choice.start');
  await player.reads('DialogResourcesTransport', 'transports', '2');
  const { trip } = share<{ trip: { cargo: { num: number }[]; ambush?: object } }>('transport');
  // With no ambush on the trip, bert's robbery is the one loss expected between the two readings
  // of the cargo.
  trip.ambush = undefined;
  const [{ num: gold }] = trip.cargo;
  await player.reads('DialogResourcesTransport', 'own.cargo1', `金币：${gold}`);

  // The answer opens the fight, and only then does bert report his scene as ready.
  await bert.ask(new Msg.zyysPillage({ carName: 'anna' }), Msg.tiaozhanguankaRet);
  bert.tell(new Msg.sceneready());
  // The robbery leaves 70 percent, rounded: 1001 gold would become 701.
  await player.reads('DialogResourcesTransport', 'own.cargo1', `金币：${Math.round(gold * 0.7)}`);

  await player.tap('DialogResourcesTransport', 'cars[0]');
  await player.tap('DialogRobResources', 'rob');
  await fight();
  await player.isIn('MainCityScene');
  await player.reads('DialogResourcesTransport', 'robberies', '2');

  server.control.do('advance', 40 * minute);
  await player.tapAway('Dialogtongyonghuode');
  // The button for choosing a car is back once the trip is over, so finding it comes before the
  // letter is read.
  await player.find('DialogResourcesTransport', 'call.choose');
  expect(share<{ letters: { title: string }[] }>('letters').letters[0].title).toBe('货物已送达');
  bert.close();
});
