import { DataGuaiGuai } from '../data/pets/companions';
import { model } from '../framework/data';
import { DialogMgr } from '../framework/dialogs';
import { SceneMgr, type SceneName } from '../framework/scenes';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import { GameCommonFunc } from './game';
import { endTravel, travel } from './travel';

const mainCity = 1000;
const monsterForest = 2000001;
/** A map without a scene of its own: the player is there at once. */
const storyMap = 20001;

/** The scene of each map, and the screen that led to it. */
const places: Record<number, { scene: SceneName; entrance?: string }> = {
  [mainCity]: { scene: 'MainCityScene' },
  2000: { scene: 'BossScene' },
  60001: { scene: 'ResBattleScene' },
  1000001: { scene: 'SkyAdventureScene', entrance: 'DialogSkyAdventureEnter' },
  [monsterForest]: { scene: 'MonsterForestScene', entrance: 'DialogGuaiGuaiForest' },
  300001: { scene: 'ZhanchangScene', entrance: 'DialogJRzhanchang' },
};

export class MainCityCMD {
  /** The server has let the player onto a map. */
  static mapmoveRet(msg: Msg.mapmoveRet) {
    endTravel();
    if (msg.mapid === storyMap) send(new Msg.sceneready());
    const place = places[msg.mapid];
    if (!place) return;
    const { scene, entrance } = place;
    if (entrance) DialogMgr.Instance.destroyDialog(entrance);
    if (msg.mapid !== mainCity && SceneMgr.Instance.has(scene)) GameCommonFunc.hideDialogMain();
    void SceneMgr.Instance.changeScene(scene, msg);
  }

  /** Also sent in the forest itself, whenever something was caught. */
  static enterMonsterForest(msg: Msg.guaiguaisenlinjinruret) {
    model(DataGuaiGuai).refreshForestData(msg);
    if (SceneMgr.Instance.curSceneName === 'MonsterForestScene') return;
    travel({ mapid: monsterForest });
  }
}
