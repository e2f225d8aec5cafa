import type { Container, WebGLRenderer } from 'pixi.js';
import { type Browser, errors, type Page, type Request } from 'playwright-core';
import { inject } from 'vitest';
import type { Clock } from '../src/engine/clock';
import type { DialogMgr } from '../src/framework/dialogs';
import type { SceneMgr } from '../src/framework/scenes';
import type { Button } from '../src/ui/button';
import type { AnyComponent, Component } from '../src/ui/component';
import type { Label } from '../src/ui/label';
import type { List } from '../src/ui/list';
import type { uiRoot } from '../src/ui/root';
import { launchBrowser } from '../tools/browser';

declare const GF: {
  DialogMgr: typeof DialogMgr;
  SceneMgr: typeof SceneMgr;
  gameClock: Clock;
  plainClock: Clock;
  stage: { renderer: WebGLRenderer };
  uiRoot: typeof uiRoot;
};

/** Only what never comes takes so long, also on a busy machine. */
const patience = 90_000;
/** So much of the game's time passes in a frame while he only waits. On a slow machine it has longer frames, too. */
const leap = 400;
/** Who taps twice at one place means the second tap only if he has had so long to look, also at a new scene. */
const aLook = 1000;

interface Point {
  readonly x: number;
  readonly y: number;
}

/** Plays in a real page, with real taps at the place where a control stands. */
export class Player {
  /** What went wrong in the page without anybody catching it. */
  readonly problems: string[] = [];
  private readonly loading = new Set<Request>();
  private lastTap: Point = { x: 0, y: 0 };
  /** Called when time has passed in the page ahead of all clocks, so that it also does elsewhere. */
  onLeap = (_ms: number): void => {};

  private constructor(
    private readonly browser: Browser,
    readonly page: Page,
  ) {
    page.setDefaultTimeout(patience);
    page.on('pageerror', (error) => this.problems.push(error.stack ?? error.message));
    page.on('request', (request) => this.loading.add(request));
    for (const end of ['requestfinished', 'requestfailed'] as const) {
      page.on(end as 'requestfinished', (request) => this.loading.delete(request));
    }
  }

  /**
   * `address` may be only what follows the client's, such as "?shell=iOS"; `prepare` sees the page before it opens; `flags` are the
   * browser's.
   */
  static async open(address = '', prepare?: (page: Page) => Promise<void>, flags?: string[]): Promise<Player> {
    const browser = await launchBrowser(flags);
    const page = await browser.newPage({ viewport: { width: 1136, height: 640 }, deviceScaleFactor: 0.4 });
    const player = new Player(browser, page);
    // First, so that `prepare` can still watch what would reach the graphics card.
    await page.addInitScript(closeEyes);
    await prepare?.(player.page);
    await player.page.goto(URL.canParse(address) ? address : new URL(address, inject('client')).href);
    await player.page.waitForFunction(() => 'GF' in globalThis);
    return player;
  }

  /** Without a panel's name the path starts at the screen. "goods[2].buy" is in the third cell of a list. */
  async tap(dialog: string, path: string, panel?: string): Promise<void> {
    await this.tapAt(await this.find(dialog, path, panel));
  }

  /** He has seen what is there now, also where he has tapped a moment ago. */
  async tapAt({ x, y }: Point): Promise<void> {
    const isSamePlace = Math.hypot(x - this.lastTap.x, y - this.lastTap.y) < 50;
    if (isSamePlace) await this.page.evaluate((ms) => GF.plainClock.advance(ms), aLook);
    await this.tapBlindly({ x, y });
  }

  /** Without a look at what is there now. */
  async tapBlindly({ x, y }: Point): Promise<void> {
    this.lastTap = { x, y };
    await this.page.mouse.click(x, y, { delay: 50 });
  }

  async write(dialog: string, path: string, text: string): Promise<void> {
    await this.tap(dialog, path);
    await this.page.keyboard.press('ControlOrMeta+a');
    await this.page.keyboard.type(text);
    await this.page.keyboard.press('Enter');
  }

