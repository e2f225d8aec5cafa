/*
 * Tests the farm, the ranch, the cat house and the fire through the messages that a client would
 * send. moveIn sets up a game on a held clock and records what its player hears, and ask sends a
 * request and picks out the answer of one class. The tests move the clock by hand to reach
 * ripeness, withering or warmth, and stop it at the end.
 */
import { expect, test } from 'vitest';
import { catRows, crops } from '../../../content/tables/home';
import { equipmentId } from '../../../content/tables/items';
import { RedPoint } from '../../../src/constants/functions';
import { CatRequest, FarmRequest, FireRequest, RanchRequest } from '../../../src/constants/home';
import { Currency, ItemId } from '../../../src/constants/items';
import { GoodsRequest } from '../../../src/constants/shop';
import { Msg } from '../../../src/net/messages';
import type { Message, MessageClass } from '../../../src/net/schema';
import { addItem, countOf, hasRoom, inBag } from '../../data/items';
import { give, noRoom } from '../../data/rewards';
import { amountOf } from '../../data/wealth';
import { Clock, hour } from '../../framework/clock';
import type { Player } from '../../framework/game';
import { createGame, createPlayer } from '../../testing/testGame';

const [wheatSeed, chick] = [4010, 4511];

function moveIn() {
  const clock = new Clock();
  clock.hold();
  const game = createGame(clock, 8);
  const lit = new Set<RedPoint>();
  let heard: Message[] = [];
  const hear = (message: Message) => {
    heard.push(message);
    // Mirrors the red points as the client would show them. Unlike heard, this set is not emptied
    // between requests.
    if (message instanceof Msg.hongdianfasong) for (const { t, x } of message.sj) x ? lit.add(t) : lit.delete(t);
  };
  // This first player just supplies a role; enter builds the one that joins the game from it.
  let player = createPlayer({ lv: 40 }, hear);
  // Coming back makes a new player from the old role, so what survives an absence must be in the
  // role.
  const enter = (former: Player) => {
    player = createPlayer(former.role, hear);
    game.enter(player);
  };
  enter(player);
  // Forgets earlier messages first, so that an old answer cannot pass for a new one. Despite the
  // cast the result is undefined if no such answer came, and several tests rely on that.
  const ask = async <T extends Message>(request: Message, answer: MessageClass<T>) => {
    heard = [];
    await game.answer(player, request);
    return heard.findLast((message) => message instanceof answer) as T;
  };
  return {
    clock,
    game,
    lit,
    ask,
    enter,
    // A getter, because enter replaces the player. A test that takes player out once must not
    // enter again afterwards.
    get player() {
      return player;
    },
  };
}

/**
 * A seed is planted by the oid of its stack in the bag, not by its item id.
 */
const oidOf = (player: Player, id: number) => inBag(player).find((item) => item.id === id)?.oid ?? '0';
const farm = (leixing: FarmRequest, fields = {}) => new Msg.nongchangmianban({ leixing, ...fields });
const ranch = (leixing: RanchRequest, fields = {}) => new Msg.muchang({ leixing, ...fields });

