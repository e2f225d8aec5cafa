import type { Page } from 'playwright-core';
import { expect, onTestFinished } from 'vitest';
import type { Role } from '../server/framework/accounts';
import type { Wanted } from '../server/login/login';
import { openServer, type TestServer } from '../server/testing/testServer';
import type { DialogMgr } from '../src/framework/dialogs';
import { playOn } from './ownLine';
import { Player } from './player';

declare const GF: { DialogMgr: typeof DialogMgr };

/** Of the journey that is under way. */
export let player: Player;
/** His own, whose clock may be moved on: `server.control.do('advance', 60_000)`. */
export let server: TestServer;

interface Hero extends Wanted {
  /** What features of the server keep about him already: `{ progress: { stage: 20 } }`. */
  shares?: Record<string, object>;
}

interface Opening {
  /** Sees the page before it opens. */
  prepare?: (page: Page) => Promise<void>;
  /** The browser's. */
  flags?: string[];
}

const heroes = new Map<string, Role>();

/** Begins a journey with a ready hero, anna, in the game. */
export async function begin(hero?: Hero): Promise<void> {
  await openGame();
  await makeHero('anna', hero);
  await enter('anna');
}

/** Begins one at the login screen. Whatever the journey comes to, its end looks for errors that nobody caught in the page. */
export async function openGame({ prepare, flags }: Opening = {}): Promise<void> {
  server = await openServer();
  onTestFinished(() => server.close());
  const prepareAll = async (page: Page) => {
    await playOn(page, server.port);
    await prepare?.(page);
  };
  player = await Player.open('', prepareAll, flags);
  player.onLeap = (ms) => {
    if (!server.clock.isHeld) server.clock.advance(ms);
  };
  onTestFinished(async () => {
    await player.leave();
    expect(player.problems).toEqual([]);
  });
}

/** An account with a hero who has left the guide behind him. */
export async function makeHero(account: string, { shares = {}, ...wanted }: Hero = {}): Promise<Role> {
  const role = await server.makeHero(account, wanted);
  heroes.set(account, role);
  for (const [feature, kept] of Object.entries(shares)) Object.assign((role.shares[feature] ??= {}), kept);
  return role;
}

export async function enter(account: string): Promise<void> {
  await player.logIn(account);
  await player.sees('DialogMain');
}

/** Somebody else, in a browser of his own, who is ready already. */
export async function meet(account: string): Promise<Player> {
  const other = await Player.open('', (page) => playOn(page, server.port));
  other.onLeap = player.onLeap;
  onTestFinished(async () => {
    await other.leave();
    expect(other.problems).toEqual([]);
  });
  await other.logIn(account);
  await other.sees('DialogMain');
  return other;
}

/** What a feature of the server keeps about him. */
export const share = <T = Record<string, number>>(feature: string, account = 'anna') =>
  heroes.get(account)!.shares[feature] as T;

/** Wins in a moment, or runs away. */
export async function fight(wins = true) {
  await player.isIn('BattleScene');
  if (wins) {
    await player.until('the end', () => !GF.DialogMgr.Instance.dialogVisiable('DialogFight'), undefined);
  } else server.control.do('flee');
}
