import type { CDPSession, Page } from 'playwright-core';
import { tables } from '../content/tables/tables';
import { draw, seededRandom } from '../server/framework/random';
import { openServer, type TestServer } from '../server/testing/testServer';
import { SceneType } from '../src/constants/battles';
import { Currency } from '../src/constants/items';
import { MapId } from '../src/constants/maps';
import type { DialogMgr } from '../src/framework/dialogs';
import { openBadLine } from './badLine';
import { comeIn } from './insistent';
import { Player } from './player';
import { count, look, type Spot, type View } from './surroundings';

declare const GF: { DialogMgr: typeof DialogMgr };

type Line = Awaited<ReturnType<typeof openBadLine>>;

const account = 'anna';
const gear = Object.keys(tables.itemJson)
  .map(Number)
  .filter((id) => tables.itemJson[id].position);
/** What he has on him, by his seed: next to nothing, a full bag, or all that he could want. */
const purses = [
  [{ id: Currency.gold, num: 1 }],
  gear.slice(0, 50).map((id) => ({ id, num: 1 })),
  [Currency.gold, Currency.diamond, Currency.wood, Currency.stone, Currency.honour].map((id) => ({ id, num: 1e7 })),
];

/** What he types, or pastes, where something can be written. */
const texts = [
  ...[
    '',
    ' ',
    '0',
    '-1',
    '007',
    '99999999999999999999',
    '1e9',
    '3.5',
    '晚上好',
    '我'.repeat(200),
    'wordwithoutend'.repeat(30),
  ],
  ...['🐱🌊'.repeat(20), `"'&;{0}%s\\`, '<b>[color=#ff0000]红', '\u202eabc\u200b'],
];
/** Screens up to that layer are the ground on which all others open. */
const ground = 25;
/** From that one on they only cover the others for a moment. */
const veils = 90;
/** After so many taps on a screen he mostly looks for the way out. */
const boredAfter = 80;
/** What a lost request leaves in the console, and what the game notes there in red without need, such as its build. */
const harmless =
  /Failed to load resource|WebSocket connection|net::ERR|Could not load|触发引导|弹出引导|单步引导完成|登录错误|连接服务器失败|^\d{12}$/;
const troubles = ['cut', 'hang', 'slow', 'cut and hang', 'double'] as const;

/** Buttons that lead from the first scene to where he may begin, or orders to the server. */
const beginnings = [
  ['DialogMain n14.n1'],
  ['DialogMain n14.n0', 'DialogInnerCity n46.n0'],
  [`travel ${MapId.skyAdventure}`],
  ['DialogMain n9.n27.n26'],
  ['DialogMain n14.n0'],
  [`fight ${SceneType.common}`],
  [`travel ${MapId.bossCamp}`],
  [`travel ${MapId.mine}`],
  [],
  [`travel ${MapId.battleground}`],
  [`travel ${MapId.monsterForest}`],
];

/** After so many taps, and as many seconds, something should have changed. */
const patience = { taps: 40, seconds: 60 };
/** Nobody needs so many to find the way out of a screen. */
const mostTaps = 250;

/**
 * Taps whatever can be tapped, mostly what he has not tapped yet, while his line to the game dies, hangs or slows down now
 * and then. He plays for somebody who wants to know what breaks: `faults` tells it, and `tell` hears of each step.
 */
export class Restless {
  readonly faults: string[] = [];
  private readonly random: () => number;
  /** How often he has tapped each control, whichever row it stood in. */
  private readonly taps = new Map<string, number>();
  private readonly visits = new Map<string, number>();
  /** The controls after whose tap a screen was gone. */
  private readonly exits = new Map<string, Set<string>>();
  private readonly steps: string[] = [];
  private readonly known = new Set<string>();
  private same = { view: '', taps: 0, since: 0 };
  private stay = { screen: '', taps: 0 };
  private begun = 0;
  private nextTrouble = 0;
  private devTools?: CDPSession;

  private constructor(
    private readonly player: Player,
    private readonly line: Line,
    private readonly server: TestServer,
    private readonly seed: number,
    private readonly tell: (line: string) => void,
  ) {
    this.random = seededRandom(seed * 7919);
    player.page.on('popup', (page) => void page.close());
    player.page.on('console', (message) => {
      const text = message.text();
      const isError = message.type() === 'error' || text.includes('color: red');
      if (isError && !harmless.test(text)) this.complain('console', text);
    });
  }

