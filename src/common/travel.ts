import { MapId } from '../constants/maps';
import { CommonFunc } from '../framework/common';
import { SceneMgr } from '../framework/scenes';
import type { MessageName } from '../net/dispatch';
import { ask, send } from '../net/engine';
import { Msg } from '../net/messages';
import { isAwaited } from '../net/requests';
import type { Message } from '../net/schema';

/** Cells of the main city near the square. */
const square = [
  [59, 48],
  [62, 48],
  [63, 46],
  [59, 46],
  [57, 47],
];

/**
 * One way at a time: a place has been asked for, or is still to replace the one where the player is. Whoever taps again
 * then would see the same place load twice, or pay for a fight that he never sees.
 */
export function isUnderWay(): boolean {
  const { destination, curSceneName } = SceneMgr.Instance;
  const isLeaving = destination !== undefined && destination !== curSceneName;
  return isLeaving || isAwaited('mapmoveRet', 'guanqiajiangliRet', 'tiaozhanguankaRet');
}

/** A place or a fight may take the server longer than other answers. */
const grace = 1000;
const askForWay = (request: Message, ...answers: MessageName[]) => ask(request, answers, undefined, grace);

/** Asks the server for the way to another map. Its answer changes the scene. */
export function travel(to: { mapid: number; x?: number; y?: number }): void {
  if (!isUnderWay()) askForWay(new Msg.mapmove(to), 'mapmoveRet');
}

export function goToSquare(): void {
  const [x, y] = square[CommonFunc.randomInt(0, square.length - 1)];
  travel({ mapid: MapId.mainCity, x, y });
}

/** Whatever the fight is asked for with. Some are refused with a message of their own. */
export function goToFight(request: Message, ...refusals: MessageName[]): void {
  if (!isUnderWay()) askForWay(request, 'tiaozhanguankaRet', ...refusals);
}

/** Back into the main city from a map of its own. */
export function goToCityCentre(): void {
  travel({ mapid: MapId.mainCity, x: 61, y: 47 });
}

export function goToBossCamp(): void {
  travel({ mapid: MapId.bossCamp, x: 22, y: 44 });
}

export function goToTown(): void {
  if (!isUnderWay()) void SceneMgr.Instance.changeScene('InnerScene');
}

/** The second message's answer enters the idle scene. */
export function goToIdleMap(): void {
  if (isUnderWay()) return;
  send(new Msg.kuaisuzhaodou({ type: 1 }));
  askForIdleMap();
}

/** Also when another way is still open. */
export const askForIdleMap = () => askForWay(new Msg.guanqiajiangli(), 'guanqiajiangliRet');
