import { MapId } from '../constants/maps';
import { DataGuaiGuai } from '../data/pets/companions';
import { model } from '../framework/data';
import { DialogMgr, type ScreenName } from '../framework/dialogs';
import { Log } from '../framework/log';
import { SceneMgr, type SceneName } from '../framework/scenes';
import { ask, send } from '../net/engine';
import { Msg } from '../net/messages';
import { isAwaited } from '../net/requests';
import { GameCommonFunc } from './game';
import { isFighting } from './travel';

/** The scene of each map, and the screen from which the player enters it. */
const places: Record<number, { scene: SceneName; entrance?: ScreenName }> = {
  [MapId.mainCity]: { scene: 'MainCityScene' },
  [MapId.bossCamp]: { scene: 'BossScene', entrance: 'DialogWorldBossInfo' },
  [MapId.mine]: { scene: 'ResBattleScene', entrance: 'DialogEnterResBattle' },
  [MapId.skyAdventure]: { scene: 'SkyAdventureScene', entrance: 'DialogSkyAdventureEnter' },
  [MapId.monsterForest]: { scene: 'MonsterForestScene', entrance: 'DialogGuaiGuaiForest' },
  [MapId.battleground]: { scene: 'ZhanchangScene', entrance: 'DialogJRzhanchang' },
};

export class MainCityCMD {
  /** The server has let the player onto a map, or off the last one. */
  static mapmoveRet(msg: Msg.mapmoveRet) {
    const place = places[msg.mapid];
    if (msg.mapid === MapId.sceneless) send(new Msg.sceneready());
    else if (!place && msg.mapid) Log.error(`没有这张地图  ${msg.mapid}`);
    if (!place) return;
    const { scene, entrance } = place;
    // The player is on the way there already, has to fight first, or has asked for another place since.
    if (SceneMgr.Instance.destination === scene || isFighting() || isAwaited('mapmoveRet')) return;
    if (entrance) DialogMgr.Instance.destroyDialog(entrance);
    if (msg.mapid !== MapId.mainCity) GameCommonFunc.hideDialogMain();
    void SceneMgr.Instance.changeScene(scene, msg);
  }

  /** Also comes in the forest itself, after each catch. Whoever has paid is led there, wherever he was going. */
  static enterMonsterForest(msg: Msg.guaiguaisenlinjinruret) {
    model(DataGuaiGuai).refreshForestData(msg);
    if (SceneMgr.Instance.curSceneName !== 'MonsterForestScene')
      ask(new Msg.mapmove({ mapid: MapId.monsterForest }), 'mapmoveRet');
  }
}
