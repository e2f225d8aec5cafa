import { MapId } from '../constants/maps';
import { plainClock } from '../engine/clock';
import { TipsManager } from '../framework/tips';
import type { MessageName } from './dispatch';
import type { Msg } from './messages';
import type { Message } from './schema';

/** Milliseconds without answer and echo after which the player is told. */
const answerTimeout = 8000;
/** Milliseconds without any message after which `listen` asks for an echo. */
const echoTimeout = 3000;

interface Part {
  waits: boolean;
}

/** Takes no taps while it waits for an answer: a button, or the parts of the screen that the answer will change. */
export type Waiting = Part | readonly Part[];

export const partsOf = (waiting: Waiting = []): readonly Part[] => [waiting].flat();

/** A request that waits for its answer. */
export interface Request {
  /** Equal taps have equal texts. Empty for what is no tap. */
  readonly text: string;
  /** The names of possible answers. Empty if the server may only send the echo. */
  readonly answers: readonly MessageName[];
  readonly button?: Waiting;
  /** Milliseconds to go on waiting for the answer after the echo has come, unless the server has refused before. */
  grace?: number;
}

/** All open requests by the key of their echo, in the order in which the server answers. */
const open = new Map<string, Request>();
let asked = 0;
/** When the player was last told that the server doesn't answer. */
let toldAt = Number.NEGATIVE_INFINITY;
/** Without an echo nothing else tells that a request is over, so time has to. */
let hasEcho = false;
let isListening = false;

/** Whether a request waits for one of these answers. */
export const isAwaited = (...names: MessageName[]): boolean =>
  [...open.values()].some(({ answers }) => answers.some((answer) => names.includes(answer)));

/**
 * Whether the last open tap of this kind is equal to this one. What a screen asks for by itself doesn't count, or whoever opens
 * it anew could pay twice.
 */
export function isSecondTap({ text, answers }: Request): boolean {
  const isLike = (other: Request) =>
    other.text === text || (other.text !== '' && other.answers.some((answer) => answers.includes(answer)));
  return [...open.values()].findLast(isLike)?.text === text;
}

/** Opens a request. Returns the key for its echo. */
export function begin(request: Request): string {
  const key = String(++asked);
  open.set(key, request);
  updateButton(request);
  const begun = plainClock.now;
  plainClock.once(answerTimeout, request, () => {
    if (!hasEcho) end(key);
    tellSilence(begun);
  });
  return key;
}

/** Tells the player once for all requests made until then. */
function tellSilence(since: number): void {
  if (since < toldAt) return;
  toldAt = plainClock.now;
  TipsManager.Instance.addTips('服务器没有回应，请稍后再试');
}

/** For messages without an answer. If nothing at all arrives for a while, `callOut` asks for an echo. */
export function listen(callOut: () => void): void {
  if (isListening || !hasEcho) return;
  isListening = true;
  plainClock.clearAll(listen);
  plainClock.once(echoTimeout, listen, () => {
    if (isListening) callOut();
    isListening = false;
  });
}

/** Called with each message of the server, before its handlers. */
export function settle(message: Message): void {
  const name = message.$type.name as MessageName;
  isListening = false;
  if (name === 'qianduanshujuquRet') {
    hasEcho = true;
    comeBack((message as Msg.qianduanshujuquRet).id);
  } else if (open.size > 0 && !isDeparture(message)) {
    // A refusal says only in words what it is about.
    if (name === 'cuowutishi') [...open.values()][0].grace = 0;
    const answered = [...open].find(([, { answers }]) => answers.includes(name));
    if (answered) end(answered[0]);
  }
}

/** Tells that the hero has left the last map, not that the way to another one is open. */
const isDeparture = (message: Message) =>
  message.$type.name === 'mapmoveRet' && (message as Msg.mapmoveRet).mapid === MapId.none;

function comeBack(key: string): void {
  const request = open.get(key);
  if (request?.grace) {
    plainClock.clearAll(request);
    plainClock.once(request.grace, request, () => end(key));
  } else end(key);
}

/** Ends all requests when the connection has closed. */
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
  const waiting = new Set([...open.values()].flatMap((other) => partsOf(other.button)));
  for (const part of partsOf(button)) part.waits = waiting.has(part);
}
