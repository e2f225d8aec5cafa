import { afterEach, expect, test, vi } from 'vitest';
import { CommonCfg } from '../constants/config';
import { plainClock } from '../engine/clock';
import { TipsManager } from '../framework/tips';
import { SDKHelper } from './sdk';

const calls: string[] = [];
const products: Record<number, ReturnType<SDKHelper['game']['product']>> = {
  1: { Key: 'gems', ProductName: '彩钻', ProductDesc: '一捧', ProductPrice: 6, ProductCount: 1 },
  3: { Key: 'card', ProductName: '月卡', ProductDesc: '一月', ProductPrice: 30, ProductCount: 1 },
};

function openShell(system?: 'Android' | 'iOS', answers: Record<string, string> = {}) {
  const call = (method: string, text?: string) => {
    calls.push([method, text].filter(Boolean).join(' '));
    return answers[method];
  };
  const openClass = (name: string) => ({ call: (method: string, text?: string) => call(`${name}.${method}`, text) });
  globalThis.nativeShell = system && { system, orientation: '', openClass };
  const sdk = new SDKHelper();
  sdk.game = {
    server: () => ({ serverName: '晨曦湾', serverID: '12' }),
    role: () => ({ roleName: '小海', lv: 3, onlyID: 'r1' }),
    account: () => 'a1',
    product: (id) => products[id],
    onLoginKey: () => {},
  };
  sdk.Init();
  return sdk;
}

afterEach(() => {
  calls.length = 0;
  globalThis.nativeShell = globalThis.cdn = undefined;
  CommonCfg.thirdPlatform = false;
});

const role = '{"roleName":"小海","lv":"3","onlyID":"r1","serverName":"晨曦湾","serverID":"12"}';

test.each<['Android' | 'iOS' | undefined, publisher: boolean, act: (sdk: SDKHelper) => void, called: string[]]>([
  ['Android', true, (sdk) => sdk.roleLvUp('小海', 3, 'r1'), [`demo.JSBridge.roleLvUp ${role}`]],
  ['iOS', true, (sdk) => sdk.roleLvUp('小海', 3, 'r1'), [`JSBridge.roleLvUp: ${role}`]],
  ['iOS', false, (sdk) => sdk.roleLvUp('小海', 3, 'r1'), []],
  ['iOS', false, (sdk) => sdk.Login(), ['JSBridge.Login']],
  ['iOS', false, (sdk) => sdk.getCDN(), []],
  ['Android', false, (sdk) => sdk.getCDN(), ['demo.JSBridge.getCDN']],
  [undefined, true, (sdk) => sdk.postCrash('Error'), []],
])('on %s, publisher %s: %s', (system, publisher, act, called) => {
  CommonCfg.thirdPlatform = publisher;
  act(openShell(system));
  expect(calls).toEqual(called);
});

test('asks the shell again until it has an answer, and only then keeps it', () => {
  CommonCfg.thirdPlatform = true;
  const answers: Record<string, string> = { 'JSBridge.getAppInfo': 'not yet' };
  const sdk = openShell('iOS', answers);
  expect(() => sdk.getAppInfo()).toThrow();
  expect(sdk.getPlateNumber()).toBe('');
  answers['JSBridge.getAppInfo'] = '{"pkName":"bay","versionName":"2.0"}';
  answers['JSBridge.getPlateNumber'] = '沪ICP备1号';
  expect([sdk.getAppInfo().pkName, sdk.getPlateNumber()]).toEqual(['bay', '沪ICP备1号']);
  sdk.getAppInfo();
  sdk.getPlateNumber();
  expect(calls).toHaveLength(4);
});

test.each([
  ['{"code":1,"orderId":"o1"}', ['o1']],
  ['{"code":"1","orderId":"o1"}', ['o1']],
  ['{"code":1}', []],
  ['{"code":0}', []],
  ['down', []],
])('on the answer %s the shell is asked to take the money for %j, once for two quick taps', async (answer, orders) => {
  const fetched = vi.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response(answer));
  const sdk = openShell('Android');
  const first = sdk.pay(1);
  // However long the order takes.
  plainClock.advance(5000);
  await Promise.all([first, sdk.pay(1)]);
  await Promise.all([sdk.pay(1), sdk.pay(2)]);
  expect(fetched).toHaveBeenCalledOnce();
  fetched.mockRestore();
  const payments = calls.map((call) => JSON.parse(call.replace('demo.JSBridge.pay ', '')));
  expect(payments.map(({ cpOrderId }) => cpOrderId)).toEqual(orders);
  if (payments[0])
    expect(payments[0]).toMatchObject({ productId: 'gems', productPrice: '6', roleId: 'r1', serverId: '12' });
});

test('another product can be ordered while the first order is still being made', async () => {
  const answer = async () => new Response('{"code":1,"orderId":"o1"}');
  const fetched = vi.spyOn(globalThis, 'fetch').mockImplementation(answer);
  const sdk = openShell('Android');
  await Promise.all([sdk.pay(1), sdk.pay(3)]);
  fetched.mockRestore();
  expect(calls.map((call) => call.match(/"productId":"(.*?)"/)?.[1])).toEqual(['gems', 'card']);
});

test('nobody is asked to pay for what another hero has ordered before', async () => {
  const sdk = openShell('Android');
  const fetched = vi.spyOn(globalThis, 'fetch').mockImplementation(async () => {
    sdk.game.role = () => ({ roleName: '小山', lv: 9, onlyID: 'r2' });
    return new Response('{"code":1,"orderId":"o1"}');
  });
  await sdk.pay(1);
  fetched.mockRestore();
  expect(calls).toEqual([]);
});

test('where no shell takes the money the player is told so', async () => {
  const fetched = vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('{"code":1,"orderId":"o1"}'));
  const told = vi.spyOn(TipsManager.Instance, 'addTips').mockImplementation(() => {});
  await openShell().pay(1);
  expect(told).toHaveBeenCalledOnce();
  fetched.mockRestore();
  told.mockRestore();
});
