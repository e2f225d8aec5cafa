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
import { NetEngine, send } from '../net/engine';
import { Msg } from '../net/messages';
import { ServerCfg } from './servers';

/** Milliseconds after which an answer is no longer expected. */
const answerLimit = 15000;

/** Runs `giveUp` if the server doesn't answer, so that no button stays locked. */
export function awaitAnswer(owner: object, giveUp: () => void) {
  plainClock.once(answerLimit, owner, giveUp);
}

export function answered(owner: object, giveUp: () => void) {
  plainClock.clear(owner, giveUp);
}

/** Some servers' schemas have a number here. */
export function isSuccess(ret: string | number) {
  return String(ret) === ServerCfg.SERVER_RET_SUCESS;
}

export function sendPreLogin() {
  send(new Msg.PreLogin({ preCheckCode: settings.preLoginCode }));
}

/** Enters the game with the account's hero, whom it returns. Without one it opens the creation of a hero. */
export async function enterGame(roles: Msg.jiaosexingxi[]) {
  model(DataLogin).setData(roles);
  const [role] = roles;
  void show(role ? 'DialogLoading' : 'DialogCreate');
  if (role) await playAs(role);
  return role as typeof role | undefined;
}

/** Enters the game with a role. The server's answer opens the first scene. */
export async function playAs(role: { name: string; sex: number; job: number; oid: string }) {
  model(DataChat).myName = role.name;
  model(DataPlayer).enterRole(role);
  const scene = SceneMgr.Instance.curScene!;
  await loadGame();
  // The connection was lost meanwhile, so the player has to log in again.
  if (scene.destroyed) return new Promise<never>(() => {});
  // The way into the first scene takes two answers. Leaving this scene also clears the timer.
  plainClock.once(2 * answerLimit, scene, offerRelogin);
  send(new Msg.gameready({ wanjiahao: 1 }));
  // So that it is known before the first tap whether this server echoes. Requests count from 1.
  NetEngine.Instance.callOut('0');
}

/** Otherwise the loading screen would stay for ever. The first scene itself may take longer to load. */
function offerRelogin() {
  if (!SceneMgr.Instance.loading) GameCommonFunc.offerRelogin('服务器没有回应');
}