  /** On a server of his own. The client is the one at that address; `flags` are the browser's. */
  static async open(
    client: string,
    seed: number,
    tell: (line: string) => void = () => {},
    flags?: string[],
  ): Promise<Restless> {
    const server = await openServer();
    const { shares } = await server.makeHero(account, { lv: 66, things: purses[seed % purses.length] });
    if (seed % purses.length === 0)
      for (const money of Object.keys(shares.wealth)) Object.assign(shares.wealth, { [money]: 0 });
    const line = await openBadLine(client, undefined, server.port);
    const prepare = async (page: Page) => {
      // Code that names its functions looks for this helper in the page too.
      await page.addInitScript('globalThis.__name = (fn) => fn');
      await page.addInitScript(bringTimeToHand);
    };
    const player = await Player.open(line.address, prepare, flags);
    player.onLeap = (ms) => server.clock.advance(ms);
    return new Restless(player, line, server, seed, tell);
  }

  async leave(): Promise<void> {
    await this.player.leave();
    await this.line.close();
    await this.server.close();
  }

  /** For so long, in real time. Each time he begins elsewhere. */
  async play(seconds: number): Promise<void> {
    const end = Date.now() + seconds * 1000;
    await this.comeBack();
    await this.begin(beginnings[(this.seed + this.begun++) % beginnings.length]).catch((error) =>
      this.report('stuck', String(error)),
    );
    while (Date.now() < end) {
      try {
        await this.step();
      } catch (error) {
        // The page may be loading anew.
        this.note(`? ${String(error).split('\n')[0]}`);
        await this.player.page.waitForTimeout(500);
      }
      for (const problem of this.player.problems.splice(0)) await this.report('uncaught', problem);
    }
  }

  /** With a new connection, which ends every screen: so the figures of two moments can be compared. */
  async measure(): Promise<ReturnType<typeof count> & { heap: number }> {
    this.line.cut();
    await this.player.page.waitForTimeout(500);
    await this.comeBack();
    // Until it has given up what nobody looks at any more.
    for (let i = 0; i < 15; i++) {
      await this.player.page.evaluate(() => skip(10_000));
      this.player.onLeap(10_000);
    }
    this.devTools ??= await this.player.page.context().newCDPSession(this.player.page);
    await this.devTools.send('HeapProfiler.collectGarbage');
    const { usedSize } = await this.devTools.send('Runtime.getHeapUsage');
    return { heap: Math.round(usedSize / 1e5) / 10, ...(await this.player.page.evaluate(count)) };
  }

  /** Something that went wrong elsewhere, such as on the server, while he played. */
  complain(kind: string, text: string): void {
    void this.report(kind, text);
  }

  private async begin(buttons: readonly string[]): Promise<void> {
    for (const button of buttons) {
      this.note(`begins with ${button}`);
      const [what, where] = button.split(' ');
      if (Number(where)) this.server.control.do(what, Number(where));
      else await this.player.tap(what, where);
    }
  }

  private async step(): Promise<void> {
    this.makeTrouble();
    const view = await this.player.page.evaluate(look, texts);
    for (const text of view.nonsense) await this.report('nonsense', text);
    if (view.isOut) {
      this.note('comes back');
      await this.comeBack();
      return;
    }
    await this.checkForLife(view);
    const isCovered = view.spots.some(({ layer }) => layer >= veils);
    if (!isCovered || this.random() < 0.1) await this.touch(this.choose(view));
    await this.player.wait(this.random() * 1200);
  }

  private makeTrouble(): void {
    const now = Date.now();
    this.nextTrouble ||= now + 20_000;
    if (now < this.nextTrouble) return;
    this.nextTrouble = now + 45_000 + this.random() * 60_000;
    const trouble = draw(troubles, this.random);
    this.note(`the line: ${trouble}`);
    const ms = 1000 + this.random() * 12_000;
    const { control } = this.server;
    control.do('delay', trouble === 'slow' ? ms / 6 : 0);
    control.do('repeat', trouble === 'double' ? 1 : 0);
    if (/hang/.test(trouble)) this.line.hang(ms);
    // In the middle of what he does next.
    if (/cut/.test(trouble)) setTimeout(() => this.line.cut(), this.random() * 3000);
  }

  private async comeBack(): Promise<void> {
    if (await comeIn(this.player, account, 120)) return;
    await this.report('stuck', 'there is no way back into the game');
    await this.player.page.reload();
    await comeIn(this.player, account, 120);
  }

