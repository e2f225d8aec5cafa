import { MapId } from '../constants/maps';
import { DataBattle } from '../data/battle';
import { CommonFunc } from '../framework/common';
import { model } from '../framework/data';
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
 * Whether the player is on the way to another place already. Another request would load a place twice, or pay for a
 * fight that the player never sees.
 */
export function isUnderWay(): boolean {
  const { destination, curSceneName } = SceneMgr.Instance;
  const isLeaving = destination !== undefined && destination !== curSceneName;
  return isLeaving || isAwaited('mapmoveRet', 'guanqiajiangliRet', 'tiaozhanguankaRet');
}

/**
 * Whether the player is in a fight, or on the way there. Until its result has come, no other answer leads away from it: the
 * player had asked for that before.
 */
export function isFighting(): boolean {
  const { destination, curSceneName } = SceneMgr.Instance;
  const { battleResult, mazeResult } = model(DataBattle);
  return (destination ?? curSceneName) === 'BattleScene' && !battleResult && !mazeResult;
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

/** Sends any request that starts a fight. `refusals` are the messages by which the server may refuse this one. */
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

/** The answer to the second message enters the idle scene. */
export function goToIdleMap(): void {
  if (isUnderWay()) return;
  send(new Msg.kuaisuzhaodou({ type: 1 }), 'kuaisuzhaodouRet');
  askForIdleMap();
}

/** Asks even if the player is on the way to another place. */
export const askForIdleMap = () => askForWay(new Msg.guanqiajiangli(), 'guanqiajiangliRet');
