import { GameCommonFunc } from '../common/game';
import { travel } from '../common/travel';
import { CommonCfg } from '../constants/config';
import { GameEventType } from '../constants/events';
import { DataPlayer } from '../data/player/player';
import { gameClock } from '../engine/clock';
import { Node, type PointerInfo } from '../engine/node';
import type { Point } from '../engine/point';
import { model } from '../framework/data';
import type { Entity } from '../framework/entity';
import { EventSystem } from '../framework/events';
import { TipsManager } from '../framework/tips';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import { isAwaited } from '../net/requests';
import { isMeant } from '../ui/touch';
import { levelUpEffect, PassingEffect } from './effects';
import { AStar } from './ground/astar';
import { cellAt, placeOfCell } from './ground/cells';
import { MapScene } from './mapScene';
import { MoveCom } from './move';

/** What a player on the map has done, as the server tells. */
const leave = 0;
const come = 1;
const go = 2;
const change = 3;

/** In points. Other players who are farther from their new place jump there instead of walking. */
const longestWay = 140;
/** Figures are sorted, and those out of sight hidden, once in so many frames. */
const tidyEvery = 8;
/** So often the scene looks whether the server has answered without telling where the player stands. */
const untilArrival = 5000;

/** A map on which players walk to wherever they tap. */
export abstract class WalkableScene extends MapScene {
  protected readonly topLayer = new Node();
  /** Whether the server hears where the player goes. */
  protected readonly needSync: boolean = true;

  private readonly astar = new AStar();
  private readonly lvUpEffect = levelUpEffect();
  private readonly animClick = new PassingEffect('res/atlas/sprites/Dianji.atlas');
  private frameIndex = 0;
  /** Messages about players that came before the map had loaded. */
  private early?: Msg.playmoveRet[] = [];

  protected layers() {
    return [...super.layers(), this.topLayer];
  }

  async preload(data: Msg.mapmoveRet) {
    this.hear('playmoveRet', (news) => (this.early ? this.early.push(news) : this.onActorBroadcast(news)));
    await this.loadGround(data);
    await this.furnish();
    // The player may have gone back to the login meanwhile.
    if (this.destroyed) return;
    await this.showScreens();
    this.onEnter();
  }

  /** Creates what stands on the map, before any player appears. */
  protected furnish(): Promise<void> | void {}

  protected onEnter() {
    const { GameEvent } = EventSystem.Instance;
    this.animClick.pivot.set(320, 240);
    this.onDown(this.mouseDown, this);
    this.listen(GameEvent, GameEventType.wrapTOPositon, this.onWrapPos);
    this.listen(GameEvent, GameEventType.moveToPos, this.onMoveToPos);
    this.listen(model(DataPlayer).event, DataPlayer.refreshLv, this.onLvUp);
    this.early?.forEach(this.onActorBroadcast, this);
    this.early = undefined;
    send(new Msg.sceneready(), 'playmoveRet');
    gameClock.loop(untilArrival, this, this.comeAgain);
    gameClock.frameLoop(1, this, this.onUpdate);
    this.playMusic();
  }

  /**
   * Asks for the map again if the player still isn't on it: the former scene may have told the server too late that the
   * player was leaving.
   */
  private comeAgain() {
    if (isAwaited('playmoveRet')) return;
    gameClock.clear(this, this.comeAgain);
    if (!this.player) travel({ mapid: this.map.mapID });
  }

  protected onUpdate() {
    if (!this.player) return;
    this.lookAtPlayer();
    if (this.lvUpEffect.parent) this.lvUpEffect.position.copyFrom(this.player.gameObject);
    this.frameIndex = (this.frameIndex + 1) % tidyEvery;
    if (this.frameIndex !== 0) return;
    GameCommonFunc.sortActorLayerByY(this.actorLayer);
    this.doAOI();
  }

  /** Shows only figures within half a screen of the player, not of the camera, which stops at the map's edges. */
  protected doAOI() {
    const { x, y } = this.player!.gameObject;
    const { halfScreenWidth, halfScreenHeight } = CommonCfg;
    for (const actor of this.actorLayer.children) {
      actor.visible = Math.abs(actor.x - x) <= halfScreenWidth && Math.abs(actor.y - y) <= halfScreenHeight;
    }
  }

  private mouseDown({ x, y }: PointerInfo) {
    if (!this.player || !isMeant({ x, y }, this)) return;
    const { rect } = this.camera;
    const place = { x: rect.x + x, y: rect.y + y };
    if (!this.tapThing(place)) this.move(place.x, place.y);
  }

