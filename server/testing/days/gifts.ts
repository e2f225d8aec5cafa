/** What the hero gets for free, and what is bought or given to friends. */
import { goods } from '../../../content/tables/goods';
import { FuncOpen } from '../../../src/constants/functions';
import { Currency, ItemId } from '../../../src/constants/items';
import { FriendSendMsgType as Friends, MailRequest } from '../../../src/constants/people';
import { PrizeRequest, QuestRequest } from '../../../src/constants/quests';
import { GoodsPage, GoodsRequest } from '../../../src/constants/shop';
import { Msg } from '../../../src/net/messages';
import type { Message } from '../../../src/net/schema';
import { inBag } from '../../data/items';
import type { Regular } from './regular';

const { diamond, honour, friendship, points } = Currency;

/** Claims whatever is free. */
export async function claim(hero: Regular) {
  const { ask } = hero;
  await ask(new Msg.ZQDmianban({ type: 2 }));
  if (hero.isOpen(FuncOpen.monthSign)) await ask(new Msg.monthsign({ type: 2 }));
  if (hero.isOpen(FuncOpen.shengYan)) await ask(new Msg.shengyan({ type: 2 }));
  await hero.repeat(() => new Msg.meiribaoxiangtest({ type: PrizeRequest.claim }), 4);
  if (hero.isOpen(FuncOpen.levelGift)) {
    // Twelve tiers and twelve tries fit together: a lower limit would leave the last tiers
    // untried.
    await hero.repeat(
      tiers(12, (dangweiID) => new Msg.dengjitisheng({ type: 2, dangweiID })),
      12,
    );
  }
  await ask(new Msg.xitongkaiqijiangli());
  for (const { kaiqiid, kqzt, lingqu } of hero.latest(Msg.xitongkaiqijiangliret)!.sj) {
    // Claims only what is open and hasn't been taken yet.
    if (kqzt && !lingqu) await ask(new Msg.xitongkaiqijiangli({ type: kaiqiid }));
  }
  await ask(new Msg.gongNengYuGao({ type: 0 }));
  for (const { id, flag } of hero.latest(Msg.gongNengYuGaoRet)!.itemArr) {
    if (flag === 0 && hero.isOpen(FuncOpen.abilityUnlock)) await ask(new Msg.gongNengYuGao({ type: 1, id }));
  }
  await ask(new Msg.youjiantype({ type: MailRequest.claimAll }));
  // Comes after the claim, so that mails are emptied before the read ones are removed.
  await ask(new Msg.youjiantype({ type: MailRequest.removeRead }));
  if (hero.isOpen(FuncOpen.zhanling)) await ask(new Msg.zhanling({ type: 2 }));
}

/** Tries all tiers, whether or not the one before gave anything. */
function tiers(count: number, make: (tier: number) => Message) {
  // Kept between the calls of the returned function. With a count of 3 it makes messages for tiers
  // 1, 2 and 3, and then gives undefined.
  let tier = 0;
  return () => (tier < count ? make(++tier) : undefined);
}

export async function claimWork(hero: Regular) {
  const { ask } = hero;
  await ask(new Msg.questmianban({ type: QuestRequest.tasksOfDay }));
  for (const type of [QuestRequest.tasksOfDay, QuestRequest.tasksOfWeek]) {
    await ask(new Msg.questmianban({ type }));
    for (const { id, num, maxnum, jihuo, type: isClaimed } of hero.latest(Msg.questmianbanret)!.qs) {
      // In this list `type` tells whether the reward was taken, hence the new name. A task must
      // also be active and have reached its goal.
      if (jihuo && !isClaimed && num >= maxnum) await ask(new Msg.questmianban({ type: QuestRequest.claimTask, id }));
    }
  }
  // The chests follow the tasks, so that they are tried with the claims above already made. All
  // five are asked for without checking which are due.
  for (const type of [QuestRequest.chestOfDay, QuestRequest.chestOfWeek]) {
    for (const id of [1, 2, 3, 4, 5]) await ask(new Msg.questmianban({ type, id }));
  }
  await hero.repeat(() => new Msg.zhuxianbaoxiangtest({ type: PrizeRequest.claim }));
  // A full bag refuses what it can't hold.
  for (let before = ''; hero.belongings !== before; ) {
    // Remembers what the hero owns before the pass. If the claims change nothing, the next check
    // ends the loop, even though refused achievements are still due.
    before = hero.belongings;
    await ask(new Msg.chengjiumianban({ type: PrizeRequest.look }));
    // Due is what has reached its goal and wasn't taken yet. The list is fetched anew in each
    // pass, since one achievement may be followed by another.
    const due = hero.latest(Msg.chengjiumianbanret)!.sj.filter((one) => !one.lignqu && one.dqnum >= one.maxnum);
    for (const { leibie, id } of due)
      await ask(new Msg.chengjiumianban({ type: PrizeRequest.claim, liebie: leibie, id }));
  }
}

