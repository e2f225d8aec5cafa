import { MapId } from '../constants/maps';
import { plainClock } from '../engine/clock';
import { CommonFunc } from '../framework/common';
import { TipsManager } from '../framework/tips';
import { send } from '../net/engine';
import { Msg } from '../net/messages';

const patience = 15_000;

/** Cells of the main city near the square. */
const square = [
  [59, 48],
  [62, 48],
  [63, 46],
  [59, 46],
  [57, 47],
];

/** Asks the server for the way to another map. Its answer changes the scene. */
export function travel(to: { mapid: number; x?: number; y?: number }): void {
  endTravel();
  send(new Msg.mapmove(to));
  plainClock.once(patience, travel, giveUp);
}

export function goToSquare(): void {
  const [x, y] = square[CommonFunc.randomInt(0, square.length - 1)];
  travel({ mapid: MapId.mainCity, x, y });
}

/** The answer has come, or nobody waits for it any more. */
export function endTravel(): void {
  plainClock.clearAll(travel);
}

function giveUp(): void {
  TipsManager.Instance.addTips('前往的请求没有回应，请稍后再试');
}
