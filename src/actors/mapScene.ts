import { GameCommonFunc } from '../common/game';
import { playMusicOf } from '../common/music';
import { closeClouds } from '../common/transition';
import { MapId } from '../constants/maps';
import { DataPlayer } from '../data/player/player';
import { Node } from '../engine/node';
import type { Point } from '../engine/point';
import { model } from '../framework/data';
import { DialogMgr, type ScreenName, show } from '../framework/dialogs';
import type { Entity } from '../framework/entity';
import type { GameEvent, Listener } from '../framework/events';
import { ResMgr } from '../framework/resources';
import { BaseScene } from '../framework/scenes';
import { TipsManager } from '../framework/tips';
import type { Handler, MessageName } from '../net/dispatch';
import { NetEngine } from '../net/engine';
import { Msg } from '../net/messages';
import { shadowPicture } from './avatar';
import { EntityFactroy } from './factory';
import { GameCamera } from './ground/camera';
import { placeOfCell } from './ground/cells';
import { TileMap } from './ground/tileMap';
import { dressPlayer } from './looks';
import { MoveCom } from './move';
import { HudCom } from './plates';
import { MainCityPlayerRenderCom } from './walker';

/** Where a walker's name is drawn, from the feet. */
export const nameHeight = -130;

const strips = ['DialogPlayerInfo', 'DialogMainChat'] as const;

/** A scene on a map, with its ground, the players on it, and a camera that follows the player's own walker. */
export abstract class MapScene extends BaseScene {
  readonly palyerDictionary = new Map<string, Entity>();
  playerID = '';
  map!: TileMap;
  camera!: GameCamera;

  protected readonly bgLayer = new Node();
  protected readonly actorLayer = new Node();
  /** The player's own walker, as soon as it has been created. */
  protected player?: Entity;
  /** The screen that belongs to this map. It opens and closes with the scene. */
  protected readonly hud?: ScreenName;

  private readonly endings: (() => void)[] = [];

  /** From back to front. */
  protected layers(): Node[] {
    return [this.bgLayer, this.actorLayer];
  }

  /** Loads the map. Only then can players be created. */
  protected async loadGround({ oid, mapid }: Msg.mapmoveRet) {
    closeClouds();
    this.playerID = oid;
    this.addChild(...this.layers());
    this.map = new TileMap(mapid, this.bgLayer);
    await this.map.loadMapSetting().catch(turnBack);
    await ResMgr.Instance.loadResAsync(this, shadowPicture);
    this.camera = new GameCamera(this, this.map.mapPixelWidth, this.map.mapPixelHeight);
  }

  protected showScreens(): Promise<void> | void {
    if (this.hud) void show(this.hud);
    for (const name of strips) void show(name);
  }

  protected hideScreens() {
    if (this.hud) DialogMgr.Instance.destroyDialog(this.hud);
    for (const name of strips) DialogMgr.Instance.hideDialog(name);
  }

  /** Most maps play the city's music. */
  protected playMusic(mapID = MapId.mainCity) {
    playMusicOf(mapID);
  }

  /** Returns the existing walker if there is one. */
  protected createActor(info: Msg.fanweimubiao): Entity {
    const known = this.palyerDictionary.get(info.oid);
    if (known) return known;
    const walker = EntityFactroy.createMainCityPlayer();
    this.palyerDictionary.set(info.oid, walker);
    walker.getCom(MoveCom)!.gridFlag = this.map.flag;
    const plate = walker.getCom(HudCom)!;
    plate.setPosition(0, nameHeight);
    plate.setPlayerName(info.name);
    const isOwn = info.oid === this.playerID;
    // On a cell that can't be walked on, the player would be stuck.
    this.put(walker, isOwn ? this.map.grid.nearestWalkable(info) : info);
    this.actorLayer.addChild(walker.gameObject);
    // Looking at the player loads the ground. That comes before what people wear.
    if (isOwn) this.follow(walker);
    this.dress(walker, info);
    walker.getCom(MainCityPlayerRenderCom)!.play('stand_xia', 0);
    return walker;
  }

  protected put(walker: Entity, cell: Point) {
    const { x, y } = placeOfCell(cell);
    walker.setPosition(x, y);
    walker.getCom(MoveCom)!.showThrough(this.map.flag[cell.x]?.[cell.y]);
  }

  /** Applies all that may change while a player is on the map. */
  protected dress(walker: Entity, info: Msg.fanweimubiao) {
    walker.getCom(MoveCom)!.speedModifier = info.sudu;
    dressPlayer(walker.getCom(MainCityPlayerRenderCom)!, info);
  }

  /** The player as the client knows them, for maps where the server announces nobody. */
  protected ownRecord(cell: Point) {
    const { roleName, job, sex, clouth, weapon, ylID, title } = model(DataPlayer);
    const look = { job, sex, yifu: clouth, wuqi: weapon, ylid: Number(ylID ?? 0), titile: title };
    return new Msg.fanweimubiao({ oid: this.playerID, name: roleName, ...look, sudu: 100, x: cell.x, y: cell.y });
  }

  protected follow(walker: Entity) {
    this.player = walker;
    this.lookAtPlayer();
  }

  /** Called in every frame, and after each jump. */
  protected lookAtPlayer() {
    const { x, y } = this.player!.gameObject;
    this.camera.setTarget(x, y);
    this.map.refreshMap(this.camera.getCameraPos());
  }

  /** Listens until the scene is left. So does `hear`. */
  protected listen<P, E extends string>(channel: GameEvent<P>, event: E, listener: Listener<P, E>) {
    channel.addListener(event, listener, this);
    this.endings.push(() => channel.removeListener(event, listener, this));
  }

  protected hear<Name extends MessageName>(name: Name, handler: Handler<Name>) {
    const { dispatcher } = NetEngine.Instance;
    dispatcher.registerAction(name, handler, this);
    this.endings.push(() => dispatcher.unregisterAction(name, this));
  }

  onExit() {
    super.onExit();
    this.hideScreens();
    for (const end of this.endings) end();
    for (const walker of this.palyerDictionary.values()) walker.destroy();
    this.player = undefined;
  }
}

/** The map can't be used, so the player goes to the idle map. The next visit tries to load the file again. */
function turnBack(error: unknown): never {
  TipsManager.Instance.addTips('前方道路不通，请稍后再试');
  GameCommonFunc.enterAutoFight();
  throw error;
}
