/*
 * Plays through friendship, letters, private talk and looking at others with two heroes in a whole
 * game. Requests go in as a client would send them, and what the server sends is collected by the
 * hero's name, so most checks read the newest message of a kind. Time stands still unless a test
 * advances it, which lets plans that take minutes or days be tried at once.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { equipmentId } from '../../content/tables/items';
import { Currency, ItemId } from '../../src/constants/items';
import { FriendSendMsgType as Friend, MailRequest } from '../../src/constants/people';
import { Msg } from '../../src/net/messages';
import type { Message, MessageClass } from '../../src/net/schema';
import { countOf, fitting, inBag, takeItem } from '../data/items';
import { lettersOf, sendLetter } from '../data/letters';
import { give } from '../data/rewards';
import { townspeople } from '../data/townspeople';
import { amountOf } from '../data/wealth';
import { Clock } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { finishGuide } from '../guide/guide';
import { createGame, createPlayer } from '../testing/testGame';
import { letters } from './words';

const minute = 60_000;
const day = 24 * 60 * minute;
const piece = equipmentId(1, 1, 1);

let clock: Clock;
let game: Game;
let anna: Player;
let ben: Player;
const heard = new Map<string, Message[]>();

beforeEach(() => {
  clock = new Clock();
  clock.hold();
  // Hour 33 is nine in the morning of the next day. From there, the tests that advance by minutes
  // stay within one day, so the daily limits don't start afresh in between.
  clock.advance(new Date(clock.now()).setHours(33, 0, 0, 0) - clock.now());
  game = createGame(clock, 5);
  const roles = ['anna', 'ben'].map((name, i) => createPlayer({ oid: String(7 + i), name, lv: 30 }).role);
  // The game finds heroes through this list even while they are away, which the friendship test
  // needs.
  game.roles = () => roles;
  [anna, ben] = roles.map(enter);
});
afterEach(() => clock.stop());

function enter(role: Player['role']) {
  const player = createPlayer(role, (message) => heard.get(role.name)!.push(message));
  // The list must exist before entering, since entering already sends messages. Somebody who
  // enters again starts with an empty one, so older messages can't satisfy a later check.
  heard.set(role.name, []);
  game.enter(player);
  return player;
}

/**
 * The cast hides that nothing may be found. A check on the missing message then fails.
 */
const last = <T extends Message>({ role }: Player, kind: MessageClass<T>) =>
  heard.get(role.name)!.findLast((message) => message instanceof kind) as T;

/**
 * Private lines are of another class and aren't counted here.
 */
const linesOf = ({ role }: Player) =>
  heard.get(role.name)!.flatMap((message) => (message instanceof Msg.liaotianfasongRET ? message.text : []));

async function befriend(player: Player, type: Friend, name = '') {
  await game.answer(player, new Msg.haoyoushengqing({ type, name }));
}
/**
 * The list is asked for anew each time, so the checks see the present state and not an older
 * answer.
 */
async function friendsOf(player: Player) {
  await befriend(player, Friend.friendsListInfo);
  return last(player, Msg.haoyousuoyouhaoyoufanhui);
}

test('two heroes become friends, also while one is away, and give each other something once a day', async () => {
  await befriend(anna, Friend.applyForAddFriend, 'ben');
  expect(last(ben, Msg.haoyoushengqingmianban).sj).toMatchObject([{ name: 'anna', lv: 30 }]);
  game.leave(anna);
  await befriend(ben, Friend.agreeAddFriend, 'anna');
  await befriend(ben, Friend.aKeyGift);
  // Anna comes back as a new player with the same role, so the friendship and the gift must have
  // been kept without her being there.
  anna = enter(anna.role);
  expect((await friendsOf(anna)).db).toMatchObject([{ name: 'ben', shangxian: 1, zengsong: 1, huizeng: 0 }]);
  const points = amountOf(anna, Currency.friendship);
  expect(points).toBeGreaterThan(0);
  // A second gift on the same day must not add points. After a whole day the next one does, which
  // makes twice the first amount.
  await befriend(ben, Friend.aKeyGift);
  expect(amountOf(anna, Currency.friendship)).toBe(points);
  clock.advance(day);
  await befriend(ben, Friend.aKeyGift);
  expect(amountOf(anna, Currency.friendship)).toBe(2 * points);

  await befriend(anna, Friend.deleteFriend, 'ben');
  // Anna ended the friendship, and it must be gone from Ben's list as well.
  expect((await friendsOf(ben)).db).toEqual([]);
});

