/*
 * Enters one player of level 12 on a test server and checks that a gift comes only for an open
 * function, and only once.
 */
import { afterEach, expect, test } from 'vitest';
import { FuncOpen } from '../../src/constants/functions';
import { Msg } from '../../src/net/messages';
import { TestClient } from '../testing/testClient';
import { openServer, type TestServer } from '../testing/testServer';

let server: TestServer;
let client: TestClient;

afterEach(async () => {
  client.close();
  await server.close();
});

test('a function that is open yields its gift once, one that is locked none', async () => {
  server = await openServer();
  client = await TestClient.enter(server, 'anna', { lv: 12 });
  const gifts = () => client.heard.filter((message) => message instanceof Msg.huoquwupindb).length;
  const ask = async (type: number) => {
    // The answer lists all the functions, so the one asked about is picked out by its id.
    const { sj } = await client.ask(new Msg.xitongkaiqijiangli({ type }), Msg.xitongkaiqijiangliret);
    return sj.find(({ kaiqiid }) => kaiqiid === type);
  };
  expect(await ask(FuncOpen.make)).toMatchObject({ kqzt: 1, lingqu: 1 });
  expect(await ask(FuncOpen.mount)).toMatchObject({ kqzt: 0, lingqu: 0 });
  await ask(FuncOpen.make);
  // Three requests make one gift: the locked function and the repeated claim add no message.
  expect(gifts()).toBe(1);
});