  /** Returns whether something at that place has taken the tap. */
  protected tapThing(_place: Point): boolean {
    return false;
  }

  /** To a place on the map, as after a tap. */
  protected move(x: number, y: number, end?: () => void) {
    const cell = cellAt({ x, y });
    const own = this.ownCell();
    const flag = this.map.flag[cell.x]?.[cell.y];
    if (flag === undefined || (cell.x === own.x && cell.y === own.y)) return;
    if (!this.map.checkCanWalk(flag)) {
      TipsManager.Instance.addTips('此区域不可行走');
      return;
    }
    this.animClick.playIn(this.topLayer, x, y);
    this.moveToPos(cell, end);
  }

  protected ownCell() {
    return cellAt(this.player!.gameObject);
  }

  protected moveToPos(cell: Point, end?: () => void, speed = this.ownSpeed()) {
    const route = this.routeTo(cell);
    if (route) this.player!.getCom(MoveCom)!.moveToPosWithPath(route, speed, true, end);
  }

  /** Walks to the last cell before the given one. If the player is there already, `end` runs at once. */
  protected moveToForward(cell: Point, end: () => void, speed = this.ownSpeed()) {
    const route = this.routeTo(cell);
    if (!route) return;
    const walk = this.player!.getCom(MoveCom)!;
    if (route.length > 1) {
      walk.moveToPosWithPath(route.slice(0, -1), speed, true, end);
      return;
    }
    // Otherwise the walk that is under way would end there, too, or lead on to somebody else.
    walk.stop();
    end();
  }

  /** The cells to walk, without the one where the player stands. */
  private routeTo({ x, y }: Point): Point[] | undefined {
    const { grid } = this.map;
    const from = this.ownCell();
    if (!grid.setStartNode(from.x, from.y) || !grid.setEndNode(x, y)) return undefined;
    return this.astar.findPath(grid) ? this.astar.path.slice(1) : undefined;
  }

  /** In points a second. */
  protected ownSpeed() {
    return CommonCfg.moveSpeed;
  }

  /** In percent of the ordinary walk. */
  protected getSpeed(walker: Entity) {
    return (CommonCfg.moveSpeed * walker.getCom(MoveCom)!.speedModifier) / 100;
  }

  private onWrapPos({ gridX, gridY }: { gridX: number; gridY: number }) {
    if (!this.player) return;
    const { x, y } = this.map.grid.nearestWalkable({ x: gridX, y: gridY });
    this.jump(this.player, { x, y });
    this.lookAtPlayer();
    this.doAOI();
    send(new Msg.playmove({ x, y }));
  }

  protected jump(walker: Entity, cell: Point) {
    walker.getCom(MoveCom)!.stop();
    this.put(walker, cell);
  }

  /** `perX` and `perY` are shares of the map's size. */
  private onMoveToPos({ perX, perY }: { perX: number; perY: number }) {
    if (this.player) this.move(this.map.mapPixelWidth * perX, this.map.mapPixelHeight * perY);
  }

  private onLvUp() {
    if (this.player) this.lvUpEffect.playIn(this.topLayer, this.player.gameObject.x, this.player.gameObject.y);
  }

  protected onActorBroadcast({ leixing, mubiao }: Msg.playmoveRet) {
    if (!mubiao) return;
    if (leixing === come) this.createActor(mubiao);
    const walker = this.palyerDictionary.get(mubiao.oid);
    if (!walker) return;
    if (leixing === leave) this.removeActor(mubiao.oid, walker);
    if (leixing === go && walker !== this.player) this.actorMove(walker, mubiao);
    if (leixing === change) this.dress(walker, mubiao);
  }

  protected follow(walker: Entity) {
    walker.getCom(MoveCom)!.needSync = this.needSync;
    super.follow(walker);
  }

  /** Moves another player to where the server says. */
  private actorMove(walker: Entity, cell: Point) {
    const { x, y } = placeOfCell(cell);
    const way = Math.hypot(x - walker.gameObject.x, y - walker.gameObject.y);
    if (way > longestWay) this.jump(walker, cell);
    else walker.getCom(MoveCom)!.moveToBySpeed(cell.x, cell.y, this.getSpeed(walker));
  }

  private removeActor(oid: string, walker: Entity) {
    this.palyerDictionary.delete(oid);
    if (walker === this.player) this.player = undefined;
    walker.destroy();
  }

  onExit() {
    super.onExit();
    this.lvUpEffect.destroy();
    this.animClick.destroy();
  }
}