// Where no refusal is given, Anna agrees to a request that Ben never made. Then only the empty
// list is checked, and no tip is expected.
test.each([
  ['himself', 'anna', '自己'],
  ['nobody', 'nemo', '没有找到'],
  ['who has not asked', 'ben', undefined],
])('nobody makes a friend of %s', async (_, name, refusal) => {
  await befriend(anna, refusal ? Friend.applyForAddFriend : Friend.agreeAddFriend, name);
  if (refusal) expect(last(anna, Msg.cuowutishi).text).toContain(refusal);
  expect((await friendsOf(anna)).db).toEqual([]);
});

test('nobody takes the place of a friend by calling himself what the game knows the other by', async () => {
  await befriend(anna, Friend.applyForAddFriend, 'ben');
  await befriend(ben, Friend.agreeAddFriend, 'anna');
  // The thief's name is Ben's oid. He stands first in the list, so a search that mixed up names
  // and oids would come upon him before Ben.
  const thief = createPlayer({ oid: '9', name: ben.role.oid, lv: 30 }).role;
  const roles = [thief, ...game.roles()];
  game.roles = () => roles;
  expect((await friendsOf(anna)).db).toMatchObject([{ name: 'ben' }]);
});

test('one of the townspeople accepts after a while, gives something back and writes once', async () => {
  const { name } = townspeople[14];
  await befriend(anna, Friend.applyForAddFriend, name);
  // The request alone makes no friend, because the townsperson answers only after a while.
  expect((await friendsOf(anna)).db).toEqual([]);
  clock.advance(minute);
  // Advancing the clock makes the plan due, and looking at the player gives it the occasion to be
  // carried out.
  game.look(anna);
  expect(last(anna, Msg.liaotianfasongRETsiliao)).toMatchObject({ name, soname: 'anna' });
  await befriend(anna, Friend.aKeyGift);
  // The letter is planned for 4 to 8 minutes after the friendship began, so ten minutes are enough
  // for it.
  clock.advance(10 * minute);
  game.look(anna);
  expect((await friendsOf(anna)).db).toMatchObject([{ name, zengsong: 1, huizeng: 1 }]);
  expect(lettersOf(anna)[0]).toMatchObject({ from: name, title: letters[name][0] });
  // Everybody in town needs a letter under exactly their name. Without one, a new townsperson
  // would silently never write.
  expect(Object.keys(letters).sort()).toEqual(townspeople.map((person) => person.name).sort());
});

const ask = (player: Player, type: MailRequest, id = 0) => game.answer(player, new Msg.youjiantype({ type, id }));
const parcelOf = (player: Player) => lettersOf(player).find(({ title }) => title.includes('包裹'))!;

test('what finds no room in the bag comes in one parcel, and out of it as far as there is room', async () => {
  // The first round gives two more than fit and the second three more, so 2 + 3 = 5 must end up in
  // one parcel.
  for (const num of [fitting(anna, piece, 999) + 2, 3]) {
    give(anna, [{ id: piece, num }]);
    game.look(anna);
  }
  const { id } = parcelOf(anna);
  expect(parcelOf(anna).things).toEqual([{ id: piece, num: 5 }]);
  await ask(anna, MailRequest.claim, id);
  expect(last(anna, Msg.cuowutishi).text).toContain('背包已满');
  // Taking one from each of the last two items makes room for exactly two pieces.
  for (const item of inBag(anna).slice(-2)) takeItem(anna, item, 1);
  await ask(anna, MailRequest.claim, id);
  // Three pieces are still inside, so this request must leave the parcel where it is.
  await ask(anna, MailRequest.remove, id);
  expect(last(anna, Msg.youjianhuoquitem).item).toMatchObject([{ id: piece, n: 2 }]);
  expect(last(anna, Msg.youjianjutineirong)).toMatchObject({ item: [{ n: 3 }], lqitem: [{ n: 2 }] });
  expect(parcelOf(anna).things).toEqual([{ id: piece, num: 3 }]);
});

