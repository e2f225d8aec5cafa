/*
 * Handles friendships: asking, agreeing, refusing, parting, searching, and the daily gifts that
 * earn points for both sides. The type of a client's request picks one handler, which looks people
 * up, changes the circle of friends where needed and sends fresh lists or a tip. A request or gift
 * for somebody with a player behind them is delivered at once; for others it is handed to plan.
 * The gifts of the day are held in one record per player, which the friend list reads too.
 */
import { RedPoint } from '../../src/constants/functions';
import { Currency } from '../../src/constants/items';
import { FriendSendMsgType } from '../../src/constants/people';
import { Msg } from '../../src/net/messages';
import * as circle from '../data/friends';
import { everybody, findPerson, isAbout, type Person, personWithId } from '../data/people';
import { callWhile } from '../data/redPoints';
import { amountOf, earn } from '../data/wealth';
import type { Game, Player } from '../framework/game';
import { shareOfDay } from '../framework/shares';
import { isPlanned, plan } from './plans';

const giftsADay = 20;
/** Points of friendship for the giver and for the receiver of a gift. */
const [thanks, worth] = [1, 5];
const recommended = 8;
/** In levels: how much chance decides who is recommended, and how much it helps to be in the game. */
const [whim, company] = [20, 12];

/** The ids of those who got a gift from the player today, and of those who sent one. */
const gifts = shareOfDay('friendGifts', () => ({ given: [] as string[], got: [] as string[] }));

/**
 * Keeps the order of the ids and leaves out those that lead to nobody.
 */
const known = (game: Game, oids: readonly string[]) => oids.flatMap((oid) => personWithId(game, oid) ?? []);
const portrait = ({ name, lv, power, sex, job }: Person) => ({ name, lv, zhanli: power, sex, job });

export function tellFriends(game: Game, player: Player): void {
  const { given, got } = gifts(player, game);
  const friends = known(game, circle.friendsOf(player)).map((friend) => ({
    ...portrait(friend),
    shangxian: isAbout(game, friend) ? 1 : 0,
    zengsong: got.includes(friend.oid) ? 1 : 0,
    huizeng: given.includes(friend.oid) ? 1 : 0,
  }));
  // Those who are about come first, and power decides only among equals: somebody present with 100
  // stands before somebody away with 900.
  const db = friends.sort((a, b) => b.shangxian - a.shangxian || b.zhanli - a.zhanli);
  const haoyoudu = amountOf(player, Currency.friendship);
  player.send(new Msg.haoyousuoyouhaoyoufanhui({ haoyoudu, shengyu: giftsADay - given.length, db }));
}

export function tellApplicants(game: Game, player: Player): void {
  const sj = known(game, circle.applicantsOf(player)).map(portrait);
  player.send(new Msg.haoyoushengqingmianban({ sj }));
}

/** Counts once a day for each friend. */
export function bringGift(game: Game, player: Player, { oid }: { oid: string }): void {
  // The receiver need not be in the game. The points are earned and the role is passed to
  // game.keep in either case; only the list depends on being there.
  const today = gifts(player, game);
  if (today.got.includes(oid)) return;
  today.got.push(oid);
  earn(player, Currency.friendship, worth);
  game.keep(player.role);
  if (game.players.has(player.role.oid)) tellFriends(game, player);
}

/** Tells players who are in the game of a change among their friends. */
function tellNews(game: Game, { player }: Person, text: string): void {
  if (!player || !game.players.has(player.role.oid)) return;
  player.tellNews(text);
  tellFriends(game, player);
  tellApplicants(game, player);
  game.look(player);
}