  private async checkForLife({ scene, screens, spots }: View): Promise<void> {
    // Not the screens that take no taps: some come and go by themselves.
    const view = [scene, ...spots.filter(({ screen }) => screen !== scene).map(nameOf)].join();
    const isSame = view === this.same.view;
    this.same = isSame ? { ...this.same, taps: this.same.taps + 1 } : { view, taps: 0, since: Date.now() };
    const seconds = (Date.now() - this.same.since) / 1000;
    const isStuck = seconds > patience.seconds && (this.same.taps > patience.taps || spots.length === 0);

    const screen = spots.find(({ layer }) => layer > ground)?.screen ?? '';
    this.stay = { screen, taps: screen === this.stay.screen ? this.stay.taps + 1 : 0 };
    const isCaught = screen !== '' && this.stay.taps > mostTaps;
    if (!isStuck && !isCaught) return;

    const where = `${scene}: ${screens.join(', ')}`;
    await this.report('stuck', isStuck ? `nothing changes in ${where}` : `no way out of ${where}`);
    this.same.since = Date.now();
    this.stay.taps = 0;
    await this.player.page.reload();
  }

  /** Whatever he has tapped least. Where he has been for long, what led out before. */
  private choose({ spots }: View): Spot | undefined {
    const [top] = spots;
    if (!top || this.random() < 0.04) return undefined;
    const isBored = this.random() < Math.min((this.visits.get(top.screen) ?? 0) / boredAfter, 0.7);
    const exits = isBored ? spots.filter((spot) => this.exits.get(spot.screen)?.has(nameOf(spot))) : [];
    if (exits.length > 0) return draw(exits, this.random);
    const countOf = (spot: Spot) => this.taps.get(nameOf(spot)) ?? 0;
    const fewest = Math.min(...spots.map(countOf));
    const rest = this.random() < 0.75 ? spots.filter((spot) => countOf(spot) <= fewest + 1) : spots;
    return draw(rest, this.random);
  }

  private async touch(spot: Spot | undefined): Promise<void> {
    const { page } = this.player;
    const { x, y } = spot ?? { x: this.random() * 1136, y: this.random() * 640 };
    const name = spot ? nameOf(spot) : 'anywhere';
    const luck = this.random();
    const way = luck < 0.82 ? 'taps' : luck < 0.9 ? 'taps twice' : luck < 0.95 ? 'drags' : 'holds';
    this.note(`${way} ${spot?.screen ?? ''} ${spot?.path ?? `${Math.round(x)},${Math.round(y)}`} ${spot?.title ?? ''}`);
    this.taps.set(name, (this.taps.get(name) ?? 0) + 1);
    if (spot) this.visits.set(spot.screen, (this.visits.get(spot.screen) ?? 0) + 1);
    await page.mouse.move(x, y);
    await page.mouse.down();
    if (way === 'drags') {
      await page.mouse.move(x + (this.random() - 0.5) * 500, y + (this.random() - 0.5) * 400, { steps: 4 });
    } else await page.waitForTimeout(way === 'holds' ? 900 : 30);
    await page.mouse.up();
    if (way === 'taps twice') await page.mouse.click(x, y, { delay: 20 });
    if (spot?.isInput) await this.write();
    if (!spot || spot.layer <= ground) return;
    const isOpen = await page.evaluate((name) => GF.DialogMgr.Instance.dialogVisiable(name), spot.screen);
    if (isOpen) return;
    const exits = this.exits.get(spot.screen) ?? new Set();
    this.exits.set(spot.screen, exits.add(name));
  }

  private async write(): Promise<void> {
    const { keyboard } = this.player.page;
    const text = draw(texts, this.random);
    this.note(`writes ${text.slice(0, 30)}`);
    await keyboard.press('ControlOrMeta+a');
    await keyboard.insertText(text);
    if (this.random() < 0.5) await keyboard.press('Enter');
  }

  private note(step: string): void {
    this.steps.push(step);
    this.tell(step);
  }

  /** Once for each fault, with the way that led there and a picture. */
  private async report(kind: string, text: string): Promise<void> {
    const key = `${kind} ${text.split('\n').slice(0, 3).join(' ').replace(/\d+/g, '#')}`;
    if (this.known.has(key)) return;
    this.known.add(key);
    const picture = `out/shots/restless-${this.seed}-${this.faults.length}.png`;
    const fault = `${kind}: ${text}\n  ${picture}, after\n    ${this.steps.slice(-12).join('\n    ')}`;
    this.faults.push(fault);
    this.tell(`FAULT ${fault}`);
    await this.player.takePicture(picture);
  }
}

/** Before the page loads: lets all its time run ahead, not only the game's. */
function bringTimeToHand() {
  const now = performance.now.bind(performance);
  let ahead = 0;
  performance.now = () => now() + ahead;
  const skip = (ms: number) => {
    ahead += ms;
    return new Promise(requestAnimationFrame);
  };
  Object.assign(globalThis, { skip });
}
declare const skip: (ms: number) => Promise<unknown>;

/** Rows of a list are alike. */
const nameOf = ({ screen, path }: Spot) => `${screen} ${path.replace(/\[\d+\]/g, '[]')}`;
