import { plainClock } from '../engine/clock';
import { TipsManager } from '../framework/tips';
import type { MessageName } from './dispatch';
import type { Msg } from './messages';
import type { Message } from './schema';

const answerTimeout = 8000;
const echoTimeout = 3000;

/** Something that the player has asked for and waits for. */
export interface Request {
  /** Equal ones read the same. */
  readonly text: string;
  /** One of them comes, unless the server refuses. Many requests have none. */
  readonly answers: readonly MessageName[];
  /** It takes no taps meanwhile. */
  readonly button?: { waits: boolean };
  /** So many milliseconds longer than the echo may its answer take. */
  readonly grace?: number;
}

/** In the order asked, which is the one in which the server answers; each under the key of its echo. */
const open = new Map<string, Request>();
let asked = 0;
/** When the player was told last that the line is silent. */
let toldAt = Number.NEGATIVE_INFINITY;
let hasEcho = false;
let isListening = false;

/** Whether such an answer is still to come. */
export const isAwaited = (...names: MessageName[]): boolean =>
  [...open.values()].some(({ answers }) => answers.some((answer) => names.includes(answer)));

/** Whether the same has been asked for already, and nothing since whose answer would take its place. */
export function isSecondTap({ text, answers }: Request): boolean {
  const isLike = (other: Request) => other.text === text || other.answers.some((answer) => answers.includes(answer));
  return [...open.values()].findLast(isLike)?.text === text;
}

/** Answers the key of the echo that has to follow it. */
export function begin(request: Request): string {
  const key = String(++asked);
  open.set(key, request);
  updateButton(request);
  const begun = plainClock.now;
  plainClock.once(answerTimeout, request, () => {
    end(key);
    tellSilence(begun);
  });
  return key;
}

/** Once for all that he had asked for until then. */
function tellSilence(since: number): void {
  if (since < toldAt) return;
  toldAt = plainClock.now;
  TipsManager.Instance.addTips('服务器没有回应，请稍后再试');
}

/** Behind what nobody waits for follows no echo; but when nothing at all comes back, it is time to call out. */
export function listen(callOut: () => void): void {
  if (isListening || !hasEcho) return;
  isListening = true;
  plainClock.clearAll(listen);
  plainClock.once(echoTimeout, listen, () => {
    if (isListening) callOut();
    isListening = false;
  });
}

/** Each message of the server, before anybody acts on it. */
export function settle(message: Message): void {
  const name = message.$type.name as MessageName;
  isListening = false;
  if (name === 'qianduanshujuquRet') {
    hasEcho = true;
    comeBack((message as Msg.qianduanshujuquRet).id);
  } else if (open.size > 0) {
    const answered = [...open].find(([, { answers }]) => answers.includes(name));
    if (answered) end(answered[0]);
  }
}

function comeBack(key: string): void {
  const request = open.get(key);
  if (request?.grace) {
    plainClock.clearAll(request);
    plainClock.once(request.grace, request, () => end(key));
  } else end(key);
}

/** The connection is gone. */
export function forget(): void {
  hasEcho = false;
  isListening = false;
  for (const key of open.keys()) end(key);
}

function end(key: string): void {
  const request = open.get(key);
  if (!request) return;
  open.delete(key);
  plainClock.clearAll(request);
  updateButton(request);
}

function updateButton({ button }: Request): void {
  if (button) button.waits = [...open.values()].some((other) => other.button === button);
}
