import { cellAt } from '../actors/ground/cells';
import { nameHeight } from '../actors/mapScene';
import { HudCom } from '../actors/plates';
import { WalkableScene } from '../actors/walkableScene';
import { MainCityPlayerRenderCom } from '../actors/walker';
import { GameCommonFunc } from '../common/game';
import { CommonCfg, GameConfig } from '../constants/config';
import { GameEventType } from '../constants/events';
import { DataBattle } from '../data/battle';
import { DataZhanchang } from '../data/mainCity/battlefield';
import { DataQiansi } from '../data/mainCity/statues';
import { DataZhuXianRenWu } from '../data/quests/quests';
import { GameDBCfg } from '../data/tables';
import { Label } from '../engine/label';
import type { Point } from '../engine/point';
import { CommonFunc } from '../framework/common';
import { model } from '../framework/data';
import { DialogMgr, show } from '../framework/dialogs';
import type { Entity } from '../framework/entity';
import { EventSystem } from '../framework/events';
import type { Msg } from '../net/messages';
import { goToTalk } from '../quests/goTo';
import { NpcEvent } from './npcEvent';
import { createNpc } from './npcs';
import { Statues } from './statues';

const guildHeight = -150;
const titleHeight = -270;

/** The main city: players meet here, and its NPCs lead to most features. */
export class MainCityScene extends WalkableScene {
  /** Where the player is, as shares of the city's size; the small map shows it. */
  static playerPerX = 0;
  static playerPerY = 0;

  private readonly npcDictionary = new Map<number, Entity>();
  private readonly statues = new Statues();
  /** For developers: the cell on which the player stands. */
  private readonly labGrid = new Label('', { size: 30 });

  protected layers() {
    return [...super.layers(), this.statues, this.labGrid];
  }

  /** Without `data` the server hasn't let the player in yet: asks for that. Its answer changes to this scene again. */
  async preload(data?: Msg.mapmoveRet) {
    if (!data) {
      GameCommonFunc.goToMainCityRandom();
      return;
    }
    // The event may come while the city still loads.
    this.listen(EventSystem.Instance.GameEvent, GameEventType.zhanchangJiesuan, this.onShowZCjiesuan);
    await super.preload(data);
  }

  protected furnish() {
    for (const row of Object.values(GameDBCfg.Instance.npcJson)) {
      const npc = createNpc(row);
      this.npcDictionary.set(row.ID, npc);
      this.actorLayer.addChild(npc.gameObject);
    }
    const holders = model(DataQiansi).getData();
    if (holders) this.statues.build(holders);
  }

  protected showScreens() {
    return GameCommonFunc.showDialogMain();
  }

  protected hideScreens() {
    GameCommonFunc.hideDialogMain();
  }

  protected onEnter() {
    const { GameEvent } = EventSystem.Instance;
    this.listen(GameEvent, GameEventType.moveToNPC, this.onMoveToNPC);
    this.listen(GameEvent, GameEventType.sidatianwangshuju, (holders) => this.statues.build(holders));
    super.onEnter();
    // It is still open if the game begins in the city.
    DialogMgr.Instance.hideDialog('DialogLoading');
    const battle = model(DataBattle);
    if (!battle.showDialogGuanQia) void show('DialogTransition', this.name);
    battle.showDialogGuanQia = false;
  }

  protected lookAtPlayer() {
    super.lookAtPlayer();
    const { x, y } = this.player!.gameObject;
    MainCityScene.playerPerX = x / this.map.mapPixelWidth;
    MainCityScene.playerPerY = y / this.map.mapPixelHeight;
    if (!GameConfig.debug) return;
    const cell = this.ownCell();
    this.labGrid.text = `(${cell.x}:${cell.y})`;
    this.labGrid.position.set(x, y - 300);
  }

  /** If several NPCs stand there, the one with the lowest id counts. */
  protected tapThing({ x, y }: Point) {
    for (const [id, { gameObject: npc }] of this.npcDictionary) {
      if (Math.abs(x - npc.x) > npc.width / 2 || y > npc.y || y < npc.y - npc.height) continue;
      this.moveToNPCByID(id);
      return true;
    }
    return false;
  }

  private onMoveToNPC({ npcID }: { npcID: number }) {
    if (this.player) this.moveToNPCByID(npcID);
  }

  private moveToNPCByID(npcID: number) {
    const npc = this.npcDictionary.get(npcID);
    if (npc) this.moveToForward(cellAt(npc.gameObject), () => NpcEvent.onNpcClick(npcID));
  }

  protected ownSpeed() {
    return this.getSpeed(this.player!);
  }

  /** In the city players also show guild and title, and may ride. */
  protected dress(walker: Entity, info: Msg.fanweimubiao) {
    super.dress(walker, info);
    const rise = info.ma ? CommonCfg.onRiderHudOffsetY : 0;
    const plate = walker.getCom(HudCom)!;
    plate.setPosition(0, nameHeight + rise);
    plate.setPlayerTitle(0, titleHeight + rise, info.titile);
    plate.setGangName(info.gname, 0, guildHeight + rise);
    const look = walker.getCom(MainCityPlayerRenderCom)!;
    const mount = info.ma ? GameDBCfg.Instance.getFeatureCfg(info.ma) : undefined;
    if (mount) void look.changeRider(mount.respath);
    look.setRider(!!info.ma);
  }

  protected createActor(info: Msg.fanweimubiao) {
    const walker = super.createActor(info);
    if (walker === this.player) this.moveToTalk();
    return walker;
  }

  /** If the main quest has sent the player here, walks on to the quest's NPC. */
  private moveToTalk() {
    const quests = model(DataZhuXianRenWu);
    if (!quests.isDoQuestEnterMainCity) return;
    quests.isDoQuestEnterMainCity = false;
    goToTalk();
  }

  /** Opens even if the player has left the city by then. */
  private async onShowZCjiesuan(settlement: Msg.zcEndPanelRet) {
    await CommonFunc.wait(500, model(DataZhanchang));
    void show('DialogZCjiesuan', settlement);
  }

  onExit() {
    super.onExit();
    for (const npc of this.npcDictionary.values()) npc.destroy();
  }
}
