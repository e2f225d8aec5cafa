/*
 * Lets a player befriend the tavern's guests by a daily talk and by gifts, and turns the
 * friendships into attributes of the hero. Levels and points last in one share, while the day's
 * talks and gifts are counted in another. A request that fails its checks is refused with a tip or
 * a fresh panel. One that passes is noted for the day, may bring a present, and adds its favour
 * through please.
 */
import { tables } from '../../content/tables/tables';
import { type Guest, guests } from '../../content/tables/tavern';
import { buildingType, Total } from '../../src/constants/buildings';
import { RedPoint } from '../../src/constants/functions';
import { ItemBaseType, ItemId } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { levelOf } from '../data/buildings';
import { strengthenBy, tellStrength } from '../data/hero';
import { addItem, hasRoom, inBag, rowOf, takeKinds, tellBag } from '../data/items';
import { callWhile } from '../data/redPoints';
import { canTake, type Reward } from '../data/rewards';
import type { Game, Player } from '../framework/game';
import { draw } from '../framework/random';
import { share, shareOfDay } from '../framework/shares';

const giftsADay = 10;
const highestFriendship = 50;
const favourOfChat = 20;
const dustOfChat = 12;
/** On a guest's good day, everything counts twice. */
const goodDay = 2;
const [chanceOfPresent, chanceOfThanks] = [0.6, 0.15];
/** A gift counts by its quality, and twice if it is the guest's favourite. */
const favourOfQuality = 8;
const favourite = 2;

const friendships = share('friendships', () => ({ favour: {} as Record<number, { lv: number; points: number }> }));
const today = shareOfDay('tavernDay', () => ({ chatted: [] as number[], gifts: {} as Record<number, number> }));

/**
 * Creates the entry at first use, so a new guest starts at level 1 with no points. Callers get the
 * kept object itself, and please changes it in place.
 */
const friendOf = (player: Player, { id }: Guest) => (friendships(player).favour[id] ??= { lv: 1, points: 0 });
/**
 * The points that lead from this level to the next: 70 at level 1, 100 at level 2, 1540 at level
 * 50.
 */
const pointsOf = (lv: number) => 40 + 30 * lv;
/**
 * Reaching the highest level is not enough; its own 1540 points must be filled too.
 */
const isBestFriend = ({ lv, points }: ReturnType<typeof friendOf>) =>
  lv === highestFriendship && points >= pointsOf(lv);
const isHere = (player: Player, { from }: Guest) => levelOf(player, buildingType.bar) >= from;

// Level 1 gives nothing and each further level adds the guest's gain once, so level 4 gives three
// times the gain. This reads the share without friendOf, so that working out attributes creates no
// entries.
strengthenBy(
  (player) =>
    guests.map((guest) => ({
      shuxingid: guest.attribute,
      shuxingnum: guest.gain * ((friendships(player).favour[guest.id]?.lv ?? 1) - 1),
    })),
  Total.guests,
);

const presents = Object.values(tables.itemJson).filter(({ Type, Quality }) => {
  return Type === ItemBaseType.favorableItem && Quality <= 3;
});

