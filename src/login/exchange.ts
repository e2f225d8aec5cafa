import { GameCommonFunc } from '../common/game';
import { loadGame } from '../common/packages';
import { settings } from '../constants/settings';
import { DataChat } from '../data/chat/chat';
import { DataLogin } from '../data/login/login';
import { DataPlayer } from '../data/player/player';
import { plainClock } from '../engine/clock';
import { model } from '../framework/data';
import { show } from '../framework/dialogs';
import { SceneMgr } from '../framework/scenes';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import { ServerCfg } from './servers';

/** A server that has not answered by then won't. */
const answerLimit = 15000;

/** Runs `giveUp` when the server stays silent, so that no button is locked for good. */
export function awaitAnswer(owner: object, giveUp: () => void) {
  plainClock.once(answerLimit, owner, giveUp);
}

export function answered(owner: object, giveUp: () => void) {
  plainClock.clear(owner, giveUp);
}

export function isSuccess(ret: string) {
  return ret === ServerCfg.SERVER_RET_SUCESS;
}

export function sendPreLogin() {
  send(new Msg.PreLogin({ preCheckCode: settings.preLoginCode }));
}

/** The account's hero enters the game; without one he is made first. Tells who it is. */
export async function enterGame(roles: Msg.jiaosexingxi[]) {
  model(DataLogin).setData(roles);
  const [role] = roles;
  void show(role ? 'DialogLoading' : 'DialogCreate');
  if (role) await playAs(role);
  return role as typeof role | undefined;
}

/** Takes a role into the game; the answer leads to the first scene. */
export async function playAs(role: { name: string; sex: number; job: number; oid: string }) {
  model(DataChat).myName = role.name;
  model(DataPlayer).enterRole(role);
  const scene = SceneMgr.Instance.curScene!;
  await loadGame();
  // After a lost connection this is over: the next login is another one.
  if (scene.destroyed) return new Promise<never>(() => {});
  send(new Msg.gameready({ wanjiahao: 1 }));
  // The next scene ends this one, and the waiting with it.
  awaitAnswer(scene, offerRelogin);
}

/** The loading screen would stay for ever. */
function offerRelogin() {
  GameCommonFunc.offerRelogin('服务器没有回应');
}
