/*
 * Plays one hero, with a second client called bert, through shop, mailbox, friends, guild, cars
 * and seeds after the server control `terse` has been set to 1. Before that, `hearTips` starts a
 * list of floating lines inside the page, and at the end `hearEnd` moves the page's clock on and
 * hands that list back. The steps share one hero and run one after another, so each starts from
 * the screen and the wealth the last one left. Each step also checks its own result, through
 * `share`, the screen or the server's own hero.
 */
import { expect, test } from 'vitest';
import { countOf } from '../server/data/items';
import { TestClient } from '../server/testing/testClient';
import { Application } from '../src/constants/guild';
import { Currency } from '../src/constants/items';
import { FriendSendMsgType } from '../src/constants/people';
import { ShopTab } from '../src/constants/shop';
import type { Clock } from '../src/engine/clock';
import type { DialogMgr, ScreenName } from '../src/framework/dialogs';
import type { TipsManager } from '../src/framework/tips';
import { Msg } from '../src/net/messages';
import { begin, player, server, share } from './journey';

/**
 * Exists in the page, not in Node: only functions handed to `page.evaluate` may use it.
 */
declare const GF: { DialogMgr: typeof DialogMgr; TipsManager: typeof TipsManager; plainClock: Clock };
/**
 * The page's global list, there only once `hearTips` has run.
 */
declare const tips: string[];

const wheatSeed = 4010;
/** What it costs. */
const ore = 20;
/** A tab. */
const applications = 2;
/**
 * A pattern without an id; the test spreads it into three letters and numbers them.
 */
const letter = {
  title: '',
  from: '',
  text: '',
  sent: 0,
  isRead: false,
  things: [{ id: Currency.wood, num: 5 }],
  taken: [],
};

/**
 * Opens a screen directly, without the taps that lead there. Screen and data travel as one pair
 * because `evaluate` passes on a single argument. `void` drops the dialog's promise, so this
 * returns before the screen has to be ready.
 */
function open(screen: ScreenName, data?: number) {
  const show = ([screen, data]: [ScreenName, number?]) =>
    void GF.DialogMgr.Instance.showDialog(screen as 'DialogShop', null, data);
  return player.page.evaluate(show, [screen, data] as [ScreenName, number?]);
}

/** The same twice, which counts twice. */
async function shop() {
  // Read before the first purchase, as the check below compares against it.
  const { [Currency.diamond]: before } = share('wealth');
  await open('DialogShop', ShopTab.items);
  for (let i = 0; i < 2; i++) {
    await player.tap('DialogShop', 'goods[0].buy', 'PanelItem');
    await player.tap('DIaloggoumai1', 'buy');
    await player.tapAway('Dialogtongyonghuode');
  }
  // Two rounds at 20 each take 40, so 2000 diamonds become 1960. The wealth is read once and not
  // polled, so both purchases must have been booked by now.
  expect(before - share('wealth')[Currency.diamond]).toBe(2 * ore);
  await player.tap('DialogShop', 'close');
}

/**
 * Opens the first letter, deals with it, and then clears the list with the buttons below. The test
 * begins with three letters, and the poll waits until none is left in the stored state.
 */
async function emptyMailbox() {
  await open('DialogMail');
  await player.tap('DialogMail', 'n11[0]');
  await player.tap('DialogGetMail', 'n25');
  await player.tapAway('Dialogtongyonghuode');
  await player.tap('DialogGetMail', 'n11');
  for (const button of ['n13', 'n12', 'n12']) await player.tap('DialogMail', button);
  await expect.poll(() => share<{ letters: object[] }>('letters').letters).toEqual([]);
  await player.tap('DialogMail', 'n3');
}

/**
 * Needs the request that bert sends at the start of the test: the first row of the applications is
 * his.
 */
async function befriend() {
  await open('DialogFriend', applications);
  await player.tap('DialogFriend', 'n0[0].n16', 'PanelApplyFor');
  await player.tap('DialogFriend', 'n44');
  for (let i = 0; i < 2; i++) await player.tap('DialogFriend', 'n5', 'PanelFriends');
  await expect.poll(() => share('wealth')[Currency.friendship]).toBeGreaterThan(0);
  await player.tap('DialogFriend', 'n16');
}

/**
 * Founds a guild, lets bert in and removes him again. The steps depend on each other: bert can
 * only apply by name once the guild exists, and only a member can be kicked.
 */