/** Five guests with whom the player makes friends. */
export default (game: Game) => {
  callWhile(game, RedPoint.pubTask, isAwaited, tellGuests);

  /** Each day another guest has a good day. */
  const hasGoodDay = ({ id }: Guest) => new Date(game.clock.now()).getDay() % guests.length === id % guests.length;
  // The weekday is that of the server's time zone. With five guests, Sunday (0) and Friday (5)
  // leave the same remainder, so one guest has both days.
  const goodness = (guest: Guest) => (hasGoodDay(guest) ? goodDay : 1);

  game.on('jiuguannpcmianban', tellGuests);

  function tellGuests(player: Player) {
    const { chatted, gifts } = today(player, game);
    player.send(
      new Msg.jiuguannpcmianbanRet({
        sj: guests.map((guest) => {
          const { lv, points } = friendOf(player, guest);
          return {
            id: guest.id,
            lv,
            hgd: points,
            maxhgd: pointsOf(lv),
            openFlag: isHere(player, guest) ? 1 : 0,
            shuangbei: hasGoodDay(guest) ? 1 : 0,
            shifouduihua: chatted.includes(guest.id) ? 1 : 0,
            maxzengsong: giftsADay,
            zengsongn: gifts[guest.id] ?? 0,
          };
        }),
        item: inBag(player)
          .filter(({ id }) => rowOf(id)?.Type === ItemBaseType.favorableItem)
          .map(({ id, num }) => ({ id, num })),
      }),
    );
  }

  /** Also sends the present state, so that the client can put its buttons right. */
  function refuse(player: Player, why: string) {
    player.tip(why);
    tellGuests(player);
  }

  /** Returns the friendship's new state, as the messages have it. */
  function please(player: Player, guest: Guest, favour: number) {
    // Favour may carry over several levels. With 60 points at level 1, a favour of 80 makes 140:
    // level 2 takes 70 of them, and the other 70 fall short of the next 100.
    const friend = friendOf(player, guest);
    const before = friend.lv;
    // A best friend gains nothing, and the answer says so with 0.
    const hgd = isBestFriend(friend) ? 0 : favour;
    friend.points += hgd;
    while (friend.lv < highestFriendship && friend.points >= pointsOf(friend.lv))
      friend.points -= pointsOf(friend.lv++);
    // There is no further level to spend points on, so they stop at the mark that isBestFriend
    // tests.
    if (friend.lv === highestFriendship) friend.points = Math.min(friend.points, pointsOf(friend.lv));
    // The attributes depend on the level alone, so added points need no news of strength.
    if (friend.lv > before) tellStrength(player);
    return { hgd, dqhgd: friend.points, maxhgd: pointsOf(friend.lv), lv: friend.lv };
  }

  /** Presents only what the bag has room for. */
  function presentFor(player: Player, chance: number): Reward[] {
    const fitting = presents.filter(({ ID }) => hasRoom(player, ID));
    // With nothing that fits, no random number is drawn. A chance of 0.6 succeeds for draws below
    // 0.6.
    if (fitting.length === 0 || game.random() >= chance) return [];
    return [{ id: draw(fitting, game.random).ID as ItemId, num: 1 }];
  }

  game.on('jiuguannpcmeiriduihua', (player, { id }) => {
    const guest = guests.find((one) => one.id === id);
    const { chatted } = today(player, game);
    if (!guest || !isHere(player, guest)) refuse(player, '这位客人还没有来');
    else if (chatted.includes(id)) refuse(player, '今天已经聊过了，明天再来吧');
    else if (!canTake(player, [{ id: ItemId.magicDust, num: 1 }])) tellGuests(player);
    else {
      // Noted before the rewards, so a second talk on the same day is refused.
      chatted.push(id);
      const mc = dustOfChat * goodness(guest);
      const item = presentFor(player, chanceOfPresent);
      for (const each of [{ id: ItemId.magicDust, num: mc }, ...item]) addItem(player, each.id, each.num);
      tellBag(player);
      player.send(
        new Msg.jiuguannpcmeiriduihuaRet({ ...please(player, guest, favourOfChat * goodness(guest)), mc, item }),
      );
      player.did('guestTalk');
    }
  });

  game.on('jiuguanzengsongwupin', (player, { itemid, npcid }) => {
    const guest = guests.find((one) => one.id === npcid);
    const row = rowOf(itemid);
    const { gifts } = today(player, game);
    // The gift itself is taken in the last check, after its type is known to be right, so a
    // refusal does not cost the player an item.
    if (!guest || !isHere(player, guest)) refuse(player, '这位客人还没有来');
    else if ((gifts[npcid] ?? 0) >= giftsADay) refuse(player, '今天送得够多了，人家会不好意思的');
    else if (isBestFriend(friendOf(player, guest))) refuse(player, '你们已经是最好的朋友了');
    else if (row?.Type !== ItemBaseType.favorableItem || !takeKinds(player, [{ id: itemid, num: 1 }])) {
      refuse(player, '你没有这样礼物');
    } else {
      gifts[npcid] = (gifts[npcid] ?? 0) + 1;
      // A favourite of quality 3 is worth 3 * 8 * 2 = 48, and 96 on the guest's good day.
      const worth = row.Quality * favourOfQuality * (guest.likes === itemid ? favourite : 1);
      // Drawn after the gift has left the bag, so the place it freed can count as room.
      const item = presentFor(player, chanceOfThanks);
      for (const { id, num } of item) addItem(player, id, num);
      tellBag(player);
      player.send(
        new Msg.jiuguanzengsongwupinRet({
          ...please(player, guest, worth * goodness(guest)),
          item,
          zscishu: gifts[npcid],
        }),
      );
      player.did('gift');
    }
  });

  function isAwaited(player: Player) {
    const { chatted } = today(player, game);
    // Only the daily talk matters here; gifts still to be made do not call the player.
    return guests.some((guest) => isHere(player, guest) && !chatted.includes(guest.id));
  }
};