export default (game: Game) => {
  callWhile(game, RedPoint.friendRequest, (player) => circle.applicantsOf(player).length > 0);

  const actions: Record<number, (player: Player, name: string) => void> = {
    [FriendSendMsgType.applyForAddFriend]: apply,
    [FriendSendMsgType.rejectAddFriend]: (player, name) => answer(player, name, false),
    [FriendSendMsgType.agreeAddFriend]: (player, name) => answer(player, name, true),
    [FriendSendMsgType.deleteFriend]: part,
    [FriendSendMsgType.friendsListInfo]: (player) => tellFriends(game, player),
    [FriendSendMsgType.aKeyGift]: giveAll,
    [FriendSendMsgType.searchFriend]: recommend,
    [FriendSendMsgType.applyForMeListInfo]: (player) => tellApplicants(game, player),
    [FriendSendMsgType.searchSigleFriend]: search,
  };
  game.on('haoyoushengqing', (player, { type, name }) => actions[type]?.(player, name));

  // Asking somebody who has already asked the player counts as agreeing, and asking twice does
  // nothing. The refusal also covers a name that nobody has, so other is certain to exist in the
  // later branches.
  function apply(player: Player, name: string) {
    const other = findPerson(game, name);
    const refusal = objectionTo(player, other);
    if (refusal) player.tip(refusal);
    else if (circle.applicantsOf(player).includes(other!.oid)) answer(player, name, true);
    else if (hasAsked(player, other!)) return;
    else if (other!.player) {
      circle.applyTo(game, other!.player, player.role);
      tellNews(game, other!, `${player.role.name}想和你交朋友`);
    } else plan(game, player, other!, 'accept', 0.3);
  }

  // Gives the reason why the two can't become friends, or undefined if there is none. Only the
  // player's own room is checked here; answer looks at both sides.
  function objectionTo(player: Player, other?: Person): string | undefined {
    if (!other) return '没有找到这位冒险者';
    if (other.oid === player.role.oid) return '和自己已经是最好的朋友了';
    if (circle.isFriend(player, other)) return `${other.name}已经是你的好友了`;
    return circle.hasRoomForFriend(player) ? undefined : '好友已经满了';
  }

  function answer(player: Player, name: string, agrees: boolean) {
    const other = findPerson(game, name);
    if (other && circle.applicantsOf(player).includes(other.oid)) {
      // The other's room matters only if there is a player behind him. Turning down is tested
      // first and so works with a full list too, whereas agreeing then leaves the request
      // standing.
      const isFull = !circle.hasRoomForFriend(player) || (other.player && !circle.hasRoomForFriend(other.player));
      if (!agrees) circle.turnDown(player, other);
      else if (isFull) player.tip('好友已经满了');
      else {
        circle.befriend(game, player, other);
        tellNews(game, other, `${player.role.name}和你成为了好友`);
        if (!other.player) plan(game, player, other, 'write', 4);
      }
    }
    tellApplicants(game, player);
  }

  function part(player: Player, name: string) {
    const other = findPerson(game, name);
    if (other) circle.part(game, player, other);
    tellFriends(game, player);
  }

  /** Begins with those who became friends last. */
  function giveAll(player: Player) {
    const { given } = gifts(player, game);
    const waiting = circle.friendsOf(player).filter((oid) => !given.includes(oid));
    // With 18 given and 5 waiting, 20 - 18 = 2 friends get a gift now.
    const friends = known(game, waiting.slice(0, giftsADay - given.length));
    for (const friend of friends) {
      given.push(friend.oid);
      if (friend.player) bringGift(game, friend.player, player.role);
      else plan(game, player, friend, 'give', 1);
    }
    earn(player, Currency.friendship, thanks * friends.length);
    if (friends.length > 0) {
      player.did('giveGift', friends.length);
      player.tellNews(`送出了${friends.length}份礼物`);
    } else player.tip(waiting.length > 0 ? '今天的礼物已经送完了' : '没有可以送礼的好友');
    tellFriends(game, player);
  }

  /** Recommends people of about the same level, others each time. */
  function recommend(player: Player) {
    // A full list of friends is an objection to everybody, so the player then gets an empty
    // recommendation.
    const strangers = everybody(game).filter((other) => !objectionTo(player, other) && !hasAsked(player, other));
    // The smaller, the better. With a random 0.5, somebody 8 levels apart but in the game gets 8 +
    // 10 - 12 = 6 and beats an absent hero of the player's own level, who gets 0 + 10 = 10.
    const distance = ({ lv, player: hero }: Person) =>
      Math.abs(lv - player.role.lv) + game.random() * whim - (hero && game.players.has(hero.role.oid) ? company : 0);
    // Chance is drawn once for each person before sorting; drawn inside the comparison, it would
    // contradict itself from one pair to the next.
    const ranked = strangers.map((other) => ({ other, far: distance(other) })).sort((a, b) => a.far - b.far);
    const sj = ranked.slice(0, recommended).map(({ other }) => portrait(other));
    player.send(new Msg.haoyousousuomianbanfanhui({ sj }));
  }

  // A request can wait in two places: as a plan, or among the applicants of the other player.
  const hasAsked = (player: Player, other: Person) =>
    isPlanned(player, other, 'accept') ||
    !!(other.player && circle.applicantsOf(other.player).includes(player.role.oid));

  /** If there is nobody of that name, the answer is empty. */
  function search(player: Player, name: string) {
    const found = findPerson(game, name.trim());
    // The player himself is treated like nobody in the answer, but found still decides which tip
    // he reads.
    const other = found?.oid === player.role.oid ? undefined : found;
    if (!other) player.tip(found ? '这位冒险者就是你自己' : '没有找到这位冒险者');
    const shifouhaoyou = other && circle.isFriend(player, other) ? 1 : 0;
    player.send(new Msg.haoyoudangewanjiachaxun({ sj: other && portrait(other), shifouhaoyou }));
  }
};