  /** By the developers' login. A journey's heroes have the password that is there already. */
  async logIn(account: string, password = 'secret'): Promise<void> {
    await this.write('DialogLogin', 'account', account);
    await this.write('DialogLogin', 'pwd', password);
  }

  async sees(dialog: string): Promise<void> {
    await this.until(`the screen ${dialog}`, (name) => GF.DialogMgr.Instance.dialogVisiable(name), dialog);
  }

  /** Whatever a label or a button reads. */
  async reads(dialog: string, path: string, text: string, panel?: string): Promise<void> {
    const isThere = ([dialog, path, panel, text]: (string | undefined)[]) => {
      const control = GF.DialogMgr.Instance.getElemenmt(dialog!, panel, path!) as (Label & Button) | null;
      return control?.text === text || control?.title === text;
    };
    await this.until(`"${text}" at ${path} of ${panel ?? dialog}`, isThere, [dialog, path, panel, text]);
  }

  async isIn(scene: string): Promise<void> {
    const isThere = (name: string) => GF.SceneMgr.Instance.curSceneName === name && !GF.SceneMgr.Instance.loading;
    await this.until(`the scene ${scene}`, isThere, scene);
  }

  /** In the idle battle the main screen offers the next stage. */
  isOffered = (stage: number) => this.reads('DialogMain', 'n24.n7', `第${stage}关`);

  async challengeStage(): Promise<void> {
    await this.tap('DialogMain', 'n24.n7');
    await this.tap('DialogChallenge', 'n22');
    await this.sees('DialogFight');
  }

  /** In the main city, by way of the small map: to whoever has that trade. */
  async visit(trade: string): Promise<void> {
    await this.tap('DialogMain', 'n13.n0');
    await this.sees('DialogMap');
    await this.tapAt(await this.until(trade, rowOf, trade));
  }

  /** Goes on tapping until that screen is no longer there, as what rewards or talks wants it. */
  async tapAway(dialog: string): Promise<void> {
    await this.sees(dialog);
    const isOpen = (name: string) => GF.DialogMgr.Instance.dialogVisiable(name);
    while (await this.page.evaluate(isOpen, dialog)) await this.tapBlindly({ x: 300, y: 560 });
  }

  async leave(): Promise<void> {
    await this.browser.close();
  }

  /** The middle of a control, once it has come to rest there and no other screen takes the taps. */
  async find(dialog: string, path: string, panel?: string) {
    const place = ([dialog, path, panel]: (string | undefined)[]) => {
      const { Instance } = GF.DialogMgr;
      const [way, ...steps] = path!.split(/\[(\d+)\]\.?/);
      let control = Instance.getElemenmt(dialog!, panel, way) as AnyComponent | null | undefined;
      for (let i = 0; i < steps.length; i += 2) {
        const index = Number(steps[i]);
        const list = control as List | null | undefined;
        // Without scrolling, others hold controls in a row, too.
        control = (list?.reveal ? list.reveal(index) : list?.controls[index]) as AnyComponent | undefined;
        if (steps[i + 1]) control = control?.getChildByPath(steps[i + 1]) as AnyComponent | undefined;
      }
      if (!control?.enabled) return;
      for (let box: typeof control | undefined = control; box; box = box.parent)
        if (!box.visible || !box.touchable || box.waits) return;
      const { x, y } = control.localToStage(control.width / 2, control.height / 2);
      const { lastObjectRendered, events } = GF.stage.renderer;
      events.rootBoundary.rootTarget = lastObjectRendered;
      let top: Container | null = events.rootBoundary.hitTest(x, y);
      while (top && top.parent !== GF.uiRoot.node) top = top.parent;
      if (top && top !== Instance.getDlg(dialog!)!.root!.node) return;
      const picture = document.querySelector('canvas')!.getBoundingClientRect();
      const scale = picture.height / 640;
      return { x: picture.left + x * scale, y: picture.top + y * scale };
    };
    const name = `${path} of ${panel ?? dialog}`;
    for (let last = { x: Number.NaN, y: 0 }; ; ) {
      const now = await this.until(name, place, [dialog, path, panel]);
      if (Math.hypot(now.x - last.x, now.y - last.y) < 0.5) return now;
      last = now;
      await this.wait(100);
    }
  }

