import { plainClock } from '../engine/clock';
import { TipsManager } from '../framework/tips';
import type { MessageName } from './dispatch';

const patience = 8000;
/** Whatever they are about, they say only in words for the player. */
const refusals = ['cuowutishi', 'LuaError'];
/** Whoever is in the game gets this answer at any time. */
export const echo = 'qianduanshujuquRet';
const untilEcho = 3000;

/** Something that the player has asked for and waits for. */
export interface Request {
  /** Equal ones read the same. */
  readonly text: string;
  /** One of them comes. */
  readonly answers: readonly MessageName[];
  /** It takes no taps meanwhile. */
  readonly button?: { enabled: boolean };
}

/** In the order asked, which is the one in which the server answers. */
let open: Request[] = [];
let hasEcho = false;
let isListening = false;

/** Whether such an answer is still to come. */
export const isAwaited = (...names: MessageName[]): boolean =>
  open.some(({ answers }) => answers.some((answer) => names.includes(answer)));

/** Answers whether it is more than a second tap. */
export function begin(request: Request): boolean {
  const last = open.findLast(({ answers }) => answers[0] === request.answers[0]);
  if (last?.text === request.text) return false;
  open.push(request);
  if (request.button) request.button.enabled = false;
  plainClock.once(patience, request, fallSilent);
  return true;
}

/** Some messages have no answer; but when nothing at all comes back, it is time to call out. */
export function listen(callOut: () => void): void {
  if (isListening || !hasEcho) return;
  isListening = true;
  plainClock.clearAll(listen);
  plainClock.once(untilEcho, listen, () => {
    if (isListening) callOut();
    isListening = false;
  });
}

/** Each message of the server, before anybody acts on it. */
export function settle(name: string): void {
  isListening = false;
  hasEcho ||= name === echo;
  if (open.length > 0)
    end(refusals.includes(name) ? open[0] : open.find(({ answers }) => answers.includes(name as MessageName)));
}

/** The connection is gone. */
export function forget(): void {
  hasEcho = false;
  isListening = false;
  giveUp();
}

function giveUp(): void {
  for (const request of open) end(request);
}

function end(request?: Request): void {
  if (!request) return;
  open = open.filter((other) => other !== request);
  plainClock.clearAll(request);
  if (request.button) request.button.enabled = true;
}

function fallSilent(): void {
  giveUp();
  TipsManager.Instance.addTips('服务器没有回应，请稍后再试');
}