async function leadGuild(bert: TestClient) {
  const openGuild = () => player.tap('DialogMain', 'n9.n27.n26');
  await openGuild();
  await player.tap('DialogJoinGuild', 'create');
  await player.write('DialogCreateGuild', 'name', 'Beacon');
  await player.tap('DialogCreateGuild', 'confirm');
  await player.tap('DialogGuild', 'editNotice');
  await player.write('DialogGaigonggao', 'text', 'Soup at eight');
  await player.tap('DialogGaigonggao', 'confirm');
  await player.tap('DialogGuild', 'donate');
  // Gives 10 diamonds twice. The emptied field marks the end of a round, so the second amount
  // isn't typed into a field that the first round has yet to clear.
  for (let i = 0; i < 2; i++) {
    await player.write('DialogJuanxian', 'diamonds.amount', '10');
    await player.tap('DialogJuanxian', 'diamonds.donate');
    await player.reads('DialogJuanxian', 'diamonds.amount', '');
  }
  await player.tap('DialogJuanxian', 'close');

  // Waits for bert's answer before the list of applications is opened, so that his row is in it.
  await bert.ask(new Msg.hanghuishengqing({ hanghuiname: 'Beacon', type: Application.apply }), Msg.hanghuishengqingret);
  await player.tap('DialogGuild', 'applications');
  await player.tap('DialogShenqingguanli', 'applicants[0].accept');
  await player.tap('DialogShenqingguanli', 'close');
  await player.reads('DialogGuild', 'members.value', '2');
  await player.tap('DialogGuild', 'memberList');
  // Row 0 is the other member; bert, who came second, is row 1.
  await player.tap('DialogGonghuichengyuan', 'members[1]');
  await player.tap('DialogGonghuichengyuan', 'menu.actions.kick');
  await player.tap('DialogGonghuichengyuan', 'close');
  await player.tap('DialogGuild', 'close');
  // The guild is opened afresh, so that the count, back from 2 to 1, and the notice are read from
  // a new screen.
  await openGuild();
  await player.reads('DialogGuild', 'members.value', '1');
  await player.reads('DialogGuild', 'notice', 'Soup at eight');
  await player.tap('DialogGuild', 'close');
}

/** The second tap is refused. */
async function sendCar() {
  await open('DialogResourcesTransport');
  await player.tap('DialogResourcesTransport', 'call.choose');
  for (let i = 0; i < 2; i++) await player.tap('DialogRefreshCar', 'choice.start');
  await player.tap('DialogRefreshCar', 'close');
  await player.tap('DialogResourcesTransport', 'close');
  // Opened again to read a fresh count. A hero of this level starts with 3 transports, so 2 means
  // that one car was counted; had the second tap counted too, it would be 1.
  await open('DialogResourcesTransport');
  await player.reads('DialogResourcesTransport', 'transports', '2');
  await player.tap('DialogResourcesTransport', 'close');
}

async function buySeeds() {
  // Takes the first player on the server, which has to be the hero on the screen and not bert;
  // `begin` therefore comes before bert enters.
  const [hero] = server.players.values();
  await open('DialogHomeStore');
  // The place is looked up once and then clicked three times with the bare mouse, so the clicks
  // follow each other without a new search between them.
  const { x, y } = await player.find('DialogHomeStore', 'n7[0].n5');
  for (let i = 0; i < 3; i++) await player.page.mouse.click(x, y);
  // Counts in the server's own hero, so all three clicks must have arrived there, not just shown
  // on the screen.
  await expect.poll(() => countOf(hero, wheatSeed)).toBe(3);
}

/** From now on, whatever floats up the screen is written down. */
function hearTips() {
  const tips: string[] = [];
  // `evaluate` keeps nothing between calls, so the list is hung on the page's global object, where
  // `hearEnd` finds it.
  Object.assign(globalThis, { tips });
  const { Instance } = GF.TipsManager;
  // The former method is kept and called with `Instance` as its `this`, which a detached method
  // would lose; the tips still appear as before.
  const add = Instance.addRichTips;
  Instance.addRichTips = (line) => {
    tips.push(line);
    add.call(Instance, line);
  };
}

/** So much later whoever still waits is told that the server is silent. */
function hearEnd() {
  // 8000 milliseconds on the page's clock, so the test doesn't have to sit through them.
  GF.plainClock.advance(8000);
  return tips;
}

test('where a server owes no answer, nobody waits for one', async () => {
  // Ids 1 to 3, in step with `last: 3` below.
  const letters = [1, 2, 3].map((id) => ({ ...letter, id }));
  const wealth = { [Currency.diamond]: 2000, [Currency.gold]: 100_000 };
  await begin({ lv: 62, shares: { wealth, letters: { last: 3, letters } } });
  const bert = await TestClient.enter(server, 'bert', { lv: 62 });
  // Sent without waiting for an answer; `befriend` accepts it later.
  bert.tell(new Msg.haoyoushengqing({ type: FriendSendMsgType.applyForAddFriend, name: 'anna' }));
  // Has to come before the first tap, as tips shown earlier are not in the list.
  await player.page.evaluate(hearTips);
  server.control.do('terse', 1);
  await shop();
  await emptyMailbox();
  await befriend();
  await leadGuild(bert);
  await sendCar();
  await buySeeds();
  // On an array `toContain` looks for an element equal to the whole text, so a longer line
  // containing it would not be noticed.
  expect(await player.page.evaluate(hearEnd)).not.toContain('服务器没有回应，请稍后再试');
  bert.close();
});