  /** Waits until the page's answer is a true one. */
  async until<T, A>(what: string, ask: (argument: A) => T, argument: A): Promise<NonNullable<T>> {
    try {
      const handle = await this.waitFor(this.page.waitForFunction(ask as never, argument));
      return (await handle.jsonValue()) as NonNullable<T>;
    } catch (error) {
      if (!(error instanceof errors.TimeoutError)) throw error;
      const picture = `out/shots/missing-${what.replace(/\W+/g, '-')}.png`;
      const there = await this.page.evaluate(look).catch(String);
      await this.takePicture(picture);
      throw new Error(`The player does not see ${what}, but ${there}. ${[picture, ...this.problems].join('\n')}`);
    }
  }

  /** Of the page as it is now, for whoever wants to know why he did not get on. */
  async takePicture(path: string): Promise<void> {
    try {
      await this.page.evaluate(openEyes);
      await this.page.screenshot({ path });
      await this.page.evaluate(closeEyes);
    } catch {
      // The page is gone.
    }
  }

  /** Nobody looks on while he waits, so the game's time runs ahead. Files take their own. */
  async wait(ms = leap): Promise<void> {
    for (let left = ms; left > 0; ) {
      if (this.loading.size > 0) {
        await pause(20);
        left -= 20;
      } else {
        await this.page.evaluate(leapAhead, Math.min(left, leap));
        this.onLeap(Math.min(left, leap));
        left -= leap;
      }
    }
  }

  private async waitFor<T>(what: Promise<T>): Promise<T> {
    let isOver = false;
    const end = () => {
      isOver = true;
    };
    await Promise.race([what.then(end, end), pause(50)]);
    // A page that loads anew has no time yet.
    while (!isOver) await this.wait().catch(() => pause(50));
    return what;
  }
}

/** Everything that the player sees, in words. */
export function look() {
  const shown = GF.uiRoot.controls.filter(({ visible }) => visible).map(({ name }) => name);
  return [GF.SceneMgr.Instance.curSceneName, ...shown].join(' ');
}

/** In real time. */
const pause = (ms: number) => new Promise<undefined>((done) => setTimeout(done, ms));

/** Before the page loads: no picture reaches the graphics card and nothing is drawn, for that is most of the work, and nobody looks on. */
function closeEyes() {
  const { prototype } = WebGL2RenderingContext;
  const { clear, drawArrays, drawElements, texImage2D, texSubImage2D } = prototype;
  const work = { clear, drawArrays, drawElements, texImage2D, texSubImage2D };
  // Without a name of its own: nothing that helps with names is in the page yet.
  for (const name of Object.keys(work)) Object.assign(prototype, { [name]: () => {} });
  Object.assign(globalThis, { work });
}
declare const work: object;

/** The graphics card is taken away and comes back: whoever draws gives it all pictures anew. */
async function openEyes() {
  Object.assign(WebGL2RenderingContext.prototype, work);
  const card = document.querySelector('canvas')!.getContext('webgl2')!.getExtension('WEBGL_lose_context')!;
  card.loseContext();
  await new Promise((done) => setTimeout(done));
  card.restoreContext();
  for (let i = 0; i < 3; i++) await new Promise(requestAnimationFrame);
}

/** With the next frame, so that whoever waits for something sees each moment. */
function leapAhead(ms: number) {
  return new Promise<void>((done) => {
    requestAnimationFrame(() => {
      GF.gameClock.advance(ms);
      done();
    });
  });
}

function rowOf(trade: string) {
  if (GF.DialogMgr.Instance.dialogVisiable('DialogLoadingDlg')) return;
  const list = GF.DialogMgr.Instance.getElemenmt('DialogMap', undefined, 'n142') as List;
  const rows = list.controls as Component<'xiaoditu.PersonRow'>[];
  const index = rows.findIndex((row) => row.getChild('title1').text === trade);
  if (index < 0) return;
  list.scrollTo(index);
  const row = rows[index];
  return row.localToStage(row.width / 2, row.height / 2);
}
