/*
 * Checks that a player gets into the game, or back into it, over a line that loses requests or is
 * cut. Each run opens a line in front of the client, lets a player come in through its address,
 * and collects whatever left him stuck along with the problems his page had. `play` loses chosen
 * requests during one start, while `cutAtRandom` cuts a running connection again and again. The
 * long runs share their work among several browsers through `each`, and take place only if ROUNDS
 * is set.
 */
import { expect, inject, test } from 'vitest';
import { draw, seededRandom } from '../server/framework/random';
import type { DialogMgr } from '../src/framework/dialogs';
import type { EventSystem } from '../src/framework/events';
import type { Button } from '../src/ui/button';
import { type Loss, openBadLine } from './badLine';
import { comeIn } from './insistent';
import { beAPhone } from './phone';
import { Player } from './player';

declare const GF: { DialogMgr: typeof DialogMgr; EventSystem: typeof EventSystem };

/** Only for a long run: how many requests are lost, each alone, and how many connections cut. */
const rounds = Number(process.env.ROUNDS ?? 0);
const atOnce = Number(process.env.BROWSERS ?? 3);
const isPage = (path: string) => path === '/';

const open = (address: string, phone?: string) => Player.open(address, phone ? beAPhone(phone) : undefined);

/** Whether the player comes into the game without loading the page again. */
async function play(name: string, isPhone: boolean, lose?: (path: string) => Loss) {
  // The page itself always gets through, whatever `lose` says, because without it no code would be
  // there to try again.
  const line = await openBadLine(inject('client'), (path) => (isPage(path) ? undefined : lose?.(path)));
  const player = await open(line.address, isPhone ? name : undefined);
  const isIn = await comeIn(player, name, 60);
  if (!isIn) await player.takePicture(`out/shots/lost-${name}.png`);
  await player.leave();
  await line.close();
  return { isIn, asked: [...line.asked], problems: player.problems };
}

/** The sources come in hundreds of files, of which a browser asks for none twice. */
const withBuiltClient = test.runIf(process.env.BUILT_CLIENT);

withBuiltClient.each([
  ['every request breaks off', 'ben', (): Loss => 'breaks off'],
  [
    'code and services hang',
    'cleo',
    (path: string) => (/(index-.*\.js|Main\.txt|List\.php)$/.test(path) ? 'hangs' : undefined),
  ],
  [
    'code that the start itself asks for breaks off',
    'dan',
    (path: string) => (/\/(browserAll|init)-.*\.js$/.test(path) ? 'breaks off' : undefined),
  ],
] as const)('a player comes in though %s at first', async (_, name, lose) => {
  expect(await play(name, true, lose)).toMatchObject({ isIn: true, problems: [] });
});

withBuiltClient('a page that a new version has replaced asks to be loaded anew', async () => {
  // Only the code of the screens is gone, so the start gets far enough to show the button that is
  // clicked below.
  const line = await openBadLine(inject('client'), (path) => (/\/screens-.*\.js$/.test(path) ? 'is gone' : undefined));
  const player = await open(line.address);
  await player.page.getByText('重新进入', { exact: true }).click();
  expect(await comeIn(player, 'jo', 60)).toBe(true);
  await player.leave();
  await line.close();
});

/** As many at a time as the machine bears. */
async function each<T>(items: T[], run: (item: T, worker: number) => Promise<void>) {
  const left = [...items];
  const work = async (_: unknown, worker: number) => {
    // All workers take from the same list. Nothing is awaited between looking and taking, so no
    // item is run twice. An undefined item would end a worker early.
    for (let item = left.shift(); item !== undefined; item = left.shift()) await run(item, worker);
  };
  // `Array.from` passes the index as second argument, which becomes the worker's number.
  await Promise.all(Array.from({ length: atOnce }, work));
}