test('after a night away all that was due is ready, once, and nothing has withered', async () => {
  const home = moveIn();
  const { clock, ask, lit } = home;
  give(home.player, [
    { id: wheatSeed, num: 4 },
    { id: chick, num: 1 },
    { id: ItemId.wheat, num: 2 },
  ]);
  const sown = await ask(
    farm(FarmRequest.plantAll, { zhiwuid: oidOf(home.player, wheatSeed) }),
    Msg.nongchangmianbanRet,
  );
  expect(sown.td.filter(({ zuowu }) => zuowu)).toHaveLength(4);
  await ask(ranch(RanchRequest.add, { dongwuid: oidOf(home.player, chick) }), Msg.muchangmianbandakai);
  await ask(ranch(RanchRequest.feed, { tidi: 1 }), Msg.muchangmianbandakai);
  // The first choice for corner 1, so it has to go with weizhiid 1.
  const pillow = 10_001;
  await ask(
    new Msg.maozhiwumianban({ leixing: CatRequest.place, weizhiid: 1, fangzhiid: pillow }),
    Msg.maozhiwumianbanRet,
  );
  // Feeding the chick used up the 2 wheat, so none is left over to blur the count after the
  // harvest.
  expect(countOf(home.player, ItemId.wheat)).toBe(0);

  home.game.leave(home.player);
  // The time passes while the player is out of the game. Nine hours are enough for the crops, the
  // chick and the cat, and too few for withering.
  clock.advance(9 * hour);
  home.enter(home.player);
  expect([...lit]).toEqual(expect.arrayContaining([RedPoint.farmHarvest, RedPoint.ranchHarvest, RedPoint.catHome]));

  // The second round repeats the same requests and must get no rewards and no gold.
  for (const isFirst of [true, false]) {
    const harvest = await ask(farm(FarmRequest.harvestAll), Msg.nongchangshouchengfanhui);
    expect(!!harvest).toBe(isFirst);
    expect(!!(await ask(ranch(RanchRequest.collectAll), Msg.huoquwupindb))).toBe(isFirst);
    const gold = amountOf(home.player, Currency.gold);
    const visit = new Msg.maozhiwumianban({ leixing: CatRequest.collect, weizhiid: 1 });
    expect(!!(await ask(visit, Msg.maozhiwushouhuoRet))).toBe(isFirst);
    expect(amountOf(home.player, Currency.gold) - gold).toBe(isFirst ? catRows[pillow].ObtainGod : 0);
  }
  // One less from each that wanted help in vain.
  const { num } = crops[0];
  // On land 0 the random rounding adds nothing, so a plot yields num, or one less.
  expect(countOf(home.player, ItemId.wheat)).toBeGreaterThanOrEqual(4 * (num - 1));
  expect(lit.has(RedPoint.farmHarvest)).toBe(false);
  clock.stop();
});

test('a crop that nobody fetches withers after two days, and its plot can be cleared', async () => {
  const home = moveIn();
  give(home.player, [{ id: wheatSeed, num: 1 }]);
  // Uses the function declared below, which is hoisted.
  await ask(farm(FarmRequest.plant, { tidiid: 1, zhiwuid: oidOf(home.player, wheatSeed) }));
  const first = async () => (await home.ask(farm(FarmRequest.open), Msg.nongchangmianbanRet)).td[0];
  async function ask(request: Message) {
    await home.ask(request, Msg.nongchangmianbanRet);
  }
  // Withering needs 48 hours after ripeness, so at 47 it is impossible however fast the crop grew.
  home.clock.advance(47 * hour);
  expect((await first()).kuwei).toBe(0);
  // Now 50 hours after sowing, which is late enough for a crop that was ripe within the first two.
  home.clock.advance(3 * hour);
  expect((await first()).kuwei).toBe(1);
  await ask(farm(FarmRequest.harvest, { tidiid: 1 }));
  expect(countOf(home.player, ItemId.wheat)).toBe(0);
  await ask(farm(FarmRequest.remove, { tidiid: 1 }));
  // An empty plot is sent with its number alone.
  expect((await first()).zuowu).toBeFalsy();
  home.clock.stop();
});

test('a seed is bought without a word, and a full bag still takes what fits onto a stack', async () => {
  const home = moveIn();
  const { player, clock } = home;
  const melonSeed = 4011;
  // The order matters: the melon goes into plot 1 and the wheat into plot 2, so the harvest meets
  // the melon first.
  for (const [i, id] of [melonSeed, wheatSeed].entries()) {
    const order = new Msg.shangchengmianban({ type: GoodsRequest.buy, biaoqian: id, num: 1 });
    // The purchase must not send the message that shows items received.
    expect(await home.ask(order, Msg.huoquwupindb)).toBeUndefined();
    const plant = farm(FarmRequest.plant, { tidiid: i + 1, zhiwuid: oidOf(player, id) });
    await home.ask(plant, Msg.nongchangmianbanRet);
  }
  // This single wheat holds a stack open while equipment fills the rest of the bag.
  give(player, [{ id: ItemId.wheat, num: 1 }]);
  while (hasRoom(player, equipmentId(1, 1, 1))) addItem(player, equipmentId(1, 1, 1), 1);
  clock.advance(3 * hour);
  expect(await home.ask(farm(FarmRequest.harvestAll), Msg.cuowutishi)).toMatchObject({ text: noRoom });
  // The wheat joined its stack although the melon before it was turned away, so one crop without
  // room must not end the harvest.
  expect([countOf(player, ItemId.wheat) > 1, countOf(player, ItemId.melon)]).toEqual([true, 0]);
  const { td } = await home.ask(farm(FarmRequest.open), Msg.nongchangmianbanRet);
  // The refused melon still stands on its plot, and the wheat's plot is free.
  expect(td.slice(0, 2).map(({ zuowu }) => !!zuowu)).toEqual([true, false]);
  clock.stop();
});

