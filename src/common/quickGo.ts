import { GameEventType } from '../constants/events';
import { GotoEnum, Jump } from '../constants/functions';
import type { ObtainRow, StrongerRow, Town } from '../data/rows';
import { GameDBCfg } from '../data/tables';
import { gameClock } from '../engine/clock';
import { BaseData } from '../framework/data';
import { DialogMgr, show } from '../framework/dialogs';
import { raise } from '../framework/events';
import { Log } from '../framework/log';
import { SceneMgr } from '../framework/scenes';
import { TipsManager } from '../framework/tips';
import type { Msg } from '../net/messages';
import { GameCommonFunc } from './game';
import { isFighting, isUnderWay } from './travel';

const reachable: readonly Town[] = ['MainCityScene', 'AutoFightScene', 'InnerScene'];

/** Where a row leads: a screen with its argument, perhaps in a scene or at an NPC. */
interface Destination {
  kind: Jump;
  dialog: string;
  argument: unknown;
  scene: string;
  npcId: number;
}

/** Leads from an entry of a list to where an item can be had, or something improved. */
export class DataQuickGo extends BaseData {
  /** The server says whether a source of an item may be used. */
  isCanGoRet(msg: Msg.gotoGetMetarialRet) {
    if (msg.flag !== 1) {
      TipsManager.Instance.addTips('尚未开启');
      return;
    }
    // Whoever has closed the list or begun a fight meanwhile has gone on.
    if (DialogMgr.Instance.dialogVisiable('DialogObtainMaterial') && !isFighting()) this.QuickGoFuncByObtainId(msg.id);
    DialogMgr.Instance.destroyDialog('DialogObtainMaterial');
  }

  QuickGoFuncByObtainId(id: number) {
    const row = GameDBCfg.Instance.getObtainItemCfg(id);
    if (!row) return;
    if (row.goType === Jump.campaignLevel) {
      this.goToCampaignLevel(row);
      return;
    }
    const argument = row.panelIndex === -1 ? 0 : row.panelIndex;
    this.go({ kind: row.goType, dialog: row.dialogName, argument, scene: row.sceneName, npcId: row.npcId });
  }

  QuickGoFuncByFuncId(cfg: StrongerRow | null) {
    if (!cfg) return;
    this.go({ kind: cfg.type, dialog: cfg.dialogname, argument: cfg.index, scene: cfg.scene, npcId: cfg.npcid });
  }

  private go({ kind, dialog, argument, scene, npcId }: Destination) {
    const open = () => void DialogMgr.Instance.showDialog(dialog, null, argument);
    if (kind === Jump.screen) open();
    if (kind === Jump.screenInScene) this.inScene(scene, open);
    if (kind === Jump.screenAtNpc) this.atNpc(npcId, scene, open);
  }

  private inScene(name: string, open: () => void) {
    const scene = reachable.find((one) => one === name);
    if (!scene) Log.error(`没有通往这里的路  ${name}`);
    else if (SceneMgr.Instance.curSceneName === scene) open();
    else if (!isUnderWay()) void SceneMgr.Instance.changeScene(scene, undefined, open);
  }

  /** The screen opens after a moment, whether the player has arrived or not. */
  private atNpc(npcId: number, scene: string, open: () => void) {
    const npc = npcId ? GameDBCfg.Instance.getNpcCfg(npcId) : undefined;
    if (!npc) return;
    const cell = { gridX: npc.PositionX, gridY: npc.PositionY - 1 };
    if (SceneMgr.Instance.curSceneName === scene) {
      raise(GameEventType.wrapTOPositon, cell);
    } else {
      GameCommonFunc.goToMainCity(cell.gridX, cell.gridY);
    }
    gameClock.once(200, this, open);
  }

  private goToCampaignLevel(row: ObtainRow) {
    const guanKaId = Number(row.guanKaId.split('|')[0]);
    if (!guanKaId) return;
    const level = { chapterId: row.chapterId, guanKaId };
    this.atNpc(row.npcId, row.sceneName, () => show('DialogZhanyi', level));
  }

  /** Otherwise a screen that is about to open would open over the login. */
  clear() {
    gameClock.clearAll(this);
  }
}

/** Three fixed places that buttons lead to. */
export class GotoMgr {
  static onEvent(gotoType: GotoEnum) {
    if (gotoType === GotoEnum.GotoAutoFight) GameCommonFunc.enterAutoFight();
    if (gotoType === GotoEnum.InsertDiamond) show('DialogDuanzaoMian');
    if (gotoType === GotoEnum.Recruit) show('Dialogzhaomu');
  }
}