test('letters are read and emptied by whom they are for, once, and only empty ones are thrown away', async () => {
  const potions = countOf(anna, ItemId.staminaPotion);
  sendLetter(game, anna.role, '奖励', '恭喜', [{ id: ItemId.staminaPotion, num: 2 }]);
  sendLetter(game, anna.role, '通知', '明天见');
  // The newest letter comes first, so the note stands before the prize although it was sent after
  // it.
  const [note, prize] = lettersOf(anna);
  // Ben has no letter with this id, so he must not be shown any content.
  await ask(ben, MailRequest.open, prize.id + 10);
  await ask(ben, MailRequest.claim, prize.id + 10);
  expect(heard.get('ben')!.some((message) => message instanceof Msg.youjianjutineirong)).toBe(false);

  await ask(anna, MailRequest.open, note.id);
  await ask(anna, MailRequest.open, prize.id);
  // Both letters have been read by now, but only the note is empty. The prize stays, and so does
  // the letter Anna had from the start.
  await ask(anna, MailRequest.removeRead);
  expect(lettersOf(anna).map(({ title }) => title)).toEqual(['奖励', expect.anything()]);
  for (let i = 0; i < 2; i++) await ask(anna, MailRequest.claimAll);
  await ask(anna, MailRequest.claim, prize.id);
  // Two potions come from the prize and two from the letter that was there before. Claiming again
  // and again adds nothing.
  expect(countOf(anna, ItemId.staminaPotion)).toBe(potions + 4);
  // Claiming also marks a letter as read, so the one that was never opened can go too.
  await ask(anna, MailRequest.removeRead);
  expect(last(anna, Msg.youjianhuibao).sj).toEqual([]);
});

test('what has left a letter never comes out of it twice, also when the next thing in it is broken', async () => {
  const potions = countOf(anna, ItemId.staminaPotion);
  // The potion comes first, so it has already been handed over when the turn comes to the thing
  // with the impossible id.
  const things = [ItemId.staminaPotion, 99_999_999 as ItemId].map((id) => ({ id, num: 1 }));
  sendLetter(game, anna.role, '奖励', '恭喜', things);
  const [{ id }] = lettersOf(anna);
  // A failing claim is ignored here, since only the number of potions counts afterwards.
  for (let i = 0; i < 2; i++) await ask(anna, MailRequest.claim, id).catch(() => {});
  expect(countOf(anna, ItemId.staminaPotion)).toBe(potions + 1);
});

test('a private line reaches both, a townsperson answers it, and nobody hears it who is away', async () => {
  const talk = (name: string) => game.answer(anna, new Msg.liaotianfasong({ type: 2, name, text: '你好' }));
  await talk('ben');
  for (const player of [anna, ben]) expect(last(player, Msg.liaotianfasongRETsiliao).text).toBe('你好');
  const { name } = townspeople[3];
  await talk(name);
  // Ten seconds are enough for the townsperson's answer.
  clock.advance(minute / 6);
  expect(last(anna, Msg.liaotianfasongRETsiliao)).toMatchObject({ name, soname: 'anna' });
  game.leave(ben);
  await talk('ben');
  // With Ben away, Anna gets a message of another class in place of her own line.
  expect(last(anna, Msg.liaotianfasongRET)).toMatchObject({ name: 'ben', type: 100 });
});

test('nobody hears the same talk twice within an hour, also after the server has begun anew', () => {
  clock.advance(minute);
  // The tale of the lost ship comes first.
  expect(linesOf(anna)).toEqual([]);
  finishGuide(anna.role);
  clock.advance(50 * minute);
  const before = linesOf(anna);
  expect(before.length).toBeGreaterThan(100);
  expect(new Set(before).size).toBe(before.length);
  const { world } = game;
  game = createGame(clock, 5);
  // Only the world is handed to the new game, so what was said must be remembered there. The clone
  // shares no objects with the old game.
  game.world = structuredClone(world);
  anna = enter(anna.role);
  clock.advance(5 * minute);
  expect(linesOf(anna).length).toBeGreaterThan(8);
  // The list began anew when Anna entered, so it holds only new lines. None of them may be among
  // the last 30 from before.
  expect(linesOf(anna).filter((line) => before.slice(-30).includes(line))).toEqual([]);
});

test('others are seen as they are: what they wear and how strong that makes them', async () => {
  for (const [name, gear] of [
    ['ben', 2],
    [townspeople[30].name, 8],
  ] as const) {
    await game.answer(anna, new Msg.chakanwanjia({ name }));
    const { waiguan, zhanli, itemtab, sx } = last(anna, Msg.chakanwanjiaRet);
    expect([waiguan!.name, itemtab.length, sx.length]).toEqual([name, gear, 17]);
    // The attributes must add up to the power shown, with attribute 15 counting for a fifth of its
    // value.
    const sum = sx.reduce((all, { shuxingid, shuxingnum }) => all + shuxingnum / (shuxingid === 15 ? 5 : 1), 0);
    // Rounding moves each of the 17 attributes by at most a half, so a small difference is
    // allowed.
    expect(Math.abs(sum - zhanli)).toBeLessThan(17);
  }
});