test('the fire is lit once a day, and warms only who sits at it', async () => {
  const home = moveIn();
  const sit = (leixing: FireRequest) => home.ask(new Msg.jiayuanleixing({ leixing }), Msg.jingruzhusuoRet);
  expect(await sit(FireRequest.enter)).toMatchObject({ gouhuozhaohuan: 1 });
  expect(await sit(FireRequest.light)).toMatchObject({ gouhuozhaohuan: 0, dengdaidaojishi: 20 });
  // Takes the level together with the hero's share, so that experience shows even when it raises
  // the level.
  const level = () => JSON.stringify([home.player.role.lv, home.player.role.shares.hero]);
  const cold = level();
  // A minute covers the 20 seconds before the fire burns and some time of warmth after them.
  home.clock.advance(60_000);
  const warm = level();
  expect(warm).not.toBe(cold);
  // Going out calls off the warming, so the next minute must leave the hero unchanged.
  await home.ask(new Msg.tuichuzhusuo(), Msg.jingruzhusuoRet);
  home.clock.advance(60_000);
  expect(level()).toBe(warm);
  // Lighting again does not restart the fire. Of the 120 seconds since it was lit, 20 were waiting
  // and 100 burning, which leaves 500 of 600.
  expect(await sit(FireRequest.light)).toMatchObject({ gouhuozhaohuan: 0, dengdaidaojishi: 0, gouhuotime: 500 });
  home.clock.stop();
});

test('better soil is good for the animals too, and whoever hurries a crop loses nothing of it', async () => {
  const home = moveIn();
  const { player, clock } = home;
  give(player, [
    { id: wheatSeed, num: 9 },
    { id: chick, num: 1 },
    { id: ItemId.wheat, num: 2 },
    { id: Currency.diamond, num: 10_000 },
  ]);
  // Three raises bring the land to 3, which shortens growth by 3 * 3 percent, hence the factor
  // 0.91 below.
  for (let i = 0; i < 3; i++) await home.ask(farm(FarmRequest.raiseLand), Msg.nongchangmianbanRet);
  await home.ask(ranch(RanchRequest.add, { dongwuid: oidOf(player, chick) }), Msg.muchangmianbandakai);
  const { td } = await home.ask(ranch(RanchRequest.feed, { tidi: 1 }), Msg.muchangmianbandakai);
  expect(td[0].chenshoucd).toBeCloseTo(2 * 3600 * 0.91);

  await home.ask(farm(FarmRequest.plantAll, { zhiwuid: oidOf(player, wheatSeed) }), Msg.nongchangmianbanRet);
  // Hurrying halves the time to ripeness and also the time until help is needed.
  for (let tidiid = 1; tidiid <= 9; tidiid++)
    await home.ask(farm(FarmRequest.speedUp, { tidiid }), Msg.nongchangmianbanRet);
  const help = async () => {
    const { td } = await home.ask(farm(FarmRequest.open), Msg.nongchangmianbanRet);
    for (const { weizhi, suijishijianA, suijishijianB } of td)
      if (suijishijianA || suijishijianB)
        await home.ask(farm(FarmRequest.answerEvent, { tidiid: weizhi }), Msg.nongchangmianbanRet);
  };
  // Help is wanted at the latest after four fifths of the growing time, so once the crops are ripe
  // a single round of help reaches each one that needs it.
  clock.advance(hour / 2);
  await help();
  await home.ask(farm(FarmRequest.harvestAll), Msg.nongchangshouchengfanhui);
  // With all help given nothing is lost, and the better soil can only add to num.
  expect(countOf(player, ItemId.wheat)).toBeGreaterThanOrEqual(9 * crops[0].num);
  clock.stop();
});