/** Opens whatever contains something, and uses contracts and cards. */
export async function openThings(hero: Regular) {
  const opened = [
    ItemId.goldBag,
    ItemId.expScroll,
    ItemId.giftBox,
    ItemId.followersBox,
    ItemId.mysteryChest,
    ItemId.magicBox,
    ItemId.moonBox,
  ];
  // Walks over a copy, because using things changes the bag.
  for (const { id, oid, num } of [...inBag(hero.player)]) {
    const isContract = id >= 5531 && id <= 5538;
    const isCard = id >= ItemId.redHorseCard && id <= ItemId.steamCard;
    // Contracts and cards are used one at a time, everything else as a whole stack.
    if (opened.includes(id) || isContract || isCard)
      await hero.ask(new Msg.shiyongwuping({ oid, num: isContract || isCard ? 1 : num }));
  }
}

export async function drink(hero: Regular, wanted: number) {
  for (const id of [ItemId.staminaPotion, ItemId.largeStaminaPotion, ItemId.milkTea, ItemId.berryTea]) {
    // Uses up one kind before turning to the next, and stops as soon as the stamina wanted is
    // reached. It relies on each use either raising stamina or lowering the stock.
    while (hero.stamina < wanted && hero.has(id) > 0)
      await hero.ask(new Msg.shiyongwuping({ oid: hero.itemOf(id), num: 1 }));
  }
}

/**
 * Composes single pieces, so that material for only a few still gives those few.
 */
export const compose = (hero: Regular, id: number, most = 20) =>
  hero.repeat(() => new Msg.hechengfasong({ type: 1, id, num: 1 }), most);

export const buy = (hero: Regular, id: number, num = 1) =>
  hero.ask(new Msg.shangchengmianban({ type: GoodsRequest.buy, biaoqian: id, num }));

/** Spends what can only be spent in shops, on the dearest goods first. */
export async function shop(hero: Regular) {
  const wanted = async (
    page: GoodsPage,
    money: typeof honour | typeof friendship | typeof points | ItemId.mazeCoin,
  ) => {
    // Maze coins are things in the bag, while the other three are currencies in the purse.
    const own = () => (money === ItemId.mazeCoin ? hero.has(money) : hero.purse(money));
    // Goods without a limit are left out. `filter` already makes a new list, so sorting doesn't
    // touch the table itself.
    const rows = goods.filter((one) => one.page === page && one.most).sort((a, b) => b.price - a.price);
    // Buys one of each per pass, three passes in all, and checks the money before each purchase.
    // With 100 to spend and prices of 60 and 30, the first pass buys both and leaves 10.
    for (let i = 0; i < 3; i++) for (const { id, price } of rows) if (own() >= price) await buy(hero, id);
  };
  await wanted(GoodsPage.maze, ItemId.mazeCoin);
  await wanted(GoodsPage.honour, honour);
  await wanted(GoodsPage.friendship, friendship);
  await wanted(GoodsPage.points, points);
  // Spends diamonds on what makes the hero grow, but keeps some.
  const growing = [
    [FuncOpen.mount, 547],
    [FuncOpen.bingzhuang, 542],
    [FuncOpen.nvshenfuben, 539],
    [FuncOpen.pet, 519],
    [FuncOpen.make, 507],
  ].filter(([opens]) => hero.isOpen(opens));
  // Sets 300 diamonds aside and shares the rest equally among the goods whose function is open.
  // 1,300 diamonds and 4 goods make 250 each. If nothing is open the division yields no usable
  // number, but then the loop below doesn't run either.
  const each = Math.max(hero.purse(diamond) - 300, 0) / growing.length;
  for (const [, id] of growing) {
    const { price } = goods.find((one) => one.id === id)!;
    // Rounds down to whole pieces: a share of 250 at a price of 60 buys 4. A share that is too
    // small for one piece isn't passed on to the others.
    const num = Math.floor(each / price);
    if (num > 0) await buy(hero, id, num);
  }
}

export async function seeFriends(hero: Regular) {
  const { ask } = hero;
  await ask(new Msg.haoyoushengqing({ type: Friends.friendsListInfo }));
  // Looks for new friends only while there are fewer than twelve. A missing list counts as none.
  if ((hero.latest(Msg.haoyousuoyouhaoyoufanhui)?.db.length ?? 0) < 12) {
    await ask(new Msg.haoyoushengqing({ type: Friends.searchFriend }));
    for (const { name } of hero.latest(Msg.haoyousousuomianbanfanhui)!.sj)
      await ask(new Msg.haoyoushengqing({ type: Friends.applyForAddFriend, name }));
  }
  await ask(new Msg.haoyoushengqing({ type: Friends.aKeyGift }));
}

export async function roam(hero: Regular) {
  await hero.ask(new Msg.guajibaoxiangditujinru({ type: 1 }));
  // Takes the boxes from all messages of this kind and not just the latest, since they may be
  // spread over several.
  const boxes = hero.all(Msg.guajibaoxiangnum).flatMap(({ oid }) => oid);
  for (const oid of boxes) await hero.ask(new Msg.guajibaoxianglingqu({ oid }));
  await hero.ask(new Msg.kuaisuzhaodou({ type: 2 }));
  await hero.ask(new Msg.guajibaoxiangditujinru({ type: 2 }));
}

/**
 * A number from 1 to `count` that changes with the day of the month: on the 17th with a count of 5
 * it is 1 + 2 = 3. It can repeat when a month ends, as the 31st and the 1st both give 2 for that
 * count.
 */
export const turnOf = (hero: Regular, count: number) => 1 + (new Date(hero.clock.now()).getDate() % count);