test.runIf(rounds)('every request alone is lost once', { timeout: 3600_000 }, async () => {
  const [browser, phone] = [await play('dora', false), await play('emil', true)];
  // What only the phone asks for has to be lost on a phone; everything else is tried in a plain
  // browser.
  const services = phone.asked.filter((path) => !browser.asked.includes(path));
  // Each path gives two neighbouring cases, so ROUNDS=50 covers the first 25 paths in both ways.
  const cases = [...browser.asked, ...services].flatMap((path) =>
    (['breaks off', 'hangs'] as const).map((loss) => ({ path, loss, isPhone: services.includes(path) })),
  );
  const stuck: string[] = [];
  await each(cases.slice(0, rounds), async ({ path, loss, isPhone }, worker) => {
    // The worker's number is part of the name, so browsers running side by side never play the
    // same account.
    const { isIn, problems } = await play(`${isPhone ? 'fay' : 'gus'}${worker}`, isPhone, (one) =>
      one === path ? loss : undefined,
    );
    if (!isIn || problems.length > 0) stuck.push(`${path} ${loss}: ${isIn} ${problems}`);
  });
  console.log(`${cases.length} requests lost, ${stuck.length} without a way in`);
  expect(stuck).toEqual([]);
});

/** The player is on his way from one place to another, or back into the game after an earlier cut. */
async function cutAtRandom(seed: number, count: number, isSlow: boolean) {
  const name = `hal${seed}`;
  // Moments and places come from the seed, so a run that got stuck can be repeated with the same
  // choices.
  const random = seededRandom(seed * 7919);
  const line = await openBadLine(inject('client'));
  const player = await open(line.address);
  const stuck: string[] = [];
  await comeIn(player, name, 60);
  await player.page.evaluate(endStory);
  // The event sent above takes effect at the next login, so he is cut off once and comes in again
  // before the rounds begin.
  line.cut();
  await player.page.waitForTimeout(500);
  await comeIn(player, name, 60);
  if (isSlow) line.slowDown(3000);
  for (let i = 0; i < count; i++) {
    const moment = random() * 6000;
    // The timer starts before he moves, so the cut can fall anywhere on his way, up to 6 seconds
    // from now.
    const cut = new Promise<void>((done) => setTimeout(() => done(line.cut()), moment));
    if (i % 2 === 0) await player.page.evaluate(goElsewhere, draw(places, random));
    else {
      line.cut();
      // In every other round he is already coming back when the second cut falls. With a moment of
      // 3000 ms he gets 3 seconds for it, and needn't succeed.
      await comeIn(player, name, moment / 1000);
    }
    // The step above may be done sooner, and the check below means nothing until the cut has
    // happened.
    await cut;
    // Until the page has heard of it.
    await player.page.waitForTimeout(500);
    if (await comeIn(player, name, 90)) continue;
    stuck.push(`${i}: cut after ${Math.round(moment)} ms`);
    await player.takePicture(`out/shots/cut-${name}-${i}.png`);
    // A fresh page, so that one failure doesn't spoil the rounds that follow.
    await player.page.reload();
  }
  await player.leave();
  await line.close();
  return [...stuck, ...player.problems];
}

/** From the next login on there are places to go to. */
function endStory() {
  GF.EventSystem.Instance.GuideEvent.dispatch('OneGuideComplete', { guideid: 16 });
}

const places = ['n14.n0', 'n14.n1', 'n12.n0', 'n12.n1'];

/**
 * Runs in the page, so it can use only its argument and the page's globals. If the button isn't
 * there, nothing is clicked and the cut finds him where he is.
 */
function goElsewhere(path: string) {
  const button = GF.DialogMgr.Instance.getElemenmt('DialogMain', undefined, path);
  (button as Button | null)?.click();
}

test('whoever loses the connection at any moment comes back', async () => {
  expect(await cutAtRandom(1, 3, false)).toEqual([]);
});

test.runIf(rounds)(
  'connections cut at random moments, a third of them on a slow line',
  { timeout: 3600_000 },
  async () => {
    // Rounded up: ROUNDS=10 gives 4 for each of the three seeds, 12 in all.
    const share = Math.ceil(rounds / 3);
    const stuck: string[] = [];
    await each([2, 3, 4], async (seed) => {
      // Seed 4 is the one on the slow line. Each seed also makes its own player name, so the three
      // can run side by side.
      stuck.push(...(await cutAtRandom(seed, share, seed === 4)));
    });
    console.log(`${3 * share} connections cut, ${stuck.length} without a way back`);
    expect(stuck).toEqual([]);
  },
);
